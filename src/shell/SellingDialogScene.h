#pragma once

#include "managers/PhoneStore.h"
#include "shell/TemplateDialogScene.h"

namespace shell {

/// A dialog that sells something through the phone's store. It hears only of what it has ordered itself.
///
///     void Sale::buildDialog() {
///         tellStores({pack});
///         btnBuy = add<TextureButton>("buy_button");
///         btnBuy->on(BaseAsset::CLICKED, this, [this] { buy({.id = getProductIdByPlatform(pack), .offer_id = offer});
///         });
///     }
class SellingDialogScene : public TemplateDialogScene {
protected:
    void build() override;

    /// Each is the list of a product's ids in the stores, {external_vendor, external_id}. A store sells only what it
    /// has heard of some time before.
    static void tellStores(const std::vector<boost::json::value>& products);
    /// Under which id the phone's store sells it; empty where it doesn't.
    static std::string getProductIdByPlatform(const boost::json::value& product);

    /// Until the outcome is known, the button for it sleeps. Where there is no store it doesn't wake again.
    void buy(const managers::PhoneStore::Order& order);
    /// The house has granted it, and says what.
    virtual void onBought(const boost::json::value& payload) = 0;

    std::shared_ptr<BaseAsset> btnBuy;

private:
    void onSuccess(const managers::PhoneStore::Outcome& outcome);
    void onFailure(const managers::PhoneStore::Outcome& outcome);
    void endPurchase();

    /// The product that was ordered.
    std::string ordered;
};

}  // namespace shell
