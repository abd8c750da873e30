#pragma once

#include "services/VozudiService.h"
#include "shell/SellingDialogScene.h"

namespace store {

/// Shows a campaign's picture, which contains a painted button. A tap on it buys the campaign's product.
class MarketingOfferNotification : public SellingDialogScene {
public:
    /// `item` contains `id`, `campaignId` and `notificationImage`.
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;
    void onBought(const boost::json::value& payload) override;

private:
    void onCampaignDataSuccess(const std::string& text);
    void onCampaignDataFailed(const std::string& text);
    void onBuy();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    /// The product's ids in the app stores.
    boost::json::value product;
};

}  // namespace store
