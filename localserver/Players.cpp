#include "localserver/Players.h"

#include <crypt.h>

#include <boost/algorithm/string/predicate.hpp>
#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

namespace localserver {

namespace {

constexpr Chips STARTING_CHIPS = 50'000'00;
constexpr int STARTING_REWARD_POINTS = 100;

/// Cuts very long passwords, because `crypt` refuses them.
std::string hashOf(const std::string& password, const char* salt) {
    return crypt(password.substr(0, CRYPT_MAX_PASSPHRASE_SIZE - 1).c_str(), salt);
}

}  // namespace

boost::json::object toJson(Chips chips, std::string_view currency) {
    return {{"amount", chips}, {"currency", currency}};
}

std::string toText(Chips chips) {
    std::string text = std::to_string(chips / 100);
    for (int place = int(text.size()) - 3; place > 0; place -= 3) text.insert(size_t(place), ",");
    return text;
}

Chips toChips(const std::string& text) {
    constexpr long long MAX = 1'000'000'000'000;
    return 100 * std::clamp(std::atoll(text.c_str()), -MAX, MAX);
}

Player& Players::add(std::string name, Chips balance) {
    return players.emplace_back(Player{
        .id = int(players.size()) + 1,
        .name = std::move(name),
        .session = newToken(),
        .balance = balance,
    });
}

Player& Players::welcome() {
    Player& player = add("Guest " + std::to_string(players.size() + 1), STARTING_CHIPS);
    player.session.clear();
    player.rewardPoints = STARTING_REWARD_POINTS;
    player.highestBalance = STARTING_CHIPS;
    player.loyaltyPoints = startingLoyaltyPoints;
    return player;
}

void Players::openSession(Player& player, std::string address) {
    player.session = newToken();
    ++player.progress.sessions;
    player.address = std::move(address);
}

std::string Players::newToken() { return to_string(boost::uuids::random_generator()()); }

void Players::setPassword(Player& player, const std::string& password) {
    player.passwordHash = hashOf(password, crypt_gensalt(nullptr, 0, nullptr, 0));
}

bool Players::hasPassword(const Player& player, const std::string& password) {
    return hashOf(password, player.passwordHash.c_str()) == player.passwordHash;
}

Player* Players::find(const std::function<bool(const Player&)>& matches) {
    const auto found = std::ranges::find_if(players, matches);
    return found == players.end() ? nullptr : &*found;
}

Player* Players::findByEmail(const std::string& email) {
    return find([&](const Player& player) {
        return !player.passwordHash.empty() && boost::algorithm::iequals(player.email, email);
    });
}

Player* Players::findBySession(std::string_view session) {
    return session.empty() ? nullptr : find([&](const Player& player) { return player.session == session; });
}

void Players::grant(Player& player, Chips chips) {
    player.balance += chips;
    player.highestBalance = std::max(player.highestBalance, player.balance);
    player.week.highestBalance = std::max(player.week.highestBalance, player.balance);
}

void Players::grantTicket(Player& player, int series) {
    const int number = player.tickets.empty() ? 1 : player.tickets.rbegin()->first + 1;
    player.tickets[number] = series;
}

void Players::notify(Player& player, boost::json::object notification) {
    notification["id"] = newToken();
    notification["customer_id"] = std::to_string(player.id);
    notification["status"] = "PENDING";
    player.notifications.push_back(std::move(notification));
}

}  // namespace localserver
