/*
 * Sends touches through the display and checks what buttons report and how they look while they
 * are pressed, disabled, hovered or removed. Most tests note the events of a widget as words in
 * one string, so a single comparison covers both which events came and their order. Touches run
 * through BEGAN, MOVED and ENDED, and time passes only by pass(). That matters because a quick tap
 * at the same place may be ignored after a button has gone.
 */
#include "tests/player/SingleScreen.h"
#include "widgets/MovieButton.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"
#include "widgets/ToggleButton.h"

namespace widgets {

namespace {

TexturePtr textureOf(int width, int height) {
    return Texture::fromPicture({width, height, std::vector<uint8_t>(size_t(4 * width * height), 200)});
}

Textures sequenceOf(size_t count) {
    Textures sequence;
    for (size_t i = 0; i < count; ++i) sequence.push_back(textureOf(40, 20));
    return sequence;
}

struct ButtonTest : EmptyStage {
    // Listens to the six events of a widget and appends a word for each to `received`. Several
    // widgets may share the string, which then shows the order among them.
    void listenTo(BaseAsset& widget) {
        const auto note = [this](const char* word) { return [this, word] { received += std::string(word) + " "; }; };
        widget.on(BaseAsset::MOUSE_DOWN, &widget, note("down"));
        widget.on(BaseAsset::MOUSE_UP, &widget, note("up"));
        widget.on(BaseAsset::MOUSE_MOVE, &widget, note("move"));
        widget.on(BaseAsset::MOUSE_OVER, &widget, note("over"));
        widget.on(BaseAsset::MOUSE_OUT, &widget, note("out"));
        widget.on(BaseAsset::CLICKED, &widget, note("clicked"));
    }

    // Touches the first point, moves through the others and lets go at the last; a single point
    // makes a tap. The path must not be empty. The pause keeps the touch apart from an earlier
    // one, and the string is cleared after it, so only events of this touch are returned.
    std::string slide(std::vector<Point> path) {
        pass(1);
        received.clear();
        display.touch(TouchPhase::BEGAN, path.front());
        for (size_t i = 1; i < path.size(); ++i) display.touch(TouchPhase::MOVED, path[i]);
        display.touch(TouchPhase::ENDED, path.back());
        return received;
    }

