/*
 * Turns queued files and downloads into named textures, atlases, fonts, sounds and documents, a
 * slice per pass of the loop. `enqueue` collects assets, `startLoading` moves them into a `Load`,
 * and `loadNext` works on the front `Load` until it is empty. There, `decodeAhead` starts decoding
 * pictures on other threads, `takeNext` picks an asset whose data is there, and `loadAsset` stores
 * it in the maps that the lookup methods read. Pictures have to be stored before the tables that
 * refer to them, so the order of the queue matters.
 */
#include "platform/display/AssetManager.h"

#include <SDL_image.h>

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/device/Files.h"
#include "platform/display/BitmapFont.h"
#include "platform/event/Report.h"

namespace platform {

namespace fs = std::filesystem;

namespace {

// `typeOf` returns lower case with the dot, so entries in these lists need the same form to match.
constexpr std::string_view PICTURES[] = {".png", ".jpg", ".jpeg"};
constexpr std::string_view SOUNDS[] = {".mp3", ".ogg", ".wav", ".flac"};
/// These files may refer to pictures, so they are loaded last.
constexpr std::string_view TABLES[] = {".xml", ".fnt", ".json"};

bool isUrl(std::string_view location) { return location.find("://") != std::string_view::npos; }

/// Removes the query of a URL. It may contain data that must not be logged.
std::string_view pathOf(std::string_view location) {
    // Without a query, `find_first_of` returns `npos` and `substr` keeps the whole URL. A local
    // path stays as it is, because `?` and `#` can be part of a file name. The result points into
    // the caller's string.
    return isUrl(location) ? location.substr(0, location.find_first_of("?#")) : location;
}

// A download of `hero.3f2a.png?v=2` is named "hero", but a local file `hero.3f2a.png` is named
// "hero.3f2a", because `stem` removes just the last extension.
std::string nameOf(std::string_view location) {
    const std::string file = fs::path(pathOf(location)).filename();
    return isUrl(location) ? file.substr(0, file.find('.')) : fs::path(file).stem().string();
}

// Goes through `pathOf` first, so that `a.PNG?v=2` gives ".png" and the query doesn't become part
// of the type.
std::string typeOf(std::string_view location) {
    return boost::to_lower_copy(fs::path(pathOf(location)).extension().string());
}

bool isOneOf(std::span<const std::string_view> types, std::string_view type) {
    return std::ranges::find(types, type) != types.end();
}

// A null `download` means a local file. Otherwise call it when the download is ready: each state
// except FAILED is treated as complete here.
Result<std::string> readBytes(const std::string& location, const QueuedLoad* download) {
    if (!download) return readFile(location);
    if (download->status() == QueuedLoad::Status::FAILED) return Error{"it can't be downloaded"};
    return std::string(download->bytes().begin(), download->bytes().end());
}

/// Runs on another thread.
Result<Picture> readPicture(const std::string& location, const std::shared_ptr<QueuedLoad>& download) {
    const auto bytes = readBytes(location, download.get());
    // An unreadable file or a failed download is passed on as an error result, which `addPicture`
    // returns when the asset is taken.
    auto picture = bytes ? Picture::decode(bytesOf(*bytes)) : bytes.error();
    // SDL stores an error text for each thread. Free it, because this thread ends here.
    SDL_TLSCleanup();
    return picture;
}

/// A named region of an atlas, in pixels.
struct Region {
    std::string name;
    Rectangle area, frame;
    bool isRotated;
};

// A missing attribute becomes 0, an empty name or false. An entry without a size thus has an empty
// area, which `addAtlas` doesn't accept.
Region readRegion(const pugi::xml_node& entry) {
    const auto number = [&](const char* name) { return entry.attribute(name).as_double(); };
    return {entry.attribute("name").as_string(),
            {number("x"), number("y"), number("width"), number("height")},
            {number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight")},
            entry.attribute("rotated").as_bool()};
}

// Follows the same defaults as the XML overload. A value of the wrong kind counts as missing, and
// an entry that isn't an object gives an empty region instead of an exception.
Region readRegion(const boost::json::value& entry) {
    const auto find = [&](const char* name) {
        return entry.is_object() ? entry.get_object().if_contains(name) : nullptr;
    };
    // JSON stores 12 and 12.5 as different kinds of number. `is_number` accepts both, and
    // `to_number` converts them.
    const auto number = [&](const char* name) {
        const auto* value = find(name);
        return value && value->is_number() ? value->to_number<double>() : 0.0;
    };
    const auto* name = find("name");
    const auto* rotated = find("rotated");
    return {name && name->is_string() ? std::string(name->get_string()) : "",
            {number("x"), number("y"), number("width"), number("height")},
            {number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight")},
            rotated && rotated->is_bool() && rotated->get_bool()};
}

// The map needs a transparent comparator, as `Named` has, to be searched by a `string_view`. The
// pointer refers to the value inside the map and is valid until that entry is removed.
template <class Map>
const typename Map::mapped_type* find(const Map& map, std::string_view name) {
    const auto found = map.find(name);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace

AssetManager::AssetManager() {
    Loop::instance().callEveryPass(Loop::Phase::NETWORK, this, &AssetManager::loadNext);
    managers.insert(this);
}

AssetManager::~AssetManager() {
    // Leave the set first, so that `all()` no longer returns a manager whose content is being
    // released.
    managers.erase(this);
    purge();
}

// ---------------------------------------------------------------- the queue

void AssetManager::enqueue(const std::string& location, std::string name) {
    std::error_code error;
    // A path that doesn't exist isn't a folder either, so it is queued as a file and its failure
    // is logged when it is loaded.
    if (isUrl(location) || !fs::is_directory(location, error)) {
        queued.push_back({location, name.empty() ? nameOf(location) : std::move(name), typeOf(location)});
        return;
    }
    std::vector<std::string> files;
    for (fs::recursive_directory_iterator entry(location, error), end; !error && entry != end; entry.increment(error))
        if (entry->is_regular_file(error)) files.push_back(entry->path());
    // The order in which a folder is listed is unspecified. Sorting makes the queue the same for
    // the same files.
    std::ranges::sort(files);
    for (const std::string& file : files) queued.push_back({file, nameOf(file), typeOf(file)});
}

void AssetManager::startLoading(Callback<double> progress) {
    // Puts the tables behind all other assets and keeps the order within both groups. `takeNext`
    // relies on this: a table at the front tells it that only tables are left.
    std::ranges::stable_partition(queued, [](const Asset& asset) { return !isOneOf(TABLES, asset.type); });
    for (Asset& asset : queued) {
        if (!isUrl(asset.location)) continue;
        asset.download = std::make_shared<QueuedLoad>(asset.location, asset.name);
        downloads.append(asset.download);
    }
    downloads.start();
    // Count before the next line empties `queued`. Assets that are queued from then on belong to
    // the next `startLoading` call.
    const size_t count = queued.size();
    loads.push_back({std::exchange(queued, {}), count, std::move(progress), {}});
}

void AssetManager::loadNext() {
    if (loads.empty()) return;
    const Turn turn;
    // Most of a frame's time, so that the app can continue to draw.
    constexpr Duration SHARE{10'000};
    const Clock& clock = Loop::instance().clock();
    const Duration end = clock.now() + SHARE;
    Load& load = loads.front();
    const size_t before = load.waiting.size();
    // The time is checked between assets, so each pass tries at least one, and a large asset can
    // exceed the share. `decodeAhead` runs again for each asset, because a picture that was taken
    // makes room for another one.
    do {
        decodeAhead(load);
        auto asset = takeNext(load, end - clock.now());
        if (!asset) break;
        loadAsset(load, *asset);
    } while (clock.now() < end);

    const size_t left = load.waiting.size();
    // Nothing was finished in this pass, so there is no progress to announce. An empty load
    // continues, because its callback must still receive 1.
    if (left == before && left > 0) return;
    // With 4 assets of which 1 is left, the share is 1 - 1/4 = 0.75. The separate case for 0 also
    // covers an empty load, where the division would be 0/0.
    const double share = left == 0 ? 1 : 1 - double(left) / double(load.count);
    // Copy the callback, because `pop_front` destroys the load that `load` refers to.
    const Callback<double> progress = load.progress;
    if (left == 0) loads.pop_front();
    // All loads share one download queue, so it can be disposed only after the last of them.
    if (loads.empty()) downloads.dispose();
    // The callback may purge or destroy this manager.
    progress(share);
}

/// Whether the data is available or its download has failed.
bool AssetManager::Asset::isReady() const {
    using Status = QueuedLoad::Status;
    // A failed download counts as ready, so that its asset is taken and logged. Otherwise it would
    // stay in the load, which could never finish.
    return !download || download->status() == Status::COMPLETED || download->status() == Status::FAILED;
}

void AssetManager::decodeAhead(Load& load) {
    // `hardware_concurrency` may return 0 if the number is unknown, and then no picture would be
    // decoded.
    static const size_t CORES = std::max(std::thread::hardware_concurrency(), 2U);
    // Call it here, because it must not be called from several threads at once.
    static const int formats = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    (void)formats;
    size_t decoding = 0;
    for (Asset& next : load.waiting) {
        if (!isOneOf(PICTURES, next.type) || !next.isReady()) continue;
        // Counts pictures that are being decoded and those already decoded but not yet taken,
        // which limits the memory they use. With 8 cores, the ninth such picture ends the loop.
        // Pictures that still download were skipped above and don't use up a place.
        if (++decoding > CORES) break;
        // A valid future means that decoding has already started. `launch::async` is required: a
        // deferred task would never be reported as ready by `wait_for`.
        if (!next.picture.valid())
            next.picture = std::async(std::launch::async, readPicture, next.location, next.download);
    }
}

/// Removes the first asset that is ready or has failed. Atlases and bitmap fonts wait for all other assets.
std::optional<AssetManager::Asset> AssetManager::takeNext(Load& load, Duration maxWait) {
    if (load.waiting.empty()) return std::nullopt;
    const bool isTimeForTables = isOneOf(TABLES, load.waiting.front().type);
    const auto find = [&](Duration wait) {
        return std::ranges::find_if(load.waiting, [&](const Asset& asset) {
            // The first picture being decoded uses up the whole wait, and `exchange` leaves 0 for
            // the others. Otherwise each of them could wait that long, and the pass would exceed
            // its time. Pictures whose decoding hasn't started are passed over.
            if (isOneOf(PICTURES, asset.type))
                return asset.picture.valid() &&
                       asset.picture.wait_for(std::exchange(wait, Duration(0))) == std::future_status::ready;
            return asset.isReady() && (isTimeForTables || !isOneOf(TABLES, asset.type));
        });
    };
    // Look without waiting first, so that a finished asset further back is preferred to waiting
    // for a picture at the front.
    auto next = find(Duration(0));
    if (next == load.waiting.end()) next = find(maxWait);
    if (next == load.waiting.end()) return std::nullopt;
    // Move the asset out before `erase`, which overwrites or destroys its element.
    Asset asset = std::move(*next);
    load.waiting.erase(next);
    return asset;
}

// ---------------------------------------------------------------- assets

void AssetManager::loadAsset(Load& load, Asset& asset) {
    const std::string path(pathOf(asset.location));
    try {
        // Errors end here, so one bad asset doesn't stop the load. It has already left `waiting`
        // and therefore counts as finished in the progress.
        if (const auto added = addAsset(load, asset); !added) report("asset " + path + ": " + added.error().text);
    } catch (const std::exception& error) {
        report("asset " + path + ": " + error.what());
    }
    // Reached after a failure too, because errors and standard exceptions are handled above.
    if (asset.download) asset.download->releaseBytes();
}

Result<void> AssetManager::addAsset(Load& load, Asset& asset) {
    // `takeNext` returns a picture only when its future is ready, so `get` doesn't block. It
    // rethrows an exception from the decoding thread, which `loadAsset` catches.
    if (asset.picture.valid()) return addPicture(load, asset, asset.picture.get());
    const auto bytes = readBytes(asset.location, asset.download.get());
    return bytes ? addBytes(load, asset, bytesOf(*bytes)) : bytes.error();
}

Result<void> AssetManager::addPicture(Load& load, const Asset& asset, Result<Picture> picture) {
    if (!picture) return picture.error();
    // Local files can be read again when the graphics card loses a texture; downloads can't.
    std::function<Result<Picture>()> reload;
    if (!asset.download) reload = [location = asset.location] { return readPicture(location, nullptr); };
    const TexturePtr texture =
        Texture::fromPicture(std::move(*picture), Texture::SINGLE_PICTURE_SCALE, std::move(reload));
    // Stored by path for the tables of this load, and by name for lookups. The paths are dropped
    // together with the load.
    load.pictures[std::string(pathOf(asset.location))] = texture;
    addTexture(asset.name, texture);
    return {};
}

Result<void> AssetManager::addBytes(const Load& load, const Asset& asset, Bytes bytes) {
    // Test this before TABLES, which also contains ".json". The types left for `addXml` are ".xml"
    // and ".fnt".
    if (asset.type == ".json") return addJson(load, asset, bytes);
    if (isOneOf(TABLES, asset.type)) return addXml(load, asset, bytes);
    if (isOneOf(SOUNDS, asset.type)) {
        auto sound = Sound::decode(bytes);
        if (!sound) return sound.error();
        sounds[asset.name] = *sound;
        return {};
    }
    otherFiles[asset.name] = {bytes.begin(), bytes.end()};
    return {};
}

Result<void> AssetManager::addXml(const Load& load, const Asset& asset, Bytes bytes) {
    pugi::xml_document document;
    if (const auto parsed = document.load_buffer(bytes.data(), bytes.size()); !parsed)
        return Error{parsed.description()};

    const pugi::xml_node root = document.document_element();
    // The root element decides what the file is, not its extension. With another root, it is kept
    // as a plain document.
    const std::string_view kind = root.name();
    if (kind == "TextureAtlas")
        return addAtlas(load, asset, root.attribute("imagePath").as_string(), root.children("SubTexture"),
                        root.attribute("scale").as_double(1));
    if (kind == "font") {
        const auto font = BitmapFont::read(root, [&](const char* file) { return pictureBeside(load, asset, file); });
        if (!font) return font.error();
        registerFont(asset.name, *font);
        // Remembered so that `purge` can unregister the font.
        fonts.push_back(*font);
        return {};
    }
    xmlDocuments[asset.name] = std::move(document);
    return {};
}

/// An atlas has an `imagePath` and, in `regions`, the same attributes as the elements of the XML format.
Result<void> AssetManager::addJson(const Load& load, const Asset& asset, Bytes bytes) {
    boost::json::error_code error;
    auto document = boost::json::parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()}, error);
    if (error) return Error{error.message()};

    const auto* atlas = document.if_object();
    const auto* picture = atlas ? atlas->if_contains("imagePath") : nullptr;
    const auto* regions = atlas ? atlas->if_contains("regions") : nullptr;
    // Both members must be present and of the right kind. Other JSON, even with just one of them,
    // is stored as a document.
    if (picture && picture->is_string() && regions && regions->is_array())
        return addAtlas(load, asset, picture->get_string(), regions->get_array());
    jsonDocuments[asset.name] = std::move(document);
    return {};
}

template <class Entries>
Result<void> AssetManager::addAtlas(const Load& load, const Asset& asset, std::string_view picture,
                                    const Entries& regions, double density) {
    const TexturePtr sheet = pictureBeside(load, asset, picture);
    if (!sheet) return Error{"the atlas's picture is missing: " + std::string(picture)};
    // `pictureBeside` returns one pixel per point, so the scale is now the density of the table.
    // With a density of 2, an area at x = 100 with a width of 64 pixels becomes x = 50 and a width
    // of 32 points.
    const TexturePtr whole = Texture::denser(sheet, density);
    const double scale = whole->scale();
    const auto inPoints = [&](const Rectangle& r) {
        return Rectangle{r.x / scale, r.y / scale, r.width / scale, r.height / scale};
    };
    // Back to whole pixels, the unit of the areas. Without rounding, a width of 1023.9999 would
    // reject a region that ends exactly at 1024.
    const double width = std::round(whole->width() * scale), height = std::round(whole->height() * scale);

    std::string outside;
    for (const auto& entry : regions) {
        const auto [name, area, frame, isRotated] = readRegion(entry);
        const bool isInside = area.x >= 0 && area.y >= 0 && area.right() <= width && area.bottom() <= height;
        if (isInside && !area.isEmpty())
            addTexture(name, Texture::region(whole, inPoints(area), inPoints(frame), isRotated));
        else
            outside += " " + name;
    }
    // Reported after the loop, so the valid regions are already stored and remain usable.
    if (!outside.empty()) return Error{"regions outside their picture:" + outside};
    return {};
}

TexturePtr AssetManager::pictureBeside(const Load& load, const Asset& table, std::string_view file) const {
    const std::string_view path = pathOf(table.location);
    const std::string name = fs::path(file).filename();
    // For the table `data/ui/main.xml` and the file `img/sheet.png`, this looks for
    // `data/ui/sheet.png` among the pictures of this load, then for a texture named "sheet" from
    // any source. Without a slash, `rfind` returns `npos`, and adding 1 gives 0, an empty folder.
    const auto* beside = find(load.pictures, std::string(path.substr(0, path.rfind('/') + 1)) + name);
    const TexturePtr picture = beside ? *beside : findTexture(nameOf(name));
    return picture ? Texture::denser(picture, 1 / picture->scale()) : nullptr;
}

// ---------------------------------------------------------------- lookup

TexturePtr AssetManager::texture(std::string_view name) const {
    const TexturePtr found = findTexture(name);
    if (!found) reportMissing("Texture", name);
    return found;
}

TexturePtr AssetManager::findTexture(std::string_view name) const {
    const auto* found = find(texturesByName, name);
    return found ? *found : nullptr;
}

Textures AssetManager::textures(std::string_view prefix) const {
    Textures found = findTextures(prefix);
    if (found.empty()) reportMissing("Vector Textures", prefix);
    return found;
}

Textures AssetManager::findTextures(std::string_view prefix) const {
    Textures sequence;
    // The map is sorted, so all names with this prefix are adjacent, and the first other name ends
    // the search. They are sorted as text: "run_10" comes before "run_2", but after "run_02".
    for (auto next = texturesByName.lower_bound(prefix); next != texturesByName.end(); ++next) {
        const std::string_view name = next->first;
        if (!name.starts_with(prefix)) break;
        // "cancel_button" is not a frame of "cancel_".
        const bool isNumber =
            std::ranges::all_of(name.substr(prefix.size()), [](char c) { return std::isdigit(uint8_t(c)); });
        // A texture named exactly like the prefix is included, because `all_of` is true for an
        // empty rest.
        if (isNumber) sequence.push_back(next->second);
    }
    return sequence;
}

void AssetManager::reportMissing(std::string_view kind, std::string_view name) {
    report(std::string(kind) + " Not Found in AssetManager [ " + std::string(name) + " ] ");
    // The listener is shared by all managers. Calling an empty `std::function` would throw, hence
    // the test.
    if (missingListener) missingListener(name);
}

void AssetManager::setMissingListener(std::function<void(std::string_view)> listener) {
    missingListener = std::move(listener);
}

// Compares pointers entry by entry, so its time grows with the number of textures. If a texture
// has several names, the first in sorted order is returned. The view points to the key in the map
// and ends with its entry.
std::string_view AssetManager::textureName(const TexturePtr& texture) const {
    const auto found = std::ranges::find(texturesByName, texture, [](const auto& entry) { return entry.second; });
    return found == texturesByName.end() ? "" : std::string_view(found->first);
}

void AssetManager::addTexture(std::string name, TexturePtr texture) {
    // Replaces an earlier texture of the same name. Code that still holds the earlier pointer
    // keeps that texture.
    texturesByName[std::move(name)] = std::move(texture);
}

std::shared_ptr<Sound> AssetManager::sound(std::string_view name) const {
    const auto* found = find(sounds, name);
    return found ? *found : nullptr;
}

const pugi::xml_document* AssetManager::xml(std::string_view name) const { return find(xmlDocuments, name); }

const boost::json::value* AssetManager::json(std::string_view name) const { return find(jsonDocuments, name); }

const std::vector<uint8_t>* AssetManager::bytes(std::string_view name) const { return find(otherFiles, name); }

void AssetManager::purge() {
    queued.clear();
    // Destroying a future from `std::async` waits for its task, so this blocks until the pictures
    // being decoded are done.
    loads.clear();
    downloads.dispose();
    texturesByName.clear();
    sounds.clear();
    xmlDocuments.clear();
    jsonDocuments.clear();
    otherFiles.clear();
    for (const FontPtr& font : std::exchange(fonts, {})) unregisterFont(font);
}

}  // namespace platform
