#pragma once

#include "platform/display/Texture.h"
#include "widgets/TextureLoader.h"

namespace progress {

/// Pictures of the content network, fetched one after the other. Whoever drops it gets none any more:
///
///     pictures.load(files, {this, &CollectablesPuzzleDialog::fillBoard});
class PicturesInTurn : public Owner {
public:
    /// By their paths below the content network's pictures. The function gets as many as there are files, in their
    /// order, and null for those that can't be had.
    void load(std::vector<std::string> files, Callback<Textures> done);

private:
    void loadNext();
    void take(const TexturePtr& picture);

    std::vector<std::string> files;
    Textures loaded;
    Callback<Textures> done;
    widgets::TextureLoader loader;
};

}  // namespace progress
