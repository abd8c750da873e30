/*
 * Paints the layers of the wheel as separate pictures: the bowl, the rotor with the numbers, the
 * reflections, the coloured plates and the ball. A list of numbers goes through rotor() to
 * drawPockets(), where the place in the list decides the angle, and drawTurret() then covers the
 * centre. The ball is drawn from a Stand, and landing() turns a list of jumps into one Stand for
 * each frame. Angles run clockwise from the top in degrees, and the radii below serve both the
 * wheel and the ball.
 */
#include <cmath>

#include "content/kit.h"
#include "src/roulette/BetZone.h"

using namespace content;

// Both roulette wheels and the ball. All pictures are squares with the hub at the centre, so that they rotate around
// the same point. The bowl and the reflections don't rotate. The light on the rotating parts must be the same on all
// sides.

namespace {

constexpr Size SQUARE{410, 410};
constexpr Point HUB{205, 205};
/// Radii, from the edge of the bowl inwards.
constexpr double BOWL = 197, TRACK = 172, ROTOR = 143, POCKETS = 119, CONE = 95;
// In its pocket the ball lies halfway between POCKETS and CONE: (119 + 95) / 2 = 107. On the track
// its edge reaches 161 + 7 = 168 and stays inside TRACK. Change these together with the radii
// above.
constexpr double BALL_ON_TRACK = 161, BALL_IN_POCKET = 107, BALL = 7;

constexpr Tint MAHOGANY{0xB4633A, 0x7A3320, 0x471712, 0x1E0808};
constexpr Color POCKET_GREEN = 0x0F7A3C, POCKET_RED = 0xB3141E, POCKET_BLACK = 0x17131C;

/// The numbers in clockwise order. 37 is the double zero.
const std::vector<int> EUROPEAN{0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
                                5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26};
// The double zero has index 19 of 38, so it lies opposite the zero: 19 * 360 / 38 = 180 degrees.
const std::vector<int> AMERICAN{0,  28, 9,  26, 30, 11, 7, 20, 32, 17, 5, 22, 34, 15, 3, 24, 36, 13, 1,
                                37, 27, 10, 25, 29, 12, 8, 19, 31, 18, 6, 21, 33, 16, 4, 23, 35, 14, 2};

Color pocketColor(int number) {
    const std::string color = roulette::colorOf(number);
    return color == "green" ? POCKET_GREEN : color == "red" ? POCKET_RED : POCKET_BLACK;
}

// Three strokes on the same circle, from wide to narrow. The dark edge stays visible for 0.8 on
// both sides of the main colour, and a light line runs along the middle.
void brassRing(Canvas& canvas, double radius, double width) {
    canvas.line(disc(HUB, radius), width + 1.6, BRASS.edge);
    canvas.line(disc(HUB, radius), width, BRASS.main);
    canvas.line(disc(HUB, radius), width * 0.35, BRASS.light);
}

/// Alternating rays of darker and lighter wood.
void veneer(Canvas& canvas, double outer, double inner, int pieces) {
    // Each slice covers only the first half of its step, and this base shows in the other half.
    // `pieces` should be even; with an odd number the last and the first slice would both be dark.
    canvas.fill(ring(HUB, outer, inner), MAHOGANY.main);
    for (int i = 0; i < pieces; ++i)
        canvas.fill(slice(HUB, outer, inner, i * 360.0 / pieces, (i + 0.5) * 360.0 / pieces),
                    Color(i % 2 ? MAHOGANY.light : MAHOGANY.dark, 0.35));
    canvas.grain(ring(HUB, outer, inner), 0.12, 2);
}

// ---------------------------------------------------------------- the wheel

Picture bowl() {
    return {SQUARE, [](Canvas& canvas) {
                const Shape whole = disc(HUB, BOWL);
                // The bowl doesn't turn, so its shadow may fall downwards. On the rotor the
                // shadows have no offset.
                canvas.shadow(whole, {0, 4}, 9, {BLACK, 0.75});
                veneer(canvas, BOWL, TRACK, 48);
                canvas.inner(whole, {0, 0}, 10, {0x1E0808, 0.9});
                brassRing(canvas, BOWL - 1.5, 3.5);
                const Shape track = disc(HUB, TRACK);
                canvas.fill(track, outward({0x2A0D0B, 0x4A1A12, 0x8A4428, 0x5A2217}));
                canvas.inner(track, {0, 0}, 9, {BLACK, 0.7});
                brassRing(canvas, TRACK, 2.5);
                for (int i = 0; i < 8; ++i) {
                    const double length = i % 2 ? 15 : 9, width = i % 2 ? 5 : 8;
                    const Shape fret = polygon({{0, -width / 2}, {length / 2, 0}, {0, width / 2}, {-length / 2, 0}})
                                           .turned(i * 45)
                                           .moved(around(HUB, 151, i * 45 + 22.5));
                    canvas.shadow(fret, {0, 1.5}, 2, {BLACK, 0.8});
                    canvas.fill(fret, slanted({BRASS.light, BRASS.main, BRASS.dark}));
                }
            }};
}

void drawPockets(Canvas& canvas, const std::vector<int>& numbers, double start) {
    const double step = 360.0 / double(numbers.size());
    for (size_t i = 0; i < numbers.size(); ++i) {
        // With 37 numbers a pocket is 9.73 degrees wide. If `start` is 0, the second one is
        // centred at 9.73 and reaches from 4.86 to 14.59.
        const double middle = start + double(i) * step;
        const Color color = pocketColor(numbers[i]);
        canvas.fill(slice(HUB, ROTOR, POCKETS, middle - step / 2, middle + step / 2), color);
        canvas.fill(slice(HUB, POCKETS, CONE, middle - step / 2, middle + step / 2), color.darker(0.45));
        const std::string text = numbers[i] == 37 ? "00" : std::to_string(numbers[i]);
        canvas.fill(letters(text, 17, "URW Gothic Semi-Bold").turned(middle).moved(around(HUB, 131, middle)), 0xFFF6E0);
    }
    // A shadow makes the pockets look deeper than the numbers.
    canvas.inner(disc(HUB, POCKETS), {0, 0}, 7, {BLACK, 0.85});
    canvas.inner(disc(HUB, ROTOR), {0, 0}, 4, {BLACK, 0.5});
    // The frets lie on the borders, half a step after each number. They need a loop of their own:
    // drawn together with the slices, half of a fret would be covered by the next pocket, and the
    // shadows above would darken them.
    for (size_t i = 0; i < numbers.size(); ++i) {
        const double edge = start + (double(i) + 0.5) * step;
        const Shape fret = polygon({around(HUB, ROTOR, edge), around(HUB, CONE, edge)});
        canvas.line(fret, 2.6, Color(BLACK, 0.55));
        canvas.line(fret, 1.4, BRASS.light);
    }
    brassRing(canvas, ROTOR, 2.5);
    brassRing(canvas, POCKETS, 1.2);
}

/// The handle in the centre. Its four arms make the rotation visible.
void drawTurret(Canvas& canvas) {
    // Fills the whole disc inside CONE and covers what drawPockets() shaded there, so the turret
    // has to be drawn after the pockets.
    veneer(canvas, CONE, 0, 24);
    canvas.fill(disc(HUB, CONE), outward({{0xFFB070, 0.35}, {0x7A3320, 0}, {0x1E0808, 0.75}}));
    for (int i = 0; i < 16; ++i) {
        const Shape inlay =
            polygon({{0, -13}, {4, 0}, {0, 13}, {-4, 0}}).turned(i * 22.5).moved(around(HUB, 74, i * 22.5));
        canvas.fill(inlay, i % 2 ? BRASS.main : Color(0xF3E3C0));
        canvas.line(inlay, 0.8, BRASS.edge);
    }
    brassRing(canvas, CONE, 3);
    brassRing(canvas, 54, 2);
    for (int i = 0; i < 4; ++i) {
        // Lies from 48 to 8 above the origin, so that the turn swings it round that point before
        // it is moved to the hub. The domes drawn later hide the inner ends.
        const Shape arm = rectangle({-3.5, -48, 7, 40}, 3).turned(i * 90).moved(HUB);
        canvas.shadow(arm, {0, 0}, 4, {BLACK, 0.8});
        canvas.fill(arm, BRASS.main);
        canvas.line(arm, 1, BRASS.edge);
        const Shape knob = disc(around(HUB, 47, i * 90), 8);
        canvas.shadow(knob, {0, 0}, 4, {BLACK, 0.8});
        canvas.fill(knob, outward({WHITE, BRASS.light, BRASS.main, BRASS.dark}));
        canvas.line(knob, 0.8, BRASS.edge);
    }
    // From large to small, because a larger dome would cover the smaller ones.
    for (const double radius : {22.0, 14.0, 7.0}) {
        const Shape dome = disc(HUB, radius);
        canvas.shadow(dome, {0, 0}, 4, {BLACK, 0.7});
        canvas.fill(dome, outward({BRASS.light, BRASS.light, BRASS.main, BRASS.dark}));
        canvas.line(dome, 0.8, BRASS.edge);
    }
}

Picture rotor(const std::vector<int>& numbers, double start) {
    return {SQUARE, [=](Canvas& canvas) {
                canvas.shadow(disc(HUB, ROTOR), {0, 0}, 8, {BLACK, 0.9});
                drawPockets(canvas, numbers, start);
                drawTurret(canvas);
            }};
}

/// The reflections on wood and brass. They don't rotate with the wheel.
Picture light() {
    return {SQUARE, [](Canvas& canvas) {
                const Shape whole = disc(HUB, BOWL);
                canvas.fill(whole, slanted({{WHITE, 0.2}, {WHITE, 0.03}, {BLACK, 0.02}, {BLACK, 0.34}}));
                const auto glint = [&](double outer, double inner, double at, double width, double strength) {
                    // Nine slices with the same middle grow from a ninth of `width` to all of it.
                    // They all overlap in the middle and only the last one reaches the ends, which
                    // makes the glint fade out.
                    for (int i = 1; i <= 9; ++i)
                        canvas.fill(slice(HUB, outer, inner, at - width * i / 9, at + width * i / 9),
                                    Color(WHITE, strength / 9));
                };
                glint(BOWL - 5, TRACK + 3, -38, 34, 0.5);
                glint(BOWL - 5, TRACK + 3, 150, 22, 0.25);
                glint(TRACK - 4, ROTOR + 3, -38, 22, 0.3);
                glint(CONE - 4, 26, -40, 20, 0.28);
                glint(CONE - 4, 26, 142, 14, 0.14);
            }};
}

Picture plate(const Tint& tint) {
    constexpr Size SIZE{196, 196};
    return {SIZE, [=](Canvas& canvas) {
                const Point middle{98, 98};
                const Shape body = disc(middle, 90);
                canvas.shadow(body, {0, 3}, 6, {BLACK, 0.8});
                canvas.fill(body, outward({tint.main, tint.main, tint.dark}));
                canvas.inner(body, {0, -6}, 14, Color(tint.edge, 0.8));
                // The highlight is wider than the upper part of the plate and begins above the
                // picture. Without this limit it would shine beyond the edge.
                canvas.within(body, [&] {
                    canvas.fill(ellipse({14, -30, 168, 112}), down({Color(WHITE, 0.28), Color(WHITE, 0.03)}));
                });
                metalEdging(canvas, body, 6, BRASS);
                canvas.line(disc(middle, 82), 1, Color(BRASS.light, 0.7));
            }};
}

// ---------------------------------------------------------------- the ball

struct Stand {
    /// In degrees clockwise from the top.
    double angle = 0, radius = BALL_IN_POCKET;
    /// The height above the wheel, and the length of the motion blur in degrees.
    double height = 0, trail = 0;
};

void drawBall(Canvas& canvas, const Stand& stand) {
    constexpr int STEPS = 8;
    // Painted from the far end towards the ball, so that the stronger copies lie on top. The
    // eighth has radius 4.2 and opacity 0.03, the first 6.65 and 0.27.
    for (int i = STEPS; i > 0; --i)
        if (stand.trail > 0.5)
            canvas.fill(disc(around(HUB, stand.radius, stand.angle - stand.trail * i / STEPS), BALL * (1 - 0.05 * i)),
                        Color(0xFFF3DC, 0.3 * (1 - double(i) / (STEPS + 1))));
    const Point place = around(HUB, stand.radius, stand.angle);
    // A raised ball is larger and its shadow moves away from it. At height 15 the radius is 9.6
    // instead of 7, and the shadow is shifted by 3.75 and 6.75.
    const double radius = BALL * (1 + stand.height * 0.025);
    canvas.shadow(disc(place, radius), {stand.height * 0.25, 1.5 + stand.height * 0.35}, 2.5, {BLACK, 0.7});
    canvas.fill(disc(place, radius), outward({WHITE, WHITE, 0xF1E6D2, 0xB9A88E}));
    canvas.fill(disc(place - Point{radius * 0.3, radius * 0.35}, radius * 0.28), WHITE);
}

Picture ball(const Stand& stand) {
    return {SQUARE, [=](Canvas& canvas) { drawBall(canvas, stand); }};
}

/// A jump of the ball from one pocket to another. `to` is an angle in degrees.
struct Hop {
    double seconds, to, height;
};

/// The animation of the ball from its track into the pocket at the top. It starts 75 degrees before the top with the
/// ball's speed relative to the wheel, hits the frets and jumps until it lies in the pocket.
std::vector<Picture> landing(double firstStrike, const std::vector<Hop>& hops) {
    // FRAMES is the rate per second, not a count. It is a double, so that frame / FRAMES keeps its
    // fraction.
    constexpr double FRAMES = 78, START = -75, SPEED = 270, FALL = 0.36;
    std::vector<Picture> frames;
    for (int frame = 0; frame < int(FALL * FRAMES); ++frame) {
        const double time = frame / FRAMES, share = time / FALL, way = firstStrike - START;
        // Starts with `SPEED` and covers the rest of the way by the end.
        const double angle = START + SPEED * time + (way - SPEED * FALL) * share * share;
        // The derivative of the angle, which falls from 270 to 80 in the same example. The trail
        // starts at 270 / 27 = 10, as in "SpinFixRotation". For a first strike before -26.4 the
        // speed would end below zero, hence the limit for the trail.
        const double speed = SPEED + 2 * (way - SPEED * FALL) * share / FALL;
        frames.push_back(ball({angle, BALL_ON_TRACK - (BALL_ON_TRACK - BALL_IN_POCKET) * std::pow(share, 2.2), 0,
                               std::max(0.0, speed / 27)}));
    }
    double from = firstStrike;
    for (const Hop& hop : hops) {
        for (int frame = 0; frame < int(hop.seconds * FRAMES); ++frame) {
            // `rise` goes from 0 to 1 in the middle of the jump and back. At the top of a jump of
            // height 15 the radius is 107 + 9 = 116, still inside POCKETS.
            const double share = frame / (hop.seconds * FRAMES), rise = 4 * share * (1 - share);
            frames.push_back(ball({from + (hop.to - from) * share, BALL_IN_POCKET + hop.height * 0.6 * rise,
                                   hop.height * rise, std::abs(hop.to - from) * 0.15 * (1 - share)}));
        }
        from = hop.to;
    }
    // The loops stop just before share 1, so this frame completes the last jump. It shows the ball
    // at angle 0, so the last hop must have 0 as `to`, or the ball would skip sideways.
    frames.push_back(ball({}));
    return frames;
}

}  // namespace

