/*
 * Checks in five games that an offer of more chips, which arrives instead of the reply to a bet,
 * doesn't block the game. The same test runs once for each game number; bet() hides how each game
 * takes a bet, and placeBet() confirms that the bet reached the server. The player declines the
 * first offer and accepts the second, and each time has to be able to bet again.
 */
#include "blackjack/SeatManager.h"
#include "blackjack/TablePictures.h"
#include "craps/Table.h"
#include "slots/SpinButton.h"
#include "tests/app/RunningApp.h"
#include "videopoker/ControlPanelManager.h"

namespace app {

namespace {

// The numbers select the game in openGame() and are the values that the test suite runs with.
constexpr int SLOT = 381, VIDEO_POKER = 111, ROULETTE = 500, BLACKJACK = 77, CRAPS = 555;

/// The parameter is the type of the game.
struct ChipOffer : RunningApp, testing::WithParamInterface<int> {
    void bet() {
        switch (GetParam()) {
            case SLOT:
                return tap(waitFor<slots::SpinButton>());
            case VIDEO_POKER:
                return tapPoint(waitFor<videopoker::SpinButton>(), {});
            case ROULETTE:
                tap(waitFor("TapToBet"));
                pass(1);
                tap(Screen::find([](const auto& object) { return object.name() == "hit_17"; }));
                return tap(waitFor("Roulette_controls_hud_spin_001"));
            case BLACKJACK:
                tap(waitFor<blackjack::Seat>(1));
                pass(0.1);
                return tap(waitFor(textureName(blackjack::ButtonPicture::DEAL)));
            case CRAPS:
                constexpr Point PASS_LINE{450, 466};
                return tapPoint(waitFor<craps::Table>(), PASS_LINE);
        }
    }
    /// Fails unless the app sends the bet.
    void placeBet() {
        const auto countBets = [this] {
            // Matches by the end of the ID to cover the games with one rule: "IPCrapsBet" counts,
            // "IPCrapsBetsClear" doesn't.
            const auto isBet = [](const auto& message) { return message.at("ID").as_string().ends_with("Bet"); };
            return std::ranges::count_if(server.house()->tables.messages(), isBet);
        };
        // Taken before the tap, since the messages of earlier bets stay in the list.
        const auto before = countBets();
        bet();
        ASSERT_TRUE(waitUntil([=] { return countBets() > before; })) << "the player must be able to bet";
    }
};

TEST_P(ChipOffer, CanBeAnsweredAfterABet) {
    enterLobby();
    openGame(GetParam());
    pass(2);
    const auto betAndAnswer = [this](const char* answer) {
        // The server answers the bet only with the offer.
        server.house()->tables.setSilent(true);
        placeBet();
        server.house()->tables.latest().broadcast({{"ID", "IPRebuyInfoAck"}});
        // The table must answer again before the player does, so that the next steps run normally.
        server.house()->tables.setSilent(false);
        pass(0.5);
        tap(waitFor(answer));
    };
    betAndAnswer("redivavizaz_dialog_no_btn_001");
    pass(1);
    takePicture("declined");
    betAndAnswer("redivavizaz_dialog_yes_btn_001");
    const boost::json::value balance{{"amount", 60'000'00}, {"currency", "PLAY"}};
    server.house()->tables.latest().broadcast({{"ID", "IPRebuyAck"}, {"Balance", balance}});
    EXPECT_TRUE(waitForText("60,000"));
    pass(1);
    takePicture("accepted");
    // Accepting must leave the game as usable as declining did, which the second offer's bet has
    // shown.
    placeBet();
}

INSTANTIATE_TEST_SUITE_P(Games, ChipOffer, testing::Values(SLOT, VIDEO_POKER, ROULETTE, BLACKJACK, CRAPS));

}  // namespace

}  // namespace app
