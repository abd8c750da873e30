/*
 * Lets the player choose how to pay for a tournament: with one of up to two currencies or with a
 * ticket. build() sets up the fixed parts once, while showOptions() rebuilds the list of options,
 * also after each change of the balance. The position in that list links a box, its click handler
 * and the chosen index, so boxes and entries must be added together. The selected price, the
 * password and the ticket flag go to onChosen, which is used up by the first report.
 */
#include "shell/RegistrationDialogPhone.h"

#include "core/Readers.h"
#include "services/UserInfo.h"

namespace shell {

using boost::json::value;

namespace {

constexpr Color UNAFFORDABLE_COLOR = 0xFF0000;
constexpr double UNAFFORDABLE_ALPHA = 0.5;

constexpr double NAME_MARGIN = 70;
/// The vertical centre of each line, and the left edges of the two currencies.
constexpr double TICKET_Y = 152, BALANCE_Y = 190, PRICE_Y = 226, PASSWORD_Y = 266;
constexpr double COLUMNS_X[] = {90, 490};

// Adds the parts of the buy-in and converts whole units to hundredths: an amount of 10, a fee of 1
// and a bounty of 5 give 1600.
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
    // Scale down a long name, because there is no space for a second line.
    lblHeader->setAutoSize(AutoSize::NONE);
    lblHeader->setAutoScale(true);
    lblHeader->setWidth(dialogWidth - 2 * NAME_MARGIN);
    lblHeader->setX(NAME_MARGIN);
    const auto& tournament = *dialog.tournament;
    show(tournament.text("tournamentName"),
         tournament.text("gameLimit") + " " + tournament.text("gameName") + "\nBuy-In: " + tournament.text("buyin"));
    centerTexts();
    // The options have their own sprite, so that showOptions() can remove them all without
    // touching the texts or the password field.
    choice = add<Sprite>();
    showOptions();
    // Added outside showOptions(), so that a typed password survives a change of the balance.
    if (isFlagSet(at(dialog.tournament->data, "value", "is_restricted"))) addPassword();
    // The player can buy chips while the dialog is open.
    UserInfo::getInstance().on(UserInfo::UPDATE_CUSTOMER_BALANCE, this, [this] {
        dialog.balances = UserInfo::getInstance().balances;
        showOptions();
    });
}

void RegistrationDialogPhone::showOptions() {
    choice->removeChildren(true);
    options.clear();
    addOptions();
    if (dialog.hasTicket) addTicket();
    // any_of() is false for an empty list, so without buy-in details and without a ticket the
    // player can't confirm.
    btnYes->setEnabled(std::ranges::any_of(options, &Option::isAffordable));
    // The chosen index isn't cleared with the options, so a rebuild passes in the previous
    // selection. The first time, it is 0.
    if (!options.empty()) choose(chosen.value_or(0));
}

void RegistrationDialogPhone::addOptions() {
    const auto* details = at(dialog.tournament->data, "value", "buyin_details").if_array();
    if (!details || details->empty()) return;
    const value& first = details->at(0);
    // The references to the accounts below can point into this local copy, so it must exist until
    // the last use of them.
    const value balances(dialog.balances);
    const value& account = at(balances, textOf(at(first, "buyin_chip_type")));
    addOption(first, numberOf(at(account, "availableBalance")) + numberOf(at(account, "restrictedBalance")),
              "Available Balance: ");
    if (details->size() < 2) return;
    // The restricted balance can only be used with the first currency.
    const value& second = details->at(1);
    const value& other = at(balances, textOf(at(second, "buyin_chip_type")));
    // If the player has no account in the second currency, only the first one is offered.
    if (!other.is_null()) addOption(second, numberOf(at(other, "availableBalance")), "");
}

void RegistrationDialogPhone::addOption(const value& detail, double balance, const std::string& caption) {
    // The balance comes in whole units and is scaled like the price: 25.5 becomes 2550, which is
    // enough for a price of 1600.
    const ChipType price = priceOf(detail), available(balance * 100, price.currency());
    const bool isAffordable = available.value() >= price.value();
    // The number of options so far selects the column, so at most two currencies fit. The first
    // label starts at 90, is 390 wide and ends at 480, just before the second column at 490.
    const double x = COLUMNS_X[options.size()];
    const auto label = choice->add<TextField>(390, 32, caption + withCurrency(available),
                                              dialogBodyFont(isAffordable ? Color(0x723C2C) : UNAFFORDABLE_COLOR));
    label->setAlign(HorizontalAlign::LEFT);
    label->setAutoScale(true);
    label->moveTo(x, BALANCE_Y - 16);
    label->setTouchable(false);

    const auto box = choice->add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
    box->setText(withCurrency(price));
    box->moveTo(x, PRICE_Y);
    if (!isAffordable) box->setAlpha(UNAFFORDABLE_ALPHA);
    box->on(BaseAsset::CLICKED, this, [this, index = options.size()] { choose(index); });
    options.push_back({box, price, isAffordable});
}

void RegistrationDialogPhone::addTicket() {
    const auto box = choice->add<CheckBox>("redivavizaz_dialog_radio_", dialogBodyFont());
    box->setText("Use Tournament Ticket");
    box->moveTo(COLUMNS_X[0], TICKET_Y);
    box->on(BaseAsset::CLICKED, this, [this, index = options.size()] { choose(index); });
    // A ticket keeps the default isAffordable, so no balance is compared. With two currencies it
    // carries the price in the second one, otherwise an empty price.
    options.push_back({.box = box, .price = options.size() > 1 ? options[1].price : ChipType(), .isTicket = true});
}

void RegistrationDialogPhone::addPassword() {
    password = add<LabelInputText>("Required Password:", 200, 28);
    password->label()->setFont(SSFonts(SSFonts::ARIAL18, 18, 0x723C2C));
    password->setInline();
    password->input()->setDisplayAsPassword(true);
    // Subtracting the input's own offset puts the input, not the top of the group, at PASSWORD_Y:
    // with an offset of 6, the group moves to 260.
    password->moveTo(dialogWidth / 2, PASSWORD_Y - password->input()->y());
}

/// Options that the player can't afford can't be selected. The first option is always selected initially.
void RegistrationDialogPhone::choose(size_t index) {
    if (!chosen || options[index].isAffordable) chosen = index;
    // Runs even if the index was rejected, so that the check marks match the unchanged selection
    // again.
    for (size_t i = 0; i < options.size(); ++i) options[i].box->setChecked(i == *chosen);
}

void RegistrationDialogPhone::onConfirm() {
    if (!chosen) return;
    const Option& option = options[*chosen];
    std::exchange(onChosen, {})(DLG_ACTION_YES, option.price.clone(), password ? password->input()->text() : "",
                                option.isTicket);
    complete(DLG_ACTION_YES);
}

// Reports the action without a price or password, unless onConfirm() has already used up the
// callback.
void RegistrationDialogPhone::complete(Action action) {
    const Turn turn;
    std::exchange(onChosen, {})(action, ChipType(), "", false);
    Dialog::complete(action);
}

}  // namespace shell
