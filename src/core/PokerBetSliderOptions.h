#pragma once

namespace core {

/// The options for the four shortcut buttons of poker's bet slider. The player's settings store the codes; each code is
/// the index of its text. A disabled button isn't shown.
struct PokerBetSliderOptions {
    enum PreFlop {
        PREFLOP_DISABLED,
        PREFLOP_MIN,
        PREFLOP_BBx2,
        PREFLOP_BBx2_5,
        PREFLOP_BBx3,
        PREFLOP_BBx3_5,
        PREFLOP_BBx4,
        PREFLOP_BBx4_5,
        PREFLOP_BBx5,
        PREFLOP_BBx5_5,
        PREFLOP_BBx6,
        PREFLOP_POT,
        PREFLOP_MAX
    };
    enum PostFlop {
        POSTFLOP_DISABLED,
        POSTFLOP_MIN,
        POSTFLOP_POT_1_2,
        POSTFLOP_POT_2_3,
        POSTFLOP_POT_3_4,
        POSTFLOP_POT,
        POSTFLOP_MAX
    };

    static constexpr auto arrPreFlopOptions =
        std::to_array<std::string_view>({"DISABLED", "MIN", "BB x2", "BB x2.5", "BB x3", "BB x3.5", "BB x4", "BB x4.5",
                                         "BB x5", "BB x5.5", "BB x6", "POT", "MAX"});
    static constexpr auto arrPostFlopOptions =
        std::to_array<std::string_view>({"DISABLED", "MIN", "1/2 POT", "2/3 POT", "3/4 POT", "POT", "MAX"});

    /// The default options.
    static constexpr std::array<int, 4> defaultPreFlop{PREFLOP_MIN, PREFLOP_BBx2, PREFLOP_POT, PREFLOP_MAX};
    static constexpr std::array<int, 4> defaultPostFlop{POSTFLOP_MIN, POSTFLOP_POT_1_2, POSTFLOP_POT, POSTFLOP_MAX};

    static_assert(arrPreFlopOptions.size() == PREFLOP_MAX + 1 && arrPostFlopOptions.size() == POSTFLOP_MAX + 1);
};

}  // namespace core
