#pragma once

#include "craps/Felt.h"

namespace craps {

/// Fixed values and positions.
struct CrapsLayout {
    struct Label {
        Position place;
        const char* text;
    };

    /// In whole units, in descending order.
    std::vector<double> CHIP_TYPES{10000, 5000, 1000, 500, 100, 25, 10, 5, 1, 0.5};
    /// The player can change the colour of a grey table.
    const char* table_bg = "GreyBG";
    bool hasFeltColors() const { return std::string_view(table_bg) == "GreyBG"; }

    static constexpr double STAGE_WIDTH = 1136;
    static constexpr double CONTROLS_Y = 0;
    static constexpr Label CAPTIONS[] = {{{107, 4}, "BALANCE"}, {{439, 4}, "TOTAL BET"}, {{760, 4}, "TOTAL WIN"}};
    static constexpr Position VALUES[] = {{181, 30}, {511, 30}, {832, 30}};
    static constexpr Label MESSAGE{{65, 599}, "Place your chips and press Roll to play"};
    /// The centre of the buttons, and of the first chip while it isn't selected.
    static constexpr double BUTTONS_Y = 573;
    static constexpr Position FIRST_CHIP{911, 573};
};

/// The layout of the phone edition.
struct CrapsVozudiLayout : CrapsLayout {
    CrapsVozudiLayout() {
        CHIP_TYPES.pop_back();
        table_bg = "BrownBG";
    }
};

}  // namespace craps
