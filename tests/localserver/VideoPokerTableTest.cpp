/*
 * Runs a table of poker hands through VideoPokerRules. The game type selects the rules, rankOf
 * turns a hand into an index of their ranks, and payout turns that index and the coins into
 * winnings.
 */
#include "localserver/tables/VideoPokerTable.h"

#include <gtest/gtest.h>

namespace localserver {

namespace {

TEST(VideoPokerRulesTest, PayTheBestRank) {
    struct Case {
        int type;
        std::vector<int> hand;
        std::string_view name;
        // The payout is for all coins together: a royal flush gives 1000 for 4 coins (250 each),
        // but 4000 for 5 (800 each).
        int coins, pays;
    };
    // A card is 13 * suit + rank, with rank 0 for a two and 12 for an ace.
    const Case CASES[] = {
        {111, {8, 9, 10, 11, 12}, "Royal Flush", 5, 4000},
        {111, {8, 9, 10, 11, 12}, "Royal Flush", 4, 1000},
        {111, {9, 22, 1, 2, 30}, "Jacks or Better", 3, 3},
        {111, {8, 21, 1, 2, 30}, "", 5, 0},
        {111, {0, 13, 1, 14, 30}, "Two Pair", 1, 2},
        {112, {0, 13, 26, 39, 5}, "Four Deuces", 1, 200},
        {112, {8, 9, 10, 11, 12}, "Natural Royal Flush", 5, 4000},
        {112, {0, 9, 10, 11, 12}, "Wild Royal Flush", 1, 25},
        {112, {0, 13, 5, 18, 31}, "Five of a Kind", 1, 16},
        {112, {0, 12, 1, 2, 3}, "Straight Flush", 1, 10},
        {112, {0, 5, 18, 6, 19}, "Full House", 1, 4},
        {112, {0, 5, 19, 33, 8}, "Straight", 1, 2},
        {112, {0, 5, 21, 33, 12}, "", 1, 0},
        {113, {0, 13, 26, 39, 52}, "Four Deuces and Joker", 5, 10000},
        {113, {52, 0, 5, 18, 9}, "Four of a Kind", 1, 3},
    };
    for (const auto& [type, hand, name, coins, pays] : CASES) {
        const VideoPokerRules& rules = VideoPokerRules::of(type);
        // A negative rank means that the hand wins nothing. It can't be used as an index, but
        // payout must accept it and return 0.
        const int rank = rules.rankOf(hand);
        EXPECT_EQ(rank < 0 ? "" : rules.ranks[size_t(rank)].name, name);
        EXPECT_EQ(rules.payout(rank, coins), pays) << name;
    }
}

}  // namespace

}  // namespace localserver
