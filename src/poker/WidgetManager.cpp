/*
 * Builds a panel of widgets with tabs and shows one widget at a time. The constructor creates the
 * widgets, adds the tabs and then the hide button, whose place depends on the number of tabs.
 * Clicks on tabs and requests for a player's notes end in select(), which sets the widgets and the
 * tab buttons together. Hiding moves the common container, so the tabs travel with the widgets.
 */
#include "poker/WidgetManager.h"

#include <numbers>

#include "core/Logger.h"
#include "platform/event/Easing.h"
#include "poker/PokerFontManagerGpu.h"

namespace poker {

/// Widgets without a tab are created, too, but stay invisible.
WidgetManager::WidgetManager(PokerConfig& config)
    : config(config),
      widgetsCont(add<Sprite>()),
      chatWidget(widgetsCont->add<ChatWidget>(config)),
      notesWidget(widgetsCont->add<NotesWidget>(config)),
      statsWidget(widgetsCont->add<StatsWidget>(config)),
      handsWidget(widgetsCont->add<HandHistoryWidget>(config)),
      optionsWidget(widgetsCont->add<OptionsWidget>(config)) {
    Logger::log("WidgetManager.init");
    const PokerLayout& layout = *config.layout;
    addTab("CHAT", layout.showWidgetChat, chatWidget);
    addTab("NOTES", layout.showWidgetNotes, notesWidget);
    addTab("STATS", layout.showWidgetStats, statsWidget);
    addTab("HANDS", layout.showWidgetHands, handsWidget);
    addTab("OPTIONS", layout.showWidgetOptions, optionsWidget);
    addHideButton();
    // Without tabs, null is passed and nothing is selected.
    select(tabs.empty() ? nullptr : tabs.front().widget.get());
    handsWidget->on(PokerEvent::SHOW_HAND_HISTORY, this, &WidgetManager::showHandHistory);
}

void WidgetManager::addTab(const char* label, bool isEnabled, const std::shared_ptr<Sprite>& widget) {
    // Must come before the check, or a widget without a tab would stay on the screen.
    widget->setVisible(false);
    if (!isEnabled) return;
    const PokerLayout& layout = *config.layout;
    const Textures& faces = GlobalAssets::getTextureVector("Poker_WidgetTab_");
    const auto button =
        make<LabelToggleButton>(faces.empty() ? nullptr : faces.front(), faces.empty() ? nullptr : faces.back(),
                                config.fontsGpu->fontWidgetButtons);
    button->setText(label);
    tabs.push_back({button, widget});
    // `tabs` already contains this tab, so subtracting a half gives the middle of its place. With
    // tabs 80 wide, the first goes to x = 42 and the second to 122.
    button->moveTo(std::floor((double(tabs.size()) - 0.5) * layout.widgetsTabsWidth) + 2,
                   layout.widgets.y - layout.widgetsTabsHeight / 2.0);
    button->on(BaseAsset::CLICKED, this, [this, shown = widget.get()] {
        // A click on a tab also brings a hidden panel back.
        if (isHidden) setHidden(false);
        select(shown);
    });
    // Behind the widgets, whose popups open upwards.
    widgetsCont->addChildAt(button, 0);
}

void WidgetManager::addHideButton() {
    const PokerLayout& layout = *config.layout;
    btnHide = make<TextureButton>("Poker_Widget_HideButton");
    // Directly after the last tab: three tabs 80 wide and a button 30 wide give x = 256.
    btnHide->moveTo(std::floor(double(tabs.size()) * layout.widgetsTabsWidth + btnHide->width() / 2) + 1,
                    std::floor(layout.widgets.y - layout.widgetsTabsHeight / 2.0));
    btnHide->on(BaseAsset::CLICKED, this, [this] { setHidden(!isHidden); });
    widgetsCont->addChildAt(btnHide, 0);
}

void WidgetManager::select(const Sprite* widget) {
    for (const Tab& tab : tabs) {
        tab.widget->setVisible(tab.widget.get() == widget);
        tab.button->setOn(tab.widget.get() == widget);
    }
}

void WidgetManager::setHidden(bool value) {
    isHidden = value;
    tween(*btnHide, 0.35).rotation(isHidden ? std::numbers::pi : 0).ease(linear);
    tween(*widgetsCont, 0.5).y(isHidden ? config.layout->widgets.height : 0).ease(quadInOut);
}

void WidgetManager::showPlayerNotes(const std::string& playerName) {
    notesWidget->showPlayerNotes(playerName);
    // Without a notes tab, select() would find no match and hide the widget that is now shown.
    if (config.layout->showWidgetNotes) select(notesWidget.get());
}

void WidgetManager::updatePlayerStats(const StatsParser::Stats& stats) {
    std::string text;
    for (const auto& [name, value] : stats) text += (text.empty() ? "" : ", ") + name + "=" + value;
    Logger::log("updatePlayerStats " + text);
    statsWidget->updateStatsTab(stats);
}

void WidgetManager::showHandHistory(const HandHistoryEntry& hand) {
    // Created at the first request and then reused. It is a child of the manager and not of
    // `widgetsCont`, so it stays in place when the panel is hidden.
    if (!handHistoryWindow) handHistoryWindow = add<HandHistoryWindow>(config);
    handHistoryWindow->show(hand);
}

}  // namespace poker
