/*
 * Runs a slot tournament for one player against simulated opponents whose scores move at random.
 * tick() has the house call it again every second and takes the table from WAITING through RUNNING
 * to OVER; SlotTable accepts bets only while isOpen() is true. Stakes and wins change `credit`,
 * and `entrant` gets the prize at the end. The standings merge the player's score() into
 * `opponents`, which must stay sorted from the highest score down.
 */
#include "localserver/tables/SlotTournamentTable.h"

#include "localserver/House.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

constexpr Chips START_CREDIT = 10'000'00;
constexpr int64_t SECONDS = 300, SECONDS_BEFORE = 10;
/// The shares of the best players in the prize pool, in percent.
constexpr std::array SHARES{50, 30, 20};

// Ranks start at 1; 0 would index outside SHARES, and ranks after the third win nothing. Dividing
// first drops a remainder below 100: a pool of 1050 gives 10 * 50 = 500 for rank 1.
constexpr Chips prizeOf(Chips pool, int rank) {
    return size_t(rank) <= SHARES.size() ? pool / 100 * SHARES[size_t(rank) - 1] : 0;
}

}  // namespace

SlotTournamentTable::SlotTournamentTable(int type, int id, Chips prizePool)
    : SlotTable(type), id(id), prizePool(prizePool), credit(START_CREDIT) {
    for (const std::string_view name : PLAYER_NAMES) opponents.push_back({name, START_CREDIT});
}

void SlotTournamentTable::describe(object& tableInfo) const {
    tableInfo["IsTournament"] = 1;
    tableInfo["TimeLimit"] = SECONDS;
    tableInfo["PrizePoolTotal"] = toJson(prizePool);
    tableInfo["StartCredit"] = toJson(START_CREDIT, currency());
}

/// The tournament may have ended while the player was disconnected.
void SlotTournamentTable::afterShow(Client& client) {
    SlotTable::afterShow(client);
    if (state == State::OVER) sendResult();
}

/// A player who returns needs the time and the standings at once.
void SlotTournamentTable::onSeatChanged(int) {
    // With 0, the next tick of a running tournament sends an update without waiting for the rest
    // of the interval.
    nextUpdate = 0;
    // An emptied seat leaves `entrant` unchanged, so finish() can still pay a player who has gone.
    if (seats[0].player) entrant = seats[0].player;
}

/// Runs every second, also while the player is disconnected: the time isn't stopped.
void SlotTournamentTable::tick() {
    constexpr int64_t UPDATE_SECONDS = 5;
    if (state == State::OVER) return;
    // Scheduled before the other checks, because they return early and would break the chain. Only
    // OVER ends it.
    house->after(1, this, [this] { tick(); });
    if (begin == 0 && !seats[0].isPlaying) return;
    const int64_t now = house->now();
    // A player seated at 1000 starts at 1010, and the tournament ends at 1310.
    if (begin == 0) begin = now + SECONDS_BEFORE;
    const int64_t left = begin + SECONDS - now;
    if (left <= 0) return finish();
    if (state == State::WAITING && now >= begin) start();
    if (state != State::RUNNING || now < nextUpdate) return;
    nextUpdate = now + UPDATE_SECONDS;
    sendToSeat(0, {{"ID", "IPTableTimer"}, {"Text", "Time left"}, {"TimeLeft", left}});
    simulateOpponents();
    sendStandings();
}

void SlotTournamentTable::start() {
    // The state must change before onReady(), because a closed table requests no bets.
    state = State::RUNNING;
    sendToSeat(0, {{"ID", "IPChat"}, {"Text", "The tournament is starting now!"}});
    for (Client* const client : connectedClients())
        if (client->player == seats[0].player) onReady(*client, 0);
}

void SlotTournamentTable::simulateOpponents() {
    std::uniform_int_distribution<Chips> result(-300, 310);
    for (Opponent& opponent : opponents) opponent.score = std::max<Chips>(0, opponent.score + 100 * result(luck));
    // The stable sort keeps opponents with equal scores from swapping places between updates.
    std::ranges::stable_sort(opponents, std::greater(), &Opponent::score);
}

int SlotTournamentTable::rank() const {
    // Only higher scores count, so the player wins ties: 100 against 120, 100 and 100 is rank 2.
    return 1 +
           int(std::ranges::count_if(opponents, [this](const Opponent& opponent) { return opponent.score > score(); }));
}

void SlotTournamentTable::sendStandings() {
    if (!seats[0].player) return;
    const Player& player = *seats[0].player;
    array top;
    const auto add = [&](const std::string& number, std::string_view name, Chips score) {
        const int place = int(top.size()) + 1;
        object row{
            {"TopCustID", number}, {"TopName", name}, {"TopRank", place}, {"TopScore", toJson(score, currency())}};
        // Set only for winners, because the app shows the prize instead of the rank.
        if (const Chips prize = prizeOf(prizePool, place)) row["TopPrizeChips"] = toJson(prize);
        top.push_back(object{{"TopPlayer", std::move(row)}});
    };
    for (const Opponent& opponent : opponents) {
        // The row goes in where its place equals the rank, ahead of opponents with the same score.
        if (int(top.size()) + 1 == rank()) add(std::to_string(player.id), player.name, score());
        add(std::string(opponent.name), opponent.name, opponent.score);
    }
    // No row was inserted above, so the player is last.
    if (top.size() == opponents.size()) add(std::to_string(player.id), player.name, score());
    const object self{{"Player", {{"CustID", player.id}, {"Name", player.name}, {"Rank", rank()}}}};
    sendToSeat(0, {{"ID", "IPTournStatusInfo"},
                   {"TournamentID", id},
                   {"PlayersList", array{self}},
                   {"TopPlayers", std::move(top)}});
}

void SlotTournamentTable::finish() {
    // Set first, because score() holds back the win of a spin still on show only while RUNNING;
    // the final rank needs the full credit.
    state = State::OVER;
    if (entrant) house->payPrize(*entrant, prizeOf(prizePool, rank()));
    if (seats[0].player) sendResult();
}

void SlotTournamentTable::sendResult() {
    sendStandings();
    const Chips prize = prizeOf(prizePool, rank());
    sendToSeat(0, {{"ID", "IPTournPlayerStanding"},
                   {"Final", 1},
                   {"TournamentID", id},
                   {"Rank", rank()},
                   {"Score", toJson(credit, currency())},
                   {"Prize", prize > 0 ? toText(prize) + " chips" : ""}});
}

}  // namespace localserver
