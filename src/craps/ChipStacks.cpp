/*
 * Keeps the player's chips on the table as one sprite per bet and animates them. The children of
 * betStacks are the record of what is bet: stacks() lists those that still have a bet, and find,
 * total, betAt and isEmpty build on that list. Changes to the amounts are announced with
 * UPDATE_TOTAL_BET, whose listener can then read total(). Payouts fly in a separate layer and
 * don't count as bets.
 */
#include "craps/ChipStacks.h"

namespace craps {

namespace {

constexpr double FLIGHT_SECONDS = 0.65;
constexpr Position PLAYERS_CORNER{940, 550}, HOUSE_CORNER{940, -10}, COLLECTION_POINT{322, 568};

Position positionOf(const BetKind& bet) {
    // A come bet with a number has left the come box (place 0), so it stands MOVED_BET_LEFT to the
    // left of its snap point.
    const bool hasTravelled = bet.place && (bet.code == "CRAPS_COME" || bet.code == "CRAPS_DONT_COME");
    return {bet.snap.x - (hasTravelled ? MOVED_BET_LEFT : 0), bet.snap.y};
}

}  // namespace

bool CrapsChipStack::covers(const Point& point) const {
    // The area grows with the stack. With y at 300 and the top at 280, it reaches from 317 up to
    // 269.
    constexpr double HALF_WIDTH = 21, HALF_HEIGHT = 17, RISE = 6;
    return std::abs(point.x - x()) <= HALF_WIDTH && point.y <= y() + HALF_HEIGHT &&
           point.y >= top().y + RISE - HALF_HEIGHT;
}

void ChipStacks::build() {
    payouts = add<Sprite>();
    betStacks = add<Sprite>();
}

std::vector<CrapsChipStack*> ChipStacks::stacks() const {
    std::vector<CrapsChipStack*> found;
    // The cast relies on betStacks holding nothing but CrapsChipStack children. Stacks that are
    // flying away have no bet and are skipped.
    for (size_t i = 0; i < betStacks->childCount(); ++i)
        if (auto* const stack = static_cast<CrapsChipStack*>(betStacks->childAt(i)); stack->bet) found.push_back(stack);
    return found;
}

CrapsChipStack* ChipStacks::find(const BetKind& bet) const {
    const auto all = stacks();
    const auto found = std::ranges::find(all, &bet, &CrapsChipStack::bet);
    return found == all.end() ? nullptr : *found;
}

ChipType ChipStacks::total() const {
    ChipType sum(0, config.minBet.currency());
    for (const CrapsChipStack* stack : stacks()) sum.add(stack->amount());
    return sum;
}

const BetKind* ChipStacks::betAt(const Point& point) const {
    const auto all = stacks();
    // Searches from the last child, which is drawn in front, so a tap hits the visible stack where
    // two overlap.
    const auto found =
        std::ranges::find_if(all.rbegin(), all.rend(), [&](const auto* stack) { return stack->covers(point); });
    return found == all.rend() ? nullptr : (*found)->bet;
}

void ChipStacks::placeChip(const BetKind& bet, const ChipType& amount) {
    CrapsChipStack* stack = find(bet);
    if (!stack) {
        stack = betStacks->add<CrapsChipStack>(config.chips, &bet).get();
        const Position home = positionOf(bet);
        stack->moveTo(home.x, home.y);
        restoreOrder();
    }
    ChipType sum = amount.clone();
    sum.add(stack->amount());
    stack->setAmount(sum);
    dispatch(UPDATE_TOTAL_BET);
}

void ChipStacks::removeChips(const BetKind& bet, const ChipType& amount) {
    CrapsChipStack* const stack = find(bet);
    if (!stack) return;
    ChipType rest = stack->amount().clone();
    rest.subtract(amount);
    if (rest.value() > 0)
        stack->setAmount(rest);
    else
        stack->removeFromParent(true);
    dispatch(UPDATE_TOTAL_BET);
}

void ChipStacks::removeChipStack(const BetKind& bet, Collector collector) {
    CrapsChipStack* const stack = find(bet);
    if (!stack) return;
    // Detached before the flight, so total() no longer includes the stack when the event below is
    // sent.
    stack->bet = nullptr;
    const Position corner = collector == Collector::HOUSE ? HOUSE_CORNER : PLAYERS_CORNER;
    tween(*stack, FLIGHT_SECONDS).moveTo(corner.x, corner.y).alpha(0).then(stack, [stack] {
        stack->removeFromParent(true);
    });
    dispatch(UPDATE_TOTAL_BET);
}

void ChipStacks::moveChipStack(const BetKind& bet, const BetKind& destination) {
    CrapsChipStack* const stack = find(bet);
    if (!stack) return;
    // The stack belongs to its destination at once, so a new chip in the old box doesn't join it
    // in flight. The total stays the same, so no event is needed.
    stack->bet = &destination;
    const Position home = positionOf(destination);
    tween(*stack, FLIGHT_SECONDS).moveTo(home.x, home.y).then(this, &ChipStacks::restoreOrder);
}

void ChipStacks::restoreOrder() {
    auto all = stacks();
    std::ranges::stable_sort(all, {}, &CrapsChipStack::y);
    // Each stack in turn becomes the last child, so the one with the largest y ends up in front.
    for (CrapsChipStack* stack : all) betStacks->setChildIndex(stack, betStacks->childCount() - 1);
}

void ChipStacks::buildShowAndRemovePayoutStacks(const std::vector<Outcome>& wins) {
    // The payouts merge just after their flight of 0.65 seconds.
    constexpr double MERGE_DELAY = 0.66, REMOVE_DELAY = 3.15;
    ChipType sum(0, wins.empty() || !wins.front().won ? config.minBet.currency() : wins.front().won->currency());
    for (const auto& [bet, won] : wins) {
        if (!won) continue;
        sum.add(*won);
        const auto payout = payouts->add<ChipStack>(config.chips);
        payout->setAmount(*won);
        // The payout starts on the bet's stack. Removing that stack sends no event here, so the
        // total is updated when the payouts go.
        if (CrapsChipStack* const stack = find(*bet)) {
            payout->moveTo(stack->x(), stack->y());
            if (!bet->staysAfterWin()) stack->removeFromParent(true);
        }
        tween(*payout, FLIGHT_SECONDS).moveTo(COLLECTION_POINT.x, COLLECTION_POINT.y);
    }
    delayedCall(MERGE_DELAY, this, [this, sum] { mergePayouts(sum); });
    delayedCall(REMOVE_DELAY, this, [this] {
        payouts->removeChildren(true);
        dispatch(UPDATE_TOTAL_BET);
    });
}

void ChipStacks::mergePayouts(const ChipType& sum) {
    payouts->removeChildren(true);
    const auto all = payouts->add<ChipStack>(config.chips);
    all->moveTo(COLLECTION_POINT.x, COLLECTION_POINT.y);
    all->setAmount(sum);
}

void ChipStacks::clearAll() {
    betStacks->removeChildren(true);
    dispatch(UPDATE_TOTAL_BET);
}

}  // namespace craps
