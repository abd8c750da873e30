/*
 * Keeps the geometry, appearance and stage membership shared by all display objects, and tells the
 * tree what must be painted again. Setters compare first, then either mark the parent or make the
 * matrix stale, which matrix() recomputes when it is next asked for. Change marks are numbers
 * taken from nextPainting that climb from an object towards the root, and drawFiltered compares
 * them with its cached picture to see whether that is still good. Rendering applies the matrix and
 * opacity first and then draws the content, directly or through the filter's picture.
 */
#include "platform/display/DisplayObject.h"

#include <numbers>

#include "platform/display/Display.h"
#include "platform/display/Painter.h"

namespace platform {

/// The filter and the cached result.
struct DisplayObject::Filtered {
    Filter filter;
    TexturePtr picture;
    // The part of the object that the picture covers, in local coordinates and including the
    // margin.
    Rectangle area;
    // The scale at which the picture was drawn. The initial 0 never matches a real scale.
    double pixelsPerPoint = 0;
    // The value of nextPainting when the picture was made, to be compared with the object's
    // changedFor.
    uint32_t madeFor = 0;
};

DisplayObject::DisplayObject() = default;

DisplayObject::~DisplayObject() = default;

void DisplayObject::dispose() {
    cancelAll(this);
    removeAllListeners();
    cancelCallbacks();
    // Drops the filter itself as well as its cached picture.
    filtered.reset();
}

// ---------------------------------------------------------------- position and size

void DisplayObject::markMoved() {
    // The parent is marked rather than this object, because its content is the same in a new
    // place. A cached filter picture therefore survives a move.
    isMatrixOld = true;
    markChangedInParent();
}

void DisplayObject::setX(double value) {
    if (value == position.x) return;
    position.x = value;
    markMoved();
}

void DisplayObject::setY(double value) {
    if (value == position.y) return;
    position.y = value;
    markMoved();
}

void DisplayObject::moveTo(double x, double y) {
    setX(x);
    setY(y);
}

void DisplayObject::setPivot(double x, double y) {
    if (pivot == Point{x, y}) return;
    pivot = {x, y};
    markMoved();
}

// Leaves the position alone, so an object whose pivot changes shifts on the screen. A box from -5
// with a width of 25 gets its pivot at -5 + 12 = 7.
void DisplayObject::centerPivot() {
    const Rectangle box = bounds(this);
    setPivot(box.x + std::trunc(box.width / 2), box.y + std::trunc(box.height / 2));
}

void DisplayObject::setScaleX(double value) {
    if (value == scaling.x) return;
    scaling.x = value;
    markMoved();
}

void DisplayObject::setScaleY(double value) {
    if (value == scaling.y) return;
    scaling.y = value;
    markMoved();
}

void DisplayObject::setScale(double value) {
    setScaleX(value);
    setScaleY(value);
}

void DisplayObject::setRotation(double radians) {
    // The remainder is taken to the nearest full turn, so 3π/2 becomes -π/2. Equal directions thus
    // mostly compare as equal in the next line.
    const double valid = std::remainder(radians, 2 * std::numbers::pi);
    if (valid == angle) return;
    angle = valid;
    markMoved();
}

void DisplayObject::setSkewX(double radians) {
    if (radians == skew) return;
    skew = radians;
    markMoved();
}

double DisplayObject::width() const { return boundsInParent().width; }

double DisplayObject::height() const { return boundsInParent().height; }

void DisplayObject::setWidth(double value) {
    // Measures the width at a scale of 1, then scales to fit: a natural width of 50 and a value of
    // 100 give a scale of 2. The matrix is made stale by hand, since markMoved would ask for a new
    // frame just for measuring.
    const double before = std::exchange(scaling.x, 1);
    isMatrixOld = true;
    const double natural = width();
    scaling.x = before;
    // The matrix cached while measuring must not be used with the old scale, and setScaleX may
    // return early without making it stale.
    isMatrixOld = true;
    // An object without any width can't be stretched to a size, so it goes back to a scale of 1.
    setScaleX(natural > 0 ? value / natural : 1);
}

void DisplayObject::setHeight(double value) {
    const double before = std::exchange(scaling.y, 1);
    isMatrixOld = true;
    const double natural = height();
    scaling.y = before;
    isMatrixOld = true;
    setScaleY(natural > 0 ? value / natural : 1);
}

void DisplayObject::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
}

