/*
 * Sends the player's requests to join or leave one tournament and turns the replies into a
 * registered flag, events and message dialogs. Both kinds of request pass through `startAsking`,
 * which turns down a second one while `asking` is set and sends a player without a session to the
 * login. A reply or a failure clears `asking` in `answered` before the result is judged, so the
 * buttons are released whatever the outcome. Refusals are looked up by the server's code in the
 * words given to the constructor, with a chip offer and a general message as fallbacks.
 */
#include "lobby/TournamentEnrolment.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/GameManagerVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

using boost::json::value;
using core::at;
using core::isOne;
using core::textOf;
using managers::GameManagerVozudi;
using services::VozudiService;
using services::VozudiServiceTournaments;

namespace {

// Used for refusals and the chip offer. The other messages keep the default timeout of 0 from the
// declaration of `tell`.
constexpr double REFUSAL_SECONDS = 20;

// INSUFFICIENT_FUNDS has no row here, which lets `onRefused` get as far as the chip offer. A row
// for it would replace that offer with a plain message on the screens that use this table.
constexpr EnrolmentWords::Refusal POKER_REFUSALS[] = {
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

// `constinit` sets the span at compile time, so static tables in other source files can use it
// without depending on the order of initialisation.
constinit const std::span<const EnrolmentWords::Refusal> EnrolmentWords::POKER = POKER_REFUSALS;

const EnrolmentWords::Refusal* EnrolmentWords::findRefusal(std::string_view code) const {
    // The loop runs over copies of the two spans, but the returned pointer leads into the array
    // behind them and stays valid afterwards.
    for (const auto& table : {refusals, common})
        if (const auto found = std::ranges::find(table, code, &Refusal::code); found != table.end()) return &*found;
    return nullptr;
}

// Copying `words` copies only views. The characters and rows behind them must outlive this object,
// and so must `screen`.
TournamentEnrolment::TournamentEnrolment(Sprite& screen, core::GameVOPtr tournament, const EnrolmentWords& words)
    : screen(screen),
      tournament(std::move(tournament)),
      words(words),
      registration(make<VozudiServiceTournaments>()),
      unregistration(make<VozudiServiceTournaments>()) {
    registration->on(VozudiService::SUCCESSFUL, this, &TournamentEnrolment::onEnrolled);
    unregistration->on(VozudiService::SUCCESSFUL, this, &TournamentEnrolment::onWithdrawn);
    // The failure handler reads no reply, so `registered` keeps its last value.
    for (const auto& request : {registration, unregistration})
        request->on(VozudiService::FAILED, this, &TournamentEnrolment::answered);
}

const value& TournamentEnrolment::field(std::string_view key) const { return at(tournament->data, "value", key); }

std::string TournamentEnrolment::startCondition() const {
    // The nested field wins over the record's own text. Both requests send the value chosen here.
    const std::string condition = textOf(field("tourn_start_condition"));
    return condition.empty() ? tournament->text("tournamentStartCondition") : condition;
}

void TournamentEnrolment::setRegistered(bool value) {
    registered = value;
    dispatch(CHANGED);
}

void TournamentEnrolment::answered() {
    asking = false;
    dispatch(CHANGED);
}

// ---------------------------------------------------------------- registering and unregistering

bool TournamentEnrolment::startAsking() {
    if (asking) return false;
    // The request isn't remembered for after the login, so `enrol` or `withdraw` has to be called
    // again.
    if (services::UserInfo::getInstance().sessionID.empty()) {
        screen.dispatchBubbling(shell::SceneEvents::LAUNCH_LOGIN_SCENE);
        return false;
    }
    asking = true;
    dispatch(CHANGED);
    return true;
}

void TournamentEnrolment::enrol(const std::string& chipType, const std::string& password) {
    if (!startAsking()) return;
    // Must come before the request is sent, so that the manager is ready when the reply with the
    // token arrives.
    GameManagerVozudi::getInstance().awaitToken(registration, tournament);
    registration->registerForTournament(tournament->id(), startCondition(), chipType, password);
}

void TournamentEnrolment::withdraw() {
    if (startAsking()) unregistration->unregisterForTournament(tournament->id(), startCondition());
}

void TournamentEnrolment::onEnrolled(const std::string& text) {
    const value reply = core::parsed(text);
    const std::string token = textOf(at(reply, "payload", "appSessionTokenId"));
    answered();
    if (!isOne(at(reply, "result"))) {
        Logger::log("REGISTRATION ERROR : " + text);
        return onRefused(textOf(at(reply, "code")));
    }
    // Without a token, even an accepted request changes nothing more: no flag, no ENTERED event
    // and no message.
    if (token.empty()) return;
    setRegistered(true);
    dispatch(ENTERED);
    tell(words.registered);
}

void TournamentEnrolment::onRefused(const std::string& code) {
    // The player is in after all, so the flag is set although the request was refused. The message
    // for this code still follows below.
    if (code == "CUSTOMER_ALREADY_IN") {
        setRegistered(true);
        // If the player registered on another device, this one doesn't have the session token yet.
        auto& calls = GameManagerVozudi::getInstance();
        if (!calls.getGameVO(tournament->id())) calls.checkWaitListForGames();
    }
    const auto* refusal = words.findRefusal(code);
    // Checked between the exact code and the general row. If it came after the general row, a
    // table such as `POKER` would answer first and the offer would never appear.
    if (!refusal && code == "INSUFFICIENT_FUNDS") {
        setRegistered(false);
        return offerChips();
    }
    if (!refusal) refusal = words.findRefusal("");
    if (refusal) tell(refusal->text, REFUSAL_SECONDS, refusal->title);
}

void TournamentEnrolment::onWithdrawn(const std::string& text) {
    const value reply = core::parsed(text);
    const bool isOut = isOne(at(reply, "result"));
    answered();
    // A player who wasn't registered ends up in the same state as one who has just left, only with
    // another message. With any other refusal, the flag stays as it is and nothing is said.
    if (!isOut && textOf(at(reply, "code")) != "CUSTOMER_NOT_REGISTERED") return;
    if (isOut) GameManagerVozudi::getInstance().removeSessionID(tournament->id());
    setRegistered(false);
    tell(isOut ? words.unregistered : words.notRegistered);
}

// ---------------------------------------------------------------- messages

void TournamentEnrolment::offerChips() {
    shell::DialogManager::getInstance().showGpuQuestionDialog(
        {.text = "You don't have enough Play Chips to enter this tournament. Don't worry, you can get more right now.",
         .title = "Oh No!",
         .timeout = REFUSAL_SECONDS,
         .onComplete = {this,
                        [this](int answer) {
                            if (answer == shell::Dialog::DLG_ACTION_YES)
                                screen.dispatchBubbling(shell::SceneEvents::LAUNCH_DIALOG_SCENE,
                                                        {.scene = "BuyPlayChipsOfferDialog"});
                        }},
         .look = {.yes = {.label = "BUY"}, .no = {.label = "NO THANKS"}}});
}

void TournamentEnrolment::tell(std::string_view text, double timeout, std::string_view title) const {
    // Only the first "%" is replaced, so a "%" within the name is left alone. With the name Friday
    // Cup, "Left %." becomes "Left "Friday Cup"."
    std::string name = textOf(field("tourn_name"));
    if (name.empty()) name = words.unnamed;
    shell::DialogManager::getInstance().showGpuMessageDialog(
        {.text = boost::replace_first_copy(std::string(text), "%", "\"" + name + "\""),
         .title = std::string(title),
         .timeout = timeout});
}

}  // namespace lobby
