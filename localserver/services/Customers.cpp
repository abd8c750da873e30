/*
 * Answers a player's account requests: balances, loyalty progress, avatar and nickname, e-mail
 * opt-in, statistics and game settings. The route table at the end pairs each path with its
 * required fields and a handler. The handlers get the Player from forPlayer and change it in
 * place; those that also need the other players get the house through a small adapter. A handler
 * makes its checks before its first change, so a refused request leaves the player as it was.
 */
#include "localserver/Loyalty.h"
#include "localserver/Service.h"
#include "localserver/SimulatedPlayers.h"
#include "localserver/poker/TournamentFormats.h"

namespace localserver {

namespace {

using namespace boost;

constexpr int MAX_NICKNAME_LENGTH = 13;
// The last two digits are the hundredths, so this is 5,000 chips.
constexpr Chips OPT_IN_CHIPS = 5'000'00;

/// The web services use whole chips; tables use hundredths.
json::value whole(Chips chips) { return chips % 100 ? json::value(double(chips) / 100) : json::value(chips / 100); }

/// The chips that the player lacks for a tournament, but doesn't need because of a ticket. The app can't show tickets,
/// and lets players register only if their whole balance covers the price.
Chips coveredByTicket(const Player& player) {
    // Starting at zero keeps the result from going negative when the balance already covers the
    // price. The largest gap counts, not the sum: with a balance of 300 chips and tickets for
    // tournaments that cost 500 and 1,000 chips, the result is 700 chips.
    Chips missing = 0;
    for (const auto& [number, series] : player.tickets)
        for (const TournamentFormat& format : SCHEDULED_TOURNAMENTS)
            if (format.series == series)
                missing = std::max(missing, 100 * Chips(format.buyIn + format.fee) - player.balance);
    return missing;
}

Reply balances(Player& player, const Request&) {
    return success(
        {{"PLAY", {{"availableBalance", whole(player.balance)}, {"restrictedBalance", whole(coveredByTicket(player))}}},
         {"RWP", {{"amount", player.rewardPoints}}}});
}

Reply loyalty(Player& player, const Request&) {
    const int level = levelFor(player.loyaltyPoints);
    json::object payload{{"current_loyalty_level", level},
                         {"current_progress", progressFor(player.loyaltyPoints)},
                         {"current_loyalty_points", player.loyaltyPoints}};
    // At the highest level the award is left out, so the two award functions are never asked about
    // a level above LEVELS.
    if (level < LEVELS)
        payload["next_level_award"] = {{"PLAY", whole(chipsFor(level + 1))}, {"RWP", rewardPointsFor(level + 1)}};
    return success(std::move(payload));
}

Reply setAvatar(House& house, Player& player, const Request& request) {
    const std::string nickname = request.field("nickname");
    // An empty or unchanged nickname skips the checks, so a request can change just the avatar.
    // Without the second test, the search below could find the player's own entry and report a
    // duplicate.
    if (!nickname.empty() && nickname != player.nickname) {
        // The length counts bytes: 13 pass, 14 don't. The cast is needed because isalnum is
        // undefined for negative values, which bytes above 127 have where char is signed.
        const bool isFine = nickname.size() <= MAX_NICKNAME_LENGTH &&
                            std::ranges::all_of(nickname, [](char letter) { return std::isalnum(uint8_t(letter)); });
        if (!isFine) return refusal("NICKNAME_INVALID");
        if (isSimulatedPlayer(nickname) ||
            house.players.find([&](const Player& other) { return other.nickname == nickname; }))
            return refusal("NICKNAME_ALREADY_EXISTS");
        player.nickname = player.name = nickname;
    }
    // Text that isn't a number becomes avatar 0.
    player.avatar = std::atoi(request.field("avatar_id").c_str());
    return success(nullptr);
}

Reply setOptIn(House& house, Player& player, const Request& request) {
    const std::string email = request.field("email");
    const Player* const owner = house.players.findByEmail(email);
    // An address that already belongs to this player needs no checks and no change, but the
    // rewards below still apply.
    if (!email.empty() && owner != &player) {
        if (email.find('@') == std::string::npos) return refusal("EMAIL_INVALID");
        if (owner)
            return refusal(request.field("offer_definition_id").empty() ? "EMAIL_ALREADY_EXISTS"
                                                                        : "STATUS_EMAIL_IN_USE");
        // Players with a password sign in with their address, so it stays the same.
        if (player.passwordHash.empty()) player.email = email;
    }
    // The erase returns how many offers it removed, so it is both the test and the guard: a
    // repeated request finds no offer and gives no second spin. A player whose address stays the
    // same because of a password gets the spin too.
    if (!email.empty() && player.promotions.offers.erase("emailincentive")) {
        ++player.progress.freeSpins;
        Players::notify(player, {{"type", "WHEEL_SPIN"}, {"customField2", "free_spin.png"}});
    }
    // The exchange sets the flag and returns its old value, so only the first opt-in pays. It must
    // come after the comparison, or a request without the opt-in would use up the reward.
    if (request.field("opt_in") == "1" && !std::exchange(player.hasOptedIn, true)) Players::grant(player, OPT_IN_CHIPS);
    return success(nullptr);
}

Reply stats(Player& player, const Request&) {
    return success({{"most_chips", whole(player.highestBalance)},
                    {"biggest_win", whole(player.biggestWin)},
                    {"wins", player.wins},
                    {"my_badges_count", player.progress.badges.size()}});
}

Reply saveSettings(Player& player, const Request& request) {
    system::error_code error;
    // With an error code, malformed text is reported here instead of being thrown as an exception.
    const json::value settings = json::parse(request.field("settings"), error);
    if (error || !settings.is_object()) return refusal("UNKNOWN");
    // Very large numbers become infinite, which JSON can't express.
    json::parse(serialize(settings), error);
    if (error) return refusal("UNKNOWN");
    player.settings = settings.get_object();
    return success(nullptr);
}

json::value settingsOf(const Player& player) {
    // An empty object counts as never saved, so saving {} brings the defaults back. Saved settings
    // are returned as they are; keys they lack aren't filled in from the defaults.
    if (!player.settings.empty()) return player.settings;
    return {{"play_sounds", "1"},  {"use_four_color_deck", "0"}, {"auto_muck", "0"},
            {"confirm_fold", "1"}, {"auto_post", "1"},           {"hide_achievements", "0"}};
}

}  // namespace

Service customers(House& house) {
    // The returned handlers outlive this call. They therefore hold a copy of the answer function,
    // but only a reference to the house, which must live as long as the service.
    const auto with = [&house](auto answer) {
        return forPlayer(house,
                         [&house, answer](Player& player, const Request& r) { return answer(house, player, r); });
    };
    const auto session = sessionAnd({});
    return {
        {"GET", "/customer/get-balance", session, forPlayer(house, balances)},
        {"GET", "/customer/loyalty-points", session, forPlayer(house, loyalty)},
        {"POST", "/customer/set-avatar", sessionAnd({"avatar_id"}), with(setAvatar)},
        {"POST", "/customer/set-optin", sessionAnd({"opt_in"}), with(setOptIn)},
        {"GET", "/customer/stats", session, forPlayer(house, stats)},
        {"GET", "/games/get-game-settings", session,
         forPlayer(house, [](Player& player, const Request&) { return success(settingsOf(player)); })},
        {"POST", "/games/set-game-settings", sessionAnd({"settings"}), forPlayer(house, saveSettings)},
    };
}

}  // namespace localserver
