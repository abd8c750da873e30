/*
 * Registers styling functions with the current theme, each for a control type and a style name.
 * When a control is styled, its function looks up the textures and sets skins, paddings and fonts.
 * The skins are created inside these functions, so controls don't share display objects, which can
 * have only one parent.
 */
#include "widgets/PhoneTheme.h"

#include "platform/controls/PickerList.h"
#include "platform/controls/Slider.h"
#include "platform/controls/TextInput.h"
#include "platform/controls/Theme.h"
#include "platform/controls/Toggles.h"
#include "platform/display/Image.h"
#include "platform/display/NineSliceImage.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

using namespace controls;

namespace {

constexpr Color BROWN = 0x6D422D;
constexpr Color CREAM = 0xFFF3D9;

// For parts that are shown whole, such as arrows, marks and knobs, without corners that are kept
// when stretching.
std::shared_ptr<DisplayObject> picture(const char* name) { return make<Image>(GlobalAssets::getTexture(name)); }

/// A skin that can be stretched, or null if its texture is missing.
std::shared_ptr<DisplayObject> frame(const char* name, double corner = 14) {
    const TexturePtr texture = GlobalAssets::getTexture(name);
    if (!texture) return nullptr;
    // The corners aren't stretched. List rows and the scroll thumb pass 4, the slider's track and
    // fill 7, and the other skins use 14.
    return make<NineSliceImage>(texture, corner);
}

// The name of a bitmap font contains its size, so constant and number have to change together:
// `ARIAL20` is "Arial20" and goes with 20.
void setTextStyle(TextInput& input, const char* font, int size, Color color) {
    // The lambda refers to the parameters of this function, so it has to run before the function
    // returns.
    input.editor().change([&](auto& settings) {
        settings.fontFamily = font;
        settings.fontSize = size;
        settings.color = color;
    });
}

void styleInputs(Theme& theme) {
    theme.style<TextInput>("form-input", [](TextInput& input) {
        input.setSkins({frame("theme_input"), frame("theme_input_disabled"), frame("theme_input_focused")});
        input.setPadding({8, 12, 8, 12});
        setTextStyle(input, SSFonts::ARIAL20, 20, BROWN);
    });
    theme.style<TextInput>("blank-input", [](TextInput& input) {
        // Without skins, the input has no background of its own.
        input.setSkins({});
        input.setPadding({2, 2, 2, 6});
        setTextStyle(input, SSFonts::ARIAL14, 14, BLACK);
    });
    // Sets only the text style and leaves skins and padding as they are.
    theme.style<TextInput>("dialog-input", [](TextInput& input) { setTextStyle(input, SSFonts::ARIAL18, 18, BROWN); });
    theme.style<TextInput>("poker-betslider-input", [](TextInput& input) {
        // The order is normal, disabled, focused. This style has no skin for the disabled state.
        input.setSkins({frame("theme_dark_input"), nullptr, frame("theme_dark_input_focused")});
        input.setPadding({4, 8, 4, 8});
        setTextStyle(input, SSFonts::ARIALBOLD18, 18, CREAM);
    });
}

void styleLists(Theme& theme) {
    theme.style<PickerList>("", [](PickerList& picker) {
        picker.setSkins({frame("theme_input"), frame("theme_input_disabled"), frame("theme_input_focused")});
        picker.setPadding({8, 36, 8, 12});
        picker.setFont({SSFonts::ARIAL18, 18, BROWN});
        picker.setAlign(HorizontalAlign::LEFT);
        picker.setArrow(picture("theme_picker_arrow"));
    });
    // Captures nothing, so the theme can keep it after this function has returned. Both list
    // styles below share it.
    const auto list = [](PopUpList& popUp) {
        popUp.setSkin(frame("theme_list"));
        popUp.setFont({SSFonts::ARIAL20, 20, BROWN});
        // Takes a function instead of finished skins, since one display object can't be in several
        // rows at once.
        popUp.setRowSkins([] {
            return Skins{frame("theme_list_row", 4), nullptr, frame("theme_list_row_selected", 4)};
        });
    };
    theme.style<PopUpList>("", list);
    theme.style<PopUpList>("picker-list", list);
}

void styleSwitches(Theme& theme) {
    theme.style<ToggleSwitch>("", [](ToggleSwitch& toggle) {
        toggle.setSkins(picture("theme_toggle_off"), picture("theme_toggle_on"), picture("theme_toggle_knob"));
    });
    theme.style<Radio>("", [](Radio& radio) {
        // The state is shown by the marks alone.
        radio.setSkins({});
        radio.setMarks(picture("theme_radio_off"), picture("theme_radio_on"));
        radio.setFont({SSFonts::ARIAL18, 18, BROWN});
    });
    theme.style<Slider>("", [](Slider& slider) {
        slider.setSkins(frame("theme_slider_track", 7), picture("theme_slider_thumb"), frame("theme_slider_fill", 7));
    });
    theme.style<ScrollContainer>(
        "", [](ScrollContainer& container) { container.setBarSkin(frame("theme_scroll_thumb", 4)); });
}

}  // namespace

void createPhoneTheme() {
    Theme& theme = Theme::current();
    // The name is qualified because `widgets` has a `Button` of its own, which would be found
    // first if its header were included.
    theme.style<controls::Button>("", [](controls::Button& button) {
        // The order is normal, disabled, pressed.
        button.setSkins({frame("theme_button_up"), frame("theme_button_disabled"), frame("theme_button_down")});
        button.setPadding({8, 20, 12, 20});
        button.setFont({SSFonts::ARIALBOLD20, 20, WHITE});
    });
    styleInputs(theme);
    styleLists(theme);
    styleSwitches(theme);
}

}  // namespace widgets
