/*
 * Plays video poker as a cycle of phases: begin() requests a bet, bet() takes the stake and deals,
 * draw() replaces the discarded cards, and settle() pays and keeps the result until the app
 * reports that it has shown it. Each message is accepted only in its own phase, so a repeated one
 * can't deal or pay twice. The hand evaluation yields a name, which is looked up in the pay table
 * of the chosen game; the position found there is the rank used for payouts and sent to the app.
 */
#include "localserver/tables/VideoPokerTable.h"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "localserver/HandRank.h"

namespace localserver {

using boost::json::object;

namespace {

// Card ranks run from 0 for a two to 12 for an ace. The joker has its own card number and must be
// recognised before a rank or suit is taken from it.
constexpr int MAX_COINS = 5, JACK = 9, TEN = 8, TWO = 0, JOKER = 52;
constexpr Chips COINS[] = {1'00, 5'00, 25'00};

// The names must match the texts from nameOf() exactly, because rankOf() searches for them. A hand
// whose name isn't listed wins nothing.
constexpr VideoPokerRank JACKS_OR_BETTER[] = {
    {"Royal Flush", 800, 250}, {"Straight Flush", 50}, {"Four of a Kind", 25}, {"Full House", 9},      {"Flush", 6},
    {"Straight", 4},           {"Three of a Kind", 3}, {"Two Pair", 2},        {"Jacks or Better", 1},
};

// These names must match the texts from nameWithWild() in the same way. Two pairs and single pairs
// have no entry.
constexpr VideoPokerRank DEUCES_WILD[] = {
    {"Natural Royal Flush", 800, 250},
    {"Four Deuces", 200},
    {"Wild Royal Flush", 25},
    {"Five of a Kind", 16},
    {"Straight Flush", 10},
    {"Four of a Kind", 4},
    {"Full House", 4},
    {"Flush", 3},
    {"Straight", 2},
    {"Three of a Kind", 1},
};

constexpr VideoPokerRank DEUCES_AND_JOKERS[] = {
    {"Four Deuces and Joker", 2000},
    {"Natural Royal Flush", 800, 250},
    {"Four Deuces", 25},
    {"Wild Royal Flush", 12},
    {"Five of a Kind", 9},
    {"Straight Flush", 6},
    {"Four of a Kind", 3},
    {"Full House", 3},
    {"Flush", 3},
    {"Straight", 2},
    {"Three of a Kind", 1},
};

std::string_view nameOf(const HandRank& hand) {
    switch (hand.category) {
        case HandRank::STRAIGHT_FLUSH:
            return hand.ranks[0] == 12 ? "Royal Flush" : "Straight Flush";
        case HandRank::FOUR_OF_A_KIND:
            return "Four of a Kind";
        case HandRank::FULL_HOUSE:
            return "Full House";
        case HandRank::FLUSH:
            return "Flush";
        case HandRank::STRAIGHT:
            return "Straight";
        case HandRank::THREE_OF_A_KIND:
            return "Three of a Kind";
        case HandRank::TWO_PAIR:
            return "Two Pair";
        case HandRank::PAIR:
            // A lower pair gets an empty name, which no table contains, so it ends as rank −1.
            return hand.ranks[0] >= JACK ? "Jacks or Better" : "";
        default:
            return "";
    }
}

/// Whether wild cards can complete these ranks to a straight. The ace also counts as one.
bool isStraight(const std::set<int>& ranks) {
    // Tries each run of five ranks, from ace to five (lowest = −1) up to ten to ace (lowest = 8).
    // Ace, three and five are the ranks 12, 1 and 3: they fit the first run, where 12 also counts
    // as −1. The ranks must come from a hand without pairs, so that there is one wild card for
    // each gap.
    for (int lowest = -1; lowest <= TEN; ++lowest)
        if (std::ranges::all_of(ranks, [&](int rank) {
                const auto isIn = [&](int place) { return place >= lowest && place < lowest + 5; };
                return isIn(rank) || (rank == 12 && isIn(-1));
            }))
            return true;
    return false;
}

std::string_view nameWithWild(std::span<const int> hand) {
    std::map<int, int> ranks;
    std::set<int> suits;
    int twos = 0, jokers = 0;
    for (const int card : hand) {
        if (card == JOKER) {
            ++jokers;
        } else if (Deck::rankOf(card) == TWO) {
            ++twos;
        } else {
            ++ranks[Deck::rankOf(card)];
            suits.insert(Deck::suitOf(card));
        }
    }
    // Must be decided before the other hands. After this line at most three twos and one joker are
    // wild, so at least one other card is left and `kinds` isn't empty.
    if (twos == 4) return jokers ? "Four Deuces and Joker" : "Four Deuces";
    const int wild = twos + jokers;
    int max = 0;
    std::set<int> kinds;
    for (const auto& [rank, count] : ranks) {
        max = std::max(max, count);
        kinds.insert(rank);
    }
    const bool hasPairs = max > 1, isFlush = suits.size() == 1, isInRow = !hasPairs && isStraight(kinds);
    // The set is sorted, so its first rank is the lowest. This check precedes five of a kind
    // because it pays more: three twos, a joker and a king fit both, and pay 12 instead of 9 per
    // coin.
    if (isFlush && isInRow && *kinds.begin() >= TEN) return wild ? "Wild Royal Flush" : "Natural Royal Flush";
    if (max + wild >= 5) return "Five of a Kind";
    if (isFlush && isInRow) return "Straight Flush";
    if (max + wild == 4) return "Four of a Kind";
    // Four of a kind is already ruled out, so two ranks mean three and two cards, or two pairs
    // with one wild card.
    if (kinds.size() == 2) return "Full House";
    if (isFlush) return "Flush";
    if (isInRow) return "Straight";
    return max + wild == 3 ? "Three of a Kind" : "";
}

}  // namespace

// Returns a static object, so a table can keep the reference for its whole life. Types other than
// 112 and 113 play without wild cards.
const VideoPokerRules& VideoPokerRules::of(int type) {
    static const VideoPokerRules JACKS{false, false, JACKS_OR_BETTER}, DEUCES{true, false, DEUCES_WILD},
        JOKERS{true, true, DEUCES_AND_JOKERS};
    return type == 112 ? DEUCES : type == 113 ? JOKERS : JACKS;
}

int VideoPokerRules::rankOf(std::span<const int> hand) const {
    const std::string_view name = hasWildTwos ? nameWithWild(hand) : nameOf(bestOf(hand));
    const auto rank = std::ranges::find(ranks, name, &VideoPokerRank::name);
    return rank == ranks.end() ? -1 : int(rank - ranks.begin());
}

int VideoPokerRules::payout(int rank, int coins) const {
    if (rank < 0) return 0;
    const VideoPokerRank& won = ranks[size_t(rank)];
    // Four coins on a royal flush without wild cards pay 4 * 250 = 1000, but five pay 5 * 800 =
    // 4000.
    return coins * (coins < MAX_COINS && won.paysBelowFive ? won.paysBelowFive : won.pays);
}

VideoPokerTable::VideoPokerTable(int type)
    : deck(1, VideoPokerRules::of(type).hasJoker ? 1 : 0), rules(VideoPokerRules::of(type)) {}

// ---------------------------------------------------------------- joining and leaving

/// A newly connected app doesn't know the earlier hand. It is paid as if the player had held all cards.
void VideoPokerTable::onEnter(Client& client) {
    onLeave(0);
    GameTable::onEnter(client);
}

void VideoPokerTable::onLeave(int) {
    // Only in this phase is a stake still open. settle() switches to SHOWING and fills `result`,
    // so both are reset after it.
    if (phase == Phase::DRAWING) settle();
    phase = Phase::BETWEEN_HANDS;
    result.clear();
}

void VideoPokerTable::show(Client& client) {
    client.send({{"ID", "IPVPGSTableInfo"},
                 {"MinBetCoins", 1},
                 {"MaxBetCoins", MAX_COINS},
                 {"Currency", toJson(0, currency())},
                 {"Denoms", "100,500,2500"},
                 {"TableState", phase == Phase::BETTING ? "Betting" : "Playing"},
                 {"HandID", std::to_string(hands)}});
    boost::json::array rows;
    for (size_t rank = 0; rank < rules.ranks.size(); ++rank) {
        std::string pays;
        // The texts list the payouts for one to five coins, for example "250,500,750,1000,4000"
        // for the royal flush in the game without wild cards.
        for (int count = 1; count <= MAX_COINS; ++count)
            pays += (count > 1 ? "," : "") + std::to_string(rules.payout(int(rank), count));
        rows.push_back(
            object{{"HandRank", std::to_string(rank)}, {"HandRankName", rules.ranks[rank].name}, {"Payouts", pays}});
    }
    client.send({{"ID", "IPVPHandRankPayouts"}, {"Count", rows.size()}, {"HandRankPayouts", rows}});
    // Spectators get the table and its payouts, but not the player's cards.
    if (!isPlaying(client)) return;

    // Send again what the app may have missed while it was disconnected.
    if (phase == Phase::DRAWING) return deal(client);
    if (phase == Phase::SHOWING) client.send(cards());
    if (!result.empty()) client.send(result);
}

void VideoPokerTable::afterShow(Client& client) {
    if (!isPlaying(client)) return;
    if (phase == Phase::BETWEEN_HANDS)
        begin(client);
    else if (phase == Phase::BETTING)
        client.send({{"ID", "IPVPBetReq"}, {"Balance", toJson(chips(0), currency())}});
}

// ---------------------------------------------------------------- a hand

void VideoPokerTable::onReady(Client& client, int) {
    // A repeated ready message in another phase must not start a new hand.
    if (phase == Phase::BETWEEN_HANDS) begin(client);
}

void VideoPokerTable::begin(Client& client) {
    phase = Phase::BETTING;
    client.send({{"ID", "IPNewHand"}, {"HandID", std::to_string(number) + "-" + std::to_string(++hands)}});
    client.send({{"ID", "IPVPBetReq"}, {"Balance", toJson(chips(0), currency())}});
}

void VideoPokerTable::onMessage(Client& client, std::string_view id, const object& message) {
    if (!isPlaying(client)) return;
    if (id == "IPVPBet") bet(client, message);
    if (id == "IPVPDiscard" && phase == Phase::DRAWING) draw(client, message.at("Cards").as_string());
    if (id == "IPVPStandBy" && phase == Phase::SHOWING) {
        phase = Phase::BETWEEN_HANDS;
        endHand();
    }
}

void VideoPokerTable::bet(Client& client, const object& message) {
    const auto refuse = [&](const char* text) {
        client.send({{"ID", "IPVPBetFail"}, {"Msg", text}, {"Balance", toJson(chips(0), currency())}});
    };
    if (phase != Phase::BETTING) return refuse("Please wait for the next hand.");
    const auto value = message.at("CoinValue").at("amount").to_number<Chips>();
    const int count = message.at("NumCoins").to_number<int>();
    if (std::ranges::find(COINS, value) == std::end(COINS) || count < 1 || count > MAX_COINS)
        return refuse("This bet can't be placed here.");
    // Checked last, so that a bet refused for another reason stakes nothing.
    if (!stake(0, value * count)) return refuse("You do not have enough chips for this bet.");

    coin = value;
    coins = count;
    phase = Phase::DRAWING;
    // Each hand starts from a fresh shuffle and needs at most ten cards: five dealt and five
    // replacements.
    deck.shuffle();
    hand.clear();
    for (int i = 0; i < 5; ++i) hand.push_back(deck.draw());
    result.clear();
    deal(client);
}

void VideoPokerTable::deal(Client& client) {
    client.send({{"ID", "IPVPBetAck"}, {"Balance", toJson(chips(0), currency())}});
    client.send(cards());
    client.send({{"ID", "IPVPDiscardReq"}});
}

void VideoPokerTable::draw(Client& client, std::string_view discarded) {
    std::vector<std::string> thrown;
    boost::split(thrown, discarded, boost::is_any_of(","));
    // The discards are card numbers, not positions. Replacing in place keeps the order of the held
    // cards, numbers that aren't in the hand have no effect, and an empty text holds all five.
    for (int& card : hand)
        if (std::ranges::find(thrown, std::to_string(card)) != thrown.end()) card = deck.draw();
    settle();
    client.send(cards());
    client.send(result);
}

void VideoPokerTable::settle() {
    const int rank = rules.rankOf(hand);
    // payout() already includes the number of coins. Five coins of 500 stake 2500; a full house at
    // 9 per coin wins 500 * 45 = 22500.
    const Chips staked = coin * coins, won = coin * rules.payout(rank, coins);
    // Paid before `result` is built, so that the balance in it includes the win.
    pay(0, won);
    recordRound(0, staked, won);
    phase = Phase::SHOWING;
    result = {{"ID", "IPVPHandResult"},
              {"HandRank", rank < 0 ? "" : std::to_string(rank)},
              {"ChipsPayout", toJson(won, currency())},
              {"ChipsBalance", toJson(chips(0), currency())}};
}

object VideoPokerTable::cards() const {
    std::string numbers;
    for (const int card : hand) numbers += (numbers.empty() ? "" : ",") + std::to_string(card);
    return {{"ID", "IPVPDealCards"}, {"Cards", numbers}};
}

}  // namespace localserver
