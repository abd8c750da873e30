/*
 * Draws a wheel of three rings and turns them one by one until each stops on a cell given in
 * advance. startRing() turns a ring, the button or countDown() calls finishCurrentRing(), and that
 * starts the next ring. At the first ring that isn't played, blink(), showResult() and finish()
 * follow, and FEATURE_GAME_COMPLETE is dispatched. The stops and the amount come from
 * BonusWheelData; the player affects only the timing. The automatic stop has its own timeline, so
 * cancelling it leaves the other steps alone.
 */
#include "jackpotslot/BonusWheelGame.h"

#include <boost/algorithm/string.hpp>

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"
#include "platform/event/FindIn.h"

namespace jackpotslot {

namespace {

/// The geometry and symbols of a ring. Angles are in degrees, clockwise from the top.
struct RingLayout {
    // cells times cellSize is 360 for each ring, for example 24 cells of 15 degrees.
    size_t cells;
    double cellSize, radius, turnSeconds;
    /// The possible symbols in the order of their textures, and the index of the first texture.
    std::vector<std::string_view> symbols;
    // The textures of all rings lie in one list: the outer ring has 7 symbols, so the middle one
    // starts at 7, and its 8 symbols put the inner one at 15.
    size_t firstTexture;
};
// From the outermost ring to the innermost, in the order of the rings array. The symbols are in
// lower case, because addRing() converts the layout to lower case.
const RingLayout RING_LAYOUTS[] = {
    {36, 10, 173, 7, {"5", "10", "20", "30", "40", "50", ">"}, 0},
    {24, 15, 122, 6, {"50", "60", "70", "80", "90", "100", ">", "sjp"}, 7},
    {12, 30, 68, 5, {"100", "125", "150", "200", "300", "400", "ljp", "mjp", "500"}, 15},
};

constexpr std::pair<std::string_view, const char*> JACKPOTS[] = {
    {"sjp", "RAPID JACKPOT"}, {"mjp", "SUPER JACKPOT"}, {"ljp", "MEGA JACKPOT"}};

constexpr double POINTER_ANGLE = 315, POINTER_RADIUS = 193;
/// The last half turn slows down. `EASED_SHARE` is its duration, as a fraction of the time of a full turn.
constexpr double EASED_DEGREES = 180, EASED_SHARE = 0.65;

/// Normalizes an angle to the range from 0 to 360 degrees.
double wrapped(double degrees) { return degrees - 360 * std::floor(degrees / 360); }
// Fast at first and slow at the end: half of the time covers about 0.71 of the way.
double sineOut(double time) { return std::sin(time * M_PI / 2); }

// 0 degrees is straight up, because y grows downwards. The pointer at 315 degrees and radius 193
// goes to about (-136.5, -136.5), and is turned so that its top faces outwards.
void placeAround(DisplayObject& object, double radius, double degrees) {
    const double angle = degrees * DEGREE;
    object.moveTo(radius * std::sin(angle), -radius * std::cos(angle));
    object.setRotation(angle);
}

}  // namespace

// ---------------------------------------------------------------- layout

void BonusWheelGame::build() {
    setVisible(false);
    addPanels();
    addPopups();
}

// SidePanel holds references, so an override has to return textures that outlive the call, as
// those of the texture manager do.
BonusWheelGame::SidePanel BonusWheelGame::sidePanel() const {
    return {config.textureManager.featureGame_stopPanel_bg, config.textureManager.featureGameStopBtnTextures};
}

void BonusWheelGame::addPanels() {
    const SidePanel panel = sidePanel();
    stopPanel = add<Sprite>();
    stopPanel->moveTo(294, -154);
    addImage(*stopPanel, panel.background, {});
    sideButton = stopPanel->add<JackpotSlotMachineButton>(panel.button);
    sideButton->moveTo(59, 123);
    sideButton->setEnabled(false);
    sideButton->on(BaseAsset::CLICKED, this, [this] { onSideButton(); });

    countdownPanel = add<Sprite>();
    countdownPanel->moveTo(-407, -154);
    countdownPanel->setVisible(false);
    addImage(*countdownPanel, config.textureManager.featureGame_instructionPanel_bg, {});
    txtCountdown = addText(*countdownPanel, {9, 140, 92, 34}, config.fontManager.fontBonusWheelStop);
}

std::shared_ptr<Sprite> BonusWheelGame::addPopup(const TexturePtr& background) {
    const auto popup = add<Sprite>();
    popup->setTouchable(false);
    popup->setVisible(false);
    addCentred(*popup, background);
    return popup;
}

std::shared_ptr<CountingText> BonusWheelGame::addValue(Sprite& popup, const Point& size, double y,
                                                       const SSFonts& font) {
    const auto value = popup.add<CountingText>(
        size.x, size.y, font, [this](double amount) { return config.decimals(amount, result.winningAmount); });
    value->setAlpha(0.8);
    value->centerPivot();
    value->setY(y);
    return value;
}

void BonusWheelGame::addPopups() {
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    standardPopup = addPopup(textures.featureGame_winStandard_bg);
    standardWinRolling = addValue(*standardPopup, {720, 120}, 10, fonts.fontBonusWinStandard);
    jackpotPopup = addPopup(textures.featureGame_winJackpot_bg);
    txtJackpot = addText(*jackpotPopup, {-400, -150, 800, 130}, fonts.fontBonusWinJackpotLabel);
    txtJackpot->setAlpha(0.8);
    // The amount must fit between the chips on the background.
    jackpotWinRolling = addValue(*jackpotPopup, {450, 160}, 60, fonts.fontBonusWinJackpotValue);
}

void BonusWheelGame::initWheelLayout(const WheelLayout& wheels) {
    Logger::log("BonusWheelGame.initWheelLayout() " + boost::join(wheels, " | "));
    // No ring gets any cells, so isPlayed() is false for each of them, and playWheelGame() goes
    // straight to the result.
    if (wheels.size() < rings.size()) return;
    addCentred(*this, config.textureManager.featureGame_frontFrame);
    addCentred(*this, config.textureManager.featureGame_wheelBG);
    for (size_t number = 0; number < rings.size(); ++number) addRing(number, wheels[number]);
    addCenter();
    // The side panels must be in front of the frame.
    for (const auto& panel : {stopPanel, countdownPanel}) setChildIndex(panel.get(), childCount() - 1);
}

void BonusWheelGame::addRing(size_t number, const std::string& text) {
    const auto& textures = config.textureManager;
    const std::array<std::array<TexturePtr, 3>, 3> backgrounds{
        {{textures.featureGame_outercellBGwShadow, textures.featureGame_outercellBG,
          textures.featureGame_outercell_highlight},
         {textures.featureGame_midcellBGwShadow, textures.featureGame_midcellBG, textures.featureGame_midcellHighlight},
         {textures.featureGame_innercellBGwShadow, textures.featureGame_innercellBG,
          textures.featureGame_innercellHighlight}}};
    const RingLayout& layout = RING_LAYOUTS[number];
    Ring& ring = rings[number];
    addCentred(*this, backgrounds[number][0]);
    // Only this picture and the cells turn; the other two stand still.
    ring.background = addCentred(*this, backgrounds[number][1]);
    addCentred(*this, backgrounds[number][2]);
    ring.cells = add<Sprite>();
    ring.cells->setTouchable(false);

    boost::split(ring.symbols, boost::to_lower_copy(text), boost::is_any_of(","));
    ring.symbols.resize(std::min(ring.symbols.size(), layout.cells));
    for (size_t i = 0; i < ring.symbols.size(); ++i) {
        const auto cell = makeCell(number, ring.symbols[i]);
        // An unknown symbol is stored as null too, so that the index of a clip stays equal to the
        // number of its cell, which stopPositions refers to.
        ring.clips.push_back(cell);
        if (!cell) continue;
        placeAround(*cell, layout.radius, double(i) * layout.cellSize);
        ring.cells->addChild(cell);
    }
}

std::shared_ptr<MovieClip> BonusWheelGame::makeCell(size_t ring, const std::string& symbol) const {
    const RingLayout& layout = RING_LAYOUTS[ring];
    const auto place = size_t(std::ranges::find(layout.symbols, symbol) - layout.symbols.begin());
    // The arrow on the middle ring, for example, is symbol 6, so its texture is 7 + 6 = 13.
    const size_t piece = layout.firstTexture + place;
    const auto &dark = config.textureManager.featureGameWheelPieceTextures,
               &lit = config.textureManager.featureGameWheelPieceTexturesHL;
    if (place == layout.symbols.size() || piece >= std::min(dark.size(), lit.size())) return nullptr;
    auto cell = make<MovieClip>(Textures{dark[piece], lit[piece]});
    cell->centerPivot();
    return cell;
}

void BonusWheelGame::addCenter() {
    const auto& textures = config.textureManager;
    addCentred(*this, textures.featureGame_circleRings);
    const auto addClip = [&](const TexturePtr& dark, const TexturePtr& lit) {
        const auto clip = add<MovieClip>(Textures{dark, lit});
        clip->centerPivot();
        clip->setTouchable(false);
        return clip;
    };
    center = addClip(textures.featureGame_Mega, textures.featureGame_MegaSelected);
    pointer = addClip(textures.featureGame_PointerNormal, textures.featureGame_PointerSelected);
    placeAround(*pointer, POINTER_RADIUS, POINTER_ANGLE);
    addCentred(*this, textures.featureGame_infoPanel, {0, 248});
    addText(*this, {-300, 232, 600, 34}, config.fontManager.fontMessageTicker, caption());
}

// ---------------------------------------------------------------- rings

std::shared_ptr<MovieClip> BonusWheelGame::finalCell(size_t ring) const {
    // A stop outside the list, such as a negative one, or on a cell without a picture means that
    // the ring isn't played.
    const int stop = result.stopPositions[ring];
    return stop >= 0 && size_t(stop) < rings[ring].clips.size() ? rings[ring].clips[size_t(stop)] : nullptr;
}

// The index is checked first, because startRing() is also called with the number after the last
// ring.
bool BonusWheelGame::isPlayed(size_t ring) const { return ring < rings.size() && finalCell(ring) != nullptr; }

void BonusWheelGame::playWheelGame(const BonusWheelData& data) {
    if (isActive) return;
    isActive = true;
    result = data;
    setVisible(true);
    setScale(0);
    setAlpha(0);
    tween(*this, 1).scale(1).alpha(1).ease(backOut);
    stopPanel->setAlpha(0);
    tween(*stopPanel, 0.5).alpha(1).delay(1);
    playSound("feature_transition");
    if (isPlayed(0)) return startRing(0);
    // No ring is played, so only the result is shown.
    stopPanel->setVisible(false);
    showResult();
}

void BonusWheelGame::startRing(size_t number) {
    activeRing.reset();
    // The turning ends at the first ring that isn't played, or after the innermost one.
    if (!isPlayed(number)) return blink();
    activeRing = number;
    CellHighlighter::highlightCell(pointer);
    const Ring& ring = rings[number];
    const double seconds = RING_LAYOUTS[number].turnSeconds;
    tween(*ring.cells, seconds)
        .rotation(2 * M_PI)
        .ease(linear)
        .repeat()
        .onUpdate(this, &BonusWheelGame::highlightCellUnderPointer);
    tween(*ring.background, seconds).rotation(2 * M_PI).ease(linear).repeat();
    // The first ring waits until the wheel and the stop panel have appeared, which takes 1.5
    // seconds.
    steps.after(number == 0 ? 2 : 0.3, this, &BonusWheelGame::enableStop);
}

void BonusWheelGame::highlightCellUnderPointer() {
    if (!activeRing) return;
    const Ring& ring = rings[*activeRing];
    const RingLayout& layout = RING_LAYOUTS[*activeRing];
    CellHighlighter::unhighlightCell(highlightedCell);
    // Subtracting the ring's rotation gives the angle on the ring that lies under the pointer.
    // With the outer ring at 45 degrees, (315 - 45 + 3.33) / 10 is 27.33, so cell 27 is lit. A
    // ring at rest on a cell gives the cell's number plus a third, so a small rounding error in
    // the angle can't select its neighbour.
    const double place = (POINTER_ANGLE - ring.cells->rotation() / DEGREE + layout.cellSize / 3) / layout.cellSize;
    const size_t cell = size_t(place) % layout.cells;
    highlightedCell = cell < ring.clips.size() ? ring.clips[cell] : nullptr;
    CellHighlighter::highlightCell(highlightedCell);
}

void BonusWheelGame::enableStop() {
    sideButton->setEnabled(true);
    secondsLeft = autoStopTotalSec();
    countDown();
}

void BonusWheelGame::countDown() {
    // Drops a countdown that's still running, because enableStop() may be called twice, as in the
    // preview. Otherwise two timers would count down the same number.
    countdown.clear();
    txtCountdown->setText(std::to_string(secondsLeft) + " Sec");
    if (secondsLeft <= 0) return finishCurrentRing();
    // With 20 and 10, the panel appears when 9 seconds are left.
    countdownPanel->setVisible(secondsLeft < autoStopMessageSec());
    --secondsLeft;
    countdown.after(1, this, &BonusWheelGame::countDown);
}

void BonusWheelGame::disableStop() {
    countdown.clear();
    countdownPanel->setVisible(false);
    sideButton->setEnabled(false);
}

void BonusWheelGame::onSideButton() {
    Logger::log("BonusWheelGame.onStopClick()");
    finishCurrentRing();
}

/// Turns the ring at constant speed, then slows it down over the last half turn, until the winning cell is under the
/// pointer.
void BonusWheelGame::finishCurrentRing() {
    Logger::log("BonusWheelGame.finishCurrentRing()");
    disableStop();
    if (!activeRing) return;
    const size_t number = *activeRing;
    const RingLayout& layout = RING_LAYOUTS[number];
    const Ring& ring = rings[number];
    // Stop the running tween before reading the angle. If it wrapped from 360 to 0 degrees afterwards, the ring would
    // turn an extra round.
    cancelAll(ring.cells.get());
    const double now = ring.cells->rotation() / DEGREE;
    // For example, the outer ring must stop on cell 27 and stands at 10 degrees: 315 - 270 - 10
    // leaves 35 degrees. That's less than the half turn needed for slowing down, so a full turn is
    // added: 395, of which 215 are at constant speed and take 7 * 215 / 360, about 4.2 seconds.
    // The ring ends at 10 + 395 = 405, which is 45 degrees.
    double remainingDegrees = wrapped(POINTER_ANGLE - result.stopPositions[number] * layout.cellSize - now);
    if (remainingDegrees < EASED_DEGREES) remainingDegrees += 360;
    const double linearDegrees = remainingDegrees - EASED_DEGREES, seconds = layout.turnSeconds * linearDegrees / 360;

    tween(*ring.background, seconds).rotation(ring.background->rotation() + linearDegrees * DEGREE).ease(linear);
    tween(*ring.cells, seconds)
        .rotation((now + linearDegrees) * DEGREE)
        .ease(linear)
        .onUpdate(this, &BonusWheelGame::highlightCellUnderPointer)
        .then(this, [this, number, cells = ring.cells.get()] {
            const double easedSeconds = EASED_SHARE * RING_LAYOUTS[number].turnSeconds;
            tween(*cells, easedSeconds)
                .rotation(cells->rotation() + EASED_DEGREES * DEGREE)
                .ease(sineOut)
                .onUpdate(this, &BonusWheelGame::highlightCellUnderPointer);
            // Starts the next ring, or the closing animation, 0.2 seconds after this one has come
            // to rest. activeRing stays set until then, so the cell under the pointer is still
            // found and lit.
            steps.after(easedSeconds + 0.2, this, [this, number] { startRing(number + 1); });
        });
}

// ---------------------------------------------------------------- result

std::string BonusWheelGame::resultSymbol() const {
    // Searches from the innermost ring outwards, because the last ring played decides the prize.
    for (size_t ring = rings.size(); ring-- > 0;)
        if (isPlayed(ring)) return rings[ring].symbols[size_t(result.stopPositions[ring])];
    return "";
}

void BonusWheelGame::blink() {
    CellHighlighter::Cells cells{pointer};
    for (size_t ring = 0; ring < rings.size(); ++ring)
        if (isPlayed(ring)) cells.push_back(finalCell(ring));
    // The centre blinks only if the last ring stopped on the mega jackpot.
    if (resultSymbol() == "ljp") cells.push_back(center);
    closingBlink = std::make_unique<CellHighlighterGpu>(
        std::move(cells), CellHighlighter::Options{.loopCount = 5, .onComplete = [this] { showResult(); }});
    closingBlink->beginAnimation();
}

const char* BonusWheelGame::jackpotTitle(const std::string& symbol) const {
    const auto* jackpot = findIn(JACKPOTS, symbol);
    return jackpot ? jackpot->second : nullptr;
}

void BonusWheelGame::showResult() {
    Logger::log("BonusWheelGame.onAnimationComplete()");
    stopPanel->setVisible(false);
    const char* const jackpot = jackpotTitle(resultSymbol());
    if (!jackpot) return show(*standardPopup, *standardWinRolling, 4, "med_win");
    txtJackpot->setText(jackpot);
    show(*jackpotPopup, *jackpotWinRolling, 7, "big_win");
}

void BonusWheelGame::show(Sprite& popup, CountingText& value, double seconds, const char* sound) {
    // build() added the popups before the rings, which would cover them.
    setChildIndex(&popup, childCount() - 1);
    popup.setVisible(true);
    popup.setScale(0);
    tween(popup, 0.5).scale(1);
    value.setAmount(0);
    value.countTo(result.winningAmount.value(), seconds);
    playSound(sound);
    // One second after the amount has been counted up: 5 seconds for a standard win, 8 for a
    // jackpot.
    steps.after(seconds + 1, this, &BonusWheelGame::finish);
}

void BonusWheelGame::finish() {
    // The preview can call this while a ring still turns, so the waiting steps are dropped first;
    // otherwise one of them could start the next ring.
    steps.clear();
    countdown.clear();
    closingBlink.reset();
    // Cleared before the event, so that listeners see a game that's over.
    isActive = false;
    dispatch(FEATURE_GAME_COMPLETE);
}

}  // namespace jackpotslot
