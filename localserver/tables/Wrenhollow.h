#pragma once

#include <array>
#include <string_view>

namespace wrenhollow {

// The payouts and probabilities of Wrenhollow, for its table and its pay table.

/// The row on each reel. Each line ends next to its number beside the reels.
inline constexpr std::array<std::array<int, 5>, 27> LINES{{
    {1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {2, 2, 2, 2, 2}, {2, 1, 0, 1, 2}, {0, 1, 2, 1, 0}, {1, 1, 0, 1, 0},
    {0, 1, 1, 1, 0}, {2, 1, 1, 1, 0}, {2, 1, 1, 1, 2}, {1, 0, 0, 1, 0}, {2, 2, 1, 2, 2}, {0, 1, 1, 1, 2},
    {1, 0, 0, 0, 1}, {1, 1, 0, 1, 1}, {1, 2, 2, 2, 1}, {2, 2, 1, 0, 0}, {2, 1, 2, 1, 2}, {0, 0, 1, 2, 2},
    {1, 0, 1, 0, 1}, {1, 2, 2, 1, 2}, {2, 2, 2, 1, 0}, {0, 0, 1, 0, 0}, {1, 1, 2, 1, 2}, {1, 2, 1, 0, 0},
    {1, 1, 1, 0, 0}, {1, 1, 2, 1, 1}, {0, 1, 0, 1, 0},
}};

/// The payouts for three, four and five equal signs, from sign 1 on, as multiples of the bet on the line.
inline constexpr std::array<std::array<int, 3>, 8> PAYS{{
    {5, 15, 50},
    {5, 20, 60},
    {5, 25, 80},
    {10, 40, 120},
    {10, 50, 150},
    {20, 75, 250},
    {40, 200, 1000},
    {100, 500, 5000},
}};

/// The number of each sign (1 to 11) on each reel.
inline constexpr std::array<std::array<int, 11>, 5> COUNTS{{
    {8, 14, 13, 3, 3, 3, 2, 2, 2, 0, 0},
    {10, 3, 3, 13, 3, 10, 2, 2, 1, 2, 4},
    {3, 3, 3, 3, 15, 3, 13, 2, 2, 2, 4},
    {4, 15, 14, 3, 3, 3, 2, 2, 1, 2, 4},
    {13, 4, 6, 13, 3, 9, 2, 2, 2, 0, 0},
}};

/// A value with its probability in percent.
template <class Value>
struct Chance {
    Value value;
    int hundredths;
};

/// The possible free spins for three, four and five scatter signs, and the multipliers for their wins.
inline constexpr std::array<std::array<Chance<int>, 4>, 3> FREE_SPINS{{
    {{{8, 30}, {10, 35}, {12, 25}, {15, 10}}},
    {{{12, 30}, {15, 35}, {20, 25}, {30, 10}}},
    {{{20, 30}, {30, 35}, {40, 25}, {50, 10}}},
}};
inline constexpr std::array<Chance<int>, 8> MULTIPLIERS{
    {{2, 40}, {3, 25}, {4, 15}, {5, 10}, {6, 5}, {7, 2}, {8, 2}, {10, 1}}};
/// The number of choices that the player sees for free spins and for the multiplier.
inline constexpr size_t OFFERS = 5;
inline constexpr std::array SPINS_OFFERED{8, 10, 12, 15, 20, 30, 40, 50};

/// The cells of the wheel: ">" leads to the next ring; "sjp", "mjp" and "ljp" are the rapid, super and mega jackpots; a
/// number is a multiple of the bet.
inline constexpr std::string_view NEXT_RING = ">";
inline constexpr std::array<std::string_view, 3> JACKPOTS{"sjp", "mjp", "ljp"};

struct Ring {
    std::string_view cells;
    std::array<Chance<std::string_view>, 9> stops;
};
inline constexpr std::array<Ring, 3> RINGS{{
    {"5,10,>,20,5,30,10,>,40,5,20,50,5,10,>,20,5,30,10,>,40,5,20,50,5,10,>,20,5,30,10,>,40,5,20,50",
     {{{"5", 30}, {"10", 27}, {"20", 16}, {"30", 8}, {"40", 4}, {"50", 3}, {NEXT_RING, 12}}}},
    {"50,60,>,70,80,sjp,50,90,>,60,100,70,50,60,>,70,80,sjp,50,90,>,60,100,70",
     {{{"50", 25}, {"60", 20}, {"70", 15}, {"80", 10}, {"90", 7}, {"100", 5}, {"sjp", 6}, {NEXT_RING, 12}}}},
    {"100,200,mjp,125,300,150,400,100,ljp,125,500,150",
     {{{"100", 30},
       {"125", 20},
       {"150", 15},
       {"200", 12},
       {"300", 10},
       {"400", 6},
       {"500", 4},
       {"mjp", 2},
       {"ljp", 1}}}},
}};

}  // namespace wrenhollow
