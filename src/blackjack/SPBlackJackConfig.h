#pragma once

#include "core/ChipType.h"
#include "platform/display/AssetManager.h"
#include "table/ChipSet.h"

namespace blackjack {

constexpr int MAX_SEATS = 3;
/// The seat number of the dealer.
constexpr int DEALER = -1;

/// Up to `ACT_SURRENDER`: the actions of the player. A request contains the sum of the allowed ones. From `ACT_BET`:
/// other events of a hand that the server reports.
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

/// Identifies a hand of the dealer or of a seat. A seat has a second hand after a split.
struct HandKey {
    int seatID = DEALER, subhandID = 0;
    auto operator<=>(const HandKey&) const = default;
    /// False if there can't be such a hand.
    bool isKnown() const {
        return (seatID == DEALER && subhandID == 0) ||
               (seatID >= 0 && seatID < MAX_SEATS && subhandID >= 0 && subhandID < 2);
    }
};

/// The decision that the player has to make now.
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
    /// The back, followed by the faces in the order of their numbers.
    Textures deck;
};

/// The settings and the state that all parts of the table share.
struct SPBlackJackConfig {
    std::string_view currency() const { return chipBalance.currency(); }
    ChipType amount(double hundredths) const { return {hundredths, currency()}; }
    Color activeTableColor() const {
        return tableColorIndex < tableColors.size() ? tableColors[tableColorIndex] : WHITE;
    }

    TextureManager gpuAssets;
    ChipSet chips;
    /// The layer for the table's dialogs.
    std::string dialogID;

    /// The last balance from the server. The displayed balance may be older.
    ChipType chipBalance;
    ChipType minBet, maxBet, betIncrement;

    HudState hudState = HUD_STATE_NONE;
    bool offerInsurance = true;

    // The player can switch between these if there are several.
    std::vector<Color> tableColors{WHITE};
    size_t tableColorIndex = 0;
    size_t cardBackColorCount = 1, cardBackColorIndex = 0;
};

}  // namespace blackjack
