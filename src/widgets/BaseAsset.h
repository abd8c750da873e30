#pragma once

#include "platform/display/Sprite.h"

namespace widgets {

/// Where on the stage a finger is.
struct TouchPoint {
    double xPos = 0, yPos = 0;
};

/// The touch contract of every widget. It watches one display object, its asset, which is itself most of
/// the time, and turns raw touches into the six events that screens listen to.
///
/// The point of a widget that `moveTo` places:
///
///     its centre             buttons of textures, movies and toggles, LabelQuadButton, DropdownControl
///     its left end's middle  CheckBox
///     its top left corner    QuadButton, LinkText, GenericList, and the form controls of the platform
///     its caption's top      LabelInputText, LabelDropdownText: the middle of the edge. After `setInline` it is the
///                            left end of the field, with the caption before it
class BaseAsset : public Sprite {
public:
    static constexpr EventType<TouchPoint> MOUSE_DOWN{"MOUSE_DOWN"};
    static constexpr EventType<TouchPoint> MOUSE_UP{"MOUSE_UP"};
    static constexpr EventType<TouchPoint> MOUSE_MOVE{"MOUSE_MOVE"};
    /// Raised at every move over the asset, and at the first one beside it.
    static constexpr EventType<> MOUSE_OVER{"MOUSE_OVER"};
    static constexpr EventType<> MOUSE_OUT{"MOUSE_OUT"};
    static constexpr EventType<> CLICKED{"CLICKED"};

    /// What a widget listens to. Without roll-outs, a finger may slide off and still click.
    struct Listeners {
        bool clicks, rollOvers, rollOuts;
    };
    static constexpr Listeners ALL_LISTENERS{true, true, true};
    static constexpr Listeners CLICK_LISTENERS{true, false, false};
    static constexpr Listeners ROLL_OVERS_LISTENERS{false, true, true};

    /// Watches itself unless given another object, which a subclass puts on the stage.
    explicit BaseAsset(DisplayObject* asset = nullptr) : watched(asset ? asset : this) {}
    void dispose() override;

    /// Groups add up: what was once listened to stays so.
    void addTouchListeners(Listeners group = ALL_LISTENERS);
    void addListeners() { addTouchListeners(ALL_LISTENERS); }
    void destroyListeners();

    DisplayObject* asset() const { return watched; }
    void setAsset(DisplayObject* asset) { watched = asset; }

    bool isEnabled() const { return enabled; }
    /// A disabled widget takes no touches, and shows its asset at `disabledAlpha`.
    virtual void setEnabled(bool value);
    bool isSelected() const { return selected; }
    virtual void setSelected(bool value) { selected = value; }
    /// A press is in progress.
    bool isMouseDown() const { return mouseDown; }
    void setMouseDown(bool value) { mouseDown = value; }

    double disabledAlpha = 0.8;

    /// Called before each click is raised: the session counts it as the player's activity.
    static void setActivityHook(std::function<void()> hook) { registerActivity = std::move(hook); }

protected:
    /// Subclasses change their look here, and then let the base raise the event.
    virtual void onMouseDown(const TouchPoint& at);
    virtual void onMouseUp(const TouchPoint& at);
    virtual void onMouseMove(const TouchPoint& at);
    virtual void onMouseOver();
    virtual void onMouseOut();
    virtual void onClick();
    /// A press ends with it: nobody clicks what is gone.
    void onRemovedFromStage() override { onTouchTaken(); }

    /// On the stage. A finger that leaves it is out.
    virtual Rectangle touchArea() const;

    bool enabled = true;

private:
    void onTouch(const TouchEvent& event);
    void onTouchStage(const TouchEvent& event);
    void onTouchTaken();
    bool isInSight() const;

    inline static std::function<void()> registerActivity;

    DisplayObject* watched;
    Listeners heard{false, false, false};
    bool selected = false;
    bool mouseDown = false;
};

}  // namespace widgets
