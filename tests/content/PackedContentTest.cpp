#include <SDL_image.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <pugixml.hpp>

namespace content {
namespace {

namespace fs = std::filesystem;

const fs::path ROOT = CONTENT_FOLDER;

std::vector<fs::path> files(const fs::path& folder, const std::string& extension) {
    std::vector<fs::path> found;
    for (const auto& entry : fs::recursive_directory_iterator(ROOT / folder))
        if (entry.path().extension() == extension) found.push_back(entry.path());
    return found;
}

pugi::xml_document parse(const fs::path& file) {
    pugi::xml_document document;
    EXPECT_TRUE(document.load_file(file.c_str())) << file;
    return document;
}

SDL_Point sizeOf(const fs::path& picture) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(IMG_Load(picture.c_str()), SDL_FreeSurface);
    EXPECT_TRUE(surface) << picture << ": " << IMG_GetError();
    return surface ? SDL_Point{surface->w, surface->h} : SDL_Point{};
}

bool lies(const pugi::xml_node& region, const SDL_Point& sheet) {
    return region.attribute("x").as_int(-1) >= 0 && region.attribute("y").as_int(-1) >= 0 &&
           region.attribute("x").as_int() + region.attribute("width").as_int() <= sheet.x &&
           region.attribute("y").as_int() + region.attribute("height").as_int() <= sheet.y;
}

TEST(PackedContent, NamesEachTextureOnceAndOnItsSheet) {
    // These folders are loaded into one store of textures.
    std::map<std::string, fs::path> sheets;
    for (const char* folder : {"packaged/lobby/textures", "packaged/games/poker/textures"})
        for (const fs::path& file : files(folder, ".xml")) {
            const auto document = parse(file);
            const auto atlas = document.child("TextureAtlas");
            const auto sheet = sizeOf(file.parent_path() / atlas.attribute("imagePath").value());
            for (const auto& texture : atlas.children("SubTexture")) {
                const std::string name = texture.attribute("name").value();
                EXPECT_TRUE(sheets.emplace(name, file).second) << name << " is in " << file << " and " << sheets[name];
                EXPECT_TRUE(lies(texture, sheet)) << name;
            }
        }
    EXPECT_FALSE(sheets.empty());
}

TEST(PackedContent, DescribesEachPackageAsItIs) {
    const fs::path packages = ROOT / "network/assets/downloadable/dynamic/vozudi_assets";
    for (const char* package : {"dialog", "games/slot/hobbleford"}) {
        const auto document = parse(packages / package / "descriptor.xml");
        int count = 0;
        for (const auto& folder : document.first_child().children("folder"))
            for (const auto& file : folder.children("BinaryDataLoader")) {
                const fs::path path = packages / folder.attribute("path").value() / file.attribute("url").value();
                ASSERT_TRUE(fs::exists(path)) << path;
                EXPECT_EQ(file.attribute("estimatedBytes").as_ullong(), fs::file_size(path)) << path;
                ++count;
            }
        EXPECT_GT(count, 0) << package;
    }
}

}  // namespace
}  // namespace content
