/*
 * Runs rounds of blackjack in which every seat bets and its hands play against the dealer. Once
 * all bets are in, deal() leads through the insurance offers to peek(), continueRound() asks for
 * an action for each unfinished hand, and finish() lets the dealer draw before payHands() settles
 * and clears the table. These steps call each other directly and pause when the app has to answer,
 * so between messages the progress lies in `bets`, `offers`, `turn`, `spots` and `dealer`.
 * settle() plays an interrupted round to its end without messages.
 */
#include "localserver/tables/BlackjackTable.h"

namespace localserver {

using boost::json::object;

namespace {

// HIT to SURRENDER are separate bits, because allowedActions() adds them up into one number. The
// values from BET on only report events and can't be requested. They count up from 101, so a new
// entry in the middle would change the numbers sent for those after it.
enum Action {
    HIT = 1,
    STAND = 2,
    DOUBLE = 4,
    SPLIT = 8,
    SURRENDER = 16,
    BET = 101,
    WIN,
    INSURANCE_TAKEN,
    INSURANCE_WON,
    INSURANCE_LOST,
    PUSH,
    BLACKJACK,
    BUST,
    LOSS
};
enum Display { DEAL, REPOSITION, REVEAL };
constexpr int HAS_BLACKJACK = 8, HAS_NONE = 9;
constexpr int BLACKJACK_VALUE = 21, DEALER_STAND_VALUE = 17, ACE = 11;

// Ranks start at 0 for a two: rank 3 is a five, ranks 8 to 11 all count 10, and rank 12 is the
// ace, counted as 11 until Hand::value() lowers it.
int valueOf(int card) {
    constexpr int ACE_RANK = 12;
    const int rank = Deck::rankOf(card);
    return rank == ACE_RANK ? ACE : std::min(rank + 2, 10);
}

// A message without an amount counts as 0, which means no bet or no insurance.
Chips amountOf(const object& message) {
    const auto* amount = message.if_contains("Amount");
    return amount && amount->is_object() ? amount->at("amount").to_number<Chips>() : 0;
}

// The flag may arrive as a boolean or as the number 1. A missing flag means no.
bool saysYes(const object& message, const char* key) {
    const auto* flag = message.if_contains(key);
    return flag && (*flag == true || *flag == 1);
}

}  // namespace

// ---------------------------------------------------------------- cards

int BlackjackTable::Hand::value() const {
    // Each ace starts as 11 and drops to 1 only while the hand is over 21. Ace, ace and nine start
    // at 31, and lowering one ace gives 21.
    int value = 0, aces = 0;
    for (const int card : cards) {
        value += valueOf(card);
        aces += valueOf(card) == ACE;
    }
    for (; value > BLACKJACK_VALUE && aces > 0; --aces) value -= 10;
    return value;
}

bool BlackjackTable::Hand::isSoft() const {
    // Counts all aces as 1 and compares. Ace and six give 7 against 17, so the hand is soft; with
    // a ten added, both are 17 and it is hard.
    int min = 0;
    for (const int card : cards) min += valueOf(card) == ACE ? 1 : valueOf(card);
    return min != value();
}

// This looks at the cards alone. A split hand can also reach 21 with two cards, so callers that
// pay or wait for the dealer check the number of hands too.
bool BlackjackTable::Hand::isBlackjack() const { return cards.size() == 2 && value() == BLACKJACK_VALUE; }

// This order, by seat and then by hand, is the order of dealing, playing and paying. A place holds
// indexes, so it stays valid when split() makes the vector of hands grow.
std::vector<BlackjackTable::Place> BlackjackTable::places() const {
    std::vector<Place> all;
    for (int seat = 0; seat < seatCount(); ++seat)
        for (int hand = 0; hand < int(spots[size_t(seat)].hands.size()); ++hand) all.push_back({seat, hand});
    return all;
}

// A hidden card is kept in the hand like any other, but the app is told -1 instead of its value.
void BlackjackTable::draw(const Place& place, bool isHidden) {
    Hand& hand = handAt(place);
    hand.cards.push_back(deck.draw());
    announce({{"ID", "IPBJCardDisplay"},
              {"Seat", place.seat},
              {"SubHand", place.hand},
              {"Index", hand.cards.size() - 1},
              {"DisplayType", DEAL},
              {"CardValue", isHidden ? "-1" : std::to_string(hand.cards.back())}});
}

// The dealer's first card is the one that deal() draws hidden, hence front().
void BlackjackTable::reveal() {
    announce({{"ID", "IPBJCardDisplay"},
              {"Seat", DEALER},
              {"SubHand", 0},
              {"Index", 0},
              {"DisplayType", REVEAL},
              {"CardValue", std::to_string(dealer.cards.front())}});
    sendValue({DEALER, 0});
}

/// A soft hand has two values, such as 7 and 17, while it can still get another card.
void BlackjackTable::sendValue(const Place& place, const Hand& hand) {
    const int value = hand.value();
    // The dealer stands on 17, so ace and six are shown as 17 alone for the dealer but as 7 and 17
    // for a player. A finished hand shows just its final value.
    const bool hasTwo =
        hand.isSoft() && value < (place.seat == DEALER ? DEALER_STAND_VALUE : BLACKJACK_VALUE) && !hand.isDone;
    announce({{"ID", "IPBJHandValue"},
              {"Seat", place.seat},
              {"SubHand", place.hand},
              {"Value1", hasTwo ? value - 10 : value},
              {"Value2", hasTwo ? value : 0}});
}

// Pays before announcing, so that the balance in the message includes the payment. `paid` is the
// full sum handed back, stake included, and is added up in `returned` for recordRound(). The money
// moves even while messages are muted.
void BlackjackTable::update(const Place& place, int action, Chips amount, Chips paid) {
    pay(place.seat, paid);
    returned += paid;
    announce({{"ID", "IPBJActionUpdate"},
              {"Seat", place.seat},
              {"SubHand", place.hand},
              {"Action", action},
              {"Amount", toJson(std::max(amount, paid), currency())},
              {"Balance", toJson(chips(place.seat), currency())}});
}

void BlackjackTable::announce(object message) {
    if (!isQuiet) broadcast(message);
}

// ---------------------------------------------------------------- bets

void BlackjackTable::onEnter(Client& client) {
    // A round left over from before is finished first, so whoever enters doesn't land in the
    // middle of it. Insurance offers are switched on again as well.
    settle();
    isInsuranceOffered = true;
    GameTable::onEnter(client);
}

void BlackjackTable::leave(Client& client) {
    GameTable::leave(client);
    // Checked after the base class has removed the client, since only then does the connection
    // state tell whether someone is still there to play on.
    if (!isConnected(0)) settle();
}

// Covers stakes that have left the balance but aren't settled yet. Settled hands must therefore
// have their stake set to 0, as loseHand() does.
Chips BlackjackTable::chipsInPlay(int seat) const {
    const Spot& spot = spots[size_t(seat)];
    Chips sum = spot.insurance;
    for (const Hand& hand : spot.hands) sum += hand.stake;
    return sum;
}

void BlackjackTable::show(Client& client) {
    client.send({{"ID", "IPBJGSTableInfo"}, {"Currency", toJson(0, currency())}, {"PlayerTimeout", 0}});
}

void BlackjackTable::onReady(Client&, int) {
    // During a round, another ready message must not ask for bets or discard those already
    // collected.
    if (isRunning()) return;
    bets = {};
    announce({{"ID", "IPBJBetReq"}, {"MinBet", toJson(minBet, currency())}, {"MaxBet", toJson(maxBet, currency())}});
}

void BlackjackTable::onMessage(Client& client, std::string_view id, const object& message) {
    if (id == "IPBJSetTableLimits") {
        minBet = message.at("MinBet").at("amount").to_number<Chips>();
        maxBet = message.at("MaxBet").at("amount").to_number<Chips>();
        return;
    }
    if (!isPlaying(client)) return;
    if (id == "IPBJAutoInsurance") {
        isInsuranceOffered = !saysYes(message, "EnableAuto");
        return;
    }
    const int seat = message.contains("Seat") ? message.at("Seat").to_number<int>() : DEALER;
    if (seat < 0 || seat >= seatCount()) return;
    // Each message counts only at its own stage: bets between rounds, insurance from the seat at
    // the front of the queue, and actions from the seat whose turn it is. Others are ignored
    // without a reply.
    if (id == "IPBJBet" && !isRunning()) takeBet(seat, amountOf(message));
    if (id == "IPBJInsurance" && !offers.empty() && offers.front() == seat)
        insure(seat, saysYes(message, "TakeInsurance") ? amountOf(message) : 0);
    if (id == "IPBJAction" && turn && turn->seat == seat) act(message.at("Action").to_number<int>());
}

void BlackjackTable::takeBet(int seat, Chips amount) {
    bets[size_t(seat)] = amount;
    // Nothing happens until each seat has sent a bet, even if it is 0. The bets are then taken out
    // at once, so after a refusal all seats have to bet again.
    if (!std::ranges::all_of(bets, [](const auto& bet) { return bet.has_value(); })) return;
    const auto given = std::exchange(bets, {});
    const auto refuse = [&](std::string_view text) { announce({{"ID", "IPBJBetFail"}, {"Msg", text}}); };
    if (!std::ranges::all_of(seats, &Seat::isPlaying)) return refuse("Please take all seats first.");
    const auto isGood = [&](const auto& bet) { return *bet == 0 || (*bet >= minBet && *bet <= maxBet); };
    if (!std::ranges::all_of(given, isGood)) return refuse("Your bet is outside this table's limits.");

    staked = 0;
    for (int place = 0; place < seatCount(); ++place) {
        const Chips bet = *given[size_t(place)];
        if (!stake(place, bet)) {
            // The bets of the earlier seats were already taken, so they are paid back. If the
            // third seat can't pay, the first two get theirs returned and the round doesn't start.
            for (int paid = 0; paid < place; ++paid) pay(paid, *given[size_t(paid)]);
            spots = {};
            return refuse("You don't have enough chips for these bets.");
        }
        staked += bet;
        spots[size_t(place)] = {};
        if (bet > 0) spots[size_t(place)].hands.push_back({.stake = bet});
    }
    staked > 0 ? deal() : refuse("Please place a bet first.");
}

void BlackjackTable::deal() {
    const std::vector<Place> all = places();
    returned = 0;
    announce({{"ID", "IPBJBetAck"}});
    announce({{"ID", "IPPlayerTurn"}, {"Seat", all.front().seat}, {"SubHand", 0}});
    update(all.back(), BET, handAt(all.back()).stake);
    // Two passes give each hand one card and then the dealer one. Only the dealer's first card is
    // hidden, so after this loop the back of dealer.cards is the open card.
    for (const bool isFirst : {true, false}) {
        for (const Place& place : all) draw(place);
        draw({DEALER, 0}, isFirst);
    }
    for (const Place& place : all) sendValue(place);
    // Uses a temporary hand with just the open card, as the real value would give away the hidden
    // one.
    sendValue({DEALER, 0}, {.cards = {dealer.cards.back()}});
    // At this point each betting seat has exactly one hand, so each is queued once.
    if (isInsuranceOffered && valueOf(dealer.cards.back()) == ACE)
        for (const Place& place : all) offers.push_back(place.seat);
    offerInsurance();
}

// ---------------------------------------------------------------- insurance

void BlackjackTable::offerInsurance() {
    // Insurance may have been switched off while a question was open. The remaining offers are
    // then dropped, and the round goes on.
    if (!isInsuranceOffered) offers.clear();
    if (offers.empty()) return peek();
    const int seat = offers.front();
    const auto half = toJson(wholeChips(handAt({seat, 0}).stake / 2), currency());
    announce({{"ID", "IPBJInsuranceReq"}, {"Seat", seat}, {"MinBet", half}, {"DefaultBet", half}, {"MaxBet", half}});
}

void BlackjackTable::insure(int seat, Chips amount) {
    // The amount is checked before stake() is called, so an excessive one takes no chips. After a
    // failure the seat stays at the front of the queue and is asked again. An amount of 0
    // declines.
    if (amount < 0 || amount > handAt({seat, 0}).stake / 2 || !stake(seat, amount)) {
        announce({{"ID", "IPBJInsuranceFail"}, {"ErrMsg", "You can't insure this hand with that many chips."}});
        return offerInsurance();
    }
    offers.pop_front();
    if (amount > 0) {
        staked += amount;
        spots[size_t(seat)].insurance = amount;
        announce({{"ID", "IPBJInsuranceAck"}});
        update({seat, 0}, INSURANCE_TAKEN, amount);
    }
    offerInsurance();
}

void BlackjackTable::peek() {
    const bool isOver = dealer.isBlackjack();
    // Only an open ten, face card or ace can belong to a blackjack, so otherwise there is nothing
    // to show.
    if (valueOf(dealer.cards.back()) >= 10)
        announce({{"ID", "IPAnimate"}, {"Type", isOver ? HAS_BLACKJACK : HAS_NONE}});
    if (isOver) reveal();
    // Insurance pays 2 to 1 plus the stake: 50 chips return 150. Setting it to 0 ends its part in
    // chipsInPlay(). With a dealer's blackjack the hands are paid at once and nobody gets a turn.
    for (int seat = 0; seat < seatCount(); ++seat)
        if (const Chips insurance = std::exchange(spots[size_t(seat)].insurance, 0); insurance > 0)
            update({seat, 0}, isOver ? INSURANCE_WON : INSURANCE_LOST, 0, isOver ? 3 * insurance : 0);
    isOver ? payHands() : continueRound();
}

// ---------------------------------------------------------------- the player's hands

void BlackjackTable::continueRound() {
    // The old turn is remembered so that IPPlayerTurn is sent only when the turn moves to another
    // hand, not after each hit.
    const auto before = std::exchange(turn, std::nullopt);
    for (const Place& place : places()) {
        Hand& hand = handAt(place);
        if (hand.isDone) continue;
        // The second hand of a split still has one card when its turn comes.
        if (hand.cards.size() == 1) {
            draw(place);
            sendValue(place);
        }
        // A hand with 21 is finished without asking, whether it was dealt or drawn.
        hand.isDone = hand.value() >= BLACKJACK_VALUE;
        if (hand.isDone) continue;
        turn = place;
        if (before != turn) announce({{"ID", "IPPlayerTurn"}, {"Seat", place.seat}, {"SubHand", place.hand}});
        return announce({{"ID", "IPBJActionReq"},
                         {"Seat", place.seat},
                         {"SubHand", place.hand},
                         {"Actions", allowedActions()},
                         {"DoubleDefault", toJson(hand.stake, currency())}});
    }
    finish();
}

// A new pair allows 1 + 2 + 4 + 16 + 8 = 31, other new hands 23, a split hand with two cards 7,
// and any longer hand 3. Pairs are compared by value, so a ten and a king can be split. A seat can
// split once, which keeps it at two hands.
int BlackjackTable::allowedActions() {
    const Hand& hand = handAt(*turn);
    int actions = HIT + STAND;
    if (hand.cards.size() > 2) return actions;
    actions += DOUBLE;
    if (spots[size_t(turn->seat)].hands.size() > 1) return actions;
    return actions + SURRENDER + (valueOf(hand.cards[0]) == valueOf(hand.cards[1]) ? SPLIT : 0);
}

void BlackjackTable::act(int action) {
    // A copy is needed because continueRound() resets `turn`.
    const Place place = *turn;
    // The mask alone would let combinations such as 3 pass, so the action must also be exactly one
    // of the five.
    const bool isKnown = std::ranges::count(std::array{HIT, STAND, DOUBLE, SPLIT, SURRENDER}, action) > 0;
    const auto refuse = [&](std::string_view text) { announce({{"ID", "IPBJActionFail"}, {"ErrMsg", text}}); };
    if (!isKnown || !(allowedActions() & action)) return refuse("That can't be done with this hand.");
    const Chips bet = handAt(place).stake;
    // Doubling and splitting both cost a second stake of the same size, taken before the cards
    // change.
    if (action == DOUBLE || action == SPLIT) {
        if (!stake(place.seat, bet)) return refuse("You don't have enough chips for that.");
        staked += bet;
    }
    if (action == SPLIT) {
        split();
        return continueRound();
    }
    if (action == SURRENDER) return loseHand(place, SURRENDER, wholeChips(bet / 2));

    Hand& hand = handAt(place);
    if (action == DOUBLE) hand.stake *= 2;
    // Set before sendValue(), so that a hand that stands or doubles shows a single value.
    hand.isDone = action != HIT;
    if (action == HIT || action == DOUBLE) draw(place);
    sendValue(place);
    update(place, action, action == DOUBLE ? bet : 0);
    hand.value() > BLACKJACK_VALUE ? loseHand(place, BUST) : continueRound();
}

void BlackjackTable::loseHand(const Place& place, int action, Chips paid) {
    // A stake of 0 marks the hand as settled, and payHands() skips it. Once no hand has a stake
    // left, the dealer draws no more cards.
    handAt(place).stake = 0;
    handAt(place).isDone = true;
    const bool isOver = std::ranges::all_of(places(), [&](const Place& other) { return handAt(other).stake == 0; });
    // Otherwise, the app would clear the table right after the dealer's card is turned over.
    if (isOver) reveal();
    update(place, action, 0, paid);
    isOver ? payHands() : continueRound();
}

// act() has already taken the second stake. Both hands carry the full bet, the second card moves
// to hand 1, and only the current hand gets a new card here.
void BlackjackTable::split() {
    auto& hands = spots[size_t(turn->seat)].hands;
    hands.push_back({.cards = {hands[0].cards.back()}, .stake = hands[0].stake});
    hands[0].cards.pop_back();
    update(*turn, SPLIT, hands[0].stake);
    announce({{"ID", "IPBJCardDisplay"},
              {"Seat", turn->seat},
              {"SubHand", 1},
              {"Index", 0},
              {"FromSubHand", 0},
              {"FromIndex", 1},
              {"DisplayType", REPOSITION}});
    sendValue({turn->seat, 1});
    draw(*turn);
    sendValue(*turn);
}

// ---------------------------------------------------------------- end of the round

void BlackjackTable::finish() {
    // The dealer needs to draw only if a hand's result depends on it. Lost hands and an unsplit
    // blackjack don't.
    const auto waitsForDealer = [&](const Place& place) {
        const Hand& hand = handAt(place);
        return hand.stake > 0 && !(spots[size_t(place.seat)].hands.size() == 1 && hand.isBlackjack());
    };
    reveal();
    if (std::ranges::any_of(places(), waitsForDealer))
        while (dealer.value() < DEALER_STAND_VALUE) {
            draw({DEALER, 0});
            sendValue({DEALER, 0});
        }
    payHands();
}

void BlackjackTable::payHands() {
    const int dealers = dealer.value();
    for (const Place& place : places()) {
        const Hand& hand = handAt(place);
        // Hands that went bust or were surrendered are already settled.
        if (hand.stake == 0) continue;
        // Blackjack pays 3 to 2 plus the stake, so 100 chips return 250. If both sides have one,
        // the values are equal and it is a push. After a split, two cards worth 21 are an ordinary
        // 21.
        const bool isNatural = hand.isBlackjack() && spots[size_t(place.seat)].hands.size() == 1;
        const int value = hand.value();
        if (isNatural != dealer.isBlackjack())
            isNatural ? update(place, BLACKJACK, 0, wholeChips(hand.stake * 5 / 2)) : update(place, LOSS);
        else if (value == dealers)
            update(place, PUSH, 0, hand.stake);
        else if (value > dealers || dealers > BLACKJACK_VALUE)
            update(place, WIN, 0, 2 * hand.stake);
        else
            update(place, LOSS);
    }
    // A win is recorded only if more came back than was staked in all, insurance, doubles and
    // splits included. With 300 staked, 450 returned counts as 450, but 200 counts as 0.
    recordRound(0, staked, returned > staked ? returned : 0);
    spots = {};
    dealer = {};
    turn.reset();
    if (isQuiet) return;
    // The round may also have brought chips for a new level.
    sendBalance(*seats.front().player);
    endHand();
}

void BlackjackTable::settle() {
    if (!isRunning()) return;
    // Mutes the messages only; cards are still drawn and winnings paid. All open hands stand as
    // they are.
    isQuiet = true;
    for (const Place& place : places()) {
        // The second hand of a split gets its second card only when it is its turn.
        if (handAt(place).cards.size() == 1) draw(place);
        handAt(place).isDone = true;
    }
    // While offers are open, the dealer's blackjack hasn't been checked yet, so the round must
    // pass through peek(), which also settles insurance already taken. As all hands are done, it
    // then runs on to the end without waiting.
    if (!offers.empty()) {
        offers.clear();
        peek();
    } else {
        finish();
    }
    isQuiet = false;
}

}  // namespace localserver
