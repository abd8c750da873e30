/*
 * Shows single roulette views on a test screen and checks what they display and which taps they
 * accept. Each test feeds one view with taps, statistics or results and reads back the outcome.
 * The statistics panel must see later changes to its config, since the test replaces the
 * statistics after the panel is shown.
 */
#include "roulette/PolyButton.h"
#include "roulette/StatsDisplay.h"
#include "tests/player/SingleScreen.h"

namespace roulette {

namespace {

struct RouletteViews : SingleScreen {};

TEST_F(RouletteViews, DetectTapsInSkewedOutlines) {
    const auto button = show<PolyButton>(BetZone{.points = {{0, 0}, {0, 60}, {40, 60}, {40, 0}}, .skew = -30});
    button->moveTo(200, 200);
    int taps = 0;
    button->on(BaseAsset::CLICKED, this, [&] { ++taps; });
    pass(0.1);
    tapPoint(button.get(), {32, 25});
    EXPECT_EQ(taps, 1) << "the button is skewed: its lower part is farther to the right";
    tapPoint(button.get(), {32, -25});
    EXPECT_EQ(taps, 1);

    // The text set before the label exists is logged as a mistake but kept, so it appears once the
    // label is added.
    button->setText("17");
    EXPECT_TRUE(hasLogged("call addLabel() to add text to this asset"));
    button->addLabel();
    EXPECT_TRUE(waitForText("17"));
}

TEST_F(RouletteViews, HandleIncompleteStatistics) {
    RouletteConfig config;
    const auto panel = show<StatsPanel>(config);
    // No statistics have been set at this point, and the panel must cope with that.
    panel->updateStats();
    const auto update = [&](const char* text) {
        config.stats = std::make_shared<boost::json::object>(boost::json::parse(text).as_object());
        panel->updateStats();
    };
    update(R"({"RedPercentage": 48.6, "BlackPercentage": "48.60", "ColdNumbers": [],
               "HotNumbers": [{"HotNumber": {"HotNumber": 7, "Occurrences": 99}}]})");
    EXPECT_TRUE(Screen::findText("48.6%"));
    EXPECT_TRUE(Screen::findText("48.60%"));
    EXPECT_FALSE(Screen::findText("99")) << "at most as many hot numbers as cold numbers";

    std::string cold;
    for (const char* number : {"37", "\"37\"", "12", "13", "14"})
        cold += std::string(cold.empty() ? "" : ",") + R"({"ColdNumber": {"ColdNumber": )" + number +
                R"(, "SpinsSinceLastOccurred": 88}})";
    update((R"({"ColdNumbers": [)" + cold + R"(], "HotNumbers": [{"HotNumber": {"HotNumber": 37}}]})").c_str());
    const auto texts = Screen::texts();
    // Number 37 is shown as "00": twice among the cold numbers, given once as a number and once as
    // a string, and once as the hot number, which has no occurrences here.
    EXPECT_EQ(std::ranges::count(texts, "00"), 3);
    EXPECT_EQ(std::ranges::count(texts, "88"), 4) << "only four numbers are shown";
}

TEST_F(RouletteViews, KeepTheLastTwentyNumbers) {
    RouletteConfig config;
    config.assetMgr = loadPackage("games/roulette/american/textures");
    const auto column = show<HistoryPanel>(config);
    for (const int number : {9, 8, 37}) column->addResult(number);
    EXPECT_EQ(Screen::texts(), (std::vector<std::string>{"9", "8", "00"}));
    // Three results and 18 more make 21, one over the limit, so the 9 drops out and the 8 becomes
    // the oldest.
    for (int spin = 0; spin < 18; ++spin) column->addResult(7);
    const auto texts = Screen::texts();
    EXPECT_EQ(texts.size(), 20);
    EXPECT_EQ(texts.front(), "8") << "the oldest number was removed";
    EXPECT_GT(Screen::findText("8")->y(), Screen::findText("00")->y());
}

}  // namespace

}  // namespace roulette
