#pragma once

#include "core/GameVO.h"
#include "services/VozudiServiceTournaments.h"

namespace managers {

/// A tournament that starts: its table as the server describes it, and what is to be launched.
struct ReadyGame {
    boost::json::value gameDesc;
    core::GameVOPtr gameVO;
};

/// Watches the tournaments that the player has registered for, and tells when one starts, or never will.
class GameManagerVozudi : public EventDispatcher {
public:
    static constexpr EventType<ReadyGame> GAME_READY_TO_LAUNCH{"GAME_READY_TO_LAUNCH"};

    static GameManagerVozudi& getInstance();

    /// The token of a registration.
    void addSessionID(const core::GameVOPtr& gameVO, const std::string& token);
    void removeSessionID(const std::string& id) { sessions.erase(id); }
    void clearInvitations();
    /// What the player is in or waits for already.
    void checkWaitListForGames();
    /// Null for a tournament that the player isn't registered for.
    core::GameVOPtr getGameVO(const std::string& id) const;

    /// Whether no further game can be opened.
    std::function<bool()> hasMaxWindows = [] { return false; };

private:
    struct Session {
        std::string token;
        core::GameVOPtr gameVO;
    };

    GameManagerVozudi();

    void checkInvitations();
    void onInvitations(const std::string& text);
    void onWaitList(const std::string& text);
    void tellCancelled(const boost::json::array& tournaments);
    void tellRefunded(const boost::json::array& tournaments);

    std::map<std::string, Session> sessions;
    bool isCheckingInvitations = false;
    const std::shared_ptr<VozudiServiceTournaments> invitations = make<VozudiServiceTournaments>(),
                                                    waitList = make<VozudiServiceTournaments>();
};

}  // namespace managers
