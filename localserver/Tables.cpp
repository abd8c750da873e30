#include "localserver/Tables.h"

#include "localserver/House.h"

namespace localserver {

using boost::json::object;

namespace {

constexpr int FIRST_NUMBER = 1001;
/// The oldest messages are dropped above this limit, because apps send one every few seconds.
constexpr size_t MAX_STORED_MESSAGES = 10'000;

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
    const auto factory = factories.find(type);
    if (factory == factories.end()) return 0;
    const auto [table, isNew] = owned.try_emplace({type, player.id}, 0);
    if (isNew) {
        table->second = open(factory->second(), type);
        (*this)[table->second].resume(player);
    }
    return table->second;
}

void Tables::receive(Client& client, const object& message) {
    clients.insert(&client);
    received.push_back(message);
    if (received.size() > MAX_STORED_MESSAGES) received.pop_front();
    if (isSilent) return;

    const std::string_view id = message.at("ID").as_string();
    if (id == "IPPing") return client.send({{"ID", "IPPingResponse"}, {"Data", message.at("Time")}});
    if (id == "IPPingResponse") return;
    if (id == "IPConnectGameReq" || id == "IPReconnectReqV2") return welcome(client, message);
    if (id == "IPDisconnect") return client.disconnect();
    if (!client.table) throw std::runtime_error("the app hasn't joined a table");
    client.table->receive(client, message);
}

void Tables::welcome(Client& client, const object& message) {
    const bool isNew = message.at("ID") == "IPConnectGameReq";
    const auto refuse = [&](std::string_view text) {
        if (isNew)
            client.send({{"ID", "IPConnectGameFail"}, {"Msg", text}, {"Action", 0}});
        else
            client.send({{"ID", "IPReconnectFail"}, {"Text", text}});
    };
    const auto* const session = message.at("SessionID").if_string();
    Player* const player = session ? house.players.findBySession(*session) : nullptr;
    if (!player) return refuse("Your session has expired. Please re-login.");
    const auto table = tables.find(message.at("GID").to_number<int>());
    if (table == tables.end()) return refuse("This table is closed.");

    if (client.table) client.table->leave(client);
    client.player = player;
    lastJoined = table->first;
    isNew ? table->second->enter(client) : table->second->reconnect(client);
}

std::vector<object> Tables::messages(std::string_view id) const {
    std::vector<object> found;
    std::ranges::copy_if(received, std::back_inserter(found),
                         [&](const object& message) { return message.at("ID").as_string() == id; });
    return found;
}

void Tables::remove(Client& client) {
    clients.erase(&client);
    if (client.table) client.table->leave(client);
}

void Tables::sendBalance(const Player& player) {
    for (const auto& [number, table] : tables) table->sendBalance(player);
}

void Tables::close() {
    for (const auto& [number, table] : tables) table->close();
}

Chips Tables::chipsOf(const Player& player) const {
    Chips sum = 0;
    for (const auto& [number, table] : tables) sum += table->chipsOf(player);
    return sum;
}

void Tables::disconnectAll() {
    for (Client* client : clients) client->disconnect();
}

void Tables::disconnectAllDuringMessage() {
    for (Client* client : clients) client->disconnectDuring({{"ID", "IPDialog"}, {"Msg", "This never arrives."}});
}

}  // namespace localserver
