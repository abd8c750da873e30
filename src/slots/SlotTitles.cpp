/*
 * Describes each slot as data and turns such a description into the textures and fonts of its
 * machine. SlotTitle::of picks the entry for a game type. Its textures method then builds asset
 * names from a prefix and a usual name, which the entry may replace, and its fonts method combines
 * the entry's font, sizes and colour. A further slot therefore needs only an entry in TITLES, as
 * long as its assets follow these naming rules. Fields that an entry leaves out keep the defaults
 * of SlotTitle.
 */
#include "slots/SlotTitles.h"

namespace slots {

namespace {

// The first title is the default for unknown game types.
const std::vector<SlotTitle> TITLES{
    {
        .gameTypes = {381},
        .texturePrefix = "Hobbleford",
        .sounds = "HobblefordFrenzy",
        .font = "Hobbleford_GeekAByte",
        .names = {{"Background", ""}},
        .rulesSize = 24,
        .payoutSize = 24,
        .layout = {.extraSymbolsSize = 2,
                   .paylineColour = 0xF0F900,
                   .optionsPanelTop = 20,
                   .spinButtonRise = 25,
                   .rectFreeSpinsTally = {STAGE_WIDTH / 2, STAGE_HEIGHT + 20, 810, 130}},
    },
    {
        .gameTypes = {382},
        .texturePrefix = "Mirewick",
        .sounds = "Mirewick",
        .font = "Mirewick_Yorstat",
        .names = {{"SmallPopup", "PopupSmall"}, {"Background", ""}},
        .rulesSize = 30,
        .layout = {.paylineColour = 0xF0F900},
    },
    {
        .gameTypes = {367, 467},
        .texturePrefix = "Heltrove",
        .sounds = "HeltroveBlast",
        .font = "Heltrove_BerlinSansDemi",
        .names = {{"SmallPopup", "Small_Popup"}, {"ScorePanel", ""}},
        .layout = {.paylineColour = 0xF0F900, .optionsPanelTop = 12},
    },
    {
        .gameTypes = {353, 453},
        .texturePrefix = "Dovecrest",
        .sounds = "DovecrestNights",
        .font = "DovecrestNights_QuenmarlCondensed",
        .name = "DovecrestNights",
        .hasPhoneNames = true,
        .names = {{"Button_Blank_", "Blank_Button_"},
                  {"Button_Paytable_", "Paytable_Button_"},
                  {"Button_Paylines_", "Paylines_Button_"},
                  {"Button_Rules_", "Rules_Button_"},
                  {"Button_Start_", "Start_Button_"},
                  {"Button_Complete_", "Complete_Button_"},
                  {"Payline_Tab", "Paylines_Tab_Button"}},
        .secondsBetweenSounds = 0.1,
        .textColor = 0xFFCC00,
        .layout = {.skewReelsStart = 1, .skewReelsIncrement = 0.5, .paylineColour = 0xE62600},
    },
    {
        .gameTypes = {387},
        .texturePrefix = "FerngardSword",
        .sounds = "Ferngard",
        .font = "FerngardSecretWord_Oakhelm",
        .names = {{"Button_Close_", "Close_"}, {"Paytable", "Background"}, {"ScorePanel", ""}},
        .textColor = 0xFFFF09,
        .rulesSize = 24,
        .controlSize = 36,
        .layout = {.fullscreenReels = true, .paylineColour = 0xFFF604, .optionsPanelTop = 16},
    },
    {
        .gameTypes = {369},
        .texturePrefix = "Quillbank",
        .sounds = "Vessmoor",
        .font = "Quillbank_Duneglyph",
        .names = {{"Background", ""}, {"ScorePanel", ""}, {"Payline_Tab", "PaylineTab"}},
        .textColor = 0x00CCCC,
        .sizes = {18, 18, 24, 36, 48},
        .rulesSize = 24,
        .payoutSize = 24,
        .descriptionSize = 14,
        .readoutSize = 18,
        .controlSize = 24,
        .bigButtonSize = 40,
        .layout = {.paylineColour = 0x2FF3FF, .optionsPanelTop = 20},
    },
    {
        .gameTypes = {385},
        .texturePrefix = "Ambervale",
        .sounds = "Ambervale",
        .font = "Ambervale_BellBottom",
        .names = {{"ScorePanel", ""}},
        .layout = {.fullscreenReels = true, .paylineColour = 0xFFF604, .optionsPanelTop = 11},
    },
    {
        .gameTypes = {384},
        .texturePrefix = "Saltmarrow",
        .sounds = "Saltmarrow",
        .font = "SaltmarrowBlackSkull_Freebooter",
        .hasPhoneNames = true,
        .names = {{"Background", ""}},
        .readoutSize = 30,
        .layout = {.fullscreenReels = true, .paylineColour = 0x2FF3FF, .optionsPanelTop = 25},
    },
    {
        .gameTypes = {383},
        .texturePrefix = "Tindlepop",
        .sounds = "Tindlepop",
        .font = "Tindlepop_BadaBoom",
        .hasPhoneNames = true,
        .textColor = 0xF6BDFA,
        .layout = {.paylineColour = 0xF0F900},
    },
    {
        .gameTypes = {386},
        .texturePrefix = "QDM",
        .sounds = "QDM",
        .font = "Pellinora_Elephant",
        .hasPhoneNames = true,
        .names = {{"Paytable", "Background"}},
        .textColor = 0xFFFC09,
        .rulesSize = 30,
        .payoutSize = 28,
        .controlSize = 24,
        .bigButtonSize = 48,
        .layout = {.paylineColour = 0xFFF604, .optionsPanelTop = 12},
    },
};

/// Slots that this edition of the app doesn't have.
constexpr int UNAVAILABLE_SLOTS[] = {311, 312, 313, 314, 315, 316, 320, 321, 322, 323};

/// Finds the textures of a title, which may have names of their own.
struct TitleTextures {
    // Hobbleford gets the prefixes "Hobbleford_" and "Phone_RedivAvizaz_HobblefordSlot_". Its
    // general textures use the first one, those of a title with hasPhoneNames the second. `game`
    // copies one of the other two, so it must stay declared after them: members are initialized in
    // the order of their declaration.
    TitleTextures(const SlotTitle& title, const AssetManager& assets)
        : title(title),
          assets(assets),
          own(std::string(title.texturePrefix) + "_"),
          phone("Phone_RedivAvizaz_" + std::string(title.texturePrefix) + "Slot_"),
          game(title.hasPhoneNames ? phone : own) {}

