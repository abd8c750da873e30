/*
 * Opens dialogs through DialogManager in the running app, answers them with taps and typed keys,
 * and compares what their callbacks receive. The buy-in, rebuy and tournament callbacks end in
 * `recordAnswer`, which writes its arguments into `answer`; `answerTo` resets that field, taps a
 * button and reads it back. A callback must therefore have run by the time `tap` returns, and
 * "none" means that the dialog gave no answer. Buy-in and rebuy amounts are in hundredths, so 5000
 * is shown as 50.
 */
#include <SDL_keycode.h>

#include "platform/controls/Slider.h"
#include "platform/controls/TextInput.h"
#include "platform/display/TextField.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

/// Standard dialogs in front of the login screen, answered by taps.
struct Dialogs : RunningApp {
    Dialogs() {
        start();
        EXPECT_TRUE(waitForText("PLAY AS GUEST"));
    }

    /// Stores the arguments of `onComplete` as text, such as "2 P10000 1": the action, the amount and a third argument.
    template <class Extra = const char*>
    void recordAnswer(int action, const ChipType& amount, const Extra& extra = "") {
        // Without a third argument the text still ends in a space, as in "2 P10000 ", and a bool
        // is written as 0 or 1.
        std::ostringstream text;
        text << action << " " << amount.serverString() << " " << extra;
        answer = text.str();
    }
    std::string answerTo(std::string_view button) {
        // Reset first, so that the answer to an earlier dialog can't pass for a new one.
        answer = "none";
        tap(waitForText(button));
        return answer;
    }

    void showBuyinDialog(const char* currency, double min, double max, double initial, bool hasSlider) {
        DialogManager::getInstance().showGpuBuyinDialog(
            {.min = {min, currency},
             .max = {max, currency},
             .initial = {initial, currency},
             .text = "How many chips would you like to bring to the table?",
             .title = "TAKE A SEAT",
             .onComplete = {this, [this](int action, const ChipType& amount) { recordAnswer(action, amount); }},
             .hasSlider = hasSlider});
        EXPECT_TRUE(waitForText("TAKE A SEAT"));
        takePicture(hasSlider ? "buyin-slider" : "buyin");
    }

    std::string answer;
};

TEST_F(Dialogs, LimitTheBuyin) {
    showBuyinDialog("PLAY", 2000, 10000, 5000, false);
    // Left untouched, the dialog without a slider answers with the maximum of 10000, not with the
    // initial 5000.
    EXPECT_EQ(answerTo("BUY-IN"), "2 P10000 ");

    showBuyinDialog("PLAY", 2000, 10000, 5000, false);
    // Typing is enough to choose the other amount: 30 becomes 3000, which lies between 2000 and
    // 10000.
    type(waitFor<controls::TextInput>(2), "30");
    EXPECT_EQ(answerTo("BUY-IN"), "2 P3000 ");

    // In floating-point arithmetic, 19.99 * 100 is slightly less than 1999.
    showBuyinDialog("USD", 1999, 10000, 5000, false);
    tap(waitForText("Other Amount:"));
    // The field drops the third decimal and keeps 19.99, exactly the minimum. Cutting off the
    // fraction of 19.99 * 100 would give 1998, below the minimum, so the conversion has to round.
    type(waitForText("50.00"), "19.998");
    ASSERT_TRUE(waitForText("19.99"));
    DialogManager::getInstance().showGpuMessageDialog({.text = "The house closes at dawn."});
    pass(0.5);
    // The key goes to the display, not to a certain field. If the covered field still had the
    // focus, it would shrink to 19.9.
    Display::instance().press({SDLK_BACKSPACE});
    tap(waitForText("OK"));
    ASSERT_TRUE(waitForText("19.99")) << "a covered field must not have the focus";
    EXPECT_EQ(answerTo("BUY-IN"), "2 R1999 ");

    showBuyinDialog("PLAY", 2000, 10000, 5000, true);
    // The double tap selects the whole text, so 101 replaces the 50 instead of being added to it.
    tapTwice(waitForText("50"));
    Display::instance().type("101");
    EXPECT_EQ(controls::TextEditor::focusedEditor()->text(), "101") << "the second tap must not end the selection";
    // 101 stands for 10100, above the maximum of 10000, so the first tap gives no answer. The
    // amount falls back to the initial 50, which the second tap submits as 5000.
    EXPECT_EQ(answerTo("BUY-IN"), "none");
    EXPECT_EQ(answerTo("BUY-IN"), "2 P5000 ");

    showBuyinDialog("PLAY", 2000, 10000, 5000, true);
    tap(waitForText("Max"));
    ASSERT_TRUE(waitForText("100"));
    EXPECT_EQ(answerTo("BUY-IN"), "2 P10000 ");

    // 0.57 + 1 is slightly less than 1.57, too.
    showBuyinDialog("USD", 57, 1057, 557, true);
    // The tap puts the slider one dollar above the minimum: 57 + 100 = 157 cents. Cutting off the
    // fraction would give 156.
    tapPoint(waitFor<controls::Slider>(), {33, 16});
    EXPECT_EQ(answerTo("BUY-IN"), "2 R157 ");
}

