/*
 * Feeds server messages to a poker message handler and checks what comes out: events for the view,
 * requests to the server, dialogs and changes to the configuration. A test usually names the
 * events to record, passes JSON texts to receive() and compares the events returned as text.
 * receive() hands messages straight to the handler and needs no connection, whereas tests that
 * look at requests first call connect(), which joins a table on a local server that records what
 * arrives. The configuration is shared: tests change it between messages and also read back what
 * the handler stored there. Time is advanced by hand with time.pass(), so delays and time-outs
 * take effect at fixed points.
 */
#include "poker/PokerMessageHandlerJSON.h"

#include <gmock/gmock.h>

#include <boost/algorithm/string/replace.hpp>

#include "binary/Message.h"
#include "localserver/LocalServer.h"
#include "platform/net/Trust.h"
#include "shell/DialogManager.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"

namespace poker {

namespace {

namespace json = boost::json;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Accepts connections and records messages, but sends nothing.
struct SilentTable : localserver::GameTable {
    SilentTable() : GameTable(9) {}
    void onEnter(localserver::Client&) override {}
};

// Inherits the constructors, so the fixture builds it like the real handler, and adds a way in
// that skips the network.
struct Handler : PokerMessageHandlerJSON {
    using PokerMessageHandlerJSON::PokerMessageHandlerJSON;
    /// Handles a message as if the server had sent it.
    void receive(const char* text) {
        const auto value = JSONMsg::decode(text);
        const auto message = JSONMessageFactory::getMessage(*value);
        // ASSERT_TRUE leaves only this function. If the factory returns nothing for a text, the
        // test fails, but the caller's loop still goes on to the next message.
        ASSERT_TRUE(message) << text;
        onMessage(*message);
    }
};

// The textOf() overloads turn an event's data into the text that expectations compare with. A
// newly recorded event type with data needs an overload for that data, otherwise recordOne() won't
// compile.
std::string textOf(int value) { return std::to_string(value); }
// The quotes keep an empty string visible, as in ON_TABLE_MESSAGE "" 0.
std::string textOf(const std::string& text) { return '"' + text + '"'; }
// The currency is left out and a fraction is cut off, so {"amount": 200, "currency": "PLAY"}
// appears as 200.
std::string textOf(const ChipType& amount) { return std::to_string(int64_t(amount.value())); }
std::string textOf(const SeatAmount& seat) { return textOf(seat.seatID) + ": " + textOf(seat.balance); }
std::string textOf(const SeatName& seat) { return textOf(seat.seatID) + " " + seat.name; }
std::string textOf(const HumanPlayer& player) { return textOf(player.seatID) + " " + player.playerName; }
std::string textOf(const TableMessage& message) { return textOf(message.text) + " " + textOf(int(message.timeout)); }
std::string textOf(const BlindRequest& blind) { return textOf(blind.amount) + " of type " + textOf(blind.type); }
std::string textOf(const TurnWarning& turn) { return textOf(turn.seatID) + ": " + textOf(int(turn.timeLeft)); }
std::string textOf(const BoardCard& card) { return textOf(card.cardIndex) + ": " + textOf(card.cardValue); }
std::string textOf(const DealtCard& card) {
    return textOf(card.Seat) + "/" + textOf(card.Index) + ": " + textOf(card.CardValue);
}
std::string textOf(const WinningCard& card) {
    return textOf(card.seat) + "/" + textOf(card.cardIndex) + ": " + textOf(card.cardValue);
}
std::string textOf(const Pot& pot) { return textOf(*pot.potNetChips()); }
std::string textOf(const PotWinners& pot) { return textOf(pot.pot) + "→" + textOf(pot.seat); }
std::string textOf(const PlayerAction& action) { return action.toString(); }
// The flags become suffixes and can both appear, "off" before "chosen". An option with neither
// flag is shown by its name alone.
std::string textOf(const ITOption& option) {
    return option.toString() + (option.disabled ? " off" : "") + (option.isDefault ? " chosen" : "");
}
std::string textOf(const PlayerNote& note) {
    return note.targetPlayerName + " " + textOf(note.colorValue) + " " + textOf(note.textValue);
}
std::string textOf(const ChatLine& line) { return line.source + ": " + line.text; }
std::string textOf(const GameStat& stat) { return stat.type + ": " + stat.str; }
// Shows just the last recipient, so the list of users must not be empty.
std::string textOf(const GiftPurchase& gift) { return gift.buyer + " " + gift.item + " " + gift.users.back(); }
std::string textOf(const PlayerGoods& goods) { return textOf(goods.seatID) + " " + goods.vg; }
// Overloads for item types must be declared above this template. They are in an unnamed namespace,
// which argument-dependent lookup doesn't search, so a later one would not be found when the
// template is instantiated.
template <class Item>
std::string textOf(const std::vector<Item>& list) {
    std::string text;
    // The separator depends on the text so far, so the first item gets none: two items give [500,
    // 70] and an empty list gives [].
    for (const Item& item : list) text += (text.empty() ? "" : ", ") + textOf(item);
    return "[" + text + "]";
}

// Members are built in the order of their declaration, and that order matters: the table and the
// player come from the server, and the handler is built from the configuration. The constructor's
// body runs after all of them exist.
struct PokerHandler : testing::Test {
    PokerHandler() {
        // The certificate must be trusted before a test connects to the local server. EXPECT_TRUE
        // is used because the ASSERT macros return from the function, which a constructor doesn't
        // allow.
        EXPECT_TRUE(trustCertificate(localserver::LocalServer::Options().folder / "certificate.pem"));
        // Dialogs opened under this ID become children of the sprite, which is where dialog()
        // looks for them.
        DialogManager::getInstance().registerDialogLayer(config.dialogID, dialogs);
        config.userName = zoe.name;
        config.currency = "PLAY";
        // These three values say which table to join and as whom. They must be set before
        // connect() is called.
        game->GID = std::to_string(table);
        game->sessionID = zoe.session;
        game->userName = zoe.name;
        game->on(CloseGameEvent::CLOSE_GAME, &view, [this] { isClosed = true; });
        game->on(PokerEvent::MSG_HANDLER_READY, &view, [this] { isReady = true; });
    }
    // Disposes of the handler while the members are still alive, because its listeners write to
    // the recorded events and the flags.
    ~PokerHandler() override { game->dispose(); }

