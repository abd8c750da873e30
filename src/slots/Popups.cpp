/*
 * Builds the popups in front of a slot's reels and animates them in and out. The base class sizes
 * a background picture and places text fields over it; the free-spin page adds a button, and the
 * tally replaces the growing and shrinking with a vertical slide. Text widths are derived from the
 * background, so it must have its final size before any text is added.
 */
#include "slots/Popups.h"

#include "platform/event/Loop.h"

namespace slots {

namespace {

constexpr double SECONDS = 0.3;

}  // namespace

SlotPopup::SlotPopup(const TexturePtr& picture, const Rectangle& place) {
    background = add<Image>(picture);
    background->centerPivot();
    if (place.width > 0) background->setWidth(place.width);
    if (place.height > 0) background->setHeight(place.height);
    moveTo(place.x, place.y);
    setTouchable(false);
}

std::shared_ptr<TextFieldFilters> SlotPopup::addText(double y, const SSFonts& font, const std::string& text,
                                                     int lines) {
    // The field leaves 50 units free on each side of the background. Its height follows the font:
    // size 14 with two lines gives 14 * 1.3 * 2 = 36.4.
    const auto field = add<TextFieldFilters>(background->width() - 100, font.size * 1.3 * lines, text, font);
    field->setAutoScale(true);
    field->setY(y);
    return field;
}

void SlotPopup::show() { tween(*this, SECONDS).scale(1).alpha(1).ease(backOut); }

void SlotPopup::hide(bool immediately) {
    if (!immediately) {
        tween(*this, SECONDS).scale(0).alpha(0).ease(backIn);
        return;
    }
    // A tween that is still running would overwrite the values set below, so it is cancelled
    // first.
    cancelAll(this);
    setScale(0);
    setAlpha(0);
}

// ---------------------------------------------------------------- free-spin pages

PopupFreeSpins::PopupFreeSpins(const SlotMachineConfig& config, const Textures& button, SSFonts font)
    : SlotPopup(config.textureManager.largePopup, config.layout.rectFreeSpinsPopup), font(std::move(font)) {
    setTouchable(true);
    const auto btnContinue = add<MultiMovieButton>(button);
    btnContinue->setScale(1);
    btnContinue->setY(140);
    btnContinue->on(BaseAsset::CLICKED, this, [this] {
        // Emptying `onTap` before the call makes a second tap find nothing, and a function that
        // calls `activate` for the next page doesn't lose its new entry.
        if (const auto tapped = std::exchange(onTap, nullptr)) tapped();
    });
}

void PopupFreeSpins::setLines(std::initializer_list<std::pair<double, std::string>> texts) {
    for (const auto& line : lines) removeChild(line.get(), true);
    lines.clear();
    for (const auto& [y, text] : texts) {
        lines.push_back(addText(y, font, text));
        // Smaller, so that this short text doesn't touch the lines above and below.
        if (text == "@" || text == "IN") lines.back()->setFont(font.fontname, font.size * 2 / 3);
    }
}

// ---------------------------------------------------------------- tally

PopupFreeSpinsTally::PopupFreeSpinsTally(const SlotMachineConfig& config)
    : SlotPopup(config.textureManager.bottomPopup, config.layout.rectFreeSpinsTally),
      shownY(config.layout.rectFreeSpinsTally.y - config.layout.rectFreeSpinsTally.height / 2) {
    const auto& fonts = config.fontManager;
    txtMultiplier = addText(-24, fonts.fontFreeSpinsTallyMult);
    const auto caption = addText(10, fonts.fontFreeSpinsTallyDesc, "TOTAL WINNINGS:");
    SSFonts font = fonts.fontFreeSpinsTallyValue;
    font.size -= 2;
    txtScore = addText(2, font);
    // The amount shrinks if it would overlap the texts on its left.
    const auto putBeside = [](TextField& text, double left, double right, HorizontalAlign align) {
        text.setWidth(right - left);
        text.setX(left + text.pivotX());
        text.setAlign(align);
    };
    // With the default width of 810, `edge` is 355: the left texts span -355 to 15 and the amount
    // 25 to 355, which keeps a gap of 10.
    const double edge = background->width() / 2 - 50;
    for (const auto& text : {txtMultiplier, caption}) putBeside(*text, -edge, 15, HorizontalAlign::LEFT);
    putBeside(*txtScore, 25, edge, HorizontalAlign::RIGHT);
}

void PopupFreeSpinsTally::setMultiplier(const std::string& text) {
    txtMultiplier->setText(text);
    background->setY(text.empty() ? 30 : 0);
}

void PopupFreeSpinsTally::show() { tween(*this, SECONDS).y(shownY).alpha(1).ease(backOut); }

void PopupFreeSpinsTally::hide(bool immediately) {
    if (!immediately) {
        tween(*this, SECONDS).y(shownY + 380).alpha(0).ease(backIn);
        return;
    }
    cancelAll(this);
    // By default, `shownY` is 670 - 80 = 590, so the hidden centre lies at 970, well below the
    // stage height of 640.
    setY(shownY + 380);
    setAlpha(0);
}

}  // namespace slots
