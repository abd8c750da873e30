/*
 * Sends HTTP requests with curl to a running `LocalServer` whose files lie in a temporary folder.
 * The fixture creates the files, and `get` returns curl's error, the status and the body together,
 * so that a whole reply can be compared at once. Faults, delays and closed ports are switched on
 * at the server before a request. Options set on the shared curl handle stay in force for later
 * requests of the same test.
 */
#include "localserver/LocalServer.h"

#include <curl/curl.h>
#include <gmock/gmock.h>

#include <boost/asio/ip/tcp.hpp>

#include "localserver/PlayerFile.h"

namespace localserver {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

struct Response {
    CURLcode error;
    long status = 0;
    std::string body;

    bool operator==(const Response&) const = default;
};

// Lets a failed comparison show the reply in words.
std::ostream& operator<<(std::ostream& out, const Response& response) {
    return out << curl_easy_strerror(response.error) << ", " << response.status << ", " << response.body;
}

// Curl may call this several times for one body, so the bytes are added to what is there.
// Returning another number than `size` would make curl abort the transfer.
size_t append(char* bytes, size_t, size_t size, void* body) {
    static_cast<std::string*>(body)->append(bytes, size);
    return size;
}

struct LocalServerTest : testing::Test {
    LocalServerTest() {
        std::filesystem::create_directories(folder / "network/assets/game");
        // This file lies next to the served folder, and the link below leads to it from the
        // inside. Neither way may reach it.
        std::ofstream(folder / "secret.txt") << "secret";
        std::ofstream(folder / "network/assets/game/picture.png") << "a picture";
        std::ofstream(folder / "network/assets/game/rules.html") << "rules";
        std::filesystem::create_symlink(folder, folder / "network/assets/link");
        // Without this option curl itself would resolve `/../` and the server would never see such
        // paths.
        curl_easy_setopt(curl, CURLOPT_PATH_AS_IS, 1L);
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, append);
    }

    ~LocalServerTest() override {
        curl_easy_cleanup(curl);
        std::filesystem::remove_all(folder);
    }

    Response get(const std::string& path) {
        Response response;
        curl_easy_setopt(curl, CURLOPT_URL, (server.url() + path).c_str());
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, &response.body);
        response.error = curl_easy_perform(curl);
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &response.status);
        return response;
    }

    const std::filesystem::path folder = [] {
        // `mkdtemp` replaces the six X in place, so the name has to be a modifiable string. The
        // space in it checks that such folders work too.
        std::string name = testing::TempDir() + "local server XXXXXX";
        return std::filesystem::path(mkdtemp(name.data()));
    }();
    // Declared after `folder`, because its options are built from that path.
    LocalServer server{{.content = folder / "network", .players = folder / "players.sqlite"}};
    CURL* const curl = curl_easy_init();
};

const std::string PICTURE = "/assets/game/picture.png";
const Response GOOD{CURLE_OK, 200, "a picture"};

TEST_F(LocalServerTest, ServesOnlyFilesInItsFolder) {
    EXPECT_EQ(get(PICTURE), GOOD);
    // Dots and escapes are fine as long as the resolved path stays in the folder.
    EXPECT_EQ(get("/assets/../assets/game/picture%2Epng"), GOOD);
    for (const char* path : {"/assets/../../secret.txt", "/assets/%2e%2e/%2e%2e/secret.txt", "/assets/link/secret.txt",
                             "/assets/..%2f..%2fsecret.txt", "/assets/game", "/assets/", "/assets//etc/passwd"})
        EXPECT_EQ(get(path).status, 404) << path;
}

TEST_F(LocalServerTest, SavesPlayersBeforeEachReply) {
    // Adds a player without any request. The next reply has to save the player, even though it is
    // only for a picture.
    server.house()->players.welcome();
    EXPECT_EQ(get(PICTURE), GOOD);
    House next;
    // The temporary object loads the file into the second house within this statement.
    PlayerFile(next, folder / "players.sqlite");
    EXPECT_EQ(next.players.all().size(), 1u);
}

TEST_F(LocalServerTest, ServesPagesThatBrowsersShow) {
    for (const char* path : {"/assets/game/rules.html", "/terms-of-service/", "/support"}) {
        EXPECT_EQ(get(path).status, 200) << path;
        const char* type = nullptr;
        curl_easy_getinfo(curl, CURLINFO_CONTENT_TYPE, &type);
        EXPECT_STREQ(type, "text/html") << path;
    }
    EXPECT_THAT(get("/support").body, HasSubstr("lantern")) << "the app doesn't show the password for Members' Night";
}

