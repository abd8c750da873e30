/*
 * Runs a poker table: it seats players, leads each hand through its steps and tells the apps about
 * them, while PokerHand decides what the rules allow. Each step schedules the next with a timer:
 * begin, deal, turns, endRound, dealBoard and again turns, then showDown and finish, which leads
 * back to begin. The stage says which part is running, and the hand exists only from begin until
 * finish or cancelHand. Steps of the table, the current turn and its preselections have separate
 * timers, and whoever changes the course must clear those that no longer apply.
 */
#include "localserver/poker/PokerTable.h"

#include <boost/algorithm/string/join.hpp>

#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::array;
using boost::json::object;
using Action = PokerHand::Action;

namespace {

/// Delays in seconds. They give the apps time to show each step.
constexpr double FIRST_HAND_DELAY = 1.5, DEALING = 1.2, LAST_BET_DELAY = 0.7, BOARD = 1, RUN_OUT_DELAY = 1.5,
                 SHOWING = 5, RESULT_DELAY = 1, PRESELECTION_DELAY = 0.5, PRESELECTED_MOVE_DELAY = 0.5,
                 ABSENT_DELAY = 1, AWARDS = 4.5, FURTHER_POT = 0.5, NEXT_HAND_DELAY = 0.5;
constexpr double MIN_DELAY = 1, MAX_DELAY = 2;
constexpr int64_t TURN = 20;

constexpr int SMALL_BLIND = 1, BIG_BLIND = 2;

}  // namespace

PokerTable::PokerTable(std::string_view title, const Stakes& stakes, int seats, BuyIn buyIn)
    : GameTable(seats, buyIn), stakes(stakes), places(size_t(seats)), title(title) {}

// Null for real players and for empty seats.
const Bot* PokerTable::botIn(int seat) const {
    const auto bot =
        std::ranges::find_if(bots, [&](const Bot& one) { return &one.player == seats[size_t(seat)].player; });
    return bot == bots.end() ? nullptr : &*bot;
}

bool PokerTable::playsNextHand(int seat) const {
    return seats[size_t(seat)].isPlaying && seats[size_t(seat)].chips > 0 && !places[size_t(seat)].sitsOut;
}

// PokerHand pays the winners when the cards are shown, but apps learn the result only later. Until
// then, a player with 500 chips left who has won 300 still appears with 500.
object PokerTable::balanceOf(int seat) const {
    Chips chips = seats[size_t(seat)].chips;
    if (stage == Stage::SHOWING && isStillHere(seat))
        for (const PokerHand::Award& award : awards)
            if (award.seat == seat) chips -= award.amount;
    return money(chips);
}

void PokerTable::sendChat(std::string_view text, ChatSender sender) {
    broadcast({{"ID", "IPChat"}, {"Type", int(sender)}, {"Text", text}, {"Source", sender == DEALER ? "Dealer" : ""}});
}

// ---------------------------------------------------------------- start of a hand

void PokerTable::wake() {
    // Further calls do nothing while a hand or a break is running, so there is never a second
    // timer for begin.
    if (stage != Stage::IDLE) return;
    stage = Stage::BREAK;
    nextStep.after(FIRST_HAND_DELAY, [this] { begin(); });
}

