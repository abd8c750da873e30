/*
 * Builds the buttons, slider parts, panels and windows of the poker table and adds them to two
 * atlases under the names given in draw. The helpers return pictures, or icon shapes in small
 * units for the round buttons. A picture is painted from back to front, usually a shadow, then the
 * body, then light and lines on top. enamel makes the coloured plates, and smallButton and
 * pageArrow place one of them under a label or sign. Names that end in an underscore take a list
 * of pictures, the others a single one.
 */
#include "content/kit.h"

using namespace content;

// The controls of the poker table. Most of them have white text, so their colours are dark, with highlights only at the
// edges.

namespace {

// Each tint runs from light to nearly black. On a plate the second colour fills the band behind
// the text, so it decides how well white can be read there.
constexpr Tint ACTION{0x3FB0A8, 0x146A70, 0x0A4550, 0x03222A};
constexpr Tint TIME{0xE89A3A, 0x9A5410, 0x663208, 0x301404};
constexpr Tint TIME_LIT{0xFFE27A, 0xD98A16, 0x9A540C, 0x4A2206};
constexpr Tint SPENT{0x7A7084, 0x4A4254, 0x322C3A, 0x16121A};
constexpr Tint BUY{0x8AD84A, 0x2F7F22, 0x1A5A1C, 0x0A2E12};
constexpr Tint FOLD{0xFF8A62, 0xB4222A, 0x7C1020, 0x3E0610};
constexpr Tint WAGER{0xFFD766, 0xC07A10, 0x864A08, 0x3E1E04};
constexpr Tint LACQUER{0x8A3E78, 0x4A1846, 0x2C0E2E, 0x100414};

/// A coloured plate with a brass edge.
Picture enamel(const Size& size, const Tint& tint, double corner = 0.3) {
    // Two shapes with the same top make the plate look thick: the darker body shows as a lip below
    // the shorter face. For a size of 150 by 54 the box is 144 by 47, the lip 54 * 0.07 = 3.78 and
    // the corner radius 54 * 0.3 = 16.2. The wider margin at the bottom leaves room for the
    // shadow.
    return {size, [=](Canvas& canvas) {
                const Box box = Box(size).inset(3, 2, 3, 5);
                const double lip = size.height * 0.07, round = size.height * corner;
                const Shape body = rectangle(box, round), face = rectangle(box.inset(0, 0, 0, lip), round);
                canvas.shadow(body, {0, 2}, 2.5, {BLACK, 0.8});
                canvas.rim(body, 1.8, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
                canvas.fill(body, down({tint.dark, tint.edge}));
                // The main colour stands twice, which keeps the middle even and leaves the change
                // of colour to the top and bottom.
                canvas.fill(face, down({tint.main.mixed(tint.light, 0.5), tint.main, tint.main, tint.dark}));
                // The upward offset puts this shade along the lower edge; the downward one in the
                // next line puts the light along the upper edge.
                canvas.inner(face, {0, -3}, 5, Color(tint.edge, 0.5));
                canvas.inner(face, {0, 1.6}, 1.2, Color(tint.light.lighter(0.5), 0.95));
                canvas.gloss(face, 0.45);
            }};
}

/// A plate without a brass edge, for less important buttons.
Picture quietPlate(const Size& size) {
    return {size, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(size).inset(3, 2, 3, 5), size.height * 0.26);
                canvas.shadow(body, {0, 1}, 2, {BLACK, 0.6});
                canvas.fill(body, down({Color(LACQUER.main, 0.92), Color(LACQUER.dark, 0.92)}));
                canvas.inner(body, {0, 1}, 1, {0xFFD0E8, 0.4});
                canvas.line(body, 1, Color(BRASS.main, 0.55));
            }};
}

/// An almost transparent picture, for buttons that need only a hit area.
Picture bare(const Size& size) {
    // The opacity is tiny but not zero: 0.008 * 255 is about 2, so the pixels do not vanish when
    // stored in eight bits.
    return {size, [=](Canvas& canvas) { canvas.fill(rectangle(size), Color(BLACK, 0.008)); }};
}

// ---------------------------------------------------------------- icons of the corner buttons

Shape speaker() { return polygon({{-0.55, -0.2}, {-0.3, -0.2}, {0, -0.5}, {0, 0.5}, {-0.3, 0.2}, {-0.55, 0.2}}); }
// Angles count clockwise from the top, so 45 to 135 opens the two waves to the right. Both are
// 0.14 thick, and the outer one reaches x = 0.65.
Shape sound() { return speaker() + slice({0.05, 0}, 0.34, 0.2, 45, 135) + slice({0.05, 0}, 0.6, 0.46, 45, 135); }
Shape silence() { return speaker() + cross().scaled(0.42).moved(0.36, 0); }
Shape page() { return letters("?", 1.5).scaled(0.95); }

