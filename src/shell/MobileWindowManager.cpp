/*
 * Keeps a row of tabs in step with the open game windows and switches the view between games and
 * lobby. `createInstance` has to run before windows or buttons are added, since it supplies the
 * layer they are drawn on; without it, windows are still managed but get no tabs. A click on a tab
 * leads through `onTabRequested` to `showWindow`, which brings the window to the front and sends
 * SHOW_LOBBY with false. The way back sends it with true. `showTabs` decides which of the controls
 * are visible.
 */
#include "shell/MobileWindowManager.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/GlobalConfig.h"

namespace shell {

MobileWindowManager& MobileWindowManager::instance() {
    // The object is never deleted, so it still exists while other static objects are destroyed at
    // exit.
    static auto* manager = new MobileWindowManager;
    return *manager;
}

MobileWindowManager& MobileWindowManager::createInstance(std::shared_ptr<Sprite> tabLayer) {
    MobileWindowManager& manager = instance();
    manager.tabLayer = std::move(tabLayer);
    // The tabs get their own container, so that `showTabs` can hide them together while the two
    // buttons, which lie beside it in `tabLayer`, are switched separately.
    manager.tabContainer = manager.tabLayer->add<Sprite>();
    return manager;
}

// ---------------------------------------------------------------- windows

void MobileWindowManager::addWindow(const std::shared_ptr<GameWindow>& window) {
    WindowManager::addWindow(window);
    if (tabContainer) addTab(window->windowID);
}

void MobileWindowManager::removeWindow(const std::string& id) {
    if (MobileWindowTab* const tab = getTab(id)) {
        tab->removeFromParent(true);
        // `tabs` still owns the tab while it is taken off the display. The pointer must not be
        // used after this line.
        std::erase_if(tabs, [&](const auto& each) { return each.get() == tab; });
        // The remaining tabs move up to close the gap.
        layOutTabs();
    }
    WindowManager::removeWindow(id);
}

void MobileWindowManager::changeWindowID(const std::string& newId, const std::string& oldId) {
    WindowManager::changeWindowID(newId, oldId);
    if (MobileWindowTab* const tab = getTab(oldId)) {
        tab->windowID = newId;
        // Replaces the first occurrence of the old id in the label. For ids 12 and 15, "Table 12"
        // becomes "Table 15", while a label without the id, such as "LOADING...", stays as it is.
        tab->setText(boost::replace_first_copy(tab->text(), oldId, newId));
    }
}

void MobileWindowManager::showWindow(const std::string& id) {
    hideAllWindows();
    // `bringToFront` must stand first: the other way round, a non-empty id would short-circuit the
    // condition and the window would stay hidden. With an empty id, the event is sent only if
    // `bringToFront` returns true.
    if (bringToFront(id) || !id.empty()) dispatch(SHOW_LOBBY, false);
    showTabs(true);
}

void MobileWindowManager::closeWindows() {
    WindowManager::closeWindows();
    for (const auto& tab : std::exchange(tabs, {})) tab->removeFromParent(true);
    // `tabs` is empty by now, so this call hides the container and both buttons.
    showTabs(true);
}

// ---------------------------------------------------------------- tabs

MobileWindowTab* MobileWindowManager::getTab(const std::string& id) const {
    const auto tab = std::ranges::find(tabs, id, [](const auto& each) { return each->windowID; });
    return id.empty() || tab == tabs.end() ? nullptr : tab->get();
}

void MobileWindowManager::addTab(const std::string& id) {
    const auto tab = tabContainer->add<MobileWindowTab>(id, tabDescriptor);
    tab->on(MobileWindowTab::TAB_CLICK, this, &MobileWindowManager::onTabRequested);
    tab->on(MobileWindowTab::TAB_CLOSE, this, [this](const std::string& closed) {
        // Only asks the window to close, which lets the game react first. The tab stays until
        // `removeWindow` or `closeWindows` takes it away.
        if (const auto window = getWindow(closed)) window->closeWindow();
    });
    tabs.push_back(tab);
    // The new tab becomes the only selected one.
    for (const auto& each : tabs) each->setSelected(each == tab);
    layOutTabs();
}

void MobileWindowManager::layOutTabs() {
    // The position is the tab's centre. With the default values the centres are at x = 280, 510
    // and 740, and at y = 53 + 20 = 73.
    for (size_t i = 0; i < tabs.size(); ++i)
        tabs[i]->moveTo(tabStartX + double(i) * (tabWidth + tabBuffer),
                        tabStartY + std::trunc(tabDescriptor.height / 2));
    showTabs(true);
}

void MobileWindowManager::onTabRequested(const std::string& id) {
    for (const auto& tab : tabs) tab->setSelected(tab->windowID == id);
    showWindow(id);
}

void MobileWindowManager::hideTabs() { showTabs(false); }

/// Shows the tabs and the button to the lobby, or instead of them the button back to the games.
void MobileWindowManager::showTabs(bool show) {
    // Without tabs there is nothing to switch between, so all three controls are hidden whatever
    // `show` is.
    const bool hasTabs = !tabs.empty();
    if (tabContainer) tabContainer->setVisible(hasTabs && show);
    if (btnBackToLobby) btnBackToLobby->setVisible(hasTabs && show);
    if (btnBackToGames) btnBackToGames->setVisible(hasTabs && !show);
}

MobileWindowTab* MobileWindowManager::unselectedTab(const std::string& id) const {
    MobileWindowTab* const tab = getTab(id);
    return tab && !tab->isSelected() ? tab : nullptr;
}

void MobileWindowManager::actionRequestedTab(const std::string& id) {
    if (const auto tab = unselectedTab(id)) tab->actionRequested();
}

void MobileWindowManager::timeoutWarningTab(const std::string& id, std::string_view kind) {
    if (const auto tab = unselectedTab(id)) tab->timeoutWarning(kind);
}

void MobileWindowManager::stopFlashingTab(const std::string& id) {
    if (const auto tab = unselectedTab(id)) tab->stopFlashing();
}

// ---------------------------------------------------------------- switching between lobby and games

std::shared_ptr<controls::Button> MobileWindowManager::addButton(const std::string& label, double height) {
    const auto button = tabLayer->add<controls::Button>(label);
    button->setSize(180, height);
    // Stays hidden until `showTabs` finds an open tab.
    button->setVisible(false);
    return button;
}

void MobileWindowManager::addBackToLobbyButton(bool isButton) {
    if (isButton) {
        const auto button = addButton("LOBBY", 40);
        button->moveTo(0, 1);
        button->on(controls::Button::TRIGGERED, this, &MobileWindowManager::onBackToLobby);
        btnBackToLobby = button;
    } else {
        // This tab isn't put into `tabs`, so it doesn't count as an open game and `layOutTabs`
        // doesn't move it.
        const MobileWindowTabDescriptor look = tabDescriptorLobby.value_or(tabDescriptor);
        const auto tab = tabLayer->add<MobileWindowTab>("LOBBY", look);
        tab->setText("LOBBY");
        // Places the right edge at the left edge of the first tab. With the default values the
        // centre is at 280 - 115 - 115 = 50, so the tab ends at 165, where the first one begins.
        tab->moveTo(tabStartX - tabWidth / 2 - look.width / 2 - tabBuffer, tabStartY + std::trunc(look.height / 2));
        tab->on(MobileWindowTab::TAB_CLICK, this, [this] { onBackToLobby(); });
        btnBackToLobby = tab;
    }
}

void MobileWindowManager::addBackToGamesButton(double right, double top, double height) {
    const auto button = addButton("MY GAMES", height > 0 ? height : 40);
    // On a stage 1024 wide, the default `right` gives x = 1024 - 95 - 90 = 839.
    button->moveTo(std::trunc(GlobalConfig::stageWidth - right - button->width() / 2), std::trunc(top));
    button->on(controls::Button::TRIGGERED, this, &MobileWindowManager::onBackToGames);
    btnBackToGames = button;
}

void MobileWindowManager::onBackToLobby() {
    hideTabs();
    dispatch(SHOW_LOBBY, true);
}

void MobileWindowManager::onBackToGames() {
    // Opens the leftmost tab, not the one that was selected last.
    if (!tabs.empty()) onTabRequested(tabs.front()->windowID);
}

}  // namespace shell
