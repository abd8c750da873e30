#pragma once

#include "table/PlayingCard.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// A card with a hold sign.
class VideoPokerCard : public PlayingCard {
public:
    explicit VideoPokerCard(const VideoPokerConfig& config);

    bool isHeld() const { return holdsign->isVisible(); }
    void setHeld(bool value) { holdsign->setVisible(value); }

private:
    const std::shared_ptr<Image> holdsign;
};

/// The five cards on the table. Cards that aren't held are turned over one after the other.
class CardManager : public Sprite {
public:
    /// All cards are dealt. Dispatched when the last one is halfway through its turn.
    static constexpr EventType<> CARDS_DEALT{"CARDS_DEALT"};

    explicit CardManager(const VideoPokerConfig& config) : config(config) {}

    /// If these cards are already on the table, dispatches `CARDS_DEALT` immediately.
    void deal(const Hand& hand);
    /// Whether a tap on a card holds or releases it.
    void setEnabled(bool value) { enabled = value; }
    /// Holds all cards until `discard` is called. Taps have no effect meanwhile.
    void holdAll();
    void discard();
    Hand getDiscardedCards() const;

protected:
    void build() override;

private:
    void forEachUnheldCard(const std::function<void(size_t place, double delay)>& act);
    void showFaces(const Hand& hand);

    const VideoPokerConfig& config;
    std::vector<std::shared_ptr<VideoPokerCard>> cards;
    Hand shown;
    bool enabled = false, isHoldLocked = false, isDealing = false;
};

}  // namespace videopoker
