#include "RunningApp.h"

#include <unistd.h>

#include "Screen.h"
#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/device/Files.h"
#include "platform/net/Network.h"
#include "platform/net/Trust.h"

namespace app {

namespace {

namespace fs = std::filesystem;

constexpr Duration FRAME{1'000'000 / 60};
constexpr double PATIENCE = 60;

/// Set while the test runs in a process of its own to play what came before it.
constexpr const char* EARLIER_SERVER = "EARLIER_SERVER";
constexpr const char* EARLIER_STORAGE = "EARLIER_STORAGE";

std::string testName() {
    const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
    return std::string(test.test_suite_name()) + "." + test.name();
}

void writePicture(const fs::path& file) {
    create_directories(file.parent_path());
    const auto png = Display::instance().picture().encodePng();
    EXPECT_TRUE(replaceFile(file, {reinterpret_cast<const char*>(png.data()), png.size()}));
}

}  // namespace

struct RunningApp::Hands : Clock {
    Duration now() const override { return time; }
    Duration time{0};
};

RunningApp::RunningApp() : clock(std::make_shared<Hands>()) {
    if (const char* size = std::getenv("SCREEN")) std::sscanf(size, "%dx%d", &phone.screenWidth, &phone.screenHeight);
}

RunningApp::~RunningApp() {
    core::Logger::setPageConsole(nullptr);
    Loop::instance().setClock(nullptr);
}

void RunningApp::start(const std::function<void()>& configure) {
    Loop::instance().setClock(clock);
    core::Logger::setPageConsole([this](const std::string& line) { log += line + "\n"; });
    Application::instance().setCapabilities(phone);
    // A minute of a game is thousands of frames, which a computer without a graphics card paints one by one.
    Display::instance().showFrames(false);
    EXPECT_TRUE(trustCertificate(localserver::LocalServer::Options().folder / "certificate.pem"));
    app = std::make_unique<TovraVozudi_Phone>();
    const char* earlierServer = std::getenv(EARLIER_SERVER);
    for (const char* key : {"deviceListUrl", "appBaseURL", "siteURL", "cdnURL"})
        core::ApplicationConfig::instance().setValue(key, earlierServer ? earlierServer : server.url());
    configure();
}

void RunningApp::inAnEarlierRun(const std::function<void()>& run) {
    if (const char* folder = std::getenv(EARLIER_STORAGE)) {
        Application::instance().setStorageFolder(folder);
        run();
        fs::remove_all(storage.path());
        _exit(HasFailure() ? EXIT_FAILURE : EXIT_SUCCESS);
    }
    setenv(EARLIER_SERVER, server.url().c_str(), true);
    setenv(EARLIER_STORAGE, storage.path().c_str(), true);
    const std::string program = fs::canonical("/proc/self/exe");
    EXPECT_EQ(std::system(("'" + program + "' --gtest_filter=" + testName()).c_str()), 0) << "the earlier run failed";
    unsetenv(EARLIER_SERVER);
    unsetenv(EARLIER_STORAGE);
}

/// A frame, or less when it ends with an answer from the server.
void RunningApp::step(Duration atMost) {
    Duration time = std::min(atMost, FRAME);
    if (int(Network::instance().countOutstanding()) > server.silentRequests()) {
        const auto start = std::chrono::steady_clock::now();
        Loop::instance().rest(time);
        time = std::min(time, std::chrono::ceil<Duration>(std::chrono::steady_clock::now() - start));
    }
    clock->time += time;
    Loop::instance().pass();
    noteTexts();
}

void RunningApp::pass(double seconds) {
    const Duration end = clock->time + fromSeconds(seconds);
    while (clock->time < end) step(end - clock->time);
}

void RunningApp::noteTexts() {
    std::vector<std::string> now = Screen::texts();
    for (const std::string& text : now)
        if (std::ranges::find(visible, text) == visible.end()) shown.push_back(text);
    visible = std::move(now);
}

testing::AssertionResult RunningApp::waitUntil(const std::function<bool()>& happened) {
    const Duration end = clock->time + fromSeconds(PATIENCE);
    while (!happened()) {
        if (clock->time > end || Loop::instance().isExiting()) return missing();
        step(FRAME);
    }
    return testing::AssertionSuccess();
}

testing::AssertionResult RunningApp::missing() const {
    const fs::path picture = localserver::LocalServer::besideProgram("screens") / (testName() + ".png");
    writePicture(picture);
    return testing::AssertionFailure() << (Loop::instance().isExiting() ? "the app has ended" : "a minute has passed")
                                       << ", and the screen shows:" << Screen::describe() << "\n  as in "
                                       << picture.string();
}

Sight RunningApp::waitForText(std::string_view text) {
    auto result = waitUntil([&] { return Screen::findText(text) != nullptr; });
    return {Screen::findText(text), std::move(result)};
}

Sight RunningApp::waitFor(const std::string& picture) {
    auto result = waitUntil([&] { return Screen::findPicture(picture) != nullptr; });
    return {Screen::findPicture(picture), std::move(result)};
}

void RunningApp::tap(const Sight& sight, std::source_location caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "tapped here");
    ASSERT_TRUE(sight) << "there is nothing to tap";
    const DisplayObject& object = *sight.object;
    ASSERT_TRUE(Screen::isInReach(object))
        << Screen::describe(object) << " is out of reach; the screen shows:" << Screen::describe();
    const Point center = object.bounds(Display::instance().stage()).center();
    tapAt(center.x, center.y);
}

void RunningApp::tapAt(double x, double y) {
    for (const TouchPhase phase : {TouchPhase::BEGAN, TouchPhase::ENDED}) {
        Display::instance().touch(phase, {x, y});
        step(FRAME);
    }
}

void RunningApp::takePicture(const std::string& name) const {
    if (const char* folder = std::getenv("PICTURES")) writePicture(fs::path(folder) / (name + ".png"));
}

}  // namespace app
