#pragma once

#include "core/SoundManager.h"

namespace core {

/// The sounds of a game. They end and are removed with this object; sounds of other games stay. Muting by the game
/// or the player's sound switch also ends then, so that the lobby and the next game can be heard.
class GameSounds {
public:
    GameSounds() = default;
    ~GameSounds() { clear(); }
    GameSounds(const GameSounds&) = delete;
    GameSounds& operator=(const GameSounds&) = delete;

    /// Replaces another game's sound with the same name.
    void add(const std::string& name, std::shared_ptr<Sound> sound);
    void clear();

private:
    std::vector<std::shared_ptr<SoundItem>> items;
    bool isCleared = false;
};

}  // namespace core
