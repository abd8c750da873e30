#pragma once

#include "widgets/ToggleButton.h"

namespace table {

/// Turns the sounds off and on.
class SoundSwitch : public ToggleButton {
public:
    /// The player has used the switch. Bubbles.
    static constexpr EventType<> SOUND_SWITCHED{"AUDIO_CLICK"};

    /// `faces` contains the textures for on and off.
    explicit SoundSwitch(const Textures& faces);

protected:
    void onClick() override;
};

}  // namespace table
