/*
 * Tests how a server's byte stream turns into chat messages, first with the pipeline that cuts the
 * stream into texts, then with a whole client connected to a local test server. One shared stream
 * feeds each test, so a frame added to it can change both the number of texts and the list of
 * chats expected below. The fixture's listener collects the chats, and the tests wait until enough
 * have arrived or the socket has closed.
 */
#include "connection/MessageClientJSON.h"

#include <gmock/gmock.h>

#include "connection/SessionMessages.h"
#include "core/Logger.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"

namespace connection {

namespace {

using testing::HasSubstr;
using testing::Not;

// The header is a # and the text's length in bytes, padded to seven digits: for 30 bytes, 10000030
// loses its leading 1 and gives #0000030. Texts must stay below 10,000,000 bytes, or the sum would
// carry into the digit that is cut off.
std::string frame(std::string_view text) {
    return "#" + std::to_string(10'000'000 + text.size()).substr(1) + std::string(text);
}

/// A byte stream with valid, damaged and unknown frames, and the texts of the chat messages that must be found in it.
const std::string STREAM =
    frame(R"({"ID":"IPChat","Text":"first"})") + "stray \n bytes" + frame(R"({"ID":"IPChat","Text":"Grüße ♠"})") +
    "#0000000" + "#0000005#####" + "#-000001" + "#  12345" + frame(R"({"ID":"IPUnheardOf","Password":"letmein"})") +
    frame("[1, 2]") + frame(R"({"ID":"IPChat")") + frame(R"({"ID":"IPChat","Text":"after a broken one"})") +
    frame(R"({"ID":"IPMulti","MultiMessages":[{"Message":{"ID":"IPChat","Text":"one"}},)"
          R"({"Message":{"ID":"IPMulti","MultiMessages":[{"Message":{"ID":"IPChat","Text":"two"}}]}},)"
          R"({"Message":null},7,{"Message":{"ID":"IPUnheardOf"}},{"Message":{"ID":"IPChat","Text":"three"}}]})") +
    frame(R"({"ID":"IPMulti","MultiMessages":"none"})") + frame("{\"ID\":\"IPChat\",\"Text\":\"half a letter \xC3\"}");
// Batches are unpacked in place, so "two", from the inner batch, comes between "one" and "three".
// The cut letter at the end keeps its raw byte.
const std::vector<std::string> CHATS = {"first", "Grüße ♠", "after a broken one", "one",
                                        "two",   "three",   "half a letter \xC3"};

struct MessageClientTest : testing::Test {
    MessageClientTest() {
        Logger::enableLogging(true);
        // The process ID in the name keeps test processes that run at the same time from
        // overwriting each other's file.
        const auto file = certificate.save(testing::TempDir() + std::to_string(getpid()) + ".pem");
        EXPECT_TRUE(trustCertificate(file));
        std::filesystem::remove(file);

        client->on(MessageClientJSON::EVENT_MESSAGE_RECEIVED, &game, [this](const JSONMessageBase& message) {
            if (const auto* chat = message.as<JSONChat>()) received.push_back(chat->Text());
            // Throws once the first chat is stored: the later chats must still arrive, and the
            // error must appear in the log.
            if (received.size() == 1) throw std::runtime_error("a game's mistake");
        });
    }

    const Certificate certificate;
    const std::shared_ptr<MessageClientJSON> client = make<MessageClientJSON>();
    EventDispatcher game;
    std::vector<std::string> received;
};

}  // namespace

TEST(RowMessagePipelineJSON, JoinsSplitFrames) {
    const auto read = [](std::initializer_list<std::string_view> pieces) {
        RowMessagePipelineJSON pipeline;
        std::vector<std::string> texts;
        for (const std::string_view piece : pieces) {
            // Each piece is drained before the next one is fed, so a frame cut in two has to
            // survive inside the pipeline between the calls.
            pipeline.Feed(piece);
            while (const auto text = pipeline.next()) texts.emplace_back(*text);
        }
        return texts;
    };
    const std::string_view stream = STREAM;
    const auto whole = read({stream});
    EXPECT_EQ(whole.size(), 13);
    // Both ends are included, so an empty first or last piece is tried too. The assertion stops at
    // the first bad cut instead of reporting thousands.
    for (size_t cut = 0; cut <= stream.size(); ++cut)
        ASSERT_EQ(read({stream.substr(0, cut), stream.substr(cut)}), whole) << "cut at " << cut;
}

TEST_F(MessageClientTest, ReceivesMessagesByteByByte) {
    const TestServer server(
        [](TestConnection& peer) {
            for (const char& byte : STREAM) peer.send({&byte, 1});
            peer.read();
        },
        &certificate);
    client->connect("127.0.0.1", server.port());
    // Waiting for "at least" lets surplus messages end the wait as well; the exact comparison that
    // follows then shows them.
    EXPECT_TRUE(passUntil([&] { return received.size() >= CHATS.size(); }));
    EXPECT_EQ(received, CHATS);
    EXPECT_THAT(Logger::getLogs(), HasSubstr("a game's mistake"));
    EXPECT_THAT(Logger::getLogs(), HasSubstr("Can't find definition for message: {\"ID\":\"IPUnheardOf\""));
    // An unknown message is logged, but the value of its password must not be.
    EXPECT_THAT(Logger::getLogs(), Not(HasSubstr("letmein")));
}

TEST_F(MessageClientTest, ReceivesNothingAfterClosing) {
    const TestServer server(
        [](TestConnection& peer) {
            peer.send(STREAM);
            peer.read();
        },
        &certificate);
    client->on(MessageClientJSON::EVENT_MESSAGE_RECEIVED, client.get(), [this] {
        // back() needs a chat in the list, so this relies on the fixture's listener, registered
        // earlier, having stored the message first.
        if (received.back() == "one") client->closeSocket();  // in the middle of a batch
    });
    bool isClosed = false;
    client->on(MessageClientJSON::EVENT_SOCKET_STATUS_CLOSED, client.get(), [&] { isClosed = true; });
    client->connect("127.0.0.1", server.port());
    EXPECT_TRUE(passUntil([&] { return isClosed; }));
    EXPECT_EQ(received.back(), "one");
}

}  // namespace connection
