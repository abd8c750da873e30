#include <gmock/gmock.h>

#include "poker/PokerController.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "tests/player/SingleScreen.h"

namespace poker {

namespace {

using testing::ElementsAre;

ChipType chips(double units) { return {units * 100, "PLAY"}; }

/// The index of a card. The ace is rank 14 and spades are suit 1, so "A♠" is 25.
int card(int rank, int suit) { return suit * 13 + rank - 2; }

struct Client : TovraVozudi_Poker_Client {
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
        client->setScale(0.93);
        client->moveTo(91, 84);
        handler = make<PokerMessageHandlerJSON>(client->config);
        client->poker->initMessageHandler(*handler);
        client->config.smallBlind = chips(50);
        client->config.bigBlind = chips(100);
        tell(PokerEvent::UPDATE_TABLE_LABEL);
        tell(PokerEvent::SHOW_OPEN_SEATS);
        tell(PokerEvent::MSG_HANDLER_READY);
    }
    void tell(const EventType<>& event) { handler->dispatch(event); }
    template <class Data>
    void tell(const EventType<Data>& event, const std::type_identity_t<Data>& data) {
        handler->dispatch(event, data);
    }
    void sit(int seat, const std::string& name, double units, int avatar) {
        tell(PokerEvent::SET_PLAYER_STATUS,
             {.seat = seat, .name = name, .seatBalance = chips(units), .avatarID = avatar});
    }
    void sitDownOneself(int seat) {
        client->config.playerSeatID = seat;
        client->config.isPlayerSeated = true;
        tell(PokerEvent::HIDE_OPEN_SEATS);
        sit(seat, "Marigold", 10'000, 12);
    }
    TableManager& table() { return *client->poker->tableManager; }
    /// The numbers and cards in the hand history panel, newest hand first.
    static std::vector<std::string> handHistory() {
        std::vector<std::string> hands;
        for (size_t i = 0; const auto* const hand = Screen::find<HandHistoryElement>(i); ++i) {
            hands.push_back(hand->handID() + ":");
            for (size_t j = 0; const auto* const card = Screen::find<PokerCard>(j); ++j)
                if (card->parent()->parent() == hand) hands.back() += " " + std::to_string(card->card());
        }
        return hands;
    }

    std::shared_ptr<Client> client;
    std::shared_ptr<PokerMessageHandlerJSON> handler;
};

TEST_F(PokerTableView, ShowsAHandFromTheBlindsToTheWinner) {
    open(9);
    pass(0.1);
    takePicture("free");
    const char* const NAMES[] = {"Otto Blum", "Fennimore",      "Zaza", "Old Hickory", "",
                                 "Pip",       "Wilhelmina Oak", "Bo",   "Ash"};
    for (int seat = 0; seat < 9; ++seat)
        if (seat != 4 && seat != 7) sit(seat, NAMES[seat], 1'000 * (seat + 1) * (seat + 3), seat * 11 + 3);
    sitDownOneself(4);
    tell(PokerEvent::SET_DEALER_BUTTON, 2);
    tell(PokerEvent::BLIND_POSTED, {3, chips(50), BlindType::SMALL, chips(5'000)});
    tell(PokerEvent::BLIND_POSTED, {4, chips(100), BlindType::BIG, chips(9'900)});
    pass(0.4);
    takePicture("blinds");

    std::vector<DealtCard> deal;
    for (const int index : {0, 1})
        for (const int seat : {3, 4, 5, 6, 8, 0, 1, 2})
            deal.push_back({seat, index, seat == 4 ? card(14 - index, 2) : -1});
    tell(PokerEvent::DEAL_CARDS, deal);
    pass(0.5);
    takePicture("deal");
    pass(1.2);
    tell(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, 4);
    tell(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {4, 20'000});
    pass(5);
    takePicture("turn");

    tell(PokerEvent::UPDATE_PLAYER_ACTION, {4, PlayerAction::PA_Raise, chips(300)});
    tell(PokerEvent::UPDATE_PLAYER_ACTION, {5, PlayerAction::PA_Call, chips(300)});
    for (const int seat : {6, 8, 0, 1, 3}) tell(PokerEvent::UPDATE_PLAYER_ACTION, {seat, PlayerAction::PA_Fold, {}});
    tell(PokerEvent::UPDATE_PLAYER_ACTION, {2, PlayerAction::PA_RaiseAllIn, chips(15'000)});
    pass(0.7);
    takePicture("bets");

    Pot pot, side;
    pot.setPotNetChips(chips(30'650));
    side.setPotNetChips(chips(1'240));
    tell(PokerEvent::UPDATE_CURRENT_POTS, {pot, side});
    for (const int place : {0, 1, 2}) tell(PokerEvent::DEAL_COMMUNITY_CARD, {place, card(10 + place, 2)});
    pass(0.4);
    takePicture("flop");
    pass(1);
    for (const int place : {3, 4}) tell(PokerEvent::DEAL_COMMUNITY_CARD, {place, card(3 + place, place - 3)});
    tell(PokerEvent::ON_TABLE_MESSAGE, {"This table is temporarily paused", 5'000});
    pass(1.5);
    EXPECT_TRUE(Screen::findText("Total Pot: 31,890"));

    for (const int index : {0, 1}) {
        tell(PokerEvent::SHOW_HOLE_CARDS, {2, index, card(5, index), false});
        tell(PokerEvent::SHOW_HOLE_CARDS, {4, index, card(14 - index, 2), false});
    }
    tell(PokerEvent::SHOW_WINNING_HAND, {{4, 0, card(14, 2)}, {4, 1, card(13, 2)}, {-1, 0, 0}, {-1, 1, 0}, {-1, 2, 0}});
    pass(1.2);
    takePicture("showdown");
    tell(PokerEvent::UPDATE_WINNER_POTS, {{0, 4, chips(30'650), chips(40'350)}, {1, 4, chips(1'240), chips(41'590)}});
    pass(0.65);
    takePicture("award");
    EXPECT_TRUE(waitForText("41,590"));
    pass(3);
    tell(PokerEvent::END_HAND_CLEANUP);
    pass(1);
    takePicture("over");
}

TEST_F(PokerTableView, HasRoomForEverybody) {
    for (const int count : {2, 3, 4, 5, 6, 7, 8, 9, 10}) {
        open(count);
        const auto& seats = table().seatManager->playerSeats;
        ASSERT_EQ(int(seats.size()), count);
        for (const auto& one : seats) {
            sit(one->id, "Wilhelmina " + std::to_string(one->id), 1'234'567, 1 + one->id * 10);
            tell(PokerEvent::UPDATE_PLAYER_CARDS, {one->id, {-1, -1}});
            tell(PokerEvent::UPDATE_PLAYER_ACTION, {one->id, PlayerAction::PA_Call, chips(9'876)});
            for (const auto& other : seats)
                EXPECT_TRUE(one == other || std::abs(one->x() - other->x()) >= 208 ||
                            std::abs(one->y() - other->y()) >= 62)
                    << one->id << " and " << other->id << " of " << count;
        }
        pass(0.5);
        takePicture(std::to_string(count) + " players");
        client->removeFromParent(true);
    }
}

TEST_F(PokerTableView, TurnsUntilThePlayerSitsWhereHeLikes) {
    open(9);
    sit(1, "Otto Blum", 500, 3);
    tell(PokerEvent::UPDATE_PLAYER_ACTION, {1, PlayerAction::PA_Bet, chips(40)});
    sitDownOneself(6);
    tell(PokerEvent::SET_DEALER_BUTTON, 1);
    pass(0.1);
    const SeatManager& seats = *table().seatManager;
    const auto placeOf = [&](int seat) { return Point{seats.getSeatByID(seat)->x(), seats.getSeatByID(seat)->y()}; };
    const Point slots[] = {placeOf(3), placeOf(4), placeOf(8)};
    const Point bet{table().stackManager->getStackBySeatID(1)->x(), table().stackManager->getStackBySeatID(1)->y()};

    tap(waitForText("Otto Blum"));
    pass(0.1);
    takePicture("popup");
    tap(waitFor("Poker_SitHereButton"));
    EXPECT_EQ(seats.getSeatByID(6)->visualID, 1);
    EXPECT_EQ(seats.getSeatByID(8)->visualID, 3);
    EXPECT_EQ(placeOf(8), slots[0]);
    EXPECT_EQ(placeOf(0), slots[1]);
    EXPECT_EQ(placeOf(4), slots[2]);
    EXPECT_NE(table().stackManager->getStackBySeatID(1)->x(), bet.x) << "bets move with their seats";

    // A new table state resets the positions of all players.
    sit(6, "Marigold", 10'000, 12);
    EXPECT_EQ(seats.getSeatByID(6)->visualID, 6);
}

TEST_F(PokerTableView, KeepsBetsAndPotsApart) {
    open(6);
    for (const int seat : {0, 1, 2}) sit(seat, std::string(1, char('A' + seat)), 1'000, seat);
    const auto bet = [&](int seat) { return table().stackManager->getStackBySeatID(seat); };
    const auto act = [&](int seat, double units) {
        tell(PokerEvent::UPDATE_PLAYER_ACTION, {seat, PlayerAction::PA_Bet, chips(units)});
    };
    const auto showBoard = [&](int place) { tell(PokerEvent::DEAL_COMMUNITY_CARD, {place, place}); };

    for (const int seat : {0, 1, 2}) act(seat, 20);
    for (const int place : {0, 1, 2}) showBoard(place);
    pass(0.1);
    act(0, 50);
    pass(1);
    ASSERT_TRUE(bet(0)) << "the new bet arrived before the previous round's bets were collected";
    EXPECT_EQ(bet(0)->stackValue().value(), 50'00);
    EXPECT_FALSE(bet(1));

    act(0, 0);
    EXPECT_TRUE(bet(0)) << "an amount of 0 leaves the bet unchanged";
    tell(PokerEvent::UPDATE_SEAT_BET, {0, chips(0)});
    EXPECT_FALSE(bet(0)) << "the whole bet was uncalled and returned";

    act(1, 60);
    client->config.postDeadBlinds = true;
    Pot pot;
    pot.setPotNetChips(chips(60));
    tell(PokerEvent::UPDATE_CURRENT_POTS, {pot});
    pass(0.5);
    EXPECT_TRUE(bet(1)) << "a dead blind stays in front of its seat";
    EXPECT_TRUE(Screen::findText("Total Pot: 60"));

    // The next hand begins while the pot is still moving to the winner.
    tell(PokerEvent::UPDATE_WINNER_POTS, {{0, 1, chips(60), chips(1'060)}});
    pass(0.4);
    tell(PokerEvent::END_HAND_CLEANUP);
    act(2, 10);
    tell(PokerEvent::DEAL_CARDS, {{2, 0, -1}, {2, 1, -1}});
    pass(6);
    EXPECT_TRUE(bet(2));
    EXPECT_EQ(table().seatManager->getSeatByID(2)->hand->state, PokerHand::HAND_ACTIVE);
    EXPECT_FALSE(Screen::findText("1,060")) << "the seat may have a new player";
}

TEST_F(PokerTableView, LandsCardsAtOnceWhenTheirHandGoesOn) {
    open(6);
    sitDownOneself(3);
    for (const int seat : {0, 1}) sit(seat, std::string(1, char('A' + seat)), 1'000, seat);
    const auto handOf = [&](int seat) { return table().seatManager->getSeatByID(seat)->hand; };
    tell(PokerEvent::DEAL_CARDS, {{0, 0, -1}, {1, 0, -1}, {3, 0, 5}, {0, 1, -1}, {1, 1, -1}, {3, 1, 6}});
    tell(PokerEvent::MUCK_CARDS, 3);
    for (const int index : {0, 1}) tell(PokerEvent::SHOW_HOLE_CARDS, {0, index, 20 + index, false});
    tell(PokerEvent::SHOW_WINNING_HAND, {{0, 0, 20}, {0, 1, 21}});
    pass(1);
    EXPECT_EQ(handOf(0)->getCardByIndex(1)->card(), 21) << "cards that were shown stay face up";
    EXPECT_EQ(handOf(1)->state, PokerHand::HAND_ACTIVE);
    EXPECT_EQ(handOf(3)->state, PokerHand::HAND_MUCKED);

    tell(PokerEvent::END_HAND_CLEANUP);
    tell(PokerEvent::DEAL_CARDS, {{1, 0, -1}, {3, 0, 5}, {1, 1, -1}, {3, 1, 6}});
    tell(PokerEvent::SET_SEAT_OPEN, 1);
    tell(PokerEvent::MUCK_CARDS, 3);
    pass(1);
    EXPECT_FALSE(handOf(1)->isShown()) << "the seat is empty";
    const auto isSeen = [](int value) {
        for (size_t i = 0; const auto* const card = Screen::find<PokerCard>(i); ++i)
            if (card->card() == value) return true;
        return false;
    };
    EXPECT_FALSE(isSeen(5));
    tap(waitForText("Marigold"));
    EXPECT_TRUE(waitUntil([&] { return isSeen(5) && isSeen(6); })) << "the player can look at the folded cards";
    tap(waitForText("Marigold"));
    pass(0.1);
    EXPECT_FALSE(isSeen(5));
}

TEST_F(PokerTableView, RemembersHandsThatAreOverBeforeTheirCardsLand) {
    open(6);
    sitDownOneself(3);
    const auto begin = [&](const char* id, std::vector<DealtCard> cards) {
        tell(PokerEvent::END_HAND_CLEANUP);
        tell(PokerEvent::SET_CURRENT_HAND_ID, id);
        tell(PokerEvent::DEAL_CARDS, cards);
    };
    const auto flop = [&] {
        for (const int place : {0, 1, 2}) tell(PokerEvent::DEAL_COMMUNITY_CARD, {place, 30 + place});
    };
    begin("7-1", {{1, 0, -1}, {3, 0, 11}, {1, 1, -1}, {3, 1, 12}});
    tell(PokerEvent::MUCK_CARDS, 3);
    flop();
    tell(PokerEvent::UPDATE_HAND_HISTORY);
    begin("7-2", {{1, 0, -1}, {1, 1, -1}});
    flop();
    tell(PokerEvent::UPDATE_HAND_HISTORY);
    begin("7-3", {{3, 0, 13}, {3, 1, 14}});
    tell(PokerEvent::UPDATE_HAND_HISTORY);
    tap(waitForText("HANDS"));
    pass(1);
    EXPECT_THAT(handHistory(), ElementsAre("7-3: 13 14", "7-1: 11 12 30 31 32"));

    // The connection is lost during a hand and restored during the next one.
    begin("7-4", {{3, 0, 15}, {3, 1, 16}});
    flop();
    tell(PokerEvent::END_HAND_CLEANUP);
    tell(PokerEvent::SET_CURRENT_HAND_ID, "7-5");
    tell(PokerEvent::SHOW_COMMUNITY_CARDS, {40, 41, 42});
    tell(PokerEvent::UPDATE_PLAYER_CARDS, {3, {17, 18}});
    tell(PokerEvent::DEAL_COMMUNITY_CARD, {3, 43});
    tell(PokerEvent::UPDATE_HAND_HISTORY);
    pass(1);

    EXPECT_THAT(handHistory(), ElementsAre("7-5: 17 18 40 41 42 43", "7-4: 15 16 30 31 32", "7-3: 13 14"));

    // This time the hand had already ended. At the next table, cards are dealt to determine the button.
    tell(PokerEvent::UPDATE_PLAYER_CARDS, {3, {17, 18}});
    tell(PokerEvent::SET_CURRENT_HAND_ID, "8-3");
    tell(PokerEvent::DEAL_FOR_BUTTON, {{3, 0, 50}});
    begin("8-4", {{3, 0, 19}, {3, 1, 20}});
    tell(PokerEvent::UPDATE_HAND_HISTORY);
    pass(1);
    EXPECT_THAT(handHistory(), ElementsAre("8-4: 19 20", "7-5: 17 18 40 41 42 43", "7-4: 15 16 30 31 32"));
}

TEST_F(PokerTableView, MarksOnlyThePlayerWhomANoteIsAbout) {
    open(6);
    sitDownOneself(3);
    sit(1, "Otto Blum", 500, 3);
    tell(PokerEvent::UPDATE_PLAYER_NOTES, {{"Otto Blum", 0xFF0000, "bluffs"}});
    EXPECT_TRUE(Screen::findPicture("Poker_PlayerNote_Icon"));
    // Another player has taken the seat while the connection was lost.
    sit(1, "Zaza", 700, 5);
    EXPECT_FALSE(Screen::findPicture("Poker_PlayerNote_Icon"));
    sit(2, "Otto Blum", 500, 3);
    EXPECT_TRUE(Screen::findPicture("Poker_PlayerNote_Icon"));
}

TEST_F(PokerTableView, KeepsChipsThatWereBoughtWhileThePotTravels) {
    open(6);
    sit(1, "Otto Blum", 500, 3);
    tell(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(700)});
    tell(PokerEvent::UPDATE_WINNER_POTS, {{0, 1, chips(200), chips(700)}});
    tell(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(5'700)});
    pass(1);
    EXPECT_TRUE(Screen::findText("5,700"));
}

TEST_F(PokerTableView, ShowsTheChipsThatComeBackFromAnAllIn) {
    open(6);
    sit(1, "Otto Blum", 500, 3);
    // After a reconnect, these events arrive together.
    tell(PokerEvent::UPDATE_PLAYER_ACTION, {1, PlayerAction::PA_RaiseAllIn, chips(500)});
    tell(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(0)});
    tell(PokerEvent::UPDATE_SEAT_BALANCE, {1, chips(300)});
    pass(4);
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Allin"));
}

TEST_F(PokerTableView, TellsHowMuchTimeIsLeft) {
    open(6);
    sit(1, "Otto Blum", 500, 3);
    tell(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {1, 20'000});
    pass(1);
    const auto* const bar = Screen::find<PokerPlayerTimer>();
    ASSERT_TRUE(bar);
    const double before = bar->visibleWidth();
    tell(PokerEvent::SHOW_TIMER, {1, 2, 7'000});
    pass(0.1);
    EXPECT_LT(bar->visibleWidth(), before / 2) << "the last warning";

    tell(PokerEvent::UPDATE_TIMEBANK, {1, 20});
    EXPECT_TRUE(waitForText("Time Bank: 19"));
    tell(PokerEvent::HIDE_TIMEBANK);
    pass(1.5);
    EXPECT_FALSE(Screen::findText("Time Bank")) << "the timer is hidden after the player's action";
}

TEST_F(PokerTableView, OffersFreeSeatsToWhoHasNone) {
    open(6);
    int asked = -1;
    client->poker->on(PokerEvent::TAKE_SEAT_REQUESTED, this, [&](int seat) { asked = seat; });
    EXPECT_GE(table().seatManager->pickOpenSeat(), 0);
    tap(waitFor("Poker_Seat_Open"));
    pass(0.1);
    EXPECT_EQ(asked, 0);
    EXPECT_EQ(client->config.claimSeatID, 0);
    EXPECT_TRUE(Screen::findPicture("Poker_Seat_Reserved"));
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Open")) << "only one seat can be reserved";
    tell(PokerEvent::SHOW_OPEN_SEATS);
    EXPECT_TRUE(waitFor("Poker_Seat_Open"));

    asked = -1;
    client->config.isTourney = true;
    tell(PokerEvent::SHOW_OPEN_SEATS);
    pass(0.1);
    EXPECT_FALSE(Screen::findPicture("Poker_Seat_Open"));
    tap(waitFor<PokerSeat>());
    EXPECT_EQ(asked, -1) << "tournaments assign the seats";
}

TEST_F(PokerTableView, WritesOneMessageAfterTheOther) {
    open(6);
    const auto say = [&](const char* text, double time) { tell(PokerEvent::ON_TABLE_MESSAGE, {text, time}); };
    say("First", 2'500);
    say("Too short", 800);
    say("Second", 5'000);
    pass(1.9);
    EXPECT_TRUE(Screen::findText("First"));
    pass(0.2);
    EXPECT_TRUE(Screen::findText("Second"));
    say("Forgotten", 5'000);
    say("", 0);
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Second"));
    say("Third", 5'000);
    EXPECT_TRUE(waitForText("Third"));

    tell(PokerEvent::TOURNAMENT_MESSAGE, {"Players are moving", 1'500});
    pass(0.4);
    takePicture("banner");
    EXPECT_TRUE(Screen::findText("Players are moving"));
    tell(PokerEvent::TOURNAMENT_MESSAGE, {"", 5'000});
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Players are moving"));

    auto& settings = *client->config.gameDescriptor;
    settings.gameVars = {{"limit", "FL"}, {"lowStakes", 10.5}, {"highStakes", 20}};
    client->config.ante = chips(0);
    tell(PokerEvent::UPDATE_TABLE_LABEL);
    EXPECT_TRUE(waitForText("River Room\nStakes 10/20 Ante 0 PLAY"));
}

TEST_F(PokerTableView, IsToldAnewForTesters) {
    open(6, {{"testBtn", {.text = "TEST", .xPos = 512, .yPos = 60}}});
    sit(0, "Otto Blum", 500, 3);
    tap(waitForText("TEST"));
    pass(0.1);
    EXPECT_FALSE(Screen::findText("Otto Blum"));
}

TEST_F(PokerTableView, SlidesTheNextTableOfAFastFoldPoolIn) {
    open(6);
    client->config.isRushPoker = true;
    tell(PokerEvent::INIT_RUSH_TABLE);
    for (const int seat : {0, 1, 5}) sit(seat, std::string(1, char('A' + seat)), 1'000, seat);
    sitDownOneself(1);
    tell(PokerEvent::MOVE_RUSH_TABLE);
    pass(0.3);
    takePicture("arriving");
    pass(0.6);
    const SeatManager& seats = *table().seatManager;
    EXPECT_EQ(seats.getSeatByID(1)->visualID, 3) << "the player always sits at the bottom";
    EXPECT_TRUE(Screen::findText("A"));

    tap(seats.getSeatByID(0));
    EXPECT_TRUE(waitFor("Poker_SitHereButton"));
    tell(PokerEvent::TOURNAMENT_MOVE_TABLES);
    pass(0.3);
    takePicture("leaving");
    EXPECT_FALSE(Screen::findPicture("Poker_SitHereButton")) << "the menu is closed because its player has left";
    sit(5, "New", 700, 9);
    pass(1);
    EXPECT_EQ(seats.getSeatByID(5)->state(), PokerSeat::SEAT_OCCUPIED)
        << "the new player arrived before the old ones had disappeared";
    EXPECT_EQ(seats.getSeatByID(0)->state(), PokerSeat::SEAT_CLOSED);
    EXPECT_TRUE(Screen::findText("Marigold"));
}

TEST_F(PokerTableView, KeepsWhoSitsOutOfAFastFoldPoolInHisPlace) {
    for (const int count : {6, 8}) {
        open(count);
        client->config.isRushPoker = true;
        tell(PokerEvent::INIT_RUSH_TABLE);
        sitDownOneself(1);
        tell(PokerEvent::MOVE_RUSH_TABLE);
        const Point place = waitForText("Marigold").object->localToGlobal({});
        // The event is repeated when the player couldn't return to the pool.
        for (int i = 0; i < 2; ++i) {
            tell(PokerEvent::HANDLE_RUSH_SITOUT, true);
            pass(1);
            const auto* const name = Screen::findText("Marigold");
            ASSERT_TRUE(name);
            EXPECT_EQ(name->localToGlobal({}), place);
            EXPECT_TRUE(Screen::findText("10,000"));
            for (const auto& seat : table().seatManager->playerSeats)
                EXPECT_TRUE(!seat->isVisible() || seat->x() < 0)
                    << "the other players are hidden, even while they were still appearing";
        }
        client->removeFromParent(true);
    }
}

}  // namespace

}  // namespace poker
