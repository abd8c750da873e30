/*
 * Turns kernel messages about links and addresses into a `CHANGED` event. `Network` watches a
 * netlink socket so that a message wakes the loop, and `onPass` then empties the socket and
 * compares a new text of the active addresses with the previous one. The messages aren't parsed:
 * they only trigger the comparison, so one that leaves the text as it was dispatches nothing.
 */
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
int openChangeSocket() {
    const int changeSocket = socket(AF_NETLINK, SOCK_RAW | SOCK_NONBLOCK | SOCK_CLOEXEC, NETLINK_ROUTE);
    sockaddr_nl address{};
    address.nl_family = AF_NETLINK;
    address.nl_groups = RTMGRP_LINK | RTMGRP_IPV4_IFADDR | RTMGRP_IPV6_IFADDR;
    bind(changeSocket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    return changeSocket;
}

/// The names and addresses of all active links, as one text for comparison.
std::string activeLinks() {
    ifaddrs* first = nullptr;
    getifaddrs(&first);
    std::string text;
    for (const ifaddrs* link = first; link; link = link->ifa_next) {
        const int family = link->ifa_addr ? link->ifa_addr->sa_family : AF_UNSPEC;
        // An entry without an address has a null `ifa_addr`, which becomes `AF_UNSPEC` above and
        // is skipped here.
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

struct NetworkInterfaces::Impl : Owner {
    explicit Impl(NetworkInterfaces& interfaces) : interfaces(interfaces) {
        Network::instance().watch(changeSocket, POLLIN);
        Loop::instance().callEveryPass(Loop::Phase::NETWORK, this, &Impl::onPass);
    }

    void onPass() {
        // Reads until the non-blocking socket is empty, so a burst of messages leads to one
        // comparison.
        bool hasChanges = false;
        std::array<char, 8192> message;
        while (recv(changeSocket, message.data(), message.size(), 0) > 0) hasChanges = true;
        if (!hasChanges) return;
        const std::string before = std::exchange(known, activeLinks());
        if (known != before) interfaces.dispatch(CHANGED);
    }

    NetworkInterfaces& interfaces;
    // Must stay declared before `known`: the socket is then already listening when the first text
    // is made, and a change in between still leaves a message.
    const int changeSocket = openChangeSocket();
    std::string known = activeLinks();
};

NetworkInterfaces& NetworkInterfaces::instance() {
    static NetworkInterfaces* interfaces = new NetworkInterfaces;
    return *interfaces;
}

NetworkInterfaces::NetworkInterfaces() : impl(std::make_unique<Impl>(*this)) {}

}  // namespace platform
