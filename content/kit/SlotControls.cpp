#include "content/kit/SlotParts.h"
#include "content/kit/Things.h"

namespace content {
namespace {

using Add = std::function<void(const std::string&, const Picture&)>;

constexpr Size SCORE{274, 44};

/// Raised, in the title's colours; bare where the code writes on it.
Picture plate(const SlotTitle& title, const Size& size, const std::string& text = "", Look look = Look::NORMAL) {
    return {size, [=](Canvas& canvas) {
                canvas.place(button(size, title.button, "", look), {});
                if (text.empty()) return;
                const Box room =
                    Box(size).inset(size.width * 0.1, size.height * 0.24, size.width * 0.1, size.height * 0.31);
                // Buttons stand together: their letters are as large as the longest text allows.
                const double height = letters("PAY TABLE", 40, title.face).fitted(room).box().height;
                const double spare = std::max(0.0, room.height - height) / 2;
                drawSlotWords(canvas, title, text, room.inset(0, spare, 0, spare), 2.2);
            }};
}

/// At rest and pressed.
std::vector<Picture> plates(const SlotTitle& title, const Size& size, const std::string& text) {
    return {plate(title, size, text), plate(title, size, text, Look::PRESSED)};
}

/// A dark well that figures stand in.
Picture well(const SlotTitle& title, const Size& size) {
    return {size, [=](Canvas& canvas) {
                const Shape hole = rectangle(Box(size).inset(4), size.height * 0.3);
                canvas.fill(
                    hole, down({Color(title.panel.edge.darker(0.75), 0.9), Color(title.panel.edge.darker(0.4), 0.9)}));
                canvas.inner(hole, {0, 3}, 5, {0x000000, 0.8});
                title.edging(canvas, hole, 3);
            }};
}

/// Stands on the lower edge of the stage, or hangs from the upper one.
Picture drawer(const SlotTitle& title, const Size& size, bool hangs) {
    return {size, [=](Canvas& canvas) {
                const Box box = hangs ? Box(size).inset(6, -30, 6, 8) : Box(size).inset(6, 8, 6, -30);
                drawSlotPanel(canvas, title, rectangle(box, 22), 5);
            }};
}

/// Closed, it shows only its upper edge: the words beside the arrow tell what it is for.
Picture autoSpinDrawer(const SlotTitle& title) {
    const Picture plain = drawer(title, {196, 345}, false);
    return {plain.size, [=](Canvas& canvas) {
                plain.draw(canvas);
                drawSlotWords(canvas, title, "AUTO", {16, 18, 42, 20}, 2.5);
                drawSlotWords(canvas, title, "SPIN", {138, 18, 42, 20}, 2.5);
            }};
}

Picture bar(const SlotTitle& title) {
    constexpr Size SIZE{SLOT_STAGE.width, 74};
    return {SIZE, [=](Canvas& canvas) {
                const Shape beam = rectangle({-20, -20, SIZE.width + 40, 82});
                drawSlotPanel(canvas, title, beam, 6);
                // Balance, bet and win stand here.
                if (title.lacks("ScorePanel"))
                    for (const double middle : {260, 560, 860})
                        canvas.place(well(title, SCORE), {middle - SCORE.width / 2, 30 - SCORE.height / 2});
            }};
}

Picture spinButton(const SlotTitle& title) {
    constexpr double SIDE = 180;
    return {{SIDE, SIDE}, [=](Canvas& canvas) {
                const Point middle{SIDE / 2, SIDE / 2};
                const Shape socket = disc(middle, 83), dome = disc(middle, 66);
                canvas.shadow(socket, {0, 2}, 7, {0x000000, 0.7});
                canvas.within(socket, [&] { title.material(canvas, socket); });
                canvas.inner(socket, {0, 0}, 10, {0x000000, 0.5});
                title.edging(canvas, socket, 6);
                canvas.rim(dome, 4, title.button.edge);
                canvas.fill(dome, down({title.button.light, title.button.main, title.button.dark}));
                canvas.inner(dome, {0, -10}, 18, Color(title.button.edge, 0.7));
                canvas.inner(dome, {0, 3}, 3, {0xFFFFFF, 0.8});
                canvas.fill(ellipse({middle.x - 50, middle.y - 62, 100, 62}),
                            down({Color(WHITE, 0.62), Color(WHITE, 0.04)}));
            }};
}

Shape speaker() { return polygon({{-0.5, -0.16}, {-0.28, -0.16}, {0, -0.42}, {0, 0.42}, {-0.28, 0.16}, {-0.5, 0.16}}); }

Picture audioToggle(const SlotTitle& title, const Size& size, bool isOn) {
    return {size, [=](Canvas& canvas) {
                canvas.place(plate(title, size, "", isOn ? Look::NORMAL : Look::DISABLED), {});
                const Point middle{size.width / 2, size.height / 2 - 2};
                Shape sign = speaker().scaled(40).moved(middle.x - 8, middle.y);
                if (isOn)
                    for (const double radius : {13.0, 21.0})
                        sign = sign + slice({middle.x - 4, middle.y}, radius + 2.2, radius - 2.2, 50, 130);
                else
                    sign = sign + cross().scaled(18).moved(middle.x + 16, middle.y);
                drawTitle(canvas, sign, title.lettering, 2.4);
            }};
}

Shape list() {
    return rectangle({-0.42, -0.4, 0.84, 0.2}, 0.1) + rectangle({-0.42, -0.1, 0.84, 0.2}, 0.1) +
           rectangle({-0.42, 0.2, 0.84, 0.2}, 0.1);
}
Shape plus() { return cross().turned(45); }
Shape minus() { return rectangle({-0.5, -0.13, 1, 0.26}, 0.06); }

Picture popup(const SlotTitle& title, const Size& size) {
    return {size, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(size).inset(12, 9, 12, 14), 30);
                canvas.shadow(body, {0, 0}, 14, Color(title.light, 0.8));
                drawSlotPanel(canvas, title, body, 8);
                const Shape page = rectangle(body.box().inset(18), 18);
                canvas.fill(page, outward({Color(title.panel.edge.darker(0.3), 0.72),
                                           Color(title.panel.edge.darker(0.6), 0.85)}));
                canvas.inner(page, {0, 3}, 7, {0x000000, 0.8});
                for (const Point& corner : {Point{30, 27}, {size.width - 30, 27}}) drawSparkle(canvas, corner, 16);
            }};
}

