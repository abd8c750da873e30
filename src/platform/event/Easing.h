#pragma once

namespace platform {

/// Maps the elapsed share of a tween's time (0 to 1) to the share of the change that is done.
using Easing = double (*)(double time);

double linear(double time);
double quadIn(double time);
double quadOut(double time);
double quadInOut(double time);
double cubicIn(double time);
double cubicOut(double time);
double circularIn(double time);
double circularOut(double time);
double circularInOut(double time);
/// Overshoot: the value leaves the range from 0 to 1 for a moment.
double backIn(double time);
double backOut(double time);
double bounceOut(double time);

}  // namespace platform
