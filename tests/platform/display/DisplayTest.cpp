/*
 * Builds small scenes below the root sprite of the shared display and checks what comes out:
 * pixels read back from the rendered picture, hit objects, bounds or a string of logged events.
 * The fixture opens the display anew for a test, with a stage of 1136 by 640 shown at its own
 * size, so stage coordinates equal picture coordinates. The ViewPortTest cases open it themselves
 * with other sizes, to check the scaling. Input comes either directly through touch() or as SDL
 * events, which are pushed first and then handled in a pass of the loop.
 */
#include <gtest/gtest.h>

#include <numbers>

#include "platform/device/Application.h"
#include "platform/display/Display.h"
#include "platform/display/Image.h"
#include "platform/display/MovieClip.h"
#include "platform/display/NativeWindow.h"
#include "platform/display/NineSliceImage.h"
#include "platform/display/Polygon.h"
#include "platform/display/RenderTexture.h"
#include "platform/display/RoundedRectangle.h"
#include "platform/display/Sprite3D.h"
#include "platform/event/Report.h"
#include "tests/TestTime.h"

namespace platform {

namespace {

struct DisplayTest : testing::Test {
    // Called by the initializer of the member below, so a new root sprite is opened before the
    // body of a test starts. The loop makes one pass before the test goes on.
    static Display& openDisplay() {
        Display& display = Display::instance();
        display.open<Sprite>(1136, 640, {0, 0, 1136, 640});
        Loop::instance().pass();
        return display;
    }

    // Makes an opaque texture of one colour, as RGBA bytes in rows from the top.
    static TexturePtr filled(Color color, int width = 1, int height = 1) {
        Picture picture{width, height, {}};
        // The shifts take red, green and blue out of the colour, and -1 stands for the alpha byte:
        // 0x00FF00 becomes 0, 255, 0, 255.
        for (int i = 0; i < width * height; ++i)
            for (const int shift : {16, 8, 0, -1}) picture.pixels.push_back(shift < 0 ? 255 : uint8_t(color >> shift));
        return Texture::fromPicture(picture);
    }

    // Renders a new picture at each call, so a change made just before is already visible. The
    // alpha byte is dropped, and the point must lie inside the picture, as the index isn't
    // checked.
    Color pixel(int x, int y) {
        const Picture shown = display.picture();
        const uint8_t* at = &shown.pixels[4 * size_t(y * shown.width + x)];
        return Color(at[0] << 16 | at[1] << 8 | at[2]);
    }

