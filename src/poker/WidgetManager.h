#pragma once

#include "poker/ChatWidget.h"
#include "poker/HandHistoryWidget.h"
#include "poker/NotesWidget.h"
#include "poker/OptionsWidget.h"
#include "poker/StatsWidget.h"
#include "widgets/ToggleButton.h"

namespace poker {

/// The panel with chat, notes, statistics, finished hands and options. Each widget that the layout enables has a tab.
/// The panel can be hidden.
class WidgetManager : public Sprite {
public:
    explicit WidgetManager(PokerConfig& config);

    void addToChat(const ChatLine& line) { chatWidget->addToChat(line); }
    void setPlayerNames(const std::vector<std::string>& names) { notesWidget->setPlayerNames(names); }
    void showPlayerNotes(const std::string& playerName);
    std::optional<PlayerNote> getPlayerNote(const std::string& name) const { return notesWidget->getPlayerNote(name); }
    void updatePlayerNotes(const std::vector<PlayerNote>& notes) { notesWidget->updatePlayerNotes(notes); }
    void deletePlayerNotes(const std::string& playerName) { notesWidget->deletePlayerNotes(playerName); }
    void removeOldNotes(const std::set<std::string>& present) { notesWidget->removeOldNotes(present); }
    void updatePlayerStats(const StatsParser::Stats& stats);
    /// No effect: no widget shows these values.
    void updateTourneyStats(const GameStat& /*stat*/) {}
    void setAutoMuck(bool enabled) { optionsWidget->showAutoMuck(true, enabled); }

private:
    void addTab(const char* label, bool isEnabled, const std::shared_ptr<Sprite>& widget);
    void addHideButton();
    void select(const Sprite* widget);
    void setHidden(bool value);
    void showHandHistory(const HandHistoryEntry& hand);

    PokerConfig& config;
    /// Everything that moves when the panel is hidden.
    const std::shared_ptr<Sprite> widgetsCont;
    const std::shared_ptr<ChatWidget> chatWidget;
    const std::shared_ptr<NotesWidget> notesWidget;
    const std::shared_ptr<StatsWidget> statsWidget;

public:
    /// Public, because the table sends the cards to it.
    const std::shared_ptr<HandHistoryWidget> handsWidget;

private:
    const std::shared_ptr<OptionsWidget> optionsWidget;
    struct Tab {
        std::shared_ptr<LabelToggleButton> button;
        std::shared_ptr<Sprite> widget;
    };
    std::vector<Tab> tabs;
    std::shared_ptr<TextureButton> btnHide;
    std::shared_ptr<HandHistoryWindow> handHistoryWindow;
    bool isHidden = false;
};

}  // namespace poker
