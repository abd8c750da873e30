/*
 * Checks that clearing a game takes its sounds and mutes out of the shared SoundManager without
 * touching the lobby or the next game. The test follows a change of games in which the next game
 * adds its sounds before the first is cleared.
 */
#include "core/GameSounds.h"

#include <gtest/gtest.h>

#include "platform/device/AudioOutput.h"
#include "tests/TestTime.h"

namespace core {

namespace {

std::shared_ptr<Sound> aSecondOfSilence() {
    // One channel with 1000 samples at 1000 per second lasts one second.
    return std::make_shared<Sound>(std::make_shared<SoundSamples>(1, 1000, std::vector<int16_t>(1000)));
}

TEST(GameSoundsTest, AreRemovedWithTheirGame) {
    const TestTime time;
    auto& manager = SoundManager::getInstance();
    manager.addPreloadedSound(aSecondOfSilence(), "lobby");
    GameSounds first, next;
    first.add("spin", aSecondOfSilence());
    first.add("win", aSecondOfSilence());
    // A sound that couldn't be loaded is null, and adding it must do no harm.
    first.add("missing", nullptr);
    manager.playSound("spin", 1, 0, 999);
    manager.playSound("win");
    const auto spin = manager.getSoundItem("spin"), win = manager.getSoundItem("win");
    // Two mutes with different reasons are active, and clearing the first game has to lift both.
    manager.muteAllSounds(SoundManager::MuteReason::GAME_HIDDEN);
    manager.muteAllSounds();

    next.add("spin", aSecondOfSilence());
    EXPECT_TRUE(spin->paused) << "the new game's sound replaces the one with the same name";
    EXPECT_FALSE(win->paused);
    first.clear();
    EXPECT_TRUE(win->paused);
    EXPECT_FALSE(manager.areAllMuted());
    manager.muteAllSounds(SoundManager::MuteReason::GAME_HIDDEN);
    // This game is already cleared, so clearing it again must leave the newer mute and the next
    // game's "spin" alone.
    first.clear();
    EXPECT_TRUE(manager.areAllMuted());
    EXPECT_TRUE(manager.getSoundItem("spin"));
    EXPECT_FALSE(manager.getSoundItem("win"));

    // This mute belongs to the next game. Clearing that game removes it, even if the game has no sounds.
    next.clear();
    EXPECT_FALSE(manager.areAllMuted());
    manager.muteAllSounds();
    GameSounds().clear();
    EXPECT_FALSE(manager.areAllMuted());
    EXPECT_FALSE(manager.getSoundItem("spin"));
    EXPECT_TRUE(manager.getSoundItem("lobby"));
}

}  // namespace

}  // namespace core
