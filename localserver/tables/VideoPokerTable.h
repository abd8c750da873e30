#pragma once

#include "localserver/Deck.h"
#include "localserver/GameTable.h"

namespace localserver {

/// What a hand is called, and pays for one coin.
struct VideoPokerRank {
    std::string_view name;
    int pays;
    /// For fewer than five coins it may be less.
    int paysBelowFive = 0;
};

/// One of the three games: what is wild, and what a hand needs to win.
struct VideoPokerRules {
    bool hasWildTwos, hasJoker;
    /// The best first.
    std::span<const VideoPokerRank> ranks;

    static const VideoPokerRules& of(int type);
    /// Its place among the ranks, or −1 for a hand that wins nothing.
    int rankOf(std::span<const int> hand) const;
    int payout(int rank, int coins) const;
};

/// Draw poker for one player: five cards, and those thrown away are replaced once.
class VideoPokerTable : public GameTable {
public:
    explicit VideoPokerTable(int type);

    Deck deck;

protected:
    void onEnter(Guest& guest) override;
    void show(Guest& guest) override;
    void afterShow(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void onLeave(int seat) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;

private:
    /// What the table waits for: an app that is ready, a bet, the cards to throw away, an app that has shown the end.
    enum class Phase { BETWEEN_HANDS, BETTING, DRAWING, SHOWING };

    void begin(Guest& guest);
    void bet(Guest& guest, const boost::json::object& message);
    void draw(Guest& guest, std::string_view discarded);
    void settle();
    boost::json::object cards() const;

    const VideoPokerRules& rules;
    Phase phase = Phase::BETWEEN_HANDS;
    std::vector<int> hand;
    Chips coin = 0;
    int coins = 0, hands = 0;
    /// Of the last hand. An app whose line was lost may not have heard it.
    boost::json::object result;
};

}  // namespace localserver
