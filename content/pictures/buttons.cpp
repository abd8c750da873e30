/*
 * Each picture here pairs a size with a function that paints it, and the helpers in the unnamed
 * namespace return such pairs. At the end, draw() files them in one atlas under the names by which
 * they are looked up, together with ready-made buttons, check boxes and round marks from the kit.
 * Names that end in an underscore get a list of pictures, the others a single one. Within a
 * picture the order of the calls matters, because later shapes cover earlier ones.
 */
#include "content/kit.h"

using namespace content;

// Buttons, marks and fields that dialogs and forms in the whole app use.

namespace {

// Takes the drawing function itself, such as checkBox or radioMark, and calls it twice. The order
// of the result is fixed: the unmarked picture comes first, the marked one second.
template <class Mark>
std::vector<Picture> offAndOn(Mark mark, double side, const Tint& tint) {
    return {mark(side, tint, false), mark(side, tint, true)};
}

Picture warning() {
    return {{30, 28}, [](Canvas& canvas) {
                const Shape sign = polygon({{15, 4}, {26, 23}, {4, 23}});
                // The wide dark rim has to come before the narrow one. In the other order it would
                // cover the gradient, and no dark edge would remain around the sign.
                canvas.rim(sign, 3, RED.edge);
                canvas.rim(sign, 1.8, down({RED.light, RED.main, RED.dark}));
                canvas.fill(letters("!", 17).moved(15, 16.5), WHITE);
            }};
}

Picture requiredStar() {
    return {{14, 14}, [](Canvas& canvas) { canvas.fill(star({7, 7.4}, 6.4, 5, 0.42), down({RED.main, RED.dark})); }};
}

/// The lower edge of a cheque. It shows where to find the two numbers for a payment form.
Picture cheque() {
    return {{400, 170}, [](Canvas& canvas) {
                const Shape paper = rectangle({4, 4, 392, 162}, 6);
                canvas.fill(paper, down({0xE9F4EE, 0xCFE6DA}));
                canvas.line(paper, 2, Color(TEAL));
                // The lines at 40 and 66 are 250 long. The one at 92 is past the limit of 80 and
                // gets 150, so that it ends early.
                for (const double y : {40.0, 66.0, 92.0})
                    canvas.fill(rectangle({24, y, y > 80 ? 150.0 : 250.0, 1.5}), Color(TEAL, 0.5));
                canvas.line(rectangle({300, 26, 76, 24}, 3), 1.5, Color(TEAL, 0.7));
                // Measures the digits first and derives the highlight from their box, so the
                // coloured field fits whatever number is passed. The negative inset enlarges that
                // box by 7 on each side. The field must be filled before the digits, or it would
                // tint them.
                const auto number = [&](const char* digits, const char* name, double x, const Tint& tint) {
                    const Shape text = letters(digits, 17, PLAIN_FONT, 2).moved(x, 122);
                    canvas.fill(rectangle(text.box().inset(-7), 4), Color(tint.light, 0.6));
                    canvas.fill(text, INK);
                    canvas.fill(letters(name, 12, PLAIN_FONT).moved(x, 149), tint.dark);
                };
                number("123456789", "Routing number", 110, ORANGE);
                number("000123456", "Account number", 280, BLUE);
            }};
}

Picture arrowDown() {
    return {{14, 9}, [](Canvas& canvas) { canvas.fill(polygon({{1.5, 1.5}, {12.5, 1.5}, {7, 8}}), Color(BROWN)); }};
}

Picture field(const Size& size) {
    // The capture by value copies `size`, which is only a reference here, so that the drawing can
    // run after this function has returned.
    return {size, [=](Canvas& canvas) {
                // The inset is half the width of the 1.5 line, which keeps the whole stroke inside
                // the picture. A field of 83 by 25 gets a box of 81.5 by 23.5.
                const Shape box = rectangle(Box(size).inset(0.75), 4);
                canvas.fill(box, down({0xF2E8D6, WHITE, WHITE}));
                canvas.line(box, 1.5, Color(0xA98A66));
            }};
}

Picture listRow(const Paint& paint, const Color& upper, const Color& lower) {
    return {{64, 40}, [=](Canvas& canvas) {
                // The paint covers the full row first. The two lines, each 1 high, then lie on its
                // first and last pixel row, so that stacked rows are visibly separated.
                canvas.fill(rectangle({0, 0, 64, 40}), paint);
                canvas.fill(rectangle({0, 0, 64, 1}), upper);
                canvas.fill(rectangle({0, 39, 64, 1}), lower);
            }};
}

Picture coupon() {
    return {{132, 96}, [](Canvas& canvas) {
                // The parts of the coupon are laid out upright around the origin. This turns them
                // by the same angle and moves them to the centre of the picture, so they stay
                // aligned with each other.
                const auto at = [](const Shape& shape) { return shape.turned(-9).moved(66, 48); };
                const Shape paper = at(Shape::drawn([](cairo_t* context) {
                    cairo_move_to(context, -54, -28);
                    cairo_line_to(context, 54, -28);
                    // Running backwards from -90 to 90 degrees, the arc passes through 180 degrees
                    // and reaches x = 45. It therefore cuts a notch into the paper instead of
                    // adding a bulge. The arc on the left side mirrors it.
                    cairo_arc_negative(context, 54, 0, 9, -1.5708, 1.5708);
                    cairo_line_to(context, 54, 28);
                    cairo_line_to(context, -54, 28);
                    cairo_arc_negative(context, -54, 0, 9, 1.5708, -1.5708);
                    cairo_close_path(context);
                }));
                canvas.shadow(paper, {0, 3}, 5, {0x14040C, 0.6});
                canvas.rim(paper, 2.5, GOLD.edge);
                canvas.fill(paper, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.dashes(at(polygon({{26, -26}, {26, 26}})), 2, GOLD.edge, 4, 4);
                // The chip does not go through `at`, so its place and angle are given directly:
                // {48, 51} is about where the point {-18, 0} of the upright layout ends up after
                // the turn.
                canvas.placeCentred(chip(44, RED), {48, 51}, 1, -9);
                canvas.fill(at(letters("FREE", 15).turned(90).moved(39, 0)), GOLD.edge);
                canvas.gloss(paper, 0.5);
                drawSparkle(canvas, {30, 24}, 10);
            }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(LOBBY + "buttons");

    atlas.add("okay_button", button({184, 68}, GREEN, "OKAY"));
    atlas.add("download_button", button({260, 72}, GREEN, "DOWNLOAD"));
    atlas.add("buy_button", button({200, 72}, GOLD, "BUY"));
    atlas.add("redeem_button", button({220, 72}, GOLD, "REDEEM"));
    atlas.add("collect_button", button({240, 76}, GREEN, "COLLECT"));
    atlas.add("rewards_not_cancelable_button", button({200, 72}, COAL, "TOO LATE TO CANCEL", Look::DISABLED));
    atlas.add("coupon_icon", coupon());
    atlas.add("login_close_dialogue", roundButton(40, RED, cross()));

    atlas.add("submit_", buttonFrames({120, 36}, GOLD));
    atlas.add("cancel_", buttonFrames({120, 36}, SILVER));
    atlas.add("black_sm_", buttonFrames({96, 34}, COAL));
    atlas.add("black_med_", buttonFrames({150, 40}, COAL));
    atlas.add("silver_sm_", buttonFrames({96, 34}, SILVER));
    atlas.add("silver_med_", buttonFrames({150, 34}, SILVER));
    atlas.add("silver_long_", buttonFrames({230, 34}, SILVER));

    atlas.add("checkbox_off", checkBox(34, GREEN, false));
    atlas.add("checkbox_on", checkBox(34, GREEN, true));
    atlas.add("CheckBox_", offAndOn(checkBox, 20, BLUE));
    atlas.add("check_box_black_", offAndOn(checkBox, 18, COAL));
    atlas.add("login_checkbox_green_", offAndOn(checkBox, 18, GREEN));
    atlas.add("login_checkbox_red_", offAndOn(checkBox, 18, RED));
    atlas.add("login_radiobutton_", offAndOn(radioMark, 18, TURQUOISE));
    atlas.add("radio_btn_", offAndOn(radioMark, 24, GOLD));

    // The panel with further filters for a list.
    album.atlas(LOBBY + "drawer", SOFT).add("lobby_poker_filters_drawer", parchment({360, 400}));
    // The name stands for a single picture, so just the first of the button's frames is used.
    atlas.add("filters_btn_selected", buttonFrames({180, 34}, SILVER).front());
    atlas.add("advanced_filter_toggle_on", checkBox(24, GREEN, true));
    atlas.add("advanced_filter_toggle_off", checkBox(24, GREEN, false));

    atlas.add("error_warning", warning());
    atlas.add("required_star", requiredStar());
    atlas.add("signup-qtip", roundButton(28, TURQUOISE, letters("?", 1.5)));
    atlas.add("deposit_check_bg", cheque());

    atlas.add("dropdown_arrow", arrowDown());
    atlas.add("login_dropdown_small", field({83, 25}));
    atlas.add("login_dropdown_large", field({250, 25}));
    atlas.add("login_textfield_large", field({250, 25}));

    // `ListItem_` contains a header for white text and two rows for brown text. `ListItemDark_` is for white text only.
    const Picture light = listRow(down({0xFDF0D2, 0xF8E3BA}), Color(WHITE, 0.8), Color(BRASS.dark, 0.35));
    const Picture shaded = listRow(down({0xF0D5A4, 0xE9C78E}), Color(WHITE, 0.5), Color(BRASS.dark, 0.35));
    const Picture header = listRow(down({0x8A2F6A, 0x5C1A4C, 0x42103A}), Color(0xE79AC8, 0.6), BRASS.main);
    // The order is part of the contract: the header comes first here, whereas the dark list below
    // has it last.
    atlas.add("ListItem_", {header, light, shaded});
    atlas.add("ListItemDark_", {listRow(Color(0x3B1536), Color(WHITE, 0.08), Color(BLACK, 0.4)),
                                listRow(Color(0x4D1E46), Color(WHITE, 0.08), Color(BLACK, 0.4)), header});
}
