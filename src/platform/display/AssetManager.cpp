#include "platform/display/AssetManager.h"

#include <SDL_image.h>

#include <thread>

#include "platform/device/Files.h"
#include "platform/display/BitmapFont.h"
#include "platform/event/Report.h"

namespace platform {

namespace fs = std::filesystem;

/// A named part of a picture, as an atlas table lists it.
struct AtlasRegion {
    std::string name;
    Rectangle area, frame;
    bool isRotated = false;
};

namespace {

bool isPicture(const fs::path& file) {
    const std::string type = file.extension();
    return type == ".png" || type == ".jpg" || type == ".jpeg";
}

Result<Picture> readPicture(const fs::path& file) {
    const auto bytes = readFile(file);
    auto picture = bytes ? Picture::decode(bytesOf(*bytes)) : Error{"can't be read"};
    // SDL keeps an error's text for each thread, and this one ends here.
    SDL_TLSCleanup();
    return picture;
}

AtlasRegion readRegion(const pugi::xml_node& entry) {
    const auto number = [&](const char* name) { return entry.attribute(name).as_double(); };
    return {entry.attribute("name").as_string(),
            {number("x"), number("y"), number("width"), number("height")},
            {number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight")},
            entry.attribute("rotated").as_bool()};
}

AtlasRegion readRegion(const boost::json::object& entry) {
    const auto number = [&](const char* name) {
        const auto* value = entry.if_contains(name);
        return value && value->is_number() ? value->to_number<double>() : 0.0;
    };
    const auto* name = entry.if_contains("name");
    const auto* rotated = entry.if_contains("rotated");
    return {name && name->is_string() ? std::string(name->get_string()) : "",
            {number("x"), number("y"), number("width"), number("height")},
            {number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight")},
            rotated && rotated->is_bool() && rotated->get_bool()};
}

}  // namespace

void AssetManager::enqueue(const fs::path& path) {
    std::error_code error;
    if (!fs::is_directory(path, error)) {
        queued.push_back(path);
        return;
    }
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(path, error))
        if (entry.is_regular_file(error)) files.push_back(entry.path());
    std::ranges::sort(files);
    queued.insert(queued.end(), files.begin(), files.end());
}

void AssetManager::startLoading() {
    // Tables name the pictures they belong to, so these come first.
    std::ranges::stable_partition(queued, isPicture);
    for (fs::path& file : std::exchange(queued, {})) loading.push_back({std::move(file), {}});
    loadingCount = loading.size();
    cancelCall(this, &AssetManager::loadSome);
    delayedCall(0, this, &AssetManager::loadSome);
}

void AssetManager::loadSome() {
    // A good part of a frame's time, so that the progress bar moves.
    constexpr Duration SHARE{10'000};
    const Duration start = Loop::instance().clock().now();
    do {
        if (loading.empty()) {
            progress(1);
            return;
        }
        decodeAhead();
        Waiting next = std::move(loading.front());
        loading.pop_front();
        load(next);
    } while (!loading.empty() && Loop::instance().clock().now() - start < SHARE);

    if (!loading.empty()) progress(1 - double(loading.size()) / double(loadingCount));
    delayedCall(0, this, &AssetManager::loadSome);
}

void AssetManager::decodeAhead() {
    static const size_t CORES = std::max(std::thread::hardware_concurrency(), 2U);
    // It isn't made to be called from several threads at once.
    static const int formats = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    (void)formats;
    for (size_t i = 0; i < std::min(CORES, loading.size()); ++i)
        if (Waiting& next = loading[i]; isPicture(next.file) && !next.picture.valid())
            next.picture = std::async(std::launch::async, readPicture, next.file);
}

void AssetManager::load(Waiting& next) {
    if (isVerbose) report("loading " + next.file.string());
    const Result<bool> taken = next.picture.valid() ? takePicture(next.file, next.picture.get()) : take(next.file);
    if (!taken) report("asset " + next.file.string() + ": " + taken.error().text);
}

Result<bool> AssetManager::takePicture(const fs::path& file, Result<Picture> picture) {
    if (!picture) return picture.error();
    addTexture(file.stem(), Texture::fromPicture(std::move(*picture), scale));
    return true;
}

Result<bool> AssetManager::take(const fs::path& file) {
    const auto content = readFile(file);
    if (!content) return Error{"can't be read"};
    const std::span<const uint8_t> bytes = bytesOf(*content);
    const std::string type = file.extension();
    if (type == ".xml" || type == ".fnt") return takeXml(file, bytes);
    if (type == ".json") return takeJson(file, bytes);
    if (type == ".wav" || type == ".ogg" || type == ".mp3") return takeSound(file, bytes);
    return Error{"of no known kind"};
}

Result<bool> AssetManager::takeXml(const fs::path& file, std::span<const uint8_t> bytes) {
    auto document = std::make_unique<pugi::xml_document>();
    if (const auto parsed = document->load_buffer(bytes.data(), bytes.size()); !parsed)
        return Error{parsed.description()};

    const auto root = document->document_element();
    if (std::string_view(root.name()) == "font") {
        const auto page = [&](std::string_view picture) { return texture(fs::path(picture).stem().string()); };
        const auto font = BitmapFont::parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()}, page);
        if (!font) return font.error();
        registerFont(file.stem().string(), *font);
        return true;
    }
    if (std::string_view(root.name()) == "TextureAtlas") {
        std::vector<AtlasRegion> regions;
        for (const auto entry : root.children("SubTexture")) regions.push_back(readRegion(entry));
        return takeAtlas(root.attribute("imagePath").as_string(), regions);
    }
    documents[file.stem()] = std::move(document);
    return true;
}

Result<bool> AssetManager::takeSound(const fs::path& file, std::span<const uint8_t> bytes) {
    const auto sound = Sound::decode(bytes);
    if (!sound) return sound.error();
    sounds[file.stem()] = *sound;
    return true;
}

/// An atlas is an object with `imagePath` and `regions`; any other document is kept as it is.
Result<bool> AssetManager::takeJson(const fs::path& file, std::span<const uint8_t> bytes) {
    boost::json::error_code error;
    auto value = boost::json::parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()}, error);
    if (error) return Error{error.message()};

    const auto* atlas = value.if_object();
    const auto* picture = atlas ? atlas->if_contains("imagePath") : nullptr;
    const auto* entries = atlas ? atlas->if_contains("regions") : nullptr;
    if (picture && picture->is_string() && entries && entries->is_array()) {
        std::vector<AtlasRegion> regions;
        for (const auto& entry : entries->get_array())
            if (entry.is_object()) regions.push_back(readRegion(entry.get_object()));
        return takeAtlas(picture->get_string(), regions);
    }
    values[file.stem()] = std::move(value);
    return true;
}

