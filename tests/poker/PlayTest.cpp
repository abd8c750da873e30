/*
 * Lets the message handler play against a local server in the same process and checks what it
 * reports. Listeners in the fixture copy seats, cards, offers and awards from the events into
 * members. The tests wait for changes in these members with playUntil, which moves the clocks of
 * the server and the app on in small steps. Tests at the ordinary table call sitDown first, while
 * the tournament and pool tests get a table from the server and then connect themselves.
 */
#include <gmock/gmock.h>

#include "localserver/LocalServer.h"
#include "localserver/poker/PokerCalendar.h"
#include "localserver/poker/RushTable.h"
#include "platform/net/Trust.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"

namespace poker {

namespace {

namespace json = boost::json;

constexpr int TABLE = 103;
// This is 1'000'000 in the unit of Zoe's balance of 50'000'00, so she brings a fifth of her chips
// to the table.
constexpr int BUY_IN = 50 * 200'00;

/// Plays at a table of the local server, without a screen: records the events and calls every bet.
struct PokerPlay : testing::Test {
    PokerPlay() {
        EXPECT_TRUE(trustCertificate(localserver::LocalServer::Options().folder / "certificate.pem"));
        config.userName = zoe.name;
        config.currency = "PLAY";
        config.numSeats = 6;
        config.autoPost = true;
        config.forceBuyin = "default";
        game = make<PokerMessageHandlerJSON>(config);
        game->GID = std::to_string(TABLE);
        game->sessionID = zoe.session;
        game->userName = zoe.name;

        listen(PokerEvent::MSG_HANDLER_READY, [this] { ++timesReady; });
        // The map holds occupied seats, because sitDown takes the lowest number missing from it.
        // Both events that open a seat must therefore erase its entry.
        listen(PokerEvent::SET_SEAT_OPEN, [this](int seat) { seats.erase(seat); });
        listen(PokerEvent::SET_PLAYER_STATUS,
               [this](const SeatedPlayer& player) { seats[player.seat] = player.seatBalance; });
        listen(PokerEvent::UPDATE_SEAT_STATUS, [this](const SeatState& seat) {
            if (seat.status == PokerConstants::SEAT_STATUS_OPEN) seats.erase(seat.seatID);
        });
        listen(PokerEvent::UPDATE_SEAT_BALANCE, [this](const SeatAmount& seat) { seats[seat.seatID] = seat.balance; });
        listen(PokerEvent::UPDATE_TOTAL_POT, [this](const ChipType& pot) { totalPot = pot; });
        listen(PokerEvent::SET_CURRENT_HAND_ID, [this](const std::string& id) { handID = id; });
        // Cards of other players arrive with a negative value and are skipped, so two entries mean
        // that the player's own hand is complete.
        listen(PokerEvent::DEAL_CARDS, [this](const std::vector<DealtCard>& cards) {
            own.clear();
            for (const DealtCard& card : cards)
                if (card.CardValue >= 0) own.push_back(card);
        });
        listen(PokerEvent::UPDATE_PLAYER_CARDS, [this](const SeatCards& hand) {
            if (hand.seatID == config.playerSeatID) shown = hand.cards;
        });
        // A list that isn't empty means that it is the player's turn. HIDE_ALL_CONTROLS ends the
        // turn, and it also arrives when the connection is lost.
        listen(PokerEvent::UPDATE_PLAYER_ACTIONS,
               [this](const std::vector<PlayerAction>& actions) { offer = actions; });
        listen(PokerEvent::HIDE_ALL_CONTROLS, [this] { offer.clear(); });
        listen(PokerEvent::ASK_TO_SHOW_HOLE_CARDS, [this] { game->sendShowCard(false); });
        listen(PokerEvent::UPDATE_WINNER_POTS, [this](const std::vector<PotWinners>& pots) { awards = pots; });
    }
    // Runs before the members are destroyed, so the handler is shut down while the server and the
    // members used by the listeners still exist.
    ~PokerPlay() override { game->dispose(); }

    template <class Data, class F>
    void listen(const EventType<Data>& event, F function) {
        game->on(event, &view, function);
    }
    /// Advances the app and the server frame by frame until the condition is true.
    bool playUntil(const std::function<bool()>& condition, double seconds = 120) {
        // The seconds are simulated: with a frame of 0.1, the default limit of 120 allows about
        // 1,200 steps. No time passes if the condition is already true. A condition that is always
        // false turns the function into a plain wait.
        for (; seconds > 0; seconds -= frame) {
            if (condition()) return true;
            server.pass(frame);
            time.pass(frame);
        }
        return condition();
    }
    void sitDown() {
        game->connect("127.0.0.1", server.gamePort());
        // The seats are known once the first table state has arrived. With seats 0, 1 and 3 taken,
        // the search below stops at 2.
        ASSERT_TRUE(playUntil([&] { return timesReady == 1; }));
        int free = 0;
        while (seats.contains(free)) ++free;
        game->sendClaimSeatReq(free);
        ASSERT_TRUE(playUntil([&] { return config.isPlayerSeated; }));
        EXPECT_EQ(config.playerSeatID, free);
    }
    /// Checks or calls if it is the player's turn.
    void checkOrCall() {
        if (offer.empty()) return;
        // The second offer is the check or call. It is copied because the list is cleared at once:
        // playUntil asks again in the next frame, and the player must not act twice in one turn.
        const PlayerAction action = offer[1];
        ++actions;
        offer.clear();
        game->sendPlayerAction(action.type, action.max);
    }

