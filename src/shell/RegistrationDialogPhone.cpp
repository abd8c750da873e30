#include "shell/RegistrationDialogPhone.h"

#include "core/Readers.h"

namespace shell {

using boost::json::value;
using core::at;
using core::numberOf;
using core::textOf;

namespace {

constexpr Color TOO_LITTLE = 0xFF0000;
constexpr double DIMMED = 0.5;

ChipType priceOf(const value& detail) {
    double units = 0;
    for (const char* part : {"buyin_amount", "buyin_fee", "buyin_bounty_amount"}) units += numberOf(at(detail, part));
    return {units * 100, textOf(at(detail, "buyin_chip_type"))};
}

std::string withCurrency(const ChipType& amount) {
    return amount.clientString() + " " + std::string(amount.currency());
}

}  // namespace

RegistrationDialogPhone::RegistrationDialogPhone(const RegistrationDialog& dialog)
    : TovraVozudiDialogPhone(DLG_TYPE_REGISTRATION, {.layer = dialog.layer, .timeout = dialog.timeout}),
      dialog(dialog),
      onChosen(dialog.onComplete) {}

void RegistrationDialogPhone::build() {
    TovraVozudiDialogPhone::build();
    const auto& tournament = *dialog.tournament;
    show(tournament.text("tournamentName"), tournament.text("gameLimit") + " " + tournament.text("gameName") +
                                                "\nBuy-In: " + tournament.text("buyin"));
    centerTexts();
    addOptions();
    if (dialog.hasTicket) addTicket();
    btnYes->setEnabled(std::ranges::any_of(options, &Option::isAffordable));
    if (core::isOne(at(dialog.tournament->data, "value", "is_restricted"))) addPassword();
    if (!options.empty()) choose(0);
}

void RegistrationDialogPhone::addOptions() {
    const auto* details = at(dialog.tournament->data, "value", "buyin_details").if_array();
    if (!details || details->empty()) return;
    const value& first = details->at(0);
    const value balances(dialog.balances);
    const value& purse = at(balances, textOf(at(first, "buyin_chip_type")));
    addOption(first, numberOf(at(purse, "availableBalance")) + numberOf(at(purse, "restrictedBalance")), {120, 250},
              {120, 195}, "Available Balance: ");
    if (details->size() < 2) return;
    // Restricted money counts for the first currency only.
    const value& second = details->at(1);
    const value& other = at(balances, textOf(at(second, "buyin_chip_type")));
    if (!other.is_null()) addOption(second, numberOf(at(other, "availableBalance")), {440, 250}, {440, 195}, "");
}

void RegistrationDialogPhone::addOption(const value& detail, double balance, const Point& boxAt,
                                        const Point& balanceAt, const std::string& caption) {
    const ChipType price = priceOf(detail), available(balance * 100, price.currency());
    const bool isAffordable = available.value() >= price.value();
    const auto label = add<TextField>(320, 32, caption + withCurrency(available),
                                      dialogBodyFont(isAffordable ? Color(0x723C2C) : TOO_LITTLE));
    label->setAlign(HorizontalAlign::LEFT);
    label->moveTo(balanceAt.x, balanceAt.y);
    label->setTouchable(false);

    const auto box = add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
    box->setText(withCurrency(price));
    box->moveTo(boxAt.x, boxAt.y);
    if (!isAffordable) box->setAlpha(DIMMED);
    box->on(BaseAsset::CLICKED, this, [this, number = options.size()] { choose(number); });
    options.push_back({box, price, isAffordable});
}

void RegistrationDialogPhone::addTicket() {
    const auto box = add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
    box->setText("Use Tournament Ticket");
    box->moveTo(120, 180);
    box->on(BaseAsset::CLICKED, this, [this, number = options.size()] { choose(number); });
    options.push_back({.box = box, .price = options.size() > 1 ? options[1].price : ChipType(), .isTicket = true});
}

void RegistrationDialogPhone::addPassword() {
    password = add<LabelInputText>("Required Password:", 200, 28);
    password->font = {"Arial18", 18, 0x723C2C};
    password->setInline();
    password->input()->setDisplayAsPassword(true);
    password->moveTo(400, 285);
}

/// What the player can't pay for can't be chosen, but the first stays chosen from the start.
void RegistrationDialogPhone::choose(size_t number) {
    if (!chosen || options[number].isAffordable) chosen = number;
    for (size_t i = 0; i < options.size(); ++i) options[i].box->setChecked(i == *chosen);
}

void RegistrationDialogPhone::onConfirm() {
    if (!chosen) return;
    const Option& option = options[*chosen];
    std::exchange(onChosen, {})(DLG_ACTION_YES, option.price.clone(), password ? password->input()->text() : "",
                                option.isTicket);
    complete(DLG_ACTION_YES);
}

void RegistrationDialogPhone::complete(Action action) {
    const Turn turn;
    std::exchange(onChosen, {})(action, ChipType(), "", false);
    Dialog::complete(action);
}

}  // namespace shell
