/*
 * Draws the symbols of a slot at rest, winning and blurred by speed, and gives the order in which
 * the win frames play. slotSymbol turns each pose of a fixed table into a picture, and
 * symbolWinning and symbolAtRest refer to these pictures by number, so the table and both orders
 * must change together. slotBlurredReels draws four symbols into a strip, smears it once and
 * shifts it further in each frame. Both use drawSymbol for the symbols and drawSlotReel for the
 * surface behind them.
 */
#include <cmath>
#include <numbers>

#include "content/kit/Elements.h"
#include "content/kit/SlotParts.h"

namespace content {
namespace {

/// The pose of a symbol in one frame of its win animation.
struct Pose {
    // `tilt` is in degrees and is converted in drawSymbol; `swing` goes unchanged to the symbol's
    // own drawing function.
    double zoom = 1, tilt = 0, swing = 0;
    /// The strength of the light behind the symbol, and the position of the reflection that moves over it, both from 0
    /// to 1. Without a reflection: −1.
    double light = 0, reflection = -1;
};
// The position in the table is the frame number: entry 0 is the symbol at rest, and entries 1 to 9
// become frames 0 to 8 of the winning atlas. Entries 3 to 8 are the repeated part, in which the
// reflection moves from 0 to 1.
constexpr Pose REST{}, POSES[] = {
                           REST,
                           {0.92, 0, 0, 0.3},
                           {1.08, -2, 0.3, 0.8},
                           {1.12, -5, 0.8, 1, 0},
                           {1.1, -3, 1, 0.85, 0.2},
                           {1.07, 1, 0.5, 0.7, 0.4},
                           {1.1, 5, -0.3, 0.85, 0.6},
                           {1.12, 4, -1, 1, 0.8},
                           {1.07, -1, -0.5, 0.7, 1},
                           {1.03, 0, 0, 0.4},
};

/// Symbols are drawn for the default cell. Lower cells have smaller margins.
double zoomFor(const Size& cell) { return std::min(1.0, 1.1 * cell.height / CELL); }

void drawLight(Canvas& canvas, const Color& color, const Pose& pose, const Size& cell) {
    canvas.fill(disc({}, 84),
                outward({Color(color.lighter(0.7), pose.light), Color(color.lighter(0.2), 0.85 * pose.light),
                         Color(color, 0.35 * pose.light), Color(color, 0)}));
    // Nine tips stand 40 degrees apart, so the reflections 0 and 1, and also -1 for none, give
    // rays that look the same. Therefore they do not jump when the sequence repeats.
    const Shape rays = star({}, 120, 9, 0.3).turned(pose.reflection * 40);
    canvas.fill(rays, outward({Color(WHITE, pose.light), Color(color.lighter(0.25), 0.9 * pose.light),
                               Color(color, 0.2 * pose.light)}));
    const double zoom = zoomFor(cell);
    // The caller has already scaled the context by this zoom. Dividing by it cancels that, so the
    // border follows the real edge of the cell at any height.
    const double width = cell.width / zoom - 8, height = cell.height / zoom - 8;
    const Shape border = rectangle({-width / 2, -height / 2, width, height}, 12);
    canvas.line(border, 9, Color(color, 0.35 * pose.light));
    canvas.line(border, 4, Color(color.lighter(0.5), pose.light));
}

void drawReflection(Canvas& canvas, double way) {
    const auto context = canvas.context();
    cairo_save(context);
    // ATOP keeps the transparency of what is already painted, so the bands appear only on existing
    // pixels. The symbol and its word must therefore be drawn first, on a layer without the reel
    // behind them.
    cairo_set_operator(context, CAIRO_OPERATOR_ATOP);
    const double x = -110 + 220 * way;
    canvas.fill(polygon({{x - 16, 90}, {x + 34, -90}, {x + 64, -90}, {x + 14, 90}}), Color(WHITE, 0.55));
    canvas.fill(polygon({{x + 22, 90}, {x + 72, -90}, {x + 80, -90}, {x + 30, 90}}), Color(WHITE, 0.4));
    cairo_restore(context);
}

void drawSymbol(Canvas& canvas, const SlotTitle& title, const Symbol& symbol, bool isPlain, const std::string& word,
                const Pose& pose) {
    const auto context = canvas.context();
    const auto cut = [&] {
        canvas.cutOut(3.4, title.lettering.edge, [&] {
            symbol(canvas, pose.swing);
            if (!word.empty()) drawWords(canvas, title.style(), word, {-59, 22, 118, 36});
            if (pose.reflection >= 0) drawReflection(canvas, pose.reflection);
        });
    };
    cairo_save(context);
    cairo_rotate(context, pose.tilt * DEGREE);
    // Plain symbols stay smaller: at the pose zoom 1.12 they reach about 0.99, and the others
    // about 1.10.
    const double zoom = pose.zoom * (isPlain ? 0.88 : 0.98);
    cairo_scale(context, zoom, zoom);
    if (isPlain)
        cut();
    else
        canvas.cutOut(1.8, title.light.lighter(0.35), cut);
    cairo_restore(context);
}

}  // namespace

std::vector<int> symbolWinning(int ticks) {
    // -1 means that this atlas shows nothing, because the symbol at rest is visible instead. With
    // 2 ticks, the order has 3 + 3 * 6 * 2 + 3 = 42 entries.
    std::vector<int> order{-1, 0, 1};
    for (int round = 0; round < 3; ++round)
        for (int pose = 2; pose < 8; ++pose) order.insert(order.end(), ticks, pose);
    order.insert(order.end(), {8, 8, -1});
    return order;
}

std::vector<int> symbolAtRest(int ticks) {
    std::vector<int> order(symbolWinning(ticks).size(), -1);
    // The first and last entries are the places where symbolWinning has -1, so exactly one of the
    // two atlases shows a frame at any time.
    order.front() = order.back() = 0;
    return order;
}

void drawSlotReel(Canvas& canvas, const SlotTitle& title, const Box& box) {
    const Color between = title.reelSide.mixed(title.reel, 0.65);
    canvas.fill(rectangle(box), across({title.reelSide, between, title.reel, title.reel.lighter(0.08), title.reel,
                                        between, title.reelSide}));
}

std::vector<Picture> slotSymbol(const SlotTitle& title, const Symbol& symbol, bool isPlain, const std::string& word,
                                const Size& size) {
    std::vector<Picture> frames;
    // `pose` is a copy, so it can be limited for a low cell without changing the table: 1.12
    // becomes 1, while 0.92 stays.
    for (Pose pose : POSES) {
        // In a lower cell, a growing symbol would be cut off.
        if (size.height < CELL) pose.zoom = std::min(pose.zoom, 1.0);
        frames.push_back({size, [=](Canvas& canvas) {
                              const Shape cell = rectangle(size);
                              if (!title.hasBackground) drawSlotReel(canvas, title, cell.box());
                              canvas.within(cell, [&] {
                                  cairo_translate(canvas.context(), size.width / 2, size.height / 2);
                                  cairo_scale(canvas.context(), zoomFor(size), zoomFor(size));
                                  if (pose.light > 0) drawLight(canvas, title.light, pose, size);
                                  drawSymbol(canvas, title, symbol, isPlain, word, pose);
                                  if (pose.reflection < 0) return;
                                  constexpr Point GLINTS[] = {{-48, -44}, {50, -30}, {-36, 46}, {44, 48}, {4, -56}};
                                  for (int i = 0; i < 5; ++i) {
                                      // The offset makes the glints flash at different times.
                                      // Glint 2 at reflection 0.4 has the age 1.14 - 1 = 0.14 and
                                      // the size 7.4, between the limits 1 and 16.
                                      const double age = std::fmod(pose.reflection + i * 0.37, 1.0);
                                      drawSparkle(canvas, GLINTS[i], 15 * std::sin(age * std::numbers::pi) + 1);
                                  }
                              });
                          }});
    }
    return frames;
}

std::vector<Picture> slotBlurredReels(const SlotTitle& title, double scale, double height, const Size& cell) {
    // Half the resolution is enough for moving reels.
    constexpr int FRAMES = 10, CELLS = 4, COPIES = 24, ORDER[CELLS] = {0, 5, 2, 7};
    constexpr double SMALL = 0.5;
    const double width = cell.width, rise = cell.height, cycle = CELLS * rise, step = cycle / FRAMES,
                 smear = rise * 0.7;

    const auto paint = [=](Canvas& canvas, const Canvas& from, double y, double alpha) {
        const auto context = canvas.context();
        cairo_save(context);
        // This cancels the scale of the canvas, so that the strip is copied pixel by pixel. Both
        // canvases must therefore have the same `scale`.
        cairo_scale(context, 1 / scale, 1 / scale);
        // The strip repeats above and below itself. For `y` from 0 to `cycle`, this leaves no gap
        // in a picture up to two cycles, or eight cells, high.
        for (const double round : {-1, 0, 1}) {
            cairo_set_source_surface(context, from.surface(), 0, (y + round * cycle) * SMALL * scale);
            cairo_rectangle(context, 0, (y + round * cycle) * SMALL * scale, width * SMALL * scale,
                            cycle * SMALL * scale);
            // Clips only ever shrink within a saved state. Without this pair, the second round
            // would be limited to the area of the first and paint nothing.
            cairo_save(context);
            cairo_clip(context);
            cairo_paint_with_alpha(context, alpha);
            cairo_restore(context);
        }
        cairo_restore(context);
    };

    Canvas sharp({width * SMALL, cycle * SMALL}, scale);
    cairo_scale(sharp.context(), SMALL, SMALL);
    for (int number = 0; number < CELLS; ++number) {
        cairo_save(sharp.context());
        cairo_translate(sharp.context(), width / 2, rise * (number + 0.5));
        cairo_scale(sharp.context(), zoomFor(cell), zoomFor(cell));
        drawSymbol(sharp, title, title.symbols[ORDER[number]], ORDER[number] < 4, "", REST);
        cairo_restore(sharp.context());
    }
    // The frames share this one strip, and the last of them to go releases it.
    const auto smeared = std::make_shared<Canvas>(Size{width * SMALL, cycle * SMALL}, scale);
    // SOURCE blends transparency as well as colour, which the average below needs. With the
    // default operator, transparent parts of a later copy would not fade the earlier ones.
    cairo_set_operator(smeared->context(), CAIRO_OPERATOR_SOURCE);
    // The falling alpha gives all copies equal weight: the third is painted with 1/3 and leaves
    // 2/3 for the first two, so each has 1/3.
    for (int copy = 0; copy < COPIES; ++copy) paint(*smeared, sharp, smear * copy / COPIES, 1.0 / (copy + 1));

    std::vector<Picture> frames;
    for (int frame = 0; frame < FRAMES; ++frame)
        frames.push_back({{width * SMALL, height * SMALL}, [=](Canvas& canvas) {
                              const Box box = canvas.box();
                              drawSlotReel(canvas, title, box);
                              // Each step is 4 / 10 = 0.4 of a cell downwards. After ten steps the
                              // strip has moved by a full cycle, so frame 0 can follow frame 9.
                              paint(canvas, *smeared, std::fmod(frame * step, cycle), 1);
                          }});
    return frames;
}

}  // namespace content
