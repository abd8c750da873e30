#pragma once

#include "services/RestService.h"
#include "shell/GameWindow.h"

namespace shell {

/// The open game windows of one edition, in the order in which they came.
class WindowManager : public EventDispatcher {
public:
    /// Whether the lobby is to be seen.
    static constexpr EventType<bool> SHOW_LOBBY{"SHOW_LOBBY"};
    /// A table wants to show its tournament, which has no window yet.
    static constexpr EventType<core::GameVOPtr> SHOW_TOURNAMENT_LOBBY{"SHOW_TOURNAMENT_LOBBY"};
    /// A tournament's lobby sends the player to the table of this window.
    static constexpr EventType<std::string> SHOW_POKER_GAME{"SHOW_POKER_GAME"};
    /// A game sends the player to buy chips, or to sign in.
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};
    static constexpr EventType<> SHOW_LOGIN{"SHOW_LOGIN"};

    /// Those of all editions that this app has, for whoever doesn't mind how a game is shown.
    static const std::vector<WindowManager*>& all() { return managers; }
    static void closeAllWindows();

    virtual void addWindow(const std::shared_ptr<GameWindow>& window);
    /// Lets go of the window.
    virtual void removeWindow(const std::string& id);
    /// Null when there is none of that id.
    std::shared_ptr<GameWindow> getWindow(const std::string& id) const;
    /// A table that moves takes its window along.
    virtual void changeWindowID(const std::string& newId, const std::string& oldId);

    bool hasWindowsOpen() const { return !windows.empty(); }
    bool hasOnlyPokerWindows() const { return hasWindowsOpen() && countPoker() == windows.size(); }
    bool hasCasinoWindowsOpen() const { return hasWindowsOpen() && countPoker() == 0; }
    /// Whether no game suffers from what covers it.
    bool canWait() const { return std::ranges::all_of(windows, &GameWindow::canWait); }
    bool hasMaxWindows() const { return windows.size() >= maxGames; }
    bool hasMaxPokerWindows() const { return countPoker() >= maxPokerGames; }
    bool hasMaxCasinoWindows() const { return windows.size() - countPoker() >= maxCasinoGames; }

    /// Without an id it is the first one.
    virtual void showWindow(const std::string& id = "") = 0;
    /// The player has chosen this window.
    virtual void onTabRequested(const std::string& id) { showWindow(id); }
    void hideAllWindows();
    void minimizeWindows();
    /// Asks every game to close, and lets go of all windows.
    virtual void closeWindows();

    void showPokerGame(const std::string& id) { dispatch(SHOW_POKER_GAME, id); }
    void showCashier() { dispatch(SHOW_CASHIER); }
    void showLogin() { dispatch(SHOW_LOGIN); }
    /// Shows the window of a tournament, or asks for one.
    void showTournamentLobby(const std::string& tournamentID, bool isSnG);
    /// The tournament that a window has waited for begins there.
    void startSNGTournament(const std::string& windowID, const std::string& tournamentID);

    size_t maxGames, maxPokerGames, maxCasinoGames;

protected:
    /// The name is the edition's own in the log.
    WindowManager(std::string name, size_t maxGames, size_t maxPokerGames, size_t maxCasinoGames);

    /// Answers the window, or null when there is none.
    std::shared_ptr<GameWindow> bringToFront(const std::string& id);

    std::vector<std::shared_ptr<GameWindow>> windows;

private:
    inline static std::vector<WindowManager*> managers;

    size_t countPoker() const;

    const std::string name;
    std::shared_ptr<services::RestServiceTournamentLobby> tournamentInfo;
};

}  // namespace shell