    // An empty replacement name marks a picture that the title does without, and the result is
    // null with no search. Hobbleford does this with "Background". Heltrove's "SmallPopup", in
    // contrast, is searched as "Heltrove_Small_Popup".
    TexturePtr picture(const std::string& prefix, std::string_view usual) const {
        const std::string_view name = nameOf(usual);
        return name.empty() ? nullptr : assets.findTexture(prefix + std::string(name));
    }
    /// In some packages, an underscore precedes the frame number.
    Textures sequence(const std::string& prefix, std::string_view usual) const {
        // The trailing underscore is removed first, so that both spellings can be tried.
        // FerngardSword replaces "Button_Close_" with "Close_", which leads to a search for
        // "FerngardSword_Close_" and, if that finds nothing, for "FerngardSword_Close". The prefix
        // ensures that the name isn't empty when its last character is read.
        std::string name = prefix + std::string(nameOf(usual));
        if (name.back() == '_') name.pop_back();
        Textures found = assets.findTextures(name + "_");
        return found.empty() ? assets.findTextures(name) : found;
    }
    // The usual name has to match exactly, including a final underscore: an entry for "Background"
    // doesn't affect "Backgrounds_". Names without an entry are returned unchanged. The result is
    // only a view of the argument or of the title's table, so it must not outlive them.
    std::string_view nameOf(std::string_view usual) const {
        const auto other = title.names.find(usual);
        return other == title.names.end() ? usual : other->second;
    }

