/*
 * Checks how DialogManager shares one layer among messages, questions and callbacks that wait for
 * a free layer. Messages are requested through ShellRequests, questions directly from the manager,
 * and the answers are collected in one list. A new message replaces the previous one, whereas
 * questions stay below it and return when it is gone. Since the manager is a singleton, the
 * fixture registers a new layer under the same name for each test.
 */
#include "shell/DialogManager.h"

#include <gtest/gtest.h>

#include "tests/TestTime.h"

namespace shell {

namespace {

struct DialogManagerTest : testing::Test {
    DialogManagerTest() { DialogManager::getInstance().registerDialogLayer("TABLE", layer); }

    void show(const std::string& text, double timeout = 30) {
        ShellRequests::instance().dispatch(
            ShellRequests::SHOW_MESSAGE_DIALOG,
            {.layer = "TABLE", .text = text, .timeout = timeout, .onComplete = {&player, [this](int action) {
                                                                                    answers.push_back(action);
                                                                                }}});
    }
    // The last child is the topmost one. The cast gives null if that isn't a dialog.
    Dialog* shown() const { return dynamic_cast<Dialog*>(layer->childAt(layer->childCount() - 1)); }
    /// Of all visible dialogs.
    std::vector<std::string> texts() const {
        std::vector<std::string> texts;
        // Covered questions remain children of the layer but are invisible, so the number of
        // children alone doesn't tell what the player sees.
        for (size_t i = 0; i < layer->childCount(); ++i)
            if (const auto* const dialog = dynamic_cast<Dialog*>(layer->childAt(i)); dialog->isVisible())
                texts.push_back(dialog->message());
        return texts;
    }
    void read() {
        shown()->complete(Dialog::DLG_ACTION_YES);
        // Callbacks that wait for a clear layer run with the next step of time, even one of zero
        // length.
        time.pass(0);
    }

