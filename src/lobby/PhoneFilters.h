#pragma once

#include "services/ListItemVO.h"
#include "widgets/FormAsset.h"

namespace lobby {

// Filters narrow a poker list that they are given to: one of a few kinds, and boxes to tick below it.

/// What changed in a filter. Whoever gave the list its filters decides what to do.
struct FilterChange {
    /// The list must be asked for anew.
    bool forceFullList = false;
    bool advancedFilter = false;
};

/// Raised by each part of a filter, and passed on as its own by the one that it belongs to. It bubbles.
constexpr EventType<FilterChange> LOBBY_FILTER_SELECTED{"LOBBY_FILTER_SELECTED"};

/// A row of options, one of which is chosen.
class PhoneFilterRadioOptions : public Sprite {
public:
    static constexpr const char *RADIO_HOLDEM = "Holdem", *RADIO_OMAHA = "Omaha", *RADIO_7STUD = "7 Stud";

    explicit PhoneFilterRadioOptions(std::vector<std::string> options, double optionWidth = 124);

    /// A poker game in the words of `RestOptions`, any other option as it reads. Empty without a choice.
    std::string getSelectedFilter() const;

protected:
    void build() override;

private:
    void select(CheckBox* chosen);

    const std::vector<std::string> options;
    const double optionWidth;
    std::vector<std::shared_ptr<CheckBox>> boxes;
};

/// A caption with boxes to tick below it.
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

/// The filter of one kind of list.
class PhoneSimpleFilter : public Sprite {
public:
    struct Look {
        /// Left of the middle of the stage.
        int left;
        std::vector<std::string> options;
        double optionWidth, radioX;
        std::vector<std::string> groups;
    };

    explicit PhoneSimpleFilter(Look look) : look(std::move(look)) {}

    virtual bool meetsRadioCriteria(const services::ListItemVO&) const { return true; }
    virtual bool meetsFilterCriteria(const services::ListItemVO&) const { return true; }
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
    bool meetsRadioCriteria(const services::ListItemVO& item) const override;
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
    bool meetsRadioCriteria(const services::ListItemVO& item) const override;
};

class PhoneAdvancedFilter;

/// One filter for each kind of list.
class PhoneFilters : public Sprite {
public:
    /// It bubbles.
    static constexpr EventType<bool> LOBBY_FILTER_RELOAD_LIST{"LOBBY_FILTER_RELOAD_LIST"};

    /// One of `PokerLobbyTypes`.
    void showFilter(const std::string& type);
    /// Null for a list that has none: it shows nothing then.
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
