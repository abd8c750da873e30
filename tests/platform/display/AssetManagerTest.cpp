/*
 * Writes small pictures, atlases, fonts, sounds and data files into a temporary folder, loads them
 * through the asset queue and looks them up by name. Loading goes on in the passes of the loop, so
 * a test starts a queue, collects the reported shares of progress and runs passes until the share
 * reaches 1. Messages go to a string instead of the log, which lets a test check both that
 * problems are reported and that good files cause no message.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/display/AssetManager.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

// The only letter is "A", with an advance of 3 at size 8. Its page is the picture that the fixture
// writes.
constexpr std::string_view TINY_FONT = R"(<font><info size="8"/><common lineHeight="10"/>
    <pages><page id="0" file="sheet.png"/></pages>
    <chars><char id="65" x="0" y="0" width="2" height="2" xoffset="0" yoffset="0" xadvance="3" page="0"/></chars>
    </font>)";

/// A WAV file with 10 ms of silence.
const std::string SILENCE =
    std::string("RIFF\xC4\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x80\x3E\0\0\2\0\x10\0", 36) +
    std::string("data\xA0\0\0\0", 8) + std::string(160, '\0');

/// Advances by one frame whenever it is read, so that only one asset is loaded per pass.
struct SlowClock : Clock {
    Duration now() const override { return time += Duration(16'667); }
    mutable Duration time{0};
};

struct AssetManagerTest : testing::Test {
    AssetManagerTest() {
        const auto png = Picture{4, 2, std::vector<uint8_t>(32, 255)}.encodePng();
        picture = {png.begin(), png.end()};
        write("inner/sheet.png", picture);
        Loop::instance().setClock(std::make_shared<SlowClock>());
        setReportSink([this](std::string_view text) { reports += std::string(text) + "\n"; });
    }
    ~AssetManagerTest() override {
        // The sink refers to this object, so it must be removed before the members are destroyed.
        setReportSink(nullptr);
        fs::remove_all(folder);
    }

    void write(const fs::path& name, std::string_view text) {
        fs::create_directories((folder / name).parent_path());
        std::ofstream(folder / name, std::ios::binary) << text;
    }

    void load(const std::string& location) {
        // Anything that a test has put into the queue before is loaded together with this
        // location.
        assets.enqueue(location);
        assets.loadQueue(&assets, [this](double share) { shares.push_back(share); });
    }

    void waitForEnd() { waitForEnd(shares); }
    static void waitForEnd(const std::vector<double>& shares) {
        // Gives up after 5000 passes without a failure of its own, and the checks that follow then
        // fail. A list that already ends with 1 returns at once, so it must be cleared before it
        // is used for another queue.
        for (int pass = 0; pass < 5000 && (shares.empty() || shares.back() < 1); ++pass) {
            Loop::instance().pass();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    // The process ID keeps tests that run at the same time out of each other's folders.
    const fs::path folder = fs::temp_directory_path() / ("assets" + std::to_string(getpid()));
    std::string picture;
    AssetManager assets;
    std::vector<double> shares;
    std::string reports;
};

TEST_F(AssetManagerTest, FindsAssetsByName) {
    // The path points out of the folder, but the picture is still found by its file name. The
    // atlas lists "win_2" first, while textures() must return both in the order of their names.
    write("inner/a.xml", R"(<TextureAtlas imagePath="../../sheet.png">
        <SubTexture name="win_2" x="2" y="0" width="2" height="2"/>
        <SubTexture name="win_1" x="0" y="0" width="2" height="1" frameX="-1" frameY="-1" frameWidth="5" frameHeight="6"/>
        </TextureAtlas>)");
    write("inner/b.json",
          R"({"imagePath": "sheet.png", "regions": [{"name": "turned", "x": 0, "y": 0, "width": 4, "height": 2,
        "rotated": true}]})");
    // This atlas lies in another folder than its picture. Its scale turns pixels into half as many
    // points, so the frame of 4 by 2 pixels is 2 points wide and the 2 by 2 region fills one point
    // each way.
    write("sharp.xml", R"(<TextureAtlas imagePath="sheet.png" scale="2">
        <SubTexture name="half" x="2" y="0" width="2" height="2" frameWidth="4" frameHeight="2"/></TextureAtlas>)");
    write("lines.json", R"({"lines": 27})");
    write("rules.xml", "<rules/>");
    write("notes.txt", "abc");
    write("inner/Tiny8.fnt", TINY_FONT);
    write("Reef - spin.win.wav", SILENCE);
    load(folder);
    waitForEnd();

    // The picture is 4 pixels wide, so this shows that the scale from the atlas also applies to
    // the whole sheet.
    EXPECT_EQ(assets.texture("sheet")->width(), 2);
    EXPECT_EQ(assets.texture("half")->width(), 2);
    EXPECT_EQ(assets.texture("half")->content(), Rectangle(0, 0, 1, 1));
    EXPECT_EQ(assets.texture("win_1")->height(), 6);
    EXPECT_EQ(assets.textures("win_"), (Textures{assets.texture("win_1"), assets.texture("win_2")}));
    // The region is 4 by 2 in the sheet. As it is rotated, the texture is 2 wide and 4 high.
    EXPECT_EQ(assets.texture("turned")->height(), 4);
    EXPECT_EQ(*assets.json("lines"), (boost::json::value{{"lines", 27}}));
    EXPECT_TRUE(assets.xml("rules")->child("rules"));
    EXPECT_THAT(*assets.bytes("notes"), ElementsAre('a', 'b', 'c'));
    // Only the last ending is removed from the name, and the dot before "win" stays.
    EXPECT_EQ(assets.sound("Reef - spin.win")->length(), 10);
    // Three letters with an advance of 3 at size 8 take 9, and twice that at size 16.
    EXPECT_EQ(findFont("Tiny8")->width("AAA", 16, false), 18);
    EXPECT_EQ(reports, "");

    assets.purge();
    // findTextures() stays silent when it finds nothing, while textures() and findFont() below
    // report the missing name.
    EXPECT_TRUE(assets.findTextures("win_").empty());
    EXPECT_EQ(reports, "");
    assets.textures("win_");
    findFont("Tiny8");
    EXPECT_THAT(reports, AllOf(HasSubstr("[ win_ ]"), HasSubstr("Tiny8")));
}

TEST_F(AssetManagerTest, ReportsBrokenFilesAndLoadsTheRest) {
    write("broken.png", "\x89PNG and then nothing");
    write("missing.xml", R"(<TextureAtlas imagePath="gone.png"/>)");
    // The sheet is 4 pixels wide. "far" would reach from 3 to 12 and is left out, while "near"
    // ends exactly at 4 and must still load from the same atlas.
    write("inner/outside.xml",
          R"(<TextureAtlas imagePath="sheet.png"><SubTexture name="far" x="3" width="9" height="1"/>
        <SubTexture name="near" x="3" width="1" height="1"/></TextureAtlas>)");
    write("torn.fnt", "<font><info size='8'/>");
    write("odd.json", R"({"imagePath": "sheet.png", "regions": [7]})");
    write("noise.mp3", "no sound");
    assets.enqueue(folder / "no such file.png");
    // The report should name the file but not repeat the query of the address, which may hold
    // private values.
    assets.enqueue("file:///nowhere/icon.png?ticket=secret");
    load(folder);
    waitForEnd();

    // Files that fail count as done, or the progress would never reach 1.
    EXPECT_EQ(shares.back(), 1);
    for (const char* name : {"broken.png", "missing.xml", "outside.xml", "torn.fnt", "odd.json", "noise.mp3",
                             "no such file.png", "nowhere/icon.png"})
        EXPECT_THAT(reports, HasSubstr(name));
    EXPECT_THAT(reports, Not(HasSubstr("secret")));
    EXPECT_TRUE(assets.texture("near"));
    EXPECT_FALSE(assets.texture("far"));
}

TEST_F(AssetManagerTest, LoadsQueuesInOrder) {
    write("coin.v2.png", picture);
    // From an address the name ends at the first dot, which gives "coin". The same file loaded by
    // its path below is called "coin.v2". A name passed along replaces both.
    assets.enqueue(fileUrl(folder / "coin.v2.png"));
    assets.enqueue(fileUrl(folder / "coin.v2.png"), "imgBG");
    load(folder / "inner");
    std::vector<double> second;
    assets.enqueue(folder / "coin.v2.png");
    assets.loadQueue(&assets, [&](double share) {
        // The second queue must not report anything until the first one is complete.
        EXPECT_EQ(shares.back(), 1);
        second.push_back(share);
    });
    EXPECT_TRUE(shares.empty());
    waitForEnd();
    // The shares are written this way because they are compared exactly, and 1 - 2 / 3.0 differs
    // from 1 / 3.0 in the last digit.
    EXPECT_THAT(shares, ElementsAre(1 - 2 / 3.0, 1 - 1 / 3.0, 1));
    EXPECT_TRUE(assets.texture("coin") && assets.texture("imgBG") && assets.texture("sheet"));

    waitForEnd(second);
    EXPECT_THAT(second, ElementsAre(1));
    EXPECT_TRUE(assets.texture("coin.v2"));

    shares.clear();
    assets.loadQueue(&assets, [&](double share) { shares.push_back(share); });
    waitForEnd();
    EXPECT_THAT(shares, ElementsAre(1)) << "an empty queue completes immediately";

    load(folder);
    // Purging also cancels a queue that is still loading. The list keeps the single entry from the
    // empty queue, so a further entry would mean that the cancelled one went on.
    assets.purge();
    Loop::instance().pass();
    EXPECT_EQ(shares.size(), 1u);
}

}  // namespace

}  // namespace platform
