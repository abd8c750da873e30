/*
 * Runs one table of a tournament, from the draw for the button to the breaks between hands and the
 * sale of more chips. `onHandEnd` sends the standings, then `onBreak` applies what was put off
 * during the hand, lets the tournament settle the table and decides how long to wait. A player
 * without chips gets a deadline in `rebuyDeadlines`, which keeps the seat until the player buys,
 * declines or runs out of time. Bought chips first go into `bought` and reach the stack when the
 * player isn't in a hand.
 */
#include "localserver/poker/TournamentTable.h"

#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::array;
using boost::json::object;
using boost::json::value;

namespace {

/// In seconds. The next hand waits for `REBUY_PAUSE`, so that a player can read the offer and still play this hand.
constexpr double BUTTON_DEAL = 5, REBUY_SECONDS = 30, REBUY_PAUSE = 10, ADD_ON_BREAK = 30, RETRY_DELAY = 1;
// `offerRebuy` compares a refusal with this text to recognize a low balance, so no other refusal
// may use the same words.
constexpr std::string_view LOW_BALANCE = "You don't have enough chips in your account to buy more for this tournament.";

}  // namespace

// A deadline of 0 means that no offer has been made for the seat since it was taken or since chips
// were last added.
TournamentTable::TournamentTable(PokerTournament& tournament)
    : PokerTable(tournament.format.name, tournament.stakes(), PokerTournament::SEATS, {0, 1, 0}),
      tournament(tournament),
      hasConnected(PokerTournament::SEATS),
      rebuyDeadlines(PokerTournament::SEATS) {}

// ---------------------------------------------------------------- seats

void TournamentTable::seatPlayer(int seat, Player& player, Chips amount) {
    // The flags belong to the seat, not to the player, so they must be reset here. Otherwise, a
    // newcomer would inherit the deadline of the previous player.
    place(seat, player, amount);
    hasConnected[size_t(seat)] = false;
    rebuyDeadlines[size_t(seat)] = 0;
    missedMessages.erase(&player);
}

// Needs a player in `seat` and a free seat at the other table, because `front` of an empty list is
// undefined.
void TournamentTable::movePlayer(int seat, TournamentTable& to) {
    Player& player = *playerIn(seat);
    sendTo(seat, to.moveMessage(player, "You are being moved to another table.", tournament.number));
    // Copied before `vacate` empties the seat. It carries over chips that are bought but not yet
    // added, and whether the player sits out.
    const Place state = places[size_t(seat)];
    const int next = to.freeSeats().front();
    to.seatPlayer(next, player, vacate(seat));
    to.places[size_t(next)] = state;
    if (state.sitsOut) to.sitOut(next);
    // The player may have been moved before deciding about a rebuy.
    if (to.stackOf(next) == 0) to.offerRebuy(next);
    to.wake();
}

// In ascending order, so `movePlayer` takes the free seat with the lowest number.
std::vector<int> TournamentTable::freeSeats() const {
    std::vector<int> free;
    for (int seat = 0; seat < seatCount(); ++seat)
        if (!seats[size_t(seat)].player) free.push_back(seat);
    return free;
}

const Bot* TournamentTable::botIn(int seat) const { return tournament.bot(seats[size_t(seat)].player); }

int TournamentTable::seatToRejoin(const Player& player) const {
    const int seat = seatOf(player);
    return seat >= 0 && hasConnected[size_t(seat)] ? seat : -1;
}

void TournamentTable::sendTo(int seat, const object& message) {
    // Without a connection, only the latest message for a player is kept: a newer one replaces it.
    if (isConnected(seat)) return sendToSeat(seat, message);
    missedMessages[seats[size_t(seat)].player] = message;
}

void TournamentTable::onEnter(Client& client) {
    // The app has to report ready again. Until then, `afterShow` tells it which seat to take.
    if (const int seat = seatOf(*client.player); seat >= 0) hasConnected[size_t(seat)] = false;
    if (const auto missed = missedMessages.extract(client.player)) client.send(missed.mapped());
}

void TournamentTable::onReady(Client& client, int seat) {
    hasConnected[size_t(seat)] = true;
    places[size_t(seat)].isInactive = false;
    PokerTable::onReady(client, seat);
}

void TournamentTable::onLeave(int seat) {
    PokerTable::onLeave(seat);
    // Comes after the call to the base class, which can still see the stack.
    seats[size_t(seat)].chips = 0;
}

bool TournamentTable::playsNextHand(int seat) const {
    // Without chips, a player keeps the seat while deciding about a rebuy but gets no cards.
    // Before the draw for the button is over, nobody plays.
    return hasStarted && seats[size_t(seat)].isPlaying && seats[size_t(seat)].chips > 0;
}