void PokerTable::begin() {
    if (const double delay = onBreak(); delay > 0) return nextStep.after(delay, [this] { begin(); });
    // Set before the checks below: if the table can't start a hand, it stays idle and a later wake
    // can try again.
    stage = Stage::IDLE;
    std::vector<int> players;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (playsNextHand(seat)) players.push_back(seat);
    // Players without a connection count too. Only a table of bots that nobody watches may rest.
    const bool hasRealPlayers = std::ranges::any_of(players, [this](int seat) { return !botIn(seat); });
    if (players.size() < 2 || (canIdle() && connectedClients().empty() && !hasRealPlayers)) return;

    // The button skips players who owe a blind, because they may decline to play.
    std::vector<int> settled = players;
    std::erase_if(settled, [this](int seat) { return places[size_t(seat)].owesBlinds(); });
    if (settled.empty()) settled = players;
    // Finds the first seat after the old button, or wraps around to the first in the list. With
    // seats 1, 4 and 6, the button goes from 4 to 6 and from 6 to 1. This relies on the ascending
    // order of the seats.
    const auto next = std::ranges::upper_bound(settled, button);
    // Kept for cancelHand, which puts the button back.
    lastButton = button;
    button = next == settled.end() ? settled.front() : *next;
    hand.emplace(stakes, seatCount(), button);
    // The hand works directly on the chips of the seats, so balances are up to date after each of
    // its calls.
    for (const int seat : players) hand->join(seat, seats[size_t(seat)].chips);
    stage = Stage::POSTING;
    ++hands;
    history.begin(handId());
    shown.clear();
    dealt.assign(seats.size(), nullptr);
    // Remembers who was dealt in, because a seat can change hands before the hand ends. onLeave
    // clears the entry.
    for (const int seat : players) dealt[size_t(seat)] = seats[size_t(seat)].player;
    broadcast({{"ID", "IPNewGame"}, {"ThisHand", handId()}});
    broadcast({{"ID", "IPButton"}, {"Seat", button}});
    history.add(title + ", hand " + handId() + ". " + nameOf(button) + " has the button.");

    if (stakes.ante > 0) {
        for (const int seat : players) {
            const Chips ante = hand->postAnte(seat);
            broadcast({{"ID", "IPPostAnte"},
                       {"Seat", seat},
                       {"Name", nameOf(seat)},
                       {"Accept", true},
                       {"Amount", money(ante)},
                       {"Balance", balanceOf(seat)},
                       {"TotalPot", money(hand->total())}});
        }
        history.add("Everybody antes " + toText(stakes.ante) + ".");
        sendPots();
    }
    collectBlinds();
}

void PokerTable::collectBlinds() {
    // Comes after the antes, so a player with few chips pays the ante first and may have less than
    // a blind left.
    postBlind(hand->smallBlind(), stakes.small, SMALL_BLIND);
    postBlind(hand->bigBlind(), stakes.big, BIG_BLIND);
    deal();
}

void PokerTable::postBlind(int seat, Chips amount, int type) {
    // Less than the blind if the chips don't suffice. It is 0 when the ante took them all: then
    // the log has no line, but apps still get the message.
    const Chips posted = hand->postBlind(seat, amount);
    if (posted > 0) history.add(nameOf(seat) + " posts " + toText(posted) + ".");
    broadcast({{"ID", "IPPostBlindV2Ack"},
               {"Seat", seat},
               {"Type", type},
               {"Accept", true},
               {"Amount", money(posted)},
               {"Balance", balanceOf(seat)},
               {"TotalPot", money(hand->total())}});
}

// Gives back everything that was posted and tries again after a short break. The hand must exist
// until the loop is done, because it knows what each seat has paid.
void PokerTable::cancelHand() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        const PokerHand::Seat& player = (*hand)[seat];
        // Also skips seats that aren't in the hand, whose chips pointer is null.
        if (player.total == 0) continue;
        *player.chips += player.total;
        broadcast({{"ID", "IPAdjustBetV2"},
                   {"Seat", seat},
                   {"Balance", balanceOf(seat)},
                   {"BetAmount", money(0)},
                   {"ReturnAmount", money(player.total)},
                   {"TotalPot", money(0)}});
    }
    turn.clear();
    preselection.clear();
    nextStep.clear();
    hand.reset();
    // The cancelled hand doesn't use up a turn of the button.
    button = lastButton;
    stage = Stage::BREAK;
    nextStep.after(MIN_DELAY, [this] { begin(); });
}

// The chips that a seat still has at stake. They are 0 after a fold, and once the hand has paid
// out, because they are in somebody's balance then.
Chips PokerTable::betsOf(int seat) const {
    const bool isPaid = stage != Stage::POSTING && stage != Stage::PLAYING;
    return isPaid || !isStillHere(seat) || !(*hand)[seat].isIn ? 0 : (*hand)[seat].total;
}

