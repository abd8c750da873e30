/*
 * Lays out the bar from its look and forwards button clicks as events. The three scores share one
 * font size, which is measured before they are created. A win shown with `showWin` is cleared by a
 * delayed `hideWin`, and each new amount cancels that delay.
 */
#include "table/TopBar.h"

#include "platform/event/Loop.h"

namespace table {

namespace {

// The order matches `TopBarLook::scores`.
constexpr std::array LABELS{"Balance:", "Total Bet:", "Total Win:"};

}  // namespace

void TopBar::build() {
    constexpr double LEFT = 36, RIGHT = 1100;
    background = add<Image>(look.background);
    background->setTouchable(false);
    addButton(look.quit, LEFT)->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(QUIT); });
    btnOptions = addButton(look.options, RIGHT);
    btnOptions->on(BaseAsset::CLICKED, this, [this] { dispatch(OPTIONS); });
    const SSFonts font = fittingFont();
    balance = addScore(LABELS[0], look.scores[0], font);
    totalBet = addScore(LABELS[1], look.scores[1], font);
    totalWin = addScore(LABELS[2], look.scores[2], font);
}

/// The font size at which the longest label fits. All labels and amounts have this size.
SSFonts TopBar::fittingFont() const {
    SSFonts font = look.font;
    for (const char* label : LABELS) {
        const auto field = make<TextField>(PanelScore::LABEL_WIDTH, font.size * 1.5, label, font);
        field->setAutoSize(AutoSize::HORIZONTAL);
        // Each label is measured at the size left by the one before, so the size can only shrink.
        // If a label is allowed 0.75 of its width, size 20 becomes 15. The cast rounds down, so
        // that rounding can't make the label too wide again.
        font.size = int(font.size * std::min(1.0, PanelScore::LABEL_WIDTH / field->width()));
    }
    return font;
}

std::shared_ptr<TextureButton> TopBar::addButton(const TexturePtr& picture, double x) {
    const auto button = add<TextureButton>(picture);
    button->moveTo(x, look.centerY + 2);
    return button;
}

std::shared_ptr<PanelScore> TopBar::addScore(const std::string& label, double x, const SSFonts& font) {
    const auto score = add<PanelScore>(look.amountBackground, label, font);
    score->moveTo(x, look.centerY);
    return score;
}

void TopBar::setTotalWin(const std::string& amount) {
    // Otherwise the delay of an earlier win could clear this amount too soon.
    cancelCall(this, &TopBar::hideWin);
    totalWin->updateValue(amount);
}

void TopBar::showWin(const std::string& amount) {
    constexpr double SECONDS = 10;
    // This must come before the new delay is started, because it cancels a pending `hideWin`.
    setTotalWin(amount);
    delayedCall(SECONDS, this, &TopBar::hideWin);
}

}  // namespace table
