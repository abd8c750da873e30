/*
 * Draws the felt, its print, the highlights, the dice and the controls of the craps table. The
 * zones of the game serve as the common source: outlineOf() turns a zone into a shape, which
 * drawPrint() paints on the felt and lightOf() paints as a highlight, so that both cover the same
 * spot. Positions are in stage coordinates and are shifted only when a picture needs its own
 * origin. Dice are small 3D models: a Pose gives their directions, lying() and tumbling() turn it,
 * and drawDie() projects it. At the end, draw() files the results in three atlases and adds the
 * rules.
 */
#include <algorithm>
#include <cmath>

#include "content/kit.h"
#include "src/craps/Felt.h"

using namespace content;

// The craps table. The print on the felt and the highlights are drawn from the same zones that the game uses.

namespace {

using craps::Zone;

constexpr Size STAGE{1136, 640};
/// The vertical position of the print on the stage.
constexpr double PRINT_TOP = 65;

constexpr Color CREAM = 0xFFEFCB, LINE = 0xE2B465, ACCENT = 0xFFC94F;
constexpr Tint DICE{0xFF7A6A, 0xD81F2E, 0x95101F, 0x4A0610};
constexpr Tint TABLE_CLOTH{0xA8602F, 0x8A4A22, 0x552A14, 0x2A120A};

Box boxOf(const craps::Area& area) { return {area.x, area.y, area.width, area.height}; }

// The name must occur in craps::ZONES, because the search result is dereferenced at once. Renaming
// a zone in the game therefore means changing the names used here as well. The reference points
// into the table itself.
const Zone& zone(std::string_view name) {
    return *std::find_if(craps::ZONES.begin(), craps::ZONES.end(), [&](const Zone& one) { return one.name == name; });
}

// ---------------------------------------------------------------- letters

/// Centred text. It is scaled down if it is wider than `width`.
void print(Canvas& canvas, const std::string& text, const Point& at, double size, double width,
           const Color& color = CREAM, double degrees = 0, const std::string& face = TEXT_FONT) {
    Shape shape = letters(text, size, face);
    // The limit is applied before the turn, so `width` is measured along the text even when it
    // runs upwards. A text 100 wide with a limit of 80 is scaled by 0.8; shorter ones keep their
    // size. Scaling and turning come before the move, while the text is still centred on the
    // origin.
    shape = shape.scaled(std::min(1.0, width / shape.box().width)).turned(degrees).moved(at);
    canvas.shadow(shape, {0, 0.8}, 1, {0x200804, 0.7});
    canvas.fill(shape, color);
}

// ---------------------------------------------------------------- dice

struct Vector {
    double x, y, z;
};
Vector operator*(const Vector& v, double factor) { return {v.x * factor, v.y * factor, v.z * factor}; }
Vector operator+(const Vector& a, const Vector& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
// The cross product, which is perpendicular to both vectors. turned() needs it for the sideways
// part of a rotation.
Vector cross(const Vector& a, const Vector& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

/// Rotates a vector around an axis of length 1.
Vector turned(const Vector& v, const Vector& axis, double degrees) {
    // Rodrigues' rotation formula. The part of `v` along the axis stays as it is, and the rest
    // swings around it. With an axis of another length, the result would also change in size.
    const double c = std::cos(degrees * DEGREE), s = std::sin(degrees * DEGREE);
    const double along = v.x * axis.x + v.y * axis.y + v.z * axis.z;
    return v * c + cross(axis, v) * s + axis * (along * (1 - c));
}

/// The directions of the sides with one, two and three pips. x points to the right, y down, z to the viewer.
struct Pose {
    // Three directions are enough, since the opposite sides are their negatives.
    Vector one, two, three;

    Pose turned(const Vector& axis, double degrees) const {
        // The member hides the free function of the same name, so the leading colons are needed to
        // reach it.
        return {::turned(one, axis, degrees), ::turned(two, axis, degrees), ::turned(three, axis, degrees)};
    }
};

// Row n - 1 holds the pips for the number n, as steps of -1, 0 or 1 from the middle of a side.
// Rows with fewer than six entries are filled up with points at the centre, so a loop has to stop
// at the number of pips and not at the end of the row.
constexpr Point PIPS[][6] = {
    {{}},
    {{-1, -1}, {1, 1}},
    {{-1, -1}, {}, {1, 1}},
    {{-1, -1}, {1, 1}, {-1, 1}, {1, -1}},
    {{-1, -1}, {1, 1}, {}, {-1, 1}, {1, -1}},
    {{-1, -1}, {-1, 0}, {-1, 1}, {1, -1}, {1, 0}, {1, 1}},
};

/// One side of a die. `out`, `right` and `down` are the directions of the side.
void drawSide(Canvas& canvas, const Point& middle, double half, const Vector& out, const Vector& right,
              const Vector& down, int pips) {
    // Maps a point on the flat side, from -1 to 1 in both directions, into space and then to the
    // canvas. Leaving out z makes it a parallel projection. The point {0, 0} lands at `middle`
    // plus `out` times `half`, the centre of the side.
    const auto place = [&](Point p) {
        const Vector at = (out + right * p.x + down * p.y) * half;
        return Point{middle.x + at.x, middle.y + at.y};
    };
    // The light comes from the upper left.
    const double light = std::clamp(0.2 - 0.35 * out.x - 0.55 * out.y + 0.55 * out.z, 0.0, 1.0);
    // Brightness is mixed in two steps: from dark to the main colour, which is reached at a light
    // of 0.625, and then partly towards the light colour. A side that faces the viewer has a light
    // of 0.75 and so gets the full main colour and about 34% of the light one.
    const Color tone = DICE.dark.mixed(DICE.main, std::min(1.0, light * 1.6)).mixed(DICE.light, light * 0.45);
    const Shape side = rectangle({-0.99, -0.99, 1.98, 1.98}, 0.26).bent(place);
    canvas.fill(side, down.y > 0.2 ? Paint(Paint::SLANTED, {tone.lighter(0.16), tone, tone.darker(0.12)}) : tone);
    canvas.line(rectangle({-0.9, -0.9, 1.8, 1.8}, 0.22).bent(place), half * 0.05,
                Color(DICE.light, 0.35 * light + 0.1));
    // The offsets are halved, so pips lie at 0.5 from the middle. A single pip is drawn larger.
    // Bending the discs with `place` flattens them along with a tilted side.
    for (int i = 0; i < pips; ++i) {
        const Point& pip = PIPS[pips - 1][i];
        canvas.fill(disc(pip * 0.5, pips == 1 ? 0.27 : 0.2).bent(place),
                    Color(0xFFF8EC).mixed(tone, 0.25 - 0.2 * light));
    }
}

void drawDie(Canvas& canvas, const Point& middle, double half, const Pose& pose) {
    // Opposite sides add up to seven and have negated `out` directions. `right` and `down` are
    // taken from the other two directions of the pose, so the pips turn together with the die.
    const struct {
        Vector out, right, down;
        int pips;
    } SIDES[] = {
        {pose.one, pose.two, pose.three, 1}, {pose.one * -1, pose.two * -1, pose.three, 6},
        {pose.two, pose.three, pose.one, 2}, {pose.two * -1, pose.three * -1, pose.one, 5},
        {pose.three, pose.one, pose.two, 3}, {pose.three * -1, pose.one * -1, pose.two, 4},
    };
    std::vector<Point> corners;
    for (const double a : {-1.0, 1.0})
        for (const double b : {-1.0, 1.0})
            for (const double c : {-1.0, 1.0}) {
                const Vector at = (pose.one * a + pose.two * b + pose.three * c) * (half * 0.93);
                corners.push_back({middle.x + at.x, middle.y + at.y});
            }
    // A side is visible if it faces the viewer; the small threshold drops sides seen edge-on. The
    // rims of all visible sides are drawn before the first side, because a later rim would run
    // across a neighbour that is already painted.
    for (const auto& [out, right, down, pips] : SIDES)
        if (out.z > 0.01) {
            const auto place = [&](Point p) {
                const Vector at = (out + right * p.x + down * p.y) * half;
                return Point{middle.x + at.x, middle.y + at.y};
            };
            canvas.rim(rectangle({-0.96, -0.96, 1.92, 1.92}, 0.2).bent(place), half * 0.05, DICE.edge);
        }
    // The die is convex, so its visible sides do not overlap and need no sorting by depth. At most
    // three of them pass the test.
    for (const auto& [out, right, down, pips] : SIDES)
        if (out.z > 0.01) drawSide(canvas, middle, half, out, right, down, pips);
}

/// A die that lies on the table with `pips` on its upper side, seen from above at an angle.
Pose lying(int pips, double yaw, double elevation) {
    constexpr Vector UP{0, 0, 1}, ACROSS{1, 0, 0}, AWAY{0, -1, 0};
    // Starts with the one facing the viewer, as if looking straight down on the table.
    Pose pose{UP, ACROSS, AWAY};
    // Entry n - 1 is the turn that brings the side with n pips to the top, so `pips` must be from
    // 1 to 6. For 2, the side that points to the right is turned by 90 degrees around AWAY and
    // then faces up.
    const std::pair<Vector, double> TURNS[] = {{ACROSS, 0},  {AWAY, 90},  {ACROSS, -90},
                                               {ACROSS, 90}, {AWAY, -90}, {ACROSS, 180}};
    const auto& [axis, degrees] = TURNS[pips - 1];
    // The order matters. The die is first turned to the wanted number, then spun on the table, and
    // tilted last; spinning after the tilt would make it lean sideways. An elevation of 90 means
    // no tilt, and 62 tilts it by 28 degrees, which brings the front into view.
    return pose.turned(axis, degrees).turned(UP, yaw).turned(ACROSS, 90 - elevation);
}

void drawDiceShadow(Canvas& canvas, const Point& middle, double half) {
    // Shifted to the lower right, in keeping with the light from the upper left in drawSide().
    canvas.shadow(ellipse({middle.x - half * 0.95, middle.y - half * 0.2, half * 2.1, half * 1.5}),
                  {half * 0.25, half * 0.3}, half * 0.5, {0x120602, 0.75});
}

Picture lyingDie(double size, int pips, double yaw, double elevation) {
    return {{size, size}, [=](Canvas& canvas) {
                // Slightly above and to the left of the centre, which leaves room for the shadow
                // on the other side.
                const Point middle{size * 0.48, size * 0.47};
                drawDiceShadow(canvas, middle, size * 0.3);
                drawDie(canvas, middle, size * 0.3, lying(pips, yaw, elevation));
            }};
}

std::vector<Picture> tumbling(double size, int frames) {
    std::vector<Picture> pictures;
    const double length = std::sqrt(0.36 + 0.49 + 0.15);
    // The frames share one full turn evenly. With 14 frames, each step is about 25.7 degrees and
    // the last frame stands at 334.3, so a repeat continues smoothly instead of showing the start
    // twice.
    for (int frame = 0; frame < frames; ++frame)
        pictures.push_back({{size, size}, [=](Canvas& canvas) {
                                const Point middle{size * 0.48, size * 0.47};
                                drawDiceShadow(canvas, {middle.x + 2, middle.y + 4}, size * 0.27);
                                // turned() needs an axis of length 1, hence the division by the
                                // length computed above. If the components are changed, the sum
                                // under that root must be changed with them.
                                const Vector axis = Vector{0.6, 0.7, std::sqrt(0.15)} * (1 / length);
                                drawDie(canvas, middle, size * 0.3,
                                        lying(3, 20, 62).turned(axis, frame * 360.0 / frames));
                            }});
    return pictures;
}

/// A flat die, for the print and the history.
void drawFlatDie(Canvas& canvas, const Box& box, int pips) {
    // The corners, edge and pips are all fractions of the width, so the same code serves the 18
    // wide dice on the felt and the 16 wide ones of the history.
    const Shape body = rectangle(box, box.width * 0.2);
    canvas.shadow(body, {0, 0.8}, 1.2, {BLACK, 0.6});
    canvas.fill(body, slanted({DICE.light, DICE.main, DICE.dark}));
    canvas.line(body, box.width * 0.04, DICE.edge);
    for (int i = 0; i < pips; ++i)
        canvas.fill(disc(box.centre() + PIPS[pips - 1][i] * (box.width * 0.26), box.width * 0.105), IVORY);
}

// ---------------------------------------------------------------- print on the felt

/// The stepped outline of Big 6 or Big 8. It follows the strips that are its hit areas.
Shape cornerPiece(bool isEight) {
    constexpr double RIGHT = 252;
    std::vector<Point> corners;
    // Walks along the upper edges of the strips from right to left. The left edge of one strip is
    // the starting point for the next, which gives the steps. The strips must therefore be named
    // in this order.
    for (double x = RIGHT; const char* strip : {"big_8_1", "big_8_2", "big_8_3", "big_8_4", "big_8_5"}) {
        const craps::Area& area = zone(strip).area;
        corners.push_back({x, area.y});
        corners.push_back({area.x, area.y});
        x = area.x;
    }
    // Both pieces use the same steps and are closed on different sides: Big 8 below them, Big 6
    // above. They share that border exactly, so no gap or overlap can appear between them.
    for (const Point& corner : isEight ? std::vector<Point>{{142, 439}, {RIGHT, 439}}
                                       : std::vector<Point>{{146, 354}, {153, 315}, {RIGHT, 315}})
        corners.push_back(corner);
    return polygon(corners);
}

// Gives the shape that is both printed and lit. Most zones are rounded rectangles, 1 inside their
// area so that neighbours stay apart. Big 6 is not handled here: callers use cornerPiece(false)
// for it.
Shape outlineOf(const Zone& zone) {
    const Box box = boxOf(zone.area);
    if (zone.name == "big_8") return cornerPiece(true);
    if (zone.name != "pass_line_vertical") return rectangle(box.inset(1), 4);
    // The pass line has a round corner.
    constexpr double ROUND = 36;
    return Shape::drawn([&](cairo_t* path) {
        cairo_move_to(path, box.x + 1, box.y + 1);
        cairo_line_to(path, box.right() - 1, box.y + 1);
        cairo_line_to(path, box.right() - 1, box.bottom() - 1);
        // Rounds the lower left corner: the curve leaves the bottom edge and meets the left edge
        // 36 above the corner. Closing the path then draws the rest of the left edge.
        cairo_curve_to(path, box.right() - ROUND * 0.6, box.bottom() - 1, box.x + 1, box.bottom() - ROUND * 0.4,
                       box.x + 1, box.bottom() - ROUND);
        cairo_close_path(path);
    });
}

// The last underscore in the prefixes matters. It leaves out "big_8" itself, which is printed like
// other zones, while the strips are hit areas without a print of their own.
bool isStrip(const Zone& zone) { return zone.name.starts_with("big_6_") || zone.name.starts_with("big_8_"); }

/// The highlight of a zone.
Picture lightOf(const Box& box, const Shape& outline) {
    return {{box.width, box.height}, [=](Canvas& canvas) {
                // The outline is in stage coordinates, but the picture begins at the corner of the
                // zone, so that corner is moved to the origin.
                const Shape shape = outline.moved(-box.x, -box.y);
                canvas.fill(shape, outward({0xFFFFFF, 0xFFF3C0, 0xFFD870}));
                canvas.line(shape, 2, WHITE);
            }};
}

struct Words {
    // `zone` must be a name from craps::ZONES, as printWords() looks it up with zone().
    const char *zone, *text;
    double size;
    /// The offset from the zone's centre, which leaves space for chips.
    Point aside;
    Color color = CREAM;
    double degrees = 0;
};

const Words WORDS[] = {
    {"dont_come", "DON'T COME", 16, {0, -11}},
    {"come", "COME", 34, {-20, 0}, ACCENT},
    {"dont_pass", "DON'T PASS BAR", 20, {-44, 0}},
    {"dont_pass_odds_horizontal", "DON'T PASS ODDS", 15, {-44, 0}, LINE},
    {"pass_line_horizontal", "PASS LINE", 32, {-30, 0}, ACCENT},
    {"pass_line_odds", "PASS LINE ODDS", 17, {-42, 0}, LINE},
    {"pass_line_vertical", "PASS LINE", 20, {}, ACCENT, -90},
    {"dont_pass_vertical", "DON'T PASS", 14, {}, CREAM, -90},
    {"dont_pass_odds_vertical", "DP ODDS", 13, {}, LINE, -90},
    {"seven_at_4_to_1", "SEVEN   4 TO 1", 19, {-18, 0}, ACCENT},
    {"any_7_1", "ANY CRAPS   7 TO 1", 17, {-24, 0}, ACCENT},
    {"horn_bet", "HORN", 17, {-22, 0}},
    {"whirl_bet", "WHIRL", 17, {-22, 0}},
    {"c_bet", "C", 26},
    {"c_n_e_bet", "C & E", 20},
    {"e_bet", "E", 26},
};

/// Pairs of dice and their payouts.
constexpr struct {
    const char* zone;
    int first, second;
    const char* pays;
} PAIRS[] = {
    {"pair_of_2s_7_1", 2, 2, "7 TO 1"},    {"pair_of_5s_7_1", 5, 5, "7 TO 1"},   {"pair_of_3s_9_1", 3, 3, "9 TO 1"},
    {"pair_of_4s_9_1", 4, 4, "9 TO 1"},    {"pair_of_1s_30_1", 1, 1, "30 TO 1"}, {"pair_of_6s_30_1", 6, 6, "30 TO 1"},
    {"one_and_two_15_1", 1, 2, "15 TO 1"}, {"five_and_6_15_1", 5, 6, "15 TO 1"},
};

/// The text follows from the zone's name: "four_lose_5_11" becomes LOSE and 5:11.
void printSmall(Canvas& canvas, const Zone& zone) {
    // Cuts off the number word: "four_lose_5_11" leaves "lose_5_11", from which the ratio "5_11"
    // is taken further down.
    const std::string name(zone.name), rest = name.substr(name.find('_') + 1);
    const Point middle = boxOf(zone.area).centre();
    const double width = zone.area.width - 6;
    const auto two = [&](const std::string& upper, const std::string& lower, const Color& color) {
        print(canvas, upper, {middle.x, middle.y - 7}, 10.5, width, color);
        print(canvas, lower, {middle.x, middle.y + 7}, 12.5, width, CREAM);
    };
    // Names without a ratio have to return before the last step. There, an underscore inside the
    // ratio is replaced by a colon, and a name like "four_lay" has none.
    if (rest == "lay" || rest == "buy") return print(canvas, rest == "lay" ? "LAY" : "BUY", middle, 14, width, CREAM);
    if (rest == "come_odds") return two("COME", "ODDS", ACCENT);
    if (rest == "dont_come_odds") return two("DON'T", "ODDS", LINE);
    std::string ratio = rest.substr(rest.find('_') + 1);
    ratio[ratio.find('_')] = ':';
    two(rest.starts_with("win") ? "WIN" : "LOSE", ratio, rest.starts_with("win") ? ACCENT : LINE);
}

/// The box of a number. The number is printed where come bets are placed after they have moved.
void drawNumber(Canvas& canvas, const std::string& digits, const Zone& lay, const Zone& win) {
    // Spans two columns, each as wide as the lay zone, from the top of that zone to the bottom of
    // the win zone. This relies on lay being the upper left zone and win reaching the lower end of
    // the box.
    const Box box{lay.area.x, lay.area.y, 2 * lay.area.width, win.area.y + win.area.height - lay.area.y};
    const Shape frame = rectangle(box.inset(0.5), 6);
    canvas.fill(frame, down({{0x3A1A0C, 0.55}, {0x5A2C14, 0.25}}));
    // The free space directly below the lay zone. The digits are fitted into it with a margin, so
    // "10" does not run into the neighbouring column.
    const Box waiting{lay.area.x, lay.area.y + lay.area.height, lay.area.width, 78};
    const Shape number = letters(digits, 52, TITLE_FONT).fitted(waiting.inset(5, 18));
    canvas.rim(number, 2, 0x3A1408);
    canvas.fill(number, down({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.line(frame, 2.4, down({BRASS.light, BRASS.main, BRASS.dark}));
}

void printField(Canvas& canvas) {
    const Box box = boxOf(zone("field").area);
    print(canvas, "FIELD", {box.x + 84, box.centre().y}, 30, 130, ACCENT);
    constexpr const char* TOTALS[] = {"2", "3", "4", "9", "10", "11", "12"};
    for (int i = 0; i < 7; ++i) {
        // The two ends, 2 and 12, pay more. They get a ring and move up by 5 to make room for the
        // word below: DOUBLE for index 0, TRIPLE for index 6.
        const bool isEnd = i == 0 || i == 6;
        const Point at{box.x + 196 + i * 44.0, box.centre().y - (isEnd ? 5 : 0)};
        if (isEnd) canvas.line(disc(at, 15), 2, LINE);
        print(canvas, TOTALS[i], at, isEnd ? 19 : 22, 26);
        if (isEnd) print(canvas, i ? "TRIPLE" : "DOUBLE", {at.x, at.y + 22}, 12, 56, LINE);
    }
}

void printWords(Canvas& canvas) {
    // The text may fill 86% of the side along which it runs: the width for level text, the height
    // of the zone when it is turned.
    for (const Words& words : WORDS) {
        const Box box = boxOf(zone(words.zone).area);
        print(canvas, words.text, box.centre() + words.aside, words.size,
              (words.degrees ? box.height : box.width) * 0.86, words.color, words.degrees);
    }
    for (const auto& [name, first, second, pays] : PAIRS) {
        const Box box = boxOf(zone(name).area);
        drawFlatDie(canvas, {box.x + 9, box.y + 6, 18, 18}, first);
        drawFlatDie(canvas, {box.x + 30, box.y + 6, 18, 18}, second);
        print(canvas, pays, {box.x + 34, box.bottom() - 9}, 11, 60, CREAM);
    }
    // Double six on the zones against the line: these bets are a push on a twelve.
    for (const Box& die : {Box(324, 275, 17, 17), Box(344, 275, 17, 17), Box(582, 371, 20, 20), Box(605, 371, 20, 20)})
        drawFlatDie(canvas, die, 6);
    // Both labels are placed from the bounding boxes of the stepped shapes, Big 6 from its top and
    // Big 8 from its bottom. That keeps them in the broad part, away from the steps.
    const Shape six = cornerPiece(false), eight = cornerPiece(true);
    print(canvas, "BIG 6", {six.box().x + 38, six.box().y + 30}, 20, 60, ACCENT, 0, TITLE_FONT);
    print(canvas, "BIG 8", {eight.box().x + 38, eight.box().bottom() - 23}, 20, 60, ACCENT, 0, TITLE_FONT);
}

/// A small sign with a brass edge.
void drawSign(Canvas& canvas, const Box& box, const std::string& text = "") {
    const Shape sign = rectangle(box, 8);
    canvas.shadow(sign, {0, 2}, 4, {BLACK, 0.5});
    canvas.fill(sign, down({0x2A120A, 0x4A2412}));
    canvas.line(sign, 2, down({BRASS.light, BRASS.main, BRASS.dark}));
    // Without a text only the empty plate is drawn, and the caller can print on it.
    if (!text.empty()) print(canvas, text, box.centre(), 15, box.width - 14, ACCENT);
}

void drawPrint(Canvas& canvas) {
    const Paint brass = down({BRASS.light, BRASS.main, BRASS.light, BRASS.main});
    // The strips are skipped, or their borders would show as lines across Big 8 and Big 6.
    for (const Zone& one : craps::ZONES) {
        if (isStrip(one)) continue;
        const Shape outline = outlineOf(one);
        canvas.fill(outline, Color(0x3A1A0C, 0.22));
        canvas.line(outline, 1.5, Color(LINE, 0.9));
    }
    // Big 6 has no single zone in the table, so it is drawn separately in the same colours.
    const Shape six = cornerPiece(false);
    canvas.fill(six, Color(0x3A1A0C, 0.22));
    canvas.line(six, 1.5, Color(LINE, 0.9));
    // Both parts of the pass line get a brass edge on top of the thin line from the loop, so this
    // has to come after it.
    const Shape edge = outlineOf(zone("pass_line_vertical"));
    canvas.line(edge, 2.4, brass);
    canvas.line(rectangle(boxOf(zone("pass_line_horizontal").area).inset(1), 4), 2.4, brass);

    constexpr std::pair<const char*, const char*> NUMBERS[] = {{"4", "four"},  {"5", "five"}, {"6", "six"},
                                                               {"8", "eight"}, {"9", "nine"}, {"10", "ten"}};
    for (const auto& [digits, word] : NUMBERS) {
        // Finds the first zone whose name begins with the number and the given kind, whatever
        // ratio follows: "four" and "win" match a name like "four_win_9_5". The inner parentheses
        // are needed, since `word` and "_" are both plain character pointers and cannot be added.
        // The stated return type avoids a copy of the zone.
        const auto starting = [&, word = word](const std::string& rest) -> const Zone& {
            return *std::find_if(craps::ZONES.begin(), craps::ZONES.end(),
                                 [&](const Zone& one) { return one.name.starts_with(word + ("_" + rest)); });
        };
        // The frame is filled first, because it would otherwise cover the small texts of the six
        // zones inside it.
        drawNumber(canvas, digits, starting("lay"), starting("win"));
        for (const char* kind : {"lay", "lose", "dont_come_odds", "come_odds", "buy", "win"})
            printSmall(canvas, starting(kind));
    }
    printField(canvas);
    printWords(canvas);
    // The two labels stand in the left part of this sign, and the space to their right stays
    // empty.
    drawSign(canvas, {880, 91, 150, 42});
    print(canvas, "MAX BET", {922, 105}, 12, 70, LINE);
    print(canvas, "MIN BET", {922, 123}, 12, 70, LINE);
    drawSign(canvas, {903, 136, 104, 32}, "RULES");
}

// ---------------------------------------------------------------- table

/// The wooden frame and the felt in the light of a lamp.
void drawTable(Canvas& canvas) {
    canvas.fill(rectangle(STAGE), down({WOOD.dark, WOOD.main, WOOD.dark, WOOD.edge}));
    canvas.grain(rectangle(STAGE), 0.12, 3);
    // The opening in the wood, with a wide curve at the lower left, like the corner of the pass
    // line, and a small one at the lower right.
    const Shape hole = Shape::drawn([](cairo_t* path) {
        constexpr double LEFT = 12, TOP = 61, RIGHT = 1060, BOTTOM = 539, ROUND = 56;
        cairo_move_to(path, LEFT, TOP);
        cairo_line_to(path, RIGHT, TOP);
        cairo_line_to(path, RIGHT, BOTTOM - 20);
        cairo_curve_to(path, RIGHT, BOTTOM - 8, RIGHT - 8, BOTTOM, RIGHT - 20, BOTTOM);
        cairo_line_to(path, LEFT + ROUND, BOTTOM);
        cairo_curve_to(path, LEFT + ROUND * 0.45, BOTTOM, LEFT, BOTTOM - ROUND * 0.45, LEFT, BOTTOM - ROUND);
        cairo_close_path(path);
    });
    canvas.shadow(hole, {0, 0}, 8, {BLACK, 0.8});
    drawFelt(canvas, hole, TABLE_CLOTH);
    // The lamp light is larger than the opening, so it is clipped to keep it off the wooden frame.
    canvas.within(hole, [&] {
        canvas.shine(1, [&] {
            canvas.fill(ellipse({-40, -260, 1180, 900}), outward({{0xFFB060, 0.42}, {0xE07828, 0.2}, {0xE07828, 0}}));
        });
    });
    // Comes after the light, so that the edge of the felt stays in shadow. The brass line is last
    // and covers the seam.
    canvas.inner(hole, {0, 0}, 22, {0x160602, 0.75});
    canvas.line(hole, 5, down({BRASS.light, BRASS.main, BRASS.dark}));
}

Picture headerBlocks() {
    return {
        {STAGE.width, 64}, [](Canvas& canvas) {
            const Shape bar = rectangle({0, 0, STAGE.width, 61});
            canvas.fill(bar, down({0x1A0806, 0x3A1810}));
            for (const double x : {107.0, 439.0, 760.0}) {
                // Each well starts 10 to the left of the listed position and is 220 wide, so the
                // first spans 97 to 317.
                const Shape well = rectangle({x - 10, 7, 220, 50}, 12);
                canvas.fill(well, down({0x0A0202, 0x200C08}));
                canvas.line(well, 1.5, Color(BRASS.main, 0.8));
            }
            canvas.fill(rectangle({0, 60, STAGE.width, 3}), across({BRASS.dark, BRASS.light, BRASS.main, BRASS.dark}));
        }};
}

Picture puck(bool isOn) {
    return {{42, 42}, [=](Canvas& canvas) {
                const Shape rim = disc({21, 20.5}, 19), face = disc({21, 20.5}, 14.5);
                canvas.shadow(rim, {0, 1}, 2, {BLACK, 0.7});
                canvas.fill(rim, isOn ? down({WHITE, 0xD8CFC0}) : down({0x5A5058, 0x1C161C}));
                canvas.bevel(rim, 2);
                canvas.line(face, 1.2, isOn ? Color(0xB09878) : Color(0x8A7E88));
                // The colour of the word changes with the face: dark on the light puck, cream on
                // the dark one.
                print(canvas, isOn ? "ON" : "OFF", {21, 20.5}, 13, 24, isOn ? INK : CREAM, 0, TITLE_FONT);
            }};
}

Picture plate(const Size& size, const std::string& title = "") {
    return {size, [=](Canvas& canvas) {
                // The inset leaves a margin for the shadow, which would be cut off at the edge of
                // the picture.
                const Shape body = rectangle(Box(size).inset(3), 12);
                canvas.shadow(body, {0, 1}, 3, {BLACK, 0.6});
                canvas.fill(body, down({{0x2A100A, 0.92}, {0x120604, 0.92}}));
                canvas.line(body, 2, down({BRASS.light, BRASS.main, BRASS.dark}));
                if (!title.empty()) print(canvas, title, {size.width / 2, 24}, 14, size.width - 16, ACCENT);
            }};
}

// The text is a raw string with markup, so quotes need no escapes and line breaks are part of it.
// The payouts are written by hand, just like those in WORDS and PAIRS. If a payout of the game
// changes, all of these must be changed together.
constexpr const char* RULES =
    R"(<p>You roll two dice yourself. Choose a chip, tap the felt where you want to bet, and press ROLL.
Each win is rounded down to whole chips.</p>
<h2>The pass line</h2>
<p>A round begins with the come-out roll, which needs a bet on the pass line or against it. With 7 or 11 the line wins,
with 2, 3 or 12 it loses. Any other number is the point: the puck shows it. From then on the line wins when the point
comes again before a 7. Don't pass wins and loses the other way round; with a 12 on the come-out roll it comes back.</p>
<h2>Come bets</h2>
<p>Once there is a point, come and don't come are lines of their own: they begin with the next roll, and travel to the
number that is rolled.</p>
<h2>Odds</h2>
<p>Behind each of these bets you can lay odds, from as much as the bet itself up to twice as much. They pay what the dice
are worth, and the house keeps nothing.</p>
<table>
<tr><th>Bet</th><th>Wins with</th><th>Pays</th></tr>
<tr><td>Pass line, come</td><td></td><td>1:1</td></tr>
<tr><td>Don't pass, don't come</td><td></td><td>1:1</td></tr>
<tr><td>Odds on 4, 10</td><td>the number</td><td>2:1</td></tr>
<tr><td>Odds on 5, 9</td><td>the number</td><td>3:2</td></tr>
<tr><td>Odds on 6, 8</td><td>the number</td><td>6:5</td></tr>
<tr><td>Odds against them</td><td>a 7</td><td>1:2, 2:3, 5:6</td></tr>
<tr><td>Big 6, Big 8</td><td>the number</td><td>1:1</td></tr>
</table>
<h2>The number boxes</h2>
<p>These bets are decided by their number or a 7. Win and lose bets go on playing after a win.</p>
<table>
<tr><th>Bet</th><th>4, 10</th><th>5, 9</th><th>6, 8</th></tr>
<tr><td>Win: the number before a 7</td><td>9:5</td><td>7:5</td><td>7:6</td></tr>
<tr><td>Lose: a 7 before the number</td><td>5:11</td><td>5:8</td><td>4:5</td></tr>
<tr><td>Buy, less 5% of the win</td><td>2:1</td><td>3:2</td><td>6:5</td></tr>
<tr><td>Lay, less 5% of the win</td><td>1:2</td><td>2:3</td><td>5:6</td></tr>
</table>
<h2>Hard ways</h2>
<p>The number must come as a pair, before a 7 and before it comes any other way.</p>
<table>
<tr><th>Bet</th><th>Pays</th></tr>
<tr><td>Hard 4, hard 10</td><td>7:1</td></tr>
<tr><td>Hard 6, hard 8</td><td>9:1</td></tr>
</table>
<h2>One roll</h2>
<table>
<tr><th>Bet</th><th>Wins with</th><th>Pays</th></tr>
<tr><td>Field</td><td>3, 4, 9, 10, 11</td><td>1:1</td></tr>
<tr><td></td><td>2; 12</td><td>2:1; 3:1</td></tr>
<tr><td>Seven</td><td>7</td><td>4:1</td></tr>
<tr><td>Any craps, C</td><td>2, 3, 12</td><td>7:1</td></tr>
<tr><td>A pair of ones or sixes</td><td>2; 12</td><td>30:1</td></tr>
<tr><td>One and two, five and six, E</td><td>3; 11</td><td>15:1</td></tr>
<tr><td>C &amp; E</td><td>2, 3, 12; 11</td><td>3:1; 7:1</td></tr>
<tr><td>Horn</td><td>2, 12; 3, 11</td><td>27:4; 3:1</td></tr>
<tr><td>Whirl, which a 7 gives back</td><td>2, 12; 3, 11</td><td>26:5; 11:5</td></tr>
</table>
<h2>Taking bets back</h2>
<p>UNDO takes back the last chip that may come down, CLEAR all of them. The pass line with a point, and come bets that
have travelled, stay until they are decided.</p>
)";

}  // namespace

void draw(Album& album) {
    const std::string folder = PACKAGES + "games/craps/craps/textures/";
    Atlas& ground = album.atlas(folder + "craps_table", SOFT);
    // drawTable() has the signature of a drawing, so it is passed directly and paints the whole
    // stage.
    ground.add("BrownBG", {STAGE, drawTable});
    ground.add("GreyBG", {{71, 40}, [](Canvas& canvas) {
                              canvas.fill(rectangle(Size{71, 40}), outward({0xF0F0F0, 0xC8C8C8, 0x909090}));
                          }});

    Atlas& lights = album.atlas(folder + "craps_lights", SOFT);
    // Strips light up as their plain rectangle, other zones in the shape that is printed on the
    // felt. The game's table also supplies the name of each picture.
    for (const Zone& one : craps::ZONES)
        lights.add(std::string(one.picture),
                   lightOf(boxOf(one.area), isStrip(one) ? rectangle(boxOf(one.area)) : outlineOf(one)));
    // Not part of the loop, since Big 6 as a whole is a separate area outside the table of zones.
    lights.add("big_6", lightOf(boxOf(craps::BIG_6), cornerPiece(false)));

    Atlas& atlas = album.atlas(folder + "craps");
    atlas.add("table", {{STAGE.width, 475}, [](Canvas& canvas) {
                            // The print uses stage coordinates, but this picture starts at
                            // PRINT_TOP. The shift moves a point at y = 100 to 35; with a height
                            // of 475, the picture covers the stage from 65 to 540.
                            cairo_translate(canvas.context(), 0, -PRINT_TOP);
                            drawPrint(canvas);
                        }});
    atlas.add("header_blocks", headerBlocks());
    atlas.add("pointMarker_on", puck(true));
    atlas.add("pointMarker_off", puck(false));
    for (int pips = 1; pips <= 6; ++pips) {
        const std::string number = std::to_string(pips);
        // The capture by value keeps the number of this pass, while the loop variable goes on
        // changing.
        atlas.add("hd" + number, {{17, 17}, [=](Canvas& canvas) { drawFlatDie(canvas, {0.5, 0.5, 16, 16}, pips); }});
        // The two dice of a pair are spun in opposite directions, so that they do not look like
        // copies when they lie side by side. The large ones are seen from a steeper angle, 70
        // instead of 62 degrees.
        atlas.add("DiceA-" + number, lyingDie(54, pips, 24, 62));
        atlas.add("DiceB-" + number, lyingDie(54, pips, -17, 62));
        atlas.add("Dice-Big-A-" + number, lyingDie(98, pips, 12, 70));
        atlas.add("Dice-Big-B-" + number, lyingDie(98, pips, -10, 70));
    }
    // The same size as DiceA and DiceB, so a rolling die can be replaced by a lying one without a
    // jump in scale.
    atlas.add("roll_anim_", tumbling(54, 14));
    atlas.add("big_dice_mask", plate({286, 98}));
    atlas.add("roll_history_bg", plate({71, 342}, "ROLLS"));
    atlas.add("roll_btn", button({72, 48}, GREEN, "ROLL"));
    atlas.add("undo_btn", button({66, 44}, BLUE, "UNDO"));
    atlas.add("clear_btn", button({66, 44}, RED, "CLEAR"));
    atlas.add("bg_toggle_btn", roundButton(44, PURPLE, suit(Suit::DIAMONDS)));
    atlas.add("Craps_controls_chipsBtn_", chips({42, 34}, {10000, 5000, 1000, 500, 100, 25, 10, 5, 1, 0.5}));
    addTableButtons(atlas, GameStyle::house());
    addRules(album, "craps", "Craps", RULES);
}
