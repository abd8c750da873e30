/*
 * Puts a tournament lobby into a game window and carries it over when a sit-and-go gets a new id.
 * The scene sets the size and id and starts loading, the window creates the controller, and the
 * controller builds the lobby view. A change of id travels the same way: the window swaps its
 * record and tab text, then tells the controller, which tells the lobby.
 */
#include "pokerlobby/PokerLobbyScene.h"

#include "core/Readers.h"
#include "shell/MobileWindowManager.h"

namespace pokerlobby {

// ---------------------------------------------------------------- controller

void PokerLobbyController::startGame() {
    config.dialogID = dialogID;
    // Without `players_required`, `numRequired` keeps its default. Both settings are written
    // before `makeLobby` hands `config` to the lobby.
    if (const auto& required = at(gameVO->data, "value", "players_required"); !required.is_null())
        config.numRequired = integerOf(required);
    pokerLobby = makeLobby();
    addChild(pokerLobby);
    pokerLobby->on(PokerLobby::CLOSE_CLICKED, this, &PokerLobbyController::closeGameRequest);
}

void PokerLobbyController::startSnGTournament(const std::string& running) {
    // Before `startGame` there is no lobby to tell, but `id` must change anyway because `tableID`
    // is computed from it.
    if (pokerLobby) pokerLobby->startSnGTournament(running);
    id = running;
}

// ---------------------------------------------------------------- window

std::shared_ptr<BaseGpuController> PhonePokerLobby::makeGame(const GameSettings&) {
    return lobby = make<Tovra_PokerLobby_Client>(gameVO);
}

void PhonePokerLobby::initGameDescriptor(const GameSettings& settings) {
    HouseGameWindow::initGameDescriptor(settings);
    const bool isSnG = textOf(at(gameVO->data, "value", "tourn_start_condition")) == "sng";
    if (const auto tab = MobileWindowManager::instance().getTab(windowID))
        tab->setText((isSnG ? "SNG LOBBY(" : "SUB LOBBY(") + windowID + ")");
}

/// `id` is the window's previous id.
void PhonePokerLobby::updateWindowID(const std::string& id, GameVOPtr running) {
    // The record is replaced first, because the new window id is read from it.
    gameVO = std::move(running);
    auto& windows = MobileWindowManager::instance();
    windows.changeWindowID(gameVO->id(), id);
    if (const auto tab = windows.getTab(windowID)) {
        tab->setText(windowID);
        tab->showBtnClose();
    }
    if (lobby) lobby->startSnGTournament(windowID);
}

// ---------------------------------------------------------------- scene

void PokerTourneyLobbyScene::requestGameData() {
    gameDescriptor.initGameVarsSettings({{"game_width", 1024}, {"game_height", 600}, {"GID", gameVO->id()}});
    initGame();
}

}  // namespace pokerlobby
