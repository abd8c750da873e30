/*
 * Keeps asking whether the poker room is open, and publishes the answer as a flag and an event.
 * Each reply or failure schedules the next request, so requests don't pile up.
 */
#include "managers/TimeManager.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace managers {

namespace {

constexpr double INTERVAL_POKER_ROOM = 300;

}  // namespace

TimeManager& TimeManager::getInstance() {
    static auto* manager = new TimeManager;
    return *manager;
}

TimeManager::TimeManager() {
    requestTimeUpdates();
    pokerRoomService->on(WebService::SUCCESSFUL, this, [this](const std::string& text) {
        const boost::json::value reply = parsed(text);
        const auto& isOpen = at(reply, "is_open");
        // Only "0" means closed. Without the field, the last state stays and no event is sent.
        if (!isOpen.is_null()) setPokerClosed(textOf(isOpen) == "0");
        scheduleRequest();
    });
    pokerRoomService->on(WebService::FAILED, this, [this] {
        // A failed request counts as open, so players aren't kept out by it.
        setPokerClosed(false);
        scheduleRequest();
    });
    requestPokerRoomStatus();
}

// Sends an event for each answer, even if the state is the same.
void TimeManager::setPokerClosed(bool value) {
    isPokerClosed = value;
    dispatch(isPokerClosed ? TIME_POKER_ROOM_CLOSED : TIME_POKER_ROOM_OPEN);
}

void TimeManager::scheduleRequest() {
    cancelCall(this, &TimeManager::requestPokerRoomStatus);
    delayedCall(INTERVAL_POKER_ROOM, this, &TimeManager::requestPokerRoomStatus);
}

}  // namespace managers