bool PokerTable::awaitsResult(int seat) const {
    if (stage != Stage::PLAYING || betsOf(seat) == 0) return false;
    // Either the seat is all-in itself, or the betting has ended because of all-ins and only the
    // board decides.
    return seats[size_t(seat)].chips == 0 || (hand->isAllIn() && hand->turn() == PokerHand::NOBODY);
}

void PokerTable::deal() {
    stage = Stage::PLAYING;
    shownPreselections.clear();
    const int small = hand->smallBlind(), big = hand->bigBlind();
    deck.shuffle();
    hand->deal(deck);
    const int first = hand->after(button);
    // The message is built for each recipient: players see their own cards, and all others have
    // the value -1. The order is that of the real deal, one card to each seat from the left of the
    // button, then the second.
    broadcast([&](const Player& player) {
        array cards;
        for (int index = 0; index < 2; ++index)
            for (int i = 0, seat = first; i < hand->count(); ++i, seat = hand->after(seat)) {
                const bool isOwn = seats[size_t(seat)].player == &player;
                const int card = isOwn ? (*hand)[seat].cards[size_t(index)] : -1;
                cards.push_back(item("Card", {{"Seat", seat}, {"Index", index}, {"CardValue", card}}));
            }
        return object{{"ID", "IPDealCards"}, {"Cards", std::move(cards)}};
    });
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!(*hand)[seat].isIn) continue;
        // A private line, so that the history of other players doesn't reveal the cards.
        history.add("Dealt to you: " + cardNames((*hand)[seat].cards) + ".", seats[size_t(seat)].player);
        // Actions that were preselected for the last hand no longer apply.
        places[size_t(seat)].preselected = 0;
        auto& counts = places[size_t(seat)].counts;
        // 0 is the big blind, 1 the small blind and 2 any other position. The counters for seats
        // and flops use it as their index.
        counts.place = seat == big ? 0 : seat == small ? 1 : 2;
        ++counts.dealt;
        ++counts.seats[counts.place];
    }
    nextStep.after(DEALING, [this] { beginTurn(); });
}

// ---------------------------------------------------------------- turns

void PokerTable::beginTurn() {
    turn.clear();
    preselection.clear();
    const int seat = hand->turn();
    // Happens when no decision is left after the deal or a new board card, for example because all
    // players are all-in.
    if (seat == PokerHand::NOBODY) return endRound();

    // The deadline, from which act later works out how much of the time bank is left.
    turnEnds = house->now() + TURN;
    usesTimeBank = false;
    broadcast(turnFor(seat));
    preselection.after(PRESELECTION_DELAY, [this] { offerPreselections(); });
    if (const Bot* const bot = botIn(seat)) {
        turn.after(std::uniform_real_distribution(MIN_DELAY, MAX_DELAY)(chance), [this, seat, bot] {
            // Planned moves come first. Each is used up even if the rules refuse it, and then the
            // bot decides for itself.
            if (!plan.empty()) {
                const PokerHand::Move move = plan.front();
                plan.pop_front();
                if (act(seat, move)) return;
            }
            act(seat, bot->decide(*hand, chance));
        });
        return;
    }
    // Absent players don't hold up the table for the whole turn. The check is repeated after the
    // delay, because they may be back by then.
    if (isAbsent(seat))
        return turn.after(ABSENT_DELAY, [this, seat] { isAbsent(seat) ? onTimeOut() : requestAction(seat); });
    if (!preselectedMove(seat)) return requestAction(seat);
    turn.after(PRESELECTED_MOVE_DELAY, [this, seat] {
        // The player may have changed the choice at the last moment.
        const auto move = preselectedMove(seat);
        if (!move || !act(seat, *move)) requestAction(seat);
    });
}

