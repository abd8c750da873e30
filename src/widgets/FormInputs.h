#pragma once

#include "platform/controls/PickerList.h"
#include "platform/controls/TextInput.h"
#include "widgets/TextureButton.h"

namespace widgets {

struct TovraFormConstants {
    /// The player tapped the warning mark of a field.
    static constexpr EventType<> SHOW_MISSING_INFO_ALERT{"SHOW_MISSING_INFO_ALERT"};
};

/// Marks for form controls: a red star for required fields, and a warning mark that can be tapped.
class FieldMarks {
public:
    explicit FieldMarks(controls::Control& field) : field(field) {}

    void showRequiredStar();
    void hideRequiredStar();
    /// The mark is added to the field's parent, and isn't removed together with the field.
    void showExclamation();
    void hideExclamation();

private:
    controls::Control& field;
    std::shared_ptr<TextField> star;
    std::shared_ptr<TextureButton> exclamation;
};

class TovraFormTextInput : public controls::TextInput, public FieldMarks {
public:
    TovraFormTextInput() : FieldMarks(static_cast<Control&>(*this)) { addStyleName("form-input"); }

    /// For email fields: on-screen keyboards add a space after a suggestion. Removes it when the field loses the focus,
    /// because a keyboard deletes its own space when the player types a dot.
    void ignoreSpaces();
};

class TovraFormPickerList : public controls::PickerList, public FieldMarks {
public:
    TovraFormPickerList() : FieldMarks(static_cast<Control&>(*this)) {
        setListStyleName("picker-list");
        on(CHANGE, this, [this] { invalidate(); });
    }
};

}  // namespace widgets
