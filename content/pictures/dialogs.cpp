/*
 * Draws the artwork of dialog boxes and files it in an album. Here a picture is a size with a
 * function that paints it, so the helpers build pictures and draw only names and stores them.
 * Three large parchments get an atlas apiece, while sliders, window pieces, buttons and logos
 * share one, where names must stay distinct. The window pieces are all cut from a single drawn
 * window, so its measurements and the cutting sizes depend on each other.
 */
#include "content/kit.h"

using namespace content;

// The frames of dialogs, with their buttons and marks.

namespace {

// The groove is centred in the height: 10.5 + 12 / 2 = 16.5, half of 33. The 3 units left free at
// both ends leave room for the rim.
Picture sliderTrack() {
    return {{200, 33}, [](Canvas& canvas) {
                const Shape groove = rectangle({3, 10.5, 194, 12}, 6);
                canvas.rim(groove, 2, BRASS.edge);
                canvas.line(groove, 2, down({BRASS.light, BRASS.main}));
                canvas.fill(groove, down({0x3A1030, 0x6A2450}));
                canvas.inner(groove, {0, 2}, 3, {0x000000, 0.6});
            }};
}

// The painting function is returned inside the picture and can run after this call ends, so it
// must hold its own copy of the text. Capturing by reference would leave it dangling.
Picture badge(const std::string& text, Suit kind) {
    return {{170, 44}, [=](Canvas& canvas) {
                drawTitle(canvas, suit(kind).scaled(28).moved(22, 22), GOLD, 2);
                drawTitle(canvas, letters(text, 30).moved(100, 22), GOLD, 2);
            }};
}

/// The logos of other editions of the app.
void addEditionLogos(Atlas& atlas) {
    constexpr struct {
        const char *texture, *name;
        Tint tint;
        Suit suit;
    } EDITIONS[] = {
        {"dunmere_logo_small", "DUNMERE", SILVER, Suit::CLUBS},
        {"login_tovrapoker_logo", "TOVRA POKER", GOLD, Suit::SPADES},
        {"login_redivavizaz_logo", "REDIVAVIZAZ", GOLD, Suit::HEARTS},
        {"quellan_dialog_logo", "QUELLAN", TURQUOISE, Suit::DIAMONDS},
        {"zqt_dialog_logo", "ZQT", ORANGE, Suit::SPADES},
    };
    for (const auto& [texture, name, tint, kind] : EDITIONS)
        atlas.add(texture, {{170, 38}, [=](Canvas& canvas) {
                                drawTitle(canvas, suit(kind).scaled(20).moved(18, 19), tint, 2);
                                // The name is a plain character pointer, so it is compared with a
                                // std::string to test the letters and not the address.
                                const Shape text = letters(name, name == std::string("ZQT") ? 24 : 17);
                                // Adding half the width starts centred letters at x = 36 whatever
                                // the name's length: a text 100 wide is centred at 86 and spans 36
                                // to 136.
                                drawTitle(canvas, text.moved(36 + text.box().width / 2, 19), tint, 2);
                            }});
}

/// A window with a title bar. The app assembles frames of any size from parts of this picture.
constexpr Size WINDOW{160, 260};
// Sizes of the cut pieces. The paper's edges lie at x = 14 and y = 47, so SIDE and TOP reach 3 and
// 5 units into it. Its lower edge at 243 falls within the last BOTTOM units, which begin at 228.
// Moving the paper means checking these again.
constexpr double SIDE = 17, TOP = 52, BOTTOM = 32, MIDDLE = 100, THIN = 8;

Picture window() {
    return {WINDOW, [](Canvas& canvas) {
                const Shape frame = rectangle(Box(WINDOW).inset(3, 2, 3, 5), 12);
                canvas.shadow(frame, {0, 2}, 3, {0x14040C, 0.6});
                // Repeating the last colour keeps the colour change near the top and the rest
                // flat, so side pieces taken from different heights join without a visible step.
                canvas.fill(frame, down({0x9A3A76, 0x4A1440, 0x4A1440, 0x4A1440, 0x4A1440, 0x4A1440}));
                canvas.line(rectangle(frame.box().inset(1), 11), 2, BRASS.main);
                canvas.line(rectangle(frame.box().inset(3), 9), 1, Color(BRASS.edge, 0.8));
                const Shape paper = rectangle({14, 47, WINDOW.width - 28, WINDOW.height - 64});
                canvas.rim(paper, 1.5, BRASS.main);
                canvas.fill(paper, PARCHMENT);
            }};
}

// Shifts the whole picture so that the part's corner lands on the origin: for the top right piece,
// x = 143 becomes a shift of -143. The whole is captured by value and so outlives the caller's
// variable.
Picture cut(const Picture& whole, const Box& part) {
    return {{part.width, part.height}, [=](Canvas& canvas) { canvas.place(whole, {-part.x, -part.y}); }};
}

void addWindowPieces(Atlas& atlas) {
    const Picture whole = window();
    const double right = WINDOW.width - SIDE, bottom = WINDOW.height - BOTTOM;
    atlas.add("t_l_001", cut(whole, {0, 0, SIDE, TOP}));
    // Any x well between the corners would do, since the frame doesn't change along its width
    // there. The same holds down the sides for the strips at y = 120 and y = 90.
    atlas.add("t_c_001", cut(whole, {60, 0, THIN, TOP}));
    atlas.add("t_r_001", cut(whole, {right, 0, SIDE, TOP}));
    atlas.add("b_l_001", cut(whole, {0, bottom, SIDE, BOTTOM}));
    atlas.add("b_c_001", cut(whole, {60, bottom, THIN, BOTTOM}));
    atlas.add("b_r_001", cut(whole, {right, bottom, SIDE, BOTTOM}));
    for (const char* edge : {"t_l_002", "b_l_002"}) atlas.add(edge, cut(whole, {0, 120, SIDE, THIN}));
    for (const char* edge : {"t_r_002", "b_r_002"}) atlas.add(edge, cut(whole, {right, 120, SIDE, THIN}));
    atlas.add("m_l_001", cut(whole, {0, 90, SIDE, MIDDLE}));
    atlas.add("m_r_001", cut(whole, {right, 90, SIDE, MIDDLE}));
    atlas.add("bg", {{64, 128}, [](Canvas& canvas) {
                         canvas.fill(rectangle({0, 0, 64, 128}), down({0xFFF4DA, PARCHMENT, 0xF3DCAE}));
                     }});
}

// The prefix keeps two sets apart in the same atlas. In the lists of two pictures the order
// counts: normal before pressed, and unmarked before marked.
void addButtons(Atlas& atlas, const std::string& prefix, const Size& size) {
    atlas.add(prefix + "dialog_close", roundButton(46, RED, cross()));
    atlas.add(prefix + "dialog_yes_btn_", {button(size, GREEN), button(size, GREEN, "", Look::PRESSED)});
    atlas.add(prefix + "dialog_no_btn_", {button(size, RED), button(size, RED, "", Look::PRESSED)});
    atlas.add(prefix + "dialog_radio_", {radioMark(32, GREEN, false), radioMark(32, GREEN, true)});
}

}  // namespace

void draw(Album& album) {
    // One atlas for each large picture, because separate images load faster than one common image.
    album.atlas(LOBBY + "dialog_400", SOFT).add("redivavizaz_dialog_bg", parchment({800, 400}));
    album.atlas(LOBBY + "dialog_500", SOFT).add("redivavizaz_dialog_bg_800x500", parchment({800, 500}));
    album.atlas(LOBBY + "dialog_600", SOFT).add("redivavizaz_dialog_bg_800x600", parchment({800, 600}));

    Atlas& atlas = album.atlas(LOBBY + "dialogs");
    addButtons(atlas, "redivavizaz_", {200, 66});
    atlas.add("redivavizaz_dialog_slider_handle", roundButton(31, GOLD, disc({}, 0.3)));
    atlas.add("redivavizaz_dialog_slider_bg", sliderTrack());

    addWindowPieces(atlas);
    addButtons(atlas, "", {140, 44});
    atlas.add("dialog_logo_poker", badge("POKER", Suit::SPADES));
    addEditionLogos(atlas);
    atlas.add("dialog_logo_casino", badge("CASINO", Suit::DIAMONDS));
}
