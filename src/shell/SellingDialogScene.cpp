/*
 * Runs a purchase from the tap on the button to the store's result. buy() disables the button and
 * remembers the product's id in orderedID; the handlers compare each result with that id and end
 * the purchase through endPurchase(). Because the stores are shared, results of other purchases
 * arrive here too and must not change this dialog's state.
 */
#include "shell/SellingDialogScene.h"

#include "core/Readers.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace shell {

using boost::json::value;

namespace {

constexpr const char* PURCHASE_ERROR = "Sorry, but your purchase was unable to be processed.";
constexpr const char* OWNED_BY_OTHER_PLAYER =
    "This item is already owned by another player on this device. It can be bought again as soon as they have signed "
    "in and received it.";

constexpr const char* GOOGLE_PLAY = "googleplay";

}  // namespace

void SellingDialogScene::build() {
    // Listens to both stores, whatever the device is; buy() uses only the current one.
    for (PhoneStore* store : {static_cast<PhoneStore*>(&NativeAndroidIABManager::getInstance()),
                              static_cast<PhoneStore*>(&NativeIOSIABManager::getInstance())}) {
        store->on(PhoneStore::PURCHASE_SUCCESS, this, &SellingDialogScene::onSuccess);
        store->on(PhoneStore::PURCHASE_FAILED, this, &SellingDialogScene::onFailure);
        // This result ends the purchase without an error message, unlike onFailure().
        store->on(PhoneStore::PURCHASE_NOT_COMPLETED, this, [this](const PhoneStore::Outcome& outcome) {
            if (outcome.order.id == orderedID) endPurchase();
        });
    }
}

void SellingDialogScene::registerProducts(const std::vector<value>& products) {
    std::vector<std::string> googlePlay, others;
    // Elements that aren't lists are skipped. Ids of any vendor other than "googleplay" go to the
    // iOS manager.
    for (const value& product : products)
        if (const auto* ids = product.if_array())
            for (const value& id : *ids)
                (textOf(at(id, "external_vendor")) == GOOGLE_PLAY ? googlePlay : others)
                    .push_back(textOf(at(id, "external_id")));
    if (!googlePlay.empty()) NativeAndroidIABManager::getInstance().addAllProducts(googlePlay);
    if (!others.empty()) NativeIOSIABManager::getInstance().addAllProducts(others);
}

std::string SellingDialogScene::getProductIdByPlatform(const value& product) {
    const PhoneStore* const store = PhoneStore::current();
    if (const auto* ids = product.if_array(); ids && store)
        for (const value& id : *ids)
            if (textOf(at(id, "external_vendor")) == store->vendor) return textOf(at(id, "external_id"));
    return "";
}

void SellingDialogScene::buy(const PhoneStore::Order& order) {
    btnBuy->setEnabled(false);
    PhoneStore* const store = PhoneStore::current();
    if (!store) return;
    // Set before the store is invoked, so that a result that arrives during the call is already
    // recognised.
    orderedID = order.id;
    if (orderedID.empty())
        onFailure({});
    else
        store->invokePurchase(order);
}

void SellingDialogScene::onSuccess(const PhoneStore::Outcome& outcome) {
    // Another purchase, for example a receipt that was sent again. It also changes the balance.
    if (outcome.order.id != orderedID) return UserInfo::getInstance().requestCustomerBalance();
    // Ends the purchase first, so that onBought() can close the dialog or set the button's state
    // itself.
    endPurchase();
    onBought(outcome.reply);
}

void SellingDialogScene::onFailure(const PhoneStore::Outcome& outcome) {
    if (outcome.order.id != orderedID) return;
    endPurchase();
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = outcome.belongsToOtherPlayer ? OWNED_BY_OTHER_PLAYER : PURCHASE_ERROR, .title = "Oops!"});
}

/// Enables the button after a success, too: if the dialog stays open, the player must be able to continue.
void SellingDialogScene::endPurchase() {
    orderedID.clear();
    // The store may report a failure without a product while the dialog is still loading.
    if (btnBuy) btnBuy->setEnabled(true);
}

}  // namespace shell
