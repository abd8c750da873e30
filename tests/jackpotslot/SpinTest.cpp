/*
 * Shows only the reels or the paylines and checks when a spin ends and what is announced. A spin
 * ends when its winnings are set with `setWinningLines` or, failing that, after a timeout. The
 * fixture acts as the message ticker itself and keeps the texts.
 */
#include "jackpotslot/PaylineManager.h"
#include "jackpotslot/SlotSymbolManager.h"
#include "tests/player/SingleScreen.h"

namespace jackpotslot {

namespace {

/// Shows only the reels and paylines of the slot machine.
struct Spin : SingleScreen, IControlPanelMessageTicker {
    Spin() {
        config.textureManager = JackpotSlotMachineTextureManager::from(*assets);
        config.layout = WRENHOLLOW_LAYOUT;
        config.messageTicker = this;
    }
    void showMessage(const std::string& text, double) override { messages.push_back(text); }
    void startIdleMessages() override {}
    void stopIdleMessages() override {}

    const std::shared_ptr<AssetManager> assets = loadPackage("games/jackpotslot/wrenhollow");
    JackpotSlotMachineConfig config;
    std::vector<std::string> messages;
};

TEST_F(Spin, StopsTheLastReelWhenTheWinningsAreKnown) {
    const auto reels = show<SlotSymbolManager>(config);
    int spins = 0;
    reels->on(SpinningReels::SPIN_COMPLETE, this, [&] { ++spins; });
    reels->spin();
    // Without the winnings, six seconds aren't enough to end the spin.
    pass(6);
    EXPECT_EQ(spins, 0);
    reels->setWinningLines({}, false);
    pass(0.2);
    EXPECT_EQ(spins, 1);
    reels->spin();
    pass(11);
    EXPECT_EQ(spins, 2) << "stops after a timeout";
    // Set between two spins, so they must not end the next one early.
    reels->setWinningLines({}, false);
    reels->spin();
    pass(6);
    EXPECT_EQ(spins, 2) << "these winnings were of the previous spin";
}

TEST_F(Spin, AnnouncesBothWinsOfALine) {
    const auto lines = show<PaylineManager>(config);
    // Both wins have the same payline, so a list keyed by line would lose one. One coin times 50
    // gives "PAYS 50".
    const auto win = [](int coins) { return WinningLineData{.paylineID = 7, .coins = 1, .multiplier = coins}; };
    lines->setWinningLines({win(50), win(20)}, false, {1'00, "PLAY"});
    lines->showWinningLines(false);
    // Leaves time for both messages, which are shown one after the other.
    pass(8);
    EXPECT_EQ(messages, (std::vector<std::string>{" ", "LINE 7 PAYS 50!", "LINE 7 PAYS 20!"}));
}

}  // namespace

}  // namespace jackpotslot
