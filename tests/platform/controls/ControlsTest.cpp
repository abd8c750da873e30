#include <SDL.h>
#include <gtest/gtest.h>

#include "platform/controls/PickerList.h"
#include "platform/controls/Slider.h"
#include "platform/controls/Theme.h"
#include "platform/controls/Toggles.h"

namespace platform::controls {

namespace {

/// Time goes on by a frame with each pass.
struct FrameClock : Clock {
    Duration now() const override { return time += Duration(16'667); }
    mutable Duration time{0};
};

struct ControlsTest : testing::Test {
    static Display& openDisplay() {
        Loop::instance().setClock(std::make_shared<FrameClock>());
        Display& display = Display::instance();
        display.open<Sprite>(1136, 640, {0, 0, 1136, 640});
        Loop::instance().pass();
        return display;
    }

    void passes(int count) {
        for (int i = 0; i < count; ++i) Loop::instance().pass();
    }
    void tap(const Point& at) {
        display.touch(TouchPhase::BEGAN, at);
        display.touch(TouchPhase::ENDED, at);
        passes(1);
    }
    void press(int key, int modifiers = 0) { display.press({key, modifiers, false}); }

    Display& display = openDisplay();
    Sprite& root = *display.root();
};

TEST(LetterRangesTest, AllowWhatTheyList) {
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

TEST_F(ControlsTest, TakesTypingOnlyWhileItHasTheFocus) {
    const auto input = root.add<TextInput>();
    input->setSize(200, 40);
    input->setRestrict("0-9.");
    input->setMaxChars(5);
    int changes = 0;
    input->on(TextInput::CHANGE, &*input, [&] { ++changes; });
    display.type("1");
    tap({100, 20});
    EXPECT_TRUE(input->hasFocus());
    display.type("12a.5");
    EXPECT_EQ(input->text(), "12.5");
    EXPECT_EQ(changes, 1);
    press(SDLK_LEFT);
    press(SDLK_BACKSPACE);
    display.type("77");
    EXPECT_EQ(input->text(), "12775");
    tap({500, 500});
    EXPECT_FALSE(input->hasFocus());
    display.type("3");
    EXPECT_EQ(input->text(), "12775");
}

TEST_F(ControlsTest, EditsLettersOfAnyLengthAndSelections) {
    const auto input = root.add<TextInput>();
    input->setSize(200, 40);
    input->setFocus();
    display.type("Grüße");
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
    press(SDLK_x, KMOD_CTRL);
    press(SDLK_a, KMOD_CTRL);
    press(SDLK_v, KMOD_CTRL);
    EXPECT_EQ(input->text(), "before");

    root.setVisible(false);
    passes(1);
    EXPECT_FALSE(input->hasFocus()) << "nobody types into what can't be seen";
}

TEST_F(ControlsTest, ScrollsWithTheFingerAndGlidesOn) {
    const auto scroller = root.add<ScrollContainer>();
    scroller->setSize(200, 300);
    const auto row = scroller->page().add<Button>("row");
    row->setSize(200, 1000);
    int taps = 0, starts = 0, ends = 0;
    row->on(Button::TRIGGERED, &*row, [&] { ++taps; });
    scroller->on(ScrollContainer::SCROLL_START, &*row, [&] { ++starts; });
    scroller->on(ScrollContainer::SCROLL_END, &*row, [&] { ++ends; });
    passes(1);
    EXPECT_EQ(scroller->maxScrollPosition(), 700);

    tap({100, 100});
    EXPECT_EQ(taps, 1);
    display.touch(TouchPhase::BEGAN, {100, 250});
    for (int y = 240; y >= 150; y -= 10) {
        display.touch(TouchPhase::MOVED, {100, double(y)});
        passes(1);
    }
    EXPECT_EQ(scroller->scrollPosition(), 100);
    display.touch(TouchPhase::ENDED, {100, 150});
    passes(120);
    EXPECT_EQ(taps, 1) << "a finger that scrolls presses nothing";
    EXPECT_GT(scroller->scrollPosition(), 130);
    EXPECT_EQ(std::pair(starts, ends), std::pair(1, 1));

    scroller->setScrollPosition(5000);
    EXPECT_EQ(scroller->scrollPosition(), 700);
    display.touch(TouchPhase::BEGAN, {100, 250});
    display.touch(TouchPhase::MOVED, {100, 150});
    EXPECT_EQ(scroller->scrollPosition(), 750) << "half as far beyond the end";
    display.touch(TouchPhase::ENDED, {100, 150});
    passes(120);
    EXPECT_EQ(scroller->scrollPosition(), 700);
}

TEST_F(ControlsTest, PicksFromAList) {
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
    tap({5, 5});
    EXPECT_EQ(picker->selectedIndex(), 1);
    EXPECT_EQ(display.stage()->childCount(), 1u) << "a tap beside the list closes it";
}

TEST_F(ControlsTest, OneRadioButtonOfAGroupIsOn) {
    const auto group = make<ToggleGroup>();
    std::vector<std::shared_ptr<Radio>> radios;
    for (int i = 0; i < 3; ++i) {
        radios.push_back(root.add<Radio>("choice"));
        radios.back()->setGroup(group);
        radios.back()->setY(100 * i);
        radios.back()->setSize(100, 30);
    }
    EXPECT_EQ(group->selectedIndex(), -1);
    tap({20, 110});
    tap({20, 210});
    EXPECT_EQ(group->selectedIndex(), 2);
    EXPECT_FALSE(radios[1]->isSelected());
}

TEST_F(ControlsTest, AThemeDressesByStyleName) {
    Theme::current().style<Slider>("",
                                   [](Slider& slider) { slider.setSkins(make<Quad>(200, 10), make<Quad>(20, 20)); });
    Theme::current().style<Slider>("wide", [](Slider& slider) { slider.setWidth(420); });
    const auto slider = root.add<Slider>();
    const auto wide = make<Slider>();
    wide->addStyleName("wide");
    root.addChild(wide);
    EXPECT_EQ(slider->width(), 200);
    EXPECT_EQ(wide->width(), 420);
    wide->setRange(0, 100, 5);
    tap({210, 5});
    EXPECT_EQ(wide->value(), 50);
    tap({5000, 5});
    tap({415, 5});
    EXPECT_EQ(wide->value(), 100);
}

}  // namespace

}  // namespace platform::controls
