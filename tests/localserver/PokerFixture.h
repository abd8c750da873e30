#pragma once

#include <gmock/gmock.h>

#include "localserver/House.h"
#include "localserver/poker/RingTable.h"

namespace localserver {

/// A simulated app that exchanges messages with the tables directly, without a connection.
struct App : Client {
    App(House& house, Player& player) : house(house), me(player) {}
    ~App() override { house.tables.remove(*this); }

    void send(boost::json::object message) override { received.push_back(std::move(message)); }
    void disconnect() override {}
    void disconnectDuring(boost::json::object) override {}

    void sendToTable(const boost::json::object& message) { house.tables.receive(*this, message); }
    void enter(int number) {
        sendToTable({{"ID", "IPConnectGameReq"}, {"GID", number}, {"SessionID", me.session}});
        sendToTable({{"ID", "IPGameStatusQuery"}, {"Internal", false}});
    }
    /// Takes a free seat and turns on automatic blinds.
    void sitDown(int number, Chips amount = 5'000'00) {
        enter(number);
        const int seat = last("IPGSSeatOpen").at("Seat").to_number<int>();
        sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", seat}});
        sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", seat}, {"Amount", toJson(amount)}});
        sendToTable({{"ID", "IPAutoPostBlind"}, {"AutoPost", true}});
        sendToTable({{"ID", "IPStandbyOff"}, {"Seat", seat}});
    }
    void act(PokerHand::Action action, int chips = 0) {
        sendToTable({{"ID", "IPPlayerAction"}, {"Action", int(action)}, {"Amount", toJson(100 * chips)}});
    }

    /// Removes and returns all received messages with this id, oldest first.
    std::vector<boost::json::object> take(std::string_view id) {
        std::vector<boost::json::object> found;
        std::erase_if(received, [&](const boost::json::object& message) {
            if (message.at("ID").as_string() != id) return false;
            found.push_back(message);
            return true;
        });
        return found;
    }
    /// Like `take`, but returns only the newest message, or an empty object.
    boost::json::object last(std::string_view id) {
        const auto all = take(id);
        return all.empty() ? boost::json::object() : all.back();
    }
    std::vector<int> numbers(std::string_view id, std::string_view key) {
        std::vector<int> all;
        for (const auto& message : take(id)) all.push_back(message.at(key).to_number<int>());
        return all;
    }
    std::vector<std::string> ids() const {
        std::vector<std::string> all;
        for (const auto& message : received) all.emplace_back(message.at("ID").as_string());
        return all;
    }

    House& house;
    Player& me;
    std::vector<boost::json::object> received;
};

/// Base of the tests with several players at the poker tables.
struct PokerFixture : testing::Test {
    /// Turns off rewards, so that balances change only by playing.
    PokerFixture() { house.hasPromotions = false; }

    RingTable& ring(int number) { return dynamic_cast<RingTable&>(house.tables[number]); }
    /// Advances the time until the app has received a message with this id.
    bool waitFor(App& app, std::string_view id, double seconds = 60) {
        for (; seconds > 0; seconds -= 0.1) {
            if (std::ranges::any_of(app.received,
                                    [&](const auto& message) { return message.at("ID").as_string() == id; }))
                return true;
            house.pass(0.1);
        }
        return false;
    }

    House house;
    Player& ann = house.players.add("Ann", 50'000'00);
    Player& ben = house.players.add("Ben", 50'000'00);
};

}  // namespace localserver
