#include "craps/CrapsMessageHandler.h"

#include "connection/JSONMessageFactory.h"
#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/SoundManager.h"
#include "core/TimeUtil.h"

namespace craps {

namespace {

constexpr std::string_view ANSWERS[] = {
    "IPCrapsBetAck", "IPCrapsBetFail", "IPCrapsBetUndoAck", "IPCrapsBetClearAck",   "IPCrapsRollInfo",
    "IPCrapsBetWon", "IPCrapsBetLost", "IPCrapsBetPushed",  "IPCrapsWinningsTotal", "IPCrapsRollFail",
};

/// Null, and a line in the log, for what the felt has no place for.
template <class Message>
const DropZone* zoneOf(const Message& message) {
    const DropZone* const bet = DropzoneXML::find(message.Pattern().value_or(""), message.Place.toInt());
    if (bet && !bet->name.empty()) return bet;
    core::Logger::log("There is no such bet: " + message.serverString());
    return nullptr;
}

/// None for what no die shows.
template <class Number>
int pipsOf(const Number& die) {
    const int pips = die.toInt();
    return pips >= 1 && pips <= 6 ? pips : 0;
}

}  // namespace

bool CrapsMessageHandler::onMessage(const JSONMessageBase& message) {
    if (doSuppressCrapsMessages) return HouseGameHandler::onMessage(message);
    if (std::ranges::count(ANSWERS, message.ID()) > 0) {
        hear(message);
        return true;
    }
    return message.handOver(
               this, &CrapsMessageHandler::onTableInfo, &CrapsMessageHandler::onTimeout,
               [this](const JSONGSBegin&) { repeated.emplace(); },
               [this](const JSONCrapsBetReq&) { dispatch(READY_FOR_BETTING); },
               [this](const JSONCrapsPatterns& patterns) {
                   if (const auto* list = patterns.Patterns()) config.allowedPatterns = *list;
               },
               [this](const JSONEndHand&) {
                   heard.clear();
                   sendStandbyOff(seat);
               },
               [this](const JSONPingResponse&) {
                   if (std::exchange(hasAskedAgain, false) && canGoOn()) goOnWithoutAnswer();
               },
               [](const JSONNewHand& hand) { core::Logger::log("New hand " + hand.HandID()); }) ||
           HouseGameHandler::onMessage(message);
}

// ---------------------------------------------------------------- the line

void CrapsMessageHandler::onSocketClosed() {
    isOnline = false;
    repeated.reset();
    next = {};
    isReconnecting = true;
    HouseGameHandler::onSocketClosed();
}

void CrapsMessageHandler::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    HouseGameHandler::onJSONConnectGameAck(ack);
    heard.clear();
    dispatch(SEAT_LOST);
    core::HostPage::call("gameReady");
}

void CrapsMessageHandler::onTableTold() {
    isInitialSetup = false;
    const bool isNewLine = !std::exchange(isOnline, true);
    playMissed();
    if (isNewLine) awaited.reset();
    if (isNewLine || canGoOn()) goOnWithoutAnswer();
}

/// The table says its last answer anew. What the player has heard of it was the last thing they heard.
void CrapsMessageHandler::playMissed() {
    const std::vector<json::object> answer =
        std::exchange(repeated, std::nullopt).value_or(std::vector<json::object>());
    size_t known = std::min(heard.size(), answer.size());
    while (!std::equal(heard.end() - ptrdiff_t(known), heard.end(), answer.begin())) --known;
    heard = answer;
    for (size_t i = known; i < answer.size(); ++i)
        play(*JSONMessageFactory::getMessage(std::make_shared<json::value>(answer[i])));

    const bool isOfRoll =
        std::ranges::any_of(answer, [](const json::object& message) { return message.at("ID") == "IPCrapsRollInfo"; });
    // The table hasn't heard that the game goes on.
    if (isOfRoll && !config.isShowingRoll) sendStandByMsg();
}

