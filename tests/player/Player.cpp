#include "tests/player/Player.h"

#include <SDL_keycode.h>

#include "core/Logger.h"
#include "platform/controls/TextEditor.h"
#include "platform/device/Files.h"
#include "platform/display/AssetManager.h"
#include "platform/display/WebView.h"
#include "platform/net/Network.h"

using namespace core;

namespace {

namespace fs = std::filesystem;

constexpr Duration FRAME{1'000'000 / 60};
constexpr double PATIENCE = 60;

void writePicture(const fs::path& file, Window& window) {
    create_directories(file.parent_path());
    const auto png = window.picture().encodePng();
    EXPECT_TRUE(replaceFile(file, {reinterpret_cast<const char*>(png.data()), png.size()}));
}

/// The app may look for a texture before it is loaded, or by a prefix that several names share.
bool isThereNow(const std::string& texture) {
    return std::ranges::any_of(AssetManager::all(), [&](const auto* assets) {
        return assets->textureIfAny(texture) || !assets->texturesIfAny(texture).empty();
    });
}

}  // namespace

struct Player::Hands : Clock {
    Duration now() const override { return time; }
    Duration time{0};
};

std::string Player::testName() {
    const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
    return std::string(test.test_suite_name()) + "." + test.name();
}

/// Receives the log lines as they are written.
struct Player::LogReader : core::LogFileWriter {
    explicit LogReader(std::string& log) : log(log) {}
    void writeToFile(const std::string& line) override { log += line + "\n"; }
    void flush() override {}
    void dispose(bool) override {}

    std::string& log;
};

Player::Player() : clock(std::make_shared<Hands>()) {
    Loop::instance().setClock(clock);
    Logger::initLogFileWriter(std::make_shared<LogReader>(log));
    AssetManager::setMissingListener([this](std::string_view texture) { missedTextures.emplace(texture); });
}

Player::~Player() {
    AssetManager::setMissingListener(nullptr);
    Logger::cancelLogFileWriter();
    Loop::instance().setClock(nullptr);
    for (const std::string& texture : missedTextures) {
        const auto excuses = [&](const std::string& prefix) { return texture.starts_with(prefix); };
        if (std::ranges::none_of(allowed, excuses) && !isThereNow(texture))
            ADD_FAILURE() << "the app looked for the texture " << texture << ", which doesn't exist";
    }
}

// ---------------------------------------------------------------- time

/// Advances the time by one frame, or less if a server's reply arrives earlier. The time is real time only while
/// replies are pending or web pages are open.
void Player::step(Duration atMost) {
    Duration time = std::min(atMost, FRAME);
    if (int(Network::instance().countOutstanding()) > silentRequests() || WebView::count() > 0) {
        const auto start = std::chrono::steady_clock::now();
        Loop::instance().rest(time);
        time = std::min(time, std::chrono::ceil<Duration>(std::chrono::steady_clock::now() - start));
    }
    clock->time += time;
    onTimePassed(std::chrono::duration<double>(time).count());
    Loop::instance().pass();
    noteTexts();
}

void Player::pass(double seconds) {
    const Duration end = clock->time + fromSeconds(seconds);
    while (clock->time < end) step(end - clock->time);
}

void Player::noteTexts() {
    std::vector<std::string> now = Screen::texts();
    for (const std::string& text : now)
        if (std::ranges::find(visible, text) == visible.end()) shown.push_back(text);
    visible = std::move(now);
}

// ---------------------------------------------------------------- eyes

testing::AssertionResult Player::waitUntil(const std::function<bool()>& happened) {
    const Duration end = clock->time + fromSeconds(PATIENCE);
    while (!happened()) {
        if (clock->time > end || Loop::instance().isExiting()) return missing();
        step(FRAME);
    }
    return testing::AssertionSuccess();
}

testing::AssertionResult Player::missing() const {
    const fs::path picture =
        fs::canonical("/proc/self/exe").parent_path().parent_path() / "screens" / (testName() + ".png");
    writePicture(picture, Display::instance());
    return testing::AssertionFailure() << (Loop::instance().isExiting() ? "the app has ended" : "a minute has passed")
                                       << ", and the screen shows:" << Screen::describe() << "\n  as in "
                                       << picture.string();
}

Sight Player::lookFor(const std::function<DisplayObject*()>& find) {
    DisplayObject* found = nullptr;
    auto result = waitUntil([&] { return (found = find()) != nullptr; });
    return {found, std::move(result)};
}

Sight Player::waitForText(std::string_view text) {
    return lookFor([&] { return Screen::findText(text); });
}

Sight Player::waitFor(const std::string& picture) {
    return lookFor([&] { return Screen::findPicture(picture); });
}

void Player::takePicture(const std::string& name, Window& window) const {
    if (const char* folder = std::getenv("PICTURES"))
        writePicture(fs::path(folder) / testName() / (name + ".png"), window);
}

// ---------------------------------------------------------------- hands

void Player::reach(const Sight& sight, Point& place) const {
    ASSERT_TRUE(sight) << "there is nothing to touch";
    ASSERT_TRUE(Screen::isInReach(*sight.object))
        << Screen::describe(*sight.object) << " is out of reach; the screen shows:" << Screen::describe();
    place = Screen::visiblePart(*sight.object).center();
}

void Player::hold(const Sight& sight, double seconds, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "touched here");
    Point place;
    ASSERT_NO_FATAL_FAILURE(reach(sight, place));
    look(sight, place);
    touch(place, seconds);
}

void Player::look(const Sight& sight, const Point& place) {
    constexpr double SECONDS = 0.4, SAME_PLACE = 20;
    const bool isNew = std::exchange(lastTouched, sight.object) != sight.object;
    if (isNew && (place - lastPlace).length() <= SAME_PLACE) pass(SECONDS);
}

void Player::tapTwice(const Sight& sight, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "tapped twice here");
    Point place;
    ASSERT_NO_FATAL_FAILURE(reach(sight, place));
    touch(place, 0);
    pass(0.15);
    touch(place, 0);
}

void Player::tapPoint(const Sight& sight, const Point& point, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "tapped here");
    ASSERT_TRUE(sight) << "there is nothing to touch";
    touch(sight.object->localToGlobal(point), 0);
}

void Player::touch(const Point& place, double seconds) {
    lastPlace = place;
    Display::instance().touch(TouchPhase::BEGAN, place);
    pass(std::max(seconds, 1.0 / 60));
    Display::instance().touch(TouchPhase::ENDED, place);
    step(FRAME);
}

void Player::swipe(const Sight& from, const Point& way, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "swiped here");
    Point place;
    ASSERT_NO_FATAL_FAILURE(reach(from, place));
    Display& display = Display::instance();
    display.touch(TouchPhase::BEGAN, place);
    constexpr int FRAMES = 12;
    for (int frame = 1; frame <= FRAMES; ++frame) {
        step(FRAME);
        display.touch(TouchPhase::MOVED, place + way * (double(frame) / FRAMES));
    }
    display.touch(TouchPhase::ENDED, place + way);
    step(FRAME);
}

void Player::type(const Sight& field, const std::string& text, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "typed here");
    ASSERT_NO_FATAL_FAILURE(tap(field, caller));
    ASSERT_TRUE(controls::TextEditor::focusedEditor()) << Screen::describe(*field.object) << " isn't a text field";
    std::string letters;
    const auto send = [&] {
        if (!letters.empty()) Display::instance().type(std::exchange(letters, {}));
    };
    for (const char letter : text) {
        if (letter != '\n') {
            letters += letter;
            continue;
        }
        send();
        Display::instance().press({SDLK_RETURN});
    }
    send();
    step(FRAME);
}
