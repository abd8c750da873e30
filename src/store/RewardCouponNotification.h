#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"

namespace store {

/// Chips that the rewards card has earned, for the player to collect.
class RewardCouponNotification : public TemplateDialogScene {
public:
    /// `id`, `displayMessage` and `chipsAmount`
    void init(const boost::json::value& coupon) override;

private:
    void addAmount(double y);
    void onCollect();
    void onCouponRewardSuccess(const std::string& text);
    void onCouponRewardFailed();

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    std::shared_ptr<TextureButton> btnCollect;
};

}  // namespace store
