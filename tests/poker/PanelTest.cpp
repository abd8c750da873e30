/*
 * Shows the chat, notes, options and hands panels of the poker client on a test screen and works
 * them like a user. A test builds a widget from the shared config, feeds it by direct calls and
 * then taps, swipes or types. It checks the texts and pictures on the screen or the events that
 * arrive at the stage. For the hand details, a handler on the stage also plays the part of the
 * server and answers the request.
 */
#include <gmock/gmock.h>

#include "poker/ChatWidget.h"
#include "poker/NotesWidget.h"
#include "poker/OptionsWidget.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/WidgetManager.h"
#include "tests/player/SingleScreen.h"

namespace poker {

namespace {

struct PokerPanel : SingleScreen {
    PokerPanel() {
        loadPackaged("games/poker/textures");
        config.layout = std::make_shared<TovraVozudiPokerLayout>();
        config.fontsGpu = std::make_shared<TovraVozudiPokerFontManager>();
    }
    PokerConfig config;
};

TEST_F(PokerPanel, KeepsTheChatPositionWhileScrolledBack) {
    const auto chat = show<ChatWidget>(config);
    int lineCount = 0;
    const auto addLines = [&](int count) {
        while (count-- > 0) chat->addToChat({"line " + std::to_string(++lineCount), 0, "Otto"});
        pass(0.1);
    };
    addLines(40);
    swipe(waitForText("line 40"), {0, 60});
    pass(3);
    const std::vector<std::string> seen = Screen::texts();
    // Proves that the swipe moved the newest line out of view. Otherwise the comparison below
    // wouldn't test a chat that is scrolled back.
    EXPECT_THAT(seen, testing::Not(testing::Contains("Otto: line 40")));
    addLines(5);
    EXPECT_EQ(Screen::texts(), seen);
}

TEST_F(PokerPanel, StartsANewNoteInTheLastColour) {
    const auto notes = show<NotesWidget>(config);
    PlayerNote sent;
    stage().on(PokerEvent::SEND_UPDATE_PLAYER_NOTE, this, [&](const PlayerNote& note) { sent = note; });
    notes->setPlayerNames({"Otto", "Zaza"});
    notes->showPlayerNotes("Otto");
    tap(waitFor("Poker_PlayerNote_ColorPicker_0001"));
    tap(waitFor("Poker_PlayerNote_ColorPicker_0002"));
    // Picking a colour sends the note at once, without a tap on SAVE.
    EXPECT_EQ(sent.colorValue, 0xFF0000);

    notes->showPlayerNotes("Zaza");
    EXPECT_FALSE(notes->getPlayerNote("Zaza")) << "a new note is only stored when it is saved";
    type(waitFor<controls::TextInput>(), "bluffs");
    tap(waitForText("SAVE"));
    EXPECT_EQ(sent.targetPlayerName + " " + sent.textValue, "Zaza bluffs");
    // No colour was tapped for Zaza, so this one comes from Otto's note.
    EXPECT_EQ(sent.colorValue, 0xFF0000);
}

TEST_F(PokerPanel, ShowsTheColoursOfNotes) {
    const auto notes = show<NotesWidget>(config);
    notes->setPlayerNames({"Otto", "Zaza"});
    // The server sends the notes after the player names.
    notes->updatePlayerNotes({{"Zaza", 0xFF0000, "bluffs"}});
    tap(waitFor<NotesListItem>());
    EXPECT_TRUE(waitFor("Poker_PlayerNote_ColorPicker_0002"));
}

TEST_F(PokerPanel, SendsTheVisibleStateOfAnOption) {
    const auto options = show<OptionsWidget>(config);
    std::vector<bool> sent;
    stage().on(PokerEvent::SEND_AUTOMUCK, this, [&](bool isOn) { sent.push_back(isOn); });
    options->showAutoMuck(true, false);
    // The setting was turned on by another control in the meantime.
    config.autoMuck = true;
    // The tap turns the visible box on. Negating config.autoMuck, which is already true, would
    // send false instead.
    tap(waitFor("Poker_CheckBox_001"));
    EXPECT_EQ(sent, std::vector{true});
}

TEST_F(PokerPanel, CompletesTheDetailsOfAFastFoldHand) {
    config.isRushPoker = true;
    config.gameType = PokerConstants::GAME_HOLDEM;
    config.currentHandID = "7-1";
    const auto hands = show<WidgetManager>(config)->handsWidget;
    std::string line = "Zaza folds.";
    // Reads the text at the time of the call, so a new value of line changes the next answer.
    const auto reply = [&] {
        hands->receiveHandHistory({{"history", boost::json::array{{{"hand", "7-1"}, {"trx", line}}}}});
    };
    stage().on(PokerEvent::REQUEST_HAND_HISTORY, this, reply);
    hands->updateHandHoleCards({0, 5});
    hands->shiftHandHistory();
    tap(waitForText("HANDS"));
    tap(waitForText("DETAILS"));
    EXPECT_TRUE(waitForText("Zaza folds."));
    line = "Otto wins 200.";
    tap(waitForText("DETAILS"));
    EXPECT_TRUE(waitForText("Otto wins 200."));

    pass(1);
    tap(waitFor("Poker_HUD_CloseBtn"));
    pass(1);
    reply();
    pass(1);
    EXPECT_FALSE(Screen::findText("Otto wins 200.")) << "a late reply must not open the details again";
}

}  // namespace

}  // namespace poker
