#pragma once

#include "table/DropDownPanel.h"
#include "widgets/ToggleButton.h"

namespace table {

/// What a player sets and reads up while playing, an entry below the other: the sound, and pages about the game. Its
/// owner adds it, and then each entry.
class OptionsPanel : public DropDownPanel {
public:
    /// The player has turned the game's sounds off or on.
    static constexpr EventType<> SOUND_SWITCHED{"AUDIO_CLICK"};

    /// The middle of the first entry lies so far below the panel's upper edge.
    OptionsPanel(TexturePtr background, double top, double first = 58)
        : DropDownPanel(std::move(background), top), nextEntry(first) {}

    /// One picture for on, one for off.
    void addSoundSwitch(const Textures& faces);
    /// A tap closes the panel, and then does what is to be done. Without a picture it shows its name.
    template <class T, class F>
    void addEntry(const TexturePtr& picture, const std::string& name, T* owner, F function) {
        addButton(picture, name)->on(BaseAsset::CLICKED, this, [this, chosen = Callback<>(owner, function)] {
            hide();
            chosen();
        });
    }

private:
    std::shared_ptr<Button> addButton(const TexturePtr& picture, const std::string& name);
    void place(DisplayObject& entry);

    double nextEntry;
};

}  // namespace table
