/*
 * Tracks whether the player is registered for one tournament and sends the requests that change
 * it. News arrives in two ways, as the reply to a request sent here and as an event from
 * `GameManagerVozudi`, and both end in `setRegistered`, which tells the screen to redraw.
 * `requestPending` is set before a request is sent and cleared by `endRequest` on a reply or a
 * failure, before the outcome is examined. What the player reads comes from the screen's own texts
 * first, then from the shared ones.
 */
#include "lobby/TournamentRegistration.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/GameManagerVozudi.h"
#include "platform/event/FindIn.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

using boost::json::value;

namespace {

// Shared by refusals and the offer to buy chips. Confirmations are shown with the default timeout
// of `showMessage`, which is 0.
constexpr double REFUSAL_SECONDS = 20;

// The codes must match the server's spelling exactly. The last row, with the empty code, is found
// only by searching for an empty code, so its position doesn't matter.
constexpr RegistrationTexts::Refusal POKER_REFUSALS[] = {
    {"CUSTOMER_ALREADY_IN",
     "You're already registered to the tournament.\n\nYou will be notified when the tournament is ready.",
     "REGISTRATION."},
    {"TOURNAMENT_RESTRICTED_REGISTRATION", "Sorry, the password entered was incorrect. Please try again.",
     "REGISTRATION."},
    {"PLAYER_IS_A_TEST_ACCOUNT", "Sorry, this game is for regular accounts only – you are a test account.",
     "REGISTRATION"},
    {"PLAYER_IS_NOT_A_TEST_ACCOUNT", "Sorry, this game is available to test accounts only - please join another game.",
     "REGISTRATION"},
    {"LOSS_LIMIT_EXCEPTION", "Sorry, but you have exceeded your loss limit.", "REGISTRATION"},
    {"", "An error occured while trying to register.", "REGISTRATION"},
};

}  // namespace

constinit const std::span<const RegistrationTexts::Refusal> RegistrationTexts::POKER = POKER_REFUSALS;

const RegistrationTexts::Refusal* RegistrationTexts::findRefusal(std::string_view code) const {
    // A row in `refusals` hides a row with the same code in `common`. This lets a screen reword a
    // single message and share the others.
    for (const auto& table : {refusals, common})
        if (const Refusal* found = findIn(table, code, &Refusal::code)) return found;
    return nullptr;
}

// `texts` is copied, but it consists of views, so the strings and tables behind it must exist as
// long as this object. `screen` is held by reference and must also outlive it.
TournamentRegistration::TournamentRegistration(Sprite& screen, GameVOPtr tournament, const RegistrationTexts& texts)
    : screen(screen),
      tournament(std::move(tournament)),
      texts(texts),
      registration(make<VozudiServiceTournaments>()),
      unregistration(make<VozudiServiceTournaments>()) {
    registration->on(VozudiService::SUCCESSFUL, this, &TournamentRegistration::onRegistered);
    unregistration->on(VozudiService::SUCCESSFUL, this, &TournamentRegistration::onUnregistered);
    // A failure says nothing about the registration, so both requests share a handler that leaves
    // `registered` unchanged.
    for (const auto& request : {registration, unregistration})
        request->on(VozudiService::FAILED, this, &TournamentRegistration::endRequest);
    // The request may come from a screen that was closed before the reply.
    for (const auto& [event, value] :
         {std::pair(GameManagerVozudi::REGISTERED, true), {GameManagerVozudi::UNREGISTERED, false}})
        GameManagerVozudi::getInstance().on(event, this, [this, value](const std::string& id) {
            // The manager reports on all tournaments, so the ID is compared first. `this->` is
            // needed because the constructor's parameter has the same name and was moved from.
            // Comparing with `registered` avoids a second CHANGED when the reply was handled
            // before this event.
            if (id == this->tournament->id() && registered != value) setRegistered(value);
        });
}

const value& TournamentRegistration::field(std::string_view key) const { return at(tournament->data, "value", key); }

std::string TournamentRegistration::startCondition() const {
    // An empty field in the nested `value` object counts as missing, and the record's own text is
    // used instead.
    const std::string condition = textOf(field("tourn_start_condition"));
    return condition.empty() ? tournament->text("tournamentStartCondition") : condition;
}

void TournamentRegistration::setRegistered(bool value) {
    // CHANGED is dispatched even if the value stays the same. Listeners must cope with repeated
    // calls.
    registered = value;
    dispatch(CHANGED);
}

