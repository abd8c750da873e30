/*
 * Flies a picture of the gift from the buyer's seat to the receiver's and dispatches
 * `GIFT_ARRIVED` when it lands.
 */
#include "poker/GiftManager.h"

#include "core/Readers.h"
#include "platform/event/Easing.h"
#include "poker/VirtualGoodsConfig.h"
#include "poker/VirtualGoodsManagerGpu.h"

namespace poker {

void GiftManager::animateBuyGift(int buyerSeatID, int receiverSeatID, const std::string& item) {
    constexpr double SECONDS = 0.5, SCALE = 0.6;
    const PokerSeat* const buyer = seats.getSeatByID(buyerSeatID);
    const PokerSeat* const receiver = seats.getSeatByID(receiverSeatID);
    const Textures& pictures = config.vgConfig->textureVGItems;
    // With an unknown seat, there is no event either.
    if (!buyer || !receiver) return;
    // Holds copies of the id and the seat, because the tween calls it after this method has
    // returned.
    const auto arrive = [this, item, receiverSeatID] {
        dispatch(GIFT_ARRIVED, {.vg = item, .seatID = receiverSeatID});
    };
    // Without a flight, the event is dispatched at once.
    if (buyerSeatID == receiverSeatID || pictures.empty()) return arrive();
    const boost::json::value none;
    const boost::json::value& goods = config.vgManagerGpu ? config.vgManagerGpu->getVirtualGoods(item) : none;
    const auto frame = integerOf<size_t>(at(goods, "vg", "frame"));

    // A frame beyond the pictures falls back to the first one, which exists because the empty list
    // was handled above.
    const auto gift = add<Image>(pictures[frame < pictures.size() ? frame : 0]);
    gift->centerPivot();
    gift->setScale(SCALE);
    gift->moveTo(buyer->x(), buyer->y());
    const Point cart = config.layout->vgCart;
    tween(*gift, SECONDS)
        .moveTo(receiver->x() + cart.x, receiver->y() + cart.y)
        .ease(cubicOut)
        .then(this, [gift = gift.get(), arrive] {
            arrive();
            gift->removeFromParent(true);
        });
}

}  // namespace poker
