#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// Asks for permission to send emails to the player, and for the address.
class EmailCaptureOptIn : public TemplateDialogScene {
public:
    /// `templateData` contains `offerDefinitionId` if an offer has opened this dialog.
    void init(const boost::json::value& templateData) override;

protected:
    void buildDialog() override;

private:
    void addField();
    void onSignUp();
    void onNoThanks();
    void onReply(const std::string& text);
    /// Disables the buttons during a request, because a second request would replace the first.
    void setTouchBlocked(bool isBlocked);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> email;
    std::shared_ptr<TextureButton> btnSignUp, btnNoThanks;
    bool hasDeclined = false;
};

class EmailCaptureOptInConfirmation : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;
};

}  // namespace store
