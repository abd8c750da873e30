/*
 * Adds progressive jackpots and a bonus wheel to the slot machine of `SlotTable`. The jackpots
 * belong to the house and grow with each spin and, through a repeating timer, with the bets of
 * simulated players. A jackpot won on the wheel is remembered in `wonJackpot` and stays frozen
 * until the app reports `IPSlotsStandBy` or the player leaves; only then is it marked as won.
 * Planned spins and wheel results take the place of random ones.
 */
#include "localserver/tables/JackpotSlotTable.h"

#include <boost/algorithm/string.hpp>

#include "localserver/House.h"
#include "localserver/SimulatedPlayers.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

constexpr int FREE_SPINS = 9, WHEEL = 11;
constexpr double UPDATE_SECONDS = 10;
/// Every 10 seconds, simulated players add an amount in this range to each jackpot. About every ten minutes, one of
/// them wins the rapid jackpot.
constexpr Chips MIN_GROWTH = 25'00, MAX_GROWTH = 55'00;
constexpr int UPDATES_PER_WIN = 60;

SlotMachine wrenhollowMachine() {
    SlotMachine machine = SlotMachine::of(wrenhollow::LINES, wrenhollow::PAYS, wrenhollow::COUNTS);
    int id = 29, count = 3;
    // The first row is for a count of 3, the next for 4 and so on, which `award` relies on when it
    // picks a row. The number of spins given here is just the row's first value; `award` draws the
    // real one.
    for (const auto& spins : wrenhollow::FREE_SPINS)
        machine.scatters.push_back({id++, FREE_SPINS, count++, spins.front().value, 2});
    return machine;
}

// The index of a cell in this list is the wheel position that `addToSpin` sends.
std::vector<std::string> cellsOf(const wrenhollow::Ring& ring) {
    std::vector<std::string> cells;
    boost::split(cells, ring.cells, boost::is_any_of(","));
    return cells;
}

}  // namespace

JackpotSlotTable::JackpotSlotTable(int type) : SlotTable(type, wrenhollowMachine()) {}

// ---------------------------------------------------------------- jackpots

void JackpotSlotTable::onOpen() {
    house->after(UPDATE_SECONDS, this, [this] { simulateOtherPlayers(); });
}

void JackpotSlotTable::simulateOtherPlayers() {
    // Sets the timer again before the early return below, so the updates go on while no app is
    // connected.
    onOpen();
    if (!isConnected(0)) return;
    growJackpots(std::uniform_int_distribution<Chips>(MIN_GROWTH, MAX_GROWTH)(chance));
    // `wonJackpot` is an optional index, so this is also true if nothing was won. It only keeps
    // simulated players from winning the first jackpot while the player's own win of it is
    // pending.
    if (house->hasPromotions && wonJackpot != 0 && chance() % UPDATES_PER_WIN == 0)
        house->jackpots[0].win(std::string(PLAYER_NAMES[chance() % PLAYER_NAMES.size()]), house->now());
    broadcast(jackpots());
}

void JackpotSlotTable::growJackpots(Chips each) {
    // The pending jackpot doesn't grow, so its amount stays the one that the player was told.
    for (size_t i = 0; i < house->jackpots.size(); ++i)
        if (wonJackpot != i) house->jackpots[i].amount += each;
}

object JackpotSlotTable::jackpots() const {
    array list;
    // Only whole chips are shown; the fractions stay in the jackpot and keep adding up.
    for (const Jackpot& jackpot : house->jackpots)
        list.push_back(object{{"Jackpot", object{{"Amount", toJson(wholeChips(jackpot.amount))}}}});
    return {{"ID", "IPSlotsJackpotUpdate"}, {"Jackpots", std::move(list)}};
}

void JackpotSlotTable::payJackpot() {
    if (!wonJackpot) return;
    // Emptying `wonJackpot` makes a second call harmless. No chips are paid here, since
    // `addToSpin` has already returned the amount. The seat must still have its player, whose name
    // is recorded.
    house->jackpots[*std::exchange(wonJackpot, std::nullopt)].win(seats[0].player->name, house->now());
    broadcast(jackpots());
}

void JackpotSlotTable::onLeave(int) { payJackpot(); }

// ---------------------------------------------------------------- table state

void JackpotSlotTable::show(Client& client) {
    SlotTable::show(client);
    array wheels;
    for (const auto& ring : wrenhollow::RINGS) wheels.push_back(object{{"Wheel", ring.cells}});
    client.send({{"ID", "IPSlotsWheelOfFortune"}, {"Wheels", std::move(wheels)}});
    client.send(jackpots());
}

void JackpotSlotTable::onMessage(Client& client, std::string_view id, const object& message) {
    if (id == "IPSlotsStandBy") payJackpot();
    SlotTable::onMessage(client, id, message);
}

// Draws a value with its `hundredths` as the weight. The weights needn't add up to a fixed sum:
// 50, 25 and 25 give the first value half of the time. The return type is deduced, so this has to
// stay above its callers.
template <class Chances>
auto JackpotSlotTable::draw(const Chances& chances) {
    std::vector<int> shares;
    for (const auto& one : chances) shares.push_back(one.hundredths);
    return chances[std::discrete_distribution<size_t>(shares.begin(), shares.end())(chance)].value;
}

