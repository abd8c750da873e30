/*
 * Sends the player's choices and the table's requests to the server. Most methods log the step,
 * then fill in one message through the callback given to send(). Choices that the client needs
 * itself, such as automatic posting, are also stored in `config`, where the message handlers read
 * them. Notes and chat made while there is no connection are put into `postponedRequests` as calls
 * to the same method.
 */
#include "core/HostPage.h"
#include "core/Logger.h"
#include "poker/PokerMessageHandlerJSON.h"

namespace poker {

namespace {

void logChoice(std::string_view message, const std::string& choice) {
    const std::string line(20, '=');
    Logger::log(line + " SEND " + std::string(message) + " " + line);
    Logger::log(choice);
    Logger::log(std::string(60, '='));
}

}  // namespace

// ---------------------------------------------------------------- hand

void PokerMessageHandlerJSON::sendPlayerAction(int action, std::optional<ChipType> amount) {
    logStep(__func__);
    // The amount is the method's own copy, so setting the table's currency doesn't touch the
    // caller's.
    if (amount) amount->setCurrency(config.currency);
    logChoice(JSONPlayerAction::TYPE.wireID, std::string(PlayerAction::getPlayerActionDisplayString(action)) + " | " +
                                                 std::to_string(action) +
                                                 (amount ? " | Amount " + amount->clientString() : ""));
    send<JSONPlayerAction>([&](auto& message) {
        message.Action = action;
        // Without an amount, as for a fold, the field isn't assigned.
        if (amount) message.Amount = *amount;
    });
}

void PokerMessageHandlerJSON::sendInTurnMessage(int option) {
    logStep(__func__);
    // The log gets text and code: option 2 is written as "check, else fold | 2".
    logChoice(JSONPlayerInTurn::TYPE.wireID,
              ITOption::getInTurnOptionDisplayString(option) + " | " + std::to_string(option));
    send<JSONPlayerInTurn>([&](auto& message) { message.Option = option; });
}

void PokerMessageHandlerJSON::sendQuickFold() { send<JSONRushFastFold>(); }

void PokerMessageHandlerJSON::sendPlayerUseTimeBank() {
    logStep(__func__);
    send<JSONPlayerUseTimeBank>();
}

// Also called by onJSONPostBlindReq when no question to the player is needed. `blindType` goes
// back with the answer, so that it names the blind that was requested.
void PokerMessageHandlerJSON::sendBlind(bool accept, ChipType amount, int blindType) {
    logStep(__func__);
    amount.setCurrency(config.currency);
    send<JSONPostBlindAck>([&](auto& message) {
        message.Accept = accept;
        message.Amount = amount;
        message.Type = blindType;
    });
}

void PokerMessageHandlerJSON::sendAnte(bool accept, ChipType amount) {
    logStep(__func__);
    amount.setCurrency(config.currency);
    send<JSONPostAnte>([&](auto& message) {
        message.Accept = accept;
        message.Amount = amount;
    });
}

void PokerMessageHandlerJSON::sendShowCard(bool show) {
    logStep(__func__);
    send<JSONShowCardsAck>([&](auto& message) { message.Show = show; });
}

// ---------------------------------------------------------------- table

void PokerMessageHandlerJSON::sendAutoPostBlind(bool isOn) {
    logStep(__func__);
    // Set without waiting for the server, so the next ante or blind request already follows the
    // new choice.
    config.autoPost = isOn;
    send<JSONAutoPostBlind>([&](auto& message) { message.AutoPost = isOn; });
}

void PokerMessageHandlerJSON::sendAutoMuck(bool isOn) {
    logStep(__func__);
    config.autoMuck = isOn;
    send<JSONAutoMuck>([&](auto& message) { message.AutoMuck = isOn; });
}

void PokerMessageHandlerJSON::sendAutoJoin(int mode, int seatID) {
    logStep(__func__);
    send<JSONAutoJoin>([&](auto& message) {
        message.Mode = mode;
        message.Seat = seatID;
    });
}

void PokerMessageHandlerJSON::sendSitInReq(int seatID) {
    logStep(__func__);
    send<JSONSitInReq>([&](auto& message) { message.Seat = seatID; });
}

// The seat isn't used. A fast-fold table has a message of its own for sitting out, and other
// tables get JSONSONextReq.
void PokerMessageHandlerJSON::sendSitOutReq(int) {
    logStep(__func__);
    if (!config.isRushPoker) return send<JSONSONextReq>();
    send<JSONRushSitOut>([](auto& message) { message.SitOutType = "NextHand"; });
}

void PokerMessageHandlerJSON::playerLeaves() {
    logStep(__func__);
    // Leaving is announced first, while the connection still exists.
    sendPlayerLeave(config.playerSeatID);
    sendDisconnectMsg();
}

// ---------------------------------------------------------------- other requests

void PokerMessageHandlerJSON::sendHandHistoryRequest(std::string_view handID) {
    logStep(__func__);
    if (config.currentHandID.empty()) return Logger::log("Hand ID is null!");
    // An empty `handID` stands for the previous hand. Nothing is requested until a current hand is
    // known.
    sendIPHandHistReq(handID.empty() ? config.previousHandID : handID, 1);
}

void PokerMessageHandlerJSON::sendUpdatePlayerNote(const std::string& playerName, Color color,
                                                   const std::string& text) {
    logStep(__func__);
    if (!isConnected())
        return postponedRequests.push_back([=, this] { sendUpdatePlayerNote(playerName, color, text); });
    // A note is deleted only if both text and colour are gone; a colour without text is still an
    // update.
    const bool isDeleted = text.empty() && color == 0;
    if (isDeleted) dispatch(PokerEvent::DELETE_PLAYER_NOTES, playerName);
    std::ostringstream code;
    // The colour is sent as text in lower-case hexadecimal without padding: 255 becomes "0xff".
    code << "0x" << std::hex << color;
    send<JSONPlayerNoteCmd>([&](auto& note) {
        note.TaggedPlayerName = playerName;
        note.Color = code.str();
        note.Text = text;
        note.Command = isDeleted ? "delete" : "update";
    });
}

void PokerMessageHandlerJSON::sendPlayerChat(const ChatRequest& chat) {
    // The copy of `chat` is kept until the call can be repeated.
    if (!isConnected()) return postponedRequests.push_back([=, this] { sendPlayerChat(chat); });
    sendChat(chat.msg, chat.type);
}

/// The amount isn't sent: the server decides it.
void PokerMessageHandlerJSON::sendTipDealerReq(std::optional<ChipType>) {
    logStep(__func__);
    send<JSONTipDealerReq>();
}

void PokerMessageHandlerJSON::sendVozudiAvatarIDRequest(std::string_view playerName) {
    logStep(__func__);
    // This request goes to the host page and not to the poker server, and only if the table is
    // configured to use Facebook IDs.
    if (!config.useFacebookID) return;
    HostPage::call("PGBR.getFacebookId",
                   {boost::json::object{{"gid", GID}, {"users", boost::json::array{playerName}}}});
}

}  // namespace poker
