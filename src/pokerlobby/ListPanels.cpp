/*
 * Shows the lobby's players, tournament tables and the players at the selected table, each as a
 * list under a heading. An update never edits the old list: `replaceList` stores the selected row
 * and the scroll position and adds an empty list, the panel fills it, and the restore methods put
 * back the state that the panel needs. The tournament tables also report the current choice as a
 * bubbling event, both when a row is selected and at the end of an update that has tables.
 */
#include "pokerlobby/ListPanels.h"

#include "core/Readers.h"

namespace pokerlobby {

namespace {

// The entries must match the cells that the panels pass to `addRow`, in number and order. The
// widths add up to the panel's width, for example 55 + 60 + 75 + 90 + 20 = 300. The panels keep
// only a span of these arrays, so the arrays need static storage.
constexpr std::pair<const char*, double> PLAYERS[] = {{"Player", 180}, {"Chips", 100}, {"Rank", 60}, {"", 20}},
                                         TABLES[] = {{"Table", 55},
                                                     {"Players", 60},
                                                     {"Big Stack", 75},
                                                     {"Small Stack", 90},
                                                     {"", 20}},
                                         AT_TABLE[] = {{"Player", 180}, {"Stack", 100}, {"", 20}};

std::string textOr(const boost::json::value& entry, const char* key, const char* otherwise) {
    const std::string text = textOf(at(entry, key));
    return text.empty() ? otherwise : text;
}

}  // namespace

GenericListDescriptor lobbyListDescriptor(const PokerLobbyConfig& config, ListColumns columns, const Point& size,
                                          bool isSelectable) {
    GenericListDescriptor descriptor;
    descriptor.width = size.x;
    descriptor.height = size.y;
    for (const auto& [title, width] : columns) {
        GenericListItemDescriptor column;
        column.columnID = std::to_string(descriptor.numColumns());
        column.headerText = title;
        column.width = width;
        column.headerHeight = column.itemHeight = 24;
        column.fontHeader = column.fontHeaderSelected = config.fontsGpu.fontListHeader;
        column.fontItem = config.fontsGpu.fontListItem;
        column.fontItemSelected = config.fontsGpu.fontListItemSelected;
        column.seperatorColor = config.seperatorColor;
        column.seperatorAlphaItem = 0;
        column.selectedColor = config.selectedListItemColor;
        column.selectedAlpha = config.selectedListItemAlpha;
        column.selectable = isSelectable;
        descriptor.addColumnDescriptor(column);
    }
    return descriptor;
}

// ---------------------------------------------------------------- common base

void ListPanel::build() {
    heading = add<TextField>(size.x, 30, title, config.fontsGpu.fontGroupHeader);
    heading->setAlign(HorizontalAlign::LEFT);
    heading->setTouchable(false);
}

// Without a list, as at the first call, the stored row stays -1 and the position 0. Don't keep the
// returned reference, because the next call replaces the list.
GenericList& ListPanel::replaceList() {
    if (list) {
        selectedRow = list->selectedRowIndex();
        scrollPosition = list->listContainer->scrollPosition();
        list->removeFromParent(true);
    }
    list = add<GenericList>(lobbyListDescriptor(config, columns, size, isSelectable));
    list->setY(30);
    return *list;
}

bool ListPanel::restoreSelection() {
    // Rows count from 0, so a stored row 4 fits five rows but not four.
    if (selectedRow < 0 || selectedRow >= int(list->listRows().size())) return false;
    list->selectRow(selectedRow, false);
    return true;
}

void ListPanel::restoreScrollPosition() {
    list->readjustLayout();
    list->listContainer->setScrollPosition(scrollPosition);
}

// ---------------------------------------------------------------- panels

PlayerListPanel::PlayerListPanel(const PokerLobbyConfig& config)
    : ListPanel(config, PLAYERS, {360, 480}, "Players", true) {}

void PlayerListPanel::update(const boost::json::array& players) {
    GenericList& rows = replaceList();
    for (const auto& player : players)
        rows.addRow(rows.listRows().size(),
                    {textOr(player, "player_name", "Mystery Man"), textOr(player, "score", "N/A"),
                     textOr(player, "current_ranking", "N/A"), ""});
    restoreSelection();
    restoreScrollPosition();
    currentPlayerList = players;
}

TableListPanel::TableListPanel(const PokerLobbyConfig& config)
    : ListPanel(config, TABLES, {300, 168}, "Tournament Tables", true) {}

void TableListPanel::build() {
    ListPanel::build();
    replaceList();
}

void TableListPanel::update(const std::vector<TournamentTable>& tables) {
    GenericList& rows = replaceList();
    // Each update makes a new list, so the handler must be attached again. The cast relies on the
    // table that is passed as the row's data below; data of another type would throw.
    rows.on(GenericListRow::ROW_SELECTED, this, [this](const std::any& table) {
        dispatchBubbling(TABLE_SELECTED, std::any_cast<const TournamentTable&>(table));
    });
    for (const TournamentTable& table : tables)
        rows.addRow(rows.listRows().size(), {table.table, table.players.size(), table.max_stack, table.min_stack, ""},
                    table);
    rows.readjustLayout();
    // Nothing is dispatched without tables, so a listener has to clear its old selection itself.
    if (tables.empty()) return;
    const bool isRestored = restoreSelection();
    if (isRestored) restoreScrollPosition();
    // Rows are added in the order of `tables`, so a row's index is also the table's index. If row
    // 2 was selected and only two tables are left, the first table is reported.
    dispatchBubbling(TABLE_SELECTED, tables[isRestored ? size_t(rows.selectedRowIndex()) : 0]);
}

SelectedTableListPanel::SelectedTableListPanel(const PokerLobbyConfig& config)
    : ListPanel(config, AT_TABLE, {300, 168}, "Selected Table", false) {}

void SelectedTableListPanel::build() {
    ListPanel::build();
    replaceList();
}

void SelectedTableListPanel::update(const boost::json::array& players) {
    GenericList& rows = replaceList();
    for (const auto& player : players)
        rows.addRow(rows.listRows().size(),
                    {textOr(player, "player_name", "Mystery Man"), textOr(player, "score", "N/A"), ""});
    // An empty list has no front entry to read, so the heading then keeps its earlier text.
    if (!players.empty()) heading->setText("Table #" + textOf(at(players.front(), "game_id")));
    restoreScrollPosition();
}

}  // namespace pokerlobby
