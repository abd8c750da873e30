#pragma once

#include "jackpotslot/BonusWheelGame.h"

namespace jackpotslot {

/// A demonstration of the bonus wheel. It always ends on the mega jackpot, and pays nothing.
class BonusWheelGamePreview : public BonusWheelGame {
public:
    using BonusWheelGame::BonusWheelGame;

    void play();

protected:
    SidePanel sidePanel() const override;
    const char* caption() const override { return "JACKPOT WHEEL PREVIEW MODE"; }
    /// The side button closes the preview, and is always enabled.
    void onSideButton() override { finish(); }
    void disableStop() override;
    int autoStopTotalSec() const override { return 3; }
    int autoStopMessageSec() const override { return -1; }
    const char* jackpotTitle(const std::string&) const override { return "PREVIEW MODE"; }
};

}  // namespace jackpotslot
