/*
 * Registers the player for one tournament and unregisters them, with play chips or with money, and
 * turns the server's answers into state, events and messages. The play-chip variant opens the
 * buy-in dialog at once and leaves requests and state to a `TournamentRegistration`. The money
 * variant asks for the player's tickets first, opens the dialog with the result, and registers
 * only after the player confirms. Its three services share one pending flag, which is set before a
 * request and cleared when that request succeeds or fails.
 */
#include "pokerlobby/Registration.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/GameManager.h"
#include "platform/event/FindIn.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace pokerlobby {

using boost::json::value;
using Refusal = RegistrationTexts::Refusal;

namespace {

constexpr double REFUSAL_SECONDS = 20;

constexpr Refusal REFUSALS[] = {
    {"INSUFFICIENT_FUNDS",
     "Your account does not have enough funds to register to this tournament.\n\nTo deposit into your account click "
     "\"Cashier\" in the top navigation.",
     "ATTENTION."},
    {"TOURNAMENT_REGISTRATION_CLOSED", "Sorry, the registration period for this tournament is over.", "REGISTRATION."},
};
// Used by both variants: `VozudiRegistration` passes it to its `TournamentRegistration`, and
// `MoneyRegistration` takes its success messages and remaining refusals from it.
const RegistrationTexts REGISTRATION_TEXTS{
    .registered =
        "You have successfully registered to this tournament.\n\nYou will be notified when the tournament is ready.",
    .unregistered = "You have successfully unregistered from this tournament.",
    .notRegistered = "You are not registered to the tournament.",
    .refusals = REFUSALS,
    .common = RegistrationTexts::POKER,
};

/// Errors that occur only with money. `REGISTRATION_TEXTS` has the others.
constexpr Refusal MONEY_REFUSALS[] = {
    {"TOURNAMENT_RE_ENTRY_FAIL_EXCEEDED_NUM_ENTRIES", "Sorry, but you have exceeded allowed re-enry count.",
     "REGISTRATION"},
    {"TOURNAMENT_RE_ENTRY_FAIL_PLAYER_IN_TOURN", "Sorry, but you have an active entry in this tournament.",
     "REGISTRATION"},
    {"TOURNAMENT_RE_ENTRY_FAIL_PLAYER_IN_WAITLIST", "Sorry, but you are in the waitlist for this tournament.",
     "REGISTRATION"},
    {"TOURNAMENT_RE_ENTRY_FAIL_REENTRY_CLOSED", "Sorry, the tournament is closed for re-entry at this point",
     "REGISTRATION"},
    {"WAGER_LIMIT_REACHED", "Sorry, you're unable to register to this tournament due to your wager limits.",
     "REGISTRATION"},
    {"TIME_LIMIT_REACHED", "Sorry, you're unable to register to this tournament due to your self imposed time limits.",
     "REGISTRATION"},
    {"GS_PLAYER_SSN_EXISTS",
     "Sorry, you are already registered to this game with another account. Only one account can register to the same "
     "game at the same time.",
     "REGISTRATION"},
};
// Codes that `onUnregistered` explains to the player. A code that isn't listed here ends the
// request without a message.
constexpr Refusal UNREGISTER_REFUSALS[] = {
    {"CUSTOMER_NOT_REGISTERED", "You are not registered to the tournament.", "REGISTRATION"},
    {"PLAYER_IS_FROM_FEEDER", "You are unable to unregister at this time. This entry is from a feeder tournament. ",
     "REGISTRATION"},
    {"TOURNAMENT_UNREGISTRATION_CLOSED", "You are unable to unregister at this time.", "REGISTRATION"},
};

/// The error code of a failed request. Empty if it has none.
std::string errorCodeOf(const value& reply) {
    // `error_code` counts only under the outer code `REQUEST_FAILED`. Any other reply gives an
    // empty string, which callers treat as no known error.
    return textOf(at(reply, "code")) == "REQUEST_FAILED" ? textOf(at(reply, "response", "error_code")) : "";
}

}  // namespace

// ---------------------------------------------------------------- play chips

VozudiRegistration::VozudiRegistration(Sprite& screen, GameVOPtr item, const PokerLobbyConfig& config)
    : gameVO(std::move(item)),
      config(config),
      registration(make<TournamentRegistration>(screen, gameVO, REGISTRATION_TEXTS)) {
    // Passes the inner object's events on, so that listeners need to know only the `Registration`
    // interface.
    registration->on(TournamentRegistration::CHANGED, this, [this] { dispatch(CHANGED); });
    registration->on(TournamentRegistration::ENTRY_CHANGED, this, [this] { dispatch(ENTRY_CHANGED); });
}

