/*
 * Declares static factory methods for the widgets of account forms, together with their default
 * sizes and the help texts that go with the fields. A caller passes the parent, gets the finished
 * widget back and adds its own position and handlers. Most defaults give a form one look, with
 * fields of 250 by 25. The security questions come from a function that must be set before their
 * drop-downs are created, as these read it only once.
 */
#pragma once

#include "widgets/Dropdown.h"
#include "widgets/FontFactory.h"
#include "widgets/LabelInputText.h"
#include "widgets/LinkText.h"
#include "widgets/MovieButton.h"

namespace widgets {

/// Creates ready-made widgets for account forms, in the app's fonts and colours. Each widget is added to `parent`,
/// which must be on the stage, and returned.
class AssetFactory {
public:
    // The default size of most fields. Links, form texts and body labels take it without a
    // parameter, and the small drop-downs share its height, so a change here moves much of a form.
    static constexpr double INPUT_WIDTH = 250, INPUT_HEIGHT = 25;
    // The text that `getGamblerMessage` shows.
    static constexpr const char* GAMBLING_MESSAGE =
        "If you or someone you know has a gambling problem and wants help, call 1-800-Gambler";

    // The tooltips are plain texts for the caller to attach; the factory methods don't use them.
    static constexpr const char* TOOLTIP_EMAIL = "Your e-mail address is your user name. We send your PIN there.";
    // This only describes the rule for the player. Whatever checks the password has to agree with
    // it.
    static constexpr const char* TOOLTIP_PASSWORD =
        "Eight to thirty characters, with upper and lower case letters, symbols and numbers.";
    static constexpr const char* TOOLTIP_PIN = "The number that we sent to your e-mail address.";
    static constexpr const char* TOOLTIP_BONUS = "If you have a bonus code, enter it here.";
    static constexpr const char* TOOLTIP_SCREENNAME = "The name that other players see.";
    static constexpr const char* TOOLTIP_LEGALNAME = "Your name as it stands on your ID.";
    static constexpr const char* TOOLTIP_COUNTRY = "The country in which you live.";
    // The age must match `YOUNGEST` in `getDropdownYear`, which ends the list of years at 21.
    static constexpr const char* TOOLTIP_BIRTHDATE = "You must be at least 21 years old to play.";
    static constexpr const char* TOOLTIP_SECURITYQUESTION = "We ask this question when you forgot your password.";
    static constexpr const char* TOOLTIP_IDTYPE = "The document by which we can tell who you are.";
    static constexpr const char* TOOLTIP_ADDRESS = "The address at which you live.";
    static constexpr const char* TOOLTIP_ROUTING_NUMBER =
        "You find both numbers at the bottom of your cheques: first the routing number, then the account number.";
    // One text explains both numbers, so the two fields share it.
    static constexpr const char* TOOLTIP_ACCOUNT_NUMBER = TOOLTIP_ROUTING_NUMBER;

    // Texts, links, inputs and pictures
    static std::shared_ptr<TextField> getHeader(Sprite& parent, double width = INPUT_WIDTH,
                                                double height = INPUT_HEIGHT,
                                                const SSFonts& font = FontFactory::getFont(SSFonts::ARIAL14, 0x505050));
    // Creates an empty text that ignores touches. `getGamblerMessage` builds on it.
    static std::shared_ptr<TextField> getLabelBody(Sprite& parent, int size = 12, Color color = 0x505050);
    // With the defaults, the height of 10 is only a start, because the field grows vertically with
    // its text.
    static std::shared_ptr<TextField> getLabel(Sprite& parent, double width = 100, double height = 10,
                                               const std::string& text = "",
                                               const SSFonts& font = FontFactory::fontLabelWhite,
                                               AutoSize autoSize = AutoSize::VERTICAL,
                                               HorizontalAlign horizontal = HorizontalAlign::LEFT,
                                               VerticalAlign vertical = VerticalAlign::CENTER);
    // Always small grey text of size 12; the caller supplies the words.
    static std::shared_ptr<FormText> getFormText(Sprite& parent);
    static std::shared_ptr<LinkText> getLabelLink(Sprite& parent, const std::string& text, int size = 14);
    static std::shared_ptr<LinkText> getLabelLinkRed(Sprite& parent, const std::string& text, int size = 14);
    // The sizes are integers here, hence the casts of the shared constants. The label starts
    // empty.
    static std::shared_ptr<LabelInputText> getLabelInputText(Sprite& parent, int width = int(INPUT_WIDTH),
                                                             int height = int(INPUT_HEIGHT),
                                                             const std::string& backgroundTexture = "",
                                                             Color fill = WHITE, Color frame = 0xA9A9A9);
    static std::shared_ptr<TextureButton> getButtonClose(Sprite& parent);
    static std::shared_ptr<TextField> getGamblerMessage(Sprite& parent);
    // The picture depends on the global assets at the time of the call, so load them first if it
    // is to be seen.
    static std::shared_ptr<Image> getDepositCheckImage(Sprite& parent);

