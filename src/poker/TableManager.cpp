/*
 * Applies the events of a poker table to the managers for seats, chips, cards, dealer button and
 * gifts, which it creates and owns. Most handlers look up the seat by its number and do nothing if
 * it doesn't exist. What must stay together across managers is done here: `sitMeHere` moves seats,
 * bets and button as one, and `endHandCleanUp` stops waiting animations and clears each part.
 * `StackManager` calls back into this class when the winners have been paid. `config.playerSeatID`
 * decides which seat is the player's own.
 */
#include "poker/TableManager.h"

#include "connection/SessionMessages.h"
#include "core/Logger.h"
#include "platform/event/FindIn.h"

namespace poker {

namespace {

// The first delay lies between folding a hand and moving it to the muck, the second between the
// end of a round and the removal of the muck.
constexpr double MUCK_DELAY = 0.3, ROUND_CLEANUP_DELAY = 1;

/// The action that a seat shows for each kind of blind.
constexpr std::pair<int, PlayerAction::Code> BLIND_LABELS[] = {
    {BlindType::SMALL, PlayerAction::PA_SmallBlind},
    {BlindType::BIG, PlayerAction::PA_BigBlind},
    {BlindType::OTHER, PlayerAction::PA_BetOther},
    {BlindType::ANTE, PlayerAction::PA_Ante},
};

}  // namespace

TableManager::TableManager(PokerConfig& config)
    : chips(chipsOf(config)),
      muckManager(add<MuckCardManager>(config)),
      buttonManager(add<DealerButtonManager>(config)),
      communityCardManager(add<CommunityCardManager>(config)),
      seatManager(add<SeatManager>(config)),
      potManager(add<PotManager>(config, chips)),
      stackManager(add<StackManager>(config, chips, *this)),
      cardManager(add<CardManager>(config, *seatManager)),
      config(config) {
    Logger::log("TableManager.init");
    // `PotManager::updatePot` starts the sweep of the bets through this pointer.
    potManager->bets = stackManager.get();
    // Without this configuration, `giftManager` stays null, so its users must check it.
    if (config.vgConfig) {
        giftManager = add<GiftManager>(config, *seatManager);
        // The seat gets the gift only when it arrives there, not when it is bought.
        giftManager->on(GiftManager::GIFT_ARRIVED, this,
                        [this](const PlayerGoods& gift) { updateVirtualGood(gift.vg, gift.seatID); });
    }
    on(PokerEvent::SIT_ME_HERE, this, &TableManager::sitMeHere);
    on(PokerEvent::TAKE_NOTE_CLICKED, this, &TableManager::takeNote);
}

// ---------------------------------------------------------------- seats

/// Rotates the table, so that the player's own seat is at this slot.
void TableManager::sitMeHere(int slot) {
    PokerSeat* const own = seatManager->getSeatByID(config.playerSeatID);
    if (!own) return;
    const int count = int(seatManager->playerSeats.size());
    // Adding `count` keeps the sum below from being negative, because `%` would keep the sign.
    // With 9 seats, own seat 7 and slot 4, the offset is 6: seat 7 goes to (7 + 6) % 9 = 4, seat 8
    // to 5 and seat 0 to 6.
    const int offset = slot - own->id + count;
    for (const auto& seat : seatManager->playerSeats) {
        seat->visualID = (seat->id + offset) % count;
        putAt(*seat, seatManager->SEATS[size_t(seat->visualID)]);
        // Must follow the change of `visualID`, from which the position of the bet is derived.
        stackManager->followSeat(seat->id);
    }
    // Folded cards are still at the old positions.
    muckManager->destroyMuckCards();
    // Passing the same seat again puts the button at that seat's new slot.
    if (buttonManager->dealerSeatID > -1) moveDealerButton(buttonManager->dealerSeatID);
}

void TableManager::seatHumanPlayer(const HumanPlayer& player) {
    const std::string line(65, '=');
    Logger::log(line);
    Logger::log("Welcome to the table! We are seating you at seat #" + std::to_string(player.seatID));
    Logger::log(line);
    PokerSeat* const seat = seatManager->getSeatByID(player.seatID);
    // `config.playerSeatID` must already be set when this message is handled. Otherwise, the
    // player is not treated as seated here.
    if (!seat || player.seatID != config.playerSeatID) return;
    config.playerSeat = seat;
    dispatchBubbling(PokerEvent::SHOW_SIT_OUT);
    seat->showLuckyCharm();
    if (config.isRushPoker)
        moveRushTableOnscreen();
    else
        sitMeHere(seat->id);
}

void TableManager::seatPlayer(const SeatedPlayer& player) {
    PokerSeat* const seat = seatManager->getSeatByID(player.seat);
    if (!seat) return;
    seat->setPlayerName(player.name);
    seat->setPlayerBalance(player.seatBalance);
    seat->setPlayerStatus(PokerConstants::SEAT_STATUS_SEATED);
    seat->setIsSittingOut(player.sittingOut);
    seat->setPlayerAvatar(player.avatarID);
    if (player.seat == config.playerSeatID) {
        config.playerSeat = seat;
        dispatchBubbling(PokerEvent::SHOW_SIT_OUT);
        seat->showLuckyCharm();
        // Comes before the bet is set, so that the chips are placed at the final slot.
        sitMeHere(seat->id);
    }
    // A player who has not bet has an amount of 0, which `updateBet` ignores.
    stackManager->updateBet(player.lastAmount, player.seat);
}

void TableManager::updateSeatName(const SeatName& change) {
    PokerSeat* const seat = seatManager->getSeatByID(change.seatID);
    if (!seat) return;
    seat->setPlayerName(change.name);
    seat->setPlayerAvatar(change.avatarID);
}

void TableManager::updateSeatBalance(const SeatAmount& change) {
    if (PokerSeat* const seat = seatManager->getSeatByID(change.seatID)) seat->setPlayerBalance(change.balance);
}

void TableManager::updateSeatStatus(const SeatState& change) {
    cardManager->landCardsFor(change.seatID);
    if (PokerSeat* const seat = seatManager->getSeatByID(change.seatID)) seat->setPlayerStatus(change.status);
}

void TableManager::openSeat(int seatID) { updateSeatStatus({seatID, PokerConstants::SEAT_STATUS_OPEN}); }
void TableManager::closeSeat(int seatID) { updateSeatStatus({seatID, PokerConstants::SEAT_STATUS_CLOSED}); }
void TableManager::reserveSeat(int seatID) { updateSeatStatus({seatID, PokerConstants::SEAT_STATUS_RESERVED}); }

void TableManager::handlePlayerSitInOut(const SeatSitOut& change) {
    // At a fast-fold table, the marks for other players who sit out are not needed.
    if (config.isRushPoker && change.seatID != config.playerSeatID) return;
    PokerSeat* const seat = seatManager->getSeatByID(change.seatID);
    if (!seat) return;
    // It may be the turn of a player who returns.
    const bool isActive = seat->isActivePlayer() && !change.sittingOut;
    seat->setIsSittingOut(change.sittingOut);
    seat->setIsActivePlayer(isActive);
}

void TableManager::takeNote(int slot) {
    // The argument is a position on the screen, not the server's number, so it needs the other
    // lookup. An empty seat has nobody to write about.
    const PokerSeat* const seat = seatManager->getSeatByVisualID(slot);
    if (seat && !seat->playerName().empty()) dispatchBubbling(PokerEvent::TAKE_NOTE_ON_THIS_GUY, seat->playerName());
}

// ---------------------------------------------------------------- turns

void TableManager::setActivePlayer(int seatID) {
    PokerSeat* const seat = seatManager->getSeatByID(seatID);
    if (!seat) return;
    // The old mark goes first. If the same seat is set twice, it is switched off and on again and
    // remains active.
    if (activeSeat) activeSeat->setIsActivePlayer(false);
    activeSeat = seat;
    seat->setIsActivePlayer(true);
}

void TableManager::setTimer(const SeatTime& timeout) {
    if (PokerSeat* const seat = seatManager->getSeatByID(timeout.seatID)) seat->setPlayerTimeout(timeout.time);
}

void TableManager::showTimer(const TurnWarning& warning) {
    if (PokerSeat* const seat = seatManager->getSeatByID(warning.seatID))
        seat->startPlayerTimer(warning.stage, warning.timeLeft);
}

// Shows the action and ends the seat's turn. `activeSeat` keeps pointing to the seat, and
// `setActivePlayer` later just switches it off once more.
void TableManager::updatePlayerAction(int seatID, int code) {
    PokerSeat* const seat = seatManager->getSeatByID(seatID);
    if (!seat) return;
    seat->setPlayerAction(code);
    seat->stopPlayerTimer();
    seat->setIsActivePlayer(false);
}

void TableManager::handlePlayerAction(const SeatAction& action) {
    const std::string_view label = PlayerAction::getPlayerActionDisplayString(action.actionType);
    // A check or a fold adds no chips, so an earlier bet stays in front of the seat until it is
    // swept into the pot.
    if (label != "CHECK" && label != "FOLD") stackManager->updateBet(action.amount, action.seatID);
    updatePlayerAction(action.seatID, action.actionType);
    // Follows the update of the action, so that the seat's timer and turn have ended before the
    // cards go.
    if (action.actionType == PlayerAction::PA_Fold) foldHand(action.seatID);
}

void TableManager::postBlindFromOpponent(const PostedBlind& blind) {
    stackManager->updateBet(blind.amount, blind.seatID);
    // A blind can take the player's last chips. With a balance of 0 after a big blind, the seat
    // shows the all-in and not the blind. A blind without a balance keeps its normal label.
    if (blind.balance && blind.balance->value() <= 0)
        return updatePlayerAction(blind.seatID, PlayerAction::PA_BetAllIn);
    if (const auto* label = findIn(BLIND_LABELS, blind.type)) updatePlayerAction(blind.seatID, label->second);
}

void TableManager::moveDealerButton(int seatID) {
    // Seven-card stud is played without a dealer button.
    if (config.gameType == PokerConstants::GAME_STUD7) return;
    // Stored even if the seat isn't found, because `sitMeHere` reads it to place the button again
    // after a rotation.
    buttonManager->dealerSeatID = seatID;
    if (const PokerSeat* const seat = seatManager->getSeatByID(seatID)) buttonManager->positionButton(seat->visualID);
}

// ---------------------------------------------------------------- cards

void TableManager::dealCommunityCard(const BoardCard& card) {
    // A new card on the board ends the betting round. Swept stacks lose their seat, so the next
    // cards of a flop, or a following `updatePot`, don't sweep them again.
    stackManager->movePlayerBetsToMainPot();
    communityCardManager->dealCommunityCard(card);
}

void TableManager::updatePlayerCards(const SeatCards& held) {
    PokerSeat* const seat = seatManager->getSeatByID(held.seatID);
    if (!seat) return;
    for (int index = 0; index < int(held.cards.size()); ++index) {
        seat->reportOwnCard(index, held.cards[size_t(index)]);
        seat->addCard(index, held.cards[size_t(index)]);
    }
}

void TableManager::showHoleCards(const ShownCard& card) {
    cardManager->landCardsFor(card.seatID);
    if (const PokerSeat* const seat = seatManager->getSeatByID(card.seatID))
        seat->hand->showHoleCards(card.cardIndex, card.cardValue);
}

void TableManager::showWinningHand(const std::vector<WinningCard>& cards) {
    cardManager->landAllCards();
    // Everything is dimmed before the winning cards are highlighted. In the other order, dimming
    // would also affect those.
    communityCardManager->dimAllCards();
    seatManager->dimAllCards();
    for (const WinningCard& card : cards) {
        // −1 stands for the board. Other numbers are seats, and a number without a seat is
        // skipped.
        if (card.seat == -1)
            communityCardManager->showWinningCommunityCards(card);
        else if (const PokerSeat* const seat = seatManager->getSeatByID(card.seat))
            seat->hand->showWinHoleCard(card.cardIndex);
    }
}

void TableManager::foldHand(int seatID) {
    PokerSeat* const seat = seatManager->getSeatByID(seatID);
    if (!seat) return;
    cardManager->landCardsFor(seatID);
    seat->foldHand();
    // The seat is captured as a plain pointer, which is valid as long as `seatManager` keeps its
    // seats. `endHandCleanUp` drops the entries that are still waiting.
    mucks.after(MUCK_DELAY, this, [this, seat] { muckManager->muckHand(*seat); });
}

void TableManager::foldAllHands() {
    // Also called by `StackManager::moveWinningPots`, after the last pot has been awarded.
    for (const auto& seat : seatManager->playerSeats) foldHand(seat->id);
}

// ---------------------------------------------------------------- clearing

void TableManager::endRoundCleanUp() {
    // The delay leaves time for hands that were just folded: they reach the muck after 0.3 seconds
    // and are removed after 1.
    delayedCall(ROUND_CLEANUP_DELAY, muckManager.get(), &MuckCardManager::destroyMuckCards);
}

void TableManager::endHandCleanUp() {
    // If a hand ends 0.4 seconds after the end of a round, the waiting call would otherwise come
    // 0.6 seconds later and remove cards that the next hand has mucked by then.
    cancelCall(muckManager.get(), &MuckCardManager::destroyMuckCards);
    mucks.clear();
    seatManager->clearAllSeats();
    seatManager->hideTimeBanks();
    communityCardManager->clearCommunityCards();
    muckManager->destroyMuckCards();
    cardManager->destroyPokerCards();
    // Also drops the waiting award steps, which could otherwise fold the hands of the next deal.
    stackManager->destroyAllStacks();
    potManager->clearAllPots();
}

void TableManager::clearForMoveTable() {
    // The hand is ended first, because its waiting steps would still act on the seats that are
    // closed next.
    endHandCleanUp();
    seatManager->clearForMoveTable();
}

void TableManager::clearForRushMoveTable() {
    // Runs before the seats slide, so that cards, bets and pots are gone when the player's own
    // seat is replaced.
    endHandCleanUp();
    seatManager->clearForRushMoveTable();
}

void TableManager::moveRushTableOnscreen() {
    if (config.playerSeatID < 0) return;
    // For other numbers of seats, each seat stays at the slot with its own number.
    const int home = seatManager->rushHomeSlot();
    // Rotates before the seats slide in. With 9 seats the player comes to slot 4, whatever number
    // the server has given. With 5 seats there is no home slot, and the player's own number is
    // used.
    sitMeHere(home < 0 ? config.playerSeatID : home);
    seatManager->moveRushTableOnscreen();
}

// ---------------------------------------------------------------- gifts

void TableManager::updateVirtualGood(const std::string& gift, int seatID) {
    if (config.vgConfig) seatManager->updateVirtualGoods({.vg = gift, .seatID = seatID});
}

/// The data comes from another player's app, so only names of players at this table are used.
void TableManager::handleBuyingVirtualGoods(const GiftPurchase& purchase) {
    // Nothing happens if the buyer isn't at this table.
    const PokerSeat* const buyer = seatManager->getSeatByName(purchase.buyer);
    if (!giftManager || !buyer) return;
    std::vector<std::string> receivers;
    for (const auto& seat : seatManager->playerSeats) {
        const bool isReceiver = std::ranges::find(purchase.users, seat->playerName()) != purchase.users.end();
        // Names in the list that belong to nobody at the table are skipped, because the loop goes
        // over the seats and not over the list.
        if (!isReceiver || seat->state() != PokerSeat::SEAT_OCCUPIED) continue;
        giftManager->animateBuyGift(buyer->id, seat->id, purchase.item);
        receivers.push_back(seat->playerName());
    }
    // Also makes sure that `receivers.front()` exists below.
    if (receivers.empty()) return;
    // The wording follows the list as it was sent: with two names of which one is seated, the text
    // still says "for the table", although only one gift is animated.
    const std::string text =
        purchase.buyer + (purchase.users.size() > 1 ? " has purchased gifts for the table"
                                                    : " has purchased a gift for " + receivers.front());
    Logger::log(text);
    dispatchBubbling(PokerEvent::CHAT_MESSAGE, {text, GameChat::CHAT_ADMIN, "Shopkeeper"});
}

}  // namespace poker
