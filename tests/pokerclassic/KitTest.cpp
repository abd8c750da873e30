/*
 * Checks the small controls that other widgets are built from: buttons, check boxes, sliders and
 * the registry of drawings. The fixture feeds touches straight into the display and lets time pass
 * where a control reacts with a delay. Frames, positions and values are then compared with numbers
 * that follow from the sizes of the test drawings.
 */
#include <gmock/gmock.h>

#include "platform/display/Quad.h"
#include "poker/PokerEvent.h"
#include "pokerclassic/ActionCheckBox.h"
#include "pokerclassic/PokerAssetManager.h"
#include "pokerclassic/ScrollBarSliderUI.h"
#include "tests/player/SingleScreen.h"
#include "tests/pokerclassic/Drawings.h"

namespace pokerclassic {

namespace {

struct ClassicKit : SingleScreen {
    /// Moves the pointer without a pressed button.
    void point(double x, double y) { display.touch(TouchPhase::HOVER, {x, y}); }
    // Needs at least one point. The pointer is pressed at the first, moved through all of them
    // with a pause after each, and released at the last.
    void drag(std::vector<Point> path) {
        display.touch(TouchPhase::BEGAN, path.front());
        for (const Point& place : path) {
            display.touch(TouchPhase::MOVED, place);
            pass(0.05);
        }
        display.touch(TouchPhase::ENDED, path.back());
    }

