#include <random>
#include <sstream>

#include "localserver/Games.h"
#include "localserver/LocalServer.h"
#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

constexpr Chips LANTERN_BET = 100'00;
constexpr int LANTERNS = 9;

Reply launch(const House& house, Player& player, const Request& request) {
    const Game* const game = findGame(std::atoi(request.field("game_type_id").c_str()));
    if (!game || game->vendor != request.field("vendor"))
        return {.body = R"({"result": 0, "error": "This game is not open at the moment."})"};
    rememberGame(player, game->type);
    return success({{"href", house.url + "/guests/lucky-lanterns?session_token=" + player.session}});
}

Reply page() {
    std::ostringstream text;
    text << std::ifstream(LocalServer::inBuildFolder("pages/lucky-lanterns.html")).rdbuf();
    return {.body = std::move(text).str(), .type = "text/html"};
}

/// The prizes behind the lanterns as multiples of the bet.
json::array shuffledPrizes() {
    std::array<int, LANTERNS> prizes{0, 0, 0, 0, 0, 1, 1, 2, 4};
    std::shuffle(prizes.begin(), prizes.end(), std::random_device());
    return json::array(prizes.begin(), prizes.end());
}

/// Plays a round and returns the new balance. Without a valid lantern number, returns only the balance.
Reply play(House& house, Player& player, const Request& request) {
    json::object answer;
    const int lantern = std::atoi(request.field("lantern").c_str());
    if (lantern >= 0 && lantern < LANTERNS && player.balance >= LANTERN_BET) {
        const json::array prizes = shuffledPrizes();
        const Chips won = prizes[size_t(lantern)].to_number<int>() * LANTERN_BET;
        player.balance += won - LANTERN_BET;
        house.recordRound(player, LANTERN_BET, won);
        // The page shows the result immediately, for less than two seconds. After that, a badge for it can appear.
        player.notificationsDue = std::min(player.notificationsDue, house.now() + 2);
        answer = {{"prizes", prizes}, {"won", won / 100}};
    }
    answer["balance"] = player.balance / 100;
    return {.body = serialize(answer)};
}

}  // namespace

/// Simulates another game maker's server. Its games are web pages.
Service vendorGames(House& house) {
    return {
        {"GET",
         "/games/casino-launch-direct",
         {"session_token", "customer_id", "game_type_id", "chip_type", "vendor", "noredirect"},
         forPlayer(house, [&house](Player& player, const Request& r) { return launch(house, player, r); })},
        {"GET", "/guests/lucky-lanterns", {"session_token"}, [](const Request&) { return page(); }},
        {"POST",
         "/guests/lucky-lanterns/play",
         {"session_token", "lantern"},
         forPlayer(house, [&house](Player& player, const Request& r) { return play(house, player, r); })},
        {"GET",
         "/guests/ext_game_close.html",
         {},
         [](const Request&) { return Reply{.body = "<body style='background: black'>", .type = "text/html"}; }},
    };
}

}  // namespace localserver
