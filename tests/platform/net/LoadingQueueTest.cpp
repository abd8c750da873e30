/*
 * Checks a queue that loads files from a test server and reports progress, finished files, failed
 * files and its completion. The fixture's listeners collect file names in two strings and count
 * completions, and the tests turn the loop until a given number of them is reached. The path of a
 * URL selects the server's answer. Further tests pause the queue, take the server offline, break
 * connections, and destroy the queue from its own events.
 */
#include "platform/net/LoadingQueue.h"

#include <gmock/gmock.h>

#include "platform/net/Network.h"
#include "tests/TestServer.h"

namespace platform {

namespace {

/// The server sends as many bytes as the path says ("/100"), documents for "/xml" and "/bad", and fails for "/never".
/// "/lazy" fails at the first request only.
struct LoadingQueueTest : testing::Test {
    void serve(TestConnection& peer) {
        for (std::string request; !(request = peer.readRequest()).empty();) {
            // Returning closes the connection without a reply, which is how the client sees an
            // outage.
            if (isOffline) return;
            // Skips the five characters of "GET /" and reads up to the next space, so "GET /100
            // HTTP/1.1" gives "100". A path without a case of its own must be a number, or
            // std::stoul throws.
            const std::string path = request.substr(5, request.find(' ', 5) - 5);
            if (path == "xml")
                peer.sendReply("<package><folder path='a'/></package>");
            else if (path == "bad")
                peer.sendReply("<package><folder>");
            else if (path == "never" || (path == "lazy" && !wasAsked.exchange(true)))
                peer.sendReply("", "", "500 Not Now");
            else
                peer.sendReply(std::string(path == "lazy" ? 5 : std::stoul(path), 'x'));
        }
    }

    std::shared_ptr<QueuedLoad> append(const std::string& path, uint64_t estimatedBytes = 0) {
        auto load = std::make_shared<QueuedLoad>(server.url("/" + path), path, estimatedBytes);
        queue->append(load);
        return load;
    }

    LoadingQueueTest() {
        queue->on(LoadingQueue::PROGRESS, &listener, [this](double share) { progress = share; });
        queue->on(LoadingQueue::LOAD_COMPLETE, &listener,
                  [this](const LoadingQueue::Load& load) { done += load->name + " "; });
        queue->on(LoadingQueue::LOAD_FAILED, &listener,
                  [this](const LoadingQueue::Load& load) { failed += load->name + " "; });
        queue->on(LoadingQueue::COMPLETE, &listener, [this] { ++completions; });
    }
    bool waitForCompletion(int number) {
        return passUntil([&] { return completions == number; });
    }

