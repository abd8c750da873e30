/*
 * Builds the filter bars of the poker lists and answers which items pass them. A tap on a radio
 * button or check box goes up to the enclosing filter, which stops that event and dispatches its
 * own, stating whether the list must be requested again. The subclasses differ in their options,
 * groups and criteria. The outermost container creates one filter per list type and picks the
 * current one by the type it was last given.
 */
#include "lobby/PhoneFilters.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "lobby/PhoneAdvancedFilter.h"
#include "lobby/PokerLobbyTypes.h"
#include "platform/event/FindIn.h"
#include "platform/event/Tween.h"
#include "services/RestOptions.h"

namespace lobby {

namespace {

constexpr double LOBBY_FILTER_RADIO_Y = 10;
constexpr double LOBBY_FILTER_CHECK_X = 10;
constexpr double LOBBY_FILTER_CHECK1_Y = 50, LOBBY_FILTER_CHECK2_Y = 135, LOBBY_FILTER_CHECK3_Y = 220;
constexpr double CHECK_Y[] = {LOBBY_FILTER_CHECK1_Y, LOBBY_FILTER_CHECK2_Y, LOBBY_FILTER_CHECK3_Y};
constexpr double FILTER_Y = -110, FILTER_SHOWN = 110, FILTER_HIDDEN = -50, FILTER_SECONDS = 0.5;

// Links a radio button's label to the category used in requests and to the game type ids that
// belong to it. It is searched by label in one direction and by category in the other.
struct Variant {
    std::string_view label, category;
    std::vector<int> gameTypes;
};

const Variant VARIANTS[] = {
    {PhoneFilterRadioOptions::RADIO_HOLDEM, RestOptions::HOLDEM, {51}},
    {PhoneFilterRadioOptions::RADIO_OMAHA, RestOptions::OMAHA, {53, 56}},
    {PhoneFilterRadioOptions::RADIO_7STUD, RestOptions::STUD7, {54, 62}},
};

const std::vector<std::string> GAMES{PhoneFilterRadioOptions::RADIO_HOLDEM, PhoneFilterRadioOptions::RADIO_OMAHA,
                                     PhoneFilterRadioOptions::RADIO_7STUD};

}  // namespace

// ---------------------------------------------------------------- options

PhoneFilterRadioOptions::PhoneFilterRadioOptions(std::vector<std::string> options, double optionWidth)
    : options(std::move(options)), optionWidth(optionWidth) {}

void PhoneFilterRadioOptions::build() {
    for (const std::string& option : options) {
        // The number of boxes so far serves as the index of the new one: with a width of 124, the
        // third option is placed at 4 + 2 * 124 = 252.
        const auto box = add<CheckBox>("radio_btn_", SSFonts(SSFonts::ARIALBOLD16, 16),
                                       CheckBox::Init{4 + double(boxes.size()) * optionWidth, 0, option});
        // The handler gets a plain pointer. A shared one would make the box keep itself alive
        // through its own handler.
        box->on(BaseAsset::CLICKED, this, [this, box = box.get()] {
            select(box);
            dispatchBubbling(LOBBY_FILTER_SELECTED, {});
        });
        boxes.push_back(box);
    }
    // The first option is chosen without an event, so building the row doesn't cause a request.
    if (!boxes.empty()) select(boxes.front().get());
}

// Sets every box, so that one remains checked even if the player taps the option that is already
// chosen.
void PhoneFilterRadioOptions::select(CheckBox* chosen) {
    for (const auto& box : boxes) box->setChecked(box.get() == chosen);
}

// Translates the label if it is a poker variant: "7 Stud" gives `RestOptions::STUD7`, whereas
// "Completed" has no entry and is returned as it is.
std::string PhoneFilterRadioOptions::getSelectedFilter() const {
    const auto chosen = std::ranges::find_if(boxes, &CheckBox::isChecked);
    if (chosen == boxes.end()) return "";
    const Variant* variant = findIn(VARIANTS, (*chosen)->text(), &Variant::label);
    return variant ? std::string(variant->category) : (*chosen)->text();
}

PhoneFilterCheckBoxOptions::PhoneFilterCheckBoxOptions(std::string caption, std::vector<std::string> options)
    : caption(std::move(caption)), options(std::move(options)) {}

void PhoneFilterCheckBoxOptions::build() {
    const auto title = add<TextField>(100, 20, caption, SSFonts(SSFonts::ARIAL14, 14));
    title->setAutoSize(AutoSize::HORIZONTAL);
    title->setY(-title->height() / 2);
    for (const std::string& option : options) {
        // Boxes are stacked 28 apart, starting at 25: the third one is at 25 + 2 * 28 = 81.
        const auto box = add<CheckBox>("CheckBox_", SSFonts(SSFonts::ARIAL12, 12),
                                       CheckBox::Init{40, 25 + double(boxes.size()) * 28, option});
        box->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(LOBBY_FILTER_SELECTED, {}); });
        boxes.push_back(box);
    }
}

