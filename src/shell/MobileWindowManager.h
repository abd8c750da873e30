#pragma once

#include "platform/controls/Button.h"
#include "shell/MobileWindowTab.h"
#include "shell/WindowManager.h"

namespace shell {

/// The open game windows on a phone. One is shown at a time, and the others rest. With a layer for them, each has a
/// tab; two buttons lead from the games to the lobby and back.
class MobileWindowManager : public WindowManager {
public:
    static MobileWindowManager& instance();
    /// Tells on which layer the tabs stand.
    static MobileWindowManager& createInstance(std::shared_ptr<Sprite> tabLayer);

    void addWindow(const std::shared_ptr<GameWindow>& window) override;
    void removeWindow(const std::string& id) override;
    void changeWindowID(const std::string& newId, const std::string& oldId) override;
    void showWindow(const std::string& id = "") override;
    void onTabRequested(const std::string& id) override;
    void closeWindows() override;

    /// Null when there is none of that id.
    MobileWindowTab* getTab(const std::string& id) const;
    void hideTabs();

    // A game that isn't shown calls for the player. The shown one does so by itself.
    void actionRequestedTab(const std::string& id);
    void timeoutWarningTab(const std::string& id, std::string_view kind);
    void stopFlashingTab(const std::string& id);

    /// Beside the first tab and like one, or a button of its own.
    void addBackToLobbyButton(bool isButton = true);
    void addBackToGamesButton(double right = 95, double top = 95, double height = 0);

    /// For the tabs that come. The first stands at `tabStartX`, below `tabStartY`.
    MobileWindowTabDescriptor tabDescriptor;
    /// For the one that leads to the lobby. Without it that one looks like the others.
    std::optional<MobileWindowTabDescriptor> tabDescriptorLobby;
    double tabStartX = 280, tabStartY = 53, tabWidth = 230, tabBuffer = 0;

private:
    MobileWindowManager() : WindowManager("MobileWindowManager", 3, 3, 1) {}

    MobileWindowTab* restingTab(const std::string& id) const;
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
