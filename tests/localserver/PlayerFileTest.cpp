/*
 * Saves what a house knows about its players to an SQLite file and checks what another house reads
 * back. The usual path is to fill one house, call `save()`, and construct a `PlayerFile` for a
 * second house with the same path, since the constructor loads the records into the house it is
 * given. Amounts are in hundredths of a chip, so 5'000'00 means 5,000 chips. Where the time
 * matters, `house.ahead` must be set before the file is loaded, because refunds for tournaments
 * are decided while loading.
 */
#include "localserver/PlayerFile.h"

#include <gmock/gmock.h>

#include "PokerFixture.h"
#include "localserver/Service.h"
#include "localserver/poker/PokerCalendar.h"
#include "tests/TestFolder.h"

namespace localserver {

namespace {

struct PlayerFileTest : testing::Test {
    const TestFolder folder;
    const std::filesystem::path file = folder / "players.sqlite";
};

TEST_F(PlayerFileTest, KeepsPlayersAndTheirChipsAtTables) {
    {
        House house;
        PlayerFile players(house, file);
        Player& ann = house.players.add("Ann", 100'000'00);
        ann.tickets = {{3, 7}};
        ann.notes["Ben"] = {"red", "bluffs"};
        ann.freeSpins[381] = {.left = 5, .lines = {1}, .coin = 1'00};
        ann.progress.puzzle = StartedPuzzle{.puzzle = 2, .found = {1, 4}};
        App poker(house, ann), roulette(house, ann);
        poker.sitDown(101);
        roulette.enter(house.tables.openFor(500, ann));
        roulette.sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
        roulette.sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", toJson(0)}});
        roulette.sendToTable({{"ID", "IPRLTBet"}, {"BetType", "Red"}, {"BetIndex", 0}, {"Chips", toJson(10'00)}});
        house.cards["70001980"].owner = ann.id;
        // The buy-in of 5,000 at the poker table and the bet of 10 have left the balance: 100,000
        // - 5,000 - 10 = 94,990.
        ASSERT_LE(ann.balance, 94'990'00);
        // Saving must happen while both apps still sit at their tables. Their destructors remove
        // them at the end of the block, and the test would no longer show that chips on a table
        // are written as part of the player's money.
        players.save();
    }
    House house;
    const PlayerFile players(house, file);
    ASSERT_EQ(house.players.all().size(), 1u);
    Player& ann = *house.players.find([](const Player&) { return true; });
    EXPECT_EQ(ann.balance, 100'000'00);
    EXPECT_EQ(ann.tickets.at(3), 7);
    EXPECT_EQ(ann.notes.at("Ben").text, "bluffs");
    EXPECT_THAT(ann.progress.puzzle->found, testing::ElementsAre(1, 4));
    EXPECT_EQ(ann.session, "") << "otherwise, the next login would be refused";
    EXPECT_EQ(house.cards["70001980"].owner, ann.id);

    // Loading leaves the session empty, and `enter` sends the session with its first message, so
    // one is opened before the slot machine is used.
    house.players.openSession(ann, "");
    App slot(house, ann);
    slot.enter(house.tables.openFor(381, ann));
    EXPECT_EQ(slot.last("IPSlotsWindow").at("FreeSpinsLeft"), 5);
}

/// The id of the last tournament in the list that isn't free and can be entered now.
int openTournamentIn(const boost::json::array& list) {
    // Searching from the back finds the last match. The list must contain one, because the result
    // of the search is dereferenced directly.
    const auto isOpen = [](const boost::json::value& row) {
        return row.at("value").at("status") == "OPEN_REG" && row.at("value").at("buyin") != "freeroll";
    };
    return std::find_if(list.rbegin(), list.rend(), isOpen)->at("id").to_number<int>();
}

TEST_F(PlayerFileTest, KeepsRegistrationsForLaterTournaments) {
    const auto annIn = [](House& house) { return house.players.find([](const Player&) { return true; }); };
    Chips paid = 0;
    {
        House house;
        PlayerFile players(house, file);
        Player& ann = house.players.add("Ann", 100'000'00);
        const auto enter = [&](const boost::json::array& list) {
            const int id = openTournamentIn(list);
            // All kinds of tournaments are entered through `house.tournaments`, but only those
            // that `house.poker` finds have a format from which a password can be read.
            const PokerTournament* const poker = house.poker->find(id);
            const std::string_view password = poker ? poker->format.password : "";
            EXPECT_EQ(house.tournaments.registerPlayer(ann, id, password, house.now()).refusal, "");
        };
        enter(house.tournaments.list(house.now(), false));
        enter(house.poker->list(false, false));
        // Taken before the third registration on purpose. The sit-and-go is refunded by the first
        // reload, so only the two earlier buy-ins may still be missing from the balance then.
        paid = 100'000'00 - ann.balance;
        enter(house.poker->list(true, false));
        players.save();
    }
    {
        House house;
        PlayerFile players(house, file);
        EXPECT_EQ(annIn(house)->balance, 100'000'00 - paid);
        EXPECT_EQ(annIn(house)->refunds.size(), 1u) << "the sit-and-go no longer exists";
        // Stores the first refund as well. The last house therefore counts it together with the
        // two that it adds itself: 1 + 2 = 3.
        players.save();
    }
    House house;
    // One hour later, both remaining tournaments have started, so loading returns their buy-ins
    // too and the balance is complete again.
    house.ahead = 60 * 60;
    const PlayerFile players(house, file);
    EXPECT_EQ(annIn(house)->balance, 100'000'00);
    EXPECT_EQ(annIn(house)->refunds.size(), 3u) << "the tournaments have begun without the player";
}

TEST_F(PlayerFileTest, RefundsATournamentBetweenTheCallAndTheFirstSpin) {
    int64_t end = 0;
    {
        House house;
        PlayerFile players(house, file);
        Player& ann = house.players.add("Ann", 10'000'00);
        const int id = openTournamentIn(house.tournaments.list(house.now(), false));
        const std::string token = house.tournaments.registerPlayer(ann, id, "", house.now()).token;
        while (house.tournaments.call(token, house.now()).empty()) house.pass(10);
        ASSERT_LT(ann.balance, 10'000'00);
        players.save();
        end = house.now();
    }
    House house;
    // `pass` has moved the first house ahead of the real time. The new house is moved to the same
    // moment, so that it loads the file after the call to the tournament but before the first
    // spin.
    house.ahead = end - house.now();
    const PlayerFile players(house, file);
    Player& ann = *house.players.find([](const Player&) { return true; });
    EXPECT_EQ(ann.balance, 10'000'00);
    house.players.openSession(ann, "");
    const auto request = [&](const char* path) {
        Request request{.method = "POST", .path = path, .fields = {{"session_token", ann.session}}};
        for (const char* name : {"customer_id", "tokens", "launch_cfg_ids"}) request.fields.emplace(name, "");
        return boost::json::parse(answer(tournaments(house), request).body).at("payload");
    };
    // The order of these requests matters. The refunded tournament stays on the waiting list until
    // the check for invitations has reported the refund, and that report removes it.
    EXPECT_EQ(request("/tournament/get-customer-waitlist").at("waiting").as_object().size(), 1u);
    EXPECT_EQ(request("/tournament/check-invitations").at("refunded").as_array().size(), 1u);
    EXPECT_EQ(request("/tournament/get-customer-waitlist").at("waiting").as_object().size(), 0u);
}

TEST_F(PlayerFileTest, ContinuesTheScheduleOfPokerTournaments) {
    const auto namesOf = [](const House& house) {
        std::vector<std::string> names;
        for (const auto& row : house.poker->list(false, false))
            names.push_back(value_to<std::string>(row.at("value").at("tourn_name")));
        return names;
    };
    House house;
    // As if the house had opened ten minutes earlier.
    house.founded -= 600;
    PlayerFile(house, file).save();
    House next;
    const PlayerFile players(next, file);
    // With a founding time 600 seconds earlier, the reloaded schedule is one tournament further
    // on: what was second in the first house now comes first. A schedule that started anew in each
    // house would not move.
    EXPECT_EQ(namesOf(next)[0], namesOf(house)[1]);
}

TEST_F(PlayerFileTest, ReadsFilesOfOtherVersions) {
    // The temporary database object is destroyed at the end of the statement, which closes the
    // file before `PlayerFile` opens it. The rows contain keys such as "hat" and lack others such
    // as an avatar, for which the expectations below show the defaults.
    SQLite::Database(file, SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE)
        .exec(R"(CREATE TABLE records (id INTEGER PRIMARY KEY, data TEXT NOT NULL);
                 INSERT INTO records VALUES (0, '{"hats": 3}'), (1, '{"id": 1, "hat": "red", "balance": 500}'))");
    House house;
    const PlayerFile players(house, file);
    const Player& ann = house.players.all().at(0);
    EXPECT_EQ(ann.balance, 5'00);
    EXPECT_EQ(ann.avatar, 1);
    EXPECT_EQ(house.cards.size(), 1u);
}

TEST_F(PlayerFileTest, SurvivesAnythingThatAPlayerSends) {
    House house;
    PlayerFile players(house, file);
    Player& ann = house.players.add("Ann", 0);
    ann.device = "\xff";
    std::string nested;
    // Wraps the number 1 in 32 objects. Stored inside the player's record, the settings are nested
    // even deeper, which can exceed the depth that a JSON parser accepts by default.
    for (int level = 0; level < 32; ++level) nested = R"({"a":)" + (nested.empty() ? "1" : nested) + "}";
    // The second text is valid JSON, but its number is too large for a double. The reply to the
    // request is ignored: settings may be refused or stored, as long as the saved file can be
    // loaded.
    for (const std::string& settings : {nested, std::string(R"({"volume": 1e999})")}) {
        answer(customers(house),
               {.method = "POST",
                .path = "/games/set-game-settings",
                .fields = {
                    {"session_token", ann.session}, {"customer_id", ""}, {"skin_code", ""}, {"settings", settings}}});
        players.save();
        House next;
        EXPECT_NO_THROW(PlayerFile(next, file)) << settings;
    }
}

TEST_F(PlayerFileTest, ReplacesADamagedFile) {
    std::ofstream(file) << "This is no database.";
    House house;
    const auto players = PlayerFile::open(house, file);
    ASSERT_TRUE(players);
    EXPECT_TRUE(std::filesystem::exists(folder / "players.sqlite.damaged"));
    house.players.welcome();
    players->save();
    House next;
    // The returned object isn't needed, because the players have been loaded into `next` by then.
    PlayerFile::open(next, file);
    EXPECT_EQ(next.players.all().size(), 1u);
}

TEST_F(PlayerFileTest, KeepsAFileThatCantBeOpenedNow) {
    House house;
    house.players.welcome();
    PlayerFile(house, file).save();
    // SQLite needs to write a file of this name. That also fails when the disk is full.
    const std::filesystem::path obstacle = folder / "players.sqlite-wal";
    create_directory(obstacle);
    House next;
    // A file that can't be opened at the moment must not be treated like a damaged one. If it were
    // moved away and replaced, the player would be missing after the obstacle is gone.
    EXPECT_FALSE(PlayerFile::open(next, file));
    remove(obstacle);
    PlayerFile::open(next, file);
    EXPECT_EQ(next.players.all().size(), 1u);
}

}  // namespace

}  // namespace localserver
