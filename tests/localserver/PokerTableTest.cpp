/*
 * Plays at complete ring tables through simulated apps that send and receive the same messages as
 * a real client. Nothing happens by itself: the tables react to a message or to `house.pass`, so
 * deals, timeouts and simulated opponents only proceed when a test advances the time. Messages
 * pile up in each app until they are taken, and many steps therefore remove old ones before
 * waiting for new ones of the same kind. The fixtures build on each other, from an empty table to
 * two or three players in a running hand or a table full of simulated players.
 */
#include "tests/localserver/PokerFixture.h"

namespace localserver {

namespace {

using boost::json::object;
using testing::ElementsAre;

struct PokerTableTest : PokerFixture {
    // Without simulated players, only the apps of a test sit at this table, and no hand begins
    // before two of them have joined.
    PokerTableTest() { ring(SMALL_TABLE).setBotCount(0); }
    // The seat is -1 when the player has none. It is looked up by player and not by connection, so
    // it can also be asked after an app has been removed.
    int seatOf(const App& app) { return house.tables[SMALL_TABLE].seatToRejoin(app.me); }

    static constexpr int SMALL_TABLE = 102;
};

TEST_F(PokerTableTest, DealsACompleteHand) {
    RingTable& table = ring(SMALL_TABLE);
    App first(house, ann), second(house, ben);
    first.sitDown(SMALL_TABLE);
    second.sitDown(SMALL_TABLE);
    EXPECT_EQ(ann.balance, 45'000'00);
    first.received.clear();
    // Aces against kings, wherever the button is. The board helps neither player.
    const int ace = 12, king = 11;
    // The cards are dealt alternately, so one player gets both aces and the other both kings. The
    // board is 2c 4s 6h 8d Tc, which makes no pair, straight or flush with them. This must be set
    // before time passes, because the hand begins then.
    table.deck.next({ace, king, ace + 13, king + 13, 0, 15, 30, 45, 8});

    ASSERT_TRUE(waitFor(first, "IPDealCards"));
    EXPECT_THAT(first.ids(),
                ElementsAre("IPNewGame", "IPButton", "IPPostBlindV2Ack", "IPPostBlindV2Ack", "IPDealCards"));
    EXPECT_EQ(first.last("IPNewGame").at("ThisHand"), "102-1");
    std::vector<int> own, others;
    const object dealt = first.last("IPDealCards");
    for (const auto& card : dealt.at("Cards").as_array()) {
        const auto& one = card.at("Card");
        (one.at("Seat") == table.seatToRejoin(ann) ? own : others).push_back(one.at("CardValue").to_number<int>());
    }
    // The cards of the opponent are sent as -1, so that an app can't reveal them.
    EXPECT_THAT(others, ElementsAre(-1, -1));
    const bool hasAces = own.front() == ace;

    // `last` removes the turn messages that it has seen. Each call therefore waits for a turn that
    // hasn't been handled yet. It always listens to `first`, because turns are announced to both
    // apps.
    const auto actor = [&]() -> App& {
        waitFor(first, "IPPlayerTurn");
        return first.last("IPPlayerTurn").at("Seat") == table.seatToRejoin(ann) ? first : second;
    };
    App& button = actor();
    const object offer = button.last("IPPlayerActionReq");
    EXPECT_EQ(offer.at("Actions").as_array().size(), 3u) << "fold, call, raise";
    button.act(PokerHand::RAISE, 300);
    actor().act(PokerHand::CALL);
    ASSERT_TRUE(waitFor(first, "IPDealTableCard"));
    EXPECT_EQ(first.take("IPDealTableCard").size(), 3u);
    // A turn message left over from the first round would make `actor` return at once, with the
    // wrong player.
    first.take("IPPlayerTurn");
    actor().act(PokerHand::CHECK);
    // Each player has put in 300 of 5,000 before the flop, so this bet of 4,700 is all-in. With
    // the call, the pot is 2 * 5,000 = 10,000.
    actor().act(PokerHand::BET, 4'700);
    actor().act(PokerHand::CALL);
    ASSERT_TRUE(waitFor(first, "IPShowCardsReq") || waitFor(first, "IPGameOver"));
    ASSERT_TRUE(waitFor(first, "IPGameOver"));

    EXPECT_EQ(first.take("IPShowPlayerCard").size(), 4u) << "when all players are all-in, each card is shown once";
    EXPECT_EQ(first.take("IPWinningHand").size(), 1u);
    const object awards = first.last("IPPotWinnersV2");
    const auto& pots = awards.at("Pots").as_array();
    ASSERT_EQ(pots.size(), 1u);
    EXPECT_EQ(pots[0].at("Pot").at("Balance"), toJson(10'000'00));
    App& winner = hasAces ? first : second;
    const int seat = table.seatToRejoin(winner.me);
    EXPECT_EQ(pots[0].at("Pot").at("Seat"), seat);
    winner.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seat}});
    // Leaving moves the chips from the table back to the balance: 45,000 + 10,000.
    EXPECT_EQ(winner.me.balance, 55'000'00);
}

