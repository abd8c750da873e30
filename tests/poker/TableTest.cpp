/*
 * Shows a whole poker table on a test screen and plays scripted events into it through a message
 * handler that isn't connected. A test calls open() first, which builds the client, binds the
 * handler to its controller and announces an empty table. Then it seats players, dispatches the
 * events of a hand and lets time pass. Results are read from the seats, hands and bets of the
 * table manager or from the texts and pictures on the screen. Many tests depend on timing: they
 * send events while cards, chips or seats from earlier events are still moving.
 */
#include <gmock/gmock.h>

#include "poker/PokerController.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "tests/player/SingleScreen.h"

namespace poker {

namespace {

using testing::ElementsAre;

// Amounts are stored in hundredths: chips(50) has the value 5,000.
ChipType chips(double units) { return {units * 100, "PLAY"}; }

/// The index of a card. The ace is rank 14 and spades are suit 1, so "A♠" is 25.
int card(int rank, int suit) { return suit * 13 + rank - 2; }

struct Client : TovraVozudi_Poker_Client {
    // The order matters: the descriptor is complete before the skin is loaded, and the extra
    // buttons are in the layout before the game starts.
    explicit Client(int seats, const LayoutButtonEntries& moreButtons) {
        gameDescriptor.game_width = 1024;
        gameDescriptor.game_height = 600;
        gameDescriptor.numSeats = seats;
        gameDescriptor.gameTypeID = PokerConstants::GAME_HOLDEM;
        gameDescriptor.gameName = "River_Room";
        gameDescriptor.chipType = "PLAY";
        loadSkin();
        config.layout->controlBtn.insert(moreButtons.begin(), moreButtons.end());
        startGame();
    }
};

/// Shows the poker table without a server. The tests dispatch the events that its messages would cause.
struct PokerTableView : SingleScreen {
    PokerTableView() { loadPackaged("games/poker/textures"); }

