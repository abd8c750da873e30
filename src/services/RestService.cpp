/*
 * Builds the lobby's HTTP requests: for seats, lists, the details of one tournament and wait
 * lists. The public methods choose a path and the fields that are specific to them, and private
 * helpers add what related requests share before the base class sends the call. Session and
 * currency are mostly read from `UserInfo` when a request is made, so a change there affects the
 * next request without a new service object. Replies are handled in the base class, except for
 * those to joining and leaving a wait list.
 */
#include "services/RestService.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "services/StartupInfo.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"

namespace services {

using Method = HttpRequest::Method;

namespace {

constexpr LogTexts LOG{"RestService", "Call RESTService @ ", "onRestSuccess", "RESTService onRequestFail",
                       "/?",          "onRestService",       "onRestProgress"};

// These two paths have names because `RestServiceWaitList::onReply` compares against them to
// recognise the replies. Sender and check must use the same constant.
constexpr const char* JOIN_WAIT_LIST = "/gameservice/game_player/add_to_game_waitlist";
constexpr const char* LEAVE_WAIT_LIST = "/gameservice/game_player/remove_from_game_waitlist";

// The key is `sessionId` for launches, whereas the wait lists and the check for incomplete games
// send `session_id`.
std::pair<std::string, std::string> sessionId() { return {"sessionId", UserInfo::getInstance().sessionID}; }

/// A player with US dollars can also pay with tournament dollars.
std::string tournamentCurrency(bool useActive) {
    // With EUR as the active currency, `true` gives "EUR" and `false` gives "USD,TD". With USD
    // active, both give "USD,TD".
    const std::string currency = useActive ? UserInfo::getInstance().activeCurrency : "USD";
    return currency == "USD" ? "USD,TD" : currency;
}

}  // namespace

// Only an empty URL is replaced by the configured one. The text "null" passes through unchanged,
// and `RestServiceWaitList` relies on that to stay silent.
RestService::RestService(const std::string& baseURL)
    : WebService(LOG, baseURL.empty() ? ApplicationConfig::instance().value("siteURL") : baseURL) {}

// ---------------------------------------------------------------- requesting a seat

void RestServiceGameRequest::request(Fields fields) {
    // `fields` is a copy, so the common fields can be appended without changing the caller's list.
    fields.push_back(sessionId());
    fields.emplace_back("chipType", UserInfo::getInstance().activeCurrency);
    post("/gameservice/gamerequest", fields);
}

void RestServiceGameRequest::launchCasinoGamesRequest(const GameVO& game) { request({{"gameType", game.id()}}); }

void RestServiceGameRequest::launchCasinoTourneyRequest(const GameVO& game) {
    // The game is identified by the `GID` inside its nested descriptor, not by `id()` as in the
    // poker launch.
    request({{"gameId", textOf(at(game.data, "game_descriptor", "GID"))}});
}

void RestServiceGameRequest::launchSPBlackJackGamesRequest(const GameVO& game) {
    Fields fields{{"gameType", game.id()}, {"MinBet", game.text("minBet")}, {"MaxBet", game.text("maxBet")}};
    // The increment is optional. The field is left out entirely if the game has none, rather than
    // sent with an empty value.
    if (game.has("betIncrement")) fields.emplace_back("BetIncrement", game.text("betIncrement"));
    request(fields);
}

void RestServiceGameRequest::launchPokerGamesRequest(const GameVO& game) { request({{"gameId", game.id()}}); }

// Any negative amount selects `rushDefBuyin`, including the default argument of -1. A buy-in of 0
// counts as given and is sent as an amount.
void RestServiceGameRequest::launchPokerRushGamesRequest(const GameVO& game, double buyin) {
    requestRush(game, buyin < 0 ? game.text("rushDefBuyin") : decimalText(buyin));
}

void RestServiceGameRequest::launchPokerHomeRushGamesRequest(const GameVO& game, double buyin) {
    requestRush(game, decimalText(buyin));
}

// Rush games have their own path and name the game by `launch_cfg_id`, so this doesn't go through
// `request`. The number of tables is fixed at one.
void RestServiceGameRequest::requestRush(const GameVO& game, const std::string& buyin) {
    post("/gameservice/rush_game/request", {sessionId(),
                                            {"chipType", UserInfo::getInstance().activeCurrency},
                                            {"launch_cfg_id", game.id()},
                                            {"buyin_amount", buyin},
                                            {"number_of_tables", "1"}});
}

// Identifies the player's place by the game session and the set. Unlike the launches, it sends
// neither the player's session nor a currency.
void RestServiceGameRequest::sitInOnRushGameRequest(const std::string& gameSessionId, int setId) {
    post("/gameservice/rush_game/sit_in", {{"game_session_id", gameSessionId}, {"rush_set_id", std::to_string(setId)}});
}

void RestServiceGameRequest::launchPokerHomeGamesRequest(const GameVO& game) {
    // The limit type decides which keys are sent, and `isOwn` below decides where their values
    // come from. A fixed-limit game sends `lowStakes` from `stake_low`, even if it was last
    // played. A last-played game with another limit sends `smallBlind` from its own `smallBlind`,
    // and one that wasn't last played sends `smallBlind` from `stake_low`.
    const bool isFixed = game.text("limit_type") == "fixed", wasPlayed = game.text("type") == "LAST_PLAYED";
    const char *low = isFixed ? "lowStakes" : "smallBlind", *high = isFixed ? "highStakes" : "bigBlind";
    // A last-played game without fixed limit has its blinds in `smallBlind` and `bigBlind` instead of `stake_low` and
    // `stake_high`.
    const bool isOwn = !isFixed && wasPlayed;
    request({{"gameType", game.text("gameType_id")},
             {"limitType", game.text("limit_type")},
             {"tableSize", game.text("seats")},
             {low, game.text(isOwn ? low : "stake_low")},
             {high, game.text(isOwn ? high : "stake_high")}});
}

void RestServiceGameRequest::launchBlackjackGamesTypeRequest(const GameVO& game) {
    request({{"gameType", game.id()},
             {"MinBet", game.text("minBet")},
             {"MaxBet", game.text("maxBet")},
             {"tableSize", game.text("numSeats")}});
}

void RestServiceGameRequest::checkIncompleteGamesRequest() {
    get("/gameservice/game_player/check_incomplete_game", {{"session_id", UserInfo::getInstance().sessionID}});
}

// ---------------------------------------------------------------- lists

RestServiceGameLists::RestServiceGameLists(int defaultLimit)
    : limit(StartupInfoVozudi::getInstance()
                .getConfigDataByID("MAX_POKER_GAMES")
                .value_or(StartupInfo::getInstance()
                              .getConfigDataByID("MAX_POKER_GAMES")
                              .value_or(std::to_string(defaultLimit)))) {
    verbose = false;
}

// `extent` is the last part of the path, "full" or "update", and both use the same filters.
// `limit` is settled once in the constructor: the value from `StartupInfoVozudi` wins over the one
// from `StartupInfo`, and the default applies if neither has one.
void RestServiceGameLists::pokerGames(const std::string& extent, const std::string& category) {
    get("/lobbyapi/lobbydata/games/" + extent,
        {{"category", category}, {"limit", limit}, {"currencyType", UserInfo::getInstance().activeCurrency}});
}

// Sends no row limit and no category, unlike the other poker lists.
void RestServiceGameLists::pokerRush(const std::string& extent) {
    get("/lobbyapi/lobbydata/rush_games/" + extent, {{"currencyType", UserInfo::getInstance().activeCurrency}});
}

void RestServiceGameLists::pokerTournaments(const std::string& extent, bool onlyCompleted, bool useActiveCurrency,
                                            int datePeriod) {
    // The two filters exclude each other: a request for completed tournaments carries no start
    // condition, and any other one asks for scheduled tournaments.
    const Fields which = onlyCompleted ? Fields{{"onlyCompleted", "true"}} : Fields{{"startCondition", "scheduled"}};
    get("/lobbyapi/lobbydata/tourns/" + extent, Fields{{"category", "poker"}} + which +
                                                    Fields{{"limit", limit},
                                                           {"datePeriod", std::to_string(datePeriod)},
                                                           {"currencyType", tournamentCurrency(useActiveCurrency)}});
}

// Uses the same path as the scheduled tournaments. The start condition "sng" is what tells the two
// lists apart.
void RestServiceGameLists::pokerSnGs(const std::string& extent, const std::string& status, bool useActiveCurrency) {
    get("/lobbyapi/lobbydata/tourns/" + extent, Fields{{"category", "poker"},
                                                       {"startCondition", "sng"},
                                                       {"limit", limit},
                                                       {"currencyType", tournamentCurrency(useActiveCurrency)}} +
                                                    optionalField("status", status));
}

// Sends the active currency as it is, without adding tournament dollars for USD as the poker
// tournament lists do.
void RestServiceGameLists::tournaments(const std::string& extent, const std::string& category,
                                       const std::string& startCondition) {
    get("/lobbyapi/lobbydata/tourns/" + extent, {{"category", category},
                                                 {"startCondition", startCondition},
                                                 {"currencyType", UserInfo::getInstance().activeCurrency}});
}

// The currency comes from the caller, whose default is USD, and not from the player's active
// currency.
void RestServiceGameLists::blackJackGames(const std::string& extent, const std::string& currency) {
    get("/lobbyapi/lobbydata/games/" + extent, {{"category", "blackjack"}, {"currencyType", currency}});
}

void RestServiceGameLists::makeCasinoGamesRequest() {
    get("/lobbyapi/lobbydata/gameTypes/full",
        {{"category", "casino"}, {"currencyType", UserInfo::getInstance().activeCurrency}});
}

// ---------------------------------------------------------------- one tournament

RestServiceTournamentLobby::RestServiceTournamentLobby(GameVOPtr tournament) : tournament(std::move(tournament)) {
    // `this->` is needed because the parameter of the same name hides the member and has already
    // been moved from. If the row has no `tournament_id`, the ID stays -1.
    if (this->tournament->has("tournament_id")) tournamentId = toInteger(this->tournament->number("tournament_id"));
}

void RestServiceTournamentLobby::sendRequest(const std::string& path, const std::string& type) {
    // An ID of -1 means that the tournament has none yet, so its launch configuration is sent
    // instead. After `updateTID(57)`, the same call sends `tournament_id` 57.
    const bool hasStarted = tournamentId != -1;
    get(path,
        {{hasStarted ? "tournament_id" : "launch_cfg_id", hasStarted ? std::to_string(tournamentId) : tournament->id()},
         {"type", type},
         {"start_condition", tournament->text("tournamentStartCondition")}});
}

// ---------------------------------------------------------------- wait lists

void RestServiceWaitList::sendRequest(HttpRequest::Method method, const char* path, const std::string& gameId,
                                      const std::string& sessionId) {
    // Returns before any call is made, so the caller gets no reply event either.
    if (baseURL.empty() || baseURL == "null") return;
    // An explicit session takes precedence, and an empty one falls back to the player's current
    // session.
    call(path, method,
         {{"session_id", sessionId.empty() ? UserInfo::getInstance().sessionID : sessionId}, {"game_id", gameId}});
    // The player joins or leaves a list.
    if (method == Method::POST) keepUntilReply();
}

void RestServiceWaitList::getPokerTableWaitList(const std::string& gameId, const std::string& sessionId) {
    sendRequest(Method::GET, "/gameservice/game_player/get_game_waitlist_info", gameId, sessionId);
}
void RestServiceWaitList::joinPokerTableWaitList(const std::string& gameId, const std::string& sessionId) {
    sendRequest(Method::POST, JOIN_WAIT_LIST, gameId, sessionId);
}
void RestServiceWaitList::leavePokerTableWaitList(const std::string& gameId, const std::string& sessionId) {
    sendRequest(Method::POST, LEAVE_WAIT_LIST, gameId, sessionId);
}
void RestServiceWaitList::checkPokerTableWaitList(const std::string& gameId, const std::string& sessionId) {
    Logger::log("BASEURL = " + baseURL);
    // A given session is enough, because `sendRequest` sends it in place of the player's. Without
    // one, the player must be logged in, otherwise nothing is requested.
    if (!sessionId.empty() || UserInfo::getInstance().isLoggedIn())
        sendRequest(Method::GET, "/gameservice/game_player/check_game_waitlist", gameId, sessionId);
}

// For joining and leaving, listeners get `SUCCESSFUL` with the raw text, whatever `reply` holds.
// The two queries take the base class's usual path.
void RestServiceWaitList::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    // The replies to joining and leaving aren't checked.
    if (path() == JOIN_WAIT_LIST || path() == LEAVE_WAIT_LIST)
        dispatch(SUCCESSFUL, text);
    else
        RestService::onReply(reply, text);
}

}  // namespace services
