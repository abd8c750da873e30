#include "localserver/Rewarding.h"

#include "localserver/Achievements.h"
#include "localserver/Puzzles.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

namespace {

/// In whole chips with two decimals: "2000.00".
std::string plainText(Chips chips) { return std::to_string(chips / 100) + ".00"; }

/// Sends two notifications, each once: a coupon, and the advice to start a puzzle.
void sendScheduledNotification(Player& player) {
    constexpr int COUPON_ROUND = 40, PUZZLE_ROUND = 110;
    const auto& progress = player.progress;
    if (progress.rounds == COUPON_ROUND)
        Players::notify(player, {{"type", "MESSAGE"}, {"notificationImage", "see_you_soon.png"}});
    const bool hasStartedPuzzle = progress.puzzle || !progress.puzzles.empty();
    if (progress.rounds == PUZZLE_ROUND && !hasStartedPuzzle)
        Players::notify(player, {{"type", "MARKETING_MESSAGE"}, {"notificationImage", "puzzles.png"}});
}

void rewardAchievements(Player& player, Chips stake) {
    for (const Achievement& one : ACHIEVEMENTS)
        if (one.isReached(player, stake) && player.progress.badges.emplace(one.picture).second)
            Players::notify(player, {{"type", "BAGDE_AWARDED"},
                                     {"customField2", one.name},
                                     {"customField3", one.action},
                                     {"customField4", one.picture},
                                     {"customField6", one.description}});
}

void finishPuzzle(const House& house, Player& player) {
    const size_t number = player.progress.puzzle->puzzle;
    const Puzzle& puzzle = PUZZLES[number];
    endPuzzle(house, player, "Completed");
    ++player.progress.finishedPuzzles;
    Players::grant(player, puzzle.award);
    Players::notify(player, {{"type", "COLLECTIBLE_GAME_AWARDED"},
                             {"customField1", std::to_string(number + 1)},
                             {"customField2", puzzle.name},
                             {"customField5", toText(puzzle.award) + " chips"}});
}

void findPiece(const House& house, Player& player) {
    endExpiredPuzzle(house, player);
    auto& started = player.progress.puzzle;
    if (!started || player.progress.rounds < started->nextPiece) return;
    started->nextPiece = nextPieceAfter(player.progress.rounds);
    const Puzzle& puzzle = PUZZLES[started->puzzle];
    int piece = player.progress.rounds % int(puzzle.pieces.size());
    while (!started->found.insert(piece).second) piece = (piece + 1) % int(puzzle.pieces.size());
    const std::string picture = std::string(puzzle.pictures) + "_" + std::to_string(piece + 1) + ".png";
    Players::notify(player, {{"type", "COLLECTIBLE_PIECE_AWARDED"},
                             {"customField2", puzzle.name},
                             {"customField4", "collectibles/" + picture}});
    if (started->found.size() == puzzle.pieces.size()) finishPuzzle(house, player);
}

/// Simulates a gift from a friend in the social network every 75 rounds.
void sendFriendGift(Player& player) {
    constexpr int ROUNDS_BETWEEN_GIFTS = 75;
    if (player.networkId.empty() || player.progress.rounds % ROUNDS_BETWEEN_GIFTS != 0) return;
    const size_t number = size_t(player.progress.rounds / ROUNDS_BETWEEN_GIFTS) % PLAYER_NAMES.size();
    receiveGift(player, PLAYER_NAMES[number]);
}

}  // namespace

void welcomeBack(const House& house, Player& player) {
    auto& promotions = player.promotions;
    const int64_t today = house.localTime() / House::DAY, last = std::exchange(promotions.lastLoginDay, today);
    if (!house.hasPromotions || last == 0 || last >= today - 1 || promotions.used.contains(WELCOME_BACK)) return;
    // At the last visit, the player may have closed the app before the offer was shown.
    if (std::ranges::any_of(player.notifications, [](const auto& one) { return one.at("type") == "MARKETING_OFFER"; }))
        return;
    Players::notify(
        player, {{"type", "MARKETING_OFFER"}, {"campaignId", WELCOME_BACK}, {"notificationImage", "welcome_back.png"}});
}

void rewardLevel(Player& player) {
    const int level = levelFor(player.loyaltyPoints);
    Players::grant(player, chipsFor(level));
    player.rewardPoints += rewardPointsFor(level);
    Players::notify(player, {{"type", "LOYALTY_NEW_TIER"},
                             {"customField4", plainText(chipsFor(level))},
                             {"customField5", std::to_string(level)},
                             {"customField6", std::to_string(rewardPointsFor(level))}});
}

void rewardRound(const House& house, Player& player, Chips stake) {
    // Free rounds have no stake and don't count.
    if (stake > 0) findPiece(house, player);
    // A finished puzzle earns a badge.
    rewardAchievements(player, stake);
    if (stake <= 0) return;
    sendFriendGift(player);
    sendScheduledNotification(player);
}

void receiveGift(Player& player, std::string_view sender) {
    constexpr Chips GIFT = 500'00;
    Players::grant(player, GIFT);
    Players::notify(
        player, {{"type", "GIFT_RECEIVED"}, {"customField1", std::to_string(GIFT / 100)}, {"customField2", sender}});
}

int nextPieceAfter(int rounds) { return rounds + 20 + rounds * 7 % 11; }

void endExpiredPuzzle(const House& house, Player& player) {
    if (player.progress.puzzle && player.progress.puzzle->ends <= house.now()) endPuzzle(house, player, "Expired");
}

void endPuzzle(const House& house, Player& player, std::string_view status) {
    const StartedPuzzle ended = *std::exchange(player.progress.puzzle, std::nullopt);
    const Puzzle& puzzle = PUZZLES[ended.puzzle];
    char date[] = "2016-05-17 15:08:35";
    const std::time_t end = std::min(house.now(), ended.ends);
    std::strftime(date, sizeof date, "%Y-%m-%d %H:%M:%S", std::localtime(&end));
    player.progress.puzzles.push_back({{"name", puzzle.name},
                                       {"collected", std::to_string(ended.found.size())},
                                       {"days_to_complete", std::to_string(puzzle.days)},
                                       {"date", date},
                                       {"status", status}});
}

}  // namespace localserver
