#include "account/VozudiUserLogin.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/Secrets.h"
#include "managers/NativeAttrakManager.h"
#include "platform/event/FindIn.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace account {

using boost::json::value;

namespace {

/// The casino's name in this edition, as shown to players.
std::string casinoName() {
    constexpr std::pair<std::string_view, const char*> CASINO_NAMES[] = {{"TovraVozudi", "Tovra"},
                                                                         {"quellan", "Quellan"}};
    const auto* casino = findIn(CASINO_NAMES, GlobalConfig::clientApp);
    return casino ? casino->second : "";
}

void showOtherAccountMessage() {
    const std::string casino = casinoName();
    if (casino.empty()) return;
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "The Facebook account that you're using is associated with a different " + casino +
                 " account.\n\nPlease log in with the " + casino +
                 " account that the Facebook account is associated with and try again."});
}

}  // namespace

VozudiUserLogin::VozudiUserLogin() {
    service->on(VozudiService::SUCCESSFUL, this, &VozudiUserLogin::onReply);
    service->on(VozudiService::FAILED, this, &VozudiUserLogin::onFailed);
    auto& network = NativeVozudiKitManager::getInstance();
    network.on(NativeVozudiKitManager::FACEBOOK_LOGGED_IN, this, [&network, this] {
        if (isConnecting) network.getFacebookUserProfile();
    });
    network.on(NativeVozudiKitManager::FACEBOOK_RETRIEVED_PROFILE, this, &VozudiUserLogin::onProfile);
    network.on(NativeVozudiKitManager::FACEBOOK_CANCELLED, this, [this] {
        if (std::exchange(isConnecting, false)) dispatch(LOGIN_FAILURE);
    });
    network.on(NativeVozudiKitManager::FACEBOOK_FAILED, this, [this] {
        if (std::exchange(isConnecting, false)) onFailed("FACEBOOK_FAILED");
    });
}

// ---------------------------------------------------------------- login

/// Clears the data of the previous attempt. The step of the introduction remains only for the same account.
void VozudiUserLogin::begin(const std::string& userName) {
    hasForced = isConnecting = isLinking = false;
    auto& user = UserInfo::getInstance();
    if (userName != user.userName) user.firstTimeUserStep = UserInfo::FTU_STEP_NONE;
    user.userName = name = userName;
    user.sessionID.clear();
    user.customerID.clear();
    user.userStatus.clear();
}

void VozudiUserLogin::attemptLogin(const std::string& userName, const std::string& typed, bool force) {
    begin(userName);
    hasForced = force;
    UserInfo::getInstance().silentPassword = password = typed;
    expect(&VozudiUserLogin::onLogin);
    service->callLogin(name, password, force);
}

void VozudiUserLogin::attemptLoginGuest(const std::string& deviceId) {
    begin();
    expect(&VozudiUserLogin::onLogin);
    service->callLoginGuest(deviceId);
}

void VozudiUserLogin::attemptFacebookLogin() {
    auto& network = NativeVozudiKitManager::getInstance();
    if (!network.isSupported()) {
        showLoginFailure("There is no social network here.");
        dispatch(LOGIN_FAILURE);
        return;
    }
    if (UserInfo::getInstance().isLoggedIn())
        isLinking = true;
    else
        begin();
    isConnecting = true;
    network.loginFacebook();
}

void VozudiUserLogin::onProfile(const Profile& profile) {
    if (!std::exchange(isConnecting, false)) return;
    Logger::log("Account FacebookID       = " + UserInfo::getInstance().facebookID);
    Logger::log("Authenticated FacebookID = " + profile.id);
    Logger::log("Access Token Facebook    = " + std::string(MASK));
    expect(&VozudiUserLogin::onConnected);
    service->callConnectFacebook(profile.id, profile.accessToken);
}

// ---------------------------------------------------------------- replies

void VozudiUserLogin::onReply(const std::string& text) {
    const value reply = parsed(text);
    if (step) (this->*std::exchange(step, nullptr))(reply);
}

void VozudiUserLogin::onFailed(const std::string& reason) {
    Logger::log("VozudiUserLogin.onPEPServiceFailed FAILED");
    const Step failed = std::exchange(step, nullptr);
    if (failed == &VozudiUserLogin::onLoggedOut) return onLogout();
    failed == &VozudiUserLogin::onAccount ? showAccountFailure(reason) : showLoginFailure(reason);
    // Keep the step of the introduction and the name to which it belongs, because the server may report only once that
    // the player is new.
    auto& user = UserInfo::getInstance();
    const int firstStep = user.firstTimeUserStep;
    clearLogin();
    user.firstTimeUserStep = firstStep;
    if (!isLinking) user.userName = name;
    // Owners can listen to this event to close a dialog that waits for the network.
    if (failed == &VozudiUserLogin::onConnected) dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE);
    dispatch(LOGIN_FAILURE);
}

