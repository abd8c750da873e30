#pragma once

#include "account/AccountForm.h"

namespace account {

/// Creates an account and signs the player in.
class CreateAccount : public AccountForm {
protected:
    void buildDialog() override;
    void onSend() override;
    void onLoginSuccessful() override;

private:
    void addTerms();
    void onCreated(const std::string& text);
    void signIn();
    void refuse(const char* text);

    const std::shared_ptr<VozudiService> createAccountService = make<VozudiService>();
    /// The address of the account that was created here. If the login fails afterwards, the next attempt only signs in.
    std::string createdEmail;
    /// The address of the last request without a reply, which may have created the account.
    std::string unconfirmedEmail;
};

}  // namespace account
