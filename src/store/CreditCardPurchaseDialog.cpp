/*
 * Shows a form for paying by credit card and sends the purchase. The form is built first, then the
 * three services are connected and the countries requested. Choosing a country requests its
 * states, and their reply enables the buy button. A purchase is checked, the form is locked and
 * the record sent; the reply either ends the dialog through a success message or unlocks the form
 * for another try. The product, its price and the discount flag are read from initObj throughout.
 */
#include "store/CreditCardPurchaseDialog.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/Logger.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "managers/OfferManager.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace store {

using boost::json::value;

namespace {

constexpr std::pair<const char*, const char*> CARDS[] = {
    {"Visa", "VI"}, {"Master Card", "MC"}, {"Amex", "AM"}, {"Discover", "DIS"}};
constexpr int YEARS = 6;

// The positions and widths of the two columns, and the height of a field. The background is scaled up by a quarter.
constexpr double FRAME_WIDTH = 800, FRAME_HEIGHT = 500, FRAME_SCALE = 1.25;
// The columns end at 60 + 380 = 440 and 490 + 450 = 940. On the scaled background, 1000 wide, this
// leaves 50 between them and 60 at the right edge.
constexpr double CARD_X = 60, CARD_WIDTH = 380, BILLING_X = 490, BILLING_WIDTH = 450, HALF_WIDTH = 219,
                 CARD_FIELD_HEIGHT = 44;

constexpr const char* PURCHASE_FAILED = "Sorry, we are unable to process the purchase at this time.";

// Removes each space, also those inside the text: "12 34" becomes "1234". Other whitespace stays.
std::string withoutSpaces(std::string text) {
    std::erase(text, ' ');
    return text;
}

/// The code of the selected entry. Empty if nothing is selected.
std::string chosen(const TovraFormPickerList& picker) {
    // The index is negative if nothing is selected, so it must be tested before the conversion to
    // size_t. The data of an item must be a std::string, because any_cast throws for another type,
    // even for const char*.
    const int index = picker.selectedIndex();
    return index < 0 ? "" : std::any_cast<std::string>(picker.items()[size_t(index)].data);
}

// Makes count items from first on, with the number as both label and code. numbers(1, 12) gives
// "1" to "12", without leading zeros.
std::vector<controls::PickerList::Item> numbers(int first, int count) {
    std::vector<controls::PickerList::Item> items;
    for (int number = first; number < first + count; ++number)
        items.push_back({std::to_string(number), std::to_string(number)});
    return items;
}

// tm_year counts from 1900, so 130 means 2030. The year is that of the local time zone.
int currentYear() {
    const std::time_t now = std::chrono::system_clock::to_time_t(wallTime());
    std::tm date{};
    localtime_r(&now, &date);
    return 1900 + date.tm_year;
}

}  // namespace

void CreditCardPurchaseDialog::init(const value& purchaseRecord) {
    TemplateDialogScene::init(purchaseRecord);
    Logger::log("CreditCardPurchaseDialog.init " + serialize(purchaseRecord));
    addDialogBG(FRAME_WIDTH, FRAME_HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    spriteBG->setScale(FRAME_SCALE);
    // The scale turns 800 x 500 into 1000 x 625. The edges must be updated before the methods
    // below run, because they place their controls relative to LEFT, TOP, RIGHT and BOTTOM.
    updateEdges();
    addHeader();
    addCardDetails();
    addBillingInformation();
    addButtons();

    countries->on(VozudiService::SUCCESSFUL, this, &CreditCardPurchaseDialog::onCountries);
    states->on(VozudiService::SUCCESSFUL, this, &CreditCardPurchaseDialog::onStates);
    purchase->on(VozudiService::SUCCESSFUL, this, &CreditCardPurchaseDialog::onReply);
    // Ends the dialog after the message, because the form can't be completed without countries or
    // states. The handlers below capture this local lambda by copy, since they run after init has
    // returned.
    const auto closeWithMessage = [this](const char* text) {
        DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = "Oops"});
        whenClear("GPU", this, &CreditCardPurchaseDialog::close);
    };
    countries->on(VozudiService::FAILED, this,
                  [=] { closeWithMessage("Unable to retrieve Country data at this time."); });
    states->on(VozudiService::FAILED, this,
               [=] { closeWithMessage("Unable to retrieve State/Province data at this time."); });
    // Unlike the two failures above, this one keeps the dialog open and unlocks the form, so the
    // player's input is still there for another try.
    purchase->on(VozudiService::FAILED, this, [this] {
        setSending(false);
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = std::string(PURCHASE_FAILED) +
                     " Please try again later or if the problem persists, contact customer support.",
             .title = "Oops"});
    });
    countries->callGetCountriesVozudiService();
}

