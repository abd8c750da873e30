#include "table/TopBar.h"

#include "platform/event/Loop.h"

namespace table {

void TopBar::build() {
    constexpr double EDGE = 36;
    background = add<Image>(look.background);
    background->setTouchable(false);
    addButton(look.quit, EDGE)->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(QUIT); });
    btnOptions = addButton(look.options, look.width - EDGE);
    btnOptions->on(BaseAsset::CLICKED, this, [this] { dispatch(OPTIONS); });
    balance = addScore("Balance:", look.scores[0]);
    totalBet = addScore("Total Bet:", look.scores[1]);
    totalWin = addScore("Total Win:", look.scores[2]);
}

std::shared_ptr<TextureButton> TopBar::addButton(const TexturePtr& picture, double x) {
    const auto button = add<TextureButton>(picture);
    button->moveTo(x, look.centerY + 2);
    return button;
}

std::shared_ptr<PanelScore> TopBar::addScore(const std::string& label, double x) {
    const auto score = add<PanelScore>(look.amountBackground, label, look.font);
    score->moveTo(x, look.centerY);
    return score;
}

void TopBar::setTotalWin(const std::string& amount) {
    cancelCall(this, &TopBar::hideWin);
    totalWin->updateValue(amount);
}

void TopBar::showWin(const std::string& amount) {
    constexpr double SECONDS = 10;
    setTotalWin(amount);
    delayedCall(SECONDS, this, &TopBar::hideWin);
}

}  // namespace table
