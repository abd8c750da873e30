/*
 * Answers the app's requests about tournaments: lobby lists and details, registration, withdrawal
 * and polling for news. tournaments() ties each path to a function, and the lambdas there add the
 * house and, where needed, the player. Details are looked up among the poker tournaments first and
 * then in house.tournaments, while registration and withdrawal go straight to house.tournaments.
 * Both of these and the polling exist in two forms: the /tournament paths reply with success() or
 * refusal(), those under /external.php with plain() or plainRefusal().
 */
#include "localserver/Tournaments.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/split.hpp>

#include "localserver/Service.h"
#include "localserver/poker/PokerCalendar.h"

namespace localserver {

namespace {

using namespace boost;

// Wraps rows in the envelope that list() and detail() share. `news` goes out as the deltaId, and
// the callers pass the current time for it.
Reply rows(json::array rows, int64_t news, int list = 1) {
    return {.body = serialize(json::value{{"fullId", list}, {"deltaId", news}, {"rows", std::move(rows)}})};
}

// The two fields are alternatives, so joining them yields whichever one was sent. If both were
// filled, their digits would run together: "12" and "34" would give 1234. Text without a leading
// number gives 0.
int tournamentIn(const Request& request) {
    return std::atoi((request.field("tournament_id") + request.field("launch_cfg_id")).c_str());
}

// Serves both the full and the update path, which differ only in the flag taken from the end of
// the path. Poker has its own calendar.
Reply list(House& house, const Request& request) {
    const bool isUpdate = request.path.ends_with("/update");
    if (request.field("category") == "poker") {
        const std::string state = to_upper_copy(request.field("status"));
        return rows(house.poker->list(request.field("startCondition") == "sng", isUpdate, state), house.now());
    }
    // A category other than poker and slots gets an empty list instead of an error.
    return rows(request.field("category") == "slots" ? house.tournaments.list(house.now(), isUpdate) : json::array(),
                house.now());
}

// An id that the poker calendar doesn't know is taken for one of the other tournaments. Those rows
// keep the default list number, whereas poker rows carry the tournament's own listId().
Reply detail(House& house, const Request& request) {
    const int id = tournamentIn(request);
    const PokerTournament* const poker = house.poker->find(id);
    if (!poker) return rows(house.tournaments.players(id, house.now()), house.now());
    json::array players = poker->playerRows();
    // On the update path, every player row is marked as changed, because no difference from an
    // earlier reply is worked out here.
    if (request.path.ends_with("/update"))
        for (json::value& row : players) row.as_object()["status"] = "CHANGED";
    return rows(std::move(players), house.now(), poker->listId());
}

/// Replies with one of the documents for a poker tournament's lobby, without an envelope.
template <class Document>
std::function<Reply(const Request&)> document(House& house, Document (PokerTournament::*create)() const) {
    // The handler keeps a reference to the house, so the house must outlive it. The tournament is
    // looked up again for each request, and an unknown id gets an empty Document.
    return [&house, create](const Request& request) {
        const PokerTournament* const poker = house.poker->find(tournamentIn(request));
        return Reply{.body = serialize(json::value(poker ? (poker->*create)() : Document()))};
    };
}

Reply registerFor(House& house, Player& player, const Request& request) {
    const int id = std::atoi(request.field("launch_cfg_id").c_str());
    // The app can't choose a ticket here, so a suitable one is used automatically.
    const auto [code, token] = house.tournaments.registerPlayer(player, id, request.field("password"), house.now(),
                                                                house.tournaments.ticketFor(player, id));
    // An empty code means success; only then is the token passed on.
    if (code.empty()) return success({{"appSessionTokenId", token}});
    // The re-entry codes are translated for this endpoint. The more specific one must be checked
    // first, since it also starts with the prefix tested below.
    if (code == "TOURNAMENT_RE_ENTRY_FAIL_PLAYER_IN_TOURN") return refusal("CUSTOMER_ALREADY_IN");
    return refusal(code.starts_with("TOURNAMENT_RE_ENTRY") ? "TOURNAMENT_REGISTRATION_CLOSED" : code);
}

Reply withdraw(House& house, Player& player, const Request& request) {
    const int id = std::atoi(request.field("launch_cfg_id").c_str());
    const auto answer = house.tournaments.leave(player, id, house.now());
    return answer.refusal.empty() ? success(nullptr) : refusal(answer.refusal);
}

/// Reports one event per request, or all refunds.
Reply checkInvitations(House& house, Player& player, const Request& request) {
    // std::exchange empties the player's refunds while they are read, so each refund is reported
    // once.
    json::array refunded;
    for (const auto& [id, price] : std::exchange(player.refunds, {}))
        refunded.push_back(json::object{{"tournament_id", id}});
    if (!refunded.empty()) return success({{"refunded", std::move(refunded)}});

    // The tokens arrive as one comma-separated field. The first one with news ends the search, so
    // the tokens behind it aren't looked at during this request.
    std::vector<std::string> tokens;
    algorithm::split(tokens, request.field("tokens"), [](char letter) { return letter == ','; });
    for (const std::string& token : tokens)
        if (json::object news = house.tournaments.call(token, house.now()); !news.empty())
            return success(std::move(news));
    return success(json::object());
}

// ---------------------------------------------------------------- external endpoints

/// These endpoints have no `payload`: the data stands beside `result`.
Reply plain(json::object answer) {
    // Set last, so it replaces any `result` that the answer already had. An empty answer becomes
    // {"result": 1}.
    answer["result"] = 1;
    return {.body = serialize(json::value(std::move(answer)))};
}

// The outer code is the same for every refusal; the actual reason stands in response.error_code.
Reply plainRefusal(std::string_view code) {
    return {.body = serialize(
                json::value{{"result", 0}, {"code", "REQUEST_FAILED"}, {"response", {{"error_code", code}}}})};
}

// The id listed here is the number that registerPlain() accepts as ticket_id.
Reply tickets(House&, Player& player, const Request&) {
    json::array all;
    for (const auto& [number, series] : player.tickets)
        all.push_back(json::object{{"id", number}, {"tourn_config_id", series}});
    return plain({{"tickets", std::move(all)}});
}

// Unlike registerFor(), this takes the ticket that the app names and doesn't look for a suitable
// one. Refusal codes are passed on unchanged.
Reply registerPlain(House& house, Player& player, const Request& request) {
    const auto [code, token] =
        house.tournaments.registerPlayer(player, std::atoi(request.field("id").c_str()), request.field("password"),
                                         house.now(), std::atoi(request.field("ticket_id").c_str()));
    return code.empty() ? plain({{"appSessionTokenId", token}}) : plainRefusal(code);
}

Reply leavePlain(House& house, Player& player, const Request& request) {
    const auto answer = house.tournaments.leave(player, std::atoi(request.field("id").c_str()), house.now());
    return answer.refusal.empty() ? plain({}) : plainRefusal(answer.refusal);
}

// Here each token is a field of its own, repeated under the name "tokens[]". Refunds are not
// reported and stay in player.refunds for checkInvitations().
Reply checkInvitationsPlain(House& house, Player&, const Request& request) {
    const auto [first, last] = request.fields.equal_range("tokens[]");
    for (const auto& [name, token] : std::ranges::subrange(first, last))
        if (json::object news = house.tournaments.call(token, house.now()); !news.empty())
            return plain(std::move(news));
    return plain({});
}

}  // namespace

Service tournaments(House& house) {
    // Both helpers adapt functions of different shapes to a handler that takes just the request.
    // They copy the function but refer to the house, which must therefore live as long as the
    // service.
    const auto with = [&house](auto answer) { return [&house, answer](const Request& r) { return answer(house, r); }; };
    const auto player = [&house](auto answer) {
        return forPlayer(house,
                         [&house, answer](Player& player, const Request& r) { return answer(house, player, r); });
    };
    const std::vector<std::string_view> listFields{"category", "currencyType", "startCondition"},
        detailFields{"type", "start_condition"}, entry{"session_token", "launch_cfg_id", "tournament_type"},
        session{"session_token", "customer_id"}, plainFields{"session_token", "customer_id", "id", "type"};
    return {
        {"GET", "/lobbyapi/lobbydata/tourns/full", listFields, with(list)},
        {"GET", "/lobbyapi/lobbydata/tourns/update", listFields, with(list)},
        {"GET", "/lobbyapi/lobbydata/tourn_detail/full", detailFields, with(detail)},
        {"GET", "/lobbyapi/lobbydata/tourn_detail/update", detailFields, with(detail)},
        {"GET", "/lobbyapi/tourn_launch/info", detailFields, document(house, &PokerTournament::information)},
        {"GET", "/lobbyapi/tourn_launch/stats", detailFields, document(house, &PokerTournament::statistics)},
        {"GET", "/lobbyapi/tourn_launch/prize", detailFields, document(house, &PokerTournament::prizes)},
        {"GET", "/lobbyapi/tourn_launch/blind", detailFields, document(house, &PokerTournament::blinds)},
        {"POST", "/tournament/register", entry, player(registerFor)},
        {"POST", "/tournament/unregister", entry, player(withdraw)},
        {"POST",
         "/tournament/check-invitations",
         {"session_token", "customer_id", "tokens", "launch_cfg_ids"},
         player(checkInvitations)},
        {"POST", "/tournament/get-customer-waitlist", session,
         player([](House& h, Player& p, const Request&) { return success(h.tournaments.entriesOf(p, h.now())); })},
        {"GET", "/external.php/rest/index/get-tournament-tickets", session, player(tickets)},
        {"GET", "/external.php/rest/index/check-invitations", session, player(checkInvitationsPlain)},
        {"POST", "/external.php/rest/index/register", plainFields, player(registerPlain)},
        {"POST", "/external.php/rest/index/unregister", plainFields, player(leavePlain)},
    };
}

}  // namespace localserver
