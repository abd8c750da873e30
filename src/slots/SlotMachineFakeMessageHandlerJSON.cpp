/*
 * Plays the server's part in a demo by building JSON messages and feeding them to the inherited
 * onMessage. connectFake sends the table, a first window, the balance and a bet request. Each
 * paid, free or automatic spin then runs through spin, which sends the acknowledgement and the new
 * window, and half a second later through finishSpin, which sends the wins and the total.
 * sendStandByMsg decides what follows: a free spin, an auto spin or another bet request. Amounts
 * are kept in whole chips and converted only when they enter a message.
 */
#include "slots/SlotMachineFakeMessageHandlerJSON.h"

#include <random>

namespace slots {

using boost::json::array;
using boost::json::object;

namespace {

/// The row of each payline on each reel, from left to right.
constexpr const char* LINES[] = {"1,1,1,1,1", "0,0,0,0,0", "2,2,2,2,2", "0,1,2,1,0", "2,1,0,1,2",
                                 "0,1,0,1,0", "2,1,2,1,2", "1,0,0,0,1", "1,2,2,2,1", "0,2,0,2,0",
                                 "2,0,2,0,2", "0,0,1,2,2", "2,2,1,0,0", "0,0,1,0,0", "2,2,1,2,2",
                                 "2,2,2,1,0", "0,0,0,1,2", "0,0,0,0,2", "2,2,2,2,0", "1,0,1,2,1"};
/// The payout in coins for five, four and three of each sign.
constexpr int SIGN_PAYOUTS[][3] = {{10, 5, 1},     {18, 12, 3},      {26, 12, 8},       {100, 30, 10},
                                   {500, 100, 50}, {1000, 500, 100}, {5000, 1000, 500}, {25000, 5000, 1000}};
// Pattern numbers count up from 202, three for each sign: 202 to 204 are five, four and three of
// sign 1, and sign 2 starts at 205. SIGNS is larger than the payout table because the window also
// shows signs 9 to 11.
constexpr int FIRST_PATTERN = 202, SIGNS = 11;
constexpr double SCATTER_PRIZE = 1'000'000;

std::mt19937 randomEngine{std::random_device()()};

double random(double below) { return std::uniform_real_distribution(0.0, below)(randomEngine); }

// ChipType counts hundredths of a chip, so 100'000 chips become 10'000'000. sendBetMsg divides by
// 100 for the opposite direction.
object chipAmount(double chips) { return ChipType(chips * 100, "USD").serverObject(); }

}  // namespace

void SlotMachineFakeMessageHandlerJSON::simulateMessage(object message) {
    onMessage(*JSONMessageFactory::getMessage(std::make_shared<json::value>(std::move(message))));
}

void SlotMachineFakeMessageHandlerJSON::connectFake() {
    simulateTable();
    simulateWindow();
    simulateMessage({{"ID", "IPPlayerBalance"}, {"Balance", chipAmount(playerBalance)}});
    simulateMessage({{"ID", "IPSlotsBetReq"}});
}

void SlotMachineFakeMessageHandlerJSON::simulateTable() {
    simulateMessage({{"ID", "IPSlotsGSTableInfo"},
                     {"Currency", chipAmount(0)},
                     {"Denoms", "100,200,500,1000,2000,5000,10000,100000"}});
    array paylines, patterns, scatters;
    // The number is taken before the line is added, so the numbering starts at 1. The fourth entry
    // becomes "4:5:0,1,2,1,0".
    for (const char* rows : LINES)
        paylines.push_back(object{{"Payline", std::to_string(paylines.size() + 1) + ":5:" + rows}});
    int id = FIRST_PATTERN;
    for (int sign = 1; sign <= int(std::size(SIGN_PAYOUTS)); ++sign)
        for (int count = 5; count >= 3; --count) {
            // The payouts start with five of a sign, hence the index 5 - count. Three of sign 3
            // give number 210 and column 2, and the finished text is "210|8|0|3|3,3,3,".
            std::string text = std::to_string(id++) + "|" + std::to_string(SIGN_PAYOUTS[sign - 1][5 - count]) + "|0|" +
                               std::to_string(count) + "|";
            for (int i = 0; i < count; ++i) text += std::to_string(sign) + ",";
            patterns.push_back(object{{"Pattern", text}});
        }
    for (const char* text : {"29|9|2|-1|5|1", "30|9|3|-1|15|1", "31|9|4|-1|50|1", "32|11|2|-1|0|5"})
        scatters.push_back(object{{"Scatter", text}});
    simulateMessage({{"ID", "IPSlotsPaylines"}, {"Paylines", std::move(paylines)}});
    simulateMessage({{"ID", "IPSlotsPatterns"}, {"Patterns", std::move(patterns)}});
    simulateMessage({{"ID", "IPSlotsScatters"}, {"Scatters", std::move(scatters)}});
    simulateMessage({{"ID", "IPSlotsSigns"}});
    simulateMessage({{"ID", "IPSlotsReel"}, {"Index", REELS - 1}});
}

/// Fills each row with one sign. The following rows and windows use the next signs.
void SlotMachineFakeMessageHandlerJSON::simulateWindow() {
    array signs;
    for (int row = 0; row < ROWS; ++row) {
        for (int reel = 0; reel < REELS; ++reel) signs.push_back(object{{"SignID", currentSymbol}});
        // Keeps the sign between 1 and SIGNS: 11 % 11 + 1 is 1 again.
        currentSymbol = currentSymbol % SIGNS + 1;
    }
    simulateMessage({{"ID", "IPSlotsWindow"},
                     {"SignIDs", std::move(signs)},
                     {"FreeSpinsLeft", freeSpins},
                     {"AutoSpinsLeft", autoSpins}});
}

// ---------------------------------------------------------------- spins

void SlotMachineFakeMessageHandlerJSON::sendBetMsg(const std::vector<int>& lines, const ChipType& coin) {
    // A coin of 50 hundredths has a coinValue of 0.5, so 20 lines cost 10 chips. Later auto spins
    // don't pass here again and reuse this price.
    stake = coin;
    coinValue = coin.value() / 100;
    price = double(lines.size()) * coinValue;
    isFree = false;
    spin();
}

void SlotMachineFakeMessageHandlerJSON::sendAutoSpinMsg(bool on, int spins, const std::vector<int>& lines,
                                                        const ChipType& coin) {
    // The first auto spin is played at once as a normal bet, so 10 spins leave 9 for
    // sendStandByMsg. Switching off only clears the counter, and a spin that is already running
    // still finishes.
    autoSpins = on ? spins - 1 : 0;
    if (on) sendBetMsg(lines, coin);
}

/// Starts the next free spin or auto spin, or requests a bet.
void SlotMachineFakeMessageHandlerJSON::sendStandByMsg(const std::string&) {
    // Free spins go first and leave the auto spin counter alone, so auto spins resume once the
    // free ones are used up.
    isFree = freeSpins > 0;
    if (!isFree && autoSpins == 0) return simulateMessage({{"ID", "IPSlotsBetReq"}});
    // Counts down before spin, because the window message reports the number of spins that are
    // left.
    --(isFree ? freeSpins : autoSpins);
    spin();
}

void SlotMachineFakeMessageHandlerJSON::spin() {
    if (!isFree) {
        // Truncation keeps the balance whole: 100'000 less 0.5 becomes 99'999. A paid spin also
        // resets the free-spin totals, which otherwise add up over a whole run of free spins.
        playerBalance = std::trunc(playerBalance - price);
        freeSpinsSoFar = 0;
        freeWins = 0;
    }
    simulateMessage({{"ID", "IPSlotsBetAck"}, {"ChipBalance", chipAmount(playerBalance)}});
    simulateMessage({{"ID", "IPGSBegin"}});
    simulateWindow();
    delayedCall(0.5, this, &SlotMachineFakeMessageHandlerJSON::finishSpin);
}

void SlotMachineFakeMessageHandlerJSON::finishSpin() {
    // Emptying `next` here makes the extras count for one spin only.
    const Extras extras = std::exchange(next, {});
    // The win lies between 50 and 550 chips whatever the stake: a random 2.5 gives 3.5 * 50 = 175.
    const double luck = random(1), win = std::trunc((random(10) + 1) * 50);
    playerBalance += win;
    if (isFree) {
        ++freeSpinsSoFar;
        freeWins += win;
    }
    // Paylines 1 to 3 are the straight lines through rows 1, 0 and 2. simulateWindow fills each
    // row with a single sign, so these lines do show five equal signs.
    for (const int line : {1, 2, 3})
        simulateMessage({{"ID", "IPSlotsPatternWinning"},
                         {"PatternID", FIRST_PATTERN},
                         {"PaylineID", line},
                         {"NumCoins", 1},
                         {"Multiplier", 1},
                         {"Shift", 0}});
    // Dividing by the coin value cancels the stake: with a coin of 0.5 the multiplier is
    // 2'000'000, which is again worth SCATTER_PRIZE. A bet must have set coinValue before.
    if (extras.hasScatter)
        simulateMessage({{"ID", "IPSlotsScatterWinning"},
                         {"NumScatterSigns", 2},
                         {"NumCoins", 1},
                         {"Multiplier", SCATTER_PRIZE / coinValue}});
    if (extras.freeSpins > 0)
        simulateMessage({{"ID", "IPSlotsScatterWinning"}, {"NumFreeSpins", extras.freeSpins}, {"SpinsMult", 1}});
    // Added after the current spin was counted, so new free spins start with the next
    // sendStandByMsg and can extend a running series.
    freeSpins += extras.freeSpins;
    simulateMessage({{"ID", "IPSlotsWinningsTotal"},
                     {"TotalWinChips", chipAmount(win)},
                     {"ChipBalance", chipAmount(playerBalance)},
                     {"CongratsLevel", extras.congratsLevel > 0 ? extras.congratsLevel
                                       : luck < 0.8             ? 1
                                       : luck < 0.9             ? 2
                                                                : 3},
                     {"FreeSpinsSoFar", freeSpinsSoFar},
                     {"FreeSpinWinsSoFar", chipAmount(freeWins)}});
}

}  // namespace slots