    Display& display = Display::instance();
    std::string received;
};

// A bare widget of 100 x 100 whose listener group the test chooses, to compare the groups without
// the behaviour of a real button.
struct Pad : BaseAsset {
    explicit Pad(Listeners group) : group(group) {}
    void build() override {
        add<Quad>(100, 100);
        addTouchListeners(group);
    }
    Listeners group;
};

TEST_F(ButtonTest, ConvertsTouchesToEvents) {
    const auto& root = display.root();
    const struct {
        BaseAsset::Listeners group;
        const char *tap, *slideWithin, *slideOff;
    } CASES[] = {
        {BaseAsset::ALL_LISTENERS, "down up clicked ", "down move over up clicked ", "down move out up "},
        {BaseAsset::CLICK_LISTENERS, "down up clicked ", "down move up clicked ", "down move move up clicked "},
        {BaseAsset::ROLL_OVERS_LISTENERS, "", "", ""},
    };
    for (const auto& expected : CASES) {
        const auto pad = root->add<Pad>(expected.group);
        listenTo(*pad);
        EXPECT_EQ(slide({{50, 50}}), expected.tap);
        EXPECT_EQ(slide({{50, 50}, {60, 50}}), expected.slideWithin);
        // The touch leaves the pad at x = 150 and returns to 60 before it ends. With ALL_LISTENERS
        // leaving cancels the click for good; with CLICK_LISTENERS only the end counts, so a click
        // follows.
        EXPECT_EQ(slide({{50, 50}, {150, 50}, {60, 50}}), expected.slideOff);
        pad->setEnabled(false);
        EXPECT_EQ(slide({{50, 50}}), "");
        EXPECT_EQ(pad->alpha(), 0.8);
        pad->removeFromParent(true);
    }
}

TEST_F(ButtonTest, ReportsActivityBeforeAClick) {
    const auto pad = display.root()->add<Pad>(BaseAsset::ALL_LISTENERS);
    BaseAsset::setActivityHook([this] { received += "activity "; });
    listenTo(*pad);
    // The hook runs between the release and the click, so it has done its work before a listener
    // of the click starts.
    EXPECT_EQ(slide({{50, 50}}), "down up activity clicked ");
}

TEST_F(ButtonTest, ShrinksWhilePressed) {
    auto dialog = display.root()->add<Sprite>();
    const auto button = dialog->add<TextureButton>(textureOf(80, 40));
    button->moveTo(200, 200);
    // The listener removes the parent of the button while the click is still being reported; the
    // button must nevertheless return to its full size.
    button->on(BaseAsset::CLICKED, &*dialog, [&] { dialog->removeFromParent(true); });
    display.touch(TouchPhase::BEGAN, {230, 210});
    EXPECT_EQ(button->scaleX(), 0.9);
    EXPECT_EQ(button->width(), 72);
    display.touch(TouchPhase::ENDED, {230, 210});
    EXPECT_EQ(button->scaleX(), 1);
    EXPECT_EQ(dialog->parent(), nullptr);
}

TEST_F(ButtonTest, KeepsTouchesAtItsEdge) {
    const auto button = display.root()->add<TextureButton>(textureOf(80, 40));
    button->moveTo(200, 200);
    listenTo(*button);
    // The button is centred on its position and reaches to x = 240, but only to 236 while it is
    // shrunk to 90%. The touch at 239 must still count as inside, or a press near the edge would
    // be lost.
    EXPECT_EQ(slide({{238, 218}, {239, 219}}), "down move over up clicked ");
    // 241 is beyond the edge of the full size as well.
    EXPECT_EQ(slide({{238, 218}, {241, 219}}), "down move out up ");
}

TEST_F(ButtonTest, IsReleasedWhenDisabled) {
    const auto button = display.root()->add<TextureButton>(textureOf(80, 40));
    // The button is disabled in the middle of its own press, which must undo the shrinking.
    button->on(BaseAsset::MOUSE_DOWN, &*button, [&] { button->setEnabled(false); });
    EXPECT_EQ(slide({{5, 5}}), "");
    EXPECT_EQ(button->scaleX(), 1);

    const auto other = display.root()->add<TextureButton>(textureOf(80, 40));
    pass(1);
    display.touch(TouchPhase::BEGAN, {5, 5});
    EXPECT_EQ(other->scaleX(), 0.9);
    // Stopping the display during a touch releases the button, since the end of the touch may not
    // arrive. The display is started again for the steps below.
    display.stop();
    EXPECT_EQ(other->scaleX(), 1);
    display.start();

    const auto movie = show<MovieButton>(sequenceOf(2));
    const auto zone = show<QuadButton>(80, 40);
    movie->moveTo(200, 200);
    // Both kinds are disabled while a finger is on them. Size and pressed state must be reset
    // although the touch ends on a disabled button.
    for (Button* const pressed : {static_cast<Button*>(movie.get()), static_cast<Button*>(zone.get())}) {
        const Point at = pressed->bounds(nullptr).center();
        display.touch(TouchPhase::BEGAN, at);
        EXPECT_EQ(pressed->scaleX(), 0.9);
        pressed->setEnabled(false);
        display.touch(TouchPhase::ENDED, at);
        EXPECT_EQ(pressed->scaleX(), 1);
        EXPECT_FALSE(pressed->isMouseDown());
    }
    // The movie must also have left its pressed frame.
    EXPECT_EQ(movie->button->currentFrame(), 0u);

    // Disabling changes the opacity, so enabling has to restore the value set before. An invisible
    // touch zone would otherwise become visible.
    zone->setAlpha(0);
    zone->setEnabled(false);
    zone->setEnabled(true);
    EXPECT_EQ(zone->alpha(), 0);
}

TEST_F(ButtonTest, IgnoresThePressOfARemovedButton) {
    const auto rested = show<QuadButton>(80, 40), pressed = show<QuadButton>(80, 40);
    pressed->setX(200);
    listenTo(*rested);
    listenTo(*pressed);
    // The pointer rests on the first button, which therefore reports the "move out" when the
    // second one is touched; the other words come from the second.
    display.touch(TouchPhase::HOVER, {10, 10});
    EXPECT_EQ(slide({{210, 10}}), "move out down up clicked ");

    received.clear();
    display.touch(TouchPhase::BEGAN, {210, 10});
    pressed->removeFromParent();
    display.touch(TouchPhase::ENDED, {210, 10});
    // Only the click is ruled out; whether the removed button still reports the release is left
    // open.
    EXPECT_EQ(received.find("clicked"), std::string::npos);
}

TEST_F(ButtonTest, KeepsATextUntilItHasALabel) {
    const auto button = display.root()->add<TextureButton>(textureOf(80, 40));
    button->setText("PLAY");
    // The text is kept although there is no label yet, and the log tells what to do. addLabel()
    // then shows it.
    EXPECT_TRUE(hasLogged("call addLabel() to add text to this asset"));
    button->addLabel();
    EXPECT_EQ(button->label->text(), "PLAY");
    EXPECT_EQ(button->label->width(), 80);
    // The offset is set before the next text, after which the label is expected at that x.
    button->labelXOffset = 5;
    button->setText("GO");
    EXPECT_EQ(button->label->x(), 5);
}

TEST_F(ButtonTest, IgnoresAQuickSecondTapBehindAnotherButton) {
    const auto below = display.root()->add<Pad>(BaseAsset::CLICK_LISTENERS);
    const auto above = display.root()->add<Pad>(BaseAsset::CLICK_LISTENERS);
    int clicks = 0;
    std::string clicked;
    below->on(BaseAsset::CLICKED, below.get(), [&] { clicked += "below "; });
    above->on(BaseAsset::CLICKED, above.get(), [&] {
        clicked += "above ";
        // The second tap removes the upper pad, so the next quick taps would hit the lower one,
        // which the player never aimed at.
        if (++clicks == 2) above->removeFromParent(true);
    });
    const auto tap = [&](double x, double secondsLater) {
        pass(secondsLater);
        display.touch(TouchPhase::BEGAN, {x, 50});
        display.touch(TouchPhase::ENDED, {x, 50});
    };
    tap(20, 1);
    tap(20, 0.1);
    // Five pixels aside still count as the same place.
    tap(25, 0.1);
    tap(25, 0.1);
    EXPECT_EQ(clicked, "above above ") << "quick taps at the same place don't reach the button below";
    tap(80, 0.1);
    EXPECT_EQ(clicked, "above above below ") << "a tap at another place does";
    // A quick repetition on a button that has already accepted a tap is a click, and so is a tap
    // at the old place after a second.
    tap(80, 0.1);
    tap(20, 1);
    EXPECT_EQ(clicked, "above above below below below ");

    const auto cover = display.root()->add<Pad>(BaseAsset::CLICK_LISTENERS);
    cover->on(BaseAsset::CLICKED, cover.get(), [&] { cover->removeFromParent(true); });
    clicked.clear();
    tap(20, 1);
    // The cover is gone after the first tap. Of the four taps that follow, 0.2 seconds apart, one
    // is ignored and three arrive.
    for (int taps = 0; taps < 4; ++taps) tap(20, 0.2);
    EXPECT_EQ(clicked, "below below below ") << "continued tapping is accepted again after a short time";

    // A swipe doesn't count as a tap, wherever it ends.
    const auto aside = display.root()->add<Pad>(BaseAsset::CLICK_LISTENERS);
    // The swipe begins on this pad at x = 250 and ends over the lower pad at 20, exactly where the
    // next tap follows.
    aside->setX(200);
    pass(1);
    clicked.clear();
    display.touch(TouchPhase::BEGAN, {250, 50});
    display.touch(TouchPhase::MOVED, {20, 50});
    display.touch(TouchPhase::ENDED, {20, 50});
    tap(20, 0.1);
    EXPECT_EQ(clicked, "below ");
}

TEST_F(ButtonTest, ShowsTheFrameOfItsState) {
    struct Opened : MultiMovieButton {
        using MultiMovieButton::MultiMovieButton;
        size_t frame() const { return movies.front()->currentFrame(); }
    };
    // The number of frames decides their use. With two, one frame serves hover, press and
    // selection; with three, press and selection share the last; only four give the selection its
    // own. A sequence of five stays on the first frame.
    const struct {
        size_t frames, hover, down, selected;
    } CASES[] = {{1, 0, 0, 0}, {2, 1, 1, 1}, {3, 1, 2, 2}, {4, 1, 2, 3}, {5, 0, 0, 0}};
    for (const auto& expected : CASES) {
        const auto button = display.root()->add<Opened>(sequenceOf(expected.frames));
        pass(1);
        display.touch(TouchPhase::HOVER, {5, 5});
        EXPECT_EQ(button->frame(), expected.hover) << expected.frames;
        display.touch(TouchPhase::BEGAN, {5, 5});
        EXPECT_EQ(button->frame(), expected.down) << expected.frames;
        display.touch(TouchPhase::ENDED, {5, 5});
        EXPECT_EQ(button->frame(), 0u) << expected.frames;
        button->setSelected(true);
        EXPECT_EQ(button->frame(), expected.selected) << expected.frames;
        button->removeFromParent(true);
    }
}

TEST_F(ButtonTest, LeavesTogglingToItsListener) {
    const auto toggle = display.root()->add<ToggleButton>(textureOf(40, 40), textureOf(40, 40));
    EXPECT_TRUE(toggle->isOn());
    slide({{5, 5}});
    EXPECT_TRUE(toggle->isOn());
    // A click alone doesn't switch the button. It switches once toggle() is registered as a
    // listener, so an owner can also decide to refuse.
    toggle->on(BaseAsset::CLICKED, &*toggle, &ToggleButton::toggle);
    slide({{5, 5}});
    EXPECT_FALSE(toggle->isOn());
}

}  // namespace

}  // namespace widgets