void PokerTable::requestAction(int seat) {
    sendToSeat(seat, offerTo(seat));
    // Warns when 70 and 35 percent of the time remain: after 6 seconds with 14 left, and after 13
    // seconds with 7 left. The timers belong to the turn, so an action in time also stops the
    // warnings.
    for (const auto& [stage, part] : {std::pair(1, 0.7), std::pair(2, 0.35)})
        turn.after(double(TURN) * (1 - part), [this, seat, stage = stage, part = part] {
            broadcast({{"ID", "IPPlayerTimeout"},
                       {"Seat", seat},
                       {"Stage", stage},
                       {"TimeLeft", int64_t(1000 * part * double(TURN))}});
        });
    turn.after(TURN, [this] { onTimeOut(); });
}

void PokerTable::extendTurn(int seat) {
    Place& place = places[size_t(seat)];
    // The time bank can be opened once per turn, and only by the player whose turn it is.
    if (!isTurnOf(seat) || usesTimeBank || place.timeBank <= 0) return;
    usesTimeBank = true;
    // The bank replaces the rest of the normal time instead of being added to it.
    turnEnds = house->now() + place.timeBank;
    // Without this, the old timeout would still end the turn at its first deadline.
    turn.clear();
    turn.after(double(place.timeBank), [this] { onTimeOut(); });
    broadcast({{"ID", "IPTimeBankTimeout"}, {"Seat", seat}, {"TimeBankLeft", 1000 * place.timeBank}});
}

void PokerTable::onTimeOut() {
    const int seat = hand->turn();
    broadcast({{"ID", "IPPlayerTimeout"}, {"Seat", seat}, {"Stage", 3}, {"TimeLeft", 0}});
    // Stays set until the player sits in again or the place is reset.
    places[size_t(seat)].isInactive = true;
    // The automatic move is a check whenever that is free, so nobody loses a hand for lack of time
    // without a bet to call.
    act(seat, {hand->cost(seat) > 0 ? PokerHand::AUTO_FOLD : PokerHand::AUTO_CHECK});
}

// The seat must be the one whose turn it is, because the hand applies the move to its current
// player. A refused move returns false and leaves timers and time bank running, so callers can
// fall back to another one.
bool PokerTable::act(int seat, PokerHand::Move move) {
    const auto done = hand->act(move);
    if (!done) return false;
    Place& place = places[size_t(seat)];
    // Must come before the deadline is cleared. A bank of 30 seconds that was opened 12 seconds
    // ago keeps 18.
    if (usesTimeBank) place.timeBank = std::clamp<int64_t>(turnEnds - house->now(), 0, place.timeBank);
    usesTimeBank = false;
    turnEnds = 0;
    place.preselected = 0;
    shownPreselections.erase(seat);
    // Cleared before the next turn starts, or the old timeout would hit the next player.
    turn.clear();
    preselection.clear();
    // Apps must hear of this action before the next turn or the end of the round.
    announceAction(seat, *done);
    if (hand->turn() != PokerHand::NOBODY)
        beginTurn();
    else
        nextStep.after(LAST_BET_DELAY, [this] { endRound(); });
    return true;
}