    TestTime time;
    localserver::LocalServer server{{.content = "/nowhere"}};
    // Refers to a player inside the server, so it must be declared after the server.
    localserver::Player& zoe = server.house()->players.add("Zoe", 50'000'00);
    PokerConfig config;
    std::shared_ptr<PokerMessageHandlerJSON> game;
    EventDispatcher view;

    double frame = 0.1;
    int timesReady = 0, actions = 0;
    std::map<int, ChipType> seats;
    ChipType totalPot;
    std::string handID;
    std::vector<DealtCard> own;
    std::vector<int> shown;
    std::vector<PlayerAction> offer;
    std::vector<PotWinners> awards;
};

}  // namespace

TEST_F(PokerPlay, PaysOutTheWholePot) {
    sitDown();
    // A player who calls every bet may lose all chips in the first hands.
    while (actions < 8 && seats[config.playerSeatID].value() > 0) {
        // Without this, the awards of the previous hand would end the wait at once.
        awards.clear();
        ASSERT_TRUE(playUntil([&] {
            checkOrCall();
            return !awards.empty();
        }));
        double paid = 0;
        for (const PotWinners& award : awards) paid += award.amount->value();
        EXPECT_EQ(paid, totalPot.value()) << handID;
    }
    ASSERT_TRUE(playUntil([&] { return !config.isHandInProgress; }));
    const double chips = seats[config.playerSeatID].value();
    game->playerLeaves();
    playUntil([&] { return false; }, 1);
    const auto house = server.house();
    // A player who leaves with 12'000'00 must end with 50'000'00 - 10'000'00 + 12'000'00 =
    // 52'000'00.
    EXPECT_EQ(double(zoe.balance), 50'000'00 - BUY_IN + chips);
}

TEST_F(PokerPlay, ResumesTheTurnAfterAReconnect) {
    sitDown();
    ASSERT_TRUE(playUntil([&] { return !offer.empty(); }));
    const std::string hand = handID;
    const int seat = config.playerSeatID;
    // Takes the offer away without answering it. The turn stays open on the server, and the next
    // wait needs a new offer to succeed.
    const std::vector<PlayerAction> offered = std::exchange(offer, {});
    const double pot = totalPot.value();

    server.house()->tables.disconnectAllDuringMessage();
    ASSERT_TRUE(playUntil([&] { return !offer.empty(); }, 10));
    EXPECT_EQ(timesReady, 2);
    EXPECT_EQ(handID, hand);
    EXPECT_EQ(config.playerSeatID, seat);
    EXPECT_THAT(shown, testing::ElementsAre(own[0].CardValue, own[1].CardValue));
    ASSERT_EQ(offer.size(), offered.size());
    EXPECT_EQ(offer[1].max->value(), offered[1].max->value());
    EXPECT_EQ(totalPot.value(), pot) << "the total must contain the open bets";

    awards.clear();
    EXPECT_TRUE(playUntil([&] {
        checkOrCall();
        return !awards.empty();
    }));
}

TEST_F(PokerPlay, SendsPostponedRequestsAfterAReconnect) {
    sitDown();
    bool isDisconnected = false, isGiftShown = false, isChatShown = false;
    // The controls are hidden when the connection is lost. Waiting for this makes sure that the
    // three requests below are made while offline.
    listen(PokerEvent::HIDE_ALL_CONTROLS, [&] { isDisconnected = true; });
    listen(PokerEvent::HANDLE_BUYING_VIRTUALGOODS, [&] { isGiftShown = true; });
    listen(PokerEvent::CHAT_MESSAGE, [&](const ChatLine& line) { isChatShown |= line.text == "Hello"; });
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(playUntil([&] { return isDisconnected; }, 10));
    game->buyingVirtualGoods({"12", zoe.name, {zoe.name}});
    game->sendUpdatePlayerNote("Otto", 0xFF0000, "bluffs");
    game->sendPlayerChat({"Hello", GameChat::CHAT_PLAYER});
    EXPECT_TRUE(playUntil([&] { return isGiftShown && isChatShown; }, 10));
    const auto countNotes = [&] { return server.house()->tables.messages("IPPlayerNoteCmd").size(); };
    EXPECT_TRUE(playUntil([&] { return countNotes() == 1; }, 10));
    game->requestGameStatusQuery();
    playUntil([] { return false; }, 1);
    EXPECT_EQ(countNotes(), 1) << "not again with the next table state";
}

TEST_F(PokerPlay, ShowsFreeSeatsAfterLosingTheSeat) {
    sitDown();
    bool isOffered = false;
    listen(PokerEvent::SHOW_OPEN_SEATS, [&] { isOffered = true; });
    server.setTablesOpen(false);
    // The client keeps its seat in the config during these 1,000 seconds, because it learns of the
    // loss from the next table state.
    playUntil([&] { return false; }, 1000);
    EXPECT_TRUE(config.isPlayerSeated);
    server.setTablesOpen(true);
    config.forceBuyin.clear();
    ASSERT_TRUE(playUntil([&] { return timesReady == 2; }));
    EXPECT_FALSE(config.isPlayerSeated);
    EXPECT_TRUE(isOffered);
    EXPECT_EQ(config.playerSeatID, PokerConfig::SEAT_UNKNOWN);
}

TEST_F(PokerPlay, ChangesTablesInATournament) {
    // Registers Zoe for the first open tournament of this name and returns its number with her
    // token. The number 0 means that none is open.
    const auto findTournament = [&]() -> std::pair<int, std::string> {
        const auto house = server.house();
        for (int id = 50'000; id < 60'100; ++id)
            if (auto* one = house->poker->find(id); one && one->format.name == "Lamplight Classic" && one->isOpen())
                return {id, house->tournaments.registerPlayer(zoe, id, "", house->now()).token};
        return {};
    };
    std::pair<int, std::string> entry = findTournament();
    // Tournaments open as the server's clock runs. The app's clock stands still until the
    // connection is made.
    while (entry.first == 0) {
        server.pass(60);
        entry = findTournament();
    }
    json::object call;
    while (call.empty()) {
        server.pass(10);
        const auto house = server.house();
        call = house->tournaments.call(entry.second, house->now());
    }

    std::string message;
    ShellRequests::instance().on(ShellRequests::SHOW_MESSAGE_DIALOG, &view,
                                 [&](const MessageDialog& dialog) { message = dialog.text; });
    // A player can be moved back to an earlier table.
    std::vector<int> tables;
    bool isDisconnected = false;
    // Longer steps keep the limit of four hours affordable: 28,800 steps instead of 144,000.
    frame = 0.5;
    config.forceBuyin.clear();
    config.GID = call.at("game_descriptor").at("GID").to_number<int>();
    game->GID = std::to_string(config.GID);
    game->connect("127.0.0.1", server.gamePort());
    ASSERT_TRUE(playUntil(
        [&] {
            // The exchange returns false at the first offer and true afterwards, so the connection
            // is cut once.
            if (!offer.empty() && !std::exchange(isDisconnected, true)) server.house()->tables.disconnectAll();
            if (!offer.empty()) game->sendPlayerAction(PlayerAction::PA_CheckFoldToAnyBet);
            offer.clear();
            // config.GID changes when the player is moved. Comparing it with the last entry alone
            // records a return as well: tables 1, 2 and 1 give three entries.
            if (tables.empty() || tables.back() != config.GID) tables.push_back(config.GID);
            return !message.empty();
        },
        4 * 3600));
    EXPECT_TRUE(config.isTourney);
    EXPECT_THAT(message, testing::HasSubstr("You've finished #"));
    EXPECT_EQ(timesReady, int(tables.size()) + 1) << "one state per table, and another after the reconnect";
}

TEST_F(PokerPlay, PlaysInAFastFoldPool) {
    constexpr int POOL = 201;
    {
        const auto house = server.house();
        game->GID = std::to_string(house->rush->enter(zoe, POOL, 5'000'00).table);
    }
    config.forceBuyin.clear();
    game->rushSitinURL = server.url();
    int timesSeated = 0;
    bool isOut = false;
    listen(PokerEvent::MOVE_RUSH_TABLE, [&] { ++timesSeated; });
    listen(PokerEvent::HANDLE_RUSH_SITOUT, [&] { isOut = true; });
    // Empties own first, because the two cards of the last hand would end the wait at once.
    const auto waitForCards = [&] {
        own.clear();
        return playUntil([&] { return own.size() == 2; });
    };

    game->connect("127.0.0.1", server.gamePort());
    for (int hand = 1; hand <= 3; ++hand) {
        ASSERT_TRUE(waitForCards());
        EXPECT_EQ(timesSeated, hand);
        game->sendQuickFold();
    }
    ASSERT_TRUE(waitForCards());
    server.house()->tables.disconnectAllDuringMessage();
    // The fourth table was counted when its cards came, and the reconnect announces it again as
    // number 5.
    ASSERT_TRUE(playUntil([&] { return timesSeated == 5; })) << "the hand continues after a reconnect";
    EXPECT_EQ(shown.size(), 2);

    // The order matters: the request is already made when the fold would move the player on, so
    // the fold leads out of the pool instead.
    game->sendSitOutReq(config.playerSeatID);
    game->sendQuickFold();
    ASSERT_TRUE(playUntil([&] { return isOut; }));
    playUntil([] { return false; }, 60);
    EXPECT_EQ(timesSeated, 5);
    game->sendSitInRushReq();
    ASSERT_TRUE(waitForCards());
    EXPECT_EQ(timesSeated, 6);
}

}  // namespace poker
