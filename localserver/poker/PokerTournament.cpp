/*
 * Drives one tournament through a single stage variable, from waiting to playing and then over, or
 * straight from waiting to cancelled. While it waits, update() adds simulated players and starts
 * or cancels it; refusal() must be asked before enter(), which checks nothing itself. After each
 * hand, settle() eliminates players without chips, pays them and evens out the tables. Ranks,
 * prizes and lobby data aren't stored but computed on demand from the entries and the stacks at
 * the tables. The house owns the tables, while the tournament keeps plain pointers to those in
 * play.
 */
#include "localserver/poker/PokerTournament.h"

#include "localserver/Games.h"
#include "localserver/poker/MessageFields.h"
#include "localserver/poker/TournamentTable.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

/// In seconds.
constexpr int64_t OPENS_BEFORE = 2400, MAX_START_DELAY = 300, BOT_INTERVAL = 15, CONNECT_SECONDS = 30, START_DELAY = 3;
// Added to the id of a sit-and-go to get its number in table messages, so a sit-and-go with id 7
// plays as 100007.
constexpr int RUNNING = 100'000;
constexpr int MAX_REBUYS = 3;
// In whole chips. Gives freerolls a prize pool, as their entries pay nothing into it.
constexpr int64_t MIN_PRIZE_POOL = 5'000;

/// In whole chips.
struct Level {
    int small, big, ante;
};

