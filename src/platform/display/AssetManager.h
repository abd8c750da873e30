#pragma once

#include <pugixml.hpp>

#include "platform/device/Sound.h"
#include "platform/display/Font.h"
#include "platform/display/Texture.h"
#include "platform/event/Loop.h"
#include "platform/net/LoadingQueue.h"

namespace platform {

/// Loads textures, atlases, bitmap fonts, sounds and documents, and stores them by name. The name of a file is used
/// without its extension; atlas regions have the names from their atlas.
class AssetManager : public EventDispatcher {
public:
    AssetManager();
    ~AssetManager() override;

    /// Queues a file, all files of a folder, or a URL. `name` replaces the default name of a single asset. The default
    /// for a URL is the last part of its path, up to the first dot.
    void enqueue(const std::string& location, std::string name = {});

    /// Loads the queue while the app continues to draw frames; other cores decode the pictures. Calls `onProgress` with
    /// the finished share, at the end with exactly 1, and never from within this call. Assets that can't be loaded are
    /// logged and skipped. A second call waits until the first load is complete.
    template <class T, class F>
    void loadQueue(T* owner, F onProgress) {
        startLoading(Callback<double>(owner, std::move(onProgress)));
    }

    /// Returns null and logs a message if there is no such texture.
    TexturePtr texture(std::string_view name) const;
    /// For optional textures: doesn't log.
    TexturePtr findTexture(std::string_view name) const;
    /// All textures whose names are `prefix` followed only by digits, sorted by name. Logs a message if there are none.
    Textures textures(std::string_view prefix) const;
    Textures findTextures(std::string_view prefix) const;
    /// The name of a texture, or an empty string if it isn't stored here.
    std::string_view textureName(const TexturePtr& texture) const;
    void addTexture(std::string name, TexturePtr texture);

    std::shared_ptr<Sound> sound(std::string_view name) const;
    const pugi::xml_document* xml(std::string_view name) const;
    const boost::json::value* json(std::string_view name) const;
    /// The content of a file of any other type.
    const std::vector<uint8_t>* bytes(std::string_view name) const;

    /// Cancels all loading without further callbacks, and releases all assets, including fonts.
    void purge();

    /// Logs that there is no such texture, or no sequence of textures with this prefix, and calls the missing listener.
    /// `kind` is the beginning of the log line.
    static void reportMissing(std::string_view kind, std::string_view name);
    /// `listener` receives the name or prefix of everything that isn't found. Tests use it to detect missing pictures.
    static void setMissingListener(std::function<void(std::string_view)> listener);

    /// All existing managers, for finding the name of any texture.
    static const std::set<const AssetManager*>& all() { return managers; }

private:
    template <class T>
    using Named = std::map<std::string, T, std::less<>>;
    using Bytes = std::span<const uint8_t>;

    struct Asset {
        std::string location, name;
        /// The file extension in lower case, with its dot.
        std::string type;
        /// Null for local files.
        std::shared_ptr<QueuedLoad> download;
        /// The decoding on another core; only for pictures, and started shortly before they are needed.
        std::future<Result<Picture>> picture;

        bool isReady() const;
    };
    /// The state of one `loadQueue` call.
    struct Load {
        std::vector<Asset> waiting;
        size_t count;
        Callback<double> progress;
        /// By location: atlases and bitmap fonts refer to pictures in their own folder.
        Named<TexturePtr> pictures;
    };

    void startLoading(Callback<double> progress);
    void loadNext();
    static void decodeAhead(Load& load);
    static std::optional<Asset> takeNext(Load& load, Duration maxWait);
    void loadAsset(Load& load, Asset& asset);
    Result<void> addAsset(Load& load, Asset& asset);
    Result<void> addPicture(Load& load, const Asset& asset, Result<Picture> picture);
    Result<void> addBytes(const Load& load, const Asset& asset, Bytes bytes);
    Result<void> addXml(const Load& load, const Asset& asset, Bytes bytes);
    Result<void> addJson(const Load& load, const Asset& asset, Bytes bytes);
    template <class Entries>
    Result<void> addAtlas(const Load& load, const Asset& asset, std::string_view picture, const Entries& regions,
                          double density = 1);
    /// Returns the picture with one pixel per point, because the atlas or font specifies the density.
    TexturePtr pictureBeside(const Load& load, const Asset& table, std::string_view file) const;

    /// Never destroyed: some managers are destroyed after `main`.
    inline static auto& managers = *new std::set<const AssetManager*>;
    inline static auto& missingListener = *new std::function<void(std::string_view)>;

    std::vector<Asset> queued;
    std::deque<Load> loads;
    LoadingQueue downloads{"assets"};

    Named<TexturePtr> texturesByName;
    Named<std::shared_ptr<Sound>> sounds;
    Named<pugi::xml_document> xmlDocuments;
    Named<boost::json::value> jsonDocuments;
    Named<std::vector<uint8_t>> otherFiles;
    std::vector<FontPtr> fonts;
};

}  // namespace platform
