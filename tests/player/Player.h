#pragma once

#include <gtest/gtest.h>

#include <set>
#include <source_location>

#include "platform/display/Display.h"
#include "tests/player/Screen.h"

/// What came of waiting for something: it, or a description of what the screen shows instead.
struct Sight : testing::AssertionResult {
    Sight(platform::DisplayObject* object, testing::AssertionResult result)
        : AssertionResult(std::move(result)), object(object) {}

    platform::DisplayObject* object;
};

/// A player's eyes, hands and patience. Tests derive from `app::RunningApp`, where the whole app runs, or from
/// `SingleScreen`, where one screen or widget stands on the stage; both are driven in these words:
///
///     tap(waitForText("PLAY AS GUEST"));                 a text, or a part of it
///     tap(waitFor("okay_button"));                       a picture, by its name
///     type(waitFor<controls::TextInput>(1), "secret\n"); the second field; "\n" is the Enter key
///     swipe(waitForText("Player 3"), {0, -200});         from there, 200 points up
///     hold(waitFor("plus_button"), 1.5);
///     pass(10);                                          ten seconds, played in moments
///     takePicture("lobby");                              look at it: PICTURES=/tmp/mine ctest ...
///
/// Only what can be seen counts, and only what a finger can reach is tapped. When something doesn't come, the test
/// tells what the screen shows instead, and keeps a picture of it in the build's folder `screens`.
///
/// A test fails when a texture was looked for in vain: it would be an invisible button. While its picture isn't drawn
/// yet, `allowMissing("chip_red")` excuses it; code that can do without a picture asks `AssetManager::textureIfAny`.
class Player : public testing::Test, public platform::Owner {
public:
    Player();
    ~Player() override;

    /// Let the app go on until the screen shows it, for at most a minute of its time.
    Sight waitForText(std::string_view text);
    Sight waitFor(const std::string& picture);
    /// A kind of widget, the so-manieth on the screen, counted from 0.
    template <class Kind>
    Sight waitFor(size_t number = 0) {
        return lookFor([=] { return Screen::find<Kind>(number); });
    }
    /// The same for anything else.
    testing::AssertionResult waitUntil(const std::function<bool()>& happened);
    void pass(double seconds);

    using Caller = std::source_location;
    void tap(const Sight& sight, Caller caller = Caller::current()) { hold(sight, 0, caller); }
    void hold(const Sight& sight, double seconds, Caller caller = Caller::current());
    /// Once more right after the first tap, in the same place, whatever is there by then.
    void tapTwice(const Sight& sight, Caller caller = Caller::current());
    /// What has neither a text nor a picture is tapped by its place on the stage.
    void tapAt(double x, double y) { touch({x, y}, 0); }
    /// The finger goes that way in a fifth of a second, and lets go while it moves.
    void swipe(const Sight& from, const platform::Point& way, Caller caller = Caller::current());
    /// Taps a field, and types.
    void type(const Sight& field, const std::string& text, Caller caller = Caller::current());

    /// All texts that the screen has shown, in the order in which they appeared.
    const std::vector<std::string>& shownTexts() const { return shown; }
    bool hasLogged(std::string_view text) const { return log.find(text) != std::string::npos; }
    /// A texture's name, or what several begin with.
    void allowMissing(const std::string& prefix) { allowed.push_back(prefix); }

    /// Writes the screen to the story's own folder in the one named by `PICTURES`, for people to look at.
    void takePicture(const std::string& name, platform::Window& window = platform::Display::instance()) const;

protected:
    static std::string testName();
    /// How many web requests nobody answers, so that time needn't wait for them.
    virtual int silentRequests() const { return 0; }
    /// What else lives by the app's time, and comes before it in each frame.
    virtual void onTimePassed(double /*seconds*/) {}

private:
    struct Hands;
    struct LogReader;

    Sight lookFor(const std::function<platform::DisplayObject*()>& find);
    void step(platform::Duration atMost);
    void touch(const platform::Point& place, double seconds);
    void noteTexts();
    void noteLine(const std::string& line);
    testing::AssertionResult missing() const;
    /// The middle of what can be seen of it.
    void reach(const Sight& sight, platform::Point& place) const;
    /// Something that has come up under the finger must be seen before it is tapped.
    void look(const Sight& sight, const platform::Point& place);

    std::shared_ptr<Hands> clock;
    const platform::DisplayObject* lastTouched = nullptr;
    platform::Point lastPlace;
    std::vector<std::string> shown, visible, allowed;
    std::set<std::string> missedTextures;
    std::string log;
};
