#include "platform/event/Easing.h"

namespace platform {

namespace {

/// Turns an ease-in into an ease-out, and the other way round.
template <Easing ease>
double mirrored(double time) {
    return 1 - ease(1 - time);
}

/// Uses the ease-in for the first half of the time and its mirror image for the second half.
template <Easing easeIn>
double inAndOut(double time) {
    return time < 0.5 ? easeIn(2 * time) / 2 : 1 - easeIn(2 - 2 * time) / 2;
}

}  // namespace

double linear(double time) { return time; }

double quadIn(double time) { return time * time; }
double quadOut(double time) { return mirrored<quadIn>(time); }
double quadInOut(double time) { return inAndOut<quadIn>(time); }

double cubicIn(double time) { return time * time * time; }
double cubicOut(double time) { return mirrored<cubicIn>(time); }

double circularIn(double time) { return 1 - std::sqrt(1 - time * time); }
double circularOut(double time) { return mirrored<circularIn>(time); }
double circularInOut(double time) { return inAndOut<circularIn>(time); }

double backIn(double time) {
    constexpr double OVERSHOOT = 1.70158;
    return time * time * ((OVERSHOOT + 1) * time - OVERSHOOT);
}
double backOut(double time) { return mirrored<backIn>(time); }

double bounceOut(double time) {
    constexpr double STEEPNESS = 7.5625;
    constexpr struct {
        double end, middle, floor;
    } BOUNCES[] = {{1 / 2.75, 0, 0}, {2 / 2.75, 1.5 / 2.75, 0.75}, {2.5 / 2.75, 2.25 / 2.75, 0.9375}};
    for (const auto& bounce : BOUNCES)
        if (time < bounce.end) return STEEPNESS * (time - bounce.middle) * (time - bounce.middle) + bounce.floor;
    constexpr double LAST = 2.625 / 2.75;
    return STEEPNESS * (time - LAST) * (time - LAST) + 0.984375;
}

}  // namespace platform
