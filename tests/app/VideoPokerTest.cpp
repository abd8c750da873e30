#include "TableStory.h"
#include "localserver/tables/VideoPokerTable.h"

namespace app {

namespace {

constexpr int JACKS_OR_BETTER = 111, DEUCES_WILD = 112, DEUCES_AND_JOKERS = 113;

struct VideoPoker : TableStory<localserver::VideoPokerTable> {
    void open(int type) {
        sitDownAt(type);
        ASSERT_TRUE(waitForText("TAP DEAL TO PLAY"));
    }
    /// The game's own stage stands in its window smaller, below the lobby's bar.
    void tapTable(double x, double y) { tapAt(76 + x * 0.866, 85 + y * 0.866); }
    void tapDome() { tapTable(1027, 605); }
    void tapCard(int place) { tapTable(227 + 170 * place, 440); }
    /// Deals these, and returns when they can be held.
    void deal(std::initializer_list<int> cards) {
        table()->deck.next(cards);
        tapDome();
        ASSERT_TRUE(waitForText("DRAW"));
        pass(0.3);
    }
};

}  // namespace

TEST_F(VideoPoker, PaysAFlushThatWasDrawnTo) {
    open(JACKS_OR_BETTER);
    takePicture("retro");
    deal({0, 2, 4, 6, 20});
    for (int place = 0; place < 4; ++place) tapCard(place);
    takePicture("retro-held");
    table()->deck.next({8});
    tapDome();
    EXPECT_TRUE(waitForText("FLUSH WINS 6"));
    EXPECT_TRUE(waitForText("50,005"));
    takePicture("retro-won");
    ASSERT_EQ(sent("IPVPDiscard").size(), 1U);
    EXPECT_EQ(sent("IPVPDiscard")[0].at("Cards").as_string(), "20");
}

TEST_F(VideoPoker, WaitsForNobodyWhenNothingCanGetBetter) {
    open(DEUCES_WILD);
    takePicture("deuces");
    table()->deck.next({8, 9, 10, 11, 12});
    tapDome();
    EXPECT_TRUE(waitForText("NATURAL ROYAL FLUSH WINS 250"));
    takePicture("deuces-royal");
}

TEST_F(VideoPoker, ComesBackToTheCardsAfterALostLine) {
    open(DEUCES_AND_JOKERS);
    deal({52, 0, 20, 34, 48});
    takePicture("jokers");
    tapCard(0);
    tapCard(1);
    server.house()->tables.cutLines();
    tapDome();
    ASSERT_TRUE(waitUntil([this] { return !sent("IPGameStatusQuery").empty(); }));
    pass(1);
    EXPECT_TRUE(sent("IPVPDiscard").empty()) << "nothing goes out while there is no line";
    tapDome();
    ASSERT_TRUE(waitUntil([this] { return !sent("IPVPStandBy").empty(); }));
    EXPECT_EQ(sent("IPVPBet").size(), 1U);
    EXPECT_EQ(sent("IPVPDiscard")[0].at("Cards").as_string(), "20,34,48");
    takePicture("jokers-after");
}

}  // namespace app
