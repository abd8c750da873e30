#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// The background and the texts that both coupon dialogs have in common.
class CouponScene : public TemplateDialogScene {
protected:
    void addFrame(const std::string& text);
};

/// Lets the player enter a coupon code for chips.
class CouponCodeDialog : public CouponScene {
protected:
    void build() override;

private:
    void onRedeem();
    void onReply(const std::string& text);
    void refuse(const std::string& code);
    void enableForm();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> code;
    std::shared_ptr<TextureButton> btnRedeem;
};

/// Shows how many chips the coupon was worth.
class CouponCodeRedeemedDialog : public CouponScene {
public:
    /// `award` contains `awardAmount`.
    void init(const boost::json::value& award) override;

protected:
    void close() override;
};

}  // namespace store
