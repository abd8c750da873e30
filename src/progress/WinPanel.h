#pragma once

#include <array>

namespace progress {

/// The number of prize fields on the daily wheel. The picture and the app's labels depend on it.
constexpr int WHEEL_FIELDS = 10;

/// Positions of the amounts on the wheel's win panel, relative to its centre. The captions are part of the picture.
struct WinPanel {
    static constexpr double WIDTH = 780, HEIGHT = 446;
    /// The value of the spin is right-aligned at `SPIN_RIGHT`.
    static constexpr double SPIN_RIGHT = 318, SPIN_Y = -104;
    /// Bonuses for friends, for consecutive days and for the rewards card.
    static constexpr std::array<double, 3> COLUMNS{-226, 0, 226};
    static constexpr double COLUMN_WIDTH = 206, BONUS_Y = 2;
    static constexpr double TOTAL_Y = 86, COLLECT_Y = 164;
};

}  // namespace progress
