/*
 * Builds a drop-down from a text box and a list of rows, and keeps the box in step with the
 * selection. A click on the box opens or closes the list. A click on a row makes the list dispatch
 * its change event and close; the control stores the item, updates the box and then dispatches its
 * own event. Each filling replaces the list object, so listeners that other code added to the old
 * list don't carry over.
 */
#include "widgets/Dropdown.h"

#include "platform/display/Font.h"
#include "platform/display/NineSliceImage.h"

namespace widgets {

namespace {

constexpr size_t MAX_TEXT_LENGTH = 100;
constexpr double OPEN_SECONDS = 0.2;
constexpr double TEXT_LEFT = 8;
constexpr double ROW_GAP = 1;
constexpr double BOX_CORNER = 8;

// Takes letters off the front until 100 are gone or the text ends, then keeps the part that was
// taken. With 130 letters of one byte, 30 bytes remain and the first 100 are returned.
std::string shortened(std::string_view text) {
    std::string_view rest = text;
    for (size_t letter = 0; letter < MAX_TEXT_LENGTH && !rest.empty(); ++letter) takeLetter(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}

}  // namespace

// ---------------------------------------------------------------- the box

DropdownTextBox::DropdownTextBox(const DropdownControlDescriptor& descriptor) {
    const double width = descriptor.width, height = descriptor.heightTextbox;
    if (!descriptor.textboxBG.empty())
        if (const TexturePtr texture = GlobalAssets::getTexture(descriptor.textboxBG))
            add<NineSliceImage>(texture, BOX_CORNER)->setSize(width, height);

    const auto window = add<Sprite>();
    // The label starts 8 to the right but is as wide as the box, and it doesn't wrap. The clipping
    // cuts off what would stick out.
    window->setClipRect(Rectangle{0, 0, width + 1, height});
    // Only an empty name selects the colours. The inner quad is 2 smaller and moved by 1, which
    // leaves a frame of 1 on each side.
    if (descriptor.textboxBG.empty()) {
        window->add<Quad>(width, height, descriptor.colorTextboxFrame);
        window->add<Quad>(width - 2, height - 2, descriptor.colorTextboxBG)->moveTo(1, 1);
    }
    label = window->add<TextField>(width, height, "", descriptor.textboxFont);
    label->setAlign(HorizontalAlign::LEFT);
    label->setWordWrap(false);
    label->setX(TEXT_LEFT);
}

void DropdownTextBox::setText(std::string text) {
    // Keeps the full text for `text()`; only the display is shortened.
    content = std::move(text);
    label->setText(shortened(content));
}

// ---------------------------------------------------------------- the rows

DropDownListItem::DropDownListItem(const DropdownControlDescriptor& descriptor, DropdownItem item)
    : itemData(std::move(item)) {
    const double width = descriptor.width, height = descriptor.listItemHeight;
    add<Quad>(width, height, descriptor.colorListItemFrame);
    // Smaller by 1 and moved by 1, so the frame shows only at the top and left edges.
    const auto face = add<Quad>(width - 1, height - 1, descriptor.colorListItemBG);
    face->moveTo(1, 1);
    face->setTouchable(false);
    const auto label = add<TextField>(width - TEXT_LEFT, height, shortened(itemData->text), descriptor.listItemFont);
    label->setAlign(HorizontalAlign::LEFT);
    label->setWordWrap(false);
    label->setX(TEXT_LEFT);
    label->setTouchable(false);
}

// Keeps a reference to the descriptor, because `fillList` reads it again. The owner of the
// descriptor must outlive the list.
DropdownList::DropdownList(const DropdownControlDescriptor& descriptor) : descriptor(descriptor) {
    backing = add<Quad>(descriptor.width, descriptor.heightList, BLACK);
    backing->setAlpha(0.5);
    scroller = add<controls::ScrollContainer>();
    scroller->setBar(controls::ScrollContainer::Bar::FIXED);
    setVisible(false);
}

void DropdownList::fillList(const std::vector<DropdownItem>& items) {
    for (const auto& row : rows) row->removeFromParent(true);
    rows.clear();
    realHeight = 0;
    for (const DropdownItem& item : items) {
        const auto row = scroller->page().add<DropDownListItem>(descriptor, item);
        row->on(CLICKED, this, [this, item] { choose(item); });
        row->setY(realHeight);
        // With a row height of 24, the rows start at 0, 25, 50 and so on.
        realHeight += descriptor.listItemHeight + ROW_GAP;
        rows.push_back(row);
    }
    // With a list height of 240, nine rows of 24 need 225 and leave the backing hidden. Ten need
    // 250, which is cut to 240, so the backing appears.
    realHeight = std::min(realHeight, descriptor.heightList);
    backing->setVisible(realHeight == descriptor.heightList);
    scroller->setSize(descriptor.width, descriptor.heightList);
}

Rectangle DropdownList::bounds(const DisplayObject* space) const {
    if (isVisible()) return BaseAsset::bounds(space);
    const Point corner = matrixTo(space).apply({0, 0});
    return {corner.x, corner.y, 0, 0};
}

void DropdownList::openlist() {
    setVisible(true);
    // The list counts as open only when the tween ends, after 0.2 seconds. If `closelist` has
    // hidden it by then, `isOpen` stays false.
    tween(*this, OPEN_SECONDS).alpha(1).then(this, [this] { isOpen = isVisible(); });
}

void DropdownList::closelist() {
    isOpen = false;
    setVisible(false);
}

void DropdownList::choose(const DropdownItem& item) {
    // Listeners run while the list is still visible.
    dispatch(CHANGE, item);
    closelist();
}

DropdownItem DropdownList::getItemAt(int index) const {
    return index >= 0 && index < int(rows.size()) ? rows[size_t(index)]->itemData : nullptr;
}

// ---------------------------------------------------------------- the control

DropdownControl::DropdownControl(DropdownControlDescriptor given) : descriptor(std::move(given)) {
    textBox = add<DropdownTextBox>(descriptor);
    textBox->on(CLICKED, this, &DropdownControl::onBoxClicked);

    arrow = make<Image>(GlobalAssets::getTexture("dropdown_arrow"));
    arrow->moveTo(descriptor.width - arrow->width() - descriptor.arrowPadding,
                  (descriptor.heightTextbox - arrow->height()) / 2);
    // As a child of the box, the arrow passes its touches on to the box.
    textBox->addChild(arrow);
    addList();
    // The pivot depends on the box alone, so the list doesn't shift the control. A box of 340 by
    // 26 gives 170 and 13.
    setPivot(std::trunc(descriptor.width / 2), std::trunc(descriptor.heightTextbox / 2));
}

void DropdownControl::addList() {
    list = add<DropdownList>(descriptor);
    list->setY(descriptor.heightTextbox);
    list->on(DropdownList::CHANGE, this, &DropdownControl::onChosen);
}

void DropdownControl::setEnabled(bool value) {
    FormAsset::setEnabled(value);
    arrow->setAlpha(value ? 1 : 0.5);
}

// Selecting the first item here dispatches no change event. Without items, the new list stays
// empty, nothing is selected and the box is blank.
void DropdownControl::fillList(const std::vector<DropdownItem>& items) {
    reset();
    addList();
    if (items.empty()) return;
    list->fillList(items);
    setSelectedItemData(items.front());
}

void DropdownControl::reset() {
    textBox->setText("");
    selected.reset();
    // The member is cleared before the old list is removed, so code that runs during the removal
    // finds no list.
    if (const auto old = std::exchange(list, nullptr)) old->removeFromParent(true);
}

// Updates only the selection and the box: it dispatches nothing and doesn't check that the item is
// in the list.
void DropdownControl::setSelectedItemData(DropdownItem item) {
    selected = std::move(item);
    if (selected)
        textBox->setText(selected->text);
    else if (textBox->defaultText)
        textBox->setText(*textBox->defaultText);
}

void DropdownControl::onBoxClicked() {
    // The box is a widget of its own that `setEnabled` doesn't disable, so its clicks arrive even
    // while the control is disabled.
    if (!isEnabled() || !list) return;
    if (list->isListOpen()) {
        list->closelist();
        return;
    }
    list->openlist();
    // Move the list to the front. Form fields that were added later would cover it.
    for (DisplayObject* field = this; dynamic_cast<FormAsset*>(field) && field->parent(); field = field->parent())
        field->parent()->setChildIndex(field, field->parent()->childCount());
}

void DropdownControl::onChosen(const DropdownItem& item) {
    // Stored first, so that listeners already read the new item from `selectedItemData`.
    setSelectedItemData(item);
    dispatchBubbling(CHANGE, item);
}

// ---------------------------------------------------------------- with a caption

LabelDropdownText::LabelDropdownText(const std::string& caption, double width, double height,
                                     const std::optional<DropdownControlDescriptor>& descriptor) {
    label = add<TextField>(width, height, caption, SSFonts(SSFonts::ARIAL14, 14, 0x505050));
    label->centerPivot();
    label->setY(std::trunc(height / 2) - 2);
    label->setAlign(HorizontalAlign::LEFT);
    label->setTouchable(false);
    control = add<DropdownControl>(descriptor.value_or(defaultDescriptor(width, height)));
    // Both positions are centres. With a height of 26, the caption is centred at 11 and ends at
    // 24; the box is centred at 37 and starts at 24.
    control->setY(label->y() + label->height());
}

DropdownControlDescriptor LabelDropdownText::defaultDescriptor(double width, double height) {
    const SSFonts font(SSFonts::ARIAL14, 14, BLACK);
    return {.width = width,
            .heightTextbox = height,
            .textboxBG = "login_dropdown_large",
            .colorTextboxFrame = 0xA9A9A9,
            .textboxFont = font,
            .arrowPadding = 12,
            .heightList = 240,
            .listItemHeight = 24,
            .listItemFont = font,
            .colorListItemFrame = 0x808080};
}

void LabelDropdownText::setEnabled(bool value) {
    FormAsset::setEnabled(value);
    // The inner control has its own enabled state, so the value must be passed on.
    control->setEnabled(value);
}

void LabelDropdownText::setInline() {
    label->setAlign(HorizontalAlign::RIGHT);
    // With a width of 340, half is 170. The caption is centred at -175 and ends at -5, and a box
    // of the same width reaches from 0 to 340, which leaves a gap of 5. Sharing the vertical
    // position lines up their centres.
    const double half = std::trunc(label->width() / 2);
    label->setX(-half - 5);
    control->moveTo(half, label->y());
}

}  // namespace widgets
