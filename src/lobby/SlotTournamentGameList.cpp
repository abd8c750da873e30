#include "lobby/SlotTournamentGameList.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "services/ListItemVO.h"

namespace lobby {

using boost::json::array;
using boost::json::value;

namespace {

constexpr double TOURNAMENTS_INTERVAL = 30;

}  // namespace

void SlotTournamentGameList::build() {
    list = add<GameRows<SlotTournamentGameListItem>>();
    list->setSize(size.x, size.y);
    service->verbose = true;
    service->on(WebService::SUCCESSFUL, this, &SlotTournamentGameList::onReply);
    service->on(WebService::FAILED, this, [this] {
        delayedCall(TOURNAMENTS_INTERVAL, this, &SlotTournamentGameList::requestFullSlotTournamentList);
    });
}

// ---------------------------------------------------------------- updates

void SlotTournamentGameList::requestFullSlotTournamentList() {
    stopUpdateGameList();
    isTournamentUpdateRequested = false;
    slottournamentFullID = -1;
    slotTournamentDeltaID = 0;
    service->makeSlotTournamentRequest();
}

void SlotTournamentGameList::updateSlotTournamentList() {
    isTournamentUpdateRequested = true;
    service->updateSlotTournamentsRequest();
}

void SlotTournamentGameList::stopUpdateGameList() {
    service->stopRequest();
    cancelCall(this, &SlotTournamentGameList::updateSlotTournamentList);
    cancelCall(this, &SlotTournamentGameList::requestFullSlotTournamentList);
}

void SlotTournamentGameList::onReply(const std::string& text) {
    const value reply = parsed(text);
    const auto* rows = at(reply, "rows").if_array();
    const auto fullId = integerOf<int64_t>(at(reply, "fullId")), deltaId = integerOf<int64_t>(at(reply, "deltaId"));
    if (!isTournamentUpdateRequested || fullId != slottournamentFullID) {
        if (rows) isTournamentUpdateRequested ? updateTournaments(*rows) : addTournaments(*rows);
        slottournamentFullID = fullId;
        slotTournamentDeltaID = 0;
    } else if (deltaId > slotTournamentDeltaID) {
        slotTournamentDeltaID = deltaId;
        if (rows) updateTournaments(*rows);
    }
    delayedCall(TOURNAMENTS_INTERVAL, this, &SlotTournamentGameList::updateSlotTournamentList);
}

// ---------------------------------------------------------------- rows

void SlotTournamentGameList::addTournaments(const array& rows) {
    Logger::log("SlotTournamentGameLineUp.addTournaments " + std::to_string(rows.size()));
    for (const value& row : rows) {
        if (const auto item = itemOf(row))
            item->updateGameVO(std::make_shared<CasinoGameVO>(row));
        else
            addItem(row, textOf(at(row, "value", "tourn_start_condition")));
    }
    repositionButtons();
}

void SlotTournamentGameList::updateTournaments(const array& rows) {
    Logger::log("SlotTournamentGameLineUp.updateTournaments() " + boost::json::serialize(rows));
    for (const value& row : rows) {
        const auto item = itemOf(row);
        if (textOf(at(row, "status")) == "REMOVED")
            list->removeRow(item);
        else if (item)
            item->updateGameVO(std::make_shared<CasinoGameVO>(row));
        else
            addItem(row, "scheduled");
    }
    repositionButtons();
}

std::shared_ptr<SlotTournamentGameListItem> SlotTournamentGameList::itemOf(const value& row) const {
    return list->rowOf(textOf(at(row, "id")));
}

/// Skips tournaments that are only announced, or are over, because they have no function.
void SlotTournamentGameList::addItem(const value& row, const std::string& startCondition) {
    const std::string status = textOf(at(row, "value", "status"));
    if (status != "OPEN_REG" && status != "PLAYING") return;
    const auto gameVO = std::make_shared<CasinoGameVO>(row);
    gameVO->data["launchType"] = "SLOT_TOURNAMENT";
    gameVO->data["tournamentStartCondition"] = startCondition;
    const auto item = make<SlotTournamentGameListItem>(gameVO, list->rows.size() % 2);
    item->on(SlotTournamentGameListItem::TOURNAMENT_COMPLETE, this, &SlotTournamentGameList::repositionButtons);
    list->addRow(item);
}

void SlotTournamentGameList::clearList() {
    for (const auto& item : std::vector(list->rows)) list->removeRow(item);
}

void SlotTournamentGameList::repositionButtons() {
    for (const auto& item : std::vector(list->rows))
        if (item->isComplete()) list->removeRow(item);
    std::ranges::stable_sort(list->rows, {}, &SlotTournamentGameListItem::tourneyStartTime);
    list->arrange();
}

}  // namespace lobby
