#pragma once

#include "core/ChipType.h"
#include "videopoker/VideoPokerLayout.h"
#include "videopoker/VideoPokerTextureManager.h"

namespace videopoker {

struct VideoPokerConstants {
    enum { JACKS_OR_BETTER = 111, DEUCES_WILD, DEUCES_AND_JOKER };
};

/// Five cards by their numbers, from left to right: see `table::PlayingCard`.
using Hand = std::vector<int>;

/// How an open table stands. Its controller owns it; everything on the table shares it.
struct VideoPokerConfig {
    static constexpr int UNKNOWN_NUM_COINS_PER_BET = -1, NUM_BETS = 5;
    enum GameState { GAMESTATE_IDLE, GAMESTATE_BETTING, GAMESTATE_DISCARDING, GAMESTATE_FINISHING_HAND };

    VideoPokerLayout layout;
    VideoPokerTextureManager textureManager;
    std::string dialogID, gameName, currency, handID;
    bool fourColorsDeck = false;
    /// Between the turns of one card and the next.
    double cardFlipDelay = 0.1;

    /// What can be bet: so many coins of one of these values.
    std::vector<int> coins;
    std::vector<core::ChipType> stakes;
    size_t currentCoinsPerBetIndex = 0, currentStakeIndex = 0;

    int currentCoinsPerBet() const {
        return coins.empty() ? UNKNOWN_NUM_COINS_PER_BET : coins[currentCoinsPerBetIndex];
    }
    std::optional<core::ChipType> currentStake() const {
        return stakes.empty() ? std::nullopt : std::optional(stakes[currentStakeIndex]);
    }
    bool isMaxBet() const { return !coins.empty() && currentCoinsPerBet() == coins.back(); }
    // After the last comes the first, and the other way round.
    void moveBet(int by) { move(currentCoinsPerBetIndex, coins.size(), by); }
    void moveStake(int by) { move(currentStakeIndex, stakes.size(), by); }
    void moveToLastBet() { currentCoinsPerBetIndex = coins.empty() ? 0 : coins.size() - 1; }

    GameState gameState = GAMESTATE_IDLE;
    core::ChipType balance, winningValue;
    /// Empty when nothing was won, and once it was shown.
    std::string winningHandRank;
    /// The player has seen how the last hand ended. After a lost line the table tells it again.
    bool isResultShown = false;
    /// With which the hand is played: others may be chosen meanwhile.
    int coinsOfHand = 0;

    /// Nobody throws these away.
    std::vector<Hand> specialHandsToHold{
        {8, 9, 10, 11, 12}, {21, 22, 23, 24, 25}, {34, 35, 36, 37, 38}, {47, 48, 49, 50, 51}};
    /// The same, when all coins were bet.
    std::vector<Hand> maxBetHandsToHold;

private:
    static void move(size_t& index, size_t count, int by) {
        if (count > 0) index = (index + count + size_t(by)) % count;
    }
};

}  // namespace videopoker
