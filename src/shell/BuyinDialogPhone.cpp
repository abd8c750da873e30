/*
 * Offers a buy-in through three check boxes or a slider, depending on `hasSlider`; both variants
 * have a text field for a free amount. `checkAmount` follows each change of that field and keeps
 * `isValidBuyin` up to date, and `onConfirm` turns the choice or the text into chips. `ChipType`
 * values are in hundredths and the field shows units, hence the factors of 100. The answer leaves
 * through `onChosen`, which is emptied before it is called.
 */
#include "shell/BuyinDialogPhone.h"

#include <boost/algorithm/string/erase.hpp>

#include "core/NumberToString.h"
#include "platform/display/Quad.h"

namespace shell {

namespace {

constexpr double CHOICES_TOP = 152, CHOICES_SPACING = 46, CHOICES_LEFT = 170;
constexpr double RULES[] = {130, 282};
constexpr double SLIDER_Y = 215, LIMITS_MARGIN = 110;
constexpr Color RULE = 0x505050;

// Leaves out `onComplete`, so the base class has nobody to answer. The answer needs an amount,
// which only `onChosen` can carry.
MessageDialog messageDialogOf(const BuyinDialog& dialog) {
    return {.layer = dialog.layer, .text = dialog.text, .title = dialog.title, .timeout = dialog.timeout};
}

}  // namespace

BuyinDialogPhone::BuyinDialogPhone(const BuyinDialog& dialog)
    : TovraVozudiDialogPhone(DLG_TYPE_BUYIN, messageDialogOf(dialog)), dialog(dialog), onChosen(dialog.onComplete) {}

void BuyinDialogPhone::build() {
    TovraVozudiDialogPhone::build();
    // Both methods create `field`, which the lines below use. They also write the first amount
    // before `checkAmount` starts to listen.
    dialog.hasSlider ? addSlider() : addChoices();
    field->input()->on(controls::Control::CHANGE, this, &BuyinDialogPhone::checkAmount);
    // Select the amount, so that typing replaces it.
    field->input()->on(controls::Control::FOCUS_IN, this,
                       [this] { field->input()->editor().selectRange(0, std::string::npos); });
}

// ---------------------------------------------------------------- choices

void BuyinDialogPhone::addChoices() {
    // Indexed by `Choice`, so the order must match the enum.
    const std::string labels[] = {"Max Buy-in ( " + dialog.max.clientString() + " )",
                                  "Min Buy-in ( " + dialog.min.clientString() + " )", "Other Amount:"};
    for (const Choice choice : {MAX, MIN, OTHER}) {
        choices[choice] = add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
        choices[choice]->setText(labels[choice]);
        // The rows are at 152, 198 and 244.
        choices[choice]->moveTo(CHOICES_LEFT, CHOICES_TOP + int(choice) * CHOICES_SPACING);
        choices[choice]->on(BaseAsset::CLICKED, this, [this, choice] { choose(choice); });
    }
    field = add<LabelInputText>("", 200, 36);
    field->setInline();
    field->input()->setRestrict("0-9.");
    field->input()->editor().change([](auto& settings) {
        settings.fontFamily = "Arial";
        settings.fontSize = 22;
        settings.color = BLACK;
    });
    // Subtracting the input's offset within `field` puts its top level with the check box of
    // `OTHER`.
    field->moveTo(CHOICES_LEFT + choices[OTHER]->width() + 16, choices[OTHER]->y() - field->input()->y());
    field->input()->on(controls::Control::FOCUS_IN, this, [this] {
        // Choosing `OTHER` again would replace a typed amount by the default when the player
        // returns to the field.
        if (chosen != OTHER) choose(OTHER);
    });
    field->input()->on(controls::Control::FOCUS_OUT, this, &BuyinDialogPhone::onFocusLost);
    // Comes last because `choose` needs all check boxes and the field.
    choose(MAX);
}

void BuyinDialogPhone::choose(Choice choice) {
    chosen = choice;
    for (const Choice other : {MAX, MIN, OTHER}) choices[other]->setChecked(other == choice);
    // `checkAmount` ignores the empty text, and `onConfirm` doesn't read the field for these two
    // choices.
    if (choice != OTHER) return field->input()->setText("");
    resetAmount();
}

void BuyinDialogPhone::onFocusLost() {
    // Only `OTHER` needs an amount; for the limits, the field is meant to be empty.
    if (chosen != OTHER || !field->input()->text().empty()) return;
    resetAmount();
}

// ---------------------------------------------------------------- slider

void BuyinDialogPhone::addSlider() {
    for (const double y : RULES) add<Quad>(dialogWidth - 60, 2, RULE)->moveTo(30, y);

    const auto label = add<TextField>(260, 32, "Buy-In Amount:", dialogBodyFont());
    label->setAlign(HorizontalAlign::RIGHT);
    label->moveTo(hasCents() ? 112 : 130, 141);
    field = add<LabelInputText>("", 200, 32);
    field->setInline();
    field->input()->addStyleName("dialog-input");
    // In this variant, `hasCents` depends on the currency of the minimum: USD allows cents,
    // anything else only whole units.
    field->input()->setRestrict(hasCents() ? "0-9." : "0-9");
    field->moveTo(400, 146);
    if (hasCents()) add<TextField>(20, 32, "$", dialogBodyFont())->moveTo(377, 141);

    slider = add<controls::Slider>();
    slider->setSize(200, 33);
    // In whole units: limits of 4000 and 20000 hundredths give a range from 40 to 200.
    slider->setRange(dialog.min.value() / 100, dialog.max.value() / 100, 1);
    slider->moveTo((dialogWidth - 200) / 2, SLIDER_Y - 16);
    slider->setValue(dialog.initial.value() / 100);
    resetAmount();
    // Connected after the initial value is set, so that this can't overwrite the default text. The
    // slider only writes to the field; `onConfirm` reads the text.
    slider->on(controls::Control::CHANGE, this, [this] { write(slider->value()); });

    const auto addLimitButton = [&](const char* name, const ChipType& amount, double x) {
        const auto button = add<LabelMovieButton>("redivavizaz_dialog_yes_btn_", dialogBodyFont(WHITE));
        button->labelYOffset = DIALOG_LABEL_Y;
        button->setText(name);
        // Resize only the picture; the text keeps its width.
        button->button->setSize(100, 60);
        button->moveTo(x, SLIDER_Y);
        button->on(BaseAsset::CLICKED, this, [this, units = amount.value() / 100] {
            slider->setValue(units);
            // The player may have typed another amount while the slider stayed at this limit, so
            // the text is written here too and not left to the slider's change event.
            write(units);
        });
        const auto text =
            add<TextField>(180, 24, "(" + amount.clientString() + ")", SSFonts("DialogBodyFont", 18, 0x723C2C));
        // Half the width of 180, which centres the text box on `x`.
        text->moveTo(x - 90, SLIDER_Y + 30);
        text->setTouchable(false);
    };
    addLimitButton("Min", dialog.min, LIMITS_MARGIN);
    addLimitButton("Max", dialog.max, dialogWidth - LIMITS_MARGIN);
}

/// Rounds to cents. The result of a floating-point calculation can be slightly too low, and cutting it would lose a
/// cent.
void BuyinDialogPhone::write(double units) { field->input()->setText(decimalText(std::round(units * 100) / 100)); }

// ---------------------------------------------------------------- amount

bool BuyinDialogPhone::hasCents() const { return !dialog.hasSlider || dialog.min.currency() == "USD"; }

/// Writes the default amount, which is accepted even if it is outside the table's limits.
void BuyinDialogPhone::resetAmount() {
    std::string text =
        NumberToString::numberFormat(dialog.initial.value() / 100, hasCents() ? 2 : 0, hasCents(), false);
    // The player can't type commas either: "1,250.00" becomes "1250.00".
    boost::erase_all(text, ",");
    field->input()->setText(text);
    // Set after the text, because `checkAmount` would clear it for a default outside the limits.
    isValidBuyin = true;
}

void BuyinDialogPhone::checkAmount() {
    const std::string text = field->input()->text();
    if (text.empty()) return;
    const double units = toNumber(text);
    if (std::isnan(units)) return resetAmount();
    // Cuts a third decimal without rounding: in "12.345" the point is at 2 and the size 6 exceeds
    // 5, which leaves "12.34".
    if (const size_t point = text.find('.'); point != std::string::npos && text.size() > point + 3)
        return field->input()->setText(text.substr(0, point + 3));
    // Rounded because 19.99 * 100 is slightly less than 1999 in floating point, which would fail a
    // minimum of 1999. Both limits are included.
    const double hundredths = std::round(units * 100);
    isValidBuyin = dialog.min.value() <= hundredths && hundredths <= dialog.max.value();
}

void BuyinDialogPhone::onConfirm() {
    // With a slider, `chosen` keeps its initial value `OTHER`, so the text decides.
    if (chosen == MAX) return confirm(dialog.max);
    if (chosen == MIN) return confirm(dialog.min);
    const std::string text = field->input()->text();
    // Restores the default and leaves the dialog open, so the player has to confirm again.
    if (!isValidBuyin || text.empty()) return resetAmount();
    confirm(ChipType(std::round(toNumber(text) * 100), dialog.initial.currency()));
}

void BuyinDialogPhone::confirm(const ChipType& amount) {
    // Emptying `onChosen` first means that `complete` below can't deliver a second answer without
    // an amount.
    std::exchange(onChosen, {})(DLG_ACTION_YES, amount.clone());
    complete(DLG_ACTION_YES);
}

void BuyinDialogPhone::complete(Action action) {
    const Turn turn;
    // Reached with a callback only if no amount was confirmed, for example after the timeout. The
    // receiver then gets an empty `ChipType`.
    std::exchange(onChosen, {})(action, ChipType());
    Dialog::complete(action);
}

}  // namespace shell
