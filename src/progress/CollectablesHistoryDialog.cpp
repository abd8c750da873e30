/*
 * Fills a table with the player's past puzzles. The view requests the history when it is built,
 * and each accepted reply creates a new table from the column descriptor and adds one row per
 * record. A refused reply changes nothing.
 */
#include "progress/CollectablesHistoryDialog.h"

#include <boost/algorithm/string/predicate.hpp>

#include "core/Logger.h"
#include "core/Readers.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

GenericListDescriptor HistoryView::collectiblesHistoryListDescriptor() {
    // The widths add up to 730, the table's width, so a change to one column has to be balanced in
    // another. The order must match the cells in showHistoryList.
    constexpr std::pair<const char*, double> COLUMNS[] = {
        {"Name", 200}, {"Pieces", 110}, {"Days to Complete", 150}, {"Date", 120}, {"Status", 150}};
    GenericListDescriptor descriptor;
    descriptor.width = 730;
    descriptor.height = 300;
    for (const auto& [title, width] : COLUMNS) {
        GenericListItemDescriptor column;
        // Taken before the column is added, so the ids run from "0" to "4".
        column.columnID = std::to_string(descriptor.numColumns());
        column.headerText = title;
        column.width = width;
        column.headerHeight = 50;
        column.itemHeight = 54;
        column.textureToUse = "ListItem_";
        column.textureHeaderIndex = 0;
        column.textureItem1Index = 1;
        column.textureItem2Index = 2;
        column.fontHeader = column.fontHeaderSelected = plainFont(16, WHITE);
        column.fontItem = column.fontItemSelected = plainFont(16);
        column.seperatorAlphaHeader = column.seperatorAlphaItem = 0;
        descriptor.addColumnDescriptor(column);
    }
    return descriptor;
}

void HistoryView::build() {
    service->on(VozudiService::SUCCESSFUL, this, &HistoryView::showHistoryList);
    service->callCollectibleGamesHistory();
}

void HistoryView::showHistoryList(const std::string& text) {
    const value reply = parsed(text);
    const auto* const records = at(reply, "payload").if_array();
    if (!isFlagSet(at(reply, "result")) || !records) return;
    Logger::log("CollectiblesHistoryList.showHistoryList()");
    // A further reply replaces the table instead of adding a second one on top.
    if (list) list->removeFromParent(true);
    list = add<GenericList>(collectiblesHistoryListDescriptor());
    for (const value& record : *records) {
        const std::string status = textOf(at(record, "status")), date = textOf(at(record, "date"));
        const bool isCompleted = boost::iequals(status, "completed");
        list->addRow(list->listRows().size(), {textOf(at(record, "name")), textOf(at(record, "collected")),
                                               isCompleted ? "n/a" : textOf(at(record, "days_to_complete")),
                                               date.substr(0, date.find(' ')), status});
    }
    list->readjustLayout();
}

}  // namespace progress
