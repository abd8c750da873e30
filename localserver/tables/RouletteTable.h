#pragma once

#include <random>

#include "localserver/GameTable.h"

namespace localserver {

/// Roulette for one player, European (one zero) or American (two zeros).
class RouletteTable : public GameTable {
public:
    explicit RouletteTable(bool isAmerican);

    /// Sets the result of the next spin. 37 is the double zero.
    void next(int number) { planned.push_back(number); }

    /// Returns the bets of this round: the app closes the table when it loses the connection.
    void leave(Client& client) override;

protected:
    void onEnter(Client& client) override;
    void show(Client& client) override;
    void onReady(Client&, int) override { isVoid = false; }
    void onLeave(int seat) override { refund(seat); }
    Chips chipsInPlay(int) const override { return total(); }
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;

private:
    /// The bet type and index in the protocol.
    using Zone = std::pair<std::string, int>;

    void bet(int seat, const boost::json::object& message);
    /// The reason why the bet is refused; empty if it is accepted.
    std::string_view refusalReason(const Zone& zone, Chips amount) const;
    void refund(int seat);
    void spin(int seat);
    int draw();
    boost::json::object statistics() const;
    std::vector<int> numbersOf(const Zone& zone) const;
    Chips total() const;

    const bool isAmerican;
    std::map<Zone, Chips> bets;
    /// A bet of this round was refused, so the remaining bets are ignored.
    bool isVoid = false;
    std::deque<int> planned;
    /// Latest first.
    std::deque<int> past;
    std::random_device chance;
};

}  // namespace localserver
