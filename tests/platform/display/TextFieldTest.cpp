/*
 * Checks text at three levels: breaking into lines, the layout of a text field, and the drawn
 * pixels. The first two mostly use a font with square letters, so that widths and positions can be
 * worked out by hand, and a small bitmap font is read from XML. The drawing tests open the display
 * and count pixels by colour, which leaves room for differences between fonts.
 */
#include <gtest/gtest.h>

#include "platform/display/BitmapFont.h"
#include "platform/display/Display.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "platform/display/TextLayout.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

/// A font whose letters are all as wide as the font size.
struct SquareFont : Font {
    double lineHeight(double size) const override { return size; }
    double baseline(double size) const override { return size; }
    double width(std::string_view text, double size, bool) const override {
        // Counts the calls, so that a test can tell whether a text was measured again.
        ++measured;
        double letters = 0;
        // takeLetter() shortens the view by one letter, which may be several bytes long.
        for (; !text.empty(); ++letters) takeLetter(text);
        return letters * size;
    }
    mutable int measured = 0;
};

// At font size 1 the width is a number of letters. The mark after each line makes empty lines
// visible.
std::string linesOf(std::string_view text, std::optional<double> width) {
    std::string all;
    for (const TextLine& line : breakLines(text, {std::make_shared<SquareFont>(), 1}, width)) all += line.text + "|";
    return all;
}

TEST(TextLayoutTest, BreaksLines) {
    EXPECT_EQ(linesOf("good luck to you", 9), "good luck|to you|");
    // A word longer than the line starts on a new one and is cut into pieces of 5. The rest, "le",
    // isn't joined by "day", as "le day" has 6 letters.
    EXPECT_EQ(linesOf("a unbelievable day", 5), "a|unbel|ievab|le|day|");
    EXPECT_EQ(linesOf("äöü äö", 3), "äöü|äö|");
    // Without a width just the line breaks count, and the space at the end is kept.
    EXPECT_EQ(linesOf("one\ntwo\n\nthree ", std::nullopt), "one|two||three |");
    EXPECT_EQ(linesOf("", 5), "|");
    // At least one letter goes into a line, or a width of 0 would never use up the text.
    EXPECT_EQ(linesOf("wide", 0), "w|i|d|e|");
}

TEST(TextFieldTest, MeasuresItsTextWithoutAStage) {
    const auto font = std::make_shared<SquareFont>();
    registerFont("Square", font);
    // The font is found although the case of its name differs. The text of 40 by 10 is centred in
    // the box: (100 - 40) / 2 = 30 and (50 - 10) / 2 = 20.
    TextField field(100, 50, "four", "square", 10);
    EXPECT_EQ(field.textBounds(), (Rectangle{30, 20, 40, 10}));
    field.setAutoSize(AutoSize::BOTH);
    EXPECT_EQ(field.bounds(&field), (Rectangle{0, 0, 40, 10}));

    field.setAutoSize(AutoSize::VERTICAL);
    // The first line has 9 letters with the tab, 90 wide, and fits into 100. "\r\n" is one break,
    // so there are two lines: 10 + 5 + 10 = 25.
    field.setText("four\tfour\r\nfour");
    field.setLeading(5);
    EXPECT_EQ(field.bounds(&field), (Rectangle{0, 0, 100, 25}));
    const int measured = font->measured;
    field.setColor(WHITE);
    field.setAlpha(0.5);
    EXPECT_EQ(field.height(), 25);
    EXPECT_EQ(font->measured, measured) << "measured again only after a change of the text or format";

    field.setAutoSize(AutoSize::NONE);
    field.setLeading(0);
    field.setHeight(14);
    EXPECT_EQ(field.textBounds().height, 10) << "lines that don't fit into the box are not shown";
    // 12 letters of size 10 need 120, more than the box has. At size 8 they take 96 by 8, which
    // leaves margins of 2 and 3.
    field.setText("unbelievable");
    field.setAutoScale(true);
    EXPECT_EQ(field.textBounds(), (Rectangle{2, 3, 96, 8}));

    field.setAutoScale(false);
    // A box without a size doesn't limit the text: it is neither broken nor hidden, but centred on
    // the origin.
    field.setWidth(0);
    field.setHeight(0);
    EXPECT_EQ(field.textBounds(), (Rectangle{-60, -5, 120, 10}));
}

