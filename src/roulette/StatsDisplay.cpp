/*
 * Shows the statistics in a sliding panel and the latest winning numbers in a column. The text
 * fields are created once in build with placeholders, and updateStats later fills them from
 * config.stats. The order in which build creates them must therefore match the order in which
 * updateStats reads the server's values. The column of results works differently: addResult adds a
 * new field for each number and removes the oldest when the column is full.
 */
#include "roulette/StatsDisplay.h"

#include "widgets/FontFactory.h"

namespace roulette {

// ---------------------------------------------------------------- statistics

std::shared_ptr<TextField> StatsPanel::addText(const std::string& text, const Rectangle& box, int smaller) {
    // This is a copy, so the smaller size doesn't affect other users of the font.
    SSFonts font = config.fontManager.fontPhoneHUD;
    font.size -= smaller;
    const auto field = add<TextField>(box.width, box.height, text, font);
    field->moveTo(box.x, box.y);
    field->shrinkToFit();
    return field;
}

// Each row takes 92 units: the labels at its top and the percentages 30 below. The rows start at
// 0, 92 and 184, which leaves y at 276 for the two headings of the numbers. The word between the
// labels fills the gap from 115 to 188.
void StatsPanel::build() {
    constexpr double LEFT = 5, RIGHT = 188, WIDTH = 110, ROW = 92, LINE = 30;
    constexpr std::pair<const char*, const char*> ROWS[] = {{"RED", "BLACK"}, {"ODD", "EVEN"}, {"HIGH", "LOW"}};
    double y = 0;
    size_t field = 0;
    for (const auto& [left, right] : ROWS) {
        addText(left, {LEFT, y, WIDTH, LINE});
        addText("vs", {LEFT + WIDTH, y, RIGHT - LEFT - WIDTH, LINE}, 6);
        addText(right, {RIGHT, y, WIDTH, LINE});
        // Left before right in each row gives the order red, black, odd, even, high, low, on which
        // updateStats relies.
        for (const double x : {LEFT, RIGHT}) percentages[field++] = addText("0%", {x, y + LINE, WIDTH, LINE});
        y += ROW;
    }
    addText("BLAZING", {LEFT, y, WIDTH, LINE});
    addText("ICE COLD", {RIGHT, y, WIDTH, LINE});
    for (size_t slot = 0; slot < numbers.size(); ++slot) {
        const Point number = config.layout.topNumbers[slot], count = config.layout.bottomNumbers[slot];
        numbers[slot] = addText("0", {number.x - 5, number.y, 32, LINE});
        counts[slot] = addText("0", {count.x + 5, count.y, 36, 24}, 6);
        counts[slot]->setAlign(HorizontalAlign::RIGHT);
    }
}

void StatsPanel::updateStats() {
    if (!config.stats) return;
    const JSONRLTStats stats(config.stats);
    const std::string shares[] = {stats.RedPercentage(),  stats.BlackPercentage(), stats.OddPercentage(),
                                  stats.EvenPercentage(), stats.HighPercentage(),  stats.LowPercentage()};
    // An empty share leaves the former text in place.
    for (size_t i = 0; i < percentages.size(); ++i)
        if (!shares[i].empty()) percentages[i]->setText(shares[i] + "%");

    // The server sends the double zero as 37.
    const auto numberOf = [](const std::string& number) { return number == "37" ? "00" : number; };
    constexpr size_t MAX_NUMBERS = 4;
    const size_t cold = std::min(stats.ColdNumbers.size(), MAX_NUMBERS), hot = std::min(stats.HotNumbers.size(), cold);
    for (size_t i = 0; i < hot; ++i) {
        const auto number = stats.HotNumbers[i];
        numbers[i]->setText(numberOf(number.HotNumber()));
        counts[i]->setText(number.Occurrences());
    }
    // Slots 0 to 3 belong to the hot numbers and slots 4 to 7 to the cold ones, so the second cold
    // number goes to slot 5. Slots without a new number keep their text.
    for (size_t i = 0; i < cold; ++i) {
        const auto number = stats.ColdNumbers[i];
        numbers[MAX_NUMBERS + i]->setText(numberOf(number.ColdNumber()));
        counts[MAX_NUMBERS + i]->setText(number.SpinsSinceLastOccurred());
    }
}

// ---------------------------------------------------------------- sliding panel

void StatsDisplay::build() {
    SlidePanel::build();
    setX(126);
    const auto background = content->add<Image>(config.assetMgr->texture("Phone_RedivAvizaz_Roulette_StatsPanel"));
    const double middle = background->width() / 2;
    statsPanel = content->add<StatsPanel>(config);
    statsPanel->moveTo(50, 70);
    // The picture has an arrow on each side of the status line. If it turned slowly, they would fly across the panel.
    addTab(config.assetMgr->texture("uparrow"), {middle, 20}, {375, 75}, 0);
    txtMessage = content->add<TextField>(460, 30, "", FontFactory::getFont(SSFonts::ARIALBOLD16));
    txtMessage->centerPivot();
    txtMessage->moveTo(middle, 30);
    // The text lies over the tab, so it must let touches through.
    txtMessage->setTouchable(false);
    // While the text is hidden, updateStatus can still change it. The latest status then appears
    // when the panel has closed.
    on(HIDE_PANELS, this, [this] { txtMessage->setVisible(false); });
    on(CLOSED, this, [this] { txtMessage->setVisible(true); });

    // Start in the open position, so that the panel slides down into its place.
    content->setY(OPEN);
    setEnabled(true);
    hide();
}

// ---------------------------------------------------------------- last numbers

void HistoryPanel::build() {
    add<Image>(config.assetMgr->texture("PreviousNumbersBg"))->setY(70);
    setTouchable(false);
}

void HistoryPanel::addResult(int number) {
    constexpr size_t MAX_RESULTS = 20;
    constexpr double TOP = 115, STEP = 26;
    // The oldest entry is at the back, and makes room before the new one is added.
    if (results.size() == MAX_RESULTS) {
        results.back()->removeFromParent(true);
        results.pop_back();
    }
    const std::string color = colorOf(number);
    SSFonts font = config.fontManager.fontPhoneHUD;
    // Black numbers are written in white.
    font.color = color == "green" ? 0x00FF00 : color == "red" ? 0xFF0000 : WHITE;
    const auto entry = add<TextField>(60, 30, numberText(number), font);
    entry->setAlign(HorizontalAlign::RIGHT);
    entry->setAlign(VerticalAlign::TOP);
    results.push_front(entry);
    // Each entry moves down one step, since the new one takes index 0. The newest is at 115 and
    // the twentieth at 115 + 26 * 19 = 609.
    for (size_t i = 0; i < results.size(); ++i) results[i]->moveTo(14, TOP + STEP * double(i));
}

}  // namespace roulette
