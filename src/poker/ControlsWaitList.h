#pragma once

#include "poker/ActionButton.h"
#include "services/RestService.h"

namespace poker {

/// The wait list of a full table. Shows its length, and lets the player join and leave it.
class ControlsWaitList : public Sprite {
public:
    explicit ControlsWaitList(const PokerConfig& config);

    void show();
    void hide();

private:
    using Service = std::shared_ptr<RestServiceWaitList>;

    void addInfo();
    std::string table() const { return std::to_string(config.GID); }
    void hideButtons();
    void checkWaitList();
    void onCheckWaitListSuccess(const std::string& text);
    void checkLater();
    void onJoined();
    void onLeft();
    void updateInfo();

    const PokerConfig& config;
    const std::shared_ptr<ActionButton> btnJoinWaitList, btnLeaveWaitList;
    std::shared_ptr<TextField> txtWaitListSize, txtWaitListPosition;
    /// Separate services, so that a periodic check doesn't cancel a request to join or leave.
    const Service checkWaitListService, joinWaitListService, leaveWaitListService;
    int waitListLength = 0;
    /// 1 for the next player. 0 or less if the player isn't on the list.
    int waitListPosition = -1;
};

}  // namespace poker