    // Puts the dialog ID into the configuration before the handler is built from it. The other
    // fields are set later, in the fixture's constructor.
    static PokerConfig makeConfig() {
        PokerConfig config;
        config.dialogID = "POKER";
        return config;
    }

    /// Records these events from now on.
    template <class... Data>
    void record(const EventType<Data>&... events) {
        (recordOne(events), ...);
    }
    template <class Data>
    void recordOne(const EventType<Data>& event) {
        // The text is copied into the listener. Expectations contain this text and not the name of
        // the constant, and the two can differ: PokerEvent::UPDATE_PLAYER_IT_ACTIONS is recorded
        // as UPDATE_IN_TURN_ACTION.
        const std::string name(event.text);
        // Listeners for events without data take no argument, so the two cases need different
        // lambdas. Both append to the same list, which keeps the order across event types.
        if constexpr (std::is_void_v<Data>)
            game->on(event, &view, [this, name] { events.push_back(name); });
        else
            game->on(event, &view, [this, name](const Data& data) { events.push_back(name + " " + textOf(data)); });
    }
    /// Lets the handler receive these messages. Returns all events that were recorded since the previous call.
    std::vector<std::string> receive(std::initializer_list<const char*> messages) {
        for (const char* message : messages) game->receive(message);
        // Empties the list, so the next call starts afresh. Events caused by passing time or by
        // direct calls are included too, and receive({}) collects them without a message.
        return std::exchange(events, {});
    }

    /// Connects to the empty table and waits until its state was received.
    void connect() {
        game->connect("127.0.0.1", server.gamePort());
        // The flag is set by MSG_HANDLER_READY and isn't reset, so this waits for the first
        // connection of a test only.
        ASSERT_TRUE(passUntil([&] { return isReady; }));
    }
    /// All messages with this id that the server has received.
    std::vector<json::object> sent(std::string_view id) { return server.house()->tables.messages(id); }
    // Returns the latest message with this id, at once if one has already arrived. To wait for a
    // further one, tests compare the size of sent(id) instead. If none arrives, the test fails and
    // the result is empty, so at() on it throws.
    json::object waitFor(std::string_view id) {
        EXPECT_TRUE(passUntil([&] { return !sent(id).empty(); })) << id;
        const auto found = sent(id);
        return found.empty() ? json::object() : found.back();
    }
    // Looks at the last child only, so a notice in front hides the question behind it. Null means
    // that the last child isn't a Dialog.
    Dialog* dialog() const { return dynamic_cast<Dialog*>(dialogs->childAt(dialogs->childCount() - 1)); }
    std::string read() const { return dialog() ? dialog()->message() : ""; }

    TestTime time;
    localserver::LocalServer server{{.content = "/nowhere"}};
    // A reference into the server's list of players, valid as long as the server exists.
    localserver::Player& zoe = server.house()->players.add("Zoe", 50'000'00);
    // The server takes ownership of the table, and the fixture keeps only its number, which
    // becomes the handler's GID.
    const int table = server.house()->tables.open(std::make_unique<SilentTable>());
    const std::shared_ptr<Sprite> dialogs = make<Sprite>();
    PokerConfig config = makeConfig();
    const std::shared_ptr<Handler> game = make<Handler>(config);
    EventDispatcher view;
    std::vector<std::string> events;
    bool isReady = false, isClosed = false;
};

constexpr const char* TABLE = R"({"ID": "IPPokerGSTableInfo", "GameInProgress": true, "HandID": "7-3", "Button": 2,
    "PlayerTurn": 4, "PotStatus": [], "BigBlind": {"amount": 200, "currency": "PLAY"}})";
// The name equals config.userName, so this message tells the handler that its own player sits in
// seat 4.
constexpr const char* ZOE_IN_4 = R"({"ID": "IPGSPlayerStatus", "Seat": 4, "Name": "Zoe",
    "Balance": {"amount": 5000, "currency": "PLAY"}})";
// Ends the description of the table. A player whose own status didn't come before it has no seat.
constexpr const char* END = R"({"ID": "IPGSEnd"})";

}  // namespace

TEST_F(PokerHandler, RequestsTheTableStateAndShowsFreeSeats) {
    // Recording begins before connect(), because the events of the connection itself are expected
    // here.
    record(PokerEvent::SHOW_OPEN_SEATS, PokerEvent::HIDE_OPEN_SEATS, PokerEvent::MSG_HANDLER_READY,
           PokerEvent::UPDATE_WAITLIST, PokerEvent::PICK_OPEN_SEAT);
    connect();
    EXPECT_THAT(receive({}), ElementsAre("SHOW_OPEN_SEATS", "MSG_HANDLER_READY", "UPDATE_WAITLIST"));
    // The chat is the last of the six expected messages, so once it has arrived, the list below is
    // complete.
    EXPECT_EQ(waitFor("IPChat").at("Text"), "{'type':'BROADCAST_VOZUDI_STATUS_REQUEST'}");
    std::vector<std::string> order;
    for (const auto& message : server.house()->tables.messages()) order.emplace_back(message.at("ID").as_string());
    EXPECT_THAT(order, ElementsAre("IPConnectGameReq", "IPTextFilter", "IPTextFilter", "IPTextFilter",
                                   "IPGameStatusQuery", "IPChat"));

    EXPECT_THAT(receive({TABLE, END}), ElementsAre("UPDATE_WAITLIST"));
    // With a forced buy-in, the end of the table's description makes the handler ask for a seat to
    // be picked. Without it, the same message only updates the waiting list.
    config.forceBuyin = "MAX";
    EXPECT_THAT(receive({END}), ElementsAre("PICK_OPEN_SEAT", "UPDATE_WAITLIST"));
    EXPECT_THAT(receive({ZOE_IN_4}), ElementsAre("HIDE_OPEN_SEATS")) << "the player already has a seat";
}

