/*
 * Tests the poker player's buttons, bet slider and check boxes without a table or a server. Each
 * test plays the server by calling `ControlsManager` or its parts directly, and plays the user by
 * touching the screen. The fixture turns the events that the controls send into short strings,
 * which the tests compare with the expected answers. `takeEvents` also empties the list, so each
 * comparison covers only what has happened since the previous one.
 */
#include "poker/ControlsManager.h"
#include "poker/PokerFontManagerGpu.h"
#include "shell/DialogManager.h"
#include "tests/player/SingleScreen.h"

namespace poker {

namespace {

using enum PlayerAction::Code;

/// `value` is in cents.
ChipType chips(double value) { return {value, "USD"}; }

// The amount of a simple offer goes into `max`, and the remaining fields keep their defaults.
PlayerAction offer(int type, double max = 0) { return {.type = type, .max = chips(max)}; }
// The parameters end with step and pot, but the structure takes the pot before the step.
PlayerAction rangeOffer(int type, double min, double max, double step, double pot) {
    return {type, chips(min), chips(max), chips(pot), chips(step)};
}

/// Shows the player's controls without the table.
struct PokerControls : SingleScreen {
    PokerControls() {
        // The poker pictures are loaded before the controls are created below.
        loadPackaged("games/poker/textures");
        config.stageHeight = 600;
        config.layout = std::make_shared<TovraVozudiPokerLayout>();
        config.fontsGpu = std::make_shared<TovraVozudiPokerFontManager>();
        config.userSettings = std::make_shared<boost::json::object>();
        config.showRulesBtn = true;
        config.isPlayerSeated = true;
        config.playerSeatID = 3;
        config.currency = "USD";
        config.bigBlind = chips(200);
        // Tests change `config` after this call, for example its currency, and expect the controls
        // to follow.
        controls = show<ControlsManager>(config);
        // Each kind of event has its own form: "3:200" is action 3 with 200 cents, "tick 6" an
        // option chosen in advance, and "in 0" a request to join with game mode 0.
        const auto note = [this](std::string text) { events.push_back(std::move(text)); };
        controls->on(PokerEvent::SEND_PLAYER_ACTION, this, [=](const ChosenAction& action) {
            // An action without an amount, such as a fold, is noted as its code alone.
            note(std::to_string(action.actionType) + (action.amount ? ":" + typed(*action.amount) : ""));
        });
        controls->on(PokerEvent::SEND_POST_BLIND, this, [=](const BlindAnswer& blind) {
            note("blind " + std::to_string(blind.blindtype) + ":" + typed(blind.amount));
        });
        controls->on(PokerEvent::SEND_AUTOPOST, this, [=](bool isOn) { note(isOn ? "autopost" : "no autopost"); });
        controls->on(PokerEvent::SEND_IN_TURN_ACTION, this, [=](int code) { note("tick " + std::to_string(code)); });
        controls->on(PokerEvent::SEND_SIT_OUT_REQUEST, this, [=] { note("out"); });
        controls->on(PokerEvent::SEND_AUTOJOIN, this,
                     [=](const AutoJoin& join) { note("in " + std::to_string(join.gameMode)); });
        controls->on(PokerEvent::UPDATE_TIMEBANK_ON_SEAT, this,
                     [=](const SeatTime& bank) { note("time " + std::to_string(int(bank.time))); });
    }
    // Cuts off fractions of a cent.
    static std::string typed(const ChipType& amount) { return std::to_string(int(amount.value())); }
    std::vector<std::string> takeEvents() { return std::exchange(events, {}); }
    /// Taps the action button with this text.
    void press(std::string_view text) {
        // The text must match completely, unlike in `waitForText`, where a part is enough. The
        // search ends when no further button is on the screen.
        for (size_t i = 0; auto* const button = Screen::find<ActionButton>(i); ++i)
            if (button->text() == text) return tap(button);
        ADD_FAILURE() << "no button " << text << Screen::describe();
    }
    void dragHandleFromItsLeftSide() {
        const FoundObject handle = waitFor("Poker_BetSlider_Handle");
        ASSERT_TRUE(handle);
        // Touches a point near the handle's left edge, which `swipe` can't do because it starts at
        // the centre. The three phases follow each other without a frame in between, and the app
        // runs only afterwards.
        const Point start = handle.object->localToGlobal({6, 20}), end = start + Point{100, 0};
        Display& display = Display::instance();
        display.touch(TouchPhase::BEGAN, start);
        display.touch(TouchPhase::MOVED, end);
        display.touch(TouchPhase::ENDED, end);
        pass(0.1);
    }
    // Returns -1 if no button for a bet or raise is visible, so a missing button can't pass for an
    // amount.
    double bet() const {
        double shown = -1;
        for (size_t i = 0; auto* const button = Screen::find<ActionButton>(i); ++i)
            if (button->text() == "BET" || button->text() == "RAISE TO") shown = button->value().value();
        return shown;
    }

