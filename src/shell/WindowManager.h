#pragma once

#include "services/RestService.h"
#include "shell/GameWindow.h"

namespace shell {

/// The open game windows of one edition, in the order in which they were opened.
class WindowManager : public EventDispatcher {
public:
    /// The payload is true if the lobby must be shown, and false if it must be hidden.
    static constexpr EventType<bool> SHOW_LOBBY{"SHOW_LOBBY"};
    /// A table wants to show the lobby of its tournament, which has no window yet.
    static constexpr EventType<GameVOPtr> SHOW_TOURNAMENT_LOBBY{"SHOW_TOURNAMENT_LOBBY"};
    /// The lobby of a tournament wants to show the table in the window with this id.
    static constexpr EventType<std::string> SHOW_POKER_GAME{"SHOW_POKER_GAME"};
    /// A game wants the player to buy chips, or to sign in.
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};
    static constexpr EventType<> SHOW_LOGIN{"SHOW_LOGIN"};

    /// The managers of all editions in this app, for code that handles all windows alike.
    static const std::vector<WindowManager*>& all() { return managers; }
    static void closeAllWindows();

    virtual void addWindow(const std::shared_ptr<GameWindow>& window);
    /// Also removes the window from the stage.
    virtual void removeWindow(const std::string& id);
    /// Returns null for an unknown id.
    std::shared_ptr<GameWindow> getWindow(const std::string& id) const;
    /// Called when a table gets a new id. Its window stays open.
    virtual void changeWindowID(const std::string& newId, const std::string& oldId);

    bool hasWindowsOpen() const { return !windows.empty(); }
    bool hasOnlyPokerWindows() const { return hasWindowsOpen() && countPoker() == windows.size(); }
    bool hasCasinoWindowsOpen() const { return hasWindowsOpen() && countPoker() == 0; }
    /// True if every open game can be covered by a dialog without harm.
    bool canBeInterrupted() const { return std::ranges::all_of(windows, &GameWindow::canBeInterrupted); }
    bool hasMaxWindows() const { return windows.size() >= maxGames; }
    bool hasMaxPokerWindows() const { return countPoker() >= maxPokerGames; }
    bool hasMaxCasinoWindows() const { return windows.size() - countPoker() >= maxCasinoGames; }

    /// Without an id, the first window is shown.
    virtual void showWindow(const std::string& id = "") = 0;
    /// Called when the player has selected a window.
    virtual void onTabRequested(const std::string& id) { showWindow(id); }
    void hideAllWindows();
    void minimizeWindows();
    /// Asks every game to close, and removes all windows.
    virtual void closeWindows();

    void showPokerGame(const std::string& id) { dispatch(SHOW_POKER_GAME, id); }
    void showCashier() { dispatch(SHOW_CASHIER); }
    void showLogin() { dispatch(SHOW_LOGIN); }
    /// Shows the window of a tournament, or requests that one is opened.
    void showTournamentLobby(const std::string& tournamentID, bool isSnG);
    /// Starts the tournament for which the window has been waiting.
    void startSNGTournament(const std::string& windowID, const std::string& tournamentID);

    size_t maxGames, maxPokerGames, maxCasinoGames;

protected:
    /// `name` is the edition's name in the log.
    WindowManager(std::string name, size_t maxGames, size_t maxPokerGames, size_t maxCasinoGames);

    /// Returns the window, or null if there is none.
    std::shared_ptr<GameWindow> bringToFront(const std::string& id);

    std::vector<std::shared_ptr<GameWindow>> windows;

private:
    inline static std::vector<WindowManager*> managers;

    size_t countPoker() const;

    const std::string name;
    std::shared_ptr<RestServiceTournamentLobby> tournamentInfo;
};

}  // namespace shell
