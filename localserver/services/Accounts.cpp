/*
 * Answers the requests with which apps create accounts, sign in and out, and load the player's
 * data. The ways to sign in differ in how they find or create the player, but all end in
 * `openSession`, which stores the session token in the player. Later requests present this token.
 * `isNew` stays set until the app fetches its account, so a login that is repeated before that
 * still reports a new player.
 */
#include "localserver/Rewarding.h"
#include "localserver/Service.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

namespace {

using namespace boost;

/// The email domain of guests and social-network users, who have no address of their own. Apps know it as
/// `placeholderEmailDomain`.
constexpr const char* PLACEHOLDER_DOMAIN = "@guest.local";

bool isAddress(const std::string& text) {
    const size_t at = text.find('@');
    return at != std::string::npos && at > 0 && text.find('.', at + 2) != std::string::npos &&
           text.find_first_of(" \r\n") == std::string::npos;
}

/// At least 8 characters, with an upper-case letter, a digit and a punctuation mark.
bool isPassword(const std::string& text) {
    // The character functions of C are undefined for negative values, which a plain `char` can
    // have for letters outside ASCII. Hence the cast.
    const auto has = [&](int (*is)(int)) {
        return std::ranges::any_of(text, [&](char letter) { return is(uint8_t(letter)); });
    };
    return text.size() >= 8 && has(std::isupper) && has(std::isdigit) && has(std::ispunct);
}

// Afterwards, `player.session` holds the token that the callers put into their replies.
void openSession(House& house, Player& player, std::string address) {
    house.players.openSession(player, std::move(address));
    welcomeBack(house, player);
}

/// Opens a session. If the account already has one, the request must contain `force_logout`.
Reply signIn(House& house, Player& player, const Request& request) {
    // Comes first, so that a suspended player gets this answer whether or not a session is open.
    if (player.status == "SUSPENDED") return refusal("CUSTOMER_SUSPENDED");
    // The field takes precedence over the header. If both are missing, the address is empty.
    std::string address = request.field("_override");
    if (address.empty()) address = request.header("x-forwarded-for");
    // A session counts as open until its token is cleared. The app can ask the user and repeat the
    // request with `force_logout`.
    if (!player.session.empty() && request.field("force_logout") != "true")
        return refusal(player.address == address ? "CUSTOMER_HAD_PREVIOUS_SESSIONS_SAME_IP"
                                                 : "CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP");
    openSession(house, player, std::move(address));
    json::object payload{{"sessionToken", player.session}};
    if (player.isNew && house.hasTutorial) payload["ftu"] = "1";
    return success(std::move(payload));
}

Reply login(House& house, const Request& request) {
    Player* const player = house.players.findByEmail(request.field("username"));
    // An unknown name and a wrong password get the same reply, which doesn't tell which of the two
    // was wrong.
    if (!player || !Players::hasPassword(*player, request.field("password"))) return refusal("LOGIN_WRONG_USERNAME");
    return signIn(house, *player, request);
}

/// Each device has one guest account. Without a device id, every login creates a new account.
Reply loginGuest(House& house, const Request& request) {
    const std::string device = request.field("uuid");
    // Some requests carry the text "null" in place of an id. Treating it as an id would give all
    // those devices the same account.
    const bool isKnown = !device.empty() && device != "null";
    Player* player = isKnown ? house.players.find([&](const Player& p) { return p.device == device; }) : nullptr;
    if (!player) {
        player = &house.players.welcome();
        // The address contains the player's id, so guests don't share one.
        player->email = "guest" + std::to_string(player->id) + PLACEHOLDER_DOMAIN;
        if (isKnown) player->device = device;
    }
    // End the previous session without `force_logout`: a guest is identified by the device alone.
    player->session.clear();
    return signIn(house, *player, request);
}

/// Signs in a user of the social network, or links the user to the account that is signed in.
Reply connectNetwork(House& house, const Request& request) {
    const std::string id = request.field("uid");
    // The token must fit the user id, so an id alone isn't enough to sign in.
    if (id.empty() || request.field("access_token") != networkToken(id)) return refusal("UNKNOWN");
    Player* const owner = house.players.find([&](const Player& player) { return player.networkId == id; });
    Player* player = house.players.findBySession(request.field("session_token"));
    if (player && owner && owner != player) return refusal("FACEBOOK_UID_ASSOCIATED_WITH_OTHER_ACCOUNT");
    if (!player) {
        player = owner ? owner : &house.players.welcome();
        if (!owner) player->email = "network" + id + PLACEHOLDER_DOMAIN;
        openSession(house, *player, request.header("x-forwarded-for"));
    } else if (player->networkId.empty()) {
        // Only for an existing account that had no link yet. Accounts created through the network,
        // and those linked before, get no bonus here.
        Players::grant(*player, NETWORK_BONUS);
        house.tables.sendBalance(*player);
    }
    // Must come after the check for an empty `networkId`, or the bonus would never be granted.
    player->networkId = id;
    return success({{"sessionToken", player->session}, {"isNewCustomer", player->isNew && house.hasTutorial}});
}

Reply createAccount(House& house, const Request& request) {
    const std::string email = request.field("email"), password = request.field("password");
    // All checks come before `welcome`, so a refused request leaves no account behind.
    if (!isAddress(email)) return refusal("EMAIL_INVALID");
    if (house.players.findByEmail(email)) return refusal("EMAIL_ALREADY_EXISTS");
    if (!isPassword(password)) return refusal("PASSWORD_INVALID");
    Player& player = house.players.welcome();
    player.email = email;
    Players::setPassword(player, password);
    // No session is opened: the app has to log in with the new password.
    return success(nullptr);
}

json::value account(const Player& player) {
    json::object customer{{"customerId", player.id},
                          {"status", player.status},
                          {"avatarId", std::to_string(player.avatar)},
                          {"email", player.email},
                          {"emailValidated", true},
                          {"testAccount", false},
                          {"isBeginner", player.loyaltyPoints == 0},
                          {"address", {{"country", "US"}}},
                          {"customData", json::array()}};
    // Without a nickname or a network id, the key is left out instead of being sent empty.
    if (!player.nickname.empty()) customer["nickName"] = player.nickname;
    if (!player.networkId.empty()) customer["facebookId"] = player.networkId;
    // Replaces the empty list with a single entry, whose value is the settings as JSON text, not
    // as an object.
    if (!player.settings.empty())
        customer["customData"] = {{{"key", "game_settings"}, {"value", serialize(player.settings)}}};
    return {{"customer", std::move(customer)}};
}

}  // namespace

