#pragma once

#include "roulette/RouletteConfig.h"
#include "table/SlidePanel.h"

namespace roulette {

/// Statistics of the last spins: percentages, and the hot and cold numbers.
class StatsPanel : public Sprite {
public:
    explicit StatsPanel(const RouletteConfig& config) : config(config) {}

    void updateStats();

protected:
    void build() override;

private:
    std::shared_ptr<TextField> addText(const std::string& text, const Rectangle& box, int smaller = 0);

    const RouletteConfig& config;
    /// In this order: red, black, odd, even, high, low.
    std::array<std::shared_ptr<TextField>, 6> percentages;
    std::array<std::shared_ptr<TextField>, 8> numbers, counts;
};

/// A panel that slides up with the statistics. While it is closed, its tab shows the status of the game.
class StatsDisplay : public SlidePanel {
public:
    explicit StatsDisplay(const RouletteConfig& config) : SlidePanel(OPEN, 580), config(config) {}

    void updateStatus(const std::string& text) { txtMessage->setText(text); }
    void updateStats() { statsPanel->updateStats(); }

protected:
    void build() override;

private:
    static constexpr double OPEN = 100;

    const RouletteConfig& config;
    std::shared_ptr<StatsPanel> statsPanel;
    std::shared_ptr<TextField> txtMessage;
};

/// The last winning numbers in their colours, the newest on top.
class HistoryPanel : public Sprite {
public:
    explicit HistoryPanel(const RouletteConfig& config) : config(config) {}

    void addResult(int number);

protected:
    void build() override;

private:
    const RouletteConfig& config;
    std::deque<std::shared_ptr<TextField>> results;
};

}  // namespace roulette
