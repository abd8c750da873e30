#pragma once

#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"
#include "slots/SlotMachineConfig.h"
#include "widgets/TextureButton.h"

namespace slots {

/// What a winning line pays.
struct LinePay {
    int line;
    std::string amount;
};

/// The lines across the reels: which of them are played, and which have won.
class PaylineManager : public Sprite {
public:
    static constexpr EventType<LinePay> WINNING_LINE_DATA{"WINNING_LINE_DATA"};
    /// Everything that a spin brought has been shown. After a spin by hand it comes once early, when the player may go
    /// on, and once more at the end.
    static constexpr EventType<> RESULTS_COMPLETE{"RESULTS_COMPLETE"};

    /// How long a winning line shows, and all of them together.
    static constexpr double LINE_SECONDS = 1.4, ALL_LINES_SECONDS = 2;

    explicit PaylineManager(const SlotMachineConfig& config) : config(config) {}

    /// Draws the lines, which are known by now, and plays all.
    void init();

    /// Beside the reels: on the left with the line's number, on the right with what it pays. Nobody sees them; the
    /// line ends there.
    using PaylineButton = LabelButton;
    struct Tabs {
        std::shared_ptr<PaylineButton> number, amount;
    };
    const Tabs& tabsOf(int id) const { return tabs.at(id); }

    /// In rising order.
    std::vector<int> getPaylines() const;
    int getNumPaylines() const { return selected; }
    /// Plays the first ones, and shows them for a moment.
    void selectSequenceLines(int count);
    void hideAllLines();

    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters, const ChipType& stake);
    bool hasResults() const { return show_winning_lines; }
    /// `isShort` shows them once, otherwise three times.
    void showWinningLines(bool isShort);
    void showAllWinLines();
    void stopWinningLines();

private:
    void addTabs();
    void spreadTabs(const std::array<std::vector<int>, reels::ROWS>& groups);
    void resetTabs();
    std::shared_ptr<Sprite> draw(const PaylineData& line) const;
    void showLine(int id, bool visible);
    void announce(const WinningLineData& line);
    void cycleLines(int passes);

    const SlotMachineConfig& config;
    /// By their ids.
    std::map<int, std::shared_ptr<Sprite>> drawings;
    std::map<int, Tabs> tabs;
    int selected = 0;
    bool show_winning_lines = false, hasScatters = false;
    std::vector<WinningLineData> winningLines;
    ChipType stake;
    Timeline show;
};

}  // namespace slots
