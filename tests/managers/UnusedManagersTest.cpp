/*
 * Checks the events of the daily spin, the connection monitor and the location retry timer. Each
 * test registers listeners that write into one string, starts the manager's work, and compares the
 * string after waiting. Where listeners append instead of replacing, the string also proves how
 * many events came and in which order.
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

struct UnusedManager : EmptyStage {
    UnusedManager() { ApplicationConfig::instance().setValue("appBaseURL", server.url()); }

    localserver::LocalServer server;
    std::string received;
};

TEST_F(UnusedManager, ReportsTheDailySpin) {
    auto& manager = DailyManager::getInstance();
    manager.on(DailyManager::LAUNCH_DAILY_SPIN_OFFER, this, [this] { received = "offer"; });
    manager.on(DailyManager::NO_DAILY_SLOT_TODAY, this, [this] { received = "none"; });
    manager.on(DailyManager::LAUNCH_DAILY_SLOT, this, [this](const DailyManager::DailySlot& slot) {
        received = std::to_string(slot.spins) + (slot.eligible ? " for you" : " to see");
    });
    // The code of the reply selects the event. Eligible or not, the player gets the slot event
    // with the 3 spins, and only the flag in it differs.
    const std::pair<const char*, const char*> CASES[] = {
        {"ELIGIBLE", "3 for you"}, {"NOT_ELIGIBLE", "3 to see"}, {"NO_SPIN", "none"}, {"SHOW_OFFER", "offer"}};
    for (const auto& [code, expected] : CASES) {
        const boost::json::value reply{{"code", code}, {"numSpins", 3}};
        server.faults()->answer("init-daily-bonus", {.body = serialize(reply)});
        manager.checkForDailySpin();
        // The text of the previous case is still in received, but it differs from the one expected
        // here, so the wait ends only with the new event.
        EXPECT_TRUE(waitUntil([&] { return received == expected; })) << code << ": " << received;
    }
    received.clear();
    int spins = -1;
    // The last reply set above, SHOW_OFFER with 3 spins, is still in force. The callback must get
    // 0 for it, and the start value -1 shows that it was really called.
    manager.checkForDailySpin({this, [&](int number) { spins = number; }});
    EXPECT_TRUE(waitUntil([&] { return spins == 0; }));
    EXPECT_EQ(received, "") << "with a callback, no event is dispatched";

    manager.on(DailyManager::SHOW_SCREEN, this, [this](const std::string& name) { received += name; });
    manager.on(DailyManager::SHOW_CASHIER, this, [this] { received += " and cashier"; });
    manager.showScreen("lobby");
    manager.showCashier();
    EXPECT_EQ(received, "lobby and cashier");
}

TEST_F(UnusedManager, ReportsALongDisconnect) {
    auto& manager = ConnectionManager::getInstance();
    manager.on(ConnectionManager::DISCONNECT_THRESHOLD_REACHED, this, [this] { received += "lost "; });
    manager.startConnectionMonitor();
    pass(20);
    server.setWebOpen(false);
    pass(120);
    server.setWebOpen(true);
    // The connection is back after 120 seconds, and the equally long wait that follows shows that
    // no late event comes from the earlier outage.
    pass(120);
    EXPECT_EQ(received, "") << "reconnected before the timeout";
    server.setWebOpen(false);
    pass(400);
    // The text is appended for each event, so a repeated report during the 400 seconds would fail
    // here.
    EXPECT_EQ(received, "lost ");
}

TEST_F(UnusedManager, RetriesTheLocationCheck) {
    auto& location = LocvaneStatus::instance();
    location.on(LocvaneStatus::EVENT_RETRY_TIMER, this, [this] { received += "again "; });
    location.startRetryTimer(5);
    // Starting the timer again must not add a second event: one is expected for both calls, even
    // though the status changes to passed meanwhile.
    location.startRetryTimer(10);
    location.setStatus(LocvaneStatus::STATUS_PASSED);
    pass(30);
    EXPECT_EQ(received, "again ");
    location.startRetryTimer(10);
    // A failed status ends the retries, so the timer started just above stays silent. The unknown
    // status after it changes nothing.
    location.setStatus(LocvaneStatus::STATUS_FAILED);
    location.setStatus("elsewhere");
    pass(30);
    EXPECT_EQ(received, "again ");
    EXPECT_EQ(location.status(), LocvaneStatus::STATUS_FAILED);
}

}  // namespace

}  // namespace managers
