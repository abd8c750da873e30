#pragma once

#include <gtest/gtest.h>

#include "app/TovraVozudi_Phone.h"
#include "localserver/LocalServer.h"
#include "tests/TestFolder.h"

namespace app {

/// The whole app, off-screen and against a server of its own, driven as a player drives it: by what the
/// screen shows. Minutes pass in moments, but while an answer from the server is outstanding time is real.
///
///     start();
///     tap(waitForText("KVTEST:"));
///     EXPECT_TRUE(waitForText("GOOD LUCK!"));
class RunningApp : public testing::Test, public Owner {
public:
    RunningApp();
    ~RunningApp() override;

    /// Launches the app. Its settings can be changed before it first looks at them.
    void start(const std::function<void()>& configure = [] {});
    /// What happens in here happens in a run before this one, on the same device.
    void inAnEarlierRun(const std::function<void()>& run);

    /// Let the app go on until it shows a text, or a picture of the app's own by name. Null when it doesn't
    /// within a minute.
    DisplayObject* waitForText(std::string_view text);
    DisplayObject* waitFor(const std::string& texture);
    /// The same for anything else.
    bool waitUntil(const std::function<bool()>& happened);
    void pass(double seconds);

    void tap(const DisplayObject* object);
    /// Whether a finger would reach it.
    bool isInReach(const DisplayObject& object) const;

    /// All texts that the screen has shown, in the order in which they appeared.
    const std::vector<std::string>& shownTexts() const { return shown; }
    bool hasLogged(std::string_view text) const;

    /// Writes the screen to the folder named by `PICTURES`, for people to look at.
    void takePicture(const std::string& name) const;

    TestFolder storage;
    localserver::LocalServer server;

private:
    struct Hands;

    void step(Duration time);
    void noteTexts();

    std::shared_ptr<Hands> clock;
    std::unique_ptr<TovraVozudi_Phone> phone;
    std::vector<std::string> shown, visible;
    std::string log;
};

}  // namespace app
