#include <ifaddrs.h>
#include <linux/netlink.h>
#include <linux/rtnetlink.h>
#include <net/if.h>
#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>

#include "platform/net/Network.h"
#include "platform/net/Reachability.h"

namespace platform {

namespace {

/// Opens a socket that receives a message for every change of links and addresses, and for other changes as well.
int openNews() {
    const int news = socket(AF_NETLINK, SOCK_RAW | SOCK_NONBLOCK | SOCK_CLOEXEC, NETLINK_ROUTE);
    sockaddr_nl address{};
    address.nl_family = AF_NETLINK;
    address.nl_groups = RTMGRP_LINK | RTMGRP_IPV4_IFADDR | RTMGRP_IPV6_IFADDR;
    bind(news, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    return news;
}

/// The names and addresses of all active links, as one text for comparison.
std::string connections() {
    ifaddrs* first = nullptr;
    getifaddrs(&first);
    std::string text;
    for (const ifaddrs* link = first; link; link = link->ifa_next) {
        const int family = link->ifa_addr ? link->ifa_addr->sa_family : AF_UNSPEC;
        if ((family != AF_INET && family != AF_INET6) || !(link->ifa_flags & IFF_RUNNING)) continue;
        std::array<char, NI_MAXHOST> address{};
        const socklen_t size = family == AF_INET ? sizeof(sockaddr_in) : sizeof(sockaddr_in6);
        getnameinfo(link->ifa_addr, size, address.data(), address.size(), nullptr, 0, NI_NUMERICHOST);
        text += std::string(link->ifa_name) + " " + address.data() + "\n";
    }
    freeifaddrs(first);
    return text;
}

}  // namespace

struct NetworkInterfaces::Work : Owner {
    explicit Work(NetworkInterfaces& interfaces) : interfaces(interfaces) {
        Network::instance().watch(news, POLLIN);
        Loop::instance().everyPass(Loop::Phase::NETWORK, this, &Work::onPass);
    }

    void onPass() {
        bool hasNews = false;
        std::array<char, 8192> message;
        while (recv(news, message.data(), message.size(), 0) > 0) hasNews = true;
        if (!hasNews) return;
        const std::string before = std::exchange(known, connections());
        if (known != before) interfaces.dispatch(CHANGED);
    }

    NetworkInterfaces& interfaces;
    const int news = openNews();
    std::string known = connections();
};

NetworkInterfaces& NetworkInterfaces::instance() {
    static NetworkInterfaces* interfaces = new NetworkInterfaces;
    return *interfaces;
}

NetworkInterfaces::NetworkInterfaces() : work(std::make_unique<Work>(*this)) {}

}  // namespace platform
