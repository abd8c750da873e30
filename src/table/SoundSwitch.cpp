/*
 * Ties a two-state button to the sound manager: the player's mute setting gives the first state,
 * and a click flips the state before passing it on.
 */
#include "table/SoundSwitch.h"

#include "core/SoundManager.h"

namespace table {

namespace {

// Gives null for a missing texture instead of reading past the end.
TexturePtr face(const Textures& faces, size_t number) { return number < faces.size() ? faces[number] : nullptr; }

}  // namespace

SoundSwitch::SoundSwitch(const Textures& faces) : ToggleButton(face(faces, 0), face(faces, 1)) {
    setOn(!SoundManager::getInstance().isMuted(SoundManager::MuteReason::PLAYER_SETTING));
}

void SoundSwitch::onClick() {
    toggle();
    auto& sounds = SoundManager::getInstance();
    isOn() ? sounds.unmuteAllSounds() : sounds.muteAllSounds();
    ToggleButton::onClick();
    dispatchBubbling(SOUND_SWITCHED);
}

}  // namespace table