TEST_F(PokerTableTest, ShowsTheBestHandBeforeTheLoserChooses) {
    App first(house, ann), second(house, ben);
    for (App* const app : {&first, &second}) app->sitDown(SMALL_TABLE);
    // Aces against kings.
    ring(SMALL_TABLE).deck.next({12, 11, 25, 24, 0, 15, 30, 45, 8});
    const App* loser = nullptr;
    for (int step = 0; step < 600 && !loser; ++step) {
        house.pass(0.1);
        for (App* const app : {&first, &second}) {
            // Both actions are sent, and the one that doesn't fit the situation has no effect.
            // Both players thus go through to the showdown without a raise.
            if (!app->take("IPPlayerActionReq").empty())
                for (const auto action : {PokerHand::CALL, PokerHand::CHECK}) app->act(action);
            if (!app->take("IPShowCardsReq").empty()) loser = app;
        }
    }
    ASSERT_TRUE(loser);
    const int winner = ring(SMALL_TABLE).seatToRejoin(loser == &first ? ben : ann);
    // Exactly the two cards of the winner have been shown when the loser is asked. The seats of
    // the messages would differ if the loser's cards had come first.
    EXPECT_THAT(first.numbers("IPShowPlayerCard", "Seat"), ElementsAre(winner, winner));
}

/// The app may be closed before the first hand, or long after the player has sat out.
TEST_F(PokerTableTest, ReturnsTheChipsOfAbsentPlayers) {
    for (const bool sitsOut : {false, true}) {
        {
            App app(house, ann);
            app.sitDown(SMALL_TABLE);
            if (sitsOut) app.sendToTable({{"ID", "IPSONextReq"}});
            // Sitting out for ten minutes with a connected app costs no seat. Only after the app
            // is gone, at the end of this block, does the time begin that leads to the return of
            // the chips.
            house.pass(sitsOut ? 600 : 0);
            EXPECT_EQ(ann.balance, 45'000'00);
        }
        house.pass(400);
        EXPECT_EQ(ann.balance, 50'000'00);
    }
}

/// On a slow connection, a player may tap another seat before the app knows that the first one is taken.
TEST_F(PokerTableTest, LetsAPlayerChangeTheSeat) {
    constexpr int TABLE = 103;
    ring(TABLE).setBotCount(0);
    App app(house, ann);
    app.sitDown(TABLE);
    // The next seat, or seat 0 after the last one. It is free because no simulated players are at
    // this table.
    const int next = (ring(TABLE).seatToRejoin(ann) + 1) % ring(TABLE).seatCount();
    app.sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", next}});
    EXPECT_EQ(app.take("IPPlayerLeave").size(), 1u);
    EXPECT_EQ(ann.balance, 50'000'00) << "the first buy-in is returned";
    app.sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", next}, {"Amount", toJson(5'000'00)}});
    EXPECT_EQ(ring(TABLE).seatToRejoin(ann), next);
}

/// Two players in a running hand. It is the turn of `actor`.
struct PokerDuel : PokerTableTest {
    // The button decides who acts first, so the roles are assigned from the first turn message.
    // With two players, `actor` has posted the small blind of 50 and `other` the big blind of 100.
    // Only the turn messages of `first` are removed; those of `second` stay in its list.
    PokerDuel() {
        first.sitDown(SMALL_TABLE);
        second.sitDown(SMALL_TABLE);
        waitFor(first, "IPPlayerTurn");
        const bool isFirst = first.last("IPPlayerTurn").at("Seat") == seatOf(first);
        actor = isFirst ? &first : &second;
        other = isFirst ? &second : &first;
    }

    App first{house, ann}, second{house, ben};
    App *actor, *other;
};

