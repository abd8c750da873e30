#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"

namespace store {

/// Lets the player collect chips that were earned with the rewards card.
class RewardCouponNotification : public TemplateDialogScene {
public:
    /// `coupon` contains `id`, `displayMessage` and `chipsAmount`.
    void init(const boost::json::value& coupon) override;

private:
    void addAmount(double y);
    void onCollect();
    void onCouponRewardSuccess(const std::string& text);
    void onCouponRewardFailed();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TextureButton> btnCollect;
};

}  // namespace store
