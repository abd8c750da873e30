#pragma once

#include "shell/SellingDialogScene.h"

namespace store {

/// Sells chips, thanks for the purchase, and closes.
class ChipSaleScene : public SellingDialogScene {
protected:
    void onBought(const boost::json::value& payload) override;
};

}  // namespace store
