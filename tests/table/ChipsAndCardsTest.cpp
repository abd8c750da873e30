/*
 * Checks how an amount is split into chips, which chips a bet may use, and how stacks, racks and
 * cards show the result. The chip tests share one fixture with ten chip values and the pictures of
 * a real game, and they write amounts in units, which chipsOf() converts. The card tests read the
 * visible picture back from the card and look it up in the deck. Animated steps need pass() before
 * their end state can be checked.
 */
#include <gmock/gmock.h>

#include "table/CardDeckFactory.h"
#include "table/ChipRack.h"
#include "table/ChipStack.h"
#include "table/PlayingCard.h"
#include "tests/player/SingleScreen.h"

namespace table {

namespace {

using testing::ElementsAre;

// The value counts hundredths of a unit: 5 units become 500 and 0.25 becomes 25. Checks on value()
// use this scale, so 500'00 there means a chip of 500 units.
ChipType chipsOf(double units) { return {units * 100, "PLAY"}; }

struct ChipsAndCards : SingleScreen {
    ChipsAndCards() {
        show<Quad>(1136, 640, 0x0E5A54);
        // The pictures are filled in here because `assets` must be loaded first; the initializer
        // of `chips` leaves them empty.
        chips.pictures = assets->textures("Tovra_SPBlackJack_chip_");
    }

