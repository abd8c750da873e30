#pragma once

namespace reels {

/// Free spins and how they stand: none, won and not begun, running, or all played and not yet brought to an end.
class FreeSpinRun {
public:
    enum class State { NONE, WON, RUNNING, ENDING };
    struct Award {
        int spins = 0, multiplier = 0;
    };

    State state() const { return now.state; }
    /// More spins are to come.
    bool isOn() const { return now.state == State::WON || now.state == State::RUNNING; }
    int left() const { return now.left; }
    /// What the spin has won, until `take`.
    bool hasAward() const { return award.spins > 0; }

    /// A spin has won some: the first of a run, or more for one that isn't over yet.
    void win(const Award& won);
    /// The player has seen them: they count from now on.
    Award take();
    /// The player has started a run that was won.
    void begin();
    /// How many are left, as a spin begins. Above 0 there is a run, also for somebody who has just come.
    void update(int left);
    /// After a lost line: as it was when the last spin began.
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
