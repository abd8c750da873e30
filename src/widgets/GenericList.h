#pragma once

#include <any>

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "widgets/GenericListDescriptor.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace widgets {

class ScrollbarDesktop;

/// The content of a cell: a text or a display object.
struct ListCell {
    ListCell(const char* text) : text(text) {}
    ListCell(std::string text) : text(std::move(text)) {}
    ListCell(double number);
    ListCell(std::integral auto number) : text(std::to_string(number)) {}
    template <std::derived_from<DisplayObject> Shown>
    ListCell(std::shared_ptr<Shown> shown) : shown(std::move(shown)) {}

    std::string text;
    std::shared_ptr<DisplayObject> shown;
};

/// The row with the column titles. A tap on a title requests sorting by that column.
class GenericListHeader : public Sprite {
public:
    /// The title of the column to sort by. Bubbles.
    static constexpr EventType<std::string> SORT_BY_ITEM_SELECTED{"SORT_BY_ITEM_SELECTED"};

    explicit GenericListHeader(const GenericListDescriptor& descriptor);

private:
    void onTitle(const std::string& title);
};

/// A row of cells, with data for the code that uses the list.
class GenericListRow : public Sprite {
public:
    /// The data of the selected row. Bubbles.
    static constexpr EventType<std::any> ROW_SELECTED{"ROW_SELECTED"};

    GenericListRow(const GenericListDescriptor& descriptor, size_t backgroundIndex, std::vector<ListCell> cells,
                   std::any data);

    bool isSelected() const { return selected; }
    void setSelected(bool value);

    std::any data;
    std::vector<ListCell> listLabels;

private:
    const GenericListDescriptor& descriptor;
    bool selected = false;
    std::shared_ptr<Quad> overlay;
    /// One entry per column; null if the cell has no text.
    std::vector<std::shared_ptr<TextField>> texts;
};

/// A table with column titles and scrolling rows, one of which can be selected. Create a new list when the data change.
class GenericList : public BaseAsset {
public:
    explicit GenericList(GenericListDescriptor descriptor);
    ~GenericList() override;

    /// `backgroundIndex` is the index of the row in the data. Odd and even rows have different backgrounds.
    void addRow(size_t backgroundIndex, std::vector<ListCell> cells, std::any data = {});
    /// An invalid index has no effect. With `notify`, dispatches `ROW_SELECTED`.
    void selectRow(int index, bool notify = true);
    /// Updates the scroll range. Call this after adding rows.
    void readjustLayout(bool barBesideList = false);

    const GenericListDescriptor& listDescriptor() const { return descriptor; }
    const std::vector<std::shared_ptr<GenericListRow>>& listRows() const { return rows; }
    /// −1 if no row is selected.
    int selectedRowIndex() const { return selectedIndex; }

    std::shared_ptr<controls::ScrollContainer> listContainer;
    /// Null except in the desktop edition.
    std::shared_ptr<ScrollbarDesktop> scrollbarDesktop;
    std::shared_ptr<Quad> bgHeaderQuad;

private:
    void buildDesktopBar();
    void markSelected(const GenericListRow* chosen);

    const GenericListDescriptor descriptor;
    std::shared_ptr<GenericListHeader> header;
    std::vector<std::shared_ptr<GenericListRow>> rows;
    double rowHeight = 0;
    int selectedIndex = -1;
};

}  // namespace widgets
