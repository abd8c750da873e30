/*
 * Touches a list's desktop scroll bar through the shared display and checks that bar and list
 * agree, then checks the limits of a slider on its own. The fixture opens a list for each test,
 * fill() grows it and drag() sends the touches. Both tests carry state from one check to the next,
 * so their steps can't be reordered.
 */
#include "core/GlobalConfig.h"
#include "tests/player/SingleScreen.h"
#include "widgets/GenericList.h"
#include "widgets/ScrollbarDesktop.h"

namespace widgets {

namespace {

/// The desktop edition's list: 40 rows and a header, each 24 points high, in a viewport of 456 points.
struct ScrollbarTest : EmptyStage {
    std::shared_ptr<GenericList> openList() {
        allowMissing("ListItemDark_");
        GlobalConfig::clientVersion = "DownloadCasino-v1.4";
        GenericListDescriptor descriptor;
        descriptor.width = 200;
        descriptor.height = 480;
        descriptor.addColumnDescriptor({.width = 200, .headerHeight = 24, .itemHeight = 24});
        return show<GenericList>(descriptor);
    }
    // Only adds rows: fill(40) after fill(19) appends 21. The time that passes lets the new layout
    // settle before it is touched.
    void fill(size_t rows) {
        while (list->listRows().size() < rows) list->addRow(list->listRows().size(), {"row"});
        list->readjustLayout();
        pass(0.6);
    }
    // A path of one point is a tap, as all phases then happen in the same place.
    void drag(std::vector<Point> path) {
        display.touch(TouchPhase::BEGAN, path.front());
        for (const Point& point : path) display.touch(TouchPhase::MOVED, point);
        display.touch(TouchPhase::ENDED, path.back());
        pass(0.1);
    }

    // Must stay above `container`, whose initializer dereferences this list.
    const std::shared_ptr<GenericList> list = openList();
    Display& display = Display::instance();
    controls::ScrollContainer& container = *list->listContainer;
};

TEST_F(ScrollbarTest, ScrollsTheListAndFollowsIt) {
    const Point upArrow{194, 30}, downArrow{194, 474};
    // 19 rows of 24 points fill the 456 points exactly, so there is nothing to scroll yet.
    fill(19);
    EXPECT_EQ(list->scrollbarDesktop->getValue(), 0);
    drag({downArrow});
    EXPECT_EQ(container.scrollPosition(), 0) << "no scroll bar while all rows are visible";

    fill(40);
    EXPECT_EQ(container.maxScrollPosition(), 504);
    drag({downArrow});
    EXPECT_EQ(container.scrollPosition(), 50);
    drag({upArrow});
    drag({upArrow});
    EXPECT_EQ(container.scrollPosition(), 0);

    container.setScrollPosition(252);
    EXPECT_EQ(list->scrollbarDesktop->getValue(), 252);
    // The thumb is 72 points high, on a track of 432 points, and is now in the middle.
    drag({{194, 252}, {194, 162}});
    // The thumb can travel 432 - 72 = 360 points for a scroll range of 504. Moving it up by 90
    // therefore scrolls back by 126, from 252 to 126.
    EXPECT_EQ(container.scrollPosition(), 126);
    drag({{194, 162}, {194, 700}});
    EXPECT_EQ(container.scrollPosition(), 504);
    pass(1);
    drag({{194, 252}});
    drag({{194, 252}, {194, 162}});
    EXPECT_EQ(container.scrollPosition(), 126) << "the thumb can be dragged right after a tap has moved it";
}

TEST_F(ScrollbarTest, LimitsValuesToItsRange) {
    const auto track = display.root()->add<QuadButton>(12, 432), thumb = display.root()->add<QuadButton>(12, 72);
    ScrollbarUI slider(display.stage(), ScrollbarUI::Axis::Y, track.get(), thumb.get(), 0, 300, 150, 10);
    // The value 150 is half of the range, so the thumb is halfway along its 360 points of travel.
    EXPECT_EQ(thumb->y(), 180);
    for (const auto& [set, value] : {std::pair(57.8, 57), {-5.0, 0}, {300.0, 300}, {1000.0, 300}}) {
        slider.setBet(set);
        EXPECT_EQ(slider.getCurrentValue(), value);
    }
    // Starts from the 300 that the loop left: down to 290, then up to 315, which is cut to 300.
    slider.decreaseBet(10);
    slider.increaseBet(25);
    EXPECT_EQ(slider.getCurrentValue(), 300);
    slider.setBet(57);
    EXPECT_EQ(slider.getCurrentValueIncremental().value(), 60);
    // With a maximum of 295, the step of 10 must not carry the value on to 300.
    slider.update(0, 295, 10);
    slider.setBet(295);
    EXPECT_EQ(slider.getCurrentValueIncremental().value(), 295);
}

}  // namespace

}  // namespace widgets