// ---------------------------------------------------------------- the form

std::string CreditCardPurchaseDialog::itemText() const {
    // The first name that isn't empty is used, but a chip amount replaces it altogether. The
    // discount suffix is added after that, so it is kept in both cases. An amount of 50000 with
    // the flag set gives "50,000 PLAY CHIPS (DISCOUNT OFFER)".
    std::string text = textOf(at(initObj, "purchase_item"));
    if (text.empty()) text = textOf(at(initObj, "display_name"));
    if (text.empty()) text = "N/A";
    if (const value& chips = at(initObj, "chip_amt"); !chips.is_null())
        text = StringUtil::injectCommas(toNumber(textOf(chips))) + " Play Chips";
    if (isFlagSet(at(initObj, "isDiscountOffer"))) text += " (DISCOUNT OFFER)";
    return boost::to_upper_copy(text);
}

std::string CreditCardPurchaseDialog::priceText() const {
    // display_price takes precedence; value is the key that DiscountOfferDialog fills.
    for (const char* key : {"display_price", "value"})
        if (const value& price = at(initObj, key); !price.is_null()) return "$" + textOf(price) + " USD";
    return "$N/A";
}

void CreditCardPurchaseDialog::addHeader() {
    constexpr double HEIGHT = 46, EDGE = 4, PRICE_WIDTH = 160;
    const double width = RIGHT - LEFT - 2 * CARD_X, y = TOP + 70;
    const auto bar = add<Quad>(width, HEIGHT, 0x5C1A4C);
    bar->moveTo(LEFT + CARD_X, y);
    // Here x is relative to the bar, and the text box is 46 - 2 * 4 = 38 high. With a bar 880
    // wide, the item takes 16 to 696 and the price 704 to 864, so a long item name can't run into
    // the price.
    const auto write = [&](const std::string& text, double x, double room, HorizontalAlign align) {
        addText(*this, {LEFT + CARD_X + x, y + EDGE, room, align, HEIGHT - 2 * EDGE}, text, plainFont(24, WHITE))
            ->setAlign(VerticalAlign::CENTER);
    };
    write(itemText(), 16, width - PRICE_WIDTH - 40, HorizontalAlign::LEFT);
    write(priceText(), width - PRICE_WIDTH - 16, PRICE_WIDTH, HorizontalAlign::RIGHT);
}

void CreditCardPurchaseDialog::addLabel(const std::string& text, double x, double y, int size) {
    const auto label = addText(*this, {LEFT + x, TOP + y, 300, HorizontalAlign::LEFT}, text, plainFont(size));
    // The size also decides about the line: the headings of size 24 are underlined, the captions
    // of size 20 are not.
    label->setUnderline(size > 20);
}

std::shared_ptr<TovraFormTextInput> CreditCardPurchaseDialog::addField(const std::string& prompt,
                                                                       const Rectangle& place) {
    const auto field = add<TovraFormTextInput>();
    field->setPrompt(prompt);
    field->setSize(place.width, CARD_FIELD_HEIGHT);
    field->moveTo(LEFT + place.x, TOP + place.y);
    // setSending locks what is in this list. An input created without addField or addPicker has to
    // be added here too, or it would stay editable during a request.
    fields.push_back(field);
    return field;
}

std::shared_ptr<TovraFormPickerList> CreditCardPurchaseDialog::addPicker(const Rectangle& place) {
    const auto picker = add<TovraFormPickerList>();
    picker->setSize(place.width, CARD_FIELD_HEIGHT);
    picker->moveTo(LEFT + place.x, TOP + place.y);
    fields.push_back(picker);
    return picker;
}

void CreditCardPurchaseDialog::addCardDetails() {
    addLabel("Card Details", CARD_X, 126, 24);
    type = addPicker({CARD_X, 166, CARD_WIDTH});
    std::vector<controls::PickerList::Item> cards;
    // The code becomes a std::string here because chosen casts the item's data to that type.
    for (const auto& [name, code] : CARDS) cards.push_back({name, std::string(code)});
    type->setItems(cards);
    number = addField("Card Number", {CARD_X, 220, CARD_WIDTH});
    number->setRestrict("0-9");
    number->setMaxChars(16);
    cvc = addField("CVC", {CARD_X, 274, 120});
    cvc->setRestrict("0-9");
    // Allows four digits, while inputErrors asks for at least three.
    cvc->setMaxChars(4);
    addLabel("Expiration Date:", CARD_X, 336, 20);
    month = addPicker({CARD_X, 366, 120});
    month->setItems(numbers(1, 12));
    year = addPicker({CARD_X + 134, 366, 150});
    // The list begins with the current year: in 2030 it would offer 2030 to 2035.
    year->setItems(numbers(currentYear(), YEARS));
}

