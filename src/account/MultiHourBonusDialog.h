#pragma once

#include "shell/SharingDialogScene.h"

namespace account {

/// Shows the bonus that the player has just collected.
class MultiHourBonusDialog : public SharingDialogScene {
public:
    /// `templateData` contains `amount`, the number of chips.
    void init(const boost::json::value& templateData) override;

protected:
    void buildDialog() override;

private:
    void addAmount();
};

}  // namespace account