TEST_F(PokerDuel, WarnsAndFoldsAfterTheTimeout) {
    // Shortly before the time runs out, both warnings have been sent, with 14 and 7 seconds left.
    house.pass(19.5);
    EXPECT_THAT(other->numbers("IPPlayerTimeout", "TimeLeft"), ElementsAre(14'000, 7'000));
    actor->sendToTable({{"ID", "IPPlayerUseTimeBank"}});
    EXPECT_EQ(other->last("IPTimeBankTimeout").at("TimeBankLeft"), 30'000);
    // The time bank gives 30 seconds. After 29, nothing may have happened; 1.1 seconds later the
    // turn must be over, even though the time bank was requested again in between.
    house.pass(29);
    EXPECT_EQ(other->take("IPPlayerActionV2").size(), 0u);
    // The time bank can be used only once.
    actor->sendToTable({{"ID", "IPPlayerUseTimeBank"}});
    house.pass(1.1);
    EXPECT_EQ(other->last("IPPlayerActionV2").at("Action"), 11);
    EXPECT_EQ(other->take("IPMuckCards").size(), 1u);
    ASSERT_TRUE(waitFor(*other, "IPPlayerSitOut"));
    actor->sendToTable({{"ID", "IPAutoJoin"}, {"Seat", seatOf(*actor)}, {"Mode", 0}});
    EXPECT_EQ(other->take("IPPlayerSitIn").size(), 1u);
    EXPECT_TRUE(waitFor(*other, "IPDealCards")) << "the player is dealt in again";
}

TEST_F(PokerDuel, KeepsTheSeatAfterALostConnection) {
    const Chips before = actor->me.balance;
    house.tables.remove(*actor);
    house.pass(60);
    App again(house, actor->me);
    again.sendToTable({{"ID", "IPReconnectReqV2"}, {"GID", SMALL_TABLE}, {"SessionID", actor->me.session}});
    EXPECT_EQ(again.take("IPReconnectAck").size(), 1u);
    house.pass(60);
    house.tables.remove(again);
    house.pass(240);
    // The first connection was lost 360 seconds ago, the second one only 240 seconds ago. The
    // chips are still at the table, so the reconnect must have restarted the count. The limit lies
    // between 240 and 320 seconds.
    EXPECT_EQ(actor->me.balance, before) << "the first absence no longer counts";
    house.pass(80);
    EXPECT_GT(actor->me.balance, before + 4'000'00)
        << "after the timeout the seat is released and the chips are returned";
    EXPECT_EQ(other->take("IPSeatOpen").size(), 1u);
}

TEST_F(PokerDuel, SendsTheTableStateAfterAReconnect) {
    actor->act(PokerHand::RAISE, 300);
    other->act(PokerHand::CALL);
    ASSERT_TRUE(waitFor(*actor, "IPDealTableCard"));
    // Removes the turns of the first round, so that the next wait ends only when betting after the
    // flop begins. `other` then acts first.
    actor->take("IPPlayerTurn");
    ASSERT_TRUE(waitFor(*actor, "IPPlayerTurn"));
    other->act(PokerHand::BET, 100);
    for (App* app : {actor, other}) {
        app->received.clear();
        app->sendToTable({{"ID", "IPGameStatusQuery"}});
        const object info = app->last("IPPokerGSTableInfo");
        // The raise to 300 and its call are already in the pot: 600. The bet of 100 belongs to the
        // current round and is counted only in the total of 700.
        EXPECT_EQ(info.at("PotStatus").at(0).at("PotEntry").at("Net"), toJson(600'00));
        EXPECT_EQ(app->last("IPAdjustBetV2").at("TotalPot"), toJson(700'00)) << "includes the bets of this round";
        EXPECT_EQ(app->last("IPGSTableCards").at("Cards").as_array().size(), 3u);
        int seen = 0;
        for (const object& cards : app->take("IPGSPlayerCards"))
            seen += cards.at("Cards").at(0).at("Card").at("Value") != -1;
        EXPECT_EQ(seen, 1) << "only the player's own cards are visible";
        const bool hasActions = app->take("IPPlayerActionReq").size() == 1;
        // Each app gets either the request to act or the preselections, never both, depending on
        // whose turn it is.
        EXPECT_EQ(hasActions, app->last("IPPlayerTurn").at("Seat") == seatOf(*app));
        EXPECT_NE(hasActions, app->take("IPInTurnOptions").size() == 1);
    }
}

TEST_F(PokerDuel, ExecutesAPreselectedAction) {
    other->sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", 2}});
    EXPECT_TRUE(other->take("IPPlayerActionReq").empty());
    actor->act(PokerHand::RAISE, 300);
    // A preselected action is carried out after a short pause, and 0.6 seconds are enough for it.
    // The player is never asked.
    house.pass(0.6);
    EXPECT_EQ(actor->last("IPPlayerActionV2").at("Action"), 0) << "the preselected check/fold has folded to the raise";
    EXPECT_TRUE(other->take("IPPlayerActionReq").empty());
}

/// A bet can arrive at the moment in which the player selects "check".
TEST_F(PokerDuel, AsksAPlayerWhoCancelsThePreselectedAction) {
    constexpr int CALL_ANY = 5, NOTHING = 0;
    house.pass(1);
    other->sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", CALL_ANY}});
    actor->act(PokerHand::RAISE, 5'000);
    // Shorter than the pause before a preselected action is executed, so the call hasn't been made
    // yet. The cancellation must then lead to a normal request, or the player would have no way to
    // answer the raise.
    house.pass(0.3);
    other->sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", NOTHING}});
    house.pass(1);
    EXPECT_EQ(other->take("IPPlayerActionReq").size(), 1u);
}

/// Three players in the first betting round. It is the turn of the player without a blind.
struct PokerTrio : PokerTableTest {
    // All three sit down before any time passes and choose to post a blind, so they are in the
    // first hand together. The blinds are announced in the order small, big, which gives the two
    // roles. The final 0.6 seconds let the preselections reach the players who are waiting.
    PokerTrio() {
        constexpr int TABLE = 103, POST_BLIND = 16;
        ring(TABLE).setBotCount(0);
        for (App& app : apps) {
            app.sitDown(TABLE);
            app.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", POST_BLIND}});
        }
        EXPECT_TRUE(waitFor(apps[0], "IPPlayerTurn"));
        house.pass(0.6);
        const auto appIn = [&](int seat) {
            return std::ranges::find_if(apps, [&](App& app) { return ring(TABLE).seatToRejoin(app.me) == seat; });
        };
        const std::vector<int> blinds = apps[0].numbers("IPPostBlindV2Ack", "Seat");
        small = appIn(blinds.at(0));
        big = appIn(blinds.at(1));
        first = appIn(apps[0].last("IPPlayerTurn").at("Seat").to_number<int>());
    }

    App apps[3] = {{house, ann}, {house, ben}, {house, house.players.add("Cat", 50'000'00)}};
    App *first, *small, *big;
};

TEST_F(PokerTrio, OffersUnchangedPreselectionsOnce) {
    // `take` removes the first offer, so the check below sees only a repetition.
    EXPECT_EQ(big->take("IPInTurnOptions").size(), 1u);
    first->act(PokerHand::CALL);
    house.pass(0.6);
    EXPECT_TRUE(big->take("IPInTurnOptions").empty()) << "this would undo a choice that is on its way";
}

TEST_F(PokerTrio, OffersPreselectionsAgainAfterAReconnect) {
    first->sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", ring(103).seatToRejoin(first->me)}});
    big->received.clear();
    // At this moment, it is nobody's turn.
    big->sendToTable({{"ID", "IPGameStatusQuery"}});
    // A wait long enough for the next turn to begin. The query and the new turn together must
    // produce one offer, not none and not two.
    house.pass(1.5);
    EXPECT_EQ(big->take("IPInTurnOptions").size(), 1u);
}

TEST_F(PokerTrio, CallsNoBetAfterAPreselectedCheck) {
    constexpr int CHECK = 7;
    first->act(PokerHand::RAISE, 600);
    // On a slow connection, the app doesn't know of the raise yet.
    house.pass(0.6);
    big->sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", CHECK}});
    small->act(PokerHand::FOLD);
    house.pass(0.6);
    EXPECT_EQ(big->take("IPPlayerActionReq").size(), 1u) << "the player must decide";
    // The two actions are the raise and the fold. A third one would mean that the table had turned
    // the selected check into a call or a fold.
    EXPECT_EQ(big->take("IPPlayerActionV2").size(), 2u);
}

/// The others haven't been offered preselections for this turn yet.
TEST_F(PokerTrio, GoesOnIfAPlayerLeavesWhenTheTurnBegins) {
    constexpr int BET_OR_RAISE = 13;
    first->act(PokerHand::CHECK);
    house.pass(0.6);
    first->sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", BET_OR_RAISE}});
    small->act(PokerHand::CALL);
    // No time passes between the call and this message, so the table has to handle a player who
    // leaves before the turn has been fully announced. The hand must still reach the flop.
    big->sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", ring(103).seatToRejoin(big->me)}});
    EXPECT_TRUE(waitFor(*first, "IPDealTableCard"));
}

TEST_F(PokerDuel, AddsBoughtChipsAfterTheHand) {
    const int seat = seatOf(*actor);
    actor->sendToTable({{"ID", "IPRebuyInfoReq"}, {"Seat", seat}});
    const object limits = actor->last("IPRebuyInfoAck");
    const auto max = limits.at("MaxChips").at("amount").to_number<Chips>();
    EXPECT_GE(max, 5'000'00);
    // One chip above the limit, which must be refused without touching the balance.
    actor->sendToTable({{"ID", "IPRebuyReq"}, {"Seat", seat}, {"Amount", toJson(max + 100)}});
    EXPECT_EQ(actor->take("IPRebuyFail").size(), 1u);
    actor->sendToTable({{"ID", "IPRebuyReq"}, {"Seat", seat}, {"Amount", toJson(1'000'00)}});
    // The purchase is paid at once: 45,000 - 1,000. The chips join the stack only after the hand,
    // because a player may not bet more than was on the table when it began.
    EXPECT_EQ(actor->me.balance, 44'000'00);
    EXPECT_TRUE(actor->take("IPRebuyAck").empty());
    actor->act(PokerHand::FOLD);
    ASSERT_TRUE(waitFor(*actor, "IPRebuyAck"));
    // 5,000 less the small blind of 50 lost by folding, plus the 1,000 bought.
    EXPECT_EQ(actor->last("IPRebuyAck").at("Balance"), toJson(5'950'00));
}

TEST_F(PokerDuel, SitsOutAPlayerWhoPostsNoBlind) {
    for (App* app : {actor, other}) app->sendToTable({{"ID", "IPAutoPostBlind"}, {"AutoPost", false}});
    actor->act(PokerHand::FOLD);
    // The button has moved to the other player, who now posts the small blind.
    ASSERT_TRUE(waitFor(*other, "IPPostBlindReq"));
    EXPECT_EQ(other->last("IPPostBlindReq").at("Amount"), toJson(50'00));
    other->sendToTable({{"ID", "IPPostBlindAck"}, {"Accept", true}, {"Type", 1}});
    EXPECT_EQ(actor->last("IPPostBlindReq").at("Type"), 2);
    // `actor` doesn't answer the request for the big blind in this time and is sat out. `other`
    // gets the small blind back and still has the 50 won in the previous hand: 5,050.
    house.pass(10.5);
    EXPECT_EQ(other->take("IPPlayerSitOut").size(), 1u);
    EXPECT_EQ(house.tables[SMALL_TABLE].chips(seatOf(*other)), 5'050'00)
        << "the blind is returned because no hand is played";
}

TEST_F(PokerDuel, LetsThePlayerCancelSittingOut) {
    other->received.clear();
    actor->sendToTable({{"ID", "IPSONextReq"}});
    actor->sendToTable({{"ID", "IPAutoJoin"}, {"Seat", seatOf(*actor)}, {"Mode", 0}});
    // Both messages arrive during the same hand, while the player is still sitting in. There is
    // nothing to announce, neither here nor to the opponent at the end of the hand.
    EXPECT_TRUE(actor->take("IPPlayerSitIn").empty()) << "the player may have ticked SIT OUT again";
    actor->act(PokerHand::FOLD);
    EXPECT_TRUE(waitFor(*other, "IPDealCards"));
    EXPECT_TRUE(other->take("IPPlayerSitOut").empty());
}

TEST_F(PokerDuel, PaysAWinnerWhoLeaves) {
    actor->act(PokerHand::FOLD);
    other->sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seatOf(*other)}});
    // The pot is paid although the winner leaves before the hand is finished: 45,000 + 5,000 + the
    // small blind of 50. The loser keeps 4,950 at the table.
    EXPECT_EQ(other->me.balance, 50'050'00);
    house.pass(30);
    EXPECT_EQ(house.tables[SMALL_TABLE].chips(seatOf(*actor)), 4'950'00);
}

/// No more bets are possible, and the players will share the pot. The first one has chips left.
struct PokerAllIn : PokerTableTest {
    PokerAllIn() {
        first.sitDown(SMALL_TABLE, 6'000'00);
        second.sitDown(SMALL_TABLE, 5'000'00);
        // A royal flush on the board.
        ring(SMALL_TABLE).deck.next({13, 14, 15, 16, 8, 9, 10, 11, 12});
        // Which player acts first depends on the button, so each action is tried with both apps.
        // An app that gets no request within three seconds is skipped.
        for (const auto action : {PokerHand::RAISE_ALL_IN, PokerHand::CALL})
            for (App* const app : {&first, &second})
                if (waitFor(*app, "IPPlayerActionReq", 3)) app->act(action, 5'000);
        // Only 5,000 of the 6,000 can be matched by the opponent, so 1,000 stay in front of the
        // first player.
        EXPECT_EQ(ring(SMALL_TABLE).chips(seatOf(first)), 1'000'00);
        EXPECT_EQ(ring(SMALL_TABLE).chips(seatOf(second)), 0);
    }

    App first{house, ann}, second{house, ben};
};

TEST_F(PokerAllIn, PaysPlayersWhenTheHouseCloses) {
    house.tables.close();
    // The first player gets back the unused 1,000 and half of the pot of 10,000: 44,000 + 1,000 +
    // 5,000. The bets must not be lost because the board was never completed.
    EXPECT_EQ(ann.balance, 50'000'00);
    EXPECT_EQ(ben.balance, 50'000'00);
}

TEST_F(PokerAllIn, PaysPlayersWhoHaveLeft) {
    for (App* const app : {&first, &second}) {
        app->sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seatOf(*app)}});
        house.tables.remove(*app);
    }
    // The hand goes on without either player. Both get their share of the pot afterwards, and
    // their seats are released.
    house.pass(60);
    for (App* const app : {&first, &second}) {
        EXPECT_EQ(app->me.balance, 50'000'00);
        EXPECT_EQ(seatOf(*app), -1);
    }
}

TEST_F(PokerAllIn, KeepsTheSeatOfAPlayerWhoReturnsDuringTheHand) {
    first.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seatOf(first)}});
    // Entering again withdraws the wish to leave, which would otherwise take effect when the hand
    // ends.
    first.enter(SMALL_TABLE);
    house.pass(60);
    EXPECT_GE(seatOf(first), 0);
}

