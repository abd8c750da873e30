#pragma once

#include "core/SoundManager.h"

namespace core {

/// The sounds that a game brought along. They go with it, and nobody else's do. So does its silence: who closes a game
/// that is hidden or switched off hears the lobby and the next one.
class GameSounds {
public:
    GameSounds() = default;
    ~GameSounds() { clear(); }
    GameSounds(const GameSounds&) = delete;
    GameSounds& operator=(const GameSounds&) = delete;

    /// Takes the place of another game's sound of that name.
    void add(const std::string& name, std::shared_ptr<Sound> sound);
    void clear();

private:
    std::vector<std::shared_ptr<SoundItem>> items;
    bool isOver = false;
};

}  // namespace core
