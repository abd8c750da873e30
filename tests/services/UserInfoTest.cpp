/*
 * Feeds account, loyalty and settings replies to the UserInfo singleton and checks which fields
 * change, which keep their value and which are reset. Values survive from one test to the next
 * because the object is shared, so each test first sets the fields it depends on. The last test
 * fills the player's data and then checks what purge removes.
 */
#include "services/UserInfo.h"

#include <gtest/gtest.h>

#include "core/Readers.h"

namespace services {

namespace {

using boost::json::value;

// Wraps a customer in the form of a successful reply, with result 1 and the customer inside the
// payload.
value account(value customer) { return {{"result", 1}, {"payload", {{"customer", std::move(customer)}}}}; }

TEST(UserInfoTest, UpdatesFromAnAccountReply) {
    auto& user = UserInfo::getInstance();
    user.updateAccountInfo(account({
        {"customerId", 17},
        {"email", "ann@example.com"},
        {"testAccount", true},
        {"address", {{"street", "Main Street 1"}}},
        {"customData",
         {{{"key", "game_settings"}, {"value", R"({"play_sounds":"0","auto_post":"1"})"}},
          {{"key", "CONFIRM_AUTH"}, {"value", "0"}},
          {{"key", "invite_count"}, {"value", "3"}}}},
    }));
    // The reply holds the id as a number, but it is kept as text.
    EXPECT_EQ(user.customerID, "17");
    EXPECT_EQ(user.street1, "Main Street 1");
    EXPECT_TRUE(user.testAccount);
    // The value "0" of CONFIRM_AUTH doesn't switch this off.
    EXPECT_TRUE(user.strongAuth);
    EXPECT_EQ(user.rafInviteCount, 3);
    EXPECT_EQ(serialize(*user.gameSettings), R"({"play_sounds":"0","auto_post":"0"})");

    user.updateAccountInfo({{"result", 0}, {"payload", {{"customer", {{"customerId", 18}}}}}});
    EXPECT_EQ(user.customerID, "17") << "a failed reply changes nothing";

    // This customer has neither an email nor a testAccount. The address is kept from the first
    // reply, but the flag falls back to false.
    user.updateAccountInfo(account({{"status", "ACTIVE"}}));
    EXPECT_EQ(user.email, "ann@example.com");
    EXPECT_FALSE(user.testAccount);
    EXPECT_EQ(textOf(at(*user.gameSettings, "auto_post")), "1");
}

TEST(UserInfoTest, IgnoresFailedReplies) {
    auto& user = UserInfo::getInstance();
    user.updateUserLoyalty({{"current_loyalty_level", 5}});
    user.updateGameSettings({{"play_sounds", "0"}});
    // A null reply must leave the values of the two calls above in place.
    user.updateUserLoyalty(nullptr);
    user.updateGameSettings(nullptr);
    EXPECT_EQ(textOf(at(user.loyaltyVozudiXP, "current_loyalty_level")), "5");
    EXPECT_EQ(textOf(at(*user.gameSettings, "play_sounds")), "0");
}

TEST(UserInfoTest, ClearsOnlyPlayerData) {
    auto& user = UserInfo::getInstance();
    user.activeCurrency = "PLAY";
    user.sessionID = "token";
    user.silentPassword = "secret";
    user.firstTimeUserStep = UserInfo::FTU_STEP_AVATAR;
    user.updateAccountInfo(account({{"customData", {{{"key", "CONFIRM_AUTH"}}}}}));
    user.purge();
    EXPECT_FALSE(user.isLoggedIn());
    EXPECT_EQ(user.silentPassword, "");
    EXPECT_EQ(user.firstTimeUserStep, UserInfo::FTU_STEP_NONE);
    EXPECT_FALSE(user.strongAuth) << "the second factor is not required for the next player";
    EXPECT_EQ(user.gameSettings, nullptr);
    // The currency isn't tied to the player, so it outlives the purge.
    EXPECT_EQ(user.activeCurrency, "PLAY");
}

}  // namespace

}  // namespace services
