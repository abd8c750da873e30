#include "services/VozudiServiceTime.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "services/VozudiService.h"

namespace services {

namespace {

constexpr double SYNC_SECONDS = 61, ONLINE_SECONDS = 11;

}  // namespace

VozudiServiceTime::VozudiServiceTime()
    : WebService(VozudiService::LOG, core::ApplicationConfig::instance().value("appBaseURL")) {
    verbose = false;
}

void VozudiServiceTime::requestTimeUpdates() {
    cancelCall(this, &VozudiServiceTime::requestTimeUpdates);
    // Comes true only when no answer does: each answer starts the wait anew.
    delayedCall(SYNC_SECONDS, this, &VozudiServiceTime::requestTimeUpdates);
    call("/configuration/time", HttpRequest::Method::GET, {});
}

void VozudiServiceTime::onReply(const Result<boost::json::value>& reply, const std::string&) {
    if (!reply) return;
    const auto& payload = core::at(*reply, "payload");
    if (!payload.is_object()) return;
    serverTimeStr = core::textOf(core::at(payload, "str"));
    synchronized = {int64_t(core::numberOf(core::at(payload, "ts"))) * 1000, millisecondsSinceStart()};
    core::Logger::log("Time: " + serverTimeStr);
    cancelCall(this, &VozudiServiceTime::requestTimeUpdates);
    delayedCall(SYNC_SECONDS, this, &VozudiServiceTime::requestTimeUpdates);
    dispatch(TIME_UPDATE, serverTimeStr);
}

std::optional<Clock::WallTime> VozudiServiceTime::serverDate() const {
    if (!synchronized) return std::nullopt;
    const auto [server, here] = *synchronized;
    return Clock::WallTime(std::chrono::milliseconds(server + millisecondsSinceStart() - here));
}

void VozudiServiceTime::startOnlineClock() {
    stopOnlineClock();
    onlineSince = millisecondsSinceStart();
    repeatedCall(ONLINE_SECONDS, this, &VozudiServiceTime::updateClock);
    updateClock();
    // A first question that failed would stop the clock for the day.
    if (!synchronized) requestTimeUpdates();
}

void VozudiServiceTime::stopOnlineClock() { cancelCall(this, &VozudiServiceTime::updateClock); }

void VozudiServiceTime::updateClock() {
    dispatch(TIME_ONLINE_UPDATE, formatTimeOnline());
    dispatch(TIME_UPDATE, serverTimeStr);
}

std::string VozudiServiceTime::formatTimeOnline() {
    const int64_t online = millisecondsSinceStart() - onlineSince;
    if (online < 0) {
        dispatch(TIME_NEGATIVE);
        return "";
    }
    return std::to_string(online / 60'000) + " min.";
}

}  // namespace services
