#pragma once

#include "platform/controls/Button.h"

namespace platform::controls {

/// A switch that slides between off and on.
class ToggleSwitch : public Control {
public:
    bool isSelected() const { return selected; }
    /// Raises `CHANGE` when it changes something.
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
    /// Where the thumb is on its way to.
    double thumbPlace = NAN;
};

class ToggleGroup;

/// A mark with a text, of which a group has one selected.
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

/// Keeps one of its radio buttons selected, at first the one that joined first.
class ToggleGroup : public EventDispatcher {
public:
    static constexpr EventType<> CHANGE{"change"};

    /// −1 while it has no buttons.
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
