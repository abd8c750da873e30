/*
 * Requests the gift catalogue and builds the shop dialog from the reply. The existence of the
 * dialog is the sign that the shop is ready: until then, showing and hiding it do nothing.
 */
#include "poker/VirtualGoodsManagerGpu.h"

#include "core/Logger.h"
#include "core/Readers.h"

namespace poker {

void VirtualGoodsManagerGpu::getVirtualItems() {
    // Create the service once, so that repeated calls don't register the handlers again.
    if (!service) {
        service = make<VozudiService>();
        service->on(VozudiService::SUCCESSFUL, this, &VirtualGoodsManagerGpu::onGetVirtualItemsSuccess);
        service->on(VozudiService::FAILED, this, [] { Logger::log("VirtualGoodsManagerGpu.onGetVirtualItemsFail"); });
    }
    service->callGetVirtualItems();
}

void VirtualGoodsManagerGpu::onGetVirtualItemsSuccess(const std::string& text) {
    // The dialog was built from the first catalogue, so later replies are dropped and the two stay
    // in step.
    if (dialog) return;
    const boost::json::value reply = parsed(text);
    catalogue = GiftCatalogue(at(reply, "payload"));
    dialog = add<GiftShopDialogGpu>(config, catalogue);
    dispatch(VirtualGoodEvent::VIRTUAL_GOODS_UPDATE, catalogue.entries());
}

const boost::json::value& VirtualGoodsManagerGpu::getVirtualGoods(const std::string& id) const {
    Logger::log("getVirtualGoods " + id);
    return catalogue.find(id);
}

void VirtualGoodsManagerGpu::showGiftShop(bool isEnabled, const std::string& buyer, const std::string& receiver,
                                          const std::vector<std::string>& players, int buyerSeatID) {
    if (dialog && isEnabled) dialog->show(buyer, receiver, players, buyerSeatID);
}

void VirtualGoodsManagerGpu::hideGiftShop() {
    if (dialog) dialog->setVisible(false);
}

}  // namespace poker
