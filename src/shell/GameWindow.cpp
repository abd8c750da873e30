/*
 * Builds the title of a game window and reports the wish to close as `GAME_CLOSE`, which bubbles
 * up to the code that opened the window. Nothing here removes the window itself.
 */
#include "shell/GameWindow.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/Logger.h"
#include "shell/Dialog.h"

namespace shell {

std::string GameWindow::title() const {
    const std::string name = boost::to_upper_copy(gameVO->name());
    if (name.empty()) return boost::to_upper_copy(gameDescriptor.gameName);
    // A fast-fold game has many tables, so the title contains no number.
    if (gameVO->has("rushMinBuyin") && gameVO->number("rushMinBuyin") > -1) return name;
    // A `gameID` of −1 means that no number is set, so the id of `gameVO` is used: "Keno" with the
    // id "512" becomes "KENO (512)".
    return name + " (" + (gameDescriptor.gameID == -1 ? gameVO->id() : std::to_string(gameDescriptor.gameID)) + ")";
}

void GameWindow::updateWindowID(const std::string& id, GameVOPtr newGameVO) {
    windowID = id;
    gameVO = std::move(newGameVO);
}

void GameWindow::onCloseGameRequestComplete(int answer) {
    if (answer == Dialog::DLG_ACTION_YES) closeGame();
}

void GameWindow::dispatchGameClose(const std::string& name, CloseGameEvent close) {
    // A negative time, such as −1 for "not measured", is reported as 0.
    close.timeSpent = std::max(close.timeSpent, 0);
    Logger::log(name + ".onCloseGameRequest");
    Logger::log("     type = " + close.dlgType);
    Logger::log("     timeSpent = " + std::to_string(close.timeSpent));
    dispatchBubbling(GAME_CLOSE, close);
}

}  // namespace shell
