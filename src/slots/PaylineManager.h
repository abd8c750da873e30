#pragma once

#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"
#include "slots/SlotMachineConfig.h"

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

    explicit PaylineManager(const SlotMachineConfig& config) : config(config) {}

    /// Draws the lines, which are known by now, and plays all.
    void init();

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
    std::shared_ptr<Sprite> draw(const PaylineData& line) const;
    void showLine(int id, bool visible);
    void announce(const WinningLineData& line);
    void cycleLines(int passes);

    const SlotMachineConfig& config;
    /// By their ids.
    std::map<int, std::shared_ptr<Sprite>> drawings;
    int selected = 0;
    bool show_winning_lines = false, hasScatters = false;
    std::vector<WinningLineData> winningLines;
    ChipType stake;
    Timeline show;
};

}  // namespace slots
