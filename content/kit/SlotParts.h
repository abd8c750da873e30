#pragma once

#include "content/kit/SlotTitle.h"

namespace content {

// The parts of a slot title's package

/// The frames of a symbol: one at rest and nine for its win animation.
std::vector<Picture> slotSymbol(const SlotTitle& title, const Symbol& symbol, bool isPlain,
                                const std::string& word = "", const Size& cell = {CELL, CELL});
/// The frame order of the win animation, for the atlas with the symbol at rest and for the atlas with the other frames.
/// The animation repeats six frames three times and shows each for `ticks` ticks.
std::vector<int> symbolAtRest(int ticks = 2);
std::vector<int> symbolWinning(int ticks = 2);
/// Ten blurred frames of a spinning reel. `height` is the height of the reels on the stage.
std::vector<Picture> slotBlurredReels(const SlotTitle& title, double scale, double height,
                                      const Size& cell = {CELL, CELL});
void drawSlotReel(Canvas& canvas, const SlotTitle& title, const Box& box);

std::vector<Picture> slotBackground(const SlotTitle& title);
Picture slotForeground(const SlotTitle& title);
Picture slotPaytable(const SlotTitle& title);

/// Bars, panels, pop-ups and buttons. Their names are the same in all titles.
void addSlotControls(const SlotTitle& title, const std::function<void(const std::string&, const Picture&)>& add,
                     const std::function<void(const std::string&, const std::vector<Picture>&)>& addButton);

void makeSlotSounds(Album& album, const SlotTitle& title);

}  // namespace content