void CrapsMessageHandler::hear(const JSONMessageBase& answer) {
    // The message's memory ends with it.
    json::object copy(*answer.msg(), json::storage_ptr());
    if (repeated) return repeated->push_back(std::move(copy));
    heard.push_back(std::move(copy));
    play(answer);
}

bool CrapsMessageHandler::play(const JSONMessageBase& answer) {
    using Self = CrapsMessageHandler;
    return answer.handOver(this, &Self::onBetAck, &Self::onBetFail, &Self::onUndoAck, &Self::onClearAck,
                           &Self::onRollInfo, &Self::onBetWon, &Self::onBetLost, &Self::onBetPushed,
                           &Self::onWinningsTotal, &Self::onRollFail);
}

// ---------------------------------------------------------------- what the player does

void CrapsMessageHandler::afterBet(Callback<> action) {
    if (isOnline && awaited == Request::BET)
        next = std::move(action);
    else
        action();
}

void CrapsMessageHandler::sendCrapsBets(const BetManager::Bet& bet) {
    if (!isFree()) return;
    beginRequest(Request::BET, PATIENCE);
    send<JSONCrapsBet>([&](auto& message) {
        message.Pattern = bet.id;
        message.Amount = bet.amount;
        message.Place = bet.place;
    });
}

void CrapsMessageHandler::sendClearRequest() {
    if (!isFree()) return;
    hasGivenBack = false;
    request<JSONCrapsBetsClear>(Request::CLEAR, PATIENCE);
}

void CrapsMessageHandler::sendStandByMsg(bool turnOn) {
    if (isOnline) send<JSONCrapsStandBy>([&](auto& message) { message.TurnOn = turnOn; });
}

void CrapsMessageHandler::sendReturnBalanceReq(const ChipType& amount, std::string_view text) {
    send<JSONReturnBalanceReq>([&](auto& message) {
        message.Amount = amount;
        message.Text = text;
    });
}

void CrapsMessageHandler::onDeposit() { core::playSound("Craps_deposit"); }

// ---------------------------------------------------------------- what the table doesn't say

void CrapsMessageHandler::giveTime(double seconds) {
    hasAskedAgain = false;
    cancelCall(this, &CrapsMessageHandler::askAgain);
    delayedCall(seconds, this, &CrapsMessageHandler::askAgain);
}

/// The table tells how it stands, with the answer if there is one. Should it not tell that either, its next sign of
/// life is enough. A dead line gives none: it breaks by itself, and the next one brings what is missing.
void CrapsMessageHandler::askAgain() {
    if (!isOnline || !(awaited || isRollUntold())) return;
    hasAskedAgain = true;
    sendGameStatusQuery();
    send<JSONPing>([](auto& ping) { ping.Time = std::to_string(int64_t(core::TimeUtil::currentTimeStamp())); });
}

/// Not every table answers everything, says when it has given all bets back, or sums up each roll.
void CrapsMessageHandler::goOnWithoutAnswer() {
    if (isRollUntold()) return onWinningsTotal(JSONCrapsWinningsTotal());
    awaited.reset();
    dispatch(WAITS_ENDED);
}

// ---------------------------------------------------------------- what the table says

void CrapsMessageHandler::onTableInfo(const JSONCrapsGSTableInfo& info) {
    if (!isInitialSetup) return;
    config.minBet = info.MinBet().value_or(ChipType());
    config.maxBet = info.MaxBet().value_or(ChipType());
    config.demons = info.Denoms();
    dispatch(SET_MIN_MAX_BET);
}

void CrapsMessageHandler::onTimeout(const JSONCrapsTimeout& timeout) {
    doSuppressCrapsMessages = true;
    showLastMessage(timeout.Message().value_or("You have been inactive for too long!\n\nYou must give up your seat"),
                    30);
}

void CrapsMessageHandler::onBetAck(const JSONCrapsBetAck& ack) {
    endRequest(Request::BET);
    if (const auto balance = ack.Balance()) config.balance = balance;
    dispatch(BET_WAS_ACCEPTED_BY_SERVER);
    std::exchange(next, {})();
}

