#include "localserver/poker/RingTable.h"

#include "localserver/poker/Wire.h"

namespace localserver {

using boost::json::object;

namespace {

/// In seconds.
constexpr double TO_PAY = 10, TO_BUY_IN = 45, KEPT = 60, GIVEN_UP = 300, BETWEEN_VISITS = 90;
/// In big blinds.
constexpr int LEAST = 20, USUAL = 50, MOST = 100;
/// Options for players who owe a blind. The values are those of the protocol.
constexpr int POST_NEXT_HAND = 16, WAIT_FOR_BIG_BLIND = 17;
constexpr int WITH_BIG_BLIND = 1;

}  // namespace

RingTable::RingTable(const Room& room)
    : CashTable(room.title, room.stakes, room.seats,
                {LEAST * room.stakes.big, MOST * room.stakes.big, USUAL * room.stakes.big}),
      usualCompany(room.company),
      company(room.company),
      kept(size_t(room.seats)) {}

// ---------------------------------------------------------------- simulated players

void RingTable::onOpen() {
    for (int i = 0; i < company; ++i) keepCompany();
    house->after(BETWEEN_VISITS, this, [this] { visit(); });
}

void RingTable::invite(int people) {
    company = people;
    isInvited = true;
    if (hand) return;
    for (int i = 0; i < seatCount(); ++i) keepCompany();
}

/// Alternates between the usual number of simulated players and one fewer.
void RingTable::visit() {
    if (!isInvited) company = usualCompany - (company == usualCompany && usualCompany > 1);
    if (!hand) keepCompany();
    house->after(BETWEEN_VISITS, this, [this] { visit(); });
}

void RingTable::keepCompany() {
    std::vector<int> taken;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (regularIn(seat)) taken.push_back(seat);
    const std::vector<int> free = freeSeats();
    const auto any = [this](const std::vector<int>& list) {
        return list[std::uniform_int_distribution<size_t>(0, list.size() - 1)(chance)];
    };
    if (int(taken.size()) > company) return letGo(any(taken));
    // Don't take a seat while a connected player may be about to choose one.
    const bool isWanted =
        std::ranges::any_of(audience(), [this](const Guest* guest) { return seatOf(*guest->player) < 0; });
    if (int(taken.size()) < company && !free.empty() && !isWanted && waiting.empty())
        seatRegular(any(free), std::uniform_int_distribution<Chips>(LEAST, MOST)(chance) * stakes.big);
}

void RingTable::letGo(int seat) {
    const Player* const player = seats[size_t(seat)].player;
    standUp(seat);
    regulars.remove_if([&](const Regular& regular) { return &regular.player == player; });
}

double RingTable::onBreak() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        const Place& place = places[size_t(seat)];
        if (!seats[size_t(seat)].isPlaying || place.isOut) continue;
        const bool isBroke = seats[size_t(seat)].chips == 0;
        if (isBroke && regularIn(seat))
            letGo(seat);
        else if (isBroke || place.isAsleep || place.leavesNext)
            sitOut(seat);
    }
    keepCompany();
    return 0;
}

// ---------------------------------------------------------------- seats

std::vector<int> RingTable::freeSeats() const {
    std::vector<int> free;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (!seats[size_t(seat)].player && !kept[size_t(seat)]) free.push_back(seat);
    return free;
}

void RingTable::wait(Player& player) {
    if (placeOf(player) == 0 && seatOf(player) < 0) waiting.push_back(&player);
}

void RingTable::forgo(const Player& player) {
    std::erase(waiting, &player);
    if (const auto seat = std::ranges::find(kept, &player); seat != kept.end()) release(int(seat - kept.begin()));
}

int RingTable::placeOf(const Player& player) const {
    const auto place = std::ranges::find(waiting, &player);
    return place == waiting.end() ? 0 : 1 + int(place - waiting.begin());
}

bool RingTable::keepSeat(const Player& player) {
    const std::vector<int> free = freeSeats();
    const int place = placeOf(player);
    // Players further up the list get the first free seats.
    if (place == 0 || int(free.size()) < place) return false;
    std::erase(waiting, &player);
    const int seat = free.back();
    kept[size_t(seat)] = &player;
    broadcast({{"ID", "IPSeatReserved"}, {"Seat", seat}, {"Name", player.name}}, &player);
    house->after(KEPT, this, [this, seat, whom = &player] {
        if (kept[size_t(seat)] == whom) release(seat);
    });
    return true;
}

