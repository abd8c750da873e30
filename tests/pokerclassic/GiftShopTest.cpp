/*
 * Runs the gift shop against a local server, from opening the dialog to the event that tells the
 * table the outcome. The fixture adds a player to the server, puts her id and session into the
 * config and waits until the gifts have been loaded. Each purchase then goes through buyGift,
 * which turns the success or failure event into one line of text to compare.
 */
#include <gmock/gmock.h>

#include "localserver/LocalServer.h"
#include "platform/display/Quad.h"
#include "pokerclassic/VirtualGoodsManager.h"
#include "tests/player/SingleScreen.h"
#include "tests/pokerclassic/Drawings.h"

namespace pokerclassic {

namespace {

// Replaces the dialog, the slots and the gift pictures with the test drawings, and gives access to
// the dialog.
struct Shop : VirtualGoodsManager {
    explicit Shop(const PokerConfig& config) : VirtualGoodsManager(config) {
        dialog = make<GiftShopDialog>(config, Drawings::giftShop(), "Arial");
        dialog->moveTo(200, 100);
        slotHolder = Drawings::slot;
        goodsPicture = Drawings::goods;
    }
    GiftShopDialog& shown() const { return *dialog; }
};

/// The gift shop of a player other than the signed-in one.
struct ClassicGiftShop : SingleScreen {
    ClassicGiftShop() {
        config.layout = std::make_shared<PokerLayout>();
        config.GID = 7;
        config.restURL = server.url();
        config.customerID = std::to_string(zoe.id);
        config.appSessionID = zoe.session;
        stage().add<Quad>(1136, 640, 0x1F4D3A);
        stage().on(VirtualGoodEvent::PURCHASE_SUCCESS, this, [this](const VirtualGoodEvent& gift) {
            report = gift.buyer + " gives " + gift.virtualGoodID + " to " + std::to_string(gift.buyToPlayers.size());
        });
        stage().on(VirtualGoodEvent::PURCHASE_FAIL, this,
                   [this](const VirtualGoodEvent& gift) { report = gift.error; });
        shop = show<Shop>(config);
        // The tests pick gifts from this list, so it must be filled before they start.
        EXPECT_TRUE(waitUntil([this] { return !shop->virtualGoodsList.entries().empty(); }));
    }
    /// Buys the selected gift and returns what the table is told.
    std::string buyGift() {
        // An old report would end the wait below at once. If no event arrives, the text stays
        // empty and the caller's comparison fails.
        report.clear();
        tap(waitForText("BUY GIFT"));
        EXPECT_FALSE(shop->shown().isVisible());
        waitUntil([this] { return !report.empty(); });
        return report;
    }

    localserver::LocalServer server{{.content = "/nowhere"}};
    // Refers to the server's own record, so a test can change the balance during play. The server
    // must be declared first.
    localserver::Player& zoe = server.house()->players.add("Zoe", 1'000'00);
    const Drawings drawings;
    PokerConfig config;
    std::shared_ptr<Shop> shop;
    std::string report;
};

TEST_F(ClassicGiftShop, BuysGiftsForTheConfiguredCustomer) {
    EXPECT_EQ(shop->gameID, "7");
    // The shop has not been opened yet, so this must not send a request. The count of two below
    // covers loading the gifts and the one purchase.
    shop->shown().onBuyGift();
    shop->showGiftShop(true, "Zoe", "Otto", {"Otto", "Zoe", "Otto"}, 3);
    ASSERT_TRUE(waitForText("BUY FOR Otto?"));
    takePicture("shop");
    const auto& gifts = shop->virtualGoodsList;
    tap(waitForText(">"));
    ASSERT_TRUE(waitForText(gifts.giftAt(1, 0)->vgName));
    tap(waitForText("<"));
    tap(waitForText(gifts.giftAt(0, 1)->vgName));
    EXPECT_EQ(buyGift(), "Zoe gives 2 to 1");
    EXPECT_EQ(server.lastRequest().field("method"), "friends");
    EXPECT_EQ(server.lastRequest().field("users"), "Otto");
    EXPECT_EQ(server.requests().size(), 2) << "no request was sent while the shop was closed";

    shop->showGiftShop(true, "Zoe", "Zoe", {"Zoe", "Zoe", "Otto"}, 3);
    // Ticking this box buys for the whole list instead of one player. The repeated name is
    // counted, which makes three.
    tapPoint(waitFor<ActionCheckBox>(1), {});
    EXPECT_EQ(buyGift(), "Zoe gives 1 to 3");
}

TEST_F(ClassicGiftShop, ReportsWhyAPurchaseFailed) {
    zoe.balance = 0;
    shop->showGiftShop(true, "Zoe", "Zoe", {"Zoe"}, 3);
    EXPECT_EQ(buyGift(), "You don't have enough chips for this gift.");
    // With the web service closed no proper answer comes back, so the general message is expected
    // instead of a specific reason.
    server.setWebOpen(false);
    shop->showGiftShop(true, "Zoe", "Zoe", {"Zoe"}, 3);
    EXPECT_EQ(buyGift(), "Sorry, the gift shop is having technical issues at the moment. Please try again later.");
}

}  // namespace

}  // namespace pokerclassic
