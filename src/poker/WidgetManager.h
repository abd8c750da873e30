#pragma once

#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"

namespace poker {

/// The hands that were played, and what happened in them.
class HandHistoryWidget : public Sprite {
public:
    explicit HandHistoryWidget(PokerConfig&) {}

    void updateHandHoleCards(const BoardCard& /*card*/) {}
    void updateHandCommunityCards(const BoardCard& /*card*/) {}
    void shiftHandHistory() {}
    void receiveHandHistory(const boost::json::value& /*history*/) {}
};

/// The panel with chat, notes, statistics, finished hands and options.
class WidgetManager : public Sprite {
public:
    explicit WidgetManager(PokerConfig& config) : handsWidget(add<HandHistoryWidget>(config)) {}

    void addToChat(const ChatLine& /*line*/) {}
    void setPlayerNames(const std::vector<std::string>& /*names*/) {}
    void showPlayerNotes(const std::string& /*playerName*/) {}
    void updatePlayerNotes(const std::vector<PlayerNote>& /*notes*/) {}
    void deletePlayerNotes(const std::string& /*playerName*/) {}
    void updatePlayerStats(const std::map<std::string, std::string>& /*stats*/) {}
    void updateTourneyStats(const GameStat& /*stat*/) {}
    void setAutoMuck(bool /*enabled*/) {}

    const std::shared_ptr<HandHistoryWidget> handsWidget;
};

}  // namespace poker
