#pragma once

#include "table/PlayingCard.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// A card, and the sign that the player holds it.
class VideoPokerCard : public PlayingCard {
public:
    explicit VideoPokerCard(const VideoPokerConfig& config);

    bool isHeld() const { return holdsign->isVisible(); }
    void setHeld(bool value) { holdsign->setVisible(value); }

private:
    const std::shared_ptr<Image> holdsign;
};

/// The five cards on the table. Those that aren't held turn over one after the other.
class CardManager : public Sprite {
public:
    /// The last card stands on its edge: all are known.
    static constexpr EventType<> CARDS_DEALT{"CARDS_DEALT"};

    explicit CardManager(const VideoPokerConfig& config) : config(config) {}

    /// What lies there already counts as dealt at once.
    void deal(const Hand& hand);
    /// Whether taps hold cards and let them go.
    void setEnabled(bool value) { enabled = value; }
    /// All five, whatever the player taps, until they are let go.
    void holdAll();
    void discard();
    Hand getDiscardedCards() const;

protected:
    void build() override;

private:
    void forEachLoose(const std::function<void(size_t place, double delay)>& act);
    void showFaces(const Hand& hand);

    const VideoPokerConfig& config;
    std::vector<std::shared_ptr<VideoPokerCard>> cards;
    Hand shown;
    bool enabled = false, isForced = false, isDealing = false;
};

}  // namespace videopoker
