/*
 * Implements a sliding switch and radio buttons with their group. Setters change the state and
 * invalidate, and `layOut` then shows the matching skins or marks. A radio that becomes selected
 * tells its group, which deselects the others and then dispatches `CHANGE`.
 */
#include "platform/controls/Toggles.h"

namespace platform::controls {

namespace {

constexpr double MARK_GAP = 8;
constexpr double SLIDE_SECONDS = 0.15;

}  // namespace

void ToggleSwitch::setSelected(bool value) {
    if (value == selected) return;
    selected = value;
    invalidate();
    dispatch(CHANGE);
}

void ToggleSwitch::setSkins(std::shared_ptr<DisplayObject> offTrack, std::shared_ptr<DisplayObject> onTrack,
                            std::shared_ptr<DisplayObject> thumbSkin) {
    // Apply the theme first, so that skins it sets are replaced by these and not the other way
    // round.
    applyTheme();
    removeChildren();
    offSkin = std::move(offTrack);
    onSkin = std::move(onTrack);
    thumb = std::move(thumbSkin);
    for (const auto& part : {offSkin, onSkin, thumb}) addChild(part);
    invalidate();
}

void ToggleSwitch::build() {
    enableTaps();
    Control::build();
}

void ToggleSwitch::layOut() {
    if (!thumb) return;
    setContentSize(offSkin->width(), offSkin->height());
    const Point size = innerSize();
    offSkin->setSize(size.x, size.y);
    onSkin->setSize(size.x, size.y);
    offSkin->setVisible(!selected);
    onSkin->setVisible(selected);
    thumb->setY((size.y - thumb->height()) / 2);
    for (const auto& part : {offSkin, onSkin, thumb}) part->setAlpha(isEnabled() ? 1 : 0.5);

    // A track of 60 and a thumb of 24 give 36 when on.
    const double target = selected ? size.x - thumb->width() : 0;
    // Layouts for other reasons must not restart the slide. NaN equals nothing, so the first
    // layout always gets past this line.
    if (target == thumbTarget) return;
    // Animate only visible changes, not the initial state.
    if (stage() && !std::isnan(thumbTarget))
        tween(*thumb, SLIDE_SECONDS).x(target);
    else
        thumb->setX(target);
    thumbTarget = target;
}

void Radio::setSelected(bool value) {
    if (value == selected) return;
    selected = value;
    invalidate();
    // Only selecting is reported. `choose` deselects the others through this method, so reporting
    // that too would call it again for each.
    if (selected && group) group->choose(this);
}

void Radio::setMarks(std::shared_ptr<DisplayObject> emptyMark, std::shared_ptr<DisplayObject> fullMark) {
    applyTheme();
    for (const auto& old : {empty, full})
        if (old) old->removeFromParent(true);
    empty = std::move(emptyMark);
    full = std::move(fullMark);
    addChild(empty);
    addChild(full);
    setAlign(HorizontalAlign::LEFT);
    // Keeps the label clear of the mark: a mark 20 wide gives a padding of 28.
    setPadding({0, 0, 0, empty->width() + MARK_GAP});
}

void Radio::setGroup(std::shared_ptr<ToggleGroup> value) {
    group = std::move(value);
    // The group holds a plain pointer, and the lifetime token tells whether the radio still
    // exists.
    group->members.push_back({this, lifetime()});
    if (group->selectedIndex() < 0) setSelected(true);
}

void Radio::layOut() {
    Button::layOut();
    if (!empty) return;
    empty->setVisible(!selected);
    full->setVisible(selected);
    for (const auto& mark : {empty, full}) {
        mark->moveTo(0, (innerSize().y - mark->height()) / 2);
        mark->setAlpha(isEnabled() ? 1 : 0.5);
    }
}

void Radio::onTap(const Touch& touch) {
    // Select first, so that the button's own tap handling finds the new state.
    setSelected(true);
    Button::onTap(touch);
}

// Destroyed radios keep their place in the list, so the indices of the others don't shift. Check
// `life` before using the pointer.
int ToggleGroup::selectedIndex() const {
    const auto found =
        std::ranges::find_if(members, [](const Member& m) { return !m.life.expired() && m.radio->isSelected(); });
    return found == members.end() ? -1 : int(found - members.begin());
}

// An index out of range, such as −1, is ignored and doesn't clear the selection.
void ToggleGroup::setSelectedIndex(int index) {
    if (index >= 0 && index < int(members.size()) && !members[size_t(index)].life.expired())
        members[size_t(index)].radio->setSelected(true);
}

void ToggleGroup::choose(Radio* chosen) {
    for (const Member& member : members)
        if (!member.life.expired() && member.radio != chosen) member.radio->setSelected(false);
    // Dispatched last, so that listeners find the other radios already deselected.
    dispatch(CHANGE);
}

}  // namespace platform::controls
