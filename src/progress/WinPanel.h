#pragma once

#include <array>

namespace progress {

/// Where the wheel's win panel has its figures, seen from its middle. Their captions are painted on it.
struct WinPanel {
    static constexpr double WIDTH = 780, HEIGHT = 446;
    /// The spin's value ends here.
    static constexpr double SPIN_RIGHT = 318, SPIN_Y = -104;
    /// Friends, days in a row, the rewards card.
    static constexpr std::array<double, 3> COLUMNS{-226, 0, 226};
    static constexpr double COLUMN_WIDTH = 206, BONUS_Y = 2;
    static constexpr double TOTAL_Y = 86, COLLECT_Y = 164;
};

}  // namespace progress
