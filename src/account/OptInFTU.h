#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace account {

/// Offers chips to a new player in return for an email address.
class OptInFTU : public TemplateDialogScene {
protected:
    void build() override;
    void onLoadComplete() override;
    void buildDialog() override;
    void close() override;

private:
    void addTitle();
    void addAmount();
    void addField();
    std::shared_ptr<TextField> addText(const std::string& text, double y, const SSFonts& font);
    void onOptIn();
    void onReply(const std::string& text);
    /// Disables the buttons during a request, because a second request would replace the first.
    void setTouchBlocked(bool isBlocked);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> email;
    std::shared_ptr<TextureButton> btnOptIn, btnNoThanks;
};

}  // namespace account
