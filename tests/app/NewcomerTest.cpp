/*
 * Checks two paths through the tour for newcomers: giving an email address for chips, and going on
 * when the pictures of the dialogs have been deleted. The constructor switches the tour on at the
 * server before the app starts.
 */
#include "RunningApp.h"
#include "core/ContentManager.h"
#include "widgets/FormInputs.h"

namespace app {

namespace {

/// A new player, whom Kessa shows around.
struct Newcomer : RunningApp {
    Newcomer() { server.house()->leadsNewcomers = true; }

    void meetKessa() {
        start();
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("Hi, I'm Kessa."));
        takePicture("greeting");
        tap(waitFor("okay_button"));
        ASSERT_TRUE(waitForText("BE WISE LIKE THE OWL"));
    }
    // Hides the function of RunningApp and finds the player by the session. The result of the
    // search is dereferenced, so call this only after a login.
    localserver::Player& player() {
        return *server.house()->players.find([](const auto& one) { return !one.session.empty(); });
    }
    // Taps a fixed point instead of a picture that has been found, so it depends on the layout of
    // the dialog.
    void tapOptIn() { tapAt(398, 540); }
};

TEST_F(Newcomer, GetsChipsForAnAddress) {
    meetKessa();
    // The one that the server made up for a guest is none to write to.
    tapOptIn();
    type(waitFor<controls::TextInput>(), "ann@mail");
    takePicture("opt in");
    tapOptIn();
    ASSERT_TRUE(waitForText("The email address you provided isn't valid."));
    tap(waitForText("OK"));

    type(waitFor<controls::TextInput>(), ".com");
    tapOptIn();
    ASSERT_TRUE(waitForText("Time to show off your"));
    takePicture("avatar talk");
    const auto house = server.house();
    EXPECT_EQ(player().email, "ann@mail.com");
    // In hundredths: 55,000 chips.
    EXPECT_EQ(player().balance, 55'000'00);
}

TEST_F(Newcomer, IsLedOnWithoutPictures) {
    allowMissing("");
    start();
    ASSERT_TRUE(waitForText("PLAY AS GUEST"));
    std::filesystem::remove_all(core::ContentManager::localFolder() / "dialog/ftu");
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("Hi, I'm Kessa."));
    takePicture("without pictures");
    tap(waitFor("close_orange"));
    ASSERT_TRUE(waitForText("BE WISE LIKE THE OWL"));
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitForText("Time to show off your"));
}

}  // namespace

}  // namespace app
