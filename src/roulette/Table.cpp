/*
 * Lets the player bet by clicking on zones, and marks the winning number. Each zone of
 * config.zones has a clickable shape and a chip stack, and the zone's index also finds its stack.
 * The stacks hold the bets themselves, while config.totalBet is a sum derived from them, so a
 * change to the stacks must be followed by calculateTotalBet. After a spin, showResult marks the
 * number and schedules dispatchClearAll, which empties the table and allows bets again.
 */
#include "roulette/Table.h"

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "roulette/PolyButton.h"
#include "shell/DialogManager.h"

namespace roulette {

void Table::build() {
    add<Image>(config.assetMgr->texture(config.isAmerican() ? "am_roulette_table" : "Roulette_table_numbers_mc"));
    for (const BetZone& zone : config.zones) addHitzone(zone);
    selectedNumber = add<MovieClip>(config.assetMgr->textures("Roulette_table_selected_number_"), 35);
    selectedNumber->centerPivot();
    selectedNumber->setScale(1.2);
    selectedNumber->setTouchable(false);
    hideResult();
}

// Must be called in the order of config.zones. The click handler captures the number of stacks
// before the new one is added, which is the index of this zone. The dozens go to child index 1,
// because the table's picture has index 0 and has to stay below them.
void Table::addHitzone(const BetZone& zone) {
    Logger::log("addHitzone for " + zone.id);
    const auto hitzone = add<PolyButton>(zone);
    hitzone->setName(zone.id);
    hitzone->moveTo(zone.pos.x, zone.pos.y);
    // Move the dozens below the other zones, because they would cover the bets along the lower edge of the numbers.
    if (zone.type == "Dozen") setChildIndex(hitzone.get(), 1);
    hitzone->on(BaseAsset::CLICKED, this, [this, number = betStacks.size()] { onHitzoneClick(number); });
    betStacks.push_back(add<ChipStack>(config.chips));
    betStacks.back()->moveTo(zone.pos.x, zone.pos.y);
}

// ---------------------------------------------------------------- chips

void Table::onHitzoneClick(size_t zone) {
    Logger::log("onHitzoneClick " + config.zones[zone].id);
    // placeChip reads the balance and the chosen chip without testing them, so both must exist
    // here.
    if (!config.isSpinning && config.balance && config.currentChip) placeChip(zone);
}

void Table::placeChip(size_t zone) {
    // The limits apply to the sum of all bets, not to the single zone. With 95 on the table and a
    // maximum of 100, a chip of 10 is refused and nothing changes, while a chip of 5 is accepted.
    const double chip = config.currentChip->value(), total = config.totalBet.value() + chip;
    if (total > config.maxBet.value() || total > config.balance->value()) {
        DialogManager::getInstance().showGpuMessageDialog(
            {.layer = config.dialogID, .text = RouletteConfig::CANNOT_WAGER_MORE, .timeout = 10});
        return;
    }
    // The bets are saved before the stack changes, so that the undo step holds the state without
    // the new chip.
    config.actionList.push_back({UndoStep::BET, getBets()});
    config.rebetBets.clear();
    betStacks[zone]->setAmount(config.amount(betStacks[zone]->amount().value() + chip));
    playSound("roulette_bet_call");
    calculateTotalBet();
    dispatch(UPDATE_CONTROLS);
}

// Leaves out empty stacks, so an empty table gives an empty list.
std::vector<Bet> Table::getBets() const {
    std::vector<Bet> bets;
    for (size_t zone = 0; zone < betStacks.size(); ++zone)
        if (const ChipType& chips = betStacks[zone]->amount(); chips.value() > 0)
            bets.push_back({config.zones[zone].type, config.zones[zone].serverIndexes, chips});
    return bets;
}

void Table::setStack(const Bet& bet) {
    // find returns a pointer into config.zones, and its distance from the start is the index of
    // the stack.
    if (const BetZone* zone = BetZoneLookUp::find(config.zones, bet.type, bet.index))
        betStacks[size_t(zone - config.zones.data())]->setAmount(bet.chip);
    else
        Logger::log("BAD ZONE !!! " + bet.type + " " + std::to_string(bet.index));
}

void Table::setBets(const std::vector<Bet>& bets) {
    // getBets returns a separate list, so the stacks can be changed during the loop. Zones that
    // are missing from the new bets end up empty.
    for (const Bet& old : getBets()) setStack({old.type, old.index, config.amount(0)});
    for (const Bet& bet : bets) setStack(bet);
    calculateTotalBet();
}

void Table::updateStack(const Bet& bet) {
    setStack(bet);
    playSound("roulette_bet_call");
    calculateTotalBet();
}

bool Table::doubleBets() {
    // A total of 30 with a maximum of 50 is refused, because 60 is too much. Exactly 50 would be
    // allowed.
    if (2 * config.totalBet.value() > config.maxBet.value()) return false;
    for (const Bet& bet : getBets()) setStack({bet.type, bet.index, config.amount(2 * bet.chip.value())});
    playSound("roulette_bet_call");
    calculateTotalBet();
    return true;
}

void Table::clearAll() {
    setBets({});
    playSound("roulette_chips_sweep");
}

void Table::calculateTotalBet() {
    double total = 0;
    for (const auto& stack : betStacks) total += stack->amount().value();
    config.totalBet = config.amount(total);
    dispatch(UPDATE_TOTAL_BET);
}

// ---------------------------------------------------------------- winning number

void Table::showResult() {
    constexpr double SECONDS = 7;
    // Scheduled before the zone is looked up, so that the round ends even if the number has no
    // zone.
    delayedCall(SECONDS, this, &Table::dispatchClearAll);
    const BetZone* zone = BetZoneLookUp::find(config.zones, "Straight", config.result);
    if (!zone) return Logger::log("BAD ZONE !!! hit_" + std::to_string(config.result));
    selectedNumber->moveTo(zone->pos.x, zone->pos.y);
    selectedNumber->setVisible(true);
    selectedNumber->play();
}

void Table::hideResult() {
    selectedNumber->stop();
    selectedNumber->setVisible(false);
}

void Table::dispatchClearAll() {
    // The call may also come from outside, before the time is up. Without this line the scheduled
    // one would then clear the table a second time, perhaps with new bets on it.
    cancelCall(this, &Table::dispatchClearAll);
    // Set before the events of clearAll and CLEARALL, so that their listeners see the round as
    // finished.
    config.isSpinning = false;
    hideResult();
    clearAll();
    dispatch(CLEARALL);
}

}  // namespace roulette
