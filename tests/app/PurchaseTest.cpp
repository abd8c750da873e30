/*
 * Buys chips through the phone store against the local server and checks which results the app
 * reports and which balance the player ends up with. `enterStore()` must come first: it signs in,
 * adds the products and records the results in `outcomes` in the order of their arrival. The tests
 * then set faults on the server, place orders and wait until the whole list matches. A success
 * that follows a failure without another order shows that a paid purchase is completed later.
 */
#include "core/Readers.h"
#include "managers/PhoneStore.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

struct Purchase : RunningApp {
    /// The results of the purchases. A success contains the offer's id and the chips that were granted.
    std::vector<std::string> outcomes;

    void enterStore() {
        enterLobby();
        PhoneStore* const store = PhoneStore::current();
        ASSERT_TRUE(store);
        store->addAllProducts({"chips_10000", "chips_25000", "chips_500"});
        pass(1);
        store->on(PhoneStore::PURCHASE_SUCCESS, this, [this](const PhoneStore::Outcome& outcome) {
            const auto& grants = outcome.reply.as_array();
            outcomes.push_back(outcome.order.offer_id + " " + core::textOf(at(grants.at(0), "chip_grant")));
        });
        store->on(PhoneStore::PURCHASE_FAILED, this, [this](const PhoneStore::Outcome& outcome) {
            outcomes.push_back(outcome.belongsToOtherPlayer ? "somebody else's" : "failed");
        });
    }

    // Compares the whole list, so a missing, extra or swapped result keeps the wait from
    // succeeding. It returns at the first match, which lets a test wait for each stage of a retry.
    testing::AssertionResult waitForOutcomes(const std::vector<std::string>& expected) {
        return waitUntil([&] { return outcomes == expected; });
    }
};

TEST_F(Purchase, GrantsTheChipsOfEachOrder) {
    enterStore();
    // The delay keeps the first order unfinished while the second one is placed. Both must be
    // granted: 50,000 + 10,000 + 25,000 = 85,000.
    server.faults()->delay("/lobby/buy-chips-with-receipt", std::chrono::milliseconds(100));
    PhoneStore::current()->invokePurchase({.id = "chips_10000", .offer_id = "small"});
    PhoneStore::current()->invokePurchase({.id = "chips_25000", .offer_id = "large"});
    EXPECT_TRUE(waitForOutcomes({"small 10000", "large 25000"}));
    EXPECT_TRUE(waitForText("85,000"));

    // An order with a campaign instead of an offer sends its receipt to another path.
    PhoneStore::current()->invokePurchase({.id = "chips_500", .campaign_id = "spring", .notification_id = "12"});
    EXPECT_TRUE(waitUntil([&] { return request("/lobby/purchase-with-receipt").field("campaign_id") == "spring"; }));
}

TEST_F(Purchase, IsCompletedAfterAFailure) {
    enterStore();
    server.faults()->fail("/lobby/buy-chips-with-receipt", 1);
    PhoneStore::current()->invokePurchase({.id = "chips_10000", .offer_id = "small"});
    ASSERT_TRUE(waitForOutcomes({"failed"}));
    // The store reports that the player already owns the product.
    PhoneStore::current()->invokePurchase({.id = "chips_10000", .offer_id = "small"});
    EXPECT_TRUE(waitForOutcomes({"failed", "small 10000"}));
    // Two orders, but one grant: 50,000 + 10,000 = 60,000.
    EXPECT_TRUE(waitForText("60,000"));

    outcomes.clear();
    server.house()->appStore.failure = "cancelled";
    PhoneStore::current()->invokePurchase({.id = "chips_10000"});
    EXPECT_TRUE(waitForOutcomes({"failed"}));
    server.house()->appStore.failure = "";
    server.faults()->cut("/store/buy", 1);
    PhoneStore::current()->invokePurchase({.id = "chips_25000", .offer_id = "large"});
    EXPECT_TRUE(waitForOutcomes({"failed", "failed", "large 25000"})) << "only the store's reply was lost";

    outcomes.clear();
    // Two faults are set for this path, so a single order fails twice before its chips are
    // granted.
    server.faults()->answer("/lobby/buy-chips-with-receipt", {.body = "{}"}, 1);
    server.faults()->fail("/lobby/buy-chips-with-receipt", 1);
    PhoneStore::current()->invokePurchase({.id = "chips_10000", .offer_id = "small"});
    EXPECT_TRUE(waitForOutcomes({"failed", "failed"}));
    EXPECT_TRUE(waitForOutcomes({"failed", "failed", "small 10000"})) << "the player has paid";

    outcomes.clear();
    for (const char* path : {"/store/buy", "/store/owned"}) server.faults()->cut(path, 1);
    PhoneStore::current()->invokePurchase({.id = "chips_25000", .offer_id = "large"});
    EXPECT_TRUE(waitForOutcomes({"failed", "large 25000"})) << "the store couldn't be reached for a moment";
}

TEST_F(Purchase, WaitsUntilItsBuyerSignsIn) {
    // The house pointer is released when the lambda returns, because the server waits as long as
    // it is held.
    const auto player = [this](int id) -> auto& {
        return *server.house()->players.find([=](const auto& one) { return one.id == id; });
    };
    const auto signInAgain = [this] {
        tap(waitFor("menu_hamburger_button"));
        tap(waitFor("log_out_button"));
        tap(waitForText("OK"));
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitFor("menu_hamburger_button"));
        pass(2);
    };
    enterStore();
    server.faults()->fail("/lobby/buy-chips-with-receipt", 1);
    PhoneStore::current()->invokePurchase({.id = "chips_10000", .offer_id = "small"});
    ASSERT_TRUE(waitForOutcomes({"failed"}));

    // Another player signs in on the same phone, and orders the same product.
    const std::string device = std::exchange(player(1).device, "");
    // No record has this device's id any more, so the guest login creates player 2.
    signInAgain();
    PhoneStore::current()->invokePurchase({.id = "chips_10000"});
    ASSERT_TRUE(waitForOutcomes({"failed", "somebody else's"}));
    // Balances count hundredths of a chip: 50'000'00 is 50,000 chips, so player 2 got nothing for
    // player 1's purchase.
    EXPECT_EQ(player(2).balance, 50'000'00);

    player(2).device = "";
    player(1).device = device;
    // Only player 1 has the device's id now, so the guest login finds the buyer again. The chips
    // must arrive without a new order.
    signInAgain();
    EXPECT_TRUE(waitForOutcomes({"failed", "somebody else's", "small 10000"}));
    EXPECT_EQ(player(1).balance, 60'000'00);
}

}  // namespace

}  // namespace app
