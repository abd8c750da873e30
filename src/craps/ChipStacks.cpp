#include "craps/ChipStacks.h"

namespace craps {

namespace {

constexpr double FLIGHT = 0.65;
constexpr Spot PLAYERS_CORNER{940, 550}, HOUSE_CORNER{940, -10}, COLLECTION_POINT{322, 568};

Spot homeOf(const DropZone& bet) {
    const bool hasTravelled = bet.place && (bet.code == "CRAPS_COME" || bet.code == "CRAPS_DONT_COME");
    return {bet.snap.x - (hasTravelled ? MOVED_BET_LEFT : 0), bet.snap.y};
}

}  // namespace

bool CrapsChipStack::covers(const Point& point) const {
    constexpr double HALF_WIDTH = 21, HALF_HEIGHT = 17, RISE = 6;
    return std::abs(point.x - x()) <= HALF_WIDTH && point.y <= y() + HALF_HEIGHT &&
           point.y >= top().y + RISE - HALF_HEIGHT;
}

void ChipStacks::build() {
    payouts = add<Sprite>();
    piles = add<Sprite>();
}

std::vector<CrapsChipStack*> ChipStacks::stacks() const {
    std::vector<CrapsChipStack*> found;
    for (size_t i = 0; i < piles->childCount(); ++i)
        if (auto* const stack = static_cast<CrapsChipStack*>(piles->childAt(i)); stack->bet) found.push_back(stack);
    return found;
}

CrapsChipStack* ChipStacks::find(const DropZone& bet) const {
    const auto all = stacks();
    const auto found = std::ranges::find(all, &bet, &CrapsChipStack::bet);
    return found == all.end() ? nullptr : *found;
}

ChipType ChipStacks::total() const {
    ChipType sum(0, config.minBet.currency());
    for (const CrapsChipStack* stack : stacks()) sum.add(stack->amount());
    return sum;
}

const DropZone* ChipStacks::betAt(const Point& point) const {
    const auto all = stacks();
    const auto found =
        std::ranges::find_if(all.rbegin(), all.rend(), [&](const auto* stack) { return stack->covers(point); });
    return found == all.rend() ? nullptr : (*found)->bet;
}

void ChipStacks::placeChip(const DropZone& bet, const ChipType& amount) {
    CrapsChipStack* stack = find(bet);
    if (!stack) {
        stack = piles->add<CrapsChipStack>(config.chips, &bet).get();
        const Spot home = homeOf(bet);
        stack->moveTo(home.x, home.y);
        restoreOrder();
    }
    ChipType sum = amount.clone();
    sum.add(stack->amount());
    stack->setAmount(sum);
    dispatch(UPDATE_TOTAL_BET);
}

void ChipStacks::takeChips(const DropZone& bet, const ChipType& amount) {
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

void ChipStacks::removeChipStack(const DropZone& bet, Collector collector) {
    CrapsChipStack* const stack = find(bet);
    if (!stack) return;
    stack->bet = nullptr;
    const Spot corner = collector == Collector::HOUSE ? HOUSE_CORNER : PLAYERS_CORNER;
    tween(*stack, FLIGHT).moveTo(corner.x, corner.y).alpha(0).then(stack, [stack] { stack->removeFromParent(true); });
    dispatch(UPDATE_TOTAL_BET);
}

void ChipStacks::moveChipStack(const DropZone& bet, const DropZone& destination) {
    CrapsChipStack* const stack = find(bet);
    if (!stack) return;
    stack->bet = &destination;
    const Spot home = homeOf(destination);
    tween(*stack, FLIGHT).moveTo(home.x, home.y).then(this, &ChipStacks::restoreOrder);
}

void ChipStacks::restoreOrder() {
    auto all = stacks();
    std::ranges::stable_sort(all, {}, &CrapsChipStack::y);
    for (CrapsChipStack* stack : all) piles->setChildIndex(stack, piles->childCount() - 1);
}

void ChipStacks::buildShowAndRemovePayoutStacks(const std::vector<Outcome>& wins) {
    constexpr double MERGED = 0.66, GONE = 3.15;
    ChipType sum(0, wins.empty() || !wins.front().won ? config.minBet.currency() : wins.front().won->currency());
    for (const auto& [bet, won] : wins) {
        if (!won) continue;
        sum.add(*won);
        const auto payout = payouts->add<ChipStack>(config.chips);
        payout->setAmount(*won);
        if (CrapsChipStack* const stack = find(*bet)) {
            payout->moveTo(stack->x(), stack->y());
            if (!bet->playsOn()) stack->removeFromParent(true);
        }
        tween(*payout, FLIGHT).moveTo(COLLECTION_POINT.x, COLLECTION_POINT.y);
    }
    delayedCall(MERGED, this, [this, sum] { mergePayouts(sum); });
    delayedCall(GONE, this, [this] {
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
    piles->removeChildren(true);
    dispatch(UPDATE_TOTAL_BET);
}

}  // namespace craps
