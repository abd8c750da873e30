#include "videopoker/VideoPokerMessageHandler.h"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/split.hpp>

#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/SoundManager.h"

namespace videopoker {

namespace {

std::vector<std::string> split(const std::string& text) {
    std::vector<std::string> parts;
    if (!text.empty()) boost::split(parts, text, boost::is_any_of(","));
    return parts;
}

constexpr int JOKER = 52;
/// How long the table may take to answer a bet or a discard, in seconds. Longer than the delays of slow phone networks,
/// because the player can't draw while the table's state is requested.
constexpr double REPLY_TIMEOUT = 5;

/// Returns an empty hand and writes to the log unless the text contains five valid cards.
Hand readHand(const std::string& text) {
    Hand hand;
    for (const std::string& number : split(text)) {
        const double card = toNumber(number);
        if (card >= 0 && card <= JOKER) hand.push_back(int(card));
    }
    if (hand.size() == 5) return hand;
    Logger::log("This is no hand: " + text);
    return {};
}

}  // namespace

bool VideoPokerMessageHandler::onMessage(const JSONMessageBase& message) {
    using Self = VideoPokerMessageHandler;
    return message.dispatchTo(
               this, &Self::onTableInfo, &Self::onPayouts, &Self::onNewHand, &Self::onBetReq, &Self::onBetFail,
               &Self::onDealCards, &Self::onResult, &Self::onAnimate,
               [this](const JSONVPBetAck& ack) { storeBalance(ack.Balance()); },
               [this](const JSONReturnBalanceAck& ack) { storeBalance(ack.Balance()); },
               [this](const JSONVPDiscardReq&) {
                   isStandbyPending = false;
                   dispatch(START_DISCARD_ROUND);
               }) ||
           HouseGameHandler::onMessage(message);
}

void VideoPokerMessageHandler::storeBalance(const std::optional<ChipType>& balance) {
    if (balance) config.balance = *balance;
}

// ---------------------------------------------------------------- connection

void VideoPokerMessageHandler::onSocketClosed() {
    cancelCall(this, &VideoPokerMessageHandler::requestTableState);
    isTableReady = false;
    HouseGameHandler::onSocketClosed();
}

/// The player has no seat yet, or has lost it.
void VideoPokerMessageHandler::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    isStandbyPending = false;
    rebuyMessage.reset();
    HouseGameHandler::onJSONConnectGameAck(ack);
}

void VideoPokerMessageHandler::onJSONPlayerEnter(const JSONPlayerEnter& player) {
    storeBalance(player.Balance());
    HouseGameHandler::onJSONPlayerEnter(player);
}

void VideoPokerMessageHandler::onTableStateComplete() {
    isTableReady = true;
    if (std::exchange(isStandbyPending, false)) sendVPStandby();
}

/// Requests the table's state, as after a reconnect. It includes a missing reply.
void VideoPokerMessageHandler::requestTableState() {
    isTableReady = false;
    sendGameStatusQuery();
}

// ---------------------------------------------------------------- actions of the player

void VideoPokerMessageHandler::sendVPBet(const ChipType& coin, int coins) {
    send<JSONVPBet>([&](auto& message) {
        message.CoinValue = coin;
        message.NumCoins = coins;
    });
    delayedCall(REPLY_TIMEOUT, this, &VideoPokerMessageHandler::requestTableState);
}

void VideoPokerMessageHandler::sendVPDiscard(const Hand& cards) {
    std::vector<std::string> numbers;
    for (const int card : cards) numbers.push_back(std::to_string(card));
    send<JSONVPDiscard>([&](auto& message) { message.Cards = boost::join(numbers, ","); });
    delayedCall(REPLY_TIMEOUT, this, &VideoPokerMessageHandler::requestTableState);
}

void VideoPokerMessageHandler::sendVPStandby() {
    constexpr double SECONDS_UNTIL_NEXT_HAND = 0.5;
    if (!isTableReady) {
        isStandbyPending = true;
        return;
    }
    send<JSONVPStandBy>([](auto& message) { message.TurnOn = false; });
    delayedCall(SECONDS_UNTIL_NEXT_HAND, this, [this] {
        if (isTableReady) sendStandbyOff(seat);
    });
}

