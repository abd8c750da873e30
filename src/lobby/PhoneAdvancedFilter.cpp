/*
 * Lays out a drawer that slides between two x positions and carries an on/off state for its
 * filter. The button and the toggle share one handler, which flips the state, updates both widgets
 * and then notifies the ancestors. Opening the drawer records the state, so that cancelling or
 * closing can bring it back. The options themselves are left to virtual functions, which run on
 * confirmation, on cancelling and on the two selection buttons.
 */
#include "lobby/PhoneAdvancedFilter.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "platform/event/Tween.h"

namespace lobby {

namespace {

constexpr double SLIDE_SECONDS = 0.5, CLOSED_X = -700, BUTTON_WIDTH = 180, SMALL_BUTTON_WIDTH = 120;

}  // namespace

void PhoneAdvancedFilter::build() {
    const auto drawer = add<Sprite>();
    const auto background = drawer->add<Image>(GlobalAssets::getTexture("lobby_poker_filters_drawer"));
    RIGHT = background->width();
    // Centres the drawer vertically: a stage height of 640 and a picture of 600 give TOP 20 and
    // BOTTOM 620.
    TOP = (GlobalConfig::stageHeight - background->height()) / 2;
    BOTTOM = TOP + background->height();
    // Only the picture is moved. The buttons are children of this sprite, not of the picture, and
    // so their positions must include TOP.
    drawer->setY(TOP);

    const auto handle = add<QuadButton>(50, 150, BLACK);
    handle->setAlpha(0);
    handle->moveTo(RIGHT - 50, (TOP + BOTTOM - 150) / 2);
    handle->on(BaseAsset::CLICKED, this, &PhoneAdvancedFilter::onToggleDrawer);

    btnFilter = addButton(RIGHT - BUTTON_WIDTH / 2 - 50, BOTTOM - 40, "FILTER OFF");
    btnFilter->on(BaseAsset::CLICKED, this, &PhoneAdvancedFilter::onToggle);
    toggle = add<ToggleButton>("advanced_filter_toggle_on", "advanced_filter_toggle_off");
    toggle->moveTo(btnFilter->x() + 55, btnFilter->y());
    toggle->setOn(isFilterEnabled);
    toggle->on(BaseAsset::CLICKED, this, &PhoneAdvancedFilter::onToggle);

    const auto unselect = addButton(RIGHT - SMALL_BUTTON_WIDTH / 2 - 50, TOP + 35, "UNSELECT ALL");
    unselect->on(BaseAsset::CLICKED, this, [this] { clearFilters(); });
    const auto select = addButton(unselect->x() - SMALL_BUTTON_WIDTH - 10, unselect->y(), "SELECT ALL");
    select->on(BaseAsset::CLICKED, this, [this] { selectFilters(); });
    hide();
}

std::shared_ptr<AdvancedFilterTextureButton> PhoneAdvancedFilter::addButton(double x, double y,
                                                                            const std::string& text) {
    const auto button = add<AdvancedFilterTextureButton>("filters_btn_selected");
    button->addLabel(SSFonts(SSFonts::ARIALBOLD14, 14, BLACK));
    button->setText(text);
    button->moveTo(x, y);
    return button;
}

void PhoneAdvancedFilter::show() {
    isFilterOpen = true;
    isFilterEnabledOnOpen = isFilterEnabled;
    tween(*this, SLIDE_SECONDS).x(0);
}

void PhoneAdvancedFilter::hide() {
    isFilterOpen = false;
    tween(*this, SLIDE_SECONDS).x(CLOSED_X);
}

// Needs build() to have run, because it writes to both widgets.
void PhoneAdvancedFilter::advancedFilterToggle(bool enabled) {
    isFilterEnabled = enabled;
    toggle->setOn(enabled);
    btnFilter->setText(enabled ? "FILTER ON" : "FILTER OFF");
}

void PhoneAdvancedFilter::onToggle() {
    advancedFilterToggle(!isFilterEnabled);
    dispatchBubbling(LOBBY_ADVANCED_FILTER_TOGGLE, isFilterEnabled);
}

void PhoneAdvancedFilter::restoreFilterEnabled() {
    // The state has two values, so a single flip restores it. Going through onToggle() also
    // dispatches the event, which keeps listeners in step with the restored state.
    if (isFilterEnabled != isFilterEnabledOnOpen) onToggle();
}

void PhoneAdvancedFilter::onOk() {
    saveOptions();
    hide();
}

void PhoneAdvancedFilter::onCancel() {
    restoreFilterEnabled();
    loadOptions();
    hide();
}

void PhoneAdvancedFilter::onClose() {
    restoreFilterEnabled();
    hide();
}

void PhoneAdvancedFilter::selectFilters() { Logger::log("selectFilters || OVERRIDE THIS FUNCTION"); }
void PhoneAdvancedFilter::clearFilters() { Logger::log("clearFilters || OVERRIDE THIS FUNCTION"); }

}  // namespace lobby
