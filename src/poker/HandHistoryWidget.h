#pragma once

#include "poker/PokerCard.h"
#include "poker/PokerEvent.h"
#include "poker/WidgetParts.h"
#include "widgets/LinkText.h"

namespace poker {

/// A row for a finished hand: its id, the player's cards and the community cards. The details are requested from the
/// server when the player taps "DETAILS".
class HandHistoryElement : public Sprite {
public:
    /// `index` is 0 or 1, and selects the background colour.
    HandHistoryElement(int index, const PokerConfig& config);

    void updateHoleCards(const BoardCard& card);
    /// Ignored if the player has no cards in the current hand.
    void updateCommunityCards(const BoardCard& card);
    /// Copies the hand of another row.
    void transferHandHistory(const HandHistoryElement& from);
    void clearHand();

    const std::string& handID() const { return id; }

    std::string handDescription;

private:
    using Cards = std::vector<std::shared_ptr<PokerCard>>;

    Cards addCards(size_t count, double x);
    static void show(PokerCard& card, int value);
    void setHandID(const std::string& value);
    void onDetails();

    const PokerConfig& config;
    std::string id;
    Cards holeCards, communityCards;
    std::shared_ptr<TextField> txtHandID;
    std::shared_ptr<LinkText> txtDetails;
};

/// The last five hands in which the player had cards.
class HandHistoryWidget : public Sprite {
public:
    explicit HandHistoryWidget(PokerConfig& config) : config(config) {}

    void updateHandHoleCards(const BoardCard& card);
    void updateHandCommunityCards(const BoardCard& card);
    /// Removes the cards that were dealt to choose the dealer: they don't belong to a hand.
    void clearCurrentHand();
    /// Adds the finished hand to the list.
    void shiftHandHistory();
    void receiveHandHistory(const boost::json::value& reply);

protected:
    void build() override;

private:
    static constexpr size_t ROWS = 5;

    void addRow();

    PokerConfig& config;
    std::shared_ptr<Sprite> header;
    std::shared_ptr<TextField> noHistory;
    std::shared_ptr<controls::ScrollContainer> page;
    /// One row for each hand, the newest first.
    std::vector<std::shared_ptr<HandHistoryElement>> rows;
    /// Collects the cards of the current hand. Null for games without a hand history.
    std::shared_ptr<HandHistoryElement> currentHHElement;
};

/// A window with the details of a hand. It slides in over the table.
class HandHistoryWindow : public Sprite {
public:
    explicit HandHistoryWindow(PokerConfig& config) : config(config) {}

    /// If this hand is already open, only its text changes.
    void show(const HandHistoryEntry& hand);
    void hide();

protected:
    void build() override;

private:
    PokerConfig& config;
    std::string openHand;
    std::shared_ptr<TextField> title, body;
    std::shared_ptr<controls::ScrollContainer> page;
};

}  // namespace poker
