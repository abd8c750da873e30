/*
 * Builds a table from a descriptor: a fixed header on top, and below it a scroll container to
 * which rows are added one at a time. Header and rows both walk the same columns from left to
 * right, so their cells line up, and both take their background settings from the first column. A
 * tap on a row makes the row dispatch its data; the list listens to that event to move the
 * selection, and the event bubbles on to outer code. The selection is kept twice, as a flag in
 * each row and as an index in the list, and markSelected updates both.
 */
#include "widgets/GenericList.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "widgets/ScrollbarDesktop.h"

namespace widgets {

namespace {

constexpr double SEPARATOR_WIDTH = 2;
constexpr double DESKTOP_SCROLL_STEP = 50;
constexpr double BAR_DELAY = 0.5;
constexpr Color HEADER_FILLER = 0x323232;

// The comparison is also false for NAN, the default of the descriptor's sizes, so an unset size
// becomes 1 as well.
double positiveOrOne(double value) { return value > 0 ? value : 1; }

/// The background of a row: a stretched texture from the first column's sequence.
std::shared_ptr<TextureButton> addBackground(Sprite& row, const GenericListDescriptor& descriptor, size_t texture,
                                             double height, bool touchable) {
    // Reads the first column, so callers must return early when there are no columns. An index
    // past the end of the sequence gives a null texture instead of an invalid access.
    const Textures& sequence = GlobalAssets::getTextureVector(descriptor.columns().front().textureToUse);
    const auto background = row.add<TextureButton>(texture < sequence.size() ? sequence[texture] : nullptr);
    background->setSize(descriptor.width, height);
    // Without a scale for the pressed state, the button doesn't shrink.
    background->setScaleX(background->scaleX());
    background->setScaleY(background->scaleY());
    background->moveTo(std::trunc(descriptor.width / 2), std::trunc(height / 2));
    background->setTouchable(touchable);
    return background;
}

void addSeparator(Sprite& row, double right, double height, Color color, double alpha) {
    if (alpha <= 0) return;
    const auto line = row.add<Quad>(SEPARATOR_WIDTH, height, color);
    // Centers the line on the column boundary: with right = 100 it covers 99 to 101.
    line->setX(right - 1);
    line->setAlpha(alpha);
    line->setTouchable(false);
}

std::shared_ptr<TextField> addText(Sprite& row, double left, double width, double height, const std::string& text,
                                   const std::optional<SSFonts>& font) {
    const auto field = row.add<TextField>(width - 2, height, text, font.value_or(DEFAULT_FONT));
    field->setAutoScale(true);
    field->setX(left);
    field->setTouchable(false);
    return field;
}

}  // namespace

double GenericListDescriptor::listWidth() const {
    double sum = 0;
    for (const auto& column : list) sum += column.width;
    return sum;
}

ListCell::ListCell(double number) : text(decimalText(number)) {}

// ---------------------------------------------------------------- header

GenericListHeader::GenericListHeader(const GenericListDescriptor& descriptor) {
    const auto& columns = descriptor.columns();
    if (columns.empty()) return;
    addBackground(*this, descriptor, columns.front().textureHeaderIndex, columns.front().headerHeight, false);

    double left = 0;
    for (const auto& column : columns) {
        const double width = positiveOrOne(column.width), height = positiveOrOne(column.headerHeight);
        const auto hitArea = add<QuadButton>(width, height);
        hitArea->setX(left);
        hitArea->button->setAlpha(0);
        // The title is copied into the handler, which therefore doesn't depend on the descriptor's
        // strings later.
        hitArea->on(BaseAsset::CLICKED, this, [this, title = column.headerText] { onTitle(title); });
        if (&column != &columns.back()) addSeparator(*this, left + width, height, WHITE, column.seperatorAlphaHeader);
        if (!column.headerText.empty()) addText(*this, left, width, height, column.headerText, column.fontHeader);
        left += column.width;
    }
}

void GenericListHeader::onTitle(const std::string& title) {
    Logger::log("GenericListHeader.onButtonTriggered " + title);
    // A column titled "null" still logs the tap but never requests sorting.
    if (title != "null") dispatchBubbling(SORT_BY_ITEM_SELECTED, title);
}

// ---------------------------------------------------------------- a row

GenericListRow::GenericListRow(const GenericListDescriptor& descriptor, size_t backgroundIndex,
                               std::vector<ListCell> cells, std::any value)
    : data(std::move(value)), listLabels(std::move(cells)), descriptor(descriptor) {
    const auto& columns = descriptor.columns();
    if (columns.empty()) return;
    const auto& first = columns.front();
    // Even indexes take the first texture and odd ones the second, so rows 0, 1, 2 use item 1,
    // item 2, item 1.
    const size_t texture = backgroundIndex % 2 == 0 ? first.textureItem1Index : first.textureItem2Index;
    const auto background = addBackground(*this, descriptor, texture, first.itemHeight, first.selectable);
    background->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(ROW_SELECTED, data); });

    // Added after the background and before the cells, so the highlight tints the background
    // without covering the content. It isn't touchable, because taps must reach the background
    // button.
    overlay = add<Quad>(descriptor.width, first.itemHeight, first.selectedColor);
    overlay->setAlpha(first.selectedAlpha);
    overlay->setTouchable(false);
    overlay->setVisible(false);

    double left = 0;
    for (size_t i = 0; i < columns.size(); ++i) {
        const auto& column = columns[i];
        // Only the drawn position is truncated, while the running sum keeps its fraction, so
        // rounding errors don't add up: widths of 33.5 give places 0, 33 and 67.
        const double width = positiveOrOne(column.width), height = positiveOrOne(column.itemHeight),
                     place = std::trunc(left);
        if (i + 1 < columns.size())
            addSeparator(*this, place + width, height, column.seperatorColor, column.seperatorAlphaItem);

        // Missing cells count as empty, and cells beyond the last column are never drawn.
        const ListCell cell = i < listLabels.size() ? listLabels[i] : ListCell("");
        // Every column gets an entry, even without text, because setSelected uses the same index
        // for texts and columns.
        texts.push_back(nullptr);
        // A display object takes precedence over text. The texts "null" and "undefined" leave the
        // cell blank, like an empty one.
        if (cell.shown) {
            addChild(cell.shown);
            cell.shown->moveTo(place + std::trunc(width / 2), std::trunc(height / 2));
        } else if (!cell.text.empty() && cell.text != "null" && cell.text != "undefined") {
            texts.back() = addText(*this, place, width, height, cell.text, column.fontItem);
        }
        left += column.width;
    }
}