    // Must stay above root: members are initialized in the order of their declaration, and root()
    // has to be read after open().
    Display& display = openDisplay();
    Sprite& root = *display.root();
};

TEST_F(DisplayTest, DrawsTransformedAndClippedObjects) {
    const auto group = root.add<Sprite>();
    group->moveTo(100, 100);
    // The clip rectangle is in the group's own coordinates. On the stage it covers x from 100 to
    // 160 and y from 100 to 200.
    group->setClipRect(Rectangle{0, 0, 60, 100});
    const auto quad = group->add<Quad>(100, 20, 0xFF0000);
    // A quarter turn about the corner puts the 100 by 20 quad at x from -20 to 0 and y from 0 to
    // 100. Moving it by 20 brings it back into the clip rectangle, on the stage at x from 100 to
    // 120.
    quad->setRotation(std::numbers::pi / 2);
    quad->moveTo(20, 0);
    // One blue pixel with an alpha of 128, stretched to 100 by 10. Over the black ground it gives
    // 255 * 128 / 255 = 128, or 0x80, with a tolerance of 1 for rounding.
    const auto image = group->add<Image>(Texture::fromPicture({1, 1, {0, 0, 255, 128}}));
    image->setSize(100, 10);
    EXPECT_EQ(pixel(110, 150), 0xFF0000u);
    EXPECT_EQ(pixel(130, 150), 0u);
    EXPECT_NEAR(int(pixel(150, 105)), 0x000080, 1);
    root.add<Quad>(10, 10, WHITE);
    root.add<Quad>(10, 10, BLACK)->setAlpha(0.5);
    EXPECT_NEAR(int(pixel(5, 5) & 0xFF), 0x80, 1) << "a half-transparent quad is blended with the one below";
    // The image reaches to x = 200 on the stage, but the clip rectangle ends at 160.
    EXPECT_EQ(pixel(170, 105), 0u) << "clipped";
    // The bounds are cut by the clip rectangle too, or the width would be 100.
    EXPECT_EQ(group->bounds(&root), (Rectangle{100, 100, 60, 100}));

    // Changes an object that was already drawn, to show that the next picture follows.
    quad->setAlpha(0.5);
    EXPECT_NEAR(int(pixel(110, 150) >> 16), 0x80, 1);
}

// The build step runs once, before the first arrival on the stage, while the two other hooks run
// again whenever the widget enters or leaves it.
TEST_F(DisplayTest, BuildsWidgetsOnce) {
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
    // The group isn't on the stage yet, so the log must not have an "added" from this step.
    const auto widget = group->add<Widget>();
    root.addChild(group);
    group->removeFromParent();
    root.addChild(group);
    EXPECT_EQ(widget->log, "build added removed added ");
    // A second build would have added a second quad.
    EXPECT_EQ(widget->childCount(), 1u);
}

TEST_F(DisplayTest, SendsTouchesToTheirFirstTarget) {
    std::string received;
    const auto listen = [&](DisplayObject& object, const std::string& name) {
        // Logs the listener's name and the number of the phase, or "-" if the event has no touch
        // for this object. The name is copied, because listen() has returned by the time an event
        // arrives.
        object.on(DisplayObject::TOUCH, &object, [&received, &object, name](const TouchEvent& event) {
            const Touch* touch = event.touch(object);
            received += name + (touch ? std::to_string(int(touch->phase)) : "-") + " ";
        });
    };
    const auto left = root.add<Quad>(100, 100);
    const auto right = root.add<Quad>(100, 100);
    right->moveTo(200, 0);
    listen(*left, "left");
    listen(*right, "right");
    listen(*display.stage(), "stage");
    display.touch(TouchPhase::BEGAN, {50, 50});
    // This touch begins while the first one is still down. The expected log has no entry for it,
    // neither from the right quad nor from the stage.
    display.touch(TouchPhase::BEGAN, {250, 50}, 1);
    // The finger is now over the right quad, but the touch stays with the left one, where it
    // began. The stage hears of it afterwards, as the event bubbles.
    display.touch(TouchPhase::MOVED, {250, 50});
    display.touch(TouchPhase::ENDED, {250, 50});
    EXPECT_EQ(received, "left0 stage0 left1 stage1 left3 stage3 ");

    received.clear();
    // An untouchable object is passed over, and the stage still gets the touch.
    left->setTouchable(false);
    display.touch(TouchPhase::BEGAN, {50, 50});
    EXPECT_EQ(received, "stage0 ");
}

TEST_F(DisplayTest, HitsOnlyVisibleShapes) {
    const auto ground = root.add<Quad>(1136, 640);
    // A fully transparent object can still be hit, unlike one made invisible further down.
    ground->setAlpha(0);
    // The slanted side is the line x + y = 100, so (20, 20) is inside and (80, 80) outside, though
    // both lie in the bounding box.
    const auto triangle = root.add<Polygon>(std::vector<Point>{{0, 0}, {100, 0}, {0, 100}});
    const auto flat = root.add<Quad>(1136, 640);
    // The topmost object has no width at all, so it must not catch a hit meant for those below.
    flat->setScaleX(0);
    const auto hitAt = [&](double x, double y) { return display.stage()->hitTest({x, y}); };
    EXPECT_EQ(hitAt(20, 20), triangle.get());
    EXPECT_EQ(hitAt(80, 80), ground.get()) << "outside the triangle, the object below is hit";
    ground->setVisible(false);
    // With nothing else under the point the result is null, not the stage itself.
    EXPECT_EQ(hitAt(80, 80), nullptr);
    root.setClipRect(Rectangle{0, 0, 10, 10});
    EXPECT_EQ(hitAt(20, 20), nullptr) << "clipped";
}

TEST_F(DisplayTest, CancelsTouchesWhenTheAppStops) {
    std::string received;
    const auto quad = root.add<Quad>(100, 100);
    // Logged as "taken", to tell the cancellation from the touch event with phase 3 that follows
    // it.
    quad->on(DisplayObject::TOUCH_CANCELLED, &root, [&] { received += "taken "; });
    quad->on(DisplayObject::TOUCH, &root,
             [&](const TouchEvent& event) { received += std::to_string(int(event.touches.front().phase)) + " "; });
    display.touch(TouchPhase::BEGAN, {50, 50});
    // Ends the touch that is still down: listeners get TOUCH_CANCELLED first, then a TOUCH in its
    // last phase. The next two touches arrive while the display is stopped and leave no trace in
    // the log.
    display.stop();
    display.touch(TouchPhase::ENDED, {50, 50});
    display.touch(TouchPhase::BEGAN, {50, 50});
    display.start();
    display.touch(TouchPhase::BEGAN, {50, 50});
    EXPECT_EQ(received, "0 taken 3 0 ");
}

TEST_F(DisplayTest, TurnsCardsInPerspective) {
    const auto card = root.add<Sprite3D>();
    // The centre of the stage, where the perspective shifts nothing sideways.
    card->moveTo(568, 320);
    const auto face = card->add<Quad>(200, 200);
    // Puts the middle of the face on the card's origin, so that the card turns about its middle.
    face->moveTo(-100, -100);
    // The cosine of 60 degrees is 0.5, so the edges lie about 50 to the left and right of 568.
    // Without perspective the face would reach from y = 220 to 420: the points at 217 and 223 tell
    // the taller edge from the shorter one.
    card->setRotationY(std::numbers::pi / 3);
    EXPECT_EQ(pixel(505, 320), 0u) << "the rotated card has half its width";
    EXPECT_EQ(pixel(610, 217), WHITE) << "the right edge is nearer, and taller than 200";
    EXPECT_EQ(pixel(530, 223), 0u) << "the left edge is farther away, and shorter";
    EXPECT_NEAR(card->bounds(&root).width, 100, 2);

    card->setRotationY(0);
    card->setX(1068);
    // Moving back by the full viewing distance doubles it and halves the scale. The card is 500 to
    // the right of the centre, so it appears 250 to the right, at x = 818.
    card->setZ(display.stage()->perspective());
    EXPECT_EQ(pixel(1068, 320), 0u);
    EXPECT_EQ(pixel(568 + 250, 320), WHITE) << "at twice the distance it is half as far from the centre";
    // The point on the stage is turned back through the perspective into the card's coordinates
    // before the hit test.
    EXPECT_EQ(card->hitTest(card->globalToLocal({818, 320})), face.get());
}

TEST_F(DisplayTest, FiltersAllChildren) {
    root.add<Quad>(200, 100, 0x000080);
    const auto fan = root.add<Sprite>();
    fan->add<Quad>(100, 100, 0xFF8040);
    const auto card = fan->add<Quad>(100, 100, WHITE);
    card->moveTo(50, 0);
    card->setAlpha(0.5);
    // Takes 0.4 * 255 = 102 from each colour channel and stops at zero: 0xFF becomes 0x99, 0x80
    // becomes 0x1A and 0x40 becomes 0.
    fan->setFilter(Filter{-0.4});
    EXPECT_EQ(pixel(20, 50), 0x991A00u);
    // The blue ground lies outside the filtered sprite and keeps its brightness: blue is 153 / 2 +
    // 128 / 2 = 140.5, rounded to 0x8D.
    EXPECT_EQ(pixel(120, 50), 0x4D4D8Du) << "half of 0x999999 over the blue ground";
    card->setAlpha(1);
    EXPECT_EQ(pixel(80, 50), 0x999999u) << "the filter follows changes of the children";
    fan->setFilter(std::nullopt);
    EXPECT_EQ(pixel(20, 50), 0xFF8040u);
}

TEST_F(DisplayTest, CachesFlattenedSprites) {
    const auto page = root.add<Sprite>();
    page->moveTo(10, 10);
    const auto quad = page->add<Quad>(20, 20, 0xFF0000);
    // Keeps the present look of the page. The new colour of the quad stays hidden until flatten()
    // is called again, but moving the page itself works at once.
    page->flatten();
    EXPECT_EQ(pixel(15, 15), 0xFF0000u);
    quad->setColor(0x00FF00);
    page->setX(100);
    EXPECT_EQ(pixel(105, 15), 0xFF0000u);
    page->flatten();
    EXPECT_EQ(pixel(105, 15), 0x00FF00u);
}

TEST_F(DisplayTest, ShowsPicturesThatArriveLater) {
    const auto photo = root.add<RoundedRectangle>(20, 20, 4);
    // Without a texture the shape is filled with white.
    EXPECT_EQ(pixel(10, 10), 0xFFFFFFu);
    photo->setTexture(filled(0x00FF00));
    EXPECT_EQ(pixel(10, 10), 0x00FF00u);
}

TEST_F(DisplayTest, StretchesOnlyTheMiddleOfAFrame) {
    RenderTexture canvas(12, 12, 1);
    Sprite drawing;
    // A red square with a green middle, which leaves a red border 3 pixels wide.
    drawing.add<Quad>(12, 12, 0xFF0000);
    drawing.add<Quad>(6, 6, 0x00FF00)->moveTo(3, 3);
    canvas.draw(drawing);
    // The outer 4 pixels on each side keep their size and the middle is stretched. These 4 pixels
    // are 3 red and 1 green, so the colour changes between x = 2 and 3, and on the far side
    // between 96 and 97. Plain scaling to 100 would make the border 25 wide.
    const auto frame = root.add<NineSliceImage>(canvas.texture(), 4);
    frame->setSize(100, 50);
    EXPECT_EQ(pixel(2, 25), 0xFF0000u);
    EXPECT_EQ(pixel(97, 47), 0xFF0000u);
    EXPECT_EQ(pixel(3, 25), 0x00FF00u);
    EXPECT_EQ(pixel(96, 46), 0x00FF00u);
    EXPECT_EQ(frame->bounds(&root), (Rectangle{0, 0, 100, 50}));
}

TEST_F(DisplayTest, RestoresTexturesAfterADeviceReset) {
    root.add<Image>(filled(0x00FF00, 100, 100));
    // Its content exists nowhere else as a picture and isn't drawn again below, so the texture has
    // to bring it back after the reset.
    RenderTexture canvas(100, 100);
    Quad drawing(50, 100, 0x0000FF);
    canvas.draw(drawing);
    const auto drawn = root.add<Image>(canvas.texture());
    drawn->moveTo(50, 50);
    drawn->setFilter(Filter{0.2});
    const Picture before = display.picture();
    // SDL sends this event when the textures of the device are lost and must be created again.
    SDL_Event event{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&event);
    Loop::instance().pass();
    // A known colour is checked as well, because two empty pictures would also be equal. The
    // filter adds 0.2 * 255 = 51, or 0x33, to the blue of the canvas.
    EXPECT_EQ(pixel(75, 75), 0x3333FFu);
    EXPECT_EQ(display.picture().pixels, before.pixels);
}

TEST_F(DisplayTest, RefusesBrokenAndHugePictures) {
    // The second pixel is fully transparent, yet its colour must survive encoding and decoding.
    const Picture small{2, 1, {1, 2, 3, 255, 4, 5, 6, 0}};
    const std::vector<uint8_t> png = small.encodePng();
    ASSERT_EQ(Picture::decode(png)->pixels, small.pixels);

    // The first 40 bytes hold the signature and the whole header, 8 + 25 bytes, but not the image
    // data.
    std::vector<uint8_t> cut(png.begin(), png.begin() + 40), huge = png;
    // The width starts at byte 16 of a PNG file, with its highest byte first, so this makes it
    // more than two billion.
    huge[16] = 0x7F;
    // The start of a JPEG file and a frame header with a height and width of 0xFFFF.
    const std::vector<uint8_t> hugeJpeg{0xFF, 0xD8, 0xFF, 0xC0, 0, 11, 8, 0xFF, 0xFF, 0xFF, 0xFF, 1, 1, 0x11, 0};
    // Both files have a small size in a misleading place, but their real size is huge.
    std::vector<uint8_t> falsePng = png, falseJpeg{0xFF, 0xD8, 0xFF, 1, 0xFF, 0xC0};
    // Puts another chunk before the header chunk. Its data lies at byte 16, so a reader that
    // relies on fixed places would find a size of 8 by 8.
    falsePng.insert(falsePng.begin() + 8, {0, 0, 0, 8, 'a', 'b', 'C', 'd', 0, 0, 0, 8, 0, 0, 0, 8, 0, 0, 0, 0});
    // The marker 0xFF 0x01 has no length field. A reader that expects one takes 0xFFC0 for it,
    // skips the huge frame header and lands at 4 + 0xFFC0, where the frame of 8 by 8 is placed
    // next.
    falseJpeg.insert(falseJpeg.end(), hugeJpeg.begin() + 4, hugeJpeg.end());
    falseJpeg.resize(4 + 0xFFC0);
    falseJpeg.insert(falseJpeg.end(), {0xFF, 0xC0, 0, 11, 8, 0, 8, 0, 8, 1, 1, 0x11, 0});
    const std::pair<std::vector<uint8_t>, std::string> cases[] = {{{}, "neither"},
                                                                  {falsePng, "neither"},
                                                                  {falseJpeg, "neither"},
                                                                  {{'G', 'I', 'F'}, "neither"},
                                                                  {cut, "broken"},
                                                                  {huge, "no picture can be"},
                                                                  {hugeJpeg, "no picture can be 65535 by 65535"}};
    for (const auto& [file, reason] : cases) {
        const auto picture = Picture::decode(file);
        // Ends the test here if a file was decoded, as there would be no error to read below.
        ASSERT_FALSE(picture) << reason;
        EXPECT_TRUE(picture.error().text.starts_with(reason)) << picture.error().text;
    }
}

TEST_F(DisplayTest, ShrinksTexturesAboveTheLimit) {
    std::string reported;
    setReportSink([&](std::string_view text) { reported += text; });
    // The size set here is kept although the texture itself is made smaller.
    root.add<Image>(filled(0xFF00FF, 40'000, 1))->setSize(100, 100);
    EXPECT_EQ(pixel(50, 50), 0xFF00FFu);
    EXPECT_TRUE(reported.starts_with("a texture of 40000 by 1 is larger"));
    // The sink refers to a local variable, so it must be gone before the test returns.
    setReportSink(nullptr);
}

TEST_F(DisplayTest, PlaysClipsWhileTheAppRuns) {
    TestTime time;
    int runs = 0;
    // The colours 1, 2 and 3 tell which frame is drawn.
    const Textures frames{filled(1), filled(2), filled(3)};
    const auto clip = root.add<MovieClip>(frames, 10);
    clip->on(MovieClip::COMPLETE, &root, [&] { ++runs; });
    clip->play();
    // At 10 frames per second the third frame is shown from 0.2 to 0.3 seconds.
    time.pass(0.25);
    EXPECT_EQ(pixel(0, 0), 3u);
    display.stop();
    // These 5 seconds don't count for the clip. It goes on at 0.25, so another 0.1 seconds takes
    // it past its end at 0.3 and back to the first frame, with one COMPLETE.
    time.pass(5);
    display.start();
    EXPECT_EQ(clip->currentFrame(), 2u);
    time.pass(0.1);
    EXPECT_EQ(clip->currentFrame(), 0u);
    EXPECT_EQ(runs, 1);

    // Without the loop the clip stops on its last frame and reports its end once more.
    clip->setLoop(false);
    time.pass(5);
    EXPECT_EQ(clip->currentFrame(), 2u);
    EXPECT_FALSE(clip->isPlaying());
    EXPECT_EQ(runs, 2);
    // The frame being shown is replaced, and the change is visible though the clip stands still.
    clip->setFrame(2, filled(9));
    EXPECT_EQ(pixel(0, 0), 9u);
}

TEST_F(DisplayTest, ReportsActivationAndDeactivation) {
    std::string received;
    Application::instance().on(Application::DEACTIVATE, &root, [&] { received += "gone "; });
    Application::instance().on(Application::ACTIVATE, &root, [&] { received += "back "; });
    // These events wait in the queue until the loop passes. The focus is lost twice in a row, but
    // that must be reported once.
    for (const auto change : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window.event = uint8_t(change);
        SDL_PushEvent(&event);
    }
    // These two must be handled inside SDL_PushEvent, before "at once" is logged, and not again
    // when the loop passes.
    for (const auto change : {SDL_APP_WILLENTERBACKGROUND, SDL_APP_DIDENTERFOREGROUND}) {
        SDL_Event event{uint32_t(change)};
        SDL_PushEvent(&event);
        received += "at once ";
    }
    Loop::instance().pass();
    EXPECT_EQ(received, "gone at once back at once gone back ");
}

TEST_F(DisplayTest, SharesTexturesWithASecondWindow) {
    const TexturePtr red = filled(0xFF0000);
    root.add<Image>(red)->setSize(100, 100);
    const auto other = make<NativeWindow>("Second", Rectangle{0, 0, 300, 200}, Point{100, 100});
    const auto image = other->stage()->add<Image>(red);
    image->setSize(50, 50);
    // Reads the second window's own surface, as pixel() sees the main display. The pitch is in
    // bytes, hence the division by 4, and the mask drops the highest byte.
    const auto shownAt = [](int x, int y) {
        const SDL_Surface* const surface = SDL_GetWindowSurface(SDL_GetWindowFromID(2));
        return reinterpret_cast<const uint32_t*>(surface->pixels)[y * surface->pitch / 4 + x] & WHITE;
    };
    Loop::instance().pass();
    // The image covers 0 to 49 in both directions, so the two points lie on either side of its
    // corner.
    EXPECT_EQ((std::array{shownAt(49, 49), shownAt(50, 50)}), (std::array{0xFF0000u, 0u}));
    image->moveTo(50, 50);
    Loop::instance().pass();
    EXPECT_EQ((std::array{shownAt(49, 49), shownAt(50, 50)}), (std::array{0u, 0xFF0000u}));
    // The main window still shows the same texture at its own size.
    EXPECT_EQ((std::array{pixel(99, 99), pixel(100, 100)}), (std::array{0xFF0000u, 0u}));
}

TEST(ViewPortTest, FitsTheStageIntoItsViewPort) {
    Display& display = Display::instance();
    // The view port is half as large as the stage, so the scale is 0.5, and it starts 100 pixels
    // from the left. The expected width of 768 has the same margin on the right.
    display.open<Sprite>(1136, 640, {100, 0, 568, 320});
    Loop::instance().pass();
    // Wider than the stage, to show that nothing is drawn in the margins.
    const auto quad = display.root()->add<Quad>(2000, 640, 0xFF0000);
    const Picture picture = display.picture();
    const auto redAt = [&](int x) { return int(picture.pixels[4 * size_t(160 * picture.width + x)]); };
    EXPECT_EQ(picture.width, 768);
    EXPECT_EQ((std::array{redAt(99), redAt(100), redAt(667), redAt(668)}), (std::array{0, 255, 255, 0}));

    std::string received;
    quad->on(DisplayObject::TOUCH, quad.get(), [&](const TouchEvent& event) {
        const Touch& touch = event.touches.front();
        received += std::to_string(int(touch.phase)) + " at " + std::to_string(std::lround(touch.position.x)) + ", ";
    });
    // A motion event needs the button mask to count as dragging, while the two button events name
    // the button itself.
    const auto push = [](uint32_t type, int x) {
        SDL_Event event{type};
        if (type == SDL_MOUSEMOTION) {
            event.motion.state = SDL_BUTTON_LMASK;
            event.motion.x = x;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
        }
        SDL_PushEvent(&event);
    };
    push(SDL_MOUSEBUTTONDOWN, 384);
    // The three moves arrive within one pass and the last one counts: (500 - 100) / 0.5 = 800.
    for (const int x : {400, 450, 500}) push(SDL_MOUSEMOTION, x);
    push(SDL_MOUSEBUTTONUP, 510);
    Loop::instance().pass();
    EXPECT_EQ(received, "0 at 568, 1 at 800, 3 at 820, ") << "only one move event per frame";
}

TEST(ViewPortTest, KeepsItsShapeWhenTheWindowIsResized) {
    Display& display = Display::instance();
    display.open<Sprite>(400, 400, {0, 0, 400, 400});
    Loop::instance().pass();
    const auto quad = display.root()->add<Quad>(400, 400, 0xFF0000);
    // The square stage fits into 300 by 200 at a scale of 0.5. It is then 200 wide and centred,
    // with margins of 50.
    SDL_SetWindowSize(SDL_GetWindowFromID(1), 300, 200);
    const Picture picture = display.picture();
    const auto redAt = [&](int x) { return int(picture.pixels[4 * size_t(100 * picture.width + x)]); };
    EXPECT_EQ((std::array{redAt(49), redAt(50), redAt(249), redAt(250)}), (std::array{0, 255, 255, 0}));

    Point touched;
    quad->on(DisplayObject::TOUCH, quad.get(),
             [&](const TouchEvent& event) { touched = event.touches.front().position; });
    SDL_Event event{SDL_MOUSEBUTTONDOWN};
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = 100;
    event.button.y = 150;
    SDL_PushEvent(&event);
    Loop::instance().pass();
    // Back on the stage: (100 - 50) / 0.5 = 100 and 150 / 0.5 = 300.
    EXPECT_EQ(touched, (Point{100, 300}));
}

}  // namespace

}  // namespace platform
