#pragma once

#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"
#include "slots/SlotMachineConfig.h"
#include "widgets/TextureButton.h"

namespace slots {

/// The payout of a winning line. The amount is empty if the stake isn't known.
struct LinePayout {
    int line;
    std::string amount;
};

/// The paylines: which ones are selected, and which ones have won.
class PaylineManager : public Sprite {
public:
    static constexpr EventType<LinePayout> WINNING_LINE_DATA{"WINNING_LINE_DATA"};
    /// All results of a spin were shown. After a single spin, this event comes twice: early, when the player may
    /// continue, and again at the end of the animation. The value is true at the end.
    static constexpr EventType<bool> RESULTS_COMPLETE{"RESULTS_COMPLETE"};

    /// How long each winning line is shown, and then all of them together.
    static constexpr double LINE_SECONDS = 1.4, ALL_LINES_SECONDS = 2;

    explicit PaylineManager(const SlotMachineConfig& config) : config(config) {}

    /// Draws the lines and selects all of them. The description of the table must be complete.
    void init();

    /// The invisible tabs on both sides of the reels, where a payline ends. The left one holds the line's number, the
    /// right one its payout.
    using PaylineButton = LabelButton;
    struct Tabs {
        std::shared_ptr<PaylineButton> number, amount;
    };
    const Tabs& tabsOf(int id) const { return tabs.at(id); }

    /// In ascending order.
    std::vector<int> getPaylines() const;
    int getNumPaylines() const { return selected; }
    /// Selects the first `count` lines, and shows them for a second.
    void selectSequenceLines(int count);
    void hideAllLines();

    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters, const ChipType& stake);
    bool hasResults() const { return show_winning_lines; }
    /// Shows all lines once with `onlyOnce`, otherwise three times.
    void showWinningLines(bool onlyOnce);
    void showAllWinLines();
    void stopWinningLines();

private:
    void addTabs();
    void spreadTabs(const std::array<std::vector<int>, ROWS>& groups);
    void resetTabs();
    std::shared_ptr<Sprite> drawLine(const PaylineData& line) const;
    void showLine(int id, bool visible);
    void announce(const WinningLineData& line);
    void cycleLines(int passes);

    const SlotMachineConfig& config;
    /// By line id.
    std::map<int, std::shared_ptr<Sprite>> drawings;
    std::map<int, Tabs> tabs;
    int selected = 0;
    bool show_winning_lines = false, hasScatters = false;
    std::vector<WinningLineData> winningLines;
    ChipType stake;
    Timeline winAnimation;
};

}  // namespace slots
