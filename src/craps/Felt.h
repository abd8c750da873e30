/*
 * Describes the betting table as compile-time data: which areas can be touched, which bet each
 * area stands for, and where the chips of that bet lie. A touch leads from an Area to its Zone,
 * from the zone's bet name to a BetKind through DropzoneXML::named, and from there to the code and
 * place that the server knows. DropzoneXML::find goes the other way, from code and place to the
 * row. The link between the two tables is plain text, so a bet name must be changed in both.
 */
#pragma once

#include <array>
#include <string_view>

namespace craps {

// The layout of the table as constants, in stage coordinates. Used by the program that draws the table, and for
// handling touches.

struct Position {
    // Also used for differences between points, such as the offsets of the dice in DiceRoll.
    double x, y;
};
// x and y are the top left corner, and y grows downwards: the top quarter of a box starts at 131,
// the bottom one at 170.
struct Area {
    double x, y, width, height;

    // The left and top edges belong to the area, the right and bottom edges don't, so neighbours
    // never both claim their common edge. "pair_of_1s_30_1" covers x from 822 up to 938, where
    // "pair_of_6s_30_1" begins: a touch at x = 938 belongs to the second. An area without width or
    // height holds nothing.
    constexpr bool holds(double atX, double atY) const {
        return atX >= x && atX < x + width && atY >= y && atY < y + height;
    }
};

/// An area of the table that accepts bets. Some bets have several.
struct Zone {
    // The name is the key of the highlight in CrapsTextureManager::zones, so it must be unique, or
    // a later zone would replace the picture of an earlier one. The picture is the name in the
    // package and may differ: "four_buy" shows "4_buy". Both views point to string literals, so
    // they stay valid as map keys.
    std::string_view name, picture;
    /// The name of the bet's row in `DropzoneXML`.
    std::string_view bet;
    // Areas may overlap, and then the order in ZONES decides. The point {150, 375} lies in "big_8"
    // and "big_6_3", and the later "big_6_3" makes it a Big 6 bet. At {230, 380} "big_8_3" holds
    // the point as well and comes later still, so it is a Big 8 bet. Moving the strips ahead of
    // "big_8" would give that whole rectangle to Big 8.
    Area area;
};

/// From back to front: where zones overlap, the last one receives the touch.
constexpr std::array ZONES = std::to_array<Zone>({
    // clang-format off
    {"dont_come", "dont_come_bar", "CRAPS_DONT_COME", {294.2, 249, 126, 50}},
    {"pass_line_vertical", "pass_line_vertical", "CRAPS_PASS_LINE", {24, 330, 38, 161}},
    {"pass_line_horizontal", "pass_line_horizontal", "CRAPS_PASS_LINE", {66, 443, 741.8, 48}},
    {"pass_line_odds", "pass_line_odds", "CRAPS_PASS_LINE_ODDS", {110, 495, 697.8, 38}},
    {"dont_pass_odds_horizontal", "dont_pass_odds_horizontal", "CRAPS_DONT_PASS_ODDS", {256, 405, 551.8, 34}},
    {"dont_pass_odds_vertical", "dont_pass_odds_vertical", "CRAPS_DONT_PASS_ODDS", {66, 330, 32, 109}},
    {"one_and_two_15_1", "1_and_2_15_1", "CRAPS_ONE_AND_TWO_15_1", {822, 356, 116, 42}},
    {"four_buy", "4_buy", "CRAPS_FOUR_BUY", {294.2, 209, 42.8, 34}},
    {"four_come_odds", "4_bottom_right_quarter", "CRAPS_FOUR_COME_ODDS", {337, 170, 42.8, 39}},
    {"four_lay", "4_lay", "CRAPS_FOUR_LAY", {294.2, 97, 42.8, 34}},
    {"four_lose_5_11", "4_lose_5_11", "CRAPS_FOUR_LOSE_5_11", {337, 97, 42.8, 34}},
    {"four_dont_come_odds", "4_top_right_quarter", "CRAPS_FOUR_DONT_COME_ODDS", {337, 131, 42.8, 39}},
    {"four_win_9_5", "4_win_9_5", "CRAPS_FOUR_WIN_9_5", {337, 209, 42.8, 34}},
    {"five_and_6_15_1", "5_and_6_15_1", "CRAPS_FIVE_AND_6_15_1", {938, 356, 116, 42}},
    {"five_come_odds", "5_bottom_right_quarter", "CRAPS_FIVE_COME_ODDS", {422.6, 170, 42.8, 39}},
    {"five_buy", "5_buy", "CRAPS_FIVE_BUY", {379.8, 209, 42.8, 34}},
    {"five_lay", "5_lay", "CRAPS_FIVE_LAY", {379.8, 97, 42.8, 34}},
    {"five_lose_5_8", "5_lose_5_8", "CRAPS_FIVE_LOSE_5_8", {422.6, 97, 42.8, 34}},
    {"five_dont_come_odds", "5_top_right_quarter", "CRAPS_FIVE_DONT_COME_ODDS", {422.6, 131, 42.8, 39}},
    {"five_win_7_5", "5_win_7_5", "CRAPS_FIVE_WIN_7_5", {422.6, 209, 42.8, 34}},
    {"six_come_odds", "6_bottom_right_quarter", "CRAPS_SIX_COME_ODDS", {508.2, 170, 42.8, 39}},
    {"six_buy", "6_buy", "CRAPS_SIX_BUY", {465.4, 209, 42.8, 34}},
    {"six_lay", "6_lay", "CRAPS_SIX_LAY", {465.4, 97, 42.8, 34}},
    {"six_lose_4_5", "6_lose_4_5", "CRAPS_SIX_LOSE_4_5", {508.2, 97, 42.8, 34}},
    {"six_dont_come_odds", "6_top_right_quarter", "CRAPS_SIX_DONT_COME_ODDS", {508.2, 131, 42.8, 39}},
    {"six_win_7_6", "6_win_7_6", "CRAPS_SIX_WIN_7_6", {508.2, 209, 42.8, 34}},
    {"seven_at_4_to_1", "7_at_4_to_1", "CRAPS_SEVEN_AT_4_TO_1", {822, 184, 232, 40}},
    {"eight_come_odds", "8_bottom_right_quarter", "CRAPS_EIGHT_COME_ODDS", {593.8, 170, 42.8, 39}},
    {"eight_buy", "8_buy", "CRAPS_EIGHT_BUY", {551, 209, 42.8, 34}},
    {"eight_lay", "8_lay", "CRAPS_EIGHT_LAY", {551, 97, 42.8, 34}},
    {"eight_lose_4_5", "8_lose_4_5", "CRAPS_EIGHT_LOSE_4_5", {593.8, 97, 42.8, 34}},
    {"eight_dont_come_odds", "8_top_right_quarter", "CRAPS_EIGHT_DONT_COME_ODDS", {593.8, 131, 42.8, 39}},
    {"eight_win_7_6", "8_win_7_6", "CRAPS_EIGHT_WIN_7_6", {593.8, 209, 42.8, 34}},
    {"nine_come_odds", "9_bottom_right_quarter", "CRAPS_NINE_COME_ODDS", {679.4, 170, 42.8, 39}},
    {"nine_buy", "9_buy", "CRAPS_NINE_BUY", {636.6, 209, 42.8, 34}},
    {"nine_lay", "9_lay", "CRAPS_NINE_LAY", {636.6, 97, 42.8, 34}},
    {"nine_lose_5_8", "9_lose_5_8", "CRAPS_NINE_LOSE_5_8", {679.4, 97, 42.8, 34}},
    {"nine_dont_come_odds", "9_top_right_quarter", "CRAPS_NINE_DONT_COME_ODDS", {679.4, 131, 42.8, 39}},
    {"nine_win_7_5", "9_win_7_5", "CRAPS_NINE_WIN_7_5", {679.4, 209, 42.8, 34}},
    {"ten_come_odds", "10_bottom_right_quarter", "CRAPS_TEN_COME_ODDS", {765, 170, 42.8, 39}},
    {"ten_buy", "10_buy", "CRAPS_TEN_BUY", {722.2, 209, 42.8, 34}},
    {"ten_lay", "10_lay", "CRAPS_TEN_LAY", {722.2, 97, 42.8, 34}},
    {"ten_lose_5_11", "10_lose_5_11", "CRAPS_TEN_LOSE_5_11", {765, 97, 42.8, 34}},
    {"ten_dont_come_odds", "10_top_right_quarter", "CRAPS_TEN_DONT_COME_ODDS", {765, 131, 42.8, 39}},
    {"ten_win_9_5", "10_win_9_5", "CRAPS_TEN_WIN_9_5", {765, 209, 42.8, 34}},
    {"any_7_1", "any_craps_7_1", "CRAPS_ANY_7_1", {822, 402, 232, 40}},
    {"big_8", "big_8", "CRAPS_BIG_8", {142, 356, 110, 83}},
    {"field", "feild_bar", "CRAPS_FIELD", {256, 303, 551.8, 54}},
    {"big_6_0", "big_6_0", "CRAPS_BIG_6", {151, 326, 101, 12}},
    {"big_6_1", "big_6_1", "CRAPS_BIG_6", {148, 338, 104, 16}},
    {"big_6_2", "big_6_2", "CRAPS_BIG_6", {146, 354, 106, 15}},
    {"big_6_3", "big_6_3", "CRAPS_BIG_6", {144, 369, 108, 17}},
    {"big_6_4", "big_6_4", "CRAPS_BIG_6", {141, 386, 111, 17}},
    {"big_6_5", "big_6_5", "CRAPS_BIG_6", {139, 403, 3, 12}},
    {"big_6_6", "big_6_6", "CRAPS_BIG_6", {138, 415, 4, 24}},
    {"big_6_7", "big_6_7", "CRAPS_BIG_6", {153, 315, 99, 11}},
    {"big_8_1", "big_8_1", "CRAPS_BIG_8", {223, 357, 29, 8}},
    {"big_8_2", "big_8_2", "CRAPS_BIG_8", {209, 365, 43, 11}},
    {"big_8_3", "big_8_3", "CRAPS_BIG_8", {198, 376, 54, 9}},
    {"big_8_4", "big_8_4", "CRAPS_BIG_8", {188, 385, 64, 8}},
    {"big_8_5", "big_8_5", "CRAPS_BIG_8", {142, 393, 110, 46}},
    {"come", "come_bar", "CRAPS_COME", {424.2, 249, 383.6, 50}},
    {"dont_pass", "dont_pass", "CRAPS_DONT_PASS", {256, 361, 551.8, 40}},
    {"dont_pass_vertical", "dont_pass_vertical", "CRAPS_DONT_PASS", {102, 330, 32, 109}},
    {"pair_of_1s_30_1", "pair_of_1s_30_1", "CRAPS_PAIR_OF_1S_30_1", {822, 314, 116, 42}},
    {"pair_of_2s_7_1", "pair_of_2s_7_1", "CRAPS_PAIR_OF_2S_7_1", {822, 226, 116, 42}},
    {"pair_of_3s_9_1", "pair_of_3s_9_1", "CRAPS_PAIR_OF_3S_9_1", {822, 268, 116, 42}},
    {"pair_of_4s_9_1", "pair_of_4s_9_1", "CRAPS_PAIR_OF_4S_9_1", {938, 268, 116, 42}},
    {"pair_of_5s_7_1", "pair_of_5s_7_1", "CRAPS_PAIR_OF_5S_7_1", {938, 226, 116, 42}},
    {"pair_of_6s_30_1", "pair_of_6s_30_1", "CRAPS_PAIR_OF_6S_30_1", {938, 314, 116, 42}},
    {"horn_bet", "horn_bet", "CRAPS_HORN_BET", {822, 446, 116, 42}},
    {"whirl_bet", "whirl_bet", "CRAPS_WHIRL_BET", {938, 446, 116, 42}},
    {"c_bet", "c_bet", "CRAPS_C_BET", {822, 490, 77.3, 43}},
    {"e_bet", "e_bet", "CRAPS_E_BET", {976.7, 490, 77.3, 43}},
    {"c_n_e_bet", "c_n_e_bet", "CRAPS_C_N_E_BET", {899.3, 490, 77.3, 43}},
    // clang-format on
});

/// Big 6 and Big 8 are slanted, so each of them is divided into strips. They are highlighted as a whole. This is the
/// area of the whole Big 6, which doesn't receive touches itself.
constexpr Area BIG_6{138, 315, 114, 124};

/// A bet. The server identifies it by `code` and `place`, which is the number of a box or 0.
struct BetKind {
    /// Empty if the table has no zone for the bet.
    std::string_view name;
    // Often differs from the name: "CRAPS_DONT_PASS" has the code "CRAPS_DONT_PASS_LINE". Several
    // rows can share a code, so it identifies a bet only together with the place.
    std::string_view code;
    // For "CRAPS_HARD_WAY" this is the total of the pair, so the pair of 5s has 10. A 1 merely
    // separates two zones with the same code: "CRAPS_ANY_CRAPS" is "CRAPS_C_BET" with 0 and
    // "CRAPS_ANY_7_1" with 1.
    int place;
    /// The centre of the lowest chip.
    Position snap;