void VozudiRegistration::registerForTournament() {
    DialogManager::getInstance().showGpuTourneyBuyinDialog(
        {.layer = config.dialogID,
         .tournament = gameVO,
         .balances = UserInfo::getInstance().balances,
         .timeout = -1,
         .onComplete = {this, [this](int answer, const ChipType& buyin, const std::string& password, bool) {
                            // Any answer but yes sends nothing. The last argument, which tells
                            // whether a ticket is used, is ignored here because this dialog is
                            // opened without `hasTicket`.
                            if (answer == Dialog::DLG_ACTION_YES)
                                registration->registerForTournament(std::string(buyin.currency()), password);
                        }}});
}

// ---------------------------------------------------------------- money

MoneyRegistration::MoneyRegistration(GameVOPtr gameVO, const PokerLobbyConfig& config)
    : gameVO(std::move(gameVO)), config(config) {
    // The services live as long as this object and are reused for each request, so the handlers
    // are attached once, here, and not per request.
    ticketsService->on(WebService::SUCCESSFUL, this, &MoneyRegistration::onTickets);
    registerService->on(WebService::SUCCESSFUL, this, &MoneyRegistration::onRegistered);
    unregisterService->on(WebService::SUCCESSFUL, this, &MoneyRegistration::onUnregistered);
    // A failure must also clear the pending flag. Otherwise one failed request would make
    // `registerForTournament` and `unregisterForTournament` return early from then on.
    for (const std::shared_ptr<WebService>& service :
         std::initializer_list<std::shared_ptr<WebService>>{ticketsService, registerService, unregisterService})
        service->on(WebService::FAILED, this, &MoneyRegistration::onRequestComplete);
    registerService->on(WebService::FAILED, this, [] { Logger::log("PokerLobby.onRegisterFailed()"); });
}

void MoneyRegistration::setRegistered(bool value) {
    registered = value;
    dispatch(CHANGED);
}

void MoneyRegistration::onRequestComplete() {
    // Cleared before the event, because listeners may read `isRequestPending` while they handle
    // `CHANGED`.
    requestPending = false;
    dispatch(CHANGED);
}

void MoneyRegistration::registerForTournament() {
    // `exchange` tests and sets the flag in one step: a call during a request returns here, and
    // the first call goes on with the flag set. The dialog isn't opened here but in `onTickets`,
    // when the reply arrives.
    if (std::exchange(requestPending, true)) return;
    ticketsService->callGetTournamentTickets();
    dispatch(CHANGED);
}

/// A ticket is valid for a series of tournaments, for one tournament, or for all tournaments with a buy-in of its
/// value.
bool MoneyRegistration::isTicketValid(const value& ticket) const {
    // The kinds are tested from narrow to general, and the first id that is present decides alone.
    // A ticket for another series is refused here even if its cash value would match the price.
    if (const value& series = at(ticket, "tourn_config_id"); !series.is_null())
        return isSame(series, at(gameVO->data, "value", "tourn_config_id"));
    if (const value& launch = at(ticket, "launch_cfg_id"); !launch.is_null()) return textOf(launch) == gameVO->id();
    // What remains is a general ticket. It needs a cash value, the general flag and a first buy-in
    // that isn't in play chips. The test for an empty list must come before `front()`.
    const auto* const buyins = at(gameVO->data, "value", "buyin_details").if_array();
    if (at(ticket, "cash_value").is_null() || !isFlagSet(at(ticket, "is_general_ticket")) || !buyins ||
        buyins->empty() || textOf(at(buyins->front(), "buyin_chip_type")) == "PLAY")
        return false;
    // The price is the sum of all three parts of the first buy-in; further buy-ins are not
    // considered. With an amount of 10, a fee of 1 and a bounty of 5, only a ticket worth 16 is
    // valid, not one worth 10 or 20.
    double price = 0;
    for (const char* part : {"buyin_amount", "buyin_fee", "buyin_bounty_amount"})
        price += numberOf(at(buyins->front(), part));
    return numberOf(at(ticket, "cash_value")) == price;
}

