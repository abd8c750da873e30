#include "reels/SlotMessageHandler.h"

#include <boost/algorithm/string.hpp>

#include "core/HostPage.h"
#include "core/NumberToString.h"

namespace reels {

namespace {

std::string joined(const std::vector<int>& lines) {
    std::string text;
    for (const int line : lines) text += (text.empty() ? "" : ",") + std::to_string(line);
    return text;
}

/// Returns a copy with its own memory, which remains valid after the received message is destroyed.
std::shared_ptr<JSONMessageBase> copyOf(const JSONMessageBase& message) {
    return JSONMessageFactory::getMessage(std::make_shared<json::value>(*message.msg(), json::storage_ptr()));
}

template <class Message>
BuyinOffer offerOf(const Message& message) {
    return {message.MinChips().value_or(ChipType()), message.MaxChips().value_or(ChipType()),
            message.DefaultChips().value_or(ChipType())};
}

}  // namespace

// ---------------------------------------------------------------- requests

void SlotMessageHandler::sendBetMsg(const std::vector<int>& lines, const ChipType& coin) {
    if (wasDisconnected) return;
    stake = coin;
    send<JSONSlotsBet>([&](auto& bet) {
        bet.Paylines = joined(lines);
        bet.CoinValue = coin;
        bet.NumCoins = 1;
    });
}

void SlotMessageHandler::sendStandByMsg(const std::string& bonusScore) {
    if (wasDisconnected) return;
    send<JSONSlotsStandBy>([&](auto& standBy) {
        standBy.BonusScore = bonusScore;
        standBy.TurnOn = false;
    });
}

void SlotMessageHandler::sendAutoSpinMsg(bool on, int spins, const std::vector<int>& lines, const ChipType& coin) {
    if (wasDisconnected) return;
    if (on) stake = coin;
    send<JSONSlotsAutoBet>([&](auto& autoBet) {
        autoBet.TurnOn = on;
        if (spins <= 0) return;
        autoBet.Paylines = joined(lines);
        autoBet.CoinValue = coin;
        autoBet.NumCoins = 1;
        autoBet.NumSpins = spins;
    });
}

// ---------------------------------------------------------------- server messages

bool SlotMessageHandler::onMessage(const JSONMessageBase& message) {
    if (!isRespin && belongsToSpin(message)) lastSpinMessages.push_back(copyOf(message));
    return onSetupMessage(message) || onSpinMessage(message) || onBalanceMessage(message) ||
           GameBaseMessageHandlerJSON::onMessage(message);
}

bool SlotMessageHandler::belongsToSpin(const JSONMessageBase& message) const {
    // A window that arrives while the table is reported again after a reconnect doesn't start a spin.
    if (message.as<JSONSlotsWindow>()) return isReady() && !wasDisconnected;
    return message.as<JSONGSBegin>() || message.as<JSONSlotsPatternWinning>() ||
           message.as<JSONSlotsScatterWinning>() || message.as<JSONSlotsBonusGameInternal>() ||
           message.as<JSONSlotsWinningsTotal>();
}

void SlotMessageHandler::markReceived(SetupPart part) {
    if (!missingParts.erase(part) || !isReady()) return;
    dispatch(SLOT_ALL_READY);
    if (std::exchange(isBetRequested, false)) dispatch(SLOT_BET_REQUEST);
}

/// The parts may arrive in any order. Once the machine is ready, only the table's state is updated.
bool SlotMessageHandler::onSetupMessage(const JSONMessageBase& message) {
    return message.dispatchTo(
        this,
        [this](const JSONSlotsGSTableInfo& info) {
            tableState = info.TableState();
            if (isReady()) return;
            onTableInfo(info);
            dispatch(SLOT_TABLE_INFO);
            markReceived(SetupPart::TABLE);
        },
        [this](const JSONSlotsSigns& message) { readRecords(table.signs, message.Signs, SetupPart::SIGNS); },
        [this](const JSONSlotsPaylines& message) {
            readRecords(table.paylines, message.Paylines, SetupPart::PAYLINES);
        },
        [this](const JSONSlotsReel& reel) {
            // The strips themselves aren't used. The strip of the last reel marks this part as complete, in any order.
            if (!isReady() && reel.Index.toInt() == REELS - 1) markReceived(SetupPart::REELS);
        },
        [this](const JSONSlotsPatterns& message) {
            readRecords(table.patterns, message.Patterns, SetupPart::PATTERNS);
        },
        [this](const JSONSlotsScatters& message) {
            readRecords(table.scatters, message.Scatters, SetupPart::SCATTERS);
        });
}

template <class Record>
void SlotMessageHandler::readRecords(std::vector<Record>& records, const auto& texts, SetupPart part) {
    if (isReady()) return;
    records.clear();
    for (const std::string& text : texts)
        if (const std::optional<Record> record = Record::read(text)) records.push_back(*record);
    markReceived(part);
}

void SlotMessageHandler::onTableInfo(const JSONSlotsGSTableInfo& info) {
    table.currency = info.Currency() ? info.Currency()->currency() : "PLAY";
    table.denominations.clear();
    std::vector<std::string> values;
    const std::string all = info.Denoms();
    boost::split(values, all, boost::is_any_of(","));
    for (const std::string& value : values)
        if (const long coin = std::strtol(value.c_str(), nullptr, 10); coin > 0) table.denominations.push_back(coin);
}

bool SlotMessageHandler::onSpinMessage(const JSONMessageBase& message) {
    return message.dispatchTo(
        this, &SlotMessageHandler::onWindow, &SlotMessageHandler::onWinningsTotal,
        [this](const JSONSlotsBetReq&) {
            // After a reconnect, the server may seat the player without sending a seat message.
            dispatch(PreloaderEvent::HIDE_PRELOADER);
            if (isReady())
                dispatch(SLOT_BET_REQUEST);
            else
                isBetRequested = true;
        },
        [this](const JSONSlotsBetFail& fail) { dispatch(SLOT_BET_FAILED, fail.Msg()); },
        [this](const JSONGSBegin&) {
            table.winningLines.clear();
            table.winningScatters.clear();
        },
        [this](const JSONNewHand&) { lastSpinMessages.clear(); },
        [this](const JSONSlotsPatternWinning& win) {
            table.winningLines.push_back({win.PatternID.toInt(), win.PaylineID.toInt(), win.Shift.toInt(),
                                          win.NumCoins.toInt(), win.Multiplier.toInt()});
            std::ranges::stable_sort(table.winningLines, std::greater(), &WinningLineData::rank);
        },
        [this](const JSONSlotsScatterWinning& win) {
            table.winningScatters.push_back(
                {win.ScatterID.toInt(), win.NumScatterSigns.toInt(), win.NumFreeSpins.toInt(), win.SpinsMult.toInt(),
                 win.BonusGameID.toInt(), win.NumCoins.toInt(), win.Multiplier.toInt(),
                 parseNumbers(win.FreeSpinCountOptions()), parseNumbers(win.FreeSpinMultOptions())});
            std::ranges::stable_sort(table.winningScatters, std::greater(), &WinningScatterData::amount);
        },
        [this](const JSONEndHand&) {
            lastSpinMessages.clear();
            onSpinEnded();
        },
        [this](const JSONGSEnd&) { onTableStateComplete(); });
}

void SlotMessageHandler::onWindow(const JSONSlotsWindow& message) {
    table.window.clear();
    for (const double sign : message.SignIDs) table.window.push_back(toInteger(sign));
    freeSpinsLeft = message.FreeSpinsLeft.toInt();
    autoSpinsLeft = message.AutoSpinsLeft.toInt();
    if (wasDisconnected) return;
    dispatchSpinsLeft();
    if (!isReady()) {
        dispatch(SLOT_WINDOW_INIT);
        markReceived(SetupPart::WINDOW);
    } else {
        // After a reconnect, a returning player's free spins begin without a seat message or a bet request.
        dispatch(PreloaderEvent::HIDE_PRELOADER);
        dispatch(SLOT_WINDOW);
    }
}

void SlotMessageHandler::dispatchSpinsLeft() {
    dispatch(SLOT_FREE_SPINS_REMAINING, freeSpinsLeft);
    dispatch(SLOT_AUTO_SPINS_REMAINING, autoSpinsLeft);
}

void SlotMessageHandler::onWinningsTotal(const JSONSlotsWinningsTotal& total) {
    // Ignore the balance of a replayed spin: the table has reported a newer one since.
    if (!isRespin) updateBalance(total.ChipBalance());
    dispatch(SLOT_TOTAL_WINNINGS, {stake, total.TotalWinChips().value_or(ChipType()), balance,
                                   total.FreeSpinWinsSoFar().value_or(ChipType()), total.FreeSpinsSoFar.toInt(),
                                   total.CongratsLevel.toInt(), table.winningLines, table.winningScatters});
}

bool SlotMessageHandler::updateBalance(const std::optional<ChipType>& received) {
    if (!received || !std::isfinite(received->value())) return false;
    balance = *received;
    return true;
}

bool SlotMessageHandler::onBalanceMessage(const JSONMessageBase& message) {
    const auto dispatchBalance = [this](const std::optional<ChipType>& received) {
        if (updateBalance(received)) dispatch(SLOT_BALANCE, balance);
    };
    return message.dispatchTo(
        this, &SlotMessageHandler::onSeatGranted,
        [&](const JSONSlotsBetAck& ack) { dispatchBalance(ack.ChipBalance()); },
        [&](const JSONPlayerBalance& balance) { dispatchBalance(balance.Balance()); },
        [&](const JSONPlayerEnter& player) {
            dispatchBalance(player.Balance());
            onJSONPlayerEnter(player);
        },
        [this](const JSONRebuyInfoAck& ack) { dispatch(SLOT_SHOW_REBUY_IN_DIALOG, offerOf(ack)); },
        [this](const JSONRebuyAck& ack) {
            updateBalance(ack.Balance());
            HostPage::call("PGBR.updateBalance");
            dispatch(SLOT_REBUY_SUCCESS, balance);
        },
        [this](const JSONRebuyFail& fail) { dispatch(SLOT_REBUY_FAIL, fail.Text()); },
        [this](const JSONRebuyInfoFail& fail) { dispatch(SLOT_REBUY_FAIL, fail.Text()); });
}

/// A table without buy-in limits uses the player's whole balance, so no dialog is shown.
void SlotMessageHandler::onSeatGranted(const JSONClaimSeatAckV2& ack) {
    const BuyinOffer offer = offerOf(ack);
    if (offer.min.value() != 0 || offer.max.value() != 0) {
        dispatch(SLOT_SHOW_BUY_IN_DIALOG, offer);
        return;
    }
    usePlayersFullBalance = true;
    sendGameJoin(0, offer.max);
    dispatch(PreloaderEvent::HIDE_PRELOADER);
}

// ---------------------------------------------------------------- reconnecting

void SlotMessageHandler::onSocketClosed() {
    wasDisconnected = isReady();
    if (!isReady()) {
        // The next connection repeats the whole description.
        missingParts = ALL_PARTS;
        isBetRequested = false;
    }
    GameBaseMessageHandlerJSON::onSocketClosed();
}

/// Called when the table has been reported completely after a reconnect. Replays the stored messages of an interrupted
/// spin. If there are none, the machine reports that it is ready; otherwise server and machine would wait for each
/// other.
void SlotMessageHandler::onTableStateComplete() {
    if (!std::exchange(wasDisconnected, false)) return;
    if (tableState != "StandBy" && tableState != "EndHand") return;
    dispatch(SLOT_STOP_NOW);
    const bool hasWindow = std::ranges::any_of(
        lastSpinMessages, [](const auto& message) { return message->template as<JSONSlotsWindow>() != nullptr; });
    if (!hasWindow) {
        // If a whole spin was missed, its symbols must match the new balance.
        dispatch(SLOT_WINDOW_INIT);
        dispatchSpinsLeft();
    }
    const int reportedFreeSpins = freeSpinsLeft, reportedAutoSpins = autoSpinsLeft;
    isRespin = true;
    dispatch(SLOT_RESTART_NOW, hasWindow);
    for (const auto& message : std::vector(lastSpinMessages)) onMessage(*message);
    isRespin = false;
    // The free spins or auto spins may have ended while the connection was lost.
    if (std::exchange(freeSpinsLeft, reportedFreeSpins) > 0 && reportedFreeSpins <= 0)
        dispatch(SLOT_FREE_SPINS_REMAINING, freeSpinsLeft);
    if (std::exchange(autoSpinsLeft, reportedAutoSpins) != reportedAutoSpins)
        dispatch(SLOT_AUTO_SPINS_REMAINING, autoSpinsLeft);
}

}  // namespace reels
