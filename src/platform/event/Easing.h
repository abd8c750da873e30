#pragma once

namespace platform {

/// The course of a tween: what share of the way is done after which share of the time.
using Easing = double (*)(double time);

double linear(double time);
double quadIn(double time);
double quadOut(double time);
double quadInOut(double time);
double cubicIn(double time);
double cubicOut(double time);
double cubicInOut(double time);
double circularIn(double time);
double circularOut(double time);
double circularInOut(double time);
/// Go a little too far, and come back.
double backIn(double time);
double backOut(double time);
double backInOut(double time);
double bounceIn(double time);
double bounceOut(double time);
double bounceInOut(double time);

}  // namespace platform
