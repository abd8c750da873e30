/*
 * Serves the lists that an app needs for its setup: settings, avatars and loyalty tiers. They are
 * built anew for each request, so the settings follow changes in the house. The other two lists
 * depend on constants and the table of games alone.
 */
#include "localserver/Games.h"
#include "localserver/Loyalty.h"
#include "localserver/Rewarding.h"
#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

constexpr int AVATARS = 98;

json::array settings(const House& house) {
    // All values are texts, even the numbers. The bonus is stored in hundredths of a chip, so
    // 1000000 would be shown as "10000".
    const std::pair<std::string_view, std::string> values[] = {
        {"WEBSITE_URL", house.url},
        {"FACEBOOK_INVITE_URL", house.url + "/invite"},
        {"FEATURE_INVITEFACEBOOK_CHIPREWARD", "10,000"},
        {"FEATURE_INVITEFACEBOOK_MAX_INVITES", "50"},
        {"FEATURE_FACEBOOK_CONNECT_INCENTIVE_CHIPS", std::to_string(NETWORK_BONUS / 100)},
        {"FEATURE_FTU_OPTIN_NUMCHIPS", "5000"},
        {"MAX_POKER_GAMES", "150"},
    };
    json::array rows;
    for (const auto& [name, value] : values) rows.push_back({{"name", name}, {"value", value}});
    // Without a value in the house, the row is missing altogether, which differs from sending
    // "false".
    if (house.googlePlay) rows.push_back({{"name", "ENABLE_GOOGLE_PLAY_PURCHASES"}, {"value", *house.googlePlay}});
    return rows;
}

json::array avatars() {
    json::array rows;
    for (int number = 1; number <= AVATARS; ++number) {
        const std::string id = std::to_string(number);
        rows.push_back({{"id", id}, {"urlLarge", id + ".png"}, {"name", "Avatar " + id}});
    }
    return rows;
}

json::array loyaltyTiers() {
    json::array rows;
    for (int level = 1; level <= LEVELS; ++level) {
        json::object row{{"tierOrder", level}, {"pointsRequired", pointsFor(level)}};
        // Finds the first game with exactly this level. A level without a game still gets its row,
        // but no game type or picture.
        const auto game = std::ranges::find(GAMES, level, &Game::level);
        if (game != GAMES.end()) {
            row["gameTypeId"] = game->type;
            row["imageName"] = game->picture;
        }
        rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace

Service configuration(House& house) {
    return {
        {"GET",
         "/configuration/get-config-data",
         {"skin_code", "clientapp"},
         [&house](const Request&) { return success(settings(house)); }},
        {"GET", "/configuration/get-avatars", {"skin_code"}, [](const Request&) { return success(avatars()); }},
        {"GET",
         "/configuration/get-loyalty-tiers",
         {"skin_code"},
         [](const Request&) { return success(loyaltyTiers()); }},
    };
}

}  // namespace localserver
