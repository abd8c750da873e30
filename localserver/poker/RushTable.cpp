/*
 * Gives a player a new table with simulated opponents for every hand, and moves the player on
 * after a fold or at the end of the hand. `moveToNextTable` sends the player away from one table
 * and calls `welcome` on the next. The stack travels only as a number: the chips wait in the
 * balance until `show` puts them on the table. `RushPools` finds or opens the tables, and
 * remembers the stacks of players who sit out under a token for `resume`.
 */
#include "localserver/poker/RushTable.h"

#include "localserver/Games.h"

namespace localserver {

using boost::json::object;

namespace {

constexpr int SEATS = 6;
/// In seconds.
constexpr double ABSENT_SECONDS = 300, PARKED_SECONDS = 900;

}  // namespace

RushTable::RushTable(RushPools& pools, const RushFormat& format)
    : CashTable(format.name, format.stakes, SEATS, {0, RushPools::MAX_BUY_IN * format.stakes.big, 0}),
      format(format),
      pools(pools) {}

bool RushTable::hasPlayers() const {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player && !botIn(seat)) return true;
    return false;
}

// Prepares the table for one visit. The old seats are vacated before `bots` is cleared, because
// they point to the players in it. Seat and button are random, as there is no previous hand from
// which they could move on.
void RushTable::welcome(Player& player, Chips chips, const Counts& counts) {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player) vacate(seat);
    bots.clear();
    std::uniform_int_distribution anySeat(0, SEATS - 1);
    const int own = anySeat(chance);
    button = anySeat(chance);
    // The opponents start with half the maximum, which is 50 big blinds.
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seat != own) seatBot(seat, buyIn.max / 2);
    place(own, player, 0);
    // A message from an earlier visit to this table would otherwise be repeated if the player lost
    // the seat again.
    lastMessages.erase(&player);
    buyInOnArrival = chips;
    places[size_t(own)].since = house->now();
    places[size_t(own)].counts = counts;
    // Frees the seat if the app hasn't arrived or has gone. The time shows whether this is still
    // the same visit, since the table may have been used again for the same player.
    house->after(ABSENT_SECONDS, this, [this, own, whom = &player, since = house->now()] {
        const bool isSame = seats[size_t(own)].player == whom && places[size_t(own)].since == since;
        if (isSame && !isConnected(own)) standUp(own);
    });
}

void RushTable::show(Client& client) {
    Player& player = *client.player;
    if (const int seat = seatOf(player); seat >= 0) {
        // The exchange leaves 0 behind, so that showing the table again doesn't buy in twice. The
        // balance may have shrunk on the way: of 5'000'00 wanted with 3'000'00 left, the seat gets
        // 3'000'00.
        const Chips chips = std::min(std::exchange(buyInOnArrival, 0), player.balance);
        player.balance -= chips;
        seats[size_t(seat)].chips += chips;
    }
    CashTable::show(client);
}

void RushTable::describe(Client& client) const { client.send({{"ID", "IPGSRushInfo"}, {"RushSetID", format.id}}); }

void RushTable::afterShow(Client& client) {
    // If the hand ended while the app was disconnected, continue at the next table.
    const bool isOver = !isIdle() && !hand;
    CashTable::afterShow(client);
    const int seat = seatOf(*client.player);
    if (seat < 0) return onSeatLost(client);
    if (isOver) moveToNextTable(seat);
}

void RushTable::onSeatLost(Client& client) {
    if (const auto last = lastMessages.find(client.player); last != lastMessages.end())
        return client.send(last->second);
    client.send({{"ID", "IPCloseView"},
                 {"Reason", "You lost your seat while you were disconnected. Please join the game again."}});
}

bool RushTable::playsNextHand(int seat) const {
    // A player whose app isn't connected is left out, so no blinds are lost on the way to the
    // table.
    return CashTable::playsNextHand(seat) && (botIn(seat) || isConnected(seat));
}

void RushTable::giveUpSeat(int seat) {
    // The others are simulated players, so nobody has to see the rest of the hand.
    if (awaitsResult(seat)) playToEnd();
    standUp(seat);
}

void RushTable::onHandEnd() {
    CashTable::onHandEnd();
    // Everything is checked again when the timer fires, because the player may have moved on
    // already. A disconnected player is moved by `afterShow` on returning.
    house->after(awardsDuration(), this, [this] {
        for (int seat = 0; seat < seatCount(); ++seat)
            if (seats[size_t(seat)].player && !botIn(seat) && isConnected(seat)) moveToNextTable(seat);
    });
}

void RushTable::onPlayerMessage(int seat, std::string_view id, const object& message) {
    // Any message shows that the player is there. If the mark stayed, `moveToNextTable` would send
    // the player out of the pool.
    places[size_t(seat)].isInactive = false;
    if (id == "IPRushFastFold") {
        // If all others have folded first, the player stays until the pot is paid.
        const bool hasWon = hand && (*hand)[seat].isIn && hand->count() == 1;
        if (!hasWon) moveToNextTable(seat);
        return;
    }
    const bool wantsOut = id == "IPRushSitOut";
    if (wantsOut)
        places[size_t(seat)].sitsOutNext = true;
    else
        CashTable::onPlayerMessage(seat, id, message);
    // A player who has folded doesn't have to wait for the end of the hand.
    const bool isIn = hand && (*hand)[seat].isIn, hasFolded = id == "IPPlayerAction" && hand && !isIn;
    // A player who wants to sit out but is still in the hand finishes it first, and `onHandEnd`
    // then sees `sitsOutNext`.
    if (hasFolded || (wantsOut && !isIn)) moveToNextTable(seat);
}

