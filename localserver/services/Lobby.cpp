/*
 * Builds the content of the lobby, shows the jackpots and hands out a periodic bonus. The lobby is
 * a tree of JSON nodes made from the static game lists, filtered by what the house can open; a
 * session is optional and only adds recommendations at the end. For the bonus, the app first reads
 * the current bonus ID and the remaining seconds, then sends that ID back to collect. Both steps
 * rely on bonusId and bonusDue in the player, which change only when a bonus is granted.
 */
#include "localserver/Games.h"
#include "localserver/Loyalty.h"
#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

// This is 2,500 chips, in hundredths.
constexpr Chips BONUS = 2'500'00;
// Four hours in seconds, the unit of the house's clock.
constexpr int64_t BONUS_INTERVAL = 4 * 60 * 60;

/// Games that players choose from a list of tables.
constexpr std::pair<const char*, const char*> LISTS[] = {{"Slot Tournaments", "slot_tournaments"},
                                                         {"Hold'em Poker", "poker_games"},
                                                         {"Sit & Go", "poker_sng"},
                                                         {"Hold'em Poker Tournaments", "poker_tournaments"}};

json::object button(const Game& game) {
    return {{"type", "game"},        {"name", game.name},         {"gameTypeId", game.type},
            {"vendor", game.vendor}, {"assetpath", game.picture}, {"unlock_level", game.level},
            {"minBet", game.minBet}, {"maxBet", game.maxBet}};
}

json::object lastPlayed(const Player& player) {
    json::array games;
    // The list holds bare type numbers, so a type that no game has any more is skipped instead of
    // breaking the carousel.
    for (const int type : player.lastPlayed)
        if (const Game* game = findGame(type)) {
            json::object entry = button(*game);
            entry["type_modifier"] = "last_played";
            games.push_back(std::move(entry));
        }
    return {{"type", "carousel"},
            {"name", "Last Played"},
            {"assetpath", "carousels/last_played.png"},
            {"children", std::move(games)}};
}

/// Adds the last played games, or the most popular one for a new player, and the next one that the player can unlock.
/// After the first game, the other buttons must not move, because the player could be about to tap one.
void recommend(json::array& line, const House& house, const Player& player) {
    // Takes the first fitting entry, so the order of GAMES decides which game is recommended, not
    // the lowest level. Games without a category are passed over, since the lobby shows them as
    // buttons of their own.
    const auto add = [&](const char* badge, int min) {
        const auto game = std::ranges::find_if(GAMES, [&](const Game& one) {
            return !one.category.empty() && one.level >= min && house.tables.canOpen(one.type);
        });
        // Nothing is added if no game fits, for example when the player's level is already as high
        // as that of every game.
        if (game == GAMES.end()) return;
        line.push_back(button(*game));
        line.back().as_object()["type_modifier"] = badge;
    };
    // The carousel takes the very place of the popular game, so the buttons around it keep their
    // positions.
    if (player.lastPlayed.empty())
        add("most_popular", 1);
    else
        line.push_back(lastPlayed(player));
    // A player of level 7 asks for games from level 8 on, which are those still locked.
    add("next_to_unlock", levelFor(player.loyaltyPoints) + 1);
}

/// The content of the lobby: categories, lists of tables, games without a category, and recommendations.
json::value tree(House& house, const Request& request) {
    json::array line;
    // The session isn't required here: without a matching player this is null, and the
    // recommendations are left out.
    const Player* const player = house.players.findBySession(request.field("session_token"));
    for (const Category& category : CATEGORIES) {
        json::array games;
        for (const Game& game : GAMES)
            if (game.category == category.name && house.tables.canOpen(game.type)) games.push_back(button(game));
        // A category without a game that can be opened is left out, so there are no empty
        // carousels.
        if (!games.empty())
            line.push_back({{"type", "carousel"},
                            {"name", category.name},
                            {"assetpath", category.picture},
                            {"children", std::move(games)}});
    }
    for (const auto& [name, list] : LISTS)
        line.push_back({{"type", "lobby"},
                        {"name", name},
                        {"lobbytype", list},
                        {"assetpath", "carousels/" + std::string(list) + ".png"}});
    for (const Game& game : GAMES)
        if (game.category.empty()) line.push_back(button(game));
    // Recommendations come last because they depend on the player; everything before them keeps
    // its place whatever the player does.
    if (player) recommend(line, house, *player);
    return {{"type", "carousel"}, {"name", "root"}, {"children", std::move(line)}};
}

Reply jackpots(const House& house) {
    constexpr int PLAY_CHIPS = 1;
    json::array list;
    // The IDs count from 1 in the order of the house's jackpots. The amounts lose their
    // hundredths: 123456 is shown as 1234.00. The date of the last win is null until there is one.
    for (const Jackpot& jackpot : house.jackpots)
        list.push_back({{"jackpotId", list.size() + 1},
                        {"amt", std::to_string(jackpot.amount / 100) + ".00"},
                        {"chipType", PLAY_CHIPS},
                        {"dateWon", jackpot.won ? json::value(jackpot.won) : nullptr},
                        {"dateStarted", jackpot.started},
                        {"winAmt", jackpot.winAmount / 100},
                        {"customerNameWon", jackpot.winner}});
    return success({{"jackpotList", list}});
}

Reply nextBonus(House& house, Player& player) {
    // A bonus that is overdue would give a negative number, so the app gets 0 instead.
    return success({{"seconds_remaining", std::max<int64_t>(0, player.bonusDue - house.now())},
                    {"periodic_bonus_id", std::to_string(player.bonusId)}});
}

/// Each bonus is granted only once, even if the app repeats the request.
Reply grantBonus(House& house, Player& player, const Request& request) {
    // Both the ID and the time must fit. Since the ID goes up with each grant, a repeated request
    // for bonus 7 meets the ID 8 and is refused.
    if (request.field("periodic_bonus_id") != std::to_string(player.bonusId) || player.bonusDue > house.now())
        return refusal("BONUS_NOT_DUE");
    ++player.bonusId;
    // The interval starts when the bonus is collected, not when it was due, so missed bonuses
    // don't pile up.
    player.bonusDue = house.now() + BONUS_INTERVAL;
    Players::grant(player, BONUS);
    return success({{"amount", {{"amount", {{"number", BONUS / 100}}}}}});
}

}  // namespace

Service lobby(House& house) {
    const auto with = [&house](auto answer) {
        return forPlayer(house,
                         [&house, answer](Player& player, const Request& r) { return answer(house, player, r); });
    };
    const std::vector<std::string_view> session{"session_token", "customer_id", "skin_code"};
    return {
        {"GET",
         "/configuration/time",
         {},
         [&house](const Request&) {
             const std::time_t now = house.now();
             char text[32];
             // The text is in UTC, such as "Jan 05, 03:07 PM", and fits the buffer easily. The
             // number next to it is the same moment.
             std::strftime(text, sizeof text, "%b %d, %I:%M %p", std::gmtime(&now));
             return success({{"str", text}, {"ts", now}});
         }},
        {"GET",
         "/lobby/main",
         {"environment", "skin_code"},
         [&house](const Request& request) { return success(tree(house, request)); }},
        {"GET", "/lobby/get-jackpot", {"skin_code"}, [&house](const Request&) { return jackpots(house); }},
        {"GET", "/lobby/next-periodic-bonus", session,
         with([](House& h, Player& player, const Request&) { return nextBonus(h, player); })},
        {"POST",
         "/lobby/grant-periodic-bonus",
         {"session_token", "customer_id", "skin_code", "periodic_bonus_id"},
         with(grantBonus)},
    };
}

}  // namespace localserver
