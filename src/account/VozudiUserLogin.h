#pragma once

#include "managers/NativeVozudiKitManager.h"
#include "services/VozudiService.h"

namespace account {

/// Signs a player in: by address and password, as the device's guest, or by the social network. Whatever happens,
/// each attempt ends in exactly one of these events.
class VozudiUserLogin : public EventDispatcher {
public:
    /// All that is known of the player is in `UserInfo`.
    static constexpr EventType<> LOGIN_SUCCESSFUL{"LOGIN_SUCCESSFUL"};
    /// The server refuses; its reply has the `code`.
    static constexpr EventType<boost::json::value> LOGIN_ERROR{"LOGIN_ERROR"};
    /// Nothing came of it. The player has been told, unless they gave up themselves.
    static constexpr EventType<> LOGIN_FAILURE{"LOGIN_FAILURE"};
    /// The account is open elsewhere, and the player must decide.
    static constexpr EventType<> SHOW_TERMINATE_SESSION{"SHOW_TERMINATE_SESSION"};

    VozudiUserLogin();

    /// `force` ends the account's other session.
    void attemptLogin(const std::string& userName, const std::string& password, bool force = false);
    /// A device that can't tell its id gives none.
    void attemptLoginGuest(const std::string& deviceId);
    /// Links the network's account to a player who is signed in.
    void attemptFacebookLogin();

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
    void onProfile(const Profile& profile);

    void enter(const boost::json::value& payload, bool isNew);
    void forget();
    void refuse(const boost::json::value& reply);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    Step step = nullptr;
    std::string name, password;
    bool hasForced = false, isConnecting = false;
    /// The player is signed in already, and stays so whatever happens.
    bool isLinking = false;
};

}  // namespace account
