/*
 * Translates between the table's state and the JSON messages of the players' apps. `show` sends a
 * snapshot of the table to one client, and `afterShow` adds what that client needs to act in a
 * running hand, or wakes a table without one. Before their turn, players get preselections: the
 * offer records the cost of a call in the player's `Place`, the app's answer is stored beside it,
 * and `preselectedMove` checks that choice against the current cost. Incoming messages reach
 * `onMessage`, which handles chat, notes and hand histories for everybody and passes the rest to
 * `onPlayerMessage` only for players with a playing seat.
 */
#include "localserver/poker/PokerTable.h"

#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::array;
using boost::json::object;
using boost::json::value;

namespace {

/// Actions that players can preselect before their turn. The values are those of the protocol.
enum Preselection {
    // Also the initial value of `Place::preselected`, so a seat without a choice needs no special
    // case.
    NOTHING = 0,
    FOLD = 1,
    CHECK_OR_FOLD = 2,
    CHECK_OR_CALL = 3,
    RAISE_ANY = 4,
    CALL_ANY = 5,
    CALL = 6,
    CHECK = 7,
    CALL_ALL_IN = 11,
    BET_OR_RAISE = 13
};

/// The chat types that apps may use: player, observer, and internal messages between apps.
constexpr std::array CHAT_TYPES{0, 5, 8};

}  // namespace

// ---------------------------------------------------------------- table state

void PokerTable::show(Client& client) {
    // Until the first hand has begun, no seat has the button. The ante is null rather than a zero
    // amount if the table has none.
    client.send({{"ID", "IPPokerGSTableInfo"},
                 {"Button", hands ? button : PokerHand::NOBODY},
                 {"PlayerTurn", hand ? hand->turn() : PokerHand::NOBODY},
                 {"NumRebuysLeft", rebuysLeft(*client.player)},
                 {"GameInProgress", hand.has_value()},
                 {"HandID", handId()},
                 {"AutoPostBlinds", false},
                 {"PotStatus", hand ? potList() : array()},
                 {"SmallBlind", money(stakes.small)},
                 {"BigBlind", money(stakes.big)},
                 {"Ante", stakes.ante > 0 ? value(money(stakes.ante)) : value()}});
    describe(client);
    // The seats precede the cards because the app resets a seat when it receives its status.
    for (int seat = 0; seat < seatCount(); ++seat) showSeat(client, seat);
    if (!hand) return;

    array board;
    for (const int card : hand->board()) board.push_back(item("Card", {{"Value", card}}));
    client.send({{"ID", "IPGSTableCards"}, {"Cards", std::move(board)}});
    for (int seat = 0; seat < seatCount(); ++seat) {
        const PokerHand::Seat& player = (*hand)[seat];
        if (!player.isIn || player.cards.empty()) continue;
        // Compares with the player who was dealt in, not with whoever has the seat now. Somebody
        // who takes a seat during the hand therefore doesn't see the cards of the player before.
        // Cards that stay hidden are sent as -1, so the app still learns how many there are.
        const bool isOpen = shown.contains(seat) || dealt[size_t(seat)] == client.player;
        array cards;
        for (const int card : player.cards) cards.push_back(item("Card", {{"Value", isOpen ? card : -1}}));
        client.send({{"ID", "IPGSPlayerCards"}, {"Seat", seat}, {"Cards", std::move(cards)}});
    }
    // The pots don't contain the bets of this round, but the total does. Any seat's bet can be sent with it.
    const int first = hand->after(button);
    client.send(betMessage(first, (*hand)[first].bet, 0));
}

void PokerTable::showSeat(Client& client, int number) {
    const Seat& seat = seats[size_t(number)];
    // A free seat that is kept for somebody appears as reserved to others, but as open to the
    // player for whom it is kept.
    const Player* const keeper = reservedFor(number);
    if (!seat.player && keeper && keeper != client.player)
        return client.send({{"ID", "IPGSSeatReserved"}, {"Seat", number}, {"Name", keeper->name}});
    if (!seat.player) return client.send({{"ID", "IPGSSeatOpen"}, {"Seat", number}});
    // The seat is taken, but its player isn't playing yet. It is shown as reserved under that
    // player's own name.
    if (!seat.isPlaying)
        return client.send({{"ID", "IPGSSeatReserved"}, {"Seat", number}, {"Name", seat.player->name}});
    // The hand keeps its data by seat. If the player who was dealt in has been replaced, the last
    // action and the bet belong to somebody else and must not be shown for the new player.
    const bool isDealtIn = hand && isStillHere(number);
    client.send({{"ID", "IPGSPlayerStatus"},
                 {"Seat", number},
                 {"Name", seat.player->name},
                 {"AvatarID", seat.player->avatar},
                 {"Balance", balanceOf(number)},
                 {"LastAction", isDealtIn ? (*hand)[number].lastAction : PokerHand::NO_ACTION},
                 {"LastAmount", money(isDealtIn ? (*hand)[number].bet : 0)},
                 {"SittingOut", places[size_t(number)].sitsOut},
                 {"Blind", 0},
                 {"Winner", false}});
}