TEST_F(PokerDuel, AsksWhetherToShowTheCards) {
    actor->act(PokerHand::FOLD);
    ASSERT_TRUE(waitFor(*other, "IPShowCardsReq"));
    EXPECT_EQ(other->last("IPShowCardsReq").at("Winner"), true);
    const auto amountIn = [](const boost::json::value& chips) { return chips.at("amount").to_number<Chips>(); };
    other->received.clear();
    other->sendToTable({{"ID", "IPGameStatusQuery"}});
    // Adds the pot to the balances of both seats. The sum must be the two buy-ins of 5,000; it
    // would be too high if the prize were shown in the pot and in the winner's stack at the same
    // time.
    Chips all = amountIn(other->last("IPPokerGSTableInfo").at("PotStatus").at(0).at("PotEntry").at("Net"));
    for (const object& player : other->take("IPGSPlayerStatus")) all += amountIn(player.at("Balance"));
    EXPECT_EQ(all, 10'000'00) << "until the pot is paid, the winner's balance must not include it";
    other->sendToTable({{"ID", "IPShowCardsAck"}, {"Show", true}});
    EXPECT_EQ(actor->take("IPShowPlayerCard").size(), 2u);
    EXPECT_EQ(actor->take("IPGameOver").size(), 1u);
    // With this setting on both sides, the next hand must end without the question. The button has
    // moved, so now `other` folds first and `actor` wins.
    other->sendToTable({{"ID", "IPAutoMuck"}, {"AutoMuck", true}});
    actor->sendToTable({{"ID", "IPAutoMuck"}, {"AutoMuck", true}});
    ASSERT_TRUE(waitFor(*other, "IPPlayerActionReq"));
    other->act(PokerHand::FOLD);
    ASSERT_TRUE(waitFor(*other, "IPGameOver"));
    EXPECT_TRUE(actor->take("IPShowCardsReq").empty());
}

