#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "widgets/QuadButton.h"

namespace blackjack {

/// The options panel, which slides down from under the top bar. It has a row for each option and one for the rules.
class PanelOptions : public Sprite {
public:
    static constexpr EventType<> BUTTON_CLICK_TOGGLE_FELT{"BUTTON_CLICK_TOGGLE_FELT"};
    static constexpr EventType<> BUTTON_CLICK_TOGGLE_CARD_BACKS{"BUTTON_CLICK_TOGGLE_CARD_BACKS"};
    /// Dispatched when the panel is closed with a changed setting: whether to offer insurance.
    static constexpr EventType<bool> SETTING_INS_OFFER_UPDATE{"SETTING_INS_OFFER_UPDATE"};

    explicit PanelOptions(const SPBlackJackConfig& config) : config(config) {}

    static constexpr double WIDTH = 170;

    void toggleOptions();
    /// Reads the setting from `config` again, because it can also be changed outside the panel.
    void updateInsurance();
    /// Applies the selected table colour.
    void updateHudColor();

protected:
    void build() override;

private:
    /// Returns the y coordinate of the row's upper edge.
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
