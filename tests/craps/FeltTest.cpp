/*
 * Checks that the craps tables agree with each other: zones on the felt, rows of bets, bet names,
 * texts for refused bets and sounds for rolls. A zone and a row are linked by the bet's name, and
 * a row's snap point must lie in the zone of that name. These tests need no screen. The `FeltView`
 * tests load the game's package, show the felt and take pictures of it.
 */
#include "craps/BetFailure.h"
#include "craps/BetManager.h"
#include "craps/CurrentRollResult.h"
#include "craps/HitSnapNamesUtils.h"
#include "craps/Sounds.h"
#include "craps/Table.h"
#include "craps/TablePolygonDefs.h"
#include "tests/player/SingleScreen.h"

namespace craps {

namespace {

TEST(Felt, MatchesZonesAndBets) {
    std::set<std::string_view> names;
    std::set<std::pair<std::string_view, int>> codes;
    for (const BetKind& row : DropzoneXML::ROWS) {
        // Several rows may have no name, but a name that is given must be unique, since `insert`
        // reports false for a duplicate.
        EXPECT_TRUE(row.name.empty() || names.insert(row.name).second) << row.name;
        // Code and place together identify a row, so the same code may occur with different
        // places.
        EXPECT_TRUE(codes.emplace(row.code, row.place).second) << row.code << " " << row.place;
    }
    EXPECT_EQ(names.size(), 72);
    for (const Zone& zone : ZONES) {
        EXPECT_TRUE(names.contains(zone.bet)) << zone.name;
        const Zone* const atMiddle =
            Table::zoneAt({zone.area.x + zone.area.width / 2, zone.area.y + zone.area.height / 2});
        // Only the first nine characters must match, because the middle of a zone may belong to a
        // related one. CRAPS_BIG_6 and CRAPS_BIG_8 both begin with CRAPS_BIG, so exact points
        // below tell them apart.
        EXPECT_EQ(atMiddle->bet.substr(0, 9), zone.bet.substr(0, 9)) << zone.name;
    }
    // A tap on the chips of a bet must place the same bet again.
    for (const BetKind& row : DropzoneXML::ROWS) {
        // A come or don't come bet with a place has moved to its number, so the zone under its
        // chips needn't have its name.
        const bool hasTravelled = row.place && (row.code == "CRAPS_COME" || row.code == "CRAPS_DONT_COME");
        if (row.name.empty() || hasTravelled) continue;
        const Zone* const zone = Table::zoneAt({row.snap.x, row.snap.y});
        ASSERT_TRUE(zone) << row.name;
        EXPECT_EQ(zone->bet, row.name);
    }
    EXPECT_EQ(Table::zoneAt({100, 200}), nullptr) << "this area is reserved for the dice";
    EXPECT_EQ(Table::zoneAt({150, 345})->bet, "CRAPS_BIG_6");
    EXPECT_EQ(Table::zoneAt({230, 380})->bet, "CRAPS_BIG_8");
}

TEST(Felt, FindsABetByEveryName) {
    using Names = HitSnapNamesUtils;
    // The prefix is replaced and the rest put in capitals, whatever the case of the input.
    for (const char* name : {"snap_four_come", "SNAP_FOUR_COME", "CRAPS_FOUR_COME"})
        EXPECT_EQ(Names::cleanCrapHitHandle(name), "CRAPS_FOUR_COME");
    // With `true`, a missing _LINE is added, but one that is already there isn't doubled.
    EXPECT_EQ(Names::cleanCrapHitHandle("CRAPS_DONT_PASS", true), "CRAPS_DONT_PASS_LINE");
    EXPECT_EQ(Names::cleanCrapHitHandle("snap_pass_line", true), "CRAPS_PASS_LINE");
    EXPECT_EQ(Names::cleanCrapHitHandle(""), "CRAPS_");
    EXPECT_EQ(Names::cleanSnapHandle("CRAPS_FIELD"), "SNAP_FIELD");

    BetManager bets;
    const ChipType five(500, "PLAY");
    // The bet is found under another name than its id.
    EXPECT_EQ(bets.chipAdded("CRAPS_E_BET", five, 1)->id, "CRAPS_YO");
    EXPECT_FALSE(bets.chipAdded("", five));
    // The refused empty name must leave the bet placed before it unchanged.
    EXPECT_EQ(bets.placedBet()->place, 1);
    bets.clearAll();
    EXPECT_FALSE(bets.placedBet());
}

TEST(Felt, ExplainsRefusedBets) {
    struct Case {
        const char *text, *code, *pattern;
        int place;
        const char *title, *status;
    };
    // An error code takes precedence over the text: the fourth row has the text of a come point
    // error, but its code selects the message about the maximum. Without a code the text is
    // examined, and the pattern and place supply the bet's name and number. A text that isn't
    // recognized is shown after "Bet not allowed."
    constexpr Case CASES[] = {
        {"Cannot make a Come Odds bet on 4 since it is not a come point", "", "CRAPS_COME_ODDS", 4, "Come Odds",
         "Bet not allowed. Can't place Come Odds bet on  4, it is not a come point"},
        {"You can only make a Don't Pass Line bet on a come-out roll", "", "CRAPS_DONT_PASS_LINE", 0,
         "Don't Pass Line Bet", "Cannot make Don't Pass Line bet after a come-out roll."},
        {"CRAPS_DONT_PASS_LINE_ODDS - there is no base bet for these odds", "CRAPS_BET_ERR_NO_BASE_FOR_ODDS",
         "CRAPS_DONT_PASS_LINE_ODDS", 0, "Don't Pass Line Odds",
         "Don't Passline Odds, there is no base bet for these odds"},
        {"since it is not a come point", "CRAPS_BET_ERR_MORE_THAN_MAX", "", 0, "ATTENTION",
         "total bet cannot be more the bet max"},
        {"Invalid Bet Place", "", "", 0, "Invalid bet placement", "Bet not allowed. Invalid Bet Place"},
        {"there is no base bet for these odds", "", "", 0, "", "Bet not allowed. there is no base bet for these odds"},
        {"", "", "", 0, "", "Bet not allowed. "},
    };
    for (const auto& [text, code, pattern, place, title, status] : CASES) {
        JSONCrapsBetFail fail;
        fail.ErrorMsg = text;
        fail.ErrorCode = code;
        fail.Pattern = pattern;
        fail.Place = place;
        const BetFailure failure(fail);
        EXPECT_EQ(failure.title, title) << text;
        EXPECT_EQ(failure.status, status) << text;
    }
    // The amount is taken from the parentheses after "the base" and returned in hundredths, so 25
    // chips give 2500. Other parentheses are skipped, and a number outside them doesn't count.
    EXPECT_EQ(BetFailure::amountIn("less than the base ($1,250.00)"), 1'250'00);
    EXPECT_EQ(BetFailure::amountIn("(for you) the base (25 chips)"), 25'00);
    EXPECT_EQ(BetFailure::amountIn("the base (y) is 25"), std::nullopt);
}

TEST(Felt, HasASoundForEachRoll) {
    const auto sounds = soundsByID();
    EXPECT_EQ(sounds.size(), 135 + std::size(TABLE_NOISES));
    // Two spellings of the key must lead to the same sound.
    EXPECT_EQ(sounds.at("CRAPSYouWinMALE"), sounds.at("CRAPSYouWin_MALE"));
    // Covers all 36 ordered pairs, so the order of the dice can't lead to a missing sound.
    for (int first = 1; first <= 6; ++first)
        for (int second = 1; second <= 6; ++second)
            EXPECT_TRUE(sounds.contains(CurrentRollResult::callFor(first, second))) << first << " " << second;
    // Both rolls total 6, but only equal dice make it a hard six.
    EXPECT_STREQ(CurrentRollResult::callFor(3, 3), "CRAPS6HardSix_MALE");
    EXPECT_STREQ(CurrentRollResult::callFor(5, 1), "CRAPS6EasySix_MALE");
}

struct FeltView : SingleScreen {
    FeltView() : assets(loadPackage("games/craps/craps")) {
        config.textureManager = CrapsTextureManager(*assets);
        // Uses the chip textures, so the texture manager must be set first.
        config.chips = {config.layout.CHIP_TYPES, config.textureManager.chips};
    }
    const std::shared_ptr<AssetManager> assets;
    CrapsConfig config;
};

TEST_F(FeltView, ChangesItsColour) {
    config.layout = CrapsLayout();
    const auto table = show<Table>(config);
    takePicture("teal");
    // The third change after teal leads to plum, whose colour is checked below.
    for (int tap = 0; tap < 3; ++tap) table->showNextFeltColor();
    pass(0.1);
    takePicture("plum");
    const auto* const felt = dynamic_cast<Quad*>(Screen::findPicture("GreyBG"));
    ASSERT_TRUE(felt);
    EXPECT_EQ(felt->color(), 0x73225C);
}

TEST_F(FeltView, DrawsZoneOutlines) {
    show<Table>(config);
    const auto lights = show<Sprite>();
    TablePolygonDefs::createGlowingDropzones(*lights);
    EXPECT_EQ(lights->childCount(), 15);
    // The last of the 15 outlines, so this also checks the order in which they are added.
    EXPECT_EQ(lights->childAt(14)->name(), "big6_1");
    takePicture("outlines");
}

}  // namespace

}  // namespace craps