Picture celebration(const SlotTitle& title, const std::string& words, int first, int second, bool isBigger) {
    constexpr Size SIZE{760, 440};
    return {
        SIZE, [=](Canvas& canvas) {
            const Point middle{SIZE.width / 2, SIZE.height / 2};
            for (const double turn : {0.0, 9.0})
                canvas.fill(star({}, 380, 20, 0.55).turned(turn).scaled(1, 0.58).moved(middle),
                            outward({Color(WHITE, 0.95), Color(title.light, 0.8), Color(title.light, 0)}));
            const auto show = [&](int symbol, double x, double y, double zoom, double turn) {
                canvas.placeCentred({{0, 0},
                                     [&, symbol](Canvas& canvas) {
                                         canvas.cutOut(2.2, title.light.lighter(0.4), [&] {
                                             canvas.cutOut(4, title.lettering.edge,
                                                           [&] { title.symbols[symbol](canvas, 0.6); });
                                         });
                                     }},
                                    {x, y}, zoom, turn);
            };
            if (isBigger) show(7, middle.x, 96, 1.5, 0);
            show(first, 150, isBigger ? 150 : 130, 1.35, -12);
            show(second, SIZE.width - 150, isBigger ? 150 : 130, 1.35, 12);
            for (int i = 0; i < (isBigger ? 34 : 20); ++i) {
                const double angle = i * 137.5, reach = 130 + i * 53 % 210;
                const Point place = around({}, reach, angle);
                canvas.placeCentred(coin(30 + i * 7 % 18), {middle.x + place.x, middle.y + 44 + place.y * 0.5}, 1,
                                    angle);
            }
            const auto arched = [&](Shape shape) {
                return shape.bent([](const Point& point) {
                    return Point{point.x, point.y + point.x * point.x / 2200};
                });
            };
            Shape text =
                arched(letters(words, 130, title.face).fitted({-320, -75, 640, 150})).moved(middle.x, middle.y + 40);
            canvas.rim(text, 15, title.lettering.edge);
            canvas.rim(text, 11, down({GOLD.light, GOLD.main, GOLD.dark}));
            drawTitle(canvas, text, title.lettering, 6);
            canvas.inner(text, {0, 3}, 2, {0xFFFFFF, 0.9});
            for (const Point& glint : {Point{110, 210}, {650, 236}, {400, 176}, {260, 320}, {560, 330}})
                drawSparkle(canvas, glint, 34);
        }};
}

}  // namespace

