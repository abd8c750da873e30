/*
 * Sets up a poker table by filling the shared config, creating the root view on top of it, and
 * then linking a message handler to both. The base class drives the steps through overridden
 * hooks, and the phone edition adds the sounds, layout, fonts and gift shop look. The view needs
 * to exist before connectToTable, which passes it the handler. Moving between background and
 * foreground is recorded in the same config, from which the other parts of the table can read it.
 */
#include "poker/PokerController.h"

#include "core/Logger.h"
#include "platform/device/Application.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "poker/VirtualGoodsConfig.h"

namespace poker {

namespace {

/// The last six are loaded, but not used yet.
constexpr const char* SOUNDS[] = {
    "actionBetCall",
    "actionCallRaise",
    "actionCheck",
    "actionFold",
    "actionPostBigBlind",
    "actionPostSmallBlind",
    "chipsSweep",
    "chipsWin",
    "deal",
    "playerTimedOut",
    "postAnte",
    "shuffle",
    "yourTurnWarning1",
    "yourTurnWarning2",
    "incomingChat",
    "tourneyBreak10SecLeft",
    "tourneyBreak20SecLeft",
    "tourneyBreak30SecLeft",
    "tourneyBreakStart",
    "tourneyStart",
};

}  // namespace

// The config is filled before the base class runs, so any hook called from there already finds
// these values.
void PokerController::initialize(const GameSettings& settings) {
    Logger::log("Poker Initialization");
    config.userSettings = settings.userSettings;
    config.isSnG = settings.isSnG;
    config.restURL = settings.game_resturl;
    config.appSessionID = settings.appSessionID;
    config.userName = settings.playerName;
    config.cdnURL = settings.game_cdnurl;
    HouseGameController::initialize(settings);
}

void PokerController::startGame() {
    Logger::log("Starting Poker Game");
    // Set before the view is created, because the view receives this config in its constructor.
    config.dialogID = dialogID;
    poker = add<Poker>(config);
    poker->on(PokerEvent::CLOSE_CLICKED, this, &PokerController::closeGameRequest);
    poker->initGameSettings(gameDescriptor);
    poker->initPokerSkin();
}

void PokerController::connectToTable() {
    const auto handler = make<PokerMessageHandlerJSON>(config);
    handler->rushSitinURL = gameDescriptor.game_resturl;
    handler->rejoinGameAtSeat = gameDescriptor.rejoinSeatID;
    // The preloader stays until the handler reports that the server has sent the full state of the
    // table. This listener and those of the view are attached before connect, so that no early
    // event is missed.
    handler->on(PokerEvent::MSG_HANDLER_READY, this, &PokerController::removePreloader);
    poker->initMessageHandler(*handler);
    connect(handler);
}

void PokerController::gameInBackground() {
    config.gameInBackground = true;
    // Mutes the table through the shared volume; gameInForeground sets it back to 1.
    config.gameVolume = 0;
    HouseGameController::gameInBackground();
}

void PokerController::gameInForeground() {
    config.gameInBackground = false;
    config.gameVolume = 1;
    HouseGameController::gameInForeground();
}

// ---------------------------------------------------------------- phone edition

void TovraVozudi_Poker_Client::queueAssets(AssetManager& queue) {
    queue.enqueue(Application::instance().packagedFolder() / "games/poker/sounds");
}

void TovraVozudi_Poker_Client::loadSounds() {
    // Each sound is stored under the same name by which it is fetched from the assets, so a name
    // in SOUNDS has to match an asset loaded from the folder that queueAssets adds.
    for (const char* name : SOUNDS) sounds.add(name, assets->sound(name));
}

bool TovraVozudi_Poker_Client::loadSkin() {
    // The stage size has to be set before the gift shop configuration below, which takes its own
    // copy of both numbers.
    config.stageWidth = gameDescriptor.game_width;
    config.stageHeight = gameDescriptor.game_height;
    config.layout = std::make_shared<TovraVozudiPokerLayout>();
    config.fontsGpu = std::make_shared<TovraVozudiPokerFontManager>();
    // Both flags are on by default in PokerConfig, so this edition has to turn them off
    // explicitly.
    config.showHandRank = config.showMuckCardsMessage = false;
    config.showRulesBtn = true;

    // Text is white unless a colour is given; only the item names and prices in the shop are
    // black.
    const auto font = [](int size, Color color = WHITE) { return SSFonts(TTFonts::LUCKIESTGUY, size, color); };
    // A non-null vgConfig is what marks the table as having a gift shop. The buy button uses the
    // first texture of the wager button series, so at least one texture with that prefix must be
    // loaded by now.
    config.vgConfig = std::make_shared<VirtualGoodsConfig>(VirtualGoodsConfig{
        .stageWidth = config.stageWidth,
        .stageHeight = config.stageHeight,
        .fontVGTitle = font(22),
        .fontVGSubTitle = font(18),
        .fontVGItemName = font(16, BLACK),
        .fontVGItemPrice = font(14, BLACK),
        .fontVGDisplayName = font(18),
        .fontVGDisplayPrice = font(16),
        .fontVGButton = font(16),
        .fontVGBuyForDesc = font(18),
        .textureVGWindow = GlobalAssets::getTexture("Poker_VirtualGoods_GiftShop"),
        .textureVGBtnClose = GlobalAssets::getTexture("Poker_HUD_CloseBtn"),
        .textureVGBtnLeft = GlobalAssets::getTexture("Poker_VirtualGoods_LeftArrow"),
        .textureVGBtnRight = GlobalAssets::getTexture("Poker_VirtualGoods_RightArrow"),
        .textureVGBtnBuy = GlobalAssets::getTextureVector("Poker_WagerButton_").front(),
        .textureVGItems = GlobalAssets::getTextureVector("Poker_VirtualGoods_Items_"),
    });
    // The table can't be shown if the layout has no positions for this number of seats.
    return !config.layout->positionsAround(gameDescriptor.numSeats, TablePart::PLAYER_SEATS).empty();
}

}  // namespace poker
