#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/display/Sprite.h"

namespace platform::controls {

/// The base of all form controls. It has a size of its own, or that of its content; a theme gives it its
/// look when it first shows; and what was changed takes effect once, before the next frame.
class Control : public Sprite {
public:
    static constexpr EventType<> CHANGE{"change"};
    static constexpr EventType<> FOCUS_IN{"focusIn"};
    static constexpr EventType<> FOCUS_OUT{"focusOut"};

    double width() const override;
    double height() const override;
    void setWidth(double value) override;
    void setHeight(double value) override;
    Rectangle bounds(const DisplayObject* space) const override;
    /// Its whole area takes touches, also where nothing is drawn.
    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;

    bool isEnabled() const { return enabled; }
    /// A disabled control takes no taps.
    virtual void setEnabled(bool value);

    /// The names under which the theme finds the control's look; later ones add to earlier ones.
    const std::vector<std::string>& styleNames() const { return styles; }
    void addStyleName(std::string name);

    /// Marks the control for its next validation, before the next frame.
    void invalidate();
    /// Takes all changes in now.
    void validate();

protected:
    void build() override { validate(); }

    /// Whatever sets a part of the look calls this first: the theme's look comes before what the app wants to be
    /// different.
    void dress();

    /// Has `onTap` called for each finger that comes down on the control and leaves it there. One that
    /// slides off, or scrolls, taps nothing.
    void takeTaps();
    virtual void onTap(const Touch&) {}
    /// A finger is on the control, and will tap it.
    bool isPressed() const { return pressed; }

    /// Puts the parts in their places, for the size that was set, and tells the size of the content.
    virtual void layOut() = 0;
    void setContentSize(double width, double height) { contentSize = {width, height}; }

    /// The size to lay out for: the one set, or else that of the content.
    Point innerSize() const;
    bool hasWidth() const { return givenSize.x > 0; }
    bool hasHeight() const { return givenSize.y > 0; }

private:
    void onTouch(const TouchEvent& event);
    void setPressed(bool value);

    Point givenSize, contentSize;
    bool enabled = true;
    bool pressed = false;
    bool isStyled = false;
    bool isInvalid = true;
    bool isWaiting = false;
    bool isValidating = false;
    std::vector<std::string> styles;
};

}  // namespace platform::controls
