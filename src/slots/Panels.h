#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/SlidePanel.h"
#include "table/ValueTicker.h"

namespace slots {

/// The pages that tell of the game.
enum class PaytableScreen { PAYTABLE, RULES, PAYLINES };

/// How many lines are played, and with what on each; and one line of news.
class PanelBetControls : public SlidePanel {
public:
    static constexpr EventType<> LINES_PLUS{"LINES_PLUS"};
    static constexpr EventType<> LINES_MINUS{"LINES_MINUS"};
    static constexpr EventType<> STAKES_PLUS{"STAKES_PLUS"};
    static constexpr EventType<> STAKES_MINUS{"STAKES_MINUS"};
    static constexpr EventType<> BET_MAX{"BET_MAX"};

    explicit PanelBetControls(const SlotMachineConfig& config) : SlidePanel(0, 190), config(config) {}

    void updateLines(const std::string& lines) { tickerLines->updateValue(lines); }
    void updateStakes(const std::string& stake) { tickerStakes->updateValue(stake); }
    void updateStatus(const std::string& status) { txtStatus->setText(status); }

protected:
    void build() override;

private:
    std::shared_ptr<ValueTicker> addTicker(double x, const std::string& label, const EventType<>& plus,
                                           const EventType<>& minus);

    const SlotMachineConfig& config;
    std::shared_ptr<TextFieldFilters> txtStatus;
    std::shared_ptr<ValueTicker> tickerLines, tickerStakes;
};

/// Lets the machine spin a number of times by itself.
class PanelAutoSpin : public SlidePanel {
public:
    static constexpr EventType<int> START_AUTO_SPIN{"START_AUTO_SPIN"};

    explicit PanelAutoSpin(const SlotMachineConfig& config) : SlidePanel(0, 290), config(config) {}

protected:
    void build() override;

private:
    const SlotMachineConfig& config;
};

}  // namespace slots