    Display& display = Display::instance();
    const Drawings drawings;
    PokerConfig config;
};

TEST_F(ClassicKit, ButtonsShowTheFrameOfTheirState) {
    // Frames count from 1, in the order in which Drawings::button adds them.
    enum { NORMAL = 1, OVER, OVER_LATER, HIT, DISABLED };
    const auto button = show<PokerButton>(Drawings::button(100, 40, "DEAL"));
    button->moveTo(200, 100);
    int clicks = 0;
    stage().on(PokerEvent::BUTTON_CLICK, this, [&](EventDispatcher* clicked) { clicks += clicked == button.get(); });
    const auto frame = [&] { return button->button->currentFrame(); };

    tapPoint(button.get(), {});
    EXPECT_EQ(clicks, 0) << "buttons are disabled by default";
    button->setEnabled(true);
    point(200, 100);
    EXPECT_EQ(frame(), OVER);
    pass(0.2);
    EXPECT_EQ(frame(), OVER_LATER);
    display.touch(TouchPhase::BEGAN, {200, 100});
    EXPECT_EQ(frame(), HIT);
    display.touch(TouchPhase::ENDED, {200, 100});
    EXPECT_EQ(frame(), HIT) << "there is no frame for the released state, so the frame stays";
    EXPECT_EQ(clicks, 1);
    // The button covers 150 to 250 across, so this release is outside it and is no click.
    drag({{200, 100}, {400, 100}});
    EXPECT_EQ(clicks, 1);

    // The button is disabled from within its own click. That click still reaches the stage, while
    // the next tap does not count.
    button->on(BaseAsset::CLICKED, this, [&] { button->setEnabled(false); });
    tapPoint(button.get(), {});
    tapPoint(button.get(), {});
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(frame(), DISABLED);
}

TEST_F(ClassicKit, CheckboxesAreCheckedByTheirOwner) {
    config.layout = std::make_shared<PokerLayout>();
    int clicks = 0;
    const auto box = make<ActionCheckBox>(config, LayoutButtonEntry{.text = "AUTO POST", .xPos = 5, .yPos = 6},
                                          Callback<>(this, [&] { ++clicks; }));
    box->setChecked(false);
    stage().addChild(box);
    // Adding the box to the stage has checked it, despite the call before.
    EXPECT_TRUE(box->isChecked());
    // xPos counts steps of 150, the width of a box, to the left of 610. Here that gives -140, off
    // the stage, so the box is moved before it is tapped.
    EXPECT_EQ(box->x(), 610 - 5 * 150);
    EXPECT_EQ(box->y(), 6);

    box->moveTo(300, 100);
    tapPoint(box.get(), {});
    EXPECT_EQ(clicks, 1);
    // A tap just runs the callback; the box does not change its own state.
    EXPECT_TRUE(box->isChecked());
    box->setText2("");
    EXPECT_TRUE(Screen::findText("AUTO POST"));
    box->setValue(ChipType(0, "PLAY"));
    EXPECT_TRUE(Screen::findText("AUTO POST\n" + ChipType(0, "PLAY").clientString()));
    box->setValue(ChipType(500, "PLAY"));
    box->resetValue();
    EXPECT_EQ(box->value().value(), 0);
    // Resetting clears the value but leaves the text of the last one.
    EXPECT_EQ(box->text2(), ChipType(500, "PLAY").clientString());
}

TEST_F(ClassicKit, SlidersMapTheHandleToAValue) {
    const auto track = stage().add<Quad>(10, 200), handle = stage().add<Quad>(10, 10, BLACK);
    track->moveTo(100, 100);
    handle->setX(100);
    using Slider = ScrollBarSliderUI;
    const auto slider = show<Slider>(display.stage(), Slider::Axis::Y, track.get(), handle.get(), 10, 50,
                                     Slider::Options{.start = 5, .sliderSizeMin = 20, .visibleSize = 40});
    int updates = 0;
    slider->on(Slider::SLIDER_UPDATE, this, [&] { ++updates; });
    // The start value 5 is below the minimum of 10, so the handle is at the top of the track.
    EXPECT_EQ(handle->y(), 100);
    // 30.5 lies 20.5 / 40 of the way from 10 to 50, which is 102.5 of the track's 200 points, so
    // the handle is at 202.5. 99 is limited to 50, and setting it again still sends an update.
    for (const auto& [wanted, value, place] :
         {std::tuple{30.5, 30.5, 202.5}, {99.0, 50.0, 300.0}, {99.0, 50.0, 300.0}}) {
        slider->setCurrentValue(wanted);
        EXPECT_EQ(slider->currentValue(), value);
        EXPECT_EQ(handle->y(), place);
    }
    EXPECT_EQ(updates, 3);

    // A dragged handle stays within its track, even if the range changes during the drag.
    display.touch(TouchPhase::BEGAN, {105, 304});
    // The handle was gripped 4 points below its top, so its top moves to 200, halfway along the
    // track, which is 30. The sideways movement has no effect.
    display.touch(TouchPhase::MOVED, {300, 204});
    pass(0.02);
    EXPECT_EQ(slider->currentValue(), 30);
    slider->update(0, 80);
    display.touch(TouchPhase::MOVED, {105, 0});
    display.touch(TouchPhase::ENDED, {105, 0});
    EXPECT_EQ(slider->currentValue(), 0);
    // The drag has ended, so this movement must leave the handle where it is.
    display.touch(TouchPhase::MOVED, {105, 200});
    pass(0.02);
    EXPECT_EQ(handle->y(), 100);

    // One third of the content is visible. The handle and its track share 198 points.
    slider->setResizeSlider(true);
    slider->update(0, 80);
    // The visible size is 40 and the range 80, hence 40 / 120. The handle becomes about 46.67 high
    // and the track 151.33, and at value 0 the handle is at -75.67.
    EXPECT_NEAR(handle->height(), 20 + 80 / 3.0, 1e-6);
    EXPECT_NEAR(track->height(), 198 - handle->height(), 1e-6);
    EXPECT_NEAR(handle->y(), -track->height() / 2, 1e-6);
}

TEST_F(ClassicKit, PurgeKeepsSharedDrawings) {
    using Manager = PokerAssetManager;
    Manager::instance()[Manager::PokerGiftShop] = Drawings::giftShop;
    // Removes the chat drawing that the fixture registered, but not the gift shop's.
    Manager::purge();
    EXPECT_TRUE(Manager::instance()[Manager::PokerGiftShop]);
    EXPECT_FALSE(Manager::instance()[Manager::PokerChat]);

    // A widget without its drawing shows nothing, but must not crash.
    config.layout = std::make_shared<PokerLayout>();
    const auto box = show<ActionCheckBox>(config, LayoutButtonEntry{}, Callback<>());
    // Must follow show, since a box becomes checked when it is added to the stage.
    box->setChecked(false);
    EXPECT_FALSE(box->isChecked());
}

}  // namespace

}  // namespace pokerclassic
