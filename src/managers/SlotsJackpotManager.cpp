/*
 * Polls one or two services for the jackpot list, keeps the amounts, and turns changes into win
 * events and a moving ticker text. A reply goes through `onReply` to `onJackpot`, which compares
 * the dates with `lastWins`. The mega jackpot also drives the ticker: `moveTicker` tweens it, and
 * `requestJackpots` repeats its text in a second loop. Both loops cancel their delayed call before
 * setting it again, so neither has more than one pending.
 */
#include "managers/SlotsJackpotManager.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "platform/event/Loop.h"

namespace managers {

using boost::json::value;

namespace {

constexpr double JACKPOT_INTERVAL = 30, TICK_INTERVAL = 0.5;
constexpr double SECONDS_TO_MEGA = 60, BELOW_FIRST_AMOUNT = 100;

struct Kind {
    const char* name;
    std::optional<ChipType> SlotsJackpotManager::*amount;
};
/// Sorted by jackpot ID, starting with 1.
constexpr Kind KINDS[] = {{"RAPID", &SlotsJackpotManager::jackpotRapid},
                          {"SUPER", &SlotsJackpotManager::jackpotSuper},
                          {"MEGA", &SlotsJackpotManager::jackpotMega}};
// An ID, not an index: its entry is `KINDS[2]`.
constexpr int MEGA = 3;

// `units` are whole units, but the value is in hundredths: 12.5 becomes 1250.
ChipType chipsOf(const value& jackpot, double units) {
    ChipType chips;
    chips.setChipID(integerOf(at(jackpot, "chipType")));
    chips.setValue(units * 100);
    return chips;
}

std::string describe(const value& jackpot, const char* name) {
    ChipType won = chipsOf(jackpot, numberOf(at(jackpot, "winAmt")));
    won.forceDecimals = true;
    return std::string(name) + " JACKPOT " + won.clientString() + " WAS JUST WON BY " +
           textOf(at(jackpot, "customerNameWon"));
}

}  // namespace

SlotsJackpotManager& SlotsJackpotManager::getInstance() {
    static auto* manager = new SlotsJackpotManager;
    return *manager;
}

// A repeated call for the same mode keeps the existing service and only asks again. After calls
// for both modes, both services are polled.
void SlotsJackpotManager::init(bool isSocial) {
    if (isSocial && !vozudiJackpotService) listenTo(*(vozudiJackpotService = make<VozudiService>()));
    if (!isSocial && !jackpotService) listenTo(*(jackpotService = make<DataServiceCasino>()));
    updateJackpots();
}

void SlotsJackpotManager::listenTo(WebService& service) {
    service.verbose = false;
    service.on(WebService::SUCCESSFUL, this, &SlotsJackpotManager::onReply);
    service.on(WebService::FAILED, this, &SlotsJackpotManager::scheduleCheck);
}

void SlotsJackpotManager::updateJackpots() {
    cancelCall(this, &SlotsJackpotManager::updateJackpots);
    requestJackpots();
    if (jackpotService) jackpotService->callGetJackpotValues();
    if (vozudiJackpotService) vozudiJackpotService->callGetJackpotValues();
}

// Also handles failed requests, so that a failure doesn't end the polling.
void SlotsJackpotManager::scheduleCheck() {
    cancelCall(this, &SlotsJackpotManager::updateJackpots);
    delayedCall(JACKPOT_INTERVAL, this, &SlotsJackpotManager::updateJackpots);
}

/// The back office sends the list without an envelope.
void SlotsJackpotManager::onReply(const std::string& text) {
    scheduleCheck();
    const value reply = parsed(text);
    const value& list = reply.is_array() ? reply : at(reply, "payload", "jackpotList");
    if (const auto* jackpots = list.if_array())
        for (const value& jackpot : *jackpots) onJackpot(jackpot);
}

void SlotsJackpotManager::onJackpot(const value& jackpot) {
    const int id = integerOf(at(jackpot, "jackpotId"));
    if (id < 1 || id > int(std::size(KINDS))) return;
    const double units = StringUtil::extractCommas(textOf(at(jackpot, "amt")));
    // Without a readable amount, the entry is skipped before its stored amount or date changes.
    if (std::isnan(units)) return;
    const auto& [name, field] = KINDS[id - 1];
    auto& amount = this->*field;
    if (!amount) amount = chipsOf(jackpot, units);
    amount->setValue(units * 100);

    const std::string won = textOf(at(jackpot, "dateWon"));
    std::string& last = lastWins[id];
    // Wins from before the first reply are not reported.
    const bool isNewWin = !last.empty() && !won.empty() && won != last;
    // For example, a first reply without `dateWon` stores `dateStarted`, say A. If a later one has
    // `dateWon` B, it differs from A, so the win is reported and B is stored. The next reply with
    // B reports nothing.
    if (last.empty() || isNewWin) last = won.empty() ? textOf(at(jackpot, "dateStarted")) : won;
    if (isNewWin) dispatch(JACKPOT_WON, {describe(jackpot, name), textOf(at(jackpot, "customerNameWon"))});
    if (id == MEGA) moveTicker();
}

// ---------------------------------------------------------------- ticker

void SlotsJackpotManager::moveTicker() {
    // The first time, the ticker starts one unit lower, so that it has a way to go: for 500000 it
    // starts at 499900.
    if (ticker == 0) setJackpotValue(jackpotMega->value() - BELOW_FIRST_AMOUNT);
    tween(*this, SECONDS_TO_MEGA)
        .to<&SlotsJackpotManager::jackpotValue, &SlotsJackpotManager::setJackpotValue>(jackpotMega->value());
    requestJackpots();
}

void SlotsJackpotManager::requestJackpots() {
    // The loop can't start before the first mega amount. Until then, the call in `updateJackpots`
    // does nothing.
    if (ticker <= 0 || !jackpotMega) return;
    cancelCall(this, &SlotsJackpotManager::requestJackpots);
    delayedCall(TICK_INTERVAL, this, &SlotsJackpotManager::requestJackpots);
    dispatch(JACKPOT_UPDATE, ChipType::convertNumberToClientString(ticker / 100, jackpotMega->currency(), true));
}

}  // namespace managers
