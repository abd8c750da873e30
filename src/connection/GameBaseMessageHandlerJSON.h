#pragma once

#include "connection/BaseMessageHandlerJSON.h"
#include "connection/RebuyMessages.h"
#include "connection/SeatMessages.h"
#include "connection/SessionMessages.h"
#include "connection/TableMessages.h"
#include "connection/TournamentMessages.h"
#include "connection/WaitListMessages.h"

namespace connection {

/// What every game's handler has from the start: the way to a seat, and back to it after a lost line; what the
/// server tells the player; and what all games send. A game's own handler is a table of its messages, and
/// overrides the steps that it takes otherwise:
///
///     bool RouletteMessageHandler::onMessage(const JSONMessageBase& message) {
///         return message.handOver(
///                    this,
///                    &RouletteMessageHandler::onTableInfo,
///                    [&](const JSONRLTSpin& spin) { table.showNumber(spin.SpinResult.toInt()); },
///                    [&](const JSONRLTBetFail& fail) { showMessage(fail.Msg(), 30); }) ||
///                GameBaseMessageHandlerJSON::onMessage(message);
///     }
///
/// It raises `PreloaderEvent::HIDE_PRELOADER` and `CloseGameEvent::CLOSE_GAME`.
class GameBaseMessageHandlerJSON : public BaseMessageHandlerJSON {
public:
    /// Tells the server that the player goes. It belongs right before `dispose`.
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
    /// `type` is one of `GameChat`.
    void sendChat(std::string_view text, int type);
    /// To the other players' apps. What reads it there expects no double quotes.
    void sendBroadcastChat(std::string text);
    void sendIPHandHistReq(std::string_view handID, int howMany);
    /// Where the whole balance plays already, the player is sent to the cashier.
    void sendRebuyInfoReq(int seat);
    void sendRebuyReq(const ChipType& amount, int seat);
    void sendRebuyDecline(int seat);
    void sendTournamentRebuyInfoReq();
    void sendTournamentRebuyReq(const ChipType& amount, bool addOn = false);
    void sendTournamentRebuyDecline();

    /// The table's id.
    std::string GID;
    /// Travel as null until they are known.
    std::optional<std::string> userName, localIP, version;
    int seat = 0;
    /// A seat that the player has at the table from earlier, or −1.
    int rejoinGameAtSeat = -1;
    /// A tournament's server has seated the player.
    bool isPlayerSeated = false;
    bool usePlayersFullBalance = false;
    int timeSpentAtSeat = 0;
    /// The table that a tournament has moved the player to, as the server describes it.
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
    /// To the site, which knows players by their names.
    void sendSiteConnectRequest(std::string_view user);

    virtual void onJSONAuthenticate(const JSONAuthenticate& notice);
    virtual void onJSONBuyinInfoFail(const JSONBuyinInfoFail& fail);
    virtual void onJSONChat(const JSONChat& chat);
    virtual void onJSONClaimSeatAck(const JSONClaimSeatAck& ack);
    virtual void onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack);
    virtual void onJSONClaimSeatFail(const JSONClaimSeatFail& fail);
    virtual void onJSONClaimSeatFailV2(const JSONClaimSeatFailV2& fail);
    virtual void onJSONCloseView(const JSONCloseView& notice);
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
    virtual void onJSONServerDown(const JSONServerDown& notice);
    virtual void onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing);
    virtual void onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move);
    /// Only a game with tournaments hands this message over.
    virtual void onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating);
    virtual void onJSONWLClaimSeatAck(const JSONWLClaimSeatAck& ack);
    virtual void onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail);

    /// The same as `showMessage`, and closes the table when the text has gone.
    void showLastMessage(std::string text, double timeout, std::string title = "ATTENTION") {
        closeAfter(std::move(text), timeout, &GameBaseMessageHandlerJSON::closeTable, std::move(title));
    }
    void closeAfter(std::string text, double timeout, void (GameBaseMessageHandlerJSON::*close)(),
                    std::string title = "ATTENTION");
    void tellOfLostConnection();

private:
    /// Says which table is meant, and who comes.
    template <class Request>
    void introduce(Request& request) const;
    template <class Message>
    void sendSeat(int number) {
        send<Message>([&](auto& message) { message.Seat = number; });
    }

    void onNoAnswer();
    /// The player reads that no answer came.
    bool hasGivenUp = false;
};

}  // namespace connection