void CreditCardPurchaseDialog::addBillingInformation() {
    // Aligns the second half-width field with the right end of the column: 490 + 450 - 219 = 721.
    // The first one ends at 709, which leaves a gap of 12.
    constexpr double SECOND = BILLING_X + BILLING_WIDTH - HALF_WIDTH;
    addLabel("Billing Information", BILLING_X, 126, 24);
    addLabel("Name:", BILLING_X, 160, 20);
    firstName = addField("First Name", {BILLING_X, 188, HALF_WIDTH});
    lastName = addField("Last Name", {SECOND, 188, HALF_WIDTH});
    addLabel("Address:", BILLING_X, 238, 20);
    address = addField("Address", {BILLING_X, 266, BILLING_WIDTH});
    city = addField("City", {BILLING_X, 318, HALF_WIDTH});
    zip = addField("Zip / Postal", {SECOND, 318, HALF_WIDTH});
    country = addPicker({BILLING_X, 370, BILLING_WIDTH});
    state = addPicker({BILLING_X, 422, BILLING_WIDTH});
    country->on(controls::Control::CHANGE, this, &CreditCardPurchaseDialog::onCountryChosen);
    // Both pickers wait for their data: onCountries enables the first, and onStates the second if
    // there are states.
    for (const auto& picker : {country, state}) picker->setEnabled(false);
}

void CreditCardPurchaseDialog::addButtons() {
    btnClose = addCloseButton();
    btnCancel = addButton(*this, "cancel_button", {CENTER_X - 120.0, BOTTOM - 70.0}, this, [this] { close(); });
    btnBuy = addButton(*this, "buy_button", {CENTER_X + 120.0, BOTTOM - 70.0}, this, &CreditCardPurchaseDialog::onBuy);
    // onStates is the first to enable this button, so a country must have been chosen and its
    // states answered before a purchase can be sent.
    btnBuy->setEnabled(false);
}

// ---------------------------------------------------------------- country and state

void CreditCardPurchaseDialog::onCountries(const std::string& text) {
    const value reply = parsed(text);
    const auto* const list = at(reply, "payload").if_array();
    if (!list || !isFlagSet(at(reply, "result"))) return;
    std::vector<controls::PickerList::Item> items;
    for (const value& entry : *list) items.push_back({textOf(at(entry, "name")), textOf(at(entry, "code"))});
    country->setEnabled(true);
    country->setItems(items);
}

/// Clears the states immediately. Otherwise a state of the previous country could be sent with the new one.
void CreditCardPurchaseDialog::onCountryChosen() {
    state->setItems({});
    state->setEnabled(false);
    btnBuy->setEnabled(false);
    // An empty code means that no country is selected, so there is nothing to request and the
    // purchase stays disabled.
    if (const std::string code = chosen(*country); !code.empty()) states->callGetStatesByCountryVozudiService(code);
}

/// Always enables the purchase, because a country without known states doesn't need one.
void CreditCardPurchaseDialog::onStates(const std::string& text) {
    btnBuy->setEnabled(true);
    const value reply = parsed(text);
    if (!isFlagSet(at(reply, "result"))) return;
    std::vector<controls::PickerList::Item> items;
    // Here the payload is an object from code to name, not an array as for the countries. The
    // items are sorted by name below, because the object's order is that of the reply. Another
    // kind of payload counts as no states.
    if (const auto* list = at(reply, "payload").if_object())
        for (const auto& [code, name] : *list) items.push_back({textOf(name), std::string(code)});
    std::ranges::sort(items, {}, &controls::PickerList::Item::label);
    // Hides the picker for a country without states. It has to be set both ways, so that the
    // picker comes back when the player changes to a country that has some.
    state->setVisible(!items.empty());
    state->setEnabled(!items.empty());
    state->setItems(items);
}

// ---------------------------------------------------------------- purchase

/// Lists the fields that are empty or too short, one per line.
std::string CreditCardPurchaseDialog::inputErrors() const {
    // The names are checked without spaces, so a name of blanks counts as empty. At most one line
    // is about the names: a problem with the first name hides one with the last name.
    const std::string first = withoutSpaces(firstName->text()), last = withoutSpaces(lastName->text());
    std::string lines;
    if (first.empty())
        lines = "-Enter your first and last name.\n";
    else if (first.size() == 1)
        lines = "-Enter a first name longer than 1 character.\n";
    else if (last.empty())
        lines = "-Enter your last name.\n";
    else if (last.size() == 1)
        lines = "-Enter a last name longer than 1 character.\n";

    const struct {
        const TovraFormTextInput& field;
        size_t least;
        const char* line;
    } CHECKS[] = {
        {*number, 1, "-Enter a valid credit card number.\n"},
        {*cvc, 3, "-Enter a CVC number.\n"},
        {*address, 1, "-Enter a valid address.\n"},
        {*city, 1, "-Enter a city.\n"},
        {*zip, 1, "-Enter a valid zip code.\n"},
    };
    // The minimum applies after the spaces are removed: a CVC of "12" adds a line, "123" doesn't.
    // Every failed check adds its line, so the player sees these problems together.
    for (const auto& [field, least, line] : CHECKS)
        if (withoutSpaces(field.text()).size() < least) lines += line;
    return lines;
}

