#pragma once

#include "shell/SharingDialogScene.h"

namespace account {

/// Shows what the player has just collected.
class MultiHourBonusDialog : public SharingDialogScene {
public:
    /// {amount: 2500}
    void init(const boost::json::value& templateData) override;

protected:
    void buildDialog() override;

private:
    void addAmount();
};

}  // namespace account
