#include "managers/SlotsJackpotManager.h"

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "tests/player/SingleScreen.h"

namespace managers {

namespace {

struct Jackpots : EmptyStage {
    Jackpots() { core::ApplicationConfig::instance().setValue("appBaseURL", server.url()); }

    localserver::LocalServer server;
};

TEST_F(Jackpots, MakeNewsWhenTheyAreWon) {
    server.house()->jackpots[0].win("Marlowe", 1000);
    std::vector<std::string> news;
    auto& manager = SlotsJackpotManager::getInstance();
    manager.on(SlotsJackpotManager::JACKPOT_WON, this,
               [&](const SlotsJackpotManager::Win& win) { news.push_back(win.message); });
    manager.updateJackpots();
    pass(40);
    EXPECT_TRUE(news.empty()) << "what was won before the player came";

    server.house()->jackpots[1].win("Bram", 2000);
    pass(70);
    EXPECT_EQ(news, std::vector<std::string>{"SUPER JACKPOT 100,000 WAS JUST WON BY Bram"});
}

}  // namespace

}  // namespace managers
