#pragma once

#include "table/PanelScore.h"
#include "widgets/TextureButton.h"

namespace table {

struct TopBarLook {
    TexturePtr background, quit, options;
    /// Behind each amount, unless the background has a place for it.
    TexturePtr plate;
    SSFonts font;
    double width = 1136, middle = 30;
    /// Of what the player has, bets and wins.
    std::array<double, 3> scores{260, 560, 860};
};

/// What all tables have at their upper edge: the way out, the options, and what the player has, bets and wins.
class TopBar : public Sprite {
public:
    /// It bubbles.
    static constexpr EventType<> QUIT{"CLOSE_CLICK"};
    static constexpr EventType<> OPTIONS{"OPTIONS_CLICK"};

    explicit TopBar(TopBarLook look) : look(std::move(look)) {}

    /// Tints it, but nothing that stands on it.
    void setColor(Color color) { background->setColor(color); }
    void setBalance(const std::string& amount) { balance->updateValue(amount); }
    void setTotalBet(const std::string& amount) { totalBet->updateValue(amount); }
    void setTotalWin(const std::string& amount);
    /// For ten seconds, or until the next game begins.
    void showWin(const std::string& amount);
    void hideWin() { setTotalWin(""); }
    /// The player can always leave.
    void setOptionsEnabled(bool value) { btnOptions->setEnabled(value); }

protected:
    void build() override;

private:
    std::shared_ptr<TextureButton> addButton(const TexturePtr& picture, double x);
    std::shared_ptr<PanelScore> addScore(const std::string& label, double x);

    const TopBarLook look;
    std::shared_ptr<Image> background;
    std::shared_ptr<TextureButton> btnOptions;
    std::shared_ptr<PanelScore> balance, totalBet, totalWin;
};

}  // namespace table
