/*
 * Keeps the bets as chip stacks in a map keyed by hand and kind of bet, and works out the seat
 * totals from that map whenever they are needed. Before the deal, new totals are prepared on a
 * copy and passed to setStakes, which makes the stacks match them. After the deal, server amounts
 * are written to the stacks directly. Payouts and losses are queued as animations whose callbacks
 * look the stacks up when they run, so they work with the stacks present at that moment. Chips
 * that the player gets back are added to the winnings stack.
 */
#include "blackjack/ChipsManager.h"

#include <numeric>

#include "core/NumberToString.h"
#include "shell/DialogManager.h"

namespace blackjack {

namespace {

// PAY_SECONDS is also the pause before a sweep, so changing it moves the start of the sweep as
// well as the speed of the payment.
constexpr double PAY_SECONDS = 0.2, SWEEP_SECONDS = 0.1;

Stakes times(const Stakes& stakes, int factor) {
    Stakes more = stakes;
    for (double& stake : more) stake *= factor;
    return more;
}

}  // namespace

void ChipsManager::build() {
    constexpr size_t COLUMN = 30;
    // Must exist before resetWinnings, which sets its amount and place. Later hands reset this
    // same stack instead of adding another.
    winnings = add<BetStack>(config, COLUMN);
    resetWinnings();
}

// The start value 0.0 makes the sum a double. With the integer 0, the fraction would be cut off at
// each addition.
double ChipsManager::totalOf(const Stakes& stakes) { return std::accumulate(stakes.begin(), stakes.end(), 0.0); }

// Returns false in every case, so that a check can show the dialog and report the refusal in one
// statement.
bool ChipsManager::refuse(const char* reason, const std::string& fill) const {
    DialogManager::getInstance().showGpuMessageDialog({.layer = config.dialogID, .text = reason, .fill = fill});
    return false;
}

// ---------------------------------------------------------------- before the deal

bool ChipsManager::canAddBet(const ChipType& chip) const {
    // The balance still includes the chips already on the table, so these are subtracted first:
    // with a balance of 1000 and bets of 900, a chip of 200 is refused because 100 is left. The
    // next two checks look at the chip alone, not at the stake it would join.
    if (chip.value() > config.chipBalance.value() - getBetTotal()) return refuse("NOT_ENOUGH_CHIPS");
    if (chip.value() > config.maxBet.value()) return refuse("BET_BIGGER_THEN_MAX");
    if (chip.value() < config.minBet.value()) return refuse("BET_TOO_SMALL", config.minBet.clientString());
    return true;
}

void ChipsManager::addBet(int seatID, const ChipType& chip) {
    if (!canAddBet(chip)) return;
    Stakes more = stakes();
    undoList.push_back(more);
    more[size_t(seatID)] += chip.value();
    // Checks the sum, which canAddBet doesn't know: a stake of 80 and a chip of 30 are each below
    // a maximum of 100, but 110 is refused. The stacks are unchanged at this point because `more`
    // is a copy.
    if (more[size_t(seatID)] > config.maxBet.value()) {
        refuse("BET_BIGGER_THEN_MAX");
        return;
    }
    setStakes(more);
}

void ChipsManager::addBetEachSeat(const ChipType& chip) {
    Stakes more = stakes();
    for (double& stake : more) stake += chip.value();
    // The chip is paid once per seat, so a chip of 100 on three seats raises the total by 300. The
    // bets change on all seats or on none: one seat above the maximum refuses the whole change.
    if (totalOf(more) > config.chipBalance.value()) {
        refuse("NOT_ENOUGH_CHIPS");
    } else if (*std::ranges::max_element(more) > config.maxBet.value()) {
        refuse("BET_BIGGER_THEN_MAX");
    } else {
        // Must come before setStakes, because stakes() reads the stacks that setStakes changes.
        undoList.push_back(stakes());
        setStakes(more);
    }
}

bool ChipsManager::canDoubleBets() const {
    const Stakes doubled = times(stakes(), 2);
    // The balance limits the sum, while the maximum limits the highest single stake. With 30, 60
    // and 0 and a maximum of 100, the doubled 120 rules out doubling even if the balance would
    // allow it.
    return totalOf(doubled) <= config.chipBalance.value() &&
           *std::ranges::max_element(doubled) <= config.maxBet.value();
}

void ChipsManager::doubleBets() {
    if (!canDoubleBets()) return;
    undoList.push_back(stakes());
    setStakes(times(stakes(), 2));
}

void ChipsManager::undo() {
    if (undoList.empty()) return;
    // Takes the latest entry first. setStakes doesn't record anything itself, so going back a step
    // adds no new entry.
    const Stakes before = undoList.back();
    undoList.pop_back();
    setStakes(before);
}

bool ChipsManager::canRebetAllSeats(int factor) const {
    const double total = factor * totalOf(lastBets);
    return total <= config.chipBalance.value() && (factor == 1 || total <= config.maxBet.value());
}

bool ChipsManager::rebetAllSeats(int factor) {
    const Stakes wanted = times(lastBets, factor);
    // Compares the full total with the balance, before seats above the maximum are dropped below.
    if (totalOf(wanted) > config.chipBalance.value()) return refuse("NOT_ENOUGH_CHIPS");
    Stakes taken = wanted;
    // With last bets of 60, 20 and 0, a factor of 2 and a maximum of 100, the wanted 120, 40 and 0
    // become 0, 40 and 0. The dialog then appears, but the remaining bets are placed and the
    // result is still true.
    for (double& stake : taken)
        if (stake > config.maxBet.value()) stake = 0;
    if (taken != wanted) refuse("BET_BIGGER_THEN_MAX");
    setStakes(taken);
    return true;
}

void ChipsManager::clearRebetInfo() {
    clearAllBets();
    lastBets = {};
}

std::optional<Stakes> ChipsManager::sendAllBets() {
    const Stakes bets = stakes();
    const auto isGood = [&](double bet) {
        return bet == 0 || (bet >= config.minBet.value() && bet <= config.maxBet.value());
    };
    // An empty seat is fine, but at least one seat needs a bet. A stake equal to the minimum or
    // the maximum is accepted.
    if (totalOf(bets) == 0 || totalOf(bets) > config.chipBalance.value() || !std::ranges::all_of(bets, isGood))
        return std::nullopt;
    // Reached only with valid bets, so a failed attempt leaves the earlier bets available for a
    // rebet.
    lastBets = bets;
    return bets;
}

Stakes ChipsManager::stakes() const {
    Stakes found{};
    // Insurance is left out, so it counts neither as a stake nor towards the total. The bets of
    // both hands of a split seat are added together under that seat.
    for (const auto& [key, stack] : stacks)
        if (!key.isInsurance) found[size_t(key.hand.seatID)] += stack->amount().value();
    return found;
}

int ChipsManager::getBetsCount() const {
    return int(std::ranges::count_if(stakes(), [](double stake) { return stake > 0; }));
}

void ChipsManager::setStakes(const Stakes& wanted) {
    // Touches just the main bet of the first hand of each seat; insurance and the bets of second
    // hands stay as they are. A stake of 0 removes the stack, so an empty seat has no entry, and
    // stacks that already hold the wanted amount are left alone.
    for (int seat = 0; seat < MAX_SEATS; ++seat) {
        const StakeKey key{{seat, 0}};
        const double stake = wanted[size_t(seat)];
        if (stake == 0) {
            remove(key);
        } else if (BetStack& stack = stackAt(key); stack.amount().value() != stake) {
            stack.setAmount(config.amount(stake));
            stack.showStackValue();
        }
    }
}

// ---------------------------------------------------------------- stacks

BetStack& ChipsManager::stackAt(const StakeKey& key) {
    // The lookup inserts a null pointer for a new key, which is filled right away, so the rest of
    // the code can use the map's pointers without a check. The place is set once, when the stack
    // is created.
    auto& stack = stacks[key];
    if (!stack) {
        stack = add<BetStack>(config);
        const Point place = SPBlackJackLayout::stake(key.hand, key.isInsurance);
        stack->moveTo(place.x, place.y);
    }
    return *stack;
}

ChipsManager::Stacks ChipsManager::stacksOf(const HandKey& hand, Part part) const {
    // Returns copies of the keys and pointers, so callers can remove stacks from the map while
    // they loop over the result. For MAIN_STAKE the inner comparison is false == isInsurance,
    // which picks the main bet; for INSURANCE it is true == isInsurance.
    Stacks found;
    for (const auto& [key, stack] : stacks)
        if (key.hand == hand && (part == ALL_STAKES || (part == INSURANCE) == key.isInsurance))
            found.emplace_back(key, stack);
    return found;
}

void ChipsManager::remove(const StakeKey& key) {
    // The extracted node keeps the stack alive until it has left its parent. An unknown key gives
    // an empty node, and nothing happens.
    if (const auto removed = stacks.extract(key)) removed.mapped()->removeFromParent(true);
}

void ChipsManager::flyTo(BetStack& stack, const Point& place, double seconds) {
    tween(stack, seconds).moveTo(place.x, place.y).ease(quadOut);
}

void ChipsManager::resetWinnings() {
    winnings->setAmount(config.amount(0));
    winnings->moveTo(SPBlackJackLayout::WINNINGS.x, SPBlackJackLayout::WINNINGS.y);
}

// ---------------------------------------------------------------- updates from the server

void ChipsManager::prepareForNewHand() {
    while (!stacks.empty()) remove(stacks.begin()->first);
    // Payout stacks aren't in the map, so the loop above doesn't reach them.
    removePayouts();
    undoList.clear();
    // The winnings stay in view for another half second before they return to 0.
    delayedCall(0.5, this, &ChipsManager::resetWinnings);
}

// Replaces the amount instead of adding to it, and creates the stack if the hand has none.
void ChipsManager::updateBet(const HandKey& hand, double amount) { stackAt({hand}).setAmount(config.amount(amount)); }

void ChipsManager::addInsurance(int seatID, double amount) {
    // Insurance has its own key on the first hand of the seat, so it lies beside the main bet. A
    // further call adds to the amount: 50 and then 25 make 75.
    BetStack& stack = stackAt({{seatID, 0}, true});
    stack.setAmount(config.amount(stack.amount().value() + amount));
    stack.showStackValue();
}

void ChipsManager::doubleDown(const HandKey& hand) {
    BetStack& stack = stackAt({hand});
    stack.setAmount(config.amount(2 * stack.amount().value()));
}

double ChipsManager::splitBet(int seatID) {
    const auto first = stacks.find({{seatID, 0}});
    // Without a bet on the first hand there is nothing to copy, so no second stack is created and
    // 0 is returned.
    if (first == stacks.end()) return 0;
    const ChipType stake = first->second->amount();
    BetStack& second = stackAt({{seatID, 1}});
    second.setAmount(stake);
    second.showStackValue();
    return stake.value();
}

// ---------------------------------------------------------------- payouts and lost bets

/// Adds chips to the bets until they are worth `amount`, then moves all of them to the player.
void ChipsManager::win(const HandKey& hand, Part part, double amount, double before, double after) {
    // Two steps are queued: this one brings the missing chips and then merges them into the bets,
    // and the sweep carries the enlarged bets to the winnings. The temporary payouts are removed
    // before the stacks get their new amounts, so the same chips aren't shown twice. `amount` is
    // the full sum to hand over, including the bet itself.
    que.addAnimation({.delayBeforeSec = before,
                      .durationSec = PAY_SECONDS,
                      .delayAfterSec = after,
                      .doBeforeAnimation = [=, this] { payOut(hand, part, amount); },
                      .doAfterAnimation =
                          [=, this] {
                              removePayouts();
                              const Stacks paid = stacksOf(hand, part);
                              for (const auto& [key, stack] : paid) {
                                  stack->setAmount(config.amount(amount / double(paid.size())));
                                  stack->showStackValue();
                              }
                          },
                      .isNeeded = [=, this] { return !stacksOf(hand, part).empty(); }});
    sweep(hand, part);
}

void ChipsManager::payOut(const HandKey& hand, Part part, double amount) {
    const Stacks paid = stacksOf(hand, part);
    for (const auto& [key, stack] : paid) {
        // The amount is split evenly over the selected stacks. A single bet of 100 paid 250
        // receives a payout of 150. Two stacks of 100 and 50 paid 150 get 75 each: the first lacks
        // nothing, so its payout is 0 instead of -25, and the second receives 25.
        const double missing = amount / double(paid.size()) - stack->amount().value();
        flyTo(addPayout(SPBlackJackLayout::PAYOUT_SOURCE, config.amount(std::max(0.0, missing))), stack->top(),
              PAY_SECONDS);
    }
}

void ChipsManager::sweep(const HandKey& hand, Part part) {
    que.addAnimation({.delayBeforeSec = PAY_SECONDS,
                      .durationSec = SWEEP_SECONDS,
                      .doBeforeAnimation =
                          [=, this] {
                              for (const auto& [key, stack] : stacksOf(hand, part))
                                  flyTo(*stack, winnings->top(), SWEEP_SECONDS);
                          },
                      .doAfterAnimation =
                          [=, this] {
                              // The chips are counted into the winnings before their stack is
                              // removed. Without the removal, the stack would be paid or swept
                              // again by a later step for the same hand.
                              for (const auto& [key, stack] : stacksOf(hand, part)) {
                                  collect(*stack);
                                  remove(key);
                              }
                          },
                      .isNeeded = [=, this] { return !stacksOf(hand, part).empty(); }});
}

void ChipsManager::lose(const HandKey& hand, Part part, double after) {
    // Works like a sweep, but the stacks leave the table and are not added to the winnings.
    que.addAnimation({.delayBeforeSec = 0.5,
                      .durationSec = PAY_SECONDS,
                      .delayAfterSec = after,
                      .doBeforeAnimation =
                          [=, this] {
                              for (const auto& [key, stack] : stacksOf(hand, part))
                                  flyTo(*stack, SPBlackJackLayout::CHIPS_EXIT, PAY_SECONDS);
                          },
                      .doAfterAnimation =
                          [=, this] {
                              for (const auto& [key, stack] : stacksOf(hand, part)) remove(key);
                          },
                      .isNeeded = [=, this] { return !stacksOf(hand, part).empty(); }});
}

void ChipsManager::surrender(const HandKey& hand) {
    que.addAnimation({.durationSec = SWEEP_SECONDS,
                      .doBeforeAnimation =
                          [=, this] {
                              // A stake of 100 is cut to 50, and a payout of 50 starts from the
                              // same place and flies to the winnings. The 50 left on the hand is
                              // what the queued loss below takes away.
                              BetStack& stake = stackAt({hand});
                              stake.setAmount(config.amount(roundHalfUp(stake.amount().value() / 2)));
                              BetStack& half = addPayout({stake.x(), stake.y()}, stake.amount());
                              flyTo(half, winnings->top(), SWEEP_SECONDS);
                          },
                      .doAfterAnimation =
                          [this] {
                              // The returned half exists only as a payout, so it must be collected
                              // before removePayouts discards it.
                              for (const auto& half : payouts) collect(*half);
                              removePayouts();
                          },
                      .isNeeded = [=, this] { return !stacksOf(hand, MAIN_STAKE).empty(); }});
    lose(hand, MAIN_STAKE, 2);
}

BetStack& ChipsManager::addPayout(const Point& place, const ChipType& amount) {
    constexpr size_t COLUMN = 50;
    const auto payout = add<BetStack>(config, COLUMN);
    payout->moveTo(place.x, place.y);
    payout->setAmount(amount);
    payouts.push_back(payout);
    return *payout;
}

void ChipsManager::removePayouts() {
    // Empties the member first and loops over the old list, so `payouts` holds no stack that is
    // being removed.
    for (const auto& payout : std::exchange(payouts, {})) payout->removeFromParent(true);
}

// Adds just the amount; the caller has to remove the stack that the chips came from.
void ChipsManager::collect(const BetStack& stack) {
    winnings->setAmount(config.amount(winnings->amount().value() + stack.amount().value()));
}

}  // namespace blackjack
