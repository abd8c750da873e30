#pragma once

#include <boost/asio/ip/tcp.hpp>

namespace localserver {

namespace asio = boost::asio;

/// A TCP listener on the loopback interface.
class TcpListener {
public:
    using Connection = std::shared_ptr<asio::ip::tcp::socket>;

    /// Port 0 selects a free port.
    TcpListener(asio::io_context& context, int port, std::function<void(Connection)> welcome);

    int port() const;
    void open();
    /// Closes all connections and refuses new ones. The port stays reserved for `open`.
    void close();

private:
    void bind(int port);
    void accept();

    asio::ip::tcp::acceptor acceptor;
    std::function<void(Connection)> welcome;
    std::vector<std::weak_ptr<asio::ip::tcp::socket>> connections;
};

}  // namespace localserver