void PokerTable::announceAction(int seat, Action action) {
    static const std::map<Action, std::string> WORDS{
        {PokerHand::FOLD, "folds"},
        {PokerHand::CHECK, "checks"},
        {PokerHand::CALL, "calls"},
        {PokerHand::BET, "bets"},
        {PokerHand::RAISE, "raises"},
        {PokerHand::CALL_ALL_IN, "calls all-in"},
        {PokerHand::BET_ALL_IN, "bets all-in"},
        {PokerHand::RAISE_ALL_IN, "raises all-in"},
        {PokerHand::FOLD_AND_SHOW, "folds and shows"},
        {PokerHand::AUTO_FOLD, "is out of time and folds"},
        {PokerHand::AUTO_CHECK, "is out of time and checks"},
    };
    // The seat's whole bet in this round, not only the chips added now. A call of 200 on top of a
    // blind of 100 appears as 300.
    const Chips bet = (*hand)[seat].bet;
    broadcast({{"ID", "IPPlayerActionV2"},
               {"Seat", seat},
               {"Action", action},
               {"Amount", money(bet)},
               {"Balance", balanceOf(seat)},
               {"BetCount", hand->raises()},
               {"TotalPot", money(hand->total())}});
    // Relies on the order of the enum, where calls, bets, raises and their all-in forms are
    // consecutive.
    const bool isBet = action >= PokerHand::CALL && action <= PokerHand::RAISE_ALL_IN;
    history.add(nameOf(seat) + " " + WORDS.at(action) + (isBet ? ": " + toText(bet) : "") + ".");
    // Apps don't remove the cards of an automatic fold themselves.
    if (action == PokerHand::AUTO_FOLD) muck(seat);
    if (action != PokerHand::FOLD_AND_SHOW) return;
    showCards(seat);
    // The cards stay visible for two seconds. The number of the hand is remembered, so that this
    // doesn't remove cards from a later hand.
    house->after(2, this, [this, seat, id = hands] {
        if (hand && hands == id) muck(seat);
    });
}

// ---------------------------------------------------------------- betting rounds

void PokerTable::endRound() {
    shownPreselections.clear();
    // Must come before sendPots, because pots don't include the bets of an open round.
    const auto uncalled = hand->endRound();
    if (uncalled.amount > 0) {
        history.add(toText(uncalled.amount) + " go back to " + nameOf(uncalled.seat) + ".");
        broadcast(betMessage(uncalled.seat, uncalled.bet, uncalled.amount));
    }
    // The hand is decided when one player is left or all five board cards are out.
    const bool isLast = hand->count() < 2 || hand->board().size() == PokerHand::BOARD;
    broadcast({{"ID", "IPPlayerTurn"}, {"Seat", PokerHand::NOBODY}, {"Timeout", 0}});
    broadcast({{"ID", "IPEndRound"}, {"LastRound", isLast}});
    sendPots();
    if (isLast) return nextStep.after(BOARD, [this] { showDown(); });
    // No more decisions can follow, so the cards are turned over before the rest of the board
    // comes. In later rounds, showCards skips those that are already open.
    if (hand->isAllIn())
        for (int seat = 0; seat < seatCount(); ++seat)
            if ((*hand)[seat].isIn) showCards(seat);
    nextStep.after(LAST_BET_DELAY, [this] { dealBoard(); });
}

object PokerTable::betMessage(int seat, Chips bet, Chips returned) {
    return {{"ID", "IPAdjustBetV2"},           {"Seat", seat},
            {"Balance", balanceOf(seat)},      {"BetAmount", money(bet)},
            {"ReturnAmount", money(returned)}, {"TotalPot", money(hand->total())}};
}

void PokerTable::sendPots() { broadcast({{"ID", "IPPotStatus"}, {"PotStatus", potList()}}); }

array PokerTable::potList() const {
    array list;
    for (const PokerHand::Pot& pot : hand->pots())
        list.push_back(
            item("PotEntry", {{"Net", money(pot.amount)}, {"Rake", money(0)}, {"Gross", money(pot.amount)}}));
    return list;
}

void PokerTable::dealBoard() {
    // The old size tells which cards are new, and 0 means that this is the flop.
    const size_t before = hand->board().size();
    hand->dealBoard(deck);
    const std::vector<int>& board = hand->board();
    for (size_t i = before; i < board.size(); ++i)
        broadcast({{"ID", "IPDealTableCard"}, {"Index", i}, {"CardValue", board[i]}});
    history.add("The board: " + cardNames(board) + ".");
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!(*hand)[seat].isIn) continue;
        if (auto& counts = places[size_t(seat)].counts; before == 0) ++counts.flops[counts.place];
        // Each player gets only the name of their own hand.
        sendToSeat(seat, {{"ID", "IPHandStatus"}, {"Hand", rankName(hand->rankOf(seat))}});
    }
    // In an all-in, beginTurn finds nobody to act and goes on to endRound, so the remaining cards
    // come by the normal path, only more slowly.
    nextStep.after(hand->isAllIn() ? RUN_OUT_DELAY : BOARD, [this] { beginTurn(); });
}

