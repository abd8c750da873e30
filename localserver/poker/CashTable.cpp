#include "localserver/poker/CashTable.h"

#include "localserver/poker/Wire.h"

namespace localserver {

using boost::json::object;

void CashTable::onLeave(int seat) {
    PokerTable::onLeave(seat);
    seats[size_t(seat)].chips += std::exchange(places[size_t(seat)].bought, 0);
}

void CashTable::onOrder(int seat, std::string_view id, const object& message) {
    if (id == "IPRebuyInfoReq") return tellRebuy(seat);
    if (id == "IPRebuyReq") return rebuy(seat, amountIn(message));
    PokerTable::onOrder(seat, id, message);
}

BuyIn CashTable::rebuyFor(int seat) {
    const Chips there = seats[size_t(seat)].chips + places[size_t(seat)].bought;
    const Chips most = std::min(buyIn.most - there, seats[size_t(seat)].player->balance) / 100 * 100;
    const Chips least = std::max(buyIn.least - there, stakes.big);
    return {least, most, std::clamp(buyIn.usual - there, std::min(least, most), std::max(least, most))};
}

void CashTable::tellRebuy(int seat) {
    const BuyIn limits = rebuyFor(seat);
    if (limits.most < limits.least) {
        const bool isFull = buyIn.most - seats[size_t(seat)].chips - places[size_t(seat)].bought < limits.least;
        return tell(seat, {{"ID", "IPRebuyInfoFail"},
                           {"Seat", seat},
                           {"Text", isFull ? "You have as many chips as this table allows."
                                           : "You don't have enough chips for this table."}});
    }
    tell(seat, {{"ID", "IPRebuyInfoAck"},
                {"Seat", seat},
                {"MinChips", money(limits.least)},
                {"MaxChips", money(limits.most)},
                {"DefaultChips", money(std::min(limits.usual, limits.most))},
                {"Increment", money(stakes.big)}});
}

void CashTable::rebuy(int seat, Chips amount) {
    const BuyIn limits = rebuyFor(seat);
    if (amount < limits.least || amount > limits.most)
        return tell(seat, {{"ID", "IPRebuyFail"}, {"Text", "You can't bring that many chips to this table."}});
    seats[size_t(seat)].player->balance -= amount;
    places[size_t(seat)].bought += amount;
    // A stack must not grow during a hand. Otherwise, `onHandOver` adds the chips.
    if (!hand || !(*hand)[seat].isIn) handOver(seat);
}

void CashTable::handOver(int seat) {
    Chips& chips = seats[size_t(seat)].chips;
    const bool wasBroke = chips == 0;
    chips += std::exchange(places[size_t(seat)].bought, 0);
    tell(seat, {{"ID", "IPRebuyAck"}, {"Balance", balanceOf(seat)}});
    broadcast({{"ID", "IPPlayerBalance"}, {"Seat", seat}, {"Name", nameOf(seat)}, {"Balance", balanceOf(seat)}},
              seats[size_t(seat)].player);
    if (wasBroke && places[size_t(seat)].isOut) sitIn(seat);
}

void CashTable::onHandOver() {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (places[size_t(seat)].bought > 0) handOver(seat);
}

}  // namespace localserver