TEST_F(PokerHandler, BuysInAtASeat) {
    // Minimum, maximum and default differ, so the amount in a join request shows which limit was
    // used.
    constexpr const char* CLAIMED = R"({"ID": "IPClaimSeatAckV2", "Seat": 4,
        "MinChips": {"amount": 4000, "currency": "PLAY"}, "MaxChips": {"amount": 20000, "currency": "PLAY"},
        "DefaultChips": {"amount": 10000, "currency": "PLAY"}})";
    connect();
    // Recording starts after connect() to leave out the free seats shown on joining.
    record(PokerEvent::SHOW_OPEN_SEATS, PokerEvent::SET_SEAT_OPEN, PokerEvent::SEAT_HUMAN_PLAYER,
           PokerEvent::SHOW_BUY_CHIPS);
    receive({CLAIMED});
    ASSERT_TRUE(dialog());
    EXPECT_EQ(dialog()->header(), "BUY-IN");
    // The notice comes to the front while the buy-in question is still unanswered. Only after it
    // is closed and pending work has run does dialog() return the question again.
    receive({R"({"ID": "IPDialog", "Msg": "Happy hour!"})"});
    ASSERT_EQ(read(), "Happy hour!");
    dialog()->complete(Dialog::DLG_ACTION_YES);
    time.pass(0);
    ASSERT_TRUE(dialog()) << "the question is shown again after the notice";
    // An unanswered question gives up the seat after 30 seconds, and the server is told so that it
    // can free the seat.
    time.pass(30);
    EXPECT_EQ(waitFor("IPGameJoinCancel").at("Seat"), 4);
    // The expected list covers the time-out as well as this message, since events have piled up
    // since the previous receive().
    EXPECT_THAT(receive({R"({"ID": "IPSeatOpen", "Seat": 4})"}),
                ElementsAre("SHOW_OPEN_SEATS", "SET_SEAT_OPEN 4", "SHOW_OPEN_SEATS"));
    EXPECT_EQ(config.playerSeatID, PokerConfig::SEAT_UNKNOWN);

    // The dialog is closed when its seat is no longer reserved.
    receive({CLAIMED, R"({"ID": "IPSeatOpen", "Seat": 4})"});
    EXPECT_FALSE(dialog());
    // On a slow connection, the player may tap GET CHIPS again before the dialog appears.
    for (int tap = 0; tap < 2; ++tap) game->requestChips();
    // The rebuy dialog is closed when an earlier rebuy succeeds.
    receive({R"({"ID": "IPRebuyInfoAck", "MaxChips": {"amount": 9000, "currency": "PLAY"}})"});
    ASSERT_TRUE(dialog());
    receive({R"({"ID": "IPRebuyAck", "Balance": {"amount": 20000, "currency": "PLAY"}})"});
    time.pass(0);
    EXPECT_FALSE(dialog());

    // The server may also send the limits separately.
    receive({R"({"ID": "IPClaimSeatAck", "Seat": 5})",
             R"({"ID": "IPBuyinInfoAck", "MaxChips": {"amount": 9000, "currency": "PLAY"}})"});
    ASSERT_TRUE(dialog());
    dialog()->complete(Dialog::DLG_ACTION_YES);
    EXPECT_EQ(waitFor("IPGameJoinReq").at("Seat"), 5);

    // With a forced buy-in the join request goes out without a dialog. The amount stays within the
    // limits: "1" would fall below the minimum and becomes 4000, while "120" gives 12000. "lots"
    // is not a number and leads to the default of 10000.
    for (const auto& [setting, amount] : std::map<std::string, int>{
             {"min", 4000}, {"Default", 10000}, {"MAX", 20000}, {"120", 12000}, {"1", 4000}, {"lots", 10000}}) {
        config.forceBuyin = setting;
        // Earlier requests are still in the list, so each round counts them first and waits for
        // one more. waitFor() would return an old one at once.
        const size_t before = sent("IPGameJoinReq").size();
        receive({CLAIMED});
        ASSERT_TRUE(passUntil([&] { return sent("IPGameJoinReq").size() > before; }));
        EXPECT_EQ(sent("IPGameJoinReq").back().at("Amount").at("amount"), amount) << setting;
    }
    // Both taps above led to a single request, as the second came while the first was still
    // unanswered.
    EXPECT_EQ(sent("IPRebuyInfoReq").size(), 1);
    EXPECT_THAT(receive({R"({"ID": "IPPlayerEnter", "Seat": 4, "Name": "Zoe"})"}),
                ElementsAre("SEAT_HUMAN_PLAYER 4 Zoe", "SHOW_BUY_CHIPS"));
    EXPECT_TRUE(config.isPlayerSeated);

    // The first request stays unanswered. The table's description, which is sent again after a
    // reconnect, clears the pending state, so the next request goes out too: one from before plus
    // these two makes three.
    game->requestChips();
    receive({TABLE});
    game->requestChips();
    EXPECT_TRUE(passUntil([&] { return sent("IPRebuyInfoReq").size() == 3; }))
        << "GET CHIPS must work again if the reply was lost with the connection";
}

TEST_F(PokerHandler, ChecksItsSeatAfterAReconnect) {
    record(PokerEvent::SHOW_BUY_CHIPS, PokerEvent::HIDE_BUY_CHIPS, PokerEvent::SHOW_OPEN_SEATS,
           PokerEvent::HIDE_ALL_CONTROLS);
    constexpr const char* BACK = R"({"ID": "IPReconnectAck"})";
    // A watching player can't buy chips for a seat.
    EXPECT_THAT(receive({BACK, TABLE, END}), ElementsAre("HIDE_ALL_CONTROLS", "HIDE_BUY_CHIPS", "SHOW_OPEN_SEATS"));
    EXPECT_FALSE(config.isPlayerSeated);

    // The player's own status arrives before the end, so the seat is kept and the controls are not
    // hidden. Compare the case above, where it is missing.
    EXPECT_THAT(receive({BACK, TABLE, ZOE_IN_4, END}), ElementsAre("SHOW_BUY_CHIPS", "SHOW_OPEN_SEATS"));
    EXPECT_TRUE(config.isPlayerSeated);
    EXPECT_EQ(config.playerSeatID, 4);
    receive({BACK, ZOE_IN_4, TABLE, END});
    EXPECT_EQ(config.playerSeatID, 4) << "the players may arrive before the description of the table";

    // The player still counts as seated when the reconnect begins, so buying chips is offered
    // first. The end of the description without a status for seat 4 then takes the seat away and
    // hides the controls.
    EXPECT_THAT(receive({BACK, TABLE, END}),
                ElementsAre("SHOW_BUY_CHIPS", "HIDE_ALL_CONTROLS", "HIDE_BUY_CHIPS", "SHOW_OPEN_SEATS"));
    EXPECT_EQ(config.playerSeatID, PokerConfig::SEAT_UNKNOWN);

    // A player who was removed from the seat can choose a seat again.
    for (const char* const end : {R"({"ID": "IPPlayerLeave", "Seat": 4, "User": "Zoe"})",
                                  R"({"ID": "IPPlayerUnseated", "Seat": 4, "User": "Zoe"})"}) {
        // Seats the player again for each round. The events of this step are dropped, so the next
        // call returns only those caused by losing the seat.
        receive({ZOE_IN_4});
        EXPECT_THAT(receive({end}), ElementsAre("HIDE_ALL_CONTROLS", "HIDE_BUY_CHIPS", "SHOW_OPEN_SEATS"));
        EXPECT_FALSE(config.isPlayerSeated);
    }
}

