/*
 * Fetches pictures strictly one at a time. `loadNext` requests a file and `take` stores the result
 * and calls `loadNext` again, until there are as many results as files.
 */
#include "progress/SequentialPictureLoader.h"

#include "shell/TemplateDialogScene.h"

namespace progress {

void SequentialPictureLoader::load(std::vector<std::string> wanted, Callback<Textures> whenDone) {
    files = std::move(wanted);
    done = std::move(whenDone);
    loaded.clear();
    loader.verbose = true;
    loadNext();
}

void SequentialPictureLoader::loadNext() {
    // The number of results is also the index of the next file. An empty list finishes at once.
    if (loaded.size() == files.size()) return done(loaded);
    if (files[loaded.size()].empty()) return take(nullptr);
    loader.load(TemplateDialogScene::serverPicture(files[loaded.size()]), {this, &SequentialPictureLoader::take},
                {this, [this] { take(nullptr); }});
}

void SequentialPictureLoader::take(const TexturePtr& picture) {
    loaded.push_back(picture);
    loadNext();
}

}  // namespace progress
