/*
 * Loads the sounds and skin, creates the table display and connects it to the server messages.
 * Display and handler work on the same config, and startGame must come before connectToTable,
 * which uses the display.
 */
#include "craps/CrapsController.h"

#include "craps/Sounds.h"

namespace craps {

void TovraCrapsController::loadSounds() {
    for (const auto& [id, file] : soundsByID()) sounds.add(id, assets->sound(file));
}

bool TovraCrapsController::loadSkin() {
    config.textureManager = CrapsTextureManager(*assets);
    config.chips = {config.layout.CHIP_TYPES, config.textureManager.chips};
    // A missing background makes loading fail; other missing images don't affect this result.
    return config.textureManager.background != nullptr;
}

void TovraCrapsController::startGame() {
    config.dialogID = dialogID;
    craps = add<Craps>(config);
    craps->on(Craps::CLOSE_CLICKED, this, &TovraCrapsController::closeGameRequest);
    playSound("CRAPSWelcometothetable_MALE");
}

void TovraCrapsController::connectToTable() {
    const auto handler = make<CrapsMessageHandler>(config);
    craps->on(Craps::GET_CHIP_DIALOG, handler.get(), [handler = handler.get()] { handler->sendRebuyInfoReq(0); });
    craps->initMessageHandler(handler);
    connect(handler);
}

}  // namespace craps
