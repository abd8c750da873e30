#include "tests/localserver/PokerStory.h"

namespace localserver {

namespace {

using boost::json::object;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;

struct PokerTableTest : PokerStory {
    PokerTableTest() { ring(SMALL_TABLE).invite(0); }

    static constexpr int SMALL_TABLE = 102;
};

TEST_F(PokerTableTest, DealsAWholeHandBetweenPlayers) {
    RingTable& table = ring(SMALL_TABLE);
    App first(house, ann), second(house, ben);
    first.sitDown(SMALL_TABLE, 0, 5'000'00);
    second.sitDown(SMALL_TABLE, 1, 5'000'00);
    EXPECT_EQ(ann.balance, 45'000'00);
    first.heard.clear();
    // Aces against kings on a dull board, whoever has the button.
    const int ace = 12, king = 11;
    table.deck.next({ace, king, ace + 13, king + 13, 0, 15, 30, 45, 8});

    ASSERT_TRUE(waitFor(first, "IPDealCards"));
    EXPECT_THAT(first.ids(),
                ElementsAre("IPNewGame", "IPButton", "IPPostBlindV2Ack", "IPPostBlindV2Ack", "IPDealCards"));
    EXPECT_EQ(first.last("IPNewGame").at("ThisHand"), "102-1");
    std::vector<int> own, others;
    const object dealt = first.last("IPDealCards");
    for (const auto& card : dealt.at("Cards").as_array()) {
        const auto& one = card.at("Card");
        (one.at("Seat") == 0 ? own : others).push_back(one.at("CardValue").to_number<int>());
    }
    EXPECT_THAT(others, ElementsAre(-1, -1));
    const bool hasAces = own.front() == ace;

    App* const apps[] = {&first, &second};
    const auto actor = [&]() -> App& {
        waitFor(first, "IPPlayerTurn");
        return *apps[first.last("IPPlayerTurn").at("Seat").to_number<int>()];
    };
    App& button = actor();
    const object offer = button.last("IPPlayerActionReq");
    EXPECT_EQ(offer.at("Actions").as_array().size(), 3u) << "fold, call, raise";
    button.act(PokerHand::RAISE, 300);
    actor().act(PokerHand::CALL);
    ASSERT_TRUE(waitFor(first, "IPDealTableCard"));
    EXPECT_EQ(first.take("IPDealTableCard").size(), 3u);
    first.take("IPPlayerTurn");
    actor().act(PokerHand::CHECK);
    actor().act(PokerHand::BET, 4'700);
    actor().act(PokerHand::CALL);
    ASSERT_TRUE(waitFor(first, "IPShowCardsReq") || waitFor(first, "IPGameOver"));
    ASSERT_TRUE(waitFor(first, "IPGameOver"));

    EXPECT_EQ(first.take("IPShowPlayerCard").size(), 4u) << "everybody is all-in, so all cards are seen, once";
    EXPECT_EQ(first.take("IPWinningHand").size(), 1u);
    const object awards = first.last("IPPotWinnersV2");
    const auto& pots = awards.at("Pots").as_array();
    ASSERT_EQ(pots.size(), 1u);
    EXPECT_EQ(pots[0].at("Pot").at("Balance"), toJson(10'000'00));
    EXPECT_EQ(pots[0].at("Pot").at("Seat"), hasAces ? 0 : 1);
    (hasAces ? first : second).say({{"ID", "IPPlayerLeave"}, {"Seat", hasAces ? 0 : 1}});
    EXPECT_EQ((hasAces ? ann : ben).balance, 55'000'00);
}

TEST_F(PokerTableTest, PlaysOnWithTheHousesPeople) {
    App app(house, ann);
    app.sitDown(101, 8, 5'000'00);
    if (app.me.balance == 50'000'00) app.sitDown(101, 7, 5'000'00);
    for (int hand = 0; hand < 5; ++hand) {
        ASSERT_TRUE(waitFor(app, "IPGameOver", 300));
        app.take("IPGameOver");
    }
}

}  // namespace

}  // namespace localserver
