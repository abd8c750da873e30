#pragma once

#include "account/AccountForm.h"

namespace account {

/// Opens an account, and signs its player in.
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

    const std::shared_ptr<services::VozudiService> createAccountService = make<services::VozudiService>();
    /// The account that was opened here. When its player couldn't get in, another try needs no new one.
    std::string createdEmail;
};

}  // namespace account