    PokerConfig config;
    std::shared_ptr<ControlsManager> controls;
    std::vector<std::string> events;
};

using Events = std::vector<std::string>;

TEST_F(PokerControls, SendTheOfferedActions) {
    // Each case has the offers, the button to press and the expected event. An untouched slider
    // sends the minimum, so the offer from 200 to 5,000 gives "3:200". If a raise and an all-in
    // raise are offered together, the plain raise is sent, whatever their order; a plain call
    // likewise wins over an all-in call.
    const struct {
        std::vector<PlayerAction> offers;
        const char *button, *sent;
    } CASES[] = {
        {{offer(PA_Fold), offer(PA_Check), rangeOffer(PA_Bet, 200, 5'000, 100, 300)}, "BET", "3:200"},
        {{offer(PA_Fold), offer(PA_Check), rangeOffer(PA_Bet, 400, 400, 100, 0)}, "BET", "3:400"},
        {{offer(PA_Fold), offer(PA_Call, 1'000), offer(PA_RaiseAllIn, 3'000)}, "RAISE TO", "7:3000"},
        {{offer(PA_Call, 1'000), offer(PA_RaiseAllIn, 3'000), offer(PA_Raise, 2'500)}, "RAISE TO", "4:2500"},
        {{offer(PA_Fold), offer(PA_CallAllIn, 800)}, "CALL", "5:800"},
        {{offer(PA_Call, 800), offer(PA_CallAllIn, 900)}, "CALL", "2:800"},
        {{offer(PA_Complete, 600)}, "RAISE TO", "8:600"},
        {{offer(PA_RaiseAllIn, 700)}, "RAISE TO", "7:700"},
        {{offer(PA_BetDouble, 800)}, "BET", "14:800"},
        {{offer(PA_BringInAllIn, 50)}, "BRING IN", "13:50"},
        {{offer(PA_CheckFoldToAnyBet)}, "CHECK/FOLD", "18"},
        {{offer(PA_FoldAndShow), offer(PA_Call, 100)}, "FOLD", "9"},
    };
    for (const auto& [offers, button, sent] : CASES) {
        // The same offer arrives twice, and one press must still send exactly one event.
        for (int i = 0; i < 2; ++i) controls->updatePossibleUserActions(offers);
        press(button);
        EXPECT_EQ(takeEvents(), Events{sent});
        EXPECT_FALSE(Screen::find<ActionButton>()) << "the buttons disappear after the player's action";
    }
}

// Shows buttons directly, without an offer. A fold drops the amount of 700 that it was given,
// `PA_BetMin` is sent with the same code 3 as `PA_Bet`, and `PA_BringIn` with the same 13 as
// `PA_BringInAllIn`.
TEST_F(PokerControls, ShowSingleActions) {
    ControlsActions& actions = *controls->playerActions;
    for (const auto& [code, sent] : {std::pair(PA_Fold, "0"),
                                     {PA_Call, "2:700"},
                                     {PA_CallAllIn, "5:700"},
                                     {PA_BetMin, "3:700"},
                                     {PA_RaiseAllIn, "7:700"},
                                     {PA_BringIn, "13:700"}}) {
        actions.showActionButton(code, true, chips(700));
        auto* const button = Screen::find<ActionButton>();
        ASSERT_TRUE(button) << code;
        press(button->text());
        EXPECT_EQ(takeEvents(), Events{sent});
    }
    // With `false`, the button is visible, but pressing it sends nothing. It therefore has to be
    // hidden explicitly afterwards.
    actions.showActionButton(PA_Check, false);
    press("CHECK");
    EXPECT_EQ(takeEvents(), Events());
    actions.hideActionButton(PA_Check);
    EXPECT_FALSE(Screen::find<ActionButton>());
}

TEST_F(PokerControls, KeepABetWithinItsLimits) {
    // The bet starts at 250, and the step is 200. Plus leads to 400, the next multiple of 200, and
    // not to 450. Minus would lead to 200, which is below the minimum, so the bet returns to 250.
    controls->updatePossibleUserActions({rangeOffer(PA_Raise, 250, 10'050, 200, 3'000)});
    takePicture("slider");
    tap(waitFor("Poker_BetSlider_PlusBtn"));
    EXPECT_EQ(bet(), 400) << "a multiple of the step";
    tap(waitFor("Poker_BetSlider_MinusBtn"));
    EXPECT_EQ(bet(), 250) << "not below the minimum bet";
    // The fixture's settings start as an empty object, so these values were filled in by the
    // controls.
    EXPECT_EQ((*config.userSettings)["post_flop_bets"], boost::json::array({1, 2, 5, 6}));

    tap(waitForText("1/2 POT"));
    // Half of the pot of 3,000. The maximum of 10,050 below is reached although it is no multiple
    // of the step.
    EXPECT_EQ(bet(), 1'500);
    tap(waitForText("MAX"));
    EXPECT_EQ(bet(), 10'050);
    // The field takes whole currency units, while the bet is in cents: 12.345 becomes 1,234,
    // without the third decimal. A lone point is no number and leaves the bet as it was, and 99999
    // is reduced to the maximum.
    type(waitFor<controls::TextInput>(), "12.345\n");
    EXPECT_EQ(bet(), 1'234);
    type(waitFor<controls::TextInput>(), ".\n");
    EXPECT_EQ(bet(), 1'234);
    type(waitFor<controls::TextInput>(), "99999\n");
    EXPECT_EQ(bet(), 10'050);
    EXPECT_TRUE(Screen::findText("100.50"));
    // Far enough to the left to end at the minimum, from which the handle is dragged next.
    swipe(waitFor<PokerBetSliderUI>(), {-300, 0});
    EXPECT_EQ(bet(), 250);
    EXPECT_TRUE(Screen::findText("2.50")) << "the field must show the same amount as the button";
    dragHandleFromItsLeftSide();
    EXPECT_GT(bet(), 250) << "half of the handle lies outside the track";
    swipe(waitFor<PokerBetSliderUI>(), {20, 0});
    EXPECT_EQ(std::fmod(bet(), 100), 0) << "a multiple of 100 cents";

    // A currency without cents.
    config.currency = "PLAY";
    (*config.userSettings)["post_flop_bets"] = {3, 0, 99, 6};
    controls->updatePossibleUserActions({rangeOffer(PA_Bet, 200, 9'000, 100, 3'500)});
    tap(waitForText("2/3 POT"));
    // Two thirds of 3,500 are about 2,333, and the bet becomes 2,300, a multiple of 100.
    EXPECT_EQ(bet(), 2'300);
    EXPECT_FALSE(Screen::findText("DISABLED"));
    // Changing the amount sends nothing; only pressing the action button does.
    EXPECT_EQ(takeEvents(), Events());
}

TEST_F(PokerControls, AnswerOncePerOfferWithFoldToAnyBet) {
    const std::vector<PlayerAction> cheap{offer(PA_Fold), offer(PA_Check)},
        expensive{offer(PA_Fold), offer(PA_Call, 100)};
    // The option is chosen only after the round has ended, so there is no offer left that it could
    // answer.
    controls->updatePossibleUserActions(expensive);
    controls->endRoundCleanUp();
    controls->sideOptions->showFoldToAnyBet(true);
    tap(waitForText("FOLD TO ANY BET"));
    EXPECT_EQ(takeEvents(), Events()) << "the offer has expired";

    controls->updatePossibleUserActions(cheap);
    // The option has already answered this offer with a check, code 1. Showing the time bank must
    // not cause a second answer.
    controls->showTimeBank(30);
    EXPECT_EQ(takeEvents(), Events{"1"});
    EXPECT_FALSE(Screen::find<ActionButton>());
    controls->updatePossibleUserActions(cheap);
    EXPECT_EQ(takeEvents(), Events()) << "the same offer again means that the server has rejected the action";
    // After the rejected answer the player decides by hand. The event of this press isn't of
    // interest and is thrown away below.
    press("CHECK");
    controls->hideAllControls();
    takeEvents();

    // Hiding the controls has ended the previous offer, so this one is answered automatically
    // again, now with a fold, code 0. The option is then used up: it is off and no longer visible.
    controls->updatePossibleUserActions(expensive);
    EXPECT_EQ(takeEvents(), Events{"0"});
    EXPECT_FALSE(config.foldToAnyBet);
    EXPECT_FALSE(Screen::findText("FOLD TO ANY BET"));

    controls->sideOptions->showFoldToAnyBet(true);
    tap(waitForText("FOLD TO ANY BET"));
    config.foldToAnyBet = false;
    // The seat is the player's own, 3 in the fixture, and `false` means that the player sits in.
    controls->handlePlayerSitInOut({3, false});
    for (size_t i = 0; const auto* const box = Screen::find<ActionCheckBox>(i); ++i)
        EXPECT_FALSE(box->isChecked()) << "a player who sits in starts without the option";
    controls->endHandCleanUp();
    EXPECT_FALSE(Screen::findText("FOLD TO ANY BET")) << "hidden between hands";
}

TEST_F(PokerControls, KeepThePlayersOptions) {
    controls->setAutoPost(true);
    // While a blind is requested, turning the option off sends only the setting. Turning it on
    // again sends the setting and also pays the requested blind of 200.
    controls->requestBlindFromPlayer({chips(200), BlindType::KILL, 0});
    tap(waitForText("AUTO POST"));
    EXPECT_EQ(takeEvents(), Events{"no autopost"}) << "turning it off posts no blind";
    tap(waitForText("AUTO POST"));
    EXPECT_EQ(takeEvents(), (Events{"autopost", "blind 2:200"}));
    controls->requestBlindFromPlayer({chips(200), BlindType::OTHER, 0});
    takePicture("newcomer");
    press("WAIT FOR");
    EXPECT_EQ(takeEvents(), Events{"in 1"});

    const ITOption call{.type = ITOption::CALL, .amount1 = chips(2'000)};
    // FOLD appears twice, the second time as the default, so its box starts with the tick.
    controls->updateOutOfTurnOptions({{.type = ITOption::FOLD}, call, {.type = ITOption::FOLD, .isDefault = true}});
    takePicture("ticks");
    tap(waitForText("CALL"));
    tap(waitForText("CALL"));
    // The first tap chooses CALL, code 6, and the second takes the tick away, which is sent as 0.
    EXPECT_EQ(takeEvents(), (Events{"tick 6", "tick 0"}));
    // The holder limits the search to the options for the next turn, so check boxes elsewhere on
    // the screen don't count.
    for (size_t i = 0; const auto* const box = Screen::find<ActionCheckBox>(i, controls->inTurnActions.get()); ++i)
        EXPECT_FALSE(box->isChecked()) << "the tick at FOLD was replaced by the one at CALL";

    tap(waitForText("SIT OUT NEXT HAND"));
    controls->handlePlayerSitInOut({3, true});
    takePicture("out");
    press("I AM BACK");
    EXPECT_EQ(takeEvents(), (Events{"out", "in 0"}));
    controls->updateTimeBank({3, 3});
    pass(6);
    // One event per second counts down from 3 to -1. Six seconds pass, which is longer than the
    // countdown, to show that it stops there.
    EXPECT_EQ(takeEvents(), (Events{"time 3", "time 2", "time 1", "time 0", "time -1"}));

    controls->updateOutOfTurnOptions({{.type = ITOption::POSTBBNEXTHAND}});
    ASSERT_TRUE(waitForText("POST BLIND"));
    // The player leaves the seat, and hiding the controls must then remove the personal options
    // too.
    config.isPlayerSeated = false;
    controls->hideAllControls();
    for (const char* option : {"SIT OUT", "I AM BACK", "AUTO POST", "POST BLIND"})
        EXPECT_FALSE(Screen::findText(option)) << option;
    controls->setAutoPost(true);
    EXPECT_FALSE(Screen::findText("AUTO POST")) << "the preferences are set again whenever another player sits in";
    config.isPlayerSeated = true;
    controls->sideOptions->showSitOut();
    // The first tap has to ask to sit out and the second to return. If the state from the old seat
    // had survived, the order would be reversed.
    for (int i = 0; i < 2; ++i) tap(waitForText("SIT OUT NEXT HAND"));
    EXPECT_EQ(takeEvents(), (Events{"out", "in 0"})) << "a player in a new seat isn't sitting out";

    controls->showSitInForRush();
    // The player first sits in and then out, so the button to return must be there at the end and
    // send a single request.
    for (const bool isOut : {false, true}) controls->handlePlayerSitInOut({3, isOut});
    press("I AM BACK");
    EXPECT_EQ(takeEvents(), Events{"in 0"}) << "the player has returned to the pool before";
}

TEST_F(PokerControls, AskNoLongerThanTheTurn) {
    // An empty sprite serves as the dialog layer, so its number of children tells whether a
    // question is open.
    const auto dialogs = show<Sprite>();
    DialogManager::getInstance().registerDialogLayer(config.dialogID, dialogs);
    controls->updatePossibleUserActions({offer(PA_Fold), offer(PA_Check)});
    // Folding when a check is free asks for confirmation first, so a dialog opens.
    press("FOLD");
    EXPECT_EQ(dialogs->childCount(), 1) << "the player could check";
    controls->hideAllControls();
    EXPECT_EQ(dialogs->childCount(), 0) << "a late YES would fold in the next turn";
}

/// A bet and the player's turn can come at the moment in which the player taps the checkbox "CHECK".
TEST_F(PokerControls, CallNoBetWithALateTapOnCheck) {
    controls->updateOutOfTurnOptions({{.type = ITOption::CHECK}, {.type = ITOption::NONE, .isDefault = true}});
    // Remembers where the check box is, because the offer below replaces it with action buttons.
    const Point place = Screen::visiblePart(*waitForText("CHECK").object).center();
    controls->updatePossibleUserActions({offer(PA_Fold), offer(PA_Call, 1'000)});
    // `tapPoint` touches whatever is at this place and, unlike `tap`, doesn't pause before a new
    // object, so the tap arrives right after the change. Converting the place to the controls'
    // coordinates and back leaves it the same.
    tapPoint(controls.get(), controls->globalToLocal(place));
    EXPECT_EQ(takeEvents(), Events());
    // After this pause the player has had time to see the new button, so the same tap now calls.
    pass(0.3);
    tapPoint(controls.get(), controls->globalToLocal(place));
    EXPECT_EQ(takeEvents(), Events{"2:1000"});

    // The check box and the button that follows it both say FOLD here, so the tap means the same
    // before and after the change.
    controls->updateOutOfTurnOptions({{.type = ITOption::FOLD}, {.type = ITOption::NONE, .isDefault = true}});
    controls->updatePossibleUserActions({offer(PA_Fold), offer(PA_Call, 1'000)});
    press("FOLD");
    EXPECT_EQ(takeEvents(), Events{"0"}) << "a late tap on FOLD must fold";
}

TEST_F(PokerControls, ShowInTurnOptions) {
    ControlsInTurnOptions& options = *controls->inTurnActions;
    options.showITBlindsButtons();
    pass(0.1);
    EXPECT_TRUE(Screen::findText("POST BLIND"));
    EXPECT_TRUE(Screen::findText("WAIT FOR"));
    options.hideITBlindsButtons();

    // The second round shows that the button starts afresh after it was hidden. It appears ticked
    // as the default, so a tap takes the tick away and sends 0. If the state of the first round
    // had remained, the second tap would set the tick and send 6.
    for (int i = 0; i < 2; ++i) {
        options.showInTurnButton({.type = ITOption::CALL, .isDefault = true, .amount1 = chips(2'000)});
        tap(waitForText("CALL"));
        options.hideInTurnButton(ITOption::CALL);
        pass(0.1);
        EXPECT_FALSE(Screen::findText("CALL"));
    }
    EXPECT_EQ(takeEvents(), (Events{"tick 0", "tick 0"}));
}

}  // namespace

}  // namespace poker
