/*
 * Accepts connections on a loopback port and passes each socket to `welcome`. `accept` starts
 * itself again after each connection until `close` stops it, and `open` starts it anew. The door
 * holds sockets weakly, so whoever takes one from `welcome` must keep it alive.
 */
#include "localserver/Door.h"

namespace localserver {

using asio::ip::tcp;

Door::Door(asio::io_context& context, int port, std::function<void(Line)> welcome)
    : acceptor(context), welcome(std::move(welcome)) {
    bind(port);
    open();
}

int Door::port() const { return acceptor.local_endpoint().port(); }

void Door::bind(int port) {
    const tcp::endpoint address(asio::ip::address_v4::loopback(), uint16_t(port));
    acceptor.open(address.protocol());
    acceptor.set_option(tcp::acceptor::reuse_address(true));
    boost::system::error_code error;
    acceptor.bind(address, error);
    if (error) throw std::runtime_error("port " + std::to_string(port) + ": " + error.message());
}

void Door::open() {
    acceptor.listen();
    accept();
}

void Door::close() {
    for (const auto& weak : lines)
        if (const Line line = weak.lock()) line->close();
    lines.clear();

    // Read the port before closing, while the acceptor still has an address; with port 0 it was
    // chosen by the system. Bound again but not listening, the port stays taken and refuses
    // connections.
    const int same = port();
    acceptor.close();
    bind(same);
}

void Door::accept() {
    acceptor.async_accept([this](const boost::system::error_code& error, tcp::socket socket) {
        // Closing the acceptor ends the pending call with this error. Calling `accept` again here
        // would continue on a door that is shut.
        if (error == asio::error::operation_aborted) return;
        if (!error) {
            // Send small packets immediately, without waiting for acknowledgements.
            boost::system::error_code ignored;
            socket.set_option(tcp::no_delay(true), ignored);
            const auto line = std::make_shared<tcp::socket>(std::move(socket));
            std::erase_if(lines, [](const auto& old) { return old.expired(); });
            lines.push_back(line);
            welcome(line);
        }
        accept();
    });
}

}  // namespace localserver
