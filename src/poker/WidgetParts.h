#pragma once

#include "platform/controls/ScrollContainer.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"

namespace poker {

// Parts that the widgets of the panel have in common.

/// The height of the line above a widget's page. It has a text field or a name, and a button.
constexpr double WIDGET_LINE_HEIGHT = 23;

/// Adds a white background with a frame, as large as the panel.
void addWidgetBackground(Sprite& widget, const PokerConfig& config);
/// Adds a scrollable page that starts `below` points under the upper edge.
std::shared_ptr<controls::ScrollContainer> addWidgetPage(Sprite& widget, const PokerConfig& config, double below);
/// Adds a black button in the upper right corner.
void addWidgetButton(Sprite& widget, const PokerConfig& config, const char* label, Callback<> onClick);

}  // namespace poker
