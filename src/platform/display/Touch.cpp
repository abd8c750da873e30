/*
 * Finds touches by the object they belong to and decides who may handle a quick second tap. The
 * first claim of a touch settles the answer in shared state, and later claims of the same touch
 * repeat it. This works because touches are numbered consecutively.
 */
#include "platform/display/Touch.h"

#include "platform/display/Sprite.h"

namespace platform {

namespace {

// An object counts as within itself; null is within nothing.
bool isWithin(const DisplayObject* object, const DisplayObject& whole) {
    for (; object; object = object->parent())
        if (object == &whole) return true;
    return false;
}

/// The object of the last touch that wasn't ignored. Its parents may check the same touch again.
struct {
    const DisplayObject* object = nullptr;
    std::weak_ptr<const void> life;
    int touch = 0;
    bool isClaimed = true;
} last;

}  // namespace

Point Touch::in(const DisplayObject& space) const { return space.globalToLocal(position); }

bool Touch::claim(DisplayObject& object) const {
    if (number == last.touch) return last.isClaimed;
    // If touch 7 was claimed and this is 8, the claimants must be related. The lifetime is checked
    // first, because a destroyed object must not be followed.
    const bool wasForAnother =
        last.touch == number - 1 &&
        (last.life.expired() || !(isWithin(&object, *last.object) || isWithin(last.object, object)));
    last.touch = number;
    last.isClaimed = !isSecondTap || !wasForAnother;
    if (!last.isClaimed) return false;
    // After a refusal, the earlier object stays stored, so a third quick tap is still compared
    // with it.
    last.object = &object;
    last.life = object.lifetime();
    return true;
}

bool Touch::isIgnored() const { return number == last.touch && !last.isClaimed; }

const Touch* TouchEvent::touch(const DisplayObject& object) const {
    const auto found = std::ranges::find_if(touches, [&](const Touch& t) { return isWithin(t.target, object); });
    return found == touches.end() ? nullptr : &*found;
}

const Touch* TouchEvent::touch(const DisplayObject& object, TouchPhase phase) const {
    const auto found =
        std::ranges::find_if(touches, [&](const Touch& t) { return t.phase == phase && isWithin(t.target, object); });
    return found == touches.end() ? nullptr : &*found;
}

}  // namespace platform
