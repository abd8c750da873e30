/*
 * Operates the widgets of the gallery page as a player would, and checks their state, the events
 * they send and, through pictures, their look. The fixture shows a fresh page for each test;
 * tapWidget() finds a widget by name, taps it and waits for animations. Many listeners are
 * attached to the page and not to the widget, so these tests also rely on events rising to the
 * parent. Several events are appended to one string to check their order.
 */
#include "tests/widgets/Gallery.h"

#include <SDL_keycode.h>

#include "tests/player/SingleScreen.h"
#include "widgets/AssetFactory.h"
#include "widgets/GenericList.h"
#include "widgets/VEXOTextTextEditor.h"

namespace widgets {

namespace {

struct GalleryTest : SingleScreen {
    // The picture is taken before the base class is destroyed, so the page is still on display in
    // its final state.
    ~GalleryTest() override { takePicture("end"); }

    /// Taps the widget with this name, and waits until the opening or closing animation has ended.
    void tapWidget(const std::string& name) {
        tap(&page.find<DisplayObject>(name));
        pass(1.0 / 3);
    }
    /// `offset` is relative to the widget's position.
    void tapWidget(const std::string& name, const Point& offset) {
        const auto& widget = page.find<DisplayObject>(name);
        tapPoint(&page, Point{widget.x(), widget.y()} + offset);
        pass(1.0 / 3);
    }

