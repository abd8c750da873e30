#pragma once

#include "lobby/SlotTournamentGameListItem.h"
#include "services/RestService.h"

namespace lobby {

/// The slot tournaments that are open for registration or in progress, sorted by start time. After
/// `requestFullSlotTournamentList`, the list updates itself until `stopUpdateGameList`.
class SlotTournamentGameList : public Sprite {
public:
    SlotTournamentGameList(double width, double height) : size{width, height} {}

    void requestFullSlotTournamentList();
    void stopUpdateGameList();
    void clearList();

protected:
    void build() override;

private:
    void updateSlotTournamentList();
    void onReply(const std::string& text);
    void addTournaments(const boost::json::array& rows);
    void updateTournaments(const boost::json::array& rows);
    void addItem(const boost::json::value& row, const std::string& startCondition);
    std::shared_ptr<SlotTournamentGameListItem> itemOf(const boost::json::value& row) const;
    void repositionButtons();

    const Point size;
    const std::shared_ptr<RestServiceGameLists> service = make<RestServiceGameLists>();
    std::shared_ptr<GameRows<SlotTournamentGameListItem>> list;
    bool isTournamentUpdateRequested = false;
    int64_t slottournamentFullID = -1, slotTournamentDeltaID = 0;
};

}  // namespace lobby
