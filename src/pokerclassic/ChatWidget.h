#pragma once

#include "platform/controls/TextInput.h"
#include "platform/display/Stage.h"
#include "poker/PokerEvent.h"
#include "pokerclassic/ActionCheckBox.h"
#include "pokerclassic/ScrollBarSliderUI.h"

namespace pokerclassic {

/// The chat of the table: the latest lines, and an input field.
class ChatWidget : public Sprite {
public:
    static constexpr double ARROW_SCROLL_PIXELS = 20;

    explicit ChatWidget(PokerConfig& config) : config(config) {}

    void addToChat(const ChatLine& line);

protected:
    void build() override;

private:
    void addText();
    void addInput();
    void addScrollBar();
    void addToggle(std::shared_ptr<ActionCheckBox>& toggle, const char* text, const Point& place, bool& setting);
    void send();
    void showMessages();
    void scrollBy(double points);
    void onWheel(const WheelTurn& turn);

    PokerConfig& config;
    std::deque<std::string> allMessages;
    std::shared_ptr<AssetClip> clip, scrollBar;
    std::shared_ptr<controls::TextInput> input;
    std::shared_ptr<TextField> chat;
    /// Null until the text is higher than its area.
    std::shared_ptr<ScrollBarSliderUI> slider;
    std::shared_ptr<ActionCheckBox> dealerToggle, playerToggle;
};

}  // namespace pokerclassic
