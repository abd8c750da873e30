#pragma once

#include "account/LoginFlow.h"
#include "managers/NativeVozudiKitManager.h"
#include "services/VozudiService.h"

namespace account {

/// Signs a player in: by address and password, as the device's guest, or by the social network. Whatever happens,
/// each attempt ends in exactly one of the events that all flows have.
class VozudiUserLogin : public LoginFlow {
public:
    /// Follows each `LOGIN_SUCCESSFUL`, for those who only wait for the social network.
    static constexpr EventType<> LOGIN_FACEBOOK_SUCCESSFUL{"LOGIN_FACEBOOK_SUCCESSFUL"};
    /// The server doesn't take the network's account; follows its `LOGIN_ERROR`.
    static constexpr EventType<boost::json::value> LOGIN_FACEBOOK_FAILURE{"LOGIN_FACEBOOK_FAILURE"};
    /// What ends an attempt at an account that may not play.
    static constexpr EventType<> ACCOUNT_CLOSED[] = {SHOW_ACCOUNT_SUSPENDED, SHOW_ACCOUNT_LOCKED, SHOW_ACCOUNT_COOLOFF,
                                                     SHOW_STRONG_AUTHENTICATION};

    VozudiUserLogin();

    /// `force` ends the account's other session.
    void attemptLogin(const std::string& userName, const std::string& password, bool force = false);
    /// A device that can't tell its id gives none.
    void attemptLoginGuest(const std::string& deviceId);
    /// Links the network's account to a player who is signed in.
    void attemptFacebookLogin();
    void attemptLogout();

private:
    using Profile = NativeVozudiKitManager::Profile;
    using Step = void (VozudiUserLogin::*)(const boost::json::value& reply);

    void begin();
    void onReply(const std::string& text);
    void onFailed(const std::string& reason);
    /// The answer to the service's next question goes there.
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
    void forget();
    void refuse(const boost::json::value& reply);
    void refuse(const EventType<>& reason);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    Step step = nullptr;
    std::string name, password;
    bool hasForced = false, isConnecting = false;
    /// The player is signed in already, and stays so whatever happens.
    bool isLinking = false;
};

}  // namespace account
