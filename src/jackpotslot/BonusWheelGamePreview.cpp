/*
 * Plays the bonus wheel with made-up data: random arrows lead through the two outer rings to a
 * fixed cell on the innermost.
 */
#include "jackpotslot/BonusWheelGamePreview.h"

#include <random>

#include "core/Logger.h"

namespace jackpotslot {

namespace {

const WheelLayout LAYOUT{
    "10,50,>,20,30,>,50,10,>,30,20,>,10,50,>,20,30,>,50,10,>,30,20,>,10,50,>,20,30,>,50,10,>,30,20,>",
    "50,>,90,>,70,>,100,>,80,>,50,SJP,60,>,80,>,100,>,70,>,90,>,60,SJP",
    "100,200,150,500,125,MJP,125,300,150,400,100,LJP"};
// The index of LJP in the innermost ring of LAYOUT.
constexpr int MEGA_CELL = 11;
constexpr double AMOUNT = 100'000'00;

/// Returns the index of a random arrow. Arrow cells lead to the next ring.
int randomArrow(const std::string& ring) {
    static std::mt19937 randomEngine{std::random_device()()};
    std::vector<int> arrows;
    int cell = 0;
    for (const char letter : ring) {
        if (letter == ',') ++cell;
        if (letter == '>') arrows.push_back(cell);
    }
    // The ring needs at least one arrow, because a modulo by zero is undefined.
    return arrows[randomEngine() % arrows.size()];
}

}  // namespace

BonusWheelGame::SidePanel BonusWheelGamePreview::sidePanel() const {
    return {config.textureManager.featureGame_exitPanel_bg, config.textureManager.featureGameExitBtnTextures};
}

void BonusWheelGamePreview::play() {
    const BonusWheelData made{
        {randomArrow(LAYOUT[0]), randomArrow(LAYOUT[1]), MEGA_CELL}, config.chipAmount(AMOUNT), ""};
    Logger::log("BonusWheelGamePreview.generatePreviewWheelData() " + std::to_string(made.stopPositions[0]) + ", " +
                std::to_string(made.stopPositions[1]) + ", " + std::to_string(made.stopPositions[2]));
    initWheelLayout(LAYOUT);
    playWheelGame(made);
    // The button must work at once, and not only after the 2 seconds that startRing() waits.
    enableStop();
}

void BonusWheelGamePreview::disableStop() {
    BonusWheelGame::disableStop();
    // The base class disables the button, but the player must still be able to leave.
    sideButton->setEnabled(true);
}

}  // namespace jackpotslot
