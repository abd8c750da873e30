#pragma once

#include "services/ListItemVO.h"
#include "widgets/FormAsset.h"

namespace lobby {

// Filters for the poker lists. Each has a row of radio buttons, and groups of check boxes below it.

/// Describes a change of a filter. The owner of the list applies it.
struct FilterChange {
    /// Whether the full list must be requested again.
    bool forceFullList = false;
    bool advancedFilter = false;
};

/// Dispatched by the parts of a filter, and then by the filter itself, from which it bubbles.
constexpr EventType<FilterChange> LOBBY_FILTER_SELECTED{"LOBBY_FILTER_SELECTED"};

/// A row of radio buttons.
class PhoneFilterRadioOptions : public Sprite {
public:
    static constexpr const char *RADIO_HOLDEM = "Holdem", *RADIO_OMAHA = "Omaha", *RADIO_7STUD = "7 Stud";

    explicit PhoneFilterRadioOptions(std::vector<std::string> options, double optionWidth = 124);

    /// A poker variant as in `RestOptions`, or the label of any other option. Empty if nothing is selected.
    std::string getSelectedFilter() const;

protected:
    void build() override;

private:
    void select(CheckBox* chosen);

    const std::vector<std::string> options;
    const double optionWidth;
    std::vector<std::shared_ptr<CheckBox>> boxes;
};

/// A caption with check boxes below it.
class PhoneFilterCheckBoxOptions : public Sprite {
public:
    struct Option {
        std::string label;
        bool isChecked;
    };

    explicit PhoneFilterCheckBoxOptions(std::string caption, std::vector<std::string> options = {});

    std::vector<Option> getOptionsSelected() const;
    void selectAllOptions() { setAll(true); }
    void unselectAllOptions() { setAll(false); }

protected:
    void build() override;

private:
    void setAll(bool checked);

    const std::string caption;
    const std::vector<std::string> options;
    std::vector<std::shared_ptr<CheckBox>> boxes;
};

/// The filter for one type of list.
class PhoneSimpleFilter : public Sprite {
public:
    struct Look {
        /// Distance from the centre of the stage to the left.
        int left;
        std::vector<std::string> options;
        double optionWidth, radioX;
        std::vector<std::string> groups;
    };

    explicit PhoneSimpleFilter(Look look) : look(std::move(look)) {}

    virtual bool meetsRadioCriteria(const ListItemVO&) const { return true; }
    virtual bool meetsFilterCriteria(const ListItemVO&) const { return true; }
    virtual void clearFilters();
    void show();
    void hide();

    std::shared_ptr<PhoneFilterRadioOptions> radioOptions;
    std::shared_ptr<Sprite> filtersContainer;

protected:
    void build() override;
    virtual void onFilterRadioClick() {}

    std::vector<std::shared_ptr<PhoneFilterCheckBoxOptions>> groups;

private:
    const Look look;
};

class PhoneSimpleRingGameFilter : public PhoneSimpleFilter {
public:
    PhoneSimpleRingGameFilter();
    void clearFilters() override;

protected:
    void build() override;
};

class PhoneSimpleRushGameFilter : public PhoneSimpleFilter {
public:
    PhoneSimpleRushGameFilter();
    std::string getSelectedFilter() const { return radioOptions->getSelectedFilter(); }
    bool meetsRadioCriteria(const ListItemVO& item) const override;
};

class PhoneSimpleTournamentFilter : public PhoneSimpleFilter {
public:
    PhoneSimpleTournamentFilter();

protected:
    void onFilterRadioClick() override;
};

class PhoneSimpleSnGFilter : public PhoneSimpleFilter {
public:
    PhoneSimpleSnGFilter();
};

class PhoneSimpleEventFilter : public PhoneSimpleFilter {
public:
    PhoneSimpleEventFilter();
    bool meetsRadioCriteria(const ListItemVO& item) const override;
};

class PhoneAdvancedFilter;

/// Contains a filter for each type of list.
class PhoneFilters : public Sprite {
public:
    /// Bubbles.
    static constexpr EventType<bool> LOBBY_FILTER_RELOAD_LIST{"LOBBY_FILTER_RELOAD_LIST"};

    /// `type` is a constant of `PokerLobbyTypes`.
    void showFilter(const std::string& type);
    /// Null if the current list has no filter. The list is empty then.
    PhoneSimpleFilter* getCurrentSimpleFilter() const;
    PhoneAdvancedFilter* getCurrentAdvancedFilter() const { return nullptr; }
    void advancedFilterToggle(bool enabled);
    void hideAllFilters() {}
    void hideAdvancedFilters() {}

    std::shared_ptr<PhoneSimpleRingGameFilter> simpleRingGameFilters;
    std::shared_ptr<PhoneSimpleRushGameFilter> simpleRushGameFilters;
    std::shared_ptr<PhoneSimpleTournamentFilter> simpleTournamentFilters;
    std::shared_ptr<PhoneSimpleSnGFilter> simpleSnGFilters;
    std::shared_ptr<PhoneSimpleEventFilter> simpleEventFilters;
    std::string currentFilter;
    bool isAdvancedFilterEnabled = false;

protected:
    void build() override;
};

}  // namespace lobby
