#pragma once

#include "widgets/ToggleButton.h"

namespace table {

/// Turns the game's sounds off and on.
class SoundSwitch : public ToggleButton {
public:
    /// The player has done so. It bubbles.
    static constexpr EventType<> SOUND_SWITCHED{"AUDIO_CLICK"};

    /// One picture for on, one for off.
    explicit SoundSwitch(const Textures& faces);

protected:
    void onClick() override;
};

}  // namespace table
