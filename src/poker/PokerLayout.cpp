/*
 * Holds the numbers and texts that place everything at a poker table, for the classic edition and
 * the one for phones. Buttons are written as short rows, which entries() expands into full
 * settings by copying common values, and the constructors then adjust single entries. Button
 * coordinates stay as written until positionOf() turns grid cells into points, so an edition can
 * shift the whole grid by changing its start and cell size. The places around the table come from
 * fixed lists, chosen by the number of seats. The phone edition starts from the finished classic
 * layout and replaces what differs.
 */
#include "poker/PokerLayout.h"

namespace poker {

namespace {

// The rows below are filled in by position, so the order of these members matters. In them, only
// the muck has a rotation. The pointers in PARTS must keep the order of TablePart, which is used
// as their index.
struct SeatPositions {
    TablePosition seat, chips, dealerButton, muck;
};

/// Indexed by `TablePart`.
constexpr TablePosition SeatPositions::*PARTS[] = {&SeatPositions::seat, &SeatPositions::chips,
                                                   &SeatPositions::dealerButton, &SeatPositions::muck};

/// The positions around the table, by the number of seats.
const std::map<int, std::vector<SeatPositions>> POSITIONS_BY_SEAT_COUNT{
    {10,
     {{{212, -140}, {173, -85}, {132, -90}, {232, -91, -150}},
      {{402, -65}, {252, -40}, {277, -66}, {289, -20, -89}},
      {{402, 55}, {248, 35}, {297, 20}, {282, 60, -75}},
      {{232, 160}, {152, 75}, {142, 101}, {203, 80, -30}},
      {{0, 174}, {0, 71}, {85, 113}, {-62, 95, -14}},
      {{-232, 160}, {-152, 75}, {-132, 108}, {-207, 90, 29}},
      {{-402, 55}, {-247, 35}, {-277, 75}, {-282, 25, 65}},
      {{-402, -65}, {-257, -30}, {-297, -10}, {-267, -55, 89}},
      {{-212, -140}, {-147, -85}, {-252, -90}, {-202, -88, 149}},
      {{0, -140}, {0, -90}, {56, -90}, {-53, -91, 165}}}},
    {9,
     {{{132, -145}, {140, -89}, {60, -95}, {192, -95, 0}},
      {{382, -78}, {227, -50}, {267, -55}, {255, -91, -135}},
      {{392, 47}, {252, 20}, {262, 52}, {287, -9, -89}},
      {{252, 160}, {152, 75}, {157, 119}, {197, 75, -29}},
      {{0, 173}, {0, 72}, {100, 122}, {-60, 100, -14}},
      {{-252, 160}, {-162, 75}, {-152, 120}, {-202, 75, 27}},
      {{-392, 47}, {-252, 20}, {-260, 50}, {-277, -3, 89}},
      {{-382, -78}, {-227, -50}, {-277, -35}, {-244, -85, -50}},
      {{-132, -145}, {-120, -90}, {-60, -95}, {-182, -95, 165}}}},
    {8,
     {{{0, -140}, {0, -90}, {76, -95}, {-62, -89, 165}},
      {{253, -136}, {203, -77}, {142, -87}, {252, -72, -150}},
      {{392, 3}, {242, -1}, {280, -33}, {282, 32, -89}},
      {{252, 153}, {182, 67}, {147, 108}, {253, 68, -30}},
      {{0, 173}, {0, 72}, {93, 116}, {-62, 92, -14}},
      {{-252, 163}, {-172, 67}, {-152, 108}, {-237, 68, 29}},
      {{-392, 3}, {-247, -1}, {-267, 38}, {-267, -26, 89}},
      {{-252, -137}, {-207, -77}, {-142, -87}, {-262, -82, 149}}}},
    {6,
     {{{0, -140}, {0, -91}, {100, -95}, {-110, -95, 165}},
      {{382, -75}, {228, -35}, {293, -20}, {242, -75, 53}},
      {{382, 70}, {238, 60}, {243, 95}, {273, 30, 97}},
      {{0, 173}, {0, 75}, {-100, 115}, {90, 95, -8}},
      {{-382, 70}, {-227, 60}, {-247, 95}, {-267, 29, 81}},
      {{-382, -75}, {-237, -35}, {-297, -20}, {-247, -74, 132}}}},
    {4,
     {{{0, -140}, {0, -91}, {110, -100}, {-120, -98, 165}},
      {{392, -10}, {247, -10}, {282, 45}, {273, -60, 89}},
      {{0, 173}, {0, 73}, {-120, 115}, {115, 100, -14}},
      {{-392, -10}, {-257, -10}, {-307, 55}, {-277, -60, 89}}}},
    {2, {{{0, -140}, {0, -91}, {110, -90}, {-120, -98, 165}}, {{0, 173}, {0, 77}, {-120, 115}, {115, 100, -14}}}},
};

// Holds just what differs from button to button. Font, colour and background come from the common
// values given to entries().
struct ButtonRow {
    const char* name;
    Point place;
    const char *text, *bottomtext = "";
};

// The names are the keys for entryOf() and must match exactly; an unknown name gives an empty
// entry, which lands at 0, 0. Cell 0, 0 is at the right end of the lowest row. Buttons with the
// same cell, such as "callBtn" and "checkBtn", cover each other, so those visible together need
// different cells. Fractions are allowed: 0.5 lies halfway between two cells.
constexpr ButtonRow CONTROL_BUTTONS[] = {
    {"foldBtn", {2, 0}, "FOLD"},
    {"foldHalfBtn", {2, 1}, "FOLD"},
    {"checkFoldBtn", {2, 1}, "CHECK/FOLD"},
    {"foldAndShowBtn", {3, 0}, "FOLD", "AND SHOW"},
    {"callBtn", {1, 0}, "CALL"},
    {"checkBtn", {1, 0}, "CHECK"},
    {"bringInBtn", {1, 0}, "BRING IN"},
    {"betMinBtn", {0, 1}, "BET MIN"},
    {"betBtn", {0, 0}, "BET"},
    {"raiseBtn", {0, 0}, "RAISE TO"},
    {"raiseMinBtn", {0, 1}, "RAISE MIN"},
    {"postAnteBtn", {1, 0}, "POST ANTE"},
    {"postBlindBtn", {1, 0}, "POST BLIND"},
    {"postBigBlindBtn", {1, 0}, "POST BIG BLIND"},
    {"postSmallBlindBtn", {1, 0}, "POST SMALL BLIND"},
    {"waitForBigBlindBtn", {0, 0}, "WAIT FOR", "BIG BLIND"},
    {"showCardsBtn", {0.5, 0}, "SHOW CARDS"},
    {"muckCardsBtn", {1.5, 0}, "MUCK CARDS"},
    {"callAllinBtn", {0, 1}, "CALL ALL-IN"},
    {"betOtherBtn", {0, 1}, "BET POT"},
    {"betAllinBtn", {0, 1}, "BET ALL-IN"},
    {"betPotBtn", {0, 1}, "BET POT"},
    {"betDoubleBtn", {0, 1}, "BET DOUBLE"},
    {"raiseOtherBtn", {0, 1}, "RAISE OTHER"},
    {"raiseAllinBtn", {0, 1}, "RAISE ALL-IN"},
    {"raiseDoubleBtn", {0, 1}, "RAISE DOUBLE"},
    {"timebankBtn", {944, 435}, "TIME BANK"},
    {"foldBtnIT", {2, 0}, "FOLD"},
    {"checkFoldBtnIT", {2, 1}, "CHECK/FOLD"},
    {"callBtnIT", {1, 0}, "CALL"},
    {"betBtnIT", {0, 0}, "BET"},
    {"checkBtnIT", {1, 0}, "CHECK"},
    {"raiseBtnIT", {0, 0}, "RAISE TO"},
    {"callAnyBetBtnIT", {1, 1}, "CALL ANY"},
    {"checkCallAnyBtnIT", {1, 1}, "CHECK/CALL", "ANY"},
    {"postBlindBtnIT", {0, 0}, "POST BLIND"},
    {"waitForBlindBtnIT", {1, 0}, "WAIT FOR BLIND"},
    {"callAllInBtnIT", {0, 0}, "CALL ALL-IN"},
    {"betAllInBtnIT", {0, 0}, "BET ALL-IN"},
    {"checkCallAllInBtnIT", {0, 0}, "CHECK/CALL"},
    {"raiseAlInBtnIT", {0, 0}, "RAISE ALL-IN"},
    {"raiseAnyBetBtnIT", {0, 1}, "RAISE ANY"},
    {"betRaiseAnyBtnIT", {0, 1}, "BET/RAISE", "ANY"},
    {"sitInBtn", {2, 0}, "I AM BACK"},
    {"addonBtn", {948, 58}, "ADDON"},
    {"rebuyBtn", {948, 58}, "REBUY"},
    {"btnGetChips", {80, 58}, "GET CHIPS"},
    {"tournamentLobbyBtn", {90, 58}, "TOURNAMENT LOBBY"},
};

// These are all points rather than cells. "autoPost" and "autoRebuy" share one place.
constexpr ButtonRow SIDE_OPTIONS[] = {
    {"autoPost", {79, 460}, "AUTO POST"},
    {"autoRebuy", {79, 460}, "AUTO REBUY"},
    {"tglFoldToAnyBet", {79, 410}, "FOLD TO ANY BET"},
    {"sitoutTglBtn", {79, 385}, "SIT OUT"},
    {"autoMuck", {79, 435}, "AUTO MUCK"},
};

// Both buttons have the same place, so one takes the place of the other.
constexpr ButtonRow WAIT_LIST[] = {
    {"btnJoin", {512, 545}, "JOIN WAITLIST"},
    {"btnLeave", {512, 545}, "LEAVE WAITLIST"},
};

constexpr ButtonRow WIDGET_OPTIONS[] = {
    {"dealerChat", {80, 30}, "DEALER CHAT"},
    {"playerChat", {80, 60}, "PLAYER CHAT"},
    {"autoMuck", {80, 120}, "AUTO MUCK"},
};

/// Each entry is a copy of `usual` with the position and texts of its row.
LayoutButtonEntries entries(std::span<const ButtonRow> rows, const LayoutButtonEntry& usual) {
    LayoutButtonEntries result;
    for (const auto& [name, place, text, bottomtext] : rows) {
        // The copy comes first, since it would overwrite the texts and position set below. If a
        // name occurred twice, the last row would win.
        LayoutButtonEntry& entry = result[name] = usual;
        entry.text = text;
        entry.bottomtext = bottomtext;
        entry.xPos = place.x;
        entry.yPos = place.y;
    }
    return result;
}

void move(LayoutButtonEntry& entry, double x, double y) {
    entry.xPos = x;
    entry.yPos = y;
}

/// A coordinate up to this value is a cell of the grid.
constexpr double LAST_CELL = 5;

// Converts one coordinate. Cells count backwards from the start: with a start of 610 and a step of
// 150, cell 2 becomes 310, while 944 is a point and stays as it is. Exactly 5 is still a cell, so
// a point can't be that close to the edge. A missing value becomes 0.
double gridPosition(const std::optional<double>& place, int start, int step) {
    if (!place) return 0;
    return *place > LAST_CELL ? *place : std::trunc(start - *place * step);
}

}  // namespace

const LayoutButtonEntry& entryOf(const LayoutButtonEntries& entries, std::string_view name) {
    // Static, because the function returns a reference that has to outlive the call. The
    // transparent comparison of the map lets find() take the view without building a string.
    static const LayoutButtonEntry NONE;
    const auto entry = entries.find(name);
    return entry == entries.end() ? NONE : entry->second;
}

PokerLayout::PokerLayout()
    : controlBtn(entries(CONTROL_BUTTONS, {.fontSize = 16, .color = WHITE})),
      controlSideOptions(entries(SIDE_OPTIONS, {.fontSize = 16, .color = WHITE})),
      controlWaitList(entries(WAIT_LIST, {.fontSize = 16, .color = WHITE})),
      widgetOptions(entries(WIDGET_OPTIONS, {.align = HorizontalAlign::LEFT})),
      chipTypes{500'000'000, 100'000'000, 25'000'000, 5'000'000, 1'000'000, 500'000, 100'000, 25'000, 5'000,
                1'000,       500,         100,        25,        5,         1,       0.25,    0.05,   0.01},
      chipColours{0xFFCC00, 0x0000FF, 0xFFFF00, 0xFFCC00, 0x9966CC, 0x222222, 0xFFCC00, 0xFF0000, 0x00CC00,
                  0xFFCC00, 0x7744AA, 0x333333, 0x00CCFF, 0xCC0000, 0xAAAAAA, 0xFF66FF, 0x990000, 0x999900} {
    // The rows have no column for the frame, so exceptions are set afterwards. The names must
    // exist in the rows, because operator[] would silently add an empty entry for a misspelt one.
    controlBtn["timebankBtn"].keyframe = 2;
    for (const char* name : {"addonBtn", "rebuyBtn"}) controlBtn[name].keyframe = 2;
    for (const char* name : {"addonBtn", "rebuyBtn", "btnGetChips", "tournamentLobbyBtn"})
        controlBtn[name].fontSize = 14;
}

Point PokerLayout::positionOf(const LayoutButtonEntry& entry) const {
    // Reads the grid's start and size at the time of the call. In the classic layout,
    // "foldHalfBtn" in cell 2, 1 lies at 610 - 300 = 310 and 575 - 60 = 515.
    return {gridPosition(entry.xPos, controlBtnStartX, controlBtnWidth),
            gridPosition(entry.yPos, controlBtnStartY, controlBtnHeight)};
}

TablePositions PokerLayout::positionsAround(int numSeats, TablePart part) const {
    // Finds the first table with at least this many seats. Seven players use the list for eight
    // and leave its last place empty; eleven find nothing.
    const auto handed = POSITIONS_BY_SEAT_COUNT.lower_bound(numSeats);
    if (handed == POSITIONS_BY_SEAT_COUNT.end()) return {};
    TablePositions places;
    // The index stays in range, because each list has as many rows as its key says and the key is
    // not below numSeats. A new list must keep to this.
    for (int slot = 0; slot < numSeats; ++slot) places.push_back(handed->second[size_t(slot)].*PARTS[int(part)]);
    return places;
}

// The base constructor has already filled all maps and lists, so settings not mentioned here keep
// their classic values.
TovraVozudiPokerLayout::TovraVozudiPokerLayout() {
    hudHandInfoX = 541, hudHandInfoY = 434;
    hudTournInfoY = 75;
    hudCloseBtnX = 1004, hudCloseBtnY = 24;
    hudAudioBtnX = 934, hudAudioBtnY = 24;
    hudRulesBtnX = 864, hudRulesBtnY = 24;

    // Moves all buttons that are given in cells, without touching their entries.
    controlBtnStartX = 947, controlBtnStartY = 566;
    controlBtnWidth = 155;
    controlBetSliderX = 558, controlBetSliderY = 512;
    move(controlBtn["checkFoldBtn"], 2, 0);
    controlBtn["timebankBtn"].keyframe = 1;
    // Now a cell instead of a point: 947 - 3 * 155 = 482 and 566 - 60 = 506.
    move(controlBtn["timebankBtn"], 3, 1);
    // Together with the next line, this swaps the two buttons: posting the blind moves to cell 1,
    // and waiting takes cell 0 from the copied entry. The copy also brings the text in two lines.
    // Without the move, both would lie in cell 0.
    move(controlBtn["postBlindBtnIT"], 1, 0);
    controlBtn["waitForBlindBtnIT"] = controlBtn["waitForBigBlindBtn"];
    for (const char* name : {"addonBtn", "rebuyBtn", "btnGetChips", "tournamentLobbyBtn"})
        controlBtn[name].fontSize = 16;
    controlBtn["tournamentLobbyBtn"].yPos = -358;

    // Replaces the classic options as a whole. "autoMuck" has no row here, so entryOf() returns an
    // empty entry for it; on phones it is found among the widget options.
    constexpr ButtonRow PHONE_SIDE_OPTIONS[] = {
        {"autoPost", {70, 385}, "AUTO POST"},
        {"autoRebuy", {70, 385}, "AUTO REBUY"},
        {"tglFoldToAnyBet", {70, 410}, "FOLD TO ANY BET"},
        {"sitoutTglBtn", {70, 435}, "SIT OUT NEXT HAND"},
    };
    controlSideOptions =
        entries(PHONE_SIDE_OPTIONS,
                {.fontSize = 12, .color = WHITE, .keyframe = 2, .align = HorizontalAlign::LEFT, .hitzoneHeight = 20});
    // Set after the map is built, because the other options keep the vertical default.
    for (const char* name : {"tglFoldToAnyBet", "sitoutTglBtn"}) controlSideOptions[name].autosize = AutoSize::BOTH;

    constexpr ButtonRow PHONE_WIDGET_OPTIONS[] = {
        {"dealerChat", {80, 40}, "DEALER CHAT"},
        {"playerChat", {80, 70}, "PLAYER CHAT"},
        {"autoMuck", {80, 100}, "AUTO MUCK"},
    };
    widgetOptions = entries(PHONE_WIDGET_OPTIONS, {.fontSize = 14, .keyframe = 2, .align = HorizontalAlign::LEFT});
    widgets = {2, 501, 374, 96};
    widgetsTabsWidth = 65, widgetsTabsHeight = 32;

    // Only the first pot moves; the other four keep their classic places.
    chipPots[0] = {512, 280};
    scaleMuckCards = 1;
    handFaceUpY = -35, handFaceDownY = -25;
    // This list has 17 values, the classic one 18, so the classic colours no longer fit it and are
    // cleared below.
    chipTypes = {1'000'000, 500'000, 100'000, 50'000, 10'000, 5'000, 1'000, 500, 100,
                 25,        10,      5,       1,      0.5,    0.25,  0.05,  0.01};
    chipColours.clear();

    // Changes the height alone; the rest of the rectangle stays classic.
    seatActions.y = -2;
    seatActionsLabel = {10, 5};
    btnSitHere = {35, -15};
    btnTakeNotes = {35, 15};
}

}  // namespace poker