    // Both are references, so an object of this type may only live as long as the title and the
    // asset manager. The textures method uses it as a local variable.
    const SlotTitle& title;
    const AssetManager& assets;
    /// The name prefixes of the free-spin buttons, the controls, and all other textures.
    const std::string own, phone, game;
};

}  // namespace

// The first text of each pair is the name under which the code plays the sound, such as
// "spin_reel" in SlotSymbolManager. A name changed here must be changed there too. The signs end
// with "sign9" because SlotSymbolManager::soundOf produces no higher number: free-spin and scatter
// signs have the "spin_win" sounds, and wild signs share "sign9".
const std::vector<std::pair<const char*, const char*>> SLOT_SOUNDS{
    {"deposit", "DEPOSIT COIN"},
    {"background", "BACKGROUND"},
    {"button_rollover", "ROLLOVER"},
    {"button_click", "BUTTON CLICK"},
    {"button_auto_spin_click", "AUTO SPIN CLICK"},
    {"button_plus_click", "BUTTON PLUS"},
    {"button_minus_click", "BUTTON MINUS"},
    {"button_max_bet_click", "BUTTON MAX BET"},
    {"button_buychips_click", "BUTTON BUY CHIPS"},
    {"celebration1", "CELEBRATION 1"},
    {"celebration2", "CELEBRATION 2"},
    {"pay_out", "PAY OUT"},
    {"paytable_close", "PAY TABLE CLOSE"},
    {"paytable_open", "PAY TABLE OPEN"},
    {"sign1", "SIGN 1"},
    {"sign2", "SIGN 2"},
    {"sign3", "SIGN 3"},
    {"sign4", "SIGN 4"},
    {"sign5", "SIGN 5"},
    {"sign6", "SIGN 6"},
    {"sign7", "SIGN 7"},
    {"sign8", "SIGN 8"},
    {"sign9", "SIGN 9"},
    {"spin_click", "REEL SPIN"},
    {"spin_end", "REEL SPIN END"},
    {"spin_reel", "REEL SPIN START"},
    {"spin_win_freespin", "SPIN WIN FREE SPIN"},
    {"spin_win_scatter", "SPIN WIN SCATTER"},
};

// Returns null only for the unavailable slots, so callers have to check for it. They are tested
// first because they would otherwise get the default title like any unknown number. For example,
// 311 gives null, 467 gives Heltrove and 999 gives Hobbleford.
const SlotTitle* SlotTitle::of(int gameTypeID) {
    if (std::ranges::count(UNAVAILABLE_SLOTS, gameTypeID)) return nullptr;
    // A title can have several game types, such as 367 and 467 for Heltrove. If two entries listed
    // the same number, the earlier one would win.
    const auto title = std::ranges::find_if(
        TITLES, [&](const SlotTitle& title) { return std::ranges::count(title.gameTypes, gameTypeID) > 0; });
    // The pointer leads into the constant table, so it stays valid while the program runs and must
    // not be deleted. The fallback needs at least one entry in TITLES.
    return title == TITLES.end() ? &TITLES.front() : &*title;
}

// Collects the textures by name. A picture that the title does without is null and a sequence that
// isn't found is empty, so users of the result have to expect both. Some of these gaps are filled
// at the end with related textures.
SlotMachineTextureManager SlotTitle::textures(const AssetManager& assets) const {
    const TitleTextures find(*this, assets);
    // Looks up a single picture under the title's general prefix, which depends on hasPhoneNames.
    const auto game = [&](const char* name) { return find.picture(find.game, name); };
    // The controls have the phone prefix for every title, whatever hasPhoneNames says.
    const auto control = [&](const char* name) { return find.picture(find.phone, name); };
    // Looks up numbered frames, such as the states of a button or the phases of a symbol.
    const auto faces = [&](const char* name) { return find.sequence(find.game, name); };

    // The order of the symbols is binding: sign n has index n - 1, so the wild sign 10 is the
    // tenth entry, between free spins and scatter. The named fields must also keep the order in
    // which the struct declares them. The two free-spin buttons use the title's own prefix even
    // with hasPhoneNames, so Dovecrest's start button is searched as "Dovecrest_Start_Button_".
    SlotMachineTextureManager all{
        .backgrounds = faces("Backgrounds_"),
        .blurredReels = faces("BlurredReels_"),
        .symbols = {faces("Symbol_1_"), faces("Symbol_2_"), faces("Symbol_3_"), faces("Symbol_4_"), faces("Symbol_5_"),
                    faces("Symbol_6_"), faces("Symbol_7_"), faces("Symbol_8_"), faces("Symbol_FreeSpins_"),
                    faces("Symbol_Wild_"), faces("Symbol_Scatter_")},
        .background = game("Background"),
        .foreground = game("Foreground"),
        .paylineTab = game("Payline_Tab"),
        .bgHUD = control("Topbar"),
        .bgScore = control("ScorePanel"),
        .bgOptions4 = control(hasPhoneNames ? "4OptionsPanel" : "OptionsPanel"),
        .bgBetControls = control("BetPanel"),
        .bgAutoSpin = control("AutoSpinPanel"),
        .bgValuePanel = control("ValuePanel"),
        .bgOptions5 = hasPhoneNames ? control("4OptionsPanel") : nullptr,
        .buttonSpin = control("SpinButton"),
        .buttonQuit = control("QuitButton"),
        .buttonOptions = control("OptionsButton"),
        .buttonAutoSpin = control("AutoSpinButton"),
        .buttonPlus = control("PlusButton"),
        .buttonMinus = control("MinusButton"),
        .buttonBetMax = control("BetMaxButton"),
        .buttonArrow = control("Arrow"),
        .buttonOptionsPaytable = control("Paytabletext"),
        .buttonOptionsPaylines = control("Paylinestext"),
        .buttonOptionsRules = control("Rulestext"),
        .toggleAudio = find.sequence(find.phone, "AudioToggle"),
        .celebration1 = game("Celebration1"),
        .celebration2 = game("Celebration2"),
        .smallPopup = game("SmallPopup"),
        .largePopup = game("LargePopup"),
        .bottomPopup = game("BottomPopup"),
        .buttonBlank = faces("Button_Blank_"),
        .buttonFreeSpinsStart = find.sequence(find.own, "Button_Start_"),
        .buttonFreeSpinsComplete = find.sequence(find.own, "Button_Complete_"),
        .paytable = game("Paytable"),
        .buttonClose = faces("Button_Close_"),
        .buttonPaytable = faces("Button_Paytable_"),
        .buttonPaylines = faces("Button_Paylines_"),
        .buttonRules = faces("Button_Rules_"),
    };
    // These replacements have to wait until all fields are filled, since they copy other fields.
    // Without a small popup, the missing large and bottom ones stay null.
    if (!all.largePopup) all.largePopup = all.smallPopup;
    if (!all.bottomPopup) all.bottomPopup = all.smallPopup;
    // Titles without special free-spin buttons use the blank button. If that is missing as well,
    // the sequence stays empty.
    if (all.buttonFreeSpinsStart.empty()) all.buttonFreeSpinsStart = all.buttonBlank;
    if (all.buttonFreeSpinsComplete.empty()) all.buttonFreeSpinsComplete = all.buttonBlank;
    return all;
}

// Text in the dialogs and on the reels has the title's colour, while the phone controls are white.
// Most sizes come from the five steps in `sizes`, and the others from fields of their own, so that
// a title can adjust a long text without changing the rest.
SlotMachineFontManager SlotTitle::fonts() const {
    // Steps count from 1 and must not exceed the five sizes, as the index isn't checked. With
    // Quillbank's sizes 18, 18, 24, 36 and 48, step(3) is 24 and step(5) is 48.
    const auto step = [&](int number) { return SSFonts(font, sizes[size_t(number - 1)], textColor); };
    // For the rules, payouts and descriptions, whose sizes are independent of the steps.
    const auto own = [&](int size) { return SSFonts(font, size, textColor); };
    // Ignores textColor, so a title's colour never reaches the readouts and buttons of the phone
    // controls.
    const auto white = [&](int size) { return SSFonts(font, size, WHITE); };
    return {
        .fontPaytableTitles = step(4),
        .fontPaytablePaylines = step(4),
        .fontPaytableRulesHeader = step(3),
        .fontPaytableRulesBody = own(rulesSize),
        .fontPaytableHeaders = step(3),
        .fontPaytablePayouts = own(payoutSize),
        .fontPaytableFreeScatDesc = own(descriptionSize),
        .fontPaytableWildDesc = own(descriptionSize),
        .fontPaylineTab = step(1),
        .fontYouWinLabel = step(4),
        .fontYouWinValue = step(5),
        .fontScatterWin = step(5),
        .fontFreeSpinsWin = step(4),
        .fontFreeSpinsStart = step(4),
        .fontFreeSpinsComplete = step(4),
        .fontFreeSpinsTallyDesc = step(3),
        .fontFreeSpinsTallyMult = step(2),
        .fontFreeSpinsTallyValue = step(5),
        .fontPhoneHUD = white(readoutSize),
        .fontPhoneControlPanel = white(controlSize),
        .fontPhoneBigButton = white(bigButtonSize),
    };
}

}  // namespace slots
