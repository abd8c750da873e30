/*
 * Lays out the betting controls on the sliding content and turns taps into events. The panel
 * calculates no bets: its owner handles the events and passes the new texts back through the
 * update methods, which need the fields created in `build`.
 */
#include "table/BetPanel.h"

namespace table {

void BetPanel::build() {
    SlidePanel::build();
    const auto background = content->add<Image>(look.background);
    // The origin becomes the middle of the lower edge, so heights above it are negated below.
    background->setPivot(background->width() / 2, background->height());

    // Added before the status text, so that the strip lies behind it.
    if (look.strip) {
        const auto strip = content->add<Image>(look.strip);
        strip->centerPivot();
        strip->setY(-look.statusHeight);
        strip->setTouchable(false);
    }
    txtStatus = content->add<TextFieldFilters>(560, 40, "", look.status);
    txtStatus->setAutoScale(true);
    txtStatus->setY(-look.statusHeight);
    // Equal distances with opposite signs place the tickers on either side of the centre.
    tickerLines = addTicker(look.labels[0], -look.tickerDistance, LINES_PLUS, LINES_MINUS);
    tickerStakes = addTicker(look.labels[1], look.tickerDistance, STAKES_PLUS, STAKES_MINUS);

    const auto betMax = content->add<TextureButton>(look.betMax);
    betMax->setScale(0.9, 0.8);
    betMax->setY(-look.betMaxHeight);
    betMax->on(BaseAsset::CLICKED, this, [this] { dispatch(BET_MAX); });
    addTab(look.arrow, {0, -look.arrowHeight});
}

std::shared_ptr<ValueTicker> BetPanel::addTicker(const char* label, double x, const EventType<>& plus,
                                                 const EventType<>& minus) {
    const auto ticker = content->add<ValueTicker>(look.ticker, label);
    ticker->moveTo(x, -look.tickerHeight);
    ticker->on(ValueTicker::PLUS_CLICK, this, [this, plus] { dispatch(plus); });
    ticker->on(ValueTicker::MINUS_CLICK, this, [this, minus] { dispatch(minus); });
    return ticker;
}

}  // namespace table
