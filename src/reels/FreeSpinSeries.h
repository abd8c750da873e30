#pragma once

namespace reels {

/// The state of a series of free spins: none, won but not started, running, or all spins played but not yet closed.
class FreeSpinSeries {
public:
    enum class State { NONE, WON, RUNNING, ENDING };
    struct Award {
        int spins = 0, multiplier = 0;
    };

    State state() const { return current.state; }
    /// True if more free spins follow.
    bool hasMoreSpins() const { return current.state == State::WON || current.state == State::RUNNING; }
    int left() const { return current.left; }
    /// True while the last spin's award has not been collected with `collectAward`.
    bool hasAward() const { return award.spins > 0; }

    /// Records an award: it starts a new series, or extends the current one.
    void win(const Award& won);
    /// Adds the award to the spins left, and clears it. Called when the award is shown to the player.
    Award collectAward();
    /// Called when the player starts a series that was won.
    void begin();
    /// Takes the server's count at the start of each spin. A count above 0 means that a series is running, also for a
    /// player who has just joined the table.
    void update(int left);
    /// Restores the state at the start of the last spin. Called after a reconnect.
    void reset();
    void end() { *this = {}; }

private:
    struct Progress {
        State state = State::NONE;
        int left = 0;
    };

    Progress current, atSpinStart;
    Award award;
};

}  // namespace reels
