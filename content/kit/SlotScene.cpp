/*
 * Composes the large pictures of a slot: the background, the frame in front of the reels, the pay
 * table and the lobby icon. Each function returns pictures whose closures hold a copy of the
 * title. The foreground has a transparent opening at REELS, and slotBackground paints the reel
 * surfaces in the same place. If the title has no background, the foreground draws the scenery
 * itself. The stage pictures use stage coordinates, while the icon measures mostly in hundredths
 * of its shorter side.
 */
#include "content/kit/Elements.h"
#include "content/kit/SlotParts.h"

namespace content {
namespace {

/// Darkens the reels at the top and bottom, and draws the seams between them.
void shadeReels(Canvas& canvas, const SlotTitle& title) {
    constexpr double DEPTH = 46;
    const Box& box = REELS;
    // All shades use one colour and differ only in alpha, so the gradients fade out without a
    // change of hue.
    const auto dark = [&](double alpha) { return Color(title.panel.edge.darker(0.5), alpha); };
    canvas.fill(rectangle({box.x, box.y, box.width, DEPTH}), down({dark(0.7), dark(0.22), dark(0)}));
    canvas.fill(rectangle({box.x, box.bottom() - DEPTH, box.width, DEPTH}), down({dark(0), dark(0.15), dark(0.5)}));
    // Five reels have four seams between them; the outer edges get none. The positions are right
    // only while each reel is CELL wide.
    for (int seam = 1; seam < 5; ++seam) {
        const double x = box.x + seam * CELL;
        canvas.fill(rectangle({x - 4, box.y, 8, box.height}), across({dark(0), dark(0.6), dark(0.6), dark(0)}));
        canvas.fill(rectangle({x - 1, box.y, 2, box.height}),
                    down({title.panel.dark, title.panel.light, title.panel.main, title.panel.dark}));
    }
}

// Expects the scenery, if any, to be on the canvas already, because the opening is cut through
// everything painted so far.
void drawFrame(Canvas& canvas, const SlotTitle& title) {
    canvas.shadow(title.frame, {0, 8}, 22, {0x000000, 0.75});
    drawPanel(canvas, title.style(), title.frame, 9);
    const Shape opening = rectangle(REELS);
    canvas.shadow(rectangle(REELS.inset(-3)), {0, 0}, 14, {0x000000, 0.8});
    // A negative inset enlarges the box, here by 5 on each side. Whatever the edging and the
    // shadow paint inside REELS is erased below.
    title.edging(canvas, rectangle(REELS.inset(-5), 8), 9);
    const auto context = canvas.context();
    cairo_save(context);
    // CLEAR erases and ignores the colour of the fill. It must follow the panel and the edging,
    // and precede shadeReels, whose translucent shades would otherwise be erased too.
    cairo_set_operator(context, CAIRO_OPERATOR_CLEAR);
    canvas.fill(opening, BLACK);
    cairo_restore(context);
    shadeReels(canvas, title);
}

/// The title on the upper part of the frame, between the bar and the reels.
void drawSign(Canvas& canvas, const SlotTitle& title) {
    // A title can contain a line break, which slotIcon uses for two lines. The sign has only one
    // line, so the break becomes a space in a copy.
    std::string name = title.title;
    std::replace(name.begin(), name.end(), '\n', ' ');
    drawWords(canvas, title.style(), name, {348, 72, 440, 33}, 6);
}

}  // namespace

std::vector<Picture> slotBackground(const SlotTitle& title) {
    const bool moves = title.sceneryFrames > 1;
    // If the background is also used behind the pay table, it must have no hard edges behind the text.
    const bool isPaytable = title.lacks("Paytable");
    // Behind the pay table, the reels run over the full height of the stage, so that no upper or
    // lower edge crosses the text.
    const Box reels = isPaytable ? Box{REELS.x, 0, REELS.width, SLOT_STAGE.height} : REELS;
    constexpr double SHADE = 90;
    std::vector<Picture> frames;
    for (int frame = 0; frame < title.sceneryFrames; ++frame) {
        // An animated background has many frames, so they are drawn at half the size.
        const double zoom = moves ? 0.5 : 1;
        frames.push_back({{SLOT_STAGE.width * zoom, SLOT_STAGE.height * zoom}, [=](Canvas& canvas) {
                              cairo_scale(canvas.context(), zoom, zoom);
                              // The position in the animation stays below 1: four frames get 0,
                              // 0.25, 0.5 and 0.75. Without the conversion to double, the integer
                              // division would give 0 for every frame.
                              title.scenery(canvas, double(frame) / title.sceneryFrames);
                              if (isPaytable) {
                                  const Color side = title.reelSide;
                                  // Both strips reach the full side colour where they touch the
                                  // reels. drawSlotReel starts and ends with the same colour, so
                                  // no edge is visible there.
                                  canvas.fill(rectangle({reels.x - SHADE, 0, SHADE, reels.height}),
                                              across({Color(side, 0), Color(side, 0.75), side}));
                                  canvas.fill(rectangle({reels.right(), 0, SHADE, reels.height}),
                                              across({side, Color(side, 0.75), Color(side, 0)}));
                              }
                              for (int reel = 0; reel < 5; ++reel)
                                  drawSlotReel(canvas, title, {reels.x + reel * CELL, reels.y, CELL, reels.height});
                          }});
    }
    return frames;
}

Picture slotForeground(const SlotTitle& title) {
    return {SLOT_STAGE, [=](Canvas& canvas) {
                if (!title.hasBackground) title.scenery(canvas, 0);
                drawFrame(canvas, title);
                // Ornaments are optional. They come after the frame, so they can overlap it and
                // even the opening, but the sign stays on top of them.
                if (title.ornaments) title.ornaments(canvas);
                drawSign(canvas, title);
            }};
}

Picture slotPaytable(const SlotTitle& title) {
    // The background of sixty texts must be calm and dark. Half the resolution is enough.
    constexpr double SMALL = 0.5;
    return {{SLOT_STAGE.width * SMALL, SLOT_STAGE.height * SMALL}, [=](Canvas& canvas) {
                cairo_scale(canvas.context(), SMALL, SMALL);
                title.scenery(canvas, 0);
                // This leaves 18% of the scenery visible. The page covers 75% of that at its top
                // and 85% at its bottom, so only about 4.5% to 2.7% remains behind the texts.
                canvas.fill(rectangle(SLOT_STAGE), Color(title.panel.edge.darker(0.35), 0.82));
                // The page starts 30 units above the picture, and its corner radius is 26, so the
                // upper edge and the upper corners stay out of sight.
                const Shape page = rectangle({10, -30, 1116, 660}, 26);
                canvas.fill(page, down({Color(title.panel.edge, 0.75), Color(title.panel.edge.darker(0.5), 0.85)}));
                title.edging(canvas, page, 7);
            }};
}

Picture slotIcon(const SlotTitle& title, const Size& size) {
    return {size, [=](Canvas& canvas) {
                // For an icon of 300 x 200, a unit is 2, and the frame below measures 288 x 170
                // from the point (6, 16).
                const double unit = std::min(size.width, size.height) / 100;
                // The lobby's rows overlap slightly, so the frame is lower than the picture.
                const Shape frame = rectangle(Box(size).inset(3 * unit, 8 * unit, 3 * unit, 7 * unit), 12 * unit);
                canvas.shadow(frame, {0, unit}, 3 * unit, {0x000000, 0.6});
                canvas.within(frame, [&] {
                    const double zoom = size.height / SLOT_STAGE.height;
                    cairo_save(canvas.context());
                    // The scenery is scaled to the height of the icon and centred. If it is wider
                    // than the icon, the offset is negative and both sides are cropped equally.
                    cairo_translate(canvas.context(), (size.width - SLOT_STAGE.width * zoom) / 2, 0);
                    cairo_scale(canvas.context(), zoom, zoom);
                    title.scenery(canvas, 0);
                    cairo_restore(canvas.context());
                    const Point middle{size.width / 2, size.height * 0.39};
                    canvas.shine(1, [&] {
                        canvas.fill(disc(middle, 66 * unit),
                                    outward({WHITE, title.light.lighter(0.2), Color(title.light, 0)}));
                        canvas.fill(star(middle, 90 * unit, 12, 0.4),
                                    outward({WHITE, Color(title.light, 0.8), Color(title.light, 0)}));
                    });
                    cairo_save(canvas.context());
                    cairo_translate(canvas.context(), middle.x, middle.y);
                    cairo_scale(canvas.context(), 0.56 * unit, 0.56 * unit);
                    // The outline widths are in the symbol's own units, so they shrink and grow
                    // with the icon.
                    canvas.cutOut(2, title.light.lighter(0.4), [&] {
                        canvas.cutOut(4, title.lettering.edge, [&] { title.symbols[7](canvas, 0); });
                    });
                    cairo_restore(canvas.context());
                    // Drawn after the symbol, so that its lower part also darkens behind the
                    // title.
                    canvas.fill(rectangle({0, size.height * 0.55, size.width, size.height * 0.45}),
                                down({Color(title.panel.edge, 0), Color(title.panel.edge, 0.92)}));
                });
                // The lobby writes the required level below the title.
                const bool isLong = title.title.find('\n') != std::string::npos;
                // Both boxes end 24 units above the bottom, since 56 - 32 and 47 - 23 are equal. A
                // second line therefore extends upwards and leaves the space for the level free.
                drawWords(canvas, title.style(), title.title,
                          {size.width * 0.1, size.height - (isLong ? 56 : 47) * unit, size.width * 0.8,
                           (isLong ? 32 : 23) * unit},
                          1.8 * unit);
                // The edging comes last and outside the clipped part, so it covers the cut edge of
                // the picture.
                title.edging(canvas, frame, 4.5 * unit);
            }};
}

}  // namespace content
