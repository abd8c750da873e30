/*
 * Fills one row of a poker list with texts chosen by the list type, and runs its button. Each
 * update replaces the data and rewrites the labels. For scheduled tournaments a status object
 * takes over the button: its events change the label and the clock, and taps are passed back to
 * it. The label on the button decides what a tap does, so labels and actions must stay matched.
 */
#include "lobby/PhonePokerGameListItem.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <ctime>

#include "core/ChipType.h"
#include "core/Readers.h"
#include "services/RestOptions.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace lobby {

namespace {

// These are both shown and compared in onButton(), so the same constants must be used in both
// places.
constexpr const char *JOIN = "JOIN", *VIEW = "VIEW";

constexpr RegistrationTexts::Refusal REFUSALS[] = {
    {"TOURNAMENT_REGISTRATION_CLOSED", "Sorry the registration period for this tournament is over.", "REGISTRATION."},
};

const RegistrationTexts REGISTRATION_TEXTS{
    .registered =
        "You have successfully registered to the tournament %.\n\nYou will be notified when the tournament "
        "is ready.",
    .unregistered = "You have successfully unregistered from this tournament.",
    .notRegistered = "You are not registered to the tournament.",
    .refusals = REFUSALS,
    .common = RegistrationTexts::POKER,
};

}  // namespace

PhonePokerGameListItem::PhonePokerGameListItem(GameVOPtr gameVO, size_t index, std::string type)
    : GameListRow(std::move(gameVO), index), type(std::move(type)) {}

void PhonePokerGameListItem::build() {
    addBackground();
    lblGameName = addText({40, 0, 500, 50}, 24);
    lblBottomLeft = addText({40, 40, 500, 40}, 20);
    lblTopRight = addText({436, 0, 500, 50}, 20, HorizontalAlign::RIGHT);
    lblBottomRight = addText({436, 40, 500, 40}, 20, HorizontalAlign::RIGHT);
    lblBottomMiddle = addText({218, 40, 500, 40}, 20, HorizontalAlign::CENTER);
    btnRegister = addButton(1031);
    btnRegister->on(BaseAsset::CLICKED, this, &PhonePokerGameListItem::onButton);
    // The status object must exist before the first update, because showTournament() calls it
    // without a null check.
    if (type == RestOptions::POKER_TOURNAMENT) addTournamentStatus();
    updateGameVO(data);
}

// ---------------------------------------------------------------- texts

void PhonePokerGameListItem::updateGameVO(const GameVOPtr& newer) {
    // Replaced first, because the tournament status, the selection event and the buy-in dialog are
    // all given `data`. A type that matches none of the three names is shown as a sit-and-go game.
    data = newer;
    if (type == RestOptions::POKER_RUSH_GAMES)
        showRush();
    else if (type == RestOptions::POKER_CASH_GAMES)
        showCashGame();
    else if (type == RestOptions::POKER_TOURNAMENT)
        showTournament();
    else
        showSitAndGo();
}

std::string PhonePokerGameListItem::text(std::string_view key) const { return textOf(field(key)); }

// The keys are parameters because the lists name their blinds differently, for example
// `small_blind` for rush games and `smallBlind` for cash games.
std::string PhonePokerGameListItem::stakes(std::string_view low, std::string_view high) const {
    const auto amount = [&](std::string_view key) {
        return ChipType::convertNumberToClientString(numberOf(field(key)), text("currencyType"));
    };
    return "Stakes: " + amount(low) + "/" + amount(high);
}

// Upper case comes first, so that any spelling of the word is found: "holdem" becomes "HOLDEM" and
// then "Hold'em", while "omaha" stays "OMAHA".
std::string PhonePokerGameListItem::gameType(std::string_view key) const {
    return boost::replace_first_copy(boost::to_upper_copy(text(key)), "HOLDEM", "Hold'em");
}

void PhonePokerGameListItem::showRush() {
    lblGameName->setText(text("name"));
    lblBottomLeft->setText(stakes("small_blind", "big_blind"));
    lblTopRight->setText(text("limit") + " - " + text("game_type"));
    lblBottomRight->setText("Players: " + text("num_players"));
    btnRegister->setText(JOIN);
}

void PhonePokerGameListItem::showCashGame() {
    // Fixed limit games are described by their two bet sizes, the others by their blinds.
    const bool isFixed = text("limit") == "FL";
    lblGameName->setText(text("gameName"));
    lblBottomLeft->setText(isFixed ? stakes("lowStakes", "highStakes") : stakes("smallBlind", "bigBlind"));
    lblTopRight->setText(text("limit") + " - " + gameType("gameType"));
    lblBottomRight->setText(text("numPlayers") + " of " + text("numSeats"));
    btnRegister->setText(JOIN);
}