// ---------------------------------------------------------------- end of a hand

void PokerTable::playToEnd() {
    if (stage != Stage::PLAYING) return;
    turnEnds = 0;
    // Pending steps would otherwise act on a hand that is already over.
    for (Timers* const steps : {&nextStep, &turn, &preselection}) steps->clear();
    for (bool isOver = false; !isOver;) {
        while (hand->turn() != PokerHand::NOBODY) {
            const Bot* const bot = botIn(hand->turn());
            hand->act(bot ? bot->decide(*hand, chance) : PokerHand::Move{PokerHand::CHECK_OR_FOLD});
        }
        // If the round had already ended, there are no bets left and this changes nothing, so the
        // method can start between two rounds as well.
        hand->endRound();
        isOver = hand->count() < 2 || hand->board().size() == PokerHand::BOARD;
        if (!isOver) hand->dealBoard(deck);
    }
    isContested = hand->count() > 1;
    awards = hand->pay();
    finish();
}

void PokerTable::showDown() {
    // From here on, balanceOf hides the winnings that the next lines pay out.
    stage = Stage::SHOWING;
    isContested = hand->count() > 1;
    awards = hand->pay();
    const size_t openBefore = shown.size();
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!(*hand)[seat].isIn || shown.contains(seat)) continue;
        // Winners must show if somebody stayed in against them. Connected players who don't always
        // muck are asked, including one who won because all others folded. The remaining losers
        // muck without a question.
        const bool hasWon = std::ranges::find(awards, seat, &PokerHand::Award::seat) != awards.end();
        // The losers see the best hand before they choose.
        if (hasWon && isContested)
            showCards(seat);
        else if (!botIn(seat) && !places[size_t(seat)].mucks && isConnected(seat))
            asked.insert(seat);
        else if (!hasWon)
            muck(seat);
    }
    for (const int seat : asked) sendToSeat(seat, showQuestion());
    // Waits for answers if there are questions, otherwise just long enough to see newly opened
    // cards. Cards that were open since an all-in need no further pause.
    const double delay = !asked.empty() ? SHOWING : shown.size() > openBefore ? RESULT_DELAY : 0;
    nextStep.after(delay, [this] { finish(); });
}

object PokerTable::showQuestion() const {
    return {{"ID", "IPShowCardsReq"},
            {"Timeout", int64_t(1000 * SHOWING)},
            {"Loser", isContested},
            {"Winner", !isContested}};
}

void PokerTable::answerShow(int seat, bool isShown) {
    // Ignores late and repeated answers and those of players who weren't asked.
    if (stage != Stage::SHOWING || asked.erase(seat) == 0) return;
    if (isShown)
        showCards(seat);
    else if (isContested)
        muck(seat);
    if (!asked.empty()) return;
    // The last answer ends the wait early. The timer has to go, or finish would run a second time.
    nextStep.clear();
    finish();
}

void PokerTable::finish() {
    // Empties the list before the loop, so that no answer is accepted for this hand any more.
    for (const int seat : std::exchange(asked, {})) {
        // This message closes the question if the player hasn't answered it.
        if (isContested)
            muck(seat);
        else
            sendToSeat(seat, {{"ID", "IPPlayerTurn"}, {"Seat", PokerHand::NOBODY}, {"Timeout", 0}});
    }
    // A set, so that a player who wins several pots gets only one message with the winning cards.
    std::set<int> winners;
    for (const PokerHand::Award& award : awards) winners.insert(award.seat);
    for (const int seat : winners) {
        // After folds, the board may be incomplete, and bestFive needs all five cards.
        if (!isContested || !isStillHere(seat)) continue;
        array cards;
        for (const auto& [owner, index, card] : hand->bestFive(seat))
            cards.push_back(item("Card", {{"Seat", owner}, {"Index", index}, {"Value", card}}));
        broadcast({{"ID", "IPWinningHand"}, {"Cards", std::move(cards)}});
    }
    // Must come before the awards are announced: only then does balanceOf include them.
    stage = Stage::BREAK;
    announceAwards();
    settle();
    broadcast({{"ID", "IPGameOver"}});
    // The hand goes last, because the awards and the settlement still read its cards and totals.
    hand.reset();
    onHandEnd();
    nextStep.after(awardsDuration() + NEXT_HAND_DELAY, [this] { begin(); });
}

