#pragma once

#include "poker/ActionButton.h"
#include "services/RestService.h"

namespace poker {

/// At a full table, a place in the line for the next free seat.
class ControlsWaitList : public Sprite {
public:
    explicit ControlsWaitList(const PokerConfig& config);

    void show();
    void hide();

private:
    using Service = std::shared_ptr<services::RestServiceWaitList>;

    void addInfo();
    std::string table() const { return std::to_string(config.GID); }
    void hideButtons();
    void checkWaitList();
    void onCheckWaitListSuccess(const std::string& text);
    void checkLater();
    void onJoined();
    void onLeft();
    void writeInfo();

    const PokerConfig& config;
    const std::shared_ptr<ActionButton> btnJoinWaitList, btnLeaveWaitList;
    std::shared_ptr<TextField> txtWaitListSize, txtWaitListPosition;
    /// A check never ends a wish.
    const Service checkWaitListService, joinWaitListService, leaveWaitListService;
    int waitListLength = 0;
    /// 1 for who is next. Below that the player doesn't wait.
    int waitListPosition = -1;
};

}  // namespace poker
