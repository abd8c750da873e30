/*
 * Builds a lobby list from JSON and keeps it current. The request type selects the item class
 * through `KINDS`, for the first rows as well as for those that updates add.
 */
#include "services/GameListVO.h"

#include "core/Readers.h"
#include "services/RestOptions.h"

namespace services {

using boost::json::value;

namespace {

template <class Item>
std::shared_ptr<ListItemVO> makeItem(const value& row) {
    return std::make_shared<Item>(row);
}

constexpr std::pair<std::string_view, std::shared_ptr<ListItemVO> (*)(const value&)> KINDS[] = {
    {RestOptions::POKER_CASH_GAMES, makeItem<PokerRingGameVO>},
    {RestOptions::POKER_RUSH_GAMES, makeItem<PokerFastTovraGameVO>},
    {RestOptions::POKER_SIT_N_GO, makeItem<PokerSnGVO>},
    {RestOptions::POKER_TOURNAMENT, makeItem<PokerTournamentVO>},
    {RestOptions::CASINO_TOURNAMENT, makeItem<CasinoGameVO>},
};

}  // namespace

GameListVO::GameListVO(const std::string& reply, std::string requestType, std::string gameOption)
    : requestType(std::move(requestType)), gameOption(std::move(gameOption)) {
    const value parsed = core::parsed(reply);
    fullId = integerOf<int64_t>(at(parsed, "fullId"));
    if (const auto* rows = at(parsed, "rows").if_array())
        for (const value& row : *rows) add(row);
}

void GameListVO::add(const value& row) {
    // A type that isn't in the table matches nothing, and the row is dropped.
    for (const auto& [kind, make] : KINDS)
        if (kind == requestType) gameList.push_back(make(row));
}

void GameListVO::updateGameList(const value& rows) {
    if (!rows.is_array()) return;
    for (const value& row : rows.get_array()) {
        const value& status = at(row, "status");
        // A row without a status says neither to keep nor to remove the game, so it is ignored.
        if (status.is_null()) continue;
        // IDs are compared as text, so 12 matches "12".
        const auto isIt = [id = textOf(at(row, "id"))](const auto& item) { return item->id() == id; };
        const auto known = std::ranges::find_if(gameList, isIt);
        // Comes before the update, so a removed game isn't changed first. An unknown ID has no
        // effect here and isn't added.
        if (textOf(status) == "REMOVED")
            std::erase_if(gameList, isIt);
        else if (known != gameList.end())
            (*known)->update(row);
        else
            add(row);
    }
}

}  // namespace services
