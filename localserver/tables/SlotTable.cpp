/*
 * Runs a slot machine with five reels for one seat: it builds the reels and pay tables, describes
 * them to the app, and plays paid, automatic and free spins. A spin is calculated and credited at
 * once, while the app still has to show it; isShowing marks that time. When the app sends
 * IPSlotsStandBy, continueRound starts the next free spin, then the next automatic one, or else
 * requests a bet. The bet in `last` applies to free and automatic spins too. Free spins are stored
 * with the player after each spin, and resume restores them.
 */
#include "localserver/tables/SlotTable.h"

#include <boost/algorithm/string.hpp>

#include "localserver/House.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

constexpr int REELS = 5, ROWS = 3;
// Signs from FREE_SPIN_SIGN on count as rare in stripOf. Both of these win by their number in the
// window, wherever they lie.
constexpr int FREE_SPIN_SIGN = 9, PAYING_SCATTER = 11;
constexpr std::array DENOMINATIONS{100, 500, 1'000, 2'500, 5'000, 10'000, 50'000, 100'000};

// One row per reel: how often each of the signs 1 to 11 occurs on it. The first reel has sign 1
// twice and 59 positions in total, so more copies mean better odds.
constexpr SlotMachine::Counts COUNTS{{
    {2, 7, 9, 9, 6, 11, 12, 1, 1, 0, 1},
    {10, 15, 1, 19, 4, 1, 1, 2, 1, 0, 1},
    {12, 17, 1, 1, 1, 8, 1, 4, 1, 1, 1},
    {11, 4, 20, 5, 10, 1, 1, 1, 1, 0, 1},
    {13, 2, 2, 16, 9, 3, 3, 1, 1, 0, 1},
}};

