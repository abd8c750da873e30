#include <fstream>
#include <sstream>

#include "content/kit.h"
#include "content/kit/FontFile.h"

using namespace content;

// The typefaces of the app. Each file is named after the font name that texts use.

namespace {

struct Registered {
    const char* name;
    const char* face;
};
constexpr Registered FACES[] = {
    {"RedivAvizazLuckiestGuyFont", TITLE_FONT},
    {"RedivAvizazLatoFont", TEXT_FONT},
    {"OpenSansBoldFont", "Open Sans Bold"},
    {"OpenSansBlackFont", "Open Sans Extrabold"},
    {"DunmereAvenirNextDemiFont", "Lato Semibold"},
    {"DialogHeaderFont", TITLE_FONT},
    {"DialogBodyFont", TEXT_FONT},
    {"ArialDialog", "Open Sans Bold"},
    // Slots
    {"Hobbleford_GeekAByte", "Play-Bold"},
    {"Mirewick_Yorstat", "Berenika Bold"},
    {"Tindlepop_BadaBoom", "Cherry Bomb Regular"},
    {"SaltmarrowBlackSkull_Freebooter", "Weathered Solid BRK"},
    {"Ambervale_BellBottom", "Leckerli One"},
    {"Pellinora_Elephant", "LobsterTwo-BoldItalic"},
    {"DovecrestNights_QuenmarlCondensed", "BebasNeueBold"},
    {"FerngardSecretWord_Oakhelm", "P052-Bold"},
    {"Quillbank_Duneglyph", "Klaudia Bold"},
    {"Heltrove_BerlinSansDemi", "MekanusADFTitlingStd-Bold"},
    // Other games and the daily wheel
    {"Roulette_AvantGuard", "URWGothic-Demi"},
    {"VideoPoker_AvantGuard", "URWGothic-Demi"},
    {"Jackpot_OswaldBold", "Open Sans Condensed Bold"},
    {"DailyWheelFontTovra", "Open Sans Extrabold"},
    {"DailyWheelFontQuellan", "Lato Black"},
    // Small texts, which also specify their size
    {"Arial", "Liberation Sans"},
    {"ArialBold", TEXT_FONT},
    {"HelveticaNeue", "Open Sans"},
    {"HelveticaNeueBold", "Open Sans Bold"},
    // Links
    {"Verdana", "Open Sans"},
};

/// Fallbacks for player names in other scripts: Chinese, Japanese and Korean; Arabic; symbols and emoji.
constexpr const char* SCRIPTS[] = {"WenQuanYi Micro Hei", "KacstOne", "Symbola"};

}  // namespace

void draw(Album& album) {
    const auto add = [&](const std::string& name, const char* face) {
        const auto file = fontFile(face);
        std::ostringstream bytes;
        bytes << std::ifstream(file, std::ios::binary).rdbuf();
        album.file("packaged/fonts/" + name + file.extension().string(), bytes.str());
    };
    for (const auto& [name, face] : FACES) add(name, face);
    for (const char* face : SCRIPTS) add("scripts/" + std::string(face), face);
}
