#include "slots/Panels.h"

namespace slots {

// ---------------------------------------------------------------- bets

void PanelBetControls::build() {
    SlidePanel::build();
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    const auto background = content->add<Image>(textures.bgBetControls);
    background->setPivot(background->width() / 2, background->height());

    txtStatus = content->add<TextFieldFilters>(590, 40, "Play 20 Lines. Press Spin to Play!", fonts.fontPhoneHUD);
    txtStatus->setAutoScale(true);
    txtStatus->setY(-220);
    tickerLines = addTicker(-150, "LINES", LINES_PLUS, LINES_MINUS);
    tickerStakes = addTicker(150, "BET/LINE", STAKES_PLUS, STAKES_MINUS);

    const auto betMax = content->add<TextureButton>(textures.buttonBetMax);
    betMax->setScale(0.9, 0.8);
    betMax->setY(-48);
    betMax->on(BaseAsset::CLICKED, this, [this] { dispatch(BET_MAX); });
    addTab(textures.buttonArrow, {0, -252});
}

std::shared_ptr<ValueTicker> PanelBetControls::addTicker(double x, const std::string& label, const EventType<>& plus,
                                                         const EventType<>& minus) {
    const auto& textures = config.textureManager;
    const SSFonts& font = config.fontManager.fontPhoneControlPanel;
    const auto ticker =
        content->add<ValueTicker>(TickerLook{.background = textures.bgValuePanel,
                                             .plus = textures.buttonPlus,
                                             .minus = textures.buttonMinus,
                                             .label = SSFonts(font.fontname, std::max(font.size - 12, 18), font.color),
                                             .value = config.fontManager.fontPhoneHUD},
                                  label);
    ticker->moveTo(x, -125);
    ticker->on(ValueTicker::PLUS_CLICK, this, [this, plus] { dispatch(plus); });
    ticker->on(ValueTicker::MINUS_CLICK, this, [this, minus] { dispatch(minus); });
    return ticker;
}

// ---------------------------------------------------------------- spins by themselves

void PanelAutoSpin::build() {
    constexpr double FIRST = -262, STEP = 55;
    SlidePanel::build();
    const auto background = content->add<Image>(config.textureManager.bgAutoSpin);
    background->setPivot(background->width() / 2, background->height());
    SSFonts font = config.fontManager.fontPhoneControlPanel;
    font.size = 32;
    for (int spins = 10; spins <= 50; spins += 10) {
        const double y = FIRST + (spins / 10 - 1) * STEP;
        const auto choice = content->add<TextureButton>(config.textureManager.buttonAutoSpin);
        choice->setY(y);
        choice->on(BaseAsset::CLICKED, this, [this, spins] { dispatchBubbling(START_AUTO_SPIN, spins); });
        content->add<TextFieldFilters>(120, 46, std::to_string(spins), font)->setY(y - 3);
    }
    addTab(config.textureManager.buttonArrow, {0, -318});
}

}  // namespace slots