    // Only a reference is kept here; the page stays alive because it is on the stage.
    Gallery& page = *show<Gallery>();
    Display& display = Display::instance();
};

TEST_F(GalleryTest, SelectsScrollsAndSortsLists) {
    auto& list = page.find<GenericList>("list");
    std::string received;
    page.on(GenericListRow::ROW_SELECTED, &page,
            [&](const std::any& data) { received += std::to_string(std::any_cast<int>(data)); });
    page.on(GenericListHeader::SORT_BY_ITEM_SELECTED, &page, [&](const std::string& title) { received += title; });
    // Below the header of 30, row 1 covers 60 to 90, so 75 hits its middle.
    tapWidget("list", {70, 30 + 45});
    EXPECT_EQ(list.selectedRowIndex(), 1);
    takePicture("selected");
    // The third column, "Chips", covers 280 to 420 in the header.
    tapWidget("list", {370, 15});
    // Row 3 is reported. Row 20 doesn't exist, as rows run from 0 to 19, and changes nothing; row
    // 2 is selected silently because of the `false`. That leaves "1", "Chips" and "3" in the
    // string.
    list.selectRow(3);
    list.selectRow(20);
    list.selectRow(2, false);
    EXPECT_EQ(received, "1Chips3");
    EXPECT_EQ(list.selectedRowIndex(), 2);

    display.touch(TouchPhase::BEGAN, {100, 600});
    // The finger moves 200 upwards in 20 steps of one frame each, so the list sees a steady drag
    // and not a jump.
    for (int y = 590; y >= 400; y -= 10) {
        display.touch(TouchPhase::MOVED, {100, double(y)});
        pass(1.0 / 60);
    }
    takePicture("scrolling");
    display.touch(TouchPhase::ENDED, {100, 400});
    pass(1.5);
    // After the list has come to rest it must have followed nearly the whole 200, which puts the
    // first row of 30 far out of view.
    EXPECT_GT(list.listContainer->scrollPosition(), 190);
    EXPECT_FALSE(list.listRows()[0]->isVisible());
    EXPECT_EQ(list.selectedRowIndex(), 2) << "scrolling doesn't select a row";
}

TEST_F(GalleryTest, SelectsFromDropDowns) {
    auto& month = page.find<DropdownControl>("month");
    DropdownItem chosen;
    page.on(DropdownControl::CHANGE, &page, [&](const DropdownItem& item) { chosen = item; });
    EXPECT_EQ(month.textBox->text(), "Month");
    EXPECT_EQ(month.numItems(), 12u);
    EXPECT_LT(month.bounds(nullptr).height, 40) << "a closed list takes up no space";
    tapWidget("id type", {0, 35});
    tapWidget("month", {-10, 0});
    EXPECT_TRUE(month.list->isListOpen());
    takePicture("open");
    tapWidget("month", {-10, 13 + 30});
    // Stops the test if nothing was chosen, since `chosen` is dereferenced next.
    ASSERT_TRUE(chosen);
    EXPECT_EQ(chosen->data, (boost::json::object{{"month", 2}}));
    EXPECT_EQ(month.textBox->text(), "Feb");
    EXPECT_FALSE(month.list->isListOpen());

    month.setEnabled(false);
    // A disabled dropdown must ignore the tap and keep its list closed.
    tapWidget("month", {-10, 0});
    EXPECT_FALSE(month.list->isVisible());
    takePicture("disabled");
    month.reset();
    // After the reset there is no entry left whose data could be returned.
    EXPECT_EQ(month.firstListItemData(), nullptr);
}

TEST_F(GalleryTest, FillsInForms) {
    auto& input = page.find<TovraFormTextInput>("input");
    takePicture("start");
    tapWidget("input");
    takePicture("focused");
    display.type("player@example.com");
    EXPECT_EQ(input.text(), "player@example.com");
    display.touch(TouchPhase::BEGAN, {150, 120});
    // Dragging within the field selects text; only the picture shows the result.
    display.touch(TouchPhase::MOVED, {100, 120});
    takePicture("selecting");
    display.touch(TouchPhase::ENDED, {100, 120});

    auto& amount = page.find<LabelInputText>("amount");
    const auto prompt = amount.prompt();
    prompt->setText("how much?");
    // The page fills in "1,500", so the field is emptied first: the prompt shows only while the
    // field is empty and without focus.
    amount.input()->setText("");
    amount.input()->setFocus();
    EXPECT_FALSE(prompt->isVisible());
    amount.input()->clearFocus();
    EXPECT_TRUE(prompt->isVisible());

    auto& check = page.find<CheckBox>("check");
    bool wasChecked = false;
    // The listener reads the state during the click, so the box must have changed before it
    // reports the event.
    check.on(BaseAsset::CLICKED, &page, [&] { wasChecked = check.isChecked(); });
    tapWidget("check");
    EXPECT_TRUE(wasChecked);
    tapWidget("switch");
    tapWidget("radio2");
    tapWidget("slider");
    takePicture("ticked");
    tapWidget("check");
    EXPECT_FALSE(check.isChecked());

    tapWidget("picker");
    takePicture("picking");
}

TEST_F(GalleryTest, ReportsEnterAndTabInInputs) {
    auto& input = page.find<TovraFormTextInput>("input");
    input.setRestrict("0-9");
    input.setText("12");
    input.setEditorFactory([] {
        const auto editor = make<VEXOTextTextEditor>();
        editor->change([](auto& settings) { settings.fontSize = 22; });
        return editor;
    });
    std::string received;
    const auto note = [&](const char* word) {
        // The event has to name the input field as its host; another sender would leave "stranger"
        // in the string.
        return [&received, &input, word](Sprite* host) { received += host == &input ? word : "stranger "; };
    };
    page.on(VEXOTextTextEditor::ENTER_PRESSED, &page, note("enter "));
    page.on(VEXOTextTextEditor::TAB_PRESSED, &page, note("tab "));

    tapWidget("input");
    display.type("3x");
    display.press({SDLK_RETURN});
    display.press({SDLK_TAB});
    // The new digit goes to the end of the text, and the "x" is refused by the restriction to
    // digits.
    EXPECT_EQ(input.text(), "123");
    EXPECT_TRUE(input.hasFocus());
    // In a single line, Return was only reported. With several lines it is reported and also adds
    // a line break, even though only digits may be typed.
    input.editor().change([](auto& settings) { settings.multiline = true; });
    display.press({SDLK_RETURN});
    EXPECT_EQ(input.text(), "123\n");
    EXPECT_EQ(received, "enter tab enter ");
    display.press({SDLK_AC_BACK});
    EXPECT_FALSE(input.hasFocus());
}

TEST_F(GalleryTest, OpensAndClosesTips) {
    auto& amount = page.find<LabelInputText>("amount");
    std::string received;
    amount.on(FormAsset::QUESTIONMARK_CLICK, &page, [&] { received += "help "; });
    page.on(FormAsset::REQ_INFO_CLICK, &page, [&] { received += "required "; });
    constexpr Point QUESTION_MARK{175, 0}, REQUIRED_STAR{140, 0};
    // An opened tip is the last child of the page and so lies in front of the others.
    const auto tip = [&] { return page.childAt(page.childCount() - 1); };

    tapWidget("amount", QUESTION_MARK);
    EXPECT_EQ(tip()->alpha(), 1);
    // 575 is the x of the question mark, 400 + 175; the tip starts 20 to the right of it.
    EXPECT_EQ(tip()->x(), 575 + 10 + 10);
    takePicture("open");
    tapWidget("amount", QUESTION_MARK);
    // The second tap closes the tip by making it transparent; it remains a child of the page. The
    // click is reported both times, hence "help" twice.
    EXPECT_EQ(tip()->alpha(), 0);
    tapWidget("amount", REQUIRED_STAR);
    EXPECT_EQ(received, "help help required ");
}

TEST_F(GalleryTest, ShowsPressedAndDisabledButtons) {
    // Sends the touch straight to the buttons and not through the display, so that they are
    // pressed at the same time and one picture shows them together.
    const auto touchAll = [this](TouchPhase phase) {
        for (const char* name : {"okay", "labelled", "label button", "movie", "submit", "quad", "form button"}) {
            auto& button = page.find<Sprite>(name);
            const Point middle = button.bounds(nullptr).center();
            button.dispatch(DisplayObject::TOUCH, {{{0, phase, middle, &button}}});
        }
    };
    touchAll(TouchPhase::BEGAN);
    EXPECT_LT(page.find<TextureButton>("okay").scaleX(), 1);
    takePicture("pressed");
    touchAll(TouchPhase::ENDED);
    EXPECT_EQ(page.find<TextureButton>("okay").scaleX(), 1);
    // Controls and widgets have separate base classes, so both are tried; children that are
    // neither, such as the background, are left alone. The picture at the end of the test shows
    // the disabled look.
    for (size_t i = 0; i < page.childCount(); ++i) {
        if (auto* control = dynamic_cast<controls::Control*>(page.childAt(i))) control->setEnabled(false);
        if (auto* widget = dynamic_cast<BaseAsset*>(page.childAt(i))) widget->setEnabled(false);
    }
}

}  // namespace

}  // namespace widgets
