#pragma once

namespace reels {

/// The state of a series of free spins: none, won but not started, running, or all spins played but not yet closed.
class FreeSpinRun {
public:
    enum class State { NONE, WON, RUNNING, ENDING };
    struct Award {
        int spins = 0, multiplier = 0;
    };

    State state() const { return now.state; }
    /// True if more free spins follow.
    bool isOn() const { return now.state == State::WON || now.state == State::RUNNING; }
    int left() const { return now.left; }
    /// True while the last spin's award has not been collected with `take`.
    bool hasAward() const { return award.spins > 0; }

    /// Records an award: it starts a new series, or extends the current one.
    void win(const Award& won);
    /// Adds the award to the spins left, and clears it. Called when the award is shown to the player.
    Award take();
    /// Called when the player starts a series that was won.
    void begin();
    /// Takes the server's count at the start of each spin. A count above 0 means that a series is running, also for a
    /// player who has just joined the table.
    void update(int left);
    /// Restores the state at the start of the last spin. Called after a reconnect.
    void reset();
    void end() { *this = {}; }

private:
    struct Standing {
        State state = State::NONE;
        int left = 0;
    };

    Standing now, asSpinBegan;
    Award award;
};

}  // namespace reels
