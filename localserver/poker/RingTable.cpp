/*
 * Runs a cash table that people can join and leave between and during hands, with simulated
 * players filling some of the seats. Timers started in `onOpen` vary the number of simulated
 * players and free the seats of absent people, while `onBreak` settles everything that had to wait
 * for the end of a hand. Before each deal, `collectBlinds` drops newcomers who wait, and
 * `requestNextBlind` and `answerBlind` then call each other until no blind is due. `askedSeat`
 * holds the one open question between these calls. The waiting list leads to entries in
 * `reserved`, which keep seats from everybody else, simulated players included.
 */
#include "localserver/poker/RingTable.h"

#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::object;

namespace {

/// In seconds.
constexpr double BLIND_SECONDS = 10, BUY_IN_SECONDS = 45, RESERVED_SECONDS = 60, BOT_COUNT_INTERVAL = 90,
                 ABSENCE_INTERVAL = 60;
// Counted in checks that are ABSENCE_INTERVAL apart. The first check comes up to 60 seconds after
// the connection is lost, so the fifth frees the seat after four to five minutes.
constexpr int MAX_ABSENCES = 5;
/// In big blinds.
constexpr int MIN_BUY_IN = 20, DEFAULT_BUY_IN = 50, MAX_BUY_IN = 100;
/// Options for players who owe a blind. The values are those of the protocol.
constexpr int POST_NEXT_HAND = 16, WAIT_FOR_BIG_BLIND = 17;
// The "Mode" of `IPAutoJoin` that means waiting. Any other mode is taken as the wish to play on.
constexpr int WITH_BIG_BLIND = 1;

}  // namespace

// The buy-in limits are converted from big blinds to chips: a big blind of 100'00 gives 2'000'00
// to 10'000'00, and 5'000'00 by default.
RingTable::RingTable(const RingFormat& format)
    : CashTable(format.title, format.stakes, format.seats,
                {MIN_BUY_IN * format.stakes.big, MAX_BUY_IN * format.stakes.big, DEFAULT_BUY_IN * format.stakes.big}),
      usualBotCount(format.botCount),
      botCount(format.botCount),
      reserved(size_t(format.seats)) {}

// ---------------------------------------------------------------- simulated players

void RingTable::onOpen() {
    // Each call seats one simulated player at most, hence the loop.
    for (int i = 0; i < botCount; ++i) adjustBotCount();
    house->after(BOT_COUNT_INTERVAL, this, [this] { varyBotCount(); });
    house->after(ABSENCE_INTERVAL, this, [this] { removeAbsentPlayers(); });
}

// During a hand this only stores the number, and `onBreak` then approaches it by one player per
// break. Without a hand, one call per seat is enough to get from any number to any other.
void RingTable::setBotCount(int count) {
    botCount = count;
    isBotCountFixed = true;
    if (hand) return;
    for (int i = 0; i < seatCount(); ++i) adjustBotCount();
}

/// Alternates between the usual number of simulated players and one fewer.
void RingTable::varyBotCount() {
    // The condition counts as 0 or 1. With a usual number of 6 the count goes 6, 5, 6, 5; with 1
    // it stays at 1, so that the table doesn't lose its only simulated player.
    if (!isBotCountFixed) botCount = usualBotCount - (botCount == usualBotCount && usualBotCount > 1);
    if (!hand) adjustBotCount();
    house->after(BOT_COUNT_INTERVAL, this, [this] { varyBotCount(); });
}

