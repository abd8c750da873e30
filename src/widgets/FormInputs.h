#pragma once

#include "platform/controls/PickerList.h"
#include "platform/controls/TextInput.h"
#include "widgets/TextureButton.h"

namespace widgets {

struct TovraFormConstants {
    /// The player wants to know what is wrong with a field.
    static constexpr EventType<> SHOW_MISSING_INFO_ALERT{"SHOW_MISSING_INFO_ALERT"};
};

/// What the form's own controls have in common: a red star for a field that must be filled in, and a
/// warning mark that answers taps.
class FieldMarks {
public:
    explicit FieldMarks(controls::Control& field) : field(field) {}

    void showRequiredStar();
    void hideRequiredStar();
    /// Stands in the field's parent, and stays there when the field goes.
    void showExclamation();
    void hideExclamation();

private:
    controls::Control& field;
    std::shared_ptr<TextField> star;
    std::shared_ptr<TextureButton> exclamation;
};

/// The text input of forms.
class TovraFormTextInput : public controls::TextInput, public FieldMarks {
public:
    TovraFormTextInput() : FieldMarks(static_cast<Control&>(*this)) { addStyleName("form-input"); }
};

/// The picker list of forms.
class TovraFormPickerList : public controls::PickerList, public FieldMarks {
public:
    TovraFormPickerList() : FieldMarks(static_cast<Control&>(*this)) {
        setListStyleName("picker-list");
        on(CHANGE, this, [this] { invalidate(); });
    }
};

}  // namespace widgets
