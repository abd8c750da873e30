#pragma once

#include <any>

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "widgets/GenericListDescriptor.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace widgets {

class ScrollbarDesktop;

/// What stands in a cell: a text, or something to show.
struct ListCell {
    ListCell(const char* text) : text(text) {}
    ListCell(std::string text) : text(std::move(text)) {}
    ListCell(std::string_view text) : text(text) {}
    ListCell(double number);
    ListCell(std::integral auto number) : text(std::to_string(number)) {}
    template <std::derived_from<DisplayObject> Shown>
    ListCell(std::shared_ptr<Shown> shown) : shown(std::move(shown)) {}

    std::string text;
    std::shared_ptr<DisplayObject> shown;
};

/// The row of column titles. A tap on one asks for another order.
class GenericListHeader : public Sprite {
public:
    /// The title of the column to sort by. It bubbles.
    static constexpr EventType<std::string> SORT_BY_ITEM_SELECTED{"SORT_BY_ITEM_SELECTED"};

    explicit GenericListHeader(const GenericListDescriptor& descriptor);

private:
    void onTitle(const std::string& title);
};

/// One row of cells, with whatever its maker wants to know of it.
class GenericListRow : public Sprite {
public:
    /// The row's data. It bubbles.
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
    /// Each column's text, where it has one.
    std::vector<std::shared_ptr<TextField>> texts;
};

/// A table: titles above rows that scroll, one of which is selected. It is built anew when its data change.
class GenericList : public BaseAsset {
public:
    explicit GenericList(GenericListDescriptor descriptor);
    ~GenericList() override;

    /// The background index is the row's place in the data: backgrounds alternate by it.
    void addRow(size_t backgroundIndex, std::vector<ListCell> cells, std::any data = {});
    /// Does nothing for a row that doesn't exist. With `notify`, the list raises `ROW_SELECTED`.
    void selectRow(int index, bool notify = true);
    /// After rows were added: scrolls as far as they reach.
    void readjustLayout(bool barBesideList = false);

    const GenericListDescriptor& listDescriptor() const { return descriptor; }
    const std::vector<std::shared_ptr<GenericListRow>>& listRows() const { return rows; }
    /// −1 without a selection.
    int selectedRowIndex() const { return selectedIndex; }

    std::shared_ptr<controls::ScrollContainer> listContainer;
    /// Only in the edition for desktops.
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
