/*
 * Runs roulette for one seat: it collects bets by zone, draws a number, pays the winning zones and
 * reports statistics on the latest results. The app's messages arrive in onMessage, which passes
 * them to bet and spin. Both rely on numbersOf, which turns a zone into the numbers it covers; an
 * empty list marks a zone that doesn't exist. Stakes leave the player's chips when a bet is
 * placed, so a round must end either with spin settling the bets or with refund returning them. A
 * refused bet voids the round until onReady or onEnter resets isVoid.
 */
#include "localserver/tables/RouletteTable.h"

#include <cstdio>

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

// In hundredths of a chip. MAX_STAKE limits the sum of all bets in a round, not the single bet.
constexpr Chips MIN_STAKE = 1'00, MAX_STAKE = 5'000'00;
constexpr int DOUBLE_ZERO = 37;
constexpr size_t REMEMBERED = 100;
constexpr int RED[] = {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};

/// The numbers that bets without an index win with. The callers exclude zeros.
using Condition = bool (*)(int number);
// The keys serve twice: as bet types from the app and as the words in the percentage fields of the
// statistics.
const std::map<std::string_view, Condition> EVEN_CHANCES{
    {"Low", [](int number) { return number <= 18; }},
    {"High", [](int number) { return number >= 19 && number <= 36; }},
    {"Even", [](int number) { return number % 2 == 0; }},
    {"Odd", [](int number) { return number % 2 == 1 && number != DOUBLE_ZERO; }},
    {"Red", [](int number) { return std::ranges::count(RED, number) > 0; }},
    {"Black", [](int number) { return number != DOUBLE_ZERO && std::ranges::count(RED, number) == 0; }},
};

/// Bets that combine zeros with the first street. They differ between the two layouts.
const std::map<std::pair<std::string, int>, std::vector<int>> EUROPEAN_END{
    {{"Split", 60}, {0, 3}}, {{"Street", 14}, {0, 2, 3}}, {{"Corner", 0}, {0, 1, 2, 3}}};
const std::map<std::pair<std::string, int>, std::vector<int>> AMERICAN_END{
    {{"Split", 60}, {3, DOUBLE_ZERO}},     {{"Split", 61}, {2, DOUBLE_ZERO}},
    {{"Split", 62}, {0, DOUBLE_ZERO}},     {{"Street", 14}, {2, 3, DOUBLE_ZERO}},
    {{"Street", 15}, {0, 2, DOUBLE_ZERO}}, {{"Five", 1}, {0, DOUBLE_ZERO, 1, 2, 3}}};

/// `count` numbers from `first` on, with the given step.
std::vector<int> run(int first, int count, int step = 1) {
    // For example, run(2, 12, 3) gives the middle column: 2, 5, 8 and so on up to 35.
    std::vector<int> numbers;
    for (int i = 0; i < count; ++i) numbers.push_back(first + i * step);
    return numbers;
}

/// The percentage with one decimal, as on the displays of real tables. Zeros aren't counted.
std::string shareOf(const std::deque<int>& numbers, std::string_view word) {
    // With 3 zeros among 100 results, 97 count; 48 red ones then give "49.5". If only zeros were
    // drawn, the result is "0.0" instead of a division by zero.
    const auto isCounted = [](int number) { return number != 0 && number != DOUBLE_ZERO; };
    const auto all = std::ranges::count_if(numbers, isCounted);
    const auto held =
        std::ranges::count_if(numbers, [&](int number) { return isCounted(number) && EVEN_CHANCES.at(word)(number); });
    char text[8];
    std::snprintf(text, sizeof text, "%.1f", all ? 100.0 * double(held) / double(all) : 0);
    return text;
}

}  // namespace

// A full history also means that past is never empty, which show needs for past.front(). Later,
// spin adds one number and removes one, so the length stays at REMEMBERED.
RouletteTable::RouletteTable(bool isAmerican) : isAmerican(isAmerican) {
    // Start with a full history, as if others had played before.
    while (past.size() < REMEMBERED) past.push_front(draw());
}

/// Returns the bets of an earlier connection that hasn't ended yet: the new app doesn't know them.
void RouletteTable::onEnter(Client& client) {
    // The bets belong to the table, not to the connection. Left in place, they would count towards
    // the limit and the totals of the new app.
    if (isPlaying(client)) refund(seatOf(*client.player));
    isVoid = false;
    GameTable::onEnter(client);
}

