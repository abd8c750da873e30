/*
 * Shows a check box for each option that the layout contains, and writes each click straight to
 * the matching field of the shared config.
 */
#include "poker/OptionsWidget.h"

#include "poker/PokerEvent.h"
#include "poker/PokerFontManagerGpu.h"

namespace poker {

void OptionsWidget::build() {
    addWidgetBackground(*this, config);
    page = addWidgetPage(*this, config, 2);
    const auto info = page->page().add<TextField>(config.layout->widgets.width - 30, 14,
                                                  "CHOOSE FROM THE FOLLOWING OPTIONS:", config.fontsGpu->fontWidget);
    info->setAlign(HorizontalAlign::LEFT);
    info->setAutoSize(AutoSize::VERTICAL);
    info->moveTo(4, 2);
    toggleAutoMuck = addToggle("autoMuck", config.autoMuck);
    // This listener sends config.autoMuck, which the listener from addToggle() writes. It must
    // therefore be added after that one.
    if (toggleAutoMuck)
        toggleAutoMuck->on(BaseAsset::CLICKED, this,
                           [this] { dispatchBubbling(PokerEvent::SEND_AUTOMUCK, config.autoMuck); });
    addToggle("playerChat", config.showPlayerChat);
    addToggle("dealerChat", config.showDealerChat);
    page->readjustLayout();
}

// The click listener keeps the reference to the setting, so pass a field that outlives the check
// box, such as one of config, and never a local variable.
std::shared_ptr<ActionCheckBox> OptionsWidget::addToggle(const char* entry, bool& setting) {
    if (!config.layout->widgetOptions.contains(entry)) return nullptr;
    const auto toggle = page->page().add<ActionCheckBox>(config, entryOf(config.layout->widgetOptions, entry),
                                                         config.fontsGpu->fontWidget);
    toggle->setAlign();
    toggle->setChecked(setting);
    // Don't invert the setting: it may have been changed elsewhere, and then differs from what the player sees.
    toggle->on(BaseAsset::CLICKED, this, [toggle = toggle.get(), &setting] { setting = toggle->isChecked(); });
    return toggle;
}

// Changes only the check box and leaves config.autoMuck as it is.
void OptionsWidget::showAutoMuck(bool visible, bool checked) {
    if (!toggleAutoMuck) return;
    toggleAutoMuck->setVisible(visible);
    toggleAutoMuck->setChecked(checked);
}

}  // namespace poker
