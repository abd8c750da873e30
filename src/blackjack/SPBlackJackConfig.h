#pragma once

#include "core/ChipType.h"
#include "platform/display/AssetManager.h"
#include "table/ChipSet.h"

namespace blackjack {

constexpr int MAX_SEATS = 3;
/// Where a seat is named, this one is the dealer's.
constexpr int DEALER = -1;

/// The first ones are what a player can do with a hand: a request sums up those allowed. The others are what the server
/// tells of a hand beside them.
enum Action {
    ACT_HIT = 1,
    ACT_STAND = 2,
    ACT_DOUBLE = 4,
    ACT_SPLIT = 8,
    ACT_SURRENDER = 16,
    ACT_BET = 101,
    ACT_WIN,
    ACT_INSURANCE_TAKEN,
    ACT_INSURANCE_WON,
    ACT_INSURANCE_LOST,
    ACT_PUSH,
    ACT_BLACKJACK,
    ACT_BUST,
    ACT_LOSS,
};

/// One of the dealer's, or of a seat's; a split gives a seat a second one.
struct HandKey {
    int seatID = DEALER, subhandID = 0;
    auto operator<=>(const HandKey&) const = default;
    /// Nobody else has a place at the table.
    bool isKnown() const {
        return (seatID == DEALER && subhandID == 0) ||
               (seatID >= 0 && seatID < MAX_SEATS && subhandID >= 0 && subhandID < 2);
    }
};

/// What the player is expected to do.
enum HudState { HUD_STATE_NONE, HUD_STATE_BETTING, HUD_STATE_INSURANCE, HUD_STATE_HAND };

/// The pictures of the game's package.
struct TextureManager {
    TextureManager() = default;
    TextureManager(const AssetManager& assets, int deckColours);

    TexturePtr tableBg, tableFg, tableEdge, chipTray;
    TexturePtr hudBg, buttonQuit, buttonOptions, optionsBg, optionsBgBottom, nextChipsButton, prevChipsButton;
    TexturePtr seat, seatFill, seatPrompt;
    TexturePtr bgHandValue, bgHandValueAlt, bgHandMessage, bgChipMessage, chipGlow;
    Textures buttonSoundToggle, hudButtons, shoe, discard, cardBacks;
    /// A back, and then the faces by their numbers.
    Textures deck;
};

/// What everybody at the table knows of it.
struct SPBlackJackConfig {
    std::string_view currency() const { return chipBalance.currency(); }
    ChipType amount(double hundredths) const { return {hundredths, currency()}; }
    Color activeTableColor() const {
        return tableColorIndex < tableColors.size() ? tableColors[tableColorIndex] : WHITE;
    }

    TextureManager gpuAssets;
    ChipSet chips;
    /// Where its dialogs show.
    std::string dialogID;

    /// As the server told it last, which may be ahead of what the player sees.
    ChipType chipBalance;
    ChipType minBet, maxBet, betIncrement;

    HudState hudState = HUD_STATE_NONE;
    bool offerInsurance = true;

    // The player can step through them where there are several.
    std::vector<Color> tableColors{WHITE};
    size_t tableColorIndex = 0;
    size_t cardBackColorCount = 1, cardBackColorIndex = 0;
};

}  // namespace blackjack
