#pragma once

#include <string>
#include <vector>

namespace blackjack {

// Plain data without dependencies, because the program that draws the table's pictures uses it, too.

/// The values of the chips in whole units of the currency, in the order of their pictures.
inline const std::vector<double> CHIP_VALUES{5'000, 1'000, 500, 100, 25, 10, 5, 1, 0.5, 0.25};

/// The pictures of the buttons for bets and decisions. The values are their indexes in the texture sequence.
enum class ButtonPicture {
    DOUBLE,
    DOUBLE_AND_DEAL,
    DEAL,
    WAIT,
    CLEAR_ALL,
    STAND,
    SPLIT,
    REBET_AND_DEAL,
    PLAY_ALL,
    NEVER,
    NO,
    NO_TO_ALL,
    YES,
    YES_TO_ALL,
    HIT,
    SURRENDER,
    UNDO
};
constexpr size_t BUTTON_PICTURES = size_t(ButtonPicture::UNDO) + 1;

/// The name of the picture's texture. The numbers in the names begin with 001.
inline std::string textureName(ButtonPicture picture) {
    const std::string number = std::to_string(int(picture) + 1);
    return "Tovra_SPBlackJack_hud_actionbuttons_" + std::string(3 - number.size(), '0') + number;
}

}  // namespace blackjack
