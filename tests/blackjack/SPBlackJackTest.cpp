/*
 * Drives the blackjack table on a test screen and checks what the player sees and which answers
 * the game sends. No server takes part: the tests call the methods of the game and its table as
 * server messages would, let time run with pass, and then look for pictures, texts or listener
 * calls. The game and the fixture share config, so the game updates the balance there and a test
 * can change it between two steps.
 */
#include "blackjack/SPBlackJack.h"

#include <gmock/gmock.h>

#include "blackjack/TablePictures.h"
#include "tests/player/SingleScreen.h"

namespace blackjack {

namespace {

using testing::ElementsAre;

/// Shows the blackjack table without a server.
struct BlackjackView : SingleScreen {
    BlackjackView() {
        config.gpuAssets = TextureManager(*assets, 2);
        config.chips = {CHIP_VALUES, assets->textures("Tovra_SPBlackJack_chip_")};
        config.chipBalance = chips(1'000);
        config.minBet = chips(5);
        config.maxBet = chips(500);
    }
    // Amounts are counted in hundredths of a chip: chips(5) holds 500, and the literal 10'00 in
    // the tests means 10 chips.
    static ChipType chips(double units) { return {units * 100, "PLAY"}; }
    static bool sees(const TexturePtr& texture) {
        return Screen::find([&](const DisplayObject& object) {
            const auto* image = dynamic_cast<const Image*>(&object);
            return image && image->texture() == texture;
        });
    }

    const std::shared_ptr<AssetManager> assets = loadPackage("games/blackjack/spblackjack/textures");
    SPBlackJackConfig config;
};

TEST_F(BlackjackView, SwitchesColours) {
    config.tableColors = {WHITE, 0x66AAFF};
    config.cardBackColorCount = 3;
    const auto game = show<SPBlackJack>(config);
    game->table().hands().deal({{DEALER, 0}, PlayingCard::FACE_DOWN, 0});
    pass(1);
    tap(waitFor("Tovra_SPBlackJack_OptionsButton"));
    pass(0.5);
    tap(waitForText("Table\nColor"));
    EXPECT_EQ(config.activeTableColor(), 0x66AAFF);
    EXPECT_TRUE(sees(config.gpuAssets.cardBacks[0]));
    tap(waitForText("Card\nColor"));
    EXPECT_TRUE(sees(config.gpuAssets.cardBacks[1]));
    EXPECT_TRUE(sees(config.gpuAssets.shoe[1]));
    takePicture("other colours");
    // With three colours, the index moves from 1 to 2 and then wraps around to 0.
    for (int step = 0; step < 2; ++step) tap(waitForText("Card\nColor"));
    EXPECT_TRUE(sees(config.gpuAssets.cardBacks[0]));
}

/// The messages of a complete hand, and of the next one, may arrive before the first animation has ended.
TEST_F(BlackjackView, ShowsQueuedUpdatesInOrder) {
    const auto game = show<SPBlackJack>(config);
    TableManager& table = game->table();
    int ready = 0;
    game->on(SPBlackJack::SEND_STANDBY_OFF, this, [&] { ++ready; });
    // Hands over a whole hand faster than the table can show it. The bet of 10 leaves 990 chips
    // and the win pays 20, so the hand ends with 1,010.
    const auto play = [&] {
        const HandKey hand{1, 0};
        table.updateActionFromServer({hand, ACT_BET, 10'00, chips(990)});
        table.hands().deal({hand, 8, 0});
        table.hands().deal({{DEALER, 0}, PlayingCard::FACE_DOWN, 0});
        table.hands().deal({hand, 9, 1});
        table.hands().peek();
        game->changeSelectedSeat(hand);
        game->askForAction({hand, ACT_HIT + ACT_STAND});
        game->changeSelectedSeat(hand);
        pass(0.59);
        takePicture("flight");
        EXPECT_FALSE(Screen::findPicture("Tovra_SPBlackJack_table_playerspot_prompt")) << "betting is closed";
        pass(0.2);
        EXPECT_FALSE(Screen::findPicture(textureName(ButtonPicture::STAND))) << "the cards are still being dealt";
        EXPECT_TRUE(waitFor(textureName(ButtonPicture::STAND)));
        EXPECT_TRUE(Screen::findPicture("Tovra_SPBlackJack_table_playerspot_fill")) << "the hand must be highlighted";
        game->changeSelectedSeat(hand);
        pass(0.1);
        EXPECT_TRUE(Screen::findPicture(textureName(ButtonPicture::STAND))) << "the question is still pending";
        table.updateActionFromServer({hand, ACT_WIN, 20'00, chips(1'010)});
        game->endHand();
    };
    game->startHand();
    play();
    EXPECT_EQ(config.chipBalance.value(), 1'010'00);
    EXPECT_FALSE(Screen::findText("1,010")) << "the balance changes only after the win is shown";
    // Arrives while the win is still waiting to be shown. The display must go to 1,010 first and
    // only then to 1,510, which adds the 500 chips bought.
    game->updateBalance(chips(1'510));
    EXPECT_TRUE(waitForText("1,010"));
    EXPECT_TRUE(waitUntil([&] { return ready == 1; }));
    EXPECT_TRUE(waitForText("1,510")) << "includes the chips bought during the hand";

    game->startHand();
    play();
    // Starting a hand before the last one has been shown drops its remaining steps. Its standby
    // event therefore never comes, and ready stays 1 even after 10 seconds.
    game->startHand();
    pass(10);
    EXPECT_EQ(ready, 1) << "the previous hand was discarded";
    EXPECT_EQ(table.chips().getBetTotal(), 0);
}

TEST_F(BlackjackView, MovesTheActiveHandToTheFront) {
    const auto game = show<SPBlackJack>(config);
    HandManager& hands = game->table().hands();
    for (const int seat : {1, 1, 0}) hands.deal({{seat, 0}, 8, 0});
    hands.split(1);
    hands.deal({{1, 0}, 9, 1});
    // After the split, the nine goes to the first hand of seat 1, so the second keeps a single
    // card. Seat 0 also has a hand with one card, so x is needed to tell them apart. Only y
    // changes when a hand moves to the front.
    const auto isSecondHand = [](const DisplayObject& object) {
        const auto* const hand = dynamic_cast<const BlackJackHand*>(&object);
        return hand && hand->cardCount() == 1 && hand->x() == SPBlackJackLayout::hand({1, 1}).x;
    };
    // Each pair holds the hand that is asked to act and the place where the second hand of seat 1
    // must then be. It takes the front place only while it is played itself.
    const std::pair<HandKey, HandKey> PLACES[]{{{1, 0}, {1, 1}}, {{1, 1}, {1, 0}}, {{0, 0}, {1, 1}}};
    for (const auto& [played, place] : PLACES) {
        game->askForAction({played, ACT_STAND});
        pass(3);
        const auto* const second = Screen::find(isSecondHand);
        ASSERT_TRUE(second);
        EXPECT_EQ(second->y(), SPBlackJackLayout::hand(place).y) << played.seatID << " " << played.subhandID;
    }
    hands.removeCards({1, 0});
    game->askForAction({{1, 1}, ACT_STAND});
    pass(3);
    const auto* const last = Screen::find(isSecondHand);
    ASSERT_TRUE(last);
    EXPECT_EQ(last->y(), SPBlackJackLayout::hand({1, 0}).y) << "it takes the place of the hand that went bust";
}

TEST_F(BlackjackView, AsksForInsuranceAgainWithoutEnoughChips) {
    const std::string YES = textureName(ButtonPicture::YES), YES_TO_ALL = textureName(ButtonPicture::YES_TO_ALL);
    const auto game = show<SPBlackJack>(config);
    std::vector<int> insured;
    game->on(SPBlackJack::SEND_INSURANCE, this, [&](const SeatStake& stake) { insured.push_back(stake.seatID); });
    game->startHand();
    game->table().chips().addBetEachSeat(chips(10));
    game->askForInsurance({0, chips(5)});
    tap(waitFor(YES_TO_ALL));
    game->askForInsurance({1, chips(5)});
    pass(0.4);
    EXPECT_THAT(insured, ElementsAre(0));
    pass(0.2);
    EXPECT_THAT(insured, ElementsAre(0, 1)) << "answered automatically";
    // Four chips can't pay for an insurance of five, so the automatic answer must stop and the
    // player is asked again.
    config.chipBalance = chips(4);
    game->askForInsurance({2, chips(5)});
    ASSERT_TRUE(waitFor(YES));
    EXPECT_EQ(insured.size(), 2);

    // The server rejects an answer after it has already sent the next question.
    config.chipBalance = chips(100);
    tap(waitFor(YES_TO_ALL));
    game->askForInsurance({2, chips(5)});
    pass(0.1);
    // The failure arrives 0.1 seconds after the next question, before the automatic answer to it
    // is due. It must cancel that answer, so the count stays at 3 and the player decides.
    game->onInsuranceFailed();
    pass(1);
    EXPECT_EQ(insured.size(), 3);
    EXPECT_TRUE(Screen::findPicture(YES));
}

TEST_F(BlackjackView, KeepsStakesWithinTheLimits) {
    const auto game = show<SPBlackJack>(config);
    ChipsManager& bets = game->table().chips();
    bets.addBet(0, chips(100));
    bets.addBet(2, chips(25));
    EXPECT_THAT(bets.stakes(), ElementsAre(100'00, 0, 25'00));
    bets.doubleBets();
    EXPECT_THAT(bets.stakes(), ElementsAre(200'00, 0, 50'00));
    EXPECT_TRUE(bets.canDoubleBets());
    bets.doubleBets();
    EXPECT_FALSE(bets.canDoubleBets()) << "the first seat would exceed the table limit";
    bets.doubleBets();
    bets.addBetEachSeat(chips(250));
    EXPECT_THAT(bets.stakes(), ElementsAre(400'00, 0, 100'00)) << "250 chips for each seat exceed the balance";
    // Refused steps must leave nothing to undo. The three undos take back the two successful
    // doublings and the 25 chips on the last seat: 400 and 100 become 200 and 50, then 100 and 25,
    // then 100 and 0.
    for (int step = 0; step < 3; ++step) bets.undo();
    bets.addBetEachSeat(chips(5));
    bets.undo();
    EXPECT_THAT(bets.stakes(), ElementsAre(100'00, 0, 0));

    EXPECT_TRUE(bets.sendAllBets());
    EXPECT_TRUE(bets.canRebetAllSeats(2));
    // Doubling the 100 chips, or adding 100 on another seat, needs 200 in total, so 150 chips are
    // enough for neither.
    config.chipBalance = chips(150);
    EXPECT_FALSE(bets.canDoubleBets());
    EXPECT_FALSE(bets.canRebetAllSeats(2));
    EXPECT_FALSE(bets.rebetAllSeats(2));
    bets.addBet(1, chips(100));
    EXPECT_THAT(bets.stakes(), ElementsAre(100'00, 0, 0)) << "the existing bets stay";
    config.chipBalance = chips(99);
    EXPECT_FALSE(bets.sendAllBets());

    // 99 chips don't cover the last stake of 100, so the button is missing. One more chip must
    // bring it back without another call of startHand.
    game->startHand();
    pass(1);
    EXPECT_FALSE(Screen::findPicture(textureName(ButtonPicture::REBET_AND_DEAL)));
    game->updateBalance(chips(100));
    EXPECT_TRUE(Screen::findPicture(textureName(ButtonPicture::REBET_AND_DEAL))) << "the player has bought chips";
}

/// With only one or two chip values, the selected chip must still be visible.
TEST_F(BlackjackView, ShowsTheSelectedChipAmongFew) {
    for (const double most : {5, 10, 25, 500}) {
        config.maxBet = chips(most);
        const auto game = show<SPBlackJack>(config);
        game->startHand();
        pass(1.2);
        takePicture("up to " + std::to_string(int(most)));
        EXPECT_TRUE(sees(config.chips.picture(most == 5 ? 6 : 5)));
        // The search covers the whole screen, so the old game has to go before the next limit is
        // tried.
        game->removeFromParent(true);
    }
}

}  // namespace

}  // namespace blackjack