// Makes one change at most: removes a simulated player if there are too many, or seats one if
// there are too few. Callers that need a bigger change must repeat the call.
void RingTable::adjustBotCount() {
    std::vector<int> taken;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (botIn(seat)) taken.push_back(seat);
    std::vector<int> free = freeSeats();
    // Somebody new between the button and the big blind would make the next players post the same blinds again.
    if (!isIdle()) std::erase_if(free, [this](int seat) { return isBetween(button, seat, lastBig); });
    // The list must not be empty, because `size() - 1` would wrap around.
    const auto any = [this](const std::vector<int>& list) {
        return list[std::uniform_int_distribution<size_t>(0, list.size() - 1)(chance)];
    };
    if (int(taken.size()) > botCount) return removeBot(any(taken));
    // Don't take a seat while a connected player may be about to choose one.
    const bool isWanted =
        std::ranges::any_of(connectedClients(), [this](const Client* client) { return seatOf(*client->player) < 0; });
    // The stack is a whole number of big blinds from 20 to 100. People on the waiting list have
    // priority over simulated players for a free seat.
    if (int(taken.size()) < botCount && !free.empty() && !isWanted && waiting.empty())
        seatBot(any(free), std::uniform_int_distribution<Chips>(MIN_BUY_IN, MAX_BUY_IN)(chance) * stakes.big);
}

// The player is remembered first, because the entry in `bots` is found by the player's address.
// The entry goes last, when the seat no longer needs it.
void RingTable::removeBot(int seat) {
    const Player* const player = seats[size_t(seat)].player;
    standUp(seat);
    bots.remove_if([&](const Bot& bot) { return &bot.player == player; });
}

// Carries out what was put off during the hand. The seat is read again after `standUp`, so that a
// player who has just left isn't made to sit out as well. Without chips, simulated players leave
// for good, but people keep their seat and can buy more.
double RingTable::onBreak() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        const Place& place = places[size_t(seat)];
        if (place.leavesNext) standUp(seat);
        if (!seats[size_t(seat)].isPlaying || place.sitsOut) continue;
        const bool isBroke = seats[size_t(seat)].chips == 0;
        if (isBroke && botIn(seat))
            removeBot(seat);
        else if (isBroke || place.isInactive || place.sitsOutNext)
            sitOut(seat);
    }
    // Comes after the loop, so that a seat which has just become free can be filled in the same
    // break.
    adjustBotCount();
    return 0;
}

// ---------------------------------------------------------------- seats

std::vector<int> RingTable::freeSeats() const {
    std::vector<int> free;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (!seats[size_t(seat)].player && !reserved[size_t(seat)]) free.push_back(seat);
    return free;
}

// Only the connection at the moment of the check counts, and one successful check starts the count
// again from 0.
void RingTable::removeAbsentPlayers() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!seats[size_t(seat)].player || botIn(seat)) continue;
        int& absences = places[size_t(seat)].absences;
        absences = isConnected(seat) ? 0 : absences + 1;
        if (absences == MAX_ABSENCES) standUp(seat);
    }
    house->after(ABSENCE_INTERVAL, this, [this] { removeAbsentPlayers(); });
}

// A player who is already on the list keeps the old position, and a seated player isn't added.
void RingTable::joinWaitingList(Player& player) {
    if (waitingPosition(player) == 0 && seatOf(player) < 0) waiting.push_back(&player);
}

// Gives up both the place on the list and a seat that is already reserved, since `reserveSeat` has
// taken its player off the list.
void RingTable::leaveWaitingList(const Player& player) {
    std::erase(waiting, &player);
    if (const auto seat = std::ranges::find(reserved, &player); seat != reserved.end())
        release(int(seat - reserved.begin()));
}

int RingTable::waitingPosition(const Player& player) const {
    const auto place = std::ranges::find(waiting, &player);
    return place == waiting.end() ? 0 : 1 + int(place - waiting.begin());
}

bool RingTable::reserveSeat(const Player& player) {
    // The app repeats the request if the reply was lost.
    if (std::ranges::find(reserved, &player) != reserved.end()) return true;
    const std::vector<int> free = freeSeats();
    // With two free seats, the players in positions 1 and 2 can each reserve one, in either order.
    // Position 3 is refused until a third seat is free.
    const int place = waitingPosition(player);
    // Players further up the list get the first free seats.
    if (place == 0 || int(free.size()) < place) return false;
    std::erase(waiting, &player);
    const int seat = free.back();
    reserved[size_t(seat)] = &player;
    broadcast({{"ID", "IPSeatReserved"}, {"Seat", seat}, {"Name", player.name}}, &player);
    // The seat may have been taken or released in the meantime, and may even be reserved for
    // somebody else. The timer therefore compares the player before it releases the seat.
    house->after(RESERVED_SECONDS, this, [this, seat, whom = &player] {
        if (reserved[size_t(seat)] == whom) release(seat);
    });
    return true;
}

