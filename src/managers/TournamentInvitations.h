#pragma once

#include <map>
#include <set>

#include "core/GameVO.h"
#include "services/WebService.h"

namespace managers {

/// A tournament that starts: its table as the server describes it, and what is to be launched.
struct ReadyGame {
    boost::json::value gameDesc;
    core::GameVOPtr gameVO;
};

/// Watches the tournaments that the player has registered for, and tells when one starts, or never will. Those for play
/// chips and those for money have services and words of their own.
class TournamentInvitations : public EventDispatcher {
public:
    static constexpr EventType<ReadyGame> GAME_READY_TO_LAUNCH{"GAME_READY_TO_LAUNCH"};

    /// The answer to a registration has the token by which the player is called. It counts, too, when the screen that
    /// has asked is gone by then.
    void awaitToken(const std::shared_ptr<services::WebService>& registration, const core::GameVOPtr& tournament);
    /// The token of a registration.
    void addSessionID(const core::GameVOPtr& gameVO, const std::string& token);
    void removeSessionID(const std::string& id) { sessions.erase(id); }
    void clearInvitations();
    /// Null for a tournament that the player isn't registered for.
    core::GameVOPtr getGameVO(const std::string& id) const;

    /// Whether no further game can be opened. The shell tells it, to both kinds.
    inline static std::function<bool()> hasMaxWindows = [] { return false; };

protected:
    explicit TournamentInvitations(double interval) : interval(interval) {}

    /// Whether it makes sense to ask for it.
    virtual bool isDue(const core::GameVO& /*tournament*/) const { return true; }
    virtual void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& ids) = 0;
    /// What is answered from now on is meant for somebody who has left.
    virtual void stopRequests() = 0;
    /// In the answer to a registration.
    virtual std::string tokenIn(const boost::json::value& answer) const = 0;
    /// What stands below the cancelled ones.
    virtual std::string cancelledEnd(size_t /*count*/) const { return ""; }
    /// Forgets it, and says so.
    virtual std::string forgetRefunded(const boost::json::value& tournament) = 0;

    /// What has become of the tournaments.
    void onInvitations(const boost::json::value& answer);
    /// What the player is in or waits for already. The wanted one opens first: there may be room for no other.
    void onWaitList(const boost::json::value& lists, const std::string& wanted = "");

    struct Session {
        std::string token;
        core::GameVOPtr gameVO;
    };
    std::map<std::string, Session> sessions;

private:
    void forget(std::shared_ptr<services::WebService> registration);
    void checkInvitations();
    void tellCancelled(const boost::json::array& tournaments);
    void tellRefunded(const boost::json::array& tournaments);

    /// Those under way.
    std::set<std::shared_ptr<services::WebService>> registrations;
    const double interval;
    bool isCheckingInvitations = false;
};

}  // namespace managers
