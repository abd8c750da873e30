#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "widgets/QuadButton.h"

namespace blackjack {

/// Drops from under the upper bar, a row for each thing that the player can set or read up.
class PanelOptions : public Sprite {
public:
    static constexpr EventType<> BUTTON_CLICK_TOGGLE_FELT{"BUTTON_CLICK_TOGGLE_FELT"};
    static constexpr EventType<> BUTTON_CLICK_TOGGLE_CARD_BACKS{"BUTTON_CLICK_TOGGLE_CARD_BACKS"};
    /// The player has closed it, and wants to be offered insurance from now on, or no more.
    static constexpr EventType<bool> SETTING_INS_OFFER_UPDATE{"SETTING_INS_OFFER_UPDATE"};

    explicit PanelOptions(const SPBlackJackConfig& config) : config(config) {}

    static constexpr double WIDTH = 170;

    void toggleOptions();
    /// What the player has chosen elsewhere takes the place of what the row says.
    void updateInsurance();
    /// In the table's colour.
    void updateHudColor();

protected:
    void build() override;

private:
    /// Answers the middle of its upper edge.
    double addRow();
    std::shared_ptr<LabelQuadButton> addTextRow(const std::string& text, std::function<void()> onClick);
    void toggleInsurance();
    void showInsurance();

    const SPBlackJackConfig& config;
    std::shared_ptr<Sprite> content, backgrounds;
    std::shared_ptr<LabelQuadButton> btnInsurance;
    double nextRow = 0;
    bool isOpen = false, offerInsurance = true;
};

}  // namespace blackjack