void RingTable::release(int seat) {
    reserved[size_t(seat)] = nullptr;
    broadcast({{"ID", "IPSeatOpen"}, {"Seat", seat}});
}

// An empty text means that there is no objection. A reserved seat is open only to the player it is
// kept for.
std::string_view RingTable::refusal(const Player& player, int seat) const {
    const bool isFree = !reserved[size_t(seat)] || reserved[size_t(seat)] == &player;
    return isFree ? "" : "This seat is kept for somebody who has waited for it.";
}

void RingTable::onSeatChanged(int seat) {
    CashTable::onSeatChanged(seat);
    const Player* const player = seats[size_t(seat)].player;
    if (!player) return;
    // A newcomer starts with a debt of one big blind, which `postMissed` collects or which ends
    // when the big blind reaches the seat.
    places[size_t(seat)].owesBig = true;
    // Cleared before `leaveWaitingList`, which would otherwise find this reservation and announce
    // the seat as open while somebody is sitting down.
    reserved[size_t(seat)] = nullptr;
    leaveWaitingList(*player);
    // A player can have only one seat at this table, so the new one replaces the old.
    for (int other = 0; other < seatCount(); ++other)
        if (other != seat && seats[size_t(other)].player == player) standUp(other);
    // This time identifies the stay. If the player leaves and takes the same seat again within 45
    // seconds, the older timer sees another time and does nothing.
    places[size_t(seat)].since = house->now();
    house->after(BUY_IN_SECONDS, this, [this, seat, player, since = house->now()] {
        const bool isSame = seats[size_t(seat)].player == player && places[size_t(seat)].since == since;
        if (isSame && !seats[size_t(seat)].isPlaying) standUp(seat);
    });
}

void RingTable::onReady(Client& client, int seat) {
    offerToPost(seat);
    CashTable::onReady(client, seat);
}

/// Players who can still win the hand without acting keep the seat until it is over.
void RingTable::giveUpSeat(int seat) {
    if (awaitsResult(seat))
        places[size_t(seat)].leavesNext = true;
    else
        standUp(seat);
}

// An open blind question belongs to the current hand. Without a hand, a late answer must find
// `NOBODY`, or `answerBlind` would work on a hand that doesn't exist.
void RingTable::onLeave(int seat) {
    CashTable::onLeave(seat);
    // The base class may have cancelled the hand.
    if (!hand) askedSeat = PokerHand::NOBODY;
}

void RingTable::sitIn(int seat) {
    if (seats[size_t(seat)].chips == 0)
        return sendToSeat(
            seat, {{"ID", "IPChat"}, {"Type", 1}, {"Text", "You cannot sit in without chips."}, {"Source", "Dealer"}});
    // The offer comes after this, because `canPostLater` refuses a seat that is still marked as
    // sitting out.
    CashTable::sitIn(seat);
    offerToPost(seat);
}

// ---------------------------------------------------------------- blinds

void RingTable::collectBlinds() {
    // Drops everybody who owes a blind and has chosen to wait, except in the big blind itself,
    // where the wait is over.
    for (int seat = 0; seat < seatCount(); ++seat) {
        const Place& place = places[size_t(seat)];
        const bool waits = place.owesBlinds() && place.preselected == WAIT_FOR_BIG_BLIND;
        // If a player has left, the big blind may skip a newcomer who waits for it. The newcomer then starts in the
        // small blind instead of waiting for another round of the table.
        const bool isSkipped = seat == hand->smallBlind() && seat == hand->after(lastBig);
        if (!(*hand)[seat].isIn || !waits || seat == hand->bigBlind() || isSkipped) continue;
        // Each restart follows a drop, so the loop ends when nobody is left to drop.
        hand->drop(seat);
        // The blinds may have moved to other players: check all seats again.
        seat = -1;
    }
    requestNextBlind();
}

