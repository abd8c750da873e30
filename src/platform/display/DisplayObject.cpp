#include "platform/display/DisplayObject.h"

#include <numbers>

#include "platform/display/Display.h"
#include "platform/display/Painter.h"

namespace platform {

namespace {

/// The box around a rectangle as another object sees it.
Rectangle boxAround(const Rectangle& rectangle, const Matrix& matrix) {
    Rectangle box;
    bool isFirst = true;
    for (const double x : {rectangle.left(), rectangle.right()}) {
        for (const double y : {rectangle.top(), rectangle.bottom()}) {
            const Point corner = matrix.apply({x, y});
            const Rectangle dot{corner.x, corner.y, 0, 0};
            box = isFirst ? dot : box.united(dot);
            isFirst = false;
        }
    }
    return box;
}

}  // namespace

DisplayObject::~DisplayObject() = default;

void DisplayObject::dispose() {
    cancelAll(this);
    removeAllListeners();
    letGo();
    filter.reset();
}

// ---------------------------------------------------------------- place

void DisplayObject::placed() {
    isMatrixOld = true;
    changed();
}

void DisplayObject::setX(double value) {
    if (value == position.x) return;
    position.x = value;
    placed();
}

void DisplayObject::setY(double value) {
    if (value == position.y) return;
    position.y = value;
    placed();
}

void DisplayObject::moveTo(double x, double y) {
    setX(x);
    setY(y);
}

void DisplayObject::setPivot(double x, double y) {
    pivot = {x, y};
    placed();
}

void DisplayObject::centerPivot() {
    const Rectangle box = bounds(this);
    setPivot(box.x + std::trunc(box.width / 2), box.y + std::trunc(box.height / 2));
}

void DisplayObject::setScaleX(double value) {
    if (value == scaling.x) return;
    scaling.x = value;
    placed();
}

void DisplayObject::setScaleY(double value) {
    if (value == scaling.y) return;
    scaling.y = value;
    placed();
}

void DisplayObject::setScale(double value) {
    setScaleX(value);
    setScaleY(value);
}

void DisplayObject::setRotation(double radians) {
    turn = std::remainder(radians, 2 * std::numbers::pi);
    placed();
}

void DisplayObject::setSkewX(double radians) {
    skewing.x = radians;
    placed();
}

void DisplayObject::setSkewY(double radians) {
    skewing.y = radians;
    placed();
}

double DisplayObject::width() const { return boundsInParent().width; }

double DisplayObject::height() const { return boundsInParent().height; }

void DisplayObject::setWidth(double value) {
    setScaleX(1);
    if (const double natural = width(); natural > 0) setScaleX(value / natural);
}

void DisplayObject::setHeight(double value) {
    setScaleY(1);
    if (const double natural = height(); natural > 0) setScaleY(value / natural);
}

void DisplayObject::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
}

const Matrix& DisplayObject::matrix() const {
    if (!isMatrixOld) return ownMatrix;
    isMatrixOld = false;
    Matrix& m = ownMatrix;
    if (turn == 0 && skewing.x == 0 && skewing.y == 0) {
        m = {scaling.x, 0, 0, scaling.y, 0, 0};
    } else {
        m = {scaling.x * std::cos(turn + skewing.y),
             scaling.x * std::sin(turn + skewing.y),
             -scaling.y * std::sin(turn + skewing.x),
             scaling.y * std::cos(turn + skewing.x),
             0,
             0};
    }
    m.tx = position.x - pivot.x * m.a - pivot.y * m.c;
    m.ty = position.y - pivot.x * m.b - pivot.y * m.d;
    return m;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
    if (space == this) return {};
    if (space && space == container) return matrix();

    // Both ways lead over the root of the tree; a shorter one gives the same.
    const auto toRoot = [](const DisplayObject* object) {
        Matrix way;
        for (; object && object->container; object = object->container) way = way.then(object->matrix());
        return way;
    };
    return space ? toRoot(this).then(toRoot(space).inverted()) : toRoot(this);
}

Rectangle DisplayObject::bounds(const DisplayObject*) const { return {}; }

Rectangle DisplayObject::boxIn(const DisplayObject* space, const Rectangle& own) const {
    return boxAround(own, matrixTo(space));
}

Rectangle DisplayObject::boundsInParent() const {
    return container ? bounds(container) : boxAround(bounds(this), matrix());
}

Point DisplayObject::localToGlobal(const Point& point) const { return matrixTo(nullptr).apply(point); }

Point DisplayObject::globalToLocal(const Point& point) const { return matrixTo(nullptr).inverted().apply(point); }

// ---------------------------------------------------------------- look

void DisplayObject::setAlpha(double value) {
    opacity = std::clamp(value, 0.0, 1.0);
    changed();
}

void DisplayObject::setVisible(bool value) {
    if (value == visible) return;
    visible = value;
    changed();
}

void DisplayObject::setTouchable(bool value) { touchable = value; }

void DisplayObject::changed() {
    const uint32_t frame = Display::comingFrame();
    for (DisplayObject* object = this; object && object->changedIn != frame; object = object->container)
        object->changedIn = frame;
}

void DisplayObject::drawWithin(Painter& painter) {
    if (!visible || opacity <= 0 || scaling.x == 0 || scaling.y == 0) return;
    const Painter::Inside inside(painter, matrix(), opacity);
    draw(painter);
}

DisplayObject* DisplayObject::hitTest(const Point& local, bool forTouch) {
    if (forTouch && (!visible || !touchable)) return nullptr;
    return bounds(this).contains(local) ? this : nullptr;
}

// ---------------------------------------------------------------- the tree

Stage* DisplayObject::stage() const {
    const DisplayObject* root = this;
    while (root->container) root = root->container;
    return const_cast<Stage*>(dynamic_cast<const Stage*>(root));
}

void DisplayObject::removeFromParent(bool disposing) {
    if (container)
        container->removeChild(this, disposing);
    else if (disposing)
        dispose();
}

EventDispatcher* DisplayObject::eventParent() const { return container; }

void DisplayObject::onListened(std::string_view eventType) {
    if (eventType == ENTER_FRAME.text) Display::instance().callEveryFrame(this);
}

void DisplayObject::enterStage() {
    if (isOnStage) return;
    isOnStage = true;
    if (!isBuilt) {
        isBuilt = true;
        build();
    }
    onAddedToStage();
    dispatch(ADDED_TO_STAGE);
}

void DisplayObject::leaveStage() {
    if (!isOnStage) return;
    isOnStage = false;
    onRemovedFromStage();
    dispatch(REMOVED_FROM_STAGE);
}

}  // namespace platform
