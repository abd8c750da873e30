#pragma once

#include <optional>
#include <vector>

#include "widgets/GlobalAssets.h"

namespace widgets {

/// One column of a list.
struct GenericListItemDescriptor {
    double width = NAN;
    double headerHeight = NAN, itemHeight = NAN;
    std::string headerText;
    std::string columnID;

    /// The first column's sequence dresses the rows and the header. These are dark, for white letters; "ListItem_"
    /// is parchment, for brown ones, and its header comes first.
    std::string textureToUse = "ListItemDark_";
    size_t textureItem1Index = 0, textureItem2Index = 1, textureHeaderIndex = 2;

    std::optional<SSFonts> fontHeader, fontHeaderSelected, fontItem, fontItemSelected;

    Color seperatorColor = WHITE;
    double seperatorAlphaHeader = 1, seperatorAlphaItem = 1;

    /// The first column's colour the selected row; whether it is selectable decides for the row.
    Color selectedColor = WHITE;
    double selectedAlpha = 0.3;
    bool selectable = true;
};

/// The shape of a list: its size, its ground and its columns.
class GenericListDescriptor {
public:
    void addColumnDescriptor(GenericListItemDescriptor column) { list.push_back(std::move(column)); }
    void resetColumns() { list.clear(); }

    size_t numColumns() const { return list.size(); }
    const std::vector<GenericListItemDescriptor>& columns() const { return list; }
    double headerHeight() const { return list.empty() ? 0 : list.front().headerHeight; }
    /// All columns together.
    double listWidth() const;

    double width = NAN, height = NAN;
    Color backgroundColor = WHITE;
    double backgroundAlpha = 0;
    TexturePtr textureBackground;

private:
    std::vector<GenericListItemDescriptor> list;
};

}  // namespace widgets
