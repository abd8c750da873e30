/*
 * Keeps a poker list up to date by polling: one full request, followed by requests for changes at
 * a fixed interval. A full reply replaces the model, and a reply with changes is merged into it if
 * its ids fit; otherwise the full list is requested again. After either, the items are filtered,
 * sorted and matched to rows, reusing the rows that exist. The two ids and the flag for the kind
 * of request tie these steps together, so starting a full request resets them all.
 */
#include "lobby/PokerGameList.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/predicate.hpp>

#include "core/Readers.h"
#include "lobby/PokerGameListDescriptor.h"
#include "platform/event/FindIn.h"
#include "platform/event/Loop.h"
#include "services/RestOptions.h"
#include "services/UserInfo.h"
#include "widgets/GenericList.h"

namespace lobby {

using boost::json::value;

namespace {

constexpr double TABLES_INTERVAL = 15;

/// The requests of each list type: for the full list, and for its changes.
struct Requests {
    std::string_view type;
    void (*full)(RestServiceGameLists&, const std::string& option, const std::string& status);
    void (*update)(RestServiceGameLists&, const std::string& option);
};

// Gives the requests one common signature. Only cash games use the option, and only the full
// sit-and-go request uses the status; the others ignore what they are given.
constexpr Requests REQUESTS[] = {
    {RestOptions::POKER_CASH_GAMES,
     [](auto& lists, const auto& option, const auto&) { lists.makePokerGamesRequest(option); },
     [](auto& lists, const auto& option) { lists.updatePokerGamesRequest(option); }},
    {RestOptions::POKER_RUSH_GAMES, [](auto& lists, const auto&, const auto&) { lists.makePokerRushRequest(); },
     [](auto& lists, const auto&) { lists.updatePokerRushRequest(); }},
    {RestOptions::POKER_SIT_N_GO,
     [](auto& lists, const auto&, const auto& status) { lists.makePokerSnGRequest(status); },
     [](auto& lists, const auto&) { lists.updatePokerSnGRequest(); }},
    {RestOptions::POKER_TOURNAMENT, [](auto& lists, const auto&, const auto&) { lists.makePokerTournamentRequest(); },
     [](auto& lists, const auto&) { lists.updatePokerTournamentRequest(); }},
};

// Null if the type has no requests, which callers must check.
const Requests* requestsFor(std::string_view type) { return findIn(REQUESTS, type, &Requests::type); }

/// The order and display text of tournaments by status. Those that can be joined come first.
struct Rank {
    std::string_view status;
    const char* shown;
    int index;
};

constexpr Rank RANKS[] = {
    {"OPEN_REG", "OPEN REG", 1}, {"ANNOUNCED", "ANNOUNCED", 2}, {"IN_PROGRESS", "IN PROGRESS", 3}};

// Changes the item itself: "OPEN_REG" becomes "OPEN REG" with index 1. Items are ranked again at
// each rebuild, which is harmless: the new text no longer matches, and the index set earlier
// remains.
void rank(ListItemVO& item) {
    for (const auto& [status, shown, index] : RANKS)
        if (item.text("status") == status) {
            item.data["status"] = shown;
            item.data["statusIndex"] = index;
        }
}

/// Tournaments without a rank come last, except those that are being played.
std::pair<unsigned, double> sortKeyOf(const std::shared_ptr<ListItemVO>& item) {
    const int index = toInteger(item->number("statusIndex"));
    const bool isPlayed = index < 0 && item->text("status") == "PLAYING";
    // The cast moves negative indexes to the end, since -1 becomes 4294967295. A tournament being
    // played gets 3 instead, the same as "IN PROGRESS". Equal ranks are ordered by start time,
    // earliest first.
    return {unsigned(isPlayed ? RANKS[2].index : index), item->number("startTime")};
}

bool hasStatus(const value& row) { return !at(row, "status").is_null(); }

}  // namespace

void PokerGameList::build() {
    gameListRequest->verbose = true;
    gameListRequest->on(WebService::SUCCESSFUL, this, &PokerGameList::onReply);
    gameListRequest->on(WebService::FAILED, this, [this] {
        // Pending calls are cancelled before the retry is scheduled, so that only one remains. The
        // retry asks for the full list, not for changes.
        cancelCalls();
        delayedCall(TABLES_INTERVAL, this, &PokerGameList::reload);
    });
    on(GenericListRow::ROW_SELECTED, this, &PokerGameList::onRowSelected);
    on(GenericListHeader::SORT_BY_ITEM_SELECTED, this, &PokerGameList::sortBy);
}

// Must come before the first request, which may scroll this list and later fills it.
void PokerGameList::initGameList(double width, double height) {
    phoneList = add<GameRows<PhonePokerGameListItem>>();
    phoneList->setSize(width, height);
}

// ---------------------------------------------------------------- updates

void PokerGameList::requestFullGameList(const std::string& game, const std::string& kind, const std::string& option,
                                        std::shared_ptr<PhoneFilters> filters) {
    cancelCalls();
    // Makes onReply() treat the next reply as a full list. The ids below are reset with it,
    // because those of the previous list say nothing about the new one.
    isUpdateRequested = false;
    selectedFilters = std::move(filters);
    currentFullID = -1;
    currentDeltaID = 0;
    requestGameList(game, kind, option);
}

void PokerGameList::requestGameList(const std::string& game, const std::string& kind, const std::string& option) {
    // Remembered for reload(), which passes these same members back by reference. They must
    // therefore not be cleared earlier in the call, or the repeated request would be empty.
    currentGameName = game;
    currentGameType = kind;
    currentGameOption = option;
    // If this is another type of list, start at its top.
    const std::string type = game + "_" + kind;
    // exchange() stores the new type and returns the previous one, so a reload of the same list
    // keeps the scroll position.
    if (std::exchange(currentRequestType, type) != type) phoneList->setScrollPosition(0);
    const auto* requests = requestsFor(currentRequestType);
    if (!requests) return;
    const PhoneSimpleFilter* filter = selectedFilters ? selectedFilters->getCurrentSimpleFilter() : nullptr;
    std::string status = filter ? boost::to_lower_copy(filter->radioOptions->getSelectedFilter()) : "";
    // "Registering" is requested as an empty status, whereas "Playing" is sent as "playing".
    if (status == "registering") status.clear();
    requests->full(*gameListRequest, option, status);
}

void PokerGameList::reload() {
    requestFullGameList(currentGameName, currentGameType, currentGameOption, selectedFilters);
}

void PokerGameList::requestUpdateGameList() {
    // Routes the next reply to onUpdate(), until a full request clears the flag again.
    isUpdateRequested = true;
    updateGameList();
}

void PokerGameList::updateGameList() {
    cancelCalls();
    if (const auto* requests = requestsFor(currentRequestType)) requests->update(*gameListRequest, currentGameOption);
}

// Both steps are needed: the first ends the running request, the second the timers that would
// start another.
void PokerGameList::stopUpdateGameList() {
    gameListRequest->stopRequest();
    cancelCalls();
}

void PokerGameList::cancelCalls() {
    cancelCall(this, &PokerGameList::reload);
    cancelCall(this, &PokerGameList::requestUpdateGameList);
}

void PokerGameList::onReply(const std::string& text) {
    cancelCall(this, &PokerGameList::requestUpdateGameList);
    // Scheduled before the reply is examined, so polling goes on even if the reply turns out to be
    // unusable. The call cancelled above ensures that only one update is waiting.
    delayedCall(TABLES_INTERVAL, this, &PokerGameList::requestUpdateGameList);
    const value reply = parsed(text);
    isUpdateRequested ? onUpdate(reply) : onFullList(text, reply);
}

void PokerGameList::onFullList(const std::string& text, const value& reply) {
    const auto* rows = at(reply, "rows").if_array();
    // A reply counts as a full list if it has rows and either a delta id or no row with a status.
    // Otherwise the model and the rows are dropped.
    if (!rows || (at(reply, "deltaId").is_null() && std::ranges::any_of(*rows, hasStatus))) {
        currentGameList.reset();
        clearList();
        // An update with a different full id will then lead to a reload, which gives the list
        // another chance to fill.
        currentFullID = 0;
    } else {
        currentGameList.emplace(text, currentRequestType, currentGameOption);
        currentFullID = currentGameList->fullId;
        rebuildGameList();
    }
    currentDeltaID = 0;
}

void PokerGameList::onUpdate(const value& reply) {
    const value& fullId = at(reply, "fullId");
    // Changes apply only to the full list they were made for. If the id is absent or different,
    // merging would mix two lists, so everything is requested again.
    if (fullId.is_null() || integerOf<int64_t>(fullId) != currentFullID) return reload();
    const auto* rows = at(reply, "rows").if_array();
    const auto deltaId = integerOf<int64_t>(at(reply, "deltaId"));
    // Skips changes that were already applied: after delta 5, replies with 5 or 4 are ignored and
    // 6 is accepted.
    if (!rows || deltaId <= currentDeltaID) return;
    // Each changed row must have a status. An empty array passes this test and merely advances the
    // delta id.
    if (!std::ranges::all_of(*rows, hasStatus)) return reload();
    currentDeltaID = deltaId;
    if (!currentGameList) return;
    currentGameList->updateGameList(*rows);
    rebuildGameList();
}

// ---------------------------------------------------------------- filtering and sorting

void PokerGameList::rebuildGameList() {
    if (!currentGameList) return;
    auto items = filtered();
    sort(items);
    show(items);
}

std::vector<PokerGameList::Item> PokerGameList::filtered() const {
    // Copies the vector but not the items, so removing and sorting leave the model's order alone,
    // while changes made to an item by rank() persist.
    std::vector<Item> items = currentGameList->gameList;
    if (!selectedFilters) return items;
    const PhoneSimpleFilter* filter = selectedFilters->getCurrentSimpleFilter();
    const bool isBeginner = UserInfo::getInstance().isBeginner;
    std::erase_if(items, [&](const Item& item) {
        // Without a filter for the current type, every item is removed. Tables for beginners are
        // hidden from other players.
        return !filter || !filter->meetsRadioCriteria(*item) || !filter->meetsFilterCriteria(*item) ||
               (!isBeginner && isFlagSet(at(item->value(), "isBeginnerTable")));
    });
    return items;
}

void PokerGameList::sort(std::vector<Item>& items) const {
    const auto byText = [](const std::string& field) {
        return [field](const Item& one, const Item& other) {
            return boost::ilexicographical_compare(one->text(field), other->text(field));
        };
    };
    if (!selectedSortBy.empty() && !isSortedByText) {
        // Numbers start with the largest and texts below with A, ignoring case. The sort is
        // stable, so equal items keep the order they had in the model.
        std::ranges::stable_sort(items, std::greater(), [&](const Item& item) { return item->number(selectedSortBy); });
    } else if (!selectedSortBy.empty()) {
        std::ranges::stable_sort(items, byText(selectedSortBy));
    } else if (currentRequestType == RestOptions::POKER_TOURNAMENT) {
        for (const Item& item : items) rank(*item);
        std::ranges::stable_sort(items, {}, sortKeyOf);
    } else {
        std::ranges::stable_sort(items, byText("gameName"));
    }
    // Reverses the finished order, including that of equal items.
    if (reverseSorted) std::ranges::reverse(items);
}

void PokerGameList::sortBy(const std::string& header) {
    const std::string field = PokerGameListDescriptor::getSortVariable(header, currentRequestType);
    // Must be computed before the field is stored. The first tap on a header gives the normal
    // order, the second the reverse, the third the normal order again; a header with another field
    // starts with the normal order.
    reverseSorted = field == selectedSortBy && !reverseSorted;
    selectedSortBy = field;
    if (!currentGameList || currentGameList->gameList.empty()) return;
    // The first item stands for all: if its field is a string, the whole list is sorted as text.
    isSortedByText = at(currentGameList->gameList.front()->data, field).is_string();
    rebuildGameList();
}

// ---------------------------------------------------------------- rows

void PokerGameList::show(const std::vector<Item>& items) {
    std::vector<std::shared_ptr<PhonePokerGameListItem>> shown;
    for (const Item& item : items) {
        // Rows are found by the item's id, so a known game keeps its row and only its texts
        // change. The parity of the position is given just to new rows: 0, 1, 0 and so on.
        auto row = phoneList->rowOf(item->id());
        if (row)
            row->updateGameVO(item);
        else
            phoneList->addRow(row = make<PhonePokerGameListItem>(item, shown.size() % 2, currentRequestType));
        shown.push_back(row);
    }
    // Iterates over a copy, because removing a row may change the list's own vector.
    for (const auto& row : std::vector(phoneList->rows))
        if (std::ranges::find(shown, row) == shown.end()) phoneList->removeRow(row);
    // Takes over the sorted order, including for reused rows. arrange() must follow, so that the
    // positions match it.
    phoneList->rows = std::move(shown);
    phoneList->arrange();
}

void PokerGameList::clearList() {
    for (const auto& row : std::vector(phoneList->rows)) phoneList->removeRow(row);
}

void PokerGameList::onRowSelected(const std::any& row) {
    // This form of any_cast gives null for a value of another type instead of throwing, so other
    // rows' selections are ignored.
    const auto* game = std::any_cast<GameVOPtr>(&row);
    if (!game || !*game) return;
    // The first tap only selects, and a second one on the same row launches the game. Pointers are
    // compared, so a new object for the same game counts as a first tap.
    if (currentListRow == *game) dispatchBubbling(GAME_SELECTED, {.launch = true});
    currentListRow = *game;
}

}  // namespace lobby