void RushTable::moveToNextTable(int seat) {
    Player& player = *seats[size_t(seat)].player;
    Place& place = places[size_t(seat)];
    // Stack and statistics are copied before `sendAway` gives up the seat they are stored in.
    const Chips chips = seats[size_t(seat)].chips + place.bought;
    const Counts counts = place.counts;
    sendStatistics(seat);
    // A stack below one big blind can't go on: with a big blind of 100'00, 99'00 leads out of the
    // pool.
    if (place.sitsOutNext || place.isInactive || chips < format.stakes.big)
        return sendAway(seat, {{"ID", "IPRushSitOutAck"},
                               {"CustID", player.id},
                               {"GameSession", pools.park(player, format, chips, counts)},
                               {"Reason", "NextHand"},
                               {"Timeout", int64_t(PARKED_SECONDS)}});
    // This can't return the current table, because the player still sits here and it doesn't count
    // as free.
    RushTable& next = pools.findOrOpenTable(format);
    sendAway(seat, next.moveMessage(player, "", 0));
    next.welcome(player, chips, counts);
}

void RushTable::sendAway(int seat, object message) {
    // Sending and storing both need the player in the seat, so `standUp` comes last.
    sendToSeat(seat, message);
    lastMessages[seats[size_t(seat)].player] = std::move(message);
    standUp(seat);
}

// ---------------------------------------------------------------- pools

RushTable& RushPools::findOrOpenTable(const RushFormat& format) {
    // Formats are compared by address, so callers must pass the element of RUSH_FORMATS and not a
    // copy.
    for (RushTable* const table : tables)
        if (&table->format == &format && table->isFree()) return *table;
    auto table = std::make_unique<RushTable>(*this, format);
    // The plain pointer is taken before ownership moves to the house. Nothing here removes it from
    // the list again, so the table must stay open as long as the pool is used.
    tables.push_back(table.get());
    house.tables.open(std::move(table), HOLDEM);
    return *tables.back();
}

RushTable* RushPools::tableOf(const Player& player) const {
    const auto table =
        std::ranges::find_if(tables, [&](const RushTable* one) { return one->seatToRejoin(player) >= 0; });
    return table == tables.end() ? nullptr : *table;
}

RushPools::Place RushPools::enter(Player& player, int id, Chips amount) {
    const auto format = std::ranges::find(RUSH_FORMATS, id, &RushFormat::id);
    if (format == RUSH_FORMATS.end()) return {"FAILURE", "This game is not open at the moment."};
    // The app may have closed the last table, but its messages to that table can arrive later than this request.
    if (RushTable* const last = tableOf(player)) last->removePlayer(player);
    const Chips big = format->stakes.big;
    // With a big blind of 100'00, anything outside 2'000'00 to 10'000'00 becomes 5'000'00.
    // `resume` passes 0 to get this default.
    if (amount < MIN_BUY_IN * big || amount > MAX_BUY_IN * big) amount = DEFAULT_BUY_IN * big;
    // Checked after the player has left the last table, when the chips from there are back in the
    // balance.
    if (player.balance < amount) return {"INSUFFICIENT_FUNDS", "You don't have enough chips for this game."};
    RushTable& table = findOrOpenTable(*format);
    table.welcome(player, amount);
    return {"SUCCESS", "", table.id()};
}

std::string RushPools::park(Player& player, const RushFormat& format, Chips chips, const RushTable::Counts& counts) {
    const std::string session = Players::newToken();
    parked[session] = {&player, &format, chips, counts};
    house.after(PARKED_SECONDS, this, [this, session] { parked.erase(session); });
    return session;
}

std::pair<Player*, RushPools::Place> RushPools::resume(std::string_view session) {
    // The entry stays until its timer removes it, so a repeated request still finds it.
    const auto one = parked.find(session);
    if (one == parked.end()) return {nullptr, {"FAILURE", "This session is over."}};
    const auto& [player, format, chips, counts] = one->second;
    // The app repeats the request if the reply was lost.
    if (RushTable* const last = tableOf(*player)) {
        if (last->isPresent(*player)) return {nullptr, {"FAILURE", "You have returned already."}};
        last->removePlayer(*player);
    }
    // The parked stack is only a number, and the chips may have been spent elsewhere. A parked
    // 8'000'00 with a balance of 6'000'00 leads to a new default buy-in.
    if (chips < format->stakes.big || chips > player->balance) return {player, enter(*player, format->id, 0)};
    RushTable& table = findOrOpenTable(*format);
    table.welcome(*player, chips, counts);
    return {player, {"SUCCESS", "", table.id()}};
}

int RushPools::playerCount(const RushFormat& format) const {
    // The number of simulated players that is shown in addition to the real ones.
    constexpr int BOT_COUNT = 40;
    // Counts tables instead of people, since `welcome` seats one person per table. Two occupied
    // tables give 42.
    return BOT_COUNT + int(std::ranges::count_if(tables, [&](const RushTable* table) {
               return &table->format == &format && table->hasPlayers();
           }));
}

}  // namespace localserver
