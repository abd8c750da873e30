#include <gtest/gtest.h>

#include "platform/device/Application.h"
#include "platform/display/Display.h"
#include "platform/display/Image.h"

namespace platform {

namespace {

struct DisplayTest : testing::Test {
    static Display& openDisplay() {
        Display& display = Display::instance();
        display.open<Sprite>(1136, 640, {0, 0, 1136, 640});
        Loop::instance().pass();
        return display;
    }

    Color pixel(int x, int y) {
        const Picture shown = display.picture();
        const uint8_t* at = &shown.pixels[4 * size_t(y * shown.width + x)];
        return Color(at[0] << 16 | at[1] << 8 | at[2]);
    }

    Display& display = openDisplay();
    Sprite& root = *display.root();
};

TEST_F(DisplayTest, DrawsWhatStandsOnTheStageWhereItStands) {
    const auto group = root.add<Sprite>();
    group->moveTo(100, 100);
    group->setClipRect(Rectangle{0, 0, 60, 100});
    const auto quad = group->add<Quad>(100, 20, 0xFF0000);
    quad->setRotation(std::numbers::pi / 2);
    quad->moveTo(20, 0);
    const auto image = group->add<Image>(Texture::fromPicture({1, 1, {0, 0, 255, 128}}));
    image->setSize(100, 10);
    EXPECT_EQ(pixel(110, 150), 0xFF0000u);
    EXPECT_EQ(pixel(130, 150), 0u);
    EXPECT_NEAR(int(pixel(150, 105)), 0x000080, 1);
    root.add<Quad>(10, 10, WHITE);
    root.add<Quad>(10, 10, BLACK)->setAlpha(0.5);
    EXPECT_NEAR(int(pixel(5, 5) & 0xFF), 0x80, 1) << "a veil lets what is beneath show through";
    EXPECT_EQ(pixel(170, 105), 0u) << "clipped";
    EXPECT_EQ(group->bounds(&root), (Rectangle{100, 100, 60, 100}));

    quad->setAlpha(0.5);
    EXPECT_NEAR(int(pixel(110, 150) >> 16), 0x80, 1);
}

TEST_F(DisplayTest, BuildsOnceAndTellsOfTheStage) {
    struct Widget : Sprite {
        void build() override {
            log += "build ";
            add<Quad>(1, 1);
        }
        void onAddedToStage() override { log += "added "; }
        void onRemovedFromStage() override { log += "removed "; }
        std::string log;
    };
    const auto group = make<Sprite>();
    const auto widget = group->add<Widget>();
    root.addChild(group);
    group->removeFromParent();
    root.addChild(group);
    EXPECT_EQ(widget->log, "build added removed added ");
    EXPECT_EQ(widget->childCount(), 1u);
}

TEST_F(DisplayTest, SendsATouchToWhereItBegan) {
    std::string heard;
    const auto listen = [&](DisplayObject& object, const std::string& name) {
        object.on(DisplayObject::TOUCH, &object, [&heard, &object, name](const TouchEvent& event) {
            const Touch* touch = event.touch(object);
            heard += name + (touch ? std::to_string(int(touch->phase)) : "-") + " ";
        });
    };
    const auto left = root.add<Quad>(100, 100);
    const auto right = root.add<Quad>(100, 100);
    right->moveTo(200, 0);
    listen(*left, "left");
    listen(*right, "right");
    listen(*display.stage(), "stage");
    display.touch(TouchPhase::BEGAN, {50, 50});
    display.touch(TouchPhase::BEGAN, {250, 50}, 1);
    display.touch(TouchPhase::MOVED, {250, 50});
    display.touch(TouchPhase::ENDED, {250, 50});
    EXPECT_EQ(heard, "left0 stage0 left1 stage1 left3 stage3 ");

    heard.clear();
    left->setTouchable(false);
    display.touch(TouchPhase::BEGAN, {50, 50});
    EXPECT_EQ(heard, "stage0 ");
}

TEST_F(DisplayTest, TellsTheAppWhenItComesAndGoes) {
    std::string heard;
    Application::instance().on(Application::DEACTIVATE, &root, [&] { heard += "gone "; });
    Application::instance().on(Application::ACTIVATE, &root, [&] { heard += "back "; });
    for (const auto change : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window.event = uint8_t(change);
        SDL_PushEvent(&event);
    }
    Loop::instance().pass();
    EXPECT_EQ(heard, "gone back ");
}

}  // namespace

}  // namespace platform
