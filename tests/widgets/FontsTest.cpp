/*
 * Measures rendered text to check that an outline doesn't shift the letters and that letters of
 * other scripts are really drawn. Both tests read the pixels of the whole display, so a text must
 * be removed before the next one is shown. The first test runs through the packaged fonts, the
 * second compares letters with a code point that has no picture.
 */
#include "platform/device/Application.h"
#include "platform/display/TextField.h"
#include "tests/player/SingleScreen.h"

namespace widgets {

namespace {

struct Fonts : SingleScreen {
    /// The rightmost column and the lowest row with a bright pixel.
    static Point lastPixel() {
        // Pixels take four bytes, and the first above 128 counts as bright. White letters pass
        // this and a black outline doesn't. Rows come in ascending order, so the last hit is the
        // lowest, whereas the column needs a maximum.
        const Picture picture = Display::instance().picture();
        int column = 0, row = 0;
        for (int i = 0; i < picture.width * picture.height; ++i)
            if (picture.pixels[4 * size_t(i)] > 128) {
                column = std::max(column, i % picture.width);
                row = i / picture.width;
            }
        return {double(column), double(row)};
    }
};

TEST_F(Fonts, KeepLetterPositionsWithAnOutline) {
    for (const auto& file : std::filesystem::directory_iterator(Application::instance().packagedFolder() / "fonts")) {
        if (file.is_directory()) continue;
        // The file name without its extension is also the name under which the font is requested.
        const std::string name = file.path().stem();
        const auto text = show<TextField>(1000, 100, "PLAY AWAY AT TABLE", name, 48, WHITE);
        text->setAlign(HorizontalAlign::LEFT);
        const Point end = lastPixel();
        text->setGlow({.color = BLACK, .blur = 3, .strength = 2});
        const Point withOutline = lastPixel();
        EXPECT_NEAR(withOutline.x, end.x, 2) << name;
        EXPECT_NEAR(withOutline.y, end.y, 2) << name;
        stage().removeChild(text.get(), true);
    }
}

/// A letter that is missing in all fonts would be shown as a box.
TEST_F(Fonts, ContainInternationalLetters) {
    const auto picture = [&](const std::string& name, std::optional<TextGlow> glow) {
        const auto text = show<TextField>(1000, 100, name, "Arial", 48, WHITE);
        if (glow) text->setGlow(*glow);
        const Picture shown = Display::instance().picture();
        takePicture(name + (glow ? " glowing" : ""));
        stage().removeChild(text.get(), true);
        return shown.pixels;
    };
    // This code point lies in a private use area, so it stands for a missing letter.
    const std::string unknown = "\U000F0000";
    // The comparison is repeated with a glow, so that a letter missing only there is noticed too.
    for (const auto& glow : {std::optional<TextGlow>(), std::optional(TextGlow{.color = BLACK, .blur = 3})})
        for (const char* letter : {"李", "김", "さ", "م", "😀"})
            EXPECT_NE(picture(letter, glow), picture(unknown, glow)) << letter;
    // These two calls only take pictures, to show how the scripts look side by side.
    picture("Ann 李小龙 김민준 さくら محمد 😀", std::nullopt);
    picture("Ann 李小龙 김민준 さくら محمد 😀", TextGlow{.color = BLACK, .blur = 3});
}

}  // namespace

}  // namespace widgets
