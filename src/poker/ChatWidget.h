#pragma once

#include <deque>

#include "platform/controls/ScrollContainer.h"
#include "platform/controls/TextInput.h"
#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"
#include "poker/PokerLayout.h"

namespace poker {

/// White, as large as the panel's widgets are: each stands on its own.
void addWidgetGround(Sprite& widget, const PokerConfig& config);
/// What scrolls in there, from so far below the upper edge.
std::shared_ptr<controls::ScrollContainer> addWidgetPage(Sprite& widget, const PokerConfig& config, double below);
/// A black button in the area's upper right corner.
void addWidgetButton(Sprite& widget, const PokerConfig& config, const char* label, Callback<> onClick);

/// What is said at the table: the last lines, and a field for the player's own.
class ChatWidget : public Sprite {
public:
    explicit ChatWidget(PokerConfig& config) : config(config) {}

    void addToChat(const ChatLine& line);

protected:
    void build() override;

private:
    void send();

    PokerConfig& config;
    std::shared_ptr<controls::TextInput> input;
    std::shared_ptr<controls::ScrollContainer> page;
    std::deque<std::shared_ptr<TextField>> lines;
};

}  // namespace poker
