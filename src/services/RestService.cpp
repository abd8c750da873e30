#include "services/RestService.h"

#include "core/ApplicationConfig.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "services/UserInfo.h"

namespace services {

RestService::RestService() : WebService("RESTService", core::ApplicationConfig::instance().value("siteURL")) {}

std::pair<std::string, std::string> RestService::sessionId() {
    return {"sessionId", UserInfo::getInstance().sessionID};
}

void RestServiceGameRequest::request(Fields fields) {
    fields.push_back(sessionId());
    fields.emplace_back("chipType", UserInfo::getInstance().activeCurrency);
    post("/gameservice/gamerequest", fields);
}

void RestServiceGameRequest::launchCasinoGamesRequest(const core::GameVO& game) { request({{"gameType", game.id()}}); }

void RestServiceGameRequest::launchCasinoTourneyRequest(const core::GameVO& game) {
    request({{"gameId", core::textOf(core::at(game.data, "game_descriptor", "GID"))}});
}

void RestServiceGameRequest::launchSPBlackJackGamesRequest(const core::GameVO& game) {
    Fields fields{{"gameType", game.id()}, {"MinBet", game.text("minBet")}, {"MaxBet", game.text("maxBet")}};
    if (game.has("betIncrement")) fields.emplace_back("BetIncrement", game.text("betIncrement"));
    request(fields);
}

void RestServiceGameRequest::launchPokerGamesRequest(const core::GameVO& game) { request({{"gameId", game.id()}}); }

void RestServiceGameRequest::launchPokerRushGamesRequest(const core::GameVO& game, double buyin) {
    post("/gameservice/rush_game/request",
         {sessionId(),
          {"chipType", UserInfo::getInstance().activeCurrency},
          {"launch_cfg_id", game.id()},
          {"buyin_amount", buyin < 0 ? game.text("rushDefBuyin") : core::decimalText(buyin)},
          {"number_of_tables", "1"}});
}

void RestServiceGameRequest::sitInOnRushGameRequest(const std::string& gameSessionId, int setId) {
    post("/gameservice/rush_game/sit_in",
         {{"game_session_id", gameSessionId}, {"rush_set_id", std::to_string(setId)}});
}

// ---------------------------------------------------------------- waiting for a seat

WebService::Fields RestServiceWaitList::player(const std::string& gameId) {
    return {{"session_id", UserInfo::getInstance().sessionID}, {"game_id", gameId}};
}

void RestServiceWaitList::getPokerTableWaitListInfo(const std::string& gameId) {
    get("/gameservice/game_player/get_game_waitlist_info", player(gameId));
}
void RestServiceWaitList::joinPokerTableWaitList(const std::string& gameId) {
    post("/gameservice/game_player/add_to_game_waitlist", player(gameId));
}
void RestServiceWaitList::leavePokerTableWaitList(const std::string& gameId) {
    post("/gameservice/game_player/remove_from_game_waitlist", player(gameId));
}
void RestServiceWaitList::checkPokerTableWaitList(const std::string& gameId) {
    if (UserInfo::getInstance().isLoggedIn()) get("/gameservice/game_player/check_game_waitlist", player(gameId));
}

}  // namespace services
