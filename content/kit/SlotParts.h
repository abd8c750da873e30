#pragma once

#include "content/kit/SlotTitle.h"

namespace content {

// What a slot title's package is put together from.

/// The frames of a symbol: at rest, and the nine of its win.
std::vector<Picture> slotSymbol(const SlotTitle& title, const Symbol& symbol, bool isPlain,
                                const std::string& word = "");
/// In which order a win shows them.
extern const std::vector<int> SYMBOL_AT_REST, SYMBOL_WINNING;
std::vector<Picture> slotBlurredReels(const SlotTitle& title, double scale);
void drawSlotReel(Canvas& canvas, const SlotTitle& title, const Box& box);

std::vector<Picture> slotBackground(const SlotTitle& title);
Picture slotForeground(const SlotTitle& title);
Picture slotPaytable(const SlotTitle& title);

/// Bars, panels, popups and buttons, by the names that all titles share.
void addSlotControls(const SlotTitle& title, const std::function<void(const std::string&, const Picture&)>& add,
                     const std::function<void(const std::string&, const std::vector<Picture>&)>& addButton);

void makeSlotSounds(Album& album, const SlotTitle& title);

}  // namespace content
