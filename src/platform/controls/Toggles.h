#pragma once

#include "platform/controls/Button.h"

namespace platform::controls {

/// An on/off switch with a sliding thumb.
class ToggleSwitch : public Control {
public:
    bool isSelected() const { return selected; }
    /// Dispatches `CHANGE` if the value has changed.
    void setSelected(bool value);

    void setSkins(std::shared_ptr<DisplayObject> offTrack, std::shared_ptr<DisplayObject> onTrack,
                  std::shared_ptr<DisplayObject> thumb);

protected:
    void build() override;
    void onTap(const Touch&) override { setSelected(!selected); }
    void layOut() override;

private:
    bool selected = false;
    std::shared_ptr<DisplayObject> offSkin, onSkin, thumb;
    /// The target position of the thumb; NaN before the first layout.
    double thumbTarget = NAN;
};

class ToggleGroup;

/// A radio button. In each group, one is selected.
class Radio : public Button {
public:
    using Button::Button;

    bool isSelected() const { return selected; }
    void setSelected(bool value);
    void setMarks(std::shared_ptr<DisplayObject> empty, std::shared_ptr<DisplayObject> full);
    void setGroup(std::shared_ptr<ToggleGroup> group);

protected:
    void layOut() override;
    void onTap(const Touch& touch) override;

private:
    bool selected = false;
    std::shared_ptr<DisplayObject> empty, full;
    std::shared_ptr<ToggleGroup> group;
};

/// A group of radio buttons, of which exactly one is selected. At first, this is the first button.
class ToggleGroup : public EventDispatcher {
public:
    static constexpr EventType<> CHANGE{"change"};

    /// −1 if the group is empty.
    int selectedIndex() const;
    void setSelectedIndex(int index);

private:
    friend class Radio;

    void choose(Radio* radio);

    struct Member {
        Radio* radio;
        std::weak_ptr<const void> life;
    };
    std::vector<Member> members;
};

}  // namespace platform::controls
