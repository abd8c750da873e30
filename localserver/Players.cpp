#include "localserver/Players.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

namespace localserver {

boost::json::object toJson(Chips chips) { return {{"amount", chips}, {"currency", "PLAY"}}; }

Player& Players::add(std::string name, Chips balance) {
    return players.emplace_back(Player{
        .id = int(players.size()) + 1,
        .name = std::move(name),
        .session = to_string(boost::uuids::random_generator()()),
        .balance = balance,
    });
}

Player* Players::findBySession(std::string_view session) {
    const auto found = std::ranges::find(players, session, &Player::session);
    return found == players.end() ? nullptr : &*found;
}

}  // namespace localserver
