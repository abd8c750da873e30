/*
 * Drives the controls with simulated touches, keys and wheel events, frame by frame on a test
 * clock, and checks their texts, values and notifications. The fixture opens the shared display
 * again for each test, and its helpers step the clock, so the gaps between taps and the speeds of
 * swipes are known. Positions are points on a stage of 1136 by 640, where a control that isn't
 * moved sits in the top left corner. The scrolling tests add a long page and log its events into
 * one string.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include "platform/controls/PickerList.h"
#include "platform/controls/Slider.h"
#include "platform/controls/TextInput.h"
#include "platform/controls/Theme.h"
#include "platform/controls/Toggles.h"
#include "tests/TestTime.h"

namespace platform::controls {

namespace {

struct ControlsTest : testing::Test {
    static Display& openDisplay() {
        Display& display = Display::instance();
        display.open<Sprite>(1136, 640, {0, 0, 1136, 640});
        Loop::instance().pass();
        return display;
    }

    void passes(int count) {
        for (int i = 0; i < count; ++i) time.pass(1.0 / 60);
    }
    // Holds the finger down for one frame and lets another pass after the release. Two taps in a
    // row therefore begin just 2/60 s apart, close enough for a double tap.
    void tap(const Point& at) {
        display.touch(TouchPhase::BEGAN, at);
        passes(1);
        display.touch(TouchPhase::ENDED, at);
        passes(1);
    }
    /// Touches the first point and moves to the next point in each frame. The touch isn't ended.
    void drag(const std::vector<Point>& path) {
        display.touch(TouchPhase::BEGAN, path.front());
        for (size_t i = 1; i < path.size(); ++i) {
            // The frame passes before the move, so no frame follows the last move. A caller that
            // ends the touch at once releases a finger that is still moving.
            passes(1);
            display.touch(TouchPhase::MOVED, path[i]);
        }
    }
    void press(int key, int modifiers = 0) { display.press({key, modifiers}); }

    // Members are constructed in this order: first the test clock, then the display, which runs a
    // loop pass while it opens, and then the reference to the root that it has by then.
    TestTime time;
    Display& display = openDisplay();
    Sprite& root = *display.root();
};

TEST(LetterRangesTest, AllowOnlyListedLetters) {
    // "^" excludes the range behind it, so "d" and "1" remain. The escaped hyphen in the fourth
    // case and the leading one in the fifth are plain letters, so "b" is refused in both.
    const struct {
        const char *ranges, *letters, *allowed;
    } CASES[] = {{"0-9", "1a.2-", "12"},   {"0-9.", "1a.2-", "1.2"}, {"^a-c", "abcd1", "d1"},
                 {"a\\-c", "abc-", "ac-"}, {"-a", "-ab", "-a"},      {"", "abc", ""}};
    for (const auto& expected : CASES) {
        std::string taken;
        for (const char letter : std::string(expected.letters))
            if (LetterRanges(expected.ranges).allow(char32_t(letter))) taken += letter;
        EXPECT_EQ(taken, expected.allowed) << expected.ranges;
    }
}

TEST_F(ControlsTest, AcceptsTypingOnlyWithFocus) {
    const auto input = root.add<TextInput>();
    input->setSize(200, 40);
    input->setRestrict("0-9.");
    input->setMaxChars(5);
    int changes = 0;
    input->on(TextInput::CHANGE, &*input, [&] { ++changes; });
    display.type("1");
    tap({100, 20});
    EXPECT_TRUE(input->hasFocus());
    // The "a" is filtered out, and the rest arrives as one change, not as one per letter.
    display.type("12a.5");
    EXPECT_EQ(input->text(), "12.5");
    EXPECT_EQ(changes, 1);
    // The caret moves between "." and "5", so the backspace removes the dot. Typing then gives
    // "12" + "77" + "5", which just fits the limit of five letters.
    press(SDLK_LEFT);
    press(SDLK_BACKSPACE);
    display.type("77");
    EXPECT_EQ(input->text(), "12775");
    // When the player closes the on-screen keyboard, SDL stops the input, but sends no event.
    SDL_StopTextInput();
    tap({100, 20});
    EXPECT_TRUE(SDL_IsTextInputActive()) << "a tap must open the keyboard again";
    tap({500, 500});
    EXPECT_FALSE(input->hasFocus());
    display.type("3");
    EXPECT_EQ(input->text(), "12775");
}

TEST_F(ControlsTest, EditsMultibyteLettersAndSelections) {
    const auto input = root.add<TextInput>();
    input->setSize(200, 40);
    input->setFocus();
    display.type("Grüße");
    // "ß" takes two bytes in UTF-8, so the second backspace must remove a whole letter and not a
    // byte.
    press(SDLK_BACKSPACE);
    press(SDLK_BACKSPACE);
    EXPECT_EQ(input->text(), "Grü");
    press(SDLK_HOME, KMOD_SHIFT);
    display.type("Ä");
    EXPECT_EQ(input->text(), "Ä");

    input->setText("secret");
    input->setDisplayAsPassword(true);
    SDL_SetClipboardText("before");
    press(SDLK_a, KMOD_CTRL);
    // Cutting must not copy a password, or the paste below would bring back "secret" instead of
    // "before". Everything is selected again first, so the result doesn't depend on whether the
    // cut removes the text.
    press(SDLK_x, KMOD_CTRL);
    press(SDLK_a, KMOD_CTRL);
    press(SDLK_v, KMOD_CTRL);
    EXPECT_EQ(input->text(), "before");

    root.setVisible(false);
    passes(1);
    EXPECT_FALSE(input->hasFocus()) << "an invisible field loses the focus";
}

TEST_F(ControlsTest, MovesBetweenFieldsWithTheTabKey) {
    std::shared_ptr<TextInput> fields[4];
    for (int i = 0; i < 4; ++i) {
        fields[i] = root.add<TextInput>();
        fields[i]->setSize(200, 40);
        fields[i]->moveTo(0, 50 * i);
    }
    fields[1]->setEnabled(false);
    fields[3]->setVisible(false);
    fields[2]->setText("old");
    fields[0]->setFocus();
    display.type("me@example.com");
    // Both events wait in SDL's queue and are handled in one pass. Tab skips the disabled field,
    // and the "n" must already reach the third one, where it replaces the selected "old".
    SDL_Event tab{SDL_KEYDOWN}, letter{SDL_TEXTINPUT};
    tab.key.keysym.sym = SDLK_TAB;
    letter.text.text[0] = 'n';
    for (SDL_Event* const event : {&tab, &letter}) SDL_PushEvent(event);
    passes(1);
    display.type("ew");
    EXPECT_EQ(fields[0]->text() + " " + fields[2]->text(), "me@example.com new");
    press(SDLK_TAB, KMOD_SHIFT);
    EXPECT_TRUE(fields[0]->hasFocus());
    press(SDLK_TAB);
    press(SDLK_TAB);
    display.type(" ");
    EXPECT_EQ(fields[2]->text(), "new") << "a space for the next button must not replace the text";
}

TEST_F(ControlsTest, ScrollsToTheStartWithoutFocus) {
    const auto input = root.add<TextInput>();
    input->setSize(100, 40);
    const DisplayObject* const letters = input->editor().childAt(0);
    input->setFocus();
    display.type("a.long.address@example.com");
    passes(1);
    EXPECT_LT(letters->x(), 0);
    input->clearFocus();
    passes(1);
    EXPECT_EQ(letters->x(), 0);
}

TEST_F(ControlsTest, MovesTheCaretByOneLine) {
    const auto input = root.add<TextInput>();
    input->editor().change([](auto& settings) { settings.multiline = true; });
    input->setSize(200, 40);
    input->setFocus();
    display.type("one\none\none\none");
    passes(1);
    press(SDLK_UP);
    display.type("!");
    EXPECT_EQ(input->text(), "one\none\none!\none");
}

TEST_F(ControlsTest, SelectsTextByDragging) {
    const auto input = root.add<TextInput>();
    input->setSize(300, 40);
    input->setText("raise to 500");
    tap({290, 20});
    display.type("0");
    EXPECT_EQ(input->text(), "raise to 5000");
    // Ten points are too few for a selection, so the "s" joins the 13 letters and replaces none.
    drag({{40, 20}, {50, 20}});
    display.touch(TouchPhase::ENDED, {50, 20});
    display.type("s");
    EXPECT_EQ(input->text().size(), 14) << "a finger that moves a little selects no text";
    // The finger leaves the field on the left and is still down when "5" is typed. The selection
    // must reach the start of the text.
    drag({{290, 20}, {150, 20}, {-50, 20}});
    display.type("5");
    EXPECT_EQ(input->text(), "5");
}

TEST_F(ControlsTest, SelectsAWordOrPasswordByADoubleTap) {
    const auto input = root.add<TextInput>();
    input->setSize(300, 40);
    input->setText("one two three");
    const double middle = input->editor().x() + 40;
    for (int i = 0; i < 2; ++i) tap({middle, 20});
    display.type("2");
    EXPECT_EQ(input->text(), "one 2 three");
    time.pass(1);
    tap({middle, 20});
    // This touch follows the tap as quickly as a double tap would, but it moves. It selects from
    // the middle to the start, so "three" must survive.
    drag({{middle, 20}, {middle - 20, 20}, {0, 20}});
    display.touch(TouchPhase::ENDED, {0, 20});
    display.type("1 ");
    EXPECT_TRUE(input->text().ends_with("three")) << "a drag right after a tap selects only its own part";
    input->setDisplayAsPassword(true);
    time.pass(1);
    for (int i = 0; i < 2; ++i) tap({middle, 20});
    display.type("new");
    EXPECT_EQ(input->text(), "new");
}

struct ScrollTest : ControlsTest {
    ScrollTest() {
        scroller->setSize(200, 300);
        row->setSize(200, 1000);
        row->on(Button::TRIGGERED, &*row, [this] { received += "tap "; });
        scroller->on(ScrollContainer::SCROLL_START, &*row, [this] { received += "start "; });
        scroller->on(ScrollContainer::SCROLL_END, &*row, [this] { received += "end "; });
        passes(1);
    }
    // Swipes up at a steady speed in points per second and releases without a rest. At 600 the
    // finger moves 10 points in each of three frames.
    void fling(double speed) {
        drag({{100, 250}, {100, 250 - speed / 60}, {100, 250 - speed / 30}, {100, 250 - speed / 20}});
        display.touch(TouchPhase::ENDED, {100, 250 - speed / 20});
    }

    // The row is created inside the scroller's page, so the scroller must be declared first.
    const std::shared_ptr<ScrollContainer> scroller = root.add<ScrollContainer>();
    const std::shared_ptr<Button> row = scroller->page().add<Button>("row");
    std::string received;
};

TEST_F(ScrollTest, GlidesAndStopsAtATouch) {
    EXPECT_EQ(scroller->maxScrollPosition(), 700);
    tap({100, 100});
    EXPECT_EQ(received, "tap ");

    drag({{100, 250}, {100, 245}, {100, 230}, {100, 150}});
    EXPECT_EQ(scroller->scrollPosition(), 100 - 12) << "the distance needed to detect the swipe is not scrolled";
    time.pass(0.2);
    display.touch(TouchPhase::ENDED, {100, 150});
    passes(1);
    EXPECT_EQ(scroller->scrollPosition(), 88) << "no inertia after the finger has rested";
    EXPECT_EQ(received, "tap start end ");

    fling(600);
    const double releasedAt = scroller->scrollPosition();
    passes(15);
    const double stoppedAt = scroller->scrollPosition();
    // The speed decays as exp(-2t). After 15 frames, or 0.25 s, the page has moved 600 / 2 * (1 -
    // exp(-0.5)), about 118 points.
    EXPECT_NEAR(stoppedAt - releasedAt, 600 * (1 - std::exp(-0.5)) / 2, 12);
    tap({100, 100});
    passes(30);
    EXPECT_EQ(scroller->scrollPosition(), stoppedAt);
    EXPECT_EQ(received, "tap start end start end ") << "the touch that stops the scrolling triggers nothing";
}

TEST_F(ScrollTest, FollowsTheMouseWheel) {
    const auto turn = [this](int x, float notches) {
        SDL_Event event{SDL_MOUSEWHEEL};
        event.wheel.preciseY = notches;
        event.wheel.mouseX = x;
        SDL_PushEvent(&event);
        passes(1);
        return scroller->scrollPosition();
    };
    // One notch scrolls 60 points, and a negative turn moves down the page. Half a notch back from
    // 120 gives 90.
    EXPECT_EQ(turn(100, -2), 120);
    EXPECT_EQ(turn(300, -1), 120) << "the mouse is outside";
    EXPECT_EQ(turn(100, 0.5), 90);
}

TEST_F(ScrollTest, HandlesASwipeThatArrivesInOneFrame) {
    const auto swipe = [this](double distance) {
        // The clock moves on before the swipe but not during it. Press, move and release have no
        // time between them, so a speed worked out from their distance alone would divide by zero.
        time.advance(1);
        display.touch(TouchPhase::BEGAN, {100, 250});
        display.touch(TouchPhase::MOVED, {100, 250 - distance});
        display.touch(TouchPhase::ENDED, {100, 250 - distance});
        passes(1);
    };
    swipe(80);
    passes(240);
    EXPECT_NEAR(scroller->scrollPosition(), 470, 20);
    swipe(200);
    EXPECT_NEAR(scroller->scrollPosition(), 700, 20) << "the page must not fly beyond its end";
}

TEST_F(ScrollTest, SpringsBackAtItsEnds) {
    scroller->setScrollPosition(5000);
    EXPECT_EQ(scroller->scrollPosition(), 700);
    // The finger moves 200 points, but the page follows by less than half of that beyond its end
    // at 700.
    drag({{100, 250}, {100, 200}, {100, 50}});
    const double pulled = scroller->scrollPosition();
    EXPECT_GT(pulled, 760);
    EXPECT_LT(pulled, 800);
    display.touch(TouchPhase::ENDED, {100, 50});
    // The page may move on a little after the release, so its farthest point is tracked. On the
    // way back it must not drop below 700, even for one frame.
    double farthest = pulled;
    for (int frame = 0; frame < 60; ++frame) {
        passes(1);
        farthest = std::max(farthest, scroller->scrollPosition());
        EXPECT_GE(scroller->scrollPosition(), 700);
    }
    EXPECT_EQ(scroller->scrollPosition(), 700);
    EXPECT_LT(farthest, 900);

    scroller->setElastic(false);
    fling(3000);
    passes(60);
    EXPECT_EQ(scroller->scrollPosition(), 700);
    EXPECT_FALSE(scroller->isScrolling());
}

TEST_F(ScrollTest, LeavesHorizontalSwipesToItsChildren) {
    const auto slider = scroller->page().add<Slider>();
    slider->setSkins(make<Quad>(200, 20), make<Quad>(20, 20));
    slider->setY(100);
    const auto input = scroller->page().add<TextInput>();
    input->setSize(200, 40);
    input->setY(200);
    passes(1);

    // The touch starts with 50 points across and 5 down, so the slider takes it and keeps it when
    // the finger turns downwards. The 20 wide thumb can travel 180 points on its track, and the
    // finger moves 140.
    drag({{10, 110}, {60, 115}, {150, 180}});
    EXPECT_EQ(scroller->scrollPosition(), 0);
    EXPECT_NEAR(slider->value(), 140 / 180.0, 0.01);
    display.touch(TouchPhase::ENDED, {150, 180});

    drag({{50, 220}, {50, 150}});
    display.touch(TouchPhase::ENDED, {50, 150});
    EXPECT_GT(scroller->scrollPosition(), 0);
    EXPECT_FALSE(input->hasFocus());
}

TEST_F(ControlsTest, KeepsATapWhenTheSkinChanges) {
    const auto button = root.add<Button>("SEND");
    // The first and third skins are different objects. If the press swaps them, the object that
    // was touched is gone, and the release must still count for the button.
    button->setSkins({make<Quad>(1, 1), nullptr, make<Quad>(1, 1)});
    button->setSize(100, 40);
    int triggered = 0;
    button->on(Button::TRIGGERED, &*button, [&] { ++triggered; });
    display.touch(TouchPhase::BEGAN, {50, 20});
    Loop::instance().pass();
    display.touch(TouchPhase::ENDED, {50, 20});
    EXPECT_EQ(triggered, 1);
}

TEST_F(ControlsTest, SelectsFromAPickerList) {
    const auto picker = root.add<PickerList>();
    picker->setSize(200, 40);
    picker->setItems({{"one", 1}, {"two", 2}, {"three", 3}});
    EXPECT_EQ(picker->selectedIndex(), 0);
    int changes = 0;
    picker->on(PickerList::CHANGE, &*picker, [&] { ++changes; });
    tap({100, 20});
    tap({568, 320});
    EXPECT_EQ(picker->label(), "two");
    EXPECT_EQ(changes, 1);
    tap({100, 20});
    // This point is also inside the picker. The tap must close the list without choosing an item
    // and without opening it again.
    tap({5, 5});
    EXPECT_EQ(picker->selectedIndex(), 1);
    EXPECT_EQ(display.stage()->childCount(), 1u) << "a tap outside the list closes it";
}

TEST_F(ControlsTest, IgnoresASecondTapOnANewControl) {
    const auto picker = root.add<PickerList>();
    picker->setSize(200, 40);
    picker->setItems({{"one", 1}, {"two", 2}});
    // Both taps hit the same point within four frames, and the wait of one second keeps the pairs
    // apart. What the first tap brings under the finger must ignore the second.
    const auto tapTwice = [this] {
        time.pass(1);
        tap({100, 20});
        tap({100, 20});
    };
    tapTwice();
    EXPECT_EQ(display.stage()->childCount(), 2u) << "the list stays open";
    tapTwice();
    EXPECT_EQ(display.stage()->childCount(), 1u) << "the second tap doesn't open it again";

    const auto slider = root.add<Slider>();
    slider->setSkins(make<Quad>(200, 40), make<Quad>(20, 40));
    const auto cover = root.add<Button>("OK");
    cover->setSize(200, 40);
    // The button hides itself and uncovers the slider, so the quick second tap falls on the
    // slider. A second later the slider does react: (100 - 10) / 180 = 0.5.
    cover->on(Button::TRIGGERED, &*cover, [&] { cover->setVisible(false); });
    tapTwice();
    EXPECT_EQ(slider->value(), 0);
    tapTwice();
    EXPECT_EQ(slider->value(), 0.5);
}

TEST_F(ControlsTest, SelectsOneRadioButtonPerGroup) {
    const auto group = make<ToggleGroup>();
    std::vector<std::shared_ptr<Radio>> radios;
    for (int i = 0; i < 3; ++i) {
        radios.push_back(root.add<Radio>("choice"));
        radios.back()->setGroup(group);
        radios.back()->setY(100 * i);
        radios.back()->setSize(100, 30);
    }
    EXPECT_EQ(group->selectedIndex(), 0);
    tap({20, 110});
    tap({20, 210});
    EXPECT_EQ(group->selectedIndex(), 2);
    EXPECT_FALSE(radios[1]->isSelected());
}

TEST_F(ControlsTest, AppliesTheThemeByStyleName) {
    Theme::current().style<Slider>("",
                                   [](Slider& slider) { slider.setSkins(make<Quad>(200, 10), make<Quad>(20, 20)); });
    Theme::current().style<Slider>("wide", [](Slider& slider) { slider.setWidth(420); });
    const auto slider = root.add<Slider>();
    const auto wide = make<Slider>();
    // One slider gets its style name before it joins the stage and the other afterwards. Both ways
    // must lead to a width of 420.
    wide->addStyleName("wide");
    root.addChild(wide);
    EXPECT_EQ(slider->width(), 200);
    EXPECT_EQ(wide->width(), 420);
    slider->addStyleName("wide");
    EXPECT_EQ(slider->width(), 420) << "a style name added later also applies";
    slider->removeFromParent(true);
    wide->setRange(0, 100, 5);
    tap({210, 5});
    EXPECT_EQ(wide->value(), 50);
    tap({5000, 5});
    // With a thumb 20 wide this would be (415 - 10) / 400, more than the whole range, so the value
    // is held at 100.
    tap({415, 5});
    EXPECT_EQ(wide->value(), 100);
}

}  // namespace

}  // namespace platform::controls
