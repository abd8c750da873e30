/*
 * Plays the bonus wheel to its end with complete and faulty layouts, checks that a ring stops at
 * the paid cell, and records how cells are highlighted. A layout has one comma-separated list for
 * each ring, and a stop is a position in that list, counted from 0, with -1 for a ring that isn't
 * played. A ">" leads on to the next ring. The layout is set before the game is started.
 */
#include "jackpotslot/BonusWheelGame.h"

#include "tests/player/SingleScreen.h"

namespace jackpotslot {

namespace {

struct BonusWheel : SingleScreen {
    BonusWheel() {
        config.textureManager = JackpotSlotMachineTextureManager::from(*assets);
        config.table.currency = "PLAY";
    }
    /// Plays the wheel game and checks that it completes.
    void play(const WheelLayout& layout, const std::array<int, 3>& stops) {
        const auto wheel = show<BonusWheelGame>(config);
        wheel->moveTo(512, 290);
        bool isOver = false;
        // Registered before the game starts, so that its completion can't be missed.
        wheel->on(BonusWheelGame::FEATURE_GAME_COMPLETE, this, [&] { isOver = true; });
        wheel->initWheelLayout(layout);
        // The amount is in hundredths, so 1'234'00 appears as "1,234".
        wheel->playWheelGame({stops, config.chipAmount(1'234'00), ""});
        // The player doesn't stop the rings, so each of them stops after a timeout.
        pass(stops[1] < 0 ? 0 : 30);
        EXPECT_TRUE(waitForText("1,234"));
        EXPECT_TRUE(waitUntil([&] { return isOver; }));
        // `play` is called several times in a test, and each call shows its own wheel.
        wheel->removeFromParent(true);
    }

    const std::shared_ptr<AssetManager> assets = loadPackage("games/jackpotslot/wrenhollow");
    JackpotSlotMachineConfig config;
};

TEST_F(BonusWheel, ShowsTheAmountWithAnIncompleteLayout) {
    const WheelLayout rings{"5,10,>", "50,>,SJP", "100,mjp,ljp"};
    // The faulty cases are an empty layout, a stop beyond the three cells, no stop at all, and a
    // cell that isn't a number beside shorter rings. The amount must still appear and the game
    // complete.
    play({}, {0, 0, 0});
    play(rings, {35, -1, -1});
    play(rings, {-1, -1, -1});
    play({"5,seven,>", "50", ""}, {1, -1, -1});
    // Stop 2 of the first ring is ">", and stop 2 of the second is SJP, which is announced as
    // RAPID JACKPOT.
    play(rings, {2, 2, -1});
    EXPECT_TRUE(std::ranges::count(shownTexts(), "RAPID JACKPOT"));
}

TEST_F(BonusWheel, StopsAtTheCellThatIsPaid) {
    const auto wheel = show<BonusWheelGame>(config);
    wheel->moveTo(512, 290);
    wheel->initWheelLayout({"5,10,>", "50,>,SJP", "100,mjp,ljp"});
    wheel->playWheelGame({{2, 2, -1}, config.chipAmount(1'234'00), ""});
    constexpr const char* STOP = "Wrenhollow_featureGame_StopBTN_001";
    // Stops the first ring by hand; the second is left to its timeout during the long wait below.
    tap(waitFor(STOP));
    pass(0.5);
    EXPECT_FALSE(Screen::findPicture(STOP)) << "a second tap would turn the ring again";
    pass(30);
    ASSERT_TRUE(waitForText("RAPID JACKPOT"));
    constexpr size_t RAPID = 14;
    // The cell may show its plain or its HL texture, so both are accepted.
    const DisplayObject* const cell = Screen::find([this](const DisplayObject& object) {
        const auto* const picture = dynamic_cast<const Image*>(&object);
        return picture && (picture->texture() == config.textureManager.featureGameWheelPieceTextures.at(RAPID) ||
                           picture->texture() == config.textureManager.featureGameWheelPieceTexturesHL.at(RAPID));
    });
    ASSERT_TRUE(cell);
    // Measured from the wheel's centre, where `moveTo` put it. Since y grows downwards, equal
    // negative offsets mean the upper left diagonal.
    const Point place = Screen::visiblePart(*cell).center() - Point{512, 290};
    EXPECT_LT(place.x, 0) << "the pointer is at the upper left";
    EXPECT_NEAR(place.x, place.y, 5);
}

/// Records the highlighted cells (`*`) after each change.
TEST_F(BonusWheel, HighlightsCellsTogetherOrInTurn) {
    const Textures looks{config.textureManager.featureGame_Mega, config.textureManager.featureGame_MegaSelected};
    CellHighlighter::Cells cells;
    for (int i = 0; i < 3; ++i) cells.push_back(show<MovieClip>(looks));
    std::string lit;
    // Looks at the cells every 0.05 s and notes their state only when it differs from the last
    // one. `last` starts empty, so the first state is always noted.
    const auto watch = [&](double seconds) {
        for (std::string last; seconds > 0; seconds -= 0.05) {
            std::string now;
            for (const auto& cell : cells) now += cell->currentFrame() == 1 ? '*' : '-';
            if (std::exchange(last, now) != now) lit += now + " ";
            pass(0.05);
        }
        return std::exchange(lit, "");
    };
    CellHighlighterGpu all(cells, {.loopCount = 2, .onComplete = [&] { lit += "over "; }});
    // Refers to `all`, which must therefore be declared first and outlive it.
    CellHighlighterCycle each(cells, {.loopCount = 1, .triggerAnimationAfter = &all});
    each.beginAnimation();
    // One round lights each cell in turn, then all three light up twice, as the loop counts say,
    // and "over" comes last.
    EXPECT_EQ(watch(4), "--- *-- --- -*- --- --* --- *** --- *** --- over ");
}

}  // namespace

}  // namespace jackpotslot
