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

/// A poker table. Connects the message handler with the views: passes the server's events to the views, and the
/// player's requests to the handler.
class Poker : public Sprite {
public:
    static constexpr const char* POKER_VERSION = "Poker_v1.0";

    explicit Poker(PokerConfig& config);

    void initGameSettings(const GameSettings& settings);
    /// Creates the views. Layout and fonts must be set in the config before.
    void initPokerSkin();
    void initMessageHandler(PokerMessageHandlerJSON& handler);

    // In drawing order, from back to front.
    std::shared_ptr<BackgroundManager> bgManager;
    std::shared_ptr<TableManager> tableManager;
    std::shared_ptr<ControlsManager> controlPanel;
    std::shared_ptr<TableStatusManager> statusManager;
    std::shared_ptr<ControlsWaitList> controlWaitList;
    std::shared_ptr<WidgetManager> widgetManager;
    /// Null if the table has no gift shop.
    std::shared_ptr<VirtualGoodsManagerGpu> vgManager;
    /// Requests the state of the table again. Exists only if the layout has a "testBtn", which is meant for testers.
    std::shared_ptr<ActionButton> btnTest;

private:
    // Connect the server's events to the views, grouped by topic.
    void listenToSeatEvents(PokerMessageHandlerJSON& handler);
    void listenToTurnEvents(PokerMessageHandlerJSON& handler);
    void listenToCardEvents(PokerMessageHandlerJSON& handler);
    void listenToChipEvents(PokerMessageHandlerJSON& handler);
    void listenToOptionEvents(PokerMessageHandlerJSON& handler);
    void listenToTableEvents(PokerMessageHandlerJSON& handler);
    void listenToPlayerEvents(PokerMessageHandlerJSON& handler);

    // Connect the views' events to the message handler, and to other views.
    void forwardRequests(PokerMessageHandlerJSON& handler);
    void linkViews();

    void onTakeSeat(PokerMessageHandlerJSON& handler, int seatID);
    void onUpdateWaitlist();
    void onHandleRushSitOut();
    void onTournamentMoveTables();
    void onShowGiftShop(const std::string& buyForName, bool isForOne);
    void updateNotesPlayerList();

    PokerConfig& config;
};

}  // namespace poker
