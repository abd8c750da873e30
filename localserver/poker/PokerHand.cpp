/*
 * Runs one hand of hold'em as a state machine without timers or messages. Callers join the
 * players, post antes and blinds and deal; then act moves the turn on until nobody has to act,
 * endRound collects the bets, and dealBoard opens the next round, until pay distributes the pots.
 * Chips are taken from and paid to the caller's own balances through pointers. Pots aren't stored:
 * they are calculated from what each seat has put in.
 */
#include "localserver/poker/PokerHand.h"

namespace localserver {

namespace {

/// The maximum number of bets and raises per round with fixed limits. The big blind counts as one.
constexpr int MAX_RAISES = 4;

// The four kinds are treated alike, because act works out from the bets and the remaining chips
// which one it really was.
bool isRaise(PokerHand::Action action) {
    return action == PokerHand::BET || action == PokerHand::RAISE || action == PokerHand::BET_ALL_IN ||
           action == PokerHand::RAISE_ALL_IN;
}

}  // namespace

// ---------------------------------------------------------------- who plays

void PokerHand::join(int seat, Chips& chips) {
    // Keeps a pointer, so each bet changes the caller's balance at once. The balance must stay at
    // its address as long as the hand uses it.
    seats[size_t(seat)].chips = &chips;
    seats[size_t(seat)].isIn = true;
}

int PokerHand::after(int seat) const {
    const int all = int(seats.size());
    // The range ends with the seat itself, so the last player in the hand is their own successor.
    // With 6 seats, after(4) tries 5, 0, 1, 2, 3 and then 4.
    for (int next = seat + 1; next <= seat + all; ++next)
        if (seats[size_t(next % all)].isIn) return next % all;
    return NOBODY;
}

int PokerHand::count() const { return int(std::ranges::count(seats, true, &Seat::isIn)); }

// ---------------------------------------------------------------- betting

void PokerHand::put(Seat& seat, Chips amount) {
    *seat.chips -= amount;
    // The bet and the total change together. A negative amount gives chips back, which endRound
    // uses.
    seat.bet += amount;
    seat.total += amount;
}

Chips PokerHand::postBlind(int number, Chips amount) {
    Seat& seat = seats[size_t(number)];
    put(seat, std::min(amount, *seat.chips));
    return seat.bet;
}

Chips PokerHand::postAnte(int number) {
    Seat& seat = seats[size_t(number)];
    const Chips amount = std::min(stakes.ante, *seat.chips);
    put(seat, amount);
    // The total keeps the ante, but without a bet it doesn't reduce what the player has to call.
    seat.bet = 0;
    return amount;
}

Chips PokerHand::postDeadBlind(int number, Chips amount) {
    Seat& seat = seats[size_t(number)];
    const Chips posted = std::min(amount, *seat.chips);
    put(seat, posted);
    // Subtracts only the dead part, so that a live blind of the same seat remains its bet.
    seat.bet -= posted;
    seat.dead += posted;
    return posted;
}

void PokerHand::deal(Deck& deck) {
    for (int round = 0; round < 2; ++round)
        for (int i = 0, seat = after(button); i < count(); ++i, seat = after(seat))
            seats[size_t(seat)].cards.push_back(deck.draw());
    // The full big blind is the price even if its player could post only a part. The first raise
    // must go to at least twice the big blind.
    highest = lastRaise = stakes.big;
    // The search begins left of the big blind and ends with it, so the big blind can still raise
    // when all others have only called.
    passTurn(bigBlind());
}

bool PokerHand::canOthersAct(int seat) const {
    for (int other = 0; other < int(seats.size()); ++other)
        if (other != seat && canAct(other)) return true;
    return false;
}

bool PokerHand::isAllIn() const {
    int able = 0;
    for (int seat = 0; seat < int(seats.size()); ++seat) able += canAct(seat);
    // One player may still have chips, but there is nobody left to bet against.
    return count() > 1 && able < 2;
}

Chips PokerHand::total() const {
    Chips all = 0;
    for (const Seat& seat : seats) all += seat.total;
    return all;
}

// With a big blind of 100 from a player who had only 60, a single opponent with a small blind of
// 50 pays 10, not 50.
Chips PokerHand::cost(int number) const {
    // Only the part of a bet that another player could match has to be called.
    Chips reach = 0;
    for (int other = 0; other < int(seats.size()); ++other)
        if (const Seat& seat = seats[size_t(other)]; other != number && seat.isIn)
            reach = std::max(reach, seat.bet + *seat.chips);
    const Seat& seat = seats[size_t(number)];
    // The lower bound matters for the player with the highest bet, whose difference can be
    // negative. The upper bound turns a call into an all-in.
    return std::clamp<Chips>(std::min(highest, reach) - seat.bet, 0, *seat.chips);
}

Chips PokerHand::winnable(int number) const {
    // A seat with a total of 300 that has to call 200 reaches 500, so an opponent's 900 count as
    // 500.
    const Chips reach = seats[size_t(number)].total + cost(number);
    Chips all = 0;
    for (const Seat& seat : seats) all += std::min(seat.total, reach);
    return all;
}

// A player with something to call must always decide. Without a price, the turn comes only once
// per round, and only if somebody else could answer a bet.
bool PokerHand::mustAct(int seat) const {
    return canAct(seat) && (cost(seat) > 0 || (!seats[size_t(seat)].hasActed && canOthersAct(seat)));
}

void PokerHand::passTurn(int from) {
    actor = NOBODY;
    if (count() < 2) return;
    const int all = int(seats.size());
    for (int next = from + 1; next <= from + all && actor == NOBODY; ++next)
        if (mustAct(next % all)) actor = next % all;
}

// A result with only an action has a minimum of 0, which offers and act take as "not allowed". The
// flag hasActed is cleared by each full raise, so if it is still set here, only smaller all-ins
// have followed.
PokerHand::Offer PokerHand::raise(int number) const {
    const Seat& seat = seats[size_t(number)];
    const Chips all = seat.bet + *seat.chips;
    const bool isBet = highest == 0, isFixed = stakes.limit == Stakes::FIXED_LIMIT;
    const Action action = isBet ? BET : RAISE, allIn = isBet ? BET_ALL_IN : RAISE_ALL_IN;
    const bool isCapped = isFixed && raised + cards.empty() >= MAX_RAISES;
    // After an all-in below the minimum raise, players who have already acted may only call.
    if (all <= highest || seat.hasActed || !canOthersAct(number) || isCapped) return {action};

    // With fixed limits, bets double from the fourth board card on.
    const Chips size = cards.size() < 4 ? stakes.big : 2 * stakes.big;
    // Without fixed limits, a raise must be at least as large as the last one: after a raise from
    // 100 to 300, the next goes to 500 or more.
    const Chips min = highest + (isFixed ? size : lastRaise);
    if (all <= min) return {allIn, all, all};
    if (isFixed) return {action, min, min, min};
    // A raise by the size of the pot after a call. With 300 in total, a highest bet of 100 and no
    // own bet, the call makes 400, so the raise goes to 500.
    const Chips pot = std::max(min, highest + total() + std::max<Chips>(0, highest - seat.bet));
    return {action, min, stakes.limit == Stakes::POT_LIMIT ? std::min(pot, all) : all, pot};
}

std::vector<PokerHand::Offer> PokerHand::offers() const {
    if (actor == NOBODY) return {};
    std::vector<Offer> all{{FOLD}};
    const Chips price = cost(actor);
    if (price == 0)
        all.push_back({CHECK});
    else
        all.push_back({price == *seats[size_t(actor)].chips ? CALL_ALL_IN : CALL, price, price});
    if (const Offer more = raise(actor); more.min > 0) all.push_back(more);
    return all;
}

// Each refusal comes before the first change to a seat, so a caller can try another move after an
// empty result.
std::optional<PokerHand::Action> PokerHand::act(Move move) {
    if (actor == NOBODY) return {};
    Seat& seat = seats[size_t(actor)];
    const Chips price = cost(actor);
    if (move.action == CHECK_OR_FOLD) move.action = price > 0 ? FOLD : CHECK;

    if (move.action == FOLD || move.action == FOLD_AND_SHOW || move.action == AUTO_FOLD) {
        seat.isIn = false;
    } else if (move.action == CHECK || move.action == AUTO_CHECK) {
        if (price > 0) return {};
    } else if (move.action == CALL || move.action == CALL_ALL_IN) {
        if (price == 0) return {};
        put(seat, price);
        // The remaining chips decide what is reported, whatever kind of call was requested.
        move.action = *seat.chips > 0 ? CALL : CALL_ALL_IN;
    } else if (isRaise(move.action)) {
        const Offer offer = raise(actor);
        // Players bet whole chips, but the maximum is accepted as it is, so that an all-in can
        // include a fraction of a chip.
        const bool isWhole = move.amount % CHIP == 0 || move.amount == offer.max;
        if (offer.min == 0 || move.amount < offer.min || move.amount > offer.max || !isWhole) return {};
        // Must be read before the highest bet changes below, or an opening bet would be reported
        // as a raise.
        const bool isBet = highest == 0;
        put(seat, move.amount - seat.bet);
        // Only a full raise gives the others a new right to raise. If the last raise was 200 to a
        // bet of 300, an all-in to 400 increases the price, but neither the minimum raise nor the
        // count.
        if (const Chips more = seat.bet - highest; more >= lastRaise) {
            lastRaise = more;
            ++raised;
            for (Seat& other : seats) other.hasActed = false;
        }
        highest = seat.bet;
        move.action = *seat.chips > 0 ? (isBet ? BET : RAISE) : (isBet ? BET_ALL_IN : RAISE_ALL_IN);
    } else {
        return {};
    }
    // Set after the loop above has cleared all flags, so that the raiser isn't asked again unless
    // somebody raises.
    seat.hasActed = true;
    seat.lastAction = move.action;
    passTurn(actor);
    return move.action;
}

void PokerHand::fold(int seat) {
    if (seat == actor) {
        act({FOLD});
        return;
    }
    seats[size_t(seat)].isIn = false;
    // Continue if only one player is left, or if the current player has nobody left to bet against.
    if (actor != NOBODY && (count() < 2 || !mustAct(actor))) passTurn(actor);
}

PokerHand::Uncalled PokerHand::endRound() {
    actor = NOBODY;
    // If two seats share the highest bet, the other one becomes the second highest too, and
    // nothing is returned.
    const auto top = std::ranges::max_element(seats, {}, &Seat::bet);
    Chips next = 0;
    for (const Seat& seat : seats)
        if (&seat != &*top) next = std::max(next, seat.bet);
    Uncalled uncalled;
    // With bets of 1000, 600 and 0, the first player gets 400 back and 600 remain. A player who
    // has folded gets nothing back.
    if (top->isIn && top->bet > next) {
        uncalled = {int(top - seats.begin()), top->bet - next, next};
        put(*top, -uncalled.amount);
    }
    // The totals stay, so the bets count as pot money from here on.
    for (Seat& seat : seats) seat.bet = 0;
    return uncalled;
}

void PokerHand::dealBoard(Deck& deck) {
    for (int i = cards.empty() ? 3 : 1; i > 0; --i) cards.push_back(deck.draw());
    for (Seat& seat : seats) {
        seat.hasActed = false;
        seat.lastAction = NO_ACTION;
    }
    // With no bet to match, checks are free and the first raise is a bet. The turn then starts
    // left of the button.
    highest = 0;
    lastRaise = stakes.big;
    raised = 0;
    passTurn(button);
}

// ---------------------------------------------------------------- pots

std::vector<PokerHand::Pot> PokerHand::pots() const {
    // What a seat has paid into the pots, without open bets and dead money.
    const auto inPot = [](const Seat& seat) { return seat.total - seat.bet - seat.dead; };
    std::vector<Chips> levels;
    for (const Seat& seat : seats)
        if (seat.isIn) levels.push_back(inPot(seat));
    // Each different contribution of the remaining players closes a pot. If A is all-in with 300,
    // B and C have paid 500 and D folded after 400, the levels are 300 and 500: the main pot is 4
    // times 300, and the side pot has 200 + 200 + 100 for B and C.
    std::ranges::sort(levels);
    levels.erase(std::ranges::unique(levels).begin(), levels.end());

    std::vector<Pot> pots;
    Chips below = 0, dead = 0;
    for (const Seat& seat : seats) dead += seat.dead;
    for (const Chips level : levels) {
        // The last pot also contains bets above its level, from players who have folded since.
        const Chips top = level == levels.back() ? std::numeric_limits<Chips>::max() : level;
        // The first pot takes all dead money; the exchange leaves 0 for the others.
        Pot pot{.amount = std::exchange(dead, 0)};
        for (int i = 0; i < int(seats.size()); ++i) {
            const Seat& seat = seats[size_t(i)];
            // Adds only the seat's chips between the previous level and this one.
            pot.amount += std::clamp(inPot(seat), below, top) - below;
            if (seat.isIn && inPot(seat) >= level) pot.seats.push_back(i);
        }
        below = level;
        if (pot.amount > 0) pots.push_back(std::move(pot));
    }
    return pots;
}

std::vector<int> PokerHand::allCardsOf(int seat) const {
    std::vector<int> all = seats[size_t(seat)].cards;
    all.insert(all.end(), cards.begin(), cards.end());
    return all;
}

HandRank PokerHand::rankOf(int seat) const { return bestOf(allCardsOf(seat)); }

std::vector<int> PokerHand::winners(const Pot& pot) const {
    // A single candidate wins without a comparison, so this also works before the flop, when there
    // is no hand to rank.
    if (pot.seats.size() == 1) return pot.seats;
    std::vector<int> best;
    HandRank rank;
    // Starts left of the button: the first winner there gets the odd chip.
    for (int i = 0, seat = after(button); i < count(); ++i, seat = after(seat)) {
        if (std::ranges::find(pot.seats, seat) == pot.seats.end()) continue;
        const HandRank own = rankOf(seat);
        // A better hand empties the list, an empty list takes over the new rank, and equal hands
        // are added. Ties therefore stay in seat order.
        if (best.empty() || own > rank) best.clear();
        if (best.empty()) rank = own;
        if (own == rank) best.push_back(seat);
    }
    return best;
}

std::vector<PokerHand::Award> PokerHand::pay() {
    std::vector<Award> awards;
    const std::vector<Pot> all = pots();
    for (size_t i = 0; i < all.size(); ++i) {
        const std::vector<int> best = winners(all[i]);
        // Shares are rounded down to whole chips: three winners of 1000 get 300 each, and the
        // remaining 100 go to the first.
        const Chips share = all[i].amount / Chips(best.size()) / CHIP * CHIP;
        Chips left = all[i].amount - share * Chips(best.size());
        for (const int seat : best) {
            // The rest is less than one chip per winner, so it is used up by the end of the loop.
            // For two winners of 550, it is split into 100 and 50.
            const Chips odd = std::min(left, CHIP);
            left -= odd;
            *seats[size_t(seat)].chips += share + odd;
            awards.push_back({int(i), seat, share + odd});
        }
    }
    return awards;
}

std::vector<PokerHand::Place> PokerHand::bestFive(int seat) const {
    std::vector<Place> all;
    for (int i = 0; i < 2; ++i) all.push_back({seat, i, seats[size_t(seat)].cards[size_t(i)]});
    for (int i = 0; i < BOARD; ++i) all.push_back({NOBODY, i, cards[size_t(i)]});
    const HandRank best = rankOf(seat);
    // Tries the 21 ways to leave out two of the seven cards and takes the first five that are
    // worth as much as the best hand.
    for (size_t out = 0; out < all.size(); ++out)
        for (size_t other = out + 1; other < all.size(); ++other) {
            std::vector<Place> five;
            std::vector<int> values;
            for (size_t i = 0; i < all.size(); ++i)
                if (i != out && i != other) {
                    five.push_back(all[i]);
                    values.push_back(all[i].card);
                }
            if (bestOf(values) == best) return five;
        }
    return {};
}

}  // namespace localserver
