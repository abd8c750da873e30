/*
 * Paints the buttons, the profile background and the option switches of the account screens and
 * puts them into three atlases. Each small icon is a Sign in unit coordinates, which entry scales
 * up, places on a button and paints in the button's tint. The functions that return a Picture pair
 * a size with a painting function. That function captures its values by copy, so it doesn't depend
 * on locals of the function that made it. The names passed to add are the keys of the pictures, so
 * a changed drawing must keep its name.
 */
#include "content/kit.h"

using namespace content;

// The screens for the player's account: menu, profile, avatars and options.

namespace {

/// An icon around the origin, about one unit wide and high.
struct Sign {
    Shape body;
    /// A shape that is cut out of the body.
    Shape detail = {};
};

// Angles count clockwise from the top, so 270 to 450 is the upper half of a disc: shoulders with a
// flat bottom at 0.5. They rise to 0.04 and the head reaches down to 0.07, so the two overlap and
// form one outline. Scaling comes before moving, which leaves the place unscaled.
Shape bust(const Point& at, double size) {
    return (slice({0, 0.5}, 0.46, 0, 270, 450) + disc({0, -0.2}, 0.27)).scaled(size).moved(at);
}

Sign ticket() {
    // The two small discs are centred on the left and right edges of the ticket, so half of each
    // bites into it like a punched notch.
    return {rectangle({-0.55, -0.34, 1.1, 0.68}, 0.08),
            star({}, 0.22) + disc({-0.55, 0}, 0.12) + disc({0.55, 0}, 0.12)};
}

Sign page() {
    Shape lines;
    // The four lines are 0.2 apart and 0.08 high. The last ends at 0.36, well above the page's
    // bottom at 0.5.
    for (const double y : {-0.28, -0.08, 0.12, 0.32}) lines = lines + rectangle({-0.24, y - 0.04, 0.48, 0.08});
    return {rectangle({-0.38, -0.5, 0.76, 1}, 0.08), lines};
}

Sign gear() { return {star({}, 0.54, 9, 0.76), disc({}, 0.19)}; }

/// A door with an arrow that points out or in.
Sign door(bool isOut) {
    // Only the door changes sides. For "out" it stands at -0.45 and the arrow shifts right by
    // 0.12; for "in" both offsets are reversed. The arrow itself is not mirrored.
    const double side = isOut ? -1 : 1;
    return {rectangle({side * 0.45 - 0.08, -0.5, 0.16, 1}, 0.04) + arrow().scaled(0.75).moved(-side * 0.12, 0)};
}

Picture entry(const Tint& tint, const std::string& name, const Sign& sign) {
    const Size size{330, 92};
    return {size, [=](Canvas& canvas) {
                canvas.place(button(size, tint), {});
                // Sign and name share this look. Shadow and rim come first, so that the fill
                // covers whatever part of them lies inside the shape.
                const auto raise = [&](const Shape& shape) {
                    canvas.shadow(shape, {0, 1.5}, 2, Color(tint.edge, 0.8));
                    canvas.rim(shape, 2.5, tint.edge);
                    canvas.fill(shape, down({WHITE, 0xFFFBEA, 0xFFE9BE}));
                };
                const Point middle{50, 43};
                raise(sign.body.scaled(42).moved(middle));
                // The detail goes through the same scaling and move as the body, or the two would
                // drift apart. It is painted in the button's dark colour, which makes it look like
                // a hole. Signs given only a body have an empty detail.
                canvas.fill(sign.detail.scaled(42).moved(middle), tint.dark);
                Shape text = letters(name, 29);
                constexpr double ROOM = 216;
                // Long names shrink evenly in width and height, short ones keep their size. A name
                // 270 wide is scaled by 216 / 270 = 0.8 and then fills the space from 86 to 302.
                if (text.box().width > ROOM) text = text.scaled(ROOM / text.box().width);
                raise(text.moved(86 + ROOM / 2, middle.y));
            }};
}

/// The placeholder for the player's picture from the social network while it loads.
Picture networkFace() {
    return {{98, 98}, [](Canvas& canvas) {
                const Shape card = rectangle({4, 4, 90, 90}, 16);
                canvas.rim(card, 3, BLUE.edge);
                canvas.fill(card, down({BLUE.light, BLUE.main, BLUE.dark}));
                canvas.bevel(card, 2);
                canvas.fill(bust({49, 50}, 62), down({WHITE, 0xFFFBEA, 0xFFE9BE}));
            }};
}

/// The background of the profile, with a title, space for the avatar, and two columns for statistics.
Picture profile() {
    const Size size{760, 620};
    return {size, [=](Canvas& canvas) {
                canvas.place(parchment(size), {});
                drawTitle(canvas, letters("PLAYER PROFILE", 40).moved(size.width / 2, 54), GOLD, 3.5);
                // The columns span 47 to 373 and 387 to 713, which leaves 47 at both outer sides
                // of the 760 wide page.
                for (const double x : {47.0, 387.0}) {
                    const Shape column = rectangle({x, 338, 326, 121}, 12);
                    canvas.fill(column, Color(WHITE, 0.45));
                    canvas.line(column, 1.5, Color(BRASS.dark, 0.6));
                    for (const double y : {381.0, 416.0})
                        canvas.fill(rectangle({x + 8, y, 310, 1}), Color(BRASS.dark, 0.35));
                }
            }};
}

/// A setting with its name and a switch, on or off.
Picture option(const std::string& name, bool isOn) {
    const Size size{300, 56};
    return {size, [=](Canvas& canvas) {
                const Shape row = rectangle(Box(size).inset(2), 14);
                canvas.fill(row, Color(WHITE, isOn ? 0.6 : 0.35));
                canvas.line(row, 1.5, Color(BRASS.dark, 0.6));
                const Shape text = letters(name, 21);
                // Adding half of the text's width to 18 aligns all names at the left: a name 120
                // wide is centred at 78 and starts at 18.
                canvas.fill(text.moved(18 + text.box().width / 2, 28), isOn ? BROWN : Color(BROWN, 0.75));

                const Tint tint = isOn ? GREEN : SILVER;
                const Shape track = rectangle({206, 12, 78, 32}, 16);
                canvas.rim(track, 1.5, tint.edge);
                canvas.fill(track, down({tint.dark, tint.main}));
                canvas.inner(track, {0, 2}, 4, Color(BLACK, 0.4));
                canvas.fill(letters(isOn ? "ON" : "OFF", 15).moved(isOn ? 229 : 262, 28), isOn ? WHITE : COAL.main);
                // The knob has a radius of 14 and stops 3 short of the end of the track: 267 + 14
                // = 281 of 284 when on, 223 - 14 = 209 from 206 when off. The word stands in the
                // half that the knob leaves free.
                drawBody(canvas, disc({isOn ? 267.0 : 223.0, 28}, 14), {WHITE, IVORY, PARCHMENT_SHADE, BRASS.edge});
            }};
}

/// A preview of the bet slider in poker, with its four configurable buttons.
Picture betSlider() {
    return {
        {440, 88}, [](Canvas& canvas) {
            // The buttons start at 24, 124, 224 and 324. The last ends at 416, in line with the
            // right end of the groove.
            for (int number = 1; number <= 4; ++number)
                canvas.place(button({92, 40}, BLUE, "BUTTON " + std::to_string(number)), {number * 100 - 76.0, 0});
            const Shape groove = rectangle({24, 55, 392, 14}, 7);
            canvas.rim(groove, 2, BRASS.main);
            canvas.fill(groove, down({0x3A1030, 0x6A2450}));
            // The gold part is 130 long and ends at 154, where the knob is centred. Move both
            // together. Clipping to the groove keeps its left end round.
            canvas.within(groove, [&] { canvas.fill(rectangle({24, 55, 130, 14}), down({GOLD.light, GOLD.dark})); });
            canvas.placeCentred(roundButton(38, GOLD, disc({}, 0.3)), {154, 62});
        }};
}

}  // namespace

