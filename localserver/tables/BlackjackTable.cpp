#include "localserver/tables/BlackjackTable.h"

namespace localserver {

using boost::json::object;

namespace {

enum Action { HIT = 1, STAND = 2, WIN = 102, PUSH = 106, BUST = 108, LOSS = 109 };
constexpr int REVEAL = 2;

int valueOf(const std::vector<int>& hand) {
    constexpr int ACE = 12;
    int value = 0;
    bool hasAce = false;
    for (const int card : hand) {
        const int rank = Deck::rankOf(card);
        value += rank == ACE ? 1 : std::min(rank + 2, 10);
        hasAce |= rank == ACE;
    }
    return hasAce && value <= 11 ? value + 10 : value;
}

}  // namespace

void BlackjackTable::show(Guest& guest) { guest.send({{"ID", "IPBJGSTableInfo"}}); }

void BlackjackTable::onReady(Guest& guest, int) {
    if (bet == 0) guest.send({{"ID", "IPBJBetReq"}});
}

void BlackjackTable::onMessage(Guest& guest, std::string_view id, const object& message) {
    if (!isPlaying(guest)) return;
    if (id == "IPBJBet" && bet == 0) deal(message.at("Amount").at("amount").to_number<Chips>());
    if (id == "IPBJAction" && bet > 0) act(message.at("Action").to_number<int>());
}

void BlackjackTable::deal(Chips amount) {
    if (amount <= 0 || !stake(0, amount))
        return tell(0, {{"ID", "IPBJBetFail"}, {"Msg", "You don't have enough chips for this bet."}});
    bet = amount;
    player.clear();
    dealer.clear();
    tell(0, {{"ID", "IPBJBetAck"}});
    draw(0);
    draw(DEALER, true);
    draw(0);
    draw(DEALER);
    valueOf(player) < 21 ? act(0) : finish();
}

void BlackjackTable::draw(int seat, bool isHidden) {
    Hand& hand = seat == DEALER ? dealer : player;
    hand.push_back(deck.draw());
    tell(0, {{"ID", "IPBJCardDisplay"},
             {"Seat", seat},
             {"Index", hand.size() - 1},
             {"CardValue", isHidden ? "-1" : std::to_string(hand.back())}});
}

void BlackjackTable::act(int action) {
    if (action == HIT) draw(0);
    if (action == STAND || valueOf(player) >= 21) return finish();
    tell(0, {{"ID", "IPBJActionReq"}, {"Seat", 0}, {"Actions", HIT + STAND}});
}

void BlackjackTable::finish() {
    const int value = valueOf(player);
    tell(0, {{"ID", "IPBJCardDisplay"},
             {"Seat", DEALER},
             {"Index", 0},
             {"DisplayType", REVEAL},
             {"CardValue", std::to_string(dealer.front())}});
    while (value <= 21 && valueOf(dealer) < 17) draw(DEALER);
    const int dealers = valueOf(dealer);
    if (value > 21)
        tellResult(BUST, 0);
    else if (value == dealers)
        tellResult(PUSH, bet);
    else if (value > dealers || dealers > 21)
        tellResult(WIN, 2 * bet);
    else
        tellResult(LOSS, 0);
    endHand();
}

/// The amount is all that comes back, the stake included.
void BlackjackTable::tellResult(int action, Chips amount) {
    pay(0, amount);
    played(0, bet, std::max<Chips>(0, amount - bet));
    bet = 0;
    tell(0, {{"ID", "IPBJActionUpdate"},
             {"Seat", 0},
             {"Action", action},
             {"Amount", toJson(amount)},
             {"Balance", toJson(chips(0))}});
}

/// Who goes in the middle of a hand has stood.
void BlackjackTable::onLeave(int) {
    if (bet > 0) finish();
}

}  // namespace localserver
