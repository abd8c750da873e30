#pragma once

#include <any>

#include "lobby/PhoneFilters.h"
#include "lobby/PhonePokerGameListItem.h"
#include "services/GameListVO.h"
#include "services/RestService.h"

namespace lobby {

/// One of the poker lists: ring games, fast-fold pools, sit-and-gos or tournaments. It keeps itself current, and the
/// player finds it where he left it.
class PokerGameList : public Sprite {
public:
    static constexpr auto GAME_SELECTED = PhonePokerGameListItem::GAME_SELECTED;

    void initGameList(double width, double height);

    // A list is asked for in the words of `RestOptions`.
    void requestFullGameList(const std::string& game = "POKER", const std::string& kind = "CASH_GAMES",
                             const std::string& option = "HOLDEM", std::shared_ptr<PhoneFilters> filters = nullptr);
    void requestGameList(const std::string& game = "POKER", const std::string& kind = "CASH_GAMES",
                         const std::string& option = "HOLDEM");
    void requestUpdateGameList();
    void updateGameList();
    void stopUpdateGameList();
    void clearList();
    /// After a filter has changed.
    void rebuildGameList();

protected:
    void build() override;

private:
    using Item = std::shared_ptr<services::ListItemVO>;

    void cancelCalls();
    void reload();
    void onReply(const std::string& text);
    void onFullList(const std::string& text, const boost::json::value& reply);
    void onUpdate(const boost::json::value& reply);

    std::vector<Item> filtered() const;
    void sort(std::vector<Item>& items) const;
    void sortBy(const std::string& header);
    void show(const std::vector<Item>& items);
    void onRowSelected(const std::any& row);

    const std::shared_ptr<services::RestServiceGameLists> gameListRequest = make<services::RestServiceGameLists>();
    std::shared_ptr<GameRows<PhonePokerGameListItem>> phoneList;
    std::optional<services::GameListVO> currentGameList;
    int64_t currentFullID = -1, currentDeltaID = 0;
    bool isUpdateRequested = false;
    std::string currentGameName, currentGameType, currentGameOption, currentRequestType;

    std::shared_ptr<PhoneFilters> selectedFilters;
    /// By which field of its items the player wants the list. Numbers start with the largest.
    std::string selectedSortBy;
    bool isSortedByText = false, reverseSorted = false;
    /// The row that was chosen last: chosen again, it is launched.
    core::GameVOPtr currentListRow;
};

}  // namespace lobby