// The base class goes first, so that isConnected is asked after this client has left. If the seat
// is still connected, its bets stay on the table.
void RouletteTable::leave(Client& client) {
    GameTable::leave(client);
    if (!bets.empty() && !isConnected(0)) refund(0);
}

void RouletteTable::show(Client& client) {
    client.send({{"ID", "IPRLTGSTableInfo"},
                 {"MinBet", toJson(MIN_STAKE)},
                 {"MaxBet", toJson(MAX_STAKE)},
                 {"Denoms", "1,5,25,100,500,1000"},
                 {"RltType", isAmerican ? "American" : "European"},
                 {"LastNumber", past.front()}});
}

// After a refused bet, further bets are dropped silently. Because the refusal has also emptied the
// bets, a spin request that follows does nothing.
void RouletteTable::onMessage(Client& client, std::string_view id, const object& message) {
    const int seat = seatOf(*client.player);
    if (!isPlaying(client)) return;
    if (id == "IPRLTBet" && !isVoid) bet(seat, message);
    if (id == "IPRLTSpinReq" && !bets.empty()) spin(seat);
}

// ---------------------------------------------------------------- bets

std::vector<int> RouletteTable::numbersOf(const Zone& zone) const {
    const auto& [word, index] = zone;
    const auto& zeroEnd = isAmerican ? AMERICAN_END : EUROPEAN_END;
    if (const auto spot = zeroEnd.find(zone); spot != zeroEnd.end()) return spot->second;
    const auto isUpTo = [&](int last) { return index >= 1 && index <= last; };
    // The left number of a pair of neighbours in a street. Each street has two pairs: index 1
    // gives 1, index 2 gives 2, index 3 gives 4 and index 24 gives 35.
    const int pair = (index - 1) / 2 * 3 + (index - 1) % 2 + 1;

    if (word == "Straight" && index >= 0 && index <= (isAmerican ? DOUBLE_ZERO : 36)) return {index};
    if (word == "Split" && isUpTo(24)) return {pair, pair + 1};
    // Pairs across two streets: index 25 gives 1 and 4, index 57 gives 33 and 36.
    if (word == "Split" && isUpTo(57)) return {index - 24, index - 21};
    if (word == "Split" && isUpTo(59)) return {0, index - 57};
    if (word == "Street" && isUpTo(12)) return run(3 * index - 2, 3);
    if (word == "Street" && index == 13) return {0, 1, 2};
    // The pair and the one in the next street: index 22 gives 32, 33, 35 and 36.
    if (word == "Corner" && isUpTo(22)) return {pair, pair + 1, pair + 3, pair + 4};
    if (word == "Six" && isUpTo(11)) return run(3 * index - 2, 6);
    if (word == "Column" && isUpTo(3)) return run(index, 12, 3);
    if (word == "Dozen" && isUpTo(3)) return run(12 * index - 11, 12);
    std::vector<int> numbers;
    // Only 1 to 36 are tested, so a zero loses these bets. An unknown word or a wrong index leaves
    // the list empty, which refusalReason treats as a refusal.
    if (const auto chance = EVEN_CHANCES.find(word); chance != EVEN_CHANCES.end() && index == 0)
        std::ranges::copy_if(run(1, 36), std::back_inserter(numbers), chance->second);
    return numbers;
}

Chips RouletteTable::total() const {
    Chips sum = 0;
    for (const auto& [zone, amount] : bets) sum += amount;
    return sum;
}

// The old bet in the same zone isn't counted, because the new one replaces it. With 4,000 chips on
// Red and 500 on Black, Red may rise to 4,500. Subtracting from the maximum, rather than adding to
// the amount, avoids an overflow with huge amounts.
std::string_view RouletteTable::refusalReason(const Zone& zone, Chips amount) const {
    const auto old = bets.find(zone);
    const Chips rest = total() - (old == bets.end() ? 0 : old->second);
    if (numbersOf(zone).empty() || amount <= 0) return "This table doesn't take such a bet.";
    if (amount > MAX_STAKE - rest) return "That is more than this table takes.";
    return "";
}