Service accounts(House& house) {
    // Turns a function that needs the house into a handler that takes just the request. The
    // handlers keep a reference, so the house must outlive the service.
    const auto with = [&house](auto answer) { return [&house, answer](const Request& r) { return answer(house, r); }; };
    return {
        {"POST", "/authentication/login", {"username", "password", "clientapp", "skin_code"}, with(login)},
        {"POST", "/authentication/login-guest", {"clientapp", "skin_code"}, with(loginGuest)},
        {"POST",
         "/authentication/connect-facebook",
         {"uid", "access_token", "clientapp", "skin_code"},
         with(connectNetwork)},
        {"POST",
         "/authentication/create-account",
         {"email", "password", "clientapp", "skin_code"},
         with(createAccount)},
        {"POST",
         "/authentication/forgot-password",
         {"email", "skin_code"},
         [](const Request&) { return success(nullptr); }},
        {"GET",
         "/authentication/get-account",
         {"session_token", "skin_code"},
         forPlayer(house,
                   [](Player& player, const Request&) {
                       // Only now it is certain that the app has received the reply to the login.
                       player.isNew = false;
                       return success(account(player));
                   })},
        {"GET",
         "/authentication/check-session",
         {"session_token", "customer_id", "lang", "skin_code"},
         forPlayer(house, [](Player&, const Request&) { return success(nullptr); })},
        {"POST",
         "/authentication/logout",
         {"session_token", "skin_code"},
         [&house](const Request& request) {
             // An unknown or expired token isn't an error: the app gets the same reply, and
             // nothing changes.
             if (Player* const player = house.players.findBySession(request.field("session_token")))
                 player->session.clear();
             return success(nullptr);
         }},
    };
}

}  // namespace localserver
