#pragma once

#include <deque>

#include "platform/controls/TextInput.h"
#include "poker/PokerEvent.h"
#include "poker/WidgetParts.h"

namespace poker {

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
