/*
 * Draws the paylines with a tab at each end, and plays the sequence that presents the winning
 * ones. `init` places the tabs, draws each line once and hides it; from then on, lines are only
 * shown and hidden. `setWinningLines` stores the wins of a spin, and `showWinningLines` turns them
 * into timed steps on `winAnimation`, which ends with `RESULTS_COMPLETE`. The preview in
 * `selectSequenceLines` shares that timeline, so starting it cancels a running presentation.
 */
#include "slots/PaylineManager.h"

#include "widgets/Shapes.h"

namespace slots {

namespace {

constexpr double THICKNESS = 3, DOT = 6, TAB_TO_LINE = 50;
constexpr double PAUSE = 0.5;

}  // namespace

// ---------------------------------------------------------------- lines

void PaylineManager::init() {
    setTouchable(false);
    // Has to come before the lines, because `drawLine` takes the ends of a line from the positions
    // of its tabs.
    addTabs();
    for (const PaylineData& line : config.table.paylines) {
        if (drawings.contains(line.id)) continue;
        drawings[line.id] = drawLine(line);
        // The first lines are in front.
        addChildAt(drawings[line.id], 0);
    }
    selected = int(drawings.size());
    hideAllLines();
}

void PaylineManager::addTabs() {
    const SlotLayout& layout = config.layout;
    std::array<std::vector<int>, ROWS> groups;
    for (const PaylineData& line : config.table.paylines) {
        if (tabs.contains(line.id)) continue;
        const auto addTab = [&](double x) {
            const auto tab = add<PaylineButton>(config.textureManager.paylineTab, config.fontManager.fontPaylineTab);
            tab->moveTo(x, layout.paylineTabCenterY);
            tab->setText(std::to_string(line.id));
            tab->setVisible(false);
            return tab;
        };
        tabs[line.id] = {addTab(layout.paylineTabLeftX), addTab(layout.paylineTabRightX)};
        // A line without rows, or one that starts outside the grid, joins no group, and its tabs
        // keep the centre height.
        const int row = line.rows.empty() ? -1 : line.rows.front();
        if (row >= 0 && row < ROWS) groups[size_t(row)].push_back(line.id);
    }
    spreadTabs(groups);
}

/// The tabs of lines that start in the same row form a group: the first in the middle, the next ones alternately above
/// and below it.
void PaylineManager::spreadTabs(const std::array<std::vector<int>, ROWS>& groups) {
    const SlotLayout& layout = config.layout;
    const size_t inMiddle = groups[ROWS / 2].size();
    for (size_t row = 0; row < groups.size(); ++row) {
        const double side = double(row) - ROWS / 2;
        double middle = layout.paylineTabCenterY;
        // Moves an outer group away from the middle by half the size of the middle group plus half
        // its own, the latter rounded down: with 4 and 3 tabs, by 2 + 1 = 3 spacings.
        middle += side * layout.paylineTabSpacing * (double(inMiddle) / 2 + double(groups[row].size() / 2));
        if (side != 0 && inMiddle % 2) middle += layout.paylineTabSpacing / 2 + side;
        for (size_t i = 0; i < groups[row].size(); ++i) {
            const auto& [number, amount] = tabsOf(groups[row][i]);
            // The integer division gives 0, 1, 1, 2, 2 for the first five tabs, so a spacing of 20
            // puts them at 0, -20, 20, -40 and 40 from the middle.
            number->setY(middle + (i % 2 ? -1 : 1) * layout.paylineTabSpacing * double((i + 1) / 2));
            amount->setY(number->y());
        }
    }

    std::vector<Tabs> fromTop;
    for (const auto& [id, pair] : tabs) fromTop.push_back(pair);
    // Sorted across all groups, each tab is shifted sideways by one more offset than the one above
    // it: with an offset of 2, the fourth moves by 6.
    std::ranges::stable_sort(fromTop, {}, [](const Tabs& pair) { return pair.number->y(); });
    for (size_t index = 0; index < fromTop.size(); ++index) {
        fromTop[index].number->setX(layout.paylineTabLeftX + double(index) * layout.paylineTabLeftOffset);
        fromTop[index].amount->setX(layout.paylineTabRightX + double(index) * layout.paylineTabRightOffset);
    }
}

void PaylineManager::resetTabs() {
    for (const auto& [id, pair] : tabs) pair.amount->setText(std::to_string(id));
}

std::shared_ptr<Sprite> PaylineManager::drawLine(const PaylineData& line) const {
    const SlotLayout& layout = config.layout;
    std::vector<Point> path;
    // `rectSymbols` holds the first point and the distances between reels and rows: with x = 100
    // and width = 150, reel 2 is at 400.
    for (size_t reel = 0; reel < std::min<size_t>(line.rows.size(), REELS); ++reel)
        path.push_back({layout.rectSymbols.x + double(reel) * layout.rectSymbols.width,
                        layout.rectSymbols.y + line.rows[reel] * layout.rectSymbols.height});
    auto drawing = make<Sprite>();
    if (path.empty()) return drawing;
    for (const Point& point : path) {
        const auto dot = drawing->add<Disk>(DOT, layout.paylineColour);
        dot->moveTo(point.x - DOT, point.y - DOT);
    }
    const auto& [number, amount] = tabsOf(line.id);
    // Added after the dots, so the ends get none. They take the height of the nearest point, not
    // of the tab, so the outer pieces are horizontal.
    path.insert(path.begin(), {number->x() + TAB_TO_LINE, path.front().y});
    path.push_back({amount->x() - TAB_TO_LINE, path.back().y});
    for (size_t i = 1; i < path.size(); ++i) drawing->add<Line>(path[i - 1], path[i], THICKNESS, layout.paylineColour);
    return drawing;
}

void PaylineManager::showLine(int id, bool visible) {
    if (const auto drawing = drawings.find(id); drawing != drawings.end()) drawing->second->setVisible(visible);
}

void PaylineManager::hideAllLines() {
    for (const auto& [id, drawing] : drawings) drawing->setVisible(false);
}

std::vector<int> PaylineManager::getPaylines() const {
    std::vector<int> lines;
    for (const auto& [id, drawing] : drawings)
        if (int(lines.size()) < selected) lines.push_back(id);
    return lines;
}

void PaylineManager::selectSequenceLines(int count) {
    selected = std::clamp(count, 0, int(drawings.size()));
    // Also drops the pending `hideAllLines` of an earlier preview, so that after quick changes the
    // latest selection is still visible for a full second.
    stopWinningLines();
    hideAllLines();
    for (const int line : getPaylines()) showLine(line, true);
    winAnimation.after(1, this, &PaylineManager::hideAllLines);
}

// ---------------------------------------------------------------- wins

void PaylineManager::setWinningLines(std::vector<WinningLineData> lines, bool hasScatters, const ChipType& stake) {
    hideAllLines();
    resetTabs();
    winningLines = std::move(lines);
    this->hasScatters = hasScatters;
    this->stake = stake;
    show_winning_lines = true;
}

void PaylineManager::announce(const WinningLineData& line) {
    if (line.amount() <= 0) return;
    const ChipType pay(double(line.amount()) * stake.value(), stake.currency());
    // An amount of 5 at a stake of 2 pays 10. Without a stake the text is empty, which
    // `ControlPanelManager::updateWinningLine` accepts as "no amount".
    const std::string amount = pay.value() > 0 ? pay.clientString() : "";
    if (const auto tab = tabs.find(line.paylineID); tab != tabs.end()) tab->second.amount->setText(amount);
    dispatch(WINNING_LINE_DATA, {line.paylineID, amount});
}

void PaylineManager::showAllWinLines() {
    for (const WinningLineData& line : winningLines) {
        announce(line);
        showLine(line.paylineID, true);
    }
}

void PaylineManager::showWinningLines(bool onlyOnce) {
    show_winning_lines = false;
    hideAllLines();
    // When the lines repeat, `false` is sent early, while they may still be blinking; `true` marks
    // the end of the sequence.
    if (!onlyOnce) winAnimation.after(PAUSE, this, [this] { dispatch(RESULTS_COMPLETE, false); });
    if (winningLines.empty() && !hasScatters)
        winAnimation.after(PAUSE, this, [this] { dispatch(RESULTS_COMPLETE, true); });
    else
        cycleLines(onlyOnce ? 1 : 3);
}

/// Lets each line blink in turn, then shows all together. `SlotSymbolManager::showWinningLines` uses the same timing.
void PaylineManager::cycleLines(int passes) {
    double time = 0;
    for (; passes > 0; --passes) {
        for (const WinningLineData& line : winningLines) {
            // The callbacks copy `line`, because `winningLines` is emptied at the end of this
            // method, before they run.
            winAnimation.after(time, this, [this, line] { announce(line); });
            // On at 0, 0.4 and 0.8 seconds, off at 0.2 and 0.6. The third time, the line stays
            // until 0.1 seconds before its slot ends.
            for (const double on : {0.0, 0.4, 0.8}) {
                winAnimation.after(time + on, this, [this, line] { showLine(line.paylineID, true); });
                if (on < 0.8)
                    winAnimation.after(time + on + 0.2, this, [this, line] { showLine(line.paylineID, false); });
            }
            winAnimation.after(time + LINE_SECONDS - 0.1, this, &PaylineManager::hideAllLines);
            time += LINE_SECONDS;
        }
        // With scatters only there are no line slots, so a pass lasts twice `ALL_LINES_SECONDS`.
        if (winningLines.empty()) time += ALL_LINES_SECONDS;
        for (const WinningLineData& line : winningLines)
            winAnimation.after(time, this, [this, line] { showLine(line.paylineID, true); });
        winAnimation.after(time + ALL_LINES_SECONDS - 0.1, this, &PaylineManager::hideAllLines);
        time += ALL_LINES_SECONDS;
    }
    winAnimation.after(time + 0.6, this, [this] { dispatch(RESULTS_COMPLETE, true); });
    winningLines.clear();
}

// This also cancels a pending `RESULTS_COMPLETE`, so a caller can't wait for it afterwards. Lines
// that are visible at this moment stay so until `hideAllLines`.
void PaylineManager::stopWinningLines() { winAnimation.clear(); }

}  // namespace slots
