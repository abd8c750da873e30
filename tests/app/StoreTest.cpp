/*
 * These tests buy chips and accept offers, with a local server that also plays the app store and
 * the card payment. They open a dialog, tap through it as a player would, and compare the message,
 * the balance and the fields of the request. The balance starts at 50,000 and is kept on the
 * server in hundredths of a chip. The server's settings decide how the app sells, so they are
 * changed before the step that reads them. Faults with a count wear off after that many requests,
 * which lets a test fail first and succeed on the next try.
 */
#include <SDL_keycode.h>

#include "managers/NotificationManagerVozudi.h"
#include "managers/OfferManager.h"
#include "managers/PhoneStore.h"
#include "platform/controls/PickerList.h"
#include "platform/controls/TextInput.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "store/OfferDialogs.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

using boost::json::value;
using controls::PickerList;
using controls::TextInput;

/// Buying chips, and accepting offers.
struct Store : RunningApp {
    // The pack of 25,000 chips shows that the prices have arrived. The pause lets the store finish
    // opening, so that the next tap hits its target.
    void openStore() {
        tap(waitFor("buy_chips_button"));
        ASSERT_TRUE(waitForText("25,000"));
        pass(0.5);
    }
    /// The server creates notifications by itself. This function sends one without waiting for it.
    void notify(boost::json::object notification) {
        localserver::Players::notify(*player(), std::move(notification));
        // Gives the app time to fetch the notification and show the dialog that belongs to it.
        pass(11);
    }
    /// Shows an offer from the queue of notifications.
    void offerAtLogin(const char* type, const std::string& background, const char* picture) {
        // The order matters: the background comes first, and the picture of the close button
        // second. An empty background stands for an offer without a picture of its own.
        const boost::json::object pictures[] = {{{"assetPath", background}}, {{"assetPath", "offers/close.png"}}};
        NotificationManagerVozudi::getInstance().addNotification(
            {{"offerDefinition",
              {{"id", "d7"},
               {"offer_type_name", type},
               {"offerAppearanceDefinitions", boost::json::array{pictures[0], pictures[1]}}}}});
        pass(2);
        takePicture(picture);
    }
    // Waits for a message, confirms it, and lets it disappear. Without the pause, a tap that
    // follows could still hit the closing dialog.
    void answer(std::string_view text) {
        ASSERT_TRUE(waitForText(text));
        tap(waitForText("OK"));
        pass(0.5);
    }
};

TEST_F(Store, SellsChipsAndReleasesItsTextures) {
    enterLobby();
    // The list of products fails once, so the first purchase can't even begin. The second one is
    // cancelled in the app store. Here both lead to the same message, unlike on iOS.
    server.faults()->fail("/store/products", 1);
    openStore();
    takePicture("store");
    tap(waitForText("25,000"));
    tap(waitFor("btnBuy"));
    answer("Sorry, but your purchase was unable to be processed.");
    server.house()->appStore.failure = "cancelled";
    tap(waitFor("btnBuy"));
    answer("Sorry, but your purchase was unable to be processed.");

    // An empty failure lets the purchases succeed again.
    server.house()->appStore.failure = "";
    tap(waitFor("btnBuy"));
    ASSERT_TRUE(waitForText("Your purchase of 25000 chips was successful."));
    takePicture("bought");
    // The confirmation counts as read, even if another dialog has replaced it.
    DialogManager::getInstance().showGpuMessageDialog({.text = "The house closes at dawn."});
    answer("The house closes at dawn.");
    EXPECT_FALSE(Screen::findPicture("btnBuy"));
    EXPECT_TRUE(waitForText("75,000"));

    // One opening fails because the prices don't arrive. Whatever this attempt has created must be
    // released too, before the textures are counted.
    server.faults()->fail("get-chip-pricepoints", 1);
    tap(waitFor("buy_chips_button"));
    pass(1);
    // The store loads its textures each time it opens, and must release them when it closes.
    const size_t managers = AssetManager::all().size();
    for (int opening = 0; opening < 10; ++opening) {
        openStore();
        tap(waitFor("btnClose"));
        // Each round must wait until the store has gone, or the next tap would come while the old
        // one is still closing.
        ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("btnBuy"); }));
    }
    EXPECT_EQ(AssetManager::all().size(), managers);
}