void draw(Album& album) {
    const auto addWheel = [&](const std::string& package, const std::string& name, const Picture& picture) {
        Atlas& atlas = album.atlas(PACKAGES + "games/roulette/" + package + "/textures/wheel");
        atlas.add("Roulette_wheel_mc", bowl());
        atlas.add(name, picture);
        // Both wheels get this picture, although the key begins with "am_".
        atlas.add("am_roulette_wheel_shadow", light());
        atlas.add("Roulette_wheel_blackwin", plate({0x5A5266, 0x241E2C, 0x0E0A14, 0x000000}));
        atlas.add("Roulette_wheel_redwin", plate({0xFF7A5A, 0xB3141E, 0x6E0A14, 0x2E0208}));
        atlas.add("Roulette_wheel_greenwin", plate({0x7BE08A, 0x0F7A3C, 0x07482A, 0x02200F}));
        atlas.add("final_ball_rotational_axis", ball({}));
        atlas.add("SpinFixRotation", ball({0, BALL_ON_TRACK, 0, 10}));
        // 9.7 degrees is about one European pocket. This ball jumps over the top pocket into the
        // next one and comes back; the other lands one pocket short and then jumps forward. The
        // seconds are equal, so both animations have 96 frames.
        atlas.add("A_ball_anims_", landing(-12, {{0.34, 9.7, 15}, {0.26, 0, 8}, {0.16, 1.4, 2.5}, {0.12, 0, 1}}));
        atlas.add("B_ball_anims_", landing(-21, {{0.34, -9.7, 17}, {0.26, 0, 11}, {0.16, -1.4, 3}, {0.12, 0, 1}}));
    };
    addWheel("european", "Roulette_wheel_top", rotor(EUROPEAN, 0));
    // Here the zero lies 14 degrees before the top, and the other numbers shift with it.
    addWheel("american", "Am_roulette_wheel_base", rotor(AMERICAN, -14));
}
