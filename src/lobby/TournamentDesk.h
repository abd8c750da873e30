#pragma once

#include "lobby/TournamentEnrolment.h"
#include "services/RestService.h"

namespace lobby {

/// The desk in a tournament's row: its button, its clock, and whether the player is on the list. The record is shared
/// with whoever calls the player to the table; the row keeps it current.
class TournamentDesk : public TournamentEnrolment {
public:
    /// What the clock reads now. Before the servers' time is known it says nothing.
    static constexpr EventType<std::string> CLOCK{"CLOCK"};
    /// It began ten minutes ago.
    static constexpr EventType<> COMPLETE{"COMPLETE"};

    static constexpr const char *REGISTER = "REGISTER", *UNREGISTER = "UNREGISTER", *OPEN = "OPEN", *CLOSED = "CLOSED";

    using TournamentEnrolment::TournamentEnrolment;

    /// The record has changed, or another one has taken its place.
    void refresh(const core::GameVOPtr& record);
    const char* buttonLabel() const;
    /// Brings the tournament's window forward, or looks for its table.
    void open();

    /// In milliseconds since 1970.
    int64_t startTime() const;
    bool isComplete() const { return complete; }
    /// Whether it makes sense to ask who plays.
    std::function<bool()> isWatched = [] { return true; };

    /// What is read of a start that lies so far ahead.
    static std::string clockText(std::chrono::milliseconds left);

private:
    void updateClock();
    void requestPlayers();
    void askAgain();
    void onPlayers(const std::string& text);

    std::shared_ptr<services::RestServiceTournamentLobby> playerList;
    bool started = false, complete = false;
};

}  // namespace lobby