void RouletteTable::bet(int seat, const object& message) {
    const Zone zone{message.at("BetType").as_string().c_str(), message.at("BetIndex").to_number<int>()};
    const Chips amount = message.at("Chips").at("amount").to_number<Chips>();
    std::string_view reason = refusalReason(zone, amount);
    if (reason.empty()) {
        // A new bet replaces the old one in the same zone.
        pay(seat, std::exchange(bets[zone], 0));
        // The old bet has already been paid back, so its chips can cover the new one: with 30
        // chips left and 50 on Red, a bet of 80 on Red succeeds. If this fails, the zone holds 0
        // and refund returns only the other bets.
        if (stake(seat, amount)) {
            bets[zone] = amount;
            return sendToSeat(seat, {{"ID", "IPRLTBetAck"},
                                     {"BetType", zone.first},
                                     {"BetIndex", zone.second},
                                     {"BetChips", toJson(amount)},
                                     {"TotalBetChips", toJson(total())},
                                     {"Balance", toJson(chips(seat))}});
        }
        reason = "You don't have enough chips for this bet.";
    }
    refund(seat);
    isVoid = true;
    sendToSeat(seat, {{"ID", "IPRLTBetFail"},
                      {"BetType", zone.first},
                      {"BetIndex", zone.second},
                      {"Chips", toJson(amount)},
                      {"Msg", reason}});
    endHand();
}

// The sum must be paid before the bets are cleared. A second call pays nothing.
void RouletteTable::refund(int seat) {
    pay(seat, total());
    bets.clear();
}

// ---------------------------------------------------------------- the wheel

int RouletteTable::draw() {
    // Planned results come first. Otherwise, each of the 37 or 38 numbers is equally likely.
    if (planned.empty()) return std::uniform_int_distribution(0, isAmerican ? DOUBLE_ZERO : 36)(chance);
    const int number = planned.front();
    planned.pop_front();
    return number;
}

void RouletteTable::spin(int seat) {
    const int number = draw();
    past.push_front(number);
    past.pop_back();

    Chips won = 0;
    int wins = 0;
    for (const auto& [zone, amount] : bets) {
        // It can't be empty here, as refusalReason accepts no such zone, so the division below is
        // valid. The payout includes the stake: 36 times for one number, 6 times for six, and 7
        // times for five because 36 / 5 is rounded down.
        const std::vector<int> numbers = numbersOf(zone);
        if (std::ranges::count(numbers, number) == 0) continue;
        // Payouts are calculated for 36 numbers, which leaves the zeros to the house.
        won += amount * Chips(36 / numbers.size());
        ++wins;
    }
    // Must be read before the bets are cleared, because recordRound needs the stake.
    const Chips staked = total();
    bets.clear();
    pay(seat, won);
    recordRound(seat, staked, won);

    sendToSeat(seat, {{"ID", "IPRLTSpin"}, {"SpinResult", number}});
    sendToSeat(seat, {{"ID", "IPRLTWinningsTotal"},
                      {"NumWins", wins},
                      {"TotalWinChips", toJson(won)},
                      {"ChipBalance", toJson(chips(seat))}});
    sendToSeat(seat, statistics());
    endHand();
}

object RouletteTable::statistics() const {
    constexpr size_t SHOWN = 4;
    struct Row {
        int number;
        long times, since;
    };
    std::vector<Row> rows;
    // As the latest result comes first, the position of a number is the count of spins since it
    // occurred: 0 for the one just drawn, and the full length of the history for one that doesn't
    // occur in it.
    for (int number = 0; number <= (isAmerican ? DOUBLE_ZERO : 36); ++number)
        rows.push_back({number, std::ranges::count(past, number), std::ranges::find(past, number) - past.begin()});
    // Sorts the shared rows again for each list, highest value first. The sort is stable, so
    // numbers with equal counts in the first list stay in ascending order.
    const auto listOf = [&](const char* name, const char* count, long Row::*order) {
        std::ranges::stable_sort(rows, std::greater(), order);
        array list;
        for (size_t i = 0; i < SHOWN; ++i)
            list.push_back(
                object{{name, {{name, std::to_string(rows[i].number)}, {count, std::to_string(rows[i].*order)}}}});
        return list;
    };
    object message{{"ID", "IPRLTStats"},
                   {"StatsSpan", past.size()},
                   {"HotNumbers", listOf("HotNumber", "Occurrences", &Row::times)},
                   {"ColdNumbers", listOf("ColdNumber", "SpinsSinceLastOccurred", &Row::since)}};
    // Each word must be a key of EVEN_CHANCES, since shareOf looks it up with at, which throws
    // otherwise.
    for (const std::string word : {"Red", "Black", "Odd", "Even", "High", "Low"})
        message[word + "Percentage"] = shareOf(past, word);
    return message;
}

}  // namespace localserver
