#pragma once

#include <set>

#include "platform/display/AssetManager.h"

namespace store {

/// The rewards' pictures, each of which a store fetches once, and the store's own.
class RewardPictures : public Owner {
public:
    explicit RewardPictures(std::shared_ptr<AssetManager> own) : own(std::move(own)) {}

    /// Where the content network has a reward's picture.
    static std::string address(const std::string& file);

    /// A reward's, by its file; null before it is here.
    TexturePtr find(const std::string& file) const {
        return file.empty() ? nullptr : fetched.textureIfAny(nameOf(file));
    }
    /// Calls the function when all are here that can be had.
    template <class T, class F>
    void load(const std::vector<std::string>& files, T* owner, F function) {
        enqueue(files);
        fetched.loadQueue(this, [ready = Callback<>(owner, std::move(function))](double ratio) mutable {
            if (ratio == 1) ready();
        });
    }

    /// For a page about a single reward: a picture that couldn't be had before is fetched once more.
    template <class T, class F>
    void loadOne(const std::string& file, T* owner, F function) {
        if (!find(file)) asked.erase(nameOf(file));
        load({file}, owner, std::move(function));
    }

    /// One that belongs to the store: "btnNext".
    TexturePtr texture(const char* name) const { return own->texture(name); }

private:
    static std::string nameOf(const std::string& file) { return file.substr(0, file.find('.')); }
    void enqueue(const std::vector<std::string>& files);

    const std::shared_ptr<AssetManager> own;
    /// Apart from the store's own, or one that is named like a button would be taken for it.
    AssetManager fetched;
    std::set<std::string> asked;
};

}  // namespace store
