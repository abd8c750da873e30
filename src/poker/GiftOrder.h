#pragma once

#include "poker/VirtualGoodEvent.h"
#include "services/VozudiService.h"

namespace poker {

/// The purchase of a gift, shared by the gift shop dialogs of all editions. The result bubbles up from the dialog as
/// `PURCHASE_SUCCESS` or `PURCHASE_FAIL`.
class GiftOrder : public EventDispatcher {
public:
    /// The service has rejected the purchase. The value is the reason.
    static constexpr EventType<std::string> REFUSED{"REFUSED"};
    /// Whether a purchase is pending. There is only one at a time: a second request would discard the reply to the
    /// first.
    static constexpr EventType<bool> PENDING_CHANGED{"PENDING_CHANGED"};

    /// `errorText` is the error text for purchases that fail without a reason.
    GiftOrder(EventDispatcher& dialog, std::string errorText) : dialog(dialog), errorText(std::move(errorText)) {}

    /// Starts a new order. `buyer` can send a gift to `receiver` or to all of `players`.
    void open(const std::string& buyer, const std::string& receiver, const std::vector<std::string>& players,
              int buyerSeatID);
    /// The label of the checkbox for a gift to one player.
    std::string question() const;
    /// Does nothing if no gift is selected, if there was no call to `open`, or if a purchase is pending.
    void send(bool isForOne);

    /// The id of the selected gift.
    std::string item;
    /// The address of the web service and the session of the buyer. By default, the app's own service and the player
    /// who is signed in.
    std::string baseURL;
    CustomerSession customer;

protected:
    EventDispatcher* eventParent() const override { return &dialog; }

private:
    void onBuyVirtualItemsSuccess(const std::string& text);
    void onBuyVirtualItemsFail(const std::string& data);
    VirtualGoodEvent end();

    EventDispatcher& dialog;
    const std::string errorText;
    std::string buyer, receiver;
    std::vector<std::string> players;
    int buyerSeatID = -1;
    bool isOpen = false;
    /// The pending purchase. The result refers to it, even if another gift is selected by then.
    std::optional<VirtualGoodEvent> purchase;
    std::shared_ptr<VozudiService> service;
};

}  // namespace poker
