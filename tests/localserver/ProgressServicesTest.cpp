/*
 * Tests the daily wheel, leader lists, puzzles, gifts, offers and rewards, mostly by sending
 * requests as the player Ann and comparing the replies with her state. The services are built anew
 * for each request, so whatever must last between two requests is in the House or its players.
 * Tests move the clock with house.ahead for a jump or house.pass for a short wait. Amounts are in
 * hundredths of a chip: 100'00 is 100 chips.
 */
#include <gtest/gtest.h>

#include "localserver/House.h"
#include "localserver/Service.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

namespace {

using boost::json::value;

constexpr int64_t DAY = 24 * 60 * 60;

struct ProgressServices : testing::Test {
    // Adds Ann's session and some empty fields to those of the caller, finds the route by its path
    // and returns the parsed body of the answer. The path must belong to one of the services
    // joined here, because the route found also supplies the method.
    value request(std::string_view path, Request::Values fields = {}) {
        fields.emplace("session_token", ann.session);
        for (const char* name : {"customer_id", "skin_id", "skin_code", "clientapp"}) fields.emplace(name, "");
        Service service = progress(house);
        for (const Service& more :
             {accounts(house), friends(house), promotions(house), store(house), rewards(house), vendorGames(house)})
            std::ranges::copy(more, std::back_inserter(service));
        const auto route = std::ranges::find(service, path, &Route::path);
        return boost::json::parse(
            answer(service, {.method = std::string(route->method), .path = std::string(path), .fields = fields}).body);
    }

