#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "platform/display/Filter.h"
#include "platform/display/Geometry.h"
#include "platform/display/Touch.h"
#include "platform/event/Loop.h"

namespace platform {

class Painter;
class Sprite;
class Stage;

/// Anything that can stand on the stage. Its place, size and turn are told in its parent's points, and
/// everything turns and grows about its pivot.
class DisplayObject : public EventDispatcher {
public:
    /// Tweens of any display object change these properties, whatever a subclass calls its own.
    using Tweened = DisplayObject;

    static constexpr EventType<> ADDED{"added"};
    static constexpr EventType<> ADDED_TO_STAGE{"addedToStage"};
    static constexpr EventType<> REMOVED{"removed"};
    static constexpr EventType<> REMOVED_FROM_STAGE{"removedFromStage"};
    /// Every frame while it is on the stage; the seconds since the last one.
    static constexpr EventType<double> ENTER_FRAME{"enterFrame"};
    static constexpr EventType<TouchEvent> TOUCH{"touch"};
    /// The finger presses nothing any more: a scrolling container follows it now, or the app went to the back.
    static constexpr EventType<> TOUCH_TAKEN{"touchTaken"};

    DisplayObject();
    ~DisplayObject() override;

    /// Lets go of everything it holds: children, listeners, tweens, delayed calls. Safe to call twice.
    virtual void dispose();

    double x() const { return position.x; }
    double y() const { return position.y; }
    void setX(double value);
    void setY(double value);
    void moveTo(double x, double y);

    double pivotX() const { return pivot.x; }
    double pivotY() const { return pivot.y; }
    void setPivot(double x, double y);
    /// Puts the pivot at half the width and half the height, each cut to a whole number.
    void centerPivot();

    double scaleX() const { return scaling.x; }
    double scaleY() const { return scaling.y; }
    void setScaleX(double value);
    void setScaleY(double value);
    void setScale(double value);

    /// In radians, held within −π to π.
    double rotation() const { return turn; }
    void setRotation(double radians);
    double skewX() const { return skewing.x; }
    double skewY() const { return skewing.y; }
    void setSkewX(double radians);
    void setSkewY(double radians);

    /// As the parent sees them. Writing them scales the object.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double value);
    virtual void setHeight(double value);
    void setSize(double width, double height);

    double alpha() const { return opacity; }
    void setAlpha(double value);
    bool isVisible() const { return visible; }
    void setVisible(bool value);
    /// Whether it and what it holds take touches.
    bool isTouchable() const { return touchable; }
    virtual void setTouchable(bool value);
    /// Shows a hand over it where there is a pointer.
    void setHandCursor(bool value) { handCursor = value; }
    bool hasHandCursor() const { return handCursor; }
    const std::string& name() const { return title; }
    void setName(std::string value) { title = std::move(value); }

    /// Changes the colours of all that it shows. Applied once, and kept until the object looks different.
    void setFilter(std::optional<Filter> value);

    Sprite* parent() const { return container; }
    Stage* stage() const;
    void removeFromParent(bool disposing = false);

    /// Its box in the space of another object, the stage's when none is given.
    virtual Rectangle bounds(const DisplayObject* space) const;
    Rectangle boundsInParent() const;
    const Matrix& matrix() const;
    Matrix matrixTo(const DisplayObject* space) const;
    Point localToGlobal(const Point& point) const;
    Point globalToLocal(const Point& point) const;

    /// The topmost object under a point in its own space, or none. `forTouch` skips what is hidden or
    /// takes no touches.
    virtual DisplayObject* hitTest(const Point& local, bool forTouch = true);

    /// Draws it where it stands in its parent.
    virtual void render(Painter& painter);

protected:
    /// Called when it comes onto a stage for the first time: a widget makes its pictures and texts here.
    virtual void build() {}
    /// Called each time it comes onto a stage, after `build`, before `ADDED_TO_STAGE`; and when it leaves.
    virtual void onAddedToStage() {}
    virtual void onRemovedFromStage() {}

    /// Must be called when something that can be seen has changed.
    void changed();
    /// Draws what it shows, in its own points.
    virtual void draw(Painter& painter) = 0;
    void drawFiltered(Painter& painter);
    /// Nothing of it can be seen.
    bool isHidden() const { return !visible || opacity <= 0 || scaling.x == 0 || scaling.y == 0; }
    /// Where its own points lie in its parent.
    virtual Matrix placement() const;
    /// Its look has changed as its parent sees it, not in itself.
    void placed();
    /// Its placement depends on where its parent is, too.
    bool followsStage = false;

    /// The box around a rectangle of its own space, as another object sees it.
    Rectangle boxIn(const DisplayObject* space, const Rectangle& own) const;

    EventDispatcher* eventParent() const override;
    void onListened(std::string_view eventType) override;

private:
    friend class Display;
    friend class RenderTexture;
    friend class Sprite;
    friend class Window;

    struct Filtered;

    /// The number of the next painting, of a frame or into a texture.
    inline static uint32_t nextPainting = 1;

    void changedInParent();
    void enterStage();
    void leaveStage();

    Point position, pivot, scaling{1, 1}, skewing;
    double turn = 0;
    double opacity = 1;
    bool visible = true;
    bool touchable = true;
    bool handCursor = false;
    bool isBuilt = false;
    bool isOnStage = false;
    mutable bool isMatrixOld = true;
    mutable Matrix ownMatrix;
    /// Before which painting something last changed in what it shows.
    uint32_t changedFor = 0;
    std::string title;
    Sprite* container = nullptr;
    std::unique_ptr<Filtered> filtered;
};

}  // namespace platform
