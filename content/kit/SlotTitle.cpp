/*
 * Generates the whole package of a slot title from its theme: controls, symbols, reels, scenery,
 * sounds and the lobby icon. Pictures are spread over two atlases, a normal one and a soft one for
 * large pictures and winning symbols. Small lambdas choose the atlas and the frames, and `nameOf`
 * turns the usual name of a picture into the one for this title. The drawing itself is left to the
 * functions that these lambdas get their pictures from.
 */
#include "content/kit/SlotTitle.h"

#include "content/kit/Elements.h"
#include "content/kit/SlotParts.h"

namespace content {
namespace {

/// Pictures of the control panel. Their names have a prefix of their own, which some titles use for the other pictures,
/// too.
constexpr const char* CONTROLS[] = {"AudioToggle_1",  "AudioToggle_2", "SpinButton",  "QuitButton",   "OptionsButton",
                                    "AutoSpinButton", "PlusButton",    "MinusButton", "BetMaxButton", "Arrow",
                                    "Paytabletext",   "Paylinestext",  "Rulestext",   "OptionsPanel", "BetPanel",
                                    "AutoSpinPanel",  "ScorePanel",    "ValuePanel",  "Topbar"};
/// Pictures that never have this prefix.
constexpr const char* POPUP_BUTTONS[] = {"Button_Start_", "Button_Complete_"};

/// Large pictures with reduced resolution.
constexpr const char* LARGE[] = {"Background", "Celebration1", "Celebration2", "SmallPopup",
                                 "LargePopup", "BottomPopup",  "BetPanel"};

// With the texture prefix "Foo" and no phone names, "Paytable" becomes "Foo_Paytable", but
// "SpinButton" becomes "Phone_RedivAvizaz_FooSlot_SpinButton". The prefix depends on the usual
// name, so an entry in `names` replaces only the part after it. Such an entry also takes
// precedence over "4OptionsPanel".
std::string nameOf(const SlotTitle& title, const std::string& usual) {
    const auto isOneOf = [&](const auto& names) {
        return std::find(std::begin(names), std::end(names), usual) != std::end(names);
    };
    const bool isPhone = isOneOf(CONTROLS) || (title.hasPhoneNames && !isOneOf(POPUP_BUTTONS));
    const auto other = title.names.find(usual);
    const std::string name = other != title.names.end()                       ? other->second
                             : title.hasPhoneNames && usual == "OptionsPanel" ? "4OptionsPanel"
                                                                              : usual;
    return (isPhone ? "Phone_RedivAvizaz_" + title.texturePrefix + "Slot_" : title.texturePrefix + "_") + name;
}

}  // namespace

void makeSlotTitle(Album& album, const SlotTitle& title) {
    const std::string package = PACKAGES + "games/slot/" + title.folder;
    Atlas& atlas = album.atlas(package + "/textures/" + title.folder);
    Atlas& soft = album.atlas(package + "/textures/" + title.folder + "_soft", SOFT);
    const auto add = [&](const std::string& name, const Picture& picture) {
        // This compares the usual name, so a renamed picture stays in the same atlas. An empty
        // entry in `names` leaves the picture out.
        const bool isSoft = std::find(std::begin(LARGE), std::end(LARGE), name) != std::end(LARGE);
        if (!title.lacks(name)) (isSoft ? soft : atlas).add(nameOf(title, name), picture);
    };
    const auto addSequence = [&](const std::string& name, const std::vector<Picture>& pictures) {
        atlas.add(nameOf(title, name), pictures);
    };
    // Buttons have four frames: normal, hover, pressed and selected. Touch screens have no hover state, so two pictures
    // are enough.
    const auto addButton = [&](const std::string& name, const std::vector<Picture>& faces) {
        atlas.add(nameOf(title, name), faces, {0, 0, 1, 0});
    };
    addSlotControls(title, add, addButton);

    const auto addSymbol = [&](const std::string& name, const std::vector<Picture>& frames) {
        const std::string prefix = nameOf(title, "Symbol_" + name + "_");
        // Both atlases use the same prefix: the first frame is the symbol at rest, and the others
        // show the win. There must be at least one frame, because `front()` needs it.
        atlas.add(prefix, {frames.front()}, symbolAtRest());
        soft.add(prefix, {frames.begin() + 1, frames.end()}, symbolWinning());
    };
    // Names count from 1, but the array counts from 0. The flag is true for the four symbols with
    // the lowest payouts, "Symbol_1_" to "Symbol_4_".
    for (int i = 0; i < 8; ++i) addSymbol(std::to_string(i + 1), slotSymbol(title, title.symbols[i], i < 4));
    addSymbol("FreeSpins", slotSymbol(title, title.freeSpins, false, "FREE SPINS"));
    addSymbol("Wild", slotSymbol(title, title.wild, false, "WILD"));
    addSymbol("Scatter", slotSymbol(title, title.scatter, false, "SCATTER"));
    // The strips are 640 points high for tall reels and otherwise 450, which is three cells of
    // 150.
    addSequence("BlurredReels_",
                slotBlurredReels(title, album.scale(), title.hasTallReels ? SLOT_STAGE.height : REELS.height));

    add("Foreground", slotForeground(title));
    add("Paytable", slotPaytable(title));
    // An animated background takes precedence over `hasBackground` and goes into the normal atlas.
    // A still one needs only the first frame and goes into the soft atlas.
    if (title.sceneryFrames > 1)
        addSequence("Backgrounds_", slotBackground(title));
    else if (title.hasBackground)
        add("Background", slotBackground(title).front());

    makeSlotSounds(album, title);
    album.picture("network/assets/vozudi/games_small/internal/" + title.icon, slotIcon(title, {180, 190}));
}

void placeSymbol(Canvas& canvas, const Symbol& symbol, const Color& rim, const Point& place, double size,
                 double degrees) {
    // A swing of 0 draws the symbol at rest. The lambdas refer to `symbol` and `rim`, so the
    // picture must not outlive this call.
    const auto draw = [&](Canvas& sheet) { sheet.cutOut(3, rim, [&] { symbol(sheet, 0); }); };
    canvas.placeCentred({{}, draw}, place, size, degrees);
}

}  // namespace content