double PokerTable::awardsDuration() const { return AWARDS + FURTHER_POT * awards.back().pot; }

void PokerTable::announceAwards() {
    array pots;
    for (const auto& [pot, seat, amount] : awards) {
        if (!isStillHere(seat)) continue;
        pots.push_back(
            item("Pot", {{"PotIndex", pot}, {"Seat", seat}, {"Amount", money(amount)}, {"Balance", balanceOf(seat)}}));
        std::string line = nameOf(seat) + " wins " + toText(amount);
        // Only a contested hand has a complete board to name. If all others folded, there may be
        // no flop yet.
        if (isContested) line += " with " + rankName(hand->rankOf(seat));
        history.add(line + ".");
        sendChat(line);
    }
    // The total is still that of the whole hand, because paying out doesn't reset what the seats
    // have put in.
    broadcast({{"ID", "IPPotWinnersV2"}, {"Total", money(hand->total())}, {"Pots", std::move(pots)}});
}

void PokerTable::settle() {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (isStillHere(seat)) settle(seat);
}

void PokerTable::settle(int seat) {
    const PokerHand::Seat& player = (*hand)[seat];
    Chips won = 0;
    for (const PokerHand::Award& award : awards)
        if (award.seat == seat) won += award.amount;
    auto& counts = places[size_t(seat)].counts;
    if (won > 0) ++(isContested ? counts.showdowns : counts.steals);
    places[size_t(seat)].lastStake = player.total;
    // Records the stake and the net gain: a stake of 300 and awards of 800 give a gain of 500. If
    // the awards are less than the stake, the gain is 0.
    recordRound(seat, player.total, std::max<Chips>(0, won - player.total));
    sendStatistics(seat);
}

void PokerTable::showCards(int seat) {
    // Each seat opens its cards only once per hand. The set is also how showDown knows whose cards
    // are already visible.
    if (!shown.insert(seat).second) return;
    const std::vector<int>& cards = (*hand)[seat].cards;
    for (size_t index = 0; index < cards.size(); ++index)
        broadcast({{"ID", "IPShowPlayerCard"}, {"Seat", seat}, {"CardIndex", index}, {"CardValue", cards[index]}});
    history.add(nameOf(seat) + " shows " + cardNames(cards) + ".");
}

void PokerTable::muck(int seat) { broadcast({{"ID", "IPMuckCards"}, {"Seat", seat}}); }

// ---------------------------------------------------------------- joining and leaving

void PokerTable::place(int seat, Player& player, Chips amount) {
    seats[size_t(seat)] = {&player, true, amount};
    // A new player starts without the blinds, choices and counters of the last one.
    places[size_t(seat)] = {};
    broadcast({{"ID", "IPPlayerEnter"},
               {"Seat", seat},
               {"Name", player.name},
               {"AvatarID", player.avatar},
               {"Balance", money(amount)}});
}

Chips PokerTable::vacate(int seat) {
    Chips& chips = seats[size_t(seat)].chips;
    // The seat is empty of chips before the player stands up, so the amount exists only in the
    // returned value.
    const Chips taken = std::exchange(chips, 0);
    standUp(seat);
    return taken;
}

void PokerTable::seatBot(int seat, Chips amount) { place(seat, addBot(bots, chance), amount); }

