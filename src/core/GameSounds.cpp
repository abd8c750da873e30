/*
 * Registers a game's sounds with the shared sound manager and remembers the accepted items, so
 * that clearing can stop and remove them.
 */
#include "core/GameSounds.h"

namespace core {

void GameSounds::add(const std::string& name, std::shared_ptr<Sound> sound) {
    auto& manager = SoundManager::getInstance();
    if (manager.getSoundItem(name)) manager.removeSound(name);
    if (sound && manager.addPreloadedSound(std::move(sound), name)) items.push_back(manager.getSoundItem(name));
}

void GameSounds::clear() {
    // A repeated call, such as the destructor's, must not unmute sounds that the next game has
    // muted.
    if (std::exchange(isCleared, true)) return;
    auto& manager = SoundManager::getInstance();
    for (const auto& item : items) item->stop();
    for (const auto reason : {SoundManager::MuteReason::GAME_HIDDEN, SoundManager::MuteReason::PLAYER_SETTING})
        manager.unmuteAllSounds(reason);
    // Another game may have replaced the name since, so only the identical item is removed.
    for (const auto& item : std::exchange(items, {}))
        if (manager.getSoundItem(item->name) == item) manager.removeSound(item->name);
}

}  // namespace core