    void open(int seats, const LayoutButtonEntries& moreButtons = {}) {
        client = show<Client>(seats, moreButtons);
        // With this scale and offset, a position in the table differs from one on the screen.
        // Tests that compare places must use the same kind on both sides.
        client->setScale(0.93);
        client->moveTo(91, 84);
        // The handler is made from the client's own config and must be bound to the controller
        // before the first event. A test may call open() again after removing the old client, and
        // both pointers are then replaced.
        handler = make<PokerMessageHandlerJSON>(client->config);
        client->poker->initMessageHandler(*handler);
        client->config.smallBlind = chips(50);
        client->config.bigBlind = chips(100);
        dispatchEvent(PokerEvent::UPDATE_TABLE_LABEL);
        dispatchEvent(PokerEvent::SHOW_OPEN_SEATS);
        dispatchEvent(PokerEvent::MSG_HANDLER_READY);
    }
    void dispatchEvent(const EventType<>& event) { handler->dispatch(event); }
    // Data is deduced from the event alone, so a braced list such as {4, 20'000} can be passed for
    // it.
    template <class Data>
    void dispatchEvent(const EventType<Data>& event, const std::type_identity_t<Data>& data) {
        handler->dispatch(event, data);
    }
    // Sends the whole status of a seat. A call for an occupied seat puts the new player there, as
    // after a lost connection.
    void seatOpponent(int seat, const std::string& name, double units, int avatar) {
        dispatchEvent(PokerEvent::SET_PLAYER_STATUS,
                      {.seat = seat, .name = name, .seatBalance = chips(units), .avatarID = avatar});
    }
    // The config names the seat before the events go out, because the table must know it as the
    // player's own when they arrive.
    void seatPlayer(int seat) {
        client->config.playerSeatID = seat;
        client->config.isPlayerSeated = true;
        dispatchEvent(PokerEvent::HIDE_OPEN_SEATS);
        seatOpponent(seat, "Marigold", 10'000, 12);
    }
    TableManager& table() { return *client->poker->tableManager; }
    /// The numbers and cards in the hand history panel, newest hand first.
    static std::vector<std::string> handHistory() {
        std::vector<std::string> hands;
        for (size_t i = 0; const auto* const hand = Screen::find<HandHistoryElement>(i); ++i) {
            hands.push_back(hand->handID() + ":");
            // Looks through the cards on the screen and keeps those two levels below this hand, so
            // cards on the table are left out. An entry reads "7-1: 11 12 30 31 32", with the
            // player's own cards before the board.
            for (size_t j = 0; const auto* const card = Screen::find<PokerCard>(j); ++j)
                if (card->parent()->parent() == hand) hands.back() += " " + std::to_string(card->card());
        }
        return hands;
    }

    std::shared_ptr<Client> client;
    std::shared_ptr<PokerMessageHandlerJSON> handler;
};

TEST_F(PokerTableView, ShowsACompleteHand) {
    open(9);
    pass(0.1);
    takePicture("free");
    const char* const NAMES[] = {"Otto Blum", "Fennimore",      "Zaza", "Old Hickory", "",
                                 "Pip",       "Wilhelmina Oak", "Bo",   "Ash"};
    // Seat 4 is kept for the player, and seat 7 stays free. Seat 2 gets 1,000 * 3 * 5 = 15,000
    // chips, which is the amount of its all-in below.
    for (int seat = 0; seat < 9; ++seat)
        if (seat != 4 && seat != 7) seatOpponent(seat, NAMES[seat], 1'000 * (seat + 1) * (seat + 3), seat * 11 + 3);
    seatPlayer(4);
    EXPECT_TRUE(Screen::findText("SIT OUT NEXT HAND")) << "also for a player who returns to the seat";
    dispatchEvent(PokerEvent::SET_DEALER_BUTTON, 2);
    dispatchEvent(PokerEvent::BLIND_POSTED, {3, chips(50), BlindType::SMALL, chips(5'000)});
    // The last amount is the balance after the blind: 10,000 - 100 = 9,900.
    dispatchEvent(PokerEvent::BLIND_POSTED, {4, chips(100), BlindType::BIG, chips(9'900)});
    pass(0.4);
    takePicture("blinds");

    std::vector<DealtCard> deal;
    // Deals two rounds that begin at the small blind, the seat after the dealer, and pass over the
    // free seat 7. Seat 4 gets 38 and 37, the ace and king of one suit. The other cards stay face
    // down.
    for (const int index : {0, 1})
        for (const int seat : {3, 4, 5, 6, 8, 0, 1, 2})
            deal.push_back({seat, index, seat == 4 ? card(14 - index, 2) : -1});
    dispatchEvent(PokerEvent::DEAL_CARDS, deal);
    pass(0.5);
    takePicture("deal");
    pass(1.2);
    dispatchEvent(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, 4);
    dispatchEvent(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {4, 20'000});
    pass(5);
    takePicture("turn");

    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {4, PlayerAction::PA_Raise, chips(300)});
    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {5, PlayerAction::PA_Call, chips(300)});
    for (const int seat : {6, 8, 0, 1, 3})
        dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {seat, PlayerAction::PA_Fold, {}});
    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {2, PlayerAction::PA_RaiseAllIn, chips(15'000)});
    pass(0.7);
    takePicture("bets");

    Pot pot, side;
    // 30,650 + 1,240 = 31,890 is the total that is checked once the board is complete.
    pot.setPotNetChips(chips(30'650));
    side.setPotNetChips(chips(1'240));
    dispatchEvent(PokerEvent::UPDATE_CURRENT_POTS, {pot, side});
    // These are cards 34, 35 and 36, the ten to queen of the player's suit. With 37 and 38 they
    // form a straight flush, so the winning hand below consists of these five.
    for (const int place : {0, 1, 2}) dispatchEvent(PokerEvent::DEAL_COMMUNITY_CARD, {place, card(10 + place, 2)});
    pass(0.4);
    takePicture("flop");
    pass(1);
    // Adds a six (card 4) and a seven (card 18), which don't change the winning hand.
    for (const int place : {3, 4}) dispatchEvent(PokerEvent::DEAL_COMMUNITY_CARD, {place, card(3 + place, place - 3)});
    dispatchEvent(PokerEvent::ON_TABLE_MESSAGE, {"This table is temporarily paused", 5'000});
    pass(1.5);
    EXPECT_TRUE(Screen::findText("Total Pot: 31,890"));

    for (const int index : {0, 1}) {
        dispatchEvent(PokerEvent::SHOW_HOLE_CARDS, {2, index, card(5, index), false});
        dispatchEvent(PokerEvent::SHOW_HOLE_CARDS, {4, index, card(14 - index, 2), false});
    }
    // Seat -1 stands for the board, where the second number is the place of the card.
    dispatchEvent(PokerEvent::SHOW_WINNING_HAND,
                  {{4, 0, card(14, 2)}, {4, 1, card(13, 2)}, {-1, 0, 0}, {-1, 1, 0}, {-1, 2, 0}});
    pass(1.2);
    takePicture("showdown");
    // The final balance comes before the awards, which lead up to it: 10,000 - 300 + 30,650 =
    // 40,350 after the main pot, and 40,350 + 1,240 = 41,590 after the side pot.
    dispatchEvent(PokerEvent::UPDATE_SEAT_BALANCE, {4, chips(41'590)});
    dispatchEvent(PokerEvent::UPDATE_WINNER_POTS,
                  {{0, 4, chips(30'650), chips(40'350)}, {1, 4, chips(1'240), chips(41'590)}});
    pass(0.65);
    takePicture("award");
    EXPECT_TRUE(waitForText("41,590"));
    pass(3);
    dispatchEvent(PokerEvent::END_HAND_CLEANUP);
    pass(1);
    takePicture("over");
}

TEST_F(PokerTableView, FitsEveryNumberOfSeats) {
    for (const int count : {2, 3, 4, 5, 6, 7, 8, 9, 10}) {
        open(count);
        const auto& seats = table().seatManager->playerSeats;
        ASSERT_EQ(int(seats.size()), count);
        // Two seats may be close in one direction if they are far enough apart in the other: at
        // least 208 across or 62 down.
        for (const auto& one : seats) {
            seatOpponent(one->id, "Wilhelmina " + std::to_string(one->id), 1'234'567, 1 + one->id * 10);
            dispatchEvent(PokerEvent::UPDATE_PLAYER_CARDS, {one->id, {-1, -1}});
            dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {one->id, PlayerAction::PA_Call, chips(9'876)});
            for (const auto& other : seats)
                EXPECT_TRUE(one == other || std::abs(one->x() - other->x()) >= 208 ||
                            std::abs(one->y() - other->y()) >= 62)
                    << one->id << " and " << other->id << " of " << count;
        }
        pass(0.5);
        takePicture(std::to_string(count) + " players");
        // Clears the screen for the next open(), so that a search can't find the old table.
        client->removeFromParent(true);
    }
}

TEST_F(PokerTableView, RotatesToTheChosenSlot) {
    open(9);
    seatOpponent(1, "Otto Blum", 500, 3);
    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {1, PlayerAction::PA_Bet, chips(40)});
    seatPlayer(6);
    dispatchEvent(PokerEvent::SET_DEALER_BUTTON, 1);
    pass(0.1);
    const SeatManager& seats = *table().seatManager;
    const auto positionOf = [&](int seat) { return Point{seats.getSeatByID(seat)->x(), seats.getSeatByID(seat)->y()}; };
    // At first, the slot of a seat equals its number. Moving seat 6 to slot 1 shifts the seats by
    // 4 places modulo 9: seat 8 goes to 12 - 9 = 3, seat 0 to 4 and seat 4 to 8. The three slots
    // are stored now because the seats will have moved when they are compared.
    const Point slots[] = {positionOf(3), positionOf(4), positionOf(8)};
    const Point bet{table().stackManager->getStackBySeatID(1)->x(), table().stackManager->getStackBySeatID(1)->y()};

    tap(waitForText("Otto Blum"));
    pass(0.1);
    takePicture("popup");
    // The menu of another player offers that player's slot. The player keeps seat number 6, and it
    // is the view of the table that turns.
    tap(waitFor("Poker_SitHereButton"));
    EXPECT_EQ(seats.getSeatByID(6)->visualID, 1);
    EXPECT_EQ(seats.getSeatByID(8)->visualID, 3);
    EXPECT_EQ(positionOf(8), slots[0]);
    EXPECT_EQ(positionOf(0), slots[1]);
    EXPECT_EQ(positionOf(4), slots[2]);
    EXPECT_NE(table().stackManager->getStackBySeatID(1)->x(), bet.x) << "bets move with their seats";

    // A new table state resets the positions of all players.
    seatOpponent(6, "Marigold", 10'000, 12);
    EXPECT_EQ(seats.getSeatByID(6)->visualID, 6);
}

TEST_F(PokerTableView, SeparatesBetsAndPots) {
    open(6);
    for (const int seat : {0, 1, 2}) seatOpponent(seat, std::string(1, char('A' + seat)), 1'000, seat);
    const auto bet = [&](int seat) { return table().stackManager->getStackBySeatID(seat); };
    const auto act = [&](int seat, double units) {
        dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {seat, PlayerAction::PA_Bet, chips(units)});
    };
    const auto showBoard = [&](int place) { dispatchEvent(PokerEvent::DEAL_COMMUNITY_CARD, {place, place}); };

    for (const int seat : {0, 1, 2}) act(seat, 20);
    // The flop sends the bets of 20 on their way to the pot. They are still moving a tenth of a
    // second later, when the next bet arrives and a player sits down.
    for (const int place : {0, 1, 2}) showBoard(place);
    pass(0.1);
    act(0, 50);
    seatPlayer(5);
    pass(1);
    ASSERT_TRUE(bet(0)) << "the new bet arrived before the previous round's bets were collected";
    // The stack holds 50 and not 70: the new bet must not be added to the old one.
    EXPECT_EQ(bet(0)->stackValue().value(), 50'00);
    EXPECT_FALSE(Screen::findText("20")) << "all bets must reach the pot, even if a player sits down meanwhile";

    act(0, 0);
    EXPECT_TRUE(bet(0)) << "an amount of 0 leaves the bet unchanged";
    // Unlike an action with the amount 0, a seat bet of 0 removes the chips.
    dispatchEvent(PokerEvent::UPDATE_SEAT_BET, {0, chips(0)});
    EXPECT_FALSE(bet(0)) << "the whole bet was uncalled and returned";

    act(1, 60);
    // The total includes the open bet: 30 in the pot and 60 in front of seat 1.
    dispatchEvent(PokerEvent::UPDATE_TOTAL_POT, chips(90));
    // Must be set before the pots are updated, as the update would otherwise collect the bet of
    // seat 1.
    client->config.postDeadBlinds = true;
    Pot pot;
    pot.setPotNetChips(chips(30));
    dispatchEvent(PokerEvent::UPDATE_CURRENT_POTS, {pot});
    pass(0.5);
    EXPECT_TRUE(bet(1)) << "after a dead blind, the bets stay in front of their seats";
    EXPECT_TRUE(Screen::findText("Total Pot: 90"));

    // The next hand begins while the pot is still moving to the winner.
    dispatchEvent(PokerEvent::UPDATE_WINNER_POTS, {{0, 1, chips(60), chips(1'060)}});
    pass(0.4);
    dispatchEvent(PokerEvent::END_HAND_CLEANUP);
    act(2, 10);
    dispatchEvent(PokerEvent::DEAL_CARDS, {{2, 0, -1}, {2, 1, -1}});
    // This is long enough for the old payout to run out. Its end must not take away the new bet or
    // the new cards, nor write the winner's old balance.
    pass(6);
    EXPECT_TRUE(bet(2));
    EXPECT_EQ(table().seatManager->getSeatByID(2)->hand->state, PokerHand::HAND_ACTIVE);
    EXPECT_FALSE(Screen::findText("1,060")) << "the seat may have a new player";
}

TEST_F(PokerTableView, LandsCardsImmediatelyIfTheHandContinues) {
    open(6);
    seatPlayer(3);
    for (const int seat : {0, 1}) seatOpponent(seat, std::string(1, char('A' + seat)), 1'000, seat);
    const auto handOf = [&](int seat) { return table().seatManager->getSeatByID(seat)->hand; };
    // No time passes before the next events, so the cards are still on their way when seat 3
    // folds, seat 0 shows its hand and the winner is announced.
    dispatchEvent(PokerEvent::DEAL_CARDS, {{0, 0, -1}, {1, 0, -1}, {3, 0, 5}, {0, 1, -1}, {1, 1, -1}, {3, 1, 6}});
    dispatchEvent(PokerEvent::MUCK_CARDS, 3);
    for (const int index : {0, 1}) dispatchEvent(PokerEvent::SHOW_HOLE_CARDS, {0, index, 20 + index, false});
    dispatchEvent(PokerEvent::SHOW_WINNING_HAND, {{0, 0, 20}, {0, 1, 21}});
    pass(1);
    EXPECT_EQ(handOf(0)->getCardByIndex(1)->card(), 21) << "cards that were shown stay face up";
    // Seat 1 did nothing, so its cards land as usual. The landing must not undo the fold of seat
    // 3.
    EXPECT_EQ(handOf(1)->state, PokerHand::HAND_ACTIVE);
    EXPECT_EQ(handOf(3)->state, PokerHand::HAND_MUCKED);

    dispatchEvent(PokerEvent::END_HAND_CLEANUP);
    dispatchEvent(PokerEvent::DEAL_CARDS, {{1, 0, -1}, {3, 0, 5}, {1, 1, -1}, {3, 1, 6}});
    // The seat becomes free while its cards are still being dealt, and they must not appear there
    // afterwards.
    dispatchEvent(PokerEvent::SET_SEAT_OPEN, 1);
    dispatchEvent(PokerEvent::MUCK_CARDS, 3);
    pass(1);
    EXPECT_FALSE(handOf(1)->isShown()) << "the seat is empty";
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Open")) << "a tap there would give up the player's own seat";
    const auto isSeen = [](int value) {
        for (size_t i = 0; const auto* const card = Screen::find<PokerCard>(i); ++i)
            if (card->card() == value) return true;
        return false;
    };
    EXPECT_FALSE(isSeen(5));
    // A tap on the player's own name shows the folded cards, and a second tap hides them again.
    tap(waitForText("Marigold"));
    EXPECT_TRUE(waitUntil([&] { return isSeen(5) && isSeen(6); })) << "the player can look at the folded cards";
    tap(waitForText("Marigold"));
    pass(0.1);
    EXPECT_FALSE(isSeen(5));

    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTIONS, {{.type = PlayerAction::PA_Call, .max = chips(100)}});
    dispatchEvent(PokerEvent::MUCK_CARDS, 0);
    EXPECT_TRUE(waitForText("CALL")) << "another player's fold must not end the player's turn";
}

TEST_F(PokerTableView, RecordsHandsThatEndDuringTheDeal) {
    open(6);
    seatPlayer(3);
    // A new hand begins in this order: the old one is cleared, the number is set and then the
    // cards follow. They are recorded under the number set before them.
    const auto begin = [&](const char* id, std::vector<DealtCard> cards) {
        dispatchEvent(PokerEvent::END_HAND_CLEANUP);
        dispatchEvent(PokerEvent::SET_CURRENT_HAND_ID, id);
        dispatchEvent(PokerEvent::DEAL_CARDS, cards);
    };
    const auto flop = [&] {
        for (const int place : {0, 1, 2}) dispatchEvent(PokerEvent::DEAL_COMMUNITY_CARD, {place, 30 + place});
    };
    begin("7-1", {{1, 0, -1}, {3, 0, 11}, {1, 1, -1}, {3, 1, 12}});
    dispatchEvent(PokerEvent::MUCK_CARDS, 3);
    flop();
    dispatchEvent(PokerEvent::UPDATE_HAND_HISTORY);
    // The player gets no cards in this hand, so it is missing from the history below. Hand 7-1 is
    // kept although the player folded it during the deal.
    begin("7-2", {{1, 0, -1}, {1, 1, -1}});
    flop();
    dispatchEvent(PokerEvent::UPDATE_HAND_HISTORY);
    begin("7-3", {{3, 0, 13}, {3, 1, 14}});
    dispatchEvent(PokerEvent::UPDATE_HAND_HISTORY);
    tap(waitForText("HANDS"));
    pass(1);
    EXPECT_THAT(handHistory(), ElementsAre("7-3: 13 14", "7-1: 11 12 30 31 32"));

    // The connection is lost during a hand and restored during the next one.
    begin("7-4", {{3, 0, 15}, {3, 1, 16}});
    flop();
    // No history update came for 7-4, yet the hand must be kept with the cards seen so far.
    dispatchEvent(PokerEvent::END_HAND_CLEANUP);
    dispatchEvent(PokerEvent::SET_CURRENT_HAND_ID, "7-5");
    // A restored hand doesn't arrive as a deal: the flop and the player's cards are set as a
    // whole. The fourth board card then follows in the usual way and must be added to them.
    dispatchEvent(PokerEvent::SHOW_COMMUNITY_CARDS, {40, 41, 42});
    dispatchEvent(PokerEvent::UPDATE_PLAYER_CARDS, {3, {17, 18}});
    dispatchEvent(PokerEvent::DEAL_COMMUNITY_CARD, {3, 43});
    dispatchEvent(PokerEvent::UPDATE_HAND_HISTORY);
    pass(1);

    // Three hands are listed, so 7-1 has dropped out at the end.
    EXPECT_THAT(handHistory(), ElementsAre("7-5: 17 18 40 41 42 43", "7-4: 15 16 30 31 32", "7-3: 13 14"));

    // This time the hand had already ended. At the next table, cards are dealt to determine the button.
    dispatchEvent(PokerEvent::UPDATE_PLAYER_CARDS, {3, {17, 18}});
    dispatchEvent(PokerEvent::SET_CURRENT_HAND_ID, "8-3");
    // Card 50 decides the button and isn't part of a hand, so neither it nor 8-3 appears below.
    // The repeated cards of 7-5 must not create a second entry either.
    dispatchEvent(PokerEvent::DEAL_FOR_BUTTON, {{3, 0, 50}});
    begin("8-4", {{3, 0, 19}, {3, 1, 20}});
    dispatchEvent(PokerEvent::UPDATE_HAND_HISTORY);
    pass(1);
    EXPECT_THAT(handHistory(), ElementsAre("8-4: 19 20", "7-5: 17 18 40 41 42 43", "7-4: 15 16 30 31 32"));
}

TEST_F(PokerTableView, MarksOnlyThePlayerOfTheNote) {
    open(6);
    seatPlayer(3);
    seatOpponent(1, "Otto Blum", 500, 3);
    // The note belongs to the name and not to the seat. The icon goes when Zaza takes seat 1 and
    // comes back when Otto sits down in seat 2, without another note event.
    dispatchEvent(PokerEvent::UPDATE_PLAYER_NOTES, {{"Otto Blum", 0xFF0000, "bluffs"}});
    EXPECT_TRUE(Screen::findPicture("Poker_PlayerNote_Icon"));
    // Another player has taken the seat while the connection was lost.
    seatOpponent(1, "Zaza", 700, 5);
    EXPECT_FALSE(Screen::findPicture("Poker_PlayerNote_Icon"));
    seatOpponent(2, "Otto Blum", 500, 3);
    EXPECT_TRUE(Screen::findPicture("Poker_PlayerNote_Icon"));
}

TEST_F(PokerTableView, KeepsChipsBoughtDuringThePayout) {
    open(6);
    seatOpponent(1, "Otto Blum", 500, 3);
    // This balance already includes the award of 200. The 5,000 chips bought next arrive while the
    // award is still moving, and its end must not set the balance back to 700.
    dispatchEvent(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(700)});
    dispatchEvent(PokerEvent::UPDATE_WINNER_POTS, {{0, 1, chips(200), chips(700)}});
    dispatchEvent(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(5'700)});
    pass(1);
    EXPECT_TRUE(Screen::findText("5,700"));
}

TEST_F(PokerTableView, HidesTheAllInMarkAfterARefund) {
    open(6);
    seatOpponent(1, "Otto Blum", 500, 3);
    // After a reconnect, these events arrive together.
    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {1, PlayerAction::PA_RaiseAllIn, chips(500)});
    dispatchEvent(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(0)});
    dispatchEvent(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(300)});
    // The all-in leaves 0 chips, and the refund brings back 300. Four seconds give a delayed mark
    // time to appear, which it must not do for a player who has chips again.
    pass(4);
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Allin"));
}

TEST_F(PokerTableView, ShowsTheTimeLeft) {
    open(6);
    seatOpponent(1, "Otto Blum", 500, 3);
    dispatchEvent(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {1, 20'000});
    pass(1);
    const auto* const bar = Screen::find<PokerPlayerTimer>();
    ASSERT_TRUE(bar);
    const double before = bar->visibleWidth();
    int changes = 0;
    // Counts in how many of the 60 frames of one second the width changes. From 6 to 19 are
    // accepted.
    for (int frame = 0; frame < 60; ++frame) {
        const double width = bar->visibleWidth();
        pass(1.0 / 60);
        changes += bar->visibleWidth() != width;
    }
    EXPECT_GT(changes, 5) << "the bar shrinks smoothly";
    EXPECT_LT(changes, 20) << "the table isn't drawn in every frame";
    // 7 of 20 seconds are about a third of the bar, well below half of the width measured after
    // the first second. A bar that started again at full width would fail.
    dispatchEvent(PokerEvent::SHOW_TIMER, {1, 2, 7'000});
    pass(0.1);
    EXPECT_LT(bar->visibleWidth(), before / 2) << "the last warning";

    dispatchEvent(PokerEvent::UPDATE_TIMEBANK, {1, 20});
    EXPECT_TRUE(waitForText("Time Bank: 19"));
    dispatchEvent(PokerEvent::HIDE_TIMEBANK);
    pass(1.5);
    EXPECT_FALSE(Screen::findText("Time Bank")) << "the timer is hidden after the player's action";

    dispatchEvent(PokerEvent::HIDE_ALL_PLAYER_TIMERS);
    seatPlayer(3);
    dispatchEvent(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {3, 20'000});
    // The second tap takes back the first, so the option ends as it began.
    for (int i = 0; i < 2; ++i) tap(waitForText("SIT OUT NEXT HAND"));
    pass(0.1);
    EXPECT_TRUE(Screen::find<PokerPlayerTimer>()) << "the player can change this option during the turn";
}

TEST_F(PokerTableView, OffersFreeSeatsToPlayersWithoutASeat) {
    open(6);
    int requestedSeat = -1;
    client->poker->on(PokerEvent::TAKE_SEAT_REQUESTED, this, [&](int seat) { requestedSeat = seat; });
    EXPECT_GE(table().seatManager->pickOpenSeat(), 0);
    tap(waitFor("Poker_Seat_Open"));
    pass(0.1);
    // The first open seat found on the screen is seat 0. It is shown as reserved at once, without
    // an answer to the request.
    EXPECT_EQ(requestedSeat, 0);
    EXPECT_EQ(client->config.claimSeatID, 0);
    EXPECT_TRUE(Screen::findPicture("Poker_Seat_Reserved"));
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Open")) << "only one seat can be reserved";
    dispatchEvent(PokerEvent::UPDATE_WAITLIST);
    EXPECT_FALSE(Screen::findText("Players on wait list")) << "the table isn't full";
    // Showing the open seats again ends the reservation, so the player can choose once more.
    dispatchEvent(PokerEvent::SHOW_OPEN_SEATS);
    EXPECT_TRUE(waitFor("Poker_Seat_Open"));

    // Cleared so that a new request would be noticed.
    requestedSeat = -1;
    client->config.isTourney = true;
    dispatchEvent(PokerEvent::SHOW_OPEN_SEATS);
    pass(0.1);
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Open"));
    tap(waitFor<PokerSeat>());
    EXPECT_EQ(requestedSeat, -1) << "tournaments assign the seats";
}

TEST_F(PokerTableView, ShowsThatAReturningPlayerSitsOut) {
    open(6);
    seatPlayer(2);
    // The player is sitting out before the two seat events arrive, and neither of them may remove
    // the mark.
    dispatchEvent(PokerEvent::HANDLE_SIT_INOUT, {2, true});
    dispatchEvent(PokerEvent::SEAT_HUMAN_PLAYER, {2, "Marigold"});
    dispatchEvent(PokerEvent::UPDATE_SEAT_STATUS, {2, PokerConstants::SEAT_STATUS_SEATED});
    EXPECT_TRUE(Screen::findPicture("Poker_Seat_SittingOut"));
    // In a tournament, the player still gets turns.
    dispatchEvent(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, 2);
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_SittingOut"));
    // The turn has hidden the mark, and the automatic fold brings it back.
    dispatchEvent(PokerEvent::UPDATE_PLAYER_ACTION, {2, PlayerAction::PA_AutoFold, chips(0)});
    EXPECT_TRUE(Screen::findPicture("Poker_Seat_SittingOut"));
    bool wantsToReturn = false;
    client->poker->on(PokerEvent::SEND_AUTOJOIN, this, [&] { wantsToReturn = true; });
    // For a player who sits out, a tap on the same option asks to join again.
    tap(waitForText("SIT OUT NEXT HAND"));
    EXPECT_TRUE(wantsToReturn);
    // The player returns in the middle of a turn. Removing the mark must leave the border that
    // shows the turn.
    dispatchEvent(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, 2);
    dispatchEvent(PokerEvent::HANDLE_SIT_INOUT, {2, false});
    EXPECT_TRUE(Screen::findPicture("Poker_Seat_Border_002")) << "it is still the player's turn";
}

TEST_F(PokerTableView, ShowsMessagesInTurn) {
    open(6);
    const auto showMessage = [&](const char* text, double time) {
        dispatchEvent(PokerEvent::ON_TABLE_MESSAGE, {text, time});
    };
    showMessage("First", 2'500);
    showMessage("Too short", 800);
    showMessage("Second", 5'000);
    // "First" asks for 2.5 seconds but makes way after about 2, because another message is
    // waiting. "Too short" would be next in line, but "Second" is seen at 2.1 seconds, so the
    // message of 0.8 seconds was dropped.
    pass(1.9);
    EXPECT_TRUE(Screen::findText("First"));
    pass(0.2);
    EXPECT_TRUE(Screen::findText("Second"));
    showMessage("Forgotten", 5'000);
    // An empty message removes the visible one and also those that are waiting.
    showMessage("", 0);
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Second"));
    showMessage("Third", 5'000);
    EXPECT_TRUE(waitForText("Third"));

    dispatchEvent(PokerEvent::TOURNAMENT_MESSAGE, {"Players are moving", 1'500});
    pass(0.4);
    takePicture("banner");
    EXPECT_TRUE(Screen::findText("Players are moving"));
    // The banner still has about a second left, but an empty text hides it at once.
    dispatchEvent(PokerEvent::TOURNAMENT_MESSAGE, {"", 5'000});
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Players are moving"));

    auto& settings = *client->config.gameDescriptor;
    // The label drops the fraction of 10.5, shows an ante of 0 and turns the underscore in the
    // name of the game into a space.
    settings.gameVars = {{"limit", "FL"}, {"lowStakes", 10.5}, {"highStakes", 20}};
    client->config.ante = chips(0);
    dispatchEvent(PokerEvent::UPDATE_TABLE_LABEL);
    EXPECT_TRUE(waitForText("River Room\nStakes 10/20 Ante 0 PLAY"));
}

TEST_F(PokerTableView, RequestsItsStateAgainForTesters) {
    open(6, {{"testBtn", {.text = "TEST", .xPos = 512, .yPos = 60}}});
    seatOpponent(0, "Otto Blum", 500, 3);
    // The tap empties the table before a new state comes. There is no server here to send one, so
    // Otto's seat stays empty.
    tap(waitForText("TEST"));
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Otto Blum"));
}

TEST_F(PokerTableView, SlidesInTheNextFastFoldTable) {
    open(6);
    // Set before the event, so that the table is already in this mode when it arrives.
    client->config.isRushPoker = true;
    dispatchEvent(PokerEvent::INIT_RUSH_TABLE);
    for (const int seat : {0, 1, 5}) seatOpponent(seat, std::string(1, char('A' + seat)), 1'000, seat);
    seatPlayer(1);
    dispatchEvent(PokerEvent::MOVE_RUSH_TABLE);
    pass(0.3);
    takePicture("arriving");
    pass(0.6);
    const SeatManager& seats = *table().seatManager;
    // Slot 3 of the six is at the bottom, so seat 1 gets there by a turn of two places.
    EXPECT_EQ(seats.getSeatByID(1)->visualID, 3) << "the player always sits at the bottom";
    EXPECT_TRUE(Screen::findText("A"));

    tap(seats.getSeatByID(0));
    EXPECT_TRUE(waitFor("Poker_SitHereButton"));
    // The old players take a while to slide out, and a new one takes seat 5 during that time. Once
    // they are gone, seat 5 must be kept, while seat 0, which got nobody, must be closed.
    dispatchEvent(PokerEvent::TOURNAMENT_MOVE_TABLES);
    pass(0.3);
    takePicture("leaving");
    EXPECT_FALSE(Screen::findPicture("Poker_SitHereButton")) << "the menu is closed because its player has left";
    seatOpponent(5, "New", 700, 9);
    pass(1);
    EXPECT_EQ(seats.getSeatByID(5)->state(), PokerSeat::SEAT_OCCUPIED)
        << "the new player arrived before the old ones had disappeared";
    EXPECT_EQ(seats.getSeatByID(0)->state(), PokerSeat::SEAT_CLOSED);
    EXPECT_TRUE(Screen::findText("Marigold"));
}

TEST_F(PokerTableView, KeepsTheSeatOfAPlayerWhoSitsOut) {
    for (const int count : {6, 8}) {
        open(count);
        client->config.isRushPoker = true;
        dispatchEvent(PokerEvent::INIT_RUSH_TABLE);
        seatPlayer(1);
        dispatchEvent(PokerEvent::MOVE_RUSH_TABLE);
        // Stores the place on the screen before the player sits out. The name must not jump when
        // the other seats disappear.
        const Point place = waitForText("Marigold").object->localToGlobal({});
        // The event is repeated when the player couldn't return to the pool.
        for (int i = 0; i < 2; ++i) {
            dispatchEvent(PokerEvent::HANDLE_RUSH_SITOUT, true);
            pass(1);
            const auto* const name = Screen::findText("Marigold");
            ASSERT_TRUE(name);
            EXPECT_EQ(name->localToGlobal({}), place);
            EXPECT_TRUE(Screen::findText("10,000"));
            // A seat counts as hidden if it is invisible or has moved to a negative x.
            for (const auto& seat : table().seatManager->playerSeats)
                EXPECT_TRUE(!seat->isVisible() || seat->x() < 0)
                    << "the other players are hidden, even while they were still appearing";
        }
        client->removeFromParent(true);
    }
}

}  // namespace

}  // namespace poker
