#pragma once

#include "table/SlidePanel.h"
#include "table/ValueTicker.h"

namespace table {

struct BetPanelLook {
    TexturePtr background, arrow, betMax;
    /// Behind the news, unless the background has a place for them.
    TexturePtr strip;
    SSFonts status;
    /// Of both values; what they are called, and how far from the middle each stands.
    TickerLook ticker;
    const char* labels[2] = {"LINES", "BET/LINE"};
    double tickerReach = 150;
    /// Where things stand above the panel's lower edge.
    double statusHeight = 220, tickerHeight = 125, betMaxHeight = 48, arrowHeight = 252;
    /// How far below its place that edge lies, while the panel is open and while it is closed.
    double open = 0, closed = 190;
};

/// What is played for: a number of lines or coins, and the stake of each; and one line of news.
class BetPanel : public SlidePanel {
public:
    static constexpr EventType<> LINES_PLUS{"LINES_PLUS"};
    static constexpr EventType<> LINES_MINUS{"LINES_MINUS"};
    static constexpr EventType<> STAKES_PLUS{"STAKES_PLUS"};
    static constexpr EventType<> STAKES_MINUS{"STAKES_MINUS"};
    static constexpr EventType<> BET_MAX{"BET_MAX"};

    explicit BetPanel(BetPanelLook look) : SlidePanel(look.open, look.closed), look(std::move(look)) {}

    void updateLines(const std::string& lines) { tickerLines->updateValue(lines); }
    void updateStakes(const std::string& stake) { tickerStakes->updateValue(stake); }
    void updateStatus(const std::string& status) { txtStatus->setText(status); }

protected:
    void build() override;

private:
    std::shared_ptr<ValueTicker> addTicker(const char* label, double x, const EventType<>& plus,
                                           const EventType<>& minus);

    const BetPanelLook look;
    std::shared_ptr<TextFieldFilters> txtStatus;
    std::shared_ptr<ValueTicker> tickerLines, tickerStakes;
};

}  // namespace table
