/*
 * Tests the attribution, social network and store managers against a LocalServer. A test calls a
 * manager singleton, lets seconds go by with pass, and then checks two records: the requests that
 * reached the server, and the events that listeners put into received. The managers take their
 * addresses from ApplicationConfig, so the fixture fills it before the test body runs. GooglePlay
 * adds a prepared store to the same fixture.
 */
#include <gmock/gmock.h>

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "localserver/LocalServer.h"
#include "localserver/StoreKey.h"
#include "managers/NativeAttrakManager.h"
#include "managers/NativeVozudiKitManager.h"
#include "managers/PhoneStore.h"
#include "services/UserInfo.h"
#include "tests/player/SingleScreen.h"
#include "widgets/ShellRequests.h"

namespace managers {

namespace {

using testing::ElementsAre;

/// Tests of the device's attribution, social network and store kits, with a signed-in player.
struct DeviceKits : EmptyStage {
    // The server is a member, so its address is known when this body runs. The session and
    // customer id come from the player just created there, so both sides mean the same player.
    DeviceKits() {
        auto& config = ApplicationConfig::instance();
        config.setValue("appBaseURL", server.url());
        config.setValue("attributionURL", server.url() + "/attribution");
        config.setValue("socialNetworkURL", server.url() + "/network");
        config.setValue("phoneStoreURL", server.url() + "/store");
        const auto& player = server.house()->players.add("Ann", 0);
        UserInfo::getInstance().sessionID = player.session;
        UserInfo::getInstance().customerID = std::to_string(player.id);
    }

    /// The values of one field in all requests to a path.
    std::vector<std::string> requestedValues(std::string_view path, std::string_view field) const {
        // The values are in the order of the requests, so front() is the oldest and back() the
        // newest. They cover the whole test, not just the time since the last check.
        std::vector<std::string> values;
        for (const auto& request : server.requests())
            if (request.path.ends_with(path)) values.push_back(request.field(field));
        return values;
    }

