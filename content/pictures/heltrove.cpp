/*
 * Describes a complete slot title to makeSlotTitle: texts, colours, music and the functions that
 * paint its symbols, background and frame. The symbol functions draw around the origin and take a
 * swing, where 0 is the resting pose and the sign gives the direction of the movement. They paint
 * from back to front, and parts that belong together go through the same small transformation, so
 * they move as one piece. The scenery and frame functions work in the coordinates of the whole
 * stage instead.
 */
#include "content/pictures/heltrove.h"

#include <cmath>

using namespace heltrove;

// The slot title Heltrove. Theme: a gold mine in a canyon.

namespace {

// ---------------------------------------------------------------- symbols

void horseshoe(Canvas& canvas, double swing) {
    // Both the shoe and its holes pass through this, so the holes stay in place when the shoe
    // turns around the origin.
    const auto hang = [&](const Shape& shape) { return shape.turned(swing * 12); };
    // One closed path: up the outer side and down again, then back along the inner side, which
    // leaves the opening at the bottom.
    const Shape shoe = hang(Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -30, 54);
        cairo_curve_to(context, -66, 4, -44, -56, 0, -56);
        cairo_curve_to(context, 44, -56, 66, 4, 30, 54);
        cairo_line_to(context, 10, 48);
        cairo_curve_to(context, 38, 4, 24, -30, 0, -30);
        cairo_curve_to(context, -24, -30, -38, 4, -10, 48);
        cairo_close_path(context);
    }));
    drawBody(canvas, shoe, STEEL, 0);
    // Four positions are listed for the right half, and side mirrors them to give eight holes.
    // They are mirrored before the turn, since mirroring afterwards would turn the two halves in
    // opposite directions.
    for (const int side : {-1, 1})
        for (const auto& [x, y] : {std::pair{29, 32}, {38, 10}, {34, -16}, {16, -37}})
            canvas.fill(hang(rectangle({side * double(x) - 3.5, y - 3.5, 7, 7}, 2)), STEEL.edge);
}

void boot(Canvas& canvas, double swing) {
    const auto tap = [&](const Shape& shape) {
        // Moves the point (-36, 54) at the heel to the origin, turns, and moves back, so the boot
        // pivots on its heel. The absolute value makes it turn the same way for either sign of
        // swing.
        return shape.moved(36, -54).turned(-std::abs(swing) * 7).moved(-36, 54);
    };
    // The spur and the heel come before the leather, which covers the places where they are
    // attached.
    drawBody(canvas, tap(star({-48, 38}, 14, 8, 0.6).turned(0)), GOLD, 0);
    drawBody(canvas, tap(polygon({{-38, 40}, {-14, 40}, {-16, 58}, {-36, 58}})), TIMBER, 0);
    const Shape leather = tap(smooth({{-36, -54},
                                      {-18, -46},
                                      {0, -56},
                                      {2, -30},
                                      {4, 2},
                                      {30, 12},
                                      {50, 26},
                                      {54, 42},
                                      {40, 50},
                                      {8, 50},
                                      {-10, 44},
                                      {-38, 44},
                                      {-36, 16},
                                      {-32, -12}}));
    drawBody(canvas, leather, HIDE, 0);
    // The toe cap and the strap extend beyond the boot, the cap to x = 70 for instance, and are
    // cut off at the leather's outline.
    canvas.within(leather, [&] {
        canvas.fill(tap(smooth({{44, 12}, {70, 20}, {66, 60}, {30, 56}, {34, 32}})), HIDE.dark);
        canvas.fill(tap(rectangle({-50, -2, 80, 9}).turned(6)), POWDER.main);
        drawTitle(canvas, tap(star({-17, -24}, 13)), GOLD, 1.4);
    });
    // The outline is drawn again because the decorations have painted over its inner half.
    canvas.line(leather, 1.8, HIDE.edge);
}

