/*
 * Shows the selected item as the label of a button and opens the items as a scrolling pop-up list.
 * A tap creates a new PopUpList from a copy of the labels; a tapped row sends its index to choose,
 * which closes the list and selects the item. `list` is null while nothing is open.
 */
#include "platform/controls/PickerList.h"

#include "platform/controls/PopUps.h"

namespace platform::controls {

namespace {

constexpr double MIN_WIDTH = 240;
constexpr double MAX_HEIGHT = 440;
constexpr double ROW_HEIGHT = 44;

}  // namespace

void PopUpList::setSkin(std::shared_ptr<DisplayObject> value) {
    if (skin) skin->removeFromParent();
    skin = std::move(value);
    if (skin) addChildAt(skin, 0);
}

void PopUpList::layOut() {
    // The rows are built only once, in the first layout, so the font and the row skins must be set
    // before that.
    if (!scroller) {
        scroller = add<ScrollContainer>();
        for (size_t i = 0; i < labels.size(); ++i) {
            const auto row = scroller->page().add<Button>(labels[i]);
            // Apply the theme's style for buttons first, so that it doesn't overwrite the style of the rows.
            row->validate();
            row->setFont(font);
            if (makeRowSkins) {
                Skins skins = makeRowSkins();
                if (int(i) == selected) skins.normal = skins.focused;
                row->setSkins(std::move(skins));
            }
            row->on(Button::TRIGGERED, this, [this, i] { dispatch(CHOSEN, i); });
            row->setHeight(ROW_HEIGHT);
            row->setY(double(i) * ROW_HEIGHT);
        }
    }
    double widest = MIN_WIDTH;
    for (size_t i = 0; i < labels.size(); ++i) widest = std::max(widest, scroller->page().childAt(i)->width() + 40);
    for (size_t i = 0; i < labels.size(); ++i) scroller->page().childAt(i)->setWidth(widest);

    // Ten rows fit without scrolling: 10 × 44 = 440.
    const double height = std::min(MAX_HEIGHT, double(labels.size()) * ROW_HEIGHT);
    scroller->setSize(widest, height);
    scroller->moveTo(padding.left, padding.top);
    // In a long list, scroll the selected row to the middle.
    scroller->setScrollPosition((selected + 0.5) * ROW_HEIGHT - height / 2);
    setContentSize(widest + padding.left + padding.right, height + padding.top + padding.bottom);
    if (skin) skin->setSize(innerSize().x, innerSize().y);
}

void PickerList::setItems(std::vector<Item> items) {
    // An open list would still show the previous items.
    closeList();
    choices = std::move(items);
    // Makes index 0 count as a change even if it was selected before, so that the new label is
    // shown and CHANGE is sent.
    selected = -1;
    setLabel("");
    setSelectedIndex(choices.empty() ? -1 : 0);
}

void PickerList::setSelectedIndex(int index) {
    // An index beyond the end is ignored, while a negative one clears the selection.
    if (index == selected || index >= int(choices.size())) return;
    selected = std::max(index, -1);
    setLabel(selected < 0 ? "" : choices[size_t(selected)].label);
    dispatch(CHANGE);
}

void PickerList::setArrow(std::shared_ptr<DisplayObject> value) {
    applyTheme();
    if (arrow) arrow->removeFromParent();
    arrow = std::move(value);
    if (arrow) addChild(arrow);
    invalidate();
}

void PickerList::layOut() {
    Button::layOut();
    if (!arrow) return;
    const Point size = innerSize();
    arrow->moveTo(size.x - arrow->width() - 10, std::trunc((size.y - arrow->height()) / 2));
    arrow->setAlpha(isEnabled() ? 1 : 0.5);
}

void PickerList::onTap(const Touch& touch) {
    if (choices.empty() || list) return;
    std::vector<std::string> labels;
    for (const Item& item : choices) labels.push_back(item.label);
    list = make<PopUpList>(std::move(labels), selected);
    if (!listStyle.empty()) list->addStyleName(listStyle);
    list->on(PopUpList::CHOSEN, this, &PickerList::choose);
    // The callback is kept by the pop-up's layer, which may outlive the picker, so it checks the
    // lifetime before it uses `this`.
    PopUps::show(*stage(), list, [this, life = lifetime()] {
        if (!life.expired()) closeList();
    });
    Button::onTap(touch);
}

void PickerList::choose(size_t index) {
    closeList();
    setSelectedIndex(int(index));
}

void PickerList::closeList() {
    // `list` is cleared before closing, so a nested call does nothing, and `open` keeps the list
    // alive while one of its own rows may be sending the event.
    if (const auto open = std::exchange(list, nullptr)) PopUps::close(open.get());
}

}  // namespace platform::controls
