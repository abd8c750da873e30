/*
 * Builds the chat panel, sends what the player types, and lists the incoming lines. `send` only
 * dispatches the request and empties the input; text appears in the list through `addToChat`. That
 * method filters, colours and stacks the lines in `lines`, drops the oldest one above the limit,
 * and then corrects the scroll position.
 */
#include "poker/ChatWidget.h"

#include "connection/SessionMessages.h"
#include "core/Logger.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/TableChat.h"
#include "widgets/VEXOTextTextEditor.h"

namespace poker {

namespace {

constexpr Color RED_LINE = 0xFF0000, BLUE_LINE = 0x0000FF, GREEN_LINE = 0x00FF00;

// Types that are not listed here, such as ordinary chat, are black.
Color colorOf(int type) {
    switch (type) {
        case GameChat::CHAT_OBSERVER:
            return RED_LINE;
        case GameChat::CHAT_DEALER:
        case GameChat::CHAT_TOURNEYDIRECTOR:
        case GameChat::CHAT_ADMIN:
        case GameChat::CHAT_DEALERCOMMENTARY:
            return BLUE_LINE;
        case GameChat::CHAT_PITBOSS:
            return GREEN_LINE;
        default:
            return BLACK;
    }
}

}  // namespace

void ChatWidget::build() {
    Logger::log("ChatWidget.onAddedToStage");
    const Rectangle& area = config.layout->widgets;
    const double width = area.width - config.layout->widgetsTabsWidth;
    addWidgetBackground(*this, config);
    add<Quad>(width, WIDGET_LINE_HEIGHT, 0xA9A9A9)->moveTo(area.x, area.y);
    // One unit further in on each side than the quad below it, of which a thin frame remains
    // visible.
    add<Quad>(width - 2, WIDGET_LINE_HEIGHT - 2)->moveTo(area.x + 1, area.y + 1);
    input = add<controls::TextInput>();
    input->addStyleName("blank-input");
    input->setEditorFactory([] {
        const auto editor = make<VEXOTextTextEditor>();
        editor->change([](auto& settings) {
            settings.fontFamily = "Arial";
            settings.fontSize = 12;
            settings.color = BLACK;
        });
        return editor;
    });
    input->setSize(width, WIDGET_LINE_HEIGHT);
    input->moveTo(area.x, area.y);
    page = addWidgetPage(*this, config, WIDGET_LINE_HEIGHT);
    addWidgetButton(*this, config, "SEND", {this, &ChatWidget::send});
}

void ChatWidget::send() {
    dispatchBubbling(PokerEvent::SEND_CHAT, TableChat::request(input->text(), config));
    input->setText("");
}

void ChatWidget::addToChat(const ChatLine& line) {
    // With a maximum position of 500, a player at 481 still follows the chat, and one at 480 does
    // not.
    constexpr double NEAR_THE_END = 20;
    if (!TableChat::isShown(line.type, config)) return;
    // Check this before the line is added. Otherwise, a line with two rows would look as if the player had scrolled
    // back.
    const bool isFollowing = page->scrollPosition() > page->maxScrollPosition() - NEAR_THE_END;
    const auto field = page->page().add<TextField>(config.layout->widgets.width - 12, 14, TableChat::textOf(line),
                                                   SSFonts(SSFonts::ARIALBOLD14, 14, colorOf(line.type)));
    field->setAlign(HorizontalAlign::LEFT);
    field->setAutoSize(AutoSize::VERTICAL);
    field->setTouchable(false);
    lines.push_back(field);
    // Height lost at the top. If a line of height 16 is dropped while the player reads at position
    // 100, the same text is then at 84.
    double gone = 0;
    // One removal is enough, since each call adds a single line.
    if (lines.size() > TableChat::MAX_MESSAGES) {
        gone = lines.front()->height();
        lines.front()->removeFromParent(true);
        lines.pop_front();
    }
    // Stacks the lines anew from the top, as a dropped line moves up all that follow.
    double y = 1;
    for (const auto& shown : lines) {
        shown->moveTo(4, y);
        y += shown->height();
    }
    // The new maximum is needed below, so the layout has to be brought up to date first.
    page->readjustLayout();
    page->validate();
    // Changing the position would interrupt a scroll gesture of the player.
    if (page->isScrolling()) return;
    // If the player has scrolled back, keep the same lines visible.
    page->setScrollPosition(isFollowing ? page->maxScrollPosition() : page->scrollPosition() - gone);
}

}  // namespace poker
