/*
 * Tests a poker format in which a player who folds fast goes on at another table at once. The
 * server answers the fold with IPGamePlayerMoveReq, and follow() reads the number of the next
 * table from it and enters there. Between two tables the stack is back in the player's balance, so
 * several tests check the balance at each stop. Ann begins with 50,000 chips and buys in for
 * 5,000.
 */
#include "localserver/poker/RushTable.h"

#include "tests/localserver/PokerFixture.h"

namespace localserver {

namespace {

using boost::json::object;

struct RushTableTest : PokerFixture {
    RushTableTest() { app.enter(house.rush->enter(ann, FORMAT, 5'000'00).table); }

    /// Enters the next table, as the app does after the server has closed its connection.
    void follow(const object& move) {
        // Copied before the messages are cleared, because move may refer to one of them.
        const std::string descriptor(move.at("StrGD").as_string());
        app.received.clear();
        // The fields are the name, three unused values and the table number.
        std::istringstream fields(descriptor);
        std::string field;
        // Each pass overwrites field, so the fifth one remains: a|b|c|d|17 gives 17.
        for (int i = 0; i <= 4; ++i) std::getline(fields, field, '|');
        app.enter(std::stoi(field));
    }

    static constexpr int FORMAT = 201;
    App app{house, ann};
};

TEST_F(RushTableTest, MovesAPlayerAfterAFastFold) {
    EXPECT_EQ(app.last("IPGSRushInfo").at("RushSetID"), FORMAT);
    for (int hand = 0; hand < 5; ++hand) {
        ASSERT_TRUE(waitFor(app, "IPDealCards"));
        EXPECT_TRUE(app.take("IPGamePlayerMoveReq").empty());
        app.sendToTable({{"ID", "IPRushFastFold"}});
        const object move = app.last("IPGamePlayerMoveReq");
        ASSERT_FALSE(move.empty());
        follow(move);
    }
    // After five folds Ann sits at a sixth table and does nothing.
    ASSERT_TRUE(waitFor(app, "IPGameOver", 200)) << "a player who doesn't fold stays until the end of the hand";
    EXPECT_TRUE(waitFor(app, "IPRushSitOutAck", 10)) << "an idle player is not dealt in again";
}

/// The app can be closed at any time when it isn't connected to a table. The server isn't told then.
TEST_F(RushTableTest, ReturnsTheChipsBetweenTwoTables) {
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    EXPECT_EQ(ann.balance, 45'000'00);
    // The fold must return these 1,000 chips with the 5,000 of the buy-in, less what the hand has
    // cost, here 100 at most.
    app.sendToTable({{"ID", "IPRebuyReq"}, {"Amount", toJson(1'000'00)}});
    app.sendToTable({{"ID", "IPRushFastFold"}});
    EXPECT_GE(ann.balance, 49'900'00);
    follow(app.last("IPGamePlayerMoveReq"));
    // 50,000 - 5,000 - 1,000 = 44,000. Chips lost in the hand make the next stack smaller and
    // don't change this limit.
    EXPECT_LE(ann.balance, 44'000'00) << "chips bought during the hand must be at the next table, too";

    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    app.sendToTable({{"ID", "IPRushSitOut"}, {"SitOutType", "NextHand"}});
    app.sendToTable({{"ID", "IPRushFastFold"}});
    EXPECT_GE(ann.balance, 49'800'00);
    const object out = app.last("IPRushSitOutAck");
    const std::string session(out.at("GameSession").as_string());
    // The session stays valid when it is asked for twice. Only entering the table uses it up.
    EXPECT_EQ(house.rush->resume(session).first, &ann);
    const auto [player, place] = house.rush->resume(session);
    EXPECT_EQ(player, &ann) << "the first reply may have been lost";
    app.enter(place.table);
    EXPECT_EQ(house.rush->resume(session).second.status, "FAILURE") << "the player is back already";
    EXPECT_LE(ann.balance, 45'000'00);
    app.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", house.tables[place.table].seatToRejoin(ann)}});
    EXPECT_GE(ann.balance, 49'800'00);
    EXPECT_LE(ann.balance, 50'000'00);

    // The app may open another table before the server knows that it has closed the last one.
    const Chips before = ann.balance;
    // Ann doesn't leave the first table, so its 5,000 chips must come back when she enters the
    // second. Otherwise 10,000 would be missing.
    for (const Chips amount : {5'000'00, 20'000'00}) app.enter(house.rush->enter(ann, FORMAT, amount).table);
    EXPECT_EQ(ann.balance, before - 5'000'00) << "an amount above the limit is replaced by the usual one";
}

TEST_F(RushTableTest, ContinuesTheStatisticsAfterSittingOut) {
    const auto handsDealt = [this] {
        EXPECT_TRUE(waitFor(app, "IPDealCards"));
        app.sendToTable({{"ID", "IPRushFastFold"}});
        return app.last("IPPlayerStatsInfo").at("Data").at(0).at("Field").at("FieldValue");
    };
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    app.sendToTable({{"ID", "IPRushSitOut"}, {"SitOutType", "NextHand"}});
    EXPECT_EQ(handsDealt(), "1");
    const std::string session(app.last("IPRushSitOutAck").at("GameSession").as_string());
    // Messages of the first hand would end the next wait too early.
    app.received.clear();
    app.enter(house.rush->resume(session).second.table);
    EXPECT_EQ(handsDealt(), "2");
}

TEST_F(RushTableTest, PaysThePotIfAllOthersFoldFirst) {
    // One plan for each of the five other players. The loop lets Ann call when she is asked until
    // all five have folded, so that her own fast fold comes when the pot is already hers.
    dynamic_cast<RushTable&>(house.tables.latest()).plan.assign(5, {PokerHand::FOLD});
    for (size_t folds = 0; folds < 5; house.pass(0.1)) {
        if (!app.take("IPPlayerActionReq").empty()) app.act(PokerHand::CALL);
        const std::vector<int> actions = app.numbers("IPPlayerActionV2", "Action");
        folds += size_t(std::ranges::count(actions, PokerHand::FOLD));
    }
    app.sendToTable({{"ID", "IPRushFastFold"}});
    ASSERT_TRUE(waitFor(app, "IPGamePlayerMoveReq"));
    EXPECT_EQ(app.take("IPPotWinnersV2").size(), 1u);
    follow(app.last("IPGamePlayerMoveReq"));
    // Total and stack grow by the same pot, so the balance is 45,000 again. It would be higher if
    // the pot were paid there.
    EXPECT_EQ(ann.balance, 45'000'00) << "the pot must be in the stack at the next table";
}

TEST_F(RushTableTest, PaysAnAllInPlayerWhoLeaves) {
    auto& table = dynamic_cast<RushTable&>(house.tables.latest());
    // A royal flush on the board, so that all players in the hand share the pot.
    table.deck.next({0, 1, 2, 3, 4, 5, 13, 14, 15, 16, 17, 18, 47, 48, 49, 50, 51});
    table.plan.assign(5, {PokerHand::CALL});
    ASSERT_TRUE(waitFor(app, "IPPlayerActionReq"));
    app.act(PokerHand::RAISE_ALL_IN, 5'000);
    app.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", table.seatToRejoin(ann)}});
    // No time has passed since she left, so her share must be paid at once.
    EXPECT_GE(ann.balance, 50'000'00);
    house.tables.remove(app);
    house.pass(60);
    EXPECT_TRUE(table.isFree());
}

/// The connection may be lost after the player's fold and before the server's reply.
TEST_F(RushTableTest, SendsAReturningPlayerToTheNextTable) {
    const int table = dynamic_cast<RushTable&>(house.tables.latest()).id();
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    app.sendToTable({{"ID", "IPRushFastFold"}});
    // Drops the reply to the fold. The app then knows only the old table and asks there.
    app.received.clear();
    app.sendToTable({{"ID", "IPReconnectReqV2"}, {"GID", table}, {"SessionID", ann.session}});
    follow(app.last("IPGamePlayerMoveReq"));
    EXPECT_LE(ann.balance, 45'000'00) << "the player has a seat";
}

TEST_F(RushTableTest, TellsThePlayerWhoArrivesTooLate) {
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    app.sendToTable({{"ID", "IPRushFastFold"}});
    // The place at the next table isn't kept this long.
    house.pass(310);
    follow(app.last("IPGamePlayerMoveReq"));
    EXPECT_EQ(app.take("IPCloseView").size(), 1u);
}

}  // namespace

}  // namespace localserver
