/*
 * Opens poker tables in their own windows. The base scene copies the stakes and the limit into the
 * launch data. A tournament scene sends its launch request when the descriptor arrives, and the
 * fast-fold scenes send theirs when the buy-in is set, then take the first table of the reply. The
 * window is renamed once a table id is known.
 */
#include "poker/PokerScenes.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "poker/PokerController.h"
#include "shell/MobileWindowManager.h"

namespace poker {

using boost::json::object;
using boost::json::value;
using core::textOf;

std::shared_ptr<BaseGpuController> PhonePoker::makeGame(const GameSettings&) {
    return make<TovraVozudi_Poker_Client>();
}

void TovraPokerScene::addSettings(object& launch) {
    for (const char* stake : {"lowStakes", "highStakes", "bigBlind", "smallBlind"})
        launch[stake] = at(gameVO->data, stake);
    launch["limit"] = at(gameVO->data, "gameLimit");
    // Without a descriptor the key stays absent, which differs from `false`.
    if (gameVO->has("game_descriptor")) launch["isSnG"] = at(gameVO->data, "game_descriptor", "isSnG");
}

void TovraPokerScene::renameWindow(const std::string& tableID) const {
    MobileWindowManager::instance().changeWindowID(tableID, gameID());
}

void PokerTourneyScene::initGameDescriptor(const value& gameDesc) {
    Logger::log("PokerTourneyScene.initGameDescriptor " + boost::json::serialize(gameDesc));
    renameWindow(textOf(at(gameDesc, "GID")));
    // The request is built from `gameVO`, so the id has to be stored there first.
    gameVO->data["id"] = at(gameDesc, "GID");
    launchRequest->launchPokerGamesRequest(*gameVO);
}

// ---------------------------------------------------------------- fast-fold

void PokerRushScene::setBuyin(double amount) { launchRequest->launchPokerRushGamesRequest(*gameVO, amount); }

void PokerHomeRushScene::setBuyin(double amount) { launchRequest->launchPokerHomeRushGamesRequest(*gameVO, amount); }

const value& PokerRushScene::tableOf(const value& reply) const {
    // The method returns a reference, so the null value for a missing or empty list must outlive
    // the call.
    static const value NONE;
    const boost::json::array* const games = at(reply, "games").if_array();
    return games && !games->empty() ? games->front() : NONE;
}

void PokerRushScene::initGame() {
    renameWindow(std::to_string(gameDescriptor.gameID));
    TovraPokerScene::initGame();
}

void PokerRushScene::onRefused(const value& reply) {
    const std::string status = textOf(at(reply, "genericInfo", "status"));
    // Stays empty for a status that isn't handled below, and is passed on like that.
    std::string reason;
    if (status == "INSUFFICIENT_FUNDS")
        reason = "You don't have enough Play Chips to enter this game. Don't worry, you can get more right now.";
    if (status == "RUSH_TOO_MANY_INSTANCES") reason = textOf(at(reply, "genericInfo", "message"));
    closeWithMessage(reason, "Oh No!");
}

}  // namespace poker