void addSlotControls(const SlotTitle& title, const Add& add,
                     const std::function<void(const std::string&, const std::vector<Picture>&)>& addButton) {
    constexpr Size OPTION{164, 66}, DRAWER_ENTRY{150, 54};
    const auto round = [&](double diameter, const Tint& tint, const Shape& sign) {
        return roundButton(diameter, tint, sign);
    };
    add("Topbar", bar(title));
    add("QuitButton", round(58, RED, cross()));
    add("OptionsButton", round(58, title.button, list()));
    add("ScorePanel", well(title, SCORE));
    add("SpinButton", spinButton(title));
    // Sound on comes first by its name.
    add("AudioToggle_1", audioToggle(title, OPTION, true));
    add("AudioToggle_2", audioToggle(title, OPTION, false));
    add("Paytabletext", plate(title, OPTION, "PAY TABLE"));
    add("Paylinestext", plate(title, OPTION, "PAY LINES"));
    add("Rulestext", plate(title, OPTION, "RULES"));
    add("OptionsPanel", drawer(title, {200, 356}, true));
    add("BetPanel", drawer(title, {640, 245}, false));
    add("AutoSpinPanel", autoSpinDrawer(title));
    add("AutoSpinButton", plate(title, DRAWER_ENTRY));
    add("ValuePanel", well(title, {250, 56}));
    add("PlusButton", round(76, GREEN, plus()));
    add("MinusButton", round(76, ORANGE, minus()));
    add("BetMaxButton", plate(title, {240, 66}, "MAX BET"));
    add("Arrow", {{74, 46}, [=](Canvas& canvas) {
                      drawTitle(canvas, arrow().turned(90).scaled(56, 34).moved(37, 22), title.lettering, 4);
                  }});
    add("Payline_Tab", well(title, {60, 26}));

    // A win shows in the small one at two thirds of its size, the larger texts of free spins and scatters in all of it.
    add("SmallPopup", popup(title, {570, 240}));
    add("LargePopup", popup(title, {660, 340}));
    add("BottomPopup", popup(title, {810, 160}));
    add("Celebration1", celebration(title, "BIG WIN!", 5, 6, false));
    add("Celebration2", celebration(title, "MEGA WIN!", 5, 6, true));
    addButton("Button_Blank_", plates(title, {210, 62}, ""));
    addButton("Button_Start_", plates(title, {210, 62}, "START"));
    addButton("Button_Complete_", plates(title, {210, 62}, "COLLECT"));
    addButton("Button_Paytable_", plates(title, {230, 60}, "PAY TABLE"));
    addButton("Button_Paylines_", plates(title, {230, 60}, "PAY LINES"));
    addButton("Button_Rules_", plates(title, {230, 60}, "RULES"));
    addButton("Button_Close_", {round(72, RED, cross()), roundButton(72, RED, cross(), Look::PRESSED)});
}

}  // namespace content