void PokerTable::afterShow(Client& client) {
    client.send(notesOf(*client.player));
    if (!hand) return wake();
    const int own = seatOf(*client.player), next = hand->turn();
    // Forgets what the app was shown. Otherwise `offerPreselections` would find an equal offer and
    // send nothing, although the app has just been reset.
    shownPreselections.erase(own);
    if (stage == Stage::SHOWING && asked.contains(own)) return client.send(showQuestion());
    if (stage != Stage::PLAYING || next == PokerHand::NOBODY || turnEnds == 0) return;
    // The app has reset the seats when it received their status, so it needs the current turn again.
    client.send(turnFor(next));
    // The test for a negative seat must come first, since the other two use the seat as an index.
    // Observers stop here, as do players who weren't dealt in and seats that act automatically.
    if (own < 0 || !isStillHere(own) || isAbsent(own)) return;
    if (next == own)
        client.send(offerTo(own));
    else if (canPreselect(own))
        offerPreselections(own);
}

object PokerTable::notesOf(const Player& player) {
    array notes;
    for (const auto& [name, note] : player.notes)
        notes.push_back(item("Note", {{"TaggedPlayerName", name}, {"Color", note.colour}, {"Text", note.text}}));
    return {{"ID", "IPPlayerNoteInfo"}, {"Notes", std::move(notes)}};
}

// ---------------------------------------------------------------- turns

object PokerTable::turnFor(int seat) const {
    // The app expects milliseconds. With 12 seconds left it gets 12000; once the time is up it
    // still gets 1000, never zero or a negative number.
    return {{"ID", "IPPlayerTurn"}, {"Seat", seat}, {"Timeout", 1000 * std::max<int64_t>(1, turnEnds - house->now())}};
}

object PokerTable::offerTo(int seat) const {
    array actions;
    const auto add = [&](const PokerHand::Offer& offer) {
        actions.push_back(item("Action", {{"Type", offer.action},
                                          {"Min", money(offer.min)},
                                          {"Max", money(offer.max)},
                                          {"Pot", money(offer.pot)},
                                          {"Inc", money(stakes.big)}}));
    };
    std::ranges::for_each(hand->offers(), add);
    // On the last betting round, a player who folds can show the cards.
    if (hand->board().size() == PokerHand::BOARD && hand->cost(seat) > 0) add({PokerHand::FOLD_AND_SHOW});
    // The time bank is reported as empty while it is in use.
    return {{"ID", "IPPlayerActionReq"},
            {"Actions", std::move(actions)},
            {"Timeout", 1000 * std::max<int64_t>(1, turnEnds - house->now())},
            {"TimeBankLeft", 1000 * (usesTimeBank ? 0 : places[size_t(seat)].timeBank)}};
}

void PokerTable::offerPreselections() {
    // The player whose turn it is gets the full offer from `offerTo` instead. Simulated players
    // have no app to ask.
    for (int seat = 0; seat < seatCount(); ++seat)
        if (seat != hand->turn() && canPreselect(seat) && !botIn(seat)) offerPreselections(seat);
}

/// Doesn't repeat an offer, because it could undo a choice that is on its way from the app.
void PokerTable::offerPreselections(int seat) {
    // Recorded before the early return, because `onPlayerMessage` takes the cost of a later choice
    // from here.
    places[size_t(seat)].offeredCost = hand->cost(seat);
    object offer = preselectionsFor(seat);
    // For a seat without an entry, the lookup creates an empty object. It differs from every
    // offer, so the first one is always sent.
    if (shownPreselections[seat] == offer) return;
    sendToSeat(seat, offer);
    shownPreselections[seat] = std::move(offer);
}

