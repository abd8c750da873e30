/*
 * Checks the geometry of drawn shapes and the font size that is derived from a font's name.
 */
#include <gtest/gtest.h>

#include "widgets/FontFactory.h"
#include "widgets/Shapes.h"

namespace widgets {

namespace {

TEST(ShapesTest, HaveExactBounds) {
    const Sprite parent;
    const Line line({0, 0}, {10, 0}, 3, WHITE);
    // Half of the thickness is added on all sides, the ends included: 10 + 2 * 1.5 = 13 wide. A
    // line without length thus still covers a square.
    EXPECT_EQ(line.boundsInParent(), (Rectangle{-1.5, -1.5, 13, 3}));
    const Line dot({5, 5}, {5, 5}, 2, WHITE);
    EXPECT_EQ(dot.boundsInParent(), (Rectangle{4, 4, 2, 2}));

    Poly4 shape({2, 0}, {0, 10}, {12, 0}, {10, 10});
    shape.DisplayObject::setScaleX(-1);
    EXPECT_EQ(shape.boundsInParent(), (Rectangle{-12, 0, 12, 10}));
}

TEST(ShapesTest, UseMoreSegmentsForLargerRings) {
    const struct {
        double radius;
        // The counts fit the rounded radius with a minimum of 8: 7.4 would give 7 and is raised,
        // 8.5 gives 9.
        size_t segments;
    } CASES[] = {{6, 8}, {7.4, 8}, {8.5, 9}, {20, 20}};
    for (const auto& expected : CASES) EXPECT_EQ(Disk(expected.radius).childCount(), expected.segments);

    Ring ring(10, 20);
    EXPECT_EQ(ring.hitTest({20, 20}, true), &ring);
    // This corner is about 25 points from (20, 20), so it misses although it is near the ring's
    // bounds.
    EXPECT_EQ(ring.hitTest({2, 2}, true), nullptr);
}

TEST(FontFactoryTest, ReadsTheSizeFromTheName) {
    // The sizes fit a reading of the last two characters as a number: "l8" is not one and gives 0,
    // while "7" alone is.
    const std::pair<const char*, int> CASES[] = {{"Arial12", 12}, {"HelveticaNeueBold72", 72},
                                                 {"Arial8", 0},   {"RedivAvizazLuckiestGuyFont", 0},
                                                 {"7", 7},        {"", 0}};
    for (const auto& [name, size] : CASES) EXPECT_EQ(FontFactory::getFont(name).size, size) << name;
}

}  // namespace

}  // namespace widgets
