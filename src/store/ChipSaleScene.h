#pragma once

#include "shell/SellingDialogScene.h"

namespace store {

/// A dialog that sells chips. After a purchase it shows a message, then it closes.
class ChipSaleScene : public SellingDialogScene {
protected:
    void onBought(const boost::json::value& payload) override;
    /// Called when the player has closed the message.
    virtual void onMessageClosed() { close(); }
};

}  // namespace store