Shape minus() { return rectangle({-0.48, -0.12, 0.96, 0.24}, 0.06); }
// The upright is the bar of minus with its sides swapped, so all four arms are equal.
Shape plus() { return minus() + rectangle({-0.12, -0.48, 0.24, 0.96}, 0.06); }

// ---------------------------------------------------------------- bet slider

Picture sliderBar() {
    constexpr Size SIZE{460, 48};
    return {SIZE, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(SIZE).inset(2, 2, 2, 4), 20);
                canvas.shadow(body, {0, 2}, 3, {BLACK, 0.8});
                canvas.fill(body, down({LACQUER.light, LACQUER.main, LACQUER.dark}));
                canvas.inner(body, {0, 1.4}, 1.2, {0xFFD0E0, 0.5});
                canvas.line(body, 2, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
                const Shape groove = rectangle({52, 18, 216, 12}, 6);
                canvas.fill(groove, down({0x0A0208, 0x2A1028}));
                // The clip keeps the square-cornered colours inside the round ends of the groove.
                // The inner shadow has to follow them, or they would cover it and the groove would
                // no longer look sunken.
                canvas.within(groove, [&] {
                    canvas.fill(rectangle({52, 18, 216, 12}),
                                across({Color(0x5AD83A, 0.5), Color(0xFFC02A, 0.6), Color(0xF0481E, 0.7)}));
                });
                canvas.inner(groove, {0, 2}, 3, {BLACK, 0.9});
                canvas.line(groove, 1, Color(BRASS.main, 0.8));
            }};
}

/// Only the upper half is visible, because the tab stands behind the bar.
Picture sliderTab() {
    constexpr Size SIZE{113, 48};
    return {SIZE, [=](Canvas& canvas) {
                // The body runs down to y = 76 in a picture 48 high, so its lower corners and
                // lower edge are cut off.
                const Shape body = rectangle({3, 2, 107, 74}, 13);
                canvas.rim(body, 1.6, slanted({BRASS.light, BRASS.dark, BRASS.main}));
                canvas.fill(body, down({ACTION.main.mixed(ACTION.light, 0.3), ACTION.main, ACTION.dark}));
                canvas.inner(body, {0, 1.6}, 1.4, Color(ACTION.light.lighter(0.4), 0.9));
                canvas.fill(rectangle({0, 24, SIZE.width, 24}), down({Color(BLACK, 0), Color(BLACK, 0.45)}));
            }};
}

Picture sliderHandle() {
    return {{28, 40}, [](Canvas& canvas) {
                const Shape body = rectangle({3, 2, 22, 34}, 9);
                canvas.shadow(body, {0, 2}, 3, {BLACK, 0.8});
                canvas.fill(body, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.inner(body, {0, 1.5}, 1.2, {WHITE, 0.8});
                canvas.line(body, 1.5, GOLD.edge);
                // The three grips stand around x = 14, the middle of both the handle and the
                // picture.
                for (const double x : {10.0, 14.0, 18.0})
                    canvas.fill(rectangle({x - 0.8, 12, 1.6, 14}, 0.8), GOLD.edge);
            }};
}

// ---------------------------------------------------------------- side panel and pop-ups

Picture tab(bool isChosen) {
    constexpr Size SIZE{64, 32};
    return {SIZE, [=](Canvas& canvas) {
                // Ends at y = 46, below the picture's 32, so the tab has round corners only at the
                // top and stands flat on what lies under it.
                const Shape body = rectangle({1.5, 2, 61, 44}, 9);
                canvas.fill(body, isChosen ? down({0xA85890, 0x7A2E6A}) : down({LACQUER.main, LACQUER.dark}));
                canvas.inner(body, {0, 1.2}, 1, {0xFFD0E8, isChosen ? 0.8 : 0.35});
                canvas.line(body, 1.4, isChosen ? Color(GOLD.main) : Color(BRASS.dark));
            }};
}

Picture informationPanel() {
    constexpr Size SIZE{400, 100};
    return {SIZE, [=](Canvas& canvas) {
                // The bottom margin of 8 is the shadow's offset of 3 plus its blur of 5.
                const Shape body = rectangle(Box(SIZE).inset(5, 4, 5, 8), 20);
                canvas.shadow(body, {0, 3}, 5, {BLACK, 0.8});
                canvas.fill(body, down({0x7A2E6A, 0x4A1846, 0x2C0E2E}));
                canvas.inner(body, {0, 1.6}, 1.4, {0xFFD0E8, 0.6});
                metalEdging(canvas, body, 3, BRASS);
            }};
}

/// The frame of a section on the white pages of the panel.
Picture widgetFrame() {
    constexpr Size SIZE{380, 102};
    return {SIZE, [=](Canvas& canvas) {
                const Shape paper = rectangle(Box(SIZE).inset(3), 3);
                canvas.fill(paper, outward({Color(0xFFF8E4, 0.5), Color(0xFBE6BC, 0.75)}));
                canvas.inner(paper, {0, 2}, 6, Color(0x6A3410, 0.6));
                canvas.line(rectangle(Box(SIZE).inset(1.5), 5), 3,
                            slanted({BRASS.light, BRASS.main, BRASS.dark, BRASS.main, BRASS.light}));
            }};
}

/// A black button for white text.
Picture widgetButton() {
    constexpr Size SIZE{67, 23};
    return {SIZE, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(SIZE).inset(1), 5);
                canvas.fill(body, down({0x5A4660, 0x1C1220, BLACK}));
                canvas.inner(body, {0, 1}, 0.8, {WHITE, 0.45});
                canvas.line(body, 1.6, slanted({BRASS.light, BRASS.dark, BRASS.main}));
            }};
}

