/*
 * Checks the text helpers of the poker records and the amounts of pots and winners, without a
 * screen or a server.
 */
#include <gtest/gtest.h>

#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"

namespace poker {

TEST(Records, NameActionsAndOptions) {
    EXPECT_EQ(PlayerAction::getPlayerActionDisplayString(PlayerAction::PA_RaiseAllIn), "ALL-IN");
    EXPECT_EQ(PlayerAction::getPlayerActionDisplayString(PlayerAction::PA_FastFold), "");
    // An action without a text comes back as its number, while the unknown blind types below give
    // an empty text.
    EXPECT_EQ(PlayerAction::getPlayerActionString(18), "18");
    EXPECT_EQ(PlayerAction::getPlayerActionStringShort(PlayerAction::PA_Ante), "Ant");
    EXPECT_EQ(PlayerAction::getPlayerActionStringShort(104), "104");
    EXPECT_EQ(PlayerAction::getPlayerActionString(999), "999");

    EXPECT_EQ(ITOption::getInTurnOptionDisplayString(ITOption::CHECKFOLD), "check, else fold");
    EXPECT_EQ(ITOption{.type = ITOption::CHECKCALLALLIN}.toString(), "CHECK/CALL ALL-IN");
    EXPECT_EQ(ITOption{.type = -1}.toString(), "-1");

    EXPECT_EQ(BlindType::getBlindString(BlindType::OTHER), "Other Type Blind");
    EXPECT_EQ(BlindType::getBlindString(9), "");
    EXPECT_EQ(BlindType::getBlindStringShort(-1), "");
}

TEST(Records, KeepTheAmountsOfAPot) {
    Pot pot;
    EXPECT_TRUE(pot.isEmpty());

    pot.setPotNetChips({});
    EXPECT_EQ(pot.potNetChips()->value(), 0);
    EXPECT_TRUE(pot.isEmpty());

    pot.setPotRakeChips(ChipType(50, "PLAY"));
    // An empty amount doesn't erase the rake, which stays at 50. The rake alone makes the pot
    // count as not empty.
    pot.setPotRakeChips({});
    EXPECT_EQ(pot.potRakeChips()->value(), 50);
    EXPECT_FALSE(pot.isEmpty());

    PotWinners award{.balance = ChipType(700, "PLAY")};
    // reset() sets the balance to 0 but keeps its currency, while clean() removes it.
    award.reset();
    EXPECT_EQ(award.balance->value(), 0);
    EXPECT_EQ(award.balance->currency(), "PLAY");
    award.clean();
    EXPECT_FALSE(award.balance);
}

}  // namespace poker