// Includes the unchecked boxes too, in the order in which the options were given.
std::vector<PhoneFilterCheckBoxOptions::Option> PhoneFilterCheckBoxOptions::getOptionsSelected() const {
    std::vector<Option> selected;
    for (const auto& box : boxes) selected.push_back({box->text(), box->isChecked()});
    return selected;
}

// Doesn't dispatch an event. A caller that wants the list to be filtered again must do that
// itself.
void PhoneFilterCheckBoxOptions::setAll(bool checked) {
    for (const auto& box : boxes) box->setChecked(checked);
}

// ---------------------------------------------------------------- filters

void PhoneSimpleFilter::build() {
    // With a stage 960 wide and `left` 165, x is 480 - 165 = 315. The cast drops a fraction of the
    // centre, to keep the bar on a whole coordinate.
    moveTo(int(GlobalConfig::stageWidth / 2) - look.left, FILTER_Y);
    filtersContainer = add<Sprite>();
    filtersContainer->setVisible(false);
    radioOptions = add<PhoneFilterRadioOptions>(look.options, look.optionWidth);
    radioOptions->moveTo(look.radioX, LOBBY_FILTER_RADIO_Y);
    // Stop the event of the options. Only the filter's own event bubbles.
    radioOptions->on(LOBBY_FILTER_SELECTED, this, [this](const FilterChange&, Event& event) {
        event.stopPropagation();
        // The subclass adapts its groups before the event leaves, so listeners find the filter in
        // its final state. The full list is forced because the radio option can be part of the
        // request, as with the status of sit-and-go games.
        onFilterRadioClick();
        dispatchBubbling(LOBBY_FILTER_SELECTED, {.forceFullList = true});
    });
    for (const std::string& caption : look.groups) {
        const auto group = filtersContainer->add<PhoneFilterCheckBoxOptions>(caption);
        // The number of groups so far selects the position. CHECK_Y has three entries, so a filter
        // can't have more than three groups.
        group->moveTo(LOBBY_FILTER_CHECK_X, CHECK_Y[groups.size()]);
        group->on(LOBBY_FILTER_SELECTED, this, [this](const FilterChange&, Event& event) {
            event.stopPropagation();
            // Without `forceFullList`, the change asks only for filtering of the items already
            // there.
            dispatchBubbling(LOBBY_FILTER_SELECTED, {});
        });
        groups.push_back(group);
    }
}

void PhoneSimpleFilter::clearFilters() {
    for (const auto& group : groups) group->unselectAllOptions();
}

void PhoneSimpleFilter::show() { tween(*this, FILTER_SECONDS).y(FILTER_SHOWN); }
void PhoneSimpleFilter::hide() { tween(*this, FILTER_SECONDS).y(FILTER_HIDDEN); }

PhoneSimpleRingGameFilter::PhoneSimpleRingGameFilter()
    : PhoneSimpleFilter({165, GAMES, 124, 2, {"Limit:", "Seats:", "Stakes:"}}) {}

void PhoneSimpleRingGameFilter::build() {
    PhoneSimpleFilter::build();
    for (const auto& group : groups) group->setVisible(false);
}

// Unlike the base class, this one also announces the change.
void PhoneSimpleRingGameFilter::clearFilters() {
    PhoneSimpleFilter::clearFilters();
    Logger::log("PhoneSimpleRingGameFilter.clearFilters()");
    dispatchBubbling(LOBBY_FILTER_SELECTED, {});
}

PhoneSimpleRushGameFilter::PhoneSimpleRushGameFilter() : PhoneSimpleFilter({170, GAMES, 124, 2, {}}) {}

