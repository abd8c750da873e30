#pragma once

#include "platform/controls/TextInput.h"
#include "poker/PokerEvent.h"
#include "poker/WidgetParts.h"

namespace poker {

/// The chat of the table: the latest lines, and an input field.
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
