#include "TableStory.h"
#include "poker/Poker.h"
#include "shell/Main.h"
#include "shell/MobileWindowManager.h"

namespace app {

namespace {

constexpr int ROOM = 102;
constexpr const char* NAME = "Marigold";

/// A player who sits down with the house's only guest, and calls every bet.
struct PokerHand : RunningApp {
    void enterLobby() {
        RunningApp::enterLobby();
        // The list of tables asks for a nickname before it opens one.
        const auto house = server.house();
        player = house->players.find([](const auto& one) { return !one.session.empty(); });
        player->nickname = player->name = NAME;
        services::UserInfo::getInstance().nickName = NAME;
    }
    void sitDown() {
        Screen::find<Main>()->dispatch(
            SceneEvents::LAUNCH_POKER_SCENE,
            {.scene = "TovraPokerScene", .gameVO = std::make_shared<core::GameVO>(boost::json::object{{"id", ROOM}})});
        tap(waitFor("Poker_Seat_Open"));
        ASSERT_TRUE(waitForText("BUY-IN"));
        pass(0.5);
        tap(waitFor("redivavizaz_dialog_yes_btn_001"));
        ASSERT_TRUE(waitForText(NAME));
    }
    static poker::Poker& table() { return *Screen::find<poker::Poker>(); }
    /// The app stands by when it sits down, and after each hand.
    size_t handsOver() {
        const auto messages = server.house()->tables.messages();
        return size_t(std::ranges::count_if(messages,
                                            [](const auto& message) { return message.at("ID") == "IPStandbyOff"; })) -
               1;
    }
    localserver::Chips balance() {
        const auto house = server.house();
        return player->balance;
    }

    localserver::Player* player = nullptr;
};

}  // namespace

TEST_F(PokerHand, IsPlayedToItsPayout) {
    enterLobby();
    const localserver::Chips before = balance();
    sitDown();
    const localserver::Chips staked = before - balance();
    const auto plates = [] { return table().tableManager->seatManager.get(); };
    const auto chipsOf = [&](int seat) { return plates()->getSeatByID(seat)->playerBalance().value(); };
    const double all = chipsOf(0) + chipsOf(1);

    for (size_t hand = 1; hand <= 3; ++hand) {
        ASSERT_TRUE(waitUntil([&] {
            for (const int action : {poker::PlayerAction::PA_Check, poker::PlayerAction::PA_Call})
                table().dispatch(poker::PokerEvent::SEND_PLAYER_ACTION, {action});
            return handsOver() == hand;
        }));
        takePicture("payout " + std::to_string(hand));
        EXPECT_EQ(chipsOf(0) + chipsOf(1), all);
    }

    const double left = plates()->getSeatByName(NAME)->playerBalance().value();
    table().dispatchBubbling(poker::PokerEvent::CLOSE_CLICKED);
    EXPECT_TRUE(waitForText(ChipType(double(before - staked) + left, "PLAY").clientString()));
    EXPECT_TRUE(waitFor("slots"));

    // As from a tournament's lobby.
    MobileWindowManager::instance().showPokerGame(std::to_string(ROOM));
    EXPECT_TRUE(waitForText("The Quiet Corner"));
}

}  // namespace app
