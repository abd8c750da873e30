#pragma once

#include "platform/controls/ScrollContainer.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"

namespace poker {

// What the widgets of the table's panel are made of.

/// Of the line above a widget's page, where it has one: a field or a name, and a button.
constexpr double WIDGET_LINE_HEIGHT = 23;

/// White paper in a frame, as large as the panel's widgets are: each stands on its own.
void addWidgetGround(Sprite& widget, const PokerConfig& config);
/// What scrolls in there, from so far below the upper edge.
std::shared_ptr<controls::ScrollContainer> addWidgetPage(Sprite& widget, const PokerConfig& config, double below);
/// A black button in the area's upper right corner.
void addWidgetButton(Sprite& widget, const PokerConfig& config, const char* label, Callback<> onClick);

}  // namespace poker
