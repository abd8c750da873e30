#pragma once

#include <deque>
#include <map>
#include <random>

#include "localserver/GameTable.h"

namespace localserver {

/// Craps for one player, who rolls for themselves. Whatever a bet may be refused for, the table says why.
class CrapsTable : public GameTable {
public:
    /// What the dice show from now on, two for each roll.
    void next(std::initializer_list<int> dice) { planned.insert(planned.end(), dice); }
    /// What lies on a bet.
    Chips on(const std::string& pattern, int place = 0) const;
    /// On the whole felt.
    Chips onFelt() const;

protected:
    void onOpen() override { lookForPlayer(); }
    void onEnter(Guest& guest) override;
    void show(Guest& guest) override;
    void afterShow(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void onLeave(int seat) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;

private:
    /// The pattern and its place.
    using Bet = std::pair<std::string, int>;
    struct Refusal {
        std::string text, code;
    };

    void lookForPlayer();
    void clearFelt();

    void bet(Guest& guest, const boost::json::object& message);
    std::optional<Refusal> refusalOf(const Bet& bet, Chips amount) const;
    std::optional<Refusal> refusalOfOdds(const Bet& bet, const Bet& base, Chips amount) const;
    void undo(Guest& guest);
    void clear(Guest& guest);
    bool canComeDown(const Bet& bet) const;
    void takeDown(Guest& guest, const Bet& bet, Chips amount);

    void roll(Guest& guest);
    void settle(Guest& guest, int first, int second);
    void standBy();

    /// An answer to what the player did, and to be said again if the line breaks.
    void answer(Guest& guest, boost::json::object message);

    std::map<Bet, Chips> bets;
    /// The chips since the last roll, the latest last.
    std::vector<std::pair<Bet, Chips>> placed;
    /// 0 before there is one.
    int point = 0;
    /// The app still shows the last roll.
    bool isShowing = false;
    /// The answer to the player's last request. An app whose line was lost may have heard any part of it.
    std::vector<boost::json::object> said;
    int hands = 0;
    bool wasAway = false;

    std::mt19937 chance{std::random_device()()};
    std::deque<int> planned;
};

}  // namespace localserver
