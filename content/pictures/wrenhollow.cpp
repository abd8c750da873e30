/*
 * Paints a five-reel slot game into two atlases, one of them opened with HALF, plus a separate
 * icon. draw() runs the whole job: it adds the symbols first, then hands the atlases to the
 * helpers for the top, the controls and the free spins. TITLE carries the look and the symbols
 * into the slot functions, while the controls read STYLE directly. The free spin values come from
 * SPINS_OFFERED and MULTIPLIERS, so a change there reaches the pictures.
 */
#include "content/pictures/wrenhollow.h"

#include "content/kit/SlotParts.h"
#include "localserver/tables/Wrenhollow.h"

using namespace wrenhollow;

namespace {

constexpr Size SYMBOL{138, 118}, REEL_CELL{142, 121};
// Five cells of 142 give a width of 710, and the left edge at 157 centres it on 1024 units, the
// width of baseBar_bg. drawRails() repeats the 710 and 366 as plain numbers, so a new size has to
// be entered there too.
const Box WINDOW{157, 75, 5 * REEL_CELL.width, 366};

void drawGame(Canvas& canvas) {
    drawHarbour(canvas, SCENE);
    drawPalm(canvas, {24, 470}, 250, 26);
    drawPalm(canvas, {1004, 470}, 230, -30);
    // A dark strip behind the logo and the jackpots.
    canvas.fill(rectangle({0, 0, SCENE.width, 70}), down({Color(MARINE.edge, 0.85), Color(MARINE.edge, 0.25)}));
    // A calm background for the numbers of the lines.
    for (const double x : {68.0, 858.0})
        canvas.fill(rectangle({x, 72, 98, 374}, 12), across({Color(MARINE.edge, 0.5), Color(MARINE.edge, 0.35)}));
    // The negative inset makes the background 4 units taller at the top and bottom, 374 in total,
    // the height that draw() gives to the paper.
    canvas.fill(rectangle(WINDOW.inset(0, -4)), WHEEL_BACKGROUND);
    canvas.fill(rectangle({0, 446, SCENE.width, 154}), down({Color(MARINE.edge, 0), MARINE.edge, MARINE.edge}));
}

void drawPaper(Canvas& canvas) {
    // Each reel gets its own gradient, dark at the sides and white in the middle, so the strips
    // look round. The height comes from the canvas, so the caller decides it.
    for (int reel = 0; reel < 5; ++reel)
        canvas.fill(rectangle({reel * REEL_CELL.width, 0, REEL_CELL.width, canvas.box().height}),
                    across({SAND.dark, SAND.main, WHITE, SAND.main, SAND.dark}));
}

void drawRails(Canvas& canvas) {
    const Size size{718, 376};
    const Shape hole = rectangle({4, 4, 710, 366});
    canvas.line(rectangle(Box(size).inset(2.2)), 4.4, down({GOLD.light, GOLD.main, GOLD.light, GOLD.dark}));
    // Clipping keeps shadows and seams off the frame. The hole starts at 4, 4 and leaves 4 units
    // at the right but 6 at the bottom.
    canvas.within(hole, [&] {
        for (const bool isTop : {true, false})
            canvas.fill(rectangle({4, isTop ? 4.0 : 340.0, 710, 30}),
                        isTop ? down({Color(0x3A1E06, 0.5), Color(0x3A1E06, 0)})
                              : down({Color(0x3A1E06, 0), Color(0x3A1E06, 0.45)}));
        // Starts at 1 and stops before 5, because seams lie between reels and not at the outer
        // sides. The first is centred at 4 + 142 = 146 and covers 143.5 to 148.5; its shadows, 137
        // to 143 and 149 to 155, are darkest next to it.
        for (int seam = 1; seam < 5; ++seam) {
            const double x = 4 + seam * REEL_CELL.width;
            canvas.fill(rectangle({x - 2.5, 4, 5, 366}), across({GOLD.dark, GOLD.light, GOLD.main, GOLD.dark}));
            canvas.fill(rectangle({x - 9, 4, 6, 366}), across({Color(0x3A1E06, 0), Color(0x3A1E06, 0.28)}));
            canvas.fill(rectangle({x + 3, 4, 6, 366}), across({Color(0x3A1E06, 0.28), Color(0x3A1E06, 0)}));
        }
    });
}
// Copies the look from STYLE, so symbols, blurred reels and icon match the controls. The scenery
// ignores its second argument and paints the harbour at the size of SLOT_STAGE instead of SCENE.
const SlotTitle TITLE{
    .texturePrefix = "Wrenhollow",
    .folder = "wrenhollow",
    .title = "WRENHOLLOW",
    .icon = "ICON_wrenhollow.png",
    .face = STYLE.face,
    .lettering = STYLE.lettering,
    .panel = STYLE.panel,
    .button = STYLE.button,
    .light = STYLE.light,
    .reel = 0xFFFAEA,
    .reelSide = SAND.dark,
    .material = STYLE.material,
    .edging = STYLE.edging,
    .scenery = [](Canvas& canvas, double) { drawHarbour(canvas, SLOT_STAGE); },
    .symbols = SYMBOLS,
    .freeSpins = parasol,
    .wild = sun,
    .scatter = helm,
};

// ---------------------------------------------------------------- controls

/// The enabled and the disabled state.
std::vector<Picture> onOff(const Size& size, const Tint& tint, const std::string& text) {
    // Normal first, disabled second: captioned() and signs() return the same order, so the three
    // can replace one another.
    return {button(size, tint, text), button(size, tint, text, Look::DISABLED)};
}

/// The enabled and the disabled state, with the text at the top and space for a value below.
std::vector<Picture> captioned(const Size& size, const Tint& tint, const std::string& text) {
    std::vector<Picture> looks;
    for (const Look look : {Look::NORMAL, Look::DISABLED})
        looks.push_back({size, [=](Canvas& canvas) {
                             // The button is drawn without text, because its own label would take
                             // the space for the value. The caption ends at y 23, which leaves 39
                             // of the 62 units of a LARGE button.
                             canvas.place(button(size, tint, "", look), {});
                             canvas.sheet(look == Look::DISABLED ? 0.6 : 1, [&] {
                                 drawWords(canvas, STYLE, text, {10, 10, size.width - 20, 13}, 2);
                             });
                         }});
    return looks;
}

Picture sign(const Size& size, const Tint& tint, const Shape& mark, Look look) {
    return {size, [=](Canvas& canvas) {
                canvas.place(button(size, tint, "", look), {});
                canvas.sheet(look == Look::DISABLED ? 0.6 : 1, [&] {
                    // The mark must be designed around the origin, as it is moved to the middle of
                    // the button and 2 units up; in a 44 by 36 button that is 22, 16.
                    drawTitle(canvas, mark.moved(size.width / 2, size.height / 2 - 2), STYLE.lettering, 2);
                });
            }};
}

std::vector<Picture> signs(const Size& size, const Tint& tint, const Shape& mark) {
    return {sign(size, tint, mark, Look::NORMAL), sign(size, tint, mark, Look::DISABLED)};
}

Picture plainBox(const Size& size, const Color& color, double corner) {
    return {size, [=](Canvas& canvas) {
                const Shape box = rectangle(Box(size).inset(1.5), corner);
                canvas.fill(box, down({color.darker(0.3), color}));
                canvas.inner(box, {0, 2}, 3, {0x000000, 0.6});
                canvas.line(box, 1.5, Color(GOLD.light, 0.8));
            }};
}

void addControls(Atlas& atlas) {
    constexpr Size LARGE{150, 62}, SMALL{90, 30}, CORNER{60, 38}, ENTRY{150, 48}, ARROW{44, 36};
    // Takes a single picture or a list. Because the type is deduced, a bare pair of braces would
    // not compile, which is why some calls below name Picture or std::vector.
    const auto add = [&](const std::string& name, const auto& picture) { atlas.add(WORD + name, picture); };
    add("controlPanel_bg", Picture{{994, 68}, [](Canvas& canvas) {
                                       drawPanel(canvas, STYLE, rectangle({4, 4, 986, 60}, 16), 4);
                                   }});
    add("tickerPanel_bg", plainBox({728, 26}, MARINE.edge, 8));
    add("baseBar_bg", Picture{{1024, 45}, [](Canvas& canvas) {
                                  canvas.fill(rectangle({0, 0, 1024, 45}), down({0x0F4C82, 0x08294C, 0x04162C}));
                                  canvas.fill(rectangle({0, 0, 1024, 2}), GOLD.main);
                              }});
    add("baseBarAmount_bg", plainBox({226, 28}, 0x061A34, 8));
    add("btnValue_bg_large", plainBox({116, 26}, 0x2A0812, 8));
    add("btnValue_bg_small", plainBox({46, 26}, 0x06264A, 8));

    add("SpinBTN_", onOff(LARGE, GREEN, "SPIN"));
    add("betMaxBTN_", onOff(LARGE, GOLD, "BET MAX"));
    add("autoSpinBTN_", onOff(LARGE, CORAL, "AUTO SPIN"));
    add("autoStopBTN_", captioned(LARGE, RED, "STOP"));
    add("BetPerLineBTN_", captioned(LARGE, CORAL, "BET PER LINE"));
    add("linesBTN_BG_", captioned(LARGE, MARINE, "LINES"));
    // The negative width mirrors the arrow, so one shape serves both directions.
    add("linesDownBTN_", signs(ARROW, CORAL, arrow().scaled(-17, 15)));
    add("linesUpBTN_", signs(ARROW, CORAL, arrow().scaled(17, 15)));
    add("infoBTN_", onOff(SMALL, BLUE, "PAY TABLE"));
    add("featurePreviewBTN_", onOff(SMALL, PURPLE, "PREVIEW"));
    add("cashierBTN_", onOff(CORNER, GOLD, "$"));
    add("closeBTN_", signs(CORNER, RED, cross().scaled(17)));
    // Built at a size of about 1 around the origin, as signs() expects, then enlarged. The two
    // arcs are ring sections; scaled by 24, the outer one has radii 12 and 9.6.
    const Shape speaker =
        (polygon({{-0.5, -0.16}, {-0.28, -0.16}, {0, -0.42}, {0, 0.42}, {-0.28, 0.16}, {-0.5, 0.16}}) +
         slice({0.05, 0}, 0.3, 0.2, 50, 130) + slice({0.05, 0}, 0.5, 0.4, 50, 130))
            .scaled(24);
    add("soundBTN_", signs(CORNER, MARINE, speaker));
    for (const char* name : {"autoSpin_PopupTop_", "autoSpin_PopupMid_"})
        add(name, std::vector{button(ENTRY, CREAM), button(ENTRY, GOLD)});

    add("paytableBtn_Previous_", onOff({150, 46}, BLUE, "PREVIOUS"));
    add("paytableBtn_Next_", onOff({150, 46}, BLUE, "NEXT"));
    add("paytableBtn_BackToGame_", onOff({170, 46}, GREEN, "BACK TO GAME"));
    add("continue_btn_000", button({210, 58}, GREEN, "CONTINUE"));
    add("CheckBox_", std::vector{checkBox(24, MARINE, false), checkBox(24, MARINE, true)});
    add("StartFreeSpinBTN_", onOff({220, 60}, GREEN, "START"));
    for (const auto& [name, text] : {std::pair{"freeSpinsLeft_bg", "FREE SPINS LEFT"},
                                     {"freeSpinMultiplier_bg", "MULTIPLIER"},
                                     {"freeSpinTotalWin_bg", "TOTAL WIN"}})
        add(name, captioned(LARGE, TURQUOISE, text).front());
}

void addTop(Atlas& atlas) {
    atlas.add(WORD + "logo", {{345, 66}, [](Canvas& canvas) {
                                  canvas.shadow(rectangle({60, 14, 276, 38}, 18), {0, 2}, 10, Color(STYLE.light, 0.5));
                                  drawName(canvas, {58, 4, 282, 56}, 5);
                                  placeSymbol(canvas, sun, MARINE.edge, {33, 38}, 0.52);
                              }});
    struct Plate {
        const char *name, *words;
        Size size;
        Box amount;
    };
    const Plate PLATES[] = {{"rapid_jackpot_bg", "RAPID JACKPOT", {182, 62}, {42, 29, 98, 25}},
                            {"super_jackpot_bg", "SUPER JACKPOT", {210, 65}, {39, 31, 132, 27}},
                            {"mega_jackpot_bg", "MEGA JACKPOT", {230, 67}, {30, 32, 170, 29}}};
    // Pairs the plates with PRIZES by position, so both lists must keep the same order and PRIZES
    // needs at least three tints.
    int number = 0;
    for (const Plate& plate : PLATES) {
        const Tint tint = PRIZES[number++];
        // Copies the plate and its tint, because PLATES is gone once addTop() returns.
        atlas.add(WORD + plate.name, {plate.size, [=](Canvas& canvas) {
                                          const Shape body = rectangle(Box(plate.size).inset(4, 3, 4, 5), 14);
                                          canvas.shadow(body, {0, 1}, 5, Color(tint.main, 0.9));
                                          canvas.rim(body, 1.5, tint.edge);
                                          canvas.fill(body, down({tint.light, tint.main, tint.dark}));
                                          canvas.gloss(body, 0.7);
                                          canvas.line(rectangle(Box(plate.size).inset(7, 6, 7, 8), 11), 1.5,
                                                      Color(WHITE, 0.7));
                                          drawInk(canvas, plate.words, {26, 10, plate.size.width - 52, 15}, tint.edge);
                                          const Shape well = rectangle(plate.amount, 9);
                                          canvas.fill(well, down({0x04101E, 0x0A2A4A}));
                                          canvas.line(well, 2, tint.edge);
                                      }});
    }
    atlas.add(WORD + "baseline_numbers_bg", {{34, 22}, [](Canvas& canvas) {
                                                 const Shape tab = rectangle({1.5, 1.5, 31, 19}, 7);
                                                 canvas.fill(tab, down({RED.main, RED.dark}));
                                                 canvas.line(tab, 1.5, GOLD.light);
                                             }});
    atlas.add(WORD + "baseline_wins_bg", {{48, 22}, [](Canvas& canvas) {
                                              const Shape tab = rectangle({1.5, 1.5, 45, 19}, 7);
                                              canvas.fill(tab, down({GREEN.dark, GREEN.edge}));
                                              canvas.line(tab, 1.5, GOLD.light);
                                          }});
}

// ---------------------------------------------------------------- wins and free spins

void addFreeSpins(Atlas& atlas, Atlas& soft) {
    constexpr Size VALUE{120, 50};
    std::vector<Picture> values;
    // The text is made at 40 and then fitted to the box, so longer words come out smaller instead
    // of overflowing. The default box leaves 8 units at the sides and 7 above and below.
    const auto words = [&](const std::string& text, const Tint& tint, const Box& place = {8, 7, 104, 36}) {
        return Picture{VALUE, [=](Canvas& canvas) { drawTitle(canvas, letters(text, 40).fitted(place), tint, 4); }};
    };
    const Tint gold{0xFFFFE0, 0xFFE86A, 0xFFB020, 0x4A0E1E};
    for (const int spins : wrenhollow::SPINS_OFFERED) values.push_back(words(std::to_string(spins), gold));
    // Multipliers follow the spins in the same list, so their positions depend on the length of
    // SPINS_OFFERED: with four spin values, the first multiplier would be the fifth picture.
    // Adding a spin value moves the multipliers along by one.
    for (const auto& times : wrenhollow::MULTIPLIERS) values.push_back(words("x" + std::to_string(times.value), gold));
    atlas.add(WORD + "freeSpinAmount_", values);
    const Tint white{WHITE, WHITE, 0xFFE9C0, 0x06264A};
    atlas.add(WORD + "freeSpinPrizeType_",
              {words("FREE SPINS", white, {8, 19, 104, 25}), words("MULTIPLIER", white, {8, 19, 104, 25})});
    atlas.add(WORD + "freeSpinPickOne", words("PICK ME!", white));
    for (const auto& [name, text] : {std::pair{"pickAsymbolForFreeSpin", "PICK A SYMBOL FOR YOUR FREE SPINS"},
                                     {"pickAnotherForMultiplier", "PICK ANOTHER ONE FOR THE MULTIPLIER"}})
        atlas.add(WORD + name, {{700, 42}, [text = std::string(text)](Canvas& canvas) {
                                    drawWords(canvas, STYLE, text, {20, 8, 660, 24}, 3);
                                }});

    soft.add(WORD + "bigWin_bg", {{860, 330}, [](Canvas& canvas) {
                                      const Point middle{430, 160};
                                      // Squashing the star to 0.4 gives it a reach of 430 * 0.4 =
                                      // 172 above and below the middle. That is 12 units more than
                                      // there is above y 160, so a ray pointing straight up is cut
                                      // at the border.
                                      canvas.fill(star({}, 430, 24, 0.6).scaled(1, 0.4).moved(middle),
                                                  outward({WHITE, STYLE.light, Color(STYLE.light, 0.2)}));
                                      drawPalePage(canvas, rectangle({60, 62, 740, 236}, 40));
                                      const Shape text = letters("BIG WIN!", 80).fitted({220, 18, 420, 84});
                                      canvas.rim(text, 9, MARINE.edge);
                                      drawTitle(canvas, text, {0xFFFFC0, 0xFFD02E, 0xF07A12, 0x7A1A0A}, 4);
                                      placeSymbol(canvas, sportsCar, MARINE.edge, {106, 236}, 1.3, -8);
                                      placeSymbol(canvas, speedboat, MARINE.edge, {752, 236}, 1.3, 8);
                                  }});
    soft.add(WORD + "startFreeSpins_bg", {{620, 380}, [](Canvas& canvas) {
                                              drawPalePage(canvas, rectangle({24, 30, 572, 326}, 40));
                                              // No numbers are painted here: the space between y
                                              // 96 and 256 and the end of the last line stay free.
                                              drawInk(canvas, "YOU HAVE WON", {170, 62, 280, 34}, CORAL.dark);
                                              drawInk(canvas, "FREE SPINS", {160, 256, 300, 34}, CORAL.dark);
                                              drawInk(canvas, "LINE WINS MULTIPLIED BY", {146, 309, 250, 20});
                                              placeSymbol(canvas, parasol, MARINE.edge, {62, 66}, 1, -14);
                                              placeSymbol(canvas, parasol, MARINE.edge, {558, 66}, 1, 14);
                                          }});
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(TEXTURES + "wrenhollow");
    Atlas& soft = album.atlas(TEXTURES + "wrenhollow_soft", HALF);
    const auto addSymbol = [&](int number, const Symbol& symbol, bool isPlain, const std::string& word = "") {
        // slotSymbol() has to return at least one frame, since front() of an empty list is
        // undefined. The first frame, the symbol at rest, goes to the main atlas; the others, for
        // a win, go to the soft one under the same prefix.
        const std::vector<Picture> frames = slotSymbol(TITLE, symbol, isPlain, word, SYMBOL);
        const std::string prefix = WORD + "slot_symbol" + std::to_string(number) + "_";
        atlas.add(prefix, {frames.front()}, symbolAtRest(1));
        soft.add(prefix, {frames.begin() + 1, frames.end()}, symbolWinning(1));
    };
    // The number is part of the picture's name, so the order of SYMBOLS matters, and it needs at
    // least eight entries. The first four are drawn as plain ones; 9 to 11 are the special symbols
    // below.
    for (int i = 0; i < 8; ++i) addSymbol(i + 1, TITLE.symbols[i], i < 4);
    addSymbol(9, TITLE.freeSpins, false, "FREE SPINS");
    addSymbol(10, TITLE.wild, false, "WILD");
    addSymbol(11, TITLE.scatter, false, "WHEEL");
    atlas.add(WORD + "blurred_reels_", slotBlurredReels(TITLE, album.scale(), WINDOW.height, {REEL_CELL.width, 120}));
    atlas.add(WORD + "symbol_rails", {{718, 376}, drawRails});
    addTop(atlas);
    addControls(atlas);
    addFreeSpins(atlas, soft);

    soft.add(WORD + "game_bg", {SCENE, drawGame});
    soft.add(WORD + "symbols_bg", {{WINDOW.width, WINDOW.height + 8}, drawPaper});
    // Stored as a picture of its own, outside both atlases.
    album.picture("network/assets/vozudi/games_small/internal/" + TITLE.icon, slotIcon(TITLE, {180, 190}));
}
