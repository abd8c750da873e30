#pragma once

#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"
#include "poker/VirtualGoodEvent.h"

namespace poker {

/// The table's gift shop.
class VirtualGoodsManagerGpu : public Sprite {
public:
    explicit VirtualGoodsManagerGpu(PokerConfig&) {}

    /// An entry of the catalogue, {"vg": {"id", "frame", …}}, or null.
    const boost::json::value& getVirtualGoods(const std::string& /*id*/) const { return NONE; }
    /// What `buyer` may give to one player, or to all of `names`.
    void showGiftShop(const std::string& /*buyer*/, const std::string& /*receiver*/,
                      const std::vector<std::string>& /*names*/, int /*seatID*/) {}

private:
    inline static const boost::json::value NONE;
};

}  // namespace poker