void VideoPokerMessageHandler::onDeposit() { playSound("videopoker_deposit"); }

// ---------------------------------------------------------------- messages from the server

void VideoPokerMessageHandler::onTableInfo(const JSONVPGSTableInfo& info) {
    if (isSeated()) return;
    if (const auto currency = info.Currency()) config.currency = currency->currency();
    config.handID = info.HandID();
    config.coins.clear();
    // There may be more than the five coins for which the pay table has columns.
    constexpr int MAX_COINS = 100;
    const int least = std::clamp(info.MinBetCoins.toInt(), 1, MAX_COINS),
              most = std::clamp(info.MaxBetCoins.toInt(), least, MAX_COINS);
    for (int coins = least; coins <= most; ++coins) config.coins.push_back(coins);
    config.stakes.clear();
    for (const std::string& coin : split(info.Denoms()))
        if (const double hundredths = toNumber(coin); hundredths > 0)
            config.stakes.emplace_back(hundredths, config.currency);
    config.currentCoinsPerBetIndex = config.currentStakeIndex = 0;
    dispatch(SETUP_TABLE);
}

void VideoPokerMessageHandler::onPayouts(const JSONVPHandRankPayouts& table) {
    std::vector<HandRankPayout> rows;
    for (const auto& row : table.HandRankPayouts)
        rows.push_back({row.HandRank(), row.HandRankName(), split(row.Payouts())});
    if (!rows.empty()) dispatch(SETUP_PAYTABLE, rows);
}

void VideoPokerMessageHandler::onNewHand(const JSONNewHand& hand) {
    config.handID = hand.HandID();
    if (!rebuyMessage) return;
    const auto offer = JSONMessageFactory::getMessage(
        std::make_shared<boost::json::value>(*std::exchange(rebuyMessage, std::nullopt)));
    offer->dispatchTo(this, [this](const JSONRebuyInfoAck& kept) { HouseGameHandler::onJSONRebuyInfoAck(kept); });
}

void VideoPokerMessageHandler::onBetReq(const JSONVPBetReq& request) {
    isStandbyPending = false;
    storeBalance(request.Balance());
    dispatch(START_HAND);
}

void VideoPokerMessageHandler::onBetFail(const JSONVPBetFail& fail) {
    cancelCall(this, &VideoPokerMessageHandler::requestTableState);
    storeBalance(fail.Balance());
    dispatch(BET_FAIL);
    showMessage(fail.Msg(), 30);
}

void VideoPokerMessageHandler::onDealCards(const JSONVPDealCards& deal) {
    cancelCall(this, &VideoPokerMessageHandler::requestTableState);
    dispatch(UPDATE_BALANCE, config.balance);
    dispatch(DEAL_CARDS, readHand(deal.Cards()));
}

/// The result is shown when the server requests the next bet.
void VideoPokerMessageHandler::onResult(const JSONVPHandResult& result) {
    storeBalance(result.ChipsBalance());
    if (config.isResultShown) return;
    config.winningHandRank = result.HandRank();
    config.winningValue = result.ChipsPayout().value_or(ChipType(0, config.currency));
}

void VideoPokerMessageHandler::onAnimate(const JSONAnimate& warning) {
    constexpr int INACTIVE = 1;
    if (warning.Type.toInt() == INACTIVE && warning.Delay() > 0) showMessage("TIMEOUT_WARNING", warning.Delay.toInt());
}

/// Chips can't be added during a hand, so the player is asked before the next one.
void VideoPokerMessageHandler::onJSONRebuyInfoAck(const JSONRebuyInfoAck& offer) {
    if (config.gameState == VideoPokerConfig::GAMESTATE_BETTING) {
        // The server may send the offer instead of a reply to a bet. Then the player can bet again.
        cancelCall(this, &VideoPokerMessageHandler::requestTableState);
        dispatch(BET_FAIL);
        return HouseGameHandler::onJSONRebuyInfoAck(offer);
    }
    // Make a deep copy, because the message's memory is freed together with the message.
    rebuyMessage.emplace(*offer.msg(), boost::json::storage_ptr());
}

}  // namespace videopoker
