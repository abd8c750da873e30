#include "account/UserLogin.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/NativeAttrakManager.h"
#include "services/UserInfo.h"
#include "services/VozudiService.h"

namespace account {

using boost::json::value;

namespace {

/// The events for accounts that can't be used.
constexpr std::pair<const char*, EventType<>> STATUSES[] = {
    {"SELF_EXCLUDED_COOL_OFF", UserLogin::SHOW_ACCOUNT_COOLOFF},
    {"REAL_LOCKED", UserLogin::SHOW_ACCOUNT_LOCKED},
    {"FUNDS_HELD", UserLogin::SHOW_FUNDS_HELD},
};

void storeExternalSession(const value& messages) {
    if (const std::string token = textOf(at(messages, "externalSessionToken")); !token.empty())
        UserInfo::getInstance().externalSessionToken = token;
}

}  // namespace

UserLogin::UserLogin() {
    login->on(WebService::SUCCESSFUL, this, &UserLogin::onLoginSuccess);
    account->on(WebService::SUCCESSFUL, this, &UserLogin::onUserAccountSuccess);
    session->on(WebService::SUCCESSFUL, this, &UserLogin::onCheckSessionSuccess);
    logout->on(WebService::SUCCESSFUL, this, &UserLogin::onLogout);
    for (const Service& service : {login, account, session, logout})
        service->on(WebService::FAILED, this, [] { Logger::log("UserLogin.onDataServiceFailed FAILED"); });
    login->on(WebService::FAILED, this, [this](const std::string& reason) {
        showLoginFailure(reason);
        dispatch(LOGIN_FAILURE);
    });
    account->on(WebService::FAILED, this, [this](const std::string& reason) {
        showAccountFailure(reason);
        dispatch(LOGIN_FAILURE);
    });
    logout->on(WebService::FAILED, this, &UserLogin::onLogout);
}

// ---------------------------------------------------------------- login

void UserLogin::attemptLogin(const std::string& name, const std::string& secret, bool force) {
    userName = name;
    password = secret;
    hasForced = force;
    // Clear what the previous account left behind, because it would affect this login.
    UserInfo::getInstance().userStatus.clear();
    UserInfo::getInstance().strongAuth = false;
    UserInfo::getInstance().userName = userName;
    UserInfo::getInstance().silentPassword = password;
    login->callLogin(userName, password, force);
}

void UserLogin::onLoginSuccess(const std::string& text) {
    const value reply = parsed(text);
    Logger::log("UserLogin.onLoginSuccess");
    Logger::log("     result = " + textOf(at(reply, "result")));
    if (!isFlagSet(at(reply, "result"))) return onRefused(reply);
    UserInfo::getInstance().sessionID = textOf(at(reply, "sessionToken"));
    storeExternalSession(at(reply, "login_messages"));
    account->callGetAccountInfo();
}

void UserLogin::onRefused(const value& reply) {
    const std::string code = textOf(at(reply, "code"));
    const bool isOpenElsewhere =
        code == "CUSTOMER_HAS_ACTIVE_SESSION" || code == "CUSTOMER_HAD_PREVIOUS_SESSIONS_SAME_IP";
    // Force the login only once. Otherwise the same reply would cause an endless loop.
    if (isOpenElsewhere && !hasForced) return attemptLogin(userName, password, true);
    if (code == "CUSTOMER_SUSPENDED") {
        dispatch(SHOW_ACCOUNT_SUSPENDED);
    } else if (code == "REQUIRE_STRONG_AUTH") {
        storeExternalSession(at(reply, "messages"));
        dispatch(SHOW_STRONG_AUTHENTICATION);
    } else if (code == "CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP") {
        dispatch(SHOW_TERMINATE_SESSION);
    } else if (code == "FAILED_TOO_MANY_ATTEMPTS") {
        dispatch(SHOW_LOCKOUT_RESET, userName);
    } else if (code == "CUSTOMER_SELF_EXCLUDED") {
        UserInfo::getInstance().userStatus.clear();
        dispatch(SHOW_ACCOUNT_SELF_EXCLUDED);
    } else {
        dispatch(LOGIN_ERROR, reply);
    }
}

/// `UserInfo` has already taken the account's data from the reply.
void UserLogin::onUserAccountSuccess() {
    Logger::log("UserLogin.onUserAccountSuccess");
    logCustomer();
    // With this status the service dispatches no further events, so end the login here.
    if (UserInfo::getInstance().userStatus == VozudiService::COOL_OFF) {
        dispatch(SHOW_ACCOUNT_COOLOFF);
        return;
    }
    NativeAttrakManager::getInstance().setCustomer();
    session->callCheckSession();
}

void UserLogin::onCheckSessionSuccess() {
    Logger::log("UserLogin.onCheckSessionSuccess");
    const auto& user = UserInfo::getInstance();
    for (const auto& [status, event] : STATUSES)
        if (user.userStatus == status) {
            dispatch(event);
            return;
        }
    dispatch(user.strongAuth ? SHOW_STRONG_AUTHENTICATION : LOGIN_SUCCESSFUL);
}

// ---------------------------------------------------------------- logout

void UserLogin::attemptLogout() {
    const auto& user = UserInfo::getInstance();
    logout->callLogout(user.customerID, user.sessionID);
}

}  // namespace account