CreditCardPurchaseDialog::Fields CreditCardPurchaseDialog::record() const {
    // Spaces inside a name are dropped as well: "Mary Ann" and "Lee" are sent as "MaryAnn Lee",
    // with the one space that is added below.
    const std::string first = withoutSpaces(firstName->text()), last = withoutSpaces(lastName->text());
    const Fields all{
        {"product_code", textOf(at(initObj, "product_code"))},
        {"offer_id", orNull(textOf(at(initObj, "offer_id")))},
        {"name", first + " " + last},
        {"first_name", first},
        {"last_name", last},
        {"payment_type_code", chosen(*type)},
        {"cc_number", withoutSpaces(number->text())},
        {"cc_expiry_month", chosen(*month)},
        {"cc_expiry_year", chosen(*year)},
        {"security_code", cvc->text()},
        {"address1", address->text()},
        {"address2", address->text()},
        {"city", city->text()},
        {"postal", zip->text()},
        {"country", chosen(*country)},
    };
    // The state is kept out of the list above because it can be empty: its picker has no items for
    // a country without states.
    return all + optionalField("province", chosen(*state));
}

void CreditCardPurchaseDialog::onBuy() {
    if (const std::string lines = inputErrors(); !lines.empty())
        return void(DialogManager::getInstance().showGpuMessageDialog({.text = lines, .title = "Oops!", .timeout = 0}));
    // Locks the form before the request starts, so that a second tap can't send the purchase
    // twice.
    setSending(true);
    purchase->callBuyChips(record());
}

/// Disables the form while the purchase request is running.
void CreditCardPurchaseDialog::setSending(bool sending) {
    for (const auto& button : {btnBuy, btnCancel, btnClose}) button->setEnabled(!sending);
    // The inputs lose their touch instead of being disabled. Otherwise unlocking the form would
    // also enable a state picker that onStates had disabled.
    for (const auto& field : fields) field->setTouchable(!sending);
    // A field that already has the focus could still be typed into without a touch, so the focus
    // is taken away when the form is locked.
    if (auto* editor = controls::TextEditor::focusedEditor(); sending && editor) editor->clearFocus();
}

void CreditCardPurchaseDialog::onReply(const std::string& text) {
    const value reply = parsed(text);
    const value& payload = at(reply, "payload");
    // After a success the form stays locked, so the player can't buy again while the message is
    // open. In the other cases it is unlocked first, whether or not a message follows.
    if (isFlagSet(at(reply, "result"))) return onBought(payload);
    setSending(false);

    const std::string code = textOf(at(reply, "code"));
    // These codes get a message even if the payload is empty, with the advice to verify the card.
    // With another code, an empty payload ends here without a message.
    const bool isCardError = code == "BAD_REQUEST" || code == "DENIED" || code == "INVALID_TEST_CC_NUMBER";
    const auto* const list = payload.if_array();
    const bool isEmpty = (list && list->empty()) || textOf(payload) == "";
    if (!isCardError && isEmpty) return;
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = std::string(PURCHASE_FAILED) + (isCardError ? " Please verify your card details and try again." : ""),
         .title = "Oops"});
}

void CreditCardPurchaseDialog::onBought(const value& payload) {
    const auto* const list = payload.if_array();
    // Without a first entry the grant is null, so both texts below are empty. If a grant has a
    // level and chips, the message is about the level.
    const value grant = list && !list->empty() ? list->front() : value();
    const std::string level = textOf(at(grant, "levelup")), chips = textOf(at(grant, "chip_grant"));
    std::string text;
    if (!level.empty())
        text = "Your level up purchase was successful.\n\nYou are now level " + level + "!";
    else if (!chips.empty())
        text = "Your purchase was successful.\n\n" + StringUtil::injectCommas(toNumber(chips)) +
               " play chips will be added to your account momentarily.\n\nThank you and good luck!";
    // A sale paid by card ends here and not in DiscountOfferDialog::onBought, which makes the same
    // call for the other way of paying.
    if (isFlagSet(at(initObj, "isDiscountOffer"))) OfferManager::getInstance().killOfferButton();
    DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = "SUCCESS!", .timeout = 0});
    whenClear("GPU", this, &CreditCardPurchaseDialog::close);
}

}  // namespace store
