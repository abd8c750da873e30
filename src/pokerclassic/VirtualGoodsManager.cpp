/*
 * Requests the gift catalogue from the service, keeps the reply and hands it to the shop dialog.
 * Building the object calls init(), which adds the hidden dialog and sends the request; the reply
 * arrives later through an event. A subclass therefore has to set the dialog and the slot drawing
 * before the reply comes, or the dialog isn't filled.
 */
#include "pokerclassic/VirtualGoodsManager.h"

#include "core/Logger.h"
#include "core/Readers.h"

namespace pokerclassic {

VirtualGoodsManager::VirtualGoodsManager(const PokerConfig& config)
    : gameID(std::to_string(config.GID)),
      customerID(config.customerID),
      appSessionID(config.appSessionID),
      appBaseURL(config.restURL) {}

void VirtualGoodsManager::init() {
    if (dialog) {
        dialog->setVisible(false);
        addChild(dialog);
    }
    getVirtualItems();
}

void VirtualGoodsManager::getVirtualItems() {
    // The service is created once and reused, so further requests don't add the listeners again.
    if (!service) {
        service = make<VozudiService>(appBaseURL);
        service->on(VozudiService::SUCCESSFUL, this, &VirtualGoodsManager::onGetVirtualItemsSuccess);
        service->on(VozudiService::FAILED, this, [] { Logger::log("VirtualGoodsManager.onGetVirtualItemsFail"); });
    }
    service->callGetVirtualItems({customerID, appSessionID});
}

void VirtualGoodsManager::onGetVirtualItemsSuccess(const std::string& text) {
    const boost::json::value reply = parsed(text);
    virtualGoodsList = GiftCatalogue(at(reply, "payload"));
    if (dialog && slotHolder && !virtualGoodsList.entries().empty())
        dialog->addGiftShopItems(virtualGoodsList, slotHolder, {customerID, appSessionID}, appBaseURL);
    // Sent even when the catalogue is empty or there is no dialog, so listeners must check the
    // list themselves.
    dispatchBubbling(VirtualGoodEvent::VIRTUAL_GOODS_UPDATE, nullptr);
}

void VirtualGoodsManager::showGiftShop(bool isEnabled, const std::string& buyer, const std::string& receiver,
                                       const std::vector<std::string>& players, int buyerSeatID) {
    Logger::log("VirtualGoodsManager.showGiftShop");
    if (dialog && isEnabled) dialog->show(buyer, receiver, players, buyerSeatID);
}

std::shared_ptr<AssetClip> VirtualGoodsManager::getVirtualGoods(const std::string& id) const {
    Logger::log("VirtualGoodsManager.getVirtualGoods " + id);
    if (!goodsPicture) return nullptr;
    const auto picture = goodsPicture();
    const boost::json::value& goods = virtualGoodsList.find(id);
    // For an unknown id the new picture stays on the frame it was created with.
    if (!goods.is_null()) picture->gotoAndStop(integerOf(at(goods, "vg", "frame")));
    return picture;
}

}  // namespace pokerclassic
