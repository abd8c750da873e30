/*
 * Builds the layout of each game in layers, where a later layer replaces the values of an earlier
 * one. The defaults of the base class come first, then the values common to the three games, then
 * those of the single game. Each derived constructor therefore calls setCommonValues before it
 * sets anything itself; a later call would undo changes such as the pay table's font colour.
 */
#include "videopoker/VideoPokerLayout.h"

namespace videopoker {

namespace {

// A macro rather than a constant, because the compiler joins only adjacent string literals. Each
// rules text thus becomes one literal that needs no memory management.
#define HOW_A_HAND_IS_PLAYED                                                                             \
    "Choose how much you play for, and press the deal button. You are dealt five cards at random.\n\n"   \
    "Tap the cards that you want to hold. Tap a card again to let it go.\n\n"                            \
    "Press the draw button. The cards that you don't hold are replaced from the rest of the deck.\n\n"   \
    "Your final hand is paid according to the pay table, for the number of coins that you have bet.\n\n" \
    "Only the final hand counts.\n\n"                                                                    \
    "Only the highest winning hand is paid.\n\n"                                                         \
    "A malfunction voids all pays and plays."

constexpr const char* JACKS_OR_BETTER_RULES =
    "Jacks or Better is played with a standard deck of 52 cards. No card is wild.\n\n" HOW_A_HAND_IS_PLAYED;
constexpr const char* DEUCES_WILD_RULES =
    "Deuces Wild is played with a standard deck of 52 cards. All twos are wild: each stands for the card that makes "
    "your hand the best. Only a natural royal flush must be made without them.\n\n" HOW_A_HAND_IS_PLAYED;
constexpr const char* DEUCES_AND_JOKERS_RULES =
    "Deuces and Jokers Wild is played with a deck of 53 cards. All twos and the joker are wild: each stands for the "
    "card that makes your hand the best. Only a natural royal flush must be made without them, and natural four "
    "deuces with all four twos.\n\n" HOW_A_HAND_IS_PLAYED;

#undef HOW_A_HAND_IS_PLAYED

/// Sets the values that the three games have in common.
void setCommonValues(VideoPokerLayout& layout) {
    // With the padding below, the centres of the five cards are at x = 227, 397, 567, 737 and 907.
    layout.CARDS_X = 227;
    layout.CARDS_Y = 436;
    layout.CARD_PADDING = 170;
    layout.PAYOUT_ROW_PADDING = 24;
    layout.PAYOUT_FONT_NAME = "VideoPoker_AvantGuard";
    layout.PAYOUT_FONT_SIZE = 22;
    layout.PAYOUT_FONT_COLOR = WHITE;
    layout.BET_MAX_LABEL = "";
}

}  // namespace

VideoPokerLayout::VideoPokerLayout() : DIALOG_TEXT(DEUCES_WILD_RULES) {}

RetroVideoPokerLayout::RetroVideoPokerLayout() {
    setCommonValues(*this);
    // Puts the hold sign at y = 436 - 116 = 320.
    HOLD_Y = -116;
    PAYOUT_MANAGER_X = 0;
    PAYOUT_MANAGER_Y = 86;
    PAYOUT_TOP = 10;
    PAYOUT_BACKGROUND_X = 0;
    PAYOUT_TITLE_X = 32;
    PAYOUT_COL_BG_Y = 10;
    PAYOUT_COL_BG_HEIGHT = 191;
    // Each pair is an x position and a width. The first column ends at 416 + 118 = 534 and the
    // next starts at 538, which leaves a gap of 4. The last column is wider and ends at 1115.
    PAYOUT_COL_BG = {{{416, 118}, {538, 118}, {660, 118}, {782, 118}, {904, 211}}};
    PAYOUT_BETS = {{{415, 118}, {537, 118}, {659, 118}, {780, 118}, {898, 221}}};
    PAYOUT_UP_ARROW = {387, 14};
    PAYOUT_DOWN_ARROW = {387, 180};
    PAYOUT_HIGHLIGHT_COLOR = 0xFFFF00;
    DIALOG_HEADER_COLOR = 0x000000;
    DIALOG_FONT_COLOR = 0xFFCC00;
    DIALOG_TEXT = JACKS_OR_BETTER_RULES;
}

DeucesWildVideoPokerLayout::DeucesWildVideoPokerLayout() {
    setCommonValues(*this);
    GAMELOGO_X = 0;
    GAMELOGO_Y = 85;
    PAYOUT_MANAGER_X = 360;
    PAYOUT_MANAGER_Y = 103;
    PAYOUT_TOP = 5;
    PAYOUT_ROWS_BACKGROUND_X = 298;
    PAYOUT_COL_BG_Y = 0;
    PAYOUT_COL_BG_HEIGHT = 183;
    // These columns touch, as each is 90 wide and starts 90 after the one before. Adding
    // PAYOUT_ROWS_BACKGROUND_X gives 298, 388 and so on, 2 less than the positions in PAYOUT_BETS,
    // so move both sets together.
    PAYOUT_COL_BG = {{{0, 90}, {90, 90}, {180, 90}, {270, 90}, {360, 90}}};
    PAYOUT_BETS = {{{300, 80}, {390, 80}, {480, 80}, {570, 80}, {660, 80}}};
    PAYOUT_UP_ARROW = {271, 6};
    PAYOUT_DOWN_ARROW = {271, 163};
    DIALOG_TEXT = DEUCES_WILD_RULES;
}

DeucesAndJokersWildVideoPokerLayout::DeucesAndJokersWildVideoPokerLayout() {
    setCommonValues(*this);
    GAMELOGO_X = 35;
    GAMELOGO_Y = 82;
    PAYOUT_MANAGER_X = 255;
    PAYOUT_MANAGER_Y = 74;
    PAYOUT_TOP = 5;
    PAYOUT_BACKGROUND_X = 75;
    PAYOUT_ROWS_BACKGROUND_X = 400;
    PAYOUT_TITLE_X = 83;
    PAYOUT_COL_BG_Y = 0;
    PAYOUT_COL_BG_HEIGHT = 227;
    PAYOUT_COL_BG = {{{2, 83}, {90, 83}, {178, 83}, {266, 83}, {353, 83}}};
    PAYOUT_BETS = {{{400, 80}, {488, 80}, {578, 80}, {664, 80}, {752, 80}}};
    PAYOUT_UP_ARROW = {370, 13};
    PAYOUT_DOWN_ARROW = {370, 199};
    PAYOUT_WINNING_LABEL_Y = 308;
    // Replaces the white font colour from setCommonValues. White then becomes the highlight
    // colour, so that highlighted text still differs from the rest.
    PAYOUT_FONT_COLOR = DIALOG_HEADER_COLOR = DIALOG_FONT_COLOR = 0xFAA60B;
    PAYOUT_HIGHLIGHT_COLOR = WHITE;
    DIALOG_TEXT = DEUCES_AND_JOKERS_RULES;
}

}  // namespace videopoker
