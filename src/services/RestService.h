#pragma once

#include "core/GameVO.h"
#include "services/WebService.h"

namespace services {

/// The lobby's web service. Replies have no common envelope; the result of a launch is in `genericInfo`.
class RestService : public WebService {
public:
    /// If empty, the URL is the configured one.
    explicit RestService(const std::string& baseURL = "");

protected:
    void get(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::GET, fields); }
    void post(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::POST, fields); }
};

/// Requests a seat at a table.
class RestServiceGameRequest : public RestService {
public:
    using RestService::RestService;

    void launchCasinoGamesRequest(const GameVO& game);
    void launchCasinoTourneyRequest(const GameVO& game);
    void launchSPBlackJackGamesRequest(const GameVO& game);
    void launchPokerGamesRequest(const GameVO& game);
    /// Requests a seat at any table with these stakes and seats.
    void launchPokerHomeGamesRequest(const GameVO& game);
    void launchBlackjackGamesTypeRequest(const GameVO& game);
    void launchBlackjackGamesRequest(const GameVO& game) { launchPokerGamesRequest(game); }
    void launchVideoPokerRequest(const GameVO& game) { launchCasinoGamesRequest(game); }
    /// If negative, the buy-in is the table's default.
    void launchPokerRushGamesRequest(const GameVO& game, double buyin = -1);
    /// Unlike above, a negative buy-in is sent unchanged.
    void launchPokerHomeRushGamesRequest(const GameVO& game, double buyin = -1);
    void sitInOnRushGameRequest(const std::string& gameSessionId, int setId);

    /// Checks for games that the player left before the end.
    void checkIncompleteGamesRequest();
    void getLobbyStats() { get("/lobbyapi/stats/games", {}); }

private:
    void request(Fields fields);
    void requestRush(const GameVO& game, const std::string& buyin);
};

/// Requests the lobby's lists: first the full list, then only the changes. See `GameListVO`.
class RestServiceGameLists : public RestService {
public:
    /// The maximum number of rows in a poker list, if the server's configuration has none.
    explicit RestServiceGameLists(int defaultLimit = 150);

    void makePokerGamesRequest(const std::string& category = "holdem") { pokerGames("full", category); }
    void updatePokerGamesRequest(const std::string& category = "holdem") { pokerGames("update", category); }
    void makePokerRushRequest() { pokerRush("full"); }
    void updatePokerRushRequest() { pokerRush("update"); }
    /// `datePeriod` is in days. Without `useActiveCurrency`, lists tournaments for US dollars.
    void makePokerTournamentRequest(bool onlyCompleted = false, bool useActiveCurrency = true, int datePeriod = 1) {
        pokerTournaments("full", onlyCompleted, useActiveCurrency, datePeriod);
    }
    void updatePokerTournamentRequest(bool onlyCompleted = false, int datePeriod = 1) {
        pokerTournaments("update", onlyCompleted, true, datePeriod);
    }
    /// Without a status, lists tournaments that are open for registration.
    void makePokerSnGRequest(const std::string& status = "", bool useActiveCurrency = true) {
        pokerSnGs("full", status, useActiveCurrency);
    }
    void updatePokerSnGRequest(const std::string& status = "") { pokerSnGs("update", status); }
    void makeSlotTournamentRequest() { tournaments("full", "slots", "scheduled"); }
    void updateSlotTournamentsRequest() { tournaments("update", "slots", "scheduled"); }

    void makeBlackJackGamesRequest(const std::string& currency = "USD") { blackJackGames("full", currency); }
    void updateBlackJackGamesRequest(const std::string& currency = "USD") { blackJackGames("update", currency); }
    void makeBlackJackTournamentRequest() { tournaments("full", "blackjack", "scheduled"); }
    void updateBlackJackTournamentRequest() { tournaments("update", "blackjack", "scheduled"); }
    void makeBlackJackSnGRequest() { tournaments("full", "blackjack", "sng"); }
    void updateBlackJackSnGRequest() { tournaments("update", "blackjack", "sng"); }
    void makeCasinoGamesRequest();

private:
    void pokerGames(const std::string& extent, const std::string& category);
    void pokerRush(const std::string& extent);
    void pokerTournaments(const std::string& extent, bool onlyCompleted, bool useActiveCurrency, int datePeriod);
    void pokerSnGs(const std::string& extent, const std::string& status, bool useActiveCurrency = true);
    void blackJackGames(const std::string& extent, const std::string& currency);
    void tournaments(const std::string& extent, const std::string& category, const std::string& startCondition);

    const std::string limit;
};

/// Requests the details of one tournament.
class RestServiceTournamentLobby : public RestService {
public:
    explicit RestServiceTournamentLobby(GameVOPtr tournament);

    void getPlayerListRequest() { players("full"); }
    void updatePlayerListRequest() { players("update"); }
    void getTableListRequest() { sendRequest("/lobbyapi/lobbydata/tourn_detail/full", "tables"); }
    /// `kind` is "info", "stats", "prize" or "blind".
    void getTourneyInfo(const std::string& kind) { sendRequest("/lobbyapi/tourn_launch/" + kind, kind); }

    /// Sets the ID that a tournament gets when it starts.
    void updateTID(int id) { tournamentId = id; }

private:
    void players(const std::string& extent) { sendRequest("/lobbyapi/lobbydata/tourn_detail/" + extent, "players"); }
    void sendRequest(const std::string& path, const std::string& type);

    const GameVOPtr tournament;
    int tournamentId = -1;
};

/// Wait lists of full tables. The session is the player's unless given. With the URL "null", nothing is requested.
class RestServiceWaitList : public RestService {
public:
    using RestService::RestService;

    void getPokerTableWaitList(const std::string& gameId, const std::string& sessionId = "");
    void joinPokerTableWaitList(const std::string& gameId, const std::string& sessionId = "");
    void leavePokerTableWaitList(const std::string& gameId, const std::string& sessionId = "");
    /// Checks whether a seat has become free. Does nothing without a session.
    void checkPokerTableWaitList(const std::string& gameId, const std::string& sessionId = "");

protected:
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;

private:
    void sendRequest(HttpRequest::Method method, const char* path, const std::string& gameId,
                     const std::string& sessionId);
};

}  // namespace services
