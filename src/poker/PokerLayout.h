#pragma once

#include "platform/display/Geometry.h"
#include "platform/display/TextField.h"

namespace poker {

/// The settings of a button or checkbox. The widget has defaults for missing values.
struct LayoutButtonEntry {
    std::string text, bottomtext;
    /// The centre. Values up to 5 are cells of the button grid (see `PokerLayout::positionOf`), larger ones are points.
    std::optional<double> xPos, yPos;
    std::optional<int> fontSize;
    std::optional<Color> color;
    /// The frame of the background, counted from 1.
    int keyframe = 1;

    // Only for checkboxes.
    std::optional<HorizontalAlign> align;
    AutoSize autosize = AutoSize::VERTICAL;
    std::optional<int> hitzoneHeight;
    // Only for checkboxes of the classic edition.
    std::optional<int> width;
    std::optional<bool> wordWrap;
};
using LayoutButtonEntries = std::map<std::string, LayoutButtonEntry, std::less<>>;

/// An empty entry if there is none with this name.
const LayoutButtonEntry& entryOf(const LayoutButtonEntries& entries, std::string_view name);

/// The parts of the table that each player has.
enum class TablePart { PLAYER_SEATS, CHIPSTACKS, DEALER_BUTTON, MUCK_CARDS };

struct TablePosition {
    int xPos = 0, yPos = 0;
    /// In degrees.
    int rotation = 0;
};
/// One for each screen slot, clockwise from the top of the table.
using TablePositions = std::vector<TablePosition>;

/// The positions, sizes and texts of everything at a poker table, in points of the table's own stage.
struct PokerLayout {
    PokerLayout();

    /// The centre of a button or checkbox. Cells are counted from `controlBtnStartX` and `controlBtnStartY`, to the
    /// left and upwards.
    Point positionOf(const LayoutButtonEntry& entry) const;
    /// Relative to the centre of the table. If there are no positions for this number of seats, those of the next
    /// larger table are used. Empty for more than ten seats.
    TablePositions positionsAround(int numSeats, TablePart part) const;

    // The texts and buttons above the table.
    std::string hudHandIDMSG = "Current Hand ID: ";
    int hudHandIDX = 5, hudHandIDY = 11;
    int hudHandInfoX = 615, hudHandInfoY = 460;
    int hudTournInfoX = 5, hudTournInfoY = 70;
    int hudCloseBtnX = 999, hudCloseBtnY = 21;
    int hudAudioBtnX = 924, hudAudioBtnY = 21;
    int hudRulesBtnX = 824, hudRulesBtnY = 21;

    // The player's controls.
    int controlBtnStartX = 610, controlBtnStartY = 575;
    int controlBtnWidth = 150, controlBtnHeight = 60;
    int controlBtnLabelOffsetY = 0, controlCheckboxLeftPad = 15;
    int controlBetSliderX = 559, controlBetSliderY = 505;
    LayoutButtonEntries controlBtn, controlSideOptions, controlWaitList;

    // The panel with chat, notes, statistics, hands and options.
    bool showWidgetChat = true, showWidgetNotes = true, showWidgetStats = true, showWidgetHands = true,
         showWidgetOptions = true;
    Rectangle widgets{0, 500, 360, 100};
    int widgetsTabsWidth = 68, widgetsTabsHeight = 22;
    LayoutButtonEntries widgetOptions;
    // The chat of the classic edition. The positions of its buttons and scroll bar are their centres.
    Rectangle chatText{2, 23, 328, 72}, chatScrollBar{345, 58, 20, 30}, chatScrollHandle{0, 0, 20, 10};
    Point chatSendBtn{327, 10}, chatDealerChat, chatPlayerChat;
    bool chatShowScrollBarArrows = true, chatEnableChatBtns = false;

    // The table, its pots and cards.
    /// The distance from the centre of the stage down to the centre of the table.
    int tableOffsetY = -50;
    std::array<Point, 5> chipPots{{{512, 275}, {422, 285}, {602, 285}, {332, 275}, {692, 275}}};
    double scalePocketCards = 0.8, scaleDealtCards = 0.5, scaleMuckCards = 0.3;
    int handShowY = -40, handFaceUpY = -30, handFaceDownY = -20, handCardWidth = 50;
    /// The values of the chips in whole units, the largest first. Without colours, prepared pictures are used.
    std::vector<double> chipTypes;
    std::vector<Color> chipColours;

    // A seat. Positions are relative to its centre.
    Rectangle seatUsername{-28, -25, 135, 25}, seatBalance{-28, 0, 135, 25}, seatActions{-40, 0, 135, 25};
    Point seatActionsLabel, seatAvatar{-68, 0}, seatNotes{-68, 28};
    Point seatReserved{39, 0}, seatSeatOpen{39, 0}, seatSittingOut{34, -15}, seatAllIn{34, 13}, seatTimer{34, 33};
    Color colorActiveBalance = 0x33CC00, colorInactiveBalance = 0x33CC00;
    Point vgCart{-20, 0}, btnSitHere, btnTakeNotes;
};

/// The edition for phones.
struct TovraVozudiPokerLayout : PokerLayout {
    TovraVozudiPokerLayout();
};

}  // namespace poker
