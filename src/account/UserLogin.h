#pragma once

#include "services/DataService.h"

namespace account {

/// Signs a player in at the back office, for the edition that plays for money, and out again. Each step has a service
/// of its own: login, account, session.
class UserLogin : public EventDispatcher {
public:
    static constexpr EventType<> LOGIN_SUCCESSFUL{"LOGIN_SUCCESSFUL"};
    static constexpr EventType<> LOGIN_FAILURE{"LOGIN_FAILURE"};
    /// With the server's reply, whose code has no event of its own.
    static constexpr EventType<boost::json::value> LOGIN_ERROR{"LOGIN_ERROR"};
    static constexpr EventType<> LOGOUT_SUCCESS{"LOGOUT_SUCCESS"};
    static constexpr EventType<> SHOW_ACCOUNT_SUSPENDED{"SHOW_ACCOUNT_SUSPENDED"};
    static constexpr EventType<> SHOW_TERMINATE_SESSION{"SHOW_TERMINATE_SESSION"};
    /// With the name that was tried too often.
    static constexpr EventType<std::string> SHOW_LOCKOUT_RESET{"SHOW_LOCKOUT_RESET"};
    static constexpr EventType<> SHOW_ACCOUNT_SELF_EXCLUDED{"SHOW_ACCOUNT_SELF_EXCLUDED"};
    static constexpr EventType<> SHOW_STRONG_AUTHENTICATION{"SHOW_STRONG_AUTHENTICATION"};
    static constexpr EventType<> SHOW_ACCOUNT_COOLOFF{"SHOW_ACCOUNT_COOLOFF"};
    static constexpr EventType<> SHOW_ACCOUNT_LOCKED{"SHOW_ACCOUNT_LOCKED"};
    static constexpr EventType<> SHOW_FUNDS_HELD{"SHOW_FUNDS_HELD"};

    UserLogin();

    /// `force` ends the account's other session.
    void attemptLogin(const std::string& userName, const std::string& password, bool force = false);
    void attemptLogout();

private:
    using Service = std::shared_ptr<services::DataService>;

    void onLoginSuccess(const std::string& text);
    void onRefused(const boost::json::value& reply);
    void onUserAccountSuccess();
    void onCheckSessionSuccess();
    void onLogout();
    void fail(const char* step, const std::string& reason, const std::string& message);

    const Service login = make<services::DataService>(), account = make<services::DataService>(),
                  session = make<services::DataService>(), logout = make<services::DataService>();
    std::string userName, password;
    bool hasForced = false;
};

}  // namespace account
