#pragma once

#include "lobby/PhoneFilters.h"
#include "widgets/QuadButton.h"
#include "widgets/ToggleButton.h"

namespace lobby {

/// A button whose label is right of the centre.
class AdvancedFilterTextureButton : public TextureButton {
public:
    explicit AdvancedFilterTextureButton(TextureRef texture) : TextureButton(std::move(texture)) {
        labelXOffset = 10;
        labelYOffset = 2;
    }
};

/// Base class of a drawer with additional filter options, which slides in from the left. Subclasses add, save and load
/// the options.
class PhoneAdvancedFilter : public Sprite {
public:
    // Both events bubble.
    static constexpr EventType<> LOBBY_FILTER_CLOSED{"LOBBY_FILTER_CLOSED"};
    static constexpr EventType<bool> LOBBY_ADVANCED_FILTER_TOGGLE{"LOBBY_ADVANCED_FILTER_TOGGLE"};

    void show();
    void hide();
    bool isOpen() const { return isFilterOpen; }
    void onToggleDrawer() { isFilterOpen ? hide() : show(); }
    /// Doesn't dispatch an event.
    void advancedFilterToggle(bool enabled);
    virtual bool meetsFilterCriteria(const ListItemVO&) const { return true; }

    // Close the drawer: save the changes, restore the saved options, or keep the options as they are.
    void onOk();
    void onCancel();
    void onClose();

    bool isFilterOpen = false, isFilterEnabled = false, isFilterEnabledOnOpen = false;
    /// The drawer's edges.
    double TOP = 0, BOTTOM = 0, LEFT = 0, RIGHT = 0;

protected:
    void build() override;
    /// Called by subclasses when an option has changed.
    void onOptionChanged() { dispatchBubbling(LOBBY_FILTER_SELECTED, {.advancedFilter = true}); }
    virtual void saveOptions() {}
    virtual void loadOptions() {}
    virtual void selectFilters();
    virtual void clearFilters();

private:
    std::shared_ptr<AdvancedFilterTextureButton> addButton(double x, double y, const std::string& text);
    void onToggle();
    void restoreFilterEnabled();

    std::shared_ptr<AdvancedFilterTextureButton> btnFilter;
    std::shared_ptr<ToggleButton> toggle;
};

}  // namespace lobby
