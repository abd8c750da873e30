/*
 * Tests the daily spin, the connection monitor and the retry timer for the player's place.
 * Listeners write short texts into heard, and a test compares the result after it has changed the
 * server or the state and let time go by. Some listeners replace the text and others append to it,
 * so the appended form also shows the order and number of events.
 */
#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "managers/ConnectionManager.h"
#include "managers/DailyManager.h"
#include "managers/LocvaneStatus.h"
#include "tests/player/SingleScreen.h"

namespace managers {

namespace {

// The phone edition doesn't start these managers.

struct DormantManager : EmptyStage {
    DormantManager() { core::ApplicationConfig::instance().setValue("appBaseURL", server.url()); }

    localserver::LocalServer server;
    std::string heard;
};

TEST_F(DormantManager, TellsWhatTheDaysSpinIs) {
    auto& manager = DailyManager::getInstance();
    manager.on(DailyManager::LAUNCH_DAILY_SPIN_OFFER, this, [this] { heard = "offer"; });
    manager.on(DailyManager::NO_DAILY_SLOT_TODAY, this, [this] { heard = "none"; });
    manager.on(DailyManager::LAUNCH_DAILY_SLOT, this, [this](const DailyManager::DailySlot& slot) {
        heard = std::to_string(slot.spins) + (slot.eligible ? " for you" : " to see");
    });
    const std::pair<const char*, const char*> CASES[] = {
        {"ELIGIBLE", "3 for you"}, {"NOT_ELIGIBLE", "3 to see"}, {"NO_SPIN", "none"}, {"SHOW_OFFER", "offer"}};
    for (const auto& [code, expected] : CASES) {
        // The number of spins is in each reply, also with NO_SPIN and SHOW_OFFER, so the code
        // alone must decide which event follows.
        const boost::json::value reply{{"code", code}, {"numSpins", 3}};
        server.faults()->answer("init-daily-bonus", {.body = serialize(reply)});
        manager.checkForDailySpin();
        // Neighbouring cases expect different texts, so what the previous case left in heard can't
        // end this wait too early.
        EXPECT_TRUE(waitUntil([&] { return heard == expected; })) << code << ": " << heard;
    }
    heard.clear();
    // The start value -1 tells a missing call from a call with 0. The server still answers
    // SHOW_OFFER with 3 spins, and the callback must get 0 for it.
    int spins = -1;
    manager.checkForDailySpin({this, [&](int number) { spins = number; }});
    EXPECT_TRUE(waitUntil([&] { return spins == 0; }));
    EXPECT_EQ(heard, "") << "with a callback, no event is dispatched";

    manager.on(DailyManager::SHOW_SCREEN, this, [this](const std::string& name) { heard += name; });
    manager.on(DailyManager::SHOW_CASHIER, this, [this] { heard += " and cashier"; });
    manager.showScreen("lobby");
    manager.showCashier();
    EXPECT_EQ(heard, "lobby and cashier");
}

TEST_F(DormantManager, NoticesAConnectionThatStaysLost) {
    auto& manager = ConnectionManager::getInstance();
    manager.on(ConnectionManager::DISCONNECT_THRESHOLD_REACHED, this, [this] { heard += "lost "; });
    manager.startConnectionMonitor();
    pass(20);
    server.setWebOpen(false);
    pass(120);
    server.setWebOpen(true);
    // An outage of 120 seconds is below the limit. The one of 400 seconds further down exceeds it
    // and must be reported just once.
    pass(120);
    EXPECT_EQ(heard, "") << "reconnected before the timeout";
    server.setWebOpen(false);
    pass(400);
    EXPECT_EQ(heard, "lost ");
}

TEST_F(DormantManager, LooksAgainForThePlayersPlaceUnlessItIsTheWrongOne) {
    auto& place = LocvaneStatus::instance();
    place.on(LocvaneStatus::EVENT_RETRY_TIMER, this, [this] { heard += "again "; });
    place.startRetryTimer(5);
    place.startRetryTimer(10);
    // A passed status doesn't stop the timer. It was started twice, yet only one event may come
    // within the 30 seconds.
    place.setStatus(LocvaneStatus::STATUS_PASSED);
    pass(30);
    EXPECT_EQ(heard, "again ");
    place.startRetryTimer(10);
    place.setStatus(LocvaneStatus::STATUS_FAILED);
    // An unknown status is ignored, so the failed one stays. That one also keeps the timer started
    // just before from firing.
    place.setStatus("elsewhere");
    pass(30);
    EXPECT_EQ(heard, "again ");
    EXPECT_EQ(place.status(), LocvaneStatus::STATUS_FAILED);
}

}  // namespace

}  // namespace managers