    localserver::LocalServer server;
    std::vector<std::string> received;
};

// ---------------------------------------------------------------- attribution

TEST_F(DeviceKits, ReportTheAttributionOfANewPlayer) {
    auto& manager = NativeAttrakManager::getInstance();
    // The number is the running total of account updates, as requests aren't cleared between
    // cases. The JSON value false as attribution sends nothing, but the text "false" does, which
    // raises the total from 0 to 1.
    const std::pair<const char*, size_t> CASES[] = {
        {"", 0},
        {"false", 0},
        {"No response.", 0},
        {R"({"campaign_id":"7","attribution":{"network":"?"}})", 0},
        {R"({"campaign_id":"7","attribution":false})", 0},
        {R"({"campaign_id":"7","attribution":"false"})", 1},
        {R"({"campaign_id":"7","extAffiliateId":0})", 2},
    };
    for (const auto& [data, sent] : CASES) {
        server.faults()->answer("/attribution/data", {.body = data});
        manager.init("key for Android", "key for iOS", true);
        pass(1);
        manager.isRegistered = true;
        manager.setCustomer();
        pass(1);
        EXPECT_EQ(requestedValues("/update-account", "extAffiliateCampaignId").size(), sent) << data;
    }
    EXPECT_EQ(requestedValues("/update-account", "extAffiliateId").back(), "");
    EXPECT_EQ(requestedValues("/attribution/data", "app_key").front(), "key for Android");
    // Values that the reply lacks are written as 'undefined', while its campaign_id 7 becomes the
    // tracker.
    EXPECT_THAT(requestedValues("/update-account", "customerAttributionData").back(),
                testing::StartsWith(R"("{  campaign: 'undefined', date: 'undefined', tracker: '7', )"));
}

TEST_F(DeviceKits, WaitFiveMinutesForTheAttribution) {
    auto& manager = NativeAttrakManager::getInstance();
    server.faults()->answer("/attribution/data", {.body = ""});
    manager.init("", "", true);
    manager.isRegistered = true;
    manager.setCustomer();
    // The server gives no data for 295 seconds, then answers normally for the 20 seconds that
    // cross the five-minute limit. Even so, nothing may have been sent after these 315 seconds.
    pass(295);
    server.faults()->clear();
    pass(20);
    EXPECT_TRUE(requestedValues("/update-account", "customer_id").empty());
    // The next call gets the data without waiting.
    manager.setCustomer();
    pass(1);
    EXPECT_EQ(requestedValues("/update-account", "customer_id").size(), 1u);
}

TEST_F(DeviceKits, ReportEventsToTheBackOffice) {
    auto& manager = NativeAttrakManager::getInstance();
    server.faults()->answer("edit-affiliate-data", {.body = "{}"});
    manager.init("", "");
    // Not every step number has an event: these five calls and the two tracking calls below give
    // only four events in all.
    for (int step = 0; step <= 4; ++step) manager.trackRegistrationStep(step);
    pass(1);
    manager.trackVozudiRegistrationEvent();
    manager.trackPurchaseEvent();
    manager.isRegistered = true;
    manager.setCustomer();
    pass(1);
    EXPECT_THAT(requestedValues("/attribution/event", "name"),
                ElementsAre("tovravozudi_android_reg_step1", "tovravozudi_android_reg_step2",
                            "tovravozudi_android_reg_complete", "tovravozudi_android_purchase"));
    EXPECT_THAT(requestedValues("/edit-affiliate-data", "extAffiliateId"), ElementsAre("local"));
}

// ---------------------------------------------------------------- social network

TEST_F(DeviceKits, SendInvitationsAndGifts) {
    using Kit = NativeVozudiKitManager;
    Kit& network = Kit::getInstance();
    network.on(Kit::FACEBOOK_RETRIEVED_ID, this, [this](const std::string& id) { received.push_back(id); });
    network.on(Kit::FACEBOOK_FRIENDS_LIST, this, [this](const Kit::FriendsPage& page) {
        // A page becomes a short text: "1002 >" starts with friend 1002 and has a next page but no
        // previous one. The call at(0) throws if a page has no friends.
        received.push_back(textOf(at(page.friends.at(0), "id")) + (page.hasPrevious ? " <" : "") +
                           (page.hasNext ? " >" : ""));
    });
    network.on(Kit::FACEBOOK_INVITE_SENT, this,
               [this](const boost::json::value& sent) { received.push_back("invited " + textOf(at(sent, "to"))); });
    network.on(Kit::FACEBOOK_GIFT_SENT, this, [this] { received.push_back("gift"); });
    network.on(Kit::FACEBOOK_LOGGED_OUT, this, [this] { received.push_back("left"); });
    // Returns the first event within a second, or empty text if none came. Clearing the list first
    // keeps an event of the previous call from being taken for the answer to this one.
    const auto answer = [&](auto call) {
        received.clear();
        call();
        pass(1);
        return received.empty() ? "" : received.front();
    };
    EXPECT_FALSE(network.isLoggedInToFacebook());
    network.init("4711");
    network.loginFacebook();
    pass(1);
    ASSERT_TRUE(network.isLoggedInToFacebook());
    EXPECT_THAT(requestedValues("/network/login", "client_id"), ElementsAre("4711"));

    EXPECT_EQ(answer([&] { network.getFacebookUserProfileID(); }), "1001");
    EXPECT_EQ(network.accessToken, "") << "the profile id is available without an access token";
    EXPECT_EQ(answer([&] { network.getFacebookFriendsInvite(); }), "1002 >");
    EXPECT_EQ(answer([&] { network.getFacebookFriendsInvite("next"); }), "1012 <");
    EXPECT_EQ(answer([&] { network.showFacebookRequestInviteDialog("1002,1003"); }), "invited 1002,1003");
    EXPECT_EQ(answer([&] { network.showFacebookRequestGiftDialog("1002"); }), "gift");
    EXPECT_THAT(requestedValues("/network/apprequests", "title"),
                ElementsAre("Help me at Quorvane", "You've got some free chips"));
    server.house()->networkPlayer = -1;
    EXPECT_EQ(answer([&] { network.showFacebookRequestGiftDialog("1002"); }), "") << "the dialog was cancelled";
    EXPECT_EQ(answer([&] { network.logoutFacebook(); }), "left");
}

/// The next player on this device must not get the previous player's network account.
TEST_F(DeviceKits, CancelARunningLoginAtLogout) {
    auto& network = NativeVozudiKitManager::getInstance();
    network.init("4711");
    network.loginFacebook();
    // No time passes between the two calls, so the login is still waiting for its answer. The
    // second that follows lets a late answer arrive, which must not sign the player in.
    network.logoutFacebook();
    pass(1);
    EXPECT_FALSE(network.isLoggedInToFacebook());
}

// ---------------------------------------------------------------- store

struct GooglePlay : DeviceKits {
    // Receipts are checked with this key, so it must be the one that belongs to the local server's
    // store. The product list gets a second to arrive before a test buys anything.
    GooglePlay() {
        store.init(localserver::publicStoreKey());
        store.addAllProducts({"chips_10000"});
        pass(1);
        store.on(PhoneStore::PURCHASE_SUCCESS, this, [this] { received.push_back("bought"); });
        store.on(PhoneStore::PURCHASE_FAILED, this, [this] { received.push_back("failed"); });
        ShellRequests::instance().on(ShellRequests::SHOW_MESSAGE_DIALOG, this,
                                     [this](const MessageDialog& message) { received.push_back(message.text); });
    }

    std::vector<std::string> buy() {
        received.clear();
        store.invokePurchase({.id = "chips_10000"});
        pass(2);
        return received;
    }

    NativeAndroidIABManager& store = NativeAndroidIABManager::getInstance();
};

TEST_F(GooglePlay, RejectsForgedReceipts) {
    // The 1 limits this answer to one request, so the second purchase below gets the store's own
    // receipt. The first must be refused because of its signature, before the back office hears of
    // it.
    server.faults()->answer(
        "/store/buy",
        {.body = R"({"productId":"chips_10000","orderId":"order-1","receipt":"{}","signature":"Zm9yZ2Vk"})"}, 1);
    EXPECT_THAT(buy(), ElementsAre("failed"));
    EXPECT_TRUE(requestedValues("/buy-chips-with-receipt", "signature").empty());
    EXPECT_THAT(buy(), ElementsAre("bought"));
    EXPECT_EQ(requestedValues("/buy-chips-with-receipt", "signature").size(), 1u);

    // Now the receipt passes the check on the device and the back office refuses it. Messages and
    // purchase events share one list, which shows that the message "0" comes before the failure
    // event.
    server.faults()->answer("/buy-chips-with-receipt", {.body = R"({"result":0,"code":"INVALID_RECEIPT"})"});
    EXPECT_THAT(buy(), ElementsAre("0", "failed"));
}

TEST_F(GooglePlay, ConsumesEachPurchase) {
    server.faults()->fail("/store/consume", 1);
    EXPECT_THAT(buy(), ElementsAre("bought"));
    // The first purchase wasn't consumed yet, so the store refuses the next one of the same product.
    EXPECT_THAT(buy(), ElementsAre("failed"));
    // This purchase would be refused too if the first one were still open, so that one must have
    // been consumed in the meantime. The refused attempt leaves no order: three calls, two orders.
    EXPECT_THAT(buy(), ElementsAre("bought"));
    EXPECT_EQ(server.house()->appStore.orders.size(), 2u);
}

TEST_F(GooglePlay, HasTestPurchases) {
    // Without a count, the failure lasts for the rest of the test. As the back office hasn't
    // accepted the purchase, it must stay unconsumed until the explicit call below.
    server.faults()->fail("/buy-chips-with-receipt");
    EXPECT_THAT(buy(), ElementsAre("failed"));
    EXPECT_FALSE(server.house()->appStore.orders.begin()->second.isConsumed);
    store.consumeManagedItem("chips_10000");
    pass(1);
    EXPECT_TRUE(server.house()->appStore.orders.begin()->second.isConsumed);

    received.clear();
    // Both calls report at once, without pass. Two calls give three entries, so one of them
    // reports more than once.
    store.invokePurchaseFailedTest();
    store.invokePurchaseSuccessTest();
    EXPECT_THAT(received, ElementsAre("failed", "failed", "bought"));
}

TEST_F(GooglePlay, SellsNothingWhenUnavailable) {
    EXPECT_TRUE(store.isSupported());
    server.house()->appStore.failure = "unavailable";
    // The store became unavailable after the fixture had initialized the manager, so init runs
    // again to learn of it. invokePurchase then refuses by returning false.
    store.init();
    pass(1);
    EXPECT_FALSE(store.invokePurchase({.id = "chips_10000"}));
}

}  // namespace

}  // namespace managers
