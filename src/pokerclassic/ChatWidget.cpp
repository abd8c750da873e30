/*
 * Shows the table's latest chat lines in a clipped text field and sends what the player types.
 * Incoming lines are filtered by the chat settings, stored in `allMessages` and joined into one
 * text. Scrolling moves that text behind its clip rectangle; the arrows, the wheel and the handle
 * all work through `slider`, which exists only once the text has outgrown its area.
 */
#include "pokerclassic/ChatWidget.h"

#include <boost/algorithm/string/join.hpp>

#include "poker/TableChat.h"
#include "pokerclassic/PokerAssetManager.h"
#include "widgets/VEXOTextTextEditor.h"

namespace pokerclassic {

void ChatWidget::build() {
    const PokerLayout& layout = *config.layout;
    const PokerAssetManager& drawings = PokerAssetManager::instance();
    clip = drawings.makeClip(PokerAssetManager::PokerChat);
    addChild(clip);
    clip->moveTo(layout.widgets.x, layout.widgets.y);
    addText();
    addInput();
    const auto sendBtn = clip->add<PokerButton>(drawings.makeClip(PokerAssetManager::PokerChatButton));
    sendBtn->moveTo(layout.chatSendBtn.x, layout.chatSendBtn.y);
    // A `PokerButton` doesn't enable itself, unlike the `SimpleButton` used for the arrows.
    sendBtn->setEnabled(true);
    sendBtn->on(PokerEvent::BUTTON_CLICK, this, &ChatWidget::send);
    addScrollBar();
    if (layout.chatEnableChatBtns) {
        addToggle(dealerToggle, "DEALER CHAT", layout.chatDealerChat, config.showDealerChat);
        addToggle(playerToggle, "PLAYER CHAT", layout.chatPlayerChat, config.showPlayerChat);
    }
    // The stage reports turns from everywhere, so `onWheel` checks the position.
    stage()->on(Stage::WHEEL_TURNED, this, &ChatWidget::onWheel);
    // Comes last, because it needs the text field and the scroll bar's parts. It shows the lines
    // that arrived before the widget was built.
    showMessages();
}

void ChatWidget::addText() {
    const Rectangle& area = config.layout->chatText;
    chat = clip->part<TextField>("chat_txt");
    setFontFace(*chat, PokerFonts::ARIAL_POKER);
    chat->setAlign(HorizontalAlign::LEFT);
    // The height has to follow the text, because `showMessages` derives the scroll range from it.
    chat->setAutoSize(AutoSize::VERTICAL);
    chat->setWidth(area.width);
    chat->moveTo(area.x, area.y);
    // The text moves into a container of its own, so that the clip rectangle cuts off the text but
    // not the rest of the drawing.
    const auto page = clip->add<Sprite>();
    page->setClipRect(area);
    page->addChild(chat);
}

void ChatWidget::addInput() {
    input = clip->part<controls::TextInput>("input_txt");
    input->setEditorFactory([] {
        const auto editor = make<VEXOTextTextEditor>();
        editor->change([](auto& settings) { settings.fontFamily = PokerFonts::ARIAL_POKER; });
        return editor;
    });
    input->on(VEXOTextTextEditor::ENTER_PRESSED, this, &ChatWidget::send);
}

void ChatWidget::addScrollBar() {
    const Rectangle &bar = config.layout->chatScrollBar, &handle = config.layout->chatScrollHandle;
    scrollBar = PokerAssetManager::instance().makeClip(PokerAssetManager::PokerScrollBar);
    clip->addChild(scrollBar);
    scrollBar->moveTo(bar.x, bar.y);
    const auto track = scrollBar->part<DisplayObject>("track_mc"), slide = scrollBar->part<DisplayObject>("slider_mc");
    track->setSize(bar.width, bar.height);
    // The drawing's origin is its centre, so positions count from minus half the size. With a bar
    // height of 200 and a handle y of 10, the handle starts at -90.
    track->moveTo(-bar.width / 2, -bar.height / 2);
    slide->setSize(handle.width, handle.height);
    slide->moveTo(handle.x, -bar.height / 2 + handle.y);
    for (const auto& [name, points] : {std::pair{"up_mc", -ARROW_SCROLL_PIXELS}, {"down_mc", ARROW_SCROLL_PIXELS}}) {
        const auto arrow = scrollBar->add<SimpleButton>(scrollBar->part<AssetClip>(name));
        arrow->setVisible(config.layout->chatShowScrollBarArrows);
        arrow->on(BaseAsset::CLICKED, this, [this, points = points] { scrollBy(points); });
    }
}

void ChatWidget::addToggle(std::shared_ptr<ActionCheckBox>& toggle, const char* text, const Point& place,
                           bool& setting) {
    // Both references point to members that outlive this call. Flipping `setting` changes the
    // shared config, so it takes effect with the next line that `addToChat` checks.
    const auto flip = [&toggle, &setting] {
        setting = !setting;
        toggle->setChecked(setting);
    };
    toggle = clip->add<ActionCheckBox>(config, LayoutButtonEntry{.text = text, .color = WHITE, .keyframe = 5},
                                       Callback<>(this, flip));
    toggle->moveTo(place.x, place.y);
    // Must follow `add`, because the checkbox checks itself when it reaches the stage and would
    // override a setting that is off.
    toggle->setChecked(setting);
}

void ChatWidget::send() {
    if (!input->text().empty()) dispatchBubbling(PokerEvent::SEND_CHAT, TableChat::request(input->text(), config));
    input->setText("");
}

void ChatWidget::addToChat(const ChatLine& line) {
    // A line that is switched off is not stored, so switching its type on later doesn't bring it
    // back.
    if (!TableChat::isShown(line.type, config)) return;
    allMessages.push_back(TableChat::textOf(line));
    // One line was added, so removing one is enough to keep the limit.
    if (allMessages.size() > TableChat::MAX_MESSAGES) allMessages.pop_front();
    // Before `build` there is no text field, and the line is only stored.
    if (chat) showMessages();
}

// ---------------------------------------------------------------- scrolling

/// Follows the new lines only if the end of the text was visible before.
void ChatWidget::showMessages() {
    constexpr double NEAR_THE_END = 0.9;
    chat->setText(boost::algorithm::join(allMessages, "\n"));
    // A text height of 260 in an area of 200 leaves 60 points to scroll. Zero or less means that
    // everything fits.
    const double hidden = chat->height() - config.layout->chatText.height;
    if (!slider) {
        if (hidden <= 0) return;
        // Starts at the end of the text, so the newest lines are visible at once.
        slider = scrollBar->add<ScrollBarSliderUI>(stage(), ScrollBarSliderUI::Axis::Y,
                                                   scrollBar->part<DisplayObject>("track_mc").get(),
                                                   scrollBar->part<DisplayObject>("slider_mc").get(), 0, hidden,
                                                   ScrollBarSliderUI::Options{.start = hidden, .increment = 0.1});
        slider->on(ScrollBarSliderUI::SLIDER_UPDATE, this,
                   [this] { chat->setY(config.layout->chatText.y - slider->currentValue()); });
    }
    // Must be read before `update` changes the range. A reader at 0.95 jumps to the new end, while
    // one at 0.5 keeps the same offset.
    const bool isFollowing = slider->percent() > NEAR_THE_END;
    slider->update(0, std::max(hidden, 0.0));
    slider->setCurrentValue(isFollowing ? hidden : slider->currentValue());
}

void ChatWidget::scrollBy(double points) {
    if (slider) slider->setCurrentValue(slider->currentValue() + points);
}

void ChatWidget::onWheel(const WheelTurn& turn) {
    // A positive delta lowers the scroll value, which moves the text down and reveals older lines.
    if (hitTest(globalToLocal(turn.position))) scrollBy(-turn.delta);
}

}  // namespace pokerclassic
