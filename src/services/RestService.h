#pragma once

#include "core/GameVO.h"
#include "services/WebService.h"

namespace services {

/// The lobby's own web service. Its replies have no envelope; a launch's `genericInfo` tells how it went.
class RestService : public WebService {
protected:
    RestService();

    void get(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::GET, fields); }
    void post(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::POST, fields); }
    static std::pair<std::string, std::string> sessionId();
};

/// Asks for a place at a table.
class RestServiceGameRequest : public RestService {
public:
    void launchCasinoGamesRequest(const core::GameVO& game);
    void launchCasinoTourneyRequest(const core::GameVO& game);
    void launchSPBlackJackGamesRequest(const core::GameVO& game);
    void launchPokerGamesRequest(const core::GameVO& game);
    /// Without a buy-in it is the table's usual one.
    void launchPokerRushGamesRequest(const core::GameVO& game, double buyin = -1);
    void sitInOnRushGameRequest(const std::string& gameSessionId, int setId);

private:
    void request(Fields fields);
};

/// Waits for a seat at a full table.
class RestServiceWaitList : public RestService {
public:
    void getPokerTableWaitListInfo(const std::string& gameId);
    void joinPokerTableWaitList(const std::string& gameId);
    void leavePokerTableWaitList(const std::string& gameId);
    /// Whether a seat is free for the player. Without a session nothing is asked.
    void checkPokerTableWaitList(const std::string& gameId);

private:
    static Fields player(const std::string& gameId);
};

}  // namespace services