// The row that the line crosses on each reel, from 0 to 2. The app numbers the lines from 1.
constexpr SlotMachine::Line LINES[] = {
    {1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {2, 2, 2, 2, 2}, {0, 1, 2, 1, 0}, {2, 1, 0, 1, 2},
    {0, 1, 0, 1, 0}, {2, 1, 2, 1, 2}, {1, 0, 0, 0, 1}, {1, 2, 2, 2, 1}, {0, 2, 0, 2, 0},
    {2, 0, 2, 0, 2}, {0, 0, 1, 2, 2}, {2, 2, 1, 0, 0}, {0, 0, 1, 0, 0}, {2, 2, 1, 2, 2},
    {2, 2, 2, 1, 0}, {0, 0, 0, 1, 2}, {0, 0, 0, 0, 2}, {2, 2, 2, 2, 0}, {1, 0, 1, 2, 1},
};

// One entry per sign, starting with sign 1: the coins for three, four and five in a row.
constexpr SlotMachine::Pays PAYS[] = {{1, 5, 10},     {3, 12, 18},      {8, 12, 26},       {10, 30, 100},
                                      {50, 100, 500}, {100, 500, 1000}, {500, 1000, 5000}, {1000, 5000, 25000}};

/// Creates a reel with a fixed order. Rare signs are never visible together on one reel.
std::vector<int> stripOf(const std::array<int, 11>& counts, uint32_t seed) {
    // The fixed seed gives the same order each time, so the reels don't change from one table to
    // the next.
    std::vector<int> strip;
    for (int sign = 1; sign <= 11; ++sign) strip.insert(strip.end(), size_t(counts[size_t(sign - 1)]), sign);
    std::mt19937 order(seed);
    const auto isRare = [](int sign) { return sign >= FREE_SPIN_SIGN; };
    // Checks distances 1 and 2, since a window shows three neighbouring positions, and wraps
    // around at the end as the window does. Thus a reel adds at most one rare sign to a window.
    const auto isCrowded = [&] {
        for (size_t i = 0; i < strip.size(); ++i)
            for (size_t apart = 1; apart < ROWS; ++apart)
                if (isRare(strip[i]) && isRare(strip[(i + apart) % strip.size()])) return true;
        return false;
    };
    // Shuffles until the order fits. The counts must leave at least two other signs for each rare
    // one, or this never ends.
    do std::ranges::shuffle(strip, order);
    while (isCrowded());
    return strip;
}

template <class Rows, class Text>
array listOf(const Rows& rows, const char* key, Text text) {
    array list;
    for (const auto& row : rows) list.push_back(object{{key, text(row)}});
    return list;
}

// Gives "100,500" for two numbers and an empty text for none.
std::string joined(const auto& numbers) {
    std::string text;
    for (const auto number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}

}  // namespace

SlotMachine SlotMachine::of(std::span<const Line> lines, std::span<const Pays> pays, const Counts& counts) {
    SlotMachine machine;
    for (int sign = 1; sign <= 11; ++sign)
        machine.signs.push_back(std::to_string(sign) + "|Sign " + std::to_string(sign) + "|" +
                                (sign == machine.wild ? "1" : "0") + "|" + (sign == 9 || sign == 11 ? "1" : "0") +
                                "|1");
    machine.lines.assign(lines.begin(), lines.end());
    // The ids run on through all signs, three for each: 202 to 204 for sign 1, 223 to 225 for sign
    // 8.
    int id = 202, sign = 0;
    for (const Pays& pay : pays) {
        ++sign;
        for (int count = 3; count <= REELS; ++count)
            machine.patterns.push_back({id++, sign, count, pay[size_t(count - 3)]});
    }
    // A different seed per reel, so that reels with equal counts would still differ in order.
    for (size_t reel = 0; reel < REELS; ++reel) machine.strips[reel] = stripOf(counts[reel], uint32_t(reel + 1));
    return machine;
}

SlotMachine SlotMachine::standard() {
    SlotMachine machine = of(LINES, PAYS, COUNTS);
    // Two, three or four of the free spin sign stand for 5, 15 or 50 spins, though `award` has the
    // last word. Two or more of the other sign pay 5 times the total bet.
    machine.scatters = {{29, FREE_SPIN_SIGN, 2, 5, 1},
                        {30, FREE_SPIN_SIGN, 3, 15, 1},
                        {31, FREE_SPIN_SIGN, 4, 50, 1},
                        {32, PAYING_SCATTER, 2, 0, 5}};
    return machine;
}

SlotMachine SlotMachine::withBonus(PickGame (*game)(std::random_device& chance, Chips bet)) {
    SlotMachine machine = standard();
    // Replaces the entry of PAYING_SCATTER, which must therefore stay the last one in `standard`.
    // Without a multiplier it no longer counts as a pay, and the bonus game number makes
    // payScatters start the game.
    machine.scatters.back() = {32, PAYING_SCATTER, 2, 0, 0, 1};
    machine.bonusGame = game;
    return machine;
}

// The first window is random too, so the app has something to show before the first spin. As
// spinReels reads the strips and the random source, both must be declared before `shown`.
SlotTable::SlotTable(int type, SlotMachine made) : type(type), machine(std::move(made)), shown(spinReels()) {}

// Restores the lines and the coin as well, because free spins are calculated with the bet that won
// them. Without an entry for this type, nothing changes.
void SlotTable::resume(const Player& player) {
    const auto rest = player.freeSpins.find(type);
    if (rest == player.freeSpins.end()) return;
    freeSpins = rest->second.left;
    freeMultiplier = rest->second.multiplier;
    last = {rest->second.lines, rest->second.coin};
}

// ---------------------------------------------------------------- table state

void SlotTable::show(Client& client) {
    object info{{"ID", "IPSlotsGSTableInfo"},
                {"Currency", toJson(0, currency())},
                {"ReelsNum", REELS},
                {"WinHeight", ROWS},
                {"Denoms", joined(DENOMINATIONS)},
                {"IsTournament", 0},
                {"TableState", isShowing ? "StandBy" : "EndHand"}};
    describe(info);
    client.send(info);
    client.send({{"ID", "IPSlotsSigns"},
                 {"Signs", listOf(machine.signs, "Sign", [](const std::string& sign) { return sign; })}});
    // listOf calls the function once per row in order, so the counter matches the line numbers in
    // bets. The fourth line becomes "4:5:0,1,2,1,0".
    int line = 0;
    client.send({{"ID", "IPSlotsPaylines"}, {"Paylines", listOf(machine.lines, "Payline", [&](const auto& rows) {
                                                 return std::to_string(++line) + ":5:" + joined(rows);
                                             })}});
    for (int reel = 0; reel < REELS; ++reel)
        client.send({{"ID", "IPSlotsReel"}, {"Index", reel}, {"Reel", joined(machine.strips[size_t(reel)])}});
    // The first pattern, three of sign 1 for one coin, becomes "202|1|0|3|1,1,1," with a comma at
    // the end.
    client.send({{"ID", "IPSlotsPatterns"}, {"Patterns", listOf(machine.patterns, "Pattern", [](const auto& pattern) {
                                                 std::string signs;
                                                 for (int i = 0; i < pattern.count; ++i)
                                                     signs += std::to_string(pattern.sign) + ",";
                                                 return std::to_string(pattern.id) + "|" +
                                                        std::to_string(pattern.coins) + "|0|" +
                                                        std::to_string(pattern.count) + "|" + signs;
                                             })}});
    client.send({{"ID", "IPSlotsScatters"},
                 {"Scatters", listOf(machine.scatters, "Scatter", [](const auto& scatter) {
                      return std::to_string(scatter.id) + "|" + std::to_string(scatter.sign) + "|" +
                             std::to_string(scatter.count) + "|" + std::to_string(scatter.bonusGame) + "|" +
                             std::to_string(scatter.freeSpins) + "|" + std::to_string(scatter.multiplier);
                  })}});
    sendWindow(client, shown);
    if (seats[0].player == client.player && seats[0].isPlaying)
        client.send({{"ID", "IPPlayerBalance"}, {"Balance", toJson(chips(0), currency())}});
}

void SlotTable::onEnter(Client& client) {
    // A restarted app takes its player's seat again. If the next free spin began earlier, the balance that the app gets
    // with the seat would reveal the win.
    standUp(0);
    // The new app doesn't know of a spin in progress or of automatic spins, so both end here.
    isShowing = false;
    isBetRequested = false;
    autoSpins = 0;
    GameTable::onEnter(client);
}

void SlotTable::afterShow(Client& client) {
    if (!isPlaying(client)) return;
    // An app that has just received the table hasn't seen an earlier request, so it may get
    // another. If a spin is still being shown, the request comes after its end through
    // continueRound.
    isBetRequested = false;
    // The next free spin begins when the app is ready.
    if (!isShowing && freeSpins == 0 && isOpen()) requestBet(client);
}

// Sends only one request until the next spin starts or the app enters or loads the table again.
void SlotTable::requestBet(Client& client) {
    if (!std::exchange(isBetRequested, true)) client.send({{"ID", "IPSlotsBetReq"}});
}

// During a spin, the app gets the number from before the scatters were counted. If 3 free spins
// are left and the spin wins 15 more, a table shown again still says 3 and doesn't reveal the win.
void SlotTable::sendWindow(Client& client, const Window& window) {
    client.send({{"ID", "IPSlotsWindow"},
                 {"SignIDs", listOf(window, "SignID", [](int sign) { return sign; })},
                 {"FreeSpinsLeft", isShowing ? freeSpinsLeft : freeSpins},
                 {"AutoSpinsLeft", autoSpins}});
}

// ---------------------------------------------------------------- play

SlotTable::Bet SlotTable::betOf(const object& message) {
    Bet bet{.coin = message.at("CoinValue").at("amount").to_number<Chips>()};
    std::vector<std::string> lines;
    const std::string text(message.at("Paylines").as_string());
    boost::split(lines, text, boost::is_any_of(","));
    for (const std::string& line : lines) bet.lines.push_back(std::atoi(line.c_str()));
    return bet;
}

void SlotTable::onMessage(Client& client, std::string_view id, const object& message) {
    if (id == "IPSlotsStandBy") {
        const bool wasShowing = std::exchange(isShowing, false);
        // Remembered in case the player has no seat yet; onReady then continues the round.
        isStandingBy = true;
        // The spin has been shown, so the delay that `pay` may have added ends here.
        client.player->notificationsDue = 0;
        // The game continues in `onReady`, when the player has taken the seat.
        if (!seats[0].isPlaying) return;
        if (wasShowing) client.send({{"ID", "IPEndHand"}});
        return continueRound(client);
    }
    if (!seats[0].isPlaying || !isOpen()) return;
    if (id == "IPSlotsBet" && !isShowing) return bet(client, betOf(message));
    if (id != "IPSlotsAutoBet") return;
    // The app may send either a boolean or the number 1.
    const bool isOn = message.at("TurnOn").is_bool() ? message.at("TurnOn").as_bool() : message.at("TurnOn") == 1;
    autoSpins = isOn ? std::max(message.at("NumSpins").to_number<int>(), 0) : 0;
    // During a spin, only the count is stored. The spins then start in continueRound with the bet
    // in `last`, not with the one in this message.
    if (!isOn || isShowing) return;
    // The bet below is the first of the requested spins: of 10, 9 remain for continueRound.
    --autoSpins;
    bet(client, betOf(message));
}

void SlotTable::onReady(Client& client, int) {
    if (isStandingBy) continueRound(client);
}

/// Starts the next free or automatic spin, or requests a bet.
void SlotTable::continueRound(Client& client) {
    // Returns before isStandingBy is cleared, so that a later onReady can still continue the
    // round.
    if (!isOpen()) return;
    isStandingBy = false;
    // Free spins go before automatic ones, which wait until none are left. The stake of 0 is what
    // marks a spin as free.
    if (freeSpins > 0) {
        --freeSpins;
        ++freeSpinsSoFar;
        return spin(client, 0);
    }
    if (autoSpins > 0) {
        --autoSpins;
        return bet(client, last);
    }
    requestBet(client);
}

void SlotTable::bet(Client& client, const Bet& placed) {
    // payLines uses the line numbers as indexes without another check, so numbers outside the
    // machine's lines must be refused here.
    const auto isLine = [&](int line) { return line >= 1 && size_t(line) <= machine.lines.size(); };
    if (placed.coin <= 0 || placed.coin > chips(0) || placed.lines.empty() ||
        !std::ranges::all_of(placed.lines, isLine) || chips(0) < placed.total()) {
        // Also ends a series of automatic spins when the chips run out.
        autoSpins = 0;
        return client.send({{"ID", "IPSlotsBetFail"}, {"Msg", "SLOTS_BET_ERR_NOT_ENOUGH_MONEY"}});
    }
    last = placed;
    // The sums for free spins start again only with a paid bet, so they cover the whole series,
    // including free spins won during free spins.
    freeSpinsSoFar = 0;
    freeWins = 0;
    spin(client, placed.total());
}

void SlotTable::spin(Client& client, Chips stake) {
    isShowing = true;
    isBetRequested = false;
    const bool isFree = stake == 0;
    // Must be copied before payScatters adds new free spins.
    freeSpinsLeft = freeSpins;
    multiplier = isFree ? freeMultiplier : 1;
    chips(0) -= stake;
    shown = planned.empty() ? spinReels() : planned.front();
    if (!planned.empty()) planned.pop_front();

    client.send({{"ID", "IPSlotsBetAck"}, {"ChipBalance", toJson(chips(0), currency())}});
    client.send({{"ID", "IPNewHand"}});
    client.send({{"ID", "IPGSBegin"}});
    sendWindow(client, shown);
    Chips won = payLines(client, shown);
    won += payScatters(client, shown);
    // Leaves out what addToSpin adds, so the level of congratulation depends only on lines,
    // scatters and their bonus games.
    const Chips celebrated = won;
    won += addToSpin(client, shown, last.lines, last.total());
    if (isFree) freeWins += won;
    // Comes after payScatters, because it stores the new number of free spins, and before the
    // total is sent, because that message contains the new balance.
    pay(won, isFree);
    // At least 1, since with a bet of 0 even a spin without a win would reach the highest level.
    // With a bet of 200, a win of 2,000 gives level 2 and 5,000 gives level 3.
    const Chips bet = std::max<Chips>(1, last.total());
    client.send({{"ID", "IPSlotsWinningsTotal"},
                 {"TotalWinChips", toJson(won, currency())},
                 {"ChipBalance", toJson(chips(0), currency())},
                 {"CongratsLevel", celebrated >= 25 * bet   ? 3
                                   : celebrated >= 10 * bet ? 2
                                                            : 1},
                 {"FreeSpinsSoFar", freeSpinsSoFar},
                 {"FreeSpinWinsSoFar", toJson(freeWins, currency())}});
}

void SlotTable::pay(Chips won, bool isFree) {
    GameTable::pay(0, won);
    // Saved after each spin, so the player can leave the table and continue the free spins later.
    // The entry stays with 0 spins when none are left.
    seats[0].player->freeSpins[type] = {freeSpins, freeMultiplier, last.lines, last.coin};
    recordRound(0, isFree ? 0 : last.total(), won);
    // A badge for this spin waits until the app reports the end of the spin, because bonus games can take long.
    // The wheel for the jackpots takes up to 110 seconds if its rings stop by themselves.
    constexpr int64_t MAX_BONUS_SECONDS = 120;
    int64_t& due = seats[0].player->notificationsDue;
    // Only a time in the future is moved. A value of 0 or one that has already passed stays as it
    // is.
    if (due > house->now()) due += MAX_BONUS_SECONDS;
}

SlotTable::Window SlotTable::spinReels() {
    Window window{};
    for (size_t reel = 0; reel < REELS; ++reel) {
        const auto& strip = machine.strips[reel];
        // Each position is equally likely. From the last position, the window continues at the
        // start of the strip. The signs are stored row by row: reel 2 in row 1 has index 7.
        const size_t top = std::uniform_int_distribution<size_t>(0, strip.size() - 1)(chance);
        for (size_t row = 0; row < ROWS; ++row) window[reel + row * REELS] = strip[(top + row) % strip.size()];
    }
    return window;
}

/// Pays the best pattern on each line. It needs at least three signs in a row and may start on any reel.
Chips SlotTable::payLines(Client& client, const Window& window) {
    Chips won = 0;
    for (const int line : last.lines) {
        const auto& rows = machine.lines[size_t(line - 1)];
        const SlotMachine::Pattern* best = nullptr;
        int shift = 0;
        for (const auto& pattern : machine.patterns)
            for (int first = 0; first + pattern.count <= REELS; ++first) {
                // hasSign requires the sign itself at least once, so a run of wild signs alone
                // wins nothing.
                bool isWhole = true, hasSign = false;
                for (int reel = first; reel < first + pattern.count; ++reel) {
                    const int sign = window[size_t(reel + rows[size_t(reel)] * REELS)];
                    isWhole = isWhole && (sign == pattern.sign || sign == machine.wild);
                    hasSign = hasSign || sign == pattern.sign;
                }
                // Only a higher pay replaces the best one, so on a tie the first match stays, with
                // the smallest shift within a pattern. Four of sign 2 also contain three of them,
                // but the 12 coins for four beat the 3 for three.
                if (isWhole && hasSign && (!best || pattern.coins > best->coins)) best = &pattern, shift = first;
            }
        if (!best) continue;
        // Three of sign 4 pay 10 coins; with a coin of 100 and a multiplier of 2, that is 2,000.
        won += best->coins * last.coin * multiplier;
        client.send({{"ID", "IPSlotsPatternWinning"},
                     {"PatternID", best->id},
                     {"PaylineID", line},
                     {"Multiplier", best->coins * multiplier},
                     {"NumCoins", 1},
                     {"Shift", shift}});
    }
    return won;
}

Chips SlotTable::payScatters(Client& client, const Window& window) {
    Chips won = 0;
    for (const int sign : {FREE_SPIN_SIGN, PAYING_SCATTER}) {
        const auto count = int(std::ranges::count(window, sign));
        const SlotMachine::Scatter* best = nullptr;
        // Takes the entry with the highest count that the window reaches, so five free spin signs
        // still use the entry for four.
        for (const auto& scatter : machine.scatters)
            if (scatter.sign == sign && scatter.count <= count && (!best || scatter.count > best->count))
                best = &scatter;
        if (!best) continue;
        // Entries with free spins or with a bonus game go through `award` instead of paying a
        // multiple of the bet.
        const bool isPay = best->multiplier > 0 && best->freeSpins == 0;
        const int pays = best->multiplier * multiplier;
        const FreeSpins awarded = isPay ? FreeSpins{} : award(*best, count);
        if (isPay) won += pays * last.total();
        client.send({{"ID", "IPSlotsScatterWinning"},
                     {"ScatterID", best->id},
                     {"NumScatterSigns", isPay ? count : 0},
                     {"Multiplier", isPay ? pays : 0},
                     {"NumCoins", isPay ? int(last.lines.size()) : 0},
                     {"NumFreeSpins", awarded.spins},
                     {"SpinsMult", awarded.multiplier},
                     {"FreeSpinCountOptions", joined(awarded.spinsOffered)},
                     {"FreeSpinMultOptions", joined(awarded.multipliersOffered)},
                     {"BonusGameID", best->bonusGame}});
        if (awarded.spins > 0) {
            // New spins are added to those that are left, but the new multiplier then applies to
            // all of them.
            freeSpins += awarded.spins;
            freeMultiplier = awarded.multiplier;
        }
        if (best->bonusGame == -1) continue;
        // The game is decided before the app shows it. Its total belongs to the win of this spin
        // and isn't raised by the multiplier of free spins.
        const PickGame game = machine.bonusGame(chance, last.total());
        won += game.total;
        client.send({{"ID", "IPSlotsBonusGameInternal"},
                     {"GameName", game.name},
                     {"GameFlowData", serialize(game.script)},
                     {"Amount", toJson(game.total)},
                     {"ScatterID", best->id}});
    }
    return won;
}

}  // namespace localserver
