#include <random>

#include "localserver/Achievements.h"
#include "localserver/Games.h"
#include "localserver/People.h"
#include "localserver/Puzzles.h"
#include "localserver/Rewarding.h"
#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

// ---------------------------------------------------------------- daily wheel

/// The prizes around the wheel, in whole chips.
constexpr std::array<int, 10> FIELDS{1000, 2500, 1250, 5000, 1500, 3000, 1000, 10000, 2000, 4000};
constexpr int A_FRIEND = 100, A_DAY = 500, A_CARD = 2'500, MOST_DAYS = 7;

/// There is no spin in a player's first session, because it shows the tutorial.
bool isSpinDue(const House& house, const Player& player) {
    const auto& progress = player.progress;
    return house.surprises && progress.sessions > 1 &&
           (progress.wheelDay < house.now() / House::DAY || progress.freeSpins > 0);
}

void countDay(const House& house, Progress& progress) {
    const int64_t today = house.now() / House::DAY;
    if (progress.wheelDay == today) {
        --progress.freeSpins;
        return;
    }
    progress.wheelDays = progress.wheelDay == today - 1 ? progress.wheelDays + 1 : 1;
    progress.wheelDay = today;
}

/// The prize is granted immediately, before the app has shown the spin.
Reply spin(const House& house, Player& player) {
    if (!isSpinDue(house, player)) return refusal("NO_SPIN_DUE");
    countDay(house, player.progress);
    static std::mt19937 chance{std::random_device()()};
    const size_t winner = chance() % FIELDS.size();
    const int friends = player.networkId.empty() ? 0 : A_FRIEND * int(PEOPLE.size() - 1);
    const int days = A_DAY * (std::min(player.progress.wheelDays, MOST_DAYS) - 1);
    const int card = player.rewardsCard.empty() ? 0 : A_CARD;
    Players::grant(player, 100 * Chips(FIELDS[winner] + friends + days + card));
    return success({{"winningIndex", winner},
                    {"winningOptions", json::array(FIELDS.begin(), FIELDS.end())},
                    {"friendsBonus", friends},
                    {"daysBonus", days},
                    {"tovraBonus", card},
                    {"levelBonus", 0}});
}

// ---------------------------------------------------------------- puzzles

std::string iconOf(const Puzzle& puzzle) { return std::string(findGame(puzzle.game)->picture); }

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

Reply startedPuzzles(const House& house, const Player& player) {
    const auto& started = player.progress.puzzle;
    if (!started) return success(json::array());
    return success(json::array{{{"game_code", PUZZLES[started->puzzle].code},
                                {"found", std::to_string(started->found.size())},
                                {"customer_collectible_game_id", std::to_string(started->id)},
                                {"time_remaining", started->ends - house.now()}}});
}

Reply startPuzzle(const House& house, Player& player, const Request& request) {
    if (player.progress.puzzle) return success("GAME_ALREADY_STARTED");
    const auto puzzle = std::ranges::find(PUZZLES, request.field("game_code"), &Puzzle::code);
    if (puzzle == PUZZLES.end()) return refusal("UNKNOWN");
    static int number = 0;
    player.progress.puzzle = Collection{.puzzle = size_t(puzzle - PUZZLES.begin()),
                                        .id = ++number,
                                        .ends = house.now() + puzzle->days * House::DAY,
                                        .nextPiece = nextPieceAfter(player.progress.rounds)};
    return success({{"id", std::to_string(number)}, {"game_code", puzzle->code}, {"game_name", puzzle->name}});
}

Reply cancelPuzzle(const House& house, Player& player, const Request& request) {
    const auto& started = player.progress.puzzle;
    if (!started || PUZZLES[started->puzzle].code != request.field("game_code")) return refusal("UNKNOWN");
    endPuzzle(house, player, "Cancelled");
    return success(nullptr);
}

Reply puzzlePieces(const Player& player, const Request& request) {
    const auto& started = player.progress.puzzle;
    if (!started || std::to_string(started->id) != request.field("customer_collectible_game_id"))
        return refusal("UNKNOWN");
    json::array found;
    for (const int piece : started->found) found.push_back(json::object{{"badgeOrder", piece + 1}});
    return success({{"pieces", piecesOf(PUZZLES[started->puzzle])}, {"customerPieces", found}});
}

// ---------------------------------------------------------------- achievements

Reply achievements(const Player& player) {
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
struct Contest {
    std::string_view name;
    int64_t thisWeek, ever;
    int64_t (*figureOf)(const Player& player);
};
constexpr Contest CONTESTS[] = {
    {"hands_spins", 4'812, 92'407, [](const Player& player) -> int64_t { return player.progress.rounds; }},
    {"biggest_win", 640'000, 5'250'000, [](const Player& player) { return player.biggestWin / 100; }},
    {"most_chips", 2'930'000, 18'400'000, [](const Player& player) { return player.mostChips / 100; }},
};

/// Twelve simulated players, and all real players with a value above 0.
json::array leadersOf(House& house, const Contest& contest, int64_t best) {
    constexpr size_t REGULARS = 12;
    struct Leader {
        int64_t figure;
        std::string name;
        int avatar;
    };
    std::vector<Leader> leaders;
    const size_t first = contest.name.size() * 5;
    for (size_t i = 0; i < REGULARS; ++i) {
        const size_t person = (first + i * 7) % PEOPLE.size();
        leaders.push_back({best * 100 / int64_t(100 + 11 * i), std::string(PEOPLE[person]), int(person) + 1});
    }
    house.players.find([&](const Player& player) {
        if (const int64_t figure = contest.figureOf(player); figure > 0)
            leaders.push_back({figure, player.nickname.empty() ? player.name : player.nickname, player.avatar});
        return false;
    });
    std::ranges::stable_sort(leaders, std::greater{}, &Leader::figure);
    json::array list;
    for (const auto& [figure, name, avatar] : leaders)
        list.push_back(json::object{{"nickname", name}, {"awardValue", figure}, {"avatar_id", avatar}});
    return list;
}

Reply globalStats(House& house) {
    json::object lists;
    for (const Contest& contest : CONTESTS) {
        lists["weekly_" + std::string(contest.name)] = leadersOf(house, contest, contest.thisWeek);
        lists["world_record_" + std::string(contest.name)] = leadersOf(house, contest, contest.ever);
    }
    return success(std::move(lists));
}

}  // namespace

/// The daily wheel, puzzles, achievements and leaderboards.
Service progress(House& house) {
    const auto about = [&house](auto answer) {
        return forPlayer(house, [&house, answer](Player& player, const Request& request) {
            endLatePuzzle(house, player);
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
         about([](Player& player, const Request&) { return success(player.progress.puzzles); })},
        {"GET", "/lobby/get-global-stats", session,
         about([&house](Player&, const Request&) { return globalStats(house); })},
        {"GET", "/customer/achievements", session,
         about([](Player& player, const Request&) { return achievements(player); })},
    };
}

}  // namespace localserver
