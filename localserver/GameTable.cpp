/*
 * Handles what the tables have in common: connections, seats, chips and the messages about them.
 * `receive` answers the shared messages itself and leaves the others to `onMessage`; hooks such as
 * `onEnter`, `onReady` and `onLeave` let a game join in. A player first claims a seat with
 * `claimSeat`, then brings chips with `joinGame`. Connections and seats are separate, so a player
 * whose connection is lost keeps the seat. `ready` holds the players who have reported since the
 * last `endHand`.
 */
#include "localserver/GameTable.h"

#include "localserver/House.h"

namespace localserver {

using boost::json::object;

GameTable::~GameTable() {
    // Null if the table was never opened. Otherwise the house must drop what it holds for this
    // table before the pointer becomes invalid.
    if (house) house->cancel(this);
}

void GameTable::open(House& where, int ownNumber) {
    // Set before `onOpen`, so that the hook can already use the house.
    house = &where;
    number = ownNumber;
    onOpen();
}

void GameTable::enter(Client& client) {
    connect(client);
    client.send({{"ID", "IPConnectGameAck"}, {"ServerPID", "1"}, {"ProxyPID", "1"}});
    onEnter(client);
}

void GameTable::onEnter(Client& client) { showAll(client); }

void GameTable::reconnect(Client& client) {
    // Without a seat in play, the client isn't connected to the table at all and only gets the
    // failure message.
    if (!isPlaying(client)) return onSeatLost(client);
    connect(client);
    client.send({{"ID", "IPReconnectAck"}, {"ServerPID", "1"}, {"ProxyPID", 1}});
}

/// The app recognises the word "re-established". After any other text, it would close the table.
void GameTable::onSeatLost(Client& client) {
    client.send({{"ID", "IPReconnectFail"}, {"Text", "Your connection was re-established. Please take a seat."}});
}

void GameTable::connect(Client& client) {
    clients.insert(&client);
    client.table = this;
    // Iterate over a copy, because `leave` removes the connection.
    for (Client* const other : std::set(clients)) {
        // One connection per player: the newest stays, and older ones are removed from the table
        // before they are closed.
        if (other == &client || other->player != client.player) continue;
        leave(*other);
        other->table = nullptr;
        other->disconnect();
    }
}

// Forgets the connection only. The seat and its chips stay, so the player can come back to them.
void GameTable::leave(Client& client) { clients.erase(&client); }

void GameTable::receive(Client& client, const object& message) {
    const std::string_view id = message.at("ID").as_string();
    if (id == "IPGameStatusQuery") {
        showAll(client);
        return afterShow(client);
    }
    if (id == "IPClaimSeatReq") return claimSeat(client, message);
    if (id == "IPGameJoinReq") return joinGame(client, message);
    if (id == "IPGameJoinCancel" || id == "IPPlayerLeave") {
        // A seat that isn't the player's own gives -1, so nobody can free the seat of another
        // player.
        if (const int seat = ownSeat(client, message); seat >= 0) giveUpSeat(seat);
        // The app no longer shows the round whose result a notification could reveal.
        client.player->notificationsDue = 0;
        return;
    }
    if (id == "IPStandbyOff") {
        // The message may contain any seat number; use the player's own seat.
        const int seat = seatOf(*client.player);
        if (seat < 0) return;
        ready.insert(client.player);
        return onReady(client, seat);
    }
    onMessage(client, id, message);
}

void GameTable::afterShow(Client& client) {
    // Tells an app that shows the table anew that it still has to report for the next hand.
    if (isPlaying(client) && !ready.contains(client.player)) client.send({{"ID", "IPEndHand"}});
}

void GameTable::broadcast(const object& message, const Player* except) {
    for (Client* client : clients)
        if (client->player != except) client->send(message);
}

void GameTable::broadcast(const std::function<object(const Player&)>& message) {
    for (Client* client : clients) client->send(message(*client->player));
}

void GameTable::sendToSeat(int seat, const object& message) {
    for (Client* client : clients)
        if (client->player == seats.at(size_t(seat)).player) client->send(message);
}

void GameTable::endHand() {
    // Cleared before the broadcast, so that an IPStandbyOff that follows counts for the next hand.
    ready.clear();
    broadcast({{"ID", "IPEndHand"}});
}

bool GameTable::isConnected(int seat) const {
    const Player* const player = seats.at(size_t(seat)).player;
    return std::ranges::any_of(clients, [&](const Client* client) { return client->player == player; });
}

int GameTable::seatOf(const Player& player) const {
    const auto seat = std::ranges::find(seats, &player, &Seat::player);
    return seat == seats.end() ? -1 : int(seat - seats.begin());
}

bool GameTable::isPlaying(const Client& client) const {
    return std::ranges::any_of(seats, [&](const Seat& seat) { return seat.isPlaying && seat.player == client.player; });
}

// A reference to the chips that the player stakes here. Tables with a buy-in keep them in the
// seat; the others use the player's balance directly, so the seat must not be free.
Chips& GameTable::chips(int number) {
    Seat& seat = seats.at(size_t(number));
    return buyIn.max > 0 ? seat.chips : seat.player->balance;
}

bool GameTable::stake(int seat, Chips amount) {
    // A negative amount would add chips. With 300 chips, a stake of 300 passes and 301 is refused
    // without a change.
    if (amount < 0 || amount > chips(seat)) return false;
    chips(seat) -= amount;
    return true;
}

void GameTable::recordRound(int seat, Chips stake, Chips won) {
    Player& player = *seats.at(size_t(seat)).player;
    // In another currency, a stake of 500 counts as 1, and a stake of 0 stays 0.
    if (currency() == "PLAY") return house->recordRound(player, stake, won);
    // The chips of a tournament aren't play chips, so the round counts with the lowest stake. Only the prize is a win.
    house->recordRound(player, std::min<Chips>(stake, 1), 0);
}

void GameTable::showAll(Client& client) {
    client.send({{"ID", "IPGSBegin"}});
    show(client);
    client.send({{"ID", "IPGSEnd"}});
}

int GameTable::ownSeat(const Client& client, const object& message) const {
    const auto seat = message.at("Seat").to_number<int64_t>();
    // The range is checked before the index is used: seat 7 at a table with five seats gives -1.
    const bool isOwn = seat >= 0 && size_t(seat) < seats.size() && seats[size_t(seat)].player == client.player;
    return isOwn ? int(seat) : -1;
}

void GameTable::claimSeat(Client& client, const object& message) {
    const auto refuse = [&](std::string_view text) {
        client.send({{"ID", "IPClaimSeatFailV2"}, {"Text", text}, {"NeedLogin", 0}, {"ReasonCode", 0}});
    };
    const auto place = message.at("Seat").to_number<int64_t>();
    if (place < 0 || size_t(place) >= seats.size()) return refuse("There is no such seat at this table.");
    Seat& seat = seats[size_t(place)];
    Player& player = *client.player;
    if (seat.player && seat.player != &player) return refuse("Somebody else was faster. Please join the table again.");
    // Include the chips that the player left in the seat when the app was closed.
    const Chips balance = player.balance + seat.chips;
    // A player who is already in the game skips these checks, and may return with less than the
    // minimum.
    if (!seat.isPlaying) {
        if (balance < buyIn.min) return refuse("You don't have enough chips for this table.");
        if (const auto text = refusal(player, int(place)); !text.empty()) return refuse(text);
    }

    // `exchange` returns the previous player. Claiming the same seat again therefore doesn't
    // report a change.
    const bool wasFree = !std::exchange(seat.player, &player);
    client.send({
        {"ID", "IPClaimSeatAckV2"},
        {"Seat", place},
        {"MinChips", toJson(std::min(buyIn.min, balance))},
        {"MaxChips", toJson(std::min(buyIn.max, balance))},
        {"DefaultChips", toJson(std::min(buyIn.standard, balance))},
    });
    if (wasFree) onSeatChanged(int(place));
}

void GameTable::joinGame(Client& client, const object& message) {
    const auto refuse = [&](std::string_view text) { client.send({{"ID", "IPGameJoinFail"}, {"Msg", text}}); };
    const int seat = ownSeat(client, message);
    if (seat < 0) return refuse("Please take a free seat first.");
    Player& player = *client.player;
    // A restarted app continues with the chips that are still in the seat.
    const bool isBack = seats[size_t(seat)].isPlaying;
    const auto amount = message.at("Amount").at("amount").to_number<Chips>();
    // The upper limit is the smaller of the two: with a maximum of 500 and a balance of 300, 301
    // is refused. If minimum and maximum are 0, only 0 passes.
    if (!isBack && (amount < buyIn.min || amount > std::min(buyIn.max, player.balance)))
        return refuse("You can't bring that many chips to this table.");
    client.send({{"ID", "IPGameJoinAck"}, {"Seat", seat}});
    isBack ? announcePlayer(seat) : sitDown(seat, player, amount);
}

// Moves chips without a check, so the caller must have checked the amount: 200 from a balance of
// 1,000 leaves 800 and puts 200 in the seat. Overwrites the whole seat, including chips that it
// still holds.
void GameTable::sitDown(int seat, Player& player, Chips amount) {
    player.balance -= amount;
    seats.at(size_t(seat)) = {&player, true, amount};
    announcePlayer(seat);
}

void GameTable::sendBalance(const Player& player) {
    const int seat = seatOf(player);
    // Compares addresses, not amounts: they are equal only where the table plays directly with the
    // balance. Elsewhere the seat shows its own chips, which a new balance doesn't change.
    if (seat >= 0 && seats[size_t(seat)].isPlaying && &chips(seat) == &player.balance) announcePlayer(seat);
}

void GameTable::removePlayer(const Player& player) {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player == &player) giveUpSeat(seat);
}

