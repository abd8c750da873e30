/*
 * Draws the craps table and turns touches into lit zones and requests for bets. build() stacks the
 * felt, the highlights, the two pucks and the chips, in that order from back to front. Each touch
 * event first puts out all highlights, then looks for a zone or a chip stack under the finger:
 * while the finger is down the zone lights up, and when it's lifted hitZoneClicked() checks the
 * state of the round. The table places no chip itself; PLACE_CHIP_REQUEST asks a listener to do
 * it.
 */
#include "craps/Table.h"

#include "core/Logger.h"
#include "platform/display/Stage.h"
#include "platform/event/FindIn.h"

namespace craps {

namespace {

constexpr Position PICTURE{0, 65}, OFF_PUCK{100, 105};
constexpr double LIT = 0.3;

/// The position of the puck for each point.
constexpr struct {
    int point;
    double x;
} ON_PUCKS[] = {{4, 316}, {5, 396}, {6, 478}, {8, 552}, {9, 640}, {10, 720}};
constexpr double ON_PUCK_Y = 53;

// Index 0 is the colour at the start, so the first call of showNextFeltColor() shows the second
// entry.
constexpr Color FELT_COLORS[] = {0x1D6C70, 0x8B7021, 0x636913, 0x73225C, 0x76223A, 0x3E414A,
                                 0x183459, 0x235077, 0xB37B1A, 0x207453, 0x337420};

/// Bets that aren't allowed in a phase of the round, and the message for the player.
constexpr struct {
    std::string_view zone;
    // The phase in which the bet is refused: true for the come-out roll, false for the rest of the
    // round.
    bool whileComingOut;
    const char* text;
} FORBIDDEN_BETS[] = {
    {"CRAPS_PASS_LINE_ODDS", true, "Bet not allowed. Cannot make Pass Line Odds bet on come-out roll"},
    {"CRAPS_DONT_PASS_ODDS", true, "Bet not allowed. Can't place Don't Pass Line Odds on come-out roll"},
    {"CRAPS_PASS_LINE", false, "Can only make Pass Line bet on come-out roll"},
    {"CRAPS_DONT_PASS", false, "Can only place Don't Pass Line bet on come-out roll"},
};

/// The highlights of a zone. All strips of Big 6 or Big 8 have the same one.
std::vector<std::string_view> highlightsOf(const Zone& zone) {
    // Both parts of the pass line light up together. addHighlights() names its pictures after the
    // zones, so these names must match the zones' own.
    if (zone.bet == "CRAPS_PASS_LINE") return {"pass_line_horizontal", "pass_line_vertical"};
    if (zone.bet == "CRAPS_BIG_6") return {"big_6"};
    if (zone.bet == "CRAPS_BIG_8") return {"big_8"};
    return {zone.name};
}

}  // namespace

// ---------------------------------------------------------------- building the table

void Table::build() {
    addFelt();
    addHighlights();
    puckOff = add<Image>(config.textureManager.point_marker_off);
    puckOn = add<Image>(config.textureManager.point_marker_on);
    puckOff->moveTo(OFF_PUCK.x, OFF_PUCK.y);
    setPoint(CrapsConfig::NO_POINT);
    stacks = add<ChipStacks>(config);
    on(TOUCH, this, &Table::onTouch);
    on(TOUCH_CANCELLED, this, [this] { isTouchCancelled = true; });
}

void Table::addFelt() {
    const auto& pictures = config.textureManager;
    if (config.layout.hasFeltColors()) {
        greyFelt = add<Image>(pictures.greyFelt);
        // Starts 5 above the stage and is 5 higher, so it still reaches the bottom edge.
        greyFelt->setSize(stage()->stageWidth(), stage()->stageHeight() + 5);
        greyFelt->setY(-5);
        greyFelt->setAlpha(0.95);
        greyFelt->setColor(FELT_COLORS[0]);
    } else {
        add<Image>(pictures.felt);
    }
    add<Image>(pictures.background)->moveTo(PICTURE.x, PICTURE.y);
    add<Image>(pictures.header_blocks)->setAlpha(0.7);
}

void Table::showNextFeltColor() {
    feltColor = (feltColor + 1) % std::size(FELT_COLORS);
    // greyFelt exists only if the layout has felt colours, so this must not be called for other
    // layouts.
    greyFelt->setColor(FELT_COLORS[feltColor]);
}

void Table::addHighlights() {
    highlights = add<Sprite>();
    highlights->setTouchable(false);
    addHighlight("big_6", BIG_6);
    // Strips that share a picture are skipped, as their first highlight bears another name. The
    // pass line needs its own condition, because front() names only one of its two parts.
    for (const Zone& zone : ZONES)
        if (highlightsOf(zone).front() == zone.name || zone.bet == "CRAPS_PASS_LINE")
            addHighlight(zone.name, zone.area);
}

void Table::addHighlight(std::string_view name, const Area& area) {
    const auto highlight = highlights->add<Image>(config.textureManager.zones.at(name));
    highlight->setName(std::string(name));
    highlight->moveTo(area.x, area.y);
    highlight->setAlpha(0);
}

void Table::setPoint(int point) {
    const auto* puck = findIn(ON_PUCKS, point, [](const auto& row) { return row.point; });
    // For 6 the puck goes to x 478. A number without a row, such as 7, leaves it where it was, but
    // hidden.
    if (puck) puckOn->moveTo(puck->x, ON_PUCK_Y);
    puckOn->setVisible(puck != nullptr);
    puckOff->setVisible(!puck);
}

// ---------------------------------------------------------------- touches

const Zone* Table::zoneAt(const Point& point) {
    // Searches backwards, because later zones lie in front of earlier ones.
    const auto found = std::ranges::find_if(ZONES.rbegin(), ZONES.rend(),
                                            [&](const Zone& zone) { return zone.area.holds(point.x, point.y); });
    return found == ZONES.rend() ? nullptr : &*found;
}

void Table::onTouch(const TouchEvent& event) {
    removeAllGlows();
    const auto isOurs = [this](const Touch& touch) {
        return touch.phase != TouchPhase::HOVER && contains(touch.target);
    };
    // With two fingers on the table it's unclear which zone is meant, so nothing lights up and no
    // bet is placed.
    if (std::ranges::count_if(event.touches, isOurs) != 1) return;
    const Touch& touch = *std::ranges::find_if(event.touches, isOurs);
    if (!touch.claim(*this)) return;
    if (touch.phase == TouchPhase::BEGAN) isTouchCancelled = false;
    // The finger may have moved to an object in front of the table.
    if (!contains(stage()->hitTest(touch.position))) return;
    const Point point = touch.in(*this);
    const Zone* zone = zoneAt(point);
    const BetKind* bet = zone ? DropzoneXML::named(zone->bet) : nullptr;
    // A high stack may cover other zones, and the stack of a moved come bet isn't in its zone.
    if (const BetKind* stackBet = stacks->betAt(point); stackBet && stackBet != bet) {
        bet = stackBet;
        // The first zone of the bet is enough for the pass line, Big 6 and Big 8, whose highlights
        // go by the bet. If no zone has the bet, nothing lights up, but it can still be placed.
        zone = findIn(ZONES, stackBet->name, &Zone::bet);
    }
    if (touch.phase != TouchPhase::ENDED && zone) hitHoverHandler(*zone);
    if (touch.phase == TouchPhase::ENDED && !isTouchCancelled && bet) hitZoneClicked(*bet);
}

void Table::hitHoverHandler(const Zone& zone) {
    for (const std::string_view name : highlightsOf(zone)) highlights->childByName(name)->setAlpha(LIT);
}

void Table::removeAllGlows() {
    for (size_t i = 0; i < highlights->childCount(); ++i) highlights->childAt(i)->setAlpha(0);
}

void Table::hitZoneClicked(const BetKind& bet) {
    if (config.rollState == RollState::SHOWING_RESULT || config.rollState == RollState::CLEARED) return;
    // The phase is checked before the BETTING state, so the message is also updated at times when
    // no bet is taken.
    if (!checkPhase(bet)) return Logger::log("BET NOT ALLOWED");
    if (config.preventCrazyCick() || config.rollState != RollState::BETTING) return;
    // Set before the request, so that a second tap is refused until other code clears the flag.
    config.setPreventCrazyCick(true);
    if (config.balance && config.currentChip) dispatch(PLACE_CHIP_REQUEST, &bet);
}

bool Table::checkPhase(const BetKind& zone) {
    const auto* const forbidden = std::ranges::find_if(FORBIDDEN_BETS, [&](const auto& row) {
        return row.zone == zone.name && row.whileComingOut == config.isComingOut();
    });
    // A bet without a matching row is allowed. CRAPS_PASS_LINE, for example, is refused only when
    // isComingOut() is false.
    const bool isAllowedNow = forbidden == std::end(FORBIDDEN_BETS);
    if (!isAllowedNow) config.statusMessage = forbidden->text;
    // Remove the message about another zone.
    if (isAllowedNow && !config.isComingOut()) config.statusMessage.clear();
    dispatch(UPDATE_MESSAGE);
    return isAllowedNow;
}

}  // namespace craps
