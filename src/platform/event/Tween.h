#pragma once

#include <type_traits>

#include "platform/event/Schedule.h"

namespace platform {

template <class Result, class Class>
constexpr std::type_identity<Class> classOf(Result (Class::*)() const) {
    return {};
}

template <auto getter, auto setter>
inline constexpr TweenProperty TWEEN_PROPERTY{[](const Owner* object) -> double {
                                                  using Class = typename decltype(classOf(getter))::type;
                                                  return (static_cast<const Class*>(object)->*getter)();
                                              },
                                              [](Owner* object, double value) {
                                                  using Class = typename decltype(classOf(getter))::type;
                                                  (static_cast<Class*>(object)->*setter)(value);
                                              }};

/// Sets up a tween. The target is an `Owner` whose properties have a getter `name()` and a setter `setName(value)`.
/// Created by `tween(…)` and configured in one line:
///
///     tween(*icon, 0.3).x(200).alpha(0).ease(backOut).then(this, &Carousel::onArrived);
///
/// The start values are read when the tween starts. If another tween is changing one of the properties, it stops
/// changing that one.
template <class Target>
class Tween {
    template <class T>
    static auto propertiesOf(int) -> typename T::Tweened;
    template <class T>
    static auto propertiesOf(long) -> T;
    using Properties = decltype(propertiesOf<Target>(0));

public:
    explicit Tween(std::shared_ptr<TweenRun> run) : run(std::move(run)) {}

    /// Changes any other property, given its getter and setter: `.to<&Die::progress, &Die::setProgress>(1)`.
    template <auto getter, auto setter>
    Tween& to(double end) {
        run->change(TWEEN_PROPERTY<getter, setter>, end);
        return *this;
    }

    Tween& x(double end) { return to<&Properties::x, &Properties::setX>(end); }
    Tween& y(double end) { return to<&Properties::y, &Properties::setY>(end); }
    Tween& moveTo(double endX, double endY) { return x(endX).y(endY); }
    Tween& scaleX(double end) { return to<&Properties::scaleX, &Properties::setScaleX>(end); }
    Tween& scaleY(double end) { return to<&Properties::scaleY, &Properties::setScaleY>(end); }
    Tween& scale(double end) { return scaleX(end).scaleY(end); }
    Tween& rotation(double end) { return to<&Properties::rotation, &Properties::setRotation>(end); }
    Tween& alpha(double end) { return to<&Properties::alpha, &Properties::setAlpha>(end); }
    Tween& volume(double end) { return to<&Properties::volume, &Properties::setVolume>(end); }

    Tween& delay(double seconds) {
        run->setDelay(seconds);
        return *this;
    }
    Tween& ease(Easing easing) {
        run->easing = easing;
        return *this;
    }
    /// Repeats endlessly. With `alternating`, every second run goes backwards.
    Tween& repeat(bool alternating = false) {
        run->repeats = true;
        run->alternates = alternating;
        return *this;
    }
    template <class T, class F>
    Tween& onUpdate(T* owner, F function) {
        run->updated = Callback<>(owner, std::move(function));
        return *this;
    }
    template <class T, class F>
    Tween& then(T* owner, F function) {
        run->completed = Callback<>(owner, std::move(function));
        return *this;
    }

private:
    std::shared_ptr<TweenRun> run;
};

template <class Target>
Tween<Target> Schedule::tween(Target& target, double seconds) {
    return Tween<Target>(start(target, seconds));
}

}  // namespace platform