/// Keeps the player signed in if they were only linking a network account. Otherwise, also signs out of the social
/// network, because the next attempt may be another player's.
void VozudiUserLogin::clearLogin() {
    if (isLinking) return;
    UserInfo::getInstance().clearLogin();
    NativeVozudiKitManager::getInstance().logoutFacebook();
}

void VozudiUserLogin::refuse(const value& reply) {
    clearLogin();
    dispatch(LOGIN_ERROR, reply);
}

void VozudiUserLogin::refuse(const EventType<>& reason) {
    clearLogin();
    dispatch(reason);
}

void VozudiUserLogin::onLogin(const value& reply) {
    Logger::log("VozudiUserLogin.onLoginSuccess");
    Logger::log("     result = " + textOf(at(reply, "result")));
    if (isFlagSet(at(reply, "result")) && at(reply, "payload").is_object())
        return enter(at(reply, "payload"), isFlagSet(at(reply, "payload", "ftu")));

    const std::string code = textOf(at(reply, "code"));
    if (code == "CUSTOMER_SUSPENDED") return refuse(SHOW_ACCOUNT_SUSPENDED);
    // Guests have no password with which the login could be repeated.
    if (name.empty()) return refuse(reply);
    if (code == "CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP") {
        dispatch(SHOW_TERMINATE_SESSION);
        return;
    }
    const bool isOpenHere = code == "CUSTOMER_HAS_ACTIVE_SESSION" || code == "CUSTOMER_HAD_PREVIOUS_SESSIONS_SAME_IP";
    if (!isOpenHere || hasForced) return refuse(reply);
    hasForced = true;
    expect(&VozudiUserLogin::onLogin);
    service->callLogin(name, password, true);
}

void VozudiUserLogin::onConnected(const value& reply) {
    Logger::log("VozudiUserLogin.onLoginFacebookSuccess");
    Logger::log("     result = " + textOf(at(reply, "result")));
    if (isFlagSet(at(reply, "result")) && at(reply, "payload").is_object())
        return enter(at(reply, "payload"), isFlagSet(at(reply, "payload", "isNewCustomer")));
    const std::string code = textOf(at(reply, "code"));
    const bool belongsToOtherAccount = code == "FACEBOOK_UID_ASSOCIATED_WITH_OTHER_ACCOUNT";
    if (!belongsToOtherAccount) showLoginFailure(code);
    NativeVozudiKitManager::getInstance().logoutFacebook();
    dispatch(LOGIN_ERROR, reply);
    dispatch(LOGIN_FACEBOOK_FAILURE, reply);
    // Show this message last, because the screens also show a message, which is less specific.
    if (belongsToOtherAccount) showOtherAccountMessage();
}

/// The server has accepted the login. Requests the player's data, one step after the other.
void VozudiUserLogin::enter(const value& payload, bool isNew) {
    auto& user = UserInfo::getInstance();
    // When an account is linked, the server may continue the current session.
    if (const std::string token = textOf(at(payload, "sessionToken")); !token.empty()) user.sessionID = token;
    if (isNew) {
        user.firstTimeUserStep = UserInfo::FTU_STEP_INTRO;
        NativeAttrakManager::getInstance().isRegistered = true;
    }
    expect(&VozudiUserLogin::onAccount);
    service->callGetAccountInfo();
}

void VozudiUserLogin::onAccount(const value&) {
    Logger::log("VozudiUserLogin.onUserAccountSuccess");
    logCustomer();
    // The account's data contains older settings, so request the current ones.
    if (isLinking) UserInfo::getInstance().requestGameSettings();
    // With this status the service dispatches no further events, so end the login here.
    if (UserInfo::getInstance().userStatus == VozudiService::COOL_OFF) return refuse(SHOW_ACCOUNT_COOLOFF);
    NativeAttrakManager::getInstance().setCustomer();
    expect(&VozudiUserLogin::onSessionChecked);
    service->callCheckSession();
}

void VozudiUserLogin::onSessionChecked(const value&) {
    Logger::log("VozudiUserLogin.onCheckSessionSuccess");
    const auto& user = UserInfo::getInstance();
    if (user.userStatus == "REAL_LOCKED") return refuse(SHOW_ACCOUNT_LOCKED);
    if (user.strongAuth) return refuse(SHOW_STRONG_AUTHENTICATION);
    expect(&VozudiUserLogin::onRewards);
    service->callGetRewardStoreAccount();
}

void VozudiUserLogin::onRewards(const value&) {
    expect(&VozudiUserLogin::onLoyalty);
    service->callGetLoyaltyPoints();
}

void VozudiUserLogin::onLoyalty(const value&) {
    dispatch(LOGIN_SUCCESSFUL);
    dispatch(LOGIN_FACEBOOK_SUCCESSFUL);
}

// ---------------------------------------------------------------- logout

void VozudiUserLogin::attemptLogout() {
    expect(&VozudiUserLogin::onLoggedOut);
    service->callLogout(UserInfo::getInstance().sessionID);
}

}  // namespace account