// Goes back from the category to the game type ids: with Omaha selected, items of type 53 or 56
// pass. If the selection is no known variant, no item passes.
bool PhoneSimpleRushGameFilter::meetsRadioCriteria(const ListItemVO& item) const {
    const Variant* variant = findIn(VARIANTS, getSelectedFilter(), &Variant::category);
    return variant && std::ranges::count(variant->gameTypes, toInteger(item.number("gameTypeId"))) > 0;
}

PhoneSimpleTournamentFilter::PhoneSimpleTournamentFilter()
    : PhoneSimpleFilter({170, {"Announced/Open/Playing", "Completed"}, 236, -8, {"Type:", "Buy-in:", "Start Time:"}}) {}

/// Completed tournaments can't be filtered by start time.
void PhoneSimpleTournamentFilter::onFilterRadioClick() {
    const bool isOver = boost::to_lower_copy(radioOptions->getSelectedFilter()) == "completed";
    // The last group is the start time only because of the order in the constructor. A group added
    // after it would be dimmed instead.
    groups.back()->setAlpha(isOver ? 0.5 : 1);
    groups.back()->setTouchable(!isOver);
}

PhoneSimpleSnGFilter::PhoneSimpleSnGFilter()
    : PhoneSimpleFilter({170, {"Registering", "Playing", "Completed"}, 124, 2, {"Seats:", "Speed:", "Buy-in:"}}) {}

PhoneSimpleEventFilter::PhoneSimpleEventFilter()
    : PhoneSimpleFilter({170, {"Online", "Live", "Completed"}, 124, 2, {"Tournament Type:"}}) {}

bool PhoneSimpleEventFilter::meetsRadioCriteria(const ListItemVO& item) const {
    // The presence check comes first, because at() throws if the key is absent. A value that isn't
    // the boolean true counts as false.
    const auto is = [&](const char* field) { return item.has(field) && item.data.at(field) == true; };
    const std::string selected = radioOptions->getSelectedFilter();
    return is("isEventTourney") && selected == (is("isLandBasedTourney") ? "Live" : "Online");
}

// ---------------------------------------------------------------- all filters

void PhoneFilters::build() {
    on(PhoneAdvancedFilter::LOBBY_FILTER_CLOSED, this, &PhoneFilters::hideAdvancedFilters);
    simpleRingGameFilters = add<PhoneSimpleRingGameFilter>();
    simpleRushGameFilters = add<PhoneSimpleRushGameFilter>();
    simpleTournamentFilters = add<PhoneSimpleTournamentFilter>();
    simpleSnGFilters = add<PhoneSimpleSnGFilter>();
    simpleEventFilters = add<PhoneSimpleEventFilter>();
}

// Only ring games, sit-and-go games and tournaments keep the advanced filter switched on; changing
// to another list clears the flag. No event is dispatched, so the caller has to refresh the list.
void PhoneFilters::showFilter(const std::string& type) {
    currentFilter = type;
    if (type != PokerLobbyTypes::RINGGAME && type != PokerLobbyTypes::SNG && type != PokerLobbyTypes::TOURNAMENTS)
        isAdvancedFilterEnabled = false;
}

// Compares the text of the type, not the pointer. The filters exist only after build(); before
// that, even a known type gives null.
PhoneSimpleFilter* PhoneFilters::getCurrentSimpleFilter() const {
    const std::pair<const char*, PhoneSimpleFilter*> filters[] = {
        {PokerLobbyTypes::RINGGAME, simpleRingGameFilters.get()},
        {PokerLobbyTypes::SNG, simpleSnGFilters.get()},
        {PokerLobbyTypes::TOURNAMENTS, simpleTournamentFilters.get()},
        {PokerLobbyTypes::FAST, simpleRushGameFilters.get()},
        {PokerLobbyTypes::EVENTS, simpleEventFilters.get()},
    };
    for (const auto& [type, filter] : filters)
        if (type == currentFilter) return filter;
    return nullptr;
}

void PhoneFilters::advancedFilterToggle(bool enabled) {
    // The flag is set before the event, so a listener that reads it gets the new value.
    isAdvancedFilterEnabled = enabled;
    dispatchBubbling(LOBBY_FILTER_RELOAD_LIST, false);
}

}  // namespace lobby
