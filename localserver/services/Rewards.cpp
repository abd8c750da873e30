/*
 * Links rewards cards to players and lets them spend the points on a fixed catalogue. Signing up
 * adds a card to `house.cards`; `cardAccount` checks its number and PIN and moves its points to
 * the player, and `claim` and `cancel` then work with `player.rewardPoints`. A claim stores a copy
 * of the catalogue entry as a record with the player, which `history` shows and `cancel` changes.
 * Records refer back to the catalogue by position, and whether one has expired is worked out when
 * it is read, not stored. The pages for sign-up, terms and help need no player.
 */
#include "localserver/Loyalty.h"
#include "localserver/Service.h"
#include "localserver/poker/TournamentFormats.h"

namespace localserver {

namespace {

using namespace boost;

constexpr int NEW_CARDS_POINTS = 2'500;
constexpr int REDEMPTION_DAYS = 30;
// In hundredths of a chip, so this is 2,000 chips; the last group of digits is the fraction.
constexpr Chips COUPON = 2'000'00;

struct Reward {
    const char *category, *title, *summary, *description;
    int points;
    const char* picture;
    bool isFeatured = false;
    // Only "SOLD_OUT" makes `claim` refuse a reward. Other values, such as "LIMITED_QUANTITY", are
    // just passed on to the app.
    const char* status = "AVAILABLE";
};

// Add new rewards at the end. A stored record has the position plus 1 as its id, and `cancel`
// looks up the points with it, so after inserting, removing or reordering entries it would return
// the price of another reward.
constexpr Reward REWARDS[] = {
    {"FOOD", "Dinner for Two", "Three courses by candlelight at the Owl & Oak.",
     "A table by the window, three courses from the season's menu, and a bottle of the house's red. The kitchen is "
     "open from six in the evening; vegetarians are as welcome as those who aren't.",
     1'200, "dinner.png", true},
    {"FOOD", "Sunday Brunch", "As much as you like, until two in the afternoon.",
     "Waffles, eggs in every way, a wall of fruit, and coffee that never ends. Only forty seats each Sunday.", 450,
     "brunch.png", false, "LIMITED_QUANTITY"},
    {"FOOD", "Cocktails at the Lantern Bar", "Two drinks of your choice, with a view.",
     "The barman asks what kind of day it was, and mixes the rest. Snacks come with them.", 300, "cocktails.png"},
    {"FOOD", "The Chef's Table", "Seven courses in the middle of the kitchen.",
     "Six guests an evening sit where everything happens. The menu is what came from the harbour that morning.", 3'200,
     "dinner.png", false, "SOLD_OUT"},
    {"FOOD", "Pastry Box", "Six small cakes to take home.",
     "Lemon, plum, hazelnut, and three that change with the pastry cook's mood.", 150, "brunch.png"},
    {"STAY", "A Night in the Owl Suite", "The top floor, with a balcony above the lake.",
     "A four-poster bed, a bath with a view, breakfast whenever you wake. Check-in from three o'clock.", 4'800,
     "suite.png", true},
    {"STAY", "Two Nights by the Harbour", "A quiet room, breakfast and the spa.",
     "Two nights for two on weekdays, with the pool and the sauna.", 2'200, "suite.png"},
    {"EVENT", "The Velvet Revue", "Two seats in the stalls on a Friday.",
     "Feathers, a big band and a magician who may call you onto the stage. Doors open at eight.", 900, "show.png",
     true},
    {"EVENT", "Jazz on the Roof", "An evening for two under the lanterns.",
     "The trio plays from nine until the last guest leaves. With a glass of something cold.", 600, "show.png"},
    {"COOL_STUFF", "House Dressing Gown", "As soft as those in the suites.",
     "Plum velvet outside, towel inside, the owl on its pocket. One size fits nearly all.", 700, "gown.png"},
};

// Loyalty level 12 gives 12 / 5 = 2, which is gold. From level 20 on, the index is held at 4, the
// last entry, so a further name here also needs a higher limit in `cardLevel`.
constexpr const char* CARD_LEVELS[] = {"classic", "silver", "gold", "platinum", "diamond"};

/// The card's level rises with every fifth loyalty level.
std::string cardLevel(const Player& player) { return CARD_LEVELS[std::min(levelFor(player.loyaltyPoints) / 5, 4)]; }

// Turns seconds into local time as text. The year comes first and the numbers are padded with
// zeros, so the order of such texts is the order of the times. `hasExpired` depends on that, so
// keep the format.
std::string date(int64_t time) {
    const std::time_t seconds = time;
    std::tm local{};
    localtime_r(&seconds, &local);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local)};
}

// Title and body are put into the HTML as they are, which lets callers use tags in the body.
Reply page(const std::string& title, const std::string& body) {
    return {.body = "<!doctype html><meta charset=utf-8><meta name=viewport content='width=device-width'><title>" +
                    title +
                    "</title><body style='font: 1.2em sans-serif; max-width: 32em; margin: 3em auto; padding: 0 1em; "
                    "background: #4a1440; color: #fbebc8'><h1>" +
                    title + "</h1>" + body,
            .type = "text/html"};
}

Reply help() {
    std::string text =
        "<p><b>No chips left?</b> Collect the bonus in the lobby, and come back every day to spin the wheel."
        "<p><b>New to a game?</b> Most games have their rules in the menu."
        "<p><b>Waiting for an email?</b> This local server sends none. Your rewards are listed under MY REWARDS. If "
        "you have forgotten your password, please register with another address.";
    // The app doesn't show the descriptions of these tournaments.
    for (const TournamentFormat& format : SCHEDULED_TOURNAMENTS)
        if (!format.password.empty())
            text += "<p><b>" + std::string(format.name) +
                    "?</b> The password for this poker tournament is: " + std::string(format.password);
    return page("Help", text);
}

// ---------------------------------------------------------------- rewards card

/// Creates a new rewards card and shows its number and PIN.
Reply signUp(House& house) {
    // Both values come from the number of cards before this one is added: with 12 cards, the new
    // number is 70002012. New numbers differ from each other as long as no card is removed.
    const std::string number = std::to_string(70'002'000 + house.cards.size()),
                      pin = std::to_string(1'000 + house.cards.size() * 37);
    // No birthday is set, so `refusalReason` asks for nothing but the PIN of such a card. The
    // points stay on the card until a player links it.
    house.cards[number] = {.pin = pin, .points = NEW_CARDS_POINTS};
    return page("Your Tovra Privileges Card",
                "<p>Card number: <b>" + number + "</b><p>PIN: <b>" + pin +
                    "</b><p>To spend your points, tap the CONNECT card at the top of the app and enter both there.");
}

/// The reason why the card can't be linked; empty if it can. Old cards also require the birthday and ZIP code.
/// `other` is another player who has linked the card, or null.
std::string_view refusalReason(const RewardsCard* card, const Player* other, const Request& request) {
    // An unknown number and a wrong PIN get the same answer. This check comes first, so the later
    // answers, which depend on the card's owner and data, require the right PIN.
    if (!card || card->pin != request.field("account_pin")) return "TOVRA_ACCOUNT_LOGIN_FAIL";
    // A player with neither a password nor a `networkId` counts as a guest and doesn't block the
    // card: `takeOver` then moves what they have. Any other owner keeps it.
    if (other && !(other->passwordHash.empty() && other->networkId.empty())) return "ACCOUNT_ALREADY_LINKED";
    if (card->birthday.empty()) return "";
    if (request.field("birthday").empty() || request.field("zipcode").empty())
        return "TOVRA_ACCOUNT_REQUIRED_BIRTHDAY_AND_ZIP_CODE";
    const bool isRight = request.field("birthday") == card->birthday && request.field("zipcode") == card->zipCode;
    return isRight ? "" : "TOVRA_ACCOUNT_LOGIN_FAIL";
}

/// The holder of the card has linked it as a guest before. Its points and rewards belong to the card.
void takeOver(Player& guest, Player& player) {
    // Everything is moved, not copied: the guest is left without card, points and records, so the
    // points exist only once.
    guest.rewardsCard.clear();
    player.rewardPoints += std::exchange(guest.rewardPoints, 0);
    // The records keep their ids, which start with the guest's id, so the app can still cancel
    // them by the ids it knows.
    std::ranges::copy(std::exchange(guest.rewards, {}), std::back_inserter(player.rewards));
}

/// Links a card if the request contains its number. Returns the player's linked card.
Reply cardAccount(House& house, Player& player, const Request& request) {
    // Without a number, nothing is linked and the request just asks for the current state.
    if (const std::string number = request.field("account_number"); !number.empty()) {
        const auto found = house.cards.find(number);
        RewardsCard* const card = found == house.cards.end() ? nullptr : &found->second;
        // Finds nobody if the card is unknown or if it belongs to this player already. Linking
        // one's own card again adds only the points that are still on it, which are set to 0
        // below.
        Player* const other =
            house.players.find([&](const Player& one) { return card && one.id == card->owner && one.id != player.id; });
        // An empty reason also means that `card` isn't null, so the lines below can use it. A
        // refusal leaves the card and both players unchanged.
        if (const auto why = refusalReason(card, other, request); !why.empty()) return refusal(why);
        if (other) takeOver(*other, player);
        card->owner = player.id;
        player.rewardsCard = number;
        player.rewardPoints += std::exchange(card->points, 0);
    }
    json::object payload{{"chip_coupons", json::array()}};
    // `chip_coupons` is in every successful reply, if only as an empty list; `account` is there
    // only with a linked card.
    if (player.rewardsCard.empty()) return success(payload);
    payload["account"] = {{"AccountId", player.rewardsCard}, {"CardLevel", cardLevel(player)}};
    // The coupon is sent with each reply until it is claimed. Its id is also the key in `used` and
    // the text that `claimCoupon` expects, so change all of them together.
    if (house.hasPromotions && !player.promotions.used.contains("card coupon"))
        payload["chip_coupons"] = json::array{{{"id", "card coupon"},
                                               {"displayMessage",
                                                "Your card and your account belong together now. Here is "
                                                "something to celebrate it."},
                                               {"chipsAmount", std::to_string(COUPON / 100) + ".00"}}};
    return success(payload);
}

Reply claimCoupon(Player& player, const Request& request) {
    // The insertion has to be the last condition: it marks the coupon as used, which must not
    // happen if one of the others fails. It also reports whether the coupon was used before, so a
    // second claim is refused and grants nothing.
    if (request.field("coupon_ids") != "card coupon" || player.rewardsCard.empty() ||
        !player.promotions.used.insert("card coupon").second)
        return refusal("COUPON_UNKNOWN");
    Players::grant(player, COUPON);
    return success(nullptr);
}

// ---------------------------------------------------------------- rewards

json::object describe(size_t number) {
    // `number` counts from 0, the id in the reply from 1. The result is also the base of the
    // record that `claim` stores, so a change here affects new records but not those that players
    // already have.
    const Reward& reward = REWARDS[number];
    return {{"id", number + 1},
            {"name", reward.title},
            {"displayTitle", reward.title},
            {"summaryDescription", reward.summary},
            {"fullDescription", reward.description},
            {"redemptionPeriod", REDEMPTION_DAYS},
            {"redemptionPeriodUnit", "DAY"},
            {"redemptionInstruction", "Show your Tovra Privileges Card and your ID at the front desk."},
            {"pointsPrice", std::to_string(reward.points)},
            {"CardLevel", "Classic"},
            {"thumbnailImage", reward.picture},
            {"rewardStatus", reward.status},
            {"featured", reward.isFeatured ? "1" : "0"},
            {"category", reward.category}};
}

json::array allRewards() {
    json::array all;
    for (size_t number = 0; number < std::size(REWARDS); ++number) all.push_back(describe(number));
    return all;
}

Reply claim(House& house, Player& player, const Request& request) {
    // Text without a number gives 0, and 0 - 1 wraps around to the largest size_t; negative ids
    // become huge as well. The range check below refuses them all. The id "4" gives position 3,
    // the Chef's Table, which is sold out.
    const auto number = size_t(std::atoi(request.field("reward_id").c_str())) - 1;
    // The range check must stand before the status, which is read from the array. The string_view
    // makes the comparison look at the characters instead of the addresses.
    if (player.rewardsCard.empty() || request.field("account_number") != player.rewardsCard ||
        number >= std::size(REWARDS) || REWARDS[number].status == std::string_view("SOLD_OUT"))
        return refusal("REWARD_UNAVAILABLE");
    if (player.rewardPoints < REWARDS[number].points) return refusal("INSUFFICIENT_FUNDS");
    // No refusal follows from here on, so points are taken only for a claim that gets its record.
    // From the 2,500 points of a new card, Dinner for Two leaves 1,300.
    player.rewardPoints -= REWARDS[number].points;
    // Players with a password sign in with their address, so it stays the same.
    const std::string email = request.field("email");
    // An address without an @, or one that a player already has, is ignored, and the claim goes on
    // without it.
    if (player.passwordHash.empty() && email.find('@') != std::string::npos && !house.players.findByEmail(email))
        player.email = email;

    json::object record = describe(number);
    // Player 7 with two records gets "7-3". Cancelled and expired records stay in the list, so
    // they still count and their numbers aren't given out again.
    record["customer_reward_id"] = std::to_string(player.id) + "-" + std::to_string(player.rewards.size() + 1);
    record["customerRewardStatus"] = "CONFIRMED";
    record["isPurchasable"] = "1";
    record["rewardClaimed"] = date(house.now());
    record["rewardExpire"] = date(house.now() + REDEMPTION_DAYS * House::DAY);
    player.rewards.push_back(std::move(record));
    return success(nullptr);
}

// Compares texts, which works because both come from `date`. In the very second of its expiry, a
// reward is still valid.
bool hasExpired(const House& house, const json::value& reward) {
    return reward.at("rewardExpire").as_string() < date(house.now());
}

/// The player's rewards, the latest first.
Reply history(House& house, Player& player, const Request&) {
    json::array list(player.rewards.rbegin(), player.rewards.rend());
    // Only the copy for the reply is changed. The stored record stays "CONFIRMED" after its
    // expiry, so `cancel` has to check the time itself.
    for (json::value& reward : list) {
        json::value& status = reward.at("customerRewardStatus");
        if (status == "CONFIRMED" && hasExpired(house, reward)) status = "EXPIRED";
    }
    return success(std::move(list));
}

/// Returns the points, unless the reward has expired.
Reply cancel(House& house, Player& player, const Request& request) {
    for (json::value& reward : player.rewards) {
        auto& record = reward.get_object();
        if (record["customer_reward_id"] != json::value(request.field("customer_reward_id"))) continue;
        // A record that was cancelled before ends the search here, so its points are returned only
        // once.
        if (record["customerRewardStatus"] != "CONFIRMED" || hasExpired(house, reward)) break;
        record["customerRewardStatus"] = "CANCELLED";
        // The points come from the catalogue, not from the record: id 1 leads to REWARDS[0] and
        // returns 1,200. `to_number` accepts the id as a signed or an unsigned JSON number.
        player.rewardPoints += REWARDS[record["id"].to_number<size_t>() - 1].points;
        return success(nullptr);
    }
    return refusal("CANCEL_CONFIRMATION_FAILED");
}

}  // namespace

/// The rewards card, the rewards that players buy with its points, and the pages for terms and help.
Service rewards(House& house) {
    // Adapts handlers that need the house besides the player. `claimCoupon` doesn't, so it is
    // given to `forPlayer` directly.
    const auto with = [&house](auto answer) {
        return forPlayer(house,
                         [&house, answer](Player& player, const Request& r) { return answer(house, player, r); });
    };
    return {
        {"POST", "/lobby/reward-store-account", sessionAnd({}), with(cardAccount)},
        {"POST", "/lobby/claim-chip-coupon", sessionAnd({"coupon_ids"}), forPlayer(house, claimCoupon)},
        {"GET", "/lobby/get-reward-store-items", sessionAnd({}),
         forPlayer(house, [](Player&, const Request&) { return success(allRewards()); })},
        {"POST", "/lobby/reward-store-claim", sessionAnd({"account_number", "reward_id"}), with(claim)},
        {"POST", "/lobby/reward-store-cancel", sessionAnd({"customer_reward_id"}), with(cancel)},
        {"GET", "/lobby/reward-store-history", sessionAnd({}), with(history)},
        {"GET", "/casino/privileges/sign-up-today", {}, [&house](const Request&) { return signUp(house); }},
        {"GET",
         "/terms-of-service/",
         {},
         [](const Request&) {
             return page(
                 "Terms and Conditions",
                 "<p>All chips are play chips: they can't be changed into money.<p>Rewards are for those who are "
                 "21 or older, and are handed out at the casino's front desk.");
         }},
        {"GET", "/support", {}, [](const Request&) { return help(); }},
    };
}

}  // namespace localserver