TEST_F(PokerHandler, KnowsWhetherTheFlopWasDealt) {
    receive({TABLE});
    EXPECT_TRUE(config.isPreflop);
    // A player who joins during a hand learns of the flop from the cards already on the table, not
    // from a card being dealt.
    receive({R"({"ID": "IPGSTableCards", "Cards": [{"Card": {"Value": 3}}, {"Card": {"Value": 4}}]})"});
    EXPECT_FALSE(config.isPreflop);
    // Dealing to the players starts a new hand, so the flag goes back to true even with an empty
    // list of cards.
    receive({R"({"ID": "IPDealCards", "Cards": []})"});
    EXPECT_TRUE(config.isPreflop);
    receive({R"({"ID": "IPDealTableCard", "Index": 0, "CardValue": 8})"});
    EXPECT_FALSE(config.isPreflop);
}

TEST_F(PokerHandler, DispatchesTheEventsOfAHand) {
    record(PokerEvent::END_HAND_CLEANUP, PokerEvent::SET_CURRENT_HAND_ID, PokerEvent::DEAL_CARDS,
           PokerEvent::DEAL_COMMUNITY_CARD, PokerEvent::UPDATE_CURRENT_POTS, PokerEvent::UPDATE_SEAT_BALANCE,
           PokerEvent::UPDATE_WINNER_POTS, PokerEvent::SHOW_WINNING_HAND, PokerEvent::UPDATE_HAND_HISTORY);
    // The cleanup must precede the new hand ID, or the view would clear the new hand. The value -1
    // is passed on as it is, unlike values outside the deck, which are dropped.
    EXPECT_THAT(
        receive({R"({"ID": "IPNewGame", "ThisHand": "7-3", "CardValue": "0317"})", R"({"ID": "IPDealCards", "Cards": [
                          {"Card": {"Seat": 2, "Index": 0, "CardValue": 17}},
                          {"Card": {"Seat": 4, "Index": 0, "CardValue": -1}}]})",
                 R"({"ID": "IPDealTableCard", "Index": 2, "CardValue": 51})"}),
        ElementsAre("END_HAND_CLEANUP", "SET_CURRENT_HAND_ID \"7-3\"", "DEAL_CARDS [2/0: 17, 4/0: -1]",
                    "DEAL_COMMUTNITY_CARD 2: 51"));
    // A pot with nothing in it is skipped: net amounts of 500, 0 and 70 are reported as [500, 70].
    EXPECT_THAT(receive({R"({"ID": "IPPotStatus", "PotStatus": [
                          {"PotEntry": {"Net": {"amount": 500, "currency": "PLAY"}}},
                          {"PotEntry": {"Net": {"amount": 0, "currency": "PLAY"}}},
                          {"PotEntry": {"Net": {"amount": 70, "currency": "PLAY"}}}]})",
                         R"({"ID": "IPWinningHand", "Cards": [{"Card": {"Seat": -1, "Index": 3, "Value": 40}}]})"}),
                ElementsAre("UPDATE_CURRENT_POTS [500, 70]", "SHOW_WINNING_HAND [-1/3: 40]"));

    // Each balance is reported by itself, followed by one event that maps all pots to their
    // winners: pot 0 to seat 2 and pot 1 to seat 4.
    EXPECT_THAT(
        receive({R"({"ID": "IPPotWinnersV2", "Pots": [
        {"Pot": {"PotIndex": 0, "Seat": 2, "Balance": {"amount": 900, "currency": "PLAY"}}},
        {"Pot": {"PotIndex": 1, "Seat": 4, "Balance": {"amount": 800, "currency": "PLAY"}}}]})"}),
        ElementsAre("UPDATE_SEAT_BALANCE 2: 900", "UPDATE_SEAT_BALANCE 4: 800", "UPDATE_WINNER_POTS [0→2, 1→4]"));

    // The table is cleared once: after a delay, or when the next hand begins.
    constexpr const char *OVER = R"({"ID": "IPGameOver"})", *NEXT = R"({"ID": "IPNewGame", "ThisHand": "7-4"})";
    // A balance that changes between two hands is reported at once and doesn't wait for the
    // cleanup.
    constexpr const char* BOUGHT =
        R"({"ID": "IPPlayerBalance", "Seat": 4, "Balance": {"amount": 9000, "currency": "PLAY"}})";
    EXPECT_THAT(receive({OVER, BOUGHT}), ElementsAre("UPDATE_HAND_HISTORY", "UPDATE_SEAT_BALANCE 4: 9000"));
    time.pass(2);
    EXPECT_THAT(receive({NEXT}), ElementsAre("END_HAND_CLEANUP", "SET_CURRENT_HAND_ID \"7-4\""));
    // The next hand began 2 seconds after the end and cleaned up at once. Now 6 seconds have
    // passed since that end, and no second cleanup may appear. After the following end no hand
    // begins, so the delay runs out within 5 seconds and cleans up.
    time.pass(4);
    EXPECT_THAT(receive({OVER}), ElementsAre("UPDATE_HAND_HISTORY"));
    time.pass(5);
    EXPECT_THAT(receive({}), ElementsAre("END_HAND_CLEANUP"));
}