// Starts from the beginning after each answer, because a drop can move the blinds. Seats that have
// already put chips in are skipped.
void RingTable::requestNextBlind() {
    askedSeat = PokerHand::NOBODY;
    if (hand->count() < 2) return cancelHand();
    // The small blind comes first, then the big blind, then the debts. A newcomer in the big blind
    // is listed twice, as BIG and as OTHER, but pays once: after the first payment `total` is
    // above 0.
    std::vector<std::pair<int, Blind>> due{{hand->smallBlind(), SMALL}, {hand->bigBlind(), BIG}};
    for (int seat = 0; seat < seatCount(); ++seat)
        if ((*hand)[seat].isIn && places[size_t(seat)].owesBlinds()) due.emplace_back(seat, OTHER);
    for (const auto& [seat, blind] : due) {
        if ((*hand)[seat].total > 0) continue;
        askedSeat = seat;
        askedBlind = blind;
        if (paysAutomatically(seat, blind)) return answerBlind(true);
        // There is nobody to ask, so the table doesn't wait for the timeout.
        if (!isConnected(seat)) return answerBlind(false);
        sendToSeat(seat, blindQuestion());
        return nextStep.after(BLIND_SECONDS, [this] { answerBlind(false); });
    }
    // Reached only when every blind due has been paid.
    updateMissedBlinds();
    deal();
}

// Compares clockwise distances from `from`; both ends are excluded. At nine seats, from 7 to 2 is
// a distance of 4: seat 0 has distance 2 and lies between, seat 5 has distance 7 and doesn't.
bool RingTable::isBetween(int from, int seat, int to) const {
    const auto distance = [&](int end) { return (end - from + seatCount()) % seatCount(); };
    if (from == PokerHand::NOBODY || to == PokerHand::NOBODY) return false;
    return seat != from && distance(seat) < distance(to);
}

void RingTable::updateMissedBlinds() {
    const int small = hand->smallBlind(), big = hand->bigBlind();
    for (int seat = 0; seat < seatCount(); ++seat) {
        Place& place = places[size_t(seat)];
        if ((*hand)[seat].isIn) {
            place.owesBig = place.owesSmall = false;
        } else if (seats[size_t(seat)].isPlaying) {
            // If the big blind moves from seat 3 to seat 5, a player in seat 4 who isn't in the
            // hand has missed it. `|=` keeps debts from earlier hands.
            place.owesBig |= isBetween(lastBig, seat, big);
            place.owesSmall |= isBetween(lastSmall, seat, small);
        }
    }
    // Stored last, because the loop compares the old positions with the new ones.
    lastSmall = small;
    lastBig = big;
}

bool RingTable::paysAutomatically(int seat, Blind blind) const {
    const Place& place = places[size_t(seat)];
    return botIn(seat) || (blind == OTHER ? place.preselected == POST_NEXT_HAND : place.paysBlinds);
}

Chips RingTable::blindAmount(int seat, Blind blind) const {
    const Place& place = places[size_t(seat)];
    if (blind != OTHER) return blind == SMALL ? stakes.small : stakes.big;
    // At 50'00/100'00, a player who has missed both owes 150'00.
    return (place.owesBig ? stakes.big : 0) + (place.owesSmall ? stakes.small : 0);
}

object RingTable::blindQuestion() const {
    return {{"ID", "IPPostBlindReq"},
            {"Amount", money(blindAmount(askedSeat, askedBlind))},
            {"Type", int(askedBlind)},
            {"Timeout", int64_t(BLIND_SECONDS)}};
}

