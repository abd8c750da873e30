/*
 * Holds child objects in drawing order, the last one on top, and passes drawing, hit tests, bounds
 * and stage changes on to them. The list shares ownership of the children, while each child points
 * back to its container without owning it; adding and removing keep both sides in step. Listeners
 * called on the way may change the list, so the code looks things up again afterwards or walks
 * over a copy. A flattened container records its children's triangles once and then replays them.
 */
#include "platform/display/Sprite.h"

#include "platform/display/Painter.h"

namespace platform {

Sprite::Sprite() = default;

Sprite::~Sprite() {
    // Children may live longer than their container if someone else holds them, so their pointers
    // back must not dangle.
    for (const auto& child : children) child->container = nullptr;
}

void Sprite::dispose() {
    removeChildren(true);
    flattened.reset();
    DisplayObject::dispose();
}

Sprite::Children::iterator Sprite::find(const DisplayObject* child) {
    return std::ranges::find(children, child, [](const auto& held) { return held.get(); });
}

void Sprite::addChild(std::shared_ptr<DisplayObject> child) { addChildAt(std::move(child), children.size()); }

// An index beyond the end appends the child. A child that is already here is only moved, without
// events.
void Sprite::addChildAt(std::shared_ptr<DisplayObject> child, size_t index) {
    const Turn turn;
    DisplayObject* added = child.get();
    if (added->container == this) {
        setChildIndex(added, index);
        return;
    }
    // Checked before anything changes, so a failed call leaves both containers as they were. It
    // also covers adding a container to itself.
    if (auto* sprite = dynamic_cast<Sprite*>(added); sprite && sprite->contains(this))
        throw std::logic_error("an object can't stand in itself");

    added->removeFromParent();
    children.insert(children.begin() + std::ptrdiff_t(std::min(index, children.size())), std::move(child));
    added->container = this;
    markChanged();
    added->dispatch(ADDED);
    // A listener for `ADDED` may have removed the child or put it elsewhere, so its container is
    // checked again.
    if (isOnStage && added->container == this) {
        if (auto* sprite = dynamic_cast<Sprite*>(added))
            sprite->enterStageWithChildren();
        else
            added->enterStage();
    }
}

// Does nothing for an object that isn't a child, not even dispose of it. The child hears of its
// removal while it is still in the list and has its container.
void Sprite::removeChild(DisplayObject* child, bool disposing) {
    const Turn turn;
    const auto found = find(child);
    if (found == children.end()) return;

    // Keeps the child alive after it is erased from the list.
    const std::shared_ptr<DisplayObject> removed = *found;
    removed->dispatch(REMOVED);
    if (auto* sprite = dynamic_cast<Sprite*>(child))
        sprite->leaveStageWithChildren();
    else
        removed->leaveStage();

    // A listener may have moved or removed children.
    if (const auto now = find(child); now != children.end()) {
        children.erase(now);
        removed->container = nullptr;
        markChanged();
    }
    if (disposing) removed->dispose();
}

// Looks at the list anew for each child, so listeners may change it meanwhile.
void Sprite::removeChildren(bool disposing) {
    while (!children.empty()) removeChild(children.back().get(), disposing);
}

void Sprite::enterStageWithChildren() {
    enterStage();
    // Children that `build` added are on the stage already. A child's `build` may change the list.
    const Children present = children;
    for (const auto& child : present) {
        // An earlier child may have removed this one, or taken the whole container off the stage.
        if (child->container != this || !isOnStage) continue;
        if (auto* sprite = dynamic_cast<Sprite*>(child.get()))
            sprite->enterStageWithChildren();
        else
            child->enterStage();
    }
}

void Sprite::leaveStageWithChildren() {
    leaveStage();
    // The copy keeps the children alive and the loop valid if one of them changes the list.
    const Children present = children;
    for (const auto& child : present) {
        if (auto* sprite = dynamic_cast<Sprite*>(child.get()))
            sprite->leaveStageWithChildren();
        else
            child->leaveStage();
    }
}

DisplayObject* Sprite::childAt(size_t index) const { return index < children.size() ? children[index].get() : nullptr; }

// Looks only at direct children, and returns the lowest one if several have the name.
DisplayObject* Sprite::childByName(std::string_view name) const {
    const auto named =
        std::ranges::find(children, name, [](const auto& child) { return std::string_view(child->name()); });
    return named == children.end() ? nullptr : named->get();
}

int Sprite::childIndex(const DisplayObject* child) const {
    const auto found = const_cast<Sprite*>(this)->find(child);
    return found == children.end() ? -1 : int(found - children.begin());
}

void Sprite::setChildIndex(DisplayObject* child, size_t index) {
    const auto found = find(child);
    if (found == children.end()) return;
    const std::shared_ptr<DisplayObject> moved = *found;
    children.erase(found);
    // The index counts without the moved child: in A, B, C, moving A to 1 gives B, A, C.
    children.insert(children.begin() + std::ptrdiff_t(std::min(index, children.size())), moved);
    markChanged();
}

void Sprite::swapChildren(DisplayObject* one, DisplayObject* other) {
    const auto first = find(one), second = find(other);
    if (first == children.end() || second == children.end()) return;
    std::iter_swap(first, second);
    markChanged();
}

// Walks up from the object through its containers. An object also contains itself.
bool Sprite::contains(const DisplayObject* object) const {
    for (; object; object = object->container)
        if (object == this) return true;
    return false;
}

void Sprite::setClipRect(std::optional<Rectangle> rectangle) {
    if (rectangle == clip) return;
    clip = rectangle;
    markChanged();
}

void Sprite::flatten() {
    // The cache is created when the container is drawn next.
    isFlat = true;
    // Dropping an existing recording means that calling this again brings a flat container up to
    // date with its children.
    flattened.reset();
    markChanged();
}

void Sprite::unflatten() {
    isFlat = false;
    flattened.reset();
    markChanged();
}

void Sprite::draw(Painter& painter) {
    if (!isFlat) {
        drawChildren(painter);
        return;
    }
    if (!flattened) {
        flattened = std::make_unique<DrawList>();
        flattenedMatrix = painter.matrix();
        // This painter starts with full alpha and no clipping rectangle. Those of the surroundings
        // are applied on replay, so they can change without a new recording. The matrix is kept to
        // convert the pixels if the container has moved.
        Painter flat(*flattened, flattenedMatrix);
        drawChildren(flat);
    }
    painter.drawList(*flattened, flattenedMatrix);
}

void Sprite::drawChildren(Painter& painter) {
    if (clip) {
        const Painter::Scope inside(painter, *clip);
        for (const auto& child : children) child->render(painter);
    } else {
        for (const auto& child : children) child->render(painter);
    }
}

// Only children can be hit, not the container's empty area. They are tried from top to bottom,
// each in its own coordinates.
DisplayObject* Sprite::hitTest(const Point& local, bool forTouch) {
    if (forTouch && (!isVisible() || !isTouchable())) return nullptr;
    if (clip && !clip->contains(local)) return nullptr;
    for (size_t i = children.size(); i > 0; --i) {
        DisplayObject& child = *children[i - 1];
        // For example with a scale of 0, there is no way back to the child's coordinates.
        if (!child.matrix().canInvert()) continue;
        if (DisplayObject* hit = child.hitTest(child.matrix().inverted().apply(local), forTouch)) return hit;
    }
    return nullptr;
}

Rectangle Sprite::bounds(const DisplayObject* space) const {
    std::optional<Rectangle> all;
    for (const auto& child : children) {
        const Rectangle box = child->bounds(space);
        all = all ? all->united(box) : box;
    }
    // The clipping rectangle is in local coordinates, the children's boxes are in those of
    // `space`.
    if (all && clip) return all->intersected(boxIn(space, *clip));
    if (all) return *all;
    // Without children, the result is an empty rectangle at the container's origin.
    const Point origin = matrixTo(space).apply({0, 0});
    return {origin.x, origin.y, 0, 0};
}

}  // namespace platform