void MoneyRegistration::onTickets(const std::string& text) {
    const value reply = parsed(text);
    // The ticket request is over, so the flag is free while the dialog is open. It is taken again
    // only when the player confirms.
    onRequestComplete();
    // Reset for each reply, so that a ticket from an earlier one can't be offered again. The loop
    // doesn't stop at a match: if tickets 11 and 13 are valid and 12 is not, `ticket_id` ends as
    // 13.
    ticket_id = -1;
    if (const auto* const tickets = at(reply, "tickets").if_array())
        for (const value& ticket : *tickets)
            if (isTicketValid(ticket)) ticket_id = integerOf(at(ticket, "id"));
    const auto onAnswered = [this](int answer, const ChipType& buyin, const std::string& password, bool byTicket) {
        // The order of the two tests matters. A cancelled dialog must return before `exchange`, or
        // it would leave the flag set with no request to clear it. The second test stops a
        // confirmation if another request was started while the dialog was open.
        if (answer != Dialog::DLG_ACTION_YES || std::exchange(requestPending, true)) return;
        GameManager::getInstance().followRegistration(*registerService, gameVO);
        // With a ticket, the currency is replaced by `TICKET` and the ticket's id is sent.
        // Otherwise the chosen currency goes out with −1 as the id.
        registerService->registerForTournament(gameVO->id(), gameVO->text("tournamentStartCondition"),
                                               byTicket ? "TICKET" : std::string(buyin.currency()), password,
                                               byTicket ? ticket_id : -1);
        dispatch(CHANGED);
    };
    DialogManager::getInstance().showGpuTourneyBuyinDialog({.layer = config.dialogID,
                                                            .tournament = gameVO,
                                                            .balances = UserInfo::getInstance().balances,
                                                            .hasTicket = ticket_id >= 0,
                                                            .timeout = -1,
                                                            .onComplete = {this, onAnswered}});
}

void MoneyRegistration::onRegistered(const std::string& text) {
    const value reply = parsed(text);
    // Dispatches `CHANGED` while `registered` still has its old value. On success `setRegistered`
    // dispatches it a second time, and `ENTRY_CHANGED` follows.
    onRequestComplete();
    if (isFlagSet(at(reply, "result"))) {
        // A positive result without a session token changes nothing and shows no message.
        if (textOf(at(reply, "appSessionTokenId")).empty()) return;
        setRegistered(true);
        dispatch(ENTRY_CHANGED);
        return showMessage(REGISTRATION_TEXTS.registered);
    }
    Logger::log("REGISTRATION ERROR : " + text);
    const std::string code = errorCodeOf(reply);
    if (code.empty()) return;
    // The refusal shows that the player is already entered, so the local state is corrected.
    // `ENTRY_CHANGED` isn't dispatched, because this request caused no entry, and the message is
    // still shown.
    if (code == "CUSTOMER_ALREADY_IN") setRegistered(true);
    // The money texts are searched first and so win over a text for the same code in
    // `REGISTRATION_TEXTS`. The last lookup supplies the text for codes that neither knows.
    const Refusal* refusal = findIn(MONEY_REFUSALS, code, &Refusal::code);
    if (!refusal) refusal = REGISTRATION_TEXTS.findRefusal(code);
    if (!refusal) refusal = REGISTRATION_TEXTS.findRefusal("");
    showMessage(refusal->text, REFUSAL_SECONDS, refusal->title);
}

void MoneyRegistration::unregisterForTournament() {
    if (std::exchange(requestPending, true)) return;
    GameManager::getInstance().followUnregistration(*unregisterService, gameVO->id());
    unregisterService->unregisterForTournament(gameVO->id(), gameVO->text("tournamentStartCondition"));
    dispatch(CHANGED);
}

void MoneyRegistration::onUnregistered(const std::string& text) {
    const value reply = parsed(text);
    onRequestComplete();
    if (isFlagSet(at(reply, "result"))) {
        setRegistered(false);
        dispatch(ENTRY_CHANGED);
        return showMessage(REGISTRATION_TEXTS.unregistered);
    }
    const std::string code = errorCodeOf(reply);
    // The server has no entry for the player, so the local state follows it although the request
    // failed.
    if (code == "CUSTOMER_NOT_REGISTERED") setRegistered(false);
    if (const Refusal* const refusal = findIn(UNREGISTER_REFUSALS, code, &Refusal::code)) showMessage(refusal->text);
}

void MoneyRegistration::showMessage(std::string_view text, double timeout, std::string_view title) const {
    DialogManager::getInstance().showGpuMessageDialog(
        {.layer = config.dialogID, .text = std::string(text), .title = std::string(title), .timeout = timeout});
}

}  // namespace pokerlobby
