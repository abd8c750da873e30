/*
 * Builds a star inside the field and a warning button beside it when each is first requested, then
 * keeps them and only changes their alpha or visibility, so repeated calls create no duplicates.
 */
#include "widgets/FormInputs.h"

#include <boost/algorithm/string/erase.hpp>

namespace widgets {

void FieldMarks::showRequiredStar() {
    if (!star) {
        star = field.add<TextField>(32, 32, "*", SSFonts(SSFonts::ARIALBOLD32, 32, 0xFF0000));
        star->setAutoSize(AutoSize::BOTH);
        star->setTouchable(false);
        // Puts the star just left of the field's origin: a width of 14.6 gives x = −14 − 2 = −16.
        star->setX(-std::trunc(star->width()) - 2);
    }
    star->setAlpha(1);
}

void FieldMarks::hideRequiredStar() {
    if (star) star->setAlpha(0);
}

void FieldMarks::showExclamation() {
    if (!exclamation) {
        exclamation = make<TextureButton>("error_warning");
        exclamation->setScale(1.1);
        exclamation->moveTo(std::trunc(exclamation->width() / 2), 42);
        exclamation->on(BaseAsset::CLICKED, &field,
                        [&field = field] { field.dispatchBubbling(TovraFormConstants::SHOW_MISSING_INFO_ALERT); });
    }
    exclamation->setVisible(true);
    if (field.parent())
        field.parent()->addChild(exclamation);
    else
        field.on(DisplayObject::ADDED, &field, [this] {
            // Runs once the field has a parent; a mark that is already placed stays where it is.
            if (!exclamation->parent()) field.parent()->addChild(exclamation);
        });
}

void FieldMarks::hideExclamation() {
    if (exclamation) exclamation->setVisible(false);
}

void TovraFormTextInput::ignoreSpaces() {
    on(FOCUS_OUT, this, [this] { setText(boost::erase_all_copy(text(), " ")); });
}

}  // namespace widgets
