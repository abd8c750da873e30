#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"
#include "widgets/TextureButton.h"

namespace account {

/// Asks the server to send an email with a link for a new password. Doesn't reveal whether the address is known.
class ForgotPasswordDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void buildRequest();
    void buildSent();
    void send();
    void onReply(bool isSent);
    void returnToLogin();

    const std::shared_ptr<VozudiService> sendEmailService = make<VozudiService>();
    std::shared_ptr<Sprite> requestPanel, sentPanel;
    std::shared_ptr<TovraFormTextInput> email;
    std::shared_ptr<TextField> sentText;
    std::shared_ptr<TextureButton> btnSend;
};

}  // namespace account
