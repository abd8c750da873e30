/*
 * Fills a sliding panel with five buttons for 10 to 50 auto spins; a tap sends the chosen number
 * up the display tree as `START_AUTO_SPIN`.
 */
#include "slots/Panels.h"

#include "table/TextFieldFilters.h"
#include "widgets/TextureButton.h"

namespace slots {

void PanelAutoSpin::build() {
    constexpr double FIRST = -262, STEP = 55;
    SlidePanel::build();
    const auto background = content->add<Image>(config.textureManager.bgAutoSpin);
    background->setPivot(background->width() / 2, background->height());
    SSFonts font = config.fontManager.fontPhoneControlPanel;
    font.size = 32;
    for (int spins = 10; spins <= 50; spins += 10) {
        // The background's pivot is at its bottom centre, so positions count upwards from there as
        // negative values: 10 spins are at -262, 20 at -207 and 50 at -42.
        const double y = FIRST + (spins / 10 - 1) * STEP;
        const auto choice = content->add<TextureButton>(config.textureManager.buttonAutoSpin);
        choice->setY(y);
        choice->on(BaseAsset::CLICKED, this, [this, spins] { dispatchBubbling(START_AUTO_SPIN, spins); });
        content->add<TextFieldFilters>(120, 46, std::to_string(spins), font)->setY(y - 3);
    }
    addTab(config.textureManager.buttonArrow, {0, -318});
    // While the panel is moving, a tap could start another number of spins.
    cover->setSize(background->width(), background->height());
    cover->moveTo(-background->width() / 2, -background->height());
}

}  // namespace slots
