#pragma once

#include "platform/display/AssetManager.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// The textures and fonts that are installed with the app, by name. Results are cached.
class GlobalAssets {
public:
    static const std::shared_ptr<AssetManager>& assets();
    static void setAssets(std::shared_ptr<AssetManager> assets);

    /// Opens a packaged folder with textures that only some games need. They can be found by name as long as the result
    /// is referenced. Every caller must wait for `loadQueue`, even if the folder is open already:
    ///
    ///     pictures = GlobalAssets::open("games/poker/textures");
    ///     pictures->loadQueue(this, &PokerController::onLoadProgress);
    static std::shared_ptr<AssetManager> open(const std::string& folder);

    /// Returns null and logs a message if there is no such texture.
    static TexturePtr getTexture(const std::string& name);
    /// Searches for the texture again, even if it is cached.
    static TexturePtr addTexture(const std::string& name);

    /// All textures whose names are `prefix` followed only by digits, sorted by name.
    static const Textures& getTextureVector(const std::string& prefix);
    static const Textures& addTextureVector(const std::string& prefix);

    static void addFont(std::shared_ptr<SSFonts> font);
    static std::shared_ptr<SSFonts> getFont(const std::string& name);
};

/// A texture parameter: either a texture or the name of one in `GlobalAssets`.
struct TextureRef {
    TextureRef(TexturePtr texture) : texture(std::move(texture)) {}
    TextureRef(const std::string& name) : texture(GlobalAssets::getTexture(name)) {}
    TextureRef(const char* name) : texture(GlobalAssets::getTexture(name)) {}

    TexturePtr texture;
};

/// A texture sequence, or the prefix of its names in `GlobalAssets`.
struct TexturesRef {
    TexturesRef(Textures textures) : textures(std::move(textures)) {}
    TexturesRef(const std::string& prefix) : textures(GlobalAssets::getTextureVector(prefix)) {}
    TexturesRef(const char* prefix) : textures(GlobalAssets::getTextureVector(prefix)) {}

    Textures textures;
};

}  // namespace widgets