TEST_F(PokerDuel, HidesOpponentsCardsInTheHistory) {
    actor->act(PokerHand::FOLD);
    actor->sendToTable({{"ID", "IPHandHistReq"}, {"HandID", "102-1"}, {"HowMany", 1}});
    const std::string history(actor->last("IPHandHistInfo").at("HandHistory").as_string());
    const auto lines = boost::json::parse(history).at("history").as_array();
    EXPECT_EQ(lines[0].at("hand"), "102-1");
    EXPECT_THAT(history, testing::HasSubstr("folds"));
    // The first and the last occurrence are at the same position, so the history doesn't contain a
    // second line with dealt cards.
    EXPECT_EQ(history.find("Dealt to you"), history.rfind("Dealt to you"));
}

TEST_F(PokerDuel, ForwardsChatAndStoresNotes) {
    // Pairs of the type that is sent and the type that arrives. Type 1 is turned into 0, and the
    // source is replaced by the player's own name.
    for (const auto& [type, received] : {std::pair(0, 0), std::pair(8, 8), std::pair(1, 0)}) {
        actor->sendToTable({{"ID", "IPChat"}, {"Type", type}, {"Text", "{'type':'?'}"}, {"Source", "Dealer"}});
        for (App* app : {actor, other}) {
            const object line = app->last("IPChat");
            EXPECT_EQ(line.at("Type"), received) << "players can't send messages of the dealer's type";
            EXPECT_EQ(line.at("Source").as_string(), actor->me.name);
        }
    }
    other->received.clear();
    actor->sendToTable({{"ID", "IPPlayerNoteCmd"},
                        {"TaggedPlayerName", "Ben"},
                        {"Color", "0xff"},
                        {"Text", "bluffs"},
                        {"Command", "update"}});
    EXPECT_TRUE(other->received.empty());
    App elsewhere(house, actor->me);
    // Entering another table shows that notes belong to the player and not to the table where they
    // were written.
    elsewhere.enter(101);
    const object notes = elsewhere.last("IPPlayerNoteInfo");
    EXPECT_EQ(notes.at("Notes").at(0).at("Note").at("Text"), "bluffs");
}

