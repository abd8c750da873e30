/*
 * Plays poker through the app's screens against a local server and checks what a player would see.
 * One test drops the table's connection in the middle of a hand and compares the cards on the
 * screen before and after. The other replaces the server's reply to a pool request, then checks
 * both the screen and the request that was sent. Both enter the lobby first, because the tables
 * are opened from there.
 */
#include "poker/PokerCard.h"
#include "shell/MobileWindowManager.h"
#include "tests/app/PokerTableFixture.h"

namespace app {

namespace {

/// Tests of what the table shows.
struct PokerTable : PokerTableFixture {
    /// The face-up cards, from back to front.
    static std::vector<int> faceUpCards() {
        // Negative values stand for cards that aren't face up and are left out, so 12, -1, 30
        // gives {12, 30}. The loop ends at the first index for which the screen has no card.
        std::vector<int> cards;
        for (size_t i = 0; const auto* card = Screen::find<poker::PokerCard>(i); ++i)
            if (card->card() >= 0) cards.push_back(card->card());
        return cards;
    }
    /// True if the textures of the poker table are loaded.
    static bool hasTextures() {
        return std::ranges::any_of(AssetManager::all(),
                                   [](const auto* assets) { return assets->findTexture("Poker_Table") != nullptr; });
    }
};

TEST_F(PokerTable, KeepsThePlayersCardsAfterAReconnect) {
    enterLobby();
    ring(102)->setBotCount(1);
    // Without this check, textures that were loaded before the table opened would make the last
    // check of the test meaningless.
    EXPECT_FALSE(hasTextures());
    openTable(102);
    ASSERT_TRUE(waitForText("The Quiet Corner"));
    pass(0.5);
    sitDown();
    // Wait for the player's turn. Otherwise, the opponent could fold during the reconnect, which ends the hand.
    ASSERT_TRUE(waitUntil([] { return isOwnTurn() && faceUpCards().size() == 2; }));
    pass(1);
    takePicture("dealt");

    // Must be read before the connection is cut, since the screen may change at any moment
    // afterwards.
    const std::vector<int> cards = faceUpCards();
    server.house()->tables.disconnectAll();
    // The first connection accounts for one query. The second one shows that the app is connected
    // again and has asked for the state of the hand.
    ASSERT_TRUE(waitUntil([&] { return allSent("IPGameStatusQuery").size() == 2; }));
    pass(0.5);
    takePicture("back");
    EXPECT_EQ(faceUpCards(), cards) << "the cards must be restored after the reconnect";
    EXPECT_TRUE(Screen::findText(NAME));

    MobileWindowManager::instance().closeWindows();
    EXPECT_TRUE(waitFor("slots")) << "the lobby must be shown again";
    pass(1);
    EXPECT_FALSE(hasTextures()) << "the textures must be released with the table";
}

TEST_F(PokerTable, BuysIntoAFastFoldPool) {
    enterLobby();
    constexpr const char* REQUEST_PATH = "/gameservice/rush_game/request";
    const boost::json::object pool{{"id", 31}, {"name", "Fast pool"}, {"rushDefBuyin", 4'000}};
    // Replaces the reply to one request only, so each launch below needs its own call beforehand.
    const auto answer = [&](const boost::json::value& reply) {
        server.faults()->answer(REQUEST_PATH, {.body = boost::json::serialize(reply)}, 1);
    };
    // Sends the same message with each status. Only RUSH_TOO_MANY_INSTANCES is expected to show
    // it; for the others, the app must use its own text.
    const auto refuse = [&](const char* status) {
        answer({{"genericInfo", {{"status", status}, {"message", "You play at four tables already."}}}});
    };

    // The first element names std::pair so that the type of the list can be deduced from it.
    for (const auto& [status, text] : {std::pair{"INSUFFICIENT_FUNDS", "You don't have enough Play Chips"},
                                       {"RUSH_TOO_MANY_INSTANCES", "You play at four tables already."},
                                       {"FAILURE", "There was an issue loading game 31."}}) {
        refuse(status);
        launch("PokerRushScene", pool, -1);
        ASSERT_TRUE(waitForText(text));
        EXPECT_TRUE(Screen::findText("Oh No!"));
        EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen());
        // The dialog must be gone before the next round, which looks for the same title.
        tap(waitForText("OK"));
    }
    EXPECT_EQ(request(REQUEST_PATH).field("buyin_amount"), "4000") << "the default buy-in of the pool";
    refuse("FAILURE");
    launch("PokerHomeRushScene", pool, -1);
    EXPECT_TRUE(waitUntil([] { return !MobileWindowManager::instance().hasWindowsOpen(); }));
    // Here -1 is sent as it is, while PokerRushScene replaced it with the pool's rushDefBuyin of
    // 4'000.
    EXPECT_EQ(request(REQUEST_PATH).field("buyin_amount"), "-1");
    EXPECT_FALSE(Screen::findText("There was an issue")) << "for a home game, there must be no message";

    // Leads the app to table 103 of the local server, so the window really connects. The pool's id
    // is 31, which lets the last check tell the two ids apart.
    const boost::json::object table{{"gameId", 103},
                                    {"addressIp", "127.0.0.1"},
                                    {"port", server.gamePort()},
                                    {"sessionId", UserInfo::getInstance().sessionID},
                                    {"name", "Fast"},
                                    {"gameTypeId", 51},
                                    {"numSeats", 6},
                                    {"chipType", "PLAY"}};
    answer(boost::json::object{{"genericInfo", {{"status", "SUCCESS"}}}, {"games", boost::json::array{table}}});
    launch("PokerRushScene", pool, 2'500);
    ASSERT_TRUE(waitForText("Fast"));
    EXPECT_EQ(request(REQUEST_PATH).field("buyin_amount"), "2500");
    EXPECT_TRUE(MobileWindowManager::instance().getWindow("103")) << "the window must have the table's id";
}

}  // namespace

}  // namespace app
