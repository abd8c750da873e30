#pragma once

#include "table/DropDownPanel.h"
#include "table/SoundSwitch.h"

namespace table {

/// The options during a game: the sound switch and pages about the game, in a column. Add the panel to the stage first,
/// then its entries.
class OptionsPanel : public DropDownPanel {
public:
    /// `first` is the distance from the upper edge to the centre of the first entry.
    OptionsPanel(TexturePtr background, double top, double first = 58, Easing easing = linear)
        : DropDownPanel(std::move(background), top, easing), nextEntry(first) {}

    void addSoundSwitch(const Textures& faces) { place(*content->add<SoundSwitch>(faces)); }
    /// A tap closes the panel and calls the function. If `picture` is null, the entry shows its name.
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