bool TournamentTable::isAbsent(int seat) const { return places[size_t(seat)].sitsOut || PokerTable::isAbsent(seat); }

// ---------------------------------------------------------------- table state

void TournamentTable::describe(Client& client) const {
    client.send({{"ID", "IPGSTournamentInfo"},
                 {"TournamentID", tournament.number},
                 {"TournamentName", name()},
                 {"RebuysOn", tournament.isRebuyTime()},
                 {"AddOnsOn", addOns == AddOns::NOW}});
}

void TournamentTable::afterShow(Client& client) {
    const int seat = seatOf(*client.player);
    if (seat >= 0 && !hasConnected[size_t(seat)])
        client.send(
            {{"ID", "IPPlayerSitDownReq"}, {"Name", client.player->name}, {"Seat", seat}, {"Chips", balanceOf(seat)}});
    // An app that returns while an offer is open gets it again. The deadline stays the same.
    if (seat >= 0 && isOfferOpen(seat)) sendOffer(seat);
    client.send(tournament.standings());
    PokerTable::afterShow(client);
}

// Leaves the button one seat before the winner, wrapping around from seat 0 to the last seat.
void TournamentTable::start() {
    std::string cards;
    deck.shuffle();
    int best = -1;
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!seats[size_t(seat)].player) continue;
        const int card = deck.draw();
        const auto digits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
        // Two digits for the seat and two for the card: card 7 for seat 3 adds "0307".
        cards += digits(seat) + digits(card);
        // The highest card wins. If ranks are equal, the suit decides: spades, hearts, diamonds, clubs.
        const int worth = 4 * Deck::rankOf(card) + (4 - Deck::suitOf(card)) % 4;
        // The suit adds at most 3 and a rank counts 4, so a suit can't outweigh a rank: rank 10
        // with suit 0 gives 40, rank 9 with suit 1 gives 39. The first card beats the initial -1.
        if (worth > best) button = seat;
        best = std::max(best, worth);
    }
    broadcast({{"ID", "IPDealOneCard"}, {"Cards", cards}});
    // The first hand moves the button to the winner.
    button = (button + seatCount() - 1) % seatCount();
    // `playsNextHand` is false for all seats until this timer fires, which leaves time to look at
    // the cards.
    house->after(BUTTON_DEAL, this, [this] {
        hasStarted = true;
        wake();
    });
}

// ---------------------------------------------------------------- between hands

void TournamentTable::onHandEnd() {
    sendToAll(tournament.standings());
    // Explains a pause in hand-for-hand play. `onBreak` cancels this if the next hand begins in time. A pause for a
    // rebuy needs no text, because the player has an offer on the screen.
    notices.after(awardsDuration() + 1, [this] {
        // Asks when the timer fires, not at the end of the hand, because other tables may have
        // finished by then.
        if (!tournament.mayDeal(*this)) announce("This table is temporarily paused. The next hand begins shortly.");
    });
}

// Returns the seconds to wait, or 0 if the table needn't wait. The steps before the first `return`
// may run again after a delay, so they must tolerate repetition: `addBoughtChips` empties
// `bought`, for example.
double TournamentTable::onBreak() {
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (places[size_t(seat)].sitsOutNext) sitOut(seat);
        if (places[size_t(seat)].bought > 0) addBoughtChips(seat);
    }
    // Comes after the bought chips are added, so that the tournament sees the new stacks.
    tournament.settle(*this);
    tournament.updateHandForHand();
    // The blinds stay the same while the table waits here, and the notice from `onHandEnd` remains
    // scheduled.
    if (!tournament.mayDeal(*this) || isRebuyPause()) return RETRY_DELAY;
    raiseBlinds();
    scheduleNotices();
    // This is the pass after the break: `addOns` went from `LATER` to `NOW` in an earlier one, and
    // now ends the sale.
    if (addOns == AddOns::NOW) {
        addOns = AddOns::OVER;
        broadcast({{"ID", "IPTournRebuyPeriodOver"}});
        return 0;
    }
    if (!isAddOnBreakDue()) return 0;

    addOns = AddOns::NOW;
    announce("This table is currently on a break. Now is the time to add chips.");
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (!seats[size_t(seat)].isPlaying) continue;
        // Bots buy at once, if `purchaseRefusal` allows it. Others get the offer or the reason for
        // a refusal.
        if (botIn(seat))
            buyChips(seat, true);
        else
            sendOffer(seat);
    }
    // Must follow `scheduleNotices`, which would cancel it. It appears 20 seconds into the
    // 30-second break.
    notices.after(ADD_ON_BREAK - 10,
                  [this] { announce("This table is currently on a break. The next hand begins shortly."); });
    return ADD_ON_BREAK;
}