void PhonePokerGameListItem::showSitAndGo() {
    lblGameName->setText(text("tourn_name"));
    lblBottomLeft->setText("Registered: " + text("players_registered"));
    lblTopRight->setText(text("speed") + " - " + text("limit") + " - " + gameType("game_type"));
    lblBottomRight->setText("Buy-in: " + buyinText());
    btnRegister->setText(VIEW);
}

void PhonePokerGameListItem::showTournament() {
    const std::string status = text("status");
    // The late registration flag counts only while the tournament is being played. In another
    // status it is ignored.
    const bool isLate = status == "PLAYING" && isFlagSet(field("is_late_registration_open"));
    lblGameName->setText(text("tourn_name"));
    // The CLOCK event writes to this same label, so the start time stands only until the clock
    // reports a text.
    lblBottomLeft->setText("Start Time: " + startDate(numberOf(field("tourn_start"))));
    lblTopRight->setText(text("limit") + " - " + gameType("game_type"));
    lblBottomRight->setText("Buy-in: " + buyinText());
    // A status other than these two cases is shown unchanged. That includes "OPEN REG", which the
    // list may already have written into the item when it ranked the tournaments.
    lblBottomMiddle->setText(isLate ? "LATE REG" : status == "OPEN_REG" ? "OPEN REG" : status);
    // The button isn't labelled here, as in the other lists. Its text comes from showButton(),
    // when the status object reports a change.
    tournamentStatus->refresh(data);
}

// Converts milliseconds to whole seconds, since time_t has no fractions: 0 gives "Jan 1 12:00AM"
// if the device is set to UTC.
std::string PhonePokerGameListItem::startDate(double milliseconds) {
    const auto seconds = toInteger<std::time_t>(milliseconds / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    char text[32];
    // strftime() returns the length without the terminator, which becomes the length of the
    // string. If the text didn't fit it would return 0, and the result would be empty. The "-" in
    // the format drops the padding, giving "7" rather than "07".
    return {text, std::strftime(text, sizeof text, "%b %-d %-I:%M%p", &local)};
}

// ---------------------------------------------------------------- button

void PhonePokerGameListItem::addTournamentStatus() {
    tournamentStatus = make<TournamentStatus>(*this, data, REGISTRATION_TEXTS);
    tournamentStatus->on(TournamentStatus::CLOCK, this,
                         [this](const std::string& text) { lblBottomLeft->setText(text); });
    tournamentStatus->on(TournamentStatus::CHANGED, this, &PhonePokerGameListItem::showButton);
}

void PhonePokerGameListItem::showButton() {
    const std::string label = tournamentStatus->buttonLabel();
    btnRegister->setText(label);
    // Disabled while a request is pending, so that a second tap can't send another one, and also
    // when registration is closed.
    btnRegister->setEnabled(!tournamentStatus->isRequestPending() && label != TournamentStatus::CLOSED);
}

// JOIN and VIEW leave the opening to an ancestor, through the bubbling event. The other labels act
// on the tournament status, which exists only for scheduled tournaments; the other lists set just
// JOIN and VIEW, so they don't get that far.
void PhonePokerGameListItem::onButton() {
    const std::string label = btnRegister->text();
    if (label == JOIN || label == VIEW)
        dispatchBubbling(GAME_SELECTED, {true, data});
    else if (label == TournamentStatus::REGISTER)
        askForBuyin();
    else if (label == TournamentStatus::UNREGISTER)
        tournamentStatus->unregisterForTournament();
    else if (label == TournamentStatus::OPEN)
        tournamentStatus->open();
}

void PhonePokerGameListItem::askForBuyin() {
    // The row keeps the dialog, whose handler uses the row's tournament status.
    buyinDialog = DialogManager::getInstance().showGpuTourneyBuyinDialog(
        {.tournament = data,
         .balances = UserInfo::getInstance().balances,
         .timeout = -1,
         .onComplete = {this, [this](int answer, const ChipType& buyin, const std::string& password, bool) {
                            // Any other answer leaves the registration as it was.
                            if (answer == Dialog::DLG_ACTION_YES)
                                tournamentStatus->registerForTournament(std::string(buyin.currency()), password);
                        }}});
}

}  // namespace lobby
