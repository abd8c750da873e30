#pragma once

#include "platform/controls/ScrollContainer.h"
#include "widgets/FormAsset.h"

namespace widgets {

/// A list item: its text, and data for the code that uses the drop-down.
struct DropdownItemData {
    std::string text;
    boost::json::object data;
};
using DropdownItem = std::shared_ptr<DropdownItemData>;

/// The layout and look of a drop-down.
struct DropdownControlDescriptor {
    double width = 0;
    double heightTextbox = 0;
    /// The texture of the box. If empty, the box is drawn in the following colours.
    std::string textboxBG;
    Color colorTextboxFrame = WHITE, colorTextboxBG = WHITE;
    SSFonts textboxFont = DEFAULT_FONT;
    double arrowPadding = 6;

    double heightList = 0;
    double listItemHeight = 0;
    SSFonts listItemFont = DEFAULT_FONT;
    Color colorListItemFrame = WHITE, colorListItemBG = WHITE;
};

/// The box with the selected item. Its clicks bubble and don't count as player activity.
class DropdownTextBox : public BaseAsset {
public:
    explicit DropdownTextBox(const DropdownControlDescriptor& descriptor);

    const std::string& text() const { return content; }
    /// Displays at most 100 characters.
    void setText(std::string text);

    /// Displayed when the selection is removed.
    std::optional<std::string> defaultText;

protected:
    void build() override { addTouchListeners(); }
    void onClick() override { dispatchBubbling(CLICKED); }

private:
    std::string content;
    std::shared_ptr<TextField> label;
};

class DropDownListItem : public BaseAsset {
public:
    DropDownListItem(const DropdownControlDescriptor& descriptor, DropdownItem item);

    const DropdownItem itemData;

protected:
    void build() override { addTouchListeners(); }
};

/// The list that opens. It scrolls if the rows don't fit.
class DropdownList : public BaseAsset {
public:
    static constexpr EventType<DropdownItem> CHANGE{"change"};

    explicit DropdownList(const DropdownControlDescriptor& descriptor);

    void fillList(const std::vector<DropdownItem>& items);
    void openlist();
    void closelist();
    bool isListOpen() const { return isOpen; }

    size_t numItems() const { return rows.size(); }
    DropdownItem getItemAt(int index) const;
    /// Empty while the list is closed, so that it doesn't extend a scrolling page.
    Rectangle bounds(const DisplayObject* space) const override;
    /// The height of all rows, limited to the height of the list.
    double listRealHeight() const { return realHeight; }

private:
    void choose(const DropdownItem& item);

    const DropdownControlDescriptor& descriptor;
    std::shared_ptr<Quad> backing;
    std::shared_ptr<controls::ScrollContainer> scroller;
    std::vector<std::shared_ptr<DropDownListItem>> rows;
    double realHeight = 0;
    bool isOpen = false;
};

/// A drop-down: a box with the selected item, and a list that opens below. Its position is the centre of the box.
class DropdownControl : public FormAsset {
public:
    /// The player selected an item. Bubbles.
    static constexpr EventType<DropdownItem> CHANGE{"change"};

    explicit DropdownControl(DropdownControlDescriptor descriptor);
    void setEnabled(bool value) override;

    /// Replaces the items and selects the first one.
    void fillList(const std::vector<DropdownItem>& items);
    /// Clears the selection and removes the list.
    void reset();

    const DropdownItem& selectedItemData() const { return selected; }
    void setSelectedItemData(DropdownItem item);
    DropdownItem firstListItemData() const { return getItemAt(0); }
    DropdownItem getItemAt(int index) const { return list ? list->getItemAt(index) : nullptr; }
    size_t numItems() const { return list ? list->numItems() : 0; }

    std::shared_ptr<DropdownTextBox> textBox;
    std::shared_ptr<DropdownList> list;

private:
    void addList();
    void onBoxClicked();
    void onChosen(const DropdownItem& item);

    const DropdownControlDescriptor descriptor;
    std::shared_ptr<Image> arrow;
    DropdownItem selected;
};

/// A drop-down with a caption above it or, after `setInline`, to its left.
class LabelDropdownText : public FormAsset {
public:
    explicit LabelDropdownText(const std::string& caption, double width = 340, double height = 26,
                               const std::optional<DropdownControlDescriptor>& descriptor = std::nullopt);
    void setEnabled(bool value) override;

    const std::shared_ptr<DropdownControl>& dropdown() const { return control; }
    void setInline();

    /// The default layout and look.
    static DropdownControlDescriptor defaultDescriptor(double width, double height);

private:
    std::shared_ptr<TextField> label;
    std::shared_ptr<DropdownControl> control;
};

}  // namespace widgets
