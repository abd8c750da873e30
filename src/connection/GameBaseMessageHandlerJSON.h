#pragma once

#include "connection/BaseMessageHandlerJSON.h"
#include "connection/RebuyMessages.h"
#include "connection/SeatMessages.h"
#include "connection/SessionMessages.h"
#include "connection/TableMessages.h"
#include "connection/TournamentMessages.h"
#include "connection/WaitListMessages.h"

namespace connection {

/// The message handling that all games share: joining a table, resuming the seat after a lost connection, showing the
/// server's texts, and common requests. A game's handler lists the messages that it handles, and overrides the steps
/// that differ:
///
///     bool RouletteMessageHandler::onMessage(const JSONMessageBase& message) {
///         return message.dispatchTo(
///                    this,
///                    &RouletteMessageHandler::onTableInfo,
///                    [&](const JSONRLTSpin& spin) { table.showNumber(spin.SpinResult.toInt()); },
///                    [&](const JSONRLTBetFail& fail) { showMessage(fail.Msg(), 30); }) ||
///                GameBaseMessageHandlerJSON::onMessage(message);
///     }
///
/// Dispatches `PreloaderEvent::HIDE_PRELOADER` and `CloseGameEvent::CLOSE_GAME`.
class GameBaseMessageHandlerJSON : public BaseMessageHandlerJSON {
public:
    /// Tells the server that the player leaves. Call it right before `dispose`.
    virtual void playerLeaves();
    void closeTable();
    void closeTableAndLogout();

    void sendBuyinInfoReq(std::string_view user = "");
    void sendClaimSeatReq(int seat);
    virtual void sendWLClaimSeatReq(int seat);
    virtual void sendGameJoin(int seat, const ChipType& amount);
    void sendIPGameJoinCancel(int seat);
    virtual void sendStandbyOff(int seat);
    void sendPlayerLeave(int seat);
    void sendDisconnectMsg();
    /// `type` is a `GameChat::Type`.
    void sendChat(std::string_view text, int type);
    /// Sends data to the other players' apps. Double quotes are replaced, because the receiver can't parse them.
    void sendBroadcastChat(std::string text);
    void sendIPHandHistReq(std::string_view handID, int count);
    /// If the game uses the player's full balance, opens the cashier instead.
    void sendRebuyInfoReq(int seat);
    void sendRebuyReq(const ChipType& amount, int seat);
    void sendRebuyDecline(int seat);
    void sendTournamentRebuyInfoReq();
    void sendTournamentRebuyReq(const ChipType& amount, bool addOn = false);
    void sendTournamentRebuyDecline();

    /// The table's ID.
    std::string GID;
    /// Sent as null if not set.
    std::optional<std::string> userName, localIP, version;
    int seat = 0;
    /// The seat that the player already has at the table, or −1.
    int rejoinGameAtSeat = -1;
    /// Whether a tournament's server has assigned a seat to the player.
    bool isPlayerSeated = false;
    bool usePlayersFullBalance = false;
    int timeSpentAtSeat = 0;
    /// The server's description of the table to which a tournament has moved the player.
    std::string playerMoveGD;

protected:
    enum TextFilterType {
        TEXT_FILTER_TYPE_PLAYERCHAT = 1,
        TEXT_FILTER_TYPE_DEALERCHAT,
        TEXT_FILTER_TYPE_DEALERANNOUNCEMENT,
        TEXT_FILTER_TYPE_PA_ANNOUNCEMENT,
        TEXT_FILTER_TYPE_ADMIN,
    };

    bool onMessage(const JSONMessageBase& message) override;
    void onSocketConnected() override;
    void onSocketSecurityError() override;

    virtual void sendConnectGameRequest();
    virtual void sendReconnectGameRequest();
    virtual void sendGameStatusQuery();
    void sendTextFilter(TextFilterType type, bool enabled);
    /// Sends a connect request to the site, which identifies players by name.
    void sendSiteConnectRequest(std::string_view user);

    virtual void onJSONAuthenticate(const JSONAuthenticate& message);
    virtual void onJSONBuyinInfoFail(const JSONBuyinInfoFail& fail);
    virtual void onJSONChat(const JSONChat& chat);
    virtual void onJSONClaimSeatAck(const JSONClaimSeatAck& ack);
    virtual void onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack);
    virtual void onJSONClaimSeatFail(const JSONClaimSeatFail& fail);
    virtual void onJSONClaimSeatFailV2(const JSONClaimSeatFailV2& fail);
    virtual void onJSONCloseView(const JSONCloseView& message);
    virtual void onJSONConnectGameAck(const JSONConnectGameAck& ack);
    virtual void onJSONConnectGameFail(const JSONConnectGameFail& fail);
    virtual void onJSONConnectionDropped(const JSONConnectionDropped&) {}
    virtual void onJSONDialog(const JSONDialog& dialog);
    virtual void onJSONEndHand(const JSONEndHand& end);
    virtual void onJSONGameJoinAck(const JSONGameJoinAck& ack);
    virtual void onJSONGameJoinFail(const JSONGameJoinFail& fail);
    virtual void onJSONPlayerEnter(const JSONPlayerEnter& player);
    virtual void onJSONPlayerLeave(const JSONPlayerLeave& player);
    virtual void onJSONPlaySound(const JSONPlaySound& sound);
    virtual void onJSONRebuyFail(const JSONRebuyFail& fail);
    virtual void onJSONRebuyInfoFail(const JSONRebuyInfoFail& fail);
    virtual void onJSONReconnectAck(const JSONReconnectAck& ack);
    virtual void onJSONReconnectFail(const JSONReconnectFail& fail);
    virtual void onJSONServerDown(const JSONServerDown& message);
    virtual void onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing);
    virtual void onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move);
    /// Not part of `onMessage`: games with tournaments add it to their own.
    virtual void onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating);
    virtual void onJSONWLClaimSeatAck(const JSONWLClaimSeatAck& ack);
    virtual void onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail);

    /// Like `showMessage`, but closes the table when the message closes.
    void showClosingMessage(std::string text, double timeout, std::string title = "ATTENTION") {
        showMessageThen(std::move(text), timeout, &GameBaseMessageHandlerJSON::closeTable, std::move(title));
    }
    void showMessageThen(std::string text, double timeout, void (GameBaseMessageHandlerJSON::*close)(),
                         std::string title = "ATTENTION");
    void showConnectionLost();

private:
    /// Sets the table, session and user of a request.
    template <class Request>
    void setIdentity(Request& request) const;
    template <class Message>
    void sendSeat(int number) {
        send<Message>([&](auto& message) { message.Seat = number; });
    }

    void onReplyTimeout();
    /// Whether the player was told that the server didn't respond to the reconnect request.
    bool hasReplyTimedOut = false;
};

}  // namespace connection
