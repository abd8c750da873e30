/*
 * Turns clicks, drags and typed text into one current bet, which `sliderUI` holds in hundredths.
 * Shortcuts, step buttons and the text field all set it through `sliderUI`, whose two events come
 * back here to update the field and report the bet. `enable` has to run before the player can
 * choose, since it sets the range and the amounts of the shortcuts. `isWriting` marks text that
 * the code sets itself, so that it isn't read back as typing.
 */
#include "poker/PokerBetSlider.h"

#include <boost/algorithm/string/erase.hpp>
#include <charconv>
#include <iomanip>
#include <ranges>

#include "core/Logger.h"
#include "core/PokerBetSliderOptions.h"
#include "core/Readers.h"
#include "poker/PokerEvent.h"
#include "poker/PokerFontManagerGpu.h"
#include "widgets/VEXOTextTextEditor.h"

namespace poker {

using Options = PokerBetSliderOptions;

namespace {

/// Multipliers by the codes of the shortcuts: for the big blind before the flop, for the pot after it.
constexpr double BIG_BLINDS[] = {0, 0, 2, 2.5, 3, 3.5, 4, 4.5, 5, 5.5, 6};
constexpr double POTS[] = {0, 0, 0.5, 0.66666, 0.75, 1};

/// The amount as players type it, without a currency symbol.
std::string typed(double hundredths) {
    std::ostringstream text;
    // Whole amounts are written without decimals: 1200 becomes 12, while 1250 becomes 12.50.
    text << std::fixed << std::setprecision(std::fmod(hundredths, 100) == 0 ? 0 : 2) << hundredths / 100;
    return text.str();
}

}  // namespace

// The children are added from back to front, so the shortcuts come before the bar that overlaps
// them. `sliderUI` is created last; the buttons' handlers reach it through `this` at the time of a
// click, when it exists.
PokerBetSlider::PokerBetSlider(const PokerConfig& config) : config(config) {
    addShortCuts();
    const auto bar = add<Image>(GlobalAssets::getTexture("Poker_BetSlider_BG"));
    bar->setPivot(0, std::trunc(bar->height() / 2));
    addField();
    addStepButtons();
    sliderUI = add<PokerBetSliderUI>();
    sliderUI->on(PokerBetSliderUI::SLIDER_UPDATE_ANYNUM, this, [this] {
        const bool isTyping = sliderText->hasFocus();
        // While the player is typing, the field keeps the typed text, even if the amount was
        // clamped. Rewriting it would disturb the typing.
        if (!isTyping) write(sliderUI->getCurrentValue());
        report(sliderUI->getCurrentValue());
    });
    sliderUI->on(PokerBetSliderUI::SLIDER_UPDATE_INCREMENTAL, this, [this] {
        write(sliderUI->getCurrentValueIncremental());
        report(sliderUI->getCurrentValueIncremental());
    });
    setVisible(false);
}

void PokerBetSlider::addShortCuts() {
    constexpr double FIRST = 58, SPACING = 115, ABOVE = 5;
    for (double x = FIRST; ShortCut & cut : shortCuts) {
        cut.button = add<LabelButton>("Poker_BetSlider_TabBtn", config.fontsGpu->fontBetSlider);
        // The bar covers the lower part of the button.
        cut.button->labelYOffset = -8;
        cut.button->disabledAlpha = 0.5;
        cut.button->moveTo(x, std::trunc(-ABOVE - cut.button->button->height() / 2));
        // `cut` refers to an element of the member array, so a click uses the amount that
        // `showShortCuts` stored last. `setBet` clamps the amount after it is cut to whole chips.
        cut.button->on(BaseAsset::CLICKED, this, [this, &cut] { sliderUI->setBet(playable(cut.amount)); });
        x += SPACING;
    }
}

void PokerBetSlider::addStepButtons() {
    const auto addStepButton = [&](const char* texture, double x, void (PokerBetSliderUI::*go)()) {
        const auto button = add<TextureButton>(texture);
        button->moveTo(x, 0);
        button->on(BaseAsset::CLICKED, this, [this, go] { (sliderUI.get()->*go)(); });
    };
    addStepButton("Poker_BetSlider_MinusBtn", 25, &PokerBetSliderUI::decreaseBet);
    addStepButton("Poker_BetSlider_PlusBtn", 295, &PokerBetSliderUI::increaseBet);
}

void PokerBetSlider::addField() {
    constexpr Rectangle BOX{340, -15, 100, 30};
    sliderText = add<controls::TextInput>();
    sliderText->addStyleName("poker-betslider-input");
    sliderText->setEditorFactory([] { return make<VEXOTextTextEditor>(); });
    sliderText->setSize(BOX.width, BOX.height);
    sliderText->setPadding({2, 2, 2, 2});
    sliderText->setRestrict("0-9.");
    sliderText->editor().change([](auto& settings) {
        settings.fontFamily = "Arial";
        settings.textAlign = HorizontalAlign::CENTER;
    });
    fitText();
    sliderText->moveTo(BOX.x, BOX.y);
    sliderText->on(controls::Control::FOCUS_IN, this, [this] {
        Logger::log("onBetFocusIn");
        isWriting = true;
        sliderText->setText("");
        isWriting = false;
    });
    sliderText->on(controls::Control::FOCUS_OUT, this, [this] {
        Logger::log("onBetFocusOut " + sliderText->text());
        // Replaces whatever was typed, even empty or invalid text, with the amount that counts
        // after clamping.
        write(sliderUI->getCurrentValue());
    });
    sliderText->on(controls::Control::CHANGE, this, &PokerBetSlider::onBetChange);
    on(VEXOTextTextEditor::ENTER_PRESSED, this, [this] { sliderText->clearFocus(); });
}

// ---------------------------------------------------------------- turn

void PokerBetSlider::enable(const ChipType& min, const ChipType& max, const ChipType& increment, const ChipType& pot) {
    // Clearing the focus comes first, since its handler still writes the old amount.
    // `sliderUI->enable` sends no event, so the new minimum is written here and isn't reported.
    // The shortcuts come last, as they are compared with the new range.
    sliderText->clearFocus();
    setVisible(true);
    sliderUI->enable(min, max, increment);
    write(sliderUI->getCurrentValue());
    showShortCuts(pot.value());
}

void PokerBetSlider::disable() {
    sliderText->clearFocus();
    setVisible(false);
    sliderUI->disable();
}

void PokerBetSlider::showShortCuts(double pot) {
    const std::span<const std::string_view> labels =
        config.isPreflop ? std::span<const std::string_view>(Options::arrPreFlopOptions) : Options::arrPostFlopOptions;
    const std::array<int, 4> codes = chosenShortCuts();
    for (size_t i = 0; i < codes.size(); ++i) {
        auto& [button, amount] = shortCuts[i];
        // Code 0, a negative code and one without a label hide the button. A known shortcut
        // outside the range stays visible but disabled.
        const bool isKnown = codes[i] > 0 && codes[i] < int(labels.size());
        button->setVisible(isKnown);
        if (!isKnown) continue;
        amount = amountOf(codes[i], pot);
        button->setText(std::string(labels[size_t(codes[i])]));
        button->setEnabled(amount >= sliderUI->lowVal() && amount <= sliderUI->highVal());
    }
}

/// Settings without shortcuts get the default ones, so that other readers of the settings find the same.
std::array<int, 4> PokerBetSlider::chosenShortCuts() const {
    const char* const key = config.isPreflop ? "pre_flop_bets" : "post_flop_bets";
    std::array<int, 4> codes = config.isPreflop ? Options::defaultPreFlop : Options::defaultPostFlop;
    if (!config.userSettings) return codes;
    boost::json::value& saved = (*config.userSettings)[key];
    // Anything but an array of at least four codes is replaced in the settings themselves. A
    // longer array is kept, but only its first four codes are used.
    if (!saved.is_array() || saved.get_array().size() < codes.size())
        saved = boost::json::array(codes.begin(), codes.end());
    else
        std::ranges::transform(saved.get_array() | std::views::take(codes.size()), codes.begin(),
                               [](const auto& code) { return integerOf(code); });
    return codes;
}

// Minimum and maximum come from the range of the turn, so they are handled before the tables are
// read. Fractions of a hundredth are cut off: a big blind of 25 times 2.5 is 62.5 and gives 62.
double PokerBetSlider::amountOf(int code, double pot) const {
    const int maxCode = config.isPreflop ? int(Options::PREFLOP_MAX) : int(Options::POSTFLOP_MAX);
    if (code == Options::PREFLOP_MIN) return sliderUI->lowVal();
    if (code == maxCode) return sliderUI->highVal();
    if (!config.isPreflop) return std::trunc(pot * POTS[code]);
    if (code == Options::PREFLOP_POT) return pot;
    return std::trunc(config.bigBlind.value_or(ChipType()).value() * BIG_BLINDS[code]);
}

// ---------------------------------------------------------------- amount

double PokerBetSlider::playable(double amount) const {
    const bool isWhole = config.isTourney || config.isSnG || config.currency == "PLAY";
    // With whole chips, 1250 becomes 1200. That may fall below the minimum, which the clamping in
    // `setBet` corrects.
    return isWhole ? std::floor(amount / 100) * 100 : amount;
}

void PokerBetSlider::report(const ChipType& bet) { dispatchBubbling(PokerEvent::UPDATE_CURRENT_BET, bet); }

void PokerBetSlider::write(const ChipType& amount) {
    isWriting = true;
    sliderText->setText(typed(amount.value()));
    isWriting = false;
}

void PokerBetSlider::fitText() {
    constexpr int SIZE = 20, LETTERS = 8;
    const int length = std::max(int(sliderText->text().size()), LETTERS);
    // Up to 8 characters keep size 20. Beyond that the font shrinks in proportion: 10 characters
    // give 160 / 10 = 16.
    sliderText->editor().change([&](auto& settings) { settings.fontSize = SIZE * LETTERS / length; });
}

void PokerBetSlider::onBetChange() {
    // Comes before the check of `isWriting`, so that amounts written by the code fit as well.
    fitText();
    if (isWriting) return;
    std::string text = sliderText->text();
    Logger::log("onBetChange " + text);
    boost::erase_first(text, "$");
    boost::erase_all(text, ",");
    constexpr size_t CENTS = 2;
    // Further decimals are dropped, not rounded: 1.239 becomes 1.23.
    if (const size_t point = text.rfind('.'); point != std::string::npos) text = text.substr(0, point + 1 + CENTS);
    double units = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), units);
    // Empty text or a second point, as in 1.2.3, leaves the bet unchanged.
    if (error != std::errc() || end != text.data() + text.size()) return;
    // Adding 0.5 before rounding down absorbs the error of binary fractions: 19.99 * 100 is
    // slightly below 1999 and would otherwise lose a cent.
    sliderUI->setBet(playable(std::floor(units * 100 + 0.5)));
}

}  // namespace poker
