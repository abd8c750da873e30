/*
 * Runs the app in a test under a clock that moves only when the test lets time pass, and imitates
 * a player's eyes and fingers. Waits and gestures go through `step`, which moves the clock, runs
 * the app's loop once and notes the texts that have appeared. Touches reach the display as the
 * phases of a finger, with frames in between. The constructor hooks the clock, a log reader and a
 * listener for missing textures into global objects, and the destructor unhooks them, so these
 * hooks serve one player at a time.
 */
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
// In seconds of app time. The message in `timeoutFailure` says "a minute", so both have to change
// together.
constexpr double TIMEOUT = 60;

// A picture that can't be written marks the test as failed but lets it go on.
void writePicture(const fs::path& file, Window& window) {
    create_directories(file.parent_path());
    const auto png = window.picture().encodePng();
    EXPECT_TRUE(replaceFile(file, {reinterpret_cast<const char*>(png.data()), png.size()}));
}

/// The app may look for a texture before it is loaded, or by a prefix that several names share.
bool existsNow(const std::string& texture) {
    return std::ranges::any_of(AssetManager::all(), [&](const auto* assets) {
        return assets->findTexture(texture) || !assets->findTextures(texture).empty();
    });
}

}  // namespace

// Starts at zero and stands still between steps, so slow test code costs no app time.
struct Player::ManualClock : Clock {
    Duration now() const override { return time; }
    Duration time{0};
};

std::string Player::testName() {
    const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
    return std::string(test.test_suite_name()) + "." + test.name();
}

/// Receives the log lines as they are written.
struct Player::LogReader : core::LogFileWriter {
    // Refers to the player's own `log`, so the writer has to be cancelled before that member is
    // destroyed.
    explicit LogReader(std::string& log) : log(log) {}
    void writeToFile(const std::string& line) override { log += line + "\n"; }
    void flush() override {}
    void dispose(bool) override {}

    std::string& log;
};

Player::Player() : clock(std::make_shared<ManualClock>()) {
    Loop::instance().setClock(clock);
    Logger::initLogFileWriter(std::make_shared<LogReader>(log));
    AssetManager::setMissingListener([this](std::string_view texture) { missedTextures.emplace(texture); });
}

// The listener and the log writer refer to this object, so they are removed before its members go.
// Textures are judged only now: one that was looked up too early but exists by the end is no
// failure. After `allowMissing("chip_red")`, a missing "chip_red_5" is accepted too.
Player::~Player() {
    AssetManager::setMissingListener(nullptr);
    Logger::cancelLogFileWriter();
    Loop::instance().setClock(nullptr);
    for (const std::string& texture : missedTextures) {
        const auto isAllowed = [&](const std::string& prefix) { return texture.starts_with(prefix); };
        if (std::ranges::none_of(allowed, isAllowed) && !existsNow(texture))
            ADD_FAILURE() << "the app looked for the texture " << texture << ", which doesn't exist";
    }
}

// ---------------------------------------------------------------- time

/// Advances the time by one frame, or less if a server's reply arrives earlier. The time is real time only while
/// replies are pending or web pages are open.
void Player::step(Duration atMost) {
    Duration time = std::min(atMost, FRAME);
    // If `silentRequests()` is 1, a single pending request causes no real waiting, but a second
    // one does.
    if (int(Network::instance().pendingCount()) > silentRequests() || WebView::count() > 0) {
        const auto start = std::chrono::steady_clock::now();
        Loop::instance().waitForData(time);
        // A reply after 5 ms moves the clock by 5 ms instead of a whole frame. The minimum keeps a
        // late return from the wait from exceeding the step.
        time = std::min(time, std::chrono::ceil<Duration>(std::chrono::steady_clock::now() - start));
    }
    // The clock moves before the loop runs, so the app sees the new time in this pass. The texts
    // are read last, after the app has reacted.
    clock->time += time;
    onTimePassed(std::chrono::duration<double>(time).count());
    Loop::instance().pass();
    recordTexts();
}

// The last step is shortened, so the clock stops exactly at `end`. Zero seconds run no frame.
void Player::pass(double seconds) {
    const Duration end = clock->time + fromSeconds(seconds);
    while (clock->time < end) step(end - clock->time);
}

// Compares with the previous frame only, so a text that vanishes and returns is recorded again.
void Player::recordTexts() {
    std::vector<std::string> now = Screen::texts();
    for (const std::string& text : now)
        if (std::ranges::find(visible, text) == visible.end()) shown.push_back(text);
    visible = std::move(now);
}

// ---------------------------------------------------------------- eyes

testing::AssertionResult Player::waitUntil(const std::function<bool()>& condition) {
    const Duration end = clock->time + fromSeconds(TIMEOUT);
    // The condition is checked before the time limit, so one that is already true costs no frame,
    // and one that comes true in the last step still counts.
    while (!condition()) {
        if (clock->time > end || Loop::instance().isExiting()) return timeoutFailure();
        step(FRAME);
    }
    return testing::AssertionSuccess();
}