void gem(Canvas& canvas, double swing) {
    // Only the inner corners of the facets move, while the stone's outline stands still, so the
    // gem seems to catch the light from another side. A swing of 1 moves the corner at -16 to -8.
    const double shift = swing * 8;
    drawBody(canvas, polygon({{-32, -40}, {32, -40}, {56, -10}, {0, 52}, {-56, -10}}), AMETHYST, 0);
    // Neighbouring facets repeat the same corner expressions, so they must be changed together or
    // gaps open between them. Two areas, at the lower left and the upper right, have no facet of
    // their own and show the body below.
    const auto facet = [&](const std::vector<Point>& corners, const Color& color) {
        canvas.fill(polygon(corners), color);
        canvas.line(polygon(corners), 1.4, Color(AMETHYST.edge, 0.55));
    };
    facet({{-32, -40}, {-16 + shift, -10}, {-56, -10}}, AMETHYST.light);
    facet({{-32, -40}, {shift, -40}, {-16 + shift, -10}}, WHITE);
    facet({{shift, -40}, {18 + shift, -10}, {-16 + shift, -10}}, AMETHYST.light);
    facet({{32, -40}, {18 + shift, -10}, {shift, -40}}, AMETHYST.main.lighter(0.3));
    facet({{-16 + shift, -10}, {18 + shift, -10}, {0, 52}}, AMETHYST.main.lighter(0.15));
    facet({{18 + shift, -10}, {56, -10}, {0, 52}}, AMETHYST.dark);
}

void mineCart(Canvas& canvas, double swing) {
    const auto roll = [&](const Shape& shape) { return shape.turned(swing * 5); };
    constexpr Point ORE[] = {{-34, -18}, {-14, -22}, {10, -22}, {32, -18}, {-24, -34}, {0, -40}, {22, -34}};
    // drawNugget needs a point, while roll works on shapes. A small disc is rolled instead, and
    // the centre of its box is the rolled point. The remainder by 3 makes the lumps jump by 0, 3
    // or 6 at a swing of 1.
    for (int lump = 0; lump < 7; ++lump)
        drawNugget(canvas, roll(disc(ORE[lump] + Point{0, -std::abs(swing) * (lump % 3) * 3}, 1)).box().centre(),
                   15 + lump % 2 * 3, lump);
    // The ore and the wheels are painted before the cart's body, which hides the lower part of the
    // ore and the tops of the wheels.
    for (const double x : {-25.0, 25.0}) {
        drawBody(canvas, roll(disc({x, 45}, 14)), STEEL, 0);
        // Three bars through the hub, 60 degrees apart, look like six spokes. Each bar is turned
        // around the origin first and then moved to the wheel, because in the other order it would
        // circle around the cart's middle.
        for (int spoke = 0; spoke < 3; ++spoke)
            canvas.fill(rectangle({-1.8, -11, 3.6, 22})
                            .turned(spoke * 60 + swing * 90)
                            .moved(roll(disc({x, 45}, 1)).box().centre()),
                        STEEL.edge);
    }
    drawBody(canvas, roll(polygon({{-54, -14}, {54, -14}, {38, 38}, {-38, 38}})), IRON, 0.4);
    drawBody(canvas, roll(rectangle({-58, -20, 116, 12}, 4)), STEEL, 0);
    for (const double x : {-26.0, 0.0, 26.0}) {
        canvas.fill(roll(disc({x, 2}, 3.4)), STEEL.light);
        canvas.fill(roll(disc({x * 0.85, 28}, 3.4)), STEEL.light);
    }
    drawBody(canvas, roll(rectangle({-18, 8, 36, 14}, 3)), POWDER, 0);
}

