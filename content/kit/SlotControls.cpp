/*
 * Builds the pictures of a slot's bars, panels, pop-ups and buttons and hands them to the caller's
 * callbacks under fixed names. addSlotControls takes one style from the title and passes it to the
 * element functions; single pictures go to `add`, and lists of button states go to `addButton`.
 * The auto-spin drawer and the win celebrations are composed here from smaller elements. Their
 * drawing closures copy the title or style, so they can run after these functions have returned.
 */
#include "content/kit/Elements.h"
#include "content/kit/SlotParts.h"

namespace content {
namespace {

/// While closed, only the upper edge is visible. Therefore its text stands there, beside the arrow.
Picture autoSpinDrawer(const GameStyle& style) {
    const Picture plain = drawer(style, {196, 345});
    // The plain drawer comes first, or it would cover the words. Both words keep the same distance
    // from the edge: 16 on the left, and 196 - (138 + 42) = 16 on the right.
    return {plain.size, [=](Canvas& canvas) {
                plain.draw(canvas);
                drawWords(canvas, style, "AUTO", {16, 18, 42, 20}, 2.5);
                drawWords(canvas, style, "SPIN", {138, 18, 42, 20}, 2.5);
            }};
}

Picture celebration(const SlotTitle& title, const std::string& words, int first, int second, bool isBigger) {
    constexpr Size SIZE{760, 440};
    return {
        SIZE, [=](Canvas& canvas) {
            const Point middle{SIZE.width / 2, SIZE.height / 2};
            // Twenty tips stand 18 degrees apart, so the second star, turned by 9, has its tips in
            // the notches of the first. The turn must precede the flattening to 0.58, otherwise
            // the flattened outline itself would tilt.
            for (const double turn : {0.0, 9.0})
                canvas.fill(star({}, 380, 20, 0.55).turned(turn).scaled(1, 0.58).moved(middle),
                            outward({Color(WHITE, 0.95), Color(title.light, 0.8), Color(title.light, 0)}));
            const auto show = [&](int symbol, double x, double y, double zoom, double turn) {
                // The picture has no size, so its centre is its origin, the point around which
                // symbols are drawn.
                canvas.placeCentred({{0, 0},
                                     [&, symbol](Canvas& canvas) {
                                         canvas.cutOut(2.2, title.light.lighter(0.4), [&] {
                                             canvas.cutOut(4, title.lettering.edge,
                                                           [&] { title.symbols[symbol](canvas, 0.6); });
                                         });
                                     }},
                                    {x, y}, zoom, turn);
            };
            for (int i = 0; i < (isBigger ? 34 : 20); ++i) {
                // The scatter is computed, not random, so every drawing is the same. Coin 4 gets
                // the angle 550, which is 190 degrees, and the reach 130 + 212 % 210 = 132.
                const double angle = i * 137.5, reach = 130 + i * 53 % 210;
                const Point place = around({}, reach, angle);
                canvas.placeCentred(coin(30 + i * 7 % 18), {middle.x + place.x, middle.y + 44 + place.y * 0.5}, 1,
                                    angle);
            }
            // Symbol 7 is drawn before the side symbols, so they cover it where they overlap. The
            // bigger version needs at least eight entries in title.symbols.
            if (isBigger) show(7, middle.x, 96, 1.5, 0);
            show(first, 150, isBigger ? 150 : 130, 1.35, -12);
            show(second, SIZE.width - 150, isBigger ? 150 : 130, 1.35, 12);
            const auto arched = [&](Shape shape) {
                // y grows downwards, so the ends sink: at x = 320 by 320 * 320 / 2200, about 47
                // units, and at x = 0 not at all. The text must still be centred on x = 0 here; if
                // it were moved first, the arch would be lopsided.
                return shape.bent([](const Point& point) {
                    return Point{point.x, point.y + point.x * point.x / 2200};
                });
            };
            // Without the spacing, the rims join the letters, and "N!" can look like an "M".
            Shape text =
                arched(letters(words, 90, title.face, 10).fitted({-320, -75, 640, 150})).moved(middle.x, middle.y + 40);
            // The wider dark rim has to come before the gold one, which would otherwise disappear
            // under it.
            canvas.rim(text, 15, title.lettering.edge);
            canvas.rim(text, 11, down({GOLD.light, GOLD.main, GOLD.dark}));
            drawTitle(canvas, text, title.lettering, 6);
            canvas.inner(text, {0, 3}, 2, {0xFFFFFF, 0.9});
            for (const Point& glint : {Point{110, 210}, {650, 236}, {400, 176}, {260, 320}, {560, 330}})
                drawSparkle(canvas, glint, 34);
        }};
}

}  // namespace

void addSlotControls(const SlotTitle& title, const std::function<void(const std::string&, const Picture&)>& add,
                     const std::function<void(const std::string&, const std::vector<Picture>&)>& addButton) {
    constexpr Size OPTION{164, 66}, DRAWER_ENTRY{150, 54};
    const GameStyle style = title.style();
    add("Topbar",
        topBar(style, title.lacks("ScorePanel") ? std::vector<double>{260, 560, 860} : std::vector<double>{}));
    add("QuitButton", quitButton());
    add("OptionsButton", optionsButton(style));
    add("ScorePanel", well(style, {274, 44}));
    // The app expects the name with the lower number to be "sound on".
    const auto sound = audioToggle(style);
    // Element 0 gets the lower number, so audioToggle must return the "sound on" picture first.
    add("AudioToggle_1", sound[0]);
    add("AudioToggle_2", sound[1]);
    add("Paytabletext", plate(style, OPTION, "PAY TABLE"));
    add("Paylinestext", plate(style, OPTION, "PAY LINES"));
    add("Rulestext", plate(style, OPTION, "RULES"));
    add("OptionsPanel", optionsPanel(style, 4));
    add("SpinButton", spinButton(style));
    addBetControls(style, add);
    add("AutoSpinPanel", autoSpinDrawer(style));
    add("AutoSpinButton", plate(style, DRAWER_ENTRY));
    add("Payline_Tab", well(style, {60, 26}));

    // The app shows a win in the small pop-up at two thirds of its size. Texts about free spins and scatters use the
    // whole size.
    add("SmallPopup", popup(style, {570, 240}));
    add("LargePopup", popup(style, {660, 340}));
    add("BottomPopup", popup(style, {810, 160}));
    add("Celebration1", celebration(title, "BIG WIN!", 5, 6, false));
    add("Celebration2", celebration(title, "MEGA WIN!", 5, 6, true));
    addButton("Button_Blank_", plates(style, {210, 62}));
    addButton("Button_Start_", plates(style, {210, 62}, "START"));
    addButton("Button_Complete_", plates(style, {210, 62}, "COLLECT"));
    addButton("Button_Paytable_", plates(style, {230, 60}, "PAY TABLE"));
    addButton("Button_Paylines_", plates(style, {230, 60}, "PAY LINES"));
    addButton("Button_Rules_", plates(style, {230, 60}, "RULES"));
    // roundButton makes a single picture, so both states are listed here, with the pressed one
    // second.
    addButton("Button_Close_", {roundButton(72, RED, cross()), roundButton(72, RED, cross(), Look::PRESSED)});
}

}  // namespace content
