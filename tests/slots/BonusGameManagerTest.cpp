/*
 * Plays the bonus game of an unknown title twice and checks that its end is reported only after
 * the dialog layer is clear. The second round puts another message on the same layer.
 */
#include "slots/BonusGameManager.h"

#include "tests/player/SingleScreen.h"

namespace slots {

namespace {

struct BonusGameManagerTest : SingleScreen {};

TEST_F(BonusGameManagerTest, EndsWhenTheDialogLayerIsClear) {
    const auto layer = show<Sprite>();
    layer->moveTo(STAGE_WIDTH / 2, STAGE_HEIGHT / 2);
    auto& dialogs = DialogManager::getInstance();
    dialogs.registerDialogLayer("SLOT", layer);
    SlotMachineConfig config;
    config.dialogID = "SLOT";
    const auto bonus = show<BonusGameManager>(config);
    int ended = 0;
    bonus->on(BonusGameManager::BONUS_GAME_COMPLETE, this, [&] { ++ended; });

    // The number serves as the count of games ended so far and also selects the round with the
    // extra message.
    for (const int before : {0, 1}) {
        // Chips are counted in hundredths, so 1,234,500 appears as 12,345.
        config.bonusGameData = {"A game that no title has", "", ChipType(1'234'500, "PLAY")};
        bonus->playBonusGame();
        ASSERT_TRUE(waitForText("12,345"));
        if (before == 1) dialogs.showGpuMessageDialog({.layer = "SLOT", .text = "The house closes at dawn."});
        pass(1);
        EXPECT_EQ(ended, before);
        tap(waitForText("OK"));
        pass(1);
        EXPECT_EQ(ended, before + 1);
    }
}

}  // namespace

}  // namespace slots