void mule(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        // The ear is turned at its root, moved to the head, and mirrored last. Mirroring reverses
        // a turn, so the swing is multiplied by side to make both ears sway the same way: at a
        // swing of 1 they stand at 31 and -13 degrees instead of 22 and -22.
        const auto ear = [&](const Shape& shape) {
            return shape.turned(22 + side * swing * 9).moved(20, -26).scaled(side, 1);
        };
        drawBody(canvas, ear(smooth({{-10, 4}, {-9, -24}, {0, -40}, {9, -24}, {10, 4}})), MULE, 0);
        canvas.fill(ear(smooth({{-5, 0}, {-4, -20}, {0, -30}, {4, -20}, {5, 0}})), 0xE8948C);
    }
    // The head covers the roots of the ears, and the forelock after it lies on top of both.
    drawBody(canvas, smooth({{-28, -20}, {0, -40}, {28, -20}, {26, 10}, {20, 30}, {-20, 30}, {-26, 10}}), MULE, 0);
    drawBody(canvas, smooth({{-9, -28}, {-10, -44}, {0, -52}, {10, -44}, {9, -28}, {4, -14}, {-4, -14}}), TIMBER, 0);
    const Shape muzzle = smooth({{-28, 22}, {0, 8}, {28, 22}, {30, 42}, {0, 58}, {-30, 42}});
    drawBody(canvas, muzzle, BEARD, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(ellipse({side * 13.0 - 5, 22, 10, 7}), MULE.edge);
        canvas.fill(disc({side * 16.0, -10}, 9.5), WHITE);
        // The pupils shift sideways with the swing by up to 3 at a swing of 1, while the white of
        // the eyes stays.
        drawEye(canvas, {side * 15.0 + swing * 3, -9}, 6.5, 0);
        canvas.line(polygon({{side * 7.0, -19}, {side * 24.0, -20}}), 3.4, MULE.edge);
    }
    const Shape teeth = rectangle({-10, 40, 20, 9}, 3);
    // The two radii differ by only 0.4, so the slice is nearly a plain arc and forms the mouth.
    // The teeth are painted over it.
    canvas.line(slice({0, 32}, 17, 16.6, 110, 250), 2.6, MULE.edge);
    canvas.rim(teeth, 1.6, MULE.edge);
    canvas.fill(teeth, 0xFFF6C8);
    canvas.fill(rectangle({-0.9, 40, 1.8, 9}), MULE.edge);
    for (const int side : {-1, 1})
        drawBody(canvas, polygon({{24, 4}, {31, 4}, {34, 24}, {27, 24}}).scaled(side, 1), POWDER, 0);
    drawBody(canvas, smooth({{-28, 6}, {0, -2}, {28, 6}, {27, 13}, {0, 6}, {-27, 13}}), POWDER, 0);
}

void cylinder(Canvas& canvas, double swing) {
    const Point middle{0, -9};
    // Turns around the drum's own axis and only then moves it to its place. Chambers are 60
    // degrees apart, so at a swing of 1 each one has reached its neighbour's place and the picture
    // matches the resting pose.
    const auto turn = [&](const Shape& shape) { return shape.turned(swing * 60).moved(middle); };
    Shape drum = disc({}, 50);
    drawBody(canvas, turn(drum), STEEL, 0);
    for (int chamber = 0; chamber < 6; ++chamber) {
        // Only the position of the chamber is turned. The cartridges are then drawn upright at
        // that point, so their shading keeps its direction while the drum rotates.
        const Point place = turn(disc(around({}, 31, chamber * 60), 1)).box().centre();
        // The centres are 31 apart, as in any regular hexagon with that radius, so two chambers
        // with a radius of 14.5 leave a wall of 2 between them.
        canvas.fill(disc(place, 14.5), STEEL.edge);
        drawBody(canvas, disc(place, 12), GOLD, 0);
        drawBody(canvas, disc(place, 5), ORANGE, 0);
        // The notches cover 22 to 38 degrees, centred halfway between two chambers. Their outer
        // radius of 52 exceeds the drum's 50, so they cut through its rim.
        canvas.fill(turn(slice({}, 52, 42, chamber * 60 + 22, chamber * 60 + 38)), STEEL.edge);
    }
    drawBody(canvas, disc(middle, 11), IRON, 0.5);
}

/// The wild symbol.
void coyote(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        // As with a mirrored part in general, the factor side in the angle cancels the reversal,
        // and both ears lean in the same direction. The head follows and covers their lower
        // corners.
        drawBody(canvas, polygon({{8, -26}, {40, -60}, {42, -14}}).turned(side * swing * 5).scaled(side, 1), COYOTE, 0);
        canvas.fill(polygon({{22, -32}, {36, -48}, {37, -24}}).turned(side * swing * 5).scaled(side, 1), COYOTE.edge);
    }
    drawBody(
        canvas,
        smooth(
            {{-32, -30}, {0, -40}, {32, -30}, {40, -4}, {54, 14}, {24, 34}, {0, 42}, {-24, 34}, {-54, 14}, {-40, -4}}),
        COYOTE, 0);
    for (const int side : {-1, 1}) {
        const Shape eye = smooth({{6, -8}, {16, -18}, {30, -18}, {24, -5}}).scaled(side, 1);
        canvas.fill(eye, down({0xFFFFC0, 0xFFD83A}));
        canvas.fill(disc({side * 18.0 + swing * 3, -11}, 4), INK);
        canvas.line(polygon({{side * 4.0, -12}, {side * 30.0, -25}}), 4, COYOTE.edge);
    }
    const Shape scarf = smooth({{-46, 4}, {-20, 2}, {0, -6}, {20, 2}, {46, 4}, {34, 30}, {0, 56}, {-34, 30}});
    drawBody(canvas, scarf, POWDER, 0);
    canvas.within(scarf, [&] {
        // Remainders of whole numbers scatter the dots in a fixed pattern. Dot 3 is at x = -34 +
        // 87 % 70 = -17 and y = 8 + 39 % 30 = 17. Dots that cross the edge are cut off by the
        // scarf.
        for (int dot = 0; dot < 11; ++dot)
            canvas.fill(disc({-34.0 + dot * 29 % 70, 8.0 + dot * 13 % 30}, 3), Color(WHITE, 0.9));
    });
    // The nose comes last because the scarf reaches up to -6 in the middle and would cover part of
    // it.
    drawBody(canvas, ellipse({-8, -8, 16, 11}), IRON, 0.5);
}