TEST_F(PokerHandler, OffersActionsAgainAfterARejection) {
    record(PokerEvent::UPDATE_PLAYER_ACTIONS, PokerEvent::SHOW_TIMEBANK, PokerEvent::UPDATE_PLAYER_IT_ACTIONS,
           PokerEvent::SHOW_TIMER);
    constexpr const char* REFUSED = R"({"ID": "IPPlayerActionFail", "Msg": "Too little"})";
    connect();
    // Stands in for joining a seat. The handler needs its own seat to recognise its action when
    // the server announces it.
    config.playerSeatID = 4;
    // The time bank arrives in milliseconds and is shown in whole seconds, rounded down: 2999
    // becomes 2.
    EXPECT_THAT(receive({R"({"ID": "IPPlayerActionReq", "TimeBankLeft": 2999, "Actions": [
        {"Action": {"Type": 0}}, {"Action": {"Type": 2, "Max": {"amount": 400, "currency": "PLAY"}}}]})"}),
                ElementsAre("UPDATE_PLAYER_ACTIONS [Fold, Call]", "SHOW_TIMEBANK 2"));
    // The amount is given in USD, but the request carries the currency of the configuration, PLAY.
    game->sendPlayerAction(PlayerAction::PA_Call, ChipType(400, "USD"));
    EXPECT_EQ(
        waitFor("IPPlayerAction"),
        json::object({{"ID", "IPPlayerAction"}, {"Action", 2}, {"Amount", {{"currency", "PLAY"}, {"amount", 400}}}}));
    EXPECT_THAT(receive({REFUSED}), ElementsAre("UPDATE_PLAYER_ACTIONS [Fold, Call]"));
    // Once the server has announced the action of the player's own seat, the stored actions are no
    // longer offered, so a late refusal has no effect.
    EXPECT_THAT(receive({R"({"ID": "IPPlayerActionV2", "Seat": 4, "Action": 2})", REFUSED}), IsEmpty())
        << "the player's turn is over";

    // The default is appended as an entry of its own, so type 2 appears twice. The string "0"
    // counts as disabled, the boolean false doesn't. The second message has no options and
    // dispatches nothing, and a timer without a remaining time is reported as -1.
    EXPECT_THAT(receive({R"({"ID": "IPInTurnOptions", "Default": {"Type": 2}, "Options": [
                          {"Option": {"Type": 2, "Disabled": "0"}}, {"Option": {"Type": 5, "Disabled": false}}]})",
                         R"({"ID": "IPInTurnOptions"})", R"({"ID": "IPPlayerTimeout", "Seat": 4, "Stage": 3})"}),
                ElementsAre("UPDATE_IN_TURN_ACTION [CHECK/FOLD off, CALL ANY, CHECK/FOLD chosen]", "SHOW_TIMER 4: -1"));
}

TEST_F(PokerHandler, PostsBlindsAutomatically) {
    record(PokerEvent::BLIND_REQUEST);
    constexpr const char *BIG =
                             R"({"ID": "IPPostBlindReq", "Amount": {"amount": 200, "currency": "PLAY"}, "Type": "2"})",
                         *LATE =
                             R"({"ID": "IPPostBlindReq", "Amount": {"amount": 200, "currency": "PLAY"}, "Type": 3})",
                         *ANTE = R"({"ID": "IPPostAnteReq", "Amount": {"amount": 50, "currency": "PLAY"}})";
    connect();
    // Without automatic posting, the player is asked each time. An ante has no type in its message
    // and is reported as type 5.
    EXPECT_THAT(receive({BIG, LATE, ANTE}), ElementsAre("BLIND_REQUEST 200 of type 2", "BLIND_REQUEST 200 of type 3",
                                                        "BLIND_REQUEST 50 of type 5"));
    config.autoPost = true;
    // Automatic posting answers the big blind and the ante silently but still asks about type 3.
    // In a tournament, as tested below, type 3 is posted as well.
    EXPECT_THAT(receive({BIG, LATE, ANTE}), ElementsAre("BLIND_REQUEST 200 of type 3"));
    EXPECT_EQ(waitFor("IPPostAnte").at("Accept"), true);
    config.isTourney = true;
    EXPECT_THAT(receive({LATE}), IsEmpty());
    // The two replies are the ones for the big blind and for type 3 in the tournament. The type is
    // sent as a number, even though the big blind's request had it as the string "2".
    ASSERT_TRUE(passUntil([&] { return sent("IPPostBlindAck").size() == 2; }));
    EXPECT_EQ(sent("IPPostBlindAck")[0].at("Type"), 2);
    EXPECT_EQ(sent("IPPostBlindAck")[1].at("Type"), 3);

    record(PokerEvent::HIDE_POST_OR_WAIT);
    EXPECT_THAT(receive({R"({"ID": "IPPlayerSitOut", "Seat": 2})"}), IsEmpty())
        << "another player's decision must not hide the options for the blind";
}

TEST_F(PokerHandler, IgnoresInvalidSeatsAndCards) {
    record(PokerEvent::DEAL_CARDS, PokerEvent::SET_SEAT_OPEN, PokerEvent::DEAL_COMMUNITY_CARD,
           PokerEvent::UPDATE_SEAT_BALANCE, PokerEvent::DEAL_FOR_BUTTON, PokerEvent::SHOW_WINNING_HAND,
           PokerEvent::HIGHLIGHT_CURRENT_PLAYER);
    // Each message has one value out of range: seat 40, board index 7, card 99 and seat -7. The
    // text "031" is shorter than one entry of four digits.
    EXPECT_THAT(
        receive({R"({"ID": "IPSeatOpen", "Seat": 40})", R"({"ID": "IPDealTableCard", "Index": 7, "CardValue": 1})",
                 R"({"ID": "IPDealTableCard", "Index": 1, "CardValue": 99})",
                 R"({"ID": "IPDealOneCard", "Cards": "031"})", R"({"ID": "IPPlayerTurn", "Seat": -7})"}),
        IsEmpty());
    // Bad entries are dropped one by one and the rest is kept. The digits are read in fours, two
    // for the seat and two for the card: 0312 is seat 3 with card 12, 4012 has an invalid seat and
    // 0299 an invalid card. A missing card value counts as 0, and seat -1 is accepted as a turn.
    EXPECT_THAT(
        receive({R"({"ID": "IPDealCards", "Cards": [{"Card": {"Seat": 3, "Index": 0, "CardValue": 99}},
                          {"Card": {"Seat": 40, "Index": 0, "CardValue": 9}}, {"Card": {"Seat": 3, "Index": 1}}]})",
                 R"({"ID": "IPDealOneCard", "Cards": "031240120299"})", R"({"ID": "IPPlayerTurn", "Seat": -1})"}),
        ElementsAre("DEAL_CARDS [3/1: 0]", "DEAL_FOR_BUTTON [3/0: 12]", "HIGHLIGHT_CURRENT_PLAYER -1"));

    // The rest of the table's description is still valid.
    record(PokerEvent::SET_CURRENT_HAND_ID);
    EXPECT_THAT(receive({R"({"ID": "IPPokerGSTableInfo", "HandID": "7-3", "Button": 255, "PotStatus": ""})"}),
                ElementsAre("SET_CURRENT_HAND_ID \"7-3\""));
}

