#pragma once

#include <gtest/gtest.h>

#include <source_location>

#include "platform/display/Display.h"
#include "tests/player/Screen.h"

/// The result of waiting for an object: the object, or a failure with a description of the screen.
struct FoundObject : testing::AssertionResult {
    FoundObject(platform::DisplayObject* object, testing::AssertionResult result)
        : AssertionResult(std::move(result)), object(object) {}
    /// For an object that the test has found itself. Null is a failure.
    FoundObject(platform::DisplayObject* object) : FoundObject(object, testing::AssertionResult(object != nullptr)) {}

    platform::DisplayObject* object;
};

/// Simulates a player who looks at the screen and touches it. Tests derive from `app::RunningApp`, which runs the whole
/// app, or from `SingleScreen`, which shows one screen or widget. Both use these functions:
///
///     tap(waitForText("PLAY AS GUEST"));                 a text, or a part of it
///     tap(waitFor("okay_button"));                       a picture, by its name
///     tapPoint(waitFor<craps::Table>(), {450, 466});     a point of an object, in the object's own coordinates
///     type(waitFor<controls::TextInput>(1), "secret\n"); the second text field; "\n" is the Enter key, "\b" Backspace
///     swipe(waitForText("Player 3"), {0, -200});         from there, 200 points up
///     hold(waitFor("plus_button"), 1.5);
///     pass(10);                                          ten seconds of app time, without waiting
///     takePicture("lobby");                              see it with PICTURES=/tmp/mine ctest ...
///
/// Only visible objects are found, and only objects that a finger can reach are tapped. If an object doesn't appear,
/// the failure describes the screen, and a picture of it is saved in the folder `screens` of the build.
///
/// A test also fails if the app looked for a texture that doesn't exist, because the result could be an invisible
/// button. If a picture isn't drawn yet, call `allowMissing("chip_red")`. Code that also works without a picture should
/// use `AssetManager::findTexture`.
class Player : public testing::Test, public platform::Owner {
public:
    Player();
    ~Player() override;

    /// Run the app until the object is visible, for at most one minute of app time.
    FoundObject waitForText(std::string_view text);
    FoundObject waitFor(const std::string& picture);
    /// Waits for a widget of this class. `number` is its index among those on the screen.
    template <class Kind>
    FoundObject waitFor(size_t number = 0) {
        return waitForObject([=] { return Screen::find<Kind>(number); });
    }
    /// Waits for any other condition.
    testing::AssertionResult waitUntil(const std::function<bool()>& condition);
    void pass(double seconds);

    using Caller = std::source_location;
    void tap(const FoundObject& found, Caller caller = Caller::current()) { hold(found, 0, caller); }
    void hold(const FoundObject& found, double seconds, Caller caller = Caller::current());
    /// Taps a second time at the same place immediately after the first tap, whatever is there by then.
    void tapTwice(const FoundObject& found, Caller caller = Caller::current());
    /// Taps a point of the object, in the object's own coordinates, whatever is in front of it there.
    void tapPoint(const FoundObject& found, const platform::Point& point, Caller caller = Caller::current());
    /// Moves the finger by `distance` in 0.2 seconds, and lifts it while it is moving.
    void swipe(const FoundObject& from, const platform::Point& distance, Caller caller = Caller::current());
    /// Taps a text field and types.
    void type(const FoundObject& field, const std::string& text, Caller caller = Caller::current());

    /// All texts that have been visible, in the order in which they appeared.
    const std::vector<std::string>& shownTexts() const { return shown; }
    bool hasLogged(std::string_view text) const { return log.find(text) != std::string::npos; }
    /// `prefix` is the name of a texture, or the beginning of several names.
    void allowMissing(const std::string& prefix) { allowed.push_back(prefix); }

    /// Saves a picture of the screen for visual inspection. The environment variable `PICTURES` names the folder, in
    /// which each test has its own subfolder. Without the variable, nothing is saved.
    void takePicture(const std::string& name, platform::Window& window = platform::Display::instance()) const;

protected:
    static std::string testName();
    /// The number of web requests that never get a reply, so that the test doesn't wait for them.
    virtual int silentRequests() const { return 0; }
    /// Called in each frame before the app runs, for other components that use the app's time.
    virtual void onTimePassed(double /*seconds*/) {}

private:
    struct ManualClock;
    struct LogReader;

    FoundObject waitForObject(const std::function<platform::DisplayObject*()>& find);
    void step(platform::Duration atMost);
    void touch(const platform::Point& point, double seconds);
    void recordTexts();
    testing::AssertionResult timeoutFailure() const;
    /// Returns the centre of the object's visible part in `point`. Fails if a finger can't reach it.
    void findTouchPoint(const FoundObject& found, platform::Point& point) const;
    /// If another object has appeared under the finger, waits for a moment: a player has to see it before tapping it.
    void waitBeforeTap(const FoundObject& found, const platform::Point& point);

    std::shared_ptr<ManualClock> clock;
    const platform::DisplayObject* lastTouched = nullptr;
    platform::Point lastPoint;
    std::vector<std::string> shown, visible, allowed;
    std::set<std::string> missedTextures;
    std::string log;
};
