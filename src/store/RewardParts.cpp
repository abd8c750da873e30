/*
 * Provides the building blocks for a page about one reward: a framed picture, a scrollable
 * description and a link to the terms. `RewardFrame` draws its border at once and takes the
 * picture later through `show`. `RewardText` writes its paragraphs from top to bottom, and
 * `bottom` holds the height reached so far, which `addBelow` uses to place a control after the
 * text.
 */
#include "store/RewardParts.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/Readers.h"
#include "platform/device/Application.h"
#include "services/StartupInfoVozudi.h"
#include "shell/DialogParts.h"

namespace store {

namespace {

constexpr double FRAME_EDGE = 2;
constexpr Color LINK = 0x1B5FC4;

}  // namespace

// The border is the part of the brown area that the lighter one leaves uncovered. A frame of 300
// by 280 has 296 by 276 inside.
RewardFrame::RewardFrame(double width, double height) : width(width), height(height) {
    add<Quad>(width, height, TovraVozudiColors::LIGHT_BROWN);
    const auto background = add<Quad>(width - 2 * FRAME_EDGE, height - 2 * FRAME_EDGE, 0xFFF4DA);
    background->moveTo(FRAME_EDGE, FRAME_EDGE);
}

void RewardFrame::show(const TexturePtr& texture, bool keepsProportions) {
    // Does nothing without a texture or once a picture is shown, so a page can call this both
    // before and after loading.
    if (!texture || picture) return;
    const Rectangle inside{FRAME_EDGE, FRAME_EDGE, width - 2 * FRAME_EDGE, height - 2 * FRAME_EDGE};
    const auto window = add<Sprite>();
    // Clip the picture, so that only the upper part of a tall one is visible.
    window->setClipRect(inside);
    picture = window->add<Image>(texture);
    const double scale = inside.width / picture->width();
    // With proportions kept, a picture of 592 by 800 in a width of 296 becomes 400 high, and the
    // clipping cuts off what is below the frame. Otherwise it is stretched to fit exactly.
    picture->setSize(inside.width, keepsProportions ? picture->height() * scale : inside.height);
    picture->moveTo(inside.x, inside.y);
}

RewardText::RewardText(double width, double height, const boost::json::value& reward) {
    constexpr double EDGE = 12;
    add<Quad>(width, height)->setAlpha(0.5);
    container = add<controls::ScrollContainer>();
    container->setSize(width, height);

    // Adds a text at `bottom` and moves `bottom` past it. The width leaves 12 free at the left and
    // 24 at the right.
    const auto write = [&](const std::string& text, const SSFonts& font, double gap) {
        const auto field =
            addText(container->page(), {EDGE, bottom, width - 3 * EDGE, HorizontalAlign::LEFT}, text, font);
        bottom += field->height() + gap;
    };
    const std::string period = textOf(at(reward, "redemptionPeriod")),
                      unit = boost::to_lower_copy(textOf(at(reward, "redemptionPeriodUnit")));
    // A period of "30" with the unit "DAY" gives "Reward must be redeemed within 30 day(s)."
    // Without a period the text is empty, so the loop skips its heading too.
    const std::pair<const char*, std::string> PARAGRAPHS[] = {
        {nullptr, textOf(at(reward, "fullDescription"))},
        {"Redemption Period:", period.empty() ? "" : "Reward must be redeemed within " + period + " " + unit + "(s)."},
        {"Redemption Instructions:", textOf(at(reward, "redemptionInstruction"))},
    };
    for (const auto& [heading, text] : PARAGRAPHS) {
        if (text.empty()) continue;
        if (heading) write(heading, titleFont(18), 2);
        write(text, plainFont(18), 14);
    }
    container->readjustLayout();
}

// `bottom` isn't moved, so a second control would land at the same height as the first.
void RewardText::addBelow(const std::shared_ptr<DisplayObject>& control) {
    constexpr double GAP = 22, EDGE = 16;
    container->page().addChild(control);
    // Expects a control whose origin is at its horizontal centre. In a width of 700, one that is
    // 120 wide goes to x = 624 and ends 16 before the edge.
    control->moveTo(container->width() - EDGE - control->width() / 2, bottom + GAP);
    container->readjustLayout();
}

std::shared_ptr<LinkText> addTermsLink(Sprite& to, const Point& place) {
    const auto link = to.add<LinkText>(200, 24, "Terms and Conditions", TTFonts::LATO, 18, LINK, LINK);
    link->moveTo(place.x, place.y);
    link->on(BaseAsset::CLICKED, &to, openTerms);
    return link;
}

void openTerms() { Application::instance().openUrl(StartupInfoVozudi::getInstance().termsUrl()); }

}  // namespace store
