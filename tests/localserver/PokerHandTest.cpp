/*
 * Plays single hands directly on `PokerHand`, without a table, messages or a clock. The helper
 * `Hand` seats the players, posts the blinds and deals prepared cards; a test then sends actions
 * until it is nobody's turn, ends the round and deals the next board cards. Bets move chips out of
 * the vector in `Hand`, and awards move them back, so the final stacks can be compared. The last
 * tests let a `Bot` decide in such a hand.
 */
#include "localserver/poker/PokerHand.h"

#include <gmock/gmock.h>

#include "localserver/poker/Bot.h"

namespace localserver {

namespace {

using testing::ElementsAre;
using testing::Field;

/// Parses cards such as "Ah Td 2c".
std::vector<int> cards(std::string_view text) {
    // A card is 13 times its suit plus its rank, both counted from 0 in these strings. "2c" is 0,
    // and "Ah" is 13 * 2 + 12 = 38. Each card takes three characters, including the space.
    constexpr std::string_view RANKS = "23456789TJQKA", SUITS = "cshd";
    std::vector<int> all;
    for (size_t i = 0; i + 1 < text.size(); i += 3)
        all.push_back(int(13 * SUITS.find(text[i + 1]) + RANKS.find(text[i])));
    return all;
}

/// A hand with one player for each stack. Stacks are in whole chips; the button is at seat 0.
struct Hand {
    Hand(std::vector<int> stacks, Stakes stakes = {50'00, 100'00})
        : chips(stacks.begin(), stacks.end()), hand(stakes, int(stacks.size()), 0) {
        // Converts the stack to hundredths in place and hands the element itself to `join`. The
        // hand changes these elements while it is played, so the vector must keep its size
        // afterwards.
        for (size_t i = 0; i < chips.size(); ++i) hand.join(int(i), chips[i] *= 100);
    }