void RingTable::answerBlind(bool isPaid) {
    // An answer that arrives after the timeout, or twice, finds no open question and is ignored.
    if (askedSeat == PokerHand::NOBODY) return;
    const int seat = std::exchange(askedSeat, PokerHand::NOBODY);
    nextStep.clear();
    if (isPaid) {
        if (askedBlind == OTHER)
            postMissed(seat);
        else
            postBlind(seat, blindAmount(seat, askedBlind), askedBlind);
        return requestNextBlind();
    }
    if (askedBlind == OTHER) {
        // From now on `collectBlinds` drops this player without asking, until the big blind
        // arrives or the player chooses otherwise.
        places[size_t(seat)].preselected = WAIT_FOR_BIG_BLIND;
        hand->drop(seat);
        // This also closes the question if the player hasn't answered it.
        offerToPost(seat);
        return requestNextBlind();
    }
    // The player sits out, and the others start a new hand.
    sitOut(seat);
    cancelHand();
}

/// The big blind counts as a bet. The small blind is dead money in the pot.
void RingTable::postMissed(int seat) {
    const Place& place = places[size_t(seat)];
    const Chips dead = place.owesSmall ? hand->postDeadBlind(seat, stakes.small) : 0;
    // Also called with 0 if only the small blind is owed.
    postBlind(seat, place.owesBig ? stakes.big : 0, OTHER);
    if (dead == 0) return;
    const std::string line = nameOf(seat) + " posts a dead blind of " + toText(dead) + ".";
    history.add(line);
    // Apps recognise this text and leave the bets in place when the pot changes.
    sendChat(line);
    sendPots();
}

/// A player who joins during a hand can already choose how to enter the next one.
void RingTable::offerToPost(int seat) {
    if (hand && canPostLater(seat)) sendToSeat(seat, blindOptions(seat));
}

bool RingTable::canPostLater(int seat) const {
    const Place& place = places[size_t(seat)];
    const bool isIn = hand && (*hand)[seat].isIn;
    return seats[size_t(seat)].isPlaying && place.owesBlinds() && !place.sitsOut && !isIn;
}

object RingTable::blindOptions(int seat) const {
    const Chips due = blindAmount(seat, OTHER);
    const auto option = [&](int type) {
        return object{{"Type", type}, {"Amount1", money(due)}, {"Amount2", money(0)}, {"Disabled", false}};
    };
    return {{"ID", "IPInTurnOptions"},
            {"Options", {item("Option", option(POST_NEXT_HAND)), item("Option", option(WAIT_FOR_BIG_BLIND))}},
            {"Default", option(places[size_t(seat)].preselected)}};
}

void RingTable::afterShow(Client& client) {
    CashTable::afterShow(client);
    const int seat = seatToRejoin(*client.player);
    if (seat < 0) return;
    // Whoever returns before the hand is over keeps the seat that `giveUpSeat` had marked for
    // leaving.
    places[size_t(seat)].leavesNext = false;
    if (seat == askedSeat)
        client.send(blindQuestion());
    else if (canPostLater(seat))
        client.send(blindOptions(seat));
}

// ---------------------------------------------------------------- messages from players

void RingTable::onPlayerMessage(int seat, std::string_view id, const object& message) {
    Place& place = places[size_t(seat)];
    if (id == "IPPostBlindAck") {
        if (seat == askedSeat) answerBlind(flagIn(message, "Accept"));
    } else if (id == "IPAutoJoin") {
        const bool waits = numberIn(message, "Mode") == WITH_BIG_BLIND;
        // WAIT FOR BIG BLIND doesn't cancel SIT OUT.
        if (waits)
            place.preselected = WAIT_FOR_BIG_BLIND;
        else
            place.sitsOutNext = false;
        // Choosing to wait while the question is open counts as refusing to pay.
        if (seat == askedSeat && waits) return answerBlind(false);
        if (place.sitsOut) sitIn(seat);
    } else {
        CashTable::onPlayerMessage(seat, id, message);
    }
}

}  // namespace localserver
