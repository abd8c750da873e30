#pragma once

#include "core/GameVO.h"
#include "services/RestService.h"

namespace managers {

/// Checks, one after the other, the full poker tables where the player waits for a seat.
class WaitListManager : public EventDispatcher {
public:
    /// A seat is free. The record has the table's `id` and `name`.
    static constexpr EventType<GameVOPtr> POKER_TABLE_READY{"POKER_TABLE_READY"};

    static WaitListManager& getInstance();

    void joinWaitList(const std::string& gameId);
    void leaveWaitList(const std::string& gameId);
    /// Also removes the player from the server's list.
    void forfeitWaitList(const std::string& gameId);
    void clearWaitList();

private:
    WaitListManager();

    void checkWaitList();
    void onReply(const std::string& text);
    void scheduleCheck();

    std::vector<std::string> tables;
    size_t tableIndex = 0;
    const std::shared_ptr<RestServiceWaitList> checkRequest = make<RestServiceWaitList>();
};

}  // namespace managers
