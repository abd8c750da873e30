#pragma once

#include "localserver/poker/RingTable.h"
#include "poker/Poker.h"
#include "shell/Main.h"
#include "tests/app/RunningApp.h"

namespace app {

/// The base of the tests at the local server's poker tables.
struct PokerTableFixture : RunningApp {
    void enterLobby() {
        RunningApp::enterLobby();
        // The lobby only opens a table for a player with a nickname.
        const auto house = server.house();
        player = house->players.find([](const auto& one) { return !one.session.empty(); });
        player->nickname = player->name = NAME;
        UserInfo::getInstance().nickName = NAME;
    }

    static void launch(const std::string& scene, const boost::json::object& row, std::optional<double> buyin = {}) {
        Screen::find<Main>()->dispatch(SceneEvents::LAUNCH_POKER_SCENE,
                                       {.scene = scene, .gameVO = std::make_shared<GameVO>(row), .buyin = buyin});
    }
    static void openTable(int number) { launch("TovraPokerScene", {{"id", number}, {"name", "Ring table"}}); }
    void sitDown() {
        tap(waitFor("Poker_Seat_Open"));
        ASSERT_TRUE(waitForText("BUY-IN"));
        pass(0.5);
        tap(waitFor("redivavizaz_dialog_yes_btn_001"));
        ASSERT_TRUE(waitForText(NAME));
    }
    void sitDownAt(int number) {
        openTable(number);
        sitDown();
    }

    /// The server's object for a table. The server waits while this pointer exists.
    std::shared_ptr<localserver::RingTable> ring(int number) {
        const auto house = server.house();
        return {house, &dynamic_cast<localserver::RingTable&>(house->tables[number])};
    }
    /// All messages with this id that the app has sent to the tables, oldest first.
    std::vector<boost::json::object> allSent(std::string_view id) { return server.house()->tables.messages(id); }
    /// The last message with this id, or an empty object.
    boost::json::object sent(std::string_view id) {
        const auto all = allSent(id);
        return all.empty() ? boost::json::object() : all.back();
    }
    localserver::Chips balance() {
        const auto house = server.house();
        return player->balance;
    }

    static poker::Poker& table() { return *Screen::find<poker::Poker>(); }
    static poker::PokerSeat* ownSeat() { return table().tableManager->seatManager->getSeatByName(NAME); }
    /// The enabled button whose first line is `text`, or null.
    static poker::ActionButton* button(std::string_view text) {
        for (size_t i = 0; auto* const found = Screen::find<poker::ActionButton>(i); ++i)
            if (found->text() == text && found->isEnabled()) return found;
        return nullptr;
    }
    static bool isOwnTurn() { return button("FOLD"); }
    void press(std::string_view text, Caller caller = Caller::current()) {
        // At the beginning of a turn, some buttons ignore taps for a moment.
        const auto result = waitUntil([=] { return button(text) && Screen::isInReach(*button(text)); });
        tap({button(text), result}, caller);
    }

    static constexpr const char* NAME = "Marigold";
    localserver::Player* player = nullptr;
};

}  // namespace app
