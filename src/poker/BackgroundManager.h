#pragma once

#include "platform/display/Image.h"
#include "platform/display/NineSliceImage.h"
#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "poker/PokerEvent.h"

namespace poker {

struct PokerConfig;

/// The table with its texts: the name and blinds, and a line for messages.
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
    /// The background of `message`, as large as its text.
    std::shared_ptr<NineSliceImage> messageBackground;
    std::shared_ptr<TextField> message, label;
};

/// The background of the view, with the table.
class BackgroundManager : public Sprite {
public:
    explicit BackgroundManager(const PokerConfig& config);

    /// Shows the table's name, and its blinds or stakes.
    void updateTableLabel();
    /// Queues a message; each is shown for its full duration. Messages of a second or less are dropped. An empty text
    /// clears the current message and the queue.
    void updateTableMessage(const TableMessage& message);

    // No effect: there is only one background, and final tables look like all others.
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