void powderKeg(Canvas& canvas, double swing) {
    const Point middle{0, -10};
    // The star is turned before it is flattened, so the blast keeps its wide shape while its
    // points rotate. The inner star repeats the same steps to stay aligned. The keg itself does
    // not move.
    drawBody(canvas, star({}, 64, 12, 0.66).turned(swing * 14).scaled(0.94, 0.82).moved(middle), ORANGE, 0);
    canvas.fill(star({}, 50, 12, 0.66).turned(swing * 14).scaled(0.94, 0.82).moved(middle),
                outward({0xFFFFD0, 0xFFE04A}));
    const Shape keg = smooth({{-22, -46}, {22, -46}, {30, -12}, {23, 26}, {-23, 26}, {-30, -12}});
    drawBody(canvas, keg, TIMBER, 0);
    // Staves and hoops are drawn longer than the keg and cut at its curved sides. The outline
    // follows afterwards, since they cover part of it.
    canvas.within(keg, [&] {
        for (const double x : {-11.0, 0.0, 11.0}) canvas.fill(rectangle({x - 0.8, -50, 1.6, 80}), TIMBER.edge);
        for (const double y : {-40.0, 8.0})
            canvas.fill(rectangle({-34, y, 68, 8}), across({IRON.main, IRON.light, IRON.dark}));
    });
    canvas.line(keg, 2, TIMBER.edge);
    const Shape label = rectangle({-21, -27, 42, 25}, 3);
    canvas.fill(label, POWDER.main);
    canvas.line(label, 1.8, TIMBER.edge);
    canvas.fill(letters("TNT", 17).moved(0, -14.5), WHITE);
}

// ---------------------------------------------------------------- background

void drawCanyon(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x1486B8, 0x62C8D8, 0xFFE9B4, 0xFFC886}));
    canvas.fill(disc({1080, 140}, 130), outward({0xFFFFF0, Color(0xFFF4B0, 0.8), Color(0xFFE9A0, 0)}));
    for (const auto& [x, y, width] : {std::tuple{20.0, 130.0, 150.0}, {560.0, 100.0, 220.0}, {960.0, 220.0, 120.0}})
        canvas.fill(ellipse({x, y, width, 13}) + ellipse({x + width * 0.3, y - 9, width * 0.5, 14}),
                    Color(WHITE, 0.75));
    drawMesa(canvas, 230, 560, 190, 470, 0);
    drawMesa(canvas, 700, 900, 240, 470, 4);
    drawMesa(canvas, -60, 136, 210, 500, -4);
    drawMesa(canvas, 1010, 1210, 260, 480, 6);
    // The ground extends from -120 to 1260, so the rounded ends of the smooth curve stay outside
    // the picture.
    canvas.fill(smooth({{-80, 430}, {200, 440}, {600, 420}, {900, 440}, {1220, 430}, {1260, 700}, {-120, 700}}),
                down({0xF6B070, 0xC8683A, 0x7A3020}));
    // The pebbles come from remainders too, and stay the same on every run. Pebble 6 is at x =
    // 1362 - 1136 = 226 and y = 470 + 366 % 160 = 516, with a width of 16 + 2 * 6 = 28.
    for (int pebble = 0; pebble < 50; ++pebble)
        canvas.fill(ellipse({double(pebble * 227 % 1136), 470.0 + pebble * 61 % 160, 16.0 + pebble % 4 * 6, 6}),
                    Color(0x6A2A1C, 0.4));
    // The entrance of the mine.
    const Point mouth{1070, 500};
    canvas.fill(smooth({{-92, 30}, {-80, -50}, {-40, -96}, {20, -104}, {90, -70}, {110, 30}}).moved(mouth),
                down({0xB4583A, 0x6A2A20}));
    canvas.fill(polygon({{-34, 30}, {-28, -58}, {28, -58}, {34, 30}}).moved(mouth), 0x1A0808);
    for (const double x : {-40.0, 28.0}) drawBody(canvas, rectangle({x, -62, 12, 94}, 2).moved(mouth), TIMBER, 0);
    drawBody(canvas, rectangle({-50, -74, 100, 15}, 3).moved(mouth), TIMBER, 0);
    // The glow is painted over the timbers so that it lights them, and the lantern is added on
    // top.
    canvas.shine(0.9, [&] {
        canvas.fill(disc(mouth + Point{0, -36}, 46), outward({Color(0xFFC04A, 0.9), Color(0xFF8A1E, 0)}));
    });
    drawBody(canvas, rectangle({-6, -46, 12, 16}, 4).moved(mouth), GOLD, 0);
    placeSymbol(canvas, cactus, CACTUS.edge, {64, 450}, 1.2);
    placeSymbol(canvas, cactus, CACTUS.edge, {132, 520}, 0.6);
}

