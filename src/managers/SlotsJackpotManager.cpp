#include "managers/SlotsJackpotManager.h"

#include "core/ChipType.h"
#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace managers {

using boost::json::value;
using core::at;
using core::numberOf;
using core::textOf;
using services::VozudiService;

namespace {

constexpr double INTERVAL = 30;
/// By their ids, which begin with 1.
constexpr const char* NAMES[] = {"RAPID", "SUPER", "MEGA"};

std::string describe(const value& jackpot, int id) {
    ChipType won;
    won.setChipID(int(numberOf(at(jackpot, "chipType"))));
    won.setValue(numberOf(at(jackpot, "winAmt")) * 100);
    won.forceDecimals = true;
    return std::string(NAMES[id - 1]) + " JACKPOT " + won.clientString() + " WAS JUST WON BY " +
           textOf(at(jackpot, "customerNameWon"));
}

}  // namespace

SlotsJackpotManager& SlotsJackpotManager::getInstance() {
    static auto* manager = new SlotsJackpotManager;
    return *manager;
}

SlotsJackpotManager::SlotsJackpotManager() {
    service->verbose = false;
    service->on(VozudiService::SUCCESSFUL, this, &SlotsJackpotManager::onReply);
    service->on(VozudiService::FAILED, this, &SlotsJackpotManager::checkLater);
}

void SlotsJackpotManager::updateJackpots() {
    cancelCall(this, &SlotsJackpotManager::updateJackpots);
    service->callGetJackpotValues();
}

void SlotsJackpotManager::checkLater() {
    cancelCall(this, &SlotsJackpotManager::updateJackpots);
    delayedCall(INTERVAL, this, &SlotsJackpotManager::updateJackpots);
}

void SlotsJackpotManager::onReply(const std::string& text) {
    checkLater();
    const value reply = core::parsed(text);
    const auto* jackpots = at(reply, "payload", "jackpotList").if_array();
    if (!jackpots) return;
    for (const value& jackpot : *jackpots) {
        const int id = int(numberOf(at(jackpot, "jackpotId")));
        if (id < 1 || id > int(std::size(NAMES))) continue;
        const std::string won = textOf(at(jackpot, "dateWon"));
        std::string& last = lastWins[id];
        // What happened before the player came is no news.
        const bool isNews = !last.empty() && !won.empty() && won != last;
        if (last.empty() || isNews) last = won.empty() ? textOf(at(jackpot, "dateStarted")) : won;
        if (isNews) dispatch(JACKPOT_WON, {describe(jackpot, id), textOf(at(jackpot, "customerNameWon"))});
    }
}

}  // namespace managers
