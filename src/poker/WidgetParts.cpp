/*
 * Builds the shared pieces of a widget inside the rectangle `layout->widgets`: a background with a
 * frame, a scrollable page and a button at the upper right. Each function reads that rectangle
 * from the config and adds its piece to the given sprite.
 */
#include "poker/WidgetParts.h"

#include "platform/display/Image.h"
#include "poker/PokerFontManagerGpu.h"
#include "widgets/GlobalAssets.h"
#include "widgets/QuadButton.h"

namespace poker {

void addWidgetBackground(Sprite& widget, const PokerConfig& config) {
    const Rectangle& area = config.layout->widgets;
    widget.add<Quad>(area.width, area.height)->moveTo(area.x, area.y);
    const auto frame = widget.add<Image>(GlobalAssets::getTexture("Poker_Widget_Frame"));
    frame->moveTo(area.x + (area.width - frame->width()) / 2, area.y + (area.height - frame->height()) / 2);
}

std::shared_ptr<controls::ScrollContainer> addWidgetPage(Sprite& widget, const PokerConfig& config, double below) {
    const Rectangle& area = config.layout->widgets;
    const auto page = widget.add<controls::ScrollContainer>();
    page->setElastic(false);
    // The height shrinks by `below`, so that the page still ends at the panel's lower edge: 300
    // with 23 below gives 277.
    page->setSize(area.width, area.height - below);
    page->moveTo(area.x, area.y + below);
    return page;
}

void addWidgetButton(Sprite& widget, const PokerConfig& config, const char* label, Callback<> onClick) {
    const Rectangle& area = config.layout->widgets;
    const double width = config.layout->widgetsTabsWidth + 2;
    const auto background = make<Image>(GlobalAssets::getTexture("Poker_Widget_Button"));
    background->setSize(width, WIDGET_LINE_HEIGHT);
    const auto button = widget.add<LabelQuadButton>(background, config.fontsGpu->fontChatButton);
    button->setScale(1);
    button->setText(label);
    // Half the button's size is taken off the corner: a width of 82 and a right edge at 400 give x
    // = 359.
    button->moveTo(area.right() - width / 2, area.y + WIDGET_LINE_HEIGHT / 2);
    button->on(BaseAsset::CLICKED, &widget, [onClick] { onClick(); });
}

}  // namespace poker
