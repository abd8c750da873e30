#include <gtest/gtest.h>

#include <fstream>

#include "platform/display/Display.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "platform/display/TextLayout.h"

namespace platform {

namespace {

/// Every letter is as wide as the font is large.
struct SquareFont : Font {
    double lineHeight(double size) const override { return size; }
    double width(std::string_view text, double size, bool) const override {
        double letters = 0;
        for (; !text.empty(); ++letters) takeLetter(text);
        return letters * size;
    }
};

std::string linesOf(std::string_view text, std::optional<double> width) {
    std::string all;
    for (const TextLine& line : breakLines(readMarkup(text), SquareFont(), 1, width)) {
        for (const TextRun& run : line.runs) all += run.text;
        all += "|";
    }
    return all;
}

TEST(TextLayoutTest, BreaksLinesBetweenWordsOrWhereItMust) {
    EXPECT_EQ(linesOf("good luck to you", 9), "good luck|to you|");
    EXPECT_EQ(linesOf("a unbelievable", 5), "a|unbel|ievab|le|");
    EXPECT_EQ(linesOf("äöü äö", 3), "äöü|äö|");
    EXPECT_EQ(linesOf("one\ntwo\r\n\nthree", std::nullopt), "one|two||three|");
    EXPECT_EQ(linesOf("", 5), "|");
    EXPECT_EQ(linesOf("wide", 0), "w|i|d|e|");
}

TEST(TextLayoutTest, ReadsItsFewTagsAndLeavesTheRest) {
    const auto runs = readMarkup("1 < 2 <b>and</b> <font color=\"#FFCC00\">gold<br/></font>&amp; <i>more");
    ASSERT_EQ(runs.size(), 5u);
    EXPECT_EQ(runs[0].text, "1 < 2 ");
    EXPECT_TRUE(runs[1].isBold);
    EXPECT_EQ(runs[3].color, 0xFFCC00u);
    EXPECT_EQ(runs[3].text, "gold\n");
    EXPECT_EQ(runs[4].text, "& <i>more");
}

TEST(TextFieldTest, TakesTheSizeOfItsText) {
    registerFont("Square", std::make_shared<SquareFont>());
    TextField field(100, 50, "four", "Square", 10);
    EXPECT_EQ(field.width(), 100);
    EXPECT_EQ(field.textBounds(), (Rectangle{30, 20, 40, 10}));
    field.setAutoSize(AutoSize::BOTH);
    EXPECT_EQ(field.bounds(&field), (Rectangle{0, 0, 40, 10}));
    field.setAutoSize(AutoSize::VERTICAL);
    field.setText("four four four");
    EXPECT_EQ(field.bounds(&field), (Rectangle{0, 0, 100, 20}));
}

TEST(TextFieldTest, ShowsLettersAndTheirGlow) {
    Display& display = Display::instance();
    display.open<Sprite>(400, 100, {0, 0, 800, 200});
    Loop::instance().pass();
    display.root()->add<Quad>(400, 100, 0x402040);
    const auto text = display.root()->add<TextField>(400, 100, "GOOD LUCK!", "no such font", 48, 0xFFCC33, true);
    const auto count = [&](auto matches) {
        const Picture picture = display.picture();
        int found = 0;
        for (size_t i = 0; i < picture.pixels.size(); i += 4)
            found += matches(picture.pixels[i], picture.pixels[i + 1], picture.pixels[i + 2]);
        return found;
    };
    const auto isGold = [](int r, int g, int b) { return r > 240 && g > 190 && b < 80; };
    const auto isDark = [](int r, int g, int b) { return r + g + b < 30; };
    const int gold = count(isGold);
    EXPECT_GT(gold, 5000);
    EXPECT_EQ(count(isDark), 0);
    text->setGlow({.color = BLACK, .blur = 3, .strength = 4});
    EXPECT_NEAR(count(isGold), gold, gold / 50);
    EXPECT_GT(count(isDark), 3000);
    if (const char* file = std::getenv("PICTURE")) {
        const auto png = display.picture().encodePng();
        std::ofstream(file, std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
    }
}

}  // namespace

}  // namespace platform