void GameTable::close() {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player) giveUpSeat(seat);
}

Chips GameTable::chipsOf(const Player& player) const {
    Chips sum = 0;
    // Goes through all seats, because `seatOf` would find only the player's first one.
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player == &player) sum += chipsInPlay(seat);
    return sum;
}

void GameTable::announcePlayer(int seat) {
    const Player& player = *seats[size_t(seat)].player;
    broadcast({
        {"ID", "IPPlayerEnter"},
        {"Seat", seat},
        {"Name", player.name},
        {"AvatarID", player.avatar},
        {"Balance", toJson(chips(seat), currency())},
    });
}

void GameTable::standUp(int place) {
    Seat& seat = seats.at(size_t(place));
    // Kept in a variable, because the seat is cleared before the message needs the name.
    Player* const player = seat.player;
    if (!player) return;
    const bool wasPlaying = seat.isPlaying;
    // Runs while the seat still has its player and chips, so the game can finish with them. A seat
    // that was only claimed skips this and the broadcast.
    if (wasPlaying) onLeave(place);
    ready.erase(player);
    // The chips must go back to the player before the next line clears the seat, or they would be
    // lost.
    Players::grant(*player, seat.chips);
    seat = {};
    if (wasPlaying) broadcast({{"ID", "IPPlayerLeave"}, {"User", player->name}, {"Seat", place}});
    onSeatChanged(place);
}

}  // namespace localserver