    void deal(std::string_view text = "") {
        // Cards that aren't named here are left to the deck. The blinds are fixed at 50 and 100,
        // which fits all stakes used in this file.
        for (const int card : cards(text)) deck.next({card});
        hand.postBlind(hand.smallBlind(), 50'00);
        hand.postBlind(hand.bigBlind(), 100'00);
        hand.deal(deck);
    }
    /// The amount is in whole chips.
    bool act(PokerHand::Action action, int amount = 0) { return hand.act({action, 100 * amount}).has_value(); }
    // A round may be ended only when nobody has to act. `endRound` comes first, so that the bets
    // are in the pots before new cards are dealt.
    void nextRound() {
        EXPECT_EQ(hand.turn(), PokerHand::NOBODY);
        hand.endRound();
        hand.dealBoard(deck);
    }
    // Each pass ends one betting round and deals the next board cards. The round after the last
    // card needs its own `endRound`, because no deal follows it.
    void finishBoard() {
        while (hand.board().size() < PokerHand::BOARD) nextRound();
        hand.endRound();
    }
    std::vector<int> stacks() const {
        std::vector<int> whole;
        for (const Chips all : chips) whole.push_back(int(all / 100));
        return whole;
    }

    std::vector<Chips> chips;
    PokerHand hand;
    Deck deck;
};

TEST(PokerHandTest, EndsARoundWhenAllPlayersHaveActed) {
    Hand table({1'000, 1'000, 1'000, 1'000});
    table.deal();
    EXPECT_EQ(table.hand.turn(), 3) << "the player after the big blind acts first";
    EXPECT_FALSE(table.act(PokerHand::CHECK)) << "no check after a bet";
    EXPECT_FALSE(table.act(PokerHand::RAISE, 150)) << "below the minimum raise";
    EXPECT_TRUE(table.act(PokerHand::CALL));
    EXPECT_TRUE(table.act(PokerHand::FOLD));
    EXPECT_TRUE(table.act(PokerHand::CALL));
    EXPECT_EQ(table.hand.turn(), 2) << "the big blind still has the option to raise";
    EXPECT_TRUE(table.act(PokerHand::RAISE, 300));
    EXPECT_TRUE(table.act(PokerHand::FOLD));
    EXPECT_EQ(table.hand.turn(), 1);
    EXPECT_EQ(table.hand.cost(1), 200'00);
    EXPECT_TRUE(table.act(PokerHand::CALL));
    table.nextRound();
    EXPECT_EQ(table.hand.turn(), 1) << "the first player after the button";
    EXPECT_TRUE(table.act(PokerHand::BET, 100));
    EXPECT_TRUE(table.act(PokerHand::FOLD));
    const auto uncalled = table.hand.endRound();
    EXPECT_EQ(uncalled.seat, 1);
    EXPECT_EQ(uncalled.amount, 100'00);
    // The pot holds 300 from each of seats 1 and 2 and the 100 that seat 3 called before folding.
    // The last bet of 100 found no caller and went back to seat 1, which ends with 1,000 - 300 +
    // 700 = 1,400.
    EXPECT_THAT(table.hand.pay(), ElementsAre(Field(&PokerHand::Award::amount, 700'00)));
    EXPECT_THAT(table.stacks(), ElementsAre(1'000, 1'400, 700, 900));
}

TEST(PokerHandTest, PaysEachPotToItsBestHand) {
    struct Case {
        const char* what;
        std::vector<int> stacks;
        const char* deck;
        std::vector<int> after;
        int deadBlind = 0;
    };
    // All players go all-in. The cards are in the order of dealing: two rounds, beginning after the button.
    for (const Case& c : std::vector<Case>{
             {"the short stack wins only its part of each, and the dead blind",
              {300, 500, 1'000},
              "Kh Qh Ah Ks Qs As 2c 3c 4d 8h 9h",
              {950, 400, 450},
              50},
             {"a split, the odd chip left of the button",
              {301, 301, 301},
              "Ah Ad 2c Kh Kd 3d 5s 6s 9c Jc Qh",
              {0, 452, 451}},
             {"the board plays for all", {250, 250, 250}, "2c 2d 2h 3c 3d 3h Ts Js Qs Ks As", {250, 250, 250}},
         }) {
        Hand table(c.stacks);
        table.hand.postDeadBlind(2, 100 * c.deadBlind);
        table.deal(c.deck);
        while (table.hand.turn() != PokerHand::NOBODY) {
            // The last offer is the strongest possible action, and its maximum puts in as much as
            // the rules allow. Repeating this brings all players all-in.
            const auto offer = table.hand.offers().back();
            EXPECT_TRUE(table.hand.act({offer.action, offer.max}));
        }
        table.finishBoard();
        table.hand.pay();
        EXPECT_EQ(table.stacks(), c.after) << c.what;
    }
}

TEST(PokerHandTest, OffersBetsWithinTheLimit) {
    struct Case {
        const char* what;
        Stakes::Limit limit;
        int stack;
        PokerHand::Action action;
        int min, max, pot;
    };
    // The first player to act has no blind and faces 150 chips in the pot. The smallest raise is
    // to 200. A raise by the pot means calling 100, which makes 250, and adding 250 more: 350.
    for (const Case& c : std::vector<Case>{
             {"all that there is", Stakes::NO_LIMIT, 1'000, PokerHand::RAISE, 200, 1'000, 350},
             {"less than the pot", Stakes::NO_LIMIT, 300, PokerHand::RAISE, 200, 300, 350},
             {"the pot after a call", Stakes::POT_LIMIT, 1'000, PokerHand::RAISE, 200, 350, 350},
             {"one size", Stakes::FIXED_LIMIT, 1'000, PokerHand::RAISE, 200, 200, 200},
             {"less than a raise is all", Stakes::NO_LIMIT, 150, PokerHand::RAISE_ALL_IN, 150, 150, 0},
             {"not even a call", Stakes::NO_LIMIT, 80, PokerHand::CALL_ALL_IN, 80, 80, 0},
         }) {
        Hand table({c.stack, 1'000, 1'000}, {50'00, 100'00, 0, c.limit});
        table.deal();
        const auto offer = table.hand.offers().back();
        EXPECT_EQ(offer.action, c.action) << c.what;
        EXPECT_EQ(offer.min, 100 * c.min) << c.what;
        EXPECT_EQ(offer.max, 100 * c.max) << c.what;
        EXPECT_EQ(offer.pot, 100 * c.pot) << c.what;
    }

    Hand table({1'000, 1'000}, {50'00, 100'00, 0, Stakes::FIXED_LIMIT});
    table.deal();
    // One size for each betting round. Before the flop, a raise goes to 200; on the flop a bet is
    // 100, and with four or five board cards it doubles to 200. The loop below checks or calls
    // until both are refused, which means that the round is over.
    for (const int size : {200, 100, 200, 200}) {
        EXPECT_EQ(table.hand.offers().back().max, 100 * size) << table.hand.board().size() << " cards on the board";
        while (table.act(PokerHand::CHECK) || table.act(PokerHand::CALL)) continue;
        if (table.hand.board().size() < PokerHand::BOARD) table.nextRound();
    }
}

TEST(PokerHandTest, AddsADeadBlindToThePot) {
    Hand table({1'000, 1'000, 1'000, 1'000});
    EXPECT_EQ(table.hand.postDeadBlind(3, 50'00), 50'00);
    table.deal();
    EXPECT_EQ(table.hand.pots().size(), 1u);
    EXPECT_EQ(table.hand.cost(3), 100'00) << "a dead blind doesn't count towards a call";
    EXPECT_TRUE(table.act(PokerHand::CALL));
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(table.act(PokerHand::FOLD));
    EXPECT_TRUE(table.act(PokerHand::CHECK));
    table.nextRound();
    ASSERT_EQ(table.hand.pots().size(), 1u);
    // The dead blind of 50, the folded small blind of 50 and two bets of 100 make 300.
    EXPECT_EQ(table.hand.pots()[0].amount, 300'00);
    EXPECT_THAT(table.hand.pots()[0].seats, ElementsAre(2, 3));
}

TEST(PokerHandTest, AllowsNoRaiseAfterAShortAllIn) {
    Hand table({400, 1'000, 1'000, 1'000});
    table.deal();
    EXPECT_TRUE(table.act(PokerHand::RAISE, 300));
    // Going from 300 to 400 adds only 100, less than the previous raise of 200. Seat 3 has already
    // acted and may therefore only call, while seat 2 still has its first decision ahead.
    EXPECT_TRUE(table.act(PokerHand::RAISE_ALL_IN, 400));
    EXPECT_TRUE(table.act(PokerHand::CALL));
    EXPECT_EQ(table.hand.offers().back().action, PokerHand::RAISE) << "players who haven't acted yet may still raise";
    EXPECT_TRUE(table.act(PokerHand::FOLD));
    EXPECT_EQ(table.hand.turn(), 3);
    EXPECT_EQ(table.hand.offers().back().action, PokerHand::CALL);
    EXPECT_FALSE(table.act(PokerHand::RAISE, 1'000));
    EXPECT_TRUE(table.act(PokerHand::CALL));

    table.nextRound();
    EXPECT_TRUE(table.act(PokerHand::BET, 100));
    EXPECT_TRUE(table.act(PokerHand::RAISE, 200));
    EXPECT_EQ(table.hand.offers().back().action, PokerHand::RAISE) << "the minimum raise allows another one";
}

TEST(PokerBotTest, FoldsAWeakHandToAnAllInOfALargerStack) {
    Hand table({10'000, 1'000, 1'000});
    table.deal("Kh 2c As Qd 3d Ad");
    ASSERT_TRUE(table.act(PokerHand::RAISE_ALL_IN, 10'000));
    ASSERT_TRUE(table.act(PokerHand::FOLD));
    std::mt19937 chance;
    const Bot bot(BOT_PROFILES.front(), chance);
    // The bot holds 2c 3d and must pay 900 more. It can win 1,000 of the raise, the small blind of
    // 50 and its own blind of 100. A bot that counted the whole raise would see a far too
    // attractive price.
    EXPECT_EQ(bot.decide(table.hand, chance).action, PokerHand::FOLD) << "only 1,150 of the 10,150 chips can be won";
}

TEST(PokerBotTest, PlaysAboutEveryThirdHand) {
    constexpr int HANDS = 1000;
    std::mt19937 chance;
    int played = 0;
    for (int i = 0; i < HANDS; ++i) {
        Hand table(std::vector(6, 5'000));
        table.deal();
        const Bot bot(BOT_PROFILES[size_t(i) % BOT_PROFILES.size()], chance);
        // The bot always decides first, from the seat after the big blind, so no earlier action
        // influences it. The profiles take turns, and the bounds of 200 and 500 of 1,000 hands
        // leave room for chance.
        played += bot.decide(table.hand, chance).action != PokerHand::FOLD;
    }
    EXPECT_GT(played, HANDS / 5);
    EXPECT_LT(played, HANDS / 2);
}

}  // namespace

}  // namespace localserver
