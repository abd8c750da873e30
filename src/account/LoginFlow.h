#pragma once

#include <boost/json.hpp>

#include "platform/event/EventDispatcher.h"

namespace account {

/// What signing in has in common, at the casino and at the back office: how it can end, by the same names.
class LoginFlow : public EventDispatcher {
public:
    /// All that is known of the player is in `UserInfo`.
    static constexpr EventType<> LOGIN_SUCCESSFUL{"LOGIN_SUCCESSFUL"};
    /// The server refuses; its reply has the `code`.
    static constexpr EventType<boost::json::value> LOGIN_ERROR{"LOGIN_ERROR"};
    /// Nothing came of it. The player has been told, unless they gave up themselves.
    static constexpr EventType<> LOGIN_FAILURE{"LOGIN_FAILURE"};
    /// The account is open elsewhere, and the player must decide.
    static constexpr EventType<> SHOW_TERMINATE_SESSION{"SHOW_TERMINATE_SESSION"};
    /// With the name that was tried too often.
    static constexpr EventType<std::string> SHOW_LOCKOUT_RESET{"SHOW_LOCKOUT_RESET"};

    // The account can't be used as it is.
    static constexpr EventType<> SHOW_ACCOUNT_SUSPENDED{"SHOW_ACCOUNT_SUSPENDED"};
    static constexpr EventType<> SHOW_ACCOUNT_LOCKED{"SHOW_ACCOUNT_LOCKED"};
    static constexpr EventType<> SHOW_ACCOUNT_COOLOFF{"SHOW_ACCOUNT_COOLOFF"};
    /// It wants to be asked for more than a password.
    static constexpr EventType<> SHOW_STRONG_AUTHENTICATION{"SHOW_STRONG_AUTHENTICATION"};

    static constexpr EventType<> LOGOUT_SUCCESS{"LOGOUT_SUCCESS"};

protected:
    /// Nobody has answered: tells the player.
    static void tellNoLogin(const std::string& reason);
    static void tellNoAccount(const std::string& reason);
    /// Writes down who the player is.
    static void logCustomer();
    /// Whatever the server says to it.
    void onLogout();
};

}  // namespace account
