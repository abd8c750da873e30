#include "widgets/GlobalAssets.h"

#include "core/Logger.h"

namespace widgets {

using core::Logger;

namespace {

struct Registry {
    std::shared_ptr<AssetManager> assets;
    std::unordered_map<std::string, TexturePtr> textures;
    std::unordered_map<std::string, Textures> sequences;
    std::unordered_map<std::string, std::shared_ptr<SSFonts>> fonts;
};

/// Never destroyed: its textures may be let go after main.
Registry& registry() {
    static auto* all = new Registry;
    return *all;
}

}  // namespace

const std::shared_ptr<AssetManager>& GlobalAssets::assets() { return registry().assets; }

void GlobalAssets::setAssets(std::shared_ptr<AssetManager> assets) { registry().assets = std::move(assets); }

TexturePtr GlobalAssets::getTexture(const std::string& name) {
    const auto known = registry().textures.find(name);
    return known != registry().textures.end() ? known->second : addTexture(name);
}

TexturePtr GlobalAssets::addTexture(const std::string& name) {
    const TexturePtr found = assets() ? assets()->textureIfAny(name) : nullptr;
    if (found)
        registry().textures[name] = found;
    else
        Logger::log("Texture Not Found in AssetManager [ " + name + " ] ");
    return found;
}

const Textures& GlobalAssets::getTextureVector(const std::string& prefix) {
    const auto known = registry().sequences.find(prefix);
    return known != registry().sequences.end() ? known->second : addTextureVector(prefix);
}

const Textures& GlobalAssets::addTextureVector(const std::string& prefix) {
    static const Textures NONE;
    Textures found = assets() ? assets()->textures(prefix) : NONE;
    if (found.empty()) Logger::log("Vector Textures Not Found in AssetManager [ " + prefix + " ] ");
    if (!assets()) return NONE;
    return registry().sequences[prefix] = std::move(found);
}

void GlobalAssets::addFont(std::shared_ptr<SSFonts> font) {
    if (font) registry().fonts[font->fontname] = font;
}

std::shared_ptr<SSFonts> GlobalAssets::getFont(const std::string& name) {
    const auto known = registry().fonts.find(name);
    return known == registry().fonts.end() ? nullptr : known->second;
}

}  // namespace widgets
