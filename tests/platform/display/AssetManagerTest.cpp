#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "platform/display/AssetManager.h"
#include "platform/display/Font.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

namespace fs = std::filesystem;

struct AssetManagerTest : testing::Test {
    AssetManagerTest() {
        fs::create_directories(folder / "inner");
        const auto png = Picture{4, 2, std::vector<uint8_t>(32, 255)}.encodePng();
        write("inner/sheet.png", {reinterpret_cast<const char*>(png.data()), png.size()});
        setReportSink([this](std::string_view text) { reports += std::string(text) + "\n"; });
    }
    ~AssetManagerTest() override {
        setReportSink(nullptr);
        fs::remove_all(folder);
    }

    void write(const fs::path& name, std::string_view text) { std::ofstream(folder / name) << text; }

    void loadAll() {
        assets.enqueue(folder);
        assets.loadQueue(&assets, [this](double share) {
            EXPECT_GE(share, progress);
            progress = share;
        });
        for (int pass = 0; pass < 1000 && progress < 1; ++pass) {
            Loop::instance().pass();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        EXPECT_EQ(progress, 1);
    }

    const fs::path folder = fs::temp_directory_path() / ("assets" + std::to_string(getpid()));
    AssetManager assets;
    double progress = 0;
    std::string reports;
};

TEST_F(AssetManagerTest, FindsRegionsByNameAndSequencesByPrefix) {
    write("a.xml", R"(<TextureAtlas imagePath="sheet.png">
        <SubTexture name="win_2" x="2" y="0" width="2" height="2"/>
        <SubTexture name="win_1" x="0" y="0" width="2" height="1" frameX="-1" frameY="-1" frameWidth="5" frameHeight="6"/>
        </TextureAtlas>)");
    write("b.json",
          R"({"imagePath": "sheet.png", "regions": [{"name": "turned", "x": 0, "y": 0, "width": 4, "height": 2,
        "rotated": true}]})");
    write("c.json", R"({"lines": 27})");
    write("d - CLICK.wav",
          {"RIFF\x2C\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x64\0\0\0\xC8\0\0\0\2\0\x10\0data\x8\0\0\0\0\0\1\0\2\0\3\0", 52});
    write("Tiny8.fnt", R"(<font><info size="8"/><common lineHeight="10"/><pages><page id="0" file="sheet.png"/></pages>
        <chars><char id="65" x="0" y="0" width="2" height="2" xoffset="0" yoffset="0" xadvance="3" page="0"/></chars>
        <kernings><kerning first="65" second="65" amount="-1"/></kernings></font>)");
    loadAll();
    EXPECT_EQ(assets.texture("sheet")->width(), 4);
    EXPECT_EQ(assets.texture("win_1")->height(), 6);
    EXPECT_EQ(assets.textures("win_"), (Textures{assets.texture("win_1"), assets.texture("win_2")}));
    EXPECT_EQ(assets.texture("turned")->height(), 4);
    EXPECT_EQ(*assets.json("c"), (boost::json::value{{"lines", 27}}));
    EXPECT_EQ(assets.sound("d - CLICK")->length(), 40);
    EXPECT_EQ(findFont("Tiny8")->width("AAA", 16, false), 14);
    EXPECT_EQ(reports, "");
}

TEST_F(AssetManagerTest, ReportsWhatIsBrokenAndLoadsTheRest) {
    write("broken.png", "\x89PNG and then nothing");
    write("missing.xml", R"(<TextureAtlas imagePath="gone.png"/>)");
    write("outside.xml",
          R"(<TextureAtlas imagePath="sheet.png"><SubTexture name="x" x="3" width="9" height="1"/></TextureAtlas>)");
    write("torn.fnt", "<font><info size='8'/>");
    write("silent.wav", "RIFF");
    assets.enqueue(folder / "no such file.png");
    loadAll();
    for (const char* name : {"broken.png", "missing.xml", "outside.xml", "torn.fnt", "silent.wav", "no such file.png"})
        EXPECT_NE(reports.find(name), std::string::npos) << name;
    EXPECT_TRUE(assets.texture("sheet"));
    EXPECT_FALSE(assets.texture("x"));
}

}  // namespace

}  // namespace platform
