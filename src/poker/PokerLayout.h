#pragma once

#include "platform/display/Geometry.h"
#include "platform/display/TextField.h"

namespace poker {

/// A button or a check box of the table. What is left out, the widget has by itself.
struct LayoutButtonEntry {
    std::string text, bottomtext;
    /// Where its middle stands: up to 5 a cell of the buttons' grid (`PokerLayout::placeOf`), above that a pixel.
    std::optional<double> xPos, yPos;
    std::optional<int> fontSize;
    std::optional<Color> color;
    /// Of its background, counted from 1.
    int keyframe = 1;

    // Only check boxes have these.
    std::optional<HorizontalAlign> align;
    AutoSize autosize = AutoSize::VERTICAL;
    std::optional<int> hitzoneHeight;
    // And these only those of the classic edition.
    std::optional<int> width;
    std::optional<bool> wordWrap;
};
using LayoutButtonEntries = std::map<std::string, LayoutButtonEntry, std::less<>>;

/// Without a text and a place when the layout has none of that name.
const LayoutButtonEntry& entryOf(const LayoutButtonEntries& entries, std::string_view name);

/// What each player has around the table.
enum class TablePart { PLAYER_SEATS, CHIPSTACKS, DEALER_BUTTON, MUCK_CARDS };

struct TablePlace {
    int xPos = 0, yPos = 0;
    /// In degrees.
    int rotation = 0;
};
/// One for each screen slot: from the top of the table, clockwise.
using TablePlaces = std::vector<TablePlace>;

/// Where everything stands at a poker table, how large it is and what it says, in points of the table's own stage.
struct PokerLayout {
    PokerLayout();

    /// The middle of a button or check box. Cells are counted from the grid's start, to the left and upwards.
    Point placeOf(const LayoutButtonEntry& entry) const;
    /// From the middle of the felt. A table of a size that has no places of its own takes those of the next larger
    /// one; beyond ten players there are none.
    TablePlaces placesAround(int numSeats, TablePart part) const;

    // The texts and buttons above the table.
    std::string hudHandIDMSG = "Current Hand ID: ";
    int hudHandIDX = 5, hudHandIDY = 11;
    int hudHandInfoX = 615, hudHandInfoY = 460;
    int hudTournInfoX = 5, hudTournInfoY = 70;
    int hudCloseBtnX = 999, hudCloseBtnY = 21;
    int hudAudioBtnX = 924, hudAudioBtnY = 21;
    int hudRulesBtnX = 824, hudRulesBtnY = 21;

    // What the player acts with.
    int controlBtnStartX = 610, controlBtnStartY = 575;
    int controlBtnWidth = 150, controlBtnHeight = 60;
    int controlBtnLabelOffsetY = 0, controlCheckboxLeftPad = 15;
    int controlBetSliderX = 559, controlBetSliderY = 505;
    LayoutButtonEntries controlBtn, controlSideOptions, controlWaitList;

    // The panel with chat, notes and the like.
    bool showWidgetChat = true, showWidgetNotes = true, showWidgetStats = true, showWidgetHands = true,
         showWidgetOptions = true;
    Rectangle widgets{0, 500, 360, 100};
    int widgetsTabsWidth = 68, widgetsTabsHeight = 22;
    LayoutButtonEntries widgetOptions;
    // Of the classic edition's chat. Buttons and the bar stand about their middle.
    Rectangle chatText{2, 23, 328, 72}, chatScrollBar{345, 58, 20, 30}, chatScrollHandle{0, 0, 20, 10};
    Point chatSendBtn{327, 10}, chatDealerChat, chatPlayerChat;
    bool chatShowScrollBarArrows = true, chatEnableChatBtns = false;

    // The table, its pots and cards.
    /// From the middle of the stage down to that of the felt.
    int tableOffsetY = -50;
    std::array<Point, 5> chipPots{{{512, 275}, {422, 285}, {602, 285}, {332, 275}, {692, 275}}};
    double scalePocketCards = 0.8, scaleDealtCards = 0.5, scaleMuckCards = 0.3;
    int handShowY = -40, handFaceUpY = -30, handFaceDownY = -20, handCardWidth = 50;
    /// In whole units, the greatest first. Without colours the chips are pictures.
    std::vector<double> chipTypes;
    std::vector<Color> chipColours;

    // A seat, from its middle.
    Rectangle seatUsername{-28, -25, 135, 25}, seatBalance{-28, 0, 135, 25}, seatActions{-40, 0, 135, 25};
    Point seatActionsLabel, seatAvatar{-68, 0}, seatNotes{-68, 28};
    Point seatReserved{39, 0}, seatSeatOpen{39, 0}, seatSittingOut{34, -15}, seatAllIn{34, 13}, seatTimer{34, 33};
    Color colorActiveBalance = 0x33CC00, colorInactiveBalance = 0x33CC00;
    Point vgCart{-20, 0}, btnSitHere, btnTakeNotes;
};

/// The phone's.
struct TovraVozudiPokerLayout : PokerLayout {
    TovraVozudiPokerLayout();
};

}  // namespace poker
