/*
 * Sets up the games of the house, runs its clock and records the results of rounds. The
 * constructor registers a factory for most table types and opens the poker ring tables at once.
 * Tables queue delayed steps through `after`, and `pass` runs them while it moves the clock
 * forward. Finished rounds and tournament prizes both end in `recordRound`, which updates
 * statistics before it hands out rewards.
 */
#include "localserver/House.h"

#include "localserver/Games.h"
#include "localserver/Loyalty.h"
#include "localserver/Rewarding.h"
#include "localserver/poker/PokerCalendar.h"
#include "localserver/poker/RingTable.h"
#include "localserver/poker/RushTable.h"
#include "localserver/tables/BlackjackTable.h"
#include "localserver/tables/CrapsTable.h"
#include "localserver/tables/JackpotSlotTable.h"
#include "localserver/tables/RouletteTable.h"
#include "localserver/tables/SlotTournamentTable.h"
#include "localserver/tables/VideoPokerTable.h"

namespace localserver {

namespace {

SlotMachine machineOf(int type) {
    if (type == 353) return SlotMachine::withBonus(brightmarch);
    if (type == 367) return SlotMachine::withBonus(cinderpath);
    return SlotMachine::standard();
}

}  // namespace

House::House() {
    founded = now();
    // Type 333 is left out here because it gets its own table class below.
    for (const Game& game : GAMES)
        if (game.category == "Slots" && game.type != 333)
            tables.offer(game.type, [type = game.type] { return std::make_unique<SlotTable>(type, machineOf(type)); });
    for (const int type : {500, 501})
        tables.offer(type, [type] { return std::make_unique<RouletteTable>(type == 501); });
    for (const RingFormat& format : RING_FORMATS)
        tables.open(std::make_unique<RingTable>(format), HOLDEM, format.number);
    tables.offer(77, [] { return std::make_unique<BlackjackTable>(); });
    tables.offer(555, [] { return std::make_unique<CrapsTable>(); });
    for (const int type : {111, 112, 113})
        tables.offer(type, [type] { return std::make_unique<VideoPokerTable>(type); });
    poker = std::make_unique<PokerCalendar>(*this);
    tables.offer(333, [] { return std::make_unique<JackpotSlotTable>(333); });
    rush = std::make_unique<RushPools>(*this);
    tournaments.makeTable = [](int type, int id, Chips prizePool) {
        return std::make_unique<SlotTournamentTable>(type, id, prizePool);
    };
}

// Defined here because the header only forward-declares the classes behind `poker` and `rush`, and
// `unique_ptr` needs them complete to delete them.
House::~House() = default;

int64_t House::localTime() const {
    const std::time_t seconds = now();
    return seconds + std::localtime(&seconds)->tm_gmtoff;
}

void House::after(double seconds, const void* owner, std::function<void()> step) {
    steps.emplace(time + seconds, Step{owner, std::move(step)});
}

void House::cancel(const void* owner) {
    std::erase_if(steps, [&](const auto& step) { return step.second.owner == owner; });
}

void House::pass(double seconds) {
    const double end = time + seconds;
    // Looks up the first step anew each time, because a step may add or cancel others. In
    // `pass(10)`, a step due after 3 seconds that calls `after(2, ...)` gets its follow-up run at
    // second 5 of the same call. While the tables are silent, due steps stay queued.
    while (!tables.areSilent() && !steps.empty() && steps.begin()->first <= end) {
        // Taken out before it runs, so that a step can cancel its own owner without destroying the
        // function being executed.
        const auto step = steps.extract(steps.begin());
        // A step that was held back can be due before the current time; the clock must not go back
        // for it.
        time = std::max(time, step.key());
        step.mapped().run();
    }
    time = end;
}

void House::recordRound(Player& player, Chips stake, Chips won) {
    constexpr int POINTS = 5;
    // Read before points are added, so that the comparison below notices a level-up.
    const int level = levelFor(player.loyaltyPoints);
    if (stake > 0) {
        player.loyaltyPoints += POINTS;
        ++player.progress.rounds;
    }
    player.highestBalance = std::max(player.highestBalance, player.balance);
    if (won > 0) {
        player.biggestWin = std::max(player.biggestWin, won);
        ++player.wins;
    }
    // The first round in a new week clears the weekly records before they are updated.
    if (player.week.number != week()) player.week = {.number = week()};
    player.week.rounds += stake > 0;
    player.week.highestBalance = std::max(player.week.highestBalance, player.balance);
    player.week.biggestWin = std::max(player.week.biggestWin, won);
    if (!hasPromotions) return;
    constexpr int64_t SECONDS_TO_RESULT = 15;
    const size_t earlier = player.notifications.size();
    if (levelFor(player.loyaltyPoints) > level) rewardLevel(player);
    rewardRound(*this, player, stake);
    if (player.notifications.size() > earlier) player.notificationsDue = now() + SECONDS_TO_RESULT;
}

void House::payPrize(Player& player, Chips prize) {
    // Granted first, because `recordRound` reads the balance for the records. The stake of 0 earns
    // no loyalty points and counts no round.
    Players::grant(player, prize);
    recordRound(player, 0, prize);
}

}  // namespace localserver
