#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <functional>
#include <memory>
#include <vector>

namespace localserver {

namespace asio = boost::asio;

/// A port on loopback.
class Door {
public:
    using Line = std::shared_ptr<asio::ip::tcp::socket>;

    /// With port 0 it takes one that is free.
    Door(asio::io_context& context, int port, std::function<void(Line)> welcome);

    int port() const;
    void open();
    /// Cuts all lines and refuses new ones. The port stays ours.
    void close();

private:
    void bind(int port);
    void accept();

    asio::ip::tcp::acceptor acceptor;
    std::function<void(Line)> welcome;
    std::vector<std::weak_ptr<asio::ip::tcp::socket>> lines;
};

}  // namespace localserver
