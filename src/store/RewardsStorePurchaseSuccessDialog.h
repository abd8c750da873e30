#pragma once

#include "shell/TemplateDialogScene.h"

namespace store {

/// Tells the player that the reward was claimed.
class RewardsStorePurchaseSuccessDialog : public TemplateDialogScene {
public:
    RewardsStorePurchaseSuccessDialog() { verbose = true; }
    /// `item` is the reward as listed in the catalogue.
    void init(const boost::json::value& item) override;

protected:
    void onLoadComplete() override;
};

}  // namespace store