// ---------------------------------------------------------------- frame: rock and rails

void drawRock(Canvas& canvas, const Shape& shape) {
    constexpr double SIZE = 40;
    const Box& box = shape.box();
    // Gives the shifted corner of a grid cell. The shift depends only on column and row, so cells
    // that share a corner agree on it and leave no gaps. Random numbers per cell would tear the
    // surface apart.
    const auto corner = [&](int column, int row) {
        const int chance = (column * 7919 + row * 104729 + 5000) % 97;
        return Point{box.x + column * SIZE + chance % 10 * 2.6 - 12, box.y + row * SIZE + chance / 10 * 2.6 - 12};
    };
    canvas.fill(shape, ROCK.dark);
    // The grid starts one cell before the box and ends beyond it, so the shifted corners do not
    // leave its edges bare. For a height of 100 the rows run from -1 to 3.
    for (int row = -1; row * SIZE < box.height + SIZE; ++row)
        for (int column = -1; column * SIZE < box.width + SIZE; ++column) {
            const Point a = corner(column, row), b = corner(column + 1, row), c = corner(column + 1, row + 1),
                        d = corner(column, row + 1);
            const double shade = (column * 5 + row * 3 + 40) % 5 * 0.11;
            // Each cell is split along a diagonal into a lighter upper left half and a darker
            // lower right half, which makes it look like a raised stone.
            canvas.fill(polygon({a, b, d}), ROCK.light.mixed(ROCK.main, 0.35 + shade));
            canvas.fill(polygon({b, c, d}), ROCK.main.mixed(ROCK.dark, 0.15 + shade));
            canvas.line(polygon({a, b, c, d}), 1.6, Color(ROCK.edge, 0.5));
            // Adding 40 keeps the sum positive for the cells at -1. About one cell in seven gets a
            // gold vein: in row 0 these are the columns 3, 10 and 17.
            if ((column * 3 + row * 5 + 40) % 7 == 0) {
                const Point vein = (a + c) * 0.5;
                canvas.fill(polygon({vein + Point{-7, 0}, vein + Point{0, -5}, vein + Point{8, 1}, vein + Point{1, 6}}),
                            down({GOLD.light, GOLD.main}));
            }
        }
    canvas.grain(shape, 0.12, 1.4);
}

/// Rails with sleepers.
void drawRails(Canvas& canvas, const Shape& outline, double width) {
    // The rails are made from strokes of decreasing width along one outline. For a width of 20 the
    // dark middle is 10 wide and leaves 5 of steel on either side. The sleepers come last, within
    // that middle.
    canvas.line(outline, width + 3, ROCK.edge);
    canvas.line(outline, width, down({STEEL.light, STEEL.main, STEEL.light, STEEL.dark, STEEL.main}));
    canvas.line(outline, width * 0.5, ROCK.edge);
    canvas.dashes(outline, width * 0.5, TIMBER.light, width * 0.6, width * 0.7);
}

