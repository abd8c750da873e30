/*
 * Creates the views of a poker table and connects them with the message handler. Events from the
 * handler call methods of the views, while events that bubble up from the views arrive at this
 * object, which turns them into requests to the server or passes them to other views. All parts
 * share one config, which initGameSettings() fills from the settings of the game. initPokerSkin()
 * must run before initMessageHandler(), because the listeners are bound to views that it creates.
 */
#include "poker/Poker.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "shell/DialogManager.h"

namespace poker {

using Handler = PokerMessageHandlerJSON;

// Keeps a reference to the config, which must outlive this object. No view exists yet.
Poker::Poker(PokerConfig& config) : config(config) {
    Logger::log(std::string("Poker Version: ") + POKER_VERSION);
    Logger::log("Poker.onAddedToStage");
}

// Stores a copy of the whole settings and also spreads single values over the config, where the
// views read them. A setting that changes later in one place doesn't follow in the other.
void Poker::initGameSettings(const GameSettings& settings) {
    Logger::log("Poker.initGameSettings");
    config.gameDescriptor = std::make_shared<GameSettings>(settings);
    config.GID = settings.gameID;
    config.gameType = settings.gameTypeID;
    config.numSeats = settings.numSeats;
    config.currency = settings.chipType;
    // The meaning is reversed here: bPlaySounds true gives isMuted false.
    config.isMuted = !settings.bPlaySounds;
    config.charmID = core::textOf(at(settings.gameVars, "charmId"));
    config.isSnG = settings.isSnG;
    config.confirmFold = settings.bConfirmFold;
    config.fourColorsDeck = settings.bFourColorsDeck;
    config.autoMuck = settings.bAutoMuckSelected;
    // A forced auto post wins over the player's choice: with forceAutoPost true and
    // bAutoPostSelected false, the result is true.
    config.autoPost = config.forceAutoPost || settings.bAutoPostSelected;
    config.forceBuyin = settings.forceBuyin;
}

// Views that are added later lie above earlier ones, so the background comes first and the gift
// shop's manager lies over the table, the controls and the widgets. Keep this in mind when you
// insert a view.
void Poker::initPokerSkin() {
    bgManager = add<BackgroundManager>(config);
    tableManager = add<TableManager>(config);
    controlPanel = add<ControlsManager>(config);
    statusManager = add<TableStatusManager>(config);
    controlWaitList = add<ControlsWaitList>(config);
    widgetManager = add<WidgetManager>(config);
    // Without this config, vgManager stays null, and code that uses it has to check for that or
    // run only from listeners that were added after such a check.
    if (config.vgConfig) {
        vgManager = add<VirtualGoodsManagerGpu>(config);
        // A plain pointer for the other views. It is valid only as long as this object keeps the
        // manager.
        config.vgManagerGpu = vgManager.get();
    }
    // Null if the layout has no such entry, which forwardRequests() checks.
    if (config.layout->controlBtn.contains("testBtn"))
        btnTest = add<ActionButton>(config, entryOf(config.layout->controlBtn, "testBtn"));
    // Needs all the managers above. The event comes last, so that its listeners find the views
    // created and linked.
    linkViews();
    dispatch(PokerEvent::TABLE_READY);
}

// Binds the handler's events to the views by groups, then the views' requests to the handler. The
// groups fetch pointers from the managers without a check, so the views must exist. Some events
// are bound in more than one group, such as TOURNAMENT_MOVE_TABLES, so search all groups before
// you change how an event is treated.
void Poker::initMessageHandler(Handler& handler) {
    Logger::log("Poker.init");
    listenToTableEvents(handler);
    listenToSeatEvents(handler);
    listenToPlayerEvents(handler);
    listenToTurnEvents(handler);
    listenToCardEvents(handler);
    listenToChipEvents(handler);
    listenToOptionEvents(handler);
    forwardRequests(handler);
}

// ---------------------------------------------------------------- events from the server

void Poker::listenToTableEvents(Handler& handler) {
    TableManager* const table = tableManager.get();
    SeatManager* const seats = table->seatManager.get();
    ControlsManager* const controls = controlPanel.get();
    BackgroundManager* const background = bgManager.get();

    handler.on(PokerEvent::MSG_HANDLER_READY, seats, &SeatManager::showAllSeats);
    handler.on(PokerEvent::UPDATE_TABLE_LABEL, background, &BackgroundManager::updateTableLabel);
    handler.on(PokerEvent::ON_TABLE_MESSAGE, background, &BackgroundManager::updateTableMessage);
    handler.on(PokerEvent::TOURNAMENT_MESSAGE, statusManager.get(), &TableStatusManager::showBanner);
    handler.on(PokerEvent::TOURNAMENT_SHOW_LOBBY_BUTTON, controls, &ControlsManager::showLobbyButton);
    handler.on(PokerEvent::TOURNAMENT_SHOW_FINAL_TABLE, background, &BackgroundManager::showFinalTable);
    handler.on(PokerEvent::UPDATE_TOURNAMENT_STATS, controls, &ControlsManager::updateTournStats);
    handler.on(PokerEvent::SET_CURRENT_HAND_ID, controls->hud.get(), &ControlsHUD::updateHandID);
    // Both clean-up events go to the table and to the controls, each of which resets its own part.
    // The end of a round and the end of a hand have separate methods on both sides.
    handler.on(PokerEvent::END_ROUND_CLEANUP, table, &TableManager::endRoundCleanUp);
    handler.on(PokerEvent::END_ROUND_CLEANUP, controls, &ControlsManager::endRoundCleanUp);
    handler.on(PokerEvent::END_HAND_CLEANUP, table, &TableManager::endHandCleanUp);
    handler.on(PokerEvent::END_HAND_CLEANUP, controls, &ControlsManager::endHandCleanUp);

    // With virtual goods, listenToPlayerEvents() adds a second listener for this event and for
    // HANDLE_RUSH_SITOUT, which closes the gift shop.
    handler.on(PokerEvent::TOURNAMENT_MOVE_TABLES, this, &Poker::onTournamentMoveTables);
    // One event changes the table's picture and hides the seats. The move onto the screen has an
    // event of its own, which goes to the table manager.
    handler.on(PokerEvent::INIT_RUSH_TABLE, background->table.get(), &PokerTable::showFastTovraPokerTable);
    handler.on(PokerEvent::INIT_RUSH_TABLE, seats, &SeatManager::hideAllSeats);
    handler.on(PokerEvent::MOVE_RUSH_TABLE, table, &TableManager::moveRushTableOnscreen);
    handler.on(PokerEvent::HANDLE_RUSH_SITOUT, this, &Poker::onHandleRushSitOut);
}

void Poker::listenToSeatEvents(Handler& handler) {
    TableManager* const table = tableManager.get();
    SeatManager* const seats = table->seatManager.get();

    handler.on(PokerEvent::SEAT_HUMAN_PLAYER, table, &TableManager::seatHumanPlayer);
    // The handler listens to its own event here: once the player is seated, it also reports the
    // status to the server.
    handler.on(PokerEvent::SEAT_HUMAN_PLAYER, &handler, &Handler::sendVozudiStatusUpdate);
    handler.on(PokerEvent::SET_PLAYER_STATUS, table, &TableManager::seatPlayer);
    handler.on(PokerEvent::UPDATE_SEAT_NAME, table, &TableManager::updateSeatName);
    handler.on(PokerEvent::UPDATE_SEAT_STATUS, table, &TableManager::updateSeatStatus);
    handler.on(PokerEvent::UPDATE_SEAT_BALANCE, table, &TableManager::updateSeatBalance);
    handler.on(PokerEvent::SET_SEAT_OPEN, table, &TableManager::openSeat);
    handler.on(PokerEvent::SET_SEAT_CLOSED, table, &TableManager::closeSeat);
    handler.on(PokerEvent::SET_SEAT_RESERVED, table, &TableManager::reserveSeat);
    handler.on(PokerEvent::SHOW_OPEN_SEATS, seats, &SeatManager::enableOpenSeats);
    // A failed claim enables the open seats again, which onTakeSeat() disabled when the claim was
    // sent.
    handler.on(PokerEvent::SET_SEAT_OPEN_CLAIM_FAIL, seats, &SeatManager::enableOpenSeats);
    handler.on(PokerEvent::HIDE_OPEN_SEATS, seats, &SeatManager::disableOpenSeats);
    handler.on(PokerEvent::PICK_OPEN_SEAT, &handler, [seats, &handler] {
        // Seat 0 is a valid seat, so only a negative number means that no open seat was found.
        if (const int open = seats->pickOpenSeat(); open >= 0) handler.sendClaimSeatReq(open);
    });
    handler.on(PokerEvent::UPDATE_WAITLIST, this, &Poker::onUpdateWaitlist);

    ControlsManager* const controls = controlPanel.get();
    handler.on(PokerEvent::HANDLE_SIT_INOUT, controls, &ControlsManager::handlePlayerSitInOut);
    handler.on(PokerEvent::HANDLE_SIT_INOUT, table, &TableManager::handlePlayerSitInOut);
    // Converts the absence to a sit-out, so that the table treats an absent player like one who
    // sits out: seat 4 with absent true becomes {4, true}. The controls get the unconverted event
    // through playerAbsent().
    handler.on(PokerEvent::UPDATE_PLAYER_ABSENT, table, [table](const SeatAbsence& seat) {
        table->handlePlayerSitInOut({seat.seatID, seat.absent});
    });
    handler.on(PokerEvent::UPDATE_PLAYER_ABSENT, controls, &ControlsManager::playerAbsent);
}

// Connects the chat, statistics, hand history, virtual goods and notes. The last two are optional:
// goods depend on vgManager, notes on the layout.
void Poker::listenToPlayerEvents(Handler& handler) {
    SeatManager* const seats = tableManager->seatManager.get();
    WidgetManager* const widgets = widgetManager.get();
    HandHistoryWidget* const hands = widgets->handsWidget.get();

    handler.on(PokerEvent::CHAT_MESSAGE, widgets, &WidgetManager::addToChat);
    handler.on(PokerEvent::UPDATE_PLAYER_STATS, widgets, &WidgetManager::updatePlayerStats);
    handler.on(PokerEvent::UPDATE_GAME_STATS, widgets, &WidgetManager::updateTourneyStats);
    handler.on(PokerEvent::RECEIVE_HAND_HISTORY, hands, &HandHistoryWidget::receiveHandHistory);
    handler.on(PokerEvent::UPDATE_HAND_HISTORY, hands, &HandHistoryWidget::shiftHandHistory);
    handler.on(PokerEvent::HANDLE_BUYING_VIRTUALGOODS, tableManager.get(), &TableManager::handleBuyingVirtualGoods);
    handler.on(PokerEvent::UPDATE_VIRTUALGOODS, seats, &SeatManager::updateVirtualGoods);
    if (vgManager) {
        // Otherwise, the player could pay for gifts to players at the old table.
        handler.on(PokerEvent::TOURNAMENT_MOVE_TABLES, vgManager.get(), &VirtualGoodsManagerGpu::hideGiftShop);
        handler.on(PokerEvent::HANDLE_RUSH_SITOUT, vgManager.get(), &VirtualGoodsManagerGpu::hideGiftShop);
    }

    // Everything below belongs to the notes. A listener that all layouts need must be added above
    // this line.
    if (!config.layout->showWidgetNotes) return;
    // The table already listens to these three events through listenToSeatEvents(). The list is
    // read from the seats, so it relies on the table's listeners having been added first.
    handler.on(PokerEvent::SET_PLAYER_STATUS, this, &Poker::updateNotesPlayerList);
    handler.on(PokerEvent::UPDATE_SEAT_NAME, this, &Poker::updateNotesPlayerList);
    handler.on(PokerEvent::UPDATE_SEAT_STATUS, this, &Poker::updateNotesPlayerList);
    // The widget and the seats each get the notes, so a new kind of note event has to reach both.
    handler.on(PokerEvent::UPDATE_PLAYER_NOTES, widgets, &WidgetManager::updatePlayerNotes);
    handler.on(PokerEvent::UPDATE_PLAYER_NOTES, seats, &SeatManager::updatePlayerNotes);
    handler.on(PokerEvent::DELETE_PLAYER_NOTES, widgets, &WidgetManager::deletePlayerNotes);
    handler.on(PokerEvent::DELETE_PLAYER_NOTES, seats, &SeatManager::deletePlayerNotes);
}

void Poker::listenToTurnEvents(Handler& handler) {
    TableManager* const table = tableManager.get();
    SeatManager* const seats = table->seatManager.get();
    ControlsManager* const controls = controlPanel.get();

    handler.on(PokerEvent::SET_DEALER_BUTTON, table, &TableManager::moveDealerButton);
    // Two different events end in the same method, so a change to setActivePlayer() affects both
    // the turn and the mere highlight.
    handler.on(PokerEvent::SET_CURRENT_PLAYER_TURN, table, &TableManager::setActivePlayer);
    handler.on(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, table, &TableManager::setActivePlayer);
    handler.on(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, table, &TableManager::setTimer);
    handler.on(PokerEvent::SHOW_TIMER, table, &TableManager::showTimer);
    handler.on(PokerEvent::HIDE_ALL_PLAYER_TIMERS, seats, &SeatManager::hideAllPlayerTimers);
    // The names differ by one letter: the singular event reports what a player did and goes to the
    // table, the plural one offers the possible actions and goes to the controls.
    handler.on(PokerEvent::UPDATE_PLAYER_ACTION, table, &TableManager::handlePlayerAction);
    handler.on(PokerEvent::UPDATE_PLAYER_ACTIONS, controls, &ControlsManager::updatePossibleUserActions);
    handler.on(PokerEvent::UPDATE_PLAYER_IT_ACTIONS, controls, &ControlsManager::updateOutOfTurnOptions);
    handler.on(PokerEvent::SHOW_TIMEBANK, controls, &ControlsManager::showTimeBank);
    handler.on(PokerEvent::UPDATE_TIMEBANK, controls, &ControlsManager::updateTimeBank);
    // The time bank is shown in the seats and in the controls, so both must stop. Views can send
    // the same event, which linkViews() passes to the seats only.
    handler.on(PokerEvent::HIDE_TIMEBANK, seats, &SeatManager::hideTimeBanks);
    handler.on(PokerEvent::HIDE_TIMEBANK, controls, &ControlsManager::stopTimeBank);
}

void Poker::listenToCardEvents(Handler& handler) {
    TableManager* const table = tableManager.get();
    CommunityCardManager* const board = table->communityCardManager.get();
    ControlsManager* const controls = controlPanel.get();

    // The deal for the button and the normal deal share one method. Only the deal for the button
    // also clears the current hand in the history, further down.
    handler.on(PokerEvent::DEAL_FOR_BUTTON, table, &TableManager::dealHand);
    handler.on(PokerEvent::DEAL_CARDS, table, &TableManager::dealHand);
    handler.on(PokerEvent::DEAL_COMMUNITY_CARD, table, &TableManager::dealCommunityCard);
    handler.on(PokerEvent::SHOW_COMMUNITY_CARDS, board, &CommunityCardManager::showCommunityCards);
    handler.on(PokerEvent::HIDE_COMMUNITY_CARDS, board, &CommunityCardManager::clearCommunityCards);
    handler.on(PokerEvent::UPDATE_PLAYER_CARDS, table, &TableManager::updatePlayerCards);
    HandHistoryWidget* const hands = widgetManager->handsWidget.get();
    handler.on(PokerEvent::DEAL_FOR_BUTTON, hands, &HandHistoryWidget::clearCurrentHand);
    // Some community cards may have been dealt while the connection was lost.
    const auto recordBoard = [board, hands] {
        for (const BoardCard& card : board->shownCards()) hands->updateHandCommunityCards(card);
    };
    // Reads the cards back from the board, so it must be added after the board's own listener for
    // this event. Otherwise, it would record the board as it was before.
    handler.on(PokerEvent::SHOW_COMMUNITY_CARDS, hands, recordBoard);
    handler.on(PokerEvent::UPDATE_PLAYER_CARDS, hands, recordBoard);
    handler.on(PokerEvent::SHOW_HOLE_CARDS, table, &TableManager::showHoleCards);
    handler.on(PokerEvent::SHOW_WINNING_HAND, table, &TableManager::showWinningHand);
    handler.on(PokerEvent::ASK_TO_SHOW_HOLE_CARDS, controls, &ControlsManager::askPlayerToShowCards);
    handler.on(PokerEvent::MUCK_CARDS, table, &TableManager::foldHand);
    // The cards of other players must not hide the player's buttons.
    handler.on(PokerEvent::MUCK_CARDS, controls, [this, controls](int seatID) {
        // If seat 3 folds while the player has seat 5, the table folds that hand and the controls
        // stay as they are. The seat is compared when the event arrives, since the player may have
        // changed seats by then.
        if (seatID == config.playerSeatID) controls->foldHand();
    });
    handler.on(PokerEvent::UPDATE_CURRENT_HAND_STATUS, controls->hud.get(), &ControlsHUD::updateHandRank);
    handler.on(PokerEvent::HIDE_HAND_RANK, controls->hud.get(), &ControlsHUD::clearHandRank);
}

void Poker::listenToChipEvents(Handler& handler) {
    TableManager* const table = tableManager.get();
    ControlsManager* const controls = controlPanel.get();

    handler.on(PokerEvent::UPDATE_SEAT_BET, table, &TableManager::updateSeatBet);
    handler.on(PokerEvent::UPDATE_CURRENT_POTS, table->potManager.get(), &PotManager::updatePot);
    handler.on(PokerEvent::UPDATE_TOTAL_POT, table->potManager.get(), &PotManager::updateTotalPot);
    handler.on(PokerEvent::UPDATE_WINNER_POTS, table->stackManager.get(), &StackManager::moveWinningPots);
    // A request for a blind asks the player through the controls, while a posted blind is shown on
    // the table.
    handler.on(PokerEvent::BLIND_REQUEST, controls, &ControlsManager::requestBlindFromPlayer);
    handler.on(PokerEvent::BLIND_POSTED, table, &TableManager::postBlindFromOpponent);
}

void Poker::listenToOptionEvents(Handler& handler) {
    ControlsManager* const controls = controlPanel.get();
    // Binds an event without data to a method that takes a bool, so that a show event and its hide
    // event can share one method. The inner listener copies what it needs, because it outlives
    // this function and its local variables. The outer lambda may use references, as it is only
    // called here.
    const auto show = [&](const EventType<>& event, void (ControlsManager::*what)(bool), bool value) {
        handler.on(event, controls, [controls, what, value] { (controls->*what)(value); });
    };

    handler.on(PokerEvent::HIDE_ALL_CONTROLS, controls, &ControlsManager::hideAllControls);
    handler.on(PokerEvent::HIDE_POST_OR_WAIT, controls, &ControlsManager::hidePostOrWait);
    // The widget and the controls each show this setting, so both are told.
    handler.on(PokerEvent::SET_AUTOMUCK, widgetManager.get(), &WidgetManager::setAutoMuck);
    handler.on(PokerEvent::SET_AUTOMUCK, controls, &ControlsManager::setAutoMuck);
    handler.on(PokerEvent::SET_AUTOPOST, controls, &ControlsManager::setAutoPost);
    handler.on(PokerEvent::SHOW_FOLD_TO_ANY_BET, controls->sideOptions.get(), &ControlsSideOptions::showFoldToAnyBet);
    show(PokerEvent::SHOW_BUY_CHIPS, &ControlsManager::showBuyChips, true);
    show(PokerEvent::HIDE_BUY_CHIPS, &ControlsManager::showBuyChips, false);
    show(PokerEvent::SHOW_REBUY_OPTIONS, &ControlsManager::showRebuyOptions, true);
    show(PokerEvent::HIDE_REBUY_OPTIONS, &ControlsManager::showRebuyOptions, false);
    show(PokerEvent::SHOW_ADDON_OPTIONS, &ControlsManager::showAddOnOptions, true);
    show(PokerEvent::HIDE_ADDON_OPTIONS, &ControlsManager::showAddOnOptions, false);
}

// ---------------------------------------------------------------- requests to the server

void Poker::forwardRequests(Handler& handler) {
    // The listeners are on this object, which the views' bubbling events reach. Where an event
    // carries a struct, a lambda unpacks it into the arguments of the request. The handler must
    // stay alive as long as these listeners can be called.
    Handler* const server = &handler;
    on(PokerEvent::SEND_PLAYER_ACTION, server,
       [server](const ChosenAction& action) { server->sendPlayerAction(action.actionType, action.amount); });
    on(PokerEvent::SEND_IN_TURN_ACTION, server, &Handler::sendInTurnMessage);
    on(PokerEvent::SEND_POST_BLIND, server,
       [server](const BlindAnswer& blind) { server->sendBlind(blind.accept, blind.amount, blind.blindtype); });
    on(PokerEvent::SEND_POST_ANTE, server,
       [server](const AnteAnswer& ante) { server->sendAnte(ante.accept, ante.amount); });
    on(PokerEvent::SEND_AUTOJOIN, server,
       [server](const AutoJoin& join) { server->sendAutoJoin(join.gameMode, join.seatID); });
    on(PokerEvent::SEND_AUTOPOST, server, &Handler::sendAutoPostBlind);
    on(PokerEvent::SEND_AUTOMUCK, server, &Handler::sendAutoMuck);
    on(PokerEvent::SEND_SHOW_CARDS, server, &Handler::sendShowCard);
    on(PokerEvent::SEND_QUICK_FOLD, server, &Handler::sendQuickFold);
    on(PokerEvent::ACTIVATE_TIMEBANK, server, &Handler::sendPlayerUseTimeBank);

    on(PokerEvent::TAKE_SEAT_REQUESTED, server, [this, server](int seatID) { onTakeSeat(*server, seatID); });
    // The seat is read from the config at the moment of the request, not when the listener is
    // added, because the player's seat can change in between.
    on(PokerEvent::SEND_SIT_IN_REQUEST, server, [this, server] { server->sendSitInReq(config.playerSeatID); });
    on(PokerEvent::SEND_SIT_OUT_REQUEST, server, [this, server] { server->sendSitOutReq(config.playerSeatID); });
    on(PokerEvent::SEND_SIT_IN_RUSH_REQUEST, server, &Handler::sendSitInRushReq);
    on(PokerEvent::SEND_REBUY_REQUEST, server, &Handler::requestChips);
    on(PokerEvent::SEND_TOURN_REBUY_REQUEST, server, &Handler::requestTournamentChips);

    on(PokerEvent::SEND_CHAT, server, &Handler::sendPlayerChat);
    on(PokerEvent::REQUEST_HAND_HISTORY, server, &Handler::sendHandHistoryRequest);
    on(PokerEvent::SEND_VOZUDI_STATUS_UPDATE, server, &Handler::sendVozudiStatusUpdate);
    // The purchase has already succeeded when this arrives. It is only repacked and reported to
    // the server.
    on(VirtualGoodEvent::PURCHASE_SUCCESS, server, [server](const VirtualGoodEvent& purchase) {
        server->buyingVirtualGoods({purchase.virtualGoodID, purchase.buyer, purchase.buyToPlayers});
    });
    if (btnTest) btnTest->on(BaseAsset::CLICKED, server, &Handler::requestGameStatusQuery);
    // Only the note request may follow, since the rest is skipped in layouts without notes.
    if (!config.layout->showWidgetNotes) return;
    on(PokerEvent::SEND_UPDATE_PLAYER_NOTE, server, [server](const PlayerNote& note) {
        server->sendUpdatePlayerNote(note.targetPlayerName, note.colorValue, note.textValue);
    });
}

/// Disables the free seats until the server has responded.
void Poker::onTakeSeat(Handler& handler, int seatID) {
    // Stored before the request goes out, so that the claimed seat is known when the answer
    // arrives.
    config.claimSeatID = seatID;
    handler.sendClaimSeatReq(seatID);
    tableManager->seatManager->disableOpenSeats();
}

// ---------------------------------------------------------------- events between views

void Poker::linkViews() {
    TableManager* const table = tableManager.get();
    SeatManager* const seats = table->seatManager.get();
    ControlsSideOptions* const options = controlPanel->sideOptions.get();
    WidgetManager* const widgets = widgetManager.get();
    HandHistoryWidget* const hands = widgets->handsWidget.get();

    on(PokerEvent::SHOW_SIT_OUT, options, &ControlsSideOptions::showSitOut);
    on(PokerEvent::SHOW_FOLD_TO_ANY_BET, options, &ControlsSideOptions::showFoldToAnyBet);
    on(PokerEvent::UPDATE_TIMEBANK_ON_SEAT, seats, &SeatManager::updateTimeBank);
    on(PokerEvent::HIDE_TIMEBANK, seats, &SeatManager::hideTimeBanks);
    on(PokerEvent::SEND_AUTOJOIN, this, [seats, this] {
        // It may be the player's turn, so the timer continues.
        if (PokerSeat* const own = seats->getSeatByID(config.playerSeatID)) own->setPlayerAction(PlayerAction::PA_None);
    });
    on(PokerEvent::SEND_SIT_IN_RUSH_REQUEST, this, [this] {
        // Shows the player as sitting in at once, without waiting for the server. The false means
        // not sitting out.
        controlPanel->handlePlayerSitInOut({config.playerSeatID, false});
    });

    on(PokerEvent::UPDATE_HAND_HISTORY_COMMUNITY, hands, &HandHistoryWidget::updateHandCommunityCards);
    on(PokerEvent::UPDATE_HAND_HISTORY_HOLE_CARDS, hands, &HandHistoryWidget::updateHandHoleCards);
    // Messages that views create themselves take the same way into the chat as those from the
    // server, which listenToPlayerEvents() binds.
    on(PokerEvent::CHAT_MESSAGE, widgets, &WidgetManager::addToChat);
    on(PokerEvent::TAKE_NOTE_ON_THIS_GUY, widgets, &WidgetManager::showPlayerNotes);
    if (config.layout->showWidgetNotes) on(PokerEvent::CHANGE_PLAYER_NOTE, seats, &SeatManager::updateSinglePlayerNote);
    on(PokerEvent::BG_CHANGED, bgManager.get(), &BackgroundManager::changeBG);

    // The listeners below need the virtual goods manager. onShowGiftShop() uses it without a
    // check, and relies on being reachable only through them.
    if (!vgManager) return;
    vgManager->on(VirtualGoodEvent::VIRTUAL_GOODS_UPDATE, seats, &SeatManager::addVirtualItems);
    on(VirtualGoodEvent::SHOW_GIFT_SHOP_FOR_ONE, this,
       [this](const VirtualGoodEvent& request) { onShowGiftShop(request.buyForName, true); });
    on(VirtualGoodEvent::SHOW_GIFT_SHOP_FOR_TABLE, this,
       [this](const VirtualGoodEvent& request) { onShowGiftShop(request.buyForName, false); });
    on(VirtualGoodEvent::PURCHASE_FAIL, this, [this](const VirtualGoodEvent& failure) {
        DialogManager::getInstance().showGpuMessageDialog(
            {.layer = config.dialogID, .text = failure.error, .timeout = 10});
    });
}

// Tournaments and sit-and-go games have no waiting list. In other games it is offered only while
// the table is full, so it disappears as soon as a seat becomes free and this event arrives.
void Poker::onUpdateWaitlist() {
    if (config.isSnG || config.isTourney) return;
    if (tableManager->seatManager->isTableFull())
        controlWaitList->show();
    else
        controlWaitList->hide();
}

// The controls and the table are each cleared first and told about the sit-out afterwards, so that
// clearing can't undo the new state. The button to sit in again comes after that, and buying chips
// is switched off.
void Poker::onHandleRushSitOut() {
    const SeatSitOut out{config.playerSeatID, true};
    controlPanel->clearForMoveTable();
    controlPanel->handlePlayerSitInOut(out);
    controlPanel->showSitInForRush();
    controlPanel->showBuyChips(false);
    tableManager->clearForRushMoveTable();
    tableManager->handlePlayerSitInOut(out);
}

// The controls are cleared in the same way for both kinds of game. Only the table distinguishes
// them, as a rush table has its own way of clearing.
void Poker::onTournamentMoveTables() {
    controlPanel->clearForMoveTable();
    if (config.isRushPoker)
        tableManager->clearForRushMoveTable();
    else
        tableManager->clearForMoveTable();
}

// Collects the names that the shop offers. For a single player, the chosen name comes first and
// the names from the occupied seats follow. For the whole table, only the latter are listed. Empty
// and reserved seats are left out.
void Poker::onShowGiftShop(const std::string& buyForName, bool isForOne) {
    const SeatManager& seats = *tableManager->seatManager;
    std::vector<std::string> names;
    if (isForOne) names.push_back(buyForName);
    for (const auto& seat : seats.playerSeats)
        if (seat->state() == PokerSeat::SEAT_OCCUPIED) names.push_back(seat->playerName());
    // Looks the seat up again instead of using the stored pointer, and keeps the result for other
    // code such as updateNotesPlayerList(). Without an own seat it is null, and the buyer's name
    // is empty.
    config.playerSeat = seats.getSeatByID(config.playerSeatID);
    const std::string buyer = config.playerSeat ? config.playerSeat->playerName() : "";
    vgManager->showGiftShop(true, buyer, buyForName, names, config.playerSeatID);
}

/// Notes belong to the players, not to the seats. The list is therefore updated with each change of a seat.
void Poker::updateNotesPlayerList() {
    std::vector<std::string> names = tableManager->seatManager->getAllSeatNames();
    // Without any names, the list keeps the players it had.
    if (names.empty()) return;
    // Players take no notes about themselves. With A, B and C at the table and B as the player,
    // the list gets A and C. Without an own seat, nobody is removed.
    if (config.playerSeat)
        if (const auto own = std::ranges::find(names, config.playerSeat->playerName()); own != names.end())
            names.erase(own);
    widgetManager->setPlayerNames(names);
}

}  // namespace poker
