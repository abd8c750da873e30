#include "localserver/GameTable.h"

#include "localserver/House.h"

namespace localserver {

using boost::json::object;

GameTable::~GameTable() {
    if (house) house->cancel(this);
}

void GameTable::open(House& where, int ownNumber) {
    house = &where;
    number = ownNumber;
    onOpen();
}

void GameTable::enter(Guest& guest) {
    guests.insert(&guest);
    guest.table = this;
    guest.send({{"ID", "IPConnectGameAck"}, {"ServerPID", "1"}, {"ProxyPID", "1"}});
    onEnter(guest);
}

void GameTable::onEnter(Guest& guest) { showAll(guest); }

void GameTable::comeBack(Guest& guest) {
    if (!isPlaying(guest)) {
        // This text makes the app join the table again, like a new player.
        guest.send({{"ID", "IPReconnectFail"}, {"Text", "Your connection was re-established. Please take a seat."}});
        return;
    }
    guests.insert(&guest);
    guest.table = this;
    guest.send({{"ID", "IPReconnectAck"}, {"ServerPID", "1"}, {"ProxyPID", 1}});
}

void GameTable::leave(Guest& guest) { guests.erase(&guest); }

void GameTable::receive(Guest& guest, const object& message) {
    const std::string_view id = message.at("ID").as_string();
    if (id == "IPGameStatusQuery") {
        showAll(guest);
        return afterShow(guest);
    }
    if (id == "IPClaimSeatReq") return claimSeat(guest, message);
    if (id == "IPGameJoinReq") return joinGame(guest, message);
    if (id == "IPGameJoinCancel" || id == "IPPlayerLeave") {
        if (const int seat = ownSeat(guest, message); seat >= 0) giveUpSeat(seat);
        return;
    }
    if (id == "IPStandbyOff") {
        // The message may contain any seat number; use the player's own seat.
        const int seat = seatOf(*guest.player);
        if (seat < 0) return;
        ready.insert(guest.player);
        return onReady(guest, seat);
    }
    onMessage(guest, id, message);
}

void GameTable::afterShow(Guest& guest) {
    if (isPlaying(guest) && !ready.contains(guest.player)) guest.send({{"ID", "IPEndHand"}});
}

void GameTable::broadcast(const object& message, const Player* except) {
    for (Guest* guest : guests)
        if (guest->player != except) guest->send(message);
}

void GameTable::broadcast(const std::function<object(const Player&)>& message) {
    for (Guest* guest : guests) guest->send(message(*guest->player));
}

void GameTable::tell(int seat, const object& message) {
    for (Guest* guest : guests)
        if (guest->player == seats.at(size_t(seat)).player) guest->send(message);
}

void GameTable::endHand() {
    ready.clear();
    broadcast({{"ID", "IPEndHand"}});
}

bool GameTable::isHere(int seat) const {
    const Player* const player = seats.at(size_t(seat)).player;
    return std::ranges::any_of(guests, [&](const Guest* guest) { return guest->player == player; });
}

int GameTable::seatOf(const Player& player) const {
    const auto seat = std::ranges::find(seats, &player, &Seat::player);
    return seat == seats.end() ? -1 : int(seat - seats.begin());
}

bool GameTable::isPlaying(const Guest& guest) const {
    return std::ranges::any_of(seats, [&](const Seat& seat) { return seat.isPlaying && seat.player == guest.player; });
}

Chips& GameTable::chips(int number) {
    Seat& seat = seats.at(size_t(number));
    return buyIn.most > 0 ? seat.chips : seat.player->balance;
}

bool GameTable::stake(int seat, Chips amount) {
    if (amount < 0 || amount > chips(seat)) return false;
    chips(seat) -= amount;
    return true;
}

void GameTable::played(int seat, Chips stake, Chips won) { house->played(*seats.at(size_t(seat)).player, stake, won); }

void GameTable::showAll(Guest& guest) {
    guest.send({{"ID", "IPGSBegin"}});
    show(guest);
    guest.send({{"ID", "IPGSEnd"}});
}

int GameTable::ownSeat(const Guest& guest, const object& message) const {
    const auto seat = message.at("Seat").to_number<int64_t>();
    const bool isOwn = seat >= 0 && size_t(seat) < seats.size() && seats[size_t(seat)].player == guest.player;
    return isOwn ? int(seat) : -1;
}

void GameTable::claimSeat(Guest& guest, const object& message) {
    const auto refuse = [&](std::string_view text) {
        guest.send({{"ID", "IPClaimSeatFailV2"}, {"Text", text}, {"NeedLogin", 0}, {"ReasonCode", 0}});
    };
    const auto place = message.at("Seat").to_number<int64_t>();
    if (place < 0 || size_t(place) >= seats.size()) return refuse("There is no such seat at this table.");
    Seat& seat = seats[size_t(place)];
    Player& player = *guest.player;
    if (seat.player && seat.player != &player) return refuse("Somebody else was faster. Please take another seat.");
    // Include the chips that the player left in the seat when the app was closed.
    const Chips balance = player.balance + seat.chips;
    if (!seat.isPlaying) {
        if (balance < buyIn.least) return refuse("You don't have enough chips for this table.");
        if (const auto text = refusal(player, int(place)); !text.empty()) return refuse(text);
    }

    const bool wasFree = !std::exchange(seat.player, &player);
    guest.send({
        {"ID", "IPClaimSeatAckV2"},
        {"Seat", place},
        {"MinChips", toJson(std::min(buyIn.least, balance))},
        {"MaxChips", toJson(std::min(buyIn.most, balance))},
        {"DefaultChips", toJson(std::min(buyIn.usual, balance))},
    });
    if (wasFree) onSeatChanged(int(place));
}

void GameTable::joinGame(Guest& guest, const object& message) {
    const auto refuse = [&](std::string_view text) { guest.send({{"ID", "IPGameJoinFail"}, {"Msg", text}}); };
    const int seat = ownSeat(guest, message);
    if (seat < 0) return refuse("Please take a free seat first.");
    Player& player = *guest.player;
    // A restarted app continues with the chips that are still in the seat.
    const bool isBack = seats[size_t(seat)].isPlaying;
    const auto amount = message.at("Amount").at("amount").to_number<Chips>();
    if (!isBack && (amount < buyIn.least || amount > std::min(buyIn.most, player.balance)))
        return refuse("You can't bring that many chips to this table.");
    guest.send({{"ID", "IPGameJoinAck"}, {"Seat", seat}});
    isBack ? tellWhoSits(seat) : sitDown(seat, player, amount);
}

void GameTable::sitDown(int seat, Player& player, Chips amount) {
    player.balance -= amount;
    seats.at(size_t(seat)) = {&player, true, amount};
    tellWhoSits(seat);
}

void GameTable::tellBalance(const Player& player) {
    const int seat = seatOf(player);
    if (seat >= 0 && seats[size_t(seat)].isPlaying && &chips(seat) == &player.balance) tellWhoSits(seat);
}

void GameTable::tellWhoSits(int seat) {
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
    Player* const player = seat.player;
    if (!player) return;
    const bool wasPlaying = seat.isPlaying;
    if (wasPlaying) onLeave(place);
    ready.erase(player);
    Players::grant(*player, seat.chips);
    seat = {};
    if (wasPlaying) broadcast({{"ID", "IPPlayerLeave"}, {"User", player->name}, {"Seat", place}});
    onSeatChanged(place);
}

}  // namespace localserver
