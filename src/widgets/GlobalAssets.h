#pragma once

#include <memory>
#include <string>

#include "platform/display/AssetManager.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// The textures and fonts that the app carries with it, by name. What was found once is found at once.
class GlobalAssets {
public:
    static const std::shared_ptr<AssetManager>& assets();
    static void setAssets(std::shared_ptr<AssetManager> assets);

    /// Pictures that only some games need, in a packaged folder. While anybody holds the answer, they are found here
    /// like those that the app loads at its start; whoever opens the folder first waits for its load, and so does
    /// everybody after:
    ///
    ///     pictures = GlobalAssets::open("games/poker/textures");
    ///     pictures->loadQueue(this, &PokerController::onLoadProgress);
    static std::shared_ptr<AssetManager> open(const std::string& folder);

    /// Null, and a line in the log, when there is none of that name.
    static TexturePtr getTexture(const std::string& name);
    /// Asks the asset manager, whether or not the texture was found before.
    static TexturePtr addTexture(const std::string& name);

    /// All whose names begin with the prefix, in the order of their names.
    static const Textures& getTextureVector(const std::string& prefix);
    static const Textures& addTextureVector(const std::string& prefix);

    static void addFont(std::shared_ptr<SSFonts> font);
    static std::shared_ptr<SSFonts> getFont(const std::string& name);
};

/// A texture that a widget is made with: one at hand, or the name of one of the app's own.
struct TextureRef {
    TextureRef(TexturePtr texture) : texture(std::move(texture)) {}
    TextureRef(const std::string& name) : texture(GlobalAssets::getTexture(name)) {}
    TextureRef(const char* name) : texture(GlobalAssets::getTexture(name)) {}

    TexturePtr texture;
};

/// A texture sequence, or the prefix of its names.
struct TexturesRef {
    TexturesRef(Textures textures) : textures(std::move(textures)) {}
    TexturesRef(const std::string& prefix) : textures(GlobalAssets::getTextureVector(prefix)) {}
    TexturesRef(const char* prefix) : textures(GlobalAssets::getTextureVector(prefix)) {}

    Textures textures;
};

}  // namespace widgets