void drawTimbers(Canvas& canvas) {
    const auto beam = [&](const Box& box) {
        const Shape wood = rectangle(box, 4);
        canvas.shadow(wood, {0, 4}, 6, {0x000000, 0.7});
        // The last argument is 1 more than the beam's thinner side, so 23 for a beam 22 wide.
        canvas.within(wood, [&] { drawPlanks(canvas, wood, TIMBER, std::min(box.width, box.height) + 1); });
        canvas.line(wood, 2.4, TIMBER.edge);
    };
    // The beams are symmetric around x = 568: the left one ends at 179, and 1136 - 179 = 957.
    for (const double x : {157.0, 957.0}) {
        beam({x, 100, 22, 500});
        for (const double y : {150.0, 330.0, 510.0}) {
            // The strap is 30 wide and starts 4 before the beam, so it projects by 4 on both
            // sides. The nails at 4 and 18 are equally far from the middle of the beam at 11.
            const Shape strap = rectangle({x - 4, y, 30, 17}, 3);
            canvas.shadow(strap, {0, 2}, 3, {0x000000, 0.6});
            drawBody(canvas, strap, IRON, 0);
            for (const double nail : {4.0, 18.0}) canvas.fill(disc({x + nail, y + 8.5}, 2.6), STEEL.light);
        }
    }
    for (const double side : {-1, 1}) {
        const Point hook{SLOT_STAGE.width / 2 + side * 400, 92};
        // The glow lies behind the lantern. The glass then spans 12 to 38, and the two iron caps
        // at 7 and 36 overlap its ends.
        canvas.shine(0.9, [&] {
            canvas.fill(disc(hook + Point{0, 24}, 80),
                        outward({Color(0xFFC04A, 0.8), Color(0xFF8A1E, 0.2), Color(0xFF8A1E, 0)}));
        });
        canvas.line(disc(hook + Point{0, 4}, 9), 2.6, IRON.edge);
        drawBody(canvas, rectangle({-9, 12, 18, 26}, 7).moved(hook), {0xFFFFE0, 0xFFE04A, 0xFF9A1E, IRON.edge}, 0.4);
        for (const double y : {7.0, 36.0}) drawBody(canvas, rectangle({-12, y, 24, 7}, 3).moved(hook), IRON, 0);
    }
}

}  // namespace

void draw(Album& album) {
    // The fields must keep the order in which the struct declares them, as C++ requires for
    // designated initializers. The melody consists of two literals that the compiler joins, and
    // the space at the end of the first is needed: without it the last dash and the 5 would become
    // -5. The corners of the frame are symmetric, with 148 + 988 and 144 + 992 both giving 1136.
    makeSlotTitle(album,
                  {
                      .texturePrefix = "Heltrove",
                      .folder = "heltrove",
                      .sounds = "HeltroveBlast",
                      .title = "HELTROVE",
                      .icon = "ICON_heltrove.png",
                      .face = "Mekanus ADF Titling Std Bold",
                      .lettering = {0xFFFFE8, 0xFFDE6A, 0xF29A22, 0x3A1006},
                      .panel = {0xD88656, 0x9A4A2E, 0x5E2619, 0x220A08},
                      .button = DENIM,
                      .light = 0xFF8A1E,
                      .reel = 0x96592F,
                      .reelSide = 0x30140C,
                      .material = drawRock,
                      .edging = drawRails,
                      .scenery = drawCanyon,
                      .frame = polygon(
                          {{148, 66}, {196, 54}, {940, 54}, {988, 66}, {992, 590}, {974, 604}, {162, 604}, {144, 590}}),
                      .ornaments = drawTimbers,
                      .symbols = {horseshoe, cactus, boot, gem, dynamite, mineCart, mule, prospector},
                      .freeSpins = cylinder,
                      .wild = coyote,
                      .scatter = powderKeg,
                      .music = {.scale = {"A4", "C5", "D5", "E5", "G5"},
                                .lead = harp,
                                .accompaniment = wood,
                                .beat = 0.15,
                                .melody = "0 - 0 2 3 - 2 - 0 2 3 4 3 - - - 4 - 4 5 4 3 2 - 3 2 1 0 0 - - - "
                                          "5 - 5 4 3 - 4 - 3 4 3 2 1 - - - 2 - 3 2 1 0 -1 - 0 - 0 - 0 - - -",
                                .bass = "0 0 3 0 2 2 4 0"},
                      .names = {{"SmallPopup", "Small_Popup"}, {"ScorePanel", ""}},
                  });
}
