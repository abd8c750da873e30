#include "platform/display/Touch.h"

#include "platform/display/Sprite.h"

namespace platform {

namespace {

bool isWithin(const DisplayObject* object, const DisplayObject& whole) {
    for (; object; object = object->parent())
        if (object == &whole) return true;
    return false;
}

}  // namespace

Point Touch::in(const DisplayObject& space) const { return space.globalToLocal(position); }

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
