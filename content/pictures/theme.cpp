/*
 * Draws the skins of form controls and stores them under names in one atlas of the album. The
 * helper functions do not paint at once: each returns a size together with a function that paints
 * on a canvas of that size. Those functions copy what they capture, because the arguments are
 * often temporary and are gone once the helper returns. Within a skin, later calls paint over
 * earlier ones, so their order is the order of the layers.
 */
#include "content/kit.h"

using namespace content;

// The skins of the platform's form controls. When a skin is stretched, its corners of 14 points keep their size.

namespace {

// Has to fit into the corners of 14 points: the box of a field starts at 2, so its curve ends at
// 11, and the box of a panel starts at 4, so its curve ends at 13.
constexpr double RADIUS = 9;

Picture field(const Paint& face, const Color& rim, double rimWidth = 2) {
    return {{40, 40}, [=](Canvas& canvas) {
                const Shape box = rectangle({2, 2, 36, 36}, RADIUS);
                canvas.rim(box, 1, Color(BRASS.edge, 0.7));
                canvas.fill(box, face);
                canvas.inner(box, {0, 2}, 3, Color(BRASS.edge, 0.45));
                // Lies 1 point inside the box with a radius smaller by 1, so both curves share the
                // centre at 11, 11 and run parallel.
                canvas.line(rectangle({3, 3, 34, 34}, RADIUS - 1), rimWidth, rim);
            }};
}

Picture panel(const Paint& face) {
    return {{48, 48}, [=](Canvas& canvas) {
                const Shape box = rectangle({4, 3, 40, 40}, RADIUS);
                canvas.shadow(box, {0, 2}, 4, {0x14040C, 0.6});
                canvas.fill(box, face);
                // The wider dark line has to come first; the narrower light one then leaves a dark
                // edge showing beside it.
                canvas.line(box, 3, BRASS.edge);
                canvas.line(box, 1.5, BRASS.light);
            }};
}

Picture row(const Paint& face) {
    return {{40, 40}, [=](Canvas& canvas) {
                canvas.fill(rectangle({0, 0, 40, 40}), face);
                // The lowest point of the height becomes a divider, so rows stacked without gaps
                // still look separate.
                canvas.fill(rectangle({0, 39, 40, 1}), Color(BRASS.dark, 0.35));
            }};
}

/// The groove of a switch. The knob is a separate picture.
Picture groove(const Tint& tint) {
    return {{76, 36}, [=](Canvas& canvas) {
                const Shape hole = rectangle({3, 3, 70, 30}, 15);
                canvas.rim(hole, 1.5, BRASS.edge);
                canvas.fill(hole, down({tint.dark, tint.main, tint.main}));
                canvas.inner(hole, {0, 3}, 4, {0x000000, 0.5});
                canvas.line(hole, 1.5, BRASS.light);
            }};
}

Picture bar(const Paint& face, const Size& size) {
    return {size, [=](Canvas& canvas) {
                // 40 is more than half of any side used below, so it asks for fully round ends on
                // lying and standing bars alike.
                const Shape box = rectangle(Box(size).inset(1.5), 40);
                canvas.rim(box, 1, Color(BRASS.edge, 0.8));
                canvas.fill(box, face);
                canvas.inner(box, {0, 1.5}, 2, {0x000000, 0.25});
            }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(LOBBY + "theme");
    const Paint paper = down({0xF5E9D2, IVORY, WHITE}), night = down({0x2A0D2C, 0x40163C});

    atlas.add("theme_input", field(paper, BRASS.main));
    atlas.add("theme_input_focused", field(paper, GREEN.main, 3));
    atlas.add("theme_input_disabled", field(Color(0xDCD2C4), Color(0xA89C90)));
    atlas.add("theme_dark_input", field(night, BRASS.main));
    atlas.add("theme_dark_input_focused", field(night, GOLD.light, 3));

    atlas.add("theme_button_up", button({44, 40}, GREEN));
    atlas.add("theme_button_down", button({44, 40}, GREEN, "", Look::PRESSED));
    atlas.add("theme_button_disabled", button({44, 40}, GREEN, "", Look::DISABLED));

    atlas.add("theme_picker_arrow", {{20, 14}, [](Canvas& canvas) {
                                         canvas.fill(polygon({{2, 2}, {18, 2}, {10, 12}}), Color(BROWN));
                                     }});
    atlas.add("theme_list", panel(PARCHMENT));
    atlas.add("theme_list_row", row(down({0xFFF6E0, 0xFBEBC8})));
    atlas.add("theme_list_row_selected", row(down({0xFFE08A, 0xF5BC48})));

    atlas.add("theme_toggle_on", groove(GREEN));
    atlas.add("theme_toggle_off", groove(SILVER));
    atlas.add("theme_toggle_knob", roundButton(36, GOLD, disc({}, 0.3)));
    atlas.add("theme_radio_off", radioMark(28, GREEN, false));
    atlas.add("theme_radio_on", radioMark(28, GREEN, true));

    atlas.add("theme_slider_track", bar(night, {40, 14}));
    atlas.add("theme_slider_fill", bar(down({GOLD.light, GOLD.main, GOLD.dark}), {40, 14}));
    atlas.add("theme_slider_thumb", roundButton(40, GOLD, disc({}, 0.3)));
    atlas.add("theme_scroll_thumb", bar(down({Color(BROWN, 0.75), Color(BROWN, 0.75)}), {10, 40}));
}
