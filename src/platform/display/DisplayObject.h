#pragma once

#include "platform/display/Filter.h"
#include "platform/display/Geometry.h"
#include "platform/display/Touch.h"
#include "platform/event/Loop.h"

namespace platform {

class Painter;
class Sprite;
class Stage;

/// Base class of everything on the stage. Position, size and rotation are in the parent's coordinates. The object
/// rotates and scales around its pivot.
class DisplayObject : public EventDispatcher {
public:
    /// Makes tweens use the properties of this class, even if a subclass has members of the same names.
    using Tweened = DisplayObject;

    static constexpr EventType<> ADDED{"added"};
    static constexpr EventType<> REMOVED{"removed"};
    /// Dispatched in every frame while the object is on the stage, with the seconds since the last frame.
    static constexpr EventType<double> ENTER_FRAME{"enterFrame"};
    static constexpr EventType<TouchEvent> TOUCH{"touch"};
    /// The touch was cancelled and must not press anything: a container scrolls, or the app went to the background.
    static constexpr EventType<> TOUCH_CANCELLED{"touchCancelled"};

    DisplayObject();
    ~DisplayObject() override;

    /// Removes all children, listeners, tweens and delayed calls. Can be called twice.
    virtual void dispose();

    double x() const { return position.x; }
    double y() const { return position.y; }
    void setX(double value);
    void setY(double value);
    void moveTo(double x, double y);

    double pivotX() const { return pivot.x; }
    double pivotY() const { return pivot.y; }
    void setPivot(double x, double y);
    /// Moves the pivot to half the width and half the height, each rounded down.
    void centerPivot();

    double scaleX() const { return scaling.x; }
    double scaleY() const { return scaling.y; }
    void setScaleX(double value);
    void setScaleY(double value);
    void setScale(double value);

    /// In radians, normalised to −π to π.
    double rotation() const { return angle; }
    void setRotation(double radians);
    void setSkewX(double radians);

    /// In the parent's coordinates. The setters scale the object.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double value);
    virtual void setHeight(double value);
    void setSize(double width, double height);

    double alpha() const { return opacity; }
    void setAlpha(double value);
    bool isVisible() const { return visible; }
    void setVisible(bool value);
    /// Applies to the object and its children.
    bool isTouchable() const { return touchable; }
    void setTouchable(bool value);
    /// Shows a hand cursor over the object, on devices with a mouse.
    void setHandCursor(bool value) { handCursor = value; }
    bool hasHandCursor() const { return handCursor; }
    const std::string& name() const { return title; }
    void setName(std::string value) { title = std::move(value); }

    /// Changes the colours of the object and its children. The result is cached until the object changes.
    void setFilter(std::optional<Filter> value);

    Sprite* parent() const { return container; }
    Stage* stage() const;
    void removeFromParent(bool disposing = false);

    /// The bounding box in the coordinates of `space`, or of the stage if `space` is null.
    virtual Rectangle bounds(const DisplayObject* space) const = 0;
    Rectangle boundsInParent() const;
    const Matrix& matrix() const;
    Matrix matrixTo(const DisplayObject* space) const;
    Point localToGlobal(const Point& point) const;
    Point globalToLocal(const Point& point) const;

    /// The topmost object at a point in local coordinates, or null. `forTouch` skips hidden and untouchable objects.
    virtual DisplayObject* hitTest(const Point& local, bool forTouch = true);

    /// Draws the object with its position, scale and rotation.
    virtual void render(Painter& painter);

protected:
    /// Called when the object is added to a stage for the first time. Widgets create their children here.
    virtual void build() {}
    /// Called when the object is added to a stage (after `build`), and when it is removed.
    virtual void onAddedToStage() {}
    virtual void onRemovedFromStage() {}

    /// Must be called after every visible change.
    void markChanged();
    /// Draws the content, in local coordinates.
    virtual void draw(Painter& painter) = 0;
    void drawFiltered(Painter& painter);
    /// Whether nothing of the object is visible.
    bool isHidden() const { return !visible || opacity <= 0 || scaling.x == 0 || scaling.y == 0; }
    /// The transformation from local coordinates to the parent's.
    virtual Matrix computeMatrix() const;
    /// Call this when the position or scale has changed, but not the content.
    void markMoved();
    /// `computeMatrix` also depends on the position of the parents, so it can't be cached.
    bool dependsOnParents = false;

    /// The bounding box of a local rectangle, in the coordinates of `space`.
    Rectangle boxIn(const DisplayObject* space, const Rectangle& own) const;

    EventDispatcher* eventParent() const override;
    void onListenerAdded(std::string_view eventType) override;

private:
    friend class Display;
    friend class RenderTexture;
    friend class Sprite;
    friend class Window;

    struct Filtered;

    /// The number of the next rendering, either of a frame or into a texture.
    inline static uint32_t nextPainting = 1;

    void markChangedInParent();
    void enterStage();
    void leaveStage();

    Point position, pivot, scaling{1, 1};
    double angle = 0, skew = 0;
    double opacity = 1;
    bool visible = true;
    bool touchable = true;
    bool handCursor = false;
    bool isBuilt = false;
    bool isOnStage = false;
    mutable bool isMatrixOld = true;
    mutable Matrix ownMatrix;
    /// The value of `nextPainting` when the content last changed.
    uint32_t changedFor = 0;
    std::string title;
    Sprite* container = nullptr;
    std::unique_ptr<Filtered> filtered;
};

}  // namespace platform
