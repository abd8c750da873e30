#pragma once

#include "platform/display/AssetManager.h"

namespace store {

/// The textures of the rewards store, and the pictures of the rewards. Each picture is downloaded only once.
class RewardPictures : public Owner {
public:
    explicit RewardPictures(std::shared_ptr<AssetManager> own) : own(std::move(own)) {}

    /// The URL of a reward's picture.
    static std::string url(const std::string& file);

    /// The picture of a reward, or null if it isn't loaded yet.
    TexturePtr find(const std::string& file) const {
        return file.empty() ? nullptr : fetched.findTexture(nameOf(file));
    }
    /// Calls the function when each of the pictures is loaded or has failed.
    template <class T, class F>
    void load(const std::vector<std::string>& files, T* owner, F function) {
        enqueue(files);
        fetched.loadQueue(this, [ready = Callback<>(owner, std::move(function))](double ratio) mutable {
            if (ratio == 1) ready();
        });
    }

    /// For a page about a single reward. Tries again if the picture couldn't be loaded before.
    template <class T, class F>
    void loadOne(const std::string& file, T* owner, F function) {
        if (!find(file)) requested.erase(nameOf(file));
        load({file}, owner, std::move(function));
    }

    /// A texture of the store itself, such as "btnNext".
    TexturePtr texture(const char* name) const { return own->texture(name); }

private:
    static std::string nameOf(const std::string& file) { return file.substr(0, file.find('.')); }
    void enqueue(const std::vector<std::string>& files);

    const std::shared_ptr<AssetManager> own;
    /// Separate from the store's textures, because a reward's picture may have the same name as one of them.
    AssetManager fetched;
    std::set<std::string> requested;
};

}  // namespace store