TEST(TextFieldTest, ScalesBitmapFonts) {
    const TexturePtr page = Texture::fromPicture({4, 4, std::vector<uint8_t>(64, 255)});
    pugi::xml_document table;
    table.load_string(R"(<font><info size="8"/><common lineHeight="10"/><pages><page id="0" file="page.png"/></pages>
        <chars><char id="65" x="1" y="1" width="2" height="2" xoffset="1" yoffset="3" xadvance="3" page="0"/></chars>
        <kernings><kerning first="65" second="65" amount="-1"/></kernings></font>)");
    const auto font = BitmapFont::read(table.child("font"), [&](const char*) { return page; });
    ASSERT_TRUE(font);
    // The scale is 16 / 8 = 2. Three advances of 3 and two kernings of -1 make 7, doubled to 14.
    EXPECT_EQ((*font)->width("AAA", 16, false), 14);
    EXPECT_EQ((*font)->lineHeight(4), 5);
    EXPECT_GT((*font)->width("A中", 8, false), 6) << "a missing letter also has a width";
    std::vector<Rectangle> areas;
    (*font)->layOut("AA中", 16, false, [&](const TexturePtr&, const Rectangle& area) { areas.push_back(area); });
    ASSERT_EQ(areas.size(), 3u);
    // The second letter starts at 3 - 1 = 2. With its offset of 1 and the scale of 2 that is x =
    // 6, and y = 3 * 2 = 6, for a size of 4. Half a pixel of the page is 1 here, added on each
    // side.
    EXPECT_EQ(areas[1], (Rectangle{5, 5, 6, 6})) << "the letter with a margin of half a pixel";

    // Reading fails if a page has no texture, and also without a font element.
    EXPECT_FALSE(BitmapFont::read(table.child("font"), [](const char*) { return nullptr; }));
    EXPECT_FALSE(BitmapFont::read({}, nullptr));
}

struct DrawnTextTest : testing::Test {
    DrawnTextTest() {
        // Set before the display opens, to catch reports from then on. The sink holds a pointer to
        // this fixture, so the destructor has to remove it.
        setReportSink([this](std::string_view text) { reports += text; });
        // The view port is twice the size of the stage, so a unit of the stage is two pixels wide.
        display.open<Sprite>(400, 100, {0, 0, 800, 200});
        Loop::instance().pass();
        // This ground counts neither as gold nor as dark: its red is 64 and its channels add up to
        // 160.
        display.root()->add<Quad>(400, 100, 0x402040);
    }
    ~DrawnTextTest() override { setReportSink(nullptr); }

    int count(const std::function<bool(int r, int g, int b)>& matches) {
        const Picture picture = display.picture();
        int found = 0;
        for (size_t i = 0; i < picture.pixels.size(); i += 4)
            found += matches(picture.pixels[i], picture.pixels[i + 1], picture.pixels[i + 2]);
        return found;
    }
    // Matches the text colour 0xFFCC33 and leaves out most of the blended pixels at the edges of
    // letters.
    int gold() {
        return count([](int r, int g, int b) { return r > 240 && g > 190 && b < 80; });
    }
    int dark() {
        return count([](int r, int g, int b) { return r + g + b < 30; });
    }

    Display& display = Display::instance();
    std::string reports;
};

TEST_F(DrawnTextTest, DrawsGlowsAndShadows) {
    // A missing font is reported once, and the text is still drawn.
    const auto text = display.root()->add<TextField>(400, 100, "GOOD LUCK!", "no such font", 48, 0xFFCC33, true);
    const int letters = gold();
    EXPECT_GT(letters, 5000);
    EXPECT_EQ(dark(), 0);
    EXPECT_EQ(reports, "font not found: no such font");

    text->setGlow({.color = BLACK, .blur = 5, .strength = 3});
    // The glow lies behind the letters and must leave them almost unchanged, within 2 percent.
    EXPECT_NEAR(gold(), letters, letters / 50);
    const int rim = dark();
    EXPECT_GT(rim, 3000);
    text->setGlows({{.color = BLACK, .blur = 5, .strength = 3}, {.color = BLACK, .blur = 0, .offset = {4, 4}}});
    EXPECT_GT(dark(), rim + 1000) << "the outline also has a shadow";

    text->setColor(BLACK);
    EXPECT_EQ(gold(), 0);
}

TEST_F(DrawnTextTest, StaysSharpBetweenPixels) {
    const auto text = display.root()->add<TextField>(400, 100, "Good luck!", "Arial12", 12, 0xFFCC33);
    text->setAlign(HorizontalAlign::LEFT);
    const int sharp = gold();
    // At the scale of 2 this is 6.54 and 3.54 pixels. Letters drawn between pixels would be
    // blurred and lose some of their pure gold.
    text->moveTo(3.27, 1.77);
    EXPECT_EQ(gold(), sharp);
}

TEST_F(DrawnTextTest, DrawsVeryLongTexts) {
    std::string lines;
    for (int i = 0; i < 300; ++i) lines += "\n";
    const auto text = display.root()->add<TextField>(400, 0, lines + "END", "Arial12", 20, 0xFFCC33);
    text->setAutoSize(AutoSize::VERTICAL);
    EXPECT_EQ(gold(), 0);
    // Brings the end of the text to the lower edge of the stage. Before that, only its empty first
    // lines were in view.
    text->setY(100 - text->height());
    EXPECT_GT(gold(), 100);

    // One line far wider than the stage, of which the beginning must still appear.
    text->setText(std::string(200'000, 'W'));
    text->setWordWrap(false);
    text->setAlign(HorizontalAlign::LEFT);
    text->setY(0);
    EXPECT_GT(gold(), 1000);
}

}  // namespace

}  // namespace platform