TEST_F(PokerHandler, IgnoresAmountsWithoutACurrency) {
    record(PokerEvent::UPDATE_SEAT_NAME, PokerEvent::UPDATE_SEAT_BALANCE, PokerEvent::UPDATE_TOTAL_POT,
           PokerEvent::UPDATE_PLAYER_ACTIONS);
    // Only the amount is dropped, whether its currency is missing or null. The names and the
    // action in the same messages are still reported.
    EXPECT_THAT(
        receive({R"({"ID": "IPGSPlayerStatus", "Seat": 2, "Name": "Max", "Balance": {"amount": 5000}})",
                 R"({"ID": "IPPlayerEnter", "Seat": 3, "Name": "Ann", "Balance": {"amount": 5000}})",
                 R"({"ID": "IPPostAnte", "Seat": 2, "Balance": {"amount": 4900}, "TotalPot": {"amount": 100}})",
                 R"({"ID": "IPPlayerBalance", "Seat": 2, "Balance": {"amount": 4900, "currency": null}})",
                 R"({"ID": "IPPlayerActionReq", "Actions": [{"Action": {"Type": 2, "Pot": {"amount": 100}}}]})"}),
        ElementsAre("UPDATE_SEAT_NAME 2 Max", "UPDATE_SEAT_NAME 3 Ann", "UPDATE_PLAYER_ACTIONS [Call]"))
        << "a missing balance isn't reported as zero";
}

TEST_F(PokerHandler, SurvivesIncompleteMessages) {
    using namespace connection;
    // Fields that the handlers read. They are all set to the same value at once, so most messages
    // get fields of the wrong type.
    constexpr std::string_view KEYS[] = {
        "Seat", "Cards",      "Index", "CardValue",   "Amount", "Balance",      "Actions",    "Options", "Default",
        "Pots", "PotStatus",  "Text",  "HandHistory", "StrGD",  "Notes",        "Data",       "Stage",   "TimeLeft",
        "Type", "RebuyInfos", "Final", "Rank",        "Name",   "TournamentID", "PlayersList"};
    // Covers wrong types, a negative and a huge number, an empty text, a text that starts like an
    // embedded object but breaks off, and lists and amounts with unusable contents.
    const json::value VALUES[] = {nullptr,
                                  -1,
                                  1e300,
                                  true,
                                  "",
                                  "x",
                                  "{'",
                                  json::array{nullptr, 7, json::object()},
                                  json::object{{"Card", 3}},
                                  json::object{{"amount", "x"}, {"currency", 5}}};
    // Each known message is received eleven times per mode: once with nothing but its ID, then
    // once for each of the ten values. The type is spelled out for the first table only, as the
    // other entries are converted to it.
    for (const bool isTourney : {false, true})
        for (const auto& family : {std::span<const MessageRow>(PokerMessages::ROWS),
                                   {TableMessages::ROWS},
                                   {SeatMessages::ROWS},
                                   {RebuyMessages::ROWS},
                                   {TournamentMessages::ROWS},
                                   {SessionMessages::ROWS},
                                   {WaitListMessages::ROWS}})
            for (const MessageRow& row : family) {
                json::object message{{"ID", row.wireID}};
                // Set again for each message, because some messages, such as IPGSTournamentInfo,
                // change it themselves.
                config.isTourney = isTourney;
                game->receive(json::serialize(message).c_str());
                for (const json::value& value : VALUES) {
                    for (const std::string_view key : KEYS) message[key] = value;
                    game->receive(json::serialize(message).c_str());
                }
            }
    // Whatever was received, the seat must stay below the number of seats.
    EXPECT_LT(config.playerSeatID, config.numSeats);
}

TEST_F(PokerHandler, ReportsTheProgressOfATournament) {
    record(PokerEvent::TOURNAMENT_MESSAGE, PokerEvent::UPDATE_TOURNAMENT_STATS, PokerEvent::ON_TABLE_MESSAGE);
    receive({R"({"ID": "IPGSTournamentInfo", "TournamentID": 12})"});
    EXPECT_TRUE(config.isTourney);
    // Each new hand clears both texts. Only the first one after joining also announces the start,
    // for 5000 milliseconds.
    EXPECT_THAT(receive({R"({"ID": "IPNewGame", "ThisHand": "7-1"})", R"({"ID": "IPNewGame", "ThisHand": "7-2"})"}),
                ElementsAre("ON_TABLE_MESSAGE \"\" 0", "TOURNAMENT_MESSAGE \"\" 0",
                            "TOURNAMENT_MESSAGE \"Tournament will start momentarily\" 5000", "ON_TABLE_MESSAGE \"\" 0",
                            "TOURNAMENT_MESSAGE \"\" 0"));
    // The position comes from the entry with the player's own name, here rank 2, and the total
    // from the number of players left, which may exceed the length of the list.
    EXPECT_THAT(receive({R"({"ID": "IPTournStatusInfo", "NumPlayerLefts": 6, "PlayersList": [
                          {"Player": {"Name": "Max", "Rank": 1}}, {"Player": {"Name": "Zoe", "Rank": 2}}]})",
                         R"({"ID": "IPChat", "Type": 2, "Text": "The blinds have been raised to 20/40"})"}),
                ElementsAre("UPDATE_TOURNAMENT_STATS \"Your Position: 2 of 6\"",
                            "ON_TABLE_MESSAGE \"The blinds have been raised to 20/40\" 10000"));

    config.isPlayerSeated = true;
    // A standing that isn't final must not remove the player from the table or open a dialog.
    receive({R"({"ID": "IPTournPlayerStanding", "TournamentID": 12, "Final": false, "Rank": 3})"});
    EXPECT_TRUE(config.isPlayerSeated);
    EXPECT_FALSE(dialog());
    receive({R"({"ID": "IPTournPlayerStanding", "TournamentID": 12, "Final": true, "Rank": 3, "Prize": "$500"})"});
    EXPECT_EQ(read(), "You've finished #3 in this tournament and won $500!");
    dialog()->complete(Dialog::DLG_ACTION_YES);
    EXPECT_TRUE(isClosed);
}

