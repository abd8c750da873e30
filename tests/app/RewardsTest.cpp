/*
 * Connects a rewards card, claims rewards with its points and cancels a claim, all by tapping
 * through the app's pages. After each step the tests check the texts on the screen, and at the
 * important points also the player's record on the server. Two tests connect no card at first: one
 * looks at the rewards without it, the other signs in to a record that already has one. The
 * helpers wait for a page before they touch it, so they must be called in the order in which the
 * pages appear.
 */
#include "platform/controls/TextInput.h"
#include "platform/device/DeviceInfo.h"
#include "tests/app/RunningApp.h"
#include "widgets/FormAsset.h"

namespace app {

namespace {

using controls::TextInput;

/// Rewards that players get for the points of the casino's rewards card.
struct Rewards : RunningApp {
    void fill(std::initializer_list<const char*> texts) {
        // Text inputs are addressed by their index on the screen, from 0. `fill({"123", "4"})`
        // types the card's number into input 0 and its PIN into input 1.
        for (size_t field = 0; const char* text : texts) type(waitFor<TextInput>(field++), text);
    }
    void answer(std::string_view text) {
        ASSERT_TRUE(waitForText(text));
        tap(waitForText("OK"));
        pass(0.5);
    }
    void waitForStore() {
        // The button alone isn't enough, because it can be on the stage while the rewards are
        // still loading.
        ASSERT_TRUE(
            waitUntil([] { return Screen::findPicture("btnMyRewards") && !Screen::findPicture("imgLoading"); }));
        pass(0.5);
    }
};

TEST_F(Rewards, AreClaimedAndCancelled) {
    enterLobby();
    // Must be set before the store opens, so that the first download of this picture fails. The
    // check on the details page relies on it.
    server.faults()->fail("rewards/dinner.png", 1);
    tap(waitFor("rewards_card_connect"));
    ASSERT_TRUE(waitFor("btnConnect"));
    pass(0.5);
    fill({"70001980", "1"});
    takePicture("connect");
    tap(waitFor("btnConnect"));
    answer("There was an issue with your Privileges Card Number or PIN.");
    // Only the PIN is typed again; the card's number must still be in input 0.
    type(waitFor<TextInput>(1), "980");
    tap(waitFor("btnConnect"));
    ASSERT_TRUE(waitForText("PIN and your date of birth and zip code:"));
    // The form has grown: inputs 2 to 4 take the date of birth and input 5 the zip code. The first
    // pair fixes the element type, so the others can be written as plain braces.
    for (const auto& [field, text] : {std::pair(2, "01"), {3, "2"}, {4, "1980"}, {5, "89101"}})
        type(waitFor<TextInput>(size_t(field)), text);
    takePicture("birthday");
    tap(waitFor("btnConnect"));

    waitForStore();
    takePicture("store");
    tap(waitFor("btnFoodOff"));
    ASSERT_TRUE(waitForText("Sunday Brunch"));
    takePicture("food");
    swipe(waitForText("Sunday Brunch"), {-300, 0});
    pass(3);
    takePicture("food, scrolled");
    tap(waitForText("Dinner for Two"));
    ASSERT_TRUE(waitForText("Reward must be redeemed within 30 day(s)."));
    // This picture was missing in the catalogue, so it is loaded again.
    EXPECT_TRUE(waitFor("dinner"));
    pass(0.5);
    takePicture("details");
    tap(waitForText("I have read and agree to all"));
    tap(waitFor("btnNext"));
    ASSERT_TRUE(waitForText("Receipt Email Address on file:"));
    pass(1);
    type(waitFor<TextInput>(1), "ann@lake.example");
    takePicture("confirmation");
    // Holds back the reply, so that the page can be checked between the tap and the result.
    server.faults()->delay("reward-store-claim", std::chrono::milliseconds(500), 1);
    tap(waitFor("btnConfirm"));
    EXPECT_LT(Screen::findPicture("btnConfirm")->parent()->alpha(), 1) << "a second tap could pay twice";
    EXPECT_FALSE(Screen::findPicture("btnBack")) << "the player could claim the reward again";
    ASSERT_TRUE(waitForText("You Redeemed: Dinner for Two"));
    pass(0.5);
    takePicture("celebration");
    // The dinner costs 1,200 points: 6,100 before the claim, 4,900 after it, and 6,100 again once
    // it is cancelled.
    EXPECT_EQ(player()->rewardPoints, 100 + 6'000 - 1'200);
    EXPECT_EQ(player()->email, "ann@lake.example");

    tap(waitFor("btnMyRewards"));
    waitForStore();
    tapTwice(waitFor("btnMyRewards"));
    ASSERT_TRUE(waitForText("CONFIRMED"));
    pass(0.5);
    takePicture("my rewards");
    tapTwice(waitForText("Details"));
    pass(1);
    takePicture("my dinner");
    tap(waitFor("cancel_button"));
    ASSERT_TRUE(waitForText("CANCELLED"));
    EXPECT_EQ(player()->rewardPoints, 6'100);
    tap(waitFor("btnBack"));
    EXPECT_TRUE(waitForText("The Velvet Revue"));
}

TEST_F(Rewards, RequireACardAndPoints) {
    enterLobby();
    tap(waitFor("rewards_card_connect"));
    // A player without a card can look at the rewards.
    tap(waitFor("btnLater"));
    waitForStore();
    tap(waitForText("The Velvet Revue"));
    tap(waitForText("I have read and agree to all"));
    tap(waitFor("btnNext"));
    ASSERT_TRUE(waitFor("btnConnect"));

    // This card has a PIN but no points, so connecting it works and the first claim is refused.
    server.house()->cards["123"] = {.pin = "4"};
    fill({"123", "4"});
    tap(waitFor("btnConnect"));
    waitForStore();
    // Starts at the list of rewards and ends with the tap on the confirmation, so the caller has
    // to check the result and return to the list before the next claim.
    const auto claim = [this] {
        tap(waitForText("The Velvet Revue"));
        tap(waitForText("I have read and agree to all"));
        tap(waitFor("btnNext"));
        pass(1);
        type(waitFor<TextInput>(1), "ann@lake.example");
        tap(waitFor("btnConfirm"));
    };
    claim();
    answer("Sorry, You do not have enough points to make that purchase.");
    // The connection is cut, so the result of this claim is unknown.
    server.faults()->cut("reward-store-claim", 1);
    claim();
    answer("Sorry, there seems to be an issue with the rewards store at the moment.");
    EXPECT_TRUE(waitForText("The Velvet Revue"));

    tap(waitFor("btnStayOff"));
    tap(waitFor("btnFoodOff"));
    swipe(waitForText("Sunday Brunch"), {-400, 0});
    pass(3);
    tap(waitForText("The Chef's Table"));
    EXPECT_TRUE(waitForText("This reward is out of stock."));
    takePicture("sold out");
}

TEST_F(Rewards, GrantChipsForANewCard) {
    {
        // The braces end the life of this pointer before the app starts. The server waits while it
        // is held, so the app would get no replies.
        const auto house = server.house();
        house->hasPromotions = true;
        // The same person has used the card as a guest on another phone.
        localserver::Player& guest = house->players.welcome();
        guest.rewardsCard = "123";
        house->cards["123"] = {.pin = "4", .owner = guest.id};
    }
    start();
    tap(waitForText("PLAY AS GUEST"));
    tap(waitFor("imgBG"));
    tap(waitFor("rewards_card_connect"));
    ASSERT_TRUE(waitFor("btnConnect"));
    fill({"123", "4"});
    tap(waitFor("btnConnect"));
    waitForStore();
    tap(waitFor("btnClose"));
    ASSERT_TRUE(waitForText("AWESOME PLAY!"));
    pass(0.5);
    takePicture("coupon");
    tap(waitFor("collect_button"));
    // The new card brings 2,000 chips on top of the usual 50,000.
    EXPECT_TRUE(waitUntil([this] { return player()->balance == 52'000'00; }));
    EXPECT_EQ(player()->rewardPoints, 2 * 100);
    // The card's number must not appear in the log.
    EXPECT_FALSE(hasLogged("\"AccountId\":\"123\""));
}

TEST_F(Rewards, GrantChipsAtTheFirstLogin) {
    start();
    // The button has to be found before the house is held below, because the app may still need
    // the server until then.
    const FoundObject door = waitForText("PLAY AS GUEST");
    {
        // The record must be complete before the tap. The guest login finds it by the device's id,
        // so the chips are offered without connecting the card in the app.
        const auto house = server.house();
        house->hasPromotions = true;
        localserver::Player& guest = house->players.welcome();
        guest.device = vendorScopeId();
        guest.rewardsCard = "123";
    }
    tap(door);
    EXPECT_TRUE(waitForText("AWESOME PLAY!"));
}

}  // namespace

}  // namespace app