    House house;
    // Refers to a player inside the house, so house must be declared first.
    Player& ann = house.players.add("Ann", 100'00);
};

TEST_F(ProgressServices, AllowOneDailySpin) {
    const auto spin = [this] { return request("/customer/daily-spin"); };
    ann.progress.sessions = 1;
    EXPECT_EQ(spin().at("result"), 0) << "no daily wheel in the first session";
    ann.progress.sessions = 2;
    int days = 0;
    // The bonus grows by 500 chips a day. Moving the clock at the end of each round keeps the days
    // consecutive and leaves the test on a fourth day without a spin.
    for (const int bonus : {0, 500, 1000}) {
        SCOPED_TRACE(++days);
        const Chips before = ann.balance;
        const value won = spin();
        ASSERT_EQ(won.at("result"), 1);
        const value& payload = won.at("payload");
        EXPECT_EQ(payload.at("daysBonus"), bonus);
        const auto index = payload.at("winningIndex").to_number<size_t>();
        // The reply counts whole chips, the balance hundredths. A prize of 200 on the second day
        // would add 100 * (200 + 500) = 70'000, which is 700 chips.
        EXPECT_EQ(ann.balance - before, 100 * (payload.at("winningOptions").at(index).to_number<Chips>() + bonus));
        EXPECT_EQ(spin().at("result"), 0);
        house.ahead += DAY;
    }
    EXPECT_TRUE(ann.progress.badges.contains("early_bird.png")) << "for three days in a row";
    // At 500 chips for each day after the first, the seventh day gives 6 * 500 = 3000, and later
    // days give no more.
    ann.progress.wheelStreak = 100;
    EXPECT_EQ(spin().at("payload").at("daysBonus"), 3000) << "the bonus doesn't grow after a week";
    house.ahead += DAY;
    house.ahead += DAY;
    EXPECT_EQ(spin().at("payload").at("daysBonus"), 0) << "the series restarts after a missed day";
    // A free spin comes on top of the daily one, which has just been used, and lasts for a single
    // spin.
    ann.progress.freeSpins = 1;
    EXPECT_EQ(spin().at("result"), 1);
    EXPECT_EQ(spin().at("result"), 0);
}

TEST_F(ProgressServices, ShowOtherLeadersEachWeek) {
    const auto leaders = [this](const char* list) { return request("/lobby/get-global-stats").at("payload").at(list); };
    const value ofWeek = leaders("weekly_most_chips"), ofAllTimes = leaders("world_record_most_chips");
    EXPECT_NE(leaders("weekly_hands_spins").at(0).at("nickname"), leaders("weekly_biggest_win").at(0).at("nickname"));
    // Jumps to the start of the next week, whatever the day on which the test runs. The six days
    // added later stay within that week.
    house.ahead += 7 * DAY - house.secondOfWeek();
    const value ofSunday = leaders("weekly_most_chips");
    EXPECT_NE(ofSunday.at(0).at("nickname"), ofWeek.at(0).at("nickname"));
    EXPECT_EQ(leaders("world_record_most_chips"), ofAllTimes);
    house.ahead += 6 * DAY;
    const value ofSaturday = leaders("weekly_most_chips");
    EXPECT_EQ(ofSaturday.at(0).at("nickname"), ofSunday.at(0).at("nickname"));
    EXPECT_GT(ofSaturday.at(0).at("awardValue").as_int64(), ofSunday.at(0).at("awardValue").as_int64());

    house.recordRound(ann, 1'00, 0);
    Players::grant(ann, 5'000'000'00);
    EXPECT_EQ(leaders("weekly_most_chips").at(0).at("nickname"), "Ann") << "a purchase counts at once";
}

TEST_F(ProgressServices, RunOnePuzzleAtATime) {
    // The payload is an object if the puzzle was started, but a plain string if the start was
    // refused.
    const auto start = [this](const char* code) {
        return request("/lobby/collectible-game-start", {{"game_code", code}}).at("payload");
    };
    EXPECT_EQ(start("FAIR").at("game_name"), "A Night at the Fair");
    EXPECT_EQ(start("BALL"), "GAME_ALREADY_STARTED");
    // Pieces count from 0 here, while badgeOrder counts from 1: the second piece found, 4, is
    // reported as 5.
    ann.progress.puzzle->found = {1, 4};
    const value started = request("/lobby/customer-collectible-games").at("payload").at(0);
    EXPECT_EQ(started.at("found"), "2");
    const std::string id = value_to<std::string>(started.at("customer_collectible_game_id"));
    const value pieces =
        request("/lobby/collectible-game-pieces", {{"customer_collectible_game_id", id}}).at("payload");
    EXPECT_EQ(pieces.at("pieces").as_array().size(), 6u);
    EXPECT_EQ(pieces.at("customerPieces").at(1).at("badgeOrder"), 5);

    EXPECT_EQ(request("/lobby/collectible-game-cancel", {{"game_code", "FAIR"}}).at("result"), 1);
    start("BALL");
    // Nothing but the clock changes, so the puzzle has to expire without any action of the player.
    house.ahead += 14 * DAY;
    EXPECT_EQ(request("/lobby/customer-collectible-games").at("payload").as_array().size(), 0u);
    const value history = request("/lobby/collectible-game-history").at("payload");
    EXPECT_EQ(history.at(0).at("status"), "Expired") << "the latest puzzle must come first";
    EXPECT_EQ(history.at(1).at("status"), "Cancelled");
    EXPECT_EQ(history.at(1).at("collected"), "2");
}

TEST_F(ProgressServices, SendOneGiftADay) {
    Player& ben = house.players.add("Ben", 0);
    ben.networkId = "1002";
    ann.nickname = "Ann";
    // The second request comes on the same day and must bring Ben neither chips nor a
    // notification. The test adds no player for 1003, who must not prevent Ben's gift.
    for (int time = 0; time < 2; ++time) request("/facebook/gift-friends", {{"friends", "1002,1003"}});
    EXPECT_EQ(ben.balance, 500'00);
    ASSERT_EQ(ben.notifications.size(), 1u);
    EXPECT_EQ(ben.notifications[0].at("customField2"), "Ann");
}

TEST_F(ProgressServices, RewardTheSocialNetworkOnce) {
    for (int time = 0; time < 2; ++time)
        request("/authentication/connect-facebook", {{"uid", "1001"}, {"access_token", networkToken("1001")}});
    // 100 chips at the start and one reward of 25,000, although the account is connected twice.
    EXPECT_EQ(ann.balance, 25'100'00);
}

TEST_F(ProgressServices, OfferTheRewardsCardOnlyNowAndThen) {
    ann.hasOptedIn = true;
    const auto offers = [this] {
        return request("/pep/event", {{"event_uri", "/:login"}}).at("payload").at("offers").as_array().size();
    };
    EXPECT_EQ(offers(), 1u);
    EXPECT_EQ(request("/lobby/redeem-coupon", {{"coupon_code", "LUCKYOWL"}}).at("result"), 1);
    size_t later = 0;
    // The clock isn't moved, so the return of the card depends on the number of logins and not on
    // time.
    for (int login = 0; login < 8; ++login) later += offers();
    EXPECT_EQ(later, 2u) << "the card twice, and the coupon never again";
}

TEST_F(ProgressServices, WelcomePlayersBackAfterAMissedDay) {
    // The login request sends the same value as its uuid, which makes it Ann's login.
    ann.device = "phone";
    const auto logIn = [this](int days) {
        house.ahead += days * DAY;
        request("/authentication/login-guest", {{"uuid", "phone"}});
    };
    // Pairs of the days since the last login and the offers expected: one day away brings none,
    // two or seven bring one. Checking the notifications also removes them, so each round sees
    // only its own.
    for (const auto& [days, offers] : {std::pair{0, 0u}, {0, 0u}, {1, 0u}, {2, 1u}, {0, 0u}, {7, 1u}}) {
        logIn(days);
        EXPECT_EQ(request("/pep/check-notifications").at("payload").as_array().size(), offers)
            << days << " days after the last login";
    }
    logIn(2);
    logIn(2);
    EXPECT_EQ(ann.notifications.size(), 1u) << "the player hasn't seen the first offer yet";
}

TEST_F(ProgressServices, ShowWhichRewardsHaveExpired) {
    ann.rewardsCard = "70001980";
    ann.rewardPoints = 1'200;  // exactly the price
    request("/lobby/reward-store-claim", {{"account_number", ann.rewardsCard}, {"reward_id", "1"}});
    const auto status = [this] {
        return request("/lobby/reward-store-history").at("payload").at(0).at("customerRewardStatus");
    };
    EXPECT_EQ(status(), "CONFIRMED");
    house.ahead += 31 * DAY;
    EXPECT_EQ(status(), "EXPIRED");
}

TEST_F(ProgressServices, NotifyOncePerAchievement) {
    ann.networkId = "1001";
    // The puzzle ends in an hour, and the rounds are recorded without moving the clock, so it
    // can't expire before it is complete.
    ann.progress.puzzle = StartedPuzzle{.ends = house.now() + 60 * 60, .nextPiece = 20};
    for (int round = 0; round < 200; ++round) {
        house.recordRound(ann, 1'00, 2'00);
        // The badge must come in the very round that finishes the puzzle, neither earlier nor
        // later.
        ASSERT_EQ(ann.progress.badges.contains("good_eye.png"), ann.progress.finishedPuzzles == 1);
    }

    std::map<std::string, int> counts;
    for (const auto& one : ann.notifications) ++counts[value_to<std::string>(one.at("type"))];
    // 1,000 points reach level 6, and 6 pieces complete a puzzle. The badges are for the first win, 50 wins, the level
    // and the puzzle.
    EXPECT_EQ(counts, (std::map<std::string, int>{{"LOYALTY_NEW_TIER", 5},
                                                  {"COLLECTIBLE_PIECE_AWARDED", 6},
                                                  {"COLLECTIBLE_GAME_AWARDED", 1},
                                                  {"BAGDE_AWARDED", 4},
                                                  {"GIFT_RECEIVED", 2},
                                                  {"MESSAGE", 1}}));
    // 100 chips at the start, 1,000 times the level for levels 2 to 6, 2,000 for the puzzle and
    // two gifts of 500 make 23,100 chips. Bets and wins are missing from the sum because
    // recordRound doesn't move them.
    EXPECT_EQ(ann.balance, 100'00 + (2 + 3 + 4 + 5 + 6) * 1'000'00 + 2'000'00 + 2 * 500'00);
    EXPECT_FALSE(ann.progress.puzzle);
    EXPECT_EQ(ann.progress.puzzles.size(), 1u);

    const auto sent = [this] { return request("/pep/check-notifications").at("payload").as_array().size(); };
    EXPECT_EQ(sent(), 0u) << "a badge for a win must not appear before the result";
    house.pass(15);
    // The sum of the counts above: 5 + 6 + 1 + 4 + 2 + 1.
    EXPECT_EQ(sent(), 19u);

    // Without badges, the next play can earn one again and so has something to notify about.
    ann.progress.badges.clear();
    request("/guests/lucky-lanterns/play", {{"lantern", "0"}});
    EXPECT_EQ(sent(), 0u);
    house.pass(2);
    EXPECT_GT(sent(), 0u) << "Lucky Lanterns shows the result immediately";
}

TEST_F(ProgressServices, PayThePrizesOfLuckyLanterns) {
    house.hasPromotions = false;
    ann.balance = 5'000'00;
    for (int round = 0; round < 20; ++round) {
        const Chips before = ann.balance;
        const value reply = request("/guests/lucky-lanterns/play", {{"lantern", "0"}});
        // A play costs 100 chips, so one without a prize lowers the balance by 10'000. Twenty
        // plays cost 2,000 chips at most, which the 5,000 above cover.
        ASSERT_EQ(ann.balance, before + 100 * (reply.at("won").to_number<Chips>() - 100));
    }
    ann.balance = 99'00;
    request("/guests/lucky-lanterns/play", {{"lantern", "0"}});
    EXPECT_EQ(ann.balance, 99'00);
}

TEST_F(ProgressServices, AdviseOnlyPlayersWithoutAPuzzleToStartOne) {
    Player& ben = house.players.add("Ben", 100'00);
    // The puzzle runs for a day and its next piece is far off, so that Ben still has it after 110
    // rounds.
    ben.progress.puzzle = StartedPuzzle{.ends = house.now() + DAY, .nextPiece = 1'000};
    for (Player* const player : {&ann, &ben}) {
        for (int round = 0; round < 110; ++round) house.recordRound(*player, 1'00, 0);
        // One comparison serves both players: the newest notification must be the advice for Ann
        // and something else for Ben. back() needs at least one notification, so Ben must have
        // received others.
        EXPECT_EQ(player->notifications.back().at("type") == "MARKETING_MESSAGE", player == &ann);
    }
}

}  // namespace

}  // namespace localserver
