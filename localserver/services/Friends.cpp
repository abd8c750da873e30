/*
 * Simulates a social network and the gifts that players send to their friends there. A network
 * user is just an index into PLAYER_NAMES; ID and access token are computed from it, so a token is
 * checked by computing the tokens of all users and comparing. The gift handlers take
 * comma-separated network IDs and share the player's gifts map, which holds the day of the last
 * gift for each ID. Giving writes that day, and the list of possible receivers reads it to leave
 * out friends who had a gift today.
 */
#include <boost/algorithm/string/split.hpp>

#include "localserver/Rewarding.h"
#include "localserver/Service.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

namespace {

using namespace boost;

// Index 0 has the ID 1001, index 1 has 1002, and so on.
constexpr int FIRST_ID = 1001, PAGE = 10;

// ---------------------------------------------------------------- the social network

std::string idOf(int person) { return std::to_string(FIRST_ID + person); }
std::string tokenOf(int person) { return networkToken(idOf(person)); }

// The person must be a valid index into PLAYER_NAMES, because it isn't checked here.
json::value describe(const House& house, int person) {
    // Every fifth user has no picture.
    const std::string picture = house.url + "/assets/network/" + std::to_string(person + 1) + ".png";
    // The picture files count from 1, but the index from 0. The silhouettes are the indexes 4, 9,
    // 14 and so on.
    return {{"id", idOf(person)},
            {"name", PLAYER_NAMES[person]},
            {"installed", true},
            {"picture", {{"data", {{"is_silhouette", person % 5 == 4}, {"url", picture}}}}}};
}

Reply loginToNetwork(const House& house) {
    // A negative index stands for no network user, and the reply then has no token.
    if (house.networkPlayer < 0) return json(json::object());
    return json({{"access_token", tokenOf(house.networkPlayer)}});
}

/// All users are friends with each other. The list is returned in pages.
Reply friendsOf(const House& house, const Request& request) {
    // The user who asks is recognized by the token and left out. A token that fits nobody
    // therefore gets the full list.
    json::array all, page;
    for (int person = 0; person < int(PLAYER_NAMES.size()); ++person)
        if (tokenOf(person) != request.field("access_token")) all.push_back(describe(house, person));

    const std::string after = request.field("after"), before = request.field("before");
    // Cursors are positions in the full list, sent as text. Clamping turns malformed or negative
    // ones into 0 and ones that are too large into the end of the list, so the loop below stays
    // within the array.
    const auto placeIn = [&](const std::string& text) {
        return std::clamp(std::atoi(text.c_str()), 0, int(all.size()));
    };
    // With 25 friends, after=20 gives the rows 20 to 24, and before=20 gives 10 to 19. If both are
    // sent, after wins. A small cursor such as before=5 still gives a full page from 0, so it can
    // overlap the page that the user came from.
    const int first = !after.empty() ? placeIn(after) : !before.empty() ? std::max(0, placeIn(before) - PAGE) : 0;
    const int last = std::min(int(all.size()), first + PAGE);
    for (int i = first; i < last; ++i) page.push_back(all[i]);
    // The after cursor is one past the last row, so sending it back continues without a gap or a
    // repeated row.
    json::object paging{{"cursors", {{"before", std::to_string(first)}, {"after", std::to_string(last)}}}};
    if (first > 0) paging["previous"] = "yes";
    if (last < int(all.size())) paging["next"] = "yes";
    return json({{"data", page}, {"paging", paging}});
}

// ---------------------------------------------------------------- gifts to friends

std::vector<std::string> idsIn(const std::string& text) {
    std::vector<std::string> ids;
    split(ids, text, [](char letter) { return letter == ','; });
    // Splitting an empty text gives one empty string, and doubled commas give more. Without this
    // step they would count as IDs.
    std::erase(ids, "");
    return ids;
}

/// Returns the friends who also play this game (three of four) and haven't received chips from the player today.
Reply giftable(House& house, Player& player, const Request& request) {
    json::array found;
    for (const std::string& id : idsIn(request.field("uids"))) {
        const int number = std::atoi(id.c_str());
        // Using find instead of the index operator keeps a mere look at the list from adding
        // entries to the map.
        const auto gift = player.gifts.find(id);
        const bool hadSome = gift != player.gifts.end() && gift->second == house.localTime() / House::DAY;
        // An ID that is a multiple of four, such as 1004, counts as a friend without the game.
        // Text that isn't a number becomes 0 and is left out the same way. The ID 1001 gets the
        // customer ID 10010.
        if (number % 4 && !hadSome) found.push_back({{"uid", id}, {"customer_id", int64_t(number) * 10}});
    }
    return success({{"app_friends", found}});
}

Reply give(House& house, Player& player, const Request& request) {
    if (player.nickname.empty()) return refusal("SENDER_NICKNAME_NOT_DEFINED");
    for (const std::string& id : idsIn(request.field("friends"))) {
        const int64_t today = house.localTime() / House::DAY;
        // The exchange notes today's gift and returns the day of the previous one. An ID that
        // occurs twice in a request, or again later the same day, is therefore skipped.
        if (std::exchange(player.gifts[id], today) == today) continue;
        // Many network users have no matching player. The gift is still noted for the day, and the
        // request still succeeds.
        if (Player* const receiver = house.players.find([&](const Player& other) { return other.networkId == id; }))
            receiveGift(*receiver, player.name);
    }
    return success(nullptr);
}

}  // namespace

Service friends(House& house) {
    const auto with = [&house](auto answer) {
        return forPlayer(house,
                         [&house, answer](Player& player, const Request& r) { return answer(house, player, r); });
    };
    const auto listFriends = [&house](const Request& request) { return friendsOf(house, request); };
    return {
        {"GET", "/network/login", {"client_id"}, [&house](const Request&) { return loginToNetwork(house); }},
        {"GET",
         "/network/me",
         {"access_token"},
         [&house](const Request& request) {
             for (int person = 0; person < int(PLAYER_NAMES.size()); ++person)
                 if (tokenOf(person) == request.field("access_token")) return json(describe(house, person));
             // No user has this token.
             return Reply{401};
         }},
        {"GET", "/network/me/friends", {"access_token"}, listFriends},
        {"GET", "/network/me/invitable_friends", {"access_token"}, listFriends},
        {"GET",
         "/network/apprequests",
         {"access_token", "message", "title", "to"},
         [&house](const Request& request) {
             if (house.networkPlayer < 0) return json(json::object());
             return json({{"request", "1"}, {"to", request.field("to")}});
         }},
        {"POST", "/lobby/giftfriends-reduce-friends", sessionAnd({"external_system"}), with(giftable)},
        {"POST", "/facebook/gift-friends", sessionAnd({"clientapp", "friends"}), with(give)},
        {"POST", "/facebook/share", sessionAnd({"clientapp", "fb_uid", "fb_token", "share_type"}),
         forPlayer(house,
                   [](Player&, const Request& request) {
                       // The claimed user ID is accepted only with the token that belongs to it,
                       // which is computed again here. Sharing changes nothing for the player.
                       const bool isProven = request.field("fb_token") == networkToken(request.field("fb_uid"));
                       return isProven ? success(nullptr) : refusal("UNKNOWN");
                   })},
        {"GET",
         "/invite",
         {"customer_id", "session_token"},
         [](const Request&) {
             return Reply{.body = "<h1>Invite friends</h1><p>This page is simulated: it can't invite anybody.",
                          .type = "text/html"};
         }},
    };
}

}  // namespace localserver