const Matrix& DisplayObject::matrix() const {
    // The exchange leaves the flag false after computing, or true if the matrix depends on the
    // parents, so that such a matrix is computed on every call.
    if (std::exchange(isMatrixOld, dependsOnParents)) ownMatrix = computeMatrix();
    return ownMatrix;
}

Matrix DisplayObject::computeMatrix() const {
    Matrix m{scaling.x, 0, 0, scaling.y, 0, 0};
    if (angle != 0 || skew != 0)
        m = {scaling.x * std::cos(angle),
             scaling.x * std::sin(angle),
             -scaling.y * std::sin(angle + skew),
             scaling.y * std::cos(angle + skew),
             0,
             0};
    // Chosen so that the pivot lands exactly on the position. With position 100, pivot 10 and
    // scale 2, tx is 80, and the local point 10 comes out at 2 * 10 + 80 = 100.
    m.tx = position.x - pivot.x * m.a - pivot.y * m.c;
    m.ty = position.y - pivot.x * m.b - pivot.y * m.d;
    return m;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
    if (space == this) return {};
    if (space && space == container) return matrix();

    // Convert through the root of the tree. A shorter path gives the same result.
    const auto toRoot = [](const DisplayObject* object) {
        // The loop ends at the object without a parent, so the root's own matrix isn't applied and
        // its local coordinates serve as the global ones.
        Matrix transform;
        for (; object && object->container; object = object->container) transform = transform.then(object->matrix());
        return transform;
    };
    return space ? toRoot(this).then(toRoot(space).inverted()) : toRoot(this);
}

Rectangle DisplayObject::boxIn(const DisplayObject* space, const Rectangle& own) const {
    return boundingBox(own, matrixTo(space));
}

Rectangle DisplayObject::boundsInParent() const {
    // Without a parent there is no space to convert to, so the object's matrix is applied to its
    // local box.
    return container ? bounds(container) : boundingBox(bounds(this), matrix());
}

Point DisplayObject::localToGlobal(const Point& point) const { return matrixTo(nullptr).apply(point); }

Point DisplayObject::globalToLocal(const Point& point) const { return matrixTo(nullptr).inverted().apply(point); }

// ---------------------------------------------------------------- appearance

void DisplayObject::setAlpha(double value) {
    const double valid = std::clamp(value, 0.0, 1.0);
    if (valid == opacity) return;
    opacity = valid;
    markChangedInParent();
}

void DisplayObject::setVisible(bool value) {
    if (value == visible) return;
    visible = value;
    markChangedInParent();
}

void DisplayObject::setTouchable(bool value) { touchable = value; }

void DisplayObject::setFilter(std::optional<Filter> value) {
    // Nothing happens if the filter is the same or there is none before and after. Setting an
    // equal filter again thus keeps the cached picture.
    if (value ? filtered && filtered->filter == *value : !filtered) return;
    filtered = value ? std::make_unique<Filtered>(*value) : nullptr;
    markChangedInParent();
}

void DisplayObject::markChanged() {
    // Stops at the first object already marked for this painting, so repeated changes cost little.
    // If an earlier walk ended at a hidden object, its parents are still unmarked, and setVisible
    // makes up for that by marking from the parent when the object is shown.
    for (DisplayObject* object = this; object && object->changedFor != nextPainting; object = object->container) {
        object->changedFor = nextPainting;
        // Changes in a hidden object don't need a new frame.
        if (object->isHidden()) return;
    }
}

