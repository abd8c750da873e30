/*
 * Turns cards and poker hands into short texts and keeps the log of a table's last hands. A caller
 * opens a hand with begin, and each later add goes to the newest hand. Lines can be private to one
 * player, and toJson leaves out those of others when it builds the log for a reader.
 */
#include "localserver/poker/HandHistory.h"

#include "localserver/Deck.h"

namespace localserver {

namespace {

constexpr size_t MAX_STORED_HANDS = 20;

// The index is the rank, counted from 0 for a two to 12 for an ace, in the same order as the
// characters in cardName.
constexpr std::array RANKS = std::to_array<std::string_view>(
    {"two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "jack", "queen", "king", "ace"});

std::string plural(int rank) {
    const std::string name(RANKS[size_t(rank)]);
    return name + (name == "six" ? "es" : "s");
}

std::string singular(int rank) { return std::string(RANKS[size_t(rank)]); }

}  // namespace

std::string cardName(int card) { return {"23456789TJQKA"[Deck::rankOf(card)], "cshd"[Deck::suitOf(card)]}; }

std::string cardNames(std::span<const int> cards) {
    std::string all;
    for (const int card : cards) all += (all.empty() ? "" : " ") + cardName(card);
    return all;
}

std::string rankName(const HandRank& hand) {
    const auto [first, second, third, fourth, fifth] = hand.ranks;
    switch (hand.category) {
        case HandRank::HIGH_CARD:
            return "high card " + singular(first);
        case HandRank::PAIR:
            return "a pair of " + plural(first);
        case HandRank::TWO_PAIR:
            return "two pair, " + plural(first) + " and " + plural(second);
        case HandRank::THREE_OF_A_KIND:
            return "three " + plural(first);
        case HandRank::STRAIGHT:
            return "a straight to the " + singular(first);
        case HandRank::FLUSH:
            return "a flush, " + singular(first) + " high";
        case HandRank::FULL_HOUSE:
            return "a full house, " + plural(first) + " over " + plural(second);
        case HandRank::FOUR_OF_A_KIND:
            return "four " + plural(first);
        case HandRank::STRAIGHT_FLUSH:
            return "a straight flush to the " + singular(first);
    }
    return "";
}

void HandHistory::begin(std::string hand) {
    hands.push_back({std::move(hand), {}});
    // The oldest hand goes when the 21st arrives, so toJson then returns an empty text for its id.
    if (hands.size() > MAX_STORED_HANDS) hands.pop_front();
}

// Requires an earlier begin, because back() needs at least one hand.
void HandHistory::add(std::string line, const Player* only) { hands.back().lines.push_back({std::move(line), only}); }

std::string HandHistory::toJson(std::string_view id, const Player& player) const {
    // Compares the whole id and takes the oldest hand that has it.
    const auto hand = std::ranges::find(hands, id, &Hand::id);
    if (hand == hands.end()) return "";
    boost::json::array lines;
    for (const Line& line : hand->lines)
        if (!line.only || line.only == &player) lines.push_back({{"hand", hand->id}, {"trx", line.text}});
    return serialize(boost::json::value{{"history", std::move(lines)}});
}

}  // namespace localserver
