/*
 * Turns the server's messages about a running hand into events for the table, and keeps the shared
 * config flags in step with them. A hand starts with onJSONNewGame(), which clears the table at
 * once. Cards, rounds and pots follow, and onJSONGameOver() ends the hand but leaves its result
 * visible for a few seconds before cleanTable() runs. Start and end are therefore tied together by
 * a delayed call, which the next hand has to cancel.
 */
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/SoundManager.h"
#include "poker/MessageReaders.h"
#include "poker/PokerMessageHandlerJSON.h"

namespace poker {

namespace {
constexpr int SECONDS_TO_SHOW_A_HAND = 5;
constexpr int BANNER_TIME = 5000;
}  // namespace

/// Messages about the current hand: its cards, rounds, pots and winners.
bool PokerMessageHandlerJSON::onHandMessage(const JSONMessageBase& message) {
    using Self = PokerMessageHandlerJSON;
    // The parameter type of a handler decides which message it receives. The result tells
    // onMessage() whether to go on to the next group of messages.
    return message.dispatchTo(
        this, &Self::onJSONNewGame,
        [this](const JSONButton& button) { dispatch(PokerEvent::SET_DEALER_BUTTON, seatOf(button.Seat)); },
        &Self::onJSONDealCards, &Self::onJSONDealOneCard,
        [this](const JSONDealTableCard& card) {
            // The first card on the board ends the preflop phase, which onJSONDealCards() began.
            config.isPreflop = false;
            dispatch(PokerEvent::DEAL_COMMUNITY_CARD, {card.Index.toInt(), card.CardValue.toInt()});
        },
        [this](const JSONHandStatus& status) { dispatch(PokerEvent::UPDATE_CURRENT_HAND_STATUS, status.Hand()); },
        [this](const JSONEndRound& round) {
            if (round.LastRound()) dispatch(PokerEvent::SHOW_FOLD_TO_ANY_BET, false);
            dispatch(PokerEvent::END_ROUND_CLEANUP);
        },
        &Self::onJSONPotStatus, &Self::onJSONWinningHand,
        [this](const JSONShowCardsReq& request) {
            dispatch(PokerEvent::ASK_TO_SHOW_HOLE_CARDS, {request.Timeout(), request.Loser(), request.Winner()});
        },
        [this](const JSONShowPlayerCard& card) {
            dispatch(PokerEvent::SHOW_HOLE_CARDS,
                     {seatOf(card.Seat), card.CardIndex.toInt(), card.CardValue.toInt(), card.Fold.toInt() != 0});
        },
        [this](const JSONMuckCards& muck) { dispatch(PokerEvent::MUCK_CARDS, seatOf(muck.Seat)); },
        [](const JSONPotWinners&) {}, &Self::onJSONPotWinnersV2, &Self::onJSONGameOver, &Self::onJSONHandHistoryInfo,
        [this](const JSONPlayerStatsInfo& info) {
            std::map<std::string, std::string> stats;
            // If a field name occurs twice, the later value wins.
            for (const auto& field : info.Data) stats[field.FieldName()] = field.FieldValue();
            dispatch(PokerEvent::UPDATE_PLAYER_STATS, stats);
        });
}

// ---------------------------------------------------------------- start and end

void PokerMessageHandlerJSON::onJSONNewGame(const JSONNewGame& game) {
    // If this hand starts 3 seconds after the last one ended, the cleanup planned for second 5
    // would otherwise remove the cards just dealt. The same cleanup is done here at once instead.
    cancelCall(this, &PokerMessageHandlerJSON::cleanTable);
    config.postDeadBlinds = config.isAddonPeriod = config.foldToAnyBet = false;
    dispatch(PokerEvent::END_HAND_CLEANUP);
    dispatch(PokerEvent::HIDE_ADDON_OPTIONS);
    showTableMessage("", 0);

    // The old banner goes first, because a tournament shows a new one right after it.
    hideBanner();
    if (config.isTourney) showStartBanner();
    if (!config.gameInBackground) SoundManager::getInstance().playSound("shuffle", config.gameVolume);
    config.isHandInProgress = true;
    currentHandId = game.ThisHand();
    dispatch(PokerEvent::SET_CURRENT_HAND_ID, currentHandId);
}

void PokerMessageHandlerJSON::onJSONGameOver(const JSONGameOver&) {
    config.isHandInProgress = config.foldToAnyBet = false;
    dispatch(PokerEvent::SHOW_FOLD_TO_ANY_BET, false);
    if (!config.isRushPoker) dispatch(PokerEvent::UPDATE_HAND_HISTORY);
    sendStandbyOff(seat);
    // Keeps the winning cards and pots on the table for a while, unless a new hand or a new
    // description of the table comes earlier and cancels this call.
    delayedCall(SECONDS_TO_SHOW_A_HAND, this, &PokerMessageHandlerJSON::cleanTable);
}

void PokerMessageHandlerJSON::cleanTable() { dispatch(PokerEvent::END_HAND_CLEANUP); }

void PokerMessageHandlerJSON::onJSONHandHistoryInfo(const JSONHandHistInfo& info) {
    const std::string text = info.HandHistory();
    // The history is JSON inside a text field. Without text there is nothing to parse, and a null
    // result is not passed on either.
    if (text.empty()) return Logger::log("EMPTY HAND HISTORY");
    const boost::json::value history = parsed(text);
    if (!history.is_null()) dispatch(PokerEvent::RECEIVE_HAND_HISTORY, history);
}

// ---------------------------------------------------------------- cards

void PokerMessageHandlerJSON::onJSONDealCards(const JSONDealCards& deal) {
    // Also needed after a description of the table in which no hand was in progress, since that
    // sets the flag to false.
    config.isPreflop = true;
    hideBanner();
    std::vector<DealtCard> cards;
    for (const auto& card : deal.Cards)
        cards.push_back({seatOf(card.Seat), card.Index.toInt(), card.CardValue.toInt()});
    dispatch(PokerEvent::DEAL_CARDS, cards);
}

void PokerMessageHandlerJSON::onJSONDealOneCard(const JSONDealOneCard& deal) {
    const std::string text = deal.Cards();
    // Each card takes four digits, two for the seat and two for the card: "03120745" means card 12
    // for seat 3 and card 45 for seat 7. As only digits pass, std::stoi can't throw below. An
    // empty text passes too and gives an empty list.
    if (text.size() % 4 != 0 || text.find_first_not_of("0123456789") != text.npos)
        return Logger::log("JSONDealOneCard: wrong format", Logger::GENERAL_LOG);

    std::vector<DealtCard> cards;
    for (size_t at = 0; at < text.size(); at += 4) {
        const int seatID = std::stoi(text.substr(at, 2)), card = std::stoi(text.substr(at + 2, 2));
        // Drops single entries with an unknown seat or card, while the others are still dealt. The
        // index is 0 for each card.
        if (seatID < config.numSeats && card <= PokerConstants::LAST_CARD) cards.push_back({seatID, 0, card});
    }
    dispatch(PokerEvent::DEAL_FOR_BUTTON, cards);
    hideBanner();
    showTableMessage(std::string(PokerConstants::TOURNEY_DEAL_FOR_BUTTON_MESSAGE), BANNER_TIME);
}

void PokerMessageHandlerJSON::onJSONWinningHand(const JSONWinningHand& hand) {
    std::vector<WinningCard> cards;
    for (const auto& card : hand.Cards) cards.push_back({card.Seat.toInt(), card.Index.toInt(), card.Value.toInt()});
    // The rank is hidden before the winning cards are shown.
    dispatch(PokerEvent::HIDE_HAND_RANK);
    dispatch(PokerEvent::SHOW_WINNING_HAND, cards);
}

// ---------------------------------------------------------------- pots

void PokerMessageHandlerJSON::onJSONPotStatus(const JSONPotStatus& status) {
    std::vector<Pot> pots = potsOf(status.PotStatus);
    // Keeps the order of the remaining pots. If none is left, the empty list is still dispatched.
    std::erase_if(pots, [](const Pot& pot) { return pot.isEmpty(); });
    for (const Pot& pot : pots) Logger::log(pot.debugString());
    dispatch(PokerEvent::UPDATE_CURRENT_POTS, pots);
}

void PokerMessageHandlerJSON::onJSONPotWinnersV2(const JSONPotWinnersV2& winners) {
    std::vector<PotWinners> awards;
    for (const auto& pot : winners.Pots) {
        awards.push_back({pot.PotIndex.toInt(), seatOf(pot.Seat), pot.Amount(), pot.Balance()});
        Logger::log(awards.back().debugString());
        // A seat that wins two pots has two entries here, and the balance of the later one
        // remains.
        setBalance(awards.back().seat, awards.back().balance);
    }
    dispatch(PokerEvent::UPDATE_WINNER_POTS, awards);
}

}  // namespace poker
