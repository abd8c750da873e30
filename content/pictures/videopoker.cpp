/*
 * Paints the textures of three card games and sorts them into atlases. machines() describes each
 * game as a record with name parts, a style, sizes, colours and functions that paint the scenery
 * and the logo. drawMachine() turns one record into a background atlas, a table atlas and a card
 * atlas, and the helpers for signs, plates and buttons take their look from that record or its
 * style. Painting functions hold copies of what they need, so they do not depend on the record
 * staying alive.
 */
#include "content/kit.h"

using namespace content;

// The three video poker games. Their themes are a neon diner, a saloon and a theatre.

namespace {

constexpr Size STAGE{1136, 640}, CARD{130, 182};
const Box ALL{STAGE};

constexpr Color PINK = 0xFF5DA8, AQUA = 0x4FF2E6, LEMON = 0xFFE45C;
constexpr Tint CHROME{0xFFFFFF, 0xB9C6D6, 0x5B6A80, 0x141C2A}, NIGHT{0x3D5A8C, 0x1B2C52, 0x0D1730, 0x050A18};
constexpr Tint TIMBER{0xC98A4E, 0x8C5428, 0x573014, 0x261205}, VELVET{0xB4549E, 0x6E1F66, 0x40103F, 0x1A0520};

/// One of the games: the names of its package and pictures, its background and its logo.
struct Machine {
    std::string folder, prefix;
    GameStyle style;
    std::function<void(Canvas&)> scenery;
    /// The frame around the five columns of the pay table. Empty if the table is written directly on the background.
    Size payTable;
    // May be empty, as in the first game: drawMachine() then adds no logo and does not read
    // logoSize.
    std::function<void(Canvas&)> logo;
    Size logoSize;
    /// The size of the HOLD sign: a sign above the card, or a band across it.
    Size hold;
    /// The backgrounds of the rules' header and text.
    Paint header, page;
    Color column;
    // Picks the playbill frame and the smaller highlight in drawMachine(), and is passed on to
    // addDecks().
    bool hasJoker = false;
};

// ---------------------------------------------------------------- diner

void neon(Canvas& canvas, const Shape& tube, double width, const Color& color) {
    // Four strokes along the same path, widest and faintest first, so the glow ends up beneath the
    // bright core. A width of 4 gives strokes of 20, 10.4, 4 and 1.6 units, so a tube needs 2.5
    // times its width as free space on either side.
    canvas.line(tube, width * 5, Color(color, 0.1));
    canvas.line(tube, width * 2.6, Color(color, 0.22));
    canvas.line(tube, width, color);
    canvas.line(tube, width * 0.4, color.lighter(0.75));
}

// Painted from back to front, because later shapes hide the ends of earlier ones. The ninth row of
// tiles, for example, ends at 300 + 8 * 28 + 25 = 549, one unit below the top of the floor, which
// then covers it.
void drawDiner(Canvas& canvas) {
    constexpr double FLOOR = 548;
    canvas.fill(rectangle(ALL), down({NIGHT.edge, NIGHT.dark, 0x3A1A48, 0x4A1D4E}));
    // Tiles behind the counter, lit by the signs.
    for (int row = 0; row < 9; ++row)
        for (int column = 0; column < 20; ++column)
            canvas.fill(rectangle({column * 60.0 - (row % 2) * 30, 300 + row * 28.0, 57, 25}, 3),
                        Color((row + column) % 5 ? 0x2C2A5C : 0x35326A, 0.55));
    canvas.fill(ellipse({-160, 280, 420, 330}), outward({Color(PINK, 0.4), Color(PINK, 0)}));
    canvas.fill(ellipse({876, 280, 420, 330}), outward({Color(AQUA, 0.34), Color(AQUA, 0)}));
    // A chequered floor in perspective.
    const auto onFloor = [&](double x, double depth) {
        // Maps floor coordinates to the stage: x counts from the centre line, and depth runs from
        // 0 at the wall to 1 at the bottom edge. The horizontal scale grows from 0.55 to 1.3, so a
        // tile 90 wide measures 49.5 at the wall and 117 in front.
        return Point{STAGE.width / 2 + x * (0.55 + depth * 0.75), FLOOR + depth * (STAGE.height - FLOOR)};
    };
    for (int row = 0; row < 4; ++row)
        for (int column = -12; column < 12; ++column) {
            // Squaring the row number makes the rows deeper towards the viewer: their borders lie
            // at 0, 1/16, 4/16, 9/16 and 1.
            const double top = row * row / 16.0, bottom = (row + 1) * (row + 1) / 16.0, x = column * 90;
            // For negative columns the remainder can be -1, which still counts as true, so the
            // pattern passes the centre without a break.
            canvas.fill(polygon({onFloor(x, top), onFloor(x + 90, top), onFloor(x + 90, bottom), onFloor(x, bottom)}),
                        (row + column) % 2 ? Color(0xB8A8C8) : Color(0x1A1030));
        }
    canvas.fill(rectangle({0, FLOOR, STAGE.width, STAGE.height - FLOOR}),
                down({Color(NIGHT.edge, 0.75), Color(NIGHT.edge, 0.25)}));
    canvas.fill(rectangle({0, FLOOR - 10, STAGE.width, 12}), down({CHROME.light, CHROME.main, CHROME.dark}));

    // Neon signs: a crown and a heart for the game, a drink for the diner.
    neon(canvas, crown().scaled(84, 62).moved(75, 366), 4, LEMON);
    neon(canvas, suit(Suit::HEARTS).scaled(64).moved(75, 452), 4, PINK);
    neon(canvas, polygon({{1028, 360}, {1084, 360}, {1074, 442}, {1038, 442}}), 4, AQUA);
    neon(canvas, polygon({{1060, 358}, {1078, 318}, {1094, 318}, {1079, 318}}), 3, PINK);
    neon(canvas, smooth({{1026, 358}, {1040, 336}, {1056, 342}, {1074, 334}, {1086, 358}}), 3, LEMON);
    neon(canvas, rectangle({14, 299, 1108, 235}, 30), 2.5, Color(PINK, 0.75));
}

void drawChromePlate(Canvas& canvas, const Size& size) {
    const Shape plate = rectangle(Box(size).inset(4), 18);
    canvas.fill(plate, down({0x101A38, 0x0A1026}));
    // The tube sits 9 units inside the picture, because its widest glow is 15 across and reaches
    // 7.5 outwards, leaving 1.5 to the border.
    neon(canvas, rectangle(Box(size).inset(9), 14), 3, AQUA);
}

// ---------------------------------------------------------------- saloon

Shape cactus(double height) {
    const double stem = height * 0.2;
    const auto arm = [&](double side, double at, double reach) {
        // A box needs its left edge, hence the choice between 0 and -reach. An arm is a bar from
        // the middle of the stem plus an upright at its end. At height 130 the right arm's bar
        // covers y -65 to -49.4, and its upright runs from -96.2 down to the same -49.4, so the
        // two meet flush.
        return rectangle({side > 0 ? 0 : -reach, -at, reach, stem * 0.6}, stem * 0.3) +
               rectangle({side * reach - stem * 0.3, -at - height * 0.24, stem * 0.6, height * 0.24 + stem * 0.6},
                         stem * 0.3);
    };
    return rectangle({-stem / 2, -height, stem, height + 8}, stem / 2) + arm(1, height * 0.5, height * 0.26) +
           arm(-1, height * 0.36, height * 0.28);
}

void drawDesert(Canvas& canvas) {
    canvas.fill(rectangle(ALL), down({0x150B24, 0x24102F, 0x4A1B3C, 0xA8452F, 0xF39A3E, 0x8A3A1C}));
    // Multiplying by 397 and 211 and taking remainders scatters the stars without a random
    // generator, so each run gives the same sky. Star 3 lands at x 1191 % 1136 + 0.5 = 55.5 and y
    // 76 + 633 % 230 = 249, with radius 0.7 and alpha 0.55.
    for (int star = 0; star < 60; ++star)
        canvas.fill(disc({star * 397 % 1136 + 0.5, 76.0 + star * 211 % 230}, 0.7 + star % 3 * 0.4),
                    Color(WHITE, 0.25 + 0.1 * (star % 4)));
    canvas.fill(disc({986, 470}, 110), outward({Color(0xFFE08A, 0.9), Color(0xFFB04A, 0.35), Color(0xFF9A3E, 0)}));
    canvas.fill(disc({986, 470}, 40), 0xFFE9AE);
    const auto mesa = [&](double x, double width, double height, const Color& color) {
        // The base is at 520, 8 units below the top of the ground strip drawn later, so no gap
        // opens along the horizon.
        canvas.fill(polygon({{x, 520},
                             {x + width * 0.12, 520 - height * 0.55},
                             {x + width * 0.2, 520 - height},
                             {x + width * 0.76, 520 - height * 0.97},
                             {x + width * 0.85, 520 - height * 0.5},
                             {x + width, 520}}),
                    down({color.lighter(0.12), color}));
    };
    mesa(-60, 330, 150, 0x6E2B30);
    mesa(690, 240, 110, 0x7E3430);
    mesa(330, 300, 84, 0x7E3430);
    mesa(930, 320, 128, 0x5E2429);
    canvas.fill(rectangle({0, 512, STAGE.width, 40}), down({0x9A4A22, 0x5A2614}));
    canvas.fill(cactus(130).moved(78, 530), 0x20120F);
    canvas.fill(cactus(96).moved(1080, 530), 0x20120F);
    canvas.fill(cactus(50).moved(1014, 526), 0x3A1A18);
    // The porch of the saloon.
    const Shape porch = rectangle({0, 544, STAGE.width, 96});
    canvas.within(porch, [&] { drawPlanks(canvas, porch, TIMBER, 32); });
    canvas.inner(porch, {0, 6}, 12, {0x000000, 0.6});
}

// ---------------------------------------------------------------- theatre

void drawTheatre(Canvas& canvas) {
    constexpr double FLOOR = 540;
    canvas.fill(rectangle(ALL), down({0x16041C, 0x3A0C46, 0x5A1658, 0x2A0832}));
    // Twelve rays, 30 degrees apart and 15 wide, leave gaps as wide as themselves. The radius of
    // 760 exceeds the 657 from their centre to the furthest corner of the stage, so no ray ends in
    // view.
    for (int ray = 0; ray < 12; ++ray)
        canvas.fill(slice({STAGE.width / 2, 330}, 760, 0, ray * 30 - 7.5, ray * 30 + 7.5), Color(0xE878D8, 0.09));
    canvas.fill(ellipse({268, 280, 600, 330}), outward({Color(CANDLE, 0.35), Color(CANDLE, 0)}));
    const Shape boards = rectangle({0, FLOOR, STAGE.width, 100});
    canvas.within(boards, [&] { drawPlanks(canvas, boards, WOOD, 34); });
    canvas.inner(boards, {0, 8}, 16, {0x000000, 0.6});
    for (const bool isRight : {false, true}) drawCurtain(canvas, {FLOOR + 12, 400, 66, 70, 54}, isRight);
    for (int bulb = 0; bulb < 19; ++bulb) drawBulb(canvas, {28 + bulb * 60.0, FLOOR + 10}, 5, 0.9);
}

/// A jester's cap with three bells.
void drawCap(Canvas& canvas, const Point& place, double size) {
    // The cap is designed around the origin for a size of 100, then scaled before it is moved; the
    // other order would scale the place as well.
    const auto at = [&](const Shape& shape) { return shape.scaled(size / 100).moved(place); };
    // Colours, horns and bells share an index, so the three lists must keep the same order and
    // length.
    const Tint* colors[] = {&PURPLE, &GREEN, &RED};
    const std::vector<Point> horns[] = {
        {{-44, 30}, {-58, -10}, {-82, -14}, {-94, 10}, {-92, -30}, {-62, -52}, {-26, -40}, {6, 30}},
        {{44, 30}, {58, -10}, {82, -14}, {94, 10}, {92, -30}, {62, -52}, {26, -40}, {-6, 30}},
        {{-30, 30}, {-26, -30}, {0, -74}, {26, -30}, {30, 30}}};
    const Point bells[] = {{-94, 16}, {94, 16}, {0, -78}};
    for (int horn = 0; horn < 3; ++horn) {
        drawBody(canvas, at(smooth(horns[horn])), *colors[horn], 0.3);
        drawBody(canvas, at(disc(bells[horn], 9)), GOLD, 0.5);
    }
    drawBody(canvas, at(rectangle({-48, 22, 96, 18}, 8)), GOLD, 0.3);
}

/// The frame is thin, because the text begins close to it.
void drawPlaybill(Canvas& canvas, const Size& size) {
    const Shape plate = rectangle(Box(size).inset(1.5), 14);
    canvas.fill(plate, down({Color(0x220828, 0.94), Color(0x14041A, 0.94)}));
    metalEdging(canvas, plate, 3, BRASS);
}

// ---------------------------------------------------------------- games

void drawStacked(Canvas& canvas, const GameStyle& style, const std::vector<std::pair<const char*, Box>>& lines) {
    for (const auto& [text, box] : lines) drawWords(canvas, style, text, box, 4);
}

GameStyle styleOf(const char* face, const Tint& lettering, const Tint& panel, const Tint& pressed, const Color& light,
                  const Tint& metal) {
    GameStyle style = GameStyle::house();
    style.face = face;
    style.lettering = lettering;
    style.panel = panel;
    style.button = pressed;
    style.light = light;
    // Copies the tint: panel is a reference parameter and need not exist any more when the style
    // paints.
    style.material = [panel](Canvas& canvas, const Shape& shape) {
        canvas.fill(shape, down({panel.light.mixed(panel.main, 0.6), panel.main, panel.dark}));
    };
    style.edging = [metal](Canvas& canvas, const Shape& outline, double width) {
        metalEdging(canvas, outline, width, metal);
    };
    return style;
}

std::vector<Machine> machines() {
    const Tint cream{0xFFFFFF, 0xFFF2C4, 0xF4B95A, 0x2A0E14};
    const GameStyle diner =
        styleOf("Lobster Two Bold Italic", {0xFFFFFF, 0xFFD3EA, PINK, 0x2A0830}, NIGHT, RED, AQUA, CHROME);
    const GameStyle jester = styleOf("Cherry Bomb", cream, VELVET, PURPLE, CANDLE, BRASS);
    // Not constant, because its material is replaced by planks. This has to happen before the list
    // is built, since both the record and the logo function take a copy.
    GameStyle saloon = styleOf("Withstand BRK", cream, TIMBER, ORANGE, 0xFFB04A, BRASS);
    saloon.material = [](Canvas& canvas, const Shape& shape) { drawPlanks(canvas, shape, TIMBER, 37); };

    return {
        {.folder = "retro",
         .prefix = "VideoPoker_Retro_",
         .style = diner,
         .scenery = drawDiner,
         .payTable = {1136, 211},
         .hold = {104, 30},
         .header = down({CHROME.light, CHROME.main}),
         .page = down({0x14204A, 0x0A1026}),
         .column = Color(PINK, 0.42)},
        {.folder = "deuceswild",
         .prefix = "VideoPoker_DeucesWild_",
         .style = saloon,
         .scenery = drawDesert,
         .logo =
             [=](Canvas& canvas) {
                 canvas.placeCentred(cardFace(26, {74, 104}), {66, 108}, 1, -14);
                 canvas.placeCentred(cardFace(39, {74, 104}), {284, 108}, 1, 14);
                 drawStacked(canvas, saloon, {{"DEUCES", {30, 44, 290, 66}}, {"WILD", {86, 118, 178, 62}}});
             },
         .logoSize = {350, 215},
         .hold = {126, 28},
         .header = down({TIMBER.dark, TIMBER.edge}),
         .page = down({PARCHMENT, PARCHMENT_SHADE}),
         // Dark, so that the red text of a win stays readable.
         .column = {0x0A0208, 0.6}},
        {.folder = "deucesandjokerswild",
         .prefix = "VideoPoker_Jokers_",
         .style = jester,
         .scenery = drawTheatre,
         .payTable = {765, 227},
         .logo =
             [=](Canvas& canvas) {
                 drawCap(canvas, {145, 66}, 74);
                 drawStacked(
                     canvas, jester,
                     {{"DEUCES &", {52, 104, 186, 34}}, {"JOKERS", {32, 141, 226, 40}}, {"WILD", {92, 184, 106, 27}}});
             },
         .logoSize = {290, 215},
         .hold = {126, 28},
         .header = down({VELVET.dark, VELVET.edge}),
         .page = down({0x2A0A32, 0x18041E}),
         .column = {0xE878D8, 0.3},
         .hasJoker = true}};
}

Picture holdSign(const Machine& machine) {
    const Size size = machine.hold;
    // The machine is a reference, but [=] copies the object behind it, so the picture can be drawn
    // after the list of machines is gone.
    return {size, [=](Canvas& canvas) {
                const Shape band = rectangle(Box(size).inset(2), 7);
                canvas.fill(band, down({machine.style.button.main, machine.style.button.dark}));
                canvas.line(band, 2, machine.style.light);
                canvas.fill(letters("HOLD", size.height * 0.56, TITLE_FONT, 2).moved(size.width / 2, size.height / 2),
                            WHITE);
            }};
}

/// The background of the rules: a header and a page in contrasting colours.
Picture rulesPlate(const Machine& machine) {
    constexpr Size SIZE{800, 500};
    return {SIZE, [=](Canvas& canvas) {
                const Shape page = rectangle(Box(SIZE).inset(6), 20);
                // The header is a plain rectangle; clipping to the page rounds its upper corners
                // and cuts 6 of its 54 units.
                canvas.within(page, [&] {
                    canvas.fill(page, machine.page);
                    canvas.fill(rectangle({0, 0, SIZE.width, 54}), machine.header);
                });
                // Outside the clip, so that the edging is drawn whole and covers the cut edge.
                machine.style.edging(canvas, page, 6);
            }};
}

/// A button without text. The app writes a word above the amount.
Picture dome(const GameStyle& style) {
    constexpr double SIDE = 220;
    return {{SIDE, SIDE}, [=](Canvas& canvas) {
                const Point middle{SIDE / 2, SIDE / 2};
                const Shape rim = disc(middle, 104), glass = disc(middle, 95);
                const Tint& tint = style.button;
                canvas.shadow(rim, {0, 2}, 6, {0x000000, 0.7});
                canvas.fill(glass, down({tint.main, tint.main, tint.dark}));
                canvas.inner(glass, {0, -12}, 22, Color(tint.edge, 0.7));
                canvas.fill(ellipse({middle.x - 62, middle.y - 92, 124, 60}),
                            down({Color(WHITE, 0.45), Color(WHITE, 0.02)}));
                style.edging(canvas, rim, 9);
            }};
}

Picture pointer(const Color& color, double degrees) {
    // Turning comes before scaling, so 20 and 15 apply to the width and height of the picture,
    // whichever way the arrow points.
    return {{24, 18}, [=](Canvas& canvas) { canvas.fill(arrow().turned(degrees).scaled(20, 15).moved(12, 9), color); }};
}

void drawMachine(Album& album, const Machine& machine) {
    const std::string textures = PACKAGES + "games/videopoker/" + machine.folder + "/textures/";
    const GameStyle& style = machine.style;

    album.atlas(textures + "background", SOFT).add(machine.prefix + "Background", {STAGE, machine.scenery});

    Atlas& table = album.atlas(textures + "table");
    const auto add = [&](const char* name, const Picture& picture) { table.add(machine.prefix + name, picture); };
    if (machine.payTable.width > 0)
        add("PayTable", {machine.payTable, [=](Canvas& canvas) {
                             machine.hasJoker ? drawPlaybill(canvas, machine.payTable)
                                              : drawChromePlate(canvas, machine.payTable);
                         }});
    if (machine.logo) add("Logo", {machine.logoSize, machine.logo});
    add("PayTable_Up", pointer(style.light, -90));
    add("PayTable_Down", pointer(style.light, 90));
    // The highlighted column in Deuces and Jokers Wild is smaller, because it must stay inside the pay table's frame.
    const Shape column = machine.hasJoker ? rectangle({1, 1, 38, 38}, 3) : rectangle({-4, -4, 48, 48});
    // The larger shape overruns its 40-unit picture by 4 on each side and therefore fills it to
    // the border.
    add("PayoutColumn", {{40, 40}, [=](Canvas& canvas) { canvas.fill(column, machine.column); }});
    add("HoldSign", holdSign(machine));
    add("RulesDialogBG", rulesPlate(machine));
    add("CloseBtn", roundButton(58, RED, cross()));

    // These names are the same for the three games although the pictures differ in style; the
    // separate folders tell them apart.
    const auto addShared = [&](const std::string& name, const Picture& picture) {
        table.add("Phone_RedivAvizaz_VideoPoker_" + name, picture);
    };
    addShared("Topbar", topBar(style, {260, 560, 860}));
    addShared("QuitButton", quitButton());
    addShared("OptionsButton", optionsButton(style));
    addShared("OptionsPanel", optionsPanel(style, 2, 110));
    // Spells out the prefix instead of using addShared(), so a change to the prefix has to be made
    // here too.
    table.add("Phone_RedivAvizaz_VideoPoker_AudioToggle", audioToggle(style, {92, 60}));
    addShared("SpinButton", dome(style));
    addBetControls(style, addShared, 300);
    addShared("Ticker", well(style, {590, 46}));

    addDecks(album.atlas(textures + "cards", 0.75), machine.prefix + "Cards2Colour_", machine.prefix + "Cards4Colour_",
             CARD, style.button, machine.hasJoker);
}

}  // namespace

void draw(Album& album) {
    // The loop keeps the temporary list alive until the last machine is drawn, so the references
    // passed on stay valid during it.
    for (const Machine& machine : machines()) drawMachine(album, machine);
}
