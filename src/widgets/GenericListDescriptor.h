#pragma once

#include "widgets/GlobalAssets.h"

namespace widgets {

/// One column of a list.
struct GenericListItemDescriptor {
    double width = NAN;
    double headerHeight = NAN, itemHeight = NAN;
    std::string headerText;
    std::string columnID;

    /// The textures of the rows and the header. Only the first column's value is used. The default ones are dark, for
    /// white text. Those of "ListItem_" are light, for brown text, and start with the header.
    std::string textureToUse = "ListItemDark_";
    size_t textureItem1Index = 0, textureItem2Index = 1, textureHeaderIndex = 2;

    std::optional<SSFonts> fontHeader, fontHeaderSelected, fontItem, fontItemSelected;

    Color seperatorColor = WHITE;
    double seperatorAlphaHeader = 1, seperatorAlphaItem = 1;

    /// The first column sets these for the whole row. In other columns, `selectable` only enables `fontItemSelected`.
    Color selectedColor = WHITE;
    double selectedAlpha = 0.3;
    bool selectable = true;
};

/// The layout of a list: its size, background and columns.
class GenericListDescriptor {
public:
    void addColumnDescriptor(GenericListItemDescriptor column) { list.push_back(std::move(column)); }
    void resetColumns() { list.clear(); }

    size_t numColumns() const { return list.size(); }
    const std::vector<GenericListItemDescriptor>& columns() const { return list; }
    double headerHeight() const { return list.empty() ? 0 : list.front().headerHeight; }
    /// The sum of all columns.
    double listWidth() const;

    double width = NAN, height = NAN;
    Color backgroundColor = WHITE;
    double backgroundAlpha = 0;
    TexturePtr textureBackground;

private:
    std::vector<GenericListItemDescriptor> list;
};

}  // namespace widgets
