/*
 * Tracks a series of free spins between the server's counts. `update` saves a snapshot for each
 * spin, to which `reset` returns.
 */
#include "reels/FreeSpinRun.h"

#include "core/NumberToString.h"

namespace reels {

void FreeSpinRun::win(const Award& won) {
    award = won;
    // An award during ENDING goes back to RUNNING, so the series continues without another
    // `begin`.
    now.state = now.state == State::NONE || now.state == State::WON ? State::WON : State::RUNNING;
}

FreeSpinRun::Award FreeSpinRun::take() {
    // Added as doubles, so the sum can't overflow an int.
    now.left = core::toWhole(double(now.left) + award.spins);
    return std::exchange(award, {});
}

void FreeSpinRun::begin() {
    if (now.state == State::WON) now.state = State::RUNNING;
}

void FreeSpinRun::update(int left) {
    now.left = std::max(left, 0);
    if (now.left > 0)
        now.state = State::RUNNING;
    else if (now.state != State::NONE)
        now.state = State::ENDING;
    award = {};
    asSpinBegan = now;
}

void FreeSpinRun::reset() {
    now = asSpinBegan;
    award = {};
}

}  // namespace reels
