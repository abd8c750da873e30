/*
 * Runs craps for the one player in seat 0. Bets are kept by pattern and place, and a roll runs
 * them through one set of rules that says whether each stays, wins, loses, is pushed or moves to a
 * number. Stakes leave the player's chips when a bet is placed, so a loss needs no payment, while
 * a win or a push pays the stake back unless it stays on the table. After a roll the table takes
 * no requests until the app reports `IPCrapsStandBy`. Replies sent through `answer` are kept so
 * that `show` can repeat them.
 */
#include "localserver/tables/CrapsTable.h"

#include "localserver/House.h"

namespace localserver {

using boost::json::object;

namespace {

/// Wins are rounded down to whole chips, so a bet of one chip against a number would never win anything.
constexpr Chips MIN_BET = 5'00, MAX_BET = 2'000'00;

/// A payout as a multiple of the stake.
struct Odds {
    // With the defaults, `{}` means 1 to 1 and `{2}` means 2 to 1.
    int pays = 1, to = 1;

    // Multiplies before it divides, because the integer division would otherwise lose the
    // fraction: 500 at 3 to 2 gives 750, but 500 / 2 * 3 could go wrong for odd stakes. `payBets`
    // cuts the 750 to 7 whole chips.
    Chips of(Chips stake) const { return stake * pays / to; }
};
constexpr Odds EVEN;

/// Bets that the next roll decides. They lose on totals that aren't listed.
constexpr struct OneRollBet {
    std::string_view pattern;
    int total;
    // Combined bets list the net win on the whole stake. The horn is four equal bets on 2, 3, 11
    // and 12: a 2 wins 30 on one part and loses the other three, which makes 27 to 4. The whirl
    // adds a part on 7, whose win of 4 just covers the other four parts, so it pays 0 and
    // `resultOf` treats it as a push.
    Odds odds;
} ONE_ROLL_BETS[] = {
    // clang-format off
    {"CRAPS_FIELD", 2, {2}}, {"CRAPS_FIELD", 3, {}}, {"CRAPS_FIELD", 4, {}}, {"CRAPS_FIELD", 9, {}},
    {"CRAPS_FIELD", 10, {}}, {"CRAPS_FIELD", 11, {}}, {"CRAPS_FIELD", 12, {3}},
    {"CRAPS_ANY_7", 7, {4}},
    {"CRAPS_ANY_CRAPS", 2, {7}}, {"CRAPS_ANY_CRAPS", 3, {7}}, {"CRAPS_ANY_CRAPS", 12, {7}},
    {"CRAPS_2", 2, {30}}, {"CRAPS_3", 3, {15}}, {"CRAPS_YO", 11, {15}}, {"CRAPS_12", 12, {30}},
    {"CRAPS_C_E", 2, {3}}, {"CRAPS_C_E", 3, {3}}, {"CRAPS_C_E", 12, {3}}, {"CRAPS_C_E", 11, {7}},
    {"CRAPS_HORN", 2, {27, 4}}, {"CRAPS_HORN", 3, {3}}, {"CRAPS_HORN", 11, {3}}, {"CRAPS_HORN", 12, {27, 4}},
    {"CRAPS_WHIRL", 2, {26, 5}}, {"CRAPS_WHIRL", 3, {11, 5}}, {"CRAPS_WHIRL", 7, {0}}, {"CRAPS_WHIRL", 11, {11, 5}},
    {"CRAPS_WHIRL", 12, {26, 5}},
    // clang-format on
};

/// Bets on a number that win or lose with that number or a seven.
constexpr struct NumberBet {
    std::string_view pattern;
    // True for bets against the number: a seven wins and the number loses. For the others it is
    // the reverse.
    bool winsWithSeven;
    // Two numbers share odds because equally many throws make them. A seven has six throws, a 4
    // has three, a 5 four and a 6 five, so the fair odds are 2 to 1, 3 to 2 and 6 to 5, and the
    // inverse for bets against the number.
    Odds fourAndTen, fiveAndNine, sixAndEight;
    /// The commission, in percent of the win.
    int fee = 0;
    /// Whether the stake stays on the bet after a win.
    bool stays = false;

    Odds oddsOn(int number) const {
        // Anything but 4, 5, 9 and 10 gets the odds for 6 and 8, so the caller must pass a valid
        // number.
        return number == 4 || number == 10 ? fourAndTen : number == 5 || number == 9 ? fiveAndNine : sixAndEight;
    }
} NUMBER_BETS[] = {
    {"CRAPS_PASS_LINE", false, EVEN, EVEN, EVEN},
    {"CRAPS_DONT_PASS_LINE", true, EVEN, EVEN, EVEN},
    {"CRAPS_PASS_LINE_ODDS", false, {2}, {3, 2}, {6, 5}},
    {"CRAPS_DONT_PASS_LINE_ODDS", true, {1, 2}, {2, 3}, {5, 6}},
    {"CRAPS_COME", false, EVEN, EVEN, EVEN},
    {"CRAPS_DONT_COME", true, EVEN, EVEN, EVEN},
    {"CRAPS_COME_ODDS", false, {2}, {3, 2}, {6, 5}},
    {"CRAPS_DONT_COME_ODDS", true, {1, 2}, {2, 3}, {5, 6}},
    {"CRAPS_PLACE_WIN", false, {9, 5}, {7, 5}, {7, 6}, 0, true},
    {"CRAPS_PLACE_LOSE", true, {5, 11}, {5, 8}, {4, 5}, 0, true},
    {"CRAPS_BUY", false, {2}, {3, 2}, {6, 5}, 5},
    {"CRAPS_LAY", true, {1, 2}, {2, 3}, {5, 6}, 5},
    {"CRAPS_BIG_6", false, EVEN, EVEN, EVEN},
    {"CRAPS_BIG_8", false, EVEN, EVEN, EVEN},
};

/// Odds bets and the bets that they belong to.
constexpr std::pair<std::string_view, std::string_view> ODDS_AND_BASES[] = {
    {"CRAPS_PASS_LINE_ODDS", "CRAPS_PASS_LINE"},
    {"CRAPS_DONT_PASS_LINE_ODDS", "CRAPS_DONT_PASS_LINE"},
    {"CRAPS_COME_ODDS", "CRAPS_COME"},
    {"CRAPS_DONT_COME_ODDS", "CRAPS_DONT_COME"},
};

/// Requests and the messages that refuse them.
constexpr std::pair<std::string_view, std::string_view> REFUSALS[] = {
    {"IPCrapsBet", "IPCrapsBetFail"},
    {"IPCrapsBetUndo", "IPCrapsBetUndoAck"},
    {"IPCrapsBetsClear", "IPCrapsBetUndoAck"},
    {"IPCrapsRoll", "IPCrapsRollFail"},
};

// The totals that can become a point and that have a box on the layout.
constexpr bool isNumber(int total) { return total >= 4 && total <= 10 && total != 7; }
bool isLine(std::string_view pattern) { return pattern == "CRAPS_PASS_LINE" || pattern == "CRAPS_DONT_PASS_LINE"; }
// Compares the whole name, so the odds on a come bet don't count as come bets and never move.
bool isCome(std::string_view pattern) { return pattern == "CRAPS_COME" || pattern == "CRAPS_DONT_COME"; }

// Returns null for hard ways, one-roll bets and unknown names. `exists` and `resultOf` rely on
// this to tell the kinds of bets apart.
const NumberBet* numberBet(std::string_view pattern) {
    const auto* const found = std::ranges::find(NUMBER_BETS, pattern, &NumberBet::pattern);
    return found == std::end(NUMBER_BETS) ? nullptr : found;
}

/// Whether the layout has this bet.
bool exists(const std::string& pattern, int place) {
    // Only 4, 6, 8 and 10 can be thrown as a pair and are box numbers too.
    if (pattern == "CRAPS_HARD_WAY") return isNumber(place) && place % 2 == 0;
    // These two are accepted at two places. They have to be checked before the general rule for
    // one-roll bets, which allows only place 0. The result doesn't depend on the place, but each
    // place is a bet of its own in `bets`.
    if (pattern == "CRAPS_ANY_CRAPS" || pattern == "CRAPS_YO") return place == 0 || place == 1;
    if (std::ranges::count(ONE_ROLL_BETS, pattern, &OneRollBet::pattern) > 0) return place == 0;
    if (!numberBet(pattern)) return false;
    // Place 0 is a come bet that waits for its first roll. A number means that a roll has already
    // moved it there.
    if (isCome(pattern)) return place == 0 || isNumber(place);
    const bool hasBox = pattern.starts_with("CRAPS_PLACE") || pattern.starts_with("CRAPS_COME_ODDS") ||
                        pattern.starts_with("CRAPS_DONT_COME_ODDS") || pattern == "CRAPS_BUY" || pattern == "CRAPS_LAY";
    return hasBox ? isNumber(place) : place == 0;
}

/// The effect of a roll on a bet.
struct BetResult {
    // The order must match `MESSAGES`, which is indexed with this value.
    enum { STAYS, WINS, LOSES, IS_PUSHED, MOVES } kind = STAYS;
    // The win without the returned stake, not yet rounded to whole chips.
    Chips won = 0;
    bool stakeStays = false;

