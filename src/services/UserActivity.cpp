#include "services/UserActivity.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/ViewportEvent.h"
#include "platform/event/Loop.h"
#include "services/DataService.h"

namespace services {

namespace {

constexpr double DEFAULT_MINUTES = 20;
constexpr int64_t REFRESH_MILLISECONDS = 30'000;

void logRule() { Logger::log(std::string(104, '=')); }

void logBetweenRules(const std::string& text) {
    logRule();
    Logger::log(text);
    logRule();
}

}  // namespace

UserActivity& UserActivity::getInstance() {
    static auto* activity = new UserActivity;
    return *activity;
}

UserActivity::UserActivity() {
    const auto setting = ApplicationConfig::instance().getValue("inactivity");
    const double minutes = toNumber(setting.value_or(""));
    limit = toInteger<int64_t>((std::isnan(minutes) ? DEFAULT_MINUTES : minutes) * 60'000);
    if (limit <= 0) limit = -1;
    Logger::log("UserActivity " + setting.value_or("null"));
    logBetweenRules("-----> SET USER INACTIVITY TIMEOUT @ " + decimalText(minutes) +
                    " minutes = " + std::to_string(limit) + " ms");
}

void UserActivity::registerActivity() {
    last = millisecondsSinceStart();
    ViewportEvent().fireRegisterActivityEvent();
    Logger::log("UserActivity.registerActivity " + std::to_string(last));
    isRefreshNeeded = isRefreshNeeded || (isStarted && isRefreshing);
}

void UserActivity::setActivityTime(int milliseconds) { last = millisecondsSinceStart() - milliseconds; }

void UserActivity::startActivityCheck() {
    Logger::log("UserActivity.startActivityCheck");
    isStarted = true;
    registerActivity();
    cancelCall(this, &UserActivity::check);
    if (limit > 0) repeatedCall(1, this, &UserActivity::check);
}

void UserActivity::stopActivityCheck() {
    Logger::log("UserActivity.stopActivityCheck");
    isStarted = false;
    cancelCall(this, &UserActivity::check);
}

void UserActivity::check() {
    if (isInactive()) {
        logRule();
        reportInactivity();
    }
    if (!isRefreshing || millisecondsSinceStart() - lastRefresh <= REFRESH_MILLISECONDS) return;
    if (isRefreshNeeded || hasWindowsOpen()) refreshSession();
}

void UserActivity::setRefreshSessionEnabled(bool value) {
    isRefreshing = value;
    if (!value) return;
    lastRefresh = millisecondsSinceStart();
    logBetweenRules("-----> SET REFRESH TIMEOUT @ " + std::to_string(REFRESH_MILLISECONDS) + " ms");
}

void UserActivity::refreshSession() {
    Logger::log("refreshSession");
    if (!refreshRequest) {
        refreshRequest = make<DataService>();
        refreshRequest->on(DataService::SUCCESSFUL, this, [] { Logger::log("onRefreshSessionSuccess"); });
    }
    isRefreshNeeded = false;
    lastRefresh = millisecondsSinceStart();
    refreshRequest->callRefreshSession();
}

void UserActivity::wakeUp() {
    Logger::log(std::string("UserActivity.wakeUp ") + (isStarted ? "true" : "false"));
    if (!isStarted || limit < 0) return;
    const int64_t now = millisecondsSinceStart();
    Logger::log("    currentTime     " + std::to_string(now));
    Logger::log("    diffInactivity  " + std::to_string(now - last));
    if (!isInactive()) return;
    logRule();
    Logger::log("USER INACTIVITY WAKEUP!!!");
    closeWindows();
    reportInactivity();
}

bool UserActivity::isInactive() const { return millisecondsSinceStart() - last > limit; }

void UserActivity::reportInactivity() {
    Logger::log(" -----> USER INACTIVITY TIMEOUT TRIGGERED " + std::string(USER_INACTIVE.text));
    stopActivityCheck();
    dispatch(USER_INACTIVE);
}

}  // namespace services
