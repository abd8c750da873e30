/*
 * Moves a series of free spins through its states as awards, starts and server counts arrive.
 */
#include "reels/FreeSpinSeries.h"

#include "core/NumberToString.h"

namespace reels {

void FreeSpinSeries::win(const Award& won) {
    award = won;
    current.state = current.state == State::NONE || current.state == State::WON ? State::WON : State::RUNNING;
}

FreeSpinSeries::Award FreeSpinSeries::collectAward() {
    // The sum is formed in double, beyond the range of int.
    current.left = toInteger(double(current.left) + award.spins);
    return std::exchange(award, {});
}

void FreeSpinSeries::begin() {
    if (current.state == State::WON) current.state = State::RUNNING;
}

void FreeSpinSeries::update(int left) {
    current.left = std::max(left, 0);
    if (current.left > 0)
        current.state = State::RUNNING;
    else if (current.state != State::NONE)
        current.state = State::ENDING;
    award = {};
    // Saved before the spin's own award. With 3 left, collecting 5 gives 8, and `reset` returns to
    // 3.
    atSpinStart = current;
}

void FreeSpinSeries::reset() {
    current = atSpinStart;
    award = {};
}

}  // namespace reels