    /// The message that reports this result, or null if the bet isn't decided yet.
    const char* message() const {
        constexpr const char* MESSAGES[] = {nullptr, "IPCrapsBetWon", "IPCrapsBetLost", "IPCrapsBetPushed", nullptr};
        return MESSAGES[kind];
    }
};

/// 0 if the next roll is a come-out roll.
int pointAfter(int total, int point) {
    // On a come-out roll, a 6 sets the point to 6 and an 11 leaves it at 0. With a point of 6, a 6
    // or a 7 ends the series, and any other total keeps the point.
    if (!point) return isNumber(total) ? total : 0;
    return total == point || total == 7 ? 0 : point;
}

/// The effect of the first roll on a line or come bet.
BetResult firstRoll(std::string_view pattern, Chips stake, int total) {
    const bool isDont = pattern.find("DONT") != pattern.npos;
    // A line bet stays where it is, because `point` holds its number. A come bet has to carry its
    // own number and so moves to it.
    if (isNumber(total)) return {isCome(pattern) ? BetResult::MOVES : BetResult::STAYS};
    // A 12 only pushes bets against the dice; a pass line or come bet falls through and loses.
    if (total == 12 && isDont) return {BetResult::IS_PUSHED};
    const bool isNatural = total == 7 || total == 11;
    // A 7 or 11 wins for the normal bets and loses for the "don't" bets. A 2 or 3 does the
    // opposite.
    return isNatural != isDont ? BetResult{BetResult::WINS, stake} : BetResult{BetResult::LOSES};
}

// Decided by a seven, which loses, or by the number itself. For a hard 8, 4 + 4 wins nine times
// the stake, 5 + 3 loses, and a total of 6 changes nothing.
BetResult hardWay(int number, Chips stake, const Dice& dice) {
    if (dice.total() == 7) return {BetResult::LOSES};
    if (dice.total() != number) return {};
    if (!dice.isPair()) return {BetResult::LOSES};
    return {BetResult::WINS, stake * (number == 4 || number == 10 ? 7 : 9)};
}

// `point` must be the point before the roll, since that decides whether a line bet is on its first
// roll and which number it plays. `settle` has already replaced the member by then, so the old
// value is passed along.
BetResult resultOf(const std::string& pattern, int place, Chips stake, const Dice& dice, int point) {
    const int total = dice.total();
    if (pattern == "CRAPS_HARD_WAY") return hardWay(place, stake, dice);
    const NumberBet* const bet = numberBet(pattern);
    if (!bet) {
        for (const OneRollBet& line : ONE_ROLL_BETS)
            if (line.pattern == pattern && line.total == total)
                return line.odds.pays ? BetResult{BetResult::WINS, line.odds.of(stake)}
                                      : BetResult{BetResult::IS_PUSHED};
        // No row for this total means that a one-roll bet has lost.
        return {BetResult::LOSES};
    }
    if ((isLine(pattern) && !point) || (isCome(pattern) && !place)) return firstRoll(pattern, stake, total);
    // Line bets and their odds have place 0 and play the point. Big 6 and Big 8 have place 0 too,
    // but a fixed number.
    const int number = place ? place : pattern == "CRAPS_BIG_6" ? 6 : pattern == "CRAPS_BIG_8" ? 8 : point;
    if (total != 7 && total != number) return {};
    if ((total == 7) != bet->winsWithSeven) return {BetResult::LOSES};
    const Chips won = bet->oddsOn(number).of(stake);
    // The commission comes off the win, not the stake: 20 chips bought on the 4 win 40, less 5
    // percent, so 38.
    return {BetResult::WINS, won - won * bet->fee / 100, bet->stays};
}

std::string nameOf(const Dice& dice) {
    // Indexed by the total. The names in lower case always follow "Hard" or "Easy", as in "Hard
    // four"; 2 and 12 get no such prefix, because they can be thrown in only one way.
    constexpr const char* NAMES[] = {"",      "",      "Two",  "Three", "four",   "Five",  "six",
                                     "Seven", "eight", "Nine", "ten",   "Eleven", "Twelve"};
    const int total = dice.total();
    const std::string name = NAMES[total];
    return isNumber(total) && total % 2 == 0 ? (dice.isPair() ? "Hard " : "Easy ") + name : name;
}

/// Describes the result for the pass line.
std::string tickerOf(const Dice& dice, int before, int after) {
    const int total = dice.total();
    // This covers both a new point and a roll that leaves the old one standing. If `after` is 0,
    // `before` tells the end of a series from a come-out roll without a point.
    if (after) return nameOf(dice) + ", the point is " + std::to_string(after);
    if (before) return nameOf(dice) + (total == 7 ? " out, the line is away" : ", the point is made");
    return nameOf(dice) + (total == 7 || total == 11 ? ", the pass line wins" : ", craps");
}

}  // namespace

Chips CrapsTable::on(const std::string& pattern, int place) const {
    // Uses `find`, since `bets[...]` would add an empty entry, and `clear` checks whether `bets`
    // is empty.
    const auto bet = bets.find({pattern, place});
    return bet == bets.end() ? 0 : bet->second;
}

Chips CrapsTable::totalBets() const {
    Chips sum = 0;
    for (const auto& [bet, amount] : bets) sum += amount;
    return sum;
}

// ---------------------------------------------------------------- joining and leaving

/// Frees the seat if the player's app was disconnected at two checks in a row, and returns the chips.
void CrapsTable::freeAbandonedSeat() {
    constexpr double SECONDS = 60;
    // Checks are a minute apart, so the app has to be away for one to two minutes. If it goes at
    // second 70, the check at 120 notices it and the one at 180 frees the seat.
    const bool isAway = seats[0].isPlaying && !isConnected(0);
    if (isAway && wasAway) standUp(0);
    wasAway = isAway;
    house->after(SECONDS, this, [this] { freeAbandonedSeat(); });
}

void CrapsTable::clearBets() {
    // The stakes must be paid back before `bets` is emptied, because the sum is taken from it.
    if (seats[0].player) pay(0, totalBets());
    bets.clear();
    placed.clear();
    lastReplies.clear();
    point = 0;
    isShowing = false;
}

void CrapsTable::onLeave(int) { clearBets(); }

/// A newly connected app doesn't know the earlier bets.
void CrapsTable::onEnter(Client& client) {
    clearBets();
    GameTable::onEnter(client);
}

void CrapsTable::show(Client& client) {
    client.send({{"ID", "IPCrapsGSTableInfo"},
                 {"MinBet", toJson(MIN_BET, currency())},
                 {"MaxBet", toJson(MAX_BET, currency())},
                 {"Denoms", "5,10,25,100,500"},
                 {"TableState", isShowing ? "StandBy" : "EndHand"}});
    // Repeats the replies in their old order, which for a roll means the dice first, then the
    // decided bets and the total.
    for (const object& message : lastReplies) client.send(message);
}

void CrapsTable::afterShow(Client& client) {
    // While a roll is still showing, the app must first report `IPCrapsStandBy`; a request for
    // bets now would only lead to refusals.
    if (!isPlaying(client) || isShowing) return;
    // The player may have bought chips while the app was disconnected.
    sendBalance(*client.player);
    client.send({{"ID", "IPCrapsBetReq"}});
}

void CrapsTable::onReady(Client& client, int) {
    if (isShowing) return;
    // The hand's ID joins the table's number and a counter that starts at 1, such as "7-1" and
    // "7-2" for table 7.
    client.send({{"ID", "IPNewHand"}, {"HandID", std::to_string(number) + "-" + std::to_string(++hands)}});
    client.send({{"ID", "IPCrapsBetReq"}});
}

void CrapsTable::answer(Client& client, object message) {
    lastReplies.push_back(message);
    client.send(std::move(message));
}

void CrapsTable::onMessage(Client& client, std::string_view id, const object& message) {
    if (!isPlaying(client)) return;
    // Handled before the check of `isShowing` below, as this is the message that ends that state.
    if (id == "IPCrapsStandBy") return standBy();
    const auto* const request = std::ranges::find(REFUSALS, id, [](const auto& row) { return row.first; });
    if (request == std::end(REFUSALS)) return;
    // Until the app reports `IPCrapsStandBy`, it still shows the last roll.
    if (isShowing) return client.send({{"ID", request->second}, {"ErrorMsg", "Wrong bet timing"}});
    // From here on a new request is handled, and its replies replace those of the last one.
    lastReplies.clear();
    if (id == "IPCrapsBet") return bet(client, message);
    if (id == "IPCrapsBetUndo") return undo(client);
    if (id == "IPCrapsBetsClear") return clear(client);
    roll(client);
}

void CrapsTable::standBy() {
    // Reset before the hand ends, because `onReady` and `afterShow` do nothing while it is set.
    isShowing = false;
    lastReplies.clear();
    endHand();
}

// ---------------------------------------------------------------- bets

void CrapsTable::bet(Client& client, const object& message) {
    const Bet bet{message.at("Pattern").as_string(), message.at("Place").to_number<int>()};
    const auto amount = message.at("Amount").at("amount").to_number<Chips>();
    if (const auto refusal = refusalOf(bet, amount))
        return answer(client, {{"ID", "IPCrapsBetFail"},
                               {"ErrorMsg", refusal->text},
                               {"ErrorCode", refusal->code},
                               {"Pattern", bet.first},
                               {"Place", bet.second}});
    stake(0, amount);
    // Chips on the same bet are added up here but stay separate in `placed`. After 5 and then 10
    // chips on the field, `bets` holds 15, and an undo takes back only the 10.
    bets[bet] += amount;
    placed.emplace_back(bet, amount);
    answer(client, {{"ID", "IPCrapsBetAck"}, {"Balance", toJson(chips(0), currency())}});
}

std::optional<CrapsTable::Refusal> CrapsTable::refusalOf(const Bet& bet, Chips amount) const {
    const auto& [pattern, place] = bet;
    // The player can't bet on a come number directly; only a roll moves a come bet there.
    if (!exists(pattern, place) || (isCome(pattern) && place)) return Refusal{"Invalid bet place"};
    if (amount > seats[0].player->balance)
        return Refusal{"You don't have that many chips.", "CRAPS_BET_ERR_MORE_THAN_BALANCE"};
    const Chips all = on(pattern, place) + amount;
    // The minimum applies to each added amount, which also refuses zero and negative ones. The
    // maximum applies to all chips on the bet.
    if (amount < MIN_BET) return Refusal{"The amount is below the table's minimum."};
    if (all > MAX_BET) return Refusal{"The amount is above the table's maximum.", "CRAPS_BET_ERR_MORE_THAN_MAX"};
    if (isLine(pattern) && point)
        return Refusal{"You can only make a " + std::string(pattern == "CRAPS_PASS_LINE" ? "" : "Don't ") +
                       "Pass Line bet on a come-out roll"};
    if (isCome(pattern) && !point)
        return Refusal{"Come and Don't Come bets are taken as soon as there is a point.",
                       "CRAPS_BET_ERR_TIMING_NOT_COMEOUT"};
    // The base has the same place as its odds: 0 for the line, or the number that the come bet has
    // moved to.
    for (const auto& [odds, base] : ODDS_AND_BASES)
        if (odds == pattern) return refusalOfOdds(bet, {std::string(base), place}, all);
    return std::nullopt;
}

// `amount` is the total on the odds including the new chips. With a base of 10 chips, 10 and then
// 10 more are accepted, and a further 5 are refused because 25 is more than twice the base.
std::optional<CrapsTable::Refusal> CrapsTable::refusalOfOdds(const Bet& bet, const Bet& base, Chips amount) const {
    const auto& [pattern, place] = bet;
    const Chips min = on(base.first, base.second);
    if (place && !min)
        return Refusal{"Cannot make a " + std::string(pattern == "CRAPS_COME_ODDS" ? "" : "Don't ") +
                       "Come Odds bet on " + std::to_string(place) + " since it is not a come point"};
    // Line odds also need a point, as a line bet exists before its number is known. Come odds name
    // their number themselves and don't depend on the point.
    if (!min || (!place && !point))
        return Refusal{"So far there is no base bet for these odds.", "CRAPS_BET_ERR_NO_BASE_FOR_ODDS"};
    if (amount > 2 * min)
        return Refusal{"For odds, the amount cannot be more than twice the base.",
                       "CRAPS_BET_ERR_ODDS_MORE_THAN_2xBASE"};
    if (amount < min)
        return Refusal{"For odds, the amount cannot be less than the base (" + toText(min) + " chips).",
                       "CRAPS_BET_ERR_ODDS_LESS_THAN_BASE"};
    return std::nullopt;
}

void CrapsTable::removeBet(Client& client, const Bet& bet, Chips amount) {
    pay(0, amount);
    // Erases an emptied bet so that `bets.empty()` stays meaningful. `bet` must not refer to a key
    // inside `bets`, because the reply below still reads it.
    if ((bets[bet] -= amount) <= 0) bets.erase(bet);
    answer(client, {{"ID", "IPCrapsBetUndoAck"},
                    {"Pattern", bet.first},
                    {"Place", bet.second},
                    {"Amount", toJson(amount, currency())},
                    {"Balance", toJson(chips(0), currency())}});
}

void CrapsTable::undo(Client& client) {
    if (placed.empty()) return answer(client, {{"ID", "IPCrapsBetUndoAck"}});
    // A copy, because `pop_back` destroys the entry.
    const auto [bet, amount] = placed.back();
    placed.pop_back();
    removeBet(client, bet, amount);
}

/// Contract bets: they would be unfair if the player could remove them whenever the odds are bad.
bool CrapsTable::canRemove(const Bet& bet) const {
    // A come bet can be taken back while it waits at place 0. Bets against the dice stay
    // removable, since their chances are good once a number is set and the player only gives up an
    // advantage.
    return !(bet.first == "CRAPS_PASS_LINE" && point) && !(bet.first == "CRAPS_COME" && bet.second);
}

void CrapsTable::clear(Client& client) {
    placed.clear();
    // Loops over a copy, because `removeBet` erases entries from `bets`.
    for (const auto& [bet, amount] : std::map(bets))
        if (canRemove(bet)) removeBet(client, bet, amount);
    // Every removed bet has had its own reply by now. This last one tells whether the table is
    // empty or contract bets remain.
    answer(client, {{"ID", bets.empty() ? "IPCrapsBetClearAck" : "IPCrapsBetUndoAck"}});
}

// ---------------------------------------------------------------- the roll

void CrapsTable::roll(Client& client) {
    // Without chips for a line bet, the player could neither roll nor remove the come bets.
    const bool canBet = chips(0) >= MIN_BET;
    if (!point && canBet && !on("CRAPS_PASS_LINE") && !on("CRAPS_DONT_PASS_LINE"))
        return answer(client, {{"ID", "IPCrapsRollFail"},
                               {"ErrorMsg", "The come-out roll needs a bet on the pass line or against it."}});
    const auto throwDie = [&] {
        // Planned faces are used up one per die, before any random ones.
        if (planned.empty()) return std::uniform_int_distribution(1, 6)(chance);
        const int face = planned.front();
        planned.pop_front();
        return face;
    };
    const int first = throwDie();
    settle(client, {first, throwDie()});
}

void CrapsTable::settle(Client& client, const Dice& dice) {
    // From here on `point` is the new point, which `updatePlaced` needs for `canRemove`, and
    // `before` is the one that decides the bets.
    const int total = dice.total(), before = std::exchange(point, pointAfter(total, point));
    isShowing = true;
    updatePlaced(dice, before);

    const bool moves = isNumber(total) && (on("CRAPS_COME") || on("CRAPS_DONT_COME"));
    answer(client, {{"ID", "IPCrapsRollInfo"},
                    {"Dice1", dice.first},
                    {"Dice2", dice.second},
                    {"Point", point ? point : -1},
                    {"ComePoint", moves ? total : -1},
                    {"ResultName", nameOf(dice)},
                    {"ResultTicker", tickerOf(dice, before, point)}});

    // `staked` is read first, because `payBets` replaces `bets` with what is left after the roll.
    const Chips staked = totalBets(), won = payBets(client, dice, before);
    // First, because the balance below must include the chips for a new level.
    recordRound(0, staked, won);
    answer(client, {{"ID", "IPCrapsWinningsTotal"},
                    {"TotalWon", toJson(won, currency())},
                    {"Balance", toJson(chips(0), currency())}});
}

void CrapsTable::updatePlaced(const Dice& dice, int pointBefore) {
    std::vector<std::pair<Bet, Chips>> left;
    // Copies each entry, since a moved bet gets a new place before it is kept.
    for (auto [bet, amount] : placed) {
        const BetResult result = resultOf(bet.first, bet.second, amount, dice, pointBefore);
        if (result.message() && !result.stakeStays) continue;
        if (result.kind == BetResult::MOVES) bet.second = dice.total();
        // Judged by the new point and place: when a 6 sets the point, pass line chips drop out,
        // while chips on the don't pass line can still be undone.
        if (canRemove(bet)) left.emplace_back(bet, amount);
    }
    placed = std::move(left);
}

Chips CrapsTable::payBets(Client& client, const Dice& dice, int pointBefore) {
    Chips allWon = 0;
    std::map<Bet, Chips> left;
    for (const auto& [bet, amount] : bets) {
        const auto& [pattern, place] = bet;
        const BetResult result = resultOf(pattern, place, amount, dice, pointBefore);
        if (result.kind == BetResult::STAYS || result.stakeStays) left[bet] += amount;
        // Never merges with an older come bet on this number, because the same roll decides that
        // one.
        if (result.kind == BetResult::MOVES) left[{pattern, dice.total()}] += amount;
        if (!result.message()) continue;

        // Each bet is rounded on its own, so fractions from several bets don't add up to a chip.
        const Chips won = wholeChips(result.won);
        // A place bet of 6 chips on the 6 pays 7 and stays; an even-money bet of 10 pays 20, stake
        // included.
        if (result.kind != BetResult::LOSES) pay(0, won + (result.stakeStays ? 0 : amount));
        allWon += won;
        object report{{"ID", result.message()},
                      {"Pattern", pattern},
                      {"Place", place},
                      {"Balance", toJson(chips(0), currency())}};
        if (result.kind == BetResult::WINS) report["Won"] = toJson(won, currency());
        answer(client, std::move(report));
    }
    bets = std::move(left);
    return allWon;
}

}  // namespace localserver