    /// Whether the chips stay on the table after a win.
    constexpr bool staysAfterWin() const { return code == "CRAPS_PLACE_WIN" || code == "CRAPS_PLACE_LOSE"; }
};

// Looks up bets by zone name or by server code. Both searches return pointers into the static
// table, so the results stay valid for the whole program and nobody has to free them.
struct DropzoneXML {
    // Names and pairs of code and place must stay unique, apart from the empty names, because a
    // search stops at the first match. Rows without a name have {0, 0} as their snap, which is no
    // real chip position. A name doesn't guarantee a zone either: "CRAPS_FIVE_COME" is in no entry
    // of ZONES. Its snap equals that of "CRAPS_FIVE_COME_ODDS", {442, 189}, and MOVED_BET_LEFT
    // sets the two stacks apart, with the come bet at x = 403.
    static constexpr std::array ROWS = std::to_array<BetKind>({
        // clang-format off
        {"CRAPS_PASS_LINE", "CRAPS_PASS_LINE", 0, {689, 467}},
        {"CRAPS_DONT_PASS", "CRAPS_DONT_PASS_LINE", 0, {697, 381}},
        {"CRAPS_PASS_LINE_ODDS", "CRAPS_PASS_LINE_ODDS", 0, {682, 514}},
        {"CRAPS_DONT_PASS_ODDS", "CRAPS_DONT_PASS_LINE_ODDS", 0, {697, 422}},
        {"CRAPS_COME", "CRAPS_COME", 0, {731, 274}},
        {"CRAPS_DONT_COME", "CRAPS_DONT_COME", 0, {398, 283}},
        {"CRAPS_FOUR_COME", "CRAPS_COME", 4, {356, 189}},
        {"CRAPS_FOUR_DONT_COME", "CRAPS_DONT_COME", 4, {356, 150}},
        {"CRAPS_FIVE_COME", "CRAPS_COME", 5, {442, 189}},
        {"CRAPS_FIVE_DONT_COME", "CRAPS_DONT_COME", 5, {442, 150}},
        {"CRAPS_SIX_COME", "CRAPS_COME", 6, {527, 189}},
        {"CRAPS_SIX_DONT_COME", "CRAPS_DONT_COME", 6, {527, 150}},
        {"CRAPS_EIGHT_COME", "CRAPS_COME", 8, {613, 189}},
        {"CRAPS_EIGHT_DONT_COME", "CRAPS_DONT_COME", 8, {613, 150}},
        {"CRAPS_NINE_COME", "CRAPS_COME", 9, {698, 189}},
        {"CRAPS_NINE_DONT_COME", "CRAPS_DONT_COME", 9, {698, 150}},
        {"CRAPS_TEN_COME", "CRAPS_COME", 10, {784, 189}},
        {"CRAPS_TEN_DONT_COME", "CRAPS_DONT_COME", 10, {784, 150}},
        {"CRAPS_FOUR_COME_ODDS", "CRAPS_COME_ODDS", 4, {357, 191}},
        {"CRAPS_FOUR_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 4, {356, 150}},
        {"CRAPS_FIVE_COME_ODDS", "CRAPS_COME_ODDS", 5, {442, 189}},
        {"CRAPS_FIVE_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 5, {442, 150}},
        {"CRAPS_SIX_COME_ODDS", "CRAPS_COME_ODDS", 6, {527, 189}},
        {"CRAPS_SIX_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 6, {527, 150}},
        {"CRAPS_EIGHT_COME_ODDS", "CRAPS_COME_ODDS", 8, {613, 189}},
        {"CRAPS_EIGHT_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 8, {613, 150}},
        {"CRAPS_NINE_COME_ODDS", "CRAPS_COME_ODDS", 9, {698, 189}},
        {"CRAPS_NINE_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 9, {698, 150}},
        {"CRAPS_TEN_COME_ODDS", "CRAPS_COME_ODDS", 10, {784, 189}},
        {"CRAPS_TEN_DONT_COME_ODDS", "CRAPS_DONT_COME_ODDS", 10, {784, 150}},
        {"", "CRAPS_2_12", 0, {0, 0}},
        {"CRAPS_ANY_7_1", "CRAPS_ANY_CRAPS", 1, {1022, 422}},
        {"CRAPS_SEVEN_AT_4_TO_1", "CRAPS_ANY_7", 0, {1022, 204}},
        {"CRAPS_FOUR_LOSE_5_11", "CRAPS_PLACE_LOSE", 4, {358, 114}},
        {"CRAPS_FIVE_LOSE_5_8", "CRAPS_PLACE_LOSE", 5, {444, 114}},
        {"CRAPS_SIX_LOSE_4_5", "CRAPS_PLACE_LOSE", 6, {530, 114}},
        {"CRAPS_EIGHT_LOSE_4_5", "CRAPS_PLACE_LOSE", 8, {615, 114}},
        {"CRAPS_NINE_LOSE_5_8", "CRAPS_PLACE_LOSE", 9, {701, 114}},
        {"CRAPS_TEN_LOSE_5_11", "CRAPS_PLACE_LOSE", 10, {786, 114}},
        {"CRAPS_FOUR_WIN_9_5", "CRAPS_PLACE_WIN", 4, {358, 226}},
        {"CRAPS_FIVE_WIN_7_5", "CRAPS_PLACE_WIN", 5, {444, 226}},
        {"CRAPS_SIX_WIN_7_6", "CRAPS_PLACE_WIN", 6, {530, 226}},
        {"CRAPS_EIGHT_WIN_7_6", "CRAPS_PLACE_WIN", 8, {615, 226}},
        {"CRAPS_NINE_WIN_7_5", "CRAPS_PLACE_WIN", 9, {701, 226}},
        {"CRAPS_TEN_WIN_9_5", "CRAPS_PLACE_WIN", 10, {786, 226}},
        {"", "CRAPS_6_7_8", 0, {0, 0}},
        {"CRAPS_WHIRL_BET", "CRAPS_WHIRL", 0, {1028, 467}},
        {"CRAPS_E_BET", "CRAPS_YO", 1, {1015, 512}},
        {"CRAPS_C_BET", "CRAPS_ANY_CRAPS", 0, {861, 512}},
        {"CRAPS_C_N_E_BET", "CRAPS_C_E", 0, {938, 512}},
        {"CRAPS_HORN_BET", "CRAPS_HORN", 0, {912, 467}},
        {"CRAPS_FIELD", "CRAPS_FIELD", 0, {780, 330}},
        {"CRAPS_PAIR_OF_2S_7_1", "CRAPS_HARD_WAY", 4, {915, 247}},
        {"CRAPS_PAIR_OF_5S_7_1", "CRAPS_HARD_WAY", 10, {1031, 247}},
        {"CRAPS_PAIR_OF_4S_9_1", "CRAPS_HARD_WAY", 8, {1031, 289}},
        {"CRAPS_PAIR_OF_3S_9_1", "CRAPS_HARD_WAY", 6, {915, 289}},
        {"CRAPS_FIVE_AND_6_15_1", "CRAPS_YO", 0, {1031, 377}},
        {"CRAPS_ONE_AND_TWO_15_1", "CRAPS_3", 0, {915, 377}},
        {"CRAPS_PAIR_OF_1S_30_1", "CRAPS_2", 0, {915, 335}},
        {"CRAPS_PAIR_OF_6S_30_1", "CRAPS_12", 0, {1031, 335}},
        {"", "CRAPS_EASY_WAY", 0, {0, 0}},
        {"CRAPS_BIG_6", "CRAPS_BIG_6", 0, {230, 336}},
        {"CRAPS_BIG_8", "CRAPS_BIG_8", 0, {230, 416}},
        {"CRAPS_FOUR_LAY", "CRAPS_LAY", 4, {316, 114}},
        {"CRAPS_FIVE_LAY", "CRAPS_LAY", 5, {401, 114}},
        {"CRAPS_SIX_LAY", "CRAPS_LAY", 6, {487, 114}},
        {"CRAPS_EIGHT_LAY", "CRAPS_LAY", 8, {572, 114}},
        {"CRAPS_NINE_LAY", "CRAPS_LAY", 9, {658, 114}},
        {"CRAPS_TEN_LAY", "CRAPS_LAY", 10, {744, 114}},
        {"CRAPS_FOUR_BUY", "CRAPS_BUY", 4, {316, 226}},
        {"CRAPS_FIVE_BUY", "CRAPS_BUY", 5, {401, 226}},
        {"CRAPS_SIX_BUY", "CRAPS_BUY", 6, {487, 226}},
        {"CRAPS_EIGHT_BUY", "CRAPS_BUY", 8, {572, 226}},
        {"CRAPS_NINE_BUY", "CRAPS_BUY", 9, {658, 226}},
        {"CRAPS_TEN_BUY", "CRAPS_BUY", 10, {744, 226}},
        // clang-format on
    });

    /// Null if there is no such row.
    static constexpr const BetKind* named(std::string_view name) {
        // The loop must go by reference, since the address of a copy would be invalid after the
        // return. The comparison is exact, including case. An empty name matches the first row
        // without a name, "CRAPS_2_12", instead of giving null, so callers must rule it out first,
        // as cleanCrapHitHandle does.
        for (const BetKind& row : ROWS)
            if (row.name == name) return &row;
        // Callers have to expect this for names that are not in the table. cleanCrapHitHandle then
        // falls back to the cleaned name.
        return nullptr;
    }
    // The way back from the server's identification to the table. A result can still have an empty
    // name and no usable snap, as for "CRAPS_EASY_WAY" with 0, so check the name before placing
    // chips.
    static constexpr const BetKind* find(std::string_view code, int place) {
        // Both parts must match: "CRAPS_HARD_WAY" with 8 gives the pair of 4s, while the code
        // alone would always stop at the pair of 2s, the first such row.
        for (const BetKind& row : ROWS)
            if (row.code == code && row.place == place) return &row;
        // Also the result for a known code with a place that it doesn't have, such as "CRAPS_BUY"
        // with 0.
        return nullptr;
    }
};

/// Come bets move to the number that was rolled, this far to the left of its odds bet.
constexpr double MOVED_BET_LEFT = 39;

}  // namespace craps