bool TournamentTable::isRebuyPause() const {
    for (int seat = 0; seat < seatCount(); ++seat) {
        // The deadline is the time of the offer plus 30. For an offer at 1000 it is 1030, so at
        // 1004 this gives 4 and the table waits, but at 1010 it gives 10 and play goes on. A
        // deadline of 0 gives a large number, so it causes no pause.
        const int64_t sinceOffer = house->now() + int64_t(REBUY_SECONDS) - rebuyDeadlines[size_t(seat)];
        if (seats[size_t(seat)].player && sinceOffer < int64_t(REBUY_PAUSE)) return true;
    }
    return false;
}

bool TournamentTable::isAddOnBreakDue() const {
    return tournament.format.hasRebuys && addOns == AddOns::LATER && !tournament.isRebuyTime() &&
           tournament.isPlaying();
}

void TournamentTable::raiseBlinds() {
    // Levels count from 0 here and from 1 in messages. If several levels have passed since the
    // last hand, the table goes straight to the current one.
    if (tournament.level() == level) return;
    level = tournament.level();
    stakes = tournament.stakes();
    broadcast({{"ID", "IPTournUpBetting"},
               {"Level", level + 1},
               {"BettingName", "Level " + std::to_string(level + 1)},
               {"SmallBlind", money(stakes.small)},
               {"BigBlind", money(stakes.big)},
               {"Ante", stakes.ante > 0 ? value(money(stakes.ante)) : value()}});
    // A new hand clears the text on the table.
    house->after(1, this, [this] {
        announce("The blinds have been raised to " + toText(stakes.small) + "/" + toText(stakes.big) + ".");
    });
}

void TournamentTable::scheduleNotices() {
    // Drops the notices of the previous hand, which would otherwise appear during this one.
    notices.clear();
    if (!tournament.isPlaying()) return;
    if (playerCount() == 1) announce("This table is temporarily paused until others come.");
    notices.after(double(tournament.secondsToNextLevel()), [this] {
        // Between hands there is nothing to warn about: the next `onBreak` raises the blinds.
        if (hand) announce("The blinds will go up at the end of this hand.");
    });
}

// ---------------------------------------------------------------- rebuys and add-ons

object TournamentTable::offerFor(const Player& player, bool isAddOn) const {
    // Chips are counted in hundredths: 1500 starting chips make 150000. "Display-" takes the whole
    // number, 1500.
    const Chips price = 100 * Chips(tournament.format.buyIn), chips = 100 * Chips(tournament.format.startingChips);
    const object info{{"Enabled-", true}, {"Amount-", toJson(price)}, {"Display-", tournament.format.startingChips}};
    object offer{{"ID", "IPTournRebuyInfoAck"},
                 {"AddOn", isAddOn},
                 {"NumRebuysLeft", tournament.rebuysLeft(player)},
                 {"TODisplay", int(REBUY_SECONDS)},
                 {"RebuyInfos", array{item("RebuyInfo", info)}}};
    if (isAddOn) offer["AddOnAmount"] = money(chips);
    return offer;
}

// The balance is checked last. `offerRebuy` relies on this: `LOW_BALANCE` means that nothing else
// prevents the purchase.
std::string_view TournamentTable::purchaseRefusal(int seat, bool isAddOn) const {
    const Player& player = *seats[size_t(seat)].player;
    if (isAddOn) {
        if (addOns != AddOns::NOW) return "This tournament does not allow add-ons at this time.";
        if (tournament.hasAddOn(player)) return "You have already used your add-on.";
    } else if (house->now() >= rebuyDeadlines[size_t(seat)]) {  // An open offer outlasts the rebuy period.
        if (!tournament.isRebuyTime()) return "This tournament does not allow rebuys at this time.";
        if (tournament.rebuysLeft(player) == 0) return "You have no rebuys left.";
        // Counts chips that wait for the end of the hand. With 1500 starting chips, a stack of
        // 1000 and 1500 bought make 2500, so another rebuy is refused. Exactly 1500 is still
        // allowed.
        if (seats[size_t(seat)].chips + places[size_t(seat)].bought > 100 * Chips(tournament.format.startingChips))
            return "You have too many chips for a rebuy.";
    }
    if (player.balance < 100 * Chips(tournament.format.buyIn)) return LOW_BALANCE;
    return "";
}