TEST_F(Store, FitsManyPacks) {
    enterLobby();
    boost::json::array packs;
    // Creates twelve packs from 12,000 down to 1,000 chips. Each needs a product name that the app
    // store knows, so the pack of 3,000 becomes "chips_3000".
    for (int thousands = 12; thousands > 0; --thousands) {
        const std::string product = "chips_" + std::to_string(thousands * 1000);
        const boost::json::object id{{"external_vendor", "googleplay"}, {"external_id", product}};
        packs.push_back({{"num_chips", thousands * 1000}, {"external_ids", boost::json::array{id}}});
    }
    server.faults()->answer("get-chip-pricepoints", {.body = serialize(value{{"result", 1}, {"payload", packs}})}, 1);
    // The pictures take a while. A second tap must not load the store again.
    server.faults()->delay("dialog/buychips", std::chrono::seconds(2));
    tap(waitFor("buy_chips_button"));
    pass(0.2);
    // The store is still loading its pictures, so this tap arrives between the first tap and the
    // opening.
    tap(waitFor("buy_chips_button"));
    EXPECT_TRUE(waitFor("loading_spinner_001"));
    // This pack is the tenth of twelve, so it can be found and tapped only if the list also has
    // room for the later ones.
    ASSERT_TRUE(waitForText("3,000"));
    pass(0.5);
    tap(waitForText("3,000"));
    takePicture("many packs");
    tap(waitFor("btnBuy"));
    answer("Your purchase of 3000 chips was successful.");
}

TEST_F(Store, KeepsTheBonusWhenTheReceiptWasLost) {
    server.house()->hasPromotions = true;
    // The app store takes the payment, but the server fails to book it twice: once right after the
    // purchase, and once when the app tries again by itself.
    server.faults()->fail("/lobby/buy-chips-with-receipt", 2);
    const auto signIn = [this] {
        start();
        tap(waitForText("PLAY AS GUEST"));
        // The first offer of the day.
        ASSERT_TRUE(waitFor("imgBG"));
        pass(1);
    };
    inAnEarlierRun([&] {
        signIn();
        takePicture("offer of the day");
        tap(waitFor("imgBG"));
        openStore();
        // The bonus remains until a purchase.
        tap(waitFor("btnClose"));
        ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("btnBuy"); }));
        // The store was closed without a purchase, so the bonus of 100% must still be there.
        openStore();
        takePicture("store with a bonus");
        ASSERT_TRUE(waitForText("+100% ="));
        tap(waitForText("25,000"));
        tap(waitFor("btnBuy"));
        answer("Sorry, but your purchase was unable to be processed.");
        // The second attempt falls into this pause and uses up the last failure. It must stay
        // silent, because the player hasn't asked for it. The next purchase can then be booked.
        pass(35);
        EXPECT_FALSE(Screen::findText("Sorry")) << "the app has tried again without being asked";
        tap(waitForText("10,000"));
        tap(waitFor("btnBuy"));
        ASSERT_TRUE(waitForText("Your purchase of 20000 chips was successful."));
    });
    // Only the second purchase has been paid out so far: 10,000 chips doubled by the bonus, on top
    // of 50,000.
    EXPECT_EQ(player()->balance, 70'000'00);
    // The server now sells by card, but must still complete the earlier purchase.
    server.house()->googlePlay = "0";
    // Skip the daily wheel, because it would also pay chips.
    player()->progress.lastWheelDay = INT64_MAX;
    signIn();
    // The receipt from the earlier run is sent again after the login. It still carries its bonus,
    // so 25,000 becomes 50,000 and the balance rises from 70,000 to 120,000.
    EXPECT_TRUE(waitUntil([this] { return player()->balance == 120'000'00; }));
    EXPECT_TRUE(waitForText("120,000"));
    tap(waitForText("No Thanks"));
    openStore();
    // The bonus has been used, so the store no longer adds anything.
    EXPECT_TRUE(waitForText("+0% ="));
}

