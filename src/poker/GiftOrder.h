#pragma once

#include "poker/VirtualGoodEvent.h"
#include "services/VozudiService.h"

namespace poker {

/// What a gift shop's dialog, of whatever look, is filled in with, and what becomes of it. The answer bubbles up from
/// the dialog as `PURCHASE_SUCCESS` or `PURCHASE_FAIL`.
class GiftOrder : public EventDispatcher {
public:
    /// The service says no, and why.
    static constexpr EventType<std::string> REFUSED{"REFUSED"};
    /// Only one purchase is under way at a time: another would drop the answer to the first, and the gift with it.
    static constexpr EventType<bool> UNDER_WAY{"UNDER_WAY"};

    /// `apology` is for purchases that fail without a reason.
    GiftOrder(EventDispatcher& dialog, std::string apology) : dialog(dialog), apology(std::move(apology)) {}

    /// What `buyer` may give to one player, or to all of `players`.
    void open(const std::string& buyer, const std::string& receiver, const std::vector<std::string>& players,
              int buyerSeatID);
    /// What the box says that is ticked for a gift to one player.
    std::string question() const;
    /// Nothing goes out without a gift, or from a dialog that never was open.
    void send(bool isForOne);

    /// Of the chosen gift.
    std::string item;
    /// Where gifts are bought, and by whom, when it isn't here by the player who is signed in.
    std::string baseURL;
    services::CustomerSession customer;

protected:
    EventDispatcher* eventParent() const override { return &dialog; }

private:
    void onBuyVirtualItemsSuccess(const std::string& text);
    void onBuyVirtualItemsFail(const std::string& data);
    VirtualGoodEvent end();

    EventDispatcher& dialog;
    const std::string apology;
    std::string buyer, receiver;
    std::vector<std::string> players;
    int buyerSeatID = -1;
    bool isOpen = false;
    /// The answer is told of this one, whatever is chosen by then.
    std::optional<VirtualGoodEvent> purchase;
    std::shared_ptr<services::VozudiService> service;
};

}  // namespace poker
