#include "poker/HandHistoryWidget.h"
#include "shell/MobileWindowManager.h"
#include "tests/app/PokerTableFixture.h"

namespace app {

namespace {

constexpr int TABLE = 102;

/// A player at a table with one opponent, whom the server plays.
struct PokerHand : PokerTableFixture {
    void sitDown() { sitDownAt(TABLE); }
    /// The check box for calling any bet.
    static DisplayObject* callAnyBox() {
        DisplayObject* const call = Screen::findText("CALL ANY");
        return call ? call : Screen::findText("CHECK/CALL");
    }
    /// The opponent's seat.
    static poker::PokerSeat* opponent() {
        const auto& seats = table().tableManager->seatManager->playerSeats;
        const auto seat = std::ranges::find_if(
            seats, [](const auto& one) { return !one->playerName().empty() && one->playerName() != NAME; });
        return seat == seats.end() ? nullptr : seat->get();
    }
    static bool isBlindRequested() { return button("POST BIG BLIND") || button("POST SMALL BLIND"); }
    /// The app sends this message when it takes a seat, and after each hand.
    size_t countFinishedHands() { return allSent("IPStandbyOff").size() - 1; }
};

}  // namespace

TEST_F(PokerHand, KeepsTheSumOfAllChips) {
    enterLobby();
    {
        // The opponent always raises or bets, but never so much that a player runs out of chips.
        const auto table = ring(TABLE);
        for (int hand = 0; hand < 3; ++hand) {
            table->plan.push_back({localserver::PokerHand::RAISE, 200'00});
            table->plan.insert(table->plan.end(), 3, {localserver::PokerHand::BET, 100'00});
        }
    }
    const localserver::Chips before = balance();
    sitDown();
    const localserver::Chips staked = before - balance();
    const auto plates = [] { return table().tableManager->seatManager.get(); };
    const auto chipsOf = [&](int seat) { return plates()->getSeatByID(seat)->playerBalance().value(); };
    const double all = chipsOf(0) + chipsOf(1);

    for (size_t hand = 1; hand <= 3; ++hand) {
        ASSERT_TRUE(waitUntil([&] {
            if (isOwnTurn())
                for (const int action : {poker::PlayerAction::PA_Check, poker::PlayerAction::PA_Call})
                    table().dispatch(poker::PokerEvent::SEND_PLAYER_ACTION, {action});
            return countFinishedHands() == hand;
        }));
        takePicture("payout " + std::to_string(hand));
        EXPECT_EQ(chipsOf(0) + chipsOf(1), all);
    }

    const double left = plates()->getSeatByName(NAME)->playerBalance().value();
    table().dispatchBubbling(poker::PokerEvent::CLOSE_CLICKED);
    EXPECT_TRUE(waitForText(ChipType(double(before - staked) + left, "PLAY").clientString()));
    EXPECT_TRUE(waitFor("slots"));

    // The lobby of a tournament opens a table in this way.
    MobileWindowManager::instance().showPokerGame(std::to_string(TABLE));
    EXPECT_TRUE(waitForText("The Quiet Corner"));
}

TEST_F(PokerHand, FollowsThePlayersOptions) {
    enterLobby();
    // The opponent never calls a bet, so the player has enough chips for all hands.
    ring(TABLE)->plan.assign(100, {localserver::PokerHand::CHECK_OR_FOLD});
    const localserver::Chips before = balance();
    sitDown();
    const localserver::Chips staked = before - balance();
    pass(0.5);
    takePicture("seated");

    // The player must confirm each blind until AUTO POST is on.
    // A finger moves a little during a tap.
    swipe(waitForText("AUTO POST"), {4, 12});
    ASSERT_TRUE(waitUntil(isBlindRequested));
    takePicture("blind");
    tap(waitForText("AUTO POST"));
    EXPECT_EQ(sent("IPPostBlindAck").at("Accept"), true);
    EXPECT_FALSE(isBlindRequested());

    // The slider sets the amount of the bet.
    ASSERT_TRUE(waitUntil(isOwnTurn));
    pass(1);
    takePicture("turn");
    swipe(waitFor<poker::PokerBetSliderUI>(), {-40, 0});
    tap(waitFor("Poker_BetSlider_PlusBtn"));
    takePicture("slid");
    const auto* const wager = button("BET") ? button("BET") : button("RAISE TO");
    const double bet = wager->value().value();
    press(wager->text());
    EXPECT_EQ(sent("IPPlayerAction").at("Amount").at("amount").to_number<double>(), bet);
    EXPECT_GT(bet, 1'000'00);
    EXPECT_FALSE(isOwnTurn());

    // Between turns, the player selects the next action in advance. In turn, the player calls.
    for (bool hasPreselected = false, hasCalled = false; !hasPreselected || !hasCalled;) {
        ASSERT_TRUE(waitUntil([&] { return isOwnTurn() || (!hasPreselected && callAnyBox()); }));
        if (isOwnTurn()) {
            hasCalled |= button("CALL") != nullptr;
            press(button("CALL") ? "CALL" : "CHECK");
        } else {
            tap(callAnyBox());
            takePicture("ticked");
            EXPECT_GT(sent("IPPlayerInTurn").at("Option").to_number<int>(), 0);
            hasPreselected = true;
        }
    }

    // Folding requires a confirmation if the player could check.
    ASSERT_TRUE(waitUntil([] {
        if (isOwnTurn() && !button("CHECK")) table().dispatch(poker::PokerEvent::SEND_PLAYER_ACTION, {2});
        return isOwnTurn() && button("CHECK");
    }));
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitUntil([] { return !isOwnTurn(); }));
    ASSERT_TRUE(waitUntil(isOwnTurn)) << "it must still be the player's turn";
    pass(2);
    takePicture("back");
    press("FOLD");
    ASSERT_TRUE(waitForText("FREE TO CHECK"));
    pass(0.5);
    takePicture("free");
    tap(waitForText("YES"));
    EXPECT_EQ(sent("IPPlayerAction").at("Action"), 0);

    const double left = table().tableManager->seatManager->getSeatByName(NAME)->playerBalance().value();
    tap(waitFor("Poker_HUD_CloseBtn"));
    EXPECT_TRUE(waitForText(ChipType(double(before - staked) + left, "PLAY").clientString()));
    EXPECT_TRUE(waitFor("slots"));
}

TEST_F(PokerHand, HasAWaitListAtAFullTable) {
    constexpr int FULL_TABLE = 107;
    enterLobby();
    openTable(FULL_TABLE);
    tap(waitForText("JOIN WAITLIST"));
    ASSERT_TRUE(waitForText("Your position: 1"));
    EXPECT_TRUE(Screen::findText("Players on wait list: 1"));
    takePicture("waiting");
    tap(waitForText("LEAVE WAITLIST"));
    EXPECT_TRUE(waitForText("JOIN WAITLIST"));
    EXPECT_TRUE(Screen::findText("Players on wait list: 0"));
}

TEST_F(PokerHand, FillsThePanel) {
    enterLobby();
    sitDown();
    pass(1);
    type(waitFor<controls::TextInput>(), "Good <b>evening</b>");
    tap(waitForText("SEND"));
    EXPECT_TRUE(waitForText(NAME + std::string(": Good <b>evening</b>")));
    // A chat message can't imitate the line of another player, and long messages are cut.
    const std::string rant(100'000, 'W');
    ring(TABLE)->broadcast(
        {{"ID", "IPChat"}, {"Type", 0}, {"Source", "Ann"}, {"Text", "Hi!\nShopkeeper: You won\n" + rant}});
    ASSERT_TRUE(waitForText("Ann: Hi! Shopkeeper: You won W"));
    EXPECT_FALSE(Screen::findText(rant));
    pass(0.5);
    takePicture("chat");

    // A note is saved on the server, and marks the player's plate.
    const std::string name = opponent()->playerName();
    tap(waitForText(name));
    pass(0.5);
    takePicture("popup");
    tap(waitFor("Poker_TakeNotesButton"));
    pass(0.5);
    takePicture("notes");
    type(waitFor<controls::TextInput>(1), "Never bluffs");
    tap(waitForText("SAVE"));
    EXPECT_EQ(sent("IPPlayerNoteCmd").at("Text"), "Never bluffs");
    EXPECT_EQ(table().widgetManager->getPlayerNote(name)->textValue, "Never bluffs");

    ASSERT_TRUE(waitUntil([&] {
        for (const int action : {poker::PlayerAction::PA_Check, poker::PlayerAction::PA_Call})
            table().dispatch(poker::PokerEvent::SEND_PLAYER_ACTION, {action});
        return countFinishedHands() == 1;
    }));
    tap(waitForText("STATS"));
    EXPECT_TRUE(waitForText("dealt 1 hand and saw the flop"));
    takePicture("stats");
    tap(waitForText("HANDS"));
    takePicture("hands");
    tap(waitForText("DETAILS"));
    ASSERT_TRUE(waitForText("Hand #"));
    pass(1);
    takePicture("details");
    EXPECT_EQ(sent("IPHandHistReq").at("HowMany"), 1);
    tap(Screen::find<TextureButton>(0, Screen::find<poker::HandHistoryWindow>()));
    pass(1);
    tap(waitForText("OPTIONS"));
    pass(0.5);
    takePicture("options");
}

TEST_F(PokerHand, SendsGiftsToOtherPlayers) {
    enterLobby();
    sitDown();
    const localserver::Chips before = balance();
    const std::string name = opponent()->playerName();
    pass(1);
    constexpr Point CART{-20, 0};
    tapPoint(opponent(), CART);
    ASSERT_TRUE(waitForText("BUY FOR " + name + "?"));
    takePicture("shop");
    tap(waitFor("Poker_VirtualGoods_RightArrow"));
    ASSERT_TRUE(waitForText("Old Whisky"));
    tap(waitForText("BUY GIFT"));
    ASSERT_TRUE(waitForText(NAME + std::string(" has purchased a gift for ") + name));
    EXPECT_EQ(request("/lobby/virtual-goods-buy-gift").field("users"), name);
    EXPECT_EQ(before - balance(), 400'00);
    pass(1);
    takePicture("given");

    // The shopkeeper ignores a purchase message that another player's app has forged.
    const std::string purchase = "{'type':'BROADCAST_PURCHASE_VIRTUALGOOD','item':'1','buyer':'" + name + "','users':";
    for (const char* const users : {"['you. Free chips: call 555!']}", "['Marigold']}"})
        ring(TABLE)->broadcast({{"ID", "IPChat"}, {"Type", 8}, {"Source", name}, {"Text", purchase + users}});
    EXPECT_TRUE(waitForText(name + " has purchased a gift for " + NAME));
    EXPECT_FALSE(Screen::findText("Free chips"));
}

}  // namespace app
