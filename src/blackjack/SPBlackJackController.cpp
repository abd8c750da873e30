#include "blackjack/SPBlackJackController.h"

#include "core/Readers.h"
#include "table/CardDeckFactory.h"

namespace blackjack {

void SPBlackJackController::loadSounds() { sounds.add("spbj_deal", assets->sound("BJ - Deal Card")); }

bool SPBlackJackController::loadSkin() {
    const auto limit = [&](const char* key) {
        return ChipType(core::numberOf(core::at(gameDescriptor.gameVars, key)) * 100, gameDescriptor.chipType);
    };
    config.minBet = limit("minBet");
    config.maxBet = limit("maxBet");
    config.assets = assets;
    config.deck = CardDeckFactory::getDeckTextures(*assets, gameDescriptor.bFourColorsDeck ? 4 : 2);
    config.chips = {{5000, 1000, 500, 100, 25, 10, 5, 1, 0.5, 0.25}, assets->textures("Tovra_SPBlackJack_chip_")};
    return !config.deck.empty();
}

void SPBlackJackController::startGame() {
    bj = add<SPBlackJack>(config);
    bj->on(TopBar::QUIT, this, &SPBlackJackController::closeGameRequest);
}

void SPBlackJackController::connectToTable() {
    using Handler = SPBlackJackMessageHandlerJSON;
    const auto handler = make<Handler>();
    SPBlackJack* const table = bj.get();
    handler->on(Handler::UPDATE_BALANCE, table, &SPBlackJack::showBalance);
    handler->on(Handler::START_HAND, table, &SPBlackJack::startHand);
    handler->on(Handler::SHOW_CARD, table, &SPBlackJack::showCard);
    handler->on(Handler::SHOW_ACTION_CONTROLS, table, &SPBlackJack::showActions);
    handler->on(Handler::UPDATE_ACTION_FROM_SERVER, table, &SPBlackJack::showResult);
    table->on(SPBlackJack::SEND_BET, handler.get(), &Handler::sendBet);
    table->on(SPBlackJack::SEND_ACTION, handler.get(), &Handler::sendAction);
    connect(handler);
}

}  // namespace blackjack