/// Simulated players come and go. None of them may sit down where the blinds would stay with the same players.
TEST_F(PokerTableTest, MovesTheBigBlindInEveryHand) {
    constexpr int TABLE = 101, HANDS = 300;
    // Prepares 3,000 actions for 300 hands. Without raises and calls, the simulated players keep
    // most of their chips, and hands end quickly.
    ring(TABLE).plan.assign(10 * HANDS, {PokerHand::CHECK_OR_FOLD});
    // They take no seat while a connected player has none.
    App watcher(house, ann);
    watcher.sitDown(TABLE);
    watcher.sendToTable({{"ID", "IPSONextReq"}});
    for (int hand = 0, last = PokerHand::NOBODY; hand < HANDS; ++hand) {
        watcher.received.clear();
        ASSERT_TRUE(waitFor(watcher, "IPDealCards", 300));
        const int big = watcher.numbers("IPPostBlindV2Ack", "Seat").back();
        // `exchange` stores the current seat and returns that of the previous hand. The first
        // comparison is with NOBODY and can't fail.
        ASSERT_NE(big, std::exchange(last, big)) << "in hand " << hand;
    }
}

struct BusyTable : PokerTableTest {
    /// A newcomer takes the last seat during a hand, and is not in a blind position in the next hand. The other players
    /// always fold: a player who lost all chips would leave, and the blinds would skip the empty seat.
    BusyTable() {
        ring(NUMBER).plan.assign(1'000, {PokerHand::CHECK_OR_FOLD});
        ring(NUMBER).setBotCount(SEATS - 1);
        watcher.enter(NUMBER);
        waitForBlindsFarFrom(watcher.last("IPGSSeatOpen").at("Seat").to_number<int>());
        newcomer.sitDown(NUMBER);
    }
    void waitForBlindsFarFrom(int seat) {
        for (int distance = 0; distance < 5;) {
            watcher.received.clear();
            waitFor(watcher, "IPDealCards", 300);
            // Counts seats from the button to the given one, around the table. For seat 2 and
            // button 5, it is (2 - 5 + 9) % 9 = 6. The blinds are normally 1 and 2 seats after the
            // button, which moves on by one, so a distance of at least 5 keeps the seat out of the
            // blinds in the next hand too.
            distance = (seat - watcher.numbers("IPButton", "Seat").at(0) + SEATS) % SEATS;
        }
    }

    static constexpr int NUMBER = 101, SEATS = 9;
    App watcher{house, ann}, newcomer{house, ben};
};

TEST_F(BusyTable, AsksANewcomerForABlind) {
    EXPECT_EQ(newcomer.last("IPInTurnOptions").at("Options").as_array().size(), 2u)
        << "post a blind now, or wait for the big blind";
    ASSERT_TRUE(waitFor(newcomer, "IPPostBlindReq", 300)) << "asked although automatic blinds are on";
    const int type = newcomer.last("IPPostBlindReq").at("Type").to_number<int>();
    EXPECT_EQ(type, 3);
    newcomer.received.clear();
    newcomer.sendToTable({{"ID", "IPPostBlindAck"}, {"Accept", true}, {"Type", type}, {"Amount", toJson(100'00)}});
    EXPECT_TRUE(waitFor(newcomer, "IPPlayerActionReq"));
}

TEST_F(BusyTable, LetsANewcomerPostLater) {
    ASSERT_TRUE(waitFor(newcomer, "IPPostBlindReq", 300));
    newcomer.received.clear();
    // Lets the request expire. The newcomer isn't sat out, but is treated like somebody who chose
    // to wait for the big blind.
    house.pass(11);
    EXPECT_EQ(newcomer.last("IPInTurnOptions").at("Default").at("Type"), 17) << "a missing answer means to wait";
    ASSERT_TRUE(waitFor(newcomer, "IPGameOver", 300));
    newcomer.sendToTable({{"ID", "IPGameStatusQuery"}});
    EXPECT_EQ(newcomer.take("IPInTurnOptions").size(), 1u) << "shown again after a reconnect between two hands";
    newcomer.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", 16}});
    // The choice to post has been made in advance, so the blind is taken without a further
    // question.
    ASSERT_TRUE(waitFor(newcomer, "IPPlayerActionReq", 60));
    EXPECT_TRUE(newcomer.take("IPPostBlindReq").empty());
}

TEST_F(BusyTable, LetsANewcomerWaitForTheBigBlind) {
    newcomer.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", 17}});
    ASSERT_TRUE(waitFor(newcomer, "IPShowCardsReq", 900)) << "the others have folded to the newcomer's big blind";
    EXPECT_TRUE(newcomer.take("IPPostBlindReq").empty());
    const int seat = house.tables[NUMBER].seatToRejoin(ben);
    const auto blinds = newcomer.take("IPPostBlindV2Ack");
    EXPECT_EQ(blinds.back().at("Seat"), seat);
    EXPECT_EQ(blinds.back().at("Type"), 2);
}

TEST_F(BusyTable, SitsOutANewcomerWhoPostsNoBlind) {
    ASSERT_TRUE(waitFor(newcomer, "IPPostBlindReq", 60));
    newcomer.sendToTable({{"ID", "IPSONextReq"}});
    newcomer.sendToTable({{"ID", "IPAutoJoin"}, {"Seat", house.tables[NUMBER].seatToRejoin(ben)}, {"Mode", 1}});
    EXPECT_TRUE(waitFor(newcomer, "IPPlayerSitOut", 100));
}

TEST_F(BusyTable, DealsInAWaitingNewcomerWhomTheBigBlindSkips) {
    newcomer.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", 17}});
    const int seat = house.tables[NUMBER].seatToRejoin(ben), previous = (seat + SEATS - 1) % SEATS;
    // Starts with a value that lets the loop run at least once, then waits for the hand in which
    // the seat before the newcomer has the big blind. In the following hand, it would be the
    // newcomer's turn.
    for (int big = seat; big != previous; big = newcomer.numbers("IPPostBlindV2Ack", "Seat").back()) {
        newcomer.received.clear();
        ASSERT_TRUE(waitFor(newcomer, "IPDealCards", 100));
    }
    // A simulated player without chips leaves after the hand.
    newcomer.received.clear();
    ASSERT_TRUE(waitFor(newcomer, "IPGameOver", 100));
    newcomer.received.clear();
    // The player before the newcomer runs out of chips and leaves, so the blinds move differently:
    // the newcomer's blind is now the first one posted. Someone who waits for the big blind must
    // be dealt in here as well, or would wait for another full round.
    house.tables[NUMBER].chips(previous) = 0;
    ASSERT_TRUE(waitFor(newcomer, "IPDealCards", 20));
    EXPECT_EQ(newcomer.numbers("IPPostBlindV2Ack", "Seat").front(), seat);
}

TEST_F(BusyTable, AsksForMissedBlinds) {
    newcomer.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", 16}});
    ASSERT_TRUE(waitFor(newcomer, "IPPlayerActionReq", 300));
    newcomer.act(PokerHand::FOLD);
    newcomer.sendToTable({{"ID", "IPSONextReq"}});
    // Twelve hands are more than one round at nine seats, so both blinds pass the player who sits
    // out.
    for (int hand = 0; hand < 12; ++hand) {
        ASSERT_TRUE(waitFor(newcomer, "IPGameOver", 300));
        newcomer.received.clear();
    }
    const int seat = house.tables[NUMBER].seatToRejoin(ben);
    waitForBlindsFarFrom(seat);
    newcomer.received.clear();
    newcomer.sendToTable({{"ID", "IPGameStatusQuery"}});
    EXPECT_TRUE(newcomer.take("IPInTurnOptions").empty()) << "not while sitting out";
    newcomer.sendToTable({{"ID", "IPAutoJoin"}, {"Seat", seat}, {"Mode", 0}});
    EXPECT_EQ(newcomer.take("IPInTurnOptions").size(), 1u) << "post a blind now, or wait for the big blind";
    ASSERT_TRUE(waitFor(newcomer, "IPPostBlindReq", 300));
    // The missed big blind of 100 and the missed small blind of 50 are requested together. Only
    // the 100 count as a bet; the 50 go straight into the pot, as the checks below show.
    EXPECT_EQ(newcomer.last("IPPostBlindReq").at("Amount"), toJson(150'00));
    newcomer.received.clear();
    newcomer.sendToTable({{"ID", "IPPostBlindAck"}, {"Accept", true}});
    EXPECT_EQ(newcomer.last("IPPostBlindV2Ack").at("Amount"), toJson(100'00))
        << "the missed small blind is dead and doesn't count as a bet";
    EXPECT_EQ(newcomer.last("IPChat").at("Text"), "Ben posts a dead blind of 50.");
    EXPECT_EQ(newcomer.last("IPPotStatus").at("PotStatus").at(0).at("PotEntry").at("Net"), toJson(50'00));
    ASSERT_TRUE(waitFor(newcomer, "IPPlayerActionReq"));
    newcomer.act(PokerHand::FOLD);
    newcomer.received.clear();
    ASSERT_TRUE(waitFor(newcomer, "IPDealCards", 100));
    EXPECT_TRUE(newcomer.take("IPPostBlindReq").empty()) << "missed blinds are paid only once";
}

/// Five players send random messages at random times.
TEST_F(PokerTableTest, LosesNoChipsDuringRandomActions) {
    constexpr int NUMBER = 101, PLAYERS = 5;
    ring(NUMBER).setBotCount(0);
    std::vector<std::unique_ptr<App>> apps;
    for (int i = 0; i < PLAYERS; ++i)
        apps.push_back(std::make_unique<App>(house, house.players.add("Player " + std::to_string(i), 20'000'00)));
    // A fixed seed gives the same sequence of random choices in each run. `random` includes its
    // upper bound, so `random(20)` has 21 possible results.
    std::mt19937 generator(7);
    const auto random = [&](int max) { return std::uniform_int_distribution(0, max)(generator); };
    const auto seatOf = [&](const App& app) { return house.tables[NUMBER].seatToRejoin(app.me); };

    for (int step = 0; step < 6'000; ++step) {
        house.pass(0.1 * random(20));
        App& app = *apps[size_t(random(PLAYERS - 1))];
        app.received.clear();
        const int seat = seatOf(app), choice = random(60);
        if (seat < 0) {
            // Buys in for 2,000 to 10,000 chips, but for no more than the balance. Dividing and
            // multiplying by 100 rounds down to whole chips.
            app.sitDown(NUMBER, std::min<Chips>(app.me.balance, 100'00 * (20 + random(80))) / 100 * 100);
        } else if (choice == 0) {
            app.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seat}});
        } else if (choice == 1) {
            house.tables.remove(app);
            app.sendToTable({{"ID", "IPReconnectReqV2"}, {"GID", NUMBER}, {"SessionID", app.me.session}});
        } else if (choice == 2) {
            app.sendToTable({{"ID", random(1) ? "IPSONextReq" : "IPPlayerUseTimeBank"}});
        } else if (choice < 6) {
            app.sendToTable({{"ID", "IPRebuyReq"}, {"Seat", seat}, {"Amount", toJson(100'00 * random(60))}});
        } else if (choice < 12) {
            app.sendToTable({{"ID", "IPAutoJoin"}, {"Seat", seat}, {"Mode", random(1)}});
            app.sendToTable({{"ID", "IPPlayerInTurn"}, {"Option", random(17)}});
            app.sendToTable({{"ID", "IPPostBlindAck"}, {"Accept", random(3) > 0}, {"Type", 3}});
        } else {
            // Most of these actions are invalid, come at the wrong time or have impossible
            // amounts. The table must refuse them without moving chips.
            app.act(PokerHand::Action(random(20)), random(1) ? 100 * random(30) : random(10'000));
        }
    }
    Chips all = 0;
    int points = 0;
    for (const auto& app : apps) {
        // Players at the table must leave before their balance is read, since chips at the table
        // aren't part of it.
        if (const int seat = seatOf(*app); seat >= 0) app->sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", seat}});
        EXPECT_GE(app->me.balance, 0);
        all += app->me.balance;
        points += app->me.loyaltyPoints;
    }
    // Chips only change hands, so the five balances must add up to what was handed out. This works
    // because the fixture has turned off rewards, which would add chips.
    EXPECT_EQ(all, PLAYERS * 20'000'00);
    EXPECT_GT(points, 1'000) << "enough hands were played";
}

TEST_F(PokerTableTest, PlaysWithSimulatedOpponents) {
    App app(house, ann);
    app.sitDown(101);
    for (int hand = 0; hand < 20; ++hand) {
        ASSERT_TRUE(waitFor(app, "IPGameOver", 300));
        app.take("IPGameOver");
        // The app never answers a request to act, so its turns run out and it is sat out. This
        // message brings it back, and the simulated opponents must keep the hands going.
        app.sendToTable({{"ID", "IPAutoJoin"}, {"Seat", 0}, {"Mode", 0}});
    }
}

}  // namespace

}  // namespace localserver
