#include "localserver/Tables.h"

#include "localserver/House.h"

namespace localserver {

using boost::json::object;

namespace {

constexpr int FIRST_NUMBER = 1001;
/// The oldest messages are dropped above this limit, because apps send one every few seconds.
constexpr size_t REMEMBERED_MESSAGES = 10'000;

}  // namespace

int Tables::open(std::unique_ptr<GameTable> table, int type, int number) {
    if (!number) number = tables.empty() ? FIRST_NUMBER : std::max(FIRST_NUMBER, tables.rbegin()->first + 1);
    const auto [opened, isNew] = tables.emplace(number, std::move(table));
    if (!isNew) throw std::invalid_argument("There is a table " + std::to_string(number) + " already");
    types[number] = type;
    opened->second->open(house, number);
    return number;
}

int Tables::openFor(int type, const Player& player) {
    const auto maker = makers.find(type);
    if (maker == makers.end()) return 0;
    const auto [table, isNew] = owned.try_emplace({type, player.id}, 0);
    if (isNew) table->second = open(maker->second(), type);
    return table->second;
}

void Tables::receive(Guest& guest, const object& message) {
    guests.insert(&guest);
    received.push_back(message);
    if (received.size() > REMEMBERED_MESSAGES) received.pop_front();
    if (isSilent) return;

    const std::string_view id = message.at("ID").as_string();
    if (id == "IPPing") return guest.send({{"ID", "IPPingResponse"}, {"Data", message.at("Time")}});
    if (id == "IPPingResponse") return;
    if (id == "IPConnectGameReq" || id == "IPReconnectReqV2") return welcome(guest, message);
    if (id == "IPDisconnect") return guest.hangUp();
    if (!guest.table) throw std::runtime_error("the app is at no table");
    guest.table->receive(guest, message);
}

void Tables::welcome(Guest& guest, const object& message) {
    const bool isNew = message.at("ID") == "IPConnectGameReq";
    const auto refuse = [&](std::string_view text) {
        if (isNew)
            guest.send({{"ID", "IPConnectGameFail"}, {"Msg", text}, {"Action", 0}});
        else
            guest.send({{"ID", "IPReconnectFail"}, {"Text", text}});
    };
    const auto* const session = message.at("SessionID").if_string();
    Player* const player = session ? house.players.findBySession(*session) : nullptr;
    if (!player) return refuse("Your session has expired. Please re-login.");
    const auto table = tables.find(message.at("GID").to_number<int>());
    if (table == tables.end()) return refuse("This table is closed.");

    if (guest.table) guest.table->leave(guest);
    guest.player = player;
    entered = table->first;
    isNew ? table->second->enter(guest) : table->second->comeBack(guest);
}

std::vector<object> Tables::messages(std::string_view id) const {
    std::vector<object> found;
    std::ranges::copy_if(received, std::back_inserter(found),
                         [&](const object& message) { return message.at("ID").as_string() == id; });
    return found;
}

void Tables::forget(Guest& guest) {
    guests.erase(&guest);
    if (guest.table) guest.table->leave(guest);
}

void Tables::tellBalance(const Player& player) {
    for (const auto& [number, table] : tables) table->tellBalance(player);
}

void Tables::cutLines() {
    for (Guest* guest : guests) guest->hangUp();
}

void Tables::breakLines() {
    for (Guest* guest : guests) guest->breakOff({{"ID", "IPDialog"}, {"Msg", "This never arrives."}});
}

}  // namespace localserver
