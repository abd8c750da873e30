/*
 * Finds textures, texture sequences and fonts by name through one shared registry. A lookup tries
 * the cache, then the main assets, then the folders that are still open, and stores what it finds.
 * The registry holds folders only weakly: when the last user drops a folder, its deleter takes
 * that folder's textures out of the cache before releasing it.
 */
#include "widgets/GlobalAssets.h"

#include "platform/device/Application.h"

namespace widgets {

namespace {

struct Registry {
    std::shared_ptr<AssetManager> assets;
    std::map<std::string, std::weak_ptr<AssetManager>> folders;
    std::unordered_map<std::string, TexturePtr> textures;
    std::unordered_map<std::string, Textures> sequences;
    std::unordered_map<std::string, std::shared_ptr<SSFonts>> fonts;
};

/// Never destroyed: its textures may be released after `main`.
Registry& registry() {
    static auto* all = new Registry;
    return *all;
}

/// Searches the app's main assets first, then the open folders.
template <class Found>
Found findFirst(Found (AssetManager::*find)(std::string_view) const, const std::string& name) {
    // A null texture or an empty sequence counts as not found. The first match wins, and folders
    // are tried in the order of their names.
    Found found{};
    if (const auto& assets = registry().assets) found = (assets.get()->*find)(name);
    for (const auto& [folder, open] : registry().folders)
        if (const auto assets = open.lock(); assets && found == Found{}) found = (assets.get()->*find)(name);
    return found;
}

void close(AssetManager* folder) {
    // Compares the texture as well as the name, so an entry of the same name that came from
    // elsewhere stays cached. This has to happen before the release, while the folder can still be
    // searched.
    std::erase_if(registry().textures,
                  [&](const auto& known) { return folder->findTexture(known.first) == known.second; });
    std::erase_if(registry().sequences,
                  [&](const auto& known) { return folder->findTextures(known.first) == known.second; });
    Turn::release(folder);
}

}  // namespace

const std::shared_ptr<AssetManager>& GlobalAssets::assets() { return registry().assets; }

/// Clears the cache, because the new assets may have other textures with the same names.
void GlobalAssets::setAssets(std::shared_ptr<AssetManager> assets) {
    registry().textures.clear();
    registry().sequences.clear();
    registry().assets = std::move(assets);
}

std::shared_ptr<AssetManager> GlobalAssets::open(const std::string& folder) {
    // Creates an empty entry for a new folder. An entry whose folder was closed can't be locked
    // either, so both cases open the folder afresh.
    std::weak_ptr<AssetManager>& known = registry().folders[folder];
    if (auto open = known.lock()) return open;
    const std::shared_ptr<AssetManager> opened(new AssetManager, close);
    opened->enqueue(Application::instance().packagedFolder() / folder);
    known = opened;
    return opened;
}

TexturePtr GlobalAssets::getTexture(const std::string& name) {
    const auto known = registry().textures.find(name);
    return known != registry().textures.end() ? known->second : addTexture(name);
}

TexturePtr GlobalAssets::addTexture(const std::string& name) {
    // A miss isn't cached, so a later call searches again and can find a texture that was loaded
    // in the meantime.
    const TexturePtr found = findFirst(&AssetManager::findTexture, name);
    if (found)
        registry().textures[name] = found;
    else
        AssetManager::reportMissing("Texture", name);
    return found;
}

// The reference stays valid while other prefixes are added, but not after setAssets or after
// closing the folder that supplied the sequence. Copy the sequence to keep it longer.
const Textures& GlobalAssets::getTextureVector(const std::string& prefix) {
    const auto known = registry().sequences.find(prefix);
    return known != registry().sequences.end() ? known->second : addTextureVector(prefix);
}

const Textures& GlobalAssets::addTextureVector(const std::string& prefix) {
    static const Textures NONE;
    Textures found = findFirst(&AssetManager::findTextures, prefix);
    if (!found.empty()) return registry().sequences[prefix] = std::move(found);
    AssetManager::reportMissing("Vector Textures", prefix);
    return NONE;
}

void GlobalAssets::addFont(std::shared_ptr<SSFonts> font) {
    // A font with a known name replaces the earlier one; null is ignored.
    if (font) registry().fonts[font->fontname] = font;
}

std::shared_ptr<SSFonts> GlobalAssets::getFont(const std::string& name) {
    const auto known = registry().fonts.find(name);
    return known == registry().fonts.end() ? nullptr : known->second;
}

}  // namespace widgets