void GenericListRow::setSelected(bool value) {
    selected = value;
    const auto& columns = descriptor.columns();
    // A row without columns has no overlay.
    if (overlay && columns.front().selectable) overlay->setVisible(value);
    for (size_t i = 0; i < texts.size(); ++i) {
        // A selected cell without a font for that state falls back to the normal font. If the
        // chosen font is unset too, the text keeps the font it has.
        const auto& font = value && columns[i].fontItemSelected ? columns[i].fontItemSelected : columns[i].fontItem;
        if (texts[i] && columns[i].selectable && font) texts[i]->setFont(*font);
    }
}

// ---------------------------------------------------------------- the list

GenericList::GenericList(GenericListDescriptor shape) : descriptor(std::move(shape)) {
    const auto background = add<Quad>(descriptor.width, descriptor.height, descriptor.backgroundColor);
    background->setAlpha(descriptor.backgroundAlpha);
    if (descriptor.textureBackground) {
        const auto picture = add<Image>(descriptor.textureBackground);
        picture->setAlpha(descriptor.backgroundAlpha);
        // The picture is stretched to fill a taller list but never shrunk: with a list height of
        // 400, a picture of 300 becomes 400 and one of 500 stays 500.
        const double height = std::max(descriptor.height, picture->height());
        picture->setHeight(height);
        picture->setPivot(0, std::trunc(height / 2 + 1));
    }
    header = add<GenericListHeader>(descriptor);

    listContainer = add<controls::ScrollContainer>();
    listContainer->setElastic(false);
    // The rows get what the header leaves: a list of 400 with a header of 30 scrolls in a window
    // of 370 that starts at y = 30.
    listContainer->setY(descriptor.headerHeight());
    listContainer->setSize(descriptor.width, descriptor.height - descriptor.headerHeight());
    listContainer->setCulling(true);
    if (GlobalConfig::clientVersion.find("Download") != std::string::npos) buildDesktopBar();
}

GenericList::~GenericList() = default;

// Needs the header and the container, so the constructor calls it last. The container's own bar is
// turned off because the separate scrollbar replaces it.
void GenericList::buildDesktopBar() {
    listContainer->setBar(controls::ScrollContainer::Bar::NONE);
    listContainer->setScrollStep(DESKTOP_SCROLL_STEP);
    scrollbarDesktop = make<ScrollbarDesktop>(listContainer);
    bgHeaderQuad = add<Quad>(ScrollbarDesktop::WIDTH, std::trunc(header->height()), HEADER_FILLER);
    bgHeaderQuad->setVisible(false);
    bgHeaderQuad->moveTo(std::trunc(header->width()), std::trunc(header->y()));
    addChild(scrollbarDesktop);
}

void GenericList::addRow(size_t backgroundIndex, std::vector<ListCell> cells, std::any data) {
    // The row refers to this list's descriptor instead of copying it, so setSelected must not be
    // called on a row that outlives the list.
    const auto row =
        listContainer->page().add<GenericListRow>(descriptor, backgroundIndex, std::move(cells), std::move(data));
    // The first row sets the spacing for all later ones: a height of 24.7 becomes 24, and the
    // third row lands at y = 48. Rows of different heights would overlap or leave gaps.
    if (rows.empty()) rowHeight = std::trunc(row->height());
    row->setY(rowHeight * double(rows.size()));
    // Captures a plain pointer, since a shared one held by the row's own listener would keep the
    // row alive forever.
    row->on(GenericListRow::ROW_SELECTED, this, [this, row = row.get()] { markSelected(row); });
    rows.push_back(row);
    listContainer->invalidate();
}

void GenericList::markSelected(const GenericListRow* chosen) {
    // Stays −1 if the chosen row isn't in this list; all rows are then deselected.
    selectedIndex = -1;
    for (size_t i = 0; i < rows.size(); ++i) {
        rows[i]->setSelected(rows[i].get() == chosen);
        if (rows[i].get() == chosen) selectedIndex = int(i);
    }
}

void GenericList::selectRow(int index, bool notify) {
    if (index < 0 || index >= int(rows.size())) return;
    const auto& row = rows[size_t(index)];
    markSelected(row.get());
    // Dispatched by the list and not by the row, so the row's listener from addRow doesn't mark
    // the selection a second time.
    if (notify) dispatchBubbling(GenericListRow::ROW_SELECTED, row->data);
}

void GenericList::readjustLayout(bool barBesideList) {
    listContainer->readjustLayout();
    if (!scrollbarDesktop) return;
    delayedCall(BAR_DELAY, scrollbarDesktop.get(), &ScrollbarDesktop::enable);
    bgHeaderQuad->setVisible(barBesideList);
    // Without space beside the list, the bar moves left by its own width.
    scrollbarDesktop->setX(barBesideList ? 0 : -ScrollbarDesktop::WIDTH);
}

}  // namespace widgets
