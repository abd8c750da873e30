#pragma once

#include "core/GameVO.h"
#include "services/WebService.h"

namespace managers {

/// A tournament that starts: the server's description of its table, and the record for launching it.
struct ReadyGame {
    boost::json::value gameDesc;
    GameVOPtr gameVO;
};

/// Monitors the tournaments for which the player is registered, and reports when one starts, is cancelled or refunded.
/// The subclasses are for play chips and for real money.
class TournamentInvitations : public EventDispatcher {
public:
    static constexpr EventType<ReadyGame> GAME_READY_TO_LAUNCH{"GAME_READY_TO_LAUNCH"};
    /// The player has registered for the tournament with this id, or unregistered from it.
    static constexpr EventType<std::string> REGISTERED{"REGISTERED"}, UNREGISTERED{"UNREGISTERED"};

    /// Call these before a screen sends the request. They add or remove the registration when the reply arrives, even
    /// if the screen is closed by then.
    void followRegistration(WebService& request, const GameVOPtr& tournament);
    void followUnregistration(WebService& request, const std::string& id);
    /// Adds a registration with its session token.
    void addSessionID(const GameVOPtr& gameVO, const std::string& token);
    void removeSessionID(const std::string& id) { sessions.erase(id); }
    void clearInvitations();
    /// Null if the player isn't registered for the tournament.
    GameVOPtr getGameVO(const std::string& id) const;

    /// Whether no more games can be opened. Set by the shell, for both subclasses.
    inline static std::function<bool()> hasMaxWindows = [] { return false; };

protected:
    explicit TournamentInvitations(double interval) : interval(interval) {}

    /// Whether to check for an invitation to this tournament now.
    virtual bool isDue(const GameVO& /*tournament*/) const { return true; }
    virtual void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& ids) = 0;
    /// Requests the tournaments that the player is in or waits for.
    virtual void requestWaitList() = 0;
    /// Called at logout, because later replies would belong to the previous player.
    virtual void stopRequests() = 0;
    /// The session token in the reply to a registration.
    virtual std::string tokenIn(const boost::json::value& reply) const = 0;
    /// The last line of the message about cancelled tournaments.
    virtual std::string refundNote(size_t /*count*/) const { return ""; }
    /// Removes a refunded tournament, and returns the line for the message.
    virtual std::string removeRefunded(const boost::json::value& tournament) = 0;

    /// Handles the reply to `callCheckInvitations`.
    void onInvitations(const boost::json::value& reply);
    /// Handles the reply to `requestWaitList`. `tournamentToOpen` is launched first, because the number of open games
    /// is limited. Other tournaments are launched only if they weren't before: the player may have left them.
    void onWaitList(const boost::json::value& lists, const std::string& tournamentToOpen = "");

    struct Session {
        std::string token;
        GameVOPtr gameVO;
    };
    std::map<std::string, Session> sessions;

private:
    void checkInvitations();
    void launch(const std::string& id, const boost::json::value& table, const GameVOPtr& gameVO);
    void showCancelled(const boost::json::array& tournaments);
    void showRefunded(const boost::json::array& tournaments);

    /// The ids of the tournaments that were launched since the login.
    std::set<std::string> launched;
    const double interval;
    bool isCheckingInvitations = false;
};

}  // namespace managers
