/*
 * Starts the game and wires it to the server connection. `loadSounds` and `loadSkin` fill the
 * sounds and `config`, `startGame` builds the table from them, and `connectToTable` links it to a
 * message handler. Server messages flow from the handler to the game, the table or the hands, and
 * the player's decisions flow back from the game to the handler. All of them share the one
 * `config`.
 */
#include "blackjack/SPBlackJackController.h"

#include "blackjack/SPBlackJackMessageHandlerJSON.h"
#include "blackjack/TablePictures.h"
#include "core/Readers.h"

namespace blackjack {

namespace {

/// The sounds' names in the code and in the asset package.
constexpr std::pair<const char*, const char*> SOUNDS[] = {
    {"gameLoaded", "Loading Finished"},
    {"exitGame", "Exit Game"},
    {"gameSettings", "Game Setting"},
    {"getChips", "Get Chips"},
    {"unMute", "UnMute"},
    {"buttonClick", "Button Generic 2"},
    {"spbj_deal", "Deal Card"},
    {"doubleBets", "Double Bet"},
    {"undo", "Undo"},
    {"clearBets", "Clear All Bets"},
    {"rebetAndDeal", "Rebet and Confirm"},
    {"doubleAndDeal", "Double Bet and Deal"},
    {"playAllHands", "Play All Hands"},
    {"surrender", "Surrender"},
    {"hit", "Hit"},
    {"split", "Split"},
    {"stand", "Stand"},
    {"doubleDown", "Double"},
    {"insuranceYesAll", "Insurance Yes To All"},
    {"insuranceYes", "Insurance Yes"},
    {"insuranceNoAll", "Insurance No To All"},
    {"insuranceNo", "Insurance No"},
    {"insuranceNever", "Never Offer Insurance"},
    {"chipClick", "Chip Click"},
    {"chipLand", "Chip Land"},
    {"carouselMove", "Carousel Chips Selection"},
    {"showRules", "Game Rules"},
    {"hideRules", "Game Rules Pop Down"},
    {"colorChange", "Table Layout Colour Change"},
};

}  // namespace

void SPBlackJackController::loadSounds() {
    // The code name `spbj_deal`, for example, loads the asset "BJ - Deal Card".
    for (const auto& [name, file] : SOUNDS) sounds.add(name, assets->sound(std::string("BJ - ") + file));
}

bool SPBlackJackController::loadSkin() {
    // The game variables hold whole units and `ChipType` takes hundredths, so a `minBet` of 5
    // becomes 500. The fallback for a null value is already in hundredths and isn't multiplied: 50
    // is half a unit.
    const auto limit = [&](const char* key, double usual) {
        const auto& units = at(gameDescriptor.gameVars, key);
        return ChipType(units.is_null() ? usual : numberOf(units) * 100, gameDescriptor.chipType);
    };
    config.minBet = limit("minBet", 50);
    // The digits are grouped as units and hundredths: 5,000 units.
    config.maxBet = limit("maxBet", 5'000'00);
    config.betIncrement = limit("betIncrement", 10);
    // The amount is only a start value, but the currency matters: `config.amount` takes it from
    // this balance, even before the server has sent one.
    config.chipBalance = ChipType(0, gameDescriptor.chipType);
    config.gpuAssets = TextureManager(*assets, gameDescriptor.bFourColorsDeck ? 4 : 2);
    config.chips = {CHIP_VALUES, assets->textures("Tovra_SPBlackJack_chip_")};
    constexpr size_t CARDS = 53;
    // The deck needs its back and 52 faces, which makes 53 pictures. With fewer cards or button
    // pictures, the result is false.
    return config.gpuAssets.deck.size() >= CARDS && config.gpuAssets.hudButtons.size() >= BUTTON_PICTURES;
}

void SPBlackJackController::startGame() {
    config.dialogID = dialogID;
    // The game keeps a reference to `config`, so `config` must outlive it.
    bj = add<SPBlackJack>(config);
    bj->on(TopBar::QUIT, this, &SPBlackJackController::closeGameRequest);
}

// Needs `bj`, so `startGame` must have run. Both directions are wired before `connect`, so that
// the first messages already find their listeners.
void SPBlackJackController::connectToTable() {
    const auto handler = make<SPBlackJackMessageHandlerJSON>(config);
    listenTo(*handler);
    forwardRequestsTo(*handler);
    connect(handler);
}

void SPBlackJackController::listenTo(SPBlackJackMessageHandlerJSON& handler) {
    using Handler = SPBlackJackMessageHandlerJSON;
    SPBlackJack* const game = bj.get();
    handler.on(Handler::UPDATE_BALANCE, game, &SPBlackJack::updateBalance);
    handler.on(Handler::START_HAND, game, &SPBlackJack::startHand);
    handler.on(Handler::BET_FAILED, game, &SPBlackJack::onBetFailed);
    handler.on(Handler::CHANGE_SELECTED_SEAT, game, &SPBlackJack::changeSelectedSeat);
    // Insurance offers and requests for actions wait for the queued animations, whereas
    // `FORCE_SHOW_ACTION_CONTROLS` below calls `showActions` directly, with the request that is
    // still stored.
    handler.on(Handler::SHOW_INSURANCE_CONTROLS, game, &SPBlackJack::askForInsurance);
    handler.on(Handler::INSURANCE_FAILED, game, &SPBlackJack::onInsuranceFailed);
    handler.on(Handler::SHOW_ACTION_CONTROLS, game, &SPBlackJack::askForAction);
    handler.on(Handler::FORCE_SHOW_ACTION_CONTROLS, game, &SPBlackJack::showActions);
    handler.on(Handler::HIDE_ALL_CONTROLS, game, &SPBlackJack::hideAllControls);
    handler.on(Handler::END_HAND_CLEANUP, game, &SPBlackJack::endHand);

    TableManager* const table = &bj->table();
    HandManager* const hands = &table->hands();
    handler.on(Handler::UPDATE_ACTION_FROM_SERVER, table, &TableManager::updateActionFromServer);
    handler.on(Handler::DEAL_CARD, hands, &HandManager::deal);
    handler.on(Handler::SPLIT_CARD, hands, [=](const SPBlackJackCardModel& card) {
        // Only the card of the second hand triggers the animation, because `split` itself takes
        // the card from the first hand. A message about the first hand needs no movement.
        if (card.hand.subhandID > 0) hands->split(card.hand.seatID);
    });
    // This one goes through the table, unlike the other card events, which go straight to the
    // hands.
    handler.on(Handler::REVEAL_CARD, table, &TableManager::reveal);
    handler.on(Handler::SHOW_CARD, hands, &HandManager::showCard);
    handler.on(Handler::DO_DEALER_CARD_PEEK, hands, &HandManager::peek);
    handler.on(Handler::SHOW_HAND_VALUE, hands, &HandManager::updateHandValue);
}

void SPBlackJackController::forwardRequestsTo(SPBlackJackMessageHandlerJSON& handler) {
    using Handler = SPBlackJackMessageHandlerJSON;
    bj->on(SPBlackJack::SEND_BET, &handler, &Handler::sendBet);
    bj->on(SPBlackJack::SEND_ACTION, &handler, &Handler::sendAction);
    bj->on(SPBlackJack::SEND_INSURANCE, &handler, &Handler::sendInsurance);
    bj->on(SPBlackJack::SEND_AUTO_INSURANCE, &handler, &Handler::sendAutoInsurance);
    // This event starts in the `TableManager`, and the game merely passes it on.
    bj->on(SPBlackJack::SEND_STANDBY_OFF, &handler, &Handler::sendReady);
}

}  // namespace blackjack
