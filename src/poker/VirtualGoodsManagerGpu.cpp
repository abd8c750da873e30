#include "poker/VirtualGoodsManagerGpu.h"

#include "core/Logger.h"
#include "core/Readers.h"

namespace poker {

using core::at;
using core::Logger;
using services::VozudiService;

void VirtualGoodsManagerGpu::getVirtualItems() {
    if (!service) {
        service = make<VozudiService>();
        service->on(VozudiService::SUCCESSFUL, this, &VirtualGoodsManagerGpu::onGetVirtualItemsSuccess);
        service->on(VozudiService::FAILED, this, [] { Logger::log("VirtualGoodsManagerGpu.onGetVirtualItemsFail"); });
    }
    service->callGetVirtualItems();
}

void VirtualGoodsManagerGpu::onGetVirtualItemsSuccess(const std::string& text) {
    if (dialog) return;
    const boost::json::value reply = core::parsed(text);
    if (const auto* const goods = at(reply, "payload").if_array()) catalogue = *goods;
    dialog = add<GiftShopDialogGpu>(config, catalogue);
    dispatch(VirtualGoodEvent::VIRTUAL_GOODS_UPDATE, catalogue);
}

const boost::json::value& VirtualGoodsManagerGpu::getVirtualGoods(const std::string& id) const {
    static const boost::json::value NONE;
    Logger::log("getVirtualGoods " + id);
    if (id.empty()) return NONE;
    const auto found = std::ranges::find_if(
        catalogue, [&](const boost::json::value& goods) { return core::textOf(at(goods, "vg", "id")) == id; });
    return found == catalogue.end() ? NONE : *found;
}

void VirtualGoodsManagerGpu::showGiftShop(const std::string& buyer, const std::string& receiver,
                                          const std::vector<std::string>& names, int /*seatID*/) {
    if (dialog) dialog->show(buyer, receiver, names);
}

}  // namespace poker
