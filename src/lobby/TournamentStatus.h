#pragma once

#include "lobby/TournamentRegistration.h"
#include "services/RestService.h"

namespace lobby {

/// The registration part of a tournament's row: the button's label, the countdown, and whether the player is
/// registered. The record is shared with `GameManagerVozudi`, which reports the start; the row updates it.
class TournamentStatus : public TournamentRegistration {
public:
    /// The text of the countdown. Not dispatched until the server time is known.
    static constexpr EventType<std::string> CLOCK{"CLOCK"};
    /// The tournament started 10 minutes ago.
    static constexpr EventType<> COMPLETE{"COMPLETE"};

    static constexpr const char *REGISTER = "REGISTER", *UNREGISTER = "UNREGISTER", *OPEN = "OPEN", *CLOSED = "CLOSED";

    using TournamentRegistration::TournamentRegistration;

    /// Must be called when the record has changed or was replaced.
    void refresh(const GameVOPtr& record);
    const char* buttonLabel() const;
    /// Shows the tournament's window. If there is none, requests the player's current tables, which opens it.
    void open();

    /// In milliseconds since 1970.
    int64_t startTime() const;
    bool isComplete() const { return complete; }
    /// Whether to request the list of players regularly.
    std::function<bool()> needsPlayerList = [] { return true; };

    /// The countdown text for the time until the start.
    static std::string clockText(std::chrono::milliseconds left);

private:
    void updateClock();
    void requestPlayers();
    void requestPlayersLater();
    void onPlayers(const std::string& text);

    std::shared_ptr<RestServiceTournamentLobby> playerList;
    bool started = false, complete = false;
    /// Whether the last list of players contained the player, not eliminated.
    bool isListed = false;
};

}  // namespace lobby