/// In a tournament, players who sit out are in the hand, too. The app would hide the button with which they return.
bool PokerTable::canPreselect(int seat) const {
    // A player without chips is all-in and has nothing left to decide.
    return (*hand)[seat].isIn && seats[size_t(seat)].chips > 0 && !places[size_t(seat)].sitsOut;
}

object PokerTable::preselectionsFor(int seat) const {
    const Chips cost = hand->cost(seat);
    // A late choice may have been made for another amount, or before the hand.
    const int preselected = preselectedMove(seat) ? places[size_t(seat)].preselected : int(NOTHING);

    const auto option = [&](int type) {
        const bool hasAmount = type == CALL || type == CALL_ALL_IN;
        return object{
            {"Type", type}, {"Amount1", money(hasAmount ? cost : 0)}, {"Amount2", money(0)}, {"Disabled", false}};
    };
    // Calling with the last chips has its own type. A cost of 50 is a CALL with 200 chips, but a
    // CALL_ALL_IN with 50 or fewer.
    const int call = cost < seats[size_t(seat)].chips ? CALL : CALL_ALL_IN;
    array options;
    for (const int type : cost > 0 ? std::vector<int>{FOLD, call, CALL_ANY, RAISE_ANY}
                                   : std::vector<int>{CHECK_OR_FOLD, CHECK, CHECK_OR_CALL, BET_OR_RAISE})
        options.push_back(item("Option", option(type)));
    return {{"ID", "IPInTurnOptions"}, {"Options", std::move(options)}, {"Default", option(preselected)}};
}

// Translates the stored choice into a move for the current cost. An empty result means that there
// is no choice or that it no longer holds; `preselectionsFor` then shows NOTHING as the default.
std::optional<PokerHand::Move> PokerTable::preselectedMove(int seat) const {
    const Place& place = places[size_t(seat)];
    const Chips cost = hand->cost(seat);
    const PokerHand::Move callOrCheck{cost > 0 ? PokerHand::CALL : PokerHand::CHECK};
    // Unqualified names are values of `Preselection`. `PokerHand` has actions with the same names,
    // such as CALL, so those need the prefix.
    switch (place.preselected) {
        case FOLD:
        case CHECK_OR_FOLD:
            return PokerHand::Move{PokerHand::CHECK_OR_FOLD};
        case CALL_ANY:
        case CHECK_OR_CALL:
            return callOrCheck;
        case CALL:
        case CALL_ALL_IN:
        case CHECK:
            // These choices hold for one amount only. A CALL selected at a cost of 50 is dropped
            // when a raise makes it 150, while CALL_ANY would still call.
            return cost == place.preselectedCost ? std::optional(callOrCheck) : std::nullopt;
        case RAISE_ANY:
        case BET_OR_RAISE: {
            // Relies on the order of the offers, with a bet or raise last, and on the order of the
            // action values. `offers` must not be empty. The move uses the smallest amount
            // allowed; if no raise is possible, it becomes a call or a check.
            const PokerHand::Offer more = hand->offers().back();
            const bool canRaise = more.action >= PokerHand::BET && more.action != PokerHand::CALL_ALL_IN;
            return canRaise ? PokerHand::Move{more.action, more.min} : callOrCheck;
        }
        // Also covers numbers that aren't in `Preselection`, because the app's choice is stored
        // unchecked.
        default:
            return {};
    }
}

// ---------------------------------------------------------------- messages from apps

void PokerTable::onMessage(Client& client, std::string_view id, const object& message) {
    Player& player = *client.player;
    if (id == "IPChat") return chat(player, message);
    if (id == "IPPlayerNoteCmd") return saveNote(client, message);
    if (id == "IPHandHistReq")
        return client.send({{"ID", "IPHandHistInfo"}, {"HandHistory", handHistory(textIn(message, "HandID"), player)}});

    // The messages above also work for observers. From here on a seat is required, and -1 must not
    // get through, as the seat is used as an index.
    const int seat = seatOf(player);
    if (seat < 0 || !seats[size_t(seat)].isPlaying) return;
    onPlayerMessage(seat, id, message);
}

