#pragma once

#include "platform/display/Sprite.h"

namespace platform::controls {

/// Base class of all form controls. Without an explicit size, a control is as large as its content. The theme is
/// applied once, before the first layout. Changes only mark the control as invalid; it is laid out before the next
/// frame.
class Control : public Sprite {
public:
    static constexpr EventType<> CHANGE{"change"};
    static constexpr EventType<> FOCUS_IN{"focusIn"};
    static constexpr EventType<> FOCUS_OUT{"focusOut"};

    void setWidth(double value) override;
    void setHeight(double value) override;
    Rectangle bounds(const DisplayObject* space) const override;
    /// The hit area is the whole control, including transparent parts.
    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;

    bool isEnabled() const { return enabled; }
    /// A disabled control ignores taps.
    virtual void setEnabled(bool value);

    /// The theme's styles for this control, in the order in which they are applied.
    const std::vector<std::string>& styleNames() const { return styles; }
    void addStyleName(std::string name);

    /// Schedules a new layout before the next frame.
    void invalidate();
    /// Updates the layout now if it is invalid.
    void validate();

protected:
    /// A touch that moves less than this is a tap, in points. On a phone, it is about 1.3 mm.
    static constexpr double DRAG_START = 12;

    void build() override { validate(); }

    /// Applies the theme if this wasn't done yet. Setters for the look must call it first: otherwise, the theme would
    /// later overwrite their values.
    void applyTheme();

    /// Enables `onTap`. It is called for touches that begin and end on the control, unless they scroll.
    void enableTaps();
    virtual void onTap(const Touch&) {}
    /// True during a touch that would be a tap if it ended now.
    bool isPressed() const { return pressed; }

    /// Positions the parts for `innerSize` and calls `setContentSize`.
    virtual void layOut() = 0;
    void setContentSize(double width, double height) { contentSize = {width, height}; }

    /// The explicit size or, if none was set, the size of the content.
    Point innerSize() const;
    bool hasWidth() const { return explicitSize.x > 0; }
    bool hasHeight() const { return explicitSize.y > 0; }

private:
    void onTouch(const TouchEvent& event);
    void setPressed(bool value);

    Point explicitSize, contentSize;
    bool enabled = true;
    bool pressed = false;
    bool isStyled = false;
    bool isInvalid = true;
    bool isQueued = false;
    bool isValidating = false;
    std::vector<std::string> styles;
};

}  // namespace platform::controls
