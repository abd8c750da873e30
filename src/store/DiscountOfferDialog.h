#pragma once

#include "store/ChipSaleScene.h"
#include "store/OfferClock.h"

namespace store {

/// A sale: one pack of chips, at a lower price until the countdown ends.
class DiscountOfferDialog : public ChipSaleScene {
public:
    void init(const boost::json::value& offer) override;

protected:
    void buildDialog() override;
    void onBought(const boost::json::value& payload) override;

private:
    void addClock();
    void onBuy();

    OfferClock clock;
    std::shared_ptr<TextField> txtTimeLeft;
};

}  // namespace store
