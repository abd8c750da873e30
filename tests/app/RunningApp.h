#pragma once

#include <gtest/gtest.h>

#include <source_location>

#include "app/TovraVozudi_Phone.h"
#include "localserver/LocalServer.h"
#include "platform/device/Application.h"
#include "tests/TestFolder.h"

namespace app {

/// What came of waiting for something: it, or a description of what the screen shows instead.
struct Sight : testing::AssertionResult {
    Sight(DisplayObject* object, testing::AssertionResult result)
        : AssertionResult(std::move(result)), object(object) {}

    DisplayObject* object;
};

/// The whole app on a phone without a screen, against a server of its own, driven as a player drives it: by
/// what the screen shows. Minutes pass in moments, but the app's time never outruns the server's answers.
///
///     start();
///     tap(waitForText("KVTEST:"));
///     EXPECT_TRUE(waitForText("GOOD LUCK!"));
///
/// When something doesn't come, the test tells what the screen shows instead, and keeps a picture of it in
/// the build's folder `screens`. The environment's `SCREEN=2436x1125` runs the app on another phone.
class RunningApp : public testing::Test, public Owner {
public:
    RunningApp();
    ~RunningApp() override;

    /// Launches the app. Its settings can be changed before it first looks at them.
    void start(const std::function<void()>& configure = [] {});
    /// What happens in here happens in a run before this one, on the same phone and with the same server. It is
    /// another process, which knows nothing of this one: call it first, and once.
    void inAnEarlierRun(const std::function<void()>& run);

    /// Let the app go on until the screen shows a text, or a picture of the app's own by name, for at most a
    /// minute of its time.
    Sight waitForText(std::string_view text);
    Sight waitFor(const std::string& picture);
    /// The same for anything else.
    testing::AssertionResult waitUntil(const std::function<bool()>& happened);
    void pass(double seconds);

    void tap(const Sight& sight, std::source_location caller = std::source_location::current());
    /// What has neither a text nor a picture of the app's own is tapped by its place on the stage.
    void tapAt(double x, double y);

    /// All texts that the screen has shown, in the order in which they appeared.
    const std::vector<std::string>& shownTexts() const { return shown; }
    bool hasLogged(std::string_view text) const { return log.find(text) != std::string::npos; }

    /// Writes the screen to the folder named by `PICTURES`, for people to look at.
    void takePicture(const std::string& name) const;

    Capabilities phone{"Android 13", "Android", 1136, 640};
    TestFolder storage;
    localserver::LocalServer server;

private:
    struct Hands;

    void step(Duration atMost);
    void noteTexts();
    testing::AssertionResult missing() const;

    std::shared_ptr<Hands> clock;
    std::unique_ptr<TovraVozudi_Phone> app;
    std::vector<std::string> shown, visible;
    std::string log;
};

}  // namespace app
