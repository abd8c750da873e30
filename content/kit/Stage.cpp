/*
 * Draws the parts of celebration dialogs: a framed stage with rays, a title ribbon, lines of text,
 * a coupon ticket, a close button and a gift box. `stage` combines the background, the caller's
 * contents, some glints and the ribbon into one picture, and the other functions can be called on
 * a canvas for the contents. Later shapes cover earlier ones, so the order of the calls decides
 * what is in front.
 */
#include "content/kit/Stage.h"

#include "content/kit/Elements.h"

namespace content {

void drawStage(Canvas& canvas, const Size& size, const Tint& tint, const Box& field) {
    const Shape frame = rectangle(Box(size).inset(12, 10, 12, 16), 40);
    canvas.shadow(frame, {0, 5}, 10, {0x08020C, 0.8});
    canvas.rim(frame, 6, down({BRASS.light, BRASS.main, BRASS.dark}));
    // The rays reach 0.7 times the width from the middle, which is beyond the frame, so they must
    // be clipped to it.
    canvas.within(frame, [&] {
        canvas.fill(frame, down({tint.main, tint.dark, tint.edge}));
        const Point middle{size.width / 2, size.height * 0.4};
        canvas.shine(0.55, [&] {
            // Fifteen rays of 12 degrees, with gaps of the same width between them.
            for (int ray = 0; ray < 360; ray += 24)
                canvas.fill(slice(middle, size.width * 0.7, 0, ray, ray + 12),
                            outward({tint.light, Color(tint.light, 0)}));
        });
        // A field without a width means that no darker panel is wanted, as in `stage`.
        if (field.width > 0) {
            canvas.fill(rectangle(field, 20), Color(tint.edge.darker(0.4), 0.72));
            canvas.line(rectangle(field, 20), 2, Color(tint.light, 0.45));
        }
    });
    // Drawn after the interior, which would otherwise cover the inner half of the line.
    canvas.line(frame, 2, BRASS.edge);
    canvas.inner(frame, {}, 30, {BLACK, 0.35});
}

Picture stage(const Size& size, const Tint& tint, const Tint& ribbon, const std::string& title,
              const std::function<void(Canvas&)>& draw) {
    // Everything is captured by value, because the picture can be drawn after the arguments are
    // gone.
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, tint);
                canvas.shine(0.6, [&] {
                    canvas.fill(ellipse({size.width * 0.14, size.height * 0.14, size.width * 0.72, size.height * 0.7}),
                                outward({tint.light, Color(tint.main, 0)}));
                });
                // The contents cover the light, but the glints and the ribbon are drawn over them.
                // The ribbon's band spans 22 to 90 points from the top, so contents there are
                // hidden behind it.
                draw(canvas);
                for (const Point& glint : {Point{0.12, 0.34}, {0.88, 0.3}, {0.92, 0.56}, {0.08, 0.58}})
                    drawSparkle(canvas, {glint.x * size.width, glint.y * size.height}, 16);
                drawRibbon(canvas, {size.width / 2, 56}, size.width * 0.62, ribbon, title, 36);
            }};
}

void drawLines(Canvas& canvas, const Point& first, double size, const std::vector<std::string>& lines) {
    // Lines are 1.25 times the letter size apart: at size 40, the second is 50 points below the
    // first.
    for (size_t i = 0; i < lines.size(); ++i)
        drawTitle(canvas, letters(lines[i], size).moved(first + Point{0, double(i) * size * 1.25}), SILVER, 3);
}

void drawTicket(Canvas& canvas, const Point& middle, const std::string& code) {
    const Shape ticket = rectangle({-210, -48, 420, 96}, 18).moved(middle);
    canvas.shadow(ticket, {0, 4}, 8, {BLACK, 0.6});
    canvas.rim(ticket, 3, GOLD.edge);
    canvas.fill(ticket, down({GOLD.light, GOLD.main}));
    canvas.dashes(rectangle({-198, -36, 396, 72}, 10).moved(middle), 2, GOLD.edge, 8, 6);
    // The box for the code ends 18 points inside the dashed line on all sides.
    canvas.fill(letters(code, 50).fitted({middle.x - 180, middle.y - 18, 360, 36}), 0x5C1A4C);
}

void drawClose(Canvas& canvas, const Size& size) {
    // The middle is 52 points from the right edge, so a button with a diameter of 58 leaves a
    // margin of 23.
    canvas.placeCentred(roundButton(58, ORANGE, cross()), {size.width - 52, 50});
}

void drawRibbon(Canvas& canvas, const Point& middle, double width, const Tint& tint, const std::string& title,
                double size) {
    const Shape band = rectangle({-width / 2, -34, width, 68}, 10).moved(middle);
    for (const double side : {-1.0, 1.0}) {
        // Each tail starts 40 points inside the band, which is drawn later and hides that end, and
        // sticks out by 44. A ribbon is thus 88 points wider than `width`. Scaling by −1 mirrors
        // the tail for the left side.
        const Shape tail = polygon({{width / 2 - 40, -20},
                                    {width / 2 + 44, -20},
                                    {width / 2 + 22, 14},
                                    {width / 2 + 44, 48},
                                    {width / 2 - 40, 48}})
                               .scaled(side, 1)
                               .moved(middle);
        canvas.rim(tail, 2.5, tint.edge);
        canvas.fill(tail, tint.dark);
    }
    canvas.shadow(band, {0, 4}, 6, {BLACK, 0.6});
    canvas.rim(band, 3, tint.edge);
    canvas.fill(band, down({tint.light, tint.main, tint.dark}));
    canvas.gloss(band, 0.6);
    drawTitle(canvas, letters(title, size).moved(middle), GOLD, 3.5);
}

void drawGift(Canvas& canvas, const Point& foot, double size, const Tint& box, const Tint& ribbon) {
    // Coordinates are relative to the foot, with negative values above it. `size` is a factor, not
    // a length: at 1, the lid is 92 points wide.
    const auto place = [&](const Shape& shape) { return shape.scaled(size).moved(foot); };
    const auto solid = [&](const Shape& shape, const Tint& tint) { drawBody(canvas, place(shape), tint, 0.3); };
    solid(rectangle({-40, -62, 80, 62}, 5), box);
    solid(rectangle({-8, -62, 16, 62}), ribbon);
    for (const double side : {-1.0, 1.0})
        solid(smooth({{0, -82}, {12, -112}, {38, -112}, {34, -90}}).scaled(side, 1), ribbon);
    // The lid comes after the bow, so that it hides the lower ends of the loops, and its own piece
    // of ribbon comes last.
    solid(rectangle({-46, -84, 92, 24}, 5), box);
    solid(rectangle({-9, -84, 18, 24}), ribbon);
}

}  // namespace content