Result<bool> AssetManager::takeAtlas(std::string_view picture, const std::vector<AtlasRegion>& regions) {
    const TexturePtr whole = texture(fs::path(picture).stem().string());
    if (!whole) return Error{"the atlas's picture is missing: " + std::string(picture)};
    const Rectangle all{0, 0, whole->width(), whole->height()};
    for (const AtlasRegion& region : regions) {
        const Rectangle area{region.area.x / scale, region.area.y / scale, region.area.width / scale,
                             region.area.height / scale};
        const Rectangle frame{region.frame.x / scale, region.frame.y / scale, region.frame.width / scale,
                              region.frame.height / scale};
        if (region.name.empty() || all.intersected(area) != area) return Error{"a region outside its picture"};
        addTexture(region.name, Texture::region(whole, area, frame, region.isRotated));
    }
    return true;
}

TexturePtr AssetManager::texture(std::string_view name) const {
    const auto found = texturesByName.find(name);
    return found == texturesByName.end() ? nullptr : found->second;
}

Textures AssetManager::textures(std::string_view prefix) const {
    Textures sequence;
    for (auto next = texturesByName.lower_bound(prefix); next != texturesByName.end(); ++next) {
        if (!next->first.starts_with(prefix)) break;
        sequence.push_back(next->second);
    }
    return sequence;
}

void AssetManager::addTexture(std::string name, TexturePtr texture) {
    texturesByName[std::move(name)] = std::move(texture);
}

void AssetManager::removeTexture(std::string_view name) {
    if (const auto found = texturesByName.find(name); found != texturesByName.end()) texturesByName.erase(found);
}

std::shared_ptr<Sound> AssetManager::sound(std::string_view name) const {
    const auto found = sounds.find(name);
    return found == sounds.end() ? nullptr : found->second;
}

const pugi::xml_document* AssetManager::xml(std::string_view name) const {
    const auto found = documents.find(name);
    return found == documents.end() ? nullptr : found->second.get();
}

const boost::json::value* AssetManager::json(std::string_view name) const {
    const auto found = values.find(name);
    return found == values.end() ? nullptr : &found->second;
}

void AssetManager::purge() {
    cancelCall(this, &AssetManager::loadSome);
    queued.clear();
    loading.clear();
    texturesByName.clear();
    sounds.clear();
    documents.clear();
    values.clear();
}

}  // namespace platform
