/*
 * Creates the entries of the options column and stacks them in the order they are added. They go
 * into `content`, which exists only after `build`.
 */
#include "table/OptionsPanel.h"

#include "table/TextFieldFilters.h"
#include "widgets/FontFactory.h"
#include "widgets/QuadButton.h"

namespace table {

void OptionsPanel::place(DisplayObject& entry) {
    constexpr double STEP = 80;
    // With the default start of 58, entries are at 58, 138 and 218.
    entry.setY(nextEntry);
    nextEntry += STEP;
}

std::shared_ptr<Button> OptionsPanel::addButton(const TexturePtr& picture, const std::string& name) {
    std::shared_ptr<Button> button;
    if (picture) {
        button = content->add<TextureButton>(picture);
    } else {
        const auto plain =
            content->add<LabelQuadButton>(make<Quad>(100, 60), FontFactory::getFont("ArialBold18", WHITE));
        // Hides the button's quad, leaving only the name with its glow visible.
        plain->button->setAlpha(0);
        plain->setText(name);
        plain->label->setGlow(TextFieldFilters::DARK_GLOW);
        button = plain;
    }
    place(*button);
    return button;
}

}  // namespace table
