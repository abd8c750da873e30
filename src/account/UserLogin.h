#pragma once

#include "account/LoginFlow.h"
#include "services/DataService.h"

namespace account {

/// Signs a player in and out at the back office, for the edition that is played for money. The steps (login, account,
/// session) have separate services.
class UserLogin : public LoginFlow {
public:
    static constexpr EventType<> SHOW_ACCOUNT_SELF_EXCLUDED{"SHOW_ACCOUNT_SELF_EXCLUDED"};
    static constexpr EventType<> SHOW_FUNDS_HELD{"SHOW_FUNDS_HELD"};

    UserLogin();

    /// `force` ends the account's other session.
    void attemptLogin(const std::string& userName, const std::string& password, bool force = false);
    void attemptLogout();

private:
    using Service = std::shared_ptr<DataService>;

    void onLoginSuccess(const std::string& text);
    void onRefused(const boost::json::value& reply);
    void onUserAccountSuccess();
    void onCheckSessionSuccess();

    const Service login = make<DataService>(), account = make<DataService>(), session = make<DataService>(),
                  logout = make<DataService>();
    std::string userName, password;
    bool hasForced = false;
};

}  // namespace account