    // Declared before the server, whose function reads them: they are created before it and
    // destroyed after it. Atomic because that function runs beside the test's thread.
    std::atomic<bool> wasAsked = false, isOffline = false;
    const TestServer server{[this](TestConnection& peer) { serve(peer); }};
    std::shared_ptr<LoadingQueue> queue = make<LoadingQueue>("test");
    EventDispatcher listener;
    std::string done, failed;
    double progress = 0;
    int completions = 0;
};

TEST_F(LoadingQueueTest, LoadsAppendedFiles) {
    // Both estimates matter for the progress checked below. The real 3,000,000 bytes replace the
    // estimate of 100, while the failed file still counts with its 1,000,000: 3,000,000 /
    // 4,000,000 = 0.75. The two documents are too small to matter.
    const auto big = append("3000000", 100), lazy = append("lazy", 1'000'000);
    const auto package = std::make_shared<XmlLoad>(server.url("/xml"), "package");
    const auto broken = std::make_shared<XmlLoad>(server.url("/bad"), "broken");
    queue->append(package);
    queue->append(broken);
    EXPECT_FALSE(isNetworkBusy());

    queue->start();
    EXPECT_EQ(done + failed, "");
    ASSERT_TRUE(waitForCompletion(1));
    EXPECT_THAT(done, testing::HasSubstr("3000000"));
    EXPECT_EQ(big->bytes().size(), 3'000'000);
    EXPECT_EQ(package->document().first_child().first_child().attribute("path").value(), std::string("a"));
    EXPECT_EQ(broken->status(), QueuedLoad::Status::FAILED);
    EXPECT_EQ(lazy->status(), QueuedLoad::Status::FAILED);
    EXPECT_NEAR(progress, 0.75, 0.01);

    // The failed file is loaded in a second run. Adding it again then leaves nothing to load.
    done.clear();
    // The queue has completed but was not paused, so appending is enough to make it load again
    // without start().
    queue->append(lazy);
    queue->append(lazy);
    ASSERT_TRUE(waitForCompletion(2));
    EXPECT_EQ(done, "lazy ");
    EXPECT_EQ(lazy->bytes().size(), 5);
    queue->pause();
    // With nothing left to load, starting still reports a completion, but not within start(). The
    // count is therefore 2 on the next line and becomes 3 later.
    queue->start();
    EXPECT_EQ(completions, 2);
    EXPECT_TRUE(waitForCompletion(3));
}

TEST_F(LoadingQueueTest, ResumesAfterAPause) {
    for (int size = 1; size <= 20; ++size) append(std::to_string(size), 10);
    queue->on(LoadingQueue::LOAD_COMPLETE, &listener, [&](const LoadingQueue::Load& load) {
        // Pauses from within the queue's own event, while other files may be loading. Those must
        // not be reported until the queue is started again.
        if (load->name == "7") queue->pause();
    });
    queue->start();
    ASSERT_TRUE(passUntil([&] { return done.ends_with("7 "); }));
    const std::string before = done;
    runPasses(20);
    EXPECT_EQ(done, before);
    EXPECT_FALSE(isNetworkBusy());

    queue->start();
    ASSERT_TRUE(waitForCompletion(1));
    // One space for each name: the files interrupted by the pause are loaded after all, and none
    // is reported twice.
    EXPECT_EQ(std::ranges::count(done, ' '), 20);
    EXPECT_EQ(failed, "");
    // The estimates add up to 200 bytes and the real sizes to 210, yet the progress must end at
    // exactly 1.
    EXPECT_EQ(progress, 1);
}

TEST_F(LoadingQueueTest, LosesFewFilesInAShortOutage) {
    queue->waitsForNetwork = isOffline = true;
    for (int size = 1; size <= 20; ++size) append(std::to_string(size));
    queue->start();
    // After some failures the queue must stop sending and wait, instead of running through the
    // whole list while nothing can succeed.
    ASSERT_TRUE(passUntil([&] { return !failed.empty() && !isNetworkBusy(); }));
    isOffline = false;
    ASSERT_TRUE(waitForCompletion(1));
    // The four files that failed are not tried again. The other 16 are loaded once the server
    // answers, without another start().
    EXPECT_EQ(std::ranges::count(failed, ' '), 4);
    EXPECT_EQ(std::ranges::count(done, ' '), 16);
}

TEST_F(LoadingQueueTest, ContinuesAnInterruptedFile) {
    const std::string file = "0123456789";
    // The connection breaks after six bytes, and can't be restored at once.
    std::atomic<int> requests = 0;
    const TestServer weak([&](TestConnection& peer) {
        const std::string request = peer.readRequest(), range = "Range: bytes=";
        if (++requests == 2) return;
        const size_t found = request.find(range);
        // A first request has no range and starts at 0. For "bytes=6-", std::stoul stops at the
        // dash and gives 6.
        const size_t start = found == std::string::npos ? 0 : std::stoul(request.substr(found + range.size()));
        // The first answer announces 10 bytes but sends "012345" and closes. A request from byte 6
        // gets status 206, a length of 4 and "6789". The equal ETag tells the client that both
        // parts belong to the same version of the file.
        peer.send((start ? "HTTP/1.1 206 Partial Content" : "HTTP/1.1 200 OK") +
                  std::string("\r\nETag: \"1\"\r\nContent-Length: ") + std::to_string(file.size() - start) +
                  "\r\n\r\n" + file.substr(start, 6));
    });
    queue->waitsForNetwork = true;
    const auto load = std::make_shared<QueuedLoad>(weak.url(), "file");
    queue->append(load);
    queue->start();
    ASSERT_TRUE(waitForCompletion(1));
    EXPECT_EQ(failed, "");
    EXPECT_EQ(std::string(load->bytes().begin(), load->bytes().end()), file);
}

TEST_F(LoadingQueueTest, GivesUpOnARedirectionLoop) {
    const TestServer portal([](TestConnection& peer) {
        while (!peer.readRequest().empty()) peer.sendReply("Log in first.", "Location: /\r\n", "302 Found");
    });
    // Waiting for the network must not turn this into an endless wait: the server does answer, so
    // the file fails and the queue completes.
    queue->waitsForNetwork = true;
    queue->append(std::make_shared<QueuedLoad>(portal.url(), "file"));
    queue->start();
    ASSERT_TRUE(waitForCompletion(1));
    EXPECT_EQ(failed, "file ");
}

TEST_F(LoadingQueueTest, CanBeDisposedByItsListeners) {
    const auto dispose = [this] {
        // Runs inside an event of the queue and gives up the fixture's pointer to it, so the queue
        // must get through the rest of that event without relying on this pointer.
        queue->dispose();
        queue.reset();
    };
    const auto tryWith = [&](const auto& event) {
        SCOPED_TRACE(event.text);
        queue = make<LoadingQueue>("test");
        // A large file for progress, a small one that finishes and one that fails, so that each of
        // the events tried below occurs.
        for (const char* path : {"500000", "1", "never"}) append(path);
        queue->on(event, &listener, dispose);
        queue->start();
        EXPECT_TRUE(passUntil([&] { return !queue && !isNetworkBusy(); }));
    };
    tryWith(LoadingQueue::PROGRESS);
    tryWith(LoadingQueue::LOAD_COMPLETE);
    tryWith(LoadingQueue::LOAD_FAILED);
    tryWith(LoadingQueue::COMPLETE);
}

}  // namespace

}  // namespace platform
