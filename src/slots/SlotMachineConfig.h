#pragma once

#include "core/ChipType.h"
#include "platform/display/AssetManager.h"
#include "reels/SlotData.h"
#include "widgets/SSFonts.h"

namespace slots {

// What makes a title look like itself. Its skin fills these records before the machine is built.

/// A sequence is an animation or the faces of a button. An empty picture falls back on another, or isn't shown.
struct SlotMachineTextureManager {
    // The machine. A moving background goes before a still one, and without either it is black.
    Textures backgrounds, blurredReels;
    std::array<Textures, 11> symbols;
    TexturePtr background, foreground, paylineTab;

    // What the player holds on to.
    TexturePtr bgHUD, bgScore, bgOptions4, bgBetControls, bgAutoSpin, bgValuePanel;
    /// For a panel with one entry more, which no slot has yet.
    TexturePtr bgOptions5;
    TexturePtr buttonSpin, buttonQuit, buttonOptions, buttonAutoSpin, buttonPlus, buttonMinus, buttonBetMax,
        buttonArrow;
    TexturePtr buttonOptionsPaytable, buttonOptionsPaylines, buttonOptionsRules;
    Textures toggleAudio;

    // Wins. The small popup stands in for the others.
    TexturePtr celebration1, celebration2, smallPopup, largePopup, bottomPopup;
    Textures buttonBlank, buttonFreeSpinsStart, buttonFreeSpinsComplete;

    // The pages about the game.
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

/// The stage that slots are drawn for.
constexpr double STAGE_WIDTH = 1136, STAGE_HEIGHT = 640;

/// Rectangles stand about their x and y, and an empty width or height keeps the picture's own.
struct SlotLayout {
    /// The first spinning reel, and the middle of the upper left symbol with the way to the next.
    Rectangle rectReels{STAGE_WIDTH / 2 - 375, 105, 150, 450}, rectSymbols{STAGE_WIDTH / 2 - 300, 180, 150, 150};
    bool fullscreenReels = false;
    double skewReelsStart = 0, skewReelsIncrement = 0, extraSymbolsSize = 0;

    Color paylineColour = WHITE;
    /// The tabs beside the reels, at which the lines end. From top to bottom each stands so much further right.
    double paylineTabLeftX = 175, paylineTabRightX = STAGE_WIDTH - 175;
    double paylineTabLeftOffset = 0, paylineTabRightOffset = 0;
    double paylineTabSpacing = 22, paylineTabCenterY = STAGE_HEIGHT / 2;

    double optionsPanelTop = 0, spinButtonRise = 0;

    Rectangle rectYouWin{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 380, 160};
    Rectangle rectScatterFreeSpinsWin{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 0, 0};
    Rectangle rectFreeSpinsPopup{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10, 0, 340};
    /// Its y is that of its lower edge.
    Rectangle rectFreeSpinsTally{STAGE_WIDTH / 2, STAGE_HEIGHT + 30, 810, 160};
    Point posCelebration{STAGE_WIDTH / 2, STAGE_HEIGHT / 2 + 10};
};

/// A pick game that the last spin has won, as the server wrote it.
struct BonusGameData {
    std::string gameName, gameData;
    ChipType gameWinAmount;
};

/// Played for a time from a start credit; the best share the pool.
struct SlotTournament {
    ChipType prizePool, startCredit;
    int seconds = 0;
};

/// What everybody at a slot knows of it.
struct SlotMachineConfig {
    reels::SlotTable table;
    SlotMachineTextureManager textureManager;
    SlotMachineFontManager fontManager;
    SlotLayout layout;
    /// What only some titles have is looked up here.
    std::shared_ptr<AssetManager> assets;
    std::optional<SlotTournament> tournament;
    /// The player's.
    std::string nickname;
    /// Where its dialogs show.
    std::string dialogID;
    std::optional<BonusGameData> bonusGameData;
};

}  // namespace slots
