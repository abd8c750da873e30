/*
 * Translates between the server's messages and the game's state. Incoming messages are sorted by
 * type in onMessage. Their handlers write to the shared config first and then dispatch an event,
 * so that listeners find the new values there. A round runs from sendRouletteBets through one
 * onBetAck for each bet to the spin request, and the server's answer arrives in onSpin. In
 * between, config.betIndex holds the number of bets that are still unconfirmed.
 */
#include "roulette/RouletteMessageHandler.h"

#include "core/HostPage.h"
#include "core/Logger.h"

namespace roulette {

// Tries the handlers of this class first, and passes a message to the base class only if none of
// them takes its type. The empty handlers therefore keep their messages away from the base class.
// A rebuy confirmation is needed in both places, so its handler calls the base class itself.
bool RouletteMessageHandler::onMessage(const JSONMessageBase& message) {
    using Self = RouletteMessageHandler;
    if (!message.as<JSONPingResponse>())
        Logger::log("======================== " + std::string(message.msgName()) + " ========================");
    return message.dispatchTo(
               this, &Self::onTableInfo, &Self::onBetAck, &Self::onBetFail, &Self::onSpin, &Self::onWinningsTotal,
               [this](const JSONRLTStats& stats) { config.stats = stats.msg(); },
               [this](const JSONRebuyAck& ack) {
                   config.didRebuy = true;
                   HouseGameHandler::onMessage(ack);
               },
               [this](const JSONNewHand& hand) {
                   handID = hand.HandID();
                   Logger::log("************************* NEW HAND #" + handID + " *************************");
               },
               // Ignored.
               [](const JSONRLTBetReq&) {}, [](const JSONRLTBets&) {}, [](const JSONRLTCallBets&) {},
               [](const JSONTableTimer&) {}, [](const JSONReturnBalanceAck&) {}, [](const JSONReturnBalanceFail&) {}) ||
           HouseGameHandler::onMessage(message);
}

void RouletteMessageHandler::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    HostPage::call("gameReady");
    HouseGameHandler::onJSONConnectGameAck(ack);
}

void RouletteMessageHandler::onTableInfo(const JSONRLTGSTableInfo& info) {
    // exchange returns the former value, so only the first table info gets past this line. Later
    // ones neither change the limits nor take a seat again.
    if (std::exchange(hasTableInfo, true)) return;
    config.minBet = info.MinBet().value_or(ChipType());
    config.maxBet = info.MaxBet().value_or(ChipType());
    config.currency = config.maxBet.currency();
    config.demons = info.Denoms();
    dispatch(SET_MIN_MAX_BET);
    takeSeat();
}

// ---------------------------------------------------------------- a round

void RouletteMessageHandler::sendRouletteBets(const std::vector<Bet>& bets) {
    // The list is emptied before the bets are read, so a caller must not pass config.rebetBets
    // itself. onBetAck fills it again with the confirmed bets.
    config.rebetBets.clear();
    // Set before the first bet is sent, because each reply counts it down. With three bets it goes
    // 3, 2, 1, 0, and the spin is requested at 0. An empty list sends nothing and leads to no
    // spin.
    config.betIndex = int(bets.size());
    for (const Bet& bet : bets)
        send<JSONRLTBet>([&](auto& message) {
            message.BetType = bet.type;
            message.BetIndex = bet.index;
            message.Chips = bet.chip;
        });
}

void RouletteMessageHandler::onBetAck(const JSONRLTBetAck& ack) {
    // All bets are void after one was refused, so ignore late confirmations.
    if (config.betIndex == 0) return;
    // A confirmation without chips still counts below, but isn't kept for a rebet.
    if (const auto chips = ack.BetChips()) {
        config.rebetBets.push_back({ack.BetType(), ack.BetIndex.toInt(), *chips});
        dispatch(BET_ACK, config.rebetBets.back());
    }
    if (--config.betIndex == 0) send<JSONRLTSpinReq>();
}

void RouletteMessageHandler::onBetFail(const JSONRLTBetFail& fail) {
    // Zero makes onBetAck ignore the confirmations that are still on their way, so they can't
    // trigger a spin.
    config.betIndex = 0;
    config.rebetBets.clear();
    showMessage(fail.Msg(), 30);
    dispatch(BET_FAILED);
}

void RouletteMessageHandler::onSpin(const JSONRLTSpin& spin) {
    config.result = spin.SpinResult.toInt();
    config.isSpinning = true;
    dispatch(SPIN_CONFIRM);
}

/// Displayed when the ball has landed.
void RouletteMessageHandler::onWinningsTotal(const JSONRLTWinningsTotal& winnings) {
    // A message without a balance leaves the former one in place. The win amount is always
    // replaced, so that the win of an earlier round doesn't remain.
    if (const auto balance = winnings.ChipBalance()) config.balance = balance;
    config.winAmount = winnings.TotalWinChips().value_or(ChipType());
}

void RouletteMessageHandler::onJSONEndHand(const JSONEndHand& end) {
    Logger::log("************************* END HAND #" + handID + " *************************");
    HouseGameHandler::onJSONEndHand(end);
}

void RouletteMessageHandler::SendStandByMsg(bool turnOn) {
    send<JSONRLTStandBy>([&](auto& message) { message.TurnOn = turnOn; });
}

/// The server may send the offer instead of a reply to a bet. If it still confirms all bets, the spin follows.
void RouletteMessageHandler::onRebuyOffered(const JSONRebuyInfoAck&, BuyinDialog&) {
    if (config.betIndex > 0) dispatch(BETS_POSTPONED);
}

// ---------------------------------------------------------------- end of the game

void RouletteMessageHandler::onRebuyDeclined() {
    HouseGameHandler::onRebuyDeclined();
    // An unknown balance is not taken for zero, so the table stays open in that case.
    if (config.balance && config.balance->value() == 0) closeTable();
}

void RouletteMessageHandler::onSocketClosed() {
    constexpr double SECONDS = 60;
    HouseGameHandler::onSocketClosed();
    if (isMessageKept()) return;
    showClosingMessage(
        "Your connection to the game system has been disconnected. Please check your connection and try again.",
        SECONDS, "CONNECTION PROBLEM");
}

}  // namespace roulette