    const std::shared_ptr<AssetManager> assets = loadPackage("games/blackjack/spblackjack/textures");
    ChipSet chips{{5000, 1000, 500, 100, 25, 10, 5, 1, 0.5, 0.25}, {}};
};

TEST_F(ChipsAndCards, UsesAsFewChipsAsPossible) {
    // chipsFor() returns indexes into `units`, which are turned into chip values here to keep the
    // expectations readable.
    const auto values = [&](double units, size_t maxChips = 30) {
        std::vector<double> found;
        for (const size_t chip : chips.chipsFor(chipsOf(units), maxChips)) found.push_back(chips.units[chip]);
        return found;
    };
    // After 1000 and 500 a rest of 60 remains; 100 is too big for it, so 25 + 25 + 10 completes
    // the amount.
    EXPECT_THAT(values(1'560), ElementsAre(1000, 500, 25, 25, 10));
    EXPECT_THAT(values(0.6), ElementsAre(0.5)) << "the rest is smaller than the smallest chip";
    EXPECT_THAT(values(0), ElementsAre());
    // Even with the highest chip, 5000, this amount would take 200 chips, so the limit of 30 cuts
    // it off.
    EXPECT_EQ(values(1'000'000).size(), 30) << "the number of chips in a stack is limited";
}

TEST_F(ChipsAndCards, SelectsTheChipsWithinTheLimits) {
    // `own` is a comma-separated list of the chips a game allows; an empty one leaves the choice
    // to the limits alone.
    const auto values = [&](double min, double max, const char* own) {
        std::vector<double> found;
        for (const size_t chip : chips.chipsBetween(chipsOf(min), chipsOf(max), own))
            found.push_back(chips.units[chip]);
        return found;
    };
    EXPECT_THAT(values(5, 500, ""), ElementsAre(5, 10, 25, 100, 500));
    EXPECT_THAT(values(5, 500, "1,5,25,100,500"), ElementsAre(5, 25, 100, 500));
    // Spaces and trailing zeros are accepted, and a word that isn't a number is skipped.
    EXPECT_THAT(values(0.5, 1, "0.5, 1.00,many"), ElementsAre(0.5, 1));
    // The only listed chip lies below the minimum of 1, so the list leaves nothing and the
    // smallest chip within the limits is used.
    EXPECT_THAT(values(1, 5, "0.5"), ElementsAre(1)) << "at least one chip must be offered";
    // No chip lies between 30 and 90, so the next higher one is offered. In the case below, the
    // minimum exceeds the highest chip, which is offered then.
    EXPECT_THAT(values(30, 90, ""), ElementsAre(100));
    EXPECT_THAT(values(10'000, 90'000, ""), ElementsAre(5'000));
}

TEST_F(ChipsAndCards, StacksChipsInColumns) {
    const auto stack = show<ChipStack>(chips, StackLook{.columnHeight = 4, .rise = 6, .columnWidth = 40});
    stack->moveTo(300, 400);
    stack->setAmount(chipsOf(5'125));
    // 5,125 takes three chips (5000, 100, 25), each 6 higher than the last: 400 - 3 * 6 = 382.
    EXPECT_EQ(stack->top(), (Point{300, 382}));
    stack->setAmount(chipsOf(6'660));
    pass(0.1);
    takePicture("two columns");
    // 6,660 takes seven chips, four in the first column and three in the second. Two columns of
    // width 40 are centred on x = 300, so the second stands at 320 and its top again at 382.
    EXPECT_EQ(stack->top(), (Point{320, 382}));
    stack->setAmount(chipsOf(0));
    // Without chips the top falls back to the position of the stack.
    EXPECT_EQ(stack->top(), (Point{300, 400}));

    const auto standing = show<ChipStack>(
        chips, StackLook{.columnHeight = 4, .rise = 6, .columnWidth = 40, .anchor = {-17, -14}, .growsRight = true});
    // The label is added before the amount is set, so the check below would notice if building the
    // chips cleared out foreign children.
    const auto label = standing->add<Quad>(30, 10);
    standing->moveTo(500, 400);
    standing->setAmount(chipsOf(6'660));
    // With `growsRight` the first column stays at x = 500 and the second stands one column width
    // further right.
    EXPECT_EQ(standing->top(), (Point{540, 382}));
    EXPECT_EQ(label->parent(), standing.get()) << "the game's own children of the stack are kept";
}

TEST_F(ChipsAndCards, LetsThePlayerChooseAChip) {
    const auto rack = show<ChipRack>(chips);
    rack->moveTo(200, 500);
    // Places count from 0 and lie 62 apart. Of the chips 5, 10, 25, 100 and 500, place 2 at x =
    // 124 holds the 25.
    const auto tapChip = [&](int place) { tapPoint(rack.get(), {62.0 * place, 0}); };
    EXPECT_FALSE(rack->chosen());
    rack->offer(chipsOf(5), chipsOf(500));
    // The first offer selects its lowest chip by itself: 500 hundredths are 5 units. The listener
    // is added afterwards and therefore doesn't hear of it.
    EXPECT_EQ(rack->chosen()->value(), 500);
    std::string received;
    rack->on(ChipRack::CHIP_CHOSEN, this, [&](const ChipType& chip) { received += chip.clientString() + " "; });
    tapChip(2);
    pass(0.5);
    takePicture("chosen");
    tapChip(4);
    EXPECT_EQ(received, "25 500 ");
    rack->offer(chipsOf(5), chipsOf(1'000));
    EXPECT_EQ(rack->chosen()->value(), 500'00) << "the selection is kept when the limits are sent again";
    rack->offer(chipsOf(1), chipsOf(5'000));
    tapChip(5);
    // Eight chips lie within these limits, yet the 5000 is found at the sixth place.
    EXPECT_EQ(rack->chosen()->value(), 5'000'00) << "only the highest chips fit into the rack";
    rack->offer(chipsOf(0.25), chipsOf(500));
    // The selection falls back to the lowest chip offered, 0.25 units.
    EXPECT_EQ(rack->chosen()->value(), 25) << "the selected chip exceeds the new limit";
}

TEST_F(ChipsAndCards, KeepsTheHighestChipIfThereAreTooMany) {
    struct Case {
        double min, max;
        const char *allowedChips, *offered;
    };
    // From 1 to 5,000 there are eight chips for five places; 10, 100 and 1000 give way. If a list
    // names the same eight, 10, 1000 and 5000 give way instead.
    constexpr Case CASES[] = {
        {1, 5, "", "1 5 "},
        {1, 100, "", "1 5 10 25 100 "},
        {1, 1'000, "", "1 5 25 100 1,000 "},
        {1, 5'000, "", "1 5 25 500 5,000 "},
        {100, 100'000, "", "100 500 1,000 5,000 "},
        {1, 5'000, "1,5,10,25,100,500,1000,5000", "1 5 25 100 500 "},
    };
    for (const auto& [min, max, allowedChips, offered] : CASES) {
        const auto rack = show<ChipRack>(chips, RackLook{.step = {46, 0}, .chosenScale = 1, .maxChips = 5});
        rack->moveTo(200, 500);
        std::string received;
        // Listening starts before the offer, so the automatic choice of the lowest chip is the
        // first word received. The taps can therefore begin at place 1, and a tap beyond the last
        // chip adds nothing.
        rack->on(ChipRack::CHIP_CHOSEN, this, [&](const ChipType& chip) { received += chip.clientString() + " "; });
        rack->offer(chipsOf(min), chipsOf(max), allowedChips);
        for (int place = 1; place < 6; ++place) tapPoint(rack.get(), {46.0 * place, 0});
        EXPECT_EQ(received, offered);
        rack->removeFromParent(true);
    }
}

TEST_F(ChipsAndCards, TurnsCardsOver) {
    constexpr int ACE_OF_SPADES = 25, KING_OF_HEARTS = 37;
    const Textures deck = CardDeckFactory::getDeckTextures(*assets);
    const auto hidden = show<PlayingCard>(deck), open = show<PlayingCard>(deck, KING_OF_HEARTS);
    // The deck starts with the back, so the face of card n is at n + 1 and the back yields -1, the
    // value of FACE_DOWN. A texture that isn't in the deck yields a number above the last card.
    const auto shows = [&](const PlayingCard& card) {
        return int(std::ranges::find(deck, static_cast<const Image*>(card.childAt(0))->texture()) - deck.begin()) - 1;
    };
    hidden->moveTo(400, 300);
    open->moveTo(520, 300);
    EXPECT_EQ(shows(*hidden), PlayingCard::FACE_DOWN);
    EXPECT_EQ(shows(*open), KING_OF_HEARTS);

    hidden->flipTo(ACE_OF_SPADES);
    open->flipTo(PlayingCard::FACE_DOWN);
    pass(PlayingCard::HALF_FLIP_SECONDS / 2);
    takePicture("turning");
    EXPECT_EQ(shows(*hidden), PlayingCard::FACE_DOWN) << "still face down in the first half of the turn";
    // Two and a half halves have passed by now, so the turn is over.
    pass(2 * PlayingCard::HALF_FLIP_SECONDS);
    takePicture("turned");
    EXPECT_EQ(shows(*hidden), ACE_OF_SPADES);
    EXPECT_EQ(shows(*open), PlayingCard::FACE_DOWN);
    EXPECT_NEAR(hidden->width(), deck.front()->width(), 0.1);

    // The card is replaced during the turn.
    open->flipTo(ACE_OF_SPADES);
    // The turn that is still running must not put the ace on top of this card later.
    open->setCard(KING_OF_HEARTS);
    pass(1);
    EXPECT_EQ(shows(*open), KING_OF_HEARTS);
}

TEST(CardDeckFactoryTest, PutsTheBackBeforeTheFaces) {
    const auto texture = [] { return Texture::fromPicture({1, 1, {0, 0, 0, 0}}); };
    AssetManager assets;
    for (const char* name : {"Tovra_card_back_1", "Tovra_card_back_2", "Tovra_card_2color_01", "Tovra_card_4color_01"})
        assets.addTexture(name, texture());
    const auto deck = [&](int colors, size_t back) { return CardDeckFactory::getDeckTextures(assets, colors, back); };
    const auto named = [&](const char* back, const char* face) {
        return Textures{assets.texture(back), assets.texture(face)};
    };
    EXPECT_EQ(deck(2, 1), named("Tovra_card_back_2", "Tovra_card_2color_01"));
    // There are no faces for 3 colors and no back with index 2, so the two-color faces and the
    // first back are used.
    EXPECT_EQ(deck(3, 2), named("Tovra_card_back_1", "Tovra_card_2color_01"));
    EXPECT_EQ(deck(4, 0), named("Tovra_card_back_1", "Tovra_card_4color_01"));
}

}  // namespace

}  // namespace table
