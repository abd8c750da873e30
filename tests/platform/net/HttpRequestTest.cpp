/*
 * Runs HTTP requests against small servers inside the test program and checks what arrives on both
 * sides. Most tests go through sendAndWait(), which attaches an Outcome, sends, and turns the loop
 * until a reply or failure is reported. Servers answer with scripted bytes, so broken replies,
 * redirects and certificates can be produced at will. The timeout test moves a clock of its own,
 * and the name lookup is replaced for one host. Results arrive while the loop passes, not within
 * send().
 */
#include "platform/net/HttpRequest.h"

#include <dlfcn.h>
#include <gmock/gmock.h>
#include <netdb.h>

#include <semaphore>

#include "platform/net/Network.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"

// Set when the slow lookup ends, so a test can tell whether it went on before that. Atomic because
// the lookup may run on another thread.
std::atomic<bool> isNameKnown = false;

/// Replaces the system's function, to simulate a slow name lookup for "slow.test".
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    // RTLD_NEXT finds the next definition after this one, which is the system's. A plain call by
    // name would end up here again.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (std::string_view(name) == "slow.test") {
        std::this_thread::sleep_for(std::chrono::seconds(10));
        isNameKnown = true;
        return EAI_NONAME;
    }
    return system(name, service, hints, found);
}

namespace platform {

namespace {

using testing::HasSubstr;
using Kind = HttpFailure::Kind;

/// Records the result of a request.
struct Outcome : Owner {
    // Counts the ends besides storing the values, so a test can notice a result that is reported
    // twice or not at all.
    explicit Outcome(HttpRequest& request) {
        request.on(HttpRequest::COMPLETE, this, [this](const HttpReply& value) { reply = value, ++ends; });
        request.on(HttpRequest::FAILED, this, [this](const HttpFailure& value) { failure = value, ++ends; });
    }

    std::optional<HttpReply> reply;
    std::optional<HttpFailure> failure;
    int ends = 0;
};

Outcome& sendAndWait(HttpRequest& request) {
    // Keeps each Outcome until the program ends, because callers hold references to it and the
    // callbacks hold its address. The pointers let the vector grow without moving the objects.
    static std::vector<std::unique_ptr<Outcome>> outcomes;
    Outcome& outcome = *outcomes.emplace_back(std::make_unique<Outcome>(request));
    request.send();
    EXPECT_EQ(outcome.ends, 0) << "the result must not be reported within send()";
    EXPECT_TRUE(isNetworkBusy());
    EXPECT_TRUE(passUntil([&] { return outcome.ends > 0; }));
    EXPECT_FALSE(isNetworkBusy());
    return outcome;
}

// Sends each request back as the reply's body, so a test can read what the client has really sent.
// An empty request means that the connection has ended.
void echo(TestConnection& peer) {
    for (std::string request; !(request = peer.readRequest()).empty();) peer.sendReply(request);
}

struct HttpRequestTest : testing::Test {
    std::filesystem::path write(const std::string& name, const std::string& text) {
        // The temporary stream is closed at the end of this statement, so the text is on disk
        // before the path is returned.
        std::ofstream(folder / name) << text;
        return folder / name;
    }
    ~HttpRequestTest() override { std::filesystem::remove_all(folder); }