TEST_F(LocalServerTest, RecordsRequests) {
    // Setting a body turns the request into a POST. Its fields are expected together with those of
    // the address, sorted by name, and a repeated name keeps each of its values.
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, "name=Zo%C3%AB+%26+co&tokens%5B%5D=1&tokens%5B%5D=2&empty=");
    EXPECT_EQ(get("/login%20here?lang=en").status, 404);

    const Request request = server.lastRequest();
    EXPECT_EQ(request.method, "POST");
    EXPECT_EQ("http://" + request.host, server.url());
    EXPECT_EQ(request.path, "/login here");
    EXPECT_THAT(request.fields,
                ElementsAre(std::pair("empty", ""), std::pair("lang", "en"), std::pair("name", "Zoë & co"),
                            std::pair("tokens[]", "1"), std::pair("tokens[]", "2")));
    EXPECT_EQ(request.header("content-type"), "application/x-www-form-urlencoded");
}

TEST_F(LocalServerTest, RefusesPagesOfOtherWebsites) {
    // Browsers tell in these headers where a request comes from. The other tests send no
    // `Sec-Fetch-Site` at all and are served.
    for (const auto& [header, status] : {std::pair("Sec-Fetch-Site: cross-site", 403),
                                         {"Sec-Fetch-Site: same-site", 403},
                                         {"Host: casino.example:8480", 403},
                                         {"Sec-Fetch-Site: same-origin", 200},
                                         {"Sec-Fetch-Site: none", 200},
                                         {"Host: localhost:8480", 200}}) {
        curl_slist* const headers = curl_slist_append(nullptr, header);
        curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
        EXPECT_EQ(get(PICTURE).status, status) << header;
        curl_slist_free_all(headers);
    }
}

TEST_F(LocalServerTest, SimulatesFailures) {
    // The count applies only to matching requests, so the device check in between is answered and
    // doesn't use up the second failure.
    server.faults()->fail("picture", 2);
    EXPECT_EQ(get(PICTURE).status, 503);
    EXPECT_EQ(get("/check_device.php?device_id=1&version=1").body, R"({"result":0})");
    EXPECT_EQ(get(PICTURE).status, 503);
    EXPECT_EQ(get(PICTURE), GOOD);

    // An empty text matches any path.
    server.faults()->answer("", {200, "<maintenance/>"});
    EXPECT_EQ(get("/any/thing").body, "<maintenance/>");
    server.faults()->cut("", 1);
    // Curl reports this error when fewer bytes arrive than the reply announced.
    EXPECT_EQ(get(PICTURE).error, CURLE_PARTIAL_FILE);
    server.faults()->clear();

    server.faults()->silence("/assets", 1);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, 500L);
    EXPECT_EQ(get(PICTURE).error, CURLE_OPERATION_TIMEDOUT);
    // Zero removes the time limit, which would otherwise apply to the next request too.
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, 0L);
    EXPECT_EQ(get(PICTURE), GOOD);
}

TEST_F(LocalServerTest, DelaysRequestsInSimulatedTime) {
    server.pass(0);
    server.faults()->delay("/assets", 200ms);
    std::future<Response> picture = std::async([this] { return get(PICTURE); });
    EXPECT_EQ(picture.wait_for(50ms), std::future_status::timeout);
    while (picture.wait_for(1ms) == std::future_status::timeout) server.pass(0.1);
    // The other thread has to be done with the curl handle before this one changes its options, as
    // a handle must not be used by two threads at once.
    EXPECT_EQ(picture.get(), GOOD);

    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, 100L);
    // Here the 100 ms are real time. Curl gives up while the request still waits, and passing a
    // second then reaches the end of its delay.
    EXPECT_EQ(get(PICTURE).error, CURLE_OPERATION_TIMEDOUT);
    server.pass(1);
    EXPECT_EQ(server.requests().size(), 1) << "a cancelled request is lost";
}

TEST_F(LocalServerTest, ReopensAtTheSameAddress) {
    EXPECT_EQ(get(PICTURE), GOOD);
    server.setWebOpen(false);
    EXPECT_EQ(get(PICTURE).error, CURLE_COULDNT_CONNECT);
    server.setWebOpen(true);
    EXPECT_EQ(get(PICTURE), GOOD);
}

TEST_F(LocalServerTest, SurvivesInvalidRequests) {
    const std::string long_ = std::string(1'000'000, 'x');
    // The texts are a line that never ends, a path of a million letters, an invalid escape, and a
    // body announced as far longer than what is sent.
    for (const std::string& text : {long_, "GET /" + long_ + " HTTP/1.1\r\n\r\n", "GET /%zz HTTP/1.1\r\n\r\n" + long_,
                                    "POST / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n" + long_}) {
        // The port is what follows the last colon of the address. This stream doesn't throw if the
        // server closes the connection early, and it stays open while the picture is requested.
        boost::asio::ip::tcp::iostream line("127.0.0.1", server.url().substr(server.url().rfind(':') + 1));
        line << text << std::flush;
        EXPECT_EQ(get(PICTURE), GOOD);
    }
}

}  // namespace

}  // namespace localserver