/// Whether the table waits for the player to buy or to decline.
bool TournamentTable::isOfferOpen(int seat) const {
    const bool isAddOn = addOns == AddOns::NOW;
    return (isAddOn || house->now() < rebuyDeadlines[size_t(seat)]) && purchaseRefusal(seat, isAddOn).empty();
}

void TournamentTable::sendOffer(int seat) {
    const bool isAddOn = addOns == AddOns::NOW;
    const std::string_view refusal = purchaseRefusal(seat, isAddOn);
    sendToSeat(seat, refusal.empty() ? offerFor(*seats[size_t(seat)].player, isAddOn)
                                     : object{{"ID", "IPTournRebuyInfoFail"}, {"Text", refusal}});
}

void TournamentTable::buyChips(int seat, bool isAddOn) {
    // Checked again, since the offer may have expired or the balance may have changed since it was
    // sent.
    const std::string_view refusal = purchaseRefusal(seat, isAddOn);
    if (!refusal.empty()) return sendToSeat(seat, {{"ID", "IPTournRebuyFail"}, {"Text", refusal}});
    tournament.sellChips(*seats[size_t(seat)].player, isAddOn);
    places[size_t(seat)].bought += 100 * Chips(tournament.format.startingChips);
    // A stack must not grow during a hand. Otherwise, `onBreak` adds the chips.
    if (!hand || !(*hand)[seat].isIn) addBoughtChips(seat);
}

void TournamentTable::addBoughtChips(int seat) {
    const Player& player = *seats[size_t(seat)].player;
    // Takes the chips and leaves 0, so a second call can't add them twice.
    seats[size_t(seat)].chips += std::exchange(places[size_t(seat)].bought, 0);
    // Closes the offer. The timer of `offerRebuy` then finds a different deadline and doesn't
    // eliminate the player.
    rebuyDeadlines[size_t(seat)] = 0;
    sendToSeat(seat, {{"ID", "IPTournRebuyAck"},
                      {"PlayerName", player.name},
                      {"IsAddOn", addOns == AddOns::NOW},
                      {"Balance", balanceOf(seat)}});
    broadcast({{"ID", "IPPlayerBalance"}, {"Seat", seat}, {"Name", player.name}, {"Balance", balanceOf(seat)}},
              &player);
    wake();
}

// Empty seats and bots don't hold this up. It waits for the apps of the other players.
bool TournamentTable::isComplete() const {
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seats[size_t(seat)].player && !botIn(seat) && !hasConnected[size_t(seat)]) return false;
    return true;
}

bool TournamentTable::offerRebuy(int seat) {
    int64_t& until = rebuyDeadlines[size_t(seat)];
    const Player& player = *seats[size_t(seat)].player;
    // The offer has been made already. Asking again doesn't extend it, and returns false once the
    // time is up.
    if (until > 0) return house->now() < until;
    const std::string_view refusal = purchaseRefusal(seat, false);
    // A player with a low balance has time to buy chips in the store, and then uses the REBUY button.
    if (!refusal.empty() && (botIn(seat) || refusal != LOW_BALANCE)) return false;
    if (botIn(seat)) {
        // A bot buys half of the time, and the answer depends on whether the chips have reached
        // its stack.
        if (chance() % 2) buyChips(seat, false);
        return seats[size_t(seat)].chips > 0;
    }
    // Set before `sendOffer`, which looks at the deadline. With a low balance, the player is sent
    // the refusal but still has these 30 seconds.
    until = house->now() + int64_t(REBUY_SECONDS);
    sendOffer(seat);
    // `until` is captured as a copy, so the timer can tell whether the offer still stands. An
    // offer at 1000 ends at 1030 and is checked at 1031. If the player has bought chips or left
    // the seat, nothing happens.
    house->after(REBUY_SECONDS + 1, this, [this, seat, whom = &player, until = until] {
        if (seats[size_t(seat)].player == whom && rebuyDeadlines[size_t(seat)] == until)
            tournament.eliminate(*this, seat);
    });
    return true;
}

// ---------------------------------------------------------------- messages from players

void TournamentTable::onPlayerMessage(int seat, std::string_view id, const object& message) {
    if (id == "IPTournRebuyInfoReq") return sendOffer(seat);
    if (id == "IPTournRebuyReq") return buyChips(seat, flagIn(message, "AddOn"));
    if (id == "IPTournRebuyDecline") {
        // Ignore this without an open offer: a player who is all-in has no chips either, but may still win the hand.
        if (rebuyDeadlines[size_t(seat)] > 0) tournament.eliminate(*this, seat);
        return;
    }
    PokerTable::onPlayerMessage(seat, id, message);
}

}  // namespace localserver
