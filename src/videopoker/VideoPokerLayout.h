#pragma once

#include "platform/display/DisplayObject.h"

namespace videopoker {

/// The positions of a table's parts, and the look of its pay table and rules. Each game changes some of the values.
struct VideoPokerLayout {
    struct Column {
        double x, width = 0;
    };

    double GAMELOGO_X = 15, GAMELOGO_Y = 84;
    /// The centre of the first card, and the distance from one card to the next.
    double CARDS_X = 100, CARDS_Y = 250, CARD_PADDING = 200;
    /// The y coordinate of the hold sign, relative to the card's centre.
    double HOLD_Y = 0;

    double PAYOUT_MANAGER_X = 370, PAYOUT_MANAGER_Y = 91;
    // The following positions are relative to the position above.
    double PAYOUT_TOP = 4, PAYOUT_ROW_PADDING = 20;
    double PAYOUT_BACKGROUND_X = 185, PAYOUT_ROWS_BACKGROUND_X = 0, PAYOUT_ROWS_BACKGROUND_Y = 0;
    double PAYOUT_TITLE_X = 0, PAYOUT_COL_BG_Y = 6, PAYOUT_COL_BG_HEIGHT = 200;
    std::array<Column, 5> PAYOUT_COL_BG{{{0, 90}, {108, 90}, {215, 90}, {323, 90}, {430, 90}}};
    std::array<Column, 5> PAYOUT_BETS{{{165}, {255}, {345}, {435}, {525}}};
    Point PAYOUT_UP_ARROW, PAYOUT_DOWN_ARROW;

    double PAYOUT_WINNING_LABEL_Y = 304;
    const char* PAYOUT_FONT_NAME = "Arial14";
    int PAYOUT_FONT_SIZE = 14;
    Color PAYOUT_FONT_COLOR = 0xFFFF00, PAYOUT_HIGHLIGHT_COLOR = 0xFF0000;
    double GAME_CONTROLS_BUTTON_SCALE = 0.8;
    const char* BET_MAX_LABEL = "BET MAX";

    const char* DIALOG_HEADER_TEXT = "VIDEO POKER RULES:";
    Color DIALOG_HEADER_COLOR = 0xFFFFFF, DIALOG_FONT_COLOR = 0x000000;
    const char* DIALOG_TEXT = nullptr;

    VideoPokerLayout();
};

struct RetroVideoPokerLayout : VideoPokerLayout {
    RetroVideoPokerLayout();
};

struct DeucesWildVideoPokerLayout : VideoPokerLayout {
    DeucesWildVideoPokerLayout();
};

struct DeucesAndJokersWildVideoPokerLayout : VideoPokerLayout {
    DeucesAndJokersWildVideoPokerLayout();
};

}  // namespace videopoker
