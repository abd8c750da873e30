#pragma once

#include "platform/display/Image.h"
#include "platform/display/NineSliceImage.h"
#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "poker/PokerEvent.h"

namespace poker {

struct PokerConfig;

/// The felt with what is written on it: the table's name and blinds, and one line of news.
class PokerTable : public Sprite {
public:
    explicit PokerTable(const PokerConfig& config);

    void updateTableLabel(const std::string& text);
    void updateTableMessage(const std::string& text);
    void showFastTovraPokerTable() { fastLogo->setVisible(true); }

private:
    std::shared_ptr<Image> addPicture(const char* texture, double x, double y);
    std::shared_ptr<TextField> addText(const PokerConfig& config, double y, const std::string& text);

    std::shared_ptr<Image> fastLogo;
    /// As large as the news on it.
    std::shared_ptr<NineSliceImage> notice;
    std::shared_ptr<TextField> message, label;
};

/// What everything else at the table stands on.
class BackgroundManager : public Sprite {
public:
    explicit BackgroundManager(const PokerConfig& config);

    /// The table's name with its blinds, or stakes.
    void updateTableLabel();
    /// One after the other, each for its whole seconds. An empty text clears the felt, and forgets who waits.
    void updateTableMessage(const TableMessage& message);

    // There is one background, and one look for all tables.
    void changeBG(int) {}
    void showFinalTable() {}

    const std::shared_ptr<PokerTable> table;

private:
    void showNextMessage();

    const PokerConfig& config;
    std::deque<TableMessage> delayedMessages;
    bool isDelayActive = false;
};

}  // namespace poker
