#pragma once

#include "content/kit/SlotTitle.h"

namespace content {

// What a slot title's package is put together from.

/// The frames of a symbol: at rest, and the nine of its win.
std::vector<Picture> slotSymbol(const SlotTitle& title, const Symbol& symbol, bool isPlain,
                                const std::string& word = "", const Size& cell = {CELL, CELL});
/// In which order a win shows them: six turn round three times, each for so many ticks. The first order is that of the
/// atlas that has the symbol at rest.
std::vector<int> symbolAtRest(int ticks = 2);
std::vector<int> symbolWinning(int ticks = 2);
/// Ten pictures of a reel that spins, as high as its part of the stage.
std::vector<Picture> slotBlurredReels(const SlotTitle& title, double scale, double height,
                                      const Size& cell = {CELL, CELL});
void drawSlotReel(Canvas& canvas, const SlotTitle& title, const Box& box);

std::vector<Picture> slotBackground(const SlotTitle& title);
Picture slotForeground(const SlotTitle& title);
Picture slotPaytable(const SlotTitle& title);

/// Bars, panels, popups and buttons, by the names that all titles share.
void addSlotControls(const SlotTitle& title, const std::function<void(const std::string&, const Picture&)>& add,
                     const std::function<void(const std::string&, const std::vector<Picture>&)>& addButton);

void makeSlotSounds(Album& album, const SlotTitle& title);

}  // namespace content
