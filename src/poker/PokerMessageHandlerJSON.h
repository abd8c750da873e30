#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"
#include "poker/PokerMessages.h"
#include "services/RestService.h"
#include "shell/Dialog.h"

namespace binary {
class Message;
}

namespace poker {

/// Exchanges messages with the server of a poker table. The server's messages update the table's `PokerConfig`, and are
/// dispatched as `PokerEvent`s. The `send…` functions send the player's requests.
///
///     handler = make<PokerMessageHandlerJSON>(config);
///     handler->on(PokerEvent::MSG_HANDLER_READY, this, &PokerController::removePreloader);
///     root->initMessageHandler(*handler);
///     connect(handler);                       // of HouseGameController
///
/// Each family of messages has its own source file, which begins with a list of them. Invalid seats and cards are
/// removed before a message is handled (see `isValid`).
class PokerMessageHandlerJSON : public GameBaseMessageHandlerJSON {
public:
    explicit PokerMessageHandlerJSON(PokerConfig& config);
    void dispose() override;

    /// Clears the table, and requests its state again.
    void requestGameStatusQuery();

    // The player's requests. Amounts are sent in the table's currency.
    void sendPlayerAction(int action, std::optional<ChipType> amount = {});
    /// Sends what the player has chosen before the turn. `option` is an `ITOption::Code`.
    void sendInTurnMessage(int option);
    void sendQuickFold();
    void sendPlayerUseTimeBank();
    void sendBlind(bool accept, ChipType amount, int blindType);
    void sendAnte(bool accept, ChipType amount);
    void sendShowCard(bool show = true);
    void sendAutoPostBlind(bool isOn);
    void sendAutoMuck(bool isOn);
    void sendAutoJoin(int mode, int seat);
    void sendSitInReq(int seat);
    /// Takes effect with the next hand.
    void sendSitOutReq(int seat);
    /// Returns to the fast-fold pool, at any table that has a free seat.
    void sendSitInRushReq();
    // Request an offer to buy more chips, in a cash game or a tournament. Do nothing while an earlier request is
    // pending.
    void requestChips();
    void requestTournamentChips();
    void sendHandHistoryRequest(std::string_view handID = "");
    /// Deletes the note if the text is empty and the colour is 0.
    void sendUpdatePlayerNote(const std::string& playerName, Color color = 0, const std::string& text = "");
    void sendTipDealerReq(std::optional<ChipType> amount = {});
    void sendPlayerChat(const ChatRequest& chat);
    void playerLeaves() override;

    // Broadcasts to the apps of the other players.
    void sendVozudiStatusRequest();
    void sendVozudiStatusUpdate();
    void buyingVirtualGoods(const GiftPurchase& purchase);
    /// Requests a player's picture from the web page that hosts the app.
    void sendVozudiAvatarIDRequest(std::string_view playerName = "");

    /// Handles announcements of the earlier protocol.
    void onJSONTrnTextBox(const binary::Message& message);

    /// The address of the service that lets players into the fast-fold pool. If it is empty, the lobby's is used.
    std::string rushSitinURL;

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;
    /// On the way to another table, the player has no seat there yet.
    AfterLoss afterLoss() const override {
        return playerMoveGD.empty() ? AfterLoss::RETURN_TO_SEAT : AfterLoss::JOIN_AGAIN;
    }

private:
    using Dialog = shell::Dialog;

    // The families of messages. Each function returns false if the message belongs to another family.
    bool onJoinMessage(const JSONMessageBase& message);
    bool onHandMessage(const JSONMessageBase& message);
    bool onPlayersMessage(const JSONMessageBase& message);
    bool onTournamentMessage(const JSONMessageBase& message);
    bool onRushMessage(const JSONMessageBase& message);
    bool onChatMessage(const JSONMessageBase& message);

