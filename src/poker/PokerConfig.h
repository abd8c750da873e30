#pragma once

#include "core/ChipType.h"
#include "poker/PokerCodes.h"
#include "services/UserInfo.h"
#include "shell/GameSettings.h"

namespace poker {

class PokerSeat;
class VirtualGoodsManagerGpu;
struct PokerFontManagerGpu;
struct PokerFonts;
struct PokerLayout;
struct VirtualGoodsConfig;

/// A gift shop that the table doesn't create itself. It is notified when the player moves to another table.
struct GiftShop {
    virtual ~GiftShop() = default;
    virtual void setGameID(const std::string& id) = 0;
};

/// The shared state of a poker table. The controller creates it, sets the appearance, and passes it to all parts of the
/// table, which read and write what they need. The message handler updates seats, blinds and the state of the hand; the
/// views store the player's choices.
struct PokerConfig {
    static constexpr int SEAT_UNKNOWN = PokerConstants::SEAT_UNKNOWN;

    // The appearance. The edition sets it before any view is created.
    int stageWidth = 1024, stageHeight = 570;
    std::shared_ptr<PokerLayout> layout;
    std::shared_ptr<PokerFontManagerGpu> fontsGpu;
    std::shared_ptr<PokerFonts> fontsClassic;
    /// Null if the table has no gift shop.
    std::shared_ptr<VirtualGoodsConfig> vgConfig;
    bool showHandRank = true;
    /// Whether the question about showing the cards also says if the player has won.
    bool showMuckCardsMessage = true;
    bool showRulesBtn = false;

    // The settings with which the table was launched. The `GID` changes when the player moves to another table.
    std::shared_ptr<GameSettings> gameDescriptor;
    int GID = -1, TID = -1;
    int gameType = -1;
    int numSeats = 9;
    std::string currency;
    bool isSnG = false;
    std::string userName;
    PlayerSettings userSettings;
    std::string cdnURL, restURL, appSessionID, customerID;
    /// The id of the player's lucky charm, a gift that appears as soon as the player has a seat.
    std::string charmID;
    /// "min", "default", "max" or a number of chips. If it is set, the app takes a free seat and buys in without
    /// asking.
    std::string forceBuyin;

    // Seats, with the server's numbers.
    int playerSeatID = SEAT_UNKNOWN;
    int claimSeatID = SEAT_UNKNOWN;
    int rejoinSeatID = SEAT_UNKNOWN;
    /// The seats that the player holds and claims from the wait list. Nothing sets them, so they are always unknown.
    int waitListSeatID = SEAT_UNKNOWN, claimWaitListSeatID = SEAT_UNKNOWN;

    // Empty until the server has sent them.
    std::optional<ChipType> bigBlind, smallBlind, ante;

    // The kind of table, and the state of the hand.
    bool isTourney = false, isRushPoker = false;
    bool isAddonPeriod = false, isRebuyPeriodOver = false;
    int numRebuysLeft = -1;
    /// The server posts the blinds itself, and doesn't ask the players.
    bool autoPostBlinds = false;
    bool isHandInProgress = false;
    bool isPreflop = false;
    bool isPlayerSeated = false;
    /// The player's own seat, or null.
    PokerSeat* playerSeat = nullptr;
    std::string currentHandID, previousHandID;
    bool foldToAnyBet = false;
    /// A dead blind was posted. The next update of the pots contains it, and leaves the other bets in front of their
    /// seats.
    bool postDeadBlinds = false;
    int rushInactivityTimeoutSec = 780;

    // The player's preferences.
    bool autoMuck = false, autoPost = false, autoRebuy = false;
    bool confirmFold = true;
    bool fourColorsDeck = false;
    bool isMuted = false;
    bool showPlayerChat = true, showDealerChat = true;
    int notesMaxChars = 255;
    /// The id of the gift that is shown at the player's seat.
    std::string virtualGoodID;
    bool forceAutoPost = false, forceAutoOrient = false;
    bool useSliderBuyin = true;
    bool isFacebook = false, useFacebookID = true;

    /// The layer for all dialogs of this table.
    std::string dialogID;
    bool gameInBackground = false;
    /// 0 while the table is in the background.
    int gameVolume = 1;
    VirtualGoodsManagerGpu* vgManagerGpu = nullptr;
    std::weak_ptr<GiftShop> vgManager;
};

}  // namespace poker
