#include "services/VozudiServiceTime.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "platform/event/Loop.h"
#include "services/VozudiService.h"

namespace services {

namespace {

constexpr double SYNC_SECONDS = 61, ONLINE_SECONDS = 11;
/// In the year 2200. `WallTime` overflows a few decades later.
constexpr int64_t LAST_SECOND = 7'258'118'400;

}  // namespace

VozudiServiceTime::VozudiServiceTime() : VozudiServiceTime(VozudiService::LOG, "/configuration/time", " min.") {}

VozudiServiceTime::VozudiServiceTime(const LogTexts& logTexts, std::string path, std::string minutes)
    : WebService(logTexts, ApplicationConfig::instance().value("appBaseURL")),
      timePath(std::move(path)),
      minutes(std::move(minutes)) {
    verbose = false;
}

void VozudiServiceTime::requestTimeUpdates() {
    cancelCall(this, &VozudiServiceTime::requestTimeUpdates);
    // Retries if there is no reply. Each reply restarts the delay.
    delayedCall(SYNC_SECONDS, this, &VozudiServiceTime::requestTimeUpdates);
    call(timePath, HttpRequest::Method::GET, {});
}

void VozudiServiceTime::onReply(const Result<boost::json::value>& reply, const std::string&) {
    if (!reply) return;
    const auto& time = timeIn(*reply);
    const auto seconds = std::min(integerOf<int64_t>(at(time, "ts")), LAST_SECOND);
    // An error reply has no time.
    if (seconds <= 0) return;
    serverTimeStr = textOf(at(time, "str"));
    synchronized = {seconds * 1000, millisecondsSinceStart()};
    Logger::log("Time: " + serverTimeStr);
    cancelCall(this, &VozudiServiceTime::requestTimeUpdates);
    delayedCall(SYNC_SECONDS, this, &VozudiServiceTime::requestTimeUpdates);
    dispatchTime(serverTimeStr);
}

const boost::json::value& VozudiServiceTime::timeIn(const boost::json::value& reply) const {
    return at(reply, "payload");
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
    // If earlier requests have failed, don't wait for the next retry.
    if (!synchronized) requestTimeUpdates();
}

void VozudiServiceTime::stopOnlineClock() {
    cancelCall(this, &VozudiServiceTime::updateClock);
    onlineSince.reset();
}

void VozudiServiceTime::updateClock() {
    dispatch(TIME_ONLINE_UPDATE, formatTimeOnline());
    dispatchTime(serverTimeStr);
}

std::string VozudiServiceTime::formatTimeOnline() {
    const int64_t now = millisecondsSinceStart(), online = now - onlineSince.value_or(now);
    if (online < 0) {
        dispatch(TIME_NEGATIVE);
        return "";
    }
    return std::to_string(online / 60'000) + minutes;
}

std::string VozudiServiceTime::formatTimeHHMM(Clock::WallTime date) {
    return TimeUtil::writeTime(std::chrono::system_clock::to_time_t(date));
}

}  // namespace services