/// Returns the choices for the player: the value that was won and random others, sorted.
std::vector<int> JackpotSlotTable::offersWith(int won, std::span<const int> all) {
    std::vector<int> offers(all.begin(), all.end());
    std::ranges::shuffle(offers, chance);
    // Moves the won value to the front so that the cut below can't drop it. With 10 won from 5, 8,
    // 10 and 15 and three offers, 15, 5, 10, 8 becomes 10, 15, 5, 8, then 10, 15, 5, and sorted 5,
    // 10, 15. `won` must be in `all`.
    std::ranges::stable_partition(offers, [&](int offer) { return offer == won; });
    offers.resize(wrenhollow::OFFERS);
    std::ranges::sort(offers);
    return offers;
}

// `count` must be at least 3; more than 5 use the row for 5.
SlotTable::FreeSpins JackpotSlotTable::award(const SlotMachine::Scatter&, int count) {
    // The multiplier also applies to the rest of a running series, so it must not become lower.
    FreeSpins won{draw(wrenhollow::FREE_SPINS[size_t(std::min(count, 5) - 3)]),
                  std::max(multiplier, draw(wrenhollow::MULTIPLIERS))};
    // A planned entry needs only the spins and the multiplier, because the offers are filled in
    // below.
    if (!plannedSpins.empty()) {
        won = plannedSpins.front();
        plannedSpins.pop_front();
    }
    std::vector<int> multipliers;
    for (const auto& one : wrenhollow::MULTIPLIERS) multipliers.push_back(one.value);
    won.spinsOffered = offersWith(won.spins, wrenhollow::SPINS_OFFERED);
    won.multipliersOffered = offersWith(won.multiplier, multipliers);
    return won;
}

// ---------------------------------------------------------------- the wheel

std::vector<std::string_view> JackpotSlotTable::spinWheel() {
    if (!plannedWheels.empty()) {
        const auto planned = plannedWheels.front();
        plannedWheels.pop_front();
        return planned;
    }
    std::vector<std::string_view> cells;
    for (const auto& ring : wrenhollow::RINGS) {
        cells.push_back(draw(ring.stops));
        // Only this cell leads on to the next ring. The last entry of the result is therefore the
        // prize, and the ones before it just lead there; planned results need the same form.
        if (cells.back() != wrenhollow::NEXT_RING) break;
    }
    return cells;
}

/// The bonus wheel starts if the three middle reels show the wheel sign on an active line.
Chips JackpotSlotTable::addToSpin(Client& client, const Window& window, const std::vector<int>& lines, Chips bet) {
    // One percent of the bet, split evenly among the jackpots. It is added before the wheel spins,
    // so a jackpot won now includes it.
    growJackpots(bet / 100 / Chips(house->jackpots.size()));
    const auto isOpen = [&](int line) {
        const auto& rows = machine.lines[size_t(line - 1)];
        // The window is stored row by row with five reels each: reel 2 in row 1 is cell 7. Line
        // numbers start at 1.
        return std::ranges::all_of(std::array{1, 2, 3},
                                   [&](int reel) { return window[size_t(reel + rows[size_t(reel)] * 5)] == WHEEL; });
    };
    if (!std::ranges::any_of(lines, isOpen)) return 0;

    // -1 tells the app that a ring wasn't reached.
    std::array<int, 3> stops{-1, -1, -1};
    const std::vector<std::string_view> won = spinWheel();
    for (size_t ring = 0; ring < won.size(); ++ring) {
        const std::vector<std::string> cells = cellsOf(wrenhollow::RINGS[ring]);
        std::vector<int> places;
        for (size_t cell = 0; cell < cells.size(); ++cell)
            if (cells[cell] == won[ring]) places.push_back(int(cell));
        // The same text can be on several cells of a ring, so one of them is picked at random.
        // Each result must occur on its ring, or there would be nothing to pick from.
        stops[ring] = places.at(chance() % places.size());
    }
    // For a prize that isn't a jackpot, `find` returns the end, and the index equals the size of
    // the list.
    const auto jackpot = size_t(std::ranges::find(wrenhollow::JACKPOTS, won.back()) - wrenhollow::JACKPOTS.begin());
    const bool isJackpot = jackpot < wrenhollow::JACKPOTS.size();
    if (isJackpot) wonJackpot = jackpot;
    const Chips amount =
        isJackpot ? wholeChips(house->jackpots[jackpot].amount) : std::atoi(std::string(won.back()).c_str()) * bet;
    client.send({{"ID", "IPSlotsWheelBonus"},
                 {"Wheel1", stops[0]},
                 {"Wheel2", stops[1]},
                 {"Wheel3", stops[2]},
                 {"WinningAmount", toJson(amount)},
                 {"WinningDesc", won.back()}});
    return amount;
}

}  // namespace localserver
