#pragma once

#include "core/ChipType.h"
#include "platform/display/AssetManager.h"
#include "reels/SlotData.h"
#include "widgets/SSFonts.h"

namespace slots {

// The textures, fonts and layout of a title. They are filled in before the machine is built.

/// `Textures` hold the frames of an animation or the states of a button. If a texture is missing, another one replaces
/// it or the element isn't shown.
struct SlotMachineTextureManager {
    // The machine. An animated background takes precedence over a static one. Without either, the background is black.
    Textures backgrounds, blurredReels;
    std::array<Textures, 11> symbols;
    TexturePtr background, foreground, paylineTab;

    // The controls.
    TexturePtr bgHUD, bgScore, bgOptions4, bgBetControls, bgAutoSpin, bgValuePanel;
    /// For an options panel with one more entry. Not used yet.
    TexturePtr bgOptions5;
    TexturePtr buttonSpin, buttonQuit, buttonOptions, buttonAutoSpin, buttonPlus, buttonMinus, buttonBetMax,
        buttonArrow;
    TexturePtr buttonOptionsPaytable, buttonOptionsPaylines, buttonOptionsRules;
    Textures toggleAudio;

    // Win popups. The small popup replaces missing ones.
    TexturePtr celebration1, celebration2, smallPopup, largePopup, bottomPopup;
    Textures buttonBlank, buttonFreeSpinsStart, buttonFreeSpinsComplete;

    // The information pages.
    TexturePtr paytable;
    Textures buttonClose, buttonPaytable, buttonPaylines, buttonRules;
};

struct SlotMachineFontManager {
    SSFonts fontPaytableTitles{SSFonts::ARIALBOLD14, 14}, fontPaytablePaylines = fontPaytableTitles;
    SSFonts fontPaytableRulesHeader = fontPaytableTitles, fontPaytableRulesBody = fontPaytableTitles;
    SSFonts fontPaytableHeaders = fontPaytableTitles, fontPaytablePayouts = fontPaytableTitles;
    SSFonts fontPaytableFreeScatDesc = fontPaytableTitles, fontPaytableWildDesc = fontPaytableTitles;
    SSFonts fontPaylineTab = fontPaytableTitles;
    SSFonts fontYouWinLabel = fontPaytableTitles, fontYouWinValue = fontPaytableTitles;
    SSFonts fontScatterWin = fontPaytableTitles, fontFreeSpinsWin = fontPaytableTitles;
    SSFonts fontFreeSpinsStart = fontPaytableTitles, fontFreeSpinsComplete = fontPaytableTitles;
    SSFonts fontFreeSpinsTallyDesc = fontPaytableTitles, fontFreeSpinsTallyMult = fontPaytableTitles;
    SSFonts fontFreeSpinsTallyValue = fontPaytableTitles;
    SSFonts fontPhoneHUD = fontPaytableTitles, fontPhoneControlPanel = fontPaytableTitles;
    SSFonts fontPhoneBigButton = fontPaytableTitles;
};

/// The coordinate system of all slots.
constexpr double STAGE_WIDTH = 1136, STAGE_HEIGHT = 640;

/// The x and y of a rectangle are its centre. If its width or height is 0, the texture's own size is used.
struct SlotLayout {
    /// The leftmost spinning reel; the centre of the upper left symbol and the distance to the next one.
    Rectangle rectReels{STAGE_WIDTH / 2 - 375, 105, 150, 450}, rectSymbols{STAGE_WIDTH / 2 - 300, 180, 150, 150};
    bool fullscreenReels = false;
    double skewReelsStart = 0, skewReelsIncrement = 0, extraSymbolsSize = 0;

    Color paylineColour = WHITE;
    /// The tabs on both sides of the reels, where the paylines end. `paylineTabLeftOffset` and `paylineTabRightOffset`
    /// shift each tab to the right of the one above it.
    double paylineTabLeftX = 175, paylineTabRightX = STAGE_WIDTH - 175;
    double paylineTabLeftOffset = 0, paylineTabRightOffset = 0;
    double paylineTabSpacing = 22, paylineTabCenterY = STAGE_HEIGHT / 2;

    double optionsPanelTop = 0, spinButtonRise = 0;

    Rectangle rectYouWin{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 380, 160};
    Rectangle rectScatterFreeSpinsWin{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 0, 0};
    Rectangle rectFreeSpinsPopup{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 0, 340};
    /// Here, y is the lower edge.
    Rectangle rectFreeSpinsTally{STAGE_WIDTH / 2, STAGE_HEIGHT + 30, 810, 160};
    Point posCelebration{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10};
};

/// The bonus game that the last spin won, as received from the server.
struct BonusGameData {
    std::string gameName, gameData;
    ChipType gameWinAmount;
};

/// A tournament with a time limit: every player starts with the same credit, and the best players share the prize pool.
struct SlotTournament {
    ChipType prizePool, startCredit;
    int seconds = 0;
};

/// The data that all parts of a slot machine share.
struct SlotMachineConfig {
    SlotTable table;
    SlotMachineTextureManager textureManager;
    SlotMachineFontManager fontManager;
    SlotLayout layout;
    /// For textures that only some titles have.
    std::shared_ptr<AssetManager> assets;
    std::optional<SlotTournament> tournament;
    /// The player's name.
    std::string nickname;
    /// The layer on which the machine's dialogs are shown.
    std::string dialogID;
    std::optional<BonusGameData> bonusGameData;
};

}  // namespace slots
