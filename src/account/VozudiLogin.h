#pragma once

#include "account/AccountForm.h"
#include "platform/controls/Toggles.h"

namespace account {

/// The screen through which players enter the house.
class VozudiLogin : public AccountForm {
public:
    /// A silent one repeats the last attempt in place of the account's other session, and shows nothing unless that
    /// fails.
    explicit VozudiLogin(bool silent = false) : isSilent(silent) {}

protected:
    void build() override;
    void buildDialog() override;
    void onSend() override;
    void onLoginSuccessful() override;
    void onLoginError(const boost::json::value& reply) override;
    void onLoginOver() override;
    void onTerminateSession() override;

private:
    void fillIn();
    void remember();

    bool isSilent;
    std::shared_ptr<controls::ToggleSwitch> rememberMe;
};

}  // namespace account
