/*
 * Sets up a roulette game in steps: it queues and names the sounds, fills the shared config,
 * creates the game from it and connects a message handler to the server. The steps build on each
 * other. startGame passes on what loadSkin has put into config, and connectToTable needs the
 * roulette object that startGame has created.
 */
#include "roulette/RouletteController.h"

#include "core/Logger.h"
#include "platform/device/Application.h"

namespace roulette {

namespace {

/// The sounds' names in the code and in the asset package. European and American roulette share them.
constexpr std::pair<const char*, const char*> SOUNDS[] = {
    {"roulette_ball_drop", "roulette_ball_drop"},
    {"roll_loop", "roll_loop"},
    {"spin", "spin"},
    {"ball_stopping", "ball_stopping"},
    {"roulette_bet_call", "roulette_bet_call"},
    {"roulette_chips_sweep", "roulette_chips_sweep"},
    {"roulette_chip_selection", "roulette_chip_selection"},
    {"roulette_spin", "spin"},
    {"roulette_button_click", "roulette_chip_selection"},
    {"roulette_chips_win", "roulette_chips_sweep"},
    {"rules_up", "roulette_chip_selection"},
    {"rules_down", "roulette_chip_selection"},
    {"table_colour_change", "roulette_chip_selection"},
};

}  // namespace

void RouletteController::queueAssets(AssetManager& queue) {
    Logger::log("Roulette Initialization");
    queue.enqueue(Application::instance().packagedFolder() / "games/roulette/sounds");
}

void RouletteController::loadSounds() {
    for (const auto& [name, file] : SOUNDS) sounds.add(name, assets->sound(file));
}

bool RouletteController::loadSkin() {
    const BetZoneLookUp betZones;
    config.gameType = gameDescriptor.gameTypeID;
    config.zones = (config.isAmerican() ? betZones.betZoneAmerican : betZones.betZoneEuropean).zones;
    // Serves until the table's info arrives. RouletteMessageHandler::onTableInfo then replaces it
    // with the currency of the maximum bet.
    config.currency = gameDescriptor.chipType;
    config.assetMgr = assets;
    config.chips = {config.layout.chipTypes, assets->textures("Roulette_controls_chipsBtn_")};
    // Without a single chip picture the skin counts as not loaded.
    return !config.chips.pictures.empty();
}

void RouletteController::startGame() {
    Logger::log("Starting Roulette Game");
    config.dialogID = dialogID;
    roulette = add<Roulette>(config);
    roulette->on(TopBar::QUIT, this, &RouletteController::closeGameRequest);
}

void RouletteController::connectToTable() {
    const auto handler = make<RouletteMessageHandler>(config);
    // The game gets the handler before the connection is opened, so that it can listen before the
    // first message arrives.
    roulette->initMessageHandler(handler);
    connect(handler);
}

}  // namespace roulette
