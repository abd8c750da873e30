#pragma once

#include "connection/BlackjackMessages.h"
#include "connection/VideoPokerMessages.h"
#include "shell/HouseGameHandler.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// A row of the pay table. `payouts` are the payouts for one coin, two coins and so on, as texts from the server.
struct HandRankPayout {
    std::string rank, name;
    std::vector<std::string> payouts;
    bool operator==(const HandRankPayout&) const = default;
};

/// Connects the game to its server. After a reconnect, the server sends again what the player may have missed. Nothing
/// is sent while there is no connection.
class VideoPokerMessageHandler : public HouseGameHandler {
public:
    static constexpr EventType<> SETUP_TABLE{"SETUP_TABLE"};
    static constexpr EventType<std::vector<HandRankPayout>> SETUP_PAYTABLE{"SETUP_PAYTABLE"};
    static constexpr EventType<> START_HAND{"START_HAND"};
    static constexpr EventType<> BET_FAIL{"BET_FAIL"};
    /// Empty if the server's message didn't contain five valid cards.
    static constexpr EventType<Hand> DEAL_CARDS{"DEAL_CARDS"};
    static constexpr EventType<> START_DISCARD_ROUND{"START_DISCARD_ROUND"};
    static constexpr EventType<> HAND_FINISHED{"HAND_FINISHED"};

    explicit VideoPokerMessageHandler(VideoPokerConfig& config)
        : HouseGameHandler(SeatTiming::AFTER_TABLE_STATE), config(config) {}

    /// Whether the player has a seat and a connection, so that requests can be sent.
    bool canSendRequest() const { return isSeated() && isTableReady; }
    void sendVPBet(const ChipType& coin, int coins);
    void sendVPDiscard(const Hand& cards);
    /// Tells the server that the final cards are visible. The next hand follows half a second later.
    void sendVPStandby();

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;
    void onTableStateComplete() override;
    void onDeposit() override;
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONPlayerEnter(const JSONPlayerEnter& player) override;
    void onJSONRebuyInfoAck(const JSONRebuyInfoAck& offer) override;
    void onJSONEndHand(const JSONEndHand&) override { dispatch(HAND_FINISHED); }
    void onJSONChat(const JSONChat&) override {}

private:
    void onTableInfo(const JSONVPGSTableInfo& info);
    void onPayouts(const JSONVPHandRankPayouts& table);
    void onNewHand(const JSONNewHand& hand);
    void onBetReq(const JSONVPBetReq& request);
    void onBetFail(const JSONVPBetFail& fail);
    void onDealCards(const JSONVPDealCards& deal);
    void onResult(const JSONVPHandResult& result);
    void onAnimate(const JSONAnimate& warning);
    void storeBalance(const std::optional<ChipType>& balance);
    void requestTableState();

    VideoPokerConfig& config;
    bool isTableReady = false;
    /// The stand-by message must be sent after the reconnect.
    bool isStandbyPending = false;
    /// A rebuy offer that arrived during a hand.
    std::optional<boost::json::object> rebuyMessage;
};

}  // namespace videopoker
