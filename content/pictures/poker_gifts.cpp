/*
 * Draws the table's gifts as stickers of 56 by 56 and adds them to one atlas, after the two states
 * of the button for giving. A gift is a function that paints around {0, 0}, and sticker moves that
 * point to the middle of the picture and adds a white edge. Simple gifts are plain functions;
 * those with variants, such as drinks and gems, come from functions that take colours or a garnish
 * and return the drawing. gifts() puts them all in catalogue order, and draw turns that list into
 * pictures.
 */
#include "content/kit.h"

using namespace content;

// The gifts that players buy for each other at the poker table, as small stickers. Their order must match the list in
// localserver/Gifts.h.

namespace {

using Drawing = std::function<void(Canvas&)>;

constexpr Color GLASS{0xE4F4FF, 0.55}, CHERRY = 0xE0263A, LEAF = 0x3FA83A, CREAM = 0xFFF4DC, DOUGH = 0xE8A85A;

// Gives a flat shape some volume: lighter at the top, darker at the bottom and a thin light line
// inside the upper edge.
void body(Canvas& canvas, const Shape& shape, const Color& color) {
    canvas.fill(shape, down({color.lighter(0.35), color, color.darker(0.25)}));
    canvas.inner(shape, {0, 1}, 1, {WHITE, 0.6});
}

void spark(Canvas& canvas, double x, double y, double length = 9) {
    canvas.fill(rectangle({x, y, 2.2, length}, 1.1), Color(WHITE, 0.75));
}

// ---------------------------------------------------------------- drinks

void cherry(Canvas& canvas, const Point& at) {
    // The points run out to the tip and come back almost the same way, so the outline looks like
    // one curved stroke. Stems, steam and smoke further down use the same trick. The fruit is
    // painted afterwards and hides the lower end.
    canvas.line(smooth({at, {at.x + 3, at.y - 7}, {at.x + 7, at.y - 9}, {at.x + 3, at.y - 6}}), 1.2, 0x4A7A2A);
    body(canvas, disc(at, 4.2), CHERRY);
}

void umbrella(Canvas& canvas, const Point& at, const Tint& tint) {
    canvas.line(polygon({at, {at.x - 7, at.y + 18}}), 1.4, 0x8A5A2A);
    // The span of 160 degrees is centred on 360, which is straight up, so the canopy is a little
    // less than half a disc.
    canvas.fill(slice(at, 11, 0, 280, 440), across({tint.light, tint.main, tint.light, tint.main, tint.dark}));
}

/// A drink in a wide glass with a stem.
Drawing cocktail(const Color& drink, const Drawing& garnish) {
    return [=](Canvas& canvas) {
        const Shape bowl = polygon({{-19, -14}, {19, -14}, {1.5, 6}, {-1.5, 6}});
        canvas.fill(bowl, GLASS);
        // The drink follows the glass: at y = -9 the bowl is 19 - 5 * 17.5 / 20 = 14.6 wide on
        // either side, and the drink 14.5.
        body(canvas, polygon({{-14.5, -9}, {14.5, -9}, {1.5, 5}, {-1.5, 5}}), drink);
        canvas.fill(rectangle({-1.3, 5, 2.6, 13}) + ellipse({-9, 16, 18, 5}), Color(0xCFE6F4, 0.95));
        garnish(canvas);
        // Painted after the garnish, so that the rim of the glass runs in front of it.
        canvas.line(bowl, 1, Color(WHITE, 0.8));
    };
}

/// A drink in a glass without a stem.
Drawing tumbler(const Color& drink, double height, const Drawing& garnish) {
    return [=](Canvas& canvas) {
        // The foot stays at y = 19 and only the top moves, to -5 for a height of 24 and to -15 for
        // 34. The drink begins a quarter of the height below that, and the ice is placed by height
        // too, so both follow the glass.
        const double top = 19 - height;
        const Shape glass = polygon({{-12, top}, {12, top}, {10, 19}, {-10, 19}});
        canvas.fill(glass, GLASS);
        body(canvas, polygon({{-10.5, top + height * 0.25}, {10.5, top + height * 0.25}, {8.7, 16.5}, {-8.7, 16.5}}),
             drink);
        for (const Point& ice : {Point{-5, top + height * 0.45}, {3.5, top + height * 0.6}})
            canvas.fill(rectangle({-4, -4, 8, 8}, 2).turned(18).moved(ice), Color(WHITE, 0.45));
        garnish(canvas);
        spark(canvas, -8, top + 5, height * 0.4);
    };
}

Drawing wine(const Color& drink) {
    return [=](Canvas& canvas) {
        const Shape bowl = smooth({{-10, -20}, {10, -20}, {13, -8}, {8, 3}, {0, 6}, {-8, 3}, {-13, -8}});
        canvas.fill(bowl, GLASS);
        // The rectangle is wider than the bowl. Clipping gives the wine the curve of the glass at
        // the sides and leaves a level surface at y = -9.
        canvas.within(bowl, [&] { body(canvas, rectangle({-16, -9, 32, 18}), drink); });
        canvas.fill(rectangle({-1.3, 5, 2.6, 13}) + ellipse({-9, 16, 18, 5}), Color(0xCFE6F4, 0.95));
        spark(canvas, -8, -16, 10);
    };
}

void champagne(Canvas& canvas) {
    const Shape flute = polygon({{-7, -22}, {7, -22}, {4.5, 4}, {-4.5, 4}});
    canvas.fill(flute, GLASS);
    body(canvas, polygon({{-6, -15}, {6, -15}, {4, 3}, {-4, 3}}), 0xFFD45A);
    // The drink starts at y = -15, so the last two bubbles have already left it but are still
    // inside the flute.
    for (const Point& bubble : {Point{-2, -11}, {2, -6}, {-1, -2}, {1, -18}, {4, -21}})
        canvas.fill(disc(bubble, 1.3), WHITE);
    canvas.fill(rectangle({-1.2, 4, 2.4, 14}) + ellipse({-8, 16, 16, 5}), Color(0xCFE6F4, 0.95));
}

void beer(Canvas& canvas) {
    // The handle comes first, so that the mug covers its left side.
    canvas.line(ellipse({7, -6, 14, 18}), 4, 0xF4C24A);
    body(canvas, rectangle({-14, -12, 25, 31}, 4), 0xF2A41E);
    for (const double x : {-9.0, -2.0, 5.0}) canvas.fill(rectangle({x, -6, 3, 21}, 1.5), Color(0xFFE08A, 0.7));
    canvas.fill(disc({-10, -13}, 6) + disc({-2, -16}, 7) + disc({7, -13}, 6), down({WHITE, CREAM}));
}

Drawing cup(const Color& drink, const Color& china) {
    return [=](Canvas& canvas) {
        canvas.line(ellipse({8, -6, 13, 13}), 3.5, china.darker(0.1));
        body(canvas, ellipse({-20, 11, 40, 9}), china);
        body(canvas, slice({0, -7}, 16, 0, 90, 270) + rectangle({-16, -9, 32, 5}), china);
        canvas.fill(ellipse({-14, -12, 28, 7}), drink);
        for (const double x : {-5.0, 3.0})
            canvas.line(smooth({{x, -15}, {x + 3, -18}, {x, -21}, {x + 3, -18}}), 1.6, Color(0xB8A8B8, 0.8));
    };
}

void milkshake(Canvas& canvas) {
    canvas.line(polygon({{4, -12}, {10, -25}}), 3, CHERRY);
    body(canvas, polygon({{-12, -8}, {12, -8}, {7, 18}, {-7, 18}}), 0xF6A0C0);
    canvas.fill(disc({-7, -10}, 6) + disc({7, -10}, 6) + disc({0, -14}, 7), down({WHITE, CREAM}));
    // The cream reaches up to -14 - 7 = -21, so the cherry sits right on its top.
    cherry(canvas, {-1, -21});
}

void coconut(Canvas& canvas) {
    canvas.line(polygon({{2, -8}, {8, -24}}), 2.6, 0xF0801C);
    body(canvas, disc({0, 4}, 16), 0x8A5228);
    canvas.fill(ellipse({-13, -9, 26, 9}), WHITE);
    canvas.fill(ellipse({-10, -7.5, 20, 6}), 0xD8F0F4);
    umbrella(canvas, {-8, -12}, RED);
}

// ---------------------------------------------------------------- food

Drawing doughnut(const Color& icing) {
    return [=](Canvas& canvas) {
        body(canvas, ring({}, 20, 6.5), DOUGH);
        // The icing is narrower than the dough on both sides, 17.5 against 20 and 8 against 6.5,
        // so a border of dough remains.
        canvas.fill(ring({0, -1}, 17.5, 8), down({icing.lighter(0.3), icing}));
        const Color dots[] = {WHITE, 0xFFD43A, 0x4AC8F0, 0x6AD84A};
        // Twelve sprinkles stand 30 degrees apart, even ones at radius 15 and odd ones at 11. With
        // a half length of 2.4 they stay between 8.6 and 17.4, on the icing. The step of 67
        // degrees makes their directions look random.
        for (int i = 0; i < 12; ++i)
            canvas.fill(rectangle({-1, -2.4, 2, 4.8}, 1).turned(i * 67).moved(around({0, -1}, i % 2 ? 11 : 15, i * 30)),
                        dots[i % 4]);
    };
}

Drawing iceCream(const Color& first, const Color& second) {
    return [=](Canvas& canvas) {
        const Shape cone = polygon({{-11, -1}, {11, -1}, {0, 24}});
        body(canvas, cone, DOUGH);
        canvas.within(cone, [&] {
            // Each stripe moves 14 to the right on its way down, so the first ones start well to
            // the left of the cone. The clip removes whatever falls outside.
            for (int x = -24; x < 24; x += 6)
                canvas.fill(polygon({{x - 0.5, -2.0}, {x + 0.8, -2.0}, {x + 14.8, 26.0}, {x + 13.5, 26.0}}),
                            Color(0x8A4A1A, 0.6));
        });
        body(canvas, disc({-6, -6}, 9), first);
        body(canvas, disc({6, -6}, 9), second);
        body(canvas, disc({0, -14}, 9), CREAM);
        cherry(canvas, {1, -22});
    };
}

void pizza(Canvas& canvas) {
    body(canvas, polygon({{-20, -15}, {20, -15}, {0, 22}}), 0xFFC93A);
    body(canvas, rectangle({-22, -21, 44, 9}, 4.5), 0xC87830);
    for (const Point& at : {Point{-8, -6}, {7, -5}, {0, 7}}) body(canvas, disc(at, 4.5), 0xD03A2A);
    for (const Point& at : {Point{0, -9}, {-4, 2}, {5, 3}}) canvas.fill(ellipse({at.x - 2, at.y - 1, 4, 2}), LEAF);
}

void burger(Canvas& canvas) {
    // Scaling works from {0, 0}, so it also moves the flat side of the bun from -4 to -3.4, where
    // the lettuce painted later hides it.
    body(canvas, slice({0, -4}, 20, 0, 270, 450).scaled(1, 0.85), 0xE09A42);
    for (const Point& seed : {Point{-8, -14}, {0, -17}, {8, -14}, {-3, -10}, {5, -10}})
        canvas.fill(ellipse({seed.x - 1.5, seed.y - 1, 3, 2}), CREAM);
    canvas.fill(rectangle({-21, -5, 42, 5}, 2.5), LEAF);
    canvas.fill(polygon({{-19, -1}, {19, -1}, {10, 5}, {2, -1}, {-8, 5}}), 0xFFC93A);
    body(canvas, rectangle({-20, 1, 40, 7}, 3), 0x6A3418);
    body(canvas, rectangle({-20, 8, 40, 9}, 5), 0xE09A42);
}

void fries(Canvas& canvas) {
    // i * 2 % 3 gives 0, 2, 1 and then repeats, so the tops stand at -20, -12 and -16 in turn. All
    // lower ends lie between 6 and 14, behind the box that is painted next.
    for (int i = 0; i < 6; ++i) body(canvas, rectangle({-13.0 + i * 4.6, -20.0 + 4 * (i * 2 % 3), 4, 26}, 1), 0xFFC93A);
    body(canvas, polygon({{-16, -2}, {16, -2}, {12, 21}, {-12, 21}}), 0xE0302A);
    canvas.fill(star({0, 10}, 6), GOLD.light);
}

void popcorn(Canvas& canvas) {
    for (const Point& at : {Point{-9, -8}, {0, -12}, {9, -8}, {-5, -16}, {5, -17}, {0, -5}})
        body(canvas, disc(at, 6), 0xFFEFB8);
    const Shape box = polygon({{-16, -4}, {16, -4}, {11, 21}, {-11, 21}});
    canvas.fill(box, WHITE);
    // The stripes are straight, and the clip trims them to the slanted sides of the box.
    canvas.within(box, [&] {
        for (const double x : {-16.0, -4.0, 8.0}) canvas.fill(rectangle({x, -6, 6, 30}), 0xE0302A);
    });
    canvas.inner(box, {0, -3}, 5, {0x5A1010, 0.5});
}

void cake(Canvas& canvas) {
    body(canvas, polygon({{-20, -4}, {20, -9}, {20, 14}, {-20, 18}}), 0xF4D09A);
    canvas.fill(polygon({{-20, 4}, {20, 0}, {20, 4}, {-20, 8}}), CHERRY);
    body(canvas, polygon({{-20, -4}, {8, -17}, {20, -9}, {20, -5}, {-20, 0}}), 0xFFB8CC);
    cherry(canvas, {4, -15});
}

void cookie(Canvas& canvas) {
    body(canvas, disc({}, 19), 0xC98A44);
    for (const Point& at : {Point{-8, -8}, {6, -10}, {11, 3}, {-2, 1}, {-11, 6}, {3, 12}})
        body(canvas, disc(at, 3), 0x4A2410);
}

void strawberry(Canvas& canvas) {
    body(canvas, smooth({{0, -14}, {15, -12}, {14, 4}, {0, 22}, {-14, 4}, {-15, -12}}), 0xE8223A);
    for (const Point& at : {Point{-7, -3}, {0, -6}, {7, -3}, {-4, 5}, {4, 5}, {0, 13}})
        canvas.fill(ellipse({at.x - 1, at.y - 1.6, 2, 3.2}), 0xFFE08A);
    // Flattening works from {0, 0} and pulls the star's middle from -14 to -8.4. The move by -6
    // brings it back to -14.4, at the top of the fruit.
    canvas.fill(star({0, -14}, 12, 6, 0.4).scaled(1, 0.6).moved(0, -6), LEAF);
}

void chilli(Canvas& canvas) {
    body(canvas, smooth({{-16, -14}, {-8, -16}, {4, -6}, {20, 14}, {4, 10}, {-12, 0}}), 0xE0201E);
    canvas.fill(smooth({{-20, -22}, {-16, -20}, {-9, -14}, {-16, -10}}), LEAF);
}

void peanuts(Canvas& canvas) {
    // Each entry holds a position and a turn. The nut is joined from three shapes around zero,
    // then turned and only then moved, so that it turns about itself.
    for (const auto& [x, y, turn] : {std::array{-7.0, 2.0, 30.0}, {8.0, -5.0, -35.0}, {6.0, 11.0, 80.0}})
        body(canvas, (disc({0, -6}, 6.5) + disc({0, 5}, 7.5) + rectangle({-4.5, -6, 9, 11})).turned(turn).moved(x, y),
             0xDCA45C);
}

// ---------------------------------------------------------------- other gifts

void clover(Canvas& canvas) {
    canvas.line(smooth({{0, 2}, {5, 14}, {3, 22}, {4, 13}}), 3, 0x1C7A24);
    for (int leaf = 0; leaf < 4; ++leaf) {
        // The heart is lifted off the middle before the turn, so the turn carries it round to 45,
        // 135, 225 and 315 degrees with its tip pointing inwards.
        const Shape heart = suit(Suit::HEARTS).scaled(17).moved(0, -9.5).turned(45 + leaf * 90).moved(0, -2);
        body(canvas, heart, 0x3FAE2A);
    }
}

void horseshoe(Canvas& canvas) {
    const Shape shoe = slice({0, -3}, 20, 11, 200, 520);
    canvas.fill(shoe, slanted({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.inner(shoe, {0, 1}, 1, WHITE);
    // The shoe is open for 40 degrees at the bottom, from 160 to 200. Seven nails from -126 to 126
    // degrees stay clear of that gap, and 15.5 is halfway between the radii 11 and 20.
    for (int nail = -3; nail <= 3; ++nail) canvas.fill(disc(around({0, -3}, 15.5, nail * 42), 1.6), GOLD.edge);
}

void dice(Canvas& canvas) {
    for (const auto& [x, y, turn] : {std::array{-8.0, 5.0, -14.0}, {9.0, -5.0, 16.0}}) {
        body(canvas, rectangle({-10, -10, 20, 20}, 4).turned(turn).moved(x, y), 0xE0302A);
        // The pips take the same turn and move as their die, which keeps them in place on its
        // face.
        for (const Point& pip : {Point{-5, -5}, {5, 5}, {0, 0}, {5, -5}, {-5, 5}})
            canvas.fill(disc(pip, 2).turned(turn).moved(x, y), WHITE);
    }
}

Drawing gem(const Tint& tint) {
    return [=](Canvas& canvas) {
        canvas.fill(polygon({{-20, -6}, {-11, -16}, {11, -16}, {20, -6}, {0, 20}}),
                    down({tint.light, tint.main, tint.dark}));
        // The facets are laid over the base colours as half-transparent dark and white, so one
        // drawing serves any tint.
        canvas.fill(polygon({{-20, -6}, {-8, -6}, {0, 20}}), Color(tint.dark, 0.6));
        canvas.fill(polygon({{-8, -6}, {-11, -16}, {11, -16}, {8, -6}}), Color(WHITE, 0.4));
        canvas.fill(polygon({{-8, -6}, {8, -6}, {0, 20}}), Color(WHITE, 0.25));
        drawSparkle(canvas, {12, -14}, 8);
    };
}

void goldCrown(Canvas& canvas) {
    canvas.fill(crown().scaled(42, 32), down({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.inner(crown().scaled(42, 32), {0, 1}, 1, WHITE);
    // The hexadecimal numbers make the second half of each pair an int, hence the cast before it
    // becomes a colour.
    for (const auto& [x, color] : {std::pair{-11.0, 0xE0302A}, {0.0, 0x2A86DB}, {11.0, 0x3FAE2A}})
        canvas.fill(disc({x, 9}, 2.8), uint32_t(color));
}

void heart(Canvas& canvas) {
    body(canvas, suit(Suit::HEARTS).scaled(40), 0xE8223A);
    canvas.fill(ellipse({-13, -12, 10, 7}), Color(WHITE, 0.6));
}

void duck(Canvas& canvas) {
    body(canvas, smooth({{-18, 4}, {-4, 2}, {6, 2}, {20, -2}, {18, 14}, {4, 20}, {-12, 17}}), 0xFFD02A);
    body(canvas, disc({-7, -8}, 11), 0xFFD02A);
    canvas.fill(ellipse({-25, -8, 12, 6}), 0xF0701C);
    canvas.fill(disc({-9, -11}, 2.2), INK);
    canvas.line(smooth({{4, 8}, {12, 6}, {14, 11}, {8, 13}}), 1.5, 0xD89A10);
}

void topHat(Canvas& canvas) {
    body(canvas, polygon({{-13, -20}, {13, -20}, {11, 10}, {-11, 10}}), 0x2A2230);
    canvas.fill(polygon({{-11.6, 2}, {11.6, 2}, {11, 9}, {-11, 9}}), 0xB81C3A);
    body(canvas, ellipse({-22, 6, 44, 10}), 0x2A2230);
}

void shades(Canvas& canvas) {
    for (const double side : {-1.0, 1.0}) {
        const Shape lens = smooth({{side * 2, -7}, {side * 20, -8}, {side * 18, 6}, {side * 9, 9}, {side * 3, 3}});
        canvas.fill(lens, down({0x4A3A6A, 0x14101C}));
        // Only the position is mirrored, not the offset of -5, so both reflections lie to the left
        // of x = 11 and x = -11, as if from one light.
        canvas.fill(ellipse({side * 11 - 5, -5, 7, 4}), Color(WHITE, 0.55));
    }
    canvas.fill(rectangle({-23, -10, 46, 4}, 2), GOLD.main);
}

void cigar(Canvas& canvas) {
    const Shape roll = rectangle({-20, -5, 36, 10}, 5).turned(-24);
    body(canvas, roll, 0x8A4E26);
    canvas.fill(rectangle({-12, -5, 7, 10}).turned(-24), GOLD.main);
    // The roll is turned by -24 degrees, so its right end points to 90 - 24 = 66 degrees from the
    // top. That puts the glow at about {16.4, -7.3}.
    canvas.fill(disc(around({}, 18, 66), 5), outward({0xFFE08A, 0xFF6A1A, 0x8A3A1A}));
    canvas.line(smooth({{18, -12}, {14, -18}, {20, -22}, {15, -18}}), 2, Color(0xB8B0BC, 0.9));
}

void rose(Canvas& canvas) {
    canvas.line(smooth({{0, -2}, {3, 10}, {0, 23}, {2, 10}}), 2.6, 0x1C7A24);
    canvas.fill(ellipse({1, 6, 14, 7}).turned(-12), LEAF);
    body(canvas, disc({0, -9}, 13), 0xD0183A);
    for (const double radius : {9.0, 5.5, 2.5})
        canvas.line(slice({0, -9}, radius, 0, 200, 470), 1.3, Color(0x6A0818, 0.8));
}

void rocket(Canvas& canvas) {
    canvas.fill(smooth({{-5, 14}, {5, 14}, {0, 26}}), down({0xFFE08A, 0xFF6A1A}));
    for (const double side : {-1.0, 1.0})
        canvas.fill(polygon({{side * 6, 3}, {side * 14, 17}, {side * 5, 14}}), 0xE0302A);
    body(canvas, smooth({{0, -25}, {8, -10}, {7, 13}, {-7, 13}, {-8, -10}}), 0xE8ECF4);
    canvas.fill(disc({0, -6}, 4), 0x2A86DB);
}

void trophy(Canvas& canvas) {
    // Painted before the cup, which then hides the inner halves of the two rings.
    for (const double side : {-1.0, 1.0}) canvas.line(ellipse({side * 13 - 6, -16, 12, 14}), 3, GOLD.dark);
    const Shape cup = polygon({{-14, -20},
                               {14, -20},
                               {9, 0},
                               {3, 6},
                               {3, 12},
                               {10, 14},
                               {10, 20},
                               {-10, 20},
                               {-10, 14},
                               {-3, 12},
                               {-3, 6},
                               {-9, 0}});
    canvas.fill(cup, across({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(star({0, -9}, 7), WHITE);
}

void elephant(Canvas& canvas) {
    body(canvas, ellipse({-12, -6, 32, 25}), 0x9AA8C8);
    for (const double x : {-8.0, 10.0}) body(canvas, rectangle({x, 10, 8, 13}, 3), 0x9AA8C8);
    body(canvas, disc({-9, -7}, 12), 0xA8B6D4);
    canvas.line(smooth({{-18, -4}, {-24, -12}, {-21, -22}, {-22, -12}}), 5, 0xA8B6D4);
    canvas.fill(ellipse({-7, -16, 13, 17}), 0xE8A8C0);
    canvas.fill(disc({-14, -9}, 1.8), INK);
}

// cocktail and tumbler call their garnish without a check, and calling an empty std::function
// throws. A drink without a garnish therefore needs a function that does nothing.
const Drawing NO_GARNISH = [](Canvas&) {};
const Drawing OLIVE = [](Canvas& canvas) {
    canvas.line(polygon({{-4, -2}, {12, -20}}), 1.4, 0x8A5A2A);
    body(canvas, disc({2, -9}, 3.6), 0x8AA82A);
};
// The slice is centred on {12, -15}, the upper right corner of a tumbler 34 high and close to the
// rim of a cocktail glass.
const Drawing LEMON = [](Canvas& canvas) {
    canvas.fill(disc({12, -15}, 7.5), 0xFFD42A);
    canvas.fill(disc({12, -15}, 5.6), 0xFFF4A8);
};
const Drawing MINT = [](Canvas& canvas) {
    canvas.line(polygon({{-3, 0}, {-8, -24}}), 2.6, 0x3FC8B0);
    for (const double x : {2.0, 8.0}) canvas.fill(ellipse({x - 3, -18, 9, 5}).turned(8), LEAF);
};
// The stick ends 7 to the left and 18 below the canopy's middle, at {1, 2}, which is inside the
// bowl.
const Drawing SHADE = [](Canvas& canvas) { umbrella(canvas, {8, -16}, PURPLE); };
const Drawing CHERRY_ON_TOP = [](Canvas& canvas) { cherry(canvas, {9, -14}); };

/// In the order of the catalogue. In the atlas, two pictures of the cart come first.
const std::vector<Drawing>& gifts() {
    // The place in this list is what identifies a gift, so an entry put in the middle shifts all
    // the later ones. There are 44 entries; pizza is the 20th and so the 22nd picture of the
    // atlas. The list is built on the first call and then kept.
    static const std::vector<Drawing> all{cocktail(0xDDF0C0, OLIVE),
                                          cocktail(0xE83A5A, CHERRY_ON_TOP),
                                          cocktail(0x2AB8E0, SHADE),
                                          cocktail(0xF4D03A, LEMON),
                                          tumbler(0xB86A1E, 24, NO_GARNISH),
                                          tumbler(0xB8E0A0, 34, MINT),
                                          tumbler(0xF0801C, 34, LEMON),
                                          wine(0x8A1030),
                                          wine(0xF4D88A),
                                          champagne,
                                          beer,
                                          cup(0x4A2410, 0xF4F0E8),
                                          cup(0xC86A1E, 0x7AC8D8),
                                          milkshake,
                                          coconut,
                                          doughnut(0xF06AA0),
                                          doughnut(0x5A2A14),
                                          iceCream(0xF6A0C0, 0x9AD8A8),
                                          iceCream(0x6A3A1C, 0xF4D03A),
                                          pizza,
                                          burger,
                                          fries,
                                          popcorn,
                                          cake,
                                          cookie,
                                          strawberry,
                                          chilli,
                                          peanuts,
                                          clover,
                                          horseshoe,
                                          dice,
                                          gem(BLUE),
                                          gem(RED),
                                          gem(GREEN),
                                          goldCrown,
                                          heart,
                                          duck,
                                          topHat,
                                          shades,
                                          cigar,
                                          rose,
                                          rocket,
                                          trophy,
                                          elephant};
    return all;
}

Picture sticker(const Drawing& drawing) {
    return {{56, 56}, [=](Canvas& canvas) {
                canvas.cutOut(1.6, WHITE, [&] {
                    // Moves {0, 0} to {28, 27}, which leaves a drawing the range from -28 to 28
                    // across and from -27 to 29 down, less the white edge.
                    cairo_translate(canvas.context(), 28, 27);
                    drawing(canvas);
                });
            }};
}

/// The button for giving something to a player.
Picture cart(bool isPressed) {
    return {{26, 26}, [=](Canvas& canvas) {
                // The button gets an empty rectangle as its sign, because the gift box painted
                // over it needs several colours of its own.
                canvas.place(roundButton(26, isPressed ? GOLD : PURPLE, rectangle({})), {});
                const Shape box = rectangle({8, 11, 10, 7}, 1) + rectangle({7, 8.5, 12, 3}, 1);
                canvas.fill(box, down({WHITE, 0xFFE0A8}));
                canvas.fill(rectangle({12.2, 8.5, 1.8, 9.5}), 0xD9312B);
                for (const double x : {9.5, 13.2}) canvas.line(ellipse({x, 5.2, 3.6, 3.4}), 1.2, 0xD9312B);
            }};
}

}  // namespace

void draw(Album& album) {
    // The released state comes first and the pressed one second. Both must stay ahead of the
    // gifts, since the position of each gift counts from them.
    std::vector<Picture> pictures{cart(false), cart(true)};
    for (const Drawing& gift : gifts()) pictures.push_back(sticker(gift));
    album.atlas("packaged/games/poker/textures/gifts").add("Poker_VirtualGoods_Items_", pictures);
}