void TournamentRegistration::endRequest() {
    // Cleared before the event, so that a listener which asks `isRequestPending` can enable its
    // buttons again.
    requestPending = false;
    // The server may have charged or refunded the buy-in, even if its reply was lost.
    UserInfo::getInstance().requestCustomerBalance();
    dispatch(CHANGED);
}

// ---------------------------------------------------------------- registering and unregistering

bool TournamentRegistration::startAsking() {
    if (requestPending) return false;
    if (UserInfo::getInstance().sessionID.empty()) {
        screen.dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
        return false;
    }
    // From here on, every path must lead to `endRequest`, otherwise the player could neither
    // register nor unregister on this screen again.
    requestPending = true;
    dispatch(CHANGED);
    return true;
}

void TournamentRegistration::registerForTournament(const std::string& chipType, const std::string& password) {
    if (!startAsking()) return;
    // Hand the request to the manager before sending it, so that it can't miss the reply.
    GameManagerVozudi::getInstance().followRegistration(*registration, tournament);
    registration->registerForTournament(tournament->id(), startCondition(), chipType, password);
}

void TournamentRegistration::unregisterForTournament() {
    if (!startAsking()) return;
    GameManagerVozudi::getInstance().followUnregistration(*unregistration, tournament->id());
    unregistration->unregisterForTournament(tournament->id(), startCondition());
}

void TournamentRegistration::onRegistered(const std::string& text) {
    const value reply = parsed(text);
    const std::string token = textOf(at(reply, "payload", "appSessionTokenId"));
    endRequest();
    if (!isFlagSet(at(reply, "result"))) {
        Logger::log("REGISTRATION ERROR : " + text);
        return onRefused(textOf(at(reply, "code")));
    }
    // The flag, the event and the confirmation all depend on the token. An accepted reply without
    // one ends here.
    if (token.empty()) return;
    setRegistered(true);
    dispatch(ENTRY_CHANGED);
    showMessage(texts.registered);
}

void TournamentRegistration::onRefused(const std::string& code) {
    if (code == "CUSTOMER_ALREADY_IN") {
        setRegistered(true);
        // If the player registered on another device, this one doesn't have the session token yet.
        auto& calls = GameManagerVozudi::getInstance();
        if (!calls.getGameVO(tournament->id())) calls.checkWaitListForGames();
    }
    const auto* refusal = texts.findRefusal(code);
    // Example: with `POKER` as the only table, this code has no row, so the offer appears. An
    // unknown code skips this step and gets the row with the empty code.
    if (!refusal && code == "INSUFFICIENT_FUNDS") {
        setRegistered(false);
        return offerChips();
    }
    if (!refusal) refusal = texts.findRefusal("");
    if (refusal) showMessage(refusal->text, REFUSAL_SECONDS, refusal->title);
}

void TournamentRegistration::onUnregistered(const std::string& text) {
    const value reply = parsed(text);
    const bool isUnregistered = isFlagSet(at(reply, "result"));
    endRequest();
    // Two replies mean that the player is out: a success, and the refusal that there was no
    // registration. Both clear the flag and dispatch ENTRY_CHANGED. Other refusals leave the
    // player registered and show no message.
    if (!isUnregistered && textOf(at(reply, "code")) != "CUSTOMER_NOT_REGISTERED") return;
    setRegistered(false);
    dispatch(ENTRY_CHANGED);
    showMessage(isUnregistered ? texts.unregistered : texts.notRegistered);
}

// ---------------------------------------------------------------- messages

void TournamentRegistration::offerChips() {
    DialogManager::getInstance().showGpuQuestionDialog(
        {.text = "You don't have enough Play Chips to enter this tournament. Don't worry, you can get more right now.",
         .title = "Oh No!",
         .timeout = REFUSAL_SECONDS,
         .onComplete = {this,
                        [this](int answer) {
                            // Any other answer closes the matter. The registration isn't repeated
                            // after a purchase, so the player must ask for it again.
                            if (answer == Dialog::DLG_ACTION_YES)
                                screen.dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                                                        {.scene = "BuyPlayChipsOfferDialog"});
                        }},
         .look = {.yes = {.label = "BUY"}, .no = {.label = "NO THANKS"}}});
}

void TournamentRegistration::showMessage(std::string_view text, double timeout, std::string_view title) const {
    // The name is read when the message is shown, not when the request was sent. Texts without "%"
    // pass through unchanged.
    std::string name = textOf(field("tourn_name"));
    if (name.empty()) name = texts.unnamed;
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = boost::replace_first_copy(std::string(text), "%", "\"" + name + "\""),
         .title = std::string(title),
         .timeout = timeout});
}

}  // namespace lobby
