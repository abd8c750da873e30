#pragma once

#include "localserver/Deck.h"
#include "localserver/GameTable.h"

namespace localserver {

/// A winning hand and its payout per coin.
struct VideoPokerRank {
    std::string_view name;
    int pays;
    /// The payout per coin for fewer than five coins; 0 if it is the same.
    int paysBelowFive = 0;
};

/// The rules of one of the three games: wild cards and winning hands.
struct VideoPokerRules {
    bool hasWildTwos, hasJoker;
    /// Best hand first.
    std::span<const VideoPokerRank> ranks;

    static const VideoPokerRules& of(int type);
    /// Index in `ranks`, or −1 if the hand wins nothing.
    int rankOf(std::span<const int> hand) const;
    int payout(int rank, int coins) const;
};

/// Draw poker for one player: five cards, which can be replaced once.
class VideoPokerTable : public GameTable {
public:
    explicit VideoPokerTable(int type);

    Deck deck;

protected:
    void onEnter(Client& client) override;
    void show(Client& client) override;
    void afterShow(Client& client) override;
    void onReady(Client& client, int seat) override;
    void onLeave(int seat) override;
    Chips chipsInPlay(int) const override { return phase == Phase::DRAWING ? coin * coins : 0; }
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;

private:
    /// The table waits for: the app to be ready, a bet, the cards to discard, or the app to finish showing the result.
    enum class Phase { BETWEEN_HANDS, BETTING, DRAWING, SHOWING };

    void begin(Client& client);
    void bet(Client& client, const boost::json::object& message);
    /// Sends the first five cards, also again after a reconnect.
    void deal(Client& client);
    void draw(Client& client, std::string_view discarded);
    void settle();
    boost::json::object cards() const;

    const VideoPokerRules& rules;
    Phase phase = Phase::BETWEEN_HANDS;
    std::vector<int> hand;
    Chips coin = 0;
    int coins = 0, hands = 0;
    /// The result of the last hand. It is sent again after a reconnect, because the app may have missed it.
    boost::json::object result;
};

}  // namespace localserver
