#pragma once

#include "shell/SellingDialogScene.h"

namespace store {

/// Sells chips, thanks for the purchase, and closes.
class ChipSaleScene : public SellingDialogScene {
protected:
    void onBought(const boost::json::value& payload) override;
    /// The player has read the thanks.
    virtual void onThanked() { close(); }
};

}  // namespace store
