#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// Asks whether the house may write to the player, and where.
class EmailCaptureOptIn : public TemplateDialogScene {
public:
    /// `offerDefinitionId`, if an offer led here.
    void init(const boost::json::value& templateData) override;

protected:
    void buildDialog() override;

private:
    void addField();
    void onSignUp();
    void onNoThanks();
    void onAnswered(const std::string& text);
    /// While an answer is on its way, another question would drop it.
    void setDeaf(bool deaf);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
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
