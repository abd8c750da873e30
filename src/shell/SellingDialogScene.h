#pragma once

#include "managers/PhoneStore.h"
#include "shell/TemplateDialogScene.h"

namespace shell {

/// A dialog that sells a product through the device's store. It ignores the results of purchases that it didn't start.
///
///     void Sale::buildDialog() {
///         registerProducts({pack});
///         btnBuy = add<TextureButton>("buy_button");
///         btnBuy->on(BaseAsset::CLICKED, this, [this] { buy({.id = getProductIdByPlatform(pack), .offer_id = offer});
///         });
///     }
class SellingDialogScene : public TemplateDialogScene {
protected:
    void build() override;

    /// Registers products with the stores. Each element is the list of a product's ids: {external_vendor, external_id}.
    /// A store only sells products that were registered some time before.
    static void registerProducts(const std::vector<boost::json::value>& products);
    /// The id of the product in this device's store, or empty if the store doesn't sell it.
    static std::string getProductIdByPlatform(const boost::json::value& product);

    /// Disables `btnBuy` until the result is known. Without a store, the button stays disabled.
    void buy(const PhoneStore::Order& order);
    /// Called when the server has confirmed the purchase. `payload` describes what the player received.
    virtual void onBought(const boost::json::value& payload) = 0;

    std::shared_ptr<BaseAsset> btnBuy;

private:
    void onSuccess(const PhoneStore::Outcome& outcome);
    void onFailure(const PhoneStore::Outcome& outcome);
    void endPurchase();

    /// The id of the product that was ordered.
    std::string orderedID;
};

}  // namespace shell
