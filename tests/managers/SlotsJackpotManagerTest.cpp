/*
 * Tests how SlotsJackpotManager reports wins and shows the growing jackpot. The first test lets
 * the local server's house win jackpots before and after init. The second replaces the server's
 * list of amounts and follows the texts of the update event.
 */
#include "managers/SlotsJackpotManager.h"

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "tests/player/SingleScreen.h"

namespace managers {

namespace {

struct Jackpots : EmptyStage {
    Jackpots() { ApplicationConfig::instance().setValue("appBaseURL", server.url()); }

    localserver::LocalServer server;
};

TEST_F(Jackpots, AreReportedWhenWon) {
    server.house()->jackpots[0].win("Marlowe", 1000);
    std::vector<std::string> messages;
    auto& manager = SlotsJackpotManager::getInstance();
    manager.on(SlotsJackpotManager::JACKPOT_WON, this,
               [&](const SlotsJackpotManager::Win& win) { messages.push_back(win.message); });
    manager.init(true);
    pass(40);
    EXPECT_TRUE(messages.empty()) << "earlier wins are not reported";

    // Only this win comes after init, so it is the only one that may cause a message.
    server.house()->jackpots[1].win("Bram", 2000);
    pass(70);
    EXPECT_EQ(messages, std::vector<std::string>{"SUPER JACKPOT 100,000 WAS JUST WON BY Bram"});
}

TEST_F(Jackpots, CountUpToTheCurrentAmount) {
    const auto setJackpots = [this](const char* mega) {
        const boost::json::value list{{{"jackpotId", 2}, {"amt", "19.99"}, {"chipType", 4}},
                                      {{"jackpotId", 3}, {"amt", mega}, {"chipType", 4}},
                                      {{"jackpotId", 4}, {"amt", "7.00"}, {"chipType", 4}}};
        // The list is returned for one request and later ones fail. The amount to count up to
        // therefore stays fixed until the next call of setJackpots.
        server.faults()->fail("/rest/index/get-jackpot");
        server.faults()->answer("/rest/index/get-jackpot", {.body = serialize(list)}, 1);
    };
    std::vector<std::string> shown;
    auto& manager = SlotsJackpotManager::getInstance();
    manager.on(SlotsJackpotManager::JACKPOT_UPDATE, this, [&](const std::string& text) { shown.push_back(text); });
    setJackpots("5,000.00");
    manager.init();
    ASSERT_TRUE(waitUntil([&] { return !shown.empty(); }));
    // The display starts one dollar below the current amount and counts up: 5,000.00 is first
    // shown as $4,999.00.
    EXPECT_EQ(shown.front(), "$4,999.00");
    // Amounts are kept in cents, so "19.99" becomes 1,999.
    EXPECT_EQ(manager.jackpotSuper->value(), 1'999);
    EXPECT_FALSE(manager.jackpotRapid);

    shown.clear();
    pass(10);
    // Two updates per second make 20 in 10 seconds, with one more or less allowed for the timing.
    EXPECT_NEAR(double(shown.size()), 20, 1);
    pass(100);
    EXPECT_EQ(shown.back(), "$5,000.00");
    // The jackpot was won and starts again.
    setJackpots("1,000.00");
    pass(100);
    // A lower amount must also be reached, although the display normally counts upwards.
    EXPECT_EQ(shown.back(), "$1,000.00");
}

}  // namespace

}  // namespace managers
