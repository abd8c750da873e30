/*
 * Replaces the scene hooks of the shell with ones that append a few words to a text, then sends
 * events and compares the text with the expected sequence. Scene events start at a sprite in the
 * lobby layer and bubble up to the handlers under test, while other events come from the managers.
 * Reading the text through the fixture also empties it, so an expectation covers only what
 * happened since the previous read.
 */
#include "shell/Main.h"

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "managers/LocvaneServiceEvent.h"
#include "managers/LocvaneStatus.h"
#include "services/UserActivity.h"
#include "tests/player/SingleScreen.h"

namespace shell {

namespace {

/// An edition with the scenes that the phone edition doesn't have. Records which scenes are requested.
struct OtherEdition : Main {
    void showLogoutScene(const LogOutRequest& reason) override { note(reason.silent ? "logout silently" : "logout"); }
    void showLobbyScene() override { note("lobby"); }
    void showLoginScene(bool silent) override { note(silent ? "login silently" : "login"); }
    void onUserInactive() override { note("inactive"); }
    void launchHomeScene(const GameVOPtr& item) override { note("home " + item->text("type")); }
    void launchPokerTourneyScene(const PokerTourneyLaunch& launch) override { note("tourney " + launch.gameVO->id()); }
    void launchGameReadyScene(const ReadyGame& game) override { note("ready " + game.gameVO->id()); }
    void launchDailySpinOffer() override { note("offer"); }
    void launchDailySlotScene(const DailyManager::DailySlot& slot) override { note(std::to_string(slot.spins)); }
    void onNoDailySlotScene() override { note("no slot"); }
    void launchAccountScene(const std::string& scene) override { note("account " + scene); }
    void closeAccountScene() override { note("no account"); }
    void launchLocvaneScene(const LocvaneLaunch& launch) override {
        // The scene is kept in the member and put on its layer, so that a test can dispatch the
        // result of a check from it and let that bubble like any other event.
        locvaneScene = make<TovraScene>();
        layers[LAYER_LOCVANE]->addChild(locvaneScene);
        note("where? " + launch.reason);
    }
    void onLocvaneSuccess() override { note("here"); }
    void onLocvaneFailed() override { note("elsewhere"); }
    void onLocvaneRetryTrigger() override { note("where again?"); }

    using Main::locvaneScene;

    // Entries are joined in the order of the calls, so an expectation checks their order and
    // number too. The first entry gets no separator.
    void note(const std::string& what) { calls += calls.empty() ? what : ", " + what; }
    /// Adds a scene to the lobby layer.
    EventDispatcher& scene() { return *layers[LAYER_LOBBY]->add<Sprite>(); }

    std::string calls;
};

struct Edition : EmptyStage {
    Edition() {
        // The URL is set before the edition is shown, because showing it already starts the lobby
        // and the login.
        ApplicationConfig::instance().setValue("appBaseURL", server.url());
        main = show<OtherEdition>();
    }
    // Returns the text and leaves an empty one. The method can be const because only the object
    // behind the pointer changes.
    std::string calls() const { return std::exchange(main->calls, ""); }

    localserver::LocalServer server;
    std::shared_ptr<OtherEdition> main;
};

TEST_F(Edition, HandlesTheRequestsOfScenes) {
    // Nothing was dispatched yet: showing the edition is enough to request both scenes.
    EXPECT_EQ(calls(), "lobby, login");
    const auto vo = std::make_shared<GameVO>(boost::json::object{{"id", 7}, {"type", "LAST_PLAYED"}});
    EventDispatcher& scene = main->scene();
    scene.dispatchBubbling(SceneEvents::LAUNCH_HOME_POKER_SCENE, vo);
    scene.dispatchBubbling(SceneEvents::LAUNCH_POKER_TOURNEY_SCENE, {vo, true});
    scene.dispatchBubbling(SceneEvents::LAUNCH_ACCOUNT_SCENE, "EditAccount");
    scene.dispatchBubbling(SceneEvents::CLOSE_ACCOUNT_SCENE);
    // Selecting an environment starts over, with the same two calls as at the beginning.
    scene.dispatchBubbling(SceneEvents::ENVIRONMENT_SELECTED);
    EXPECT_EQ(calls(), "home LAST_PLAYED, tourney 7, account EditAccount, no account, lobby, login");
}

TEST_F(Edition, HandlesTheEventsOfManagers) {
    // Discards the "lobby, login" of the start.
    calls();
    UserActivity::getInstance().dispatch(UserActivity::USER_INACTIVE);
    // The next line lets 6 pass, which is beyond the delay of 5, so the retry must have been
    // triggered by then.
    LocvaneStatus::instance().startRetryTimer(5);
    pass(6);
    EXPECT_EQ(calls(), "inactive, where again?");

    // Every reply carries three spins, but only ELIGIBLE leads to the slot scene, which notes that
    // number. The other codes must ignore it.
    const std::pair<const char*, const char*> SPINS[] = {
        {"ELIGIBLE", "3"}, {"NO_SPIN", "no slot"}, {"SHOW_OFFER", "offer"}};
    for (const auto& [code, expected] : SPINS) {
        server.faults()->answer("init-daily-bonus",
                                {.body = serialize(boost::json::value{{"code", code}, {"numSpins", 3}})});
        DailyManager::getInstance().checkForDailySpin();
        // The reply arrives later, so the test polls. It reads the member directly, since the
        // fixture's calls() would empty the text at each poll.
        EXPECT_TRUE(waitUntil([&] { return main->calls == expected; })) << code;
        calls();
    }
}

TEST_F(Edition, LogsOutAfterAFailedLocationCheck) {
    calls();
    auto& location = LocvaneStatus::instance();
    EventDispatcher& scene = main->scene();
    // Runs one check from its launch to its end. The status is set before the scene is closed, so
    // that it is in place when the closing is handled: a failed status gives "where? login,
    // elsewhere, logout", a passed one has no logout.
    const auto checkLocation = [&](const char* status) {
        scene.dispatchBubbling(SceneEvents::LAUNCH_LOCVANE_SCENE, {.reason = "login"});
        // The conversion to a string compares the characters. Two plain pointers would be compared
        // by address.
        const bool isHere = status == std::string(LocvaneStatus::STATUS_PASSED);
        main->locvaneScene->dispatchBubbling(
            isHere ? LocvaneServiceEvent::LOCVANE_SUCCESSFUL : LocvaneServiceEvent::LOCVANE_FAILED, nullptr);
        location.setStatus(status);
        scene.dispatchBubbling(SceneEvents::CLOSE_LOCVANE_SCENE);
        return calls();
    };
    EXPECT_EQ(checkLocation(LocvaneStatus::STATUS_PASSED), "where? login, here");
    EXPECT_EQ(checkLocation(LocvaneStatus::STATUS_FAILED), "where? login, elsewhere, logout");
    // The status is still the failed one, but without an open scene a second closing must not log
    // out again.
    scene.dispatchBubbling(SceneEvents::CLOSE_LOCVANE_SCENE);
    EXPECT_EQ(calls(), "") << "the scene was already closed";

    // This launch has no reason, so nothing follows "where? ". A logout that succeeds while the
    // scene is open closes the account scene and must not request another logout.
    scene.dispatchBubbling(SceneEvents::LAUNCH_LOCVANE_SCENE, {});
    scene.dispatchBubbling(SceneEvents::LOGOUT_SUCCESSFUL);
    EXPECT_EQ(calls(), "where? , no account") << "already logged out";
}

}  // namespace

}  // namespace shell
