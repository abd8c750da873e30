#pragma once

#include <deque>
#include <map>
#include <random>

#include "localserver/GameTable.h"

namespace localserver {

/// Roulette for one player, with one zero or two.
class RouletteTable : public GameTable {
public:
    explicit RouletteTable(bool isAmerican);

    /// What the next spin brings, instead of chance; 37 is the double zero.
    void next(int number) { planned.push_back(number); }

protected:
    void onEnter(Guest& guest) override;
    void show(Guest& guest) override;
    void onReady(Guest&, int) override { isVoid = false; }
    void onLeave(int seat) override { giveBack(seat); }
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;

private:
    /// A zone's word and index.
    using Zone = std::pair<std::string, int>;

    void bet(int seat, const boost::json::object& message);
    /// Why the zone doesn't take that many chips; nothing if it does.
    std::string_view objection(const Zone& zone, Chips amount) const;
    void giveBack(int seat);
    void spin(int seat);
    int draw();
    boost::json::object statistics() const;
    std::vector<int> numbersOf(const Zone& zone) const;
    Chips total() const;

    const bool isAmerican;
    std::map<Zone, Chips> bets;
    /// One bet was refused, and so the others of that round don't count.
    bool isVoid = false;
    std::deque<int> planned;
    /// The newest first.
    std::deque<int> past;
    std::mt19937 chance{std::random_device()()};
};

}  // namespace localserver