// One row per level, indexed by level(). The last row stays in force for the rest of the
// tournament, however long it takes.
constexpr std::array BLINDS = std::to_array<Level>({
    {25, 50, 0},
    {50, 100, 0},
    {75, 150, 0},
    {100, 200, 25},
    {150, 300, 25},
    {200, 400, 50},
    {300, 600, 75},
    {500, 1'000, 100},
    {800, 1'600, 200},
    {1'200, 2'400, 300},
    {2'000, 4'000, 500},
    {4'000, 8'000, 1'000},
});

object levelRow(const Level& level, int seconds) {
    return {{"small_blind", level.small}, {"big_blind", level.big}, {"ante", level.ante}, {"blind_duration", seconds}};
}

/// "1,000 + 100": the buy-in and the fee.
std::string buyInText(const TournamentFormat& format) {
    // Formats store whole chips, but Chips amounts are in hundredths, hence the factor of 100 here
    // and elsewhere.
    if (format.buyIn == 0) return "freeroll";
    return toText(100 * Chips(format.buyIn)) + " + " + toText(100 * Chips(format.fee));
}

}  // namespace

PokerTournament::PokerTournament(House& house, int id, const TournamentFormat& format, int64_t start)
    : format(format), id(id), number(format.isSitAndGo ? id + RUNNING : id), house(house), start(start) {}

// ---------------------------------------------------------------- registration

std::string_view PokerTournament::state() const {
    // Once the tournament has left the waiting stage, the clock no longer matters: cancelled and
    // finished ones both report COMPLETED. A sit-and-go is open from the beginning, a scheduled
    // one from 2400 seconds before its start.
    if (stage == Stage::PLAYING) return "PLAYING";
    if (stage != Stage::WAITING) return "COMPLETED";
    return format.isSitAndGo || house.now() >= start - OPENS_BEFORE ? "OPEN_REG" : "ANNOUNCED";
}

// Searches backwards because a re-entry appends another entrant instead of reusing the old one.
// The pointer is valid only until entrants are added or removed.
const PokerTournament::Entrant* PokerTournament::find(const Player& player) const {
    const auto entrant =
        std::find_if(entrants.rbegin(), entrants.rend(), [&](const Entrant& one) { return one.player == &player; });
    return entrant == entrants.rend() ? nullptr : &*entrant;
}

std::string_view PokerTournament::refusal(const Player& player) const {
    constexpr std::string_view CLOSED = "TOURNAMENT_REGISTRATION_CLOSED";
    const Entrant* const earlier = find(player);
    // Before the start, only the state and the number of places count. The same line rejects
    // tournaments that are over or cancelled, because they aren't open.
    if (!isPlaying()) return isOpen() && int(entrants.size()) < format.players ? "" : CLOSED;
    if (!earlier) return isLate() ? "" : CLOSED;
    // An elimination order of 0 means that the player's latest entry is still in play.
    if (!earlier->eliminationOrder) return "TOURNAMENT_RE_ENTRY_FAIL_PLAYER_IN_TOURN";
    if (!isLate()) return "TOURNAMENT_RE_ENTRY_FAIL_REENTRY_CLOSED";
    // Counts all entries of the player, including the first. With two entries allowed, a player
    // who was eliminated once has a count of 1 and may return; after the second elimination, the
    // count is 2 and the answer is no.
    const bool isLast = std::ranges::count(entrants, &player, &Entrant::player) >= format.entries;
    return isLast ? "TOURNAMENT_RE_ENTRY_FAIL_EXCEEDED_NUM_ENTRIES" : "";
}

// Adds an entry without checking or charging anything. During play, it also needs a free seat,
// which is one of the conditions of isLate(). The entrant is added and seated before the standings
// go out, so that they already include the newcomer.
void PokerTournament::enter(Player& player) {
    entrants.push_back({&player});
    if (isPlaying()) {
        TournamentTable& table = **std::ranges::min_element(tables, {}, &TournamentTable::playerCount);
        table.seatPlayer(table.freeSeats().front(), player, 100 * Chips(format.startingChips));
        table.wakeUp();
        for (TournamentTable* const each : tables) each->sendToAll(standings());
    }
    // The entry that fills a sit-and-go starts it at once, within this call. Callers must expect
    // the stage to change.
    if (format.isSitAndGo && int(entrants.size()) == format.players) begin();
}

// Removes every entry of the player. The counter changes listId(), which makes apps reload the
// player list.
void PokerTournament::withdraw(const Player& player) {
    std::erase_if(entrants, [&](const Entrant& one) { return one.player == &player; });
    ++withdrawals;
}

/// Registers simulated players one by one. Leaves two places for real players. A sit-and-go leaves one until a real
/// player has registered, so it never starts without one.
void PokerTournament::registerBots() {
    // How long registration has been open, in seconds. For a sit-and-go, `start` is the moment
    // from which this is counted.
    const int64_t open = house.now() - (format.isSitAndGo ? start : start - OPENS_BEFORE);
    // Every simulated player is an entrant too, so a surplus of entrants means that a real player
    // has registered.
    const bool hasPlayers = entrants.size() > bots.size();
    const int max = format.isSitAndGo ? format.players - !hasPlayers : format.players - 2;
    // A sit-and-go gets one simulated player every 15 seconds. A scheduled tournament fills evenly
    // until its start: with 50 places, `max` is 48, so 24 are wanted after 1200 of the 2400
    // seconds.
    const int64_t wanted = format.isSitAndGo ? open / BOT_INTERVAL : max * open / OPENS_BEFORE;
    // The stage is checked each time because enter() starts a sit-and-go when it takes the last
    // place.
    while (stage == Stage::WAITING && int(bots.size()) < wanted && int(entrants.size()) < max) {
        Player& player = addBot(bots, chance);
        // Pays for exactly three purchases during play, whether rebuys or an add-on.
        player.balance = 100 * Chips(format.buyIn) * MAX_REBUYS;
        enter(player);
    }
}

void PokerTournament::update() {
    if (stage == Stage::WAITING && state() == "OPEN_REG") registerBots();
    // A scheduled tournament needs two entrants, and the start must be less than 300 seconds ago.
    // Otherwise it is cancelled, even if enough players have registered.
    if (stage == Stage::WAITING && !format.isSitAndGo && house.now() >= start) {
        if (entrants.size() >= 2 && house.now() < start + MAX_START_DELAY) return begin();
        stage = Stage::CANCELLED;
        ended = house.now();
    }
    // Before the first hand, wait a while until all players' apps have connected.
    if (stage != Stage::PLAYING || hasDealt) return;
    const bool isComplete = std::ranges::all_of(tables, &TournamentTable::isComplete);
    // After 30 seconds, play starts without those who are still missing.
    if (!isComplete && house.now() < began + CONNECT_SECONDS) return;
    // Set before the tables are scheduled, so that later updates return early and no table is
    // started twice.
    hasDealt = true;
    // Give the last player time to read that the tournament is about to start.
    for (TournamentTable* const table : tables) house.after(START_DELAY, table, [table] { table->start(); });
}

// Seats everyone but deals nothing; update() starts the tables later. The blind clock already runs
// from here, so the wait for apps to connect is part of the first level.
void PokerTournament::begin() {
    stage = Stage::PLAYING;
    began = house.now();
    std::vector<Player*> players;
    for (const Entrant& entrant : entrants) players.push_back(entrant.player);
    std::ranges::shuffle(players, chance);
    // Rounds up to use as few tables as possible: 14 players need (14 + 5) / 6 = 3 tables.
    const size_t count = (players.size() + SEATS - 1) / SEATS;
    for (size_t i = 0; i < count; ++i) {
        auto table = std::make_unique<TournamentTable>(*this);
        // The pointer must be taken before the next line moves the ownership to the house.
        tables.push_back(table.get());
        house.tables.open(std::move(table), HOLDEM);
    }
    // Deals out the players in turn, so table sizes differ by at most one. With 14 players and 3
    // tables, player 7 gets seat 2 at table 1, and the tables get 5, 5 and 4 players.
    for (size_t i = 0; i < players.size(); ++i)
        tables[i % count]->seatPlayer(int(i / count), *players[i], 100 * Chips(format.startingChips));
}

// ---------------------------------------------------------------- running tournament

const Bot* PokerTournament::bot(const Player* player) const {
    // Compares addresses, not ids. This works because `bots` is a list, whose elements stay in
    // place when more are added. Real players yield null.
    const auto one = std::ranges::find_if(bots, [&](const Bot& bot) { return &bot.player == player; });
    return one == bots.end() ? nullptr : &*one;
}

// Late registration ends before hand-for-hand play can begin: with three paid places, at least
// five players must be left. It also needs a free seat somewhere, as enter() opens no new table.
bool PokerTournament::isLate() const {
    const auto hasSeat = [](const TournamentTable* table) { return !table->freeSeats().empty(); };
    return isPlaying() && level() < format.lateLevels && playersLeft() > int(format.shares.size()) + 1 &&
           std::ranges::any_of(tables, hasSeat);
}

// Derived from the clock alone, so no timer has to advance it. With levels of 180 seconds, 400
// seconds after the start give 400 / 180 = 2, which is the row 75/150. The result is limited to
// the last row.
int PokerTournament::level() const {
    if (stage == Stage::WAITING) return 0;
    return int(std::clamp<int64_t>((house.now() - began) / format.levelSeconds, 0, int64_t(BLINDS.size()) - 1));
}

// Ranges from 1 to the full length of a level, which is the value exactly at a change of level. It
// goes on counting down in the last level, although the blinds no longer rise.
int64_t PokerTournament::secondsToNextLevel() const {
    return format.levelSeconds - (house.now() - began) % format.levelSeconds;
}

Stakes PokerTournament::stakes() const {
    const auto [small, big, ante] = BLINDS[size_t(level())];
    return {100 * Chips(small), 100 * Chips(big), 100 * Chips(ante)};
}

int PokerTournament::tableOf(const Player& player) const {
    for (const TournamentTable* const table : tables)
        if (table->seatFor(player) >= 0) return table->id();
    return 0;
}

// Before the start, everyone has the starting chips and therefore shares rank 1. An eliminated
// entry must return 0 before the tables are searched; otherwise the earlier entry of a player who
// came back would show the stack of the new one.
Chips PokerTournament::chipsOf(const Entrant& entrant) const {
    if (stage == Stage::WAITING) return 100 * Chips(format.startingChips);
    if (entrant.eliminationOrder) return 0;
    for (const TournamentTable* const table : tables)
        if (const int seat = table->seatFor(*entrant.player); seat >= 0) return table->stackOf(seat);
    return 0;
}

int PokerTournament::rankOf(const Entrant& entrant) const {
    // Counts from the bottom: of 10 entries, the first one eliminated is ranked 10th and the last
    // one 1st. A later entry moves those already eliminated down by one.
    if (entrant.eliminationOrder) return int(entrants.size()) - entrant.eliminationOrder + 1;
    const Chips chips = chipsOf(entrant);
    return 1 + int(std::ranges::count_if(entrants, [&](const Entrant& other) { return chipsOf(other) > chips; }));
}

std::vector<const PokerTournament::Entrant*> PokerTournament::ranking() const {
    std::vector<const Entrant*> all;
    for (const Entrant& entrant : entrants) all.push_back(&entrant);
    // A stable sort keeps entrants with the same rank in the order of registration. The returned
    // pointers refer to `entrants` and mustn't outlive a change to it.
    std::ranges::stable_sort(all, {}, [this](const Entrant* entrant) { return rankOf(*entrant); });
    return all;
}

object PokerTournament::standings() const {
    array players;
    for (const Entrant* const entrant : ranking())
        if (!entrant->eliminationOrder)
            players.push_back(
                item("Player",
                     {{"Name", entrant->player->name}, {"Rank", rankOf(*entrant)}, {"CustID", entrant->player->id}}));
    return {{"ID", "IPTournStatusInfo"},
            {"TournamentID", number},
            {"NumPlayerLefts", playersLeft()},
            {"PlayersList", std::move(players)}};
}

void PokerTournament::settle(TournamentTable& table) {
    if (stage != Stage::PLAYING) return;
    // Collects the seats first, because the order of elimination depends on all of them and
    // eliminating empties seats. A player who gets a rebuy offer stays seated for now.
    std::vector<int> broke;
    for (int seat = 0; seat < SEATS; ++seat)
        if (table.playerIn(seat) && table.stackOf(seat) == 0 && !table.offerRebuy(seat)) broke.push_back(seat);
    // If several players are eliminated in one hand, the one who had fewer chips is ranked lower.
    std::ranges::sort(broke, {}, [&](int seat) { return table.stakeOf(seat); });
    // Each call ranks its player one place better than the one before. It may also end the
    // tournament, so the stage is checked again before balancing.
    for (const int seat : broke) eliminate(table, seat);
    // Move players only after this table's add-on break. Otherwise they could miss theirs.
    if (stage == Stage::PLAYING && !table.isAddOnBreakDue()) balance(table);
}

// Applies with exactly one player more than there are prizes and at least two tables, since a
// single table has nobody to wait for.
void PokerTournament::updateHandForHand() {
    const bool isClose = isPlaying() && tables.size() > 1 && playersLeft() == int(format.shares.size()) + 1;
    // A filled `handsBefore` means that hand-for-hand play is on. The function goes on only if
    // this has to change, so each announcement is made once per change.
    if (isClose != handsBefore.empty()) return;
    handsBefore.clear();
    for (TournamentTable* const each : tables) {
        if (isClose) handsBefore[each] = each->handsPlayed();
        each->announce(isClose ? "We are now dealing hand for hand." : "We are no longer dealing hand for hand.");
    }
}

// Compares hands played since hand-for-hand play began, not totals. If two tables had played 40
// and 52 hands and now have 41 and 52, the first must wait until the second has finished one more.
// The lookup finds every table because tables are added only in begin().
bool PokerTournament::mayDeal(const TournamentTable& table) const {
    const auto played = [this](const TournamentTable* one) { return one->handsPlayed() - handsBefore.at(one); };
    return !handsBefore.contains(&table) ||
           std::ranges::none_of(tables, [&](const TournamentTable* other) { return played(other) < played(&table); });
}

// When one player is left, the winner goes through award() as well and gets rank 1 and the first
// prize. Only then is the tournament over, and `ended` starts the time after which lists drop it.
void PokerTournament::eliminate(TournamentTable& table, int seat) {
    award(table, seat);
    for (TournamentTable* const each : tables) each->sendToAll(standings());
    if (playersLeft() > 1) return;
    for (TournamentTable* const each : tables)
        for (int last = 0; last < SEATS; ++last)
            if (each->playerIn(last)) award(*each, last);
    stage = Stage::OVER;
    ended = house.now();
}

void PokerTournament::award(TournamentTable& table, int seat) {
    Player& player = *table.playerIn(seat);
    Entrant& entrant = *find(player);
    // The player still counts as left here, so the first of 10 entries to go gets 10 - 10 + 1 = 1,
    // and the winner gets 10 - 1 + 1 = 10. This must be set before rankOf() is called, which
    // otherwise would rank by chips.
    entrant.eliminationOrder = int(entrants.size()) - playersLeft() + 1;
    const int rank = rankOf(entrant);
    // Building this message also pays the prize. It must be sent before the seat is vacated,
    // because it is addressed to the seat.
    table.sendTo(seat, {{"ID", "IPTournPlayerStanding"},
                        {"Final", true},
                        {"TournamentID", number},
                        {"CustID", player.id},
                        {"Rank", rank},
                        {"Prize", payPrize(player, rank)}});
    table.announce(player.name + " finishes #" + std::to_string(rank) + ".");
    table.vacate(seat);
}

// An empty text means no prize. If the format awards tickets, the amount only decides whether
// there is a prize: each winner gets one ticket and no chips.
std::string PokerTournament::payPrize(Player& player, int rank) const {
    const Chips prize = 100 * prizeFor(rank);
    if (prize == 0) return "";
    if (const TournamentFormat* const ticketTournament = ticketTournamentOf(format)) {
        Players::grantTicket(player, ticketTournament->series);
        // The app doesn't mention tickets when the player registers.
        return "a ticket that pays your next entry to the " + std::string(ticketTournament->name);
    }
    house.payPrize(player, prize);
    return toText(prize) + " chips";
}

/// Moves players from this table to smaller ones, or all of them if the table is no longer needed.
void PokerTournament::balance(TournamentTable& table) {
    const auto count = [](const TournamentTable* one) { return SEATS - int(one->freeSeats().size()); };
    // Forgets other tables that have become empty. This table stays in the list even if it is
    // emptied below, until another table is balanced.
    std::erase_if(tables, [&](const TournamentTable* one) { return one != &table && count(one) == 0; });
    // Whether the other tables lack the seats for everybody. With three tables, 13 players need
    // all of them, but 12 fit at two. Moving players doesn't change the total, so one check is
    // enough.
    const bool isNeeded = playersLeft() > SEATS * (int(tables.size()) - 1);
    while (tables.size() > 1) {
        // This table counts as 7, more than any table can hold, so it is never chosen as its own
        // target.
        const auto smallest = *std::ranges::min_element(
            tables, {}, [&](const TournamentTable* one) { return one == &table ? SEATS + 1 : count(one); });
        // A table that is needed gives players away only while it has at least two more than the
        // smallest: 5 and 3 become 4 and 4, but 5 and 4 stay. Without this margin, players would
        // move back and forth. A table that isn't needed goes on until it is empty.
        if (count(&table) == 0 || (isNeeded && count(&table) < count(smallest) + 2)) return;
        int seat = 0;
        while (!table.playerIn(seat)) ++seat;
        table.movePlayer(seat, *smallest);
    }
}

// ---------------------------------------------------------------- rebuys and add-ons

int PokerTournament::rebuysLeft(const Player& player) const {
    // Looks at the latest entry only, so a player who re-enters has three rebuys again. Outside
    // the rebuy levels, the result is 0.
    const Entrant* const entrant = find(player);
    return isRebuyTime() && entrant ? MAX_REBUYS - entrant->rebuys : 0;
}

bool PokerTournament::hasAddOn(const Player& player) const {
    const Entrant* const entrant = find(player);
    return entrant && entrant->hasAddOn;
}

// Each rebuy and the add-on cost one buy-in without a fee: two rebuys and an add-on at 1,000 make
// 3,000 chips. Only the latest entry counts.
Chips PokerTournament::paidForRebuys(const Player& player) const {
    const Entrant* const entrant = find(player);
    return entrant ? 100 * Chips(format.buyIn) * (entrant->rebuys + entrant->hasAddOn) : 0;
}

// Handles the payment and the record, not the stack at the table. The player must have an entry.
void PokerTournament::sellChips(Player& player, bool isAddOn) {
    player.balance -= 100 * Chips(format.buyIn);
    Entrant& entrant = *find(player);
    if (isAddOn)
        entrant.hasAddOn = true;
    else
        ++entrant.rebuys;
}

// ---------------------------------------------------------------- data for the lobby

int64_t PokerTournament::prizePool() const {
    // Counts buy-ins, not chips; fees don't go into the pool. Eight entries, three rebuys and two
    // add-ons make 13, which at a buy-in of 1,000 gives 13,000.
    int64_t paid = 0;
    for (const Entrant& entrant : entrants) paid += 1 + entrant.rebuys + entrant.hasAddOn;
    // A sit-and-go always starts with all its players, so its prize pool is known in advance.
    if (format.isSitAndGo) return format.players * format.buyIn;
    // With tickets, the pool is worth one full entry to the other tournament per paid place,
    // regardless of what was paid in.
    if (const TournamentFormat* const ticketTournament = ticketTournamentOf(format))
        return int64_t(format.shares.size()) * (ticketTournament->buyIn + ticketTournament->fee);
    return std::max(MIN_PRIZE_POOL, paid * format.buyIn);
}

// Ranks start at 1, and shares are percentages: 50 of a pool of 5,000 gives 2,500. Fractions of a
// chip are dropped. Ranks beyond the shares get 0.
int64_t PokerTournament::prizeFor(int rank) const {
    return size_t(rank) <= format.shares.size() ? prizePool() * format.shares[size_t(rank) - 1] / 100 : 0;
}

// Times are sent in milliseconds and amounts in whole chips. The two players required for a
// scheduled tournament match the minimum in update().
object PokerTournament::describe() const {
    return {{"tourn_name", format.name},
            {"tourn_start", 1000 * start},
            {"tourn_start_condition", format.isSitAndGo ? "sng" : "scheduled"},
            {"tourn_type", "REGULAR"},
            {"tourn_config_id", format.series},
            {"status", state()},
            {"game_name", "Hold'em"},
            {"game_type", "HOLDEM"},
            {"game_type_id", HOLDEM},
            {"limit", "NL"},
            {"speed", format.levelSeconds < 180 ? "Turbo" : "Regular"},
            {"buyin", buyInText(format)},
            {"buyin_details", array{object{{"buyin_amount", format.buyIn},
                                           {"buyin_fee", format.fee},
                                           {"buyin_bounty_amount", 0},
                                           {"buyin_chip_type", "PLAY"}}}},
            {"players_registered", entrants.size()},
            {"players_required", format.isSitAndGo ? format.players : 2},
            {"max_players", format.players},
            {"starting_chips", format.startingChips},
            {"rebuys", format.hasRebuys},
            {"addons", format.hasRebuys},
            {"is_re_entry", format.entries > 1},
            {"is_restricted", !format.password.empty()}};
}

array PokerTournament::playerRows() const {
    array rows;
    for (const Entrant* const entrant : ranking()) {
        const Player& player = *entrant->player;
        const auto isSame = [&](const Entrant& one) { return one.player == &player; };
        // The entry index counts the player's entries up to and including this one, so a re-entry
        // gets 2. This relies on the ranking pointing into `entrants` itself rather than to
        // copies.
        object value{{"customer_id", player.id},
                     {"player_name", player.name},
                     {"entry_index", std::count_if(entrants.data(), entrant + 1, isSame)},
                     {"status", entrant->eliminationOrder ? "FINISHED" : "REGISTERED"},
                     {"score", chipsOf(*entrant) / 100},
                     {"current_ranking", rankOf(*entrant)}};
        // Eliminated entries get no table, even if the same player is seated again with a newer
        // entry.
        if (const int table = entrant->eliminationOrder ? 0 : tableOf(player)) value["game_id"] = table;
        // The row id is the position in the order of registration, not the rank, so it stays the
        // same while the ranking changes.
        rows.push_back(object{{"id", entrant - entrants.data() + 1}, {"value", std::move(value)}});
    }
    return rows;
}

object PokerTournament::information() const {
    int rebuys = 0, addOns = 0;
    for (const Entrant& entrant : entrants) {
        rebuys += entrant.rebuys;
        addOns += entrant.hasAddOn;
    }
    // With levels of 180 seconds, rebuys end 540 seconds after the start. The remaining time below
    // is positive whenever it is used, because isRebuyTime() follows the same clock.
    const int64_t rebuysEnd = began + int64_t(REBUY_LEVELS) * format.levelSeconds;
    // The id switches to the one used in table messages while the tournament is being played. The
    // start time becomes the actual one as soon as there is one.
    return {{"id", isPlaying() ? number : id},
            {"name", format.name},
            {"status", isOver() ? "FINISHED" : state()},
            {"starting_chips", format.startingChips},
            {"plain_description", format.description},
            {"players_count", playersLeft()},
            {"players_required", format.isSitAndGo ? format.players : 2},
            {"tourn_start", 1000 * (began ? began : start)},
            {"limit", "NL"},
            {"game_description", "Hold'em"},
            {"buyin", buyInText(format)},
            {"rebuys", format.hasRebuys},
            {"addons", format.hasRebuys},
            {"rebuys_count", rebuys},
            {"addOns_count", addOns},
            {"rebuy_remaining_period", isRebuyTime() ? 1000 * (rebuysEnd - house.now()) : 0},
            {"is_re_entry", format.entries > 1},
            {"is_re_entry_open", format.entries > 1 && isLate()},
            {"re_entry_period", format.lateLevels * format.levelSeconds / 60},
            {"re_entry_max_count", format.entries},
            {"is_late_registration_open", isLate()},
            {"break_duration", 0}};
}

object PokerTournament::statistics() const {
    const size_t now = size_t(level());
    object all{{"blind_duration", format.levelSeconds},
               {"current_blind", levelRow(BLINDS[now], format.levelSeconds)},
               {"players_registered", entrants.size()},
               {"players_eliminated", int(entrants.size()) - playersLeft()}};
    // In the last level, the field is left out, as there is no next row to read.
    if (now + 1 < BLINDS.size()) all["next_blind"] = levelRow(BLINDS[now + 1], format.levelSeconds);
    return all;
}

object PokerTournament::prizes() const {
    const TournamentFormat* const ticketTournament = ticketTournamentOf(format);
    array details;
    // Places count from 1, shares from 0. The percentage is sent as a fraction, so a share of 50
    // becomes 0.5.
    for (size_t i = 0; i < format.shares.size(); ++i)
        details.push_back(object{{"placement_value", i + 1},
                                 {"placement_type", "PLACE"},
                                 {"type", ticketTournament ? "TICKET" : "CASH"},
                                 {"prize", ticketTournament ? "Ticket: " + std::string(ticketTournament->name) : ""},
                                 {"amount", prizeFor(int(i) + 1)},
                                 {"currency_type", "PLAY"},
                                 {"percent", format.shares[i] / 100.0},
                                 {"fixedPrize", false},
                                 {"tangiblePrize", false}});
    return {{"max_paid_place", format.shares.size()},
            {"currency_type", "PLAY"},
            {"total_amount", prizePool()},
            {"details", std::move(details)}};
}

array PokerTournament::blinds() const {
    array all;
    for (const Level& level : BLINDS) all.push_back(levelRow(level, format.levelSeconds));
    return all;
}

}  // namespace localserver
