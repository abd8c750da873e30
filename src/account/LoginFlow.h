#pragma once

#include "platform/event/EventDispatcher.h"

namespace account {

/// The events that the casino's login and the back office's login have in common.
class LoginFlow : public EventDispatcher {
public:
    /// `UserInfo` contains the player's data.
    static constexpr EventType<> LOGIN_SUCCESSFUL{"LOGIN_SUCCESSFUL"};
    /// The server has refused the login. The data is its reply, which contains the `code`.
    static constexpr EventType<boost::json::value> LOGIN_ERROR{"LOGIN_ERROR"};
    /// The login has failed for another reason. The player was informed, unless they cancelled the login.
    static constexpr EventType<> LOGIN_FAILURE{"LOGIN_FAILURE"};
    /// The account has a session elsewhere, and the player must decide whether to end it.
    static constexpr EventType<> SHOW_TERMINATE_SESSION{"SHOW_TERMINATE_SESSION"};
    /// There were too many failed attempts. The data is the user name.
    static constexpr EventType<std::string> SHOW_LOCKOUT_RESET{"SHOW_LOCKOUT_RESET"};

    // The account can't be used.
    static constexpr EventType<> SHOW_ACCOUNT_SUSPENDED{"SHOW_ACCOUNT_SUSPENDED"};
    static constexpr EventType<> SHOW_ACCOUNT_LOCKED{"SHOW_ACCOUNT_LOCKED"};
    static constexpr EventType<> SHOW_ACCOUNT_COOLOFF{"SHOW_ACCOUNT_COOLOFF"};
    /// The account requires more than a password.
    static constexpr EventType<> SHOW_STRONG_AUTHENTICATION{"SHOW_STRONG_AUTHENTICATION"};

    static constexpr EventType<> LOGOUT_SUCCESS{"LOGOUT_SUCCESS"};

protected:
    /// Tells the player that the login, or the request for the account, has failed.
    static void showLoginFailure(const std::string& reason);
    static void showAccountFailure(const std::string& reason);
    /// Writes the player's data to the log.
    static void logCustomer();
    /// Called for any reply to a logout, and also if there is none.
    void onLogout();
};

}  // namespace account