void DisplayObject::markChangedInParent() {
    if (container)
        container->markChanged();
    else
        markChanged();
}

void DisplayObject::render(Painter& painter) {
    if (isHidden()) return;
    const Painter::Scope inside(painter, matrix(), opacity);
    drawFiltered(painter);
}

void DisplayObject::drawFiltered(Painter& painter) {
    if (!filtered) {
        draw(painter);
        return;
    }
    Filtered& f = *filtered;
    const Rectangle box = bounds(this);
    if (box.isEmpty()) return;
    constexpr double MAX_SIDE = 4096;
    // Limits the longer side of the content to 4096 pixels. A box 3000 wide at 2 pixels per point
    // would need 6000, so the scale drops to about 1.37 and the picture is stretched when drawn.
    const double scale = std::min(painter.pixelsPerPoint(), MAX_SIDE / std::max(box.width, box.height));
    // Differences below one percent reuse the picture: at a scale of 2, one made at 1.985 is kept
    // and one made at 1.97 is redrawn.
    const bool hasItsSize = std::abs(scale - f.pixelsPerPoint) < 0.01 * scale;
    if (!f.picture || changedFor > f.madeFor || !hasItsSize) {
        // Aligned with the screen's pixels, with a margin for soft edges.
        const double left = std::floor(box.x * scale + painter.matrix().tx) - 1 - painter.matrix().tx;
        const double top = std::floor(box.y * scale + painter.matrix().ty) - 1 - painter.matrix().ty;
        // The 3 extra pixels cover the margin on both sides and what the floor took away. In the
        // example above, a box 20 wide ends at 30.3 and the area at 31.5.
        f.area = {left / scale, top / scale, box.width + 3 / scale, box.height + 3 / scale};
        f.pixelsPerPoint = scale;
        f.madeFor = nextPainting;
        DrawList drawing;
        // Moves the corner of the area to the picture's origin. The object's own opacity stays out
        // of the picture and comes from the outer painter, so fading doesn't need a new one.
        Painter inner(drawing, {scale, 0, 0, scale, -left, -top});
        draw(inner);
        f.picture = Texture::fromDrawing(std::move(drawing), {f.area.width, f.area.height}, scale, f.filter);
    }
    painter.rectangle(f.area, WHITE, 1, f.picture.get());
}

DisplayObject* DisplayObject::hitTest(const Point& local, bool forTouch) {
    if (forTouch && (!visible || !touchable)) return nullptr;
    // The box is taken in the object's own coordinates, like the point, so rotation doesn't
    // enlarge the area that can be hit.
    return bounds(this).contains(local) ? this : nullptr;
}

// ---------------------------------------------------------------- the tree

Stage* DisplayObject::stage() const {
    const DisplayObject* root = this;
    while (root->container) root = root->container;
    // The cast gives null if the topmost object isn't a Stage, which is the case for a tree that
    // hasn't been added to one.
    return const_cast<Stage*>(dynamic_cast<const Stage*>(root));
}

void DisplayObject::removeFromParent(bool disposing) {
    if (container)
        container->removeChild(this, disposing);
    else if (disposing)
        dispose();
}

EventDispatcher* DisplayObject::eventParent() const { return container; }

void DisplayObject::onListenerAdded(std::string_view eventType) {
    // Display drops an object from its list once it has no such listener left, so each added
    // listener registers it again. Duplicates are filtered there.
    if (eventType == ENTER_FRAME.text) Display::instance().callEveryFrame(this);
}

void DisplayObject::enterStage() {
    if (isOnStage) return;
    // Both flags are set before the virtual calls, so a nested enterStage returns at once. isBuilt
    // is never reset here, so an object that leaves and returns isn't built twice.
    isOnStage = true;
    if (!isBuilt) {
        isBuilt = true;
        build();
    }
    onAddedToStage();
}

void DisplayObject::leaveStage() {
    if (!isOnStage) return;
    isOnStage = false;
    onRemovedFromStage();
}

}  // namespace platform