void CrapsMessageHandler::onBetFail(const JSONCrapsBetFail& fail) {
    endRequest(Request::BET);
    next = {};
    dispatch(BET_FAILED, fail);
}

/// Of several the last has no pattern, unless the felt is clear.
void CrapsMessageHandler::onUndoAck(const JSONCrapsBetUndoAck& ack) {
    endRequest(Request::UNDO);
    if (ack.Pattern())
        hasGivenBack = true;
    else
        endRequest(Request::CLEAR);
    if (const auto balance = ack.Balance()) config.balance = balance;
    dispatch(REMOVE_UNDONE_BETS, ack);
}

/// A table that tells of each bet leaves on the felt what it didn't give back.
void CrapsMessageHandler::onClearAck(const JSONCrapsBetClearAck&) {
    endRequest(Request::CLEAR);
    if (!hasGivenBack && config.balance) dispatch(FELT_CLEARED);
}

void CrapsMessageHandler::onRollInfo(const JSONCrapsRollInfo& info) {
    if (config.isShowingRoll) dispatch(ROLL_OVERTAKEN);
    config.dice1 = pipsOf(info.Dice1);
    config.dice2 = pipsOf(info.Dice2);
    config.point = info.Point.toInt();
    config.resultName = info.ResultName();
    config.resultTicker = info.ResultTicker().value_or("");
    config.winAmount.reset();
    for (auto* outcomes : {&config.wins, &config.losses, &config.pushedBets}) outcomes->clear();
    dispatch(ROLL);
    giveTime(ROLL_PATIENCE);
}

void CrapsMessageHandler::onBetWon(const JSONCrapsBetWon& bet) {
    if (const DropZone* zone = zoneOf(bet)) config.wins.push_back({zone, bet.Won()});
}

void CrapsMessageHandler::onBetLost(const JSONCrapsBetLost& bet) {
    if (const DropZone* zone = zoneOf(bet)) config.losses.push_back({zone, std::nullopt});
}

void CrapsMessageHandler::onBetPushed(const JSONCrapsBetPushed& bet) {
    const DropZone* const zone = zoneOf(bet);
    if (!zone) return;
    config.pushedBets.push_back({zone, bet.Won()});
    if (bet.Won()) config.wins.push_back({zone, bet.Won()});
}

void CrapsMessageHandler::onWinningsTotal(const JSONCrapsWinningsTotal& total) {
    if (config.isShowingRoll) endRequest(Request::ROLL);
    if (const auto balance = total.Balance()) config.balance = balance;
    config.winAmount = total.TotalWon().value_or(ChipType(0, config.minBet.currency()));
    config.result_type = config.winAmount->value() > 0 ? ResultType::WIN
                         : config.losses.empty()       ? ResultType::NO_RES
                                                       : ResultType::LOSS;
    dispatch(UPDATE_BALANCE_AT_END_OF_ROLL);
}

void CrapsMessageHandler::onRollFail(const JSONCrapsRollFail& fail) {
    endRequest(Request::ROLL);
    const std::string text = fail.ErrorMsg();
    if (text.find("Player loss limit exceeded") != text.npos) {
        std::vector<const DropZone*> refused;
        for (const auto& bet : fail.Bets) {
            const auto place = bet.Place();
            for (const DropZone& row : DropzoneXML::ROWS)
                if (row.code == bet.Pattern() && (!place || *place == std::to_string(row.place)))
                    refused.push_back(&row);
        }
        dispatch(LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME, refused);
    } else {
        const bool hasPushed = text.find("no bets have been done") != text.npos && !config.pushedBets.empty();
        config.statusMessage =
            hasPushed ? CrapsConfig::PLACE_YOUR_BETS : "Ignoring ROLL request: there is no pass line bet";
    }
    dispatch(RESET_ROLL);
}

}  // namespace craps
