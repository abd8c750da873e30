#pragma once

#include "shell/TemplateDialogScene.h"

namespace store {

/// The reward is the player's.
class RewardsStorePurchaseSuccessDialog : public TemplateDialogScene {
public:
    RewardsStorePurchaseSuccessDialog() { verbose = true; }
    /// The reward as the catalogue has it.
    void init(const boost::json::value& item) override;

protected:
    void onLoadComplete() override;
};

}  // namespace store
