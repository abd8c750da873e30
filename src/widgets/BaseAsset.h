#pragma once

#include "platform/display/Sprite.h"

namespace widgets {

/// The position of a touch, in stage coordinates.
struct TouchPoint {
    double xPos = 0, yPos = 0;
};

/// The base class of all widgets. It watches the touches on one display object, its asset, which usually is the widget
/// itself. It converts them into the six events below.
///
/// The point of a widget that `moveTo` positions:
///
///     centre                 buttons with textures, movies or toggles, LabelQuadButton, DropdownControl
///     middle of left edge    CheckBox
///     top left corner        QuadButton, LinkText, GenericList, platform controls
///     middle of top edge     LabelInputText, LabelDropdownText. After `setInline`: the left end of the field,
///                            with the caption to its left
class BaseAsset : public Sprite {
public:
    static constexpr EventType<TouchPoint> MOUSE_DOWN{"MOUSE_DOWN"};
    static constexpr EventType<TouchPoint> MOUSE_UP{"MOUSE_UP"};
    static constexpr EventType<TouchPoint> MOUSE_MOVE{"MOUSE_MOVE"};
    /// `MOUSE_OVER` is dispatched for each move over the asset, `MOUSE_OUT` for the first move outside it.
    static constexpr EventType<> MOUSE_OVER{"MOUSE_OVER"};
    static constexpr EventType<> MOUSE_OUT{"MOUSE_OUT"};
    static constexpr EventType<> CLICKED{"CLICKED"};

    /// The touches that a widget handles. Without `rollOuts`, a finger may leave the widget and still click it.
    struct Listeners {
        bool clicks, rollOvers, rollOuts;
    };
    static constexpr Listeners ALL_LISTENERS{true, true, true};
    static constexpr Listeners CLICK_LISTENERS{true, false, false};
    static constexpr Listeners ROLL_OVERS_LISTENERS{false, true, true};

    /// Watches the widget itself if `asset` is null. Otherwise, the subclass must add the asset to the stage.
    explicit BaseAsset(DisplayObject* asset = nullptr) : watched(asset ? asset : this) {}
    void dispose() override;

    /// Groups are combined: a second call adds listeners, but removes none.
    void addTouchListeners(Listeners group = ALL_LISTENERS);
    void addListeners() { addTouchListeners(ALL_LISTENERS); }
    void destroyListeners();

    DisplayObject* asset() const { return watched; }
    void setAsset(DisplayObject* asset) { watched = asset; }

    bool isEnabled() const { return enabled; }
    /// A disabled widget ignores touches and shows its asset with `disabledAlpha`.
    virtual void setEnabled(bool value);
    bool isSelected() const { return selected; }
    virtual void setSelected(bool value) { selected = value; }
    /// Whether the widget is being pressed.
    bool isMouseDown() const { return mouseDown; }
    void setMouseDown(bool value) { mouseDown = value; }

    double disabledAlpha = 0.8;

    /// Called before each click, so that the session can detect player activity.
    static void setActivityHook(std::function<void()> hook) { registerActivity = std::move(hook); }

protected:
    /// Subclasses change their look here, then call the base function, which dispatches the event.
    virtual void onMouseDown(const TouchPoint& at);
    virtual void onMouseUp(const TouchPoint& at);
    virtual void onMouseMove(const TouchPoint& at);
    virtual void onMouseOver();
    virtual void onMouseOut();
    virtual void onClick();
    /// Cancels a press, so that a removed widget isn't clicked.
    void onRemovedFromStage() override { onTouchCancelled(); }

    /// The area in stage coordinates that the finger must not leave during a press.
    virtual Rectangle touchArea() const;
    /// Two quick taps on different groups are a double tap, whose second half is ignored.
    virtual DisplayObject& touchGroup() { return *watched; }

    bool enabled = true;

private:
    void onTouch(const TouchEvent& event);
    void onTouchStage(const TouchEvent& event);
    void onTouchCancelled();
    bool isOnScreen() const;

    inline static std::function<void()> registerActivity;

    DisplayObject* watched;
    Listeners activeListeners{false, false, false};
    bool selected = false;
    bool mouseDown = false;
};

}  // namespace widgets
