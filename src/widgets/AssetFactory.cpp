/*
 * Builds the widgets of account forms by adding them to the given parent and setting their font,
 * colours, alignment and contents. Small helpers at the top do the shared work, and most public
 * methods only choose a texture sequence, a caption or a list of items for them. A drop-down item
 * carries its visible text and a JSON object with one field, which is the value behind the
 * selection. The only state is the source of the security questions, which has to be set before a
 * drop-down that uses it is created.
 */
#include "widgets/AssetFactory.h"

#include <ctime>

#include "platform/event/Loop.h"

namespace widgets {

namespace {

constexpr Color GREY = 0x505050;
constexpr double SMALL_DROPDOWN_WIDTH = 83;

constexpr const char* MONTHS[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

// Derives the font name from the size, so `arial(14, BLACK)` asks for "Arial14". A new size
// therefore needs a font of that name.
SSFonts arial(int size, Color color) { return {"Arial" + std::to_string(size), size, color}; }

// The data is an object with a single field: `item("Feb", "month", 2)` shows "Feb" and carries
// {"month": 2}. Code that reads a selection depends on these keys.
DropdownItem item(std::string text, std::string_view key, boost::json::value value) {
    return std::make_shared<DropdownItemData>(std::move(text), boost::json::object{{key, std::move(value)}});
}

// Starts from the default look at 83 by 25 and replaces only the background of the text box.
DropdownControlDescriptor smallDropdown() {
    auto descriptor = LabelDropdownText::defaultDescriptor(SMALL_DROPDOWN_WIDTH, AssetFactory::INPUT_HEIGHT);
    descriptor.textboxBG = "login_dropdown_small";
    return descriptor;
}

/// Adds a drop-down that shows a prompt until the player selects an item.
std::shared_ptr<DropdownControl> addWithPrompt(Sprite& parent, const std::string& question,
                                               const std::vector<DropdownItem>& items) {
    const auto dropdown = parent.add<DropdownControl>(smallDropdown());
    dropdown->fillList(items);
    dropdown->textBox->defaultText = question;
    // Clearing the selection after the list is filled leaves the box without an item, so that the
    // prompt in `defaultText` can show.
    dropdown->setSelectedItemData(nullptr);
    return dropdown;
}

// Fills the list and preselects its last item, so the order of `items` decides the default. The
// list must not be empty, because `back()` needs an element.
std::shared_ptr<LabelDropdownText> addWithLastSelected(Sprite& parent, const std::string& caption, double width,
                                                       double height, const std::vector<DropdownItem>& items) {
    const auto labelled = parent.add<LabelDropdownText>(caption, width, height);
    labelled->dropdown()->fillList(items);
    labelled->dropdown()->setSelectedItemData(items.back());
    return labelled;
}

// Both link colours come through here. Unlike the labels, a link isn't passed through
// `untouchable`, since it has to react to touches.
std::shared_ptr<LinkText> addLink(Sprite& parent, const std::string& text, int size, Color color) {
    return parent.add<LinkText>(AssetFactory::INPUT_WIDTH, AssetFactory::INPUT_HEIGHT, text,
                                "Arial" + std::to_string(size), size, color);
}

// Turns off touch for a text that is only read. The template keeps the concrete type, so
// `getFormText` can still return a `FormText`.
template <class Text>
std::shared_ptr<Text> untouchable(std::shared_ptr<Text> text) {
    text->setTouchable(false);
    return text;
}

}  // namespace

// ---------------------------------------------------------------- texts, links, inputs and pictures

std::shared_ptr<TextField> AssetFactory::getHeader(Sprite& parent, double width, double height, const SSFonts& font) {
    // The field starts without text; the caller sets it.
    return untouchable(parent.add<TextField>(width, height, "", font));
}

std::shared_ptr<TextField> AssetFactory::getLabelBody(Sprite& parent, int size, Color color) {
    return untouchable(parent.add<TextField>(INPUT_WIDTH, INPUT_HEIGHT, "", arial(size, color)));
}

std::shared_ptr<TextField> AssetFactory::getLabel(Sprite& parent, double width, double height, const std::string& text,
                                                  const SSFonts& font, AutoSize autoSize, HorizontalAlign horizontal,
                                                  VerticalAlign vertical) {
    // `width` and `height` are only the starting size if `autoSize` lets the field follow its
    // text.
    const auto label = untouchable(parent.add<TextField>(width, height, text, font));
    label->setAutoSize(autoSize);
    label->setAlign(horizontal);
    label->setAlign(vertical);
    return label;
}

std::shared_ptr<FormText> AssetFactory::getFormText(Sprite& parent) {
    return untouchable(parent.add<FormText>(INPUT_WIDTH, INPUT_HEIGHT, "", SSFonts::ARIAL12, 12, GREY));
}

std::shared_ptr<LinkText> AssetFactory::getLabelLink(Sprite& parent, const std::string& text, int size) {
    return addLink(parent, text, size, 0x0066FF);
}

std::shared_ptr<LinkText> AssetFactory::getLabelLinkRed(Sprite& parent, const std::string& text, int size) {
    return addLink(parent, text, size, 0xFF0000);
}

std::shared_ptr<LabelInputText> AssetFactory::getLabelInputText(Sprite& parent, int width, int height,
                                                                const std::string& backgroundTexture, Color fill,
                                                                Color frame) {
    return parent.add<LabelInputText>("", width, height, backgroundTexture, fill, frame);
}

std::shared_ptr<TextureButton> AssetFactory::getButtonClose(Sprite& parent) {
    return parent.add<TextureButton>("login_close_dialogue");
}

// Starts as a body label of 250 by 25, then gets a width of 300 and a height that follows the
// text, so that the long message can wrap.
std::shared_ptr<TextField> AssetFactory::getGamblerMessage(Sprite& parent) {
    const auto message = getLabelBody(parent);
    message->setText(GAMBLING_MESSAGE);
    message->setAutoSize(AutoSize::VERTICAL);
    message->setAlign(HorizontalAlign::CENTER);
    message->setWidth(300);
    return message;
}

std::shared_ptr<Image> AssetFactory::getDepositCheckImage(Sprite& parent) {
    const auto& assets = GlobalAssets::assets();
    // Without global assets the image is created with a null texture, so the method still returns
    // a widget.
    return parent.add<Image>(assets ? assets->texture("deposit_check_bg") : nullptr);
}

// ---------------------------------------------------------------- check boxes

std::shared_ptr<CheckBox> AssetFactory::getButtonCheckBoxBlack(Sprite& parent) {
    // The first argument of these check boxes is the beginning of a texture name, hence the
    // trailing underscore. The variants differ only in this sequence and in the label's font.
    return parent.add<CheckBox>("check_box_black_", arial(12, BLACK));
}

std::shared_ptr<CheckBox> AssetFactory::getButtonCheckBoxGreen(Sprite& parent, int size) {
    return parent.add<CheckBox>("login_checkbox_green_", arial(size, BLACK));
}

std::shared_ptr<CheckBox> AssetFactory::getButtonCheckBoxRed(Sprite& parent, const SSFonts& font) {
    return parent.add<CheckBox>("login_checkbox_red_", font);
}

std::shared_ptr<CheckBox> AssetFactory::getButtonCheckBoxBlue(Sprite& parent, int size) {
    return parent.add<CheckBox>("CheckBox_", arial(size, BLACK));
}

// A radio button is a `CheckBox` with other pictures. Nothing here links several of them into a
// group, so the caller has to keep the choice exclusive.
std::shared_ptr<CheckBox> AssetFactory::getButtonRadio(Sprite& parent) {
    return parent.add<CheckBox>("login_radiobutton_", arial(12, GREY));
}

// ---------------------------------------------------------------- labelled buttons

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButton(Sprite& parent, const std::string& sequence,
                                                               const std::string& text, int size, Color color,
                                                               int labelYOffset) {
    // The labelled buttons below all end up here. They pass their own texture sequence and, apart
    // from the black button with its white text, keep the default label colour.
    const auto button = parent.add<LabelMultiMovieButton>(sequence, arial(size, color));
    button->labelYOffset = labelYOffset;
    button->setText(text);
    return button;
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonSubmit(Sprite& parent) {
    return getButton(parent, "submit_", "SUBMIT", 14);
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonCancel(Sprite& parent) {
    return getButton(parent, "cancel_", "CANCEL", 14);
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonBlack(Sprite& parent, const std::string& text, int size) {
    return getButton(parent, "black_sm_", text, size, WHITE);
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonSilver(Sprite& parent, const std::string& text,
                                                                     int size) {
    return getButton(parent, "silver_sm_", text, size);
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonSilverMedium(Sprite& parent, const std::string& text,
                                                                           int size) {
    return getButton(parent, "silver_med_", text, size);
}

std::shared_ptr<LabelMultiMovieButton> AssetFactory::getButtonSilverLong(Sprite& parent, const std::string& text,
                                                                         int size) {
    return getButton(parent, "silver_long_", text, size);
}

// ---------------------------------------------------------------- drop-downs

std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownSalutation(Sprite& parent, double width, double height) {
    // `width` and `height` size the labelled widget, while the drop-down inside it takes its size
    // from `smallDropdown`. The caption is empty.
    const auto labelled = parent.add<LabelDropdownText>("", width, height, smallDropdown());
    // The visible text has a full stop but the value doesn't: "Mr." carries {"salutation": "Mr"}.
    labelled->dropdown()->fillList(
        {item("Mr.", "salutation", "Mr"), item("Mrs.", "salutation", "Mrs"), item("Ms.", "salutation", "Ms")});
    return labelled;
}

// Returns a drop-down without items, in a box with the large text field background. The caption is
// optional.
std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownCountry(Sprite& parent, const std::string& caption,
                                                                    double width, double height) {
    auto descriptor = LabelDropdownText::defaultDescriptor(width, height);
    descriptor.textboxBG = "login_textfield_large";
    return parent.add<LabelDropdownText>(caption, width, height, descriptor);
}

std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownState(Sprite& parent, double width, double height) {
    return parent.add<LabelDropdownText>("State:", width, height);
}

// `list` is 1 or 2 in the calls below. It picks the questions and also appears in the caption, as
// in "Security Question 2:".
std::shared_ptr<LabelDropdownText> AssetFactory::getSecurityDropdown(Sprite& parent, int list, double width,
                                                                     double height) {
    const auto labelled =
        parent.add<LabelDropdownText>("Security Question " + std::to_string(list) + ":", width, height);
    std::vector<DropdownItem> questions;
    // Calling an empty `std::function` would throw, so without a source the list simply stays
    // empty.
    if (securityQuestions)
        for (const std::string& question : securityQuestions(list))
            questions.push_back(item(question, "question", boost::json::string(question)));
    labelled->dropdown()->fillList(questions);
    labelled->dropdown()->textBox->defaultText = "SELECT FROM LIST";
    // No question is preselected, so the prompt stays until the player picks one.
    labelled->dropdown()->setSelectedItemData(nullptr);
    return labelled;
}

std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownSecurity1(Sprite& parent, double width, double height) {
    return getSecurityDropdown(parent, 1, width, height);
}

std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownSecurity2(Sprite& parent, double width, double height) {
    return getSecurityDropdown(parent, 2, width, height);
}

// The value is a number, 0 for no and 1 for yes. "Yes" stands last and is therefore preselected.
std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownAmericanCitizen(Sprite& parent, double width,
                                                                            double height) {
    return addWithLastSelected(parent, "American Citizen:", width, height,
                               {item("No, I am not an American Citizen.", "americanCitizen", 0),
                                item("Yes, I am an American Citizen.", "americanCitizen", 1)});
}

// The last entry is the default here too, so a type added at the end would become the new
// preselection.
std::shared_ptr<LabelDropdownText> AssetFactory::getDropdownIDType(Sprite& parent, double width, double height) {
    return addWithLastSelected(
        parent, "ID Type:", width, height,
        {item("Drivers License", "governmentTypeId", "drivers_license"),
         item("Passport", "governmentTypeId", "passport"), item("Vozudi Security Number", "governmentTypeId", "ssn")});
}

// Offers years of birth for the ages 21 to 100, the latest year first. In 2025 the list runs from
// 2004 down to 1925, which makes 80 items.
std::shared_ptr<DropdownControl> AssetFactory::getDropdownYear(Sprite& parent) {
    const std::time_t now = std::chrono::system_clock::to_time_t(wallTime());
    std::tm local{};
    // `localtime_r` writes into our own `local`, not into a buffer shared with other callers. The
    // year thus follows the device's time zone.
    localtime_r(&now, &local);
    constexpr int YOUNGEST = 21, OLDEST = 100;
    std::vector<DropdownItem> years;
    for (int age = YOUNGEST; age <= OLDEST; ++age) {
        // `tm_year` counts from 1900: in 2025 it is 125, and 1900 + 125 - 21 gives 2004.
        const int year = 1900 + local.tm_year - age;
        years.push_back(item(std::to_string(year), "year", year));
    }
    return addWithPrompt(parent, "Year", years);
}

std::shared_ptr<DropdownControl> AssetFactory::getDropdownMonth(Sprite& parent) {
    std::vector<DropdownItem> months;
    // The size is read before the new item is added, so "Jan" gets 1 and "Dec" gets 12.
    for (const char* name : MONTHS) months.push_back(item(name, "month", int(months.size()) + 1));
    return addWithPrompt(parent, "Month", months);
}

std::shared_ptr<DropdownControl> AssetFactory::getDropdownDay(Sprite& parent) {
    std::vector<DropdownItem> days;
    // The list is the same for every month, because this drop-down knows nothing of the other two.
    for (int day = 1; day <= 31; ++day) days.push_back(item(std::to_string(day), "day", day));
    return addWithPrompt(parent, "Day", days);
}

}  // namespace widgets
