#pragma once

#include "services/VozudiService.h"
#include "shell/SellingDialogScene.h"

namespace store {

/// A campaign's picture with a button painted on it, which buys the campaign's pack.
class MarketingOfferNotification : public SellingDialogScene {
public:
    /// `id`, `campaignId` and `notificationImage`
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;
    void onBought(const boost::json::value& payload) override;

private:
    void onCampaignDataSuccess(const std::string& text);
    void onCampaignDataFailed(const std::string& text);
    void onBuy();

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    /// The pack's ids in the stores.
    boost::json::value product;
};

}  // namespace store