object PokerTable::moveMessage(const Player& player, std::string_view text, int tournament) const {
    constexpr size_t NAME = 0, GAME = 4, HOST = 5, PORT = 6, TOURNAMENT = 28;
    // Apps find the values by position, so the unused fields stay as empty texts between the
    // separators.
    std::array<std::string, TOURNAMENT + 1> way;
    way[NAME] = title;
    way[GAME] = std::to_string(number);
    way[HOST] = "127.0.0.1";
    way[PORT] = std::to_string(house->gamePort);
    way[TOURNAMENT] = std::to_string(tournament);
    return {{"ID", "IPGamePlayerMoveReq"},
            {"SessionToken", player.session},
            {"PlayerName", player.name},
            {"Msg", text},
            {"StrGD", boost::algorithm::join(way, "|")}};
}

int PokerTable::seatToRejoin(const Player& player) const {
    const int seat = seatOf(player);
    return seat >= 0 && seats[size_t(seat)].isPlaying ? seat : -1;
}

void PokerTable::onReady(Client&, int) { wake(); }

void PokerTable::onSeatChanged(int seat) {
    // Applies to both directions: neither a free seat nor a new player keeps anything from before.
    places[size_t(seat)] = {};
    const Player* const player = seats[size_t(seat)].player;
    if (!player) return broadcast({{"ID", "IPSeatOpen"}, {"Seat", seat}});
    broadcast({{"ID", "IPSeatReserved"}, {"Seat", seat}, {"Name", player->name}}, player);
}

void PokerTable::onLeave(int seat) {
    if (!hand || !isStillHere(seat)) return;
    // No cards are dealt yet, so the hand can be undone for everybody.
    if (stage == Stage::POSTING) return cancelHand();
    // All others have folded, but the pot hasn't been paid yet. It is paid now, while the player
    // still has the seat to receive it.
    if (stage == Stage::PLAYING && (*hand)[seat].isIn && hand->count() == 1) {
        // The leaving player is the only one left in the hand and wins the pot.
        hand->endRound();
        awards = hand->pay();
        isContested = false;
        stage = Stage::SHOWING;
        // The pending step would lead to showDown, which would pay the pots again.
        nextStep.clear();
        nextStep.after(LAST_BET_DELAY, [this] { finish(); });
    } else if (stage == Stage::PLAYING && (*hand)[seat].isIn) {
        const int turnBefore = hand->turn();
        hand->fold(seat);
        announceAction(seat, PokerHand::FOLD);
        // Recorded now as a loss, because the player won't be there when the hand is settled.
        recordRound(seat, (*hand)[seat].total, 0);
        // The fold may have ended the current turn, even that of another player who now has no
        // opponent. If the turn is unchanged, its timers simply go on.
        if (hand->turn() != turnBefore) {
            turnEnds = 0;
            turn.clear();
            preselection.clear();
            nextStep.clear();
            nextStep.after(LAST_BET_DELAY, [this] { beginTurn(); });
        }
    }
    // Also applies after the branch above that pays the last player. The winnings are already in
    // the chips, so they are settled before the player goes.
    if (stage == Stage::SHOWING) settle(seat);
    // Comes last, because the steps above still need to know that this player was in the hand.
    dealt[size_t(seat)] = nullptr;
}

void PokerTable::sitOut(int seat) {
    Place& place = places[size_t(seat)];
    place.sitsOut = true;
    place.sitsOutNext = false;
    // A move chosen in advance must not be played for somebody who sits out.
    place.preselected = 0;
    broadcast({{"ID", "IPPlayerSitOut"}, {"Seat", seat}});
}

void PokerTable::sitIn(int seat) {
    Place& place = places[size_t(seat)];
    const bool wasOut = std::exchange(place.sitsOut, false);
    place.sitsOutNext = place.isInactive = false;
    // Apps untick SIT OUT when they receive this message. The player may have ticked it again.
    if (wasOut) broadcast({{"ID", "IPPlayerSitIn"}, {"Seat", seat}});
    // The table may be idle because there were too few players, and this one may be enough for a
    // hand.
    wake();
}

}  // namespace localserver
