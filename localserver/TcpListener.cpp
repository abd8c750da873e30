#include "localserver/TcpListener.h"

namespace localserver {

using asio::ip::tcp;

TcpListener::TcpListener(asio::io_context& context, int port, std::function<void(Connection)> welcome)
    : acceptor(context), welcome(std::move(welcome)) {
    bind(port);
    open();
}

int TcpListener::port() const { return acceptor.local_endpoint().port(); }

void TcpListener::bind(int port) {
    const tcp::endpoint address(asio::ip::address_v4::loopback(), uint16_t(port));
    acceptor.open(address.protocol());
    acceptor.set_option(tcp::acceptor::reuse_address(true));
    boost::system::error_code error;
    acceptor.bind(address, error);
    if (error) throw std::runtime_error("port " + std::to_string(port) + ": " + error.message());
}

void TcpListener::open() {
    acceptor.listen();
    accept();
}

void TcpListener::close() {
    for (const auto& weak : connections)
        if (const Connection connection = weak.lock()) connection->close();
    connections.clear();

    const int same = port();
    acceptor.close();
    bind(same);
}

void TcpListener::accept() {
    acceptor.async_accept([this](const boost::system::error_code& error, tcp::socket socket) {
        if (error == asio::error::operation_aborted) return;
        if (!error) {
            // Send small packets immediately, without waiting for acknowledgements.
            boost::system::error_code ignored;
            socket.set_option(tcp::no_delay(true), ignored);
            const auto connection = std::make_shared<tcp::socket>(std::move(socket));
            std::erase_if(connections, [](const auto& old) { return old.expired(); });
            connections.push_back(connection);
            welcome(connection);
        }
        accept();
    });
}

}  // namespace localserver
