#include "localserver/GameTable.h"

namespace localserver {

using boost::json::object;

void GameTable::enter(Guest& guest) {
    guests.insert(&guest);
    guest.table = this;
    guest.send({{"ID", "IPConnectGameAck"}, {"ServerPID", "1"}, {"ProxyPID", "1"}});
    onEnter(guest);
    showAll(guest);
}

void GameTable::comeBack(Guest& guest) {
    if (!isPlaying(guest)) {
        // By this word the app knows that it may enter anew.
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
        if (isPlaying(guest)) afterShow(guest);
        return;
    }
    if (id == "IPClaimSeatReq") return claimSeat(guest, message);
    if (id == "IPGameJoinReq") return joinGame(guest, message);
    if (id == "IPGameJoinCancel" || id == "IPPlayerLeave") return freeSeat(guest, message);
    if (id == "IPStandbyOff") {
        if (!seatOf(guest, message)) return;
        ready.insert(guest.player);
        return onReady(guest, message.at("Seat").to_number<int>());
    }
    onMessage(guest, id, message);
}

void GameTable::afterShow(Guest& guest) {
    if (!ready.contains(guest.player)) guest.send({{"ID", "IPEndHand"}});
}

void GameTable::broadcast(const object& message) {
    for (Guest* guest : guests) guest->send(message);
}

void GameTable::endHand() {
    ready.clear();
    broadcast({{"ID", "IPEndHand"}});
}

bool GameTable::isPlaying(const Guest& guest) const {
    return std::ranges::any_of(seats, [&](const Seat& seat) { return seat.isPlaying && seat.player == guest.player; });
}

Chips& GameTable::chips(int number) {
    Seat& seat = seats.at(size_t(number));
    return buyIn.most > 0 ? seat.chips : seat.player->balance;
}

bool GameTable::stake(int seat, Chips amount) {
    if (amount > chips(seat)) return false;
    chips(seat) -= amount;
    return true;
}

void GameTable::pay(int seat, Chips amount, Chips stake) {
    Player& player = *seats.at(size_t(seat)).player;
    chips(seat) += amount;
    player.mostChips = std::max(player.mostChips, player.balance);
    if (amount <= stake) return;
    player.biggestWin = std::max(player.biggestWin, amount - stake);
    ++player.wins;
}

void GameTable::showAll(Guest& guest) {
    guest.send({{"ID", "IPGSBegin"}});
    show(guest);
    guest.send({{"ID", "IPGSEnd"}});
}

GameTable::Seat* GameTable::seatOf(const Guest& guest, const object& message) {
    const auto number = message.at("Seat").to_number<int64_t>();
    if (number < 0 || size_t(number) >= seats.size()) return nullptr;
    Seat& seat = seats[size_t(number)];
    return seat.player == guest.player ? &seat : nullptr;
}

void GameTable::claimSeat(Guest& guest, const object& message) {
    const auto refuse = [&](std::string_view text) {
        guest.send({{"ID", "IPClaimSeatFailV2"}, {"Text", text}, {"NeedLogin", 0}, {"ReasonCode", 0}});
    };
    const auto number = message.at("Seat").to_number<int64_t>();
    if (number < 0 || size_t(number) >= seats.size()) return refuse("There is no such seat at this table.");
    Seat& seat = seats[size_t(number)];
    if (seat.player && seat.player != guest.player)
        return refuse("Somebody else was faster. Please take another seat.");
    const Chips balance = guest.player->balance;
    if (balance < buyIn.least) return refuse("You don't have enough chips for this table.");

    seat.player = guest.player;
    guest.send({
        {"ID", "IPClaimSeatAckV2"},
        {"Seat", number},
        {"MinChips", toJson(buyIn.least)},
        {"MaxChips", toJson(std::min(buyIn.most, balance))},
        {"DefaultChips", toJson(std::min(buyIn.usual, balance))},
    });
}

void GameTable::joinGame(Guest& guest, const object& message) {
    const auto refuse = [&](std::string_view text) { guest.send({{"ID", "IPGameJoinFail"}, {"Msg", text}}); };
    Seat* const seat = seatOf(guest, message);
    if (!seat) return refuse("Please take a free seat first.");
    Player& player = *guest.player;
    // An app that crashed comes back to the chips that it left there.
    if (seat->isPlaying) return seatPlayer(guest, *seat);
    const auto amount = message.at("Amount").at("amount").to_number<Chips>();
    if (amount < buyIn.least || amount > std::min(buyIn.most, player.balance))
        return refuse("You can't bring that many chips to this table.");

    player.balance -= amount;
    seat->chips = amount;
    seat->isPlaying = true;
    seatPlayer(guest, *seat);
}

void GameTable::seatPlayer(Guest& guest, const Seat& seat) {
    const auto number = int(&seat - seats.data());
    guest.send({{"ID", "IPGameJoinAck"}, {"Seat", number}});
    broadcast({
        {"ID", "IPPlayerEnter"},
        {"Seat", number},
        {"Name", seat.player->name},
        {"AvatarID", seat.player->avatar},
        {"Balance", toJson(chips(number), currency())},
    });
}

void GameTable::freeSeat(Guest& guest, const object& message) {
    Seat* const seat = seatOf(guest, message);
    if (!seat) return;
    ready.erase(guest.player);
    guest.player->balance += seat->chips;
    const bool wasPlaying = seat->isPlaying;
    *seat = {};
    if (wasPlaying) broadcast({{"ID", "IPPlayerLeave"}, {"User", guest.player->name}, {"Seat", seat - seats.data()}});
}

}  // namespace localserver
