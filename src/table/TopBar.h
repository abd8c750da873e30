#pragma once

#include "table/PanelScore.h"
#include "widgets/TextureButton.h"

namespace table {

struct TopBarLook {
    TexturePtr background, quit, options;
    /// The background of each amount. Null if it is part of the bar's background.
    TexturePtr amountBackground;
    SSFonts font;
    double centerY = 30;
    /// The horizontal positions of balance, total bet and total win.
    std::array<double, 3> scores{260, 560, 860};
};

/// The bar at the top of every table: the buttons for leaving and for the options, the balance, the total bet and the
/// total win.
class TopBar : public Sprite {
public:
    /// Bubbles.
    static constexpr EventType<> QUIT{"CLOSE_CLICK"};
    static constexpr EventType<> OPTIONS{"OPTIONS_CLICK"};

    explicit TopBar(TopBarLook look) : look(std::move(look)) {}

    /// Tints only the background.
    void setColor(Color color) { background->setColor(color); }
    void setBalance(const std::string& amount) { balance->updateValue(amount); }
    void setTotalBet(const std::string& amount) { totalBet->updateValue(amount); }
    void setTotalWin(const std::string& amount);
    /// Shows the amount for ten seconds, or until the next game starts.
    void showWin(const std::string& amount);
    void hideWin() { setTotalWin(""); }
    /// The button for leaving always stays enabled.
    void setOptionsEnabled(bool value) { btnOptions->setEnabled(value); }

protected:
    void build() override;

private:
    SSFonts fittingFont() const;
    std::shared_ptr<TextureButton> addButton(const TexturePtr& picture, double x);
    std::shared_ptr<PanelScore> addScore(const std::string& label, double x, const SSFonts& font);

    const TopBarLook look;
    std::shared_ptr<Image> background;
    std::shared_ptr<TextureButton> btnOptions;
    std::shared_ptr<PanelScore> balance, totalBet, totalWin;
};

}  // namespace table
