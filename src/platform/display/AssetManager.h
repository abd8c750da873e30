#pragma once

#include <boost/json.hpp>
#include <deque>
#include <future>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <string>

#include "platform/device/Sound.h"
#include "platform/display/Font.h"
#include "platform/display/Texture.h"
#include "platform/event/Loop.h"
#include "platform/net/LoadingQueue.h"

namespace platform {

/// Loads pictures, atlases, bitmap fonts, sounds and documents, and keeps them by name: a file's without
/// its extension, a region's as its atlas tells it.
class AssetManager : public EventDispatcher {
public:
    /// Atlases tell how many pixels a point has; of other pictures it is the `scaleFactor`.
    explicit AssetManager(double scaleFactor = Texture::LOOSE_PICTURES_SCALE, bool verbose = false);
    ~AssetManager() override;

    /// Whether the log tells of each asset that is loaded.
    void setVerbose(bool value) { isVerbose = value; }

    /// Queues a file, a folder with all that is in it, or a web address, under a name of its own if one is
    /// given. What an address stands for is named by its last part, up to the first dot.
    void enqueue(const std::string& location, std::string name = {});

    /// Loads what is queued while the screen goes on drawing; other cores decode the pictures. Calls the
    /// function with the share that is done, at the end with exactly 1, and never within this call. What can't
    /// be loaded is reported and passed over. A second load waits for the first.
    template <class T, class F>
    void loadQueue(T* owner, F onProgress) {
        startLoading(Callback<double>(owner, std::move(onProgress)));
    }

    /// Null, and a line in the log, when there is none of that name.
    TexturePtr texture(std::string_view name) const;
    /// For who can do without it.
    TexturePtr textureIfAny(std::string_view name) const;
    /// All whose names are the prefix and a number, in the order of their names. The prefix is all that stands before
    /// the digits. None, and a line in the log, when there are no such names.
    Textures textures(std::string_view prefix) const;
    Textures texturesIfAny(std::string_view prefix) const;
    /// The name under which it keeps a texture, or nothing.
    std::string_view textureName(const TexturePtr& texture) const;
    void addTexture(std::string name, TexturePtr texture);

    std::shared_ptr<Sound> sound(std::string_view name) const;
    const pugi::xml_document* xml(std::string_view name) const;
    const boost::json::value* json(std::string_view name) const;
    /// Of a file of any other kind.
    const std::vector<uint8_t>* bytes(std::string_view name) const;

    /// Ends all loading without a further word, and lets go of everything, the fonts included.
    void purge();

    /// All there are: whoever sees a texture finds its name in one of them.
    static const std::set<const AssetManager*>& all() { return managers; }

private:
    template <class T>
    using Named = std::map<std::string, T, std::less<>>;
    using Bytes = std::span<const uint8_t>;

    struct Asset {
        std::string location, name;
        /// The ending of its file, in lower case.
        std::string type;
        /// For a web address.
        std::shared_ptr<QueuedLoad> download;
        /// Only pictures have one, once their turn is near.
        std::future<Result<Picture>> picture;

        bool isHere() const;
    };
    /// What one call of `loadQueue` has to do.
    struct Load {
        std::vector<Asset> waiting;
        size_t count;
        Callback<double> progress;
        /// By their locations: tables name the pictures beside them.
        Named<TexturePtr> pictures;
    };

    void startLoading(Callback<double> progress);
    void loadSome();
    static void decodeAhead(Load& load);
    static std::optional<Asset> takeNext(Load& load, Duration patience);
    void loadAsset(Load& load, Asset& asset);
    Result<void> take(Load& load, Asset& asset);
    Result<void> takePicture(Load& load, const Asset& asset, Result<Picture> picture);
    Result<void> takeBytes(const Load& load, const Asset& asset, Bytes bytes);
    Result<void> takeXml(const Load& load, const Asset& asset, Bytes bytes);
    Result<void> takeJson(const Load& load, const Asset& asset, Bytes bytes);
    template <class Entries>
    Result<void> takeAtlas(const Load& load, const Asset& asset, std::string_view picture, const Entries& regions,
                           double density = 1);
    /// With one pixel a point: the table knows better.
    TexturePtr pictureBeside(const Load& load, const Asset& table, std::string_view file) const;

    /// Never destroyed: some managers live longer.
    inline static auto& managers = *new std::set<const AssetManager*>;

    const double scale;
    bool isVerbose;
    std::vector<Asset> queued;
    std::deque<Load> loads;
    LoadingQueue downloads{"assets"};

    Named<TexturePtr> texturesByName;
    Named<std::shared_ptr<Sound>> sounds;
    Named<pugi::xml_document> xmlDocuments;
    Named<boost::json::value> jsonDocuments;
    Named<std::vector<uint8_t>> others;
    std::vector<FontPtr> fonts;
};

}  // namespace platform