testing::AssertionResult Player::timeoutFailure() const {
    // A test program `build/bin/tests` saves its picture in `build/screens`.
    const fs::path picture =
        fs::canonical("/proc/self/exe").parent_path().parent_path() / "screens" / (testName() + ".png");
    writePicture(picture, Display::instance());
    return testing::AssertionFailure() << (Loop::instance().isExiting() ? "the app has ended" : "a minute has passed")
                                       << ", and the screen shows:" << Screen::describe() << "\n  as in "
                                       << picture.string();
}

FoundObject Player::waitForObject(const std::function<DisplayObject*()>& find) {
    DisplayObject* found = nullptr;
    // After a timeout `found` holds the null of the last search, so the object and the result
    // agree.
    auto result = waitUntil([&] { return (found = find()) != nullptr; });
    return {found, std::move(result)};
}

FoundObject Player::waitForText(std::string_view text) {
    return waitForObject([&] { return Screen::findText(text); });
}

FoundObject Player::waitFor(const std::string& picture) {
    return waitForObject([&] { return Screen::findPicture(picture); });
}

void Player::takePicture(const std::string& name, Window& window) const {
    if (const char* folder = std::getenv("PICTURES"))
        writePicture(fs::path(folder) / testName() / (name + ".png"), window);
}

// ---------------------------------------------------------------- hands

void Player::findTouchPoint(const FoundObject& found, Point& point) const {
    // ASSERT macros need a function that returns void, which is why the point is an output
    // parameter. Callers have to stop by themselves if this fails.
    ASSERT_TRUE(found) << "there is nothing to touch";
    ASSERT_TRUE(Screen::isInReach(*found.object))
        << Screen::describe(*found.object) << " is out of reach; the screen shows:" << Screen::describe();
    point = Screen::visiblePart(*found.object).center();
}

void Player::hold(const FoundObject& found, double seconds, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "touched here");
    Point point;
    ASSERT_NO_FATAL_FAILURE(findTouchPoint(found, point));
    waitBeforeTap(found, point);
    touch(point, seconds);
}

void Player::waitBeforeTap(const FoundObject& found, const Point& point) {
    constexpr double SECONDS = 0.4, SAME_POINT = 20;
    // Only the address is compared, so the earlier object may be gone by now. A new object 10
    // points from the last touch gets the pause, one 30 points away doesn't.
    const bool isNew = std::exchange(lastTouched, found.object) != found.object;
    if (isNew && (point - lastPoint).length() <= SAME_POINT) pass(SECONDS);
}

void Player::tapTwice(const FoundObject& found, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "tapped twice here");
    Point point;
    ASSERT_NO_FATAL_FAILURE(findTouchPoint(found, point));
    touch(point, 0);
    // With the two frames that `touch` takes, the second tap begins about 0.18 seconds after the
    // first.
    pass(0.15);
    touch(point, 0);
}

void Player::tapPoint(const FoundObject& found, const Point& point, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "tapped here");
    ASSERT_TRUE(found) << "there is nothing to touch";
    touch(found.object->localToGlobal(point), 0);
}

void Player::touch(const Point& point, double seconds) {
    lastPoint = point;
    Display::instance().touch(TouchPhase::BEGAN, point);
    // Even a tap lasts one frame, so the app runs once while the finger is down.
    pass(std::max(seconds, 1.0 / 60));
    Display::instance().touch(TouchPhase::ENDED, point);
    step(FRAME);
}

void Player::swipe(const FoundObject& from, const Point& distance, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "swiped here");
    Point point;
    ASSERT_NO_FATAL_FAILURE(findTouchPoint(from, point));
    Display& display = Display::instance();
    display.touch(TouchPhase::BEGAN, point);
    constexpr int FRAMES = 12;
    for (int frame = 1; frame <= FRAMES; ++frame) {
        step(FRAME);
        // For a distance of {0, -200}, the sixth frame reaches -100 and the twelfth the full -200.
        // No frame runs before the finger lifts, so it never rests.
        display.touch(TouchPhase::MOVED, point + distance * (double(frame) / FRAMES));
    }
    display.touch(TouchPhase::ENDED, point + distance);
    step(FRAME);
}

void Player::type(const FoundObject& field, const std::string& text, Caller caller) {
    const testing::ScopedTrace trace(caller.file_name(), int(caller.line()), "typed here");
    ASSERT_NO_FATAL_FAILURE(tap(field, caller));
    ASSERT_TRUE(controls::TextEditor::focusedEditor()) << Screen::describe(*field.object) << " isn't a text field";
    std::string letters;
    // Letters are sent in one piece up to the next special key: "12\n" becomes the text "12" and
    // then Return. This also keeps the bytes of a multi-byte character together.
    const auto send = [&] {
        if (!letters.empty()) Display::instance().type(std::exchange(letters, {}));
    };
    for (const char letter : text) {
        if (letter != '\n' && letter != '\b') {
            letters += letter;
            continue;
        }
        send();
        Display::instance().press({letter == '\n' ? SDLK_RETURN : SDLK_BACKSPACE});
    }
    send();
    step(FRAME);
}
