#pragma once

#include <any>

#include "lobby/PhoneFilters.h"
#include "lobby/PhonePokerGameListItem.h"
#include "services/GameListVO.h"
#include "services/RestService.h"

namespace lobby {

/// A poker list: ring games, fast-fold games, sit-and-gos or tournaments. It updates itself regularly, and keeps its
/// scroll position.
class PokerGameList : public Sprite {
public:
    static constexpr auto GAME_SELECTED = PhonePokerGameListItem::GAME_SELECTED;

    void initGameList(double width, double height);

    // The parameters are constants of `RestOptions`.
    void requestFullGameList(const std::string& game = "POKER", const std::string& kind = "CASH_GAMES",
                             const std::string& option = "HOLDEM", std::shared_ptr<PhoneFilters> filters = nullptr);
    void requestGameList(const std::string& game = "POKER", const std::string& kind = "CASH_GAMES",
                         const std::string& option = "HOLDEM");
    void requestUpdateGameList();
    void updateGameList();
    void stopUpdateGameList();
    void clearList();
    /// Must be called after a filter has changed.
    void rebuildGameList();

protected:
    void build() override;

private:
    using Item = std::shared_ptr<ListItemVO>;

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

    const std::shared_ptr<RestServiceGameLists> gameListRequest = make<RestServiceGameLists>();
    std::shared_ptr<GameRows<PhonePokerGameListItem>> phoneList;
    std::optional<GameListVO> currentGameList;
    int64_t currentFullID = -1, currentDeltaID = 0;
    bool isUpdateRequested = false;
    std::string currentGameName, currentGameType, currentGameOption, currentRequestType;

    std::shared_ptr<PhoneFilters> selectedFilters;
    /// The field by which the player has sorted the list, or empty for the default order. Numbers are sorted in
    /// descending order.
    std::string selectedSortBy;
    bool isSortedByText = false, reverseSorted = false;
    /// The row that was selected last. Selecting it again dispatches `GAME_SELECTED`.
    GameVOPtr currentListRow;
};

}  // namespace lobby