TEST_F(Dialogs, OfferRebuysAndAddOns) {
    // With `addonChips` at 0 the dialog offers rebuys, and with 5000 the add-on. The callback's
    // last argument tells which it was, so the recorded text ends in 0 or 1.
    const auto ask = [&](double addonChips) {
        DialogManager::getInstance().showGpuRebuyAddonDialog(
            {.options = {{{100000, "PLAY"}, "1,500"}, {{200000, "PLAY"}, "3,000", false}, {{300000, "PLAY"}, "5,000"}},
             .rebuysLeft = 2,
             .addonChips = addonChips,
             .onComplete = {this, [this](int action, const ChipType& price, bool isAddon) {
                                recordAnswer(action, price, isAddon);
                            }}});
    };
    ask(0);
    ASSERT_TRUE(waitForText("Rebuys Left: 2"));
    takePicture("rebuy");
    tap(waitForText("5,000 Chips for 3,000 PLAY"));
    EXPECT_EQ(answerTo("REBUY"), "2 P300000 0");
    ask(5000);
    // The add-on is offered at the price of the first option, 100000, shown as 1,000.
    ASSERT_TRUE(waitForText("5000 Chips for 1,000 PLAY"));
    // Declining calls back too, with action 3 and a zero amount.
    EXPECT_EQ(answerTo("NO"), "3 X0 1");
}

TEST_F(Dialogs, RegisterForATournamentWithATicket) {
    const auto ask = [&](bool hasTicket) {
        const auto tournament = std::make_shared<GameVO>(boost::json::parse(R"({
            "tournamentName": "Friday Night Special", "gameLimit": "No Limit", "gameName": "Hold'em",
            "buyin": "1,000 + 100", "value": {"is_restricted": true, "buyin_details": [
                {"buyin_chip_type": "PLAY", "buyin_amount": 1000, "buyin_fee": 100},
                {"buyin_chip_type": "USD", "buyin_amount": 50}]}})")
                                                             .as_object());
        DialogManager::getInstance().showGpuTourneyBuyinDialog(
            {.tournament = tournament,
             .balances = {{"PLAY", {{"availableBalance", 600}, {"restrictedBalance", 499}}},
                          {"USD", {{"availableBalance", 20}, {"restrictedBalance", 100}}}},
             .hasTicket = hasTicket,
             .onComplete = {this,
                            [this](int action, const ChipType& price, const std::string& password, bool isTicket) {
                                recordAnswer(action, price, password + (isTicket ? " with a ticket" : ""));
                            }}});
    };
    ask(false);
    // 600 available and 499 restricted chips make 1099, one short of the 1000 + 100 needed. The
    // balance is therefore red, and the button gives no answer.
    const FoundObject balance = waitForText("Available Balance: 1,099 PLAY");
    ASSERT_TRUE(balance);
    EXPECT_EQ(dynamic_cast<TextField&>(*balance.object).color(), 0xFF0000);
    EXPECT_EQ(answerTo("REGISTER"), "none");

    ask(true);
    tap(waitForText("Use Tournament Ticket"));
    takePicture("registration");
    type(waitFor<controls::TextInput>(2), "Kessa");
    // The update makes the PLAY price affordable, with 5000 against 1100, while 20 USD are less
    // than the 50 asked. The answer must still be 50 USD, written as R5000, with the ticket.
    UserInfo::getInstance().updateCustomerBalance(
        {{"PLAY", {{"availableBalance", 5000}}}, {"USD", {{"availableBalance", 20}}}});
    EXPECT_EQ(answerTo("REGISTER"), "2 R5000 Kessa with a ticket") << "buying chips must not change the choice";
}

}  // namespace

}  // namespace app
