/*
 * Lets seated players bring more chips from their balance. The chips move in two steps, from the
 * balance to `bought` and from there to the stack, because a stack must stay as it is while its
 * player is in a hand. The app may ask for the limits first, but `rebuy` checks them again by
 * itself.
 */
#include "localserver/poker/CashTable.h"

#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::object;

void CashTable::close() {
    // Players who are all-in may still win the hand.
    playToEnd();
    PokerTable::close();
}

// Chips still waiting in `bought` join the stack, and the exchange clears them so that they aren't
// counted twice.
void CashTable::onLeave(int seat) {
    PokerTable::onLeave(seat);
    seats[size_t(seat)].chips += std::exchange(places[size_t(seat)].bought, 0);
}

Chips CashTable::chipsInPlay(int seat) const {
    return seats[size_t(seat)].chips + places[size_t(seat)].bought + betsOf(seat);
}

void CashTable::onPlayerMessage(int seat, std::string_view id, const object& message) {
    if (id == "IPRebuyInfoReq") return sendRebuyOffer(seat);
    if (id == "IPRebuyReq") return rebuy(seat, amountIn(message));
    PokerTable::onPlayerMessage(seat, id, message);
}

// Counts waiting chips as already at the table. With a buy-in of 40 to 200, a big blind of 2, 150
// chips there and enough balance, the limits are 2 and 50. The maximum can fall below the minimum,
// which means that no rebuy is possible; `std::clamp` still needs its bounds in order.
BuyIn CashTable::rebuyLimits(int seat) {
    const Chips there = seats[size_t(seat)].chips + places[size_t(seat)].bought;
    const Chips max = wholeChips(std::min(buyIn.max - there, seats[size_t(seat)].player->balance));
    const Chips min = std::max(buyIn.min - there, stakes.big);
    return {min, max, std::clamp(buyIn.standard - there, std::min(min, max), std::max(min, max))};
}

void CashTable::sendRebuyOffer(int seat) {
    const BuyIn limits = rebuyLimits(seat);
    if (limits.max < limits.min) {
        const bool isFull = buyIn.max - seats[size_t(seat)].chips - places[size_t(seat)].bought < limits.min;
        return sendToSeat(seat, {{"ID", "IPRebuyInfoFail"},
                                 {"Seat", seat},
                                 {"Text", isFull ? "You have as many chips as this table allows."
                                                 : "You don't have enough chips for this table."}});
    }
    sendToSeat(seat, {{"ID", "IPRebuyInfoAck"},
                      {"Seat", seat},
                      {"MinChips", money(limits.min)},
                      {"MaxChips", money(limits.max)},
                      {"DefaultChips", money(std::min(limits.standard, limits.max))},
                      {"Increment", money(stakes.big)}});
}

// The balance or the stack may have changed since the offer, so the limits are computed anew. If
// the maximum is below the minimum, every amount fails one of the two comparisons.
void CashTable::rebuy(int seat, Chips amount) {
    const BuyIn limits = rebuyLimits(seat);
    if (amount < limits.min || amount > limits.max)
        return sendToSeat(seat, {{"ID", "IPRebuyFail"}, {"Text", "You can't bring that many chips to this table."}});
    // Charged at once, even if the chips must wait, so a second request in the same hand can't
    // spend them again.
    seats[size_t(seat)].player->balance -= amount;
    places[size_t(seat)].bought += amount;
    // A stack must not grow during a hand. Otherwise, `onHandEnd` adds the chips.
    if (!hand || !(*hand)[seat].isIn) addBoughtChips(seat);
}

void CashTable::addBoughtChips(int seat) {
    Chips& chips = seats[size_t(seat)].chips;
    // Must be read before the chips are added. A player who sat out with an empty stack is dealt
    // in again, while one who sat out with chips stays out.
    const bool wasBroke = chips == 0;
    chips += std::exchange(places[size_t(seat)].bought, 0);
    sendToSeat(seat, {{"ID", "IPRebuyAck"}, {"Balance", balanceOf(seat)}});
    broadcast({{"ID", "IPPlayerBalance"}, {"Seat", seat}, {"Name", nameOf(seat)}, {"Balance", balanceOf(seat)}},
              seats[size_t(seat)].player);
    if (wasBroke && places[size_t(seat)].sitsOut) sitIn(seat);
}

void CashTable::onHandEnd() {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (places[size_t(seat)].bought > 0) addBoughtChips(seat);
}

}  // namespace localserver