    TestTime time;
    EventDispatcher player;
    std::vector<int> answers;
    const std::shared_ptr<Sprite> layer = make<Sprite>();
};

}  // namespace

TEST_F(DialogManagerTest, ShowsOneDialogPerLayer) {
    show("It''s a draw");
    // The second message takes the place of the first, whose callback isn't called.
    show("You win");
    ASSERT_EQ(layer->childCount(), 1);
    EXPECT_EQ(shown()->message(), "You win");
    time.pass(29);
    EXPECT_TRUE(answers.empty());
    time.pass(1);
    // There is just one answer: the timeout of 30 seconds answers the visible message with no, and
    // the replaced one stays silent.
    EXPECT_EQ(answers, std::vector<int>{Dialog::DLG_ACTION_NO});
    EXPECT_EQ(layer->childCount(), 0);

    show("It''s a draw");
    EXPECT_EQ(shown()->message(), "It's a draw");
    shown()->complete(Dialog::DLG_ACTION_YES);
    EXPECT_EQ(answers.back(), Dialog::DLG_ACTION_YES);

    // A timeout of 0 means that the message stays until it is closed, here for 1000 seconds. The
    // text is a key that also selects the header.
    show("INTERNET_DELAY", 0);
    EXPECT_EQ(shown()->header(), "DISCONNECT");
    time.pass(1000);
    ASSERT_EQ(layer->childCount(), 1);
    ShellRequests::instance().dispatch(ShellRequests::CLEAR_DIALOG_LAYER, "TABLE");
    EXPECT_EQ(layer->childCount(), 0);
    // Clearing the layer removes the message without an answer, so the two earlier ones remain the
    // only ones.
    EXPECT_EQ(answers.size(), 2);
}

TEST_F(DialogManagerTest, ClosesADialogByItsHandle) {
    const auto ask = [&](const std::string& id) {
        return DialogManager::getInstance().showGpuQuestionDialog(
            {.layer = id, .text = "POKER_FREE_TO_CHECK", .timeout = 10, .onComplete = {&player, [this](int action) {
                                                                                           answers.push_back(action);
                                                                                       }}});
    };
    const DialogHandle question = ask("TABLE");
    EXPECT_TRUE(question.isOpen());
    // Closing by the handle gives no answer and also stops the timeout of 10 seconds, which would
    // otherwise end during the next 20.
    question.close();
    EXPECT_FALSE(question.isOpen());
    time.pass(20);
    EXPECT_TRUE(answers.empty());

    ask("A table that is gone");
    time.pass(10);
    EXPECT_EQ(answers, std::vector<int>{Dialog::DLG_ACTION_NO}) << "without a layer, the question is answered with no";

    const DialogHandle last = ask("TABLE");
    DialogManager::getInstance().clearAllLayers();
    EXPECT_FALSE(last.isOpen());
    // With isGpuGame off, nothing is opened and the handle is closed from the start.
    EXPECT_FALSE(DialogManager::getInstance().showGpuMessageDialog({.layer = "TABLE", .isGpuGame = false}).isOpen());
}

TEST_F(DialogManagerTest, CallsOnceWhenTheLayerIsClear) {
    struct Game : Owner {
        using Owner::cancelCallbacks;
        void goOn() { ++calls; }
        int calls = 0;
    } game, next;

    show("You win");
    whenClear("TABLE", &game, &Game::goOn);
    // The same owner and method are registered a second time, but the call must happen once.
    whenClear("TABLE", &game, &Game::goOn);
    whenClear("TABLE", &next, &Game::goOn);
    // Replacing the message doesn't count as a clear layer, so the callbacks go on waiting.
    show("The house closes at dawn");
    time.pass(1);
    EXPECT_EQ(game.calls, 0);
    // Cancelling needs both the owner and the method, so the callback of the other game is
    // unaffected.
    cancelWhenClear(&next, &Game::goOn);
    read();
    EXPECT_EQ(game.calls, 1);
    EXPECT_EQ(next.calls, 0);

    // If the first callback opens another dialog, the second callback waits for that one, too.
    show("You win");
    whenClear("TABLE", &game, [this] { show("One more round?"); });
    whenClear("TABLE", &next, &Game::goOn);
    read();
    EXPECT_EQ(shown()->message(), "One more round?");
    EXPECT_EQ(next.calls, 0);
    whenClear("TABLE", &game, &Game::goOn);
    game.cancelCallbacks();
    // A layer that is disposed of counts as clear. The callback of next is released by it, while
    // that of game was cancelled just before.
    layer->dispose();
    time.pass(0);
    EXPECT_EQ(next.calls, 1);
    EXPECT_EQ(game.calls, 1);

    // An unknown layer is clear already, yet the callback doesn't run inside this call but with
    // the next step of time.
    whenClear("A table that is gone", &game, &Game::goOn);
    EXPECT_EQ(game.calls, 1);
    time.pass(0);
    EXPECT_EQ(game.calls, 2);
}

TEST_F(DialogManagerTest, ShowsACoveredQuestionAgain) {
    auto& manager = DialogManager::getInstance();
    const auto ask = [&](const std::string& text, double timeout = 0) {
        return manager.showGpuBuyinDialog(
            {.layer = "TABLE", .text = text, .timeout = timeout, .onComplete = {&player, [this](int action) {
                                                                                    answers.push_back(action);
                                                                                }}});
    };
    // This question has no timeout and stays at the bottom until the end of the test, so it shows
    // whether older questions survive.
    ask("How many chips?");
    const DialogHandle other = ask("Another table?", 10);
    show("The house closes at dawn");
    show("The house is closed");
    EXPECT_EQ(texts(), std::vector<std::string>{"The house is closed"});
    // Only the newest question returns when the message is gone. The older one stays hidden below
    // it.
    read();
    EXPECT_EQ(texts(), std::vector<std::string>{"Another table?"});
    answers.clear();
    show("The house closes at dawn");
    // The question ends after its 10 seconds although it is covered, while the message has 30 and
    // stays.
    time.pass(10);
    EXPECT_EQ(answers, std::vector<int>{Dialog::DLG_ACTION_NO}) << "the timeout must also end a covered question";
    EXPECT_FALSE(other.isOpen());
    EXPECT_EQ(texts(), std::vector<std::string>{"The house closes at dawn"});

    const DialogHandle last = ask("A rebuy?");
    {
        // The guest is destroyed at the end of this block, while its question is still covered.
        // That question must be skipped when the message closes.
        EventDispatcher guest;
        manager.showGpuQuestionDialog({.layer = "TABLE", .text = "A seat?", .onComplete = {&guest, [] {}}});
        show("You win");
    }
    read();
    EXPECT_EQ(texts(), std::vector<std::string>{"A rebuy?"}) << "nobody waits for an answer to the other question";
    last.close();
    EXPECT_EQ(texts(), std::vector<std::string>{"How many chips?"});

    answers.clear();
    show("You have been logged out");
    // Removes the covered question but leaves the message, so one child remains.
    manager.closeQuestions("TABLE");
    EXPECT_EQ(texts(), std::vector<std::string>{"You have been logged out"});
    EXPECT_EQ(layer->childCount(), 1);
    ask("How many chips?");
    ask("Another table?");
    manager.clearLayer("TABLE");
    EXPECT_EQ(layer->childCount(), 0);
    // Neither closing the questions nor clearing the layer reports an answer.
    EXPECT_TRUE(answers.empty());
}

}  // namespace shell
