#pragma once

#include "services/VozudiService.h"
#include "store/BuyPlayChipsItem.h"
#include "store/ChipSaleScene.h"

namespace store {

/// The chip store. It lists the server's packs of chips, each with the bonus of the player's current offer.
class BuyPlayChipsOfferDialog : public ChipSaleScene {
protected:
    void build() override;
    void buildDialog() override;
    void onMessageClosed() override;

private:
    void onPricePoints(const std::string& text);
    void onOffer(const boost::json::value& reply);
    void addRows();
    /// Adds the background of the next row.
    void addBackground(double y, double height);
    void onBuyClick();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    boost::json::array pricePoints;
    /// The current offer, or null.
    boost::json::value offer;
    const std::shared_ptr<controls::ToggleGroup> group = make<controls::ToggleGroup>();
    std::vector<std::shared_ptr<BuyPlayChipsItem>> rows;
};

}  // namespace store
