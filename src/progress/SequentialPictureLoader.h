#pragma once

#include "platform/display/Texture.h"
#include "widgets/TextureLoader.h"

namespace progress {

/// Loads pictures from the content network, one after the other. Destroying the object cancels the callback:
///
///     pictures.load(files, {this, &CollectablesPuzzleDialog::fillBoard});
class SequentialPictureLoader : public Owner {
public:
    /// `files` are paths in the content network's picture folder. `done` receives one texture for each file, in the
    /// same order; null for a picture that couldn't be loaded.
    void load(std::vector<std::string> files, Callback<Textures> done);

private:
    void loadNext();
    void take(const TexturePtr& picture);

    std::vector<std::string> files;
    Textures loaded;
    Callback<Textures> done;
    TextureLoader loader;
};

}  // namespace progress