Picture waitListPanel() {
    constexpr Size SIZE{300, 60};
    return {SIZE, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(SIZE).inset(4, 3, 4, 6), 16);
                canvas.shadow(body, {0, 2}, 3, {BLACK, 0.7});
                canvas.fill(body, down({0x8A8090, 0x5C5464, 0x423A4A}));
                canvas.inner(body, {0, 1.5}, 1.2, {WHITE, 0.5});
                metalEdging(canvas, body, 2, BRASS);
            }};
}

/// A window with a dark title bar for white text and a light page for black text.
Picture bookWindow(const Size& size, double titleHeight) {
    return {size, [=](Canvas& canvas) {
                const Shape frame = rectangle(Box(size).inset(7, 5, 7, 10), 20);
                canvas.shadow(frame, {0, 4}, 7, {BLACK, 0.85});
                canvas.fill(frame, down({0x8A3070, 0x54184C, 0x34102F}));
                canvas.inner(frame, {0, 2}, 2, {0xFFD0E8, 0.5});
                metalEdging(canvas, frame, 4, BRASS);
                // The title bar is the strip of frame that the paper leaves free at the top. With
                // the size 912 by 422 and a title height of 54, the frame starts at y = 5 and the
                // paper spans 59 to 401, so a larger title height makes the page shorter.
                const Shape paper = rectangle(frame.box().inset(11, titleHeight, 11, 11), 10);
                canvas.fill(paper, outward({0xFFFAEA, 0xFEF3DA, 0xF6E0B6}));
                canvas.inner(paper, {0, 2}, 5, Color(0x6A3410, 0.6));
                canvas.line(paper, 1.2, Color(0x3E1408, 0.8));
            }};
}

/// The frame of the selected gift, with a tick in the corner.
Picture chosenFrame() {
    constexpr Size SIZE{156, 156};
    return {SIZE, [=](Canvas& canvas) {
                const Shape edge = rectangle(Box(SIZE).inset(8), 5);
                // The dark line is 2 wider than the gold one on the same path, which leaves a dark
                // border of 1 on both sides of the gold. Nothing fills the middle, so the gift
                // stays visible.
                canvas.line(edge, 6, GOLD.edge);
                canvas.line(edge, 4, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.placeCentred(roundButton(32, GREEN, check().scaled(1.1)), {SIZE.width - 20, SIZE.height - 20});
            }};
}

Picture pageArrow(bool isRight) {
    return {{36, 60}, [=](Canvas& canvas) {
                canvas.place(enamel({36, 60}, ACTION, 0.2), {});
                // The height 28.5 is the middle of the plate, which enamel draws from y = 2 to 55,
                // and not that of the picture.
                const Shape sign = arrow().turned(isRight ? 0 : 180).scaled(20, 24).moved(18, 28.5);
                canvas.shadow(sign, {0, 1}, 1, {BLACK, 0.7});
                canvas.fill(sign, down({WHITE, 0xFFE9BE}));
            }};
}

Picture smallButton(const std::string& text, const Tint& tint) {
    constexpr Size SIZE{100, 28};
    return {SIZE, [=](Canvas& canvas) {
                canvas.place(enamel(SIZE, tint, 0.4), {});
                // Fitting holds longer labels to the same box as short ones. The box has 12 free
                // on either side, and its middle at 12.5 is that of the plate, which spans 2 to
                // 23.
                const Shape label = letters(text, 14).fitted({12, 7, 76, 11});
                canvas.shadow(label, {0, 1}, 1, {BLACK, 0.7});
                canvas.fill(label, IVORY);
            }};
}

Picture swatch(const Color& color) {
    return {{20, 20}, [=](Canvas& canvas) {
                const Shape spot = rectangle({2, 2, 16, 16}, 5);
                canvas.rim(spot, 1.4, INK);
                canvas.fill(spot, color);
                canvas.inner(spot, {0, 1.5}, 1.5, {WHITE, 0.5});
            }};
}

/// The button that slides the panel down.
Picture hideButton() { return roundButton(28, PURPLE, arrow().turned(90).scaled(0.9)); }

}  // namespace

