/*
 * Checks that each slot package on the disk has the pictures, sounds and font that its title looks
 * up by name. A table describes how each title deviates from the common names, and lists of
 * lookups say what is needed. For each package, the texture names of all its sheets are gathered
 * into one set, and every lookup is turned into a full name and searched there. Two further tests
 * use the same set for the bonus games and the tournament. Surplus pictures don't matter, but a
 * package without a row in the table does.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <set>

namespace content {
namespace {

namespace fs = std::filesystem;

const fs::path SLOTS = fs::path(CONTENT_FOLDER) / "network/assets/downloadable/dynamic/vozudi_assets/games/slot";

// The asset names that the slots look up in their packages. `others` maps them to a title's own names; an empty name
// means that the title doesn't have this picture.
struct Title {
    // The word goes into the prefixes of textures, while sounds and font start their file names
    // and can differ from it, as with Heltrove and HeltroveBlast.
    const char *folder, *word, *sounds, *font;
    // Chooses the prefix for the pictures of the game itself. The controls have the phone prefix
    // in either case.
    bool hasPhoneNames;
    std::map<std::string, std::string> others;
};

// Two lookups may end at one picture: ferngardsword maps Paytable to Background and also looks up
// Background itself. The replacement decides how it is matched, so Close_ is still a prefix, but
// Backgrounds_001 is an exact name.
const Title TITLES[] = {
    {"mirewick", "Mirewick", "Mirewick", "Mirewick_Yorstat", false, {{"SmallPopup", "PopupSmall"}, {"Background", ""}}},
    {"heltrove",
     "Heltrove",
     "HeltroveBlast",
     "Heltrove_BerlinSansDemi",
     false,
     {{"SmallPopup", "Small_Popup"}, {"ScorePanel", ""}}},
    {"dovecrest",
     "Dovecrest",
     "DovecrestNights",
     "DovecrestNights_QuenmarlCondensed",
     true,
     {{"Button_Blank_", "Blank_Button_"},
      {"Button_Paytable_", "Paytable_Button_"},
      {"Button_Paylines_", "Paylines_Button_"},
      {"Button_Rules_", "Rules_Button_"},
      {"Button_Start_", "Start_Button_"},
      {"Button_Complete_", "Complete_Button_"},
      {"Payline_Tab", "Paylines_Tab_Button"}}},
    {"ferngardsword",
     "FerngardSword",
     "Ferngard",
     "FerngardSecretWord_Oakhelm",
     false,
     {{"Button_Close_", "Close_"}, {"Paytable", "Background"}, {"ScorePanel", ""}}},
    {"quillbank",
     "Quillbank",
     "Vessmoor",
     "Quillbank_Duneglyph",
     false,
     {{"Payline_Tab", "PaylineTab"}, {"Background", ""}, {"ScorePanel", ""}}},
    {"ambervale", "Ambervale", "Ambervale", "Ambervale_BellBottom", false, {{"ScorePanel", ""}}},
    {"saltmarrow",
     "Saltmarrow",
     "Saltmarrow",
     "SaltmarrowBlackSkull_Freebooter",
     true,
     {{"Background", "Backgrounds_001"}}},
    {"tindlepop", "Tindlepop", "Tindlepop", "Tindlepop_BadaBoom", true, {}},
    {"hobbleford", "Hobbleford", "HobblefordFrenzy", "Hobbleford_GeekAByte", false, {{"Background", ""}}},
    {"qdm", "QDM", "QDM", "Pellinora_Elephant", true, {{"Paytable", "Background"}}},
};

/// A name that ends with an underscore is a prefix of `count` pictures. Other names must match exactly.
struct Lookup {
    const char* name;
    // A minimum, not an exact number. It can exceed 1 only for prefixes, since an exact name
    // occurs at most once in a set.
    int count = 1;
};
// These get the phone prefix or the title's own, depending on hasPhoneNames.
constexpr Lookup GAME[] = {
    {"Button_Blank_"},     {"Button_Close_"},      {"Button_Paytable_"}, {"Button_Paylines_"}, {"Button_Rules_"},
    {"BlurredReels_", 10}, {"Symbol_1_", 2},       {"Symbol_2_", 2},     {"Symbol_3_", 2},     {"Symbol_4_", 2},
    {"Symbol_5_", 2},      {"Symbol_6_", 2},       {"Symbol_7_", 2},     {"Symbol_8_", 2},     {"Symbol_FreeSpins_", 2},
    {"Symbol_Wild_", 2},   {"Symbol_Scatter_", 2}, {"Paytable"},         {"Payline_Tab"},      {"Foreground"},
    {"Background"},        {"Celebration1"},       {"Celebration2"},     {"SmallPopup"},       {"LargePopup"},
    {"BottomPopup"},
};
// Separate from the list above because these have the title's own prefix even where the other
// pictures have phone names.
constexpr Lookup POPUP_BUTTONS[] = {{"Button_Start_"}, {"Button_Complete_"}};
constexpr Lookup CONTROLS[] = {
    {"AudioToggle_", 2}, {"SpinButton"},    {"QuitButton"}, {"OptionsButton"}, {"AutoSpinButton"}, {"PlusButton"},
    {"MinusButton"},     {"BetMaxButton"},  {"Arrow"},      {"Paytabletext"},  {"Paylinestext"},   {"Rulestext"},
    {"BetPanel"},        {"AutoSpinPanel"}, {"ScorePanel"}, {"ValuePanel"},    {"Topbar"},
};
// Spelled as in the file names, after the title's sound name and a dash, as in "Mirewick - SIGN
// 1.wav".
constexpr const char* SOUNDS[] = {
    "DEPOSIT COIN",     "BACKGROUND",      "ROLLOVER",
    "BUTTON CLICK",     "AUTO SPIN CLICK", "BUTTON PLUS",
    "BUTTON MINUS",     "BUTTON MAX BET",  "BUTTON BUY CHIPS",
    "CELEBRATION 1",    "CELEBRATION 2",   "PAY OUT",
    "PAY TABLE CLOSE",  "PAY TABLE OPEN",  "SIGN 1",
    "SIGN 2",           "SIGN 3",          "SIGN 4",
    "SIGN 5",           "SIGN 6",          "SIGN 7",
    "SIGN 8",           "SIGN 9",          "REEL SPIN",
    "REEL SPIN END",    "REEL SPIN START", "SPIN WIN FREE SPIN",
    "SPIN WIN SCATTER",
};

// Merges all sheets of one folder, without subfolders, so a name that occurs in two sheets is
// reported.
std::set<std::string> readTextures(const fs::path& folder) {
    std::set<std::string> names;
    for (const auto& entry : fs::directory_iterator(folder)) {
        pugi::xml_document document;
        // The extension is tested first, so pictures are never parsed as XML. An XML file that
        // doesn't load is passed over, and its textures then show up as missing.
        if (entry.path().extension() != ".xml" || !document.load_file(entry.path().c_str())) continue;
        for (const auto& texture : document.child("TextureAtlas").children("SubTexture"))
            EXPECT_TRUE(names.insert(texture.attribute("name").value()).second) << texture.attribute("name").value();
    }
    return names;
}

void expectAll(const std::set<std::string>& textures, const Title& title, const std::string& prefix, auto& lookups) {
    for (const Lookup& lookup : lookups) {
        const auto other = title.others.find(lookup.name);
        // For dovecrest with its own prefix, Button_Start_ becomes Dovecrest_Start_Button_, and
        // one texture that starts with this is enough.
        const std::string name = prefix + (other == title.others.end() ? lookup.name : other->second);
        // An empty replacement leaves just the prefix. Without this line, the prefix itself, which
        // ends with an underscore, would match nearly any picture of the title.
        if (name == prefix) continue;
        // The name is longer than the prefix here, so back() has a character to read. The
        // underscore at the end also keeps Symbol_1_ from matching a name such as Symbol_10_1.
        const auto count = name.back() != '_'
                               ? textures.count(name)
                               : std::count_if(textures.begin(), textures.end(),
                                               [&](const auto& texture) { return texture.starts_with(name); });
        EXPECT_GE(count, lookup.count) << name;
    }
}

TEST(SlotPackage, HasEverythingThatItsTitleLooksUp) {
    const fs::path root = CONTENT_FOLDER;
    int count = 0;
    for (const Title& title : TITLES) {
        const fs::path package = SLOTS / title.folder;
        // A package that isn't on the disk is skipped, so the test also works with only some of
        // the titles.
        if (!fs::exists(package)) continue;
        SCOPED_TRACE(title.folder);
        ++count;
        const auto textures = readTextures(package / "textures");
        // For mirewick these are "Mirewick_" and "Phone_RedivAvizaz_MirewickSlot_".
        const std::string own = std::string(title.word) + "_",
                          phone = "Phone_RedivAvizaz_" + std::string(title.word) + "Slot_";
        expectAll(textures, title, title.hasPhoneNames ? phone : own, GAME);
        expectAll(textures, title, own, POPUP_BUTTONS);
        expectAll(textures, title, phone, CONTROLS);
        // The name of this panel depends on the title's flag, so it can't be a plain entry in the
        // list of controls.
        EXPECT_TRUE(textures.contains(phone + (title.hasPhoneNames ? "4OptionsPanel" : "OptionsPanel")));
        for (const std::string sound : SOUNDS)
            EXPECT_TRUE(fs::exists(package / "sounds" / (title.sounds + (" - " + sound + ".wav")))) << sound;
        // Fonts are shared by the whole app and lie outside the package, in either of two formats.
        EXPECT_TRUE(fs::exists(root / "packaged/fonts" / (std::string(title.font) + ".ttf")) ||
                    fs::exists(root / "packaged/fonts" / (std::string(title.font) + ".otf")))
            << title.font;
    }
    // Catches a folder that has no row in the table: with ten folders and nine known titles, 9
    // isn't 10. Every entry counts, so a stray file in this folder fails as well.
    EXPECT_EQ(count, std::distance(fs::directory_iterator(SLOTS), fs::directory_iterator()));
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
    for (const auto& [folder, lookups] : BONUS_GAMES)
        expectAll(readTextures(SLOTS / folder / "textures"), {}, "", lookups);
}

TEST(SlotPackage, HasTheTournamentsPictures) {
    // The tournament's pictures belong to no title and come from the app's own packaged folder.
    const auto textures = readTextures(fs::path(CONTENT_FOLDER) / "packaged/games/slot/textures");
    // The names are matched in full, so screen_intro_go can't stand in for a missing screen_intro.
    for (const std::string name :
         {"bg_side", "bg_top", "tovra_logo", "player_plaque_bg_1", "player_plaque_bg_2", "player_plaque_highlight",
          "player_plaque_tab", "prize_pool_bg", "prize_pool_heading", "time_bg", "time_heading", "howto_bg",
          "screen_intro_go", "screen_intro", "screen_win", "screen_lose"})
        EXPECT_TRUE(textures.contains("TovraVozudi_SlotTournament_" + name)) << name;
}

}  // namespace
}  // namespace content
