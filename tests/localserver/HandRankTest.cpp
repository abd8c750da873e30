/*
 * Checks `bestOf`, which finds the best poker hand among five to seven cards. One test walks
 * through a list of rising hands and compares each with the one before, and the other counts the
 * categories of all five-card hands.
 */
#include "localserver/HandRank.h"

#include <gtest/gtest.h>

#include "localserver/Deck.h"

namespace localserver {

namespace {

/// Parses cards such as "Kh Td 2c".
std::vector<int> cardsOf(std::string_view text) {
    // A card is its suit times 13 plus its rank, so `2c` is 0 and `Kh` is 2 * 13 + 11 = 37. Each
    // card takes two letters and one separator.
    std::vector<int> cards;
    for (size_t at = 0; at < text.size(); at += 3)
        cards.push_back(
            int(std::string_view("cshd").find(text[at + 1]) * 13 + std::string_view("23456789TJQKA").find(text[at])));
    return cards;
}

TEST(HandRankTest, ComparesHands) {
    struct Hand {
        const char* cards;
        HandRank::Category category;
    };
    // Keep the rows in strictly rising order, also within a category. An ace counts low in `Ac 2d
    // 3h 4s 5c`, which therefore loses to the straight up to six, even with a pair of kings beside
    // it. Of two triples, the lower one serves as the pair of a full house.
    constexpr Hand ASCENDING[] = {
        {"7c 5d 4c 3c 2c", HandRank::HIGH_CARD},
        {"Ac Kd 9h 7s 5c 3d 2h", HandRank::HIGH_CARD},
        {"Ac Kd 9h 8s 2c 3d 4h", HandRank::HIGH_CARD},
        {"2c 2d 5h 4s 3c", HandRank::PAIR},
        {"Tc Td Ah 4s 3c", HandRank::PAIR},
        {"Tc Td Ah 5s 3c", HandRank::PAIR},
        {"3c 3d 2h 2s Ac", HandRank::TWO_PAIR},
        {"Kc Kd 4h 4s 3c 3d 2h", HandRank::TWO_PAIR},
        {"Kc Kd 4h 4s 3c 3d Ah", HandRank::TWO_PAIR},
        {"2c 2d 2h 5s 3c", HandRank::THREE_OF_A_KIND},
        {"Ac 2d 3h 4s 5c Kd Kh", HandRank::STRAIGHT},
        {"Ac 2d 3h 4s 5c 6d Kh", HandRank::STRAIGHT},
        {"Ac Kd Qh Js Tc Td Th", HandRank::STRAIGHT},
        {"7h 5h 4h 3h 2h 6c 8c", HandRank::FLUSH},
        {"Ah 5h 4h 3h 9h Ac Ad", HandRank::FLUSH},
        {"2c 2d 2h As Ac", HandRank::FULL_HOUSE},
        {"3c 3d 3h 2s 2c 2d Ah", HandRank::FULL_HOUSE},
        {"3c 3d 3h 2s 2c 4d 4h", HandRank::FULL_HOUSE},
        {"2c 2d 2h 2s 3c 3d 3h", HandRank::FOUR_OF_A_KIND},
        {"2c 2d 2h 2s Kc Kd Kh", HandRank::FOUR_OF_A_KIND},
        {"Ad 2d 3d 4d 5d Kd Qd", HandRank::STRAIGHT_FLUSH},
        {"As Ks Qs Js Ts Ah Ad", HandRank::STRAIGHT_FLUSH},
    };
    // The default rank has to be below each real hand, as the first row is compared with it.
    HandRank last;
    for (const auto& [text, category] : ASCENDING) {
        const HandRank hand = bestOf(cardsOf(text));
        EXPECT_EQ(hand.category, category) << text;
        EXPECT_GT(hand, last) << text;
        last = hand;
    }
    EXPECT_EQ(bestOf(cardsOf("Ac Kd Qh Js 9c 3d 2h")), bestOf(cardsOf("Ad Kc Qs Jh 9d 4d 5h")))
        << "the sixth card doesn't count";
}

/// Ranks all 2,598,960 hands of five cards and compares the number of hands of each rank with the known values.
TEST(HandRankTest, RanksAllHands) {
    // The categories serve as indices, so they have to run from 0 for a high card to 8 for a
    // straight flush.
    std::array<int, 9> counts{};
    std::array<int, 5> hand{};
    for (hand[0] = 0; hand[0] < 52; ++hand[0])
        for (hand[1] = 0; hand[1] < hand[0]; ++hand[1])
            for (hand[2] = 0; hand[2] < hand[1]; ++hand[2])
                for (hand[3] = 0; hand[3] < hand[2]; ++hand[3])
                    for (hand[4] = 0; hand[4] < hand[3]; ++hand[4]) ++counts[bestOf(hand).category];
    EXPECT_EQ(counts, (std::array{1302540, 1098240, 123552, 54912, 10200, 5108, 3744, 624, 40}));
}

}  // namespace

}  // namespace localserver