void draw(Album& album) {
    constexpr Size ACTION_SIZE{150, 54}, HUD_SIZE{150, 34};
    Atlas& atlas = album.atlas("packaged/games/poker/textures/controls");
    atlas.add("Poker_ActionButton_", {enamel(ACTION_SIZE, ACTION)});
    atlas.add("Poker_StayButton_", {enamel(ACTION_SIZE, BUY)});
    atlas.add("Poker_FoldButton_", {enamel(ACTION_SIZE, FOLD)});
    atlas.add("Poker_WagerButton_", {enamel(ACTION_SIZE, WAGER)});
    atlas.add("Poker_TimeBankButton_",
              {enamel(ACTION_SIZE, ACTION), enamel(ACTION_SIZE, TIME_LIT), enamel(ACTION_SIZE, SPENT)});
    atlas.add("Poker_ITActionButton_", {quietPlate(ACTION_SIZE), bare({150, 22})});
    // The order of a list carries meaning: here the empty box comes first and the ticked one
    // second.
    atlas.add("Poker_CheckBox_", {checkBox(20, GREEN, false), checkBox(20, GREEN, true)});
    atlas.add("Poker_HudBtn_", {enamel(HUD_SIZE, BUY, 0.4), enamel(HUD_SIZE, TIME, 0.4)});

    atlas.add("Poker_HUD_CloseBtn", roundButton(36, RED, cross()));
    atlas.add("Poker_HUD_AudioToggle_", {roundButton(36, PURPLE, sound()), roundButton(36, COAL, silence())});
    atlas.add("Poker_HUD_Options", roundButton(36, PURPLE, page()));

    atlas.add("Poker_BetSlider_BG", sliderBar());
    atlas.add("Poker_BetSlider_TabBtn", sliderTab());
    atlas.add("Poker_BetSlider_Handle", sliderHandle());
    atlas.add("Poker_BetSlider_PlusBtn", roundButton(40, GREEN, plus()));
    atlas.add("Poker_BetSlider_MinusBtn", roundButton(40, ORANGE, minus()));

    atlas.add("Poker_SitHereButton", smallButton("SIT HERE", ACTION));
    atlas.add("Poker_TakeNotesButton", smallButton("TAKE NOTES", LACQUER));
    // Unlike the check box, the chosen state comes first.
    atlas.add("Poker_WidgetTab_", {tab(true), tab(false)});
    atlas.add("Poker_Widget_HideButton", hideButton());
    const Color COLORS[] = {WHITE, 0xFF3B30, 0x2A86DB, 0x2FB84A};
    // The names run from 0001 to 0004, one for each colour. The fixed zeros suit single digits
    // only; a tenth colour would be called 00010.
    for (int i = 0; i < 4; ++i)
        atlas.add("Poker_PlayerNote_ColorPicker_000" + std::to_string(i + 1), swatch(COLORS[i]));
    atlas.add("Poker_Information_Panel", informationPanel());
    atlas.add("Poker_Widget_Frame", widgetFrame());
    atlas.add("Poker_Widget_Button", widgetButton());
    atlas.add("Poker_WaitList_Panel", waitListPanel());

    // The first atlas is used again further down, so its reference has to stay valid after the
    // album hands out a second one.
    Atlas& windows = album.atlas("packaged/games/poker/textures/windows", 0.7);
    windows.add("Poker_HandHistory_Window", bookWindow({912, 422}, 54));
    windows.add("Poker_VirtualGoods_GiftShop", bookWindow({700, 420}, 84));
    atlas.add("Poker_VirtualGoods_Chosen", chosenFrame());
    atlas.add("Poker_VirtualGoods_LeftArrow", pageArrow(false));
    atlas.add("Poker_VirtualGoods_RightArrow", pageArrow(true));
}
