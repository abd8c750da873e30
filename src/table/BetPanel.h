#pragma once

#include "table/SlidePanel.h"
#include "table/ValueTicker.h"

namespace table {

struct BetPanelLook {
    TexturePtr background, arrow, betMax;
    /// The background of the status line. Null if it is part of the panel's background.
    TexturePtr strip;
    SSFonts status;
    /// The look and the labels of both tickers, and their distance from the centre.
    TickerLook ticker;
    const char* labels[2] = {"LINES", "BET/LINE"};
    double tickerDistance = 150;
    /// Vertical positions, as distances above the lower edge of the panel.
    double statusHeight = 220, tickerHeight = 125, betMaxHeight = 48, arrowHeight = 252;
    /// The vertical offset of the panel while it is open and while it is closed.
    double open = 0, closed = 190;
};

/// The panel for the number of lines or coins and the stake of each, with a status line.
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
