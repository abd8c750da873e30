#pragma once

#include "account/LoginFlow.h"
#include "managers/NativeVozudiKitManager.h"
#include "services/VozudiService.h"

namespace account {

/// Signs a player in with email address and password, as a guest, or through the social network. Each attempt ends with
/// exactly one of the events in `LoginFlow`.
class VozudiUserLogin : public LoginFlow {
public:
    /// Dispatched after each `LOGIN_SUCCESSFUL`, for dialogs that only connect the social network.
    static constexpr EventType<> LOGIN_FACEBOOK_SUCCESSFUL{"LOGIN_FACEBOOK_SUCCESSFUL"};
    /// The server has refused the network's account. Dispatched after `LOGIN_ERROR`.
    static constexpr EventType<boost::json::value> LOGIN_FACEBOOK_FAILURE{"LOGIN_FACEBOOK_FAILURE"};
    /// The events for accounts that can't be used.
    static constexpr EventType<> ACCOUNT_CLOSED[] = {SHOW_ACCOUNT_SUSPENDED, SHOW_ACCOUNT_LOCKED, SHOW_ACCOUNT_COOLOFF,
                                                     SHOW_STRONG_AUTHENTICATION};

    VozudiUserLogin();

    /// `force` ends the account's other session.
    void attemptLogin(const std::string& userName, const std::string& password, bool force = false);
    /// `deviceId` is empty if the device doesn't provide one.
    void attemptLoginGuest(const std::string& deviceId);
    /// Signs in through the social network. If a player is already signed in, links the network's account to theirs.
    void attemptFacebookLogin();
    void attemptLogout();

private:
    using Profile = NativeVozudiKitManager::Profile;
    using Step = void (VozudiUserLogin::*)(const boost::json::value& reply);

    void begin(const std::string& userName = "");
    void onReply(const std::string& text);
    void onFailed(const std::string& reason);
    /// Sets the function that handles the next reply.
    void expect(Step next) { step = next; }

    void onLogin(const boost::json::value& reply);
    void onConnected(const boost::json::value& reply);
    void onAccount(const boost::json::value& reply);
    void onSessionChecked(const boost::json::value& reply);
    void onRewards(const boost::json::value& reply);
    void onLoyalty(const boost::json::value& reply);
    void onLoggedOut(const boost::json::value&) { onLogout(); }
    void onProfile(const Profile& profile);

    void enter(const boost::json::value& payload, bool isNew);
    void clearLogin();
    void refuse(const boost::json::value& reply);
    void refuse(const EventType<>& reason);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    Step step = nullptr;
    std::string name, password;
    bool hasForced = false, isConnecting = false;
    /// A player who is signed in is linking a network account. They stay signed in even if this fails.
    bool isLinking = false;
};

}  // namespace account
