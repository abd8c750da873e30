#pragma once

#include <boost/json.hpp>

#include "platform/controls/ScrollContainer.h"
#include "widgets/FormAsset.h"

namespace widgets {

/// One choice: what it shows, and what it means to whoever offers it.
struct DropdownItemData {
    std::string text;
    boost::json::object data;
};
using DropdownItem = std::shared_ptr<DropdownItemData>;

/// Sizes, colours, fonts and pictures of a drop-down.
struct DropdownControlDescriptor {
    double width = 0;
    double heightTextbox = 0;
    /// A background picture; without one the box is drawn in these colours.
    std::string textboxBG;
    Color colorTextboxFrame = WHITE, colorTextboxBG = WHITE;
    SSFonts textboxFont = DEFAULT_FONT;
    double arrowPadding = 6;

    double heightList = 0;
    double listItemHeight = 0;
    SSFonts listItemFont = DEFAULT_FONT;
    Color colorListItemFrame = WHITE, colorListItemBG = WHITE;
};

/// The closed face: it shows the choice. Its clicks bubble, and don't count as the player's activity.
class DropdownTextBox : public BaseAsset {
public:
    explicit DropdownTextBox(const DropdownControlDescriptor& descriptor);

    const std::string& text() const { return content; }
    /// Shows a hundred letters at most.
    void setText(std::string text);

    /// Shown when the choice is taken back.
    std::optional<std::string> defaultText;

protected:
    void build() override { addTouchListeners(); }
    void onClick() override { dispatchBubbling(CLICKED); }

private:
    std::string content;
    std::shared_ptr<TextField> label;
};

/// One row of the opened list.
class DropDownListItem : public BaseAsset {
public:
    DropDownListItem(const DropdownControlDescriptor& descriptor, DropdownItem item);

    const DropdownItem itemData;

protected:
    void build() override { addTouchListeners(); }
};

/// The panel of rows. It scrolls when they are taller than it is.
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
    /// Closed, it makes no page longer.
    Rectangle bounds(const DisplayObject* space) const override;
    /// What the rows take, up to the panel's height.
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

/// A box that shows the choice and opens a list to choose from. Its place is the centre of its box.
class DropdownControl : public FormAsset {
public:
    /// The player chose an item. It bubbles.
    static constexpr EventType<DropdownItem> CHANGE{"change"};

    explicit DropdownControl(DropdownControlDescriptor descriptor);
    void setEnabled(bool value) override;

    /// Chooses the first item.
    void fillList(const std::vector<DropdownItem>& items);
    /// Empties the box and takes the list away.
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

/// A drop-down with a caption above it, or beside it.
class LabelDropdownText : public FormAsset {
public:
    explicit LabelDropdownText(const std::string& caption, double width = 340, double height = 26,
                               const std::optional<DropdownControlDescriptor>& descriptor = std::nullopt);
    void setEnabled(bool value) override;

    const std::shared_ptr<DropdownControl>& dropdown() const { return control; }
    void setInline();

    /// How the house's drop-downs look.
    static DropdownControlDescriptor defaultDescriptor(double width, double height);

private:
    std::shared_ptr<TextField> label;
    std::shared_ptr<DropdownControl> control;
};

}  // namespace widgets