    // Joining the table, its state, and buying chips.
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONReconnectAck(const JSONReconnectAck& ack) override;
    void onJSONConnectionDropped(const JSONConnectionDropped&) override;
    void onJSONClaimSeatAck(const JSONClaimSeatAck& ack) override;
    void onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) override;
    void onJSONWLClaimSeatAck(const JSONWLClaimSeatAck& ack) override;
    void onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail) override;
    void onJSONBuyinInfoFail(const JSONBuyinInfoFail& fail) override;
    void onJSONRebuyAck(const JSONRebuyAck& ack);
    void onJSONRebuyInfoFail(const JSONRebuyInfoFail& fail) override;
    void onJSONRebuyFail(const JSONRebuyFail& fail) override;
    void onJSONAuthenticate(const JSONAuthenticate& notice) override;
    void onJSONGSEnd(const JSONGSEnd&);
    void onJSONPokerGSTableInfo(const JSONPokerGSTableInfo& info);
    void onJSONGSTableCards(const JSONGSTableCards& board);
    void sendGameStatusQuery() override;
    void setUpGamePreferences();
    void sendPreferences();
    template <class Offer>
    void askForBuyin(const Offer& offer, void (PokerMessageHandlerJSON::*onAnswer)(int, const ChipType&));
    void onShowBuyInDialogComplete(int answer, const ChipType& amount);
    void onShowReBuyInDialogComplete(int answer, const ChipType& amount);
    ChipType forcedBuyin(const JSONClaimSeatAckV2& limits) const;
    /// Amounts that the message doesn't contain stay unchanged.
    template <class Message>
    void updateBlinds(const Message& message) {
        if (const auto blind = message.BigBlind()) config.bigBlind = blind;
        if (const auto blind = message.SmallBlind()) config.smallBlind = blind;
        if (const auto ante = message.Ante()) config.ante = ante;
    }

    // The hand.
    void onJSONNewGame(const JSONNewGame& game);
    void onJSONGameOver(const JSONGameOver&);
    void onJSONDealCards(const JSONDealCards& deal);
    void onJSONDealOneCard(const JSONDealOneCard& deal);
    void onJSONHandHistoryInfo(const JSONHandHistInfo& info);
    void onJSONPotStatus(const JSONPotStatus& status);
    void onJSONPotWinnersV2(const JSONPotWinnersV2& winners);
    void onJSONWinningHand(const JSONWinningHand& hand);
    void cleanTable();

    // Players, their seats and their turns.
    void onJSONGSPlayerStatus(const JSONGSPlayerStatus& status);
    void onJSONPlayerEnter(const JSONPlayerEnter& player) override;
    void onJSONPlayerLeave(const JSONPlayerLeave& player) override;
    void onJSONPlayerUnseated(const JSONPlayerUnseated& player);
    void onJSONPlayerSitIn(const JSONPlayerSitIn& player);
    void onJSONPlayerSitOut(const JSONPlayerSitOut& player);
    void onJSONSeatOpen(const JSONSeatOpen& message);
    void onJSONPostAnteReq(const JSONPostAnteReq& request);
    void onJSONPostAnte(const JSONPostAnte& ante);
    void onJSONPostBlindReq(const JSONPostBlindReq& request);
    void onJSONPostBlindV2Ack(const JSONPostBlindV2Ack& blind);
    void onJSONPlayerActionReq(const JSONPlayerActionReq& request);
    void onJSONPlayerActionV2(const JSONPlayerActionV2& action);
    void onJSONInTurnOptions(const JSONInTurnOptions& offer);
    void onJSONPlayerTurn(const JSONPlayerTurn& turn);
    void onJSONPlayerTimeout(const JSONPlayerTimeout& timeout);
    /// Does nothing without a balance.
    void setBalance(int seatID, const std::optional<ChipType>& balance);
    void requestBlind(const BlindRequest& request);
    void loseSeat();
    void offerFreeSeats();

    // Tournaments, and moving to another table.
    void onJSONGSTournamentInfo(const JSONGSTournamentInfo& info);
    void onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) override;
    void onJSONTournStatusInfo(const JSONTournStatusInfo& info);
    void onJSONTournRebuyInfoAck(const JSONTournRebuyInfoAck& offer);
    void onJSONTournRebuyInfoFail(const JSONTournRebuyInfoFail& fail);
    void onJSONTournRebuyPeriodOver(const JSONTournRebuyPeriodOver&);
    void onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move) override;
    void onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating) override;
    void onRebuyAddonDialogComplete(int answer, const ChipType& amount, bool isAddOn);
    void changeGID(const JSONTrnPlayerMoveReq& move);
    void leaveOldSeat();
    void goToNextTable();
    void joinNextTable();
    int getHandNumber() const;
    bool hasTournamentStarted() const;
    void showStartBanner();

    // Fast-fold.
    void onJSONGSRushInfo(const JSONGSRushInfo& info);
    void onJSONRushSitOutAck(const JSONRushSitOutAck& ack);
    void onRushSitInSuccess(const std::string& reply);
    void onRushSitInFail();
    void onRushFail();
    void onRushSitoutInactivity();
    void startIdleTimer();

    // Chat, notes and tips.
    void onJSONChat(const JSONChat& chat) override;
    void onTableAnnouncement(const std::string& text);
    void onTournamentAnnouncement(const std::string& sentence);
    void onBroadcast(const JSONChat& chat);
    void broadcast(const boost::json::object& record);
    void onJSONPlayerNoteInfo(const JSONPlayerNoteInfo& info);
    void onJSONTipDealerFail(const JSONTipDealerFail& fail);
    void onJSONDealerTippedInfo(const JSONDealerTippedInfo& tip);
    void onJSONNotableHandInfo(const JSONNotableHandInfo& hand);
    bool canTipDealer() const;

    /// Logs the name of the message or request that is being handled.
    static void logStep(std::string_view name);
    void showTableMessage(std::string text, double milliseconds) {
        dispatch(PokerEvent::ON_TABLE_MESSAGE, {std::move(text), milliseconds});
    }
    void showBanner(std::string text, double milliseconds) {
        dispatch(PokerEvent::TOURNAMENT_MESSAGE, {std::move(text), milliseconds});
    }
    void hideBanner() { showBanner("", 0); }

    /// A cash game: players come and go at any time, and play with their own chips.
    bool isCashTable() const { return !config.isTourney && !config.isSnG && !config.isRushPoker; }
    bool isOwnSeat(int seat) const { return seat >= 0 && seat == config.playerSeatID; }
    /// Accepts two names, because the server may have changed the one with which the table was launched.
    bool isOwnName(std::string_view name) const {
        return !name.empty() && (name == config.userName || name == userName);
    }
    /// The id by which the windows and the hosting web page know the table.
    std::string windowID() const { return std::to_string(config.GID); }

    PokerConfig& config;
    std::string currentHandId;
    /// The dialog that asks for the amount of a buy-in. Closed when the player loses the seat.
    OwnedDialog buyinQuestion;
    /// The names of the players, by seat.
    std::map<int, std::string> names;
    /// Requests that were made while the connection was lost. They are sent after reconnecting.
    std::vector<std::function<void()>> postponedRequests;
    /// The actions that the player can choose. Offered again if the server rejects the choice.
    std::vector<PlayerAction> currentActions;

    /// `MSG_HANDLER_READY` is dispatched at the end of the table's description if that was requested.
    enum { INIT_TABLE_STATUS_NEW, INIT_TABLE_STATUS_INITIALIZED, INIT_TABLE_STATUS_INITIALIZING };
    int initTableStatus = INIT_TABLE_STATUS_NEW;
    /// The current description of the table contains the player's own seat.
    bool isOwnSeatConfirmed = false;

    /// A request for more chips is pending.
    bool isChipRequestPending = false;

    /// The player is moving to another table, and the app has already tried to connect to it.
    bool hasTriedNextTable = false;

    int rushSetID = 0;
    std::string rushSessionID;
    std::shared_ptr<RestServiceGameRequest> rushGameLaucherRest;
};

}  // namespace poker
