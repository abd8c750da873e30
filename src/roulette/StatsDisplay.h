#pragma once

#include "roulette/RouletteConfig.h"
#include "table/SlidePanel.h"

namespace roulette {

/// What the last spins brought: shares, and the numbers that came most often and longest ago.
class StatsPanel : public Sprite {
public:
    explicit StatsPanel(const RouletteConfig& config) : config(config) {}

    void updateStats();

protected:
    void build() override;

private:
    std::shared_ptr<TextField> addText(const std::string& text, const Rectangle& box, int smaller = 0);

    const RouletteConfig& config;
    /// Red, black, odd, even, high, low.
    std::array<std::shared_ptr<TextField>, 6> percentages;
    std::array<std::shared_ptr<TextField>, 8> numbers, counts;
};

/// The drawer with the statistics. While it is closed, its tab tells how the game stands.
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

/// The last numbers in their colours, the newest on top.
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
