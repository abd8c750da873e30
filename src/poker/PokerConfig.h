#pragma once

#include <memory>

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

/// A gift shop that the table doesn't make itself. It hears to which table its player goes.
struct GiftShop {
    virtual ~GiftShop() = default;
    virtual void setGameID(const std::string& id) = 0;
};

/// What everybody at a poker table knows of it. The controller makes one for each table, fills in its look, and hands
/// it to all others: each reads and writes what it needs. The message handler keeps seats, blinds and the hand's state
/// as the server tells them; the view writes what the player chooses.
struct PokerConfig {
    static constexpr int SEAT_UNKNOWN = PokerConstants::SEAT_UNKNOWN;

    // The look, which an edition chooses before anything reads it.
    int stageWidth = 1024, stageHeight = 570;
    std::shared_ptr<PokerLayout> layout;
    std::shared_ptr<PokerFontManagerGpu> fontsGpu;
    std::shared_ptr<PokerFonts> fontsClassic;
    /// Without one, the table has no gift shop.
    std::shared_ptr<VirtualGoodsConfig> vgConfig;
    bool showHandRank = true;
    /// The question whether to show the cards tells who has won.
    bool showMuckCardsMessage = true;
    bool showRulesBtn = false;

    // The table, as it was launched. A move to another table changes the `GID`.
    std::shared_ptr<shell::GameSettings> gameDescriptor;
    int GID = -1, TID = -1;
    int gameType = -1;
    int numSeats = 9;
    std::string currency;
    bool isSnG = false;
    std::string userName;
    services::PlayerSettings userSettings;
    std::string cdnURL, restURL, appSessionID, customerID;
    /// The player's lucky charm.
    std::string charmID;
    /// "min", "default", "max" or a number of chips, in place of the question.
    std::string forceBuyin;

    // Seats, by the server's numbers.
    int playerSeatID = SEAT_UNKNOWN;
    int claimSeatID = SEAT_UNKNOWN;
    int rejoinSeatID = SEAT_UNKNOWN;
    int waitListSeatID = SEAT_UNKNOWN, claimWaitListSeatID = SEAT_UNKNOWN;

    // Absent until the table has been told.
    std::optional<ChipType> bigBlind, smallBlind, ante;

    // The kind of table, and how the hand stands.
    bool isTourney = false, isRushPoker = false;
    bool isAddonPeriod = false, isRebuyPeriodOver = false;
    int numRebuysLeft = -1;
    /// The table posts blinds by itself, and nobody is asked.
    bool autoPostBlinds = false;
    bool isHandInProgress = false;
    bool isPreflop = false;
    bool isPlayerSeated = false;
    /// The player's own, while he has one.
    PokerSeat* playerSeat = nullptr;
    std::string currentHandID, previousHandID;
    bool foldToAnyBet = false;
    /// A dead blind lies before a seat: the next pot doesn't sweep the bets away.
    bool postDeadBlinds = false;
    int rushInactivityTimeoutSec = 780;

    // What the player likes.
    bool autoMuck = false, autoPost = false, autoRebuy = false;
    bool confirmFold = true;
    bool fourColorsDeck = false;
    bool isMuted = false;
    bool showPlayerChat = true, showDealerChat = true;
    int notesMaxChars = 255;
    /// What he shows at his seat.
    std::string virtualGoodID;
    bool forceAutoPost = false, forceAutoOrient = false;
    bool useSliderBuyin = true;
    bool isFacebook = false, useFacebookID = true;

    /// The layer that all dialogs of this table stand on.
    std::string dialogID;
    bool gameInBackground = false;
    /// 0 in the background.
    int gameVolume = 1;
    VirtualGoodsManagerGpu* vgManagerGpu = nullptr;
    std::weak_ptr<GiftShop> vgManager;
};

}  // namespace poker
