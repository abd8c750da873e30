/*
 * Compares the files on disk with the names that the slot titles use, without starting a game. The
 * texture names of a folder are collected from its XML atlases, and each expected name is put
 * together from a prefix and an entry of a lookup table, unless the title has its own name for it.
 * Sounds and fonts are checked by their paths. The pictures of the pick games and of the
 * tournament go through the same collection of names.
 */
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "core/ContentManager.h"
#include "localserver/LocalServer.h"
#include "platform/device/Application.h"
#include "slots/SlotTitles.h"

namespace slots {

namespace {

namespace fs = std::filesystem;

const fs::path PACKAGES =
    localserver::LocalServer::inBuildFolder("content/network/assets/downloadable/dynamic/vozudi_assets");
// Defined after PACKAGES, because these constants are initialized in the order of their
// definition.
const fs::path SLOTS = PACKAGES / "games/slot";

/// A name that ends with an underscore is a prefix of `count` pictures. Other names must match exactly.
struct Lookup {
    const char* name;
    // A minimum: further pictures with the same prefix are accepted.
    int count = 1;
};
// These names have the phone prefix or the title's own one, depending on the title's
// hasPhoneNames.
constexpr Lookup GAME[] = {
    {"Button_Blank_"},     {"Button_Close_"},      {"Button_Paytable_"}, {"Button_Paylines_"}, {"Button_Rules_"},
    {"BlurredReels_", 10}, {"Symbol_1_", 2},       {"Symbol_2_", 2},     {"Symbol_3_", 2},     {"Symbol_4_", 2},
    {"Symbol_5_", 2},      {"Symbol_6_", 2},       {"Symbol_7_", 2},     {"Symbol_8_", 2},     {"Symbol_FreeSpins_", 2},
    {"Symbol_Wild_", 2},   {"Symbol_Scatter_", 2}, {"Paytable"},         {"Payline_Tab"},      {"Foreground"},
    {"Background"},        {"Celebration1"},       {"Celebration2"},     {"SmallPopup"},       {"LargePopup"},
    {"BottomPopup"},
};
// Kept apart from the game's names because these have the title's own prefix even if the title has
// phone names.
constexpr Lookup POPUP_BUTTONS[] = {{"Button_Start_"}, {"Button_Complete_"}};
// These have the phone prefix in all titles.
constexpr Lookup CONTROLS[] = {
    {"AudioToggle_", 2}, {"SpinButton"},    {"QuitButton"}, {"OptionsButton"}, {"AutoSpinButton"}, {"PlusButton"},
    {"MinusButton"},     {"BetMaxButton"},  {"Arrow"},      {"Paytabletext"},  {"Paylinestext"},   {"Rulestext"},
    {"BetPanel"},        {"AutoSpinPanel"}, {"ScorePanel"}, {"ValuePanel"},    {"Topbar"},
};

std::set<std::string> readTextures(const fs::path& folder) {
    std::set<std::string> names;
    for (const auto& entry : fs::directory_iterator(folder)) {
        pugi::xml_document document;
        // The extension is tested first, so pictures are never parsed as XML. Names from an atlas
        // that can't be loaded are not in the result, and the lookups then report them.
        if (entry.path().extension() != ".xml" || !document.load_file(entry.path().c_str())) continue;
        // A name may occur only once in all atlases of a folder. A second insertion fails the test
        // and prints the name.
        for (const auto& texture : document.child("TextureAtlas").children("SubTexture"))
            EXPECT_TRUE(names.insert(texture.attribute("name").value()).second) << texture.attribute("name").value();
    }
    return names;
}

/// `names` contains the lookups for which the title has another name, or none.
void expectAll(const std::set<std::string>& textures, const std::string& prefix, auto& lookups,
               const std::map<std::string_view, std::string_view>& names = {}) {
    for (const Lookup& lookup : lookups) {
        // The title's own name takes the place of the one in the table. The prefix is put before
        // either of them.
        const auto other = names.find(lookup.name);
        const std::string name = prefix + std::string(other == names.end() ? lookup.name : other->second);
        // An empty name in the map means that the title has no such picture, which leaves just the
        // prefix.
        if (name == prefix) continue;
        // "BlurredReels_" ends with an underscore, so all textures that start with it are counted,
        // and there must be at least ten. "Paytable" has to match as a whole, which gives 0 or 1.
        const auto count = name.back() != '_'
                               ? textures.count(name)
                               : std::count_if(textures.begin(), textures.end(),
                                               [&](const auto& texture) { return texture.starts_with(name); });
        EXPECT_GE(count, lookup.count) << name;
    }
}

TEST(SlotPackage, HasAllAssetsOfItsTitle) {
    std::set<fs::path> packages;
    for (const int id : ContentManager::PHONE_IDS) {
        const fs::path package = PACKAGES / ContentManager::folderOf(id);
        // The phone's IDs also include games from other folders, which are skipped.
        if (package.parent_path() != SLOTS) continue;
        // Adds the package to the message of any failure below, as the texture names alone may not
        // tell which title is concerned.
        SCOPED_TRACE(package);
        packages.insert(package);
        const SlotTitle& title = *SlotTitle::of(id);
        const auto textures = readTextures(package / "textures");
        // For a prefix "Abc", the two results are "Abc_" and "Phone_RedivAvizaz_AbcSlot_".
        const std::string own = std::string(title.texturePrefix) + "_",
                          phone = "Phone_RedivAvizaz_" + std::string(title.texturePrefix) + "Slot_";
        expectAll(textures, title.hasPhoneNames ? phone : own, GAME, title.names);
        expectAll(textures, own, POPUP_BUTTONS, title.names);
        expectAll(textures, phone, CONTROLS, title.names);
        EXPECT_TRUE(textures.contains(phone + (title.hasPhoneNames ? "4OptionsPanel" : "OptionsPanel")));
        for (const auto& [name, file] : SLOT_SOUNDS)
            EXPECT_TRUE(fs::exists(package / "sounds" / (std::string(title.sounds) + " - " + file + ".wav"))) << file;
        // The title gives the font without its extension, and either format will do.
        const std::string font = Application::instance().packagedFolder() / "fonts" / title.font;
        EXPECT_TRUE(fs::exists(font + ".ttf") || fs::exists(font + ".otf")) << font;
    }
    // Checks the other direction: an entry in the slots folder that belongs to none of the phone's
    // IDs makes the numbers differ. The set counts a package once, even if several IDs share it.
    EXPECT_EQ(packages.size(), std::distance(fs::directory_iterator(SLOTS), fs::directory_iterator()));
}

/// Pictures of the pick games, by the title that contains them. Their names have no title prefix.
const std::map<std::string, std::vector<Lookup>> BONUS_GAMES = {
    {"dovecrest",
     {{"Brightmarch_Start_End_Background"},
      {"Brightmarch_Start_Title"},
      {"Brightmarch_Start_Rules"},
      {"Brightmarch_Start_PlayNowBtn"},
      {"Brightmarch_End_Coin"},
      {"Brightmarch_End_CollectBtn"},
      {"Brightmarch_Game_Background"},
      {"Brightmarch_Game_Level_", 4},
      {"Brightmarch_Game_Jackpot"},
      {"Brightmarch_Game_Arrow_", 4},
      {"Brightmarch_Game_Box_", 4}}},
    {"heltrove",
     {{"Cinderpath_Start_End_Background"},
      {"Cinderpath_Start_PlayNowBtn"},
      {"Cinderpath_End_Coin"},
      {"Cinderpath_End_CollectBtn"},
      {"Cinderpath_Game_Bubble"},
      {"Cinderpath_Game_Miner"},
      {"Cinderpath_Game_Bottom_Panel"},
      {"Cinderpath_Game_Background_", 4},
      {"Cinderpath_Game_Map_", 4}}},
};

TEST(SlotPackage, HasThePicturesOfItsBonusGame) {
    // No map of other names is passed, so each picture in the table is required.
    for (const auto& [folder, lookups] : BONUS_GAMES) expectAll(readTextures(SLOTS / folder / "textures"), "", lookups);
}

TEST(SlotPackage, HasTheTournamentsPictures) {
    // These pictures come with the application itself and not with a downloadable package.
    const auto textures = readTextures(Application::instance().packagedFolder() / "games/slot/textures");
    for (const std::string name :
         {"bg_side", "bg_top", "tovra_logo", "player_plaque_bg_1", "player_plaque_bg_2", "player_plaque_highlight",
          "player_plaque_tab", "prize_pool_bg", "prize_pool_heading", "time_bg", "time_heading", "howto_bg",
          "screen_intro_go", "screen_intro", "screen_win", "screen_lose"})
        EXPECT_TRUE(textures.contains("TovraVozudi_SlotTournament_" + name)) << name;
}

}  // namespace

}  // namespace slots
