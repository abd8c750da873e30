/*
 * Opens dialogs with a generated picture or a missing file and checks that they are built or
 * closed. Initializing a dialog starts the loading, and the dialog is built in a later pass of the
 * loop, where it records its edges. A request to close reaches the layer as an event, and the
 * layer then removes its children. The tests cover both ways of loading, as a single background
 * and as a list of assets.
 */
#include "shell/TemplateDialogScene.h"

#include <gtest/gtest.h>

#include "platform/display/Display.h"
#include "tests/TestFolder.h"
#include "tests/TestServer.h"

namespace shell {

namespace {

/// A dialog with one picture, which is built after the picture was loaded.
class Offer : public TemplateDialogScene {
public:
    void init(const boost::json::value& location) override {
        // The base class comes first, since the picture's path is read from initObj right after
        // it.
        TemplateDialogScene::init(location);
        const std::string picture(initObj.as_string());
        isAlone ? loadBackgroundImage(picture) : loadDialogAssets({{"imgBG", picture}});
    }
    void buildDialog() override { edges = {double(LEFT), double(TOP), double(RIGHT), double(BOTTOM)}; }

    bool isAlone = false;
    // Empty until the dialog is built, which is how the tests tell whether that happened.
    std::optional<Rectangle> edges;
};

struct TemplateDialogSceneTest : testing::Test {
    TemplateDialogSceneTest() {
        Display::instance().open<Sprite>(1136, 640, {0, 0, 1136, 640});
        Loop::instance().pass();
        Display::instance().root()->addChild(layer);
        // Makes closing visible to the tests: a child count of 0 means that the dialog asked for
        // it.
        layer->on(SceneEvents::CLOSE_DIALOG_SCENE, layer.get(), [this] { layer->removeChildren(true); });
    }

    std::shared_ptr<Offer> open(const std::string& location, bool isAlone = false) {
        const auto offer = layer->add<Offer>();
        offer->isAlone = isAlone;
        offer->init(boost::json::string(location));
        return offer;
    }
    std::string save(const std::string& name, const Picture& picture) {
        const std::filesystem::path file = folder / name;
        const auto png = picture.encodePng();
        // The temporary stream is closed at the end of this statement, so the file is complete
        // before its path is returned.
        std::ofstream(file, std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
        return file;
    }

    const TestFolder folder;
    // Uses `folder`, which must therefore be declared before it. The picture is opaque white with
    // four bytes per pixel.
    const std::string picture = save("offer.png", {1800, 1000, std::vector<uint8_t>(4UL * 1800 * 1000, 255)});
    const std::shared_ptr<Sprite> layer = make<Sprite>();
};

}  // namespace

TEST_F(TemplateDialogSceneTest, ClosesWithoutItsBackground) {
    for (const bool isAlone : {true, false}) {
        const auto offer = open(picture, isAlone);
        EXPECT_EQ(layer->childCount(), 1);
        ASSERT_TRUE(passUntil([&] { return offer->edges.has_value(); }));
        // The fields hold edges here, not a size. The picture is shown at half its size, 900 by
        // 500, in the centre of the stage: (1136 - 900) / 2 = 118 and (640 - 500) / 2 = 70, which
        // puts the right edge at 1018 and the bottom at 570.
        EXPECT_EQ(*offer->edges, (Rectangle{118, 70, 1018, 570}));
        layer->removeChildren(true);

        const auto broken = open(folder / "none.png", isAlone);
        EXPECT_TRUE(passUntil([&] { return layer->childCount() == 0; }));
        EXPECT_FALSE(broken->edges);
    }
}

TEST_F(TemplateDialogSceneTest, IsNotBuiltAfterItWasClosed) {
    const auto one = open(picture, true), other = open(picture);
    // Removed before the loop passes again, so both pictures are still to come. The local pointers
    // keep the dialogs alive, and a late call to build them would set their edges.
    layer->removeChildren(true);
    runPasses(200);
    EXPECT_FALSE(one->edges || other->edges);
}

}  // namespace shell
