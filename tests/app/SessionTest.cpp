#include "RunningApp.h"

namespace app {

namespace {

/// Whatever ends a session, the player can begin another.
struct Session : RunningApp {
    void playAsGuest() {
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("50,000"));
    }
};

TEST_F(Session, ThatIsLostBringsBackTheLogin) {
    start();
    playAsGuest();
    server.house()->players.find([](const auto& player) { return !player.session.empty(); })->session = "another";
    ASSERT_TRUE(waitForText("You have been logged out.\n\nPlease log back in to play again."));
    takePicture("logged_out");
    tap(waitForText("OK"));
    playAsGuest();
}

TEST_F(Session, ThatAnAccountMayNotHaveLeavesTheLoginUsable) {
    start();
    for (const char* status : {"IS_COOL_OFF_WIDTHDRAW", "REAL_LOCKED"}) {
        server.faults()->answer("get-account", {.body = R"({"result":1,"payload":{"customer":{"status":")" +
                                                        std::string(status) + R"("}}})"},
                                1);
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("OK")) << status;
        takePicture(status);
        tap(waitForText("OK"));
    }
    playAsGuest();
}

}  // namespace

}  // namespace app
