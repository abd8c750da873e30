/*
 * Checks how the network code shares the thread with the rest of the program. One test sends 50
 * encrypted requests and measures the longest pass of the loop, one destroys a listener while
 * replies are being delivered, and one runs the loop at a very low frame rate to see whether
 * replies wake it.
 */
#include "platform/net/Network.h"

#include <gtest/gtest.h>
#include <time.h>

#include "platform/net/HttpRequest.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"

namespace platform {

namespace {

void echo(TestConnection& peer) {
    for (std::string request; !(request = peer.readRequest()).empty();) peer.sendReply(request);
}

/// The CPU time of this thread. Unlike the elapsed time, it doesn't depend on the load of the machine.
double secondsComputed() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

TEST(NetworkTest, HandlesManyRequestsInShortPasses) {
    const Certificate certificate;
    // The process number keeps test programs that run at the same time from overwriting each
    // other's file. The file can go once trustCertificate() has read it.
    const auto file = certificate.save(testing::TempDir() + std::to_string(getpid()) + ".pem");
    ASSERT_TRUE(trustCertificate(file));
    std::filesystem::remove(file);
    const TestServer server(echo, &certificate);

    EventDispatcher listener;
    std::vector<std::shared_ptr<HttpRequest>> requests;
    size_t replies = 0;
    for (int i = 0; i < 50; ++i) {
        requests.push_back(make<HttpRequest>(server.url()));
        requests.back()->on(HttpRequest::COMPLETE, &listener, [&] { ++replies; });
        requests.back()->send();
    }
    double longestPass = 0;
    EXPECT_TRUE(passUntil([&, before = secondsComputed()]() mutable {
        // Runs between passes. std::exchange() returns the previous reading and stores the new
        // one, so the difference is the computing time of the pass in between.
        longestPass = std::max(longestPass, secondsComputed() - std::exchange(before, secondsComputed()));
        return !isNetworkBusy();
    }));
    EXPECT_EQ(replies, requests.size());
    EXPECT_LT(longestPass, 0.1);
    RecordProperty("longestPassInMicroseconds", int(longestPass * 1e6));
}

TEST(NetworkTest, SkipsListenersDestroyedByAnEarlierReply) {
    std::array<std::shared_ptr<EventDispatcher>, 2> screens{make<EventDispatcher>(), make<EventDispatcher>()};
    std::array<HttpRequest, 2> requests{HttpRequest("file:///dev/null"), HttpRequest("file:///dev/null")};
    int received = 0;
    for (size_t i : {0, 1}) {
        requests[i].on(HttpRequest::COMPLETE, screens[i].get(), [&, i] {
            ++received;
            // Whichever reply comes first destroys the other request's listener. That request
            // still ends, but its callback must not run, so one reply is counted.
            screens[1 - i].reset();
        });
        requests[i].send();
    }
    EXPECT_TRUE(passUntil([] { return !isNetworkBusy(); }));
    EXPECT_EQ(received, 1);
}

TEST(NetworkTest, WakesTheLoopForEachReply) {
    const TestServer server(echo);
    HttpRequest request(server.url());
    EventDispatcher listener;
    int replies = 0;
    // Sends again until the tenth reply, then leaves the loop. A failure leaves it with 1, so the
    // test fails instead of hanging.
    request.on(HttpRequest::COMPLETE, &listener, [&] { ++replies < 10 ? request.send() : Loop::instance().exit(); });
    request.on(HttpRequest::FAILED, &listener, [] { Loop::instance().exit(1); });

    Loop::instance().setFrameRate(1);
    request.send();
    EXPECT_EQ(Loop::instance().run(), 0);
    // At one frame a second, ten replies that each waited for a frame would take about 10 seconds,
    // more than the 8 allowed.
    EXPECT_LT(Loop::instance().sinceStart(), std::chrono::seconds(8)) << "each reply has waited for a frame";
}

}  // namespace

}  // namespace platform
