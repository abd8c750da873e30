/*
 * Answers the app's requests about the daily wheel, puzzles, badges and leaderboards. Requests
 * pass through `about`, which calls `endExpiredPuzzle` before the handler, so handlers look at the
 * puzzle only after that step. The state lives in the player's `progress`: a spin counts the day,
 * grants the chips and then runs the round rewards, while the puzzle handlers share one optional
 * puzzle and a list of past ones. Leaderboards are not stored but computed for each request, from
 * the players' results and the scaled values of simulated players. Balances and wins are kept in
 * hundredths of a chip and divided by 100 for the app.
 */
#include <random>

#include "localserver/Achievements.h"
#include "localserver/Games.h"
#include "localserver/Puzzles.h"
#include "localserver/Rewarding.h"
#include "localserver/Service.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

namespace {

using namespace boost;

// ---------------------------------------------------------------- daily wheel

/// The prizes around the wheel, in whole chips.
constexpr std::array<int, 10> WHEEL_PRIZES{1000, 2500, 1250, 5000, 1500, 3000, 1000, 10000, 2000, 4000};
// Whole chips, like the prizes. The day bonus starts with the second day in a row and stops
// growing at MAX_BONUS_DAYS, so it is at most 500 * 6 = 3000.
constexpr int FRIEND_BONUS = 100, DAY_BONUS = 500, CARD_BONUS = 2'500, MAX_BONUS_DAYS = 7;

/// There is no spin in a player's first session, because it shows the tutorial.
bool isSpinDue(const House& house, const Player& player) {
    const auto& progress = player.progress;
    return house.hasPromotions && progress.sessions > 1 &&
           (progress.lastWheelDay < house.localTime() / House::DAY || progress.freeSpins > 0);
}

// Call this only after `isSpinDue`: for a second spin on the same day, it takes a free spin
// without checking that one is left. The first spin of a day leaves `freeSpins` alone, even if
// there are some.
void countDay(const House& house, Progress& progress) {
    const int64_t today = house.localTime() / House::DAY;
    if (progress.lastWheelDay == today) {
        --progress.freeSpins;
        return;
    }
    // The streak goes on only if the last counted day was yesterday. With day 100 and a streak of
    // 3 stored, a spin on day 101 makes it 4, but a spin on day 102 starts again at 1.
    progress.wheelStreak = progress.lastWheelDay == today - 1 ? progress.wheelStreak + 1 : 1;
    progress.lastWheelDay = today;
}

/// The prize is granted immediately, before the app has shown the spin.
Reply spin(const House& house, Player& player) {
    if (!isSpinDue(house, player)) return refusal("NO_SPIN_DUE");
    // This must come before the day bonus is worked out, which reads the streak updated here. A
    // free spin doesn't change the streak, so it brings the same day bonus as the first spin of
    // that day.
    countDay(house, player.progress);
    static std::random_device chance;
    const size_t winner = chance() % WHEEL_PRIZES.size();
    const int friends = player.networkId.empty() ? 0 : FRIEND_BONUS * int(PLAYER_NAMES.size() - 1);
    const int days = DAY_BONUS * (std::min(player.progress.wheelStreak, MAX_BONUS_DAYS) - 1);
    const int card = player.rewardsCard.empty() ? 0 : CARD_BONUS;
    // The sum is in whole chips, the balance in hundredths. A prize of 2500 with a streak of 3, a
    // card and no `networkId` gives 2500 + 1000 + 2500 = 6000 chips, granted as 600,000.
    Players::grant(player, 100 * Chips(WHEEL_PRIZES[winner] + friends + days + card));
    // A spin can earn a badge, like a free round of a game.
    rewardRound(house, player, 0);
    // `winningIndex` counts from 0 within `winningOptions`. These are sent in the order of
    // WHEEL_PRIZES, so the index means the prize that was granted.
    return success({{"winningIndex", winner},
                    {"winningOptions", json::array(WHEEL_PRIZES.begin(), WHEEL_PRIZES.end())},
                    {"friendsBonus", friends},
                    {"daysBonus", days},
                    {"tovraBonus", card},
                    {"levelBonus", 0}});
}

// ---------------------------------------------------------------- puzzles

std::string iconOf(const Puzzle& puzzle) { return std::string(findGame(puzzle.game)->picture); }

// Numbers the pieces from 1 by their position. The same number is part of the picture's file name,
// so a new order of the pieces also needs renamed pictures.
json::array piecesOf(const Puzzle& puzzle) {
    json::array pieces;
    for (const auto& [name, description] : puzzle.pieces) {
        const std::string order = std::to_string(pieces.size() + 1);
        pieces.push_back({{"badgeOrder", order},
                          {"filename", "collectibles/" + std::string(puzzle.pictures) + "_" + order + ".png"},
                          {"name", name},
                          {"description", description},
                          {"imagepath", iconOf(puzzle)}});
    }
    return pieces;
}

// The whole catalogue, without regard to the player. The award loses any fraction of a chip:
// 1,250,050 hundredths become "12500.00".
Reply puzzles() {
    json::array list;
    for (const Puzzle& puzzle : PUZZLES)
        list.push_back({{"collectible_game_id", std::to_string(list.size() + 1)},
                        {"game_code", puzzle.code},
                        {"name", puzzle.name},
                        {"expirationperiod", std::to_string(puzzle.days)},
                        {"awardAmount", std::to_string(puzzle.award / 100) + ".00"},
                        {"imagepath", "games_small/" + iconOf(puzzle)},
                        {"lastChanceActive", false},
                        {"pieces", piecesOf(puzzle)}});
    return success(std::move(list));
}

// The app gets a list, but it has one entry at most, because a player has one puzzle at a time.
// The puzzle is stored as an index into PUZZLES, so a new order of that table would turn a running
// puzzle into another.
Reply startedPuzzles(const House& house, const Player& player) {
    const auto& started = player.progress.puzzle;
    if (!started) return success(json::array());
    return success(json::array{{{"game_code", PUZZLES[started->puzzle].code},
                                {"found", std::to_string(started->found.size())},
                                {"customer_collectible_game_id", std::to_string(started->id)},
                                {"time_remaining", started->ends - house.now()}}});
}

// A running puzzle is not replaced: the reply is then still a success, but carries a text instead
// of the new puzzle's data. An unknown code is refused before anything changes.
Reply startPuzzle(const House& house, Player& player, const Request& request) {
    if (player.progress.puzzle) return success("GAME_ALREADY_STARTED");
    const auto puzzle = std::ranges::find(PUZZLES, request.field("game_code"), &Puzzle::code);
    if (puzzle == PUZZLES.end()) return refusal("UNKNOWN");
    // One more than the length of the history: after two past puzzles, the new one is number 3.
    // Ids therefore differ only if the former puzzle has been added to the history before the next
    // one starts.
    const int number = int(player.progress.puzzles.size()) + 1;
    player.progress.puzzle = StartedPuzzle{.puzzle = size_t(puzzle - PUZZLES.begin()),
                                           .id = number,
                                           .ends = house.now() + puzzle->days * House::DAY,
                                           .nextPiece = nextPieceAfter(player.progress.rounds)};
    return success({{"id", std::to_string(number)}, {"game_code", puzzle->code}, {"game_name", puzzle->name}});
}

// The code must be that of the running puzzle, so a request meant for another puzzle doesn't end
// this one.
Reply cancelPuzzle(const House& house, Player& player, const Request& request) {
    const auto& started = player.progress.puzzle;
    if (!started || PUZZLES[started->puzzle].code != request.field("game_code")) return refusal("UNKNOWN");
    endPuzzle(house, player, "Cancelled");
    return success(nullptr);
}

// Here the request names the puzzle by its id, not by its code. The reply has all pieces of the
// puzzle, and beside them the numbers of those found.
Reply puzzlePieces(const Player& player, const Request& request) {
    const auto& started = player.progress.puzzle;
    if (!started || std::to_string(started->id) != request.field("customer_collectible_game_id"))
        return refusal("UNKNOWN");
    json::array pieces = piecesOf(PUZZLES[started->puzzle]), found;
    // `found` holds positions from 0, but the app counts from 1: position 2 is reported as 3. A
    // missing piece stays in the list, with a hint added to its description in this reply only.
    for (int piece = 0; piece < int(pieces.size()); ++piece)
        if (started->found.contains(piece))
            found.push_back(json::object{{"badgeOrder", piece + 1}});
        else
            pieces[size_t(piece)].at("description").as_string() += "\n\nYou'll find this piece while you play.";
    return success({{"pieces", pieces}, {"customerPieces", found}});
}

/// The latest first: the app shows only five without scrolling.
Reply pastPuzzles(const Player& player) {
    const json::array& puzzles = player.progress.puzzles;
    return success(json::array(puzzles.rbegin(), puzzles.rend()));
}

// ---------------------------------------------------------------- achievements

Reply achievements(const Player& player) {
    // A badge is stored under the name of its picture, so renaming a picture in ACHIEVEMENTS would
    // make it look unearned to players who have it.
    json::array list;
    for (const Achievement& one : ACHIEVEMENTS)
        list.push_back({{"name", one.name},
                        {"action", one.action},
                        {"filename", one.picture},
                        {"earned", player.progress.badges.contains(std::string(one.picture))}});
    return success({{"earned_count", player.progress.badges.size()}, {"achievements", list}});
}

// ---------------------------------------------------------------- leaderboards

/// A leaderboard with the best values of simulated players.
struct Leaderboard {
    std::string_view name;
    // In the unit that `scoreOf` returns, which is rounds or whole chips, whereas Week keeps chips
    // in hundredths.
    int64_t thisWeek, ever;
    int64_t (*scoreOf)(const Week& results);
};
// The position in this table helps to choose the names in `leadersOf`, which works it out from the
// address. Pass elements on by reference: a copy would have no position.
constexpr Leaderboard LEADERBOARDS[] = {
    {"hands_spins", 4'812, 92'407, [](const Week& results) -> int64_t { return results.rounds; }},
    {"biggest_win", 640'000, 5'250'000, [](const Week& results) { return results.biggestWin / 100; }},
    {"most_chips", 2'930'000, 18'400'000, [](const Week& results) { return results.highestBalance / 100; }},
};

/// The player's results in the current week, or in all weeks.
Week resultsOf(const House& house, const Player& player, bool isWeekly) {
    // The totals are put into a Week so that `scoreOf` can read both kinds of results. The values
    // follow the order of its fields; the 0 is no real week number here.
    if (!isWeekly) return {0, player.progress.rounds, player.highestBalance, player.biggestWin};
    // The stored week may be over. Its results are then replaced by a fresh Week, so they don't
    // appear in the new week's lists.
    return player.week.number == house.week() ? player.week : Week();
}

/// The best value of the simulated players. In a weekly leaderboard, it grows from Sunday to Sunday.
int64_t bestOf(const House& house, const Leaderboard& leaderboard, bool isWeekly) {
    if (!isWeekly) return leaderboard.ever;
    // One day is added to both the elapsed time and the length of the week, so a week starts at an
    // eighth of the target instead of 0. For 640,000, that is 80,000 on Sunday at midnight and
    // 320,000 three days later.
    return leaderboard.thisWeek * (house.secondOfWeek() + House::DAY) / (House::WEEK + House::DAY);
}

/// Twelve simulated players, and all real players with a value above 0.
json::array leadersOf(const House& house, const Leaderboard& leaderboard, bool isWeekly) {
    constexpr size_t BOT_COUNT = 12;
    const int64_t best = bestOf(house, leaderboard, isWeekly);
    struct Leader {
        int64_t score;
        std::string name;
        int avatar;
    };
    std::vector<Leader> leaders;
    // Each list and each week has other leaders.
    const size_t first = 10 * size_t(&leaderboard - LEADERBOARDS) + size_t(isWeekly ? house.week() : 0);
    // Goes round PLAYER_NAMES in steps of 7. The avatar depends on the position of the name, so a
    // simulated player has the same one in each list. The scores fall by smaller and smaller
    // steps: with a best value of 5,250,000, the second has 4,729,729 and the twelfth 2,375,565.
    for (size_t i = 0; i < BOT_COUNT; ++i) {
        const size_t person = (first + i * 7) % PLAYER_NAMES.size();
        leaders.push_back({best * 100 / int64_t(100 + 11 * i), std::string(PLAYER_NAMES[person]), int(person) + 1});
    }
    for (const Player& player : house.players.all())
        if (const int64_t score = leaderboard.scoreOf(resultsOf(house, player, isWeekly)); score > 0)
            leaders.push_back({score, player.nickname.empty() ? player.name : player.nickname, player.avatar});
    // The sort is stable, so equal scores keep the order in which they were added, and simulated
    // players stand before real ones.
    std::ranges::stable_sort(leaders, std::greater{}, &Leader::score);
    json::array list;
    for (const auto& [score, name, avatar] : leaders)
        list.push_back(json::object{{"nickname", name}, {"awardValue", score}, {"avatar_id", avatar}});
    return list;
}

// Six lists in one reply, since each leaderboard has a weekly and an all-time form. The key is a
// prefix and the leaderboard's name.
Reply globalStats(const House& house) {
    json::object lists;
    for (const Leaderboard& leaderboard : LEADERBOARDS) {
        lists["weekly_" + std::string(leaderboard.name)] = leadersOf(house, leaderboard, true);
        lists["world_record_" + std::string(leaderboard.name)] = leadersOf(house, leaderboard, false);
    }
    return success(std::move(lists));
}

}  // namespace

/// The daily wheel, puzzles, achievements and leaderboards.
Service progress(House& house) {
    // Every route below uses this wrapper, even those without puzzles, so any of these requests
    // can end an expired one. The handlers keep a reference to the house, which must therefore
    // outlive the service.
    const auto about = [&house](auto answer) {
        return forPlayer(house, [&house, answer](Player& player, const Request& request) {
            endExpiredPuzzle(house, player);
            return answer(player, request);
        });
    };
    const auto session = sessionAnd({});
    return {
        {"POST", "/customer/daily-spin", session,
         about([&house](Player& player, const Request&) { return spin(house, player); })},
        {"GET", "/lobby/collectible-games", session, about([](Player&, const Request&) { return puzzles(); })},
        {"GET", "/lobby/customer-collectible-games", session,
         about([&house](Player& player, const Request&) { return startedPuzzles(house, player); })},
        {"POST", "/lobby/collectible-game-start", sessionAnd({"game_code"}),
         about([&house](Player& player, const Request& r) { return startPuzzle(house, player, r); })},
        {"POST", "/lobby/collectible-game-cancel", sessionAnd({"game_code"}),
         about([&house](Player& player, const Request& r) { return cancelPuzzle(house, player, r); })},
        {"GET", "/lobby/collectible-game-pieces", sessionAnd({"customer_collectible_game_id"}), about(puzzlePieces)},
        {"GET", "/lobby/collectible-game-history", session,
         about([](Player& player, const Request&) { return pastPuzzles(player); })},
        {"GET", "/lobby/get-global-stats", session,
         about([&house](Player&, const Request&) { return globalStats(house); })},
        {"GET", "/customer/achievements", session,
         about([](Player& player, const Request&) { return achievements(player); })},
    };
}

}  // namespace localserver
