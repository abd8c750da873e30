/*
 * Decides how simulated players act in a poker hand. `addBot` creates a player with randomly drawn
 * habits; on its turn, `decide` has `shareOf` estimate the hand's worth by dealing the unseen
 * cards at random, then weighs it against the number of players and the price of staying in. A
 * decision leaves the bot unchanged, and the random numbers come from the caller's generator.
 */
#include "localserver/poker/Bot.h"

#include <numeric>

#include "localserver/HandRank.h"

namespace localserver {

namespace {

using Chance = std::mt19937;

// These bound the work of a decision: at most 100 deals with 5 hands to rank in each.
constexpr int PACK = 52, MAX_OPPONENTS = 4, DEALS = 100;
/// Simulated players don't raise any more after this number of bets and raises in a betting round.
constexpr int RAISE_LIMIT = 3;
/// Simulated players also call when the value of their hand is below the pot odds by this much, before and after the
/// flop.
constexpr double EARLY_HOPE = 0.04, LATE_HOPE = 0.01;
/// A hand is strong if it wins this many times as often as an average hand.
constexpr double STRONG = 1.35;

// The upper bound is excluded, so a probability of 0 never happens and 1 always does.
double between(double min, double max, Chance& chance) { return std::uniform_real_distribution(min, max)(chance); }
bool happens(double probability, Chance& chance) { return between(0, 1, chance) < probability; }

}  // namespace

Bot::Bot(const BotProfile& profile, Chance& chance)
    : player{.id = profile.number, .name = std::string(profile.name), .avatar = profile.avatar},
      betting(between(0.45, 0.65, chance)),
      raising(between(0.2, 0.4, chance)),
      bluffing(between(0.03, 0.1, chance)),
      caution(between(-0.01, 0.02, chance)) {}

Player& addBot(std::list<Bot>& bots, Chance& chance) {
    // Starts at a random profile and moves on to the next free one, wrapping around at the end. At
    // least one profile must be free, or the search wouldn't stop. A list keeps the returned
    // reference valid when more bots are added.
    size_t profile = std::uniform_int_distribution<size_t>(0, BOT_PROFILES.size() - 1)(chance);
    const auto isTaken = [&](const Bot& bot) { return bot.player.id == BOT_PROFILES[profile].number; };
    while (std::ranges::any_of(bots, isTaken)) profile = (profile + 1) % BOT_PROFILES.size();
    return bots.emplace_back(BOT_PROFILES[profile], chance).player;
}

double shareOf(const PokerHand& hand, int seat, int others, int deals, Chance& chance) {
    std::vector<int> own = hand[seat].cards;
    own.insert(own.end(), hand.board().begin(), hand.board().end());
    std::vector<int> deck(PACK);
    std::iota(deck.begin(), deck.end(), 0);
    std::erase_if(deck, [&](int card) { return std::ranges::find(own, card) != own.end(); });

    // On the flop against 4 others, 2 board cards and 8 hole cards are needed, so 10 in total.
    const size_t missing = size_t(PokerHand::BOARD) - hand.board().size(), needed = missing + 2 * size_t(others);
    double won = 0;
    for (int deal = 0; deal < deals; ++deal) {
        // Shuffles just the front of the deck, as far as cards are needed. The deck stays
        // complete, so the next deal can start from any order.
        for (size_t i = 0; i < needed; ++i)
            std::swap(deck[i], deck[std::uniform_int_distribution(i, deck.size() - 1)(chance)]);
        // Places 0 and 1 are for a player's own cards, which `rankOf` replaces for each hand; the
        // board behind them is shared.
        std::array<int, 7> seven{};
        const auto board = std::copy(hand.board().begin(), hand.board().end(), seven.begin() + 2);
        std::copy_n(deck.begin(), missing, board);
        const auto rankOf = [&](int first, int second) {
            seven[0] = first;
            seven[1] = second;
            return bestOf(seven);
        };
        const HandRank rank = rankOf(own[0], own[1]);
        // Counts the players who split the pot, or is 0 once somebody is better. A tie with two
        // others therefore adds 1/3.
        int sharing = 1;
        for (size_t i = missing; i < needed && sharing > 0; i += 2) {
            const HandRank other = rankOf(deck[i], deck[i + 1]);
            if (other > rank) sharing = 0;
            if (other == rank) ++sharing;
        }
        if (sharing > 0) won += 1.0 / sharing;
    }
    return won / deals;
}

PokerHand::Move Bot::decide(const PokerHand& hand, Chance& chance) const {
    const int seat = hand.turn(), players = std::min(hand.count(), MAX_OPPONENTS + 1), raises = hand.raises();
    const bool isEarly = hand.board().empty();
    const Chips price = hand.cost(seat);
    // Raises suggest strong opponents, so each one lowers the estimate. After the flop, 0.5 with
    // two raises becomes 0.2.
    const double share = shareOf(hand, seat, players - 1, DEALS, chance) - (isEarly ? 0.1 : 0.15) * raises;

    const PokerHand::Offer more = hand.offers().back();
    const bool canRaise = more.action >= PokerHand::BET && more.action != PokerHand::CALL_ALL_IN;
    // An average hand among 4 players wins 0.25. Strong means above 0.3375 without a raise, and
    // above 0.4 after one.
    const bool isStrong = share > (STRONG + 0.25 * raises) / players;
    // A weak hand bluffs only when checking is free; facing a price, its probability of raising is
    // 0.
    const double will = isStrong ? (price > 0 || isEarly ? raising : betting) : (price > 0 ? 0 : bluffing);
    if (canRaise && raises < RAISE_LIMIT && happens(will, chance)) {
        const double part = between(0.4, 0.9, chance);
        const auto pot = Chips(part * double(hand.total() + price));
        // The size is the seat's whole bet, including what it has already put in, rounded down to
        // a full chip. The offer's limits then have the last word.
        const Chips size = (hand[seat].bet + price + pot) / PokerHand::CHIP * PokerHand::CHIP;
        return {more.action, std::clamp(size, more.min, more.max)};
    }
    if (price == 0) return {PokerHand::CHECK};
    // A price of 20 for 60 that can be won gives 20 / 80 = 0.25, the share at which a call breaks
    // even.
    double odds = double(price) / double(hand.winnable(seat) + price);
    // Before the first raise, others are likely to call, too. Without this, nearly everybody folds to the blinds.
    if (isEarly && raises == 0) odds = std::min(odds, STRONG / players);
    return {share + (isEarly ? EARLY_HOPE : LATE_HOPE) > odds + caution ? PokerHand::CALL : PokerHand::FOLD};
}

}  // namespace localserver
