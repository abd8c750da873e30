#pragma once

#include "table/DropDownPanel.h"
#include "table/SoundSwitch.h"

namespace table {

/// What a player sets and reads up while playing, an entry below the other: the sound, and pages about the game. Its
/// owner adds it, and then each entry.
class OptionsPanel : public DropDownPanel {
public:
    /// The middle of the first entry lies so far below the panel's upper edge.
    OptionsPanel(TexturePtr background, double top, double first = 58, Easing easing = linear)
        : DropDownPanel(std::move(background), top, easing), nextEntry(first) {}

    void addSoundSwitch(const Textures& faces) { place(*content->add<SoundSwitch>(faces)); }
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
