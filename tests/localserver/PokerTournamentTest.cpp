/*
 * Plays poker tournaments against the local server and checks registration, seating, rebuys, table
 * moves, re-entry, hand-for-hand play, tickets and payouts. A typical test finds an open
 * tournament, registers a player for a token, lets time pass until play starts and exchanges the
 * token for a seat. From then on, the server's messages collect in an App, where the tests read,
 * consume or clear them. The tests move the time forward themselves, so the order of passing time,
 * acting and reading decides which messages a check sees. To reach rare situations, some tests
 * write chip counts straight into the tables.
 */
#include "localserver/poker/TournamentTable.h"

#include <boost/algorithm/string/split.hpp>

#include "localserver/poker/PokerCalendar.h"
#include "tests/localserver/PokerFixture.h"

namespace localserver {

namespace {

using boost::json::array;
using boost::json::object;
using boost::json::value;

// Chat lines are compared for equality, so this must match the server's text to the letter. One
// test needs the line to appear and another needs it to be absent; the second check has a meaning
// only while the texts agree.
constexpr std::string_view PAUSE = "This table is temporarily paused. The next hand begins shortly.";

struct PokerTournamentTest : PokerFixture {
    /// Waits for the next tournament of this name whose registration is open.
    PokerTournament& open(std::string_view name) {
        // A tournament that is already open is returned without moving the clock, and the lowest
        // matching id wins. Otherwise the search repeats after each minute, for up to an hour.
        for (int minute = 0; minute < 60; ++minute, house.pass(60))
            for (int id = 50'000; id < 60'100; ++id)
                if (PokerTournament* const one = house.poker->find(id);
                    one && one->format.name == name && one->isOpen())
                    return *one;
        throw std::runtime_error("no tournament of this name");
    }
    // The token stands for this entry: sitDown() trades it for a table. A refusal is reported as a
    // failure, but the test goes on.
    std::string registerFor(Player& player, const PokerTournament& one) {
        const auto [refusal, token] = house.tournaments.registerPlayer(player, one.id, "", house.now());
        EXPECT_EQ(refusal, "");
        return token;
    }
    /// Takes the seat that the tournament has assigned to the player.
    void sitDown(App& app, const std::string& token) {
        // The reply is empty until the tournament has started, and at() then throws. Tests
        // therefore wait for isPlaying() first, except where the registration itself fills the
        // last chair and starts the play.
        const object call = house.tournaments.call(token, house.now());
        const value& place = call.at("game_descriptor");
        EXPECT_EQ(place.at("type"), 51);
        join(app, place.at("GID").to_number<int>());
    }
    // The server proposes the seat and the stack in its sit-down request, and the app echoes both,
    // so the request must have arrived by the time enter() returns.
    void join(App& app, int table) {
        app.enter(table);
        EXPECT_EQ(app.take("IPGSTournamentInfo").size(), 1u);
        const object seat = app.last("IPPlayerSitDownReq");
        app.sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", seat.at("Seat")}, {"Amount", seat.at("Chips")}});
        app.sendToTable({{"ID", "IPStandbyOff"}, {"Seat", seat.at("Seat")}});
        EXPECT_EQ(app.take("IPGameJoinAck").size(), 1u);
    }
    /// Checks or folds, and changes the table when the server moves the player.
    void play(App& app) {
        // take() consumes the request, so that one request isn't answered twice when play() runs
        // every half second.
        if (!app.take("IPPlayerActionReq").empty()) app.act(PokerHand::CHECK_OR_FOLD);
        if (const object move = app.last("IPGamePlayerMoveReq"); !move.empty()) {
            std::vector<std::string> place;
            const std::string text(move.at("StrGD").as_string());
            boost::algorithm::split(place, text, [](char letter) { return letter == '|'; });
            // The descriptor is one string of 29 fields separated by bars, and the number of the
            // new table is the fifth, place[4]. A failure here ends only play(), not the calling
            // test.
            ASSERT_EQ(place.size(), 29u);
            // Messages of the old table have to go first, because join() expects exactly one
            // IPGSTournamentInfo and reads the latest sit-down request.
            app.received.clear();
            join(app, std::stoi(place[4]));
        }
    }
    // Valid only while the player is in the tournament, as tableOf() gives 0 after the player has
    // dropped out. The player may be moved, so ask again after time has passed instead of keeping
    // the reference.
    TournamentTable& table(const PokerTournament& one, const Player& player) {
        return dynamic_cast<TournamentTable&>(house.tables[one.tableOf(player)]);
    }
    /// Gives these players many chips and takes all chips from the others, who drop out after the next hand.
    void keepOnly(const PokerTournament& one, const std::set<const Player*>& players) {
        constexpr Chips PLENTY = 1'000'000'00;
        for (const value& row : one.playerRows()) {
            // A row without a table number has no seats to change. Players at the same table have
            // a row each, so a table is handled repeatedly, which does no harm because the same
            // values are written again.
            const value* const number = row.at("value").as_object().if_contains("game_id");
            if (!number) continue;
            auto& table = dynamic_cast<TournamentTable&>(house.tables[number->to_number<int>()]);
            // This changes only the stacks. Chips already bet are still in the pot and can come
            // back to an emptied seat when the hand ends, which is why callers that wait for
            // players to drop out repeat the call.
            for (int seat = 0; seat < table.seatCount(); ++seat)
                if (const Player* const player = table.playerIn(seat))
                    table.chips(seat) = players.contains(player) ? PLENTY : 0;
        }
    }
    // Looks through the messages without consuming them, so a line is found for as long as nobody
    // clears the list.
    static bool hasChatLine(const App& app, std::string_view text) {
        return std::ranges::any_of(app.received, [&](const object& message) {
            return message.at("ID") == "IPChat" && message.at("Text").as_string() == text;
        });
    }
    // Plays on in half-second steps for at most 14'400 steps, which is two hours of tournament
    // time, and returns an empty object if the message never comes. The other messages of the last
    // step stay in the app for further checks, while those of earlier steps are dropped.
    object playUntil(App& app, std::string_view id) {
        for (int step = 0; step < 4 * 3600; ++step) {
            house.pass(0.5);
            play(app);
            if (object found = app.last(id); !found.empty()) return found;
            app.received.clear();
        }
        return {};
    }
};

TEST_F(PokerTournamentTest, StartsASitAndGoWithItsLastPlayer) {
    house.pass(30);
    const Chips before = ann.balance;
    const int id = open("The Last Chair").id;
    App app(house, ann);
    sitDown(app, registerFor(ann, *house.poker->find(id)));
    EXPECT_EQ(before - ann.balance, 550'00);
    EXPECT_NE(open("The Last Chair").id, id) << "the next tournament is already open";
    EXPECT_EQ(house.poker->list(true, false).back().at("id"), id) << "open tournaments are listed first";
    EXPECT_EQ(app.last("IPPokerGSTableInfo").at("Button"), -1) << "the players have yet to draw for it";
    EXPECT_EQ(app.take("IPTournStatusInfo").front().at("PlayersList").as_array().back().at("Player").at("Rank"), 1)
        << "with equal chips, all players share the first place";
    // The draw for the button deals single cards, so it comes before the first real deal.
    ASSERT_TRUE(waitFor(app, "IPDealOneCard"));
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    // Without this, a status message from before the hand could satisfy the check after it.
    app.received.clear();
    ASSERT_TRUE(waitFor(app, "IPGameOver", 300));
    EXPECT_FALSE(app.take("IPTournStatusInfo").empty()) << "each hand changes the players' positions";
    EXPECT_EQ(playUntil(app, "IPTournUpBetting").at("Level"), 2);
    ASSERT_TRUE(waitFor(app, "IPNewGame"));
    // Drops chat lines from before the new hand, so the one found next must have been sent after
    // the hand began.
    app.received.clear();
    ASSERT_TRUE(waitFor(app, "IPChat", 2)) << "the new blinds must be announced after the hand has cleared the table";
    EXPECT_THAT(app.last("IPChat").at("Text").as_string().c_str(), testing::HasSubstr("have been raised to"));

    const object result = playUntil(app, "IPTournPlayerStanding");
    EXPECT_EQ(result.at("Final"), true);
    const int rank = result.at("Rank").to_number<int>();
    // The bots' cards decide Ann's place, so the expected balance follows from the reported rank.
    // After the entry of 550'00, the first place leaves her 1'400'00 ahead, the second 500'00
    // ahead, and any other place 550'00 behind.
    EXPECT_EQ(ann.balance, before - 550'00 + (rank == 1 ? 1'950'00 : rank == 2 ? 1'050'00 : 0)) << rank;
}

TEST_F(PokerTournamentTest, OffersNoActionsToAPlayerWhoSitsOut) {
    PokerTournament& one = open("Lamplight Classic");
    const std::string token = registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    App app(house, ann);
    sitDown(app, token);
    app.sendToTable({{"ID", "IPSONextReq"}});
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    // The turn is announced even for a player who sits out, which gives the test a moment to act
    // on. No seat has the number -1, so the loop waits for at least one new announcement.
    const auto waitForTurn = [&] {
        const int seat = table(one, ann).seatFor(ann);
        for (int turn = -1; turn != seat;) {
            ASSERT_TRUE(waitFor(app, "IPPlayerTurn"));
            turn = app.last("IPPlayerTurn").at("Seat").to_number<int>();
        }
    };
    waitForTurn();
    // The app may reconnect at this moment.
    app.sendToTable({{"ID", "IPGameStatusQuery"}, {"Internal", false}});
    ASSERT_TRUE(waitFor(app, "IPGameOver", 300));
    // The whole hand has been played by now, including Ann's turn and the reconnect during it, and
    // neither kind of prompt may have reached her.
    EXPECT_TRUE(app.take("IPInTurnOptions").empty());
    EXPECT_TRUE(app.take("IPPlayerActionReq").empty());

    waitForTurn();
    // This has to follow the announcement of her turn directly: the prompt is expected within the
    // short limit below, while the same turn is still running.
    app.sendToTable({{"ID", "IPAutoJoin"}, {"Seat", table(one, ann).seatFor(ann)}, {"Mode", 2}});
    EXPECT_TRUE(waitFor(app, "IPPlayerActionReq", 2)) << "the player has returned before the automatic fold";
}

TEST_F(PokerTournamentTest, PlaysUntilOnePlayerHasAllChips) {
    PokerTournament& one = open("Lamplight Classic");
    const std::string tokens[] = {registerFor(ann, one), registerFor(ben, one)};
    EXPECT_TRUE(house.tournaments.call(tokens[0], house.now()).empty()) << "not before the start";
    while (!one.isPlaying()) house.pass(10);
    App first(house, ann), second(house, ben);
    // This reply is lost, so the app asks again.
    house.tournaments.call(tokens[0], house.now());
    sitDown(first, tokens[0]);
    sitDown(second, tokens[1]);
    // The limit of two hours of tournament time keeps a tournament that never ends from hanging
    // the test; the assertion after the loop reports it.
    for (int step = 0; step < 4 * 3600 && !one.isOver(); ++step) {
        house.pass(0.5);
        for (App* const app : {&first, &second}) play(*app);
    }
    ASSERT_TRUE(one.isOver());
    for (const auto& [app, player] : {std::pair(&first, &ann), {&second, &ben}}) {
        const auto results = app->take("IPTournPlayerStanding");
        ASSERT_EQ(results.size(), 1u);
        EXPECT_GT(player->loyaltyPoints, 0);
        // Both sides must agree: without a prize there is no biggest win, even if the player won
        // pots on the way, and with a prize there is one.
        EXPECT_EQ(player->biggestWin == 0, results.front().at("Prize") == "") << "tournament chips aren't play chips";
    }
    const array players = one.playerRows();
    EXPECT_GE(players.size(), 10u);
    const object prizes = one.prizes();
    int64_t paid = 0;
    for (const value& place : prizes.at("details").as_array()) paid += place.at("amount").to_number<int64_t>();
    EXPECT_EQ(paid, prizes.at("total_amount")) << "the whole pool is paid out";
    EXPECT_EQ(one.information().at("players_count"), 0);
    for (size_t i = 0; i < players.size(); ++i) {
        // The rows come in the order of the final ranking, so the row at index 0 has rank 1, and
        // no rank is shared or skipped.
        EXPECT_EQ(players[i].at("value").at("current_ranking"), i + 1);
        EXPECT_EQ(players[i].at("value").at("status"), "FINISHED");
    }
}

TEST_F(PokerTournamentTest, SellsRebuysAndAddOns) {
    PokerTournament& one = open("Second Chances");
    const std::string token = registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    App app(house, ann);
    sitDown(app, token);
    const auto requestRebuy = [&](std::string_view answer) {
        app.sendToTable({{"ID", "IPTournRebuyInfoReq"}});
        return app.last(answer);
    };
    const object rebuy = requestRebuy("IPTournRebuyInfoAck");
    EXPECT_EQ(rebuy.at("NumRebuysLeft"), 3);
    // This refers into the reply above, which has to stay alive because the price is sent back
    // with each later purchase.
    const value& price = rebuy.at("RebuyInfos").at(0).at("RebuyInfo").at("Amount-");
    const Chips before = ann.balance;
    // After the first purchase, the stack is too large for another one.
    for (int i = 0; i < 2; ++i) app.sendToTable({{"ID", "IPTournRebuyReq"}, {"AddOn", false}, {"Amount", price}});
    EXPECT_EQ(app.take("IPTournRebuyFail").size(), 1u);
    EXPECT_EQ(before - ann.balance, price.at("amount").to_number<Chips>());

    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    TournamentTable& where = table(one, ann);
    // A stack of zero during a hand looks like an all-in. Declining a rebuy then must not remove
    // the player, who can still win the pot. The old stack is put back afterwards so that the hand
    // goes on as before.
    const Chips stack = std::exchange(where.chips(where.seatFor(ann)), 0);
    app.sendToTable({{"ID", "IPTournRebuyDecline"}});
    ASSERT_NE(one.tableOf(ann), 0) << "an all-in player is still in the tournament";
    where.chips(where.seatFor(ann)) = stack;

    // The stack is emptied only after the hand is over, so that this time the player is really out
    // of chips and not all-in.
    playUntil(app, "IPGameOver");
    where.chips(where.seatFor(ann)) = 0;
    // Without money the player can't pay for a rebuy, so the table reports a failure instead of an
    // offer. When the balance is back, the same question must bring an offer.
    const Chips balance = std::exchange(ann.balance, 0);
    ASSERT_FALSE(playUntil(app, "IPTournRebuyInfoFail").empty());
    ann.balance = balance;
    EXPECT_FALSE(requestRebuy("IPTournRebuyInfoAck").empty()) << "the player has bought chips in the store";
    house.pass(8);
    EXPECT_FALSE(hasChatLine(app, PAUSE)) << "the text would delay the next ones on the table";
    app.sendToTable({{"ID", "IPTournRebuyReq"}, {"AddOn", false}, {"Amount", price}});
    ASSERT_TRUE(waitFor(app, "IPDealCards"));
    // The seat is searched for in the serialized message, which has no space after the colon, for
    // example "Seat":3.
    const std::string ownSeat = "\"Seat\":" + std::to_string(where.seatFor(ann));
    EXPECT_THAT(serialize(app.last("IPDealCards")), testing::HasSubstr(ownSeat)) << "the player must not miss a hand";
    where.chips(where.seatFor(ann)) = 0;
    // The limit of three is reached here: one purchase before the first deal, one after the store
    // visit, and the first of these two. The second of them is the fourth attempt.
    for (int i = 0; i < 2; ++i) app.sendToTable({{"ID", "IPTournRebuyReq"}, {"AddOn", false}, {"Amount", price}});
    EXPECT_EQ(app.take("IPTournRebuyFail").size(), 1u) << "only three rebuys are allowed";

    const object addOn = playUntil(app, "IPTournRebuyInfoAck");
    ASSERT_EQ(addOn.at("AddOn"), true);
    EXPECT_EQ(addOn.at("AddOnAmount").at("amount"), 2'000'00);
    // Removes the offer that has already been seen, so the count after the query covers only the
    // repeated one.
    app.take("IPTournRebuyInfoAck");
    app.sendToTable({{"ID", "IPGameStatusQuery"}});
    EXPECT_EQ(app.take("IPTournRebuyInfoAck").size(), 1u) << "an open offer is repeated after a reconnect";
    app.sendToTable({{"ID", "IPTournRebuyReq"}, {"AddOn", true}, {"Amount", price}});
    EXPECT_EQ(app.take("IPTournRebuyAck").size(), 1u);
    const object refused = requestRebuy("IPTournRebuyInfoFail");
    EXPECT_THAT(std::string(refused.at("Text").as_string()), testing::HasSubstr("used your add-on"));
    EXPECT_TRUE(waitFor(app, "IPTournRebuyPeriodOver"));
}

TEST_F(PokerTournamentTest, AcceptsAnOpenRebuyOfferAfterTheRebuyPeriod) {
    PokerTournament& one = open("Second Chances");
    const std::string token = registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    App app(house, ann);
    sitDown(app, token);
    // The offer has to be made while rebuys are still allowed and answered when they no longer
    // are. With 1'000 left, the single second that passes after the offer is enough to end the
    // period, as the assertion below confirms.
    while (one.information().at("rebuy_remaining_period") != 1'000) {
        house.pass(0.5);
        play(app);
    }
    TournamentTable& where = table(one, ann);
    where.chips(where.seatFor(ann)) = 0;
    where.offerRebuy(where.seatFor(ann));
    house.pass(1);
    const value price = app.last("IPTournRebuyInfoAck").at("RebuyInfos").at(0).at("RebuyInfo").at("Amount-");
    ASSERT_FALSE(one.isRebuyTime());
    const Chips before = ann.balance;
    app.sendToTable({{"ID", "IPTournRebuyReq"}, {"AddOn", false}, {"Amount", price}});
    EXPECT_EQ(before - ann.balance, 500'00);
}

TEST_F(PokerTournamentTest, KeepsThePlayersStateAtTheNextTable) {
    PokerTournament& one = open("Second Chances");
    const std::string token = registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    App app(house, ann);
    sitDown(app, token);
    app.sendToTable({{"ID", "IPSONextReq"}});
    // Three players keep their chips, at the other table. When there is room for everybody at one table, those who are
    // still deciding about a rebuy have to move.
    TournamentTable& from = table(one, ann);
    // A set, because the rows name the same table once per player and the same three seats are
    // visited each time.
    std::set<const Player*> others;
    for (const value& row : one.playerRows())
        if (const int number = row.at("value").at("game_id").to_number<int>(); number != from.id())
            for (int seat = 0; seat < 3; ++seat)
                others.insert(dynamic_cast<TournamentTable&>(house.tables[number]).playerIn(seat));
    // Exactly three means that there is one other table and that its first three seats are taken.
    // A second other table would add more players, and an empty seat would add a null pointer.
    ASSERT_EQ(others.size(), 3u);
    TournamentTable& to = table(one, **others.begin());
    // Makes room at the other table first, so that Ann has a seat to move to.
    while (to.freeSeats().size() < 3) {
        keepOnly(one, others);
        one.settle(to);
    }
    // Ann is without chips but has an open offer, so she remains in the tournament and table()
    // still finds her. Neither loop passes time itself; settling the tables is what moves her.
    while (&table(one, ann) == &from) {
        keepOnly(one, others);
        one.settle(from);
    }
    EXPECT_FALSE(app.last("IPTournRebuyInfoAck").empty());
    // Follows the move to the new table and clears the older messages on the way, so the offer and
    // the player status checked below come from there.
    play(app);
    EXPECT_FALSE(app.last("IPTournRebuyInfoAck").empty()) << "the offer must be repeated at the next table";
    const std::vector<object> players = app.take("IPGSPlayerStatus");
    const auto own = std::ranges::find(players, value("Ann"), [](const object& player) { return player.at("Name"); });
    ASSERT_NE(own, players.end());
    // She asked to sit out at the first table and never told the second one.
    EXPECT_EQ(own->at("SittingOut"), true);
}

TEST_F(PokerTournamentTest, AllowsLateRegistrationAndReEntry) {
    PokerTournament& one = open("Lamplight Classic");
    registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    EXPECT_TRUE(one.information().at("is_late_registration_open").as_bool());
    const auto refusal = [&](Player& player) {
        return house.tournaments.registerPlayer(player, one.id, "", house.now()).refusal;
    };
    EXPECT_EQ(refusal(ann), "TOURNAMENT_RE_ENTRY_FAIL_PLAYER_IN_TOURN");

    // Ben enters, loses everything and enters again, paying the full price each time: 48'900'00 is
    // left after the first entry and 47'800'00 after the second.
    for (int entry = 1; entry <= 2; ++entry) {
        App app(house, ben);
        sitDown(app, registerFor(ben, one));
        const auto finished = [&] { return one.tableOf(ben) == 0; };
        for (int second = 0; second < 300 && !finished(); ++second) {
            // The table is looked up again each second because Ben may have been moved, and the
            // stack is emptied again because he may have won a pot.
            TournamentTable& where = table(one, ben);
            where.chips(where.seatFor(ben)) = 0;
            house.pass(1);
            play(app);
        }
        ASSERT_TRUE(finished());
        EXPECT_EQ(ben.balance, 50'000'00 - entry * 1'100'00);
    }
    EXPECT_EQ(refusal(ben), "TOURNAMENT_RE_ENTRY_FAIL_EXCEEDED_NUM_ENTRIES");
    std::vector<int64_t> entries;
    for (const value& row : one.playerRows())
        if (row.at("value").at("player_name") == "Ben") entries.push_back(row.at("value").at("entry_index").as_int64());
    // The rows are in ranking order, so Ben's second entry, which lasted longer, comes first.
    EXPECT_THAT(entries, testing::ElementsAre(2, 1)) << "the entry that dropped out first is ranked lower";

    while (one.level() < one.format.lateLevels) house.pass(10);
    Player& carl = house.players.add("Carl", 50'000'00);
    // Carl has never entered and gets the general refusal, while Ben gets the one for re-entries.
    // Ben's reason also changes: the closed registration now takes precedence over his used-up
    // entries.
    EXPECT_EQ(refusal(carl), "TOURNAMENT_REGISTRATION_CLOSED");
    EXPECT_EQ(refusal(ben), "TOURNAMENT_RE_ENTRY_FAIL_REENTRY_CLOSED");
}

TEST_F(PokerTournamentTest, DealsHandForHandBeforeThePrizes) {
    PokerTournament& one = open("Everybody's Game");
    for (Player* const player : {&ann, &ben}) registerFor(*player, one);
    while (!one.isPlaying()) house.pass(10);
    App first(house, ann), second(house, ben);
    std::set<int> tables;
    for (const value& row : one.playerRows()) tables.insert(row.at("value").at("game_id").to_number<int>());
    ASSERT_EQ(tables.size(), 2u);
    // The apps only watch, one at each table, and nobody sits down. The set is sorted, so these
    // are the lower and the higher table number, whichever player sits there.
    first.enter(*tables.begin());
    second.enter(*tables.rbegin());

    // The check runs before the chat is searched, and may consume other messages but not the chat.
    // Only the first app is searched for the text.
    const auto passUntil = [&](std::string_view text, const std::function<void()>& check) {
        for (int step = 0; step < 4 * 3600; ++step) {
            house.pass(0.5);
            check();
            if (hasChatLine(first, text)) return true;
        }
        return false;
    };
    // Seven players win a prize. If two of the last eight dropped out in the same hand, hand-for-hand play would be
    // skipped.
    std::set<const Player*> left;
    // Four players from each of the two tables make eight, one more than there are prizes.
    for (const int number : tables)
        for (int seat = 0; seat < 4; ++seat)
            left.insert(dynamic_cast<TournamentTable&>(house.tables[number]).playerIn(seat));
    ASSERT_EQ(left.size(), 8u);
    ASSERT_TRUE(passUntil("We are now dealing hand for hand.", [&] {
        keepOnly(one, left);
        // Discards the hands dealt before the announcement, so that both tables are counted from
        // zero.
        for (App* const app : {&first, &second}) app->take("IPNewGame");
    }));
    int hands = 0, ahead = 0, max = 0;
    EXPECT_TRUE(passUntil("We are no longer dealing hand for hand.", [&] {
        const int dealt = int(first.take("IPNewGame").size());
        hands += dealt;
        // Counts how many hands the first table is ahead of the second; a negative number means
        // that it is behind. If the first deals, this is 1, and it returns to 0 when the second
        // deals. A second hand in a row at one table would make it 2 and break the limit below.
        ahead += dealt - int(second.take("IPNewGame").size());
        max = std::max(max, std::abs(ahead));
        // For 30 hands all eight keep plenty of chips, so nobody drops out. Then one loses
        // everything, and the seven left all have a prize. The count stays at 30 over many steps,
        // so the size is checked to remove just one player.
        if (hands == 30 && left.size() == 8) left.erase(left.begin());
        keepOnly(one, left);
    }));
    EXPECT_GE(hands, 30);
    EXPECT_LE(max, 1);
    EXPECT_TRUE(hasChatLine(first, PAUSE) || hasChatLine(second, PAUSE)) << "the player must know why the table waits";
}

TEST_F(PokerTournamentTest, AwardsTickets) {
    PokerTournament& one = open("The Side Door");
    const std::string token = registerFor(ann, one);
    while (!one.isPlaying()) house.pass(10);
    App app(house, ann);
    sitDown(app, token);
    // All others are without chips from here on, so Ann wins although she only checks or folds.
    keepOnly(one, {&ann});
    EXPECT_EQ(playUntil(app, "IPTournPlayerStanding").at("Prize"),
              "a ticket that pays your next entry to the Lamplight Classic");

    PokerTournament& goal = open("Lamplight Classic");
    const Chips before = ann.balance;
    const int ticket = house.tournaments.ticketFor(ann, goal.id);
    // Zero means that she has no ticket for this tournament; the ticket is tied to the one it
    // names.
    EXPECT_EQ(house.tournaments.ticketFor(ann, one.id), 0);
    const auto registrationCode = [&] {
        return house.tournaments.registerPlayer(ann, goal.id, "", house.now(), ticket).refusal;
    };
    EXPECT_EQ(registrationCode(), "");
    // The ticket replaces the whole price, and it is used up by the registration.
    EXPECT_EQ(ann.balance, before);
    EXPECT_TRUE(ann.tickets.empty());
    house.tournaments.leave(ann, goal.id, house.now());
    EXPECT_EQ(ann.tickets.size(), 1u) << "the ticket is returned and can be used again";
}

TEST_F(PokerTournamentTest, RefusesInvalidRegistrations) {
    // Only the id is kept, as everything below goes through the registration and not the
    // tournament itself.
    const int id = open("Members' Night").id;
    const auto registrationCode = [&](std::string_view password) {
        return house.tournaments.registerPlayer(ann, id, password, house.now()).refusal;
    };
    EXPECT_EQ(registrationCode("sesame"), "TOURNAMENT_RESTRICTED_REGISTRATION");
    EXPECT_EQ(registrationCode("lantern"), "");
    EXPECT_EQ(registrationCode("lantern"), "CUSTOMER_ALREADY_IN");
    EXPECT_EQ(house.tournaments.leave(ann, id, house.now()).refusal, "");
    // Ann is back at her starting balance: the refused attempts cost nothing, and leaving before
    // the start returns the price of the successful one.
    EXPECT_EQ(ann.balance, 50'000'00);
}

}  // namespace

}  // namespace localserver
