/*
 * Checks that changes of the network are noticed: whether a server answers, and whether the
 * system's interfaces change. The first test collects reports as words, and the second switches a
 * real interface in a child process.
 */
#include "platform/net/Reachability.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <net/if.h>
#include <sched.h>
#include <sys/ioctl.h>

#include "tests/TestServer.h"

namespace platform {

namespace {

TEST(ReachabilityMonitorTest, ReportsChangesAndOnceAfterEachStart) {
    std::optional<TestServer> server(std::in_place, [](TestConnection& peer) {
        peer.readRequest();
        // Even an error page shows that the server can be reached, so this must count as "yes".
        peer.sendReply(std::string(100'000, 'x'), "", "404 No Page");
    });
    ReachabilityMonitor monitor(server->url(), 0.01);
    EventDispatcher listener;
    std::string reports;
    monitor.on(ReachabilityMonitor::STATUS, &listener, [&](bool answers) {
        EXPECT_EQ(monitor.isAvailable(), answers);
        reports += answers ? "yes " : "no ";
    });

    monitor.start();
    // A second start must not add a second report, nor may the checks repeated during the 50
    // passes below.
    monitor.start();
    EXPECT_TRUE(passUntil([&] { return !reports.empty(); }));
    runPasses(50);
    server.reset();
    EXPECT_TRUE(passUntil([&] { return reports == "yes no "; })) << reports;

    monitor.stop();
    // Nothing has changed since the last "no", but a new start reports the state once more.
    monitor.start();
    EXPECT_TRUE(passUntil([&] { return reports == "yes no no "; })) << reports;
}

/// Brings the loopback interface up and down. True if both changes are reported.
bool reportsChanges() {
    EventDispatcher listener;
    int changes = 0;
    NetworkInterfaces::instance().on(NetworkInterfaces::CHANGED, &listener, [&] { ++changes; });
    const int control = socket(AF_INET, SOCK_DGRAM, 0);
    ifreq loopback{};
    std::strcpy(loopback.ifr_name, "lo");
    // A new network namespace begins with this interface down, so switching it up first is a real
    // change.
    for (const int flags : {int(IFF_UP), 0}) {
        changes = 0;
        loopback.ifr_flags = short(flags);
        ioctl(control, SIOCSIFFLAGS, &loopback);
        if (!passUntil([&] { return changes > 0; })) return false;
    }
    return true;
}

TEST(NetworkInterfacesDeathTest, ReportsAddressChanges) {
    // Runs in a child process with its own network namespace. If the system doesn't allow this, nothing is tested.
    const auto hasOwnNetwork = [] { return unshare(CLONE_NEWUSER | CLONE_NEWNET) == 0; };
    // Exits with 1 if the namespace was granted but a change went unreported, otherwise with 0.
    EXPECT_EXIT(std::_Exit(hasOwnNetwork() && !reportsChanges()), testing::ExitedWithCode(0), "");
}

}  // namespace

}  // namespace platform