TEST_F(PokerHandler, HandlesAnnouncementsOfTheEarlierProtocol) {
    record(PokerEvent::TOURNAMENT_MESSAGE, PokerEvent::CHAT_MESSAGE, PokerEvent::UPDATE_GAME_STATS);
    config.isTourney = true;
    binary::Message box;
    // The first text holds two sentences that go separate ways: the first to the tournament
    // message and the chat, the one about the next break to the statistics. The final full stops
    // are removed.
    for (const auto& [name, text] :
         std::map<std::string, std::string>{{"0-ValString", "We will resume in 5 minutes. Next break in 40 minutes."},
                                            {"1-ValString", "Leader: Max"}}) {
        box.seralizableAttributes[name] = std::make_unique<binary::Attribute>();
        box.seralizableAttributes[name]->SetValue(text);
    }
    game->onJSONTrnTextBox(box);
    EXPECT_THAT(receive({}), ElementsAre("TOURNAMENT_MESSAGE \"We will resume in 5 minutes\" 5000",
                                         "CHAT_MESSAGE : We will resume in 5 minutes",
                                         "UPDATE_GAME_STATS NEXT_BREAK: Next break in 40 minutes",
                                         "UPDATE_GAME_STATS STACKS: Leader: Max"));
}

TEST_F(PokerHandler, BuysOrDeclinesTournamentChips) {
    // Only the second amount is enabled, so an automatic rebuy must choose 200. The flag arrives
    // as a boolean in one entry and as a number in the other.
    constexpr const char* OFFER = R"({"ID": "IPTournRebuyInfoAck", "NumRebuysLeft": 2, "RebuyInfos": [
        {"RebuyInfo": {"Amount-": {"amount": 100, "currency": "PLAY"}, "Enabled-": false}},
        {"RebuyInfo": {"Amount-": {"amount": 200, "currency": "PLAY"}, "Enabled-": 1}}]})";
    connect();
    config.autoRebuy = true;
    game->requestTournamentChips();
    receive({OFFER});
    game->requestTournamentChips();
    EXPECT_EQ(waitFor("IPTournRebuyReq").at("Amount").at("amount"), 200);
    EXPECT_EQ(sent("IPTournRebuyInfoReq").size(), 1) << "the rebuy is still pending";
    // The confirmation ends the pending rebuy, which allows the next request. An offer without any
    // amounts is then declined automatically.
    receive({R"({"ID": "IPTournRebuyAck"})"});
    game->requestTournamentChips();
    EXPECT_TRUE(passUntil([&] { return sent("IPTournRebuyInfoReq").size() == 2; }));
    receive({R"({"ID": "IPTournRebuyInfoAck", "RebuyInfos": []})"});
    waitFor("IPTournRebuyDecline");

    config.autoRebuy = false;
    receive({OFFER, R"({"ID": "IPDialog", "Msg": "The last break begins soon."})"});
    ASSERT_TRUE(dialog());
    dialog()->complete(Dialog::DLG_ACTION_YES);
    time.pass(0);
    ASSERT_TRUE(dialog()) << "the offer is shown again after the notice";
    // Leaving the offer unanswered for 30 seconds declines it. The count of rebuy requests below
    // stays at 1, so nothing was bought.
    time.pass(30);
    ASSERT_TRUE(passUntil([&] { return sent("IPTournRebuyDecline").size() == 2; }));
    EXPECT_EQ(sent("IPTournRebuyReq").size(), 1);
    game->requestTournamentChips();
    EXPECT_TRUE(passUntil([&] { return sent("IPTournRebuyInfoReq").size() == 3; }))
        << "a player who has declined can ask for the offer again";
}

TEST_F(PokerHandler, RetriesUntilTheNextTableAcceptsIt) {
    connect();
    config.isTourney = true;
    // Even with a seat to rejoin, the next table must get an ordinary connect request, as checked
    // below.
    game->rejoinGameAtSeat = 4;
    struct Shop : GiftShop {
        void setGameID(const std::string& id) override { gameID = id; }
        std::string gameID;
    };
    const auto shop = std::make_shared<Shop>();
    config.vgManager = shop;
    const int next = server.house()->tables.open(std::make_unique<SilentTable>());
    // The fields of StrGD are separated by bars: the name, three empty fields, then the table's
    // number, address and port. The seat is one past the last valid index and must not stop the
    // move.
    const std::string move =
        json::serialize(json::object{{"ID", "IPGamePlayerMoveReq"},
                                     {"Seat", config.numSeats},
                                     {"PlayerName", "Zoe"},
                                     {"SessionToken", zoe.session},
                                     {"StrGD",
                                      "Second table|||"
                                      "|" +
                                          std::to_string(next) + "|127.0.0.1|" + std::to_string(server.gamePort())}});
    receive({move.c_str()});
    EXPECT_EQ(config.GID, next);
    EXPECT_EQ(shop->gameID, std::to_string(next));
    server.setTablesOpen(false);
    ASSERT_TRUE(passUntilIdle());
    // The attempts made during these pauses fail because the tables are closed. The handler must
    // keep trying instead of giving up.
    for (const double seconds : {0.5, 3.0}) {
        time.pass(seconds);
        ASSERT_TRUE(passUntilIdle());
    }
    server.setTablesOpen(true);
    time.pass(3);
    // The first request came from connect(), the second from the retry after the tables opened.
    ASSERT_TRUE(passUntil([&] { return sent("IPConnectGameReq").size() == 2; }));
    EXPECT_EQ(sent("IPConnectGameReq").back().at("GID"), next);
    EXPECT_THAT(sent("IPReconnectReqV2"), IsEmpty());

    // This description ends after the table's number. Without an address and port there is nothing
    // to connect to, so the player is told that the connection was lost.
    receive({R"({"ID": "IPGamePlayerMoveReq", "StrGD": "Nowhere||||7"})"});
    EXPECT_THAT(read(), HasSubstr("We lost connection"));
}

