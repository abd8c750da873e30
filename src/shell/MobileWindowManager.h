#pragma once

#include "platform/controls/Button.h"
#include "shell/MobileWindowTab.h"
#include "shell/WindowManager.h"

namespace shell {

/// The open game windows on a phone. One is shown; the others are in the background. If there is a layer for tabs, each
/// window has a tab, and two buttons switch between the games and the lobby.
class MobileWindowManager : public WindowManager {
public:
    static MobileWindowManager& instance();
    /// Sets the layer for the tabs.
    static MobileWindowManager& createInstance(std::shared_ptr<Sprite> tabLayer);

    void addWindow(const std::shared_ptr<GameWindow>& window) override;
    void removeWindow(const std::string& id) override;
    void changeWindowID(const std::string& newId, const std::string& oldId) override;
    void showWindow(const std::string& id = "") override;
    void onTabRequested(const std::string& id) override;
    void closeWindows() override;

    /// Returns null for an unknown id.
    MobileWindowTab* getTab(const std::string& id) const;
    void hideTabs();

    // For a game in the background that needs the player. The selected tab isn't highlighted.
    void actionRequestedTab(const std::string& id);
    void timeoutWarningTab(const std::string& id, std::string_view kind);
    void stopFlashingTab(const std::string& id);

    /// Adds a separate button or, if `isButton` is false, a tab to the left of the first one.
    void addBackToLobbyButton(bool isButton = true);
    void addBackToGamesButton(double right = 95, double top = 95, double height = 0);

    /// The look of new tabs. The first tab is centred at `tabStartX`, and its upper edge is at `tabStartY`.
    MobileWindowTabDescriptor tabDescriptor;
    /// The look of the tab that leads to the lobby. If not set, it looks like the others.
    std::optional<MobileWindowTabDescriptor> tabDescriptorLobby;
    double tabStartX = 280, tabStartY = 53, tabWidth = 230, tabBuffer = 0;

private:
    MobileWindowManager() : WindowManager("MobileWindowManager", 3, 3, 1) {}

    MobileWindowTab* unselectedTab(const std::string& id) const;
    void addTab(const std::string& id);
    void layOutTabs();
    void showTabs(bool show);
    void onBackToLobby();
    void onBackToGames();
    std::shared_ptr<controls::Button> addButton(const std::string& label, double height);

    std::shared_ptr<Sprite> tabLayer, tabContainer;
    std::vector<std::shared_ptr<MobileWindowTab>> tabs;
    std::shared_ptr<DisplayObject> btnBackToLobby, btnBackToGames;
};

}  // namespace shell
