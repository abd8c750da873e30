#pragma once

#include "poker/BackgroundManager.h"
#include "poker/ControlsManager.h"
#include "poker/ControlsWaitList.h"
#include "poker/TableManager.h"
#include "poker/TableStatusManager.h"
#include "poker/VirtualGoodsManagerGpu.h"
#include "poker/WidgetManager.h"

namespace poker {

class PokerMessageHandlerJSON;

/// A poker table. It joins the message handler to the views: what the server tells goes down to them, and what the
/// player wants comes up from them. Neither knows the other.
class Poker : public Sprite {
public:
    static constexpr const char* POKER_VERSION = "Poker_v1.0";

    explicit Poker(PokerConfig& config);

    void initGameSettings(const GameSettings& settings);
    /// Makes the views, and raises `TABLE_READY`. The look has to be chosen before.
    void initPokerSkin();
    void initMessageHandler(PokerMessageHandlerJSON& handler);

    // From the lowest to the topmost.
    std::shared_ptr<BackgroundManager> bgManager;
    std::shared_ptr<TableManager> tableManager;
    std::shared_ptr<ControlsManager> controlPanel;
    std::shared_ptr<TableStatusManager> statusManager;
    std::shared_ptr<ControlsWaitList> controlWaitList;
    std::shared_ptr<WidgetManager> widgetManager;
    /// Only where there is a gift shop.
    std::shared_ptr<VirtualGoodsManagerGpu> vgManager;
    /// Has the table told anew. Only a layout for testers brings it, as "testBtn".
    std::shared_ptr<ActionButton> btnTest;

private:
    // What the server tells, by families.
    void hearOfSeats(PokerMessageHandlerJSON& handler);
    void hearOfTurns(PokerMessageHandlerJSON& handler);
    void hearOfCards(PokerMessageHandlerJSON& handler);
    void hearOfChips(PokerMessageHandlerJSON& handler);
    void hearOfOptions(PokerMessageHandlerJSON& handler);
    void hearOfTable(PokerMessageHandlerJSON& handler);
    void hearOfPlayers(PokerMessageHandlerJSON& handler);

    // What the player wants of the server, and of another view.
    void sendWishes(PokerMessageHandlerJSON& handler);
    void joinViews();

    void onTakeSeat(PokerMessageHandlerJSON& handler, int seatID);
    void onUpdateWaitlist();
    void onHandleRushSitOut();
    void onTournamentMoveTables();
    void onShowGiftShop(const std::string& buyForName, bool isForOne);
    void updateNotesPlayerList();

    PokerConfig& config;
};

}  // namespace poker
