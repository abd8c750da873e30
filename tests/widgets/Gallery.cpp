/*
 * Builds a page of named widgets that tests can find, tap and photograph. build() lays down the
 * background and then adds buttons, forms, dropdowns, a list and shapes, most of them through
 * place(), which names and positions them. Widgets made by a factory get their name and position
 * by hand. Names, coordinates and contents are relied on by the tests of the page, so a change
 * here can make a tap miss or an expected text differ.
 */
#include "tests/widgets/Gallery.h"

#include "platform/controls/Slider.h"
#include "platform/controls/Toggles.h"
#include "widgets/AssetFactory.h"
#include "widgets/GenericList.h"
#include "widgets/Shapes.h"
#include "widgets/ToggleButton.h"

namespace widgets {

namespace {

constexpr Color BROWN = 0x6D422D;

}  // namespace

// Passes the remaining arguments on to add(), then names and moves the widget. The name is what
// find() searches for, so it must be unique on the page. The body stands in this source file, so
// calls from elsewhere would not link.
template <class Widget, class... Args>
std::shared_ptr<Widget> Gallery::place(const std::string& name, double x, double y, Args&&... args) {
    const auto widget = add<Widget>(std::forward<Args>(args)...);
    widget->setName(name);
    widget->moveTo(x, y);
    return widget;
}

void Gallery::build() {
    // The background comes first so that it lies behind the widgets added later.
    add<Quad>(1136, 640, 0xF3E3C3);
    addButtons();
    addForms();
    addDropdowns();
    addList();
    addShapes();
}

void Gallery::addButtons() {
    place<TextureButton>("okay", 110, 40, "okay_button");
    const auto labelled = place<TextureButton>("labelled", 300, 40, "silver_med_001");
    // The label has to exist before the text is set, or the text would only be kept for later.
    labelled->addLabel({SSFonts::ARIALBOLD16, 16, BROWN});
    labelled->setText("TEXTURE");
    place<LabelButton>("label button", 470, 40, "black_med_001", SSFonts(SSFonts::ARIAL14, 14))->setText("LABEL");
    place<LabelMovieButton>("movie", 620, 40, "black_sm_", SSFonts(SSFonts::ARIAL14, 14))->setText("MOVIE");
    // The factory receives the page and adds the button to it, so only the name and the position
    // are left to set.
    const auto submit = AssetFactory::getButtonSubmit(*this);
    submit->setName("submit");
    submit->moveTo(740, 40);
    const auto quad =
        place<LabelQuadButton>("quad", 870, 40, make<Quad>(110, 36, 0x2B6F77), SSFonts(SSFonts::ARIAL14, 14));
    quad->setText("QUAD");
    place<ToggleButton>("toggle", 970, 40, "checkbox_on", "checkbox_off");
    const auto disabled = place<TextureButton>("disabled", 1060, 40, "download_button");
    disabled->setScale(0.5);
    // This one shows the disabled look from the start, next to the enabled buttons.
    disabled->setEnabled(false);
}

void Gallery::addForms() {
    const auto input = place<TovraFormTextInput>("input", 30, 100);
    // The field covers x from 30 to 280 and y from 100 to 140. A test drags across it at fixed
    // display coordinates, so moving it needs a change there too.
    input->setSize(250, 40);
    input->setPrompt("Your e-mail address");
    input->showRequiredStar();
    const auto password = place<TovraFormTextInput>("password", 30, 150);
    password->setSize(250, 40);
    password->setDisplayAsPassword(true);
    password->setText("secret");
    const auto picker = place<TovraFormPickerList>("picker", 30, 200);
    picker->setSize(250, 40);
    picker->setItems({{"Minimum", {}}, {"Half the pot", {}}, {"The pot", {}}});

    const auto amount = place<LabelInputText>("amount", 400, 110, "Amount:", 120, 30);
    amount->setInline();
    amount->input()->setText("1,500");
    // The star and the question mark are placed relative to the amount field at (400, 110): the
    // mark at 400 + 175 = 575. The tests tap at these offsets and derive the position of the tip
    // from them.
    amount->showRequiredStar(*this, 128, -8);
    amount->showQuestionMark(*this, 175, 0,
                             {.text = "What you take to the table. You can buy more chips between two hands."});
    place<LinkText>("link", 340, 160, 200, 20, "terms and conditions", TTFonts::OPENSANSBOLD, 14);
    const auto check =
        place<CheckBox>("check", 340, 215, "checkbox_off", "checkbox_on", SSFonts(TTFonts::OPENSANSBOLD, 18, BROWN));
    check->setText("Keep me signed in");

    place<controls::ToggleSwitch>("switch", 30, 255);
    place<controls::Slider>("slider", 130, 255)->setWidth(150);
    // The radio buttons share this group, so choosing one clears the other. They stand at x = 320
    // and 420 and are named radio1 and radio2.
    const auto group = make<controls::ToggleGroup>();
    for (const int number : {1, 2}) {
        const auto radio = place<controls::Radio>("radio" + std::to_string(number), 220 + 100 * number, 260,
                                                  "Table " + std::to_string(number));
        radio->setGroup(group);
    }
    // The first one can be selected only after the buttons have joined the group.
    group->setSelectedIndex(0);
    place<controls::Button>("form button", 530, 250, "SEND");
    // A long text with an ampersand on a button of fixed size shows whether the label still fits.
    place<controls::Button>("long button", 680, 240, "TERMINATE SESSION & CONTINUE")->setSize(400, 50);
}

void Gallery::addDropdowns() {
    // Both dropdowns come from the factory with their entries; the names are added so that tests
    // can find them.
    const auto country = AssetFactory::getDropdownIDType(*this);
    country->setName("id type");
    country->moveTo(760, 100);
    const auto month = AssetFactory::getDropdownMonth(*this);
    month->setName("month");
    month->moveTo(960, 125);
}

void Gallery::addList() {
    GenericListDescriptor descriptor;
    // Three columns of 140 fill this width exactly. With a header of 30 and 20 rows of 30 the
    // content is 630 high, more than twice the height of the list, so that it can be scrolled.
    descriptor.width = 420;
    descriptor.height = 300;
    const SSFonts head(SSFonts::ARIALBOLD14, 14), plain(SSFonts::ARIAL14, 14, BROWN);
    for (const char* title : {"Player", "Seat", "Chips"}) {
        descriptor.addColumnDescriptor({.width = 140,
                                        .headerHeight = 30,
                                        .itemHeight = 30,
                                        .headerText = title,
                                        .textureToUse = "ListItem_",
                                        .textureItem1Index = 1,
                                        .textureItem2Index = 2,
                                        .textureHeaderIndex = 0,
                                        .fontHeader = head,
                                        .fontItem = plain,
                                        .fontItemSelected = SSFonts(SSFonts::ARIALBOLD14, 14, 0xB03020),
                                        .seperatorAlphaItem = 0.3,
                                        .selectedColor = 0xFFC040});
    }
    // The descriptor must be complete here, since the list is built from it.
    const auto list = place<GenericList>("list", 30, 320, descriptor);
    // The cells hold a text, an integer and a floating-point number, which gives sorting different
    // types to deal with. The last argument is the data that a selected row reports, here its own
    // number.
    for (int i = 0; i < 20; ++i)
        list->addRow(size_t(i), {"Player " + std::to_string(i + 1), i + 1, 1500.0 * (i + 1)}, i);
    // The layout is brought up to date once, after the last row.
    list->readjustLayout();
}

void Gallery::addShapes() {
    place<Line>("line", 500, 340, Point{500, 340}, Point{640, 380}, 3, 0xB03020);
    place<Disk>("disk", 500, 400, 20, 0x2B6F77);
    place<Ring>("ring", 560, 400, 12, 20, 0xC08A20);
    // The title ends at x = 660 + 460 = 1120, just within the page width of 1136.
    const auto title = place<TextField>("title", 660, 330, 460, 60, "GOOD LUCK!", TTFonts::LUCKIESTGUY, 44, 0xFFC83C);
    title->setGlow({.color = 0x4A1538, .blur = 3, .strength = 6});
}

}  // namespace widgets
