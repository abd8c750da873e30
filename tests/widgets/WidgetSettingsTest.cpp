/*
 * Sets up widgets before they are on the stage, shows them and checks that neither the first frame
 * nor the theme has undone the settings. Values are read back from the widget, while texts and
 * pictures are searched on the screen. Widgets shown earlier in a test stay on the stage, so the
 * searched texts and pictures should be distinct.
 */
#include "platform/controls/Slider.h"
#include "tests/player/SingleScreen.h"
#include "widgets/AssetFactory.h"
#include "widgets/GenericList.h"
#include "widgets/MovieButton.h"
#include "widgets/ToggleButton.h"

namespace widgets {

namespace {

// showNow() lets one frame of a sixtieth of a second pass, so the checks see the widget after it
// has been set up and laid out.
struct WidgetSettings : SingleScreen {
    template <class Widget>
    void showNow(const std::shared_ptr<Widget>& widget) {
        stage().addChild(widget);
        pass(1.0 / 60);
    }
};

/// Widgets must accept their settings before and after they are added to the stage.
TEST_F(WidgetSettings, KeepTheirValuesWhenShown) {
    const auto check = make<CheckBox>("CheckBox_");
    check->setText("Remember me");
    check->setChecked(true);
    showNow(check);
    EXPECT_TRUE(check->isChecked());
    // Frames count from 0, and frame 1 is the checked look.
    EXPECT_EQ(check->checkBox->currentFrame(), 1u);
    EXPECT_TRUE(Screen::findText("Remember me"));

    const auto toggle = make<ToggleButton>("checkbox_on", "checkbox_off");
    toggle->setOn(false);
    toggle->addLabel();
    toggle->setText("SOUND");
    showNow(toggle);
    EXPECT_FALSE(toggle->isOn());
    // The picture for "on" must not appear, not even beneath the other one.
    EXPECT_FALSE(Screen::findPicture("checkbox_on"));
    EXPECT_TRUE(Screen::findText("SOUND"));

    const auto movie = make<MovieButton>("black_sm_");
    movie->currentFrame(1);
    showNow(movie);
    EXPECT_EQ(movie->button->currentFrame(), 1u);

    const auto dropdown = make<LabelDropdownText>("Colour:");
    dropdown->dropdown()->fillList(
        {std::make_shared<DropdownItemData>("Red"), std::make_shared<DropdownItemData>("Black")});
    // The item is taken from the list, so the list has to be filled first. Index 1 is the second
    // item, "Black".
    dropdown->dropdown()->setSelectedItemData(dropdown->dropdown()->getItemAt(1));
    dropdown->setInline();
    dropdown->moveTo(400, 200);
    showNow(dropdown);
    EXPECT_TRUE(Screen::findText("Black"));
    // The widget starts at x = 400, so the arrow must end more than 150 points to its right,
    // leaving room for the label beside the dropdown.
    EXPECT_GT(Screen::visiblePart(*Screen::findPicture("dropdown_arrow")).right(), 550);

    GenericListDescriptor shape;
    shape.width = shape.height = 200;
    shape.addColumnDescriptor({.width = 200, .headerHeight = 30, .itemHeight = 30});
    const auto list = make<GenericList>(shape);
    list->addRow(0, {"first"});
    list->addRow(1, {"second"});
    // The row is selected before the list has ever been laid out.
    list->selectRow(1);
    list->moveTo(0, 300);
    showNow(list);
    EXPECT_TRUE(Screen::findText("second"));
    takePicture("all");
}

TEST_F(WidgetSettings, OverrideTheTheme) {
    const auto input = make<TovraFormTextInput>();
    // The last of the four values is the left padding, as the editor's x of 50 shows below.
    input->setPadding({0, 0, 0, 50});
    input->editor().change([](auto& settings) { settings.color = 0xFF0000; });
    input->showExclamation();
    showNow(input);
    EXPECT_EQ(input->editor().x(), 50);
    EXPECT_EQ(input->editor().settings().color, 0xFF0000u);
    EXPECT_TRUE(Screen::findPicture("error_warning"));
    EXPECT_TRUE(Screen::findPicture("theme_input")) << "the theme provides all other parts";

    const auto field = make<LabelInputText>("Amount:", 200, 30);
    field->prompt()->setText("how much?");
    field->input()->setText("1,500");
    field->input()->editor().change([](auto& settings) {
        settings.multiline = true;
        settings.textAlign = HorizontalAlign::CENTER;
    });
    // The factory comes after the text and settings on purpose: its editor takes the place of the
    // one changed above and must take over the text, multiline and alignment, while keeping its
    // own font.
    field->input()->setEditorFactory([] {
        const auto editor = make<controls::TextEditor>();
        editor->change([](auto& settings) { settings.fontFamily = "Arial24"; });
        return editor;
    });
    showNow(field);
    EXPECT_EQ(field->input()->text(), "1,500");
    // Fetched only after the field is shown, because a reference taken earlier could belong to the
    // replaced editor.
    const auto& exchanged = field->input()->editor().settings();
    EXPECT_EQ(exchanged.fontFamily, "Arial24");
    EXPECT_TRUE(exchanged.multiline);
    EXPECT_EQ(exchanged.textAlign, HorizontalAlign::CENTER);
    EXPECT_FALSE(Screen::findText("how much?")) << "the prompt is hidden when the text is set by code";
}

}  // namespace

}  // namespace widgets
