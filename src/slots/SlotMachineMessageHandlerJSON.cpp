/*
 * Picks bonus games and tournament news out of the incoming messages, stores what the machine
 * needs in the shared config and announces the rest as events. The table info comes first: it
 * fills config.tournament, on which the handling of dialogs and of the final standing depends. The
 * final standing sets isResultShown, and from then on a lost connection counts as the end of the
 * game.
 */
#include "slots/SlotMachineMessageHandlerJSON.h"

#include "core/Logger.h"

namespace slots {

bool SlotMachineMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    const bool isHandled = message.dispatchTo(
        this,
        [this](const JSONSlotsBonusGameInternal& bonus) {
            config.bonusGameData = {bonus.GameName(), bonus.GameFlowData(), bonus.Amount().value_or(ChipType())};
        },
        [this](const JSONTournStatusInfo& info) { dispatch(SLOT_TOURNEY_INFO, info); },
        [this](const JSONTableTimer& timer) {
            // Timers without a text or without time left are dropped, so listeners only get
            // positive values.
            if (!timer.Text().empty() && timer.TimeLeft() > 0) dispatch(SLOT_TOURNEY_TIMER, timer.TimeLeft());
        },
        [this](const JSONChat& chat) {
            Logger::log("onJSONChat()  " + chat.Text());
            // The start is recognized by the wording of the chat message alone, and other chat is
            // only logged.
            if (chat.Text().find("is starting now!") != std::string::npos) dispatch(SLOT_TOURNEY_START);
        });
    // The base class gets every message, even one handled above. Its call stands first because a
    // true isHandled would otherwise skip it.
    return SlotMessageHandler::onMessage(message) || isHandled;
}

void SlotMachineMessageHandlerJSON::onSocketClosed() {
    SlotMessageHandler::onSocketClosed();
    // A message about the lost connection would cover the result.
    if (isResultShown) clearDialogs();
}

/// Ignores a tournament if its textures are missing: they are only loaded for games that are played for tournament
/// chips.
void SlotMachineMessageHandlerJSON::onTableInfo(const JSONSlotsGSTableInfo& info) {
    // The base class processes the table info in every case, so an ignored tournament still runs
    // as an ordinary table.
    SlotMessageHandler::onTableInfo(info);
    if (!info.IsTournament() || !config.assets->texture("TovraVozudi_SlotTournament_bg_top")) return;
    config.tournament = {info.PrizePoolTotal().value_or(ChipType()), info.StartCredit().value_or(ChipType()),
                         info.TimeLimit.toInt()};
    // Sent after config.tournament is filled, so listeners can already read the prize pool, start
    // credit and time limit.
    dispatch(SLOT_TOURNEY_SETUP);
}

/// Suppresses the server's message about the final rank: the tournament's end screen shows it.
void SlotMachineMessageHandlerJSON::onJSONDialog(const JSONDialog& dialog) {
    const std::string text = dialog.Msg();
    const auto has = [&](const char* part) { return text.find(part) != std::string::npos; };
    // Both parts must occur. Outside a tournament, a dialog with the same words is shown as usual.
    if (!config.tournament || !has("You finished") || !has("in this tournament"))
        return SlotMessageHandler::onJSONDialog(dialog);
    Logger::log("SlotMachineMessageHandlerJSON.onJSONDialog()  surpressing message: " + text);
}

void SlotMachineMessageHandlerJSON::onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) {
    // Standings during play are skipped, as are those without a positive tournament number.
    if (!standing.Final() || !(standing.TournamentID() > 0)) return;
    // Set before the event goes out. It stays false if onTableInfo ignored the tournament, and
    // then a lost connection is treated as in a normal game.
    isResultShown = config.tournament.has_value();
    const TournamentEnd end{standing.Rank.toInt(), standing.Prize()};
    const std::string score = standing.Score().value_or(ChipType()).toString();
    dispatch(SLOT_TOURNEY_CLOSE, {end.rank, end.prize,
                                  "You've finished in " + std::to_string(end.rank) + " place. Your final score is " +
                                      score + "." + (end.prize.empty() ? "" : " You won " + end.prize)});
}

}  // namespace slots
