/*
 * Checks the content that the build has packed for the app: texture sheets, downloadable packages
 * with their descriptors, and the program that draws themes. Small helpers find the files, parse
 * their XML and measure pictures, and report a failed expectation themselves when a file can't be
 * read. The tests then compare what the XML promises with what is on the disk. Several also make
 * sure that they found anything to compare, since a loop over nothing would pass.
 */
#include <SDL_image.h>
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "core/ContentManager.h"
#include "localserver/Games.h"
#include "localserver/LocalServer.h"
#include "tests/TestFolder.h"

namespace content {
namespace {

namespace fs = std::filesystem;
using core::ContentManager;

const fs::path ROOT = localserver::LocalServer::inBuildFolder("content");

// Searches subfolders too. The extension includes its dot, and a missing folder throws instead of
// giving an empty list.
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

// A picture that can't be loaded counts as 0 by 0, so every region with a positive size then fails
// to fit in it as well.
SDL_Point sizeOf(const fs::path& picture) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(IMG_Load(picture.c_str()), SDL_FreeSurface);
    EXPECT_TRUE(surface) << picture << ": " << IMG_GetError();
    return surface ? SDL_Point{surface->w, surface->h} : SDL_Point{};
}

// A missing x or y reads as -1 and is refused. A region may touch the edge: x 1000 and width 24
// fit a sheet 1024 wide.
bool lies(const pugi::xml_node& region, const SDL_Point& sheet) {
    return region.attribute("x").as_int(-1) >= 0 && region.attribute("y").as_int(-1) >= 0 &&
           region.attribute("x").as_int() + region.attribute("width").as_int() <= sheet.x &&
           region.attribute("y").as_int() + region.attribute("height").as_int() <= sheet.y;
}

TEST(PackedContent, HasUniqueTexturesWithinTheirSheets) {
    // Both folders are loaded into one AssetManager, so names must be unique across them.
    std::map<std::string, fs::path> sheets;
    for (const char* folder : {"packaged/lobby/textures", "packaged/games/poker/textures"})
        for (const fs::path& file : files(folder, ".xml")) {
            // Nodes only point into their document, so it has to stay in a variable while they are
            // used.
            const auto document = parse(file);
            const auto atlas = document.child("TextureAtlas");
            // The sheet's path is relative to the folder of the XML file.
            const auto sheet = sizeOf(file.parent_path() / atlas.attribute("imagePath").value());
            for (const auto& texture : atlas.children("SubTexture")) {
                const std::string name = texture.attribute("name").value();
                // emplace() keeps the first entry when a name repeats, so the message can show
                // both files.
                EXPECT_TRUE(sheets.emplace(name, file).second) << name << " is in " << file << " and " << sheets[name];
                EXPECT_TRUE(lies(texture, sheet)) << name;
            }
        }
    EXPECT_FALSE(sheets.empty());
}

TEST(PackedContent, SharesSpadesAndHeartsBetweenDecks) {
    std::map<std::string, std::string> regions;
    for (const fs::path& file : files("packaged/games/poker/textures", ".xml")) {
        const auto document = parse(file);
        for (const auto& card : document.child("TextureAtlas").children("SubTexture"))
            regions[card.attribute("name").value()] =
                file.string() + " " + card.attribute("x").value() + " " + card.attribute("y").value();
    }
    // Equal results mean that both names point to the same spot of the same sheet, so the picture
    // is stored once.
    const auto regionOf = [&](const char* deck, int number) {
        char name[32];
        std::snprintf(name, sizeof name, "%s%03d", deck, number);
        EXPECT_TRUE(regions.contains(name)) << name;
        return regions[name];
    };
    // Order: card back, clubs, spades, hearts, diamonds. Only clubs and diamonds differ between the two decks.
    for (int number = 1; number <= 53; ++number) {
        // 1 is the back and each suit has 13 cards: 2 to 14 are clubs, 15 to 27 spades, 28 to 40
        // hearts and 41 to 53 diamonds. The comparison works both ways, so clubs or diamonds that
        // share a picture fail too.
        const bool isAlike = number == 1 || (number > 14 && number <= 40);
        EXPECT_EQ(regionOf("Poker_Cards_2_Colour_", number) == regionOf("Poker_Cards_4_Colour_", number), isAlike)
            << number;
    }
}

TEST(PackedContent, MatchesItsDescriptors) {
    const fs::path packages = ROOT / "network/assets/downloadable/dynamic/vozudi_assets";
    for (const int id : ContentManager::PHONE_IDS) {
        const std::string_view package = ContentManager::folderOf(id);
        const auto document = parse(packages / package / "descriptor.xml");
        int count = 0;
        for (const auto& folder : document.first_child().children("folder"))
            for (const auto& file : folder.children("BinaryDataLoader")) {
                // Folder paths in a descriptor start at the parent of all packages, not at the
                // package itself.
                const fs::path path = packages / folder.attribute("path").value() / file.attribute("url").value();
                // Stops here if the file is missing, because file_size() would throw.
                ASSERT_TRUE(fs::exists(path)) << path;
                EXPECT_EQ(file.attribute("estimatedBytes").as_ullong(), fs::file_size(path)) << path;
                ++count;
            }
        EXPECT_GT(count, 0) << package;
    }
}

/// The app can't tell a game without a package from one that is complete.
TEST(PackedContent, HasAPackageForEachGame) {
    // Only games of the vendor "internal" need an entry in the list; for others the first half
    // already holds.
    for (const localserver::Game& game : localserver::GAMES)
        EXPECT_TRUE(game.vendor != "internal" || std::ranges::count(ContentManager::PHONE_IDS, game.type))
            << game.name << ", type " << game.type << ", isn't among the phone's packages in ContentManager.cpp";
}

/// Otherwise, the cache would keep incomplete files for all later builds.
TEST(PackedContent, IsNotMadeOnAFullDisk) {
    const TestFolder folder;
    const std::string command = "'" + (ROOT / "programs/draw_theme").string() + "' '" + folder.path().string() + "' ";
    // The same command must first succeed with /dev/null. Otherwise the failure with /dev/full,
    // where each write reports a full disk, could come from a wrong argument.
    EXPECT_EQ(std::system((command + "/dev/null 1").c_str()), 0);
    EXPECT_NE(std::system((command + "/dev/full 1").c_str()), 0);
}

}  // namespace
}  // namespace content