void RingTable::release(int seat) {
    kept[size_t(seat)] = nullptr;
    broadcast({{"ID", "IPSeatOpen"}, {"Seat", seat}});
}

std::string_view RingTable::refusal(const Player& player, int seat) const {
    if (kept[size_t(seat)] && kept[size_t(seat)] != &player)
        return "This seat is kept for somebody who has waited for it.";
    return seatToRejoin(player) < 0 ? "" : "You have a seat already.";
}

void RingTable::onSeatChanged(int seat) {
    CashTable::onSeatChanged(seat);
    const Player* const player = seats[size_t(seat)].player;
    if (!player) return;
    places[size_t(seat)].owesBig = true;
    kept[size_t(seat)] = nullptr;
    forgo(*player);
    for (int other = 0; other < seatCount(); ++other)
        if (other != seat && seats[size_t(other)].player == player) standUp(other);
    places[size_t(seat)].since = house->now();
    house->after(TO_BUY_IN, this, [this, seat, player, since = house->now()] {
        const bool isSame = seats[size_t(seat)].player == player && places[size_t(seat)].since == since;
        if (isSame && !seats[size_t(seat)].isPlaying) standUp(seat);
    });
}

void RingTable::onReady(Guest& guest, int seat) {
    offerToPost(seat);
    CashTable::onReady(guest, seat);
}

void RingTable::onLeave(int seat) {
    CashTable::onLeave(seat);
    // The base class may have cancelled the hand.
    if (!hand) askedSeat = PokerHand::NOBODY;
}

void RingTable::sitOut(int seat) {
    CashTable::sitOut(seat);
    Place& place = places[size_t(seat)];
    place.outSince = house->now();
    house->after(GIVEN_UP, this, [this, seat, since = place.outSince, player = seats[size_t(seat)].player] {
        const Place& now = places[size_t(seat)];
        if (seats[size_t(seat)].player == player && now.isOut && now.outSince == since && !isHere(seat)) standUp(seat);
    });
}

void RingTable::sitIn(int seat) {
    if (seats[size_t(seat)].chips == 0)
        return tell(
            seat, {{"ID", "IPChat"}, {"Type", 1}, {"Text", "You cannot sit in without chips."}, {"Source", "Dealer"}});
    CashTable::sitIn(seat);
    offerToPost(seat);
}

// ---------------------------------------------------------------- blinds

void RingTable::collectBlinds() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        Place& place = places[size_t(seat)];
        place.waits = place.waits || place.choice == WAIT_FOR_BIG_BLIND;
        if (!(*hand)[seat].isIn || !place.owesBlinds() || !place.waits || seat == hand->bigBlind()) continue;
        hand->drop(seat);
        // The blinds may have moved to other players: check all seats again.
        seat = -1;
    }
    askNext();
}

void RingTable::askNext() {
    askedSeat = PokerHand::NOBODY;
    if (hand->count() < 2) return callOff();
    std::vector<std::pair<int, Blind>> due{{hand->smallBlind(), SMALL}, {hand->bigBlind(), BIG}};
    for (int seat = 0; seat < seatCount(); ++seat)
        if ((*hand)[seat].isIn && places[size_t(seat)].owesBlinds()) due.emplace_back(seat, OTHER);
    for (const auto& [seat, blind] : due) {
        if ((*hand)[seat].total > 0) continue;
        askedSeat = seat;
        askedBlind = blind;
        if (paysUnasked(seat, blind)) return answerBlind(true);
        if (!isHere(seat)) return answerBlind(false);
        tell(seat, blindQuestion());
        return course.after(TO_PAY, [this] { answerBlind(false); });
    }
    noteDebts();
    deal();
}

