/*
 * Asks the server about one table at a time, using a single request object and `tableIndex` as the
 * position in the round. `onReply` moves on to the next table at once, and pauses only at the end
 * of a round. The loop stops when the list is empty, and `joinWaitList` starts it again.
 */
#include "managers/WaitListManager.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace managers {

namespace {

constexpr double WAIT_LIST_INTERVAL = 15;

}  // namespace

WaitListManager& WaitListManager::getInstance() {
    static auto* manager = new WaitListManager;
    return *manager;
}

WaitListManager::WaitListManager() {
    checkRequest->on(WebService::SUCCESSFUL, this, &WaitListManager::onReply);
    // The index doesn't advance after a failure, so the same table is asked about again after the
    // pause.
    checkRequest->on(WebService::FAILED, this, &WaitListManager::scheduleCheck);
}

void WaitListManager::joinWaitList(const std::string& gameId) {
    if (std::ranges::find(tables, gameId) != tables.end()) return;
    tables.push_back(gameId);
    checkWaitList();
}

void WaitListManager::leaveWaitList(const std::string& gameId) {
    const auto table = std::ranges::find(tables, gameId);
    if (table == tables.end()) return;
    // The following tables move up by one.
    if (size_t(table - tables.begin()) < tableIndex) --tableIndex;
    tables.erase(table);
}

void WaitListManager::forfeitWaitList(const std::string& gameId) {
    // Uses its own request, which leaves a running check alone.
    make<RestServiceWaitList>()->leavePokerTableWaitList(gameId);
    leaveWaitList(gameId);
}

void WaitListManager::clearWaitList() {
    tables.clear();
    checkRequest->stopRequest();
    cancelCall(this, &WaitListManager::checkWaitList);
}

void WaitListManager::checkWaitList() {
    cancelCall(this, &WaitListManager::checkWaitList);
    if (tables.empty()) return;
    // Starts the next round, and also corrects an index left over from a list that has since been
    // cleared or shortened.
    if (tableIndex >= tables.size()) tableIndex = 0;
    checkRequest->checkPokerTableWaitList(tables[tableIndex]);
}

void WaitListManager::onReply(const std::string& text) {
    const boost::json::value reply = parsed(text);
    // Must come before `leaveWaitList`, which moves the index back. With A, B, C and a seat at A,
    // it goes from 0 to 1 and back to 0, where B now is.
    ++tableIndex;
    if (textOf(at(reply, "genericInfo", "status")) == "SUCCESS") {
        const std::string id = textOf(at(reply, "gameId"));
        leaveWaitList(id);
        dispatch(POKER_TABLE_READY,
                 std::make_shared<GameVO>(boost::json::object{{"id", id}, {"name", textOf(at(reply, "name"))}}));
    }
    tableIndex < tables.size() ? checkWaitList() : scheduleCheck();
}

void WaitListManager::scheduleCheck() {
    cancelCall(this, &WaitListManager::checkWaitList);
    if (!tables.empty()) delayedCall(WAIT_LIST_INTERVAL, this, &WaitListManager::checkWaitList);
}

}  // namespace managers
