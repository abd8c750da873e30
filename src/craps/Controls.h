#pragma once

#include "craps/CrapsConfig.h"
#include "table/ChipRack.h"

namespace craps {

/// The controls around the table: the amounts at the top; the status line, three buttons and the chips at the bottom.
class Controls : public Sprite {
public:
    static constexpr EventType<> ROLL_START{"ROLL_START"};
    static constexpr EventType<> UNDO{"UNDO"};
    static constexpr EventType<> CLEARALLCHIPS{"CLEARALLCHIPS"};

    explicit Controls(CrapsConfig& config) : config(config) {}

    /// Shows the chips that the table allows.
    void initChips();
    void updateBalance();
    void updateTotalBet();
    void updateTotalWin();
    void updateMessage();
    /// Applies to all three buttons.
    void setEnabled(bool value);
    void setChipsEnabled(bool value) { rack->setTouchable(value); }

    std::shared_ptr<TextureButton> rollBtn, clearBtn, undoBtn;

protected:
    void build() override;

private:
    std::shared_ptr<TextureButton> addButton(const TexturePtr& picture, double x, const char* sound,
                                             const EventType<>& event);
    std::shared_ptr<TextField> addText(const Point& size, const Position& place, const char* text, const SSFonts& font);

    CrapsConfig& config;
    std::array<std::shared_ptr<TextField>, 3> values;
    std::shared_ptr<TextField> message;
    std::shared_ptr<ChipRack> rack;
};

}  // namespace craps
