#pragma once

#include <random>

#include "localserver/GameTable.h"

namespace localserver {

struct Dice {
    int first, second;

    int total() const { return first + second; }
    bool isPair() const { return first == second; }
};

/// Craps for one player, who is always the shooter. Each refused bet is answered with a reason.
class CrapsTable : public GameTable {
public:
    /// Sets the results of the next dice, two for each roll.
    void next(std::initializer_list<int> dice) { planned.insert(planned.end(), dice); }
    /// The chips on one bet.
    Chips on(const std::string& pattern, int place = 0) const;
    /// The chips on all bets.
    Chips totalBets() const;

protected:
    void onOpen() override { freeAbandonedSeat(); }
    void onEnter(Client& client) override;
    void show(Client& client) override;
    void afterShow(Client& client) override;
    void onReady(Client& client, int seat) override;
    void onLeave(int seat) override;
    Chips chipsInPlay(int) const override { return totalBets(); }
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;

private:
    /// Pattern and place.
    using Bet = std::pair<std::string, int>;
    struct Refusal {
        std::string text, code;
    };

    void freeAbandonedSeat();
    void clearBets();

    void bet(Client& client, const boost::json::object& message);
    std::optional<Refusal> refusalOf(const Bet& bet, Chips amount) const;
    std::optional<Refusal> refusalOfOdds(const Bet& bet, const Bet& base, Chips amount) const;
    void undo(Client& client);
    void clear(Client& client);
    bool canRemove(const Bet& bet) const;
    void removeBet(Client& client, const Bet& bet, Chips amount);

    void roll(Client& client);
    void settle(Client& client, const Dice& dice);
    /// After a roll, keeps only those chips in `placed` that the player can still remove.
    void updatePlaced(const Dice& dice, int pointBefore);
    /// Pays the bets that a roll decides, and moves come bets. Reports each decided bet. Returns the chips won.
    Chips payBets(Client& client, const Dice& dice, int pointBefore);
    void standBy();

    /// Sends the reply to a request and keeps it in `lastReplies`.
    void answer(Client& client, boost::json::object message);

    std::map<Bet, Chips> bets;
    /// The chips that the player can remove, in the order in which they were placed.
    std::vector<std::pair<Bet, Chips>> placed;
    /// 0 during the come-out roll.
    int point = 0;
    /// True while the app shows the last roll.
    bool isShowing = false;
    /// The replies to the last request. They are sent again after a reconnect, because the app may have missed them.
    std::vector<boost::json::object> lastReplies;
    int hands = 0;
    bool wasAway = false;

    std::random_device chance;
    std::deque<int> planned;
};

}  // namespace localserver
