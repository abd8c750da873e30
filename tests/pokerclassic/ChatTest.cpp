/*
 * Drives a chat widget with typed text, taps and wheel turns, and checks the messages it sends and
 * the lines it shows. Sent messages come back as stage events, which the fixture collects in one
 * list as text plus type. Widget and fixture share one config: seating the player there affects
 * the next message, and a tap on the chat filter can be read back from it.
 */
#include <gmock/gmock.h>

#include "connection/SessionMessages.h"
#include "pokerclassic/ChatWidget.h"
#include "tests/player/SingleScreen.h"
#include "tests/pokerclassic/Drawings.h"

namespace pokerclassic {

namespace {

struct ClassicChat : SingleScreen {
    ClassicChat() {
        config.layout = std::make_shared<PokerLayout>();
        config.layout->chatEnableChatBtns = true;
        config.layout->chatDealerChat = {80, -20};
        config.layout->chatPlayerChat = {240, -20};
        stage().add<Quad>(1136, 640, 0x1F4D3A);
        chat = show<ChatWidget>(config);
        stage().on(PokerEvent::SEND_CHAT, this,
                   [this](const ChatRequest& line) { sent.push_back(line.msg + " " + std::to_string(line.type)); });
    }
    void addLines(int count, int type = GameChat::CHAT_PLAYER) {
        for (int i = 0; i < count; ++i) chat->addToChat({"line " + std::to_string(++lines), type, "Otto"});
    }
    void turnWheel(const Point& place, double delta) { chat->stage()->dispatch(Stage::WHEEL_TURNED, {place, delta}); }
    // The field is found by a player's line, so addLines must have run before this or the scroll
    // helpers are called.
    TextField& text() const { return *dynamic_cast<TextField*>(Screen::findText("Otto: ")); }
    /// The scroll position of the text.
    double scrolled() const { return config.layout->chatText.y - text().y(); }
    // The scroll position at which the last line touches the bottom of the area. It is negative
    // while the text is shorter than the area.
    double end() const { return text().height() - config.layout->chatText.height; }

    const Drawings drawings;
    PokerConfig config;
    std::shared_ptr<ChatWidget> chat;
    std::vector<std::string> sent;
    int lines = 0;
};

TEST_F(ClassicChat, SendsMessages) {
    type(waitFor<controls::TextInput>(), "good luck\n");
    config.isPlayerSeated = true;
    type(waitFor<controls::TextInput>(), "thanks");
    tap(waitForText("SEND"));
    // The second tap adds nothing to the list, as the text has already been sent.
    tap(waitForText("SEND"));
    EXPECT_THAT(sent, testing::ElementsAre("good luck 5", "thanks 0"));
}

TEST_F(ClassicChat, FollowsNewLinesUnlessScrolledBack) {
    addLines(2);
    chat->addToChat({"Shuffling", GameChat::CHAT_DEALER, ""});
    EXPECT_EQ(text().text(), "Otto: line 1\nOtto: line 2\n Shuffling");
    EXPECT_EQ(scrolled(), 0);
    addLines(20);
    EXPECT_GT(end(), 0);
    EXPECT_EQ(scrolled(), end());
    takePicture("chat");

    const double before = end();
    turnWheel({100, 550}, 60);
    // This point lies outside the chat, so just one of the two turns scrolls the text.
    turnWheel({100, 50}, 60);
    EXPECT_EQ(scrolled(), before - 60);
    addLines(1);
    EXPECT_EQ(scrolled(), before - 60);
    tap(waitForText("-"));
    EXPECT_EQ(scrolled(), before - 40);
    turnWheel({100, 550}, -1000);
    addLines(20);
    EXPECT_EQ(scrolled(), end());
    EXPECT_TRUE(text().text().starts_with("Otto: line 14\n")) << "only the last thirty lines are kept";

    tap(waitForText("PLAYER CHAT"));
    EXPECT_FALSE(config.showPlayerChat);
    addLines(1);
    addLines(1, GameChat::CHAT_DEALER);
    EXPECT_TRUE(text().text().ends_with("line 43\nOtto: line 45"));
}

}  // namespace

}  // namespace pokerclassic