void PokerTable::onPlayerMessage(int seat, std::string_view id, const object& message) {
    Place& place = places[size_t(seat)];
    // Any message handled here proves that the player is back, so `isAbsent` no longer lets the
    // seat act automatically.
    place.isInactive = false;
    if (id == "IPPlayerAction") {
        // Don't refuse a late action: the app would show its buttons again. It was told about the automatic action.
        if (!isTurnOf(seat)) return;
        const auto action = PokerHand::Action(numberIn(message, "Action"));
        if (!act(seat, {action, amountIn(message)}))
            sendToSeat(seat, {{"ID", "IPPlayerActionFail"}, {"Msg", "You can't do that now."}});
    } else if (id == "IPPlayerInTurn") {
        // A CHECK is stored with a cost of 0, whatever was offered last. If a bet of 40 came
        // first, 40 differs from 0 and the choice is dropped instead of turning into a call.
        place.preselected = int(numberIn(message, "Option"));
        // The bets may have changed while the message was on its way.
        place.preselectedCost = place.preselected == CHECK ? 0 : place.offeredCost;
    } else if (id == "IPPlayerUseTimeBank") {
        extendTurn(seat);
    } else if (id == "IPShowCardsAck") {
        answerShow(seat, flagIn(message, "Show"));
    } else if (id == "IPAutoPostBlind") {
        place.paysBlinds = flagIn(message, "AutoPost");
    } else if (id == "IPAutoMuck") {
        place.mucks = flagIn(message, "AutoMuck");
    } else if (id == "IPSONextReq") {
        // A player who is still in the hand finishes it first. Without a hand, or when not in it,
        // the player sits out at once.
        place.sitsOutNext = true;
        if (!hand || !(*hand)[seat].isIn) sitOut(seat);
    } else if (id == "IPAutoJoin" || id == "IPSitInReq") {
        sitIn(seat);
    }
}

/// The hand may have been played at another table, because some players move between tables. The id starts with the
/// table's number.
std::string PokerTable::handHistory(const std::string& id, const Player& player) const {
    // `atoi` stops at the dash: "12-345" gives table 12. Text without a leading number gives 0. If
    // there is no such table, or it isn't a poker table, the result is an empty string.
    const int table = std::atoi(id.c_str());
    const auto* const where = house->tables.has(table) ? dynamic_cast<PokerTable*>(&house->tables[table]) : nullptr;
    return where ? where->history.toJson(id, player) : "";
}

void PokerTable::chat(const Player& player, const object& message) {
    const int64_t type = numberIn(message, "Type");
    // Other types are replaced by the first one, so an app can't send a line as DEALER or
    // DIRECTOR. The source is the name known to the server, not one from the message.
    const bool isAllowed = std::ranges::find(CHAT_TYPES, type) != CHAT_TYPES.end();
    broadcast({{"ID", "IPChat"},
               {"Type", isAllowed ? type : CHAT_TYPES.front()},
               {"Text", textIn(message, "Text")},
               {"Source", player.name}});
}

void PokerTable::saveNote(Client& client, const object& message) {
    Player& player = *client.player;
    const std::string name = textIn(message, "TaggedPlayerName");
    // Every command except "delete" writes the note and replaces an existing one about the same
    // player. The app then gets the whole list again.
    if (textIn(message, "Command") == "delete")
        player.notes.erase(name);
    else
        player.notes[name] = {textIn(message, "Color"), textIn(message, "Text")};
    client.send(notesOf(player));
}

void PokerTable::sendStatistics(int seat) {
    const auto& counts = places[size_t(seat)].counts;
    array fields;
    // Index 0 is the big blind, 1 the small blind and 2 all other positions, as in
    // `Place::counts`. The protocol wants the numbers as text.
    for (const auto& [name, count] :
         {std::pair("Hands-Dealt", counts.dealt), std::pair("BBSeat-Counter", counts.seats[0]),
          std::pair("SBSeat-Counter", counts.seats[1]), std::pair("RSeat-Counter", counts.seats[2]),
          std::pair("FlopInBB-Counter", counts.flops[0]), std::pair("FlopInSB-Counter", counts.flops[1]),
          std::pair("FlopInRS-Counter", counts.flops[2]), std::pair("Showdown-Wins", counts.showdowns),
          std::pair("Wins-Without-Showdown", counts.steals)})
        fields.push_back(item("Field", {{"FieldName", name}, {"FieldValue", std::to_string(count)}}));
    sendToSeat(seat, {{"ID", "IPPlayerStatsInfo"}, {"PlayerName", nameOf(seat)}, {"Data", std::move(fields)}});
}

}  // namespace localserver