TEST_F(PokerHandler, LeavesAFastFoldPoolAndReturns) {
    // Declared before the lobby server, whose callback uses both by reference. Changing the reply
    // later therefore changes the next answer.
    std::string reply = R"({"genericInfo": {"success": false}})";
    std::string request;
    TestServer lobby([&](TestConnection& line) {
        request = line.readRequest();
        line.sendReply(reply);
    });
    game->rushSitinURL = lobby.url("");
    connect();
    receive({R"({"ID": "IPGSRushInfo", "RushSetID": 5})"});
    game->sendSitOutReq(4);
    EXPECT_EQ(waitFor("IPRushSitOut").at("SitOutType"), "NextHand");

    record(PokerEvent::HANDLE_RUSH_SITOUT);
    // The session in this reply and the set ID received earlier are kept, as the request to return
    // to the pool needs both.
    EXPECT_THAT(receive({R"({"ID": "IPRushSitOutAck", "GameSession": "pool-7"})"}),
                ElementsAre("HANDLE_RUSH_SITOUT 1"));
    EXPECT_TRUE(config.isPlayerSeated) << "otherwise, I AM BACK is hidden";
    waitFor("IPDisconnect");
    game->sendSitInRushReq();
    ASSERT_TRUE(passUntil([&] { return dialog(); }));
    EXPECT_THAT(request, HasSubstr("game_session_id=pool-7&rush_set_id=5"));
    EXPECT_THAT(read(), HasSubstr("Fast TovraPoker Lobby and Play Again!"));
    time.pass(40);

    const int next = server.house()->tables.open(std::make_unique<SilentTable>());
    reply = json::serialize(json::object{
        {"genericInfo", json::object()},
        {"games",
         {{{"gameId", next}, {"addressIp", "127.0.0.1"}, {"port", server.gamePort()}, {"sessionId", zoe.session}}}}});
    // Closed before the pool names the new table, so the handler has to retry until the tables
    // open again.
    server.setTablesOpen(false);
    game->sendSitInRushReq();
    ASSERT_TRUE(passUntil([&] { return game->GID == std::to_string(next); }));
    ASSERT_TRUE(passUntilIdle());
    server.setTablesOpen(true);
    time.pass(3);
    ASSERT_TRUE(passUntil([&] { return sent("IPConnectGameReq").size() == 2; }));
    EXPECT_EQ(sent("IPConnectGameReq").back().at("GID"), next);
    EXPECT_THAT(sent("IPReconnectReqV2"), IsEmpty()) << "a new table, so no reconnect request";
}

TEST_F(PokerHandler, AllowsARetryIfThePoolDoesNotReply) {
    // Nothing is expected to listen on this port, so the request fails without a reply.
    game->rushSitinURL = "http://127.0.0.1:1";
    record(PokerEvent::HANDLE_RUSH_SITOUT);
    game->sendSitInRushReq();
    ASSERT_TRUE(passUntil([&] { return !events.empty(); }));
    // The limit is 780 seconds, or 13 minutes. One second before it there is no dialog yet, and 30
    // seconds after the dialog appears the game closes by itself.
    time.pass(779);
    EXPECT_FALSE(dialog());
    time.pass(1);
    EXPECT_THAT(read(), HasSubstr("idle for too long"));
    time.pass(30);
    EXPECT_TRUE(isClosed);
}

TEST_F(PokerHandler, IgnoresBroadcastsInAnotherPlayersName) {
    record(PokerEvent::CHAT_MESSAGE, PokerEvent::UPDATE_VIRTUALGOODS, PokerEvent::HANDLE_BUYING_VIRTUALGOODS,
           PokerEvent::UPDATE_PLAYER_NOTES);
    const std::string gift =
        "{'type':'BROADCAST_PURCHASE_VIRTUALGOOD','item':'12','buyer':'O\\u0027Neil','users':['Zoe']}";
    const std::string goods = "{'type':'BROADCAST_VOZUDI_STATUS_UPDATE','vg':'7','name':'Max','seatID':2}";
    const auto receiveChat = [&](const std::string& source, const std::string& text, int type = 8) {
        const json::object chat{{"ID", "IPChat"}, {"Source", source}, {"Text", text}, {"Type", type}};
        return receive({json::serialize(chat).c_str()});
    };
    receive({R"({"ID": "IPPlayerEnter", "Seat": 2, "Name": "Max"})",
             R"({"ID": "IPPlayerEnter", "Seat": 3, "Name": "Ann"})"});
    // A gift counts only if its buyer is also the sender of the chat. The buyer needn't have a
    // seat, as only Max and Ann were seated.
    EXPECT_THAT(receiveChat("O'Neil", gift), ElementsAre("HANDLE_BUYING_VIRTUALGOODS O'Neil 12 Zoe"));
    EXPECT_THAT(receiveChat("Max", gift), IsEmpty());
    EXPECT_THAT(receiveChat("Max", goods), ElementsAre("UPDATE_VIRTUALGOODS 2 7"));
    EXPECT_THAT(receiveChat("Ann", goods), IsEmpty());
    // An update without a name is accepted here because its sender, Max, sits in the seat it
    // mentions.
    EXPECT_THAT(receiveChat("Max", "{'type':'BROADCAST_VOZUDI_STATUS_UPDATE','vg':'7','name':'','seatID':2}"),
                ElementsAre("UPDATE_VIRTUALGOODS 2 7"));
    EXPECT_THAT(receiveChat("Max", "{'no end"), IsEmpty());
    EXPECT_THAT(receiveChat("O'Neil", boost::replace_all_copy(gift, "12", std::string(400'000, '1'))), IsEmpty())
        << "the receiver would send the id to the server, which would close the connection";
    EXPECT_THAT(receiveChat("Max", "nice hand", 0), ElementsAre("CHAT_MESSAGE Max: nice hand"));
    EXPECT_THAT(receiveChat("Dealer", "Thank you for the tip", 1), IsEmpty());

    // Colours arrive as hexadecimal text: 0xff00 is 255 * 256 = 65280. An empty note is kept, with
    // an empty name and text and the colour 0.
    EXPECT_THAT(receive({R"({"ID": "IPPlayerNoteInfo", "Notes": [
                    {"Note": {"TaggedPlayerName": "Max", "Color": "0xff00", "Text": "bluffs"}}, {}]})"}),
                ElementsAre("UPDATE_PLAYER_NOTES [Max 65280 \"bluffs\",  0 \"\"]"));
    connect();
    game->sendUpdatePlayerNote("Max", 0xFF0000);
    EXPECT_EQ(waitFor("IPPlayerNoteCmd").at("Color"), "0xff0000");
    EXPECT_EQ(sent("IPPlayerNoteCmd").back().at("Command"), "update");
}

}  // namespace poker