TEST_F(Store, SellsOnIOS) {
    // The phone must be chosen before the app starts, because the start already depends on the
    // system.
    phone = {"iOS 17", "iOS", 1136, 640};
    server.house()->googlePlay = "0";
    enterLobby();
    openStore();
    // A cancelled or deferred purchase isn't an error.
    for (const char* failure : {"cancelled", "deferred"}) {
        server.house()->appStore.failure = failure;
        tap(waitFor("btnBuy"));
        pass(1);
        EXPECT_FALSE(Screen::findText("Sorry")) << failure;
    }
    server.house()->appStore.failure = "";
    tap(waitFor("btnBuy"));
    // No pack was tapped, so this is the one that the store selects by itself.
    answer("Your purchase of 1000000 chips was successful.");
    EXPECT_EQ(request("/lobby/buy-chips-with-receipt").field("receipt_type"), "itunes");
    // Without an offer, the field still has to be sent, with the word "null" as its text.
    EXPECT_EQ(request("/lobby/buy-chips-with-receipt").field("offer_id"), "null");

    // The store closes when the session ends.
    openStore();
    // The server now expects another session than the one that the app uses, so the app's next
    // request ends the login.
    player()->session = "another";
    ASSERT_TRUE(waitForText("You have been logged out."));
    tap(waitForText("OK"));
    EXPECT_FALSE(Screen::findPicture("btnBuy"));
}

TEST_F(Store, AcceptsCreditCardsWithoutAnAppStore) {
    server.house()->googlePlay = "0";
    enterLobby();
    // Today, a purchase brings twice the chips.
    server.house()->hasPromotions = true;
    openStore();
    tap(waitForText("25,000"));
    tap(waitFor("btnBuy"));
    // The form already shows the doubled amount of the chosen pack, 2 x 25,000.
    ASSERT_TRUE(waitForText("50,000 PLAY CHIPS"));
    ASSERT_TRUE(waitForText("California"));
    takePicture("card form");
    // The form is still empty. Both mistakes must be named in one message, and nothing may be
    // sent.
    tap(waitFor("buy_button"));
    ASSERT_TRUE(waitForText("-Enter your first and last name.\n-Enter a valid credit card number."));
    takePicture("card form with mistakes");
    tap(waitForText("OK"));

    const char* const TEXTS[] = {"9999999999999999", "123", "Mary Ann", "Lee", "1 Lake Road", "Ottawa", "K1A 0A9"};
    // The texts are assigned by position, so their order must be the order in which the fields are
    // found on the form.
    for (size_t field = 0; field < std::size(TEXTS); ++field) type(waitFor<TextInput>(field), TEXTS[field]);
    // The server has no list of provinces for this country.
    server.faults()->answer("get-states-by-country", {.body = R"({"result":0})"}, 1);
    tap(waitForText("United States"));
    pass(0.5);
    takePicture("countries");
    tap(waitForText("Canada"));
    pass(1);
    // The states of the previous country must vanish even though the new list couldn't be loaded.
    EXPECT_FALSE(Screen::findText("California"));
    tap(waitFor("buy_button"));
    answer("Please verify your card details and try again.");
    // The space within the first name is dropped, and a single space separates it from the last
    // name.
    EXPECT_EQ(request("/lobby/buy-chips").field("name"), "MaryAnn Lee");
    EXPECT_FALSE(request("/lobby/buy-chips").fields.contains("province")) << "the form doesn't ask for it";
    // The number of a card must never get into the log, not even when the payment is refused.
    EXPECT_FALSE(hasLogged("9999999999999999"));

    tap(waitForText("Canada"));
    pass(0.5);
    tap(waitForText("Monaco"));
    pass(1);
    tap(waitFor<TextInput>());
    // Selects the old number, so that the typed digits replace it instead of being added to it.
    Display::instance().press({SDLK_a, KMOD_CTRL});
    Display::instance().type("1234");
    // If the app reported a failure too early, the player might pay again.
    server.faults()->silence("/lobby/buy-chips", 1);
    tap(waitFor("buy_button"));
    // The server never answers this request. The app has to wait a long time before it reports a
    // failure, which must have appeared by the end of these 110 seconds.
    pass(110);
    answer("Please try again later");
    tap(waitFor("buy_button"));
    ASSERT_TRUE(waitForText("50,000 play chips will be added to your account momentarily."));
    DialogManager::getInstance().showGpuMessageDialog({.text = "The house closes at dawn."});
    answer("The house closes at dawn.");
    // The unanswered attempt and the refused one brought nothing. Only the last payment counts, so
    // 50,000 doubled chips are added to the first 50,000.
    EXPECT_EQ(player()->balance, 100'000'00);
    EXPECT_FALSE(Screen::findPicture("buy_button"));
}

