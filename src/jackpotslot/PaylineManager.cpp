/*
 * Draws the paylines once from the table's description and then only switches their parts on and
 * off. A spin's result is stored by `setWinningLines`, and `showWinningLines` turns it into timed
 * callbacks on `winAnimation`, which show each line, then all of them, then the idle numbers. The
 * stored result is used up by this, so each show needs a new `setWinningLines` first.
 * PAYLINE_MANAGER_COMPLETE is sent from the same timeline, either shortly after the start or after
 * the whole show.
 */
#include "jackpotslot/PaylineManager.h"

#include "core/Logger.h"
#include "jackpotslot/Parts.h"
#include "widgets/Shapes.h"

namespace jackpotslot {

namespace {

constexpr double LEFT = 158, RIGHT = 864, THICKNESS = 3;
// The wait before the game continues if there is nothing to show or if it needn't wait for the
// show.
constexpr double COMPLETE_DELAY = 0.25;
/// The tabs of a line blink while it is shown: the times at which they disappear and reappear.
constexpr std::pair<double, bool> BLINKS[] = {{0.5, false}, {0.8, true}, {1.1, false}, {1.4, true}};

}  // namespace

// ---------------------------------------------------------------- lines

void PaylineManager::build() {
    setTouchable(false);
    const SSFonts& font = config.fontManager.fontPaylineTabs;
    for (size_t i = 0; i < paylines.size(); ++i) {
        // Index i belongs to the line with ID i + 1, as in `find`. The layout needs a tab at each
        // of these indexes.
        const auto& tab = config.layout.paylineTabs[i];
        Payline& line = paylines[i];
        line.number = addTab(config.textureManager.paylineNumber_bg, tab.number());
        // The box is centred on the tab's origin, like the background: -20 + 40 / 2 = 0 and -12 +
        // 24 / 2 = 0.
        addText(*line.number, {-20, -12, 40, 24}, font, std::to_string(i + 1));
        line.amount = addTab(config.textureManager.paylineAmount_bg, tab.amount());
        line.txtAmount = addText(*line.amount, {-27, -12, 54, 24}, font);
        line.txtAmount->setAutoScale(true);
    }
}

std::shared_ptr<Sprite> PaylineManager::addTab(const TexturePtr& background, const Point& place) {
    const auto tab = add<Sprite>();
    tab->moveTo(place.x, place.y);
    tab->setVisible(false);
    addCentred(*tab, background);
    return tab;
}

PaylineManager::Payline* PaylineManager::find(int id) {
    // IDs start at 1: ID 1 is `paylines[0]`, while 0 and LINE_COUNT + 1 give null.
    return id >= 1 && id <= LINE_COUNT ? &paylines[size_t(id - 1)] : nullptr;
}

void PaylineManager::init() {
    Logger::log("PaylineManager.init");
    show_winning_lines = false;
    for (const PaylineData& line : config.table.paylines) drawLine(line);
    showAllLines();
}

/// Draws the line from its number through one cell of each reel to the other side.
void PaylineManager::drawLine(const PaylineData& line) {
    Payline* const payline = find(line.id);
    // Lines that were drawn before are skipped, so `init` can run again without doubling them.
    // Without rows, there would be no first cell to start from below.
    if (!payline || payline->drawing || line.rows.empty()) return;
    const auto& layout = config.layout;
    std::vector<Point> path;
    // The current length of the path is also the index of the reel: the third row is placed at
    // symbolStart.x + 2 * symbolSpacing.x.
    for (const int row : line.rows)
        path.push_back({layout.symbolStart.x + double(path.size()) * layout.symbolSpacing.x,
                        layout.symbolStart.y + row * layout.symbolSpacing.y});
    const auto& tab = layout.paylineTabs[size_t(line.id - 1)];
    const Point number = tab.number();
    // The line bends towards its number on the number's side, and leaves the reels horizontally on
    // the other side. With 5 reels, both cases give 8 points and so 7 segments: the number, both
    // edges and 5 cells.
    if (tab.isLeft) {
        path.insert(path.begin(), {number, {LEFT, number.y}});
        path.push_back({RIGHT, path.back().y});
    } else {
        path.insert(path.begin(), {LEFT, path.front().y});
        path.insert(path.end(), {{RIGHT, number.y}, number});
    }
    payline->drawing = make<Sprite>();
    for (size_t i = 1; i < path.size(); ++i)
        payline->drawing->add<Line>(path[i - 1], path[i], THICKNESS, layout.paylineColour);
    // Index 0 puts the line behind the tabs, which `build` has already added.
    addChildAt(payline->drawing, 0);
}

void PaylineManager::showLine(int id, bool drawing, bool tabs) {
    Payline* const line = find(id);
    if (!line) return;
    // A line that the table doesn't describe has no drawing, but its tabs exist from `build`.
    if (line->drawing) line->drawing->setVisible(drawing);
    line->number->setVisible(tabs);
    line->amount->setVisible(tabs);
}

void PaylineManager::hideAllLines() {
    for (int id = 1; id <= LINE_COUNT; ++id) showLine(id, false, false);
}

void PaylineManager::showAllLines() {
    hideAllLines();
    // Relies on `numLinesSelected` being at most LINE_COUNT, the range that `find` knows.
    for (int id = 1; id <= config.numLinesSelected; ++id) find(id)->number->setVisible(true);
}

// ---------------------------------------------------------------- wins

void PaylineManager::setWinningLines(std::vector<WinningLineData> lines, bool scatters, const ChipType& newStake) {
    // Only clears the display and stores the result. `hasResults` is true from here until
    // `showWinningLines` is called.
    hideAllLines();
    winningLines = std::move(lines);
    hasScatters = scatters;
    stake = newStake;
    show_winning_lines = true;
}

/// The tab is empty if the line wins a prize other than chips, or if the stake isn't known.
void PaylineManager::setAmount(const WinningLineData& win) {
    Payline* const line = find(win.paylineID);
    if (!line) return;
    // The win is a multiple of the stake: an amount of 5 at a stake of 20 gives a value of 100.
    const ChipType pay(double(win.amount()) * stake.value(), stake.currency());
    line->txtAmount->setText(pay.value() > 0 ? pay.clientString() : "");
}

void PaylineManager::announce(const WinningLineData& win) {
    const Payline* const line = find(win.paylineID);
    // Reads the text that `setAmount` has left in the tab, so it must run after it. An empty tab
    // means that there is no amount to announce.
    if (line && !line->txtAmount->text().empty())
        config.showMessage("LINE " + std::to_string(win.paylineID) + " PAYS " + line->txtAmount->text() + "!");
}

void PaylineManager::showWinningLines(bool continuous) {
    show_winning_lines = false;
    const bool hasWon = !winningLines.empty() || hasScatters;
    // Exactly one of the two calls of `complete` is scheduled: this one, or the later one if the
    // game has to wait for a win to be shown.
    if (!continuous || !hasWon) winAnimation.after(COMPLETE_DELAY, this, &PaylineManager::complete);
    if (!hasWon) return showAllLines();
    // Must be calculated before `cycleWinningLines`, which empties the list. Three lines take 3 *
    // LINE; scatters without lines take as long as one line.
    const double end = double(std::max<size_t>(winningLines.size(), 1)) * WinTimes::LINE;
    cycleWinningLines();
    if (continuous) winAnimation.after(end + WinTimes::CONTINUE, this, &PaylineManager::complete);
}

/// Shows each line in turn, then all together.
void PaylineManager::cycleWinningLines() {
    hideAllLines();
    config.showMessage(" ");
    double time = 0;
    for (const WinningLineData& line : winningLines) {
        const int id = line.paylineID;
        // The callback holds its own copy of the line, because the list is cleared before any
        // callback runs.
        winAnimation.after(time, this, [this, line, id] {
            setAmount(line);
            announce(line);
            showLine(id, true, true);
        });
        // Only the tabs blink, and the drawing stays visible. The tabs are off from 0.5 to 0.8 and
        // from 1.1 to 1.4 seconds after the line's start.
        for (const auto& [when, isOn] : BLINKS)
            winAnimation.after(time + when, this, [this, id, isOn = isOn] { showLine(id, true, isOn); });
        winAnimation.after(time + WinTimes::LINE_OFF, this, &PaylineManager::hideAllLines);
        time += WinTimes::LINE;
    }
    // Scatters alone get the time of one line, which matches `end` in `showWinningLines`.
    if (winningLines.empty()) time += WinTimes::LINE;
    // The amounts needn't be set again, since each tab still has its text from the line's own
    // turn.
    for (const WinningLineData& line : winningLines)
        winAnimation.after(time, this, [this, id = line.paylineID] { showLine(id, true, true); });
    winAnimation.after(time + WinTimes::ALL_OFF, this, &PaylineManager::hideAllLines);
    winAnimation.after(time + WinTimes::IDLE, this, &PaylineManager::showAllLines);
    winningLines.clear();
    hasScatters = false;
}

}  // namespace jackpotslot