void draw(Album& album) {
    Atlas& menu = album.atlas(LOBBY + "menu");
    menu.add("rewards_store_button", entry(PURPLE, "REWARD STORE", {star({}, 0.58)}));
    menu.add("achievements_button", entry(ORANGE, "ACHIEVEMENTS", {crown()}));
    menu.add("redeem_coupon_button", entry(ORANGE, "REDEEM COUPON", ticket()));
    menu.add("change_avatar_button", entry(TURQUOISE, "CHANGE AVATAR", {bust({}, 1)}));
    menu.add("options_button", entry(COAL, "OPTIONS", gear()));
    // Both busts are joined into one shape, so a single rim runs around the pair.
    menu.add("connect_facebook_button", entry(BLUE, "CONNECT", {bust({-0.25, 0}, 0.8) + bust({0.3, 0.1}, 0.62)}));
    menu.add("terms_button", entry(COAL, "TERMS", page()));
    menu.add("help_button", entry(TURQUOISE, "HELP", {letters("?", 1.3)}));
    menu.add("log_out_button", entry(RED, "LOG OUT", door(true)));
    menu.add("signin_button", entry(GREEN, "SIGN IN", door(false)));

    album.atlas(LOBBY + "profile").add("bg_profile", profile());

    Atlas& atlas = album.atlas(LOBBY + "account_screens");
    atlas.add("connect_fb_button_small", button({270, 62}, BLUE, "CONNECT FRIENDS"));
    atlas.add("all_avatars_button", button({270, 62}, TURQUOISE, "ALL AVATARS"));
    atlas.add("connect_card_profile", button({430, 84}, GOLD, "GET YOUR REWARDS CARD"));
    atlas.add("save_button", button({180, 66}, GREEN, "SAVE"));
    atlas.add("cancel_button", button({180, 66}, RED, "CANCEL"));

    // Each pair holds the start of the texture name and the label on the picture. The loop adds
    // "_on" and "_off", so six settings give twelve pictures.
    constexpr std::pair<const char*, const char*> OPTIONS[] = {
        {"play_sounds", "SOUNDS"},  {"4_color_deck", "4-COLOR DECK"}, {"confirm_fold", "CONFIRM FOLD"},
        {"auto_muck", "AUTO MUCK"}, {"auto_post", "AUTO POST"},       {"hide", "HIDE AWARDS"}};
    for (const auto& [texture, name] : OPTIONS)
        for (const bool isOn : {true, false})
            atlas.add(std::string(texture) + (isOn ? "_on" : "_off"), option(name, isOn));
    atlas.add("pokerbet_slider_template", betSlider());
    atlas.add("rounded_blue_square_facebook", std::vector{networkFace()});
}
