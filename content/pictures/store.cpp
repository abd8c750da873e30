/*
 * Paints the pictures of the chip store, of the offers and of the forms that ask for an email
 * address, and puts each into the album under its own path. Many are a stage with a title and a
 * painting function that fills it with the help of shared drawings such as chips, an envelope or a
 * wheel. Words, amounts and prices are painted in, so a changed offer needs a new picture.
 * Coordinates are those of the whole picture, which puts the middle at x 380 for OFFER and at 400
 * for SALE.
 */
#include "content/kit.h"
#include "content/kit/Stage.h"

using namespace content;

// The chip store and the offers. Each offer is a single picture that includes all text.

namespace {

// The size goes both to stage and to helpers such as drawChips, and the two must agree. As
// constants of the namespace they can be used in the lambdas without a capture.
constexpr Size OFFER{760, 500}, SALE{800, 560};

Picture closeButton() { return roundButton(58, ORANGE, cross()); }

void drawChips(Canvas& canvas, const Size& size) {
    // The right and the lower distances are measured from the size, so the chips keep to the
    // corners: the first stack is at y 312 in OFFER and at 372 in SALE. The second and the fourth
    // stack are shorter and, drawn after their neighbours, stand in front of them.
    canvas.place(chipStack(74, {GOLD, RED, GOLD, BLUE, GOLD}), {44, size.height - 188});
    canvas.place(chipStack(74, {RED, PURPLE, RED}), {112, size.height - 150});
    canvas.place(chipStack(74, {BLUE, GOLD, BLUE, RED, GREEN}), {size.width - 122, size.height - 188});
    canvas.place(chipStack(74, {GOLD, GOLD, PURPLE}), {size.width - 190, size.height - 150});
}

void drawEnvelope(Canvas& canvas, const Point& middle, double size) {
    // The parts are built around the origin, scaled there and then moved, so the size doesn't
    // shift the envelope away from middle. They go from back to front: the seal, centred at 12
    // with radius 22, covers the tip of the flap at 22.
    const auto at = [&](const Shape& shape) { return shape.scaled(size).moved(middle); };
    drawBody(canvas, at(rectangle({-100, -62, 200, 126}, 10)), {0xFFF6DA, 0xF8DEA8, 0xDDA866, 0x4A2810}, 0);
    drawBody(canvas, at(polygon({{-96, -58}, {96, -58}, {0, 22}})), {0xFFFDF2, 0xFBE8BC, 0xE6BC7C, 0x4A2810}, 0);
    drawBody(canvas, at(disc({0, 12}, 22)), RED, 0.5);
    canvas.fill(at(crown().scaled(24, 17).moved(0, 12)), GOLD.light);
}

/// A small picture of the daily wheel.
void drawWheel(Canvas& canvas, const Point& middle, double radius) {
    constexpr Tint FIELDS[] = {PURPLE, TURQUOISE, RED, GOLD, BLUE};
    canvas.shadow(disc(middle, radius + 12), {0, 6}, 12, {0x08020C, 0.7});
    canvas.fill(disc(middle, radius + 12), slanted({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.line(disc(middle, radius + 12), 2, BRASS.edge);
    // Ten fields of 36 degrees, with field 0 centred at 0 under the pointer. The five colours go
    // round twice, so neighbours differ, also where field 9 meets field 0. With 11 fields, field
    // 10 and field 0 would both be purple. The bulbs sit at radius + 6, the middle of the brass
    // rim.
    for (int field = 0; field < 10; ++field) {
        const Tint& tint = FIELDS[field % 5];
        const Shape part = slice(middle, radius, 0, field * 36 - 18, field * 36 + 18);
        canvas.fill(part, outward({tint.light, tint.main, tint.dark}));
        canvas.line(part, 2, BRASS.main);
        drawBulb(canvas, around(middle, radius + 6, field * 36), 4);
    }
    drawBody(canvas, disc(middle, radius * 0.2), GOLD, 0.6);
    // The pointer doesn't scale with the wheel: it starts 22 above the fields and ends 16 inside
    // them. A caller must leave this room; a wheel at y 252 with radius 118 needs it up to 112.
    drawBody(canvas, polygon({{-14, -radius - 22}, {14, -radius - 22}, {0, -radius + 16}}).moved(middle), RED, 0.4);
}

/// The rewards card.
void drawRewardsCard(Canvas& canvas, const Point& middle, double size, double turn) {
    const auto at = [&](const Shape& shape) { return shape.scaled(size).turned(turn).moved(middle); };
    const Shape card = at(rectangle({-120, -75, 240, 150}, 14));
    canvas.shadow(card, {0, 6}, 10, {0x08020C, 0.7});
    canvas.rim(card, 3, down({BRASS.light, BRASS.dark}));
    canvas.fill(card, slanted({0x9A3A76, PLUM, DEEP_PLUM}));
    // The stripe spans the full width without a clip. This works because it starts at -52, below
    // the round corners, which end at -75 + 14 = -61.
    canvas.fill(at(rectangle({-120, -52, 240, 22})), Color(0x14040F, 0.8));
    canvas.fill(at(crown().scaled(44, 32).moved(-78, 12)), down({GOLD.light, GOLD.main}));
    canvas.fill(at(letters("TOVRA PRIVILEGES", 16).moved(26, 4)), GOLD.light);
    canvas.fill(at(letters("7000 1980", 20, PLAIN_FONT, 2).moved(26, 32)), IVORY);
    canvas.gloss(card, 0.4);
}

// ---------------------------------------------------------------- the chip store

/// The field has space for six packs. The app adds the packs that are sold.
Picture storeBackground() {
    const Size size{1000, 620};
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, PURPLE, {38, 99, 924, 432});
                drawRibbon(canvas, {500, 54}, 460, RED, "GET YOUR CHIPS", 38);
            }};
}

/// A heap of chips. It grows with the number.
Picture heap(int number) {
    constexpr Tint COLORS[] = {GOLD, RED, BLUE, GREEN, PURPLE};
    return {{92, 62}, [=](Canvas& canvas) {
                // There is one stack for 1 and 2, two for 3 and 4 and three from 5 on. The height
                // grows at every second number, up to 5, and the odd stack has one chip less. So
                // the numbers 1 to 6 give 2, 3, 5, 7, 11 and 14 chips in total.
                const int stacks = number < 3 ? 1 : number < 5 ? 2 : 3;
                for (int stack = 0; stack < stacks; ++stack) {
                    std::vector<Tint> chips;
                    const int height = std::min(2 + number / 2, 5) - stack % 2;
                    for (int chip = 0; chip < height; ++chip) chips.push_back(COLORS[(number + stack + chip) % 5]);
                    const Picture pile = chipStack(34, chips);
                    // The stacks are 25 apart and centred on 46, half the width. Two stacks stand
                    // 12.5 to each side, which is why the division is by 2.0: whole numbers would
                    // lose the half.
                    const double x = 46 + (stack - (stacks - 1) / 2.0) * 25 - pile.size.width / 2;
                    // The height of the pile is subtracted so that the stacks share a ground at 52
                    // however tall they are. The odd stack stands 8 lower, at 60, still inside the
                    // picture's height of 62.
                    canvas.place(pile, {x, 52 - pile.size.height + (stack % 2) * 8});
                }
            }};
}

Picture rowFlag(const Tint& tint, const std::string& first, const std::string& second) {
    return {{90, 40}, [=](Canvas& canvas) {
                // The right side is notched to x 78 like a swallowtail. The words are therefore
                // centred at 41, between 3 and 78, and not at 45, the middle of the picture.
                const Shape flag = polygon({{3, 3}, {87, 3}, {78, 19}, {87, 35}, {3, 35}});
                canvas.shadow(flag, {0, 1.5}, 2, {BLACK, 0.5});
                canvas.fill(flag, down({tint.light, tint.main, tint.dark}));
                canvas.line(flag, 1.5, tint.edge);
                drawTitle(canvas, letters(first, 12).moved(41, 12), SILVER, 1.3);
                drawTitle(canvas, letters(second, 12).moved(41, 26), SILVER, 1.3);
            }};
}

void drawChipStore(Album& album) {
    const std::string folder = PACKAGES + "dialog/buychips/default/";
    album.picture(folder + "bg_buy_chips.png", storeBackground());
    for (int number = 1; number <= 6; ++number)
        album.picture(folder + "chips" + std::to_string(number) + ".png", heap(number));
    album.picture(folder + "best_value.png", rowFlag(RED, "BEST", "VALUE"));
    album.picture(folder + "most_popular.png", rowFlag(BLUE, "MOST", "POPULAR"));
    album.picture(folder + "close_orange.png", closeButton());
    album.picture(folder + "buy_button.png", button({240, 80}, GOLD, "BUY"));
}

// ---------------------------------------------------------------- offers

/// The pictures of the offers that the servers send.
void drawOffers(Album& album) {
    const std::string folder = "network/assets/vozudi/offers/";
    album.picture(folder + "offers_iba.png", stage(OFFER, BLUE, RED, "A GIFT FOR YOU", [](Canvas& canvas) {
                      drawGift(canvas, {380, 300}, 1.5, RED, GOLD);
                      drawLines(canvas, {380, 340}, 25, {"The house says thank you."});
                      drawChips(canvas, OFFER);
                  }));
    album.picture(folder + "offers_levelup.png", stage(OFFER, GREEN, PURPLE, "LEVEL UP!", [](Canvas& canvas) {
                      drawBody(canvas, star({380, 208}, 88), GOLD, 0.6);
                      drawTitle(canvas, arrow().turned(-90).scaled(62).moved(380, 210), SILVER, 3);
                      drawLines(canvas, {380, 330}, 25, {"The next level, right away."});
                      drawChips(canvas, OFFER);
                  }));
    album.picture(folder + "offers_freechips.png", stage(OFFER, PURPLE, RED, "FREE CHIPS", [](Canvas& canvas) {
                      canvas.place(chipStack(120, {RED, GOLD, BLUE, GOLD, GREEN, GOLD}), {318, 140});
                      drawLines(canvas, {380, 352}, 30, {"Help yourself."});
                      // The app covers the whole panel with a half-transparent yellow button.
                      const Shape plate = rectangle({245, 385, 270, 96}, 16), panel = rectangle({250, 390, 260, 90});
                      // The plate is painted from the outside in: shadow and rim come first, and
                      // the fill covers their inner part. The panel is 5 smaller on the left, the
                      // right and the top but just 1 at the bottom, and the word is centred in it
                      // at y 390 + 45 = 435.
                      canvas.shadow(plate, {0, 3}, 5, {BLACK, 0.7});
                      canvas.rim(plate, 2, GOLD.edge);
                      canvas.fill(plate, down({GOLD.light, GOLD.main, GOLD.dark}));
                      canvas.inner(plate, {0, 2}, 1.5, {WHITE, 0.8});
                      canvas.fill(panel, down({GOLD.main, ORANGE.main, ORANGE.dark}));
                      canvas.gloss(panel, 0.8);
                      canvas.line(panel, 2, GOLD.edge);
                      drawTitle(canvas, letters("COLLECT", 38).moved(380, 435), {WHITE, WHITE, IVORY, GOLD.edge}, 4);
                  }));
    album.picture(folder + "owl_coupon.png", stage(OFFER, TURQUOISE, RED, "THE OWL'S TIP", [](Canvas& canvas) {
                      drawLines(canvas, {380, 144}, 30, {"5,000 chips are hidden", "behind these words:"});
                      drawTicket(canvas, {380, 270}, "LUCKYOWL");
                      drawLines(canvas, {380, 364}, 24, {"Type them in the menu,", "at REDEEM COUPON."});
                      drawChips(canvas, OFFER);
                      drawClose(canvas, OFFER);
                  }));
    album.picture(
        folder + "connect_card.png", stage(OFFER, PURPLE, RED, "YOUR CARD COUNTS", [](Canvas& canvas) {
            drawRewardsCard(canvas, {380, 208}, 0.95, -6);
            drawLines(canvas, {380, 330}, 26, {"Connect it, and spend your points", "on dinners, suites and shows."});
        }));
    album.picture(folder + "email_capture.png", stage(OFFER, BLUE, RED, "STAY IN TOUCH", [](Canvas& canvas) {
                      drawEnvelope(canvas, {380, 204}, 1.1);
                      drawLines(canvas, {380, 326}, 26, {"Hear of free chips and shows", "before everybody else."});
                  }));
    album.picture(folder + "close.png", closeButton());

    album.picture(folder + "sale.png", stage(SALE, RED, PURPLE, "SALE OF THE DAY", [](Canvas& canvas) {
                      canvas.place(chipStack(84, {GOLD, BLUE, GOLD, GREEN, GOLD}), {150, 140});
                      canvas.place(chipStack(84, {BLUE, PURPLE, GOLD, BLUE, GOLD}), {564, 140});
                      drawTitle(canvas, letters("200,000", 76).moved(400, 176), GOLD, 5);
                      drawLines(canvas, {400, 244}, 34, {"CHIPS FOR $4.99"});
                      // The words ENDS IN are centred at 306, in the left half of this plate,
                      // whose middle is at 400. The right half stays free.
                      const Shape clock = rectangle({212, 432, 376, 60}, 30);
                      canvas.fill(clock, Color(RED.edge, 0.75));
                      canvas.line(clock, 2, RED.light);
                      drawTitle(canvas, letters("ENDS IN", 26).moved(306, 462), SILVER, 2);
                  }));
    album.picture(folder + "sale_buy.png", button({280, 92}, GOLD, "BUY NOW"));

    // The button is part of the picture: the app treats a tap on it as a purchase.
    album.picture("network/assets/vozudi/marketing/welcome_back.png",
                  stage(SALE, GREEN, ORANGE, "WELCOME BACK", [](Canvas& canvas) {
                      drawTitle(canvas, letters("90,000", 72).moved(400, 178), GOLD, 5);
                      drawLines(canvas, {400, 248}, 32, {"CHIPS FOR $2.99"});
                      // The size must be that of the stage. With OFFER the chips would be 60 too
                      // high, and those on the right 40 too far left.
                      drawChips(canvas, SALE);
                      canvas.place(button({300, 108}, GOLD, "BUY"), {250, 356});
                  }));
    album.picture("network/assets/vozudi/notifications/free_spin.png",
                  stage(OFFER, PURPLE, RED, "ONE MORE SPIN", [](Canvas& canvas) {
                      drawWheel(canvas, {380, 252}, 118);
                      drawLines(canvas, {380, 424}, 28, {"It waits for your next visit."});
                      drawClose(canvas, OFFER);
                  }));
}

/// The pictures of the dialogs that ask for an email address.
void drawForms(Album& album) {
    const std::string folder = PACKAGES + "dialog/offers/marketing/";
    // The three dialogs have folders of their own, so the same button is stored three times. The
    // sum of the path starts with a std::string, since two plain char pointers can't be added.
    for (const char* dialog : {"free_spin_offer/", "free_spin_email/", "free_spin_email_confirmed/"})
        album.picture(folder + dialog + "close_orange.png", closeButton());
    album.picture(folder + "free_spin_offer/free_spin_offer_bg.png",
                  stage({760, 540}, PURPLE, RED, "A FREE SPIN", [](Canvas& canvas) {
                      drawWheel(canvas, {380, 216}, 92);
                      drawLines(canvas, {380, 358}, 24, {"Tell us where to write, and spin again."});
                  }));
    album.picture(folder + "free_spin_offer/gold_letsdoit_button.png", button({280, 80}, GOLD, "LET'S DO IT"));
    album.picture(folder + "free_spin_email/enter_email_bg.png",
                  stage({760, 460}, PURPLE, RED, "A FREE SPIN", [](Canvas& canvas) {
                      drawLines(canvas, {380, 152}, 30, {"What is your email address?"});
                  }));
    album.picture(folder + "free_spin_email/gold_send_button.png", button({240, 80}, GOLD, "SEND"));
    album.picture(folder + "free_spin_email_confirmed/confirmed_free_spin_bg.png",
                  stage({760, 460}, PURPLE, RED, "THANK YOU!", [](Canvas& canvas) {
                      // The pointer keeps its size, so on this small wheel it looks bigger than on
                      // the others. It reaches up to 190 - 62 - 22 = 106.
                      drawWheel(canvas, {380, 190}, 62);
                      drawLines(canvas, {380, 304}, 28, {"Your spin is on its way."});
                  }));
    album.picture(folder + "free_spin_email_confirmed/gold_lobby_button.png", button({260, 80}, GOLD, "LOBBY"));

    const std::string optIn = PACKAGES + "dialog/optin/";
    constexpr Size LETTER{860, 500};
    // JPEG has no transparency for round corners, so the frame reaches the edge.
    album.picture(optIn + "email_bg.jpg",
                  {LETTER, [=](Canvas& canvas) {
                       const Shape all = rectangle(LETTER);
                       canvas.fill(all, outward({0x2E6FB8, 0x164F9E, 0x0B2A5C}));
                       // Half of a stroke lies on each side of its path. Inset by 6 and 12 wide,
                       // this one covers 0 to 12 and so touches the border. The thin line at 12
                       // marks its inner edge.
                       canvas.line(rectangle(Box(LETTER).inset(6)), 12, down({BRASS.light, BRASS.main, BRASS.dark}));
                       canvas.line(rectangle(Box(LETTER).inset(12)), 2, BRASS.edge);
                       drawEnvelope(canvas, {430, 190}, 0.9);
                       drawTitle(canvas, letters("STAY IN TOUCH", 44).moved(430, 70), GOLD, 4);
                       drawLines(canvas, {430, 288}, 24, {"Free chips, shows and news, once a week at most."});
                   }});
    album.picture(optIn + "close_button.png", closeButton());
    album.picture(optIn + "signup_button.png", button({220, 72}, GREEN, "SIGN UP"));
    album.picture(optIn + "nothanks_button.png", button({220, 64}, COAL, "NO THANKS"));
    album.picture(optIn + "email_confirmation_bg.png", stage(OFFER, BLUE, RED, "THANK YOU!", [](Canvas& canvas) {
                      drawEnvelope(canvas, {380, 216}, 1.2);
                      drawLines(canvas, {380, 344}, 28, {"You'll hear from us."});
                  }));
}

}  // namespace

// The three groups write to different paths and share nothing but constants and painting helpers,
// so none depends on another having run before.
void draw(Album& album) {
    drawChipStore(album);
    drawOffers(album);
    drawForms(album);
}
