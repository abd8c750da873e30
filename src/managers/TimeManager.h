/*
 * Combines a clock, inherited from the time service, with a poker room status that is polled
 * through a separate service. The singleton's constructor starts both.
 */
#pragma once

#include "managers/ServerClock.h"
#include "services/DataService.h"

namespace managers {

/// The back office's clock, and whether the poker room is open.
class TimeManager : public ServerClock<DataServiceTime> {
public:
    static constexpr EventType<> TIME_POKER_ROOM_OPEN{"TIME_POKER_ROOM_OPEN"};
    static constexpr EventType<> TIME_POKER_ROOM_CLOSED{"TIME_POKER_ROOM_CLOSED"};

    static TimeManager& getInstance();

    // Counts as open until a reply says otherwise. Set before the event, so listeners can read it.
    bool isPokerClosed = false;

private:
    TimeManager();
    void requestPokerRoomStatus() { pokerRoomService->callIsPokerRoomOpen(); }
    void scheduleRequest();
    void setPokerClosed(bool value);

    const std::shared_ptr<DataService> pokerRoomService = make<DataService>();
};

}  // namespace managers
