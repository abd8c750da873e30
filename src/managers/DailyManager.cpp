#include "managers/DailyManager.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/FindIn.h"

namespace managers {

namespace {

/// The meaning of the back office's codes. With any other code, the player isn't eligible.
struct SpinStatus {
    std::string_view code;
    bool hasSpins, eligible;
};
constexpr SpinStatus SPIN_STATUSES[] = {
    {"INITIAL", true, true},
    {"ELIGIBLE", true, true},
    {"NOT_ELIGIBLE", true, false},
    {"NO_SPIN", false, true},
    {"NO_BONUS_AVAILABLE", false, false},
    {"SHOW_OFFER", false, true},
};

}  // namespace

DailyManager& DailyManager::getInstance() {
    static auto* manager = new DailyManager;
    return *manager;
}

DailyManager::DailyManager() { service->on(DataService::SUCCESSFUL, this, &DailyManager::onReply); }

void DailyManager::checkForDailySpin(Callback<int> callback) {
    onSpins = std::move(callback);
    service->callMillionDollarSpin();
}

void DailyManager::onReply(const std::string& text) {
    Logger::log("DailyManager.onDailySpinSuccess " + text);
    const boost::json::value reply = parsed(text);
    const std::string code = textOf(at(reply, "code"));
    const SpinStatus* known = findIn(SPIN_STATUSES, code, &SpinStatus::code);
    const SpinStatus spinStatus = known ? *known : SpinStatus{code, true, false};
    const int spins = spinStatus.hasSpins ? integerOf(at(reply, "numSpins")) : 0;

    if (onSpins) return std::exchange(onSpins, {})(spins);
    if (code == "SHOW_OFFER")
        dispatch(LAUNCH_DAILY_SPIN_OFFER);
    else if (spins > 0)
        dispatch(LAUNCH_DAILY_SLOT, {spins, spinStatus.eligible});
    else
        dispatch(NO_DAILY_SLOT_TODAY);
}

}  // namespace managers