    // Check boxes
    static std::shared_ptr<CheckBox> getButtonCheckBoxBlack(Sprite& parent);
    static std::shared_ptr<CheckBox> getButtonCheckBoxGreen(Sprite& parent, int size = 12);
    // Takes a whole font where the green and blue variants take a size, since its label is red by
    // default and not black.
    static std::shared_ptr<CheckBox> getButtonCheckBoxRed(Sprite& parent,
                                                          const SSFonts& font = {SSFonts::ARIAL12, 12, 0xFF0000});
    static std::shared_ptr<CheckBox> getButtonCheckBoxBlue(Sprite& parent, int size = 12);
    static std::shared_ptr<CheckBox> getButtonRadio(Sprite& parent);

    // Labelled buttons
    static std::shared_ptr<LabelMultiMovieButton> getButtonSubmit(Sprite& parent);
    static std::shared_ptr<LabelMultiMovieButton> getButtonCancel(Sprite& parent);
    // The general form behind the other labelled buttons. `sequence` is the beginning of the
    // texture names, such as "submit_", and `labelYOffset` is handed to the button for its label.
    static std::shared_ptr<LabelMultiMovieButton> getButton(Sprite& parent, const std::string& sequence,
                                                            const std::string& text, int size = 12, Color color = BLACK,
                                                            int labelYOffset = 0);
    static std::shared_ptr<LabelMultiMovieButton> getButtonBlack(Sprite& parent, const std::string& text,
                                                                 int size = 14);
    static std::shared_ptr<LabelMultiMovieButton> getButtonSilver(Sprite& parent, const std::string& text,
                                                                  int size = 14);
    static std::shared_ptr<LabelMultiMovieButton> getButtonSilverMedium(Sprite& parent, const std::string& text,
                                                                        int size = 14);
    static std::shared_ptr<LabelMultiMovieButton> getButtonSilverLong(Sprite& parent, const std::string& text,
                                                                      int size = 14);

    // Drop-downs
    static std::shared_ptr<LabelDropdownText> getDropdownSalutation(Sprite& parent, double width = 83,
                                                                    double height = INPUT_HEIGHT);
    /// The caller fills this list and that of `getDropdownState`.
    static std::shared_ptr<LabelDropdownText> getDropdownCountry(Sprite& parent, const std::string& caption = "",
                                                                 double width = INPUT_WIDTH,
                                                                 double height = INPUT_HEIGHT);
    // Has the fixed caption "State:" and no items at first.
    static std::shared_ptr<LabelDropdownText> getDropdownState(Sprite& parent, double width = INPUT_WIDTH,
                                                               double height = INPUT_HEIGHT);
    // The questions are fetched during this call. Call `setSecurityQuestions` first, or the list
    // is empty and shows only its prompt.
    static std::shared_ptr<LabelDropdownText> getDropdownSecurity1(Sprite& parent, double width = INPUT_WIDTH,
                                                                   double height = INPUT_HEIGHT);
    static std::shared_ptr<LabelDropdownText> getDropdownSecurity2(Sprite& parent, double width = INPUT_WIDTH,
                                                                   double height = INPUT_HEIGHT);
    // Starts with "Yes" selected, so a form gets a value even if the player never touches it.
    static std::shared_ptr<LabelDropdownText> getDropdownAmericanCitizen(Sprite& parent, double width = INPUT_WIDTH,
                                                                         double height = INPUT_HEIGHT);
    // Starts with the last of its three types selected.
    static std::shared_ptr<LabelDropdownText> getDropdownIDType(Sprite& parent, double width = INPUT_WIDTH,
                                                                double height = INPUT_HEIGHT);
    // The three parts of a date are separate controls without a caption. Each shows its own name
    // as a prompt and has no selection at first, so the reader of the form must handle a missing
    // value.
    static std::shared_ptr<DropdownControl> getDropdownYear(Sprite& parent);
    static std::shared_ptr<DropdownControl> getDropdownMonth(Sprite& parent);
    static std::shared_ptr<DropdownControl> getDropdownDay(Sprite& parent);

    /// Returns the security questions for the first or the second drop-down. They come with the start-up information.
    using SecurityQuestions = std::function<std::vector<std::string>(int list)>;
    // Replaces the source for the whole app. Drop-downs that already exist keep the questions they
    // were filled with.
    static void setSecurityQuestions(SecurityQuestions questions) { securityQuestions = std::move(questions); }

private:
    // Shared by all callers and empty until it is set. `getSecurityDropdown` tests for that before
    // the call.
    inline static SecurityQuestions securityQuestions;

    // Does the work for both public methods, which differ only in the number of the list.
    static std::shared_ptr<LabelDropdownText> getSecurityDropdown(Sprite& parent, int list, double width,
                                                                  double height);
};

}  // namespace widgets