TEST_F(Store, HidesASaleAfterThePurchase) {
    server.house()->hasPromotions = true;
    start();
    tap(waitForText("PLAY AS GUEST"));
    tap(waitFor("imgBG"));
    ASSERT_TRUE(waitFor("sale_offer_button"));
    pass(1);
    takePicture("sale button");
    // The picture takes a while. A second tap must not load it again.
    server.faults()->fail("offers/sale.png");
    server.faults()->delay("offers/sale.png", std::chrono::seconds(3), 1);
    tap(waitFor("sale_offer_button"));
    EXPECT_TRUE(waitFor("loading_spinner_001"));
    tap(waitFor("sale_offer_button"));
    ASSERT_TRUE(waitFor("btnBuy"));
    pass(0.5);
    takePicture("sale");
    server.house()->appStore.failure = "cancelled";
    tap(waitFor("btnBuy"));
    ASSERT_TRUE(waitForText("Sorry"));
    // The second tap comes when the message is already closing, and must not reach the sale
    // beneath it or bring the message back.
    tapTwice(waitForText("OK"));
    pass(1);
    EXPECT_FALSE(Screen::findText("Sorry"));
    server.house()->appStore.failure = "";
    tap(waitFor("btnBuy"));
    answer("Your purchase of 200000 chips was successful.");
    // The sale is used up, so its button leaves the lobby, while 200,000 chips are added to the
    // balance.
    EXPECT_FALSE(Screen::findPicture("sale_offer_button"));
    EXPECT_TRUE(waitForText("250,000"));
    // Only the beginning is compared, because the rest of the identifier isn't fixed.
    EXPECT_EQ(request("/lobby/buy-chips-with-receipt").field("offer_id").substr(0, 5), "sale-");
}

TEST_F(Store, RedeemsACouponOnce) {
    enterLobby();
    const auto enter = [this](const char* code) {
        tap(waitFor("menu_hamburger_button"));
        tap(waitFor("redeem_coupon_button"));
        type(waitFor<TextInput>(), code);
        takePicture(std::string("coupon ") + code);
    };
    // Written in small letters and with a space, this is the same coupon as LUCKYOWL, which is why
    // the second attempt is refused.
    enter("Lucky owl");
    // Two quick taps must redeem the coupon only once. A second request would be answered as
    // already redeemed, and the balance must grow by just 5,000.
    tapTwice(waitFor("redeem_button"));
    ASSERT_TRUE(waitForText("You have redeemed 5,000 free play chips"));
    pass(0.5);
    takePicture("redeemed");
    tap(waitFor("okay_button"));
    EXPECT_TRUE(waitForText("55,000"));

    enter("LUCKYOWL");
    tap(waitFor("redeem_button"));
    answer("The coupon code LUCKYOWL has already been redeemed.");
    server.faults()->fail("redeem-coupon", 1);
    type(waitFor<TextInput>(), "PLUM");
    tap(waitFor("redeem_button"));
    pass(2);
    // The first request failed, so the button must work again. Now the server's real answer
    // arrives.
    tap(waitFor("redeem_button"));
    answer("Invalid coupon code.");
}