void RingTable::noteDebts() {
    const int small = hand->smallBlind(), big = hand->bigBlind();
    const auto hasPassed = [this](int seat, int from, int to) {
        const auto distance = [&](int end) { return (end - from + seatCount()) % seatCount(); };
        return from != PokerHand::NOBODY && seat != from && distance(seat) < distance(to);
    };
    for (int seat = 0; seat < seatCount(); ++seat) {
        Place& place = places[size_t(seat)];
        if ((*hand)[seat].isIn) {
            place.owesBig = place.owesSmall = place.waits = false;
        } else if (seats[size_t(seat)].isPlaying) {
            place.owesBig |= hasPassed(seat, lastBig, big);
            place.owesSmall |= hasPassed(seat, lastSmall, small);
        }
    }
    lastSmall = small;
    lastBig = big;
}

bool RingTable::paysUnasked(int seat, Blind blind) const {
    const Place& place = places[size_t(seat)];
    return regularIn(seat) || (blind == OTHER ? place.choice == POST_NEXT_HAND : place.paysBlinds);
}

Chips RingTable::dueOf(int seat, Blind blind) const {
    const Place& place = places[size_t(seat)];
    if (blind != OTHER) return blind == SMALL ? stakes.small : stakes.big;
    return (place.owesBig ? stakes.big : 0) + (place.owesSmall ? stakes.small : 0);
}

object RingTable::blindQuestion() const {
    return {{"ID", "IPPostBlindReq"},
            {"Amount", money(dueOf(askedSeat, askedBlind))},
            {"Type", int(askedBlind)},
            {"Timeout", int64_t(TO_PAY)}};
}

void RingTable::answerBlind(bool isPaid) {
    if (askedSeat == PokerHand::NOBODY) return;
    const int seat = std::exchange(askedSeat, PokerHand::NOBODY);
    course.clear();
    if (isPaid) {
        if (askedBlind == OTHER)
            postMissed(seat);
        else
            postBlind(seat, dueOf(seat, askedBlind), askedBlind);
        return askNext();
    }
    if (askedBlind == OTHER) {
        places[size_t(seat)].waits = true;
        hand->drop(seat);
        return askNext();
    }
    // The player sits out, and the others start a new hand.
    sitOut(seat);
    callOff();
}

/// The big blind counts as a bet. The small blind is dead money in the pot.
void RingTable::postMissed(int seat) {
    const Place& place = places[size_t(seat)];
    const Chips dead = place.owesSmall ? hand->postDead(seat, stakes.small) : 0;
    postBlind(seat, place.owesBig ? stakes.big : 0, OTHER);
    if (dead == 0) return;
    const std::string line = nameOf(seat) + " posts a dead blind of " + toText(dead) + ".";
    record.add(line);
    // Apps recognise this text and leave the bets in place when the pot changes.
    say(line);
    tellPots();
}

/// A player who joins during a hand can already choose how to enter the next one.
void RingTable::offerToPost(int seat) {
    if (hand && places[size_t(seat)].owesBlinds() && !(*hand)[seat].isIn) tell(seat, newcomersTicks(seat));
}

object RingTable::newcomersTicks(int seat) const {
    const Chips due = dueOf(seat, OTHER);
    const auto option = [&](int tick) {
        return object{{"Type", tick}, {"Amount1", money(due)}, {"Amount2", money(0)}, {"Disabled", false}};
    };
    return {{"ID", "IPInTurnOptions"},
            {"Options", {item("Option", option(POST_NEXT_HAND)), item("Option", option(WAIT_FOR_BIG_BLIND))}},
            {"Default", option(places[size_t(seat)].choice)}};
}

void RingTable::afterShow(Guest& guest) {
    CashTable::afterShow(guest);
    const int seat = seatToRejoin(*guest.player);
    if (seat < 0) return;
    if (seat == askedSeat)
        guest.send(blindQuestion());
    else
        offerToPost(seat);
}

// ---------------------------------------------------------------- messages from players

void RingTable::onOrder(int seat, std::string_view id, const object& message) {
    Place& place = places[size_t(seat)];
    if (id == "IPPostBlindAck") {
        if (seat == askedSeat) answerBlind(flagIn(message, "Accept"));
    } else if (id == "IPAutoJoin") {
        place.waits = numberIn(message, "Mode") == WITH_BIG_BLIND;
        if (seat == askedSeat && place.waits) return answerBlind(false);
        if (place.isOut) sitIn(seat);
    } else {
        CashTable::onOrder(seat, id, message);
    }
}

}  // namespace localserver
