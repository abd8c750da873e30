#pragma once

#include "core/ChipType.h"
#include "videopoker/VideoPokerLayout.h"
#include "videopoker/VideoPokerTextureManager.h"

namespace videopoker {

struct VideoPokerConstants {
    enum { JACKS_OR_BETTER = 111, DEUCES_WILD, DEUCES_AND_JOKER };
};

/// The numbers of five cards, from left to right. See `table::PlayingCard`.
using Hand = std::vector<int>;

/// The settings and the state of a table. Owned by the controller, and shared by all parts of the game.
struct VideoPokerConfig {
    static constexpr int UNKNOWN_NUM_COINS_PER_BET = -1, NUM_BETS = 5;
    enum GameState { GAMESTATE_IDLE, GAMESTATE_BETTING, GAMESTATE_DISCARDING, GAMESTATE_FINISHING_HAND };

    VideoPokerLayout layout;
    VideoPokerTextureManager textureManager;
    std::string dialogID, gameName, currency, handID;
    bool fourColorsDeck = false;
    /// The delay between the turns of two cards, in seconds.
    double cardFlipDelay = 0.1;

    /// The possible numbers of coins, and the possible values of a coin.
    std::vector<int> coins;
    std::vector<ChipType> stakes;
    size_t currentCoinsPerBetIndex = 0, currentStakeIndex = 0;

    int currentCoinsPerBet() const {
        return coins.empty() ? UNKNOWN_NUM_COINS_PER_BET : coins[currentCoinsPerBetIndex];
    }
    std::optional<ChipType> currentStake() const {
        return stakes.empty() ? std::nullopt : std::optional(stakes[currentStakeIndex]);
    }
    bool isMaxBet() const { return !coins.empty() && currentCoinsPerBet() == coins.back(); }
    // The selection wraps around at both ends.
    void moveBet(int by) { move(currentCoinsPerBetIndex, coins.size(), by); }
    void moveStake(int by) { move(currentStakeIndex, stakes.size(), by); }
    void moveToLastBet() { currentCoinsPerBetIndex = coins.empty() ? 0 : coins.size() - 1; }

    GameState gameState = GAMESTATE_IDLE;
    ChipType balance, winningValue;
    /// Empty if nothing was won, and after the win has been shown.
    std::string winningHandRank;
    /// True after the result of the last hand has been shown. The server sends the result again after a reconnect.
    bool isResultShown = false;
    /// The number of coins that were bet on the current hand. The player may already have selected another number.
    int coinsOfHand = 0;

    /// Hands that are held automatically: the royal flushes.
    std::vector<Hand> specialHandsToHold{
        {8, 9, 10, 11, 12}, {21, 22, 23, 24, 25}, {34, 35, 36, 37, 38}, {47, 48, 49, 50, 51}};
    /// More hands that are held automatically if the maximum number of coins was bet.
    std::vector<Hand> maxBetHandsToHold;

private:
    static void move(size_t& index, size_t count, int by) {
        if (count > 0) index = (index + count + size_t(by)) % count;
    }
};

}  // namespace videopoker