/// Shows the offers one after the other, in the way in which the server would start them.
TEST_F(Store, ShowsEachKindOfOffer) {
    enterLobby();
    const auto offer = [this](const char* type, const char* picture) {
        OfferManager::getInstance().showOfferDialog(
            {{"id", "7"}, {"offerDefinition", {{"id", "d7"}, {"offer_type_name", type}}}});
        pass(1);
        takePicture(picture);
    };
    offer("ibaoffer", "iba offer");
    tap(waitFor<controls::Button>());
    offer("levelupoffer", "level-up offer");
    // Each offer must be closed before the next one is opened, or the next picture would show the
    // old one.
    tap(waitFor<controls::Button>());
    offer("freechipsoffer", "free chips offer");
    tapPoint(waitFor<store::FreeChipsOfferDialog>(), {568, 505});
    pass(0.5);

    // If the picture of an offer is missing, the next one is shown.
    allowMissing("imgBG");
    // This campaign names a picture that the server doesn't have, so its dialog must give way to
    // the following one.
    notify({{"type", "MARKETING_OFFER"}, {"campaignId", "welcome_back"}, {"notificationImage", "none.png"}});
    notify({{"type", "MARKETING_OFFER"}, {"campaignId", "welcome_back"}, {"notificationImage", "welcome_back.png"}});
    ASSERT_TRUE(waitFor("imgBG"));
    pass(0.5);
    takePicture("campaign");
    // The button is part of the picture.
    tapPoint(waitFor("imgBG"), {380, 380});
    ASSERT_TRUE(waitForText("Your purchase was successful. You will receive your chips momentarily."));
    EXPECT_FALSE(Screen::findPicture("imgBG"));
    EXPECT_EQ(player()->balance, 140'000'00);
}

TEST_F(Store, AsksForTheEmailAddress) {
    enterLobby();
    openDialog("FreeSpinEmailDialog");
    type(waitFor<TextInput>(), "ann");
    tap(waitFor("send_button"));
    answer("The email address you provided isn't valid.");
    takePicture("free spin");
    server.faults()->fail("set-optin", 1);
    // The field keeps what was typed before, so this text completes the three letters to a valid
    // address.
    type(waitFor<TextInput>(), "@lake.example");
    tap(waitFor("send_button"));
    pass(2);
    // The first attempt failed on the server, so the form must still be open and must accept
    // another tap.
    tap(waitFor("send_button"));
    ASSERT_TRUE(waitFor("lobby_button"));
    pass(0.5);
    takePicture("free spin confirmed");
    tap(waitFor("lobby_button"));
    EXPECT_EQ(player()->email, "ann@lake.example");

    offerAtLogin("emailincentive", "", "incentive");
    tap(waitForText("No Thanks"));
    offerAtLogin("emailcapture", "offers/email_capture.png", "address wanted");
    tap(waitFor("okay_button"));
    tap(waitFor("btnNoThanks"));
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("btnNoThanks"); }));
    pass(1);
    // A refusal must close the whole offer. The page with the thanks belongs only to players who
    // sign up.
    EXPECT_FALSE(Screen::findPicture("btnClose")) << "there is nothing to confirm";
    offerAtLogin("emailcapture", "offers/email_capture.png", "address still wanted");
    // The second tap must not open the form twice or press something on it.
    tapTwice(waitFor("okay_button"));
    type(waitFor<TextInput>(), "ann@lake.example");
    takePicture("opt in");
    tap(waitFor("btnSignUp"));
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("btnSignUp"); }));
    pass(1);
    takePicture("opted in");
    // This is the identifier from offerAtLogin, which ties the address to the offer that asked for
    // it.
    EXPECT_EQ(request("/customer/set-optin").field("offer_definition_id"), "d7");
    // The address was already given for the free spin above, so signing up again adds nothing to
    // the 5,000 chips from the first time.
    EXPECT_EQ(player()->balance, 55'000'00) << "the chips for an address are only paid once";
    tap(waitFor("btnClose"));
    // An offer without pictures closes, so that the next one can be shown.
    offerAtLogin("tovra_connectcard", "", "lobby");
    offerAtLogin("tovra_connectcard", "offers/connect_card.png", "card wanted");
    // Accepting this offer must lead on to the dialog for connecting, instead of just closing.
    tap(waitFor("okay_button"));
    EXPECT_TRUE(waitFor("btnConnect"));
}

}  // namespace

}  // namespace app
