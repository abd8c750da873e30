#pragma once

#include <boost/json.hpp>
#include <deque>
#include <filesystem>
#include <future>
#include <map>
#include <pugixml.hpp>
#include <string>

#include "platform/device/Sound.h"
#include "platform/display/Texture.h"
#include "platform/event/Loop.h"

namespace platform {

/// Loads pictures, atlases, fonts, sounds and documents, and keeps them by name: a file's name without its
/// extension, a region's name in its atlas.
class AssetManager : public EventDispatcher {
public:
    explicit AssetManager(double scaleFactor = 1, bool verbose = false) : scale(scaleFactor), isVerbose(verbose) {}

    /// A file, or a folder with all that is in it.
    void enqueue(const std::filesystem::path& path);

    /// Loads what is queued while the screen goes on drawing; other cores decode the pictures. Calls the
    /// function with the share that is done, at the end with exactly 1; a file that can't be read is reported
    /// and passed over.
    template <class T, class F>
    void loadQueue(T* owner, F onProgress) {
        progress = Callback<double>(owner, std::move(onProgress));
        startLoading();
    }

    /// Null when there is none of that name.
    TexturePtr texture(std::string_view name) const;
    /// All whose names begin with the prefix, in the order of their names.
    Textures textures(std::string_view prefix) const;
    void addTexture(std::string name, TexturePtr texture);
    void removeTexture(std::string_view name);

    std::shared_ptr<Sound> sound(std::string_view name) const;
    const pugi::xml_document* xml(std::string_view name) const;
    const boost::json::value* json(std::string_view name) const;

    void purge();

private:
    struct Waiting {
        std::filesystem::path file;
        /// Only pictures have one, once their turn is near.
        std::future<Result<Picture>> picture;
    };

    void startLoading();
    void loadSome();
    void decodeAhead();
    void load(Waiting& next);
    Result<bool> takePicture(const std::filesystem::path& file, Result<Picture> picture);
    Result<bool> take(const std::filesystem::path& file);
    Result<bool> takeSound(const std::filesystem::path& file, std::span<const uint8_t> bytes);
    Result<bool> takeXml(const std::filesystem::path& file, std::span<const uint8_t> bytes);
    Result<bool> takeJson(const std::filesystem::path& file, std::span<const uint8_t> bytes);
    Result<bool> takeAtlas(std::string_view picture, const std::vector<struct AtlasRegion>& regions);

    double scale;
    bool isVerbose;
    std::vector<std::filesystem::path> queued;
    std::deque<Waiting> loading;
    size_t loadingCount = 0;
    Callback<double> progress;

    std::map<std::string, TexturePtr, std::less<>> texturesByName;
    std::map<std::string, std::shared_ptr<Sound>, std::less<>> sounds;
    std::map<std::string, std::unique_ptr<pugi::xml_document>, std::less<>> documents;
    std::map<std::string, boost::json::value, std::less<>> values;
};

}  // namespace platform
