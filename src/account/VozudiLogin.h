#pragma once

#include "account/AccountForm.h"
#include "platform/controls/Toggles.h"

namespace account {

/// The login screen.
class VozudiLogin : public AccountForm {
public:
    /// A silent login repeats the last one and ends the account's other session. The login screen appears only if this
    /// fails.
    explicit VozudiLogin(bool silent = false) : isSilent(silent) {}

protected:
    void build() override;
    void buildDialog() override;
    void onSend() override;
    void onLoginSuccessful() override;
    void onLoginError(const boost::json::value& reply) override;
    void onLoginFailed() override;
    void onTerminateSession() override;

private:
    void fillIn();
    void remember();

    bool isSilent;
    std::shared_ptr<controls::ToggleSwitch> rememberMe;
};

}  // namespace account
