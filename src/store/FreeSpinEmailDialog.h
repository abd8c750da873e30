#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// Gives the player a spin of the wheel in return for an email address.
class FreeSpinEmailDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void onSend();
    void onReply(const std::string& text);
    void enableForm();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> email;
    std::shared_ptr<TextureButton> btnSend;
};

/// Thanks the player for the address.
class FreeSpinEmailConfirmedDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& reply) override;

protected:
    void buildDialog() override;
};

}  // namespace store
