/*
 * Offers the chip packages of a rebuy or an add-on as radio buttons and reports the selected
 * price. build() creates one box per option, choose() keeps exactly one of them checked, and
 * onConfirm() hands over the price. The callback onChosen is used up by the first report, whether
 * that comes from onConfirm() or complete().
 */
#include "shell/RebuyDialogPhone.h"

#include "core/NumberToString.h"

namespace shell {

namespace {

constexpr double OPTIONS_TOP = 150, OPTIONS_SPACING = 44, OPTIONS_LEFT = 180;

}  // namespace

RebuyDialogPhone::RebuyDialogPhone(const RebuyDialog& dialog)
    : TovraVozudiDialogPhone(
          DLG_TYPE_REBUY_ADDON,
          {.layer = dialog.layer,
           .timeout = dialog.timeout,
           .look = {.yes = {.label = dialog.addonChips > 0 ? "ADDON" : "REBUY"}, .no = {.label = "NO"}}}),
      dialog(dialog),
      onChosen(dialog.onComplete) {}

void RebuyDialogPhone::build() {
    TovraVozudiDialogPhone::build();
    isAddon() ? show("Purchase an addon?", "")
              : show("Purchase a rebuy?", "Rebuys Left: " + std::to_string(dialog.rebuysLeft));
    centerTexts();
    for (const RebuyDialog::Option& option : dialog.options) {
        const auto choice = add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
        choice->setText((isAddon() ? decimalText(dialog.addonChips) : option.chips) + " Chips for " +
                        option.price.clientString() + " " + std::string(option.price.currency()));
        choice->setEnabled(option.isEnabled);
        // The rows start at 150 and are 44 apart, so the third box, with two already in the list,
        // is at 238.
        choice->moveTo(OPTIONS_LEFT, OPTIONS_TOP + double(choices.size()) * OPTIONS_SPACING);
        // The index is taken before push_back(), so it equals the option's position in
        // dialog.options.
        choice->on(BaseAsset::CLICKED, this, [this, index = choices.size()] { choose(index); });
        choices.push_back(choice);
    }
    choose(0);
}

void RebuyDialogPhone::choose(size_t index) {
    chosen = index;
    for (size_t i = 0; i < choices.size(); ++i) choices[i]->setChecked(i == index);
}

void RebuyDialogPhone::onConfirm() {
    if (dialog.options.empty()) return;
    // onChosen is emptied before the call, so that complete() below can't report the choice again
    // with an empty price.
    std::exchange(onChosen, {})(DLG_ACTION_YES, dialog.options[chosen].price.clone(), isAddon());
    complete(DLG_ACTION_YES);
}

void RebuyDialogPhone::complete(Action action) {
    const Turn turn;
    std::exchange(onChosen, {})(action, ChipType(), isAddon());
    Dialog::complete(action);
}

}  // namespace shell