    const std::filesystem::path folder = [] {
        // mkdtemp() overwrites the six X in place and so needs a writable buffer. The spaces in
        // the name make file URLs need escaping.
        std::string name = testing::TempDir() + "http request XXXXXX";
        return std::filesystem::path(mkdtemp(name.data()));
    }();
};

TEST_F(HttpRequestTest, SendsFieldsAndHeaders) {
    const TestServer server(echo);
    const auto sent = [&](HttpRequest& request) {
        // The line break must not start a second header. It is removed, so both parts arrive as
        // one value, "zend_srv_id=7X-Smuggled: 1".
        request.setHeader("Cookie", "zend_srv_id=7\r\nX-Smuggled: 1");
        request.addField("name", "Zoe & co");
        request.addField("empty", "");
        return sendAndWait(request).reply.value().text();
    };

    HttpRequest get(server.url("/a picture.png?size=2"));
    const std::string got = sent(get);
    // The URL has a query already, so the fields are joined with "&" instead of "?". The "&"
    // within the value becomes %26, or it would start another field.
    EXPECT_THAT(got, HasSubstr("GET /a%20picture.png?size=2&name=Zoe%20%26%20co&empty= HTTP"));
    EXPECT_THAT(got, HasSubstr("\r\nCookie: zend_srv_id=7X-Smuggled: 1\r\n"));
    EXPECT_THAT(got, HasSubstr("\r\nUser-Agent: TovraVozudi\r\n"));

    HttpRequest form(server.url("/login"), HttpRequest::Method::POST);
    const std::string posted = sent(form);
    EXPECT_THAT(posted, HasSubstr("POST /login HTTP"));
    EXPECT_THAT(posted, HasSubstr("application/x-www-form-urlencoded"));
    // With POST the same fields form the body, after the blank line that ends the headers.
    EXPECT_THAT(posted, HasSubstr("\r\n\r\nname=Zoe%20%26%20co&empty="));
}

TEST_F(HttpRequestTest, ReadsHeadersAndErrorPages) {
    std::string status = "200 OK";
    const TestServer server([&](TestConnection& peer) {
        peer.readRequest();
        // The first three bytes are a UTF-8 byte order mark, which text() must drop. The two
        // cookie headers differ in case and have another header between them, yet one lookup must
        // find both in the order sent.
        peer.sendReply("\xEF\xBB\xBFpage", "Set-Cookie: a=1; path=/\r\nX-Other: x\r\nset-cookie: b=2\r\n", status);
    });
    const auto cookies = [](const HttpReply& reply) {
        std::string all;
        const auto [first, last] = reply.headers.equal_range("set-cookie");
        for (auto cookie = first; cookie != last; ++cookie) all += cookie->second + "|";
        return all;
    };

    HttpRequest request(server.url());
    const HttpReply reply = sendAndWait(request).reply.value();
    EXPECT_EQ(reply.status, 200);
    EXPECT_EQ(reply.text(), "page");
    EXPECT_EQ(cookies(reply), "a=1; path=/|b=2|");

    // The server's function refers to this variable, so the next request gets the new status. The
    // failure must still carry the page and its headers.
    status = "503 Busy";
    const HttpFailure failure = sendAndWait(request).failure.value();
    EXPECT_EQ(failure.kind, Kind::STATUS);
    EXPECT_EQ(failure.status, 503);
    EXPECT_EQ(failure.reply.text(), "page");
    EXPECT_EQ(cookies(failure.reply), "a=1; path=/|b=2|");
}

TEST_F(HttpRequestTest, ReportsServerFailures) {
    const std::string okay = "HTTP/1.1 200 OK\r\n";
    const struct {
        const char* name;
        Kind kind;
        std::function<void(TestConnection&)> answer;
    } servers[] = {
        {"closes at once", Kind::CONNECTION, [](TestConnection&) {}},
        {"resets", Kind::CONNECTION, [](TestConnection& peer) { peer.reset(); }},
        {"closes in the middle", Kind::CONNECTION,
         [&](TestConnection& peer) { peer.send(okay + "Content-Length: 100\r\n\r\nhalf"); }},
        {"breaks off a chunk", Kind::CONNECTION,
         [&](TestConnection& peer) { peer.send(okay + "Transfer-Encoding: chunked\r\n\r\n64\r\nhalf"); }},
        {"speaks another language", Kind::CONNECTION, [](TestConnection& peer) { peer.send("\x01\x02\xff\r\n\r\n"); }},
        {"has headers without end", Kind::CONNECTION,
         [&](TestConnection& peer) {
             // The headers go on until send() fails, which happens once the client has hung up. A
             // client that read them without a limit would keep this loop going.
             peer.send(okay);
             for (int i = 0; peer.send("X-Header" + std::to_string(i) + ": " + std::string(1000, 'x') + "\r\n");) ++i;
         }},
        {"announces too much", Kind::TOO_LARGE,
         [&](TestConnection& peer) {
             // 50,000,000 bytes are announced against a limit of 1,000,000. No body follows and
             // read() holds the connection open, so the request must fail because of the header
             // alone.
             peer.send(okay + "Content-Length: 50000000\r\n\r\n");
             peer.read();
         }},
        {"never ends", Kind::TOO_LARGE,
         [&](TestConnection& peer) {
             // Without a length the body lasts until the connection closes. The limit is passed
             // while data arrive, after about 100 blocks of 10,000 bytes.
             peer.send(okay + "\r\n");
             while (peer.send(std::string(10000, 'x'))) continue;
         }},
        {"redirects for ever", Kind::CONNECTION,
         [](TestConnection& peer) {
             // Answers before reading, because the first request has been read by the caller of
             // this function. The loop ends when the client stops following.
             do peer.sendReply("", "Location: /again\r\n", "302 Found");
             while (!peer.readRequest().empty());
         }},
    };
    for (const auto& [name, kind, answer] : servers) {
        SCOPED_TRACE(name);
        const TestServer server([&](TestConnection& peer) {
            peer.readRequest();
            answer(peer);
        });
        HttpRequest request(server.url());
        request.setSizeLimit(1'000'000);
        const Outcome& outcome = sendAndWait(request);
        ASSERT_TRUE(outcome.failure);
        EXPECT_EQ(outcome.failure->kind, kind) << outcome.failure->text;
        EXPECT_FALSE(outcome.failure->text.empty());
    }

    // None of these URLs leads to a server. Even so, the failure must come later through the
    // event, since sendAndWait() checks that nothing is reported within send().
    for (const char* url : {"", "null/login", "http://127.0.0.1:1/", "http://[/", "ftp://127.0.0.1/x"}) {
        HttpRequest request(url);
        EXPECT_EQ(sendAndWait(request).failure.value().kind, Kind::CONNECTION) << url;
    }
}

TEST_F(HttpRequestTest, ReadsFilesButRefusesRedirectsToThem) {
    // The name contains characters with a meaning in URLs, such as "%", "#" and "?". Unescaped,
    // they would cut off the path or change it.
    const std::string secret = fileUrl(write("50% öffentlich #1?.xml", "<a/>"));
    HttpRequest file(secret);
    EXPECT_EQ(sendAndWait(file).reply.value().text(), "<a/>");
    HttpRequest missing(fileUrl(folder / "missing.xml"));
    EXPECT_TRUE(sendAndWait(missing).failure);

    std::string target;
    const TestServer server([&](TestConnection& peer) {
        // The target is read when the request arrives, so it must be set before sending. "/second"
        // gets the page, which ends the redirection.
        const bool isFirst = peer.readRequest().starts_with("GET /first");
        peer.sendReply("page", isFirst ? "Location: " + target + "\r\n" : "", isFirst ? "302 Found" : "200 OK");
    });
    HttpRequest redirected(server.url("/first"));
    target = secret;
    EXPECT_TRUE(sendAndWait(redirected).failure);
    // A redirect within the server works, so the failure above is due to the file URL and not to
    // redirects as such.
    target = "/second";
    EXPECT_EQ(sendAndWait(redirected).reply.value().text(), "page");
}

TEST_F(HttpRequestTest, TrustsOnlyValidCertificates) {
    const Certificate certificate, elsewhere("DNS:elsewhere.test");
    const TestServer server(echo, &certificate), impostor(echo, &elsewhere);
    HttpRequest request(server.url()), misled(impostor.url());
    EXPECT_EQ(sendAndWait(request).failure.value().kind, Kind::SECURITY);

    EXPECT_TRUE(trustCertificate(certificate.save(folder / "server.pem")));
    // This certificate is now trusted too, but it names another host. The last check therefore
    // fails because of the name alone.
    EXPECT_TRUE(trustCertificate(elsewhere.save(folder / "elsewhere.pem")));
    EXPECT_FALSE(trustCertificate(write("no.pem", "nonsense")));
    EXPECT_TRUE(sendAndWait(request).reply);
    EXPECT_EQ(sendAndWait(misled).failure.value().kind, Kind::SECURITY);
}

TEST_F(HttpRequestTest, RefusesRedirectsToUnencryptedServers) {
    const Certificate certificate;
    std::atomic<bool> wasPasswordSent = false;
    const TestServer open([&](TestConnection& peer) {
        wasPasswordSent = !peer.readRequest().empty();
        peer.sendReply("");
    });
    const TestServer trusted(
        [&](TestConnection& peer) {
            peer.readRequest();
            // Status 307 tells the client to repeat the same method and body, so following it
            // would send the password unencrypted.
            peer.sendReply("", "Location: " + open.url() + "\r\n", "307 Temporary Redirect");
        },
        &certificate);
    EXPECT_TRUE(trustCertificate(certificate.save(folder / "server.pem")));
    HttpRequest login(trusted.url(), HttpRequest::Method::POST);
    login.addField("password", "secret");
    EXPECT_TRUE(sendAndWait(login).failure);
    EXPECT_FALSE(wasPasswordSent);
}

TEST_F(HttpRequestTest, TimesOutOnTheLoopsClock) {
    struct TestClock : Clock {
        // Time stands still unless the test changes it, so a minute's timeout is tested without
        // waiting.
        Duration now() const override { return time; }
        Duration time{0};
    };
    const auto clock = std::make_shared<TestClock>();
    Loop::instance().setClock(clock);

    const TestServer silent([](TestConnection& peer) {
        while (!peer.read().empty()) continue;
    });
    HttpRequest request(silent.url());
    request.setTimeout(60);
    const Outcome outcome(request);
    request.send();
    const auto passAfter = [&](double seconds) {
        clock->time += fromSeconds(seconds);
        Loop::instance().pass();
    };
    passAfter(59);
    EXPECT_EQ(outcome.ends, 0);
    // Setting the timeout again restarts it. 59 + 59 seconds after sending, the request still
    // runs, and 2 seconds later, 61 after this call, it fails.
    request.setTimeout(60);
    passAfter(59);
    EXPECT_EQ(outcome.ends, 0);
    passAfter(2);
    ASSERT_TRUE(outcome.failure);
    EXPECT_EQ(outcome.failure->kind, Kind::TIMEOUT);
    EXPECT_FALSE(isNetworkBusy());

    // The app was suspended when the call became due. The request is sent now, and its timeout starts now.
    Owner caller;
    delayedCall(1, &caller, [&] { request.send(); });
    // The call was due at 1 but runs at 100. Counted from when it was due, the timeout would be
    // over after the next 59 seconds. Counted from sending, it ends with the 2 seconds after
    // those.
    passAfter(100);
    passAfter(59);
    EXPECT_EQ(outcome.ends, 1);
    passAfter(2);
    EXPECT_EQ(outcome.ends, 2);

    // On a slow connection, a download may take any time as long as data arrive.
    std::counting_semaphore<> letters(0);
    const TestServer slow([&](TestConnection& peer) {
        peer.readRequest();
        peer.send("HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\n");
        for (const char* letter : {"a", "b", "c"}) {
            // Holds each letter back until the clock has been moved, so 20 seconds pass before
            // each one and 60 in all.
            letters.acquire();
            peer.send(letter);
        }
    });
    HttpRequest download(slow.url());
    const Outcome end(download);
    uint64_t loaded = 0;
    download.on(HttpRequest::PROGRESS, &caller, [&](const HttpProgress& progress) { loaded = progress.bytesLoaded; });
    download.send();
    for (const uint64_t count : {1, 2, 3}) {
        passAfter(20);
        letters.release();
        // The second condition ends the wait at once if the download fails, instead of waiting for
        // a count that can't come.
        EXPECT_TRUE(passUntil([&] { return loaded == count || end.ends > 0; }));
    }
    EXPECT_TRUE(passUntil([&] { return end.ends > 0; }));
    EXPECT_TRUE(end.reply);
    // The loop is shared by the whole program and would otherwise keep this motionless clock in
    // later tests.
    Loop::instance().setClock(nullptr);
}

TEST_F(HttpRequestTest, CanBeReusedOrDestroyedByItsListener) {
    const TestServer server(echo);
    // The request is destroyed at the end of this line, while its Outcome lives on. From here on,
    // the Outcome serves as the owner of other listeners.
    Outcome handler(*make<HttpRequest>(""));

    auto again = make<HttpRequest>(server.url());
    int replies = 0;
    again->on(HttpRequest::COMPLETE, &handler, [&] {
        EXPECT_FALSE(again->isRunning());
        // Replies 1 and 2 send the request again from its own listener. Reply 3 destroys it while
        // that listener is still running.
        if (++replies < 3)
            again->send();
        else
            again.reset();
    });
    again->send();
    again->send();
    EXPECT_TRUE(passUntil([&] { return !again; }));
    EXPECT_EQ(replies, 3);

    auto stopped = make<HttpRequest>(server.url()), dropped = make<HttpRequest>(server.url());
    const Outcome outcome(*stopped);
    // One request's listener cancels that request and destroys another that is also under way.
    // Neither may keep the network busy, and cancelling must report no end.
    stopped->on(HttpRequest::PROGRESS, &handler, [&] { stopped->cancel(), dropped.reset(); });
    stopped->send();
    dropped->send();
    EXPECT_TRUE(passUntil([] { return !isNetworkBusy(); }));
    EXPECT_FALSE(dropped);
    EXPECT_EQ(outcome.ends, 0);
}

/// If the server closes the connection without a reply, it may have processed the purchase already.
TEST_F(HttpRequestTest, NeverPostsTwice) {
    std::atomic<int> purchases = 0;
    const TestServer server([&](TestConnection& peer) {
        for (std::string request; !(request = peer.readRequest()).empty(); peer.sendReply("page"))
            if (request.starts_with("POST")) return void(++purchases);
    });
    HttpRequest page(server.url()), purchase(server.url("/buy"), HttpRequest::Method::POST);
    // Leaves behind a connection that the purchase can reuse. When a reused connection closes
    // without a reply, HTTP clients commonly send again, which must not happen with a POST.
    EXPECT_TRUE(sendAndWait(page).reply);
    EXPECT_EQ(sendAndWait(purchase).failure.value().kind, Kind::CONNECTION);
    EXPECT_EQ(purchases, 1);
}

TEST_F(HttpRequestTest, NeverWaitsForANameLookup) {
    {
        HttpRequest request("http://slow.test/");
        request.send();
        // The lookup takes 10 seconds. If a pass or the request's destructor waited for it,
        // isNameKnown would be true after this block.
        runPasses(5);
        EXPECT_TRUE(request.isRunning());
    }
    EXPECT_FALSE(isNameKnown);
}

}  // namespace

}  // namespace platform
