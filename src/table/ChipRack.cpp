#include "table/ChipRack.h"

namespace table {

void ChipRack::offer(const ChipType& least, const ChipType& greatest, std::string_view ownList) {
    removeChildren(true);
    places.clear();
    currency = least.currency();
    offered = chips.chipsBetween(least, greatest, ownList);
    const size_t greatestChip = offered.back();
    makeRoom();
    // The highest chip must stay available, unless the table has its own list of chips.
    if (ownList.empty() && offered.back() != greatestChip) bringBack(greatestChip);
    for (const size_t chip : offered) {
        const size_t place = places.size();
        // Scale the parent, because the button changes its own scale when it is pressed.
        places.push_back(add<Sprite>());
        places.back()->moveTo(look.step.x * double(place), look.step.y * double(place));
        places.back()->add<TextureButton>(chips.picture(chip))->on(BaseAsset::CLICKED, this, [this, place] {
            choose(place);
        });
    }
    const auto isChosen = [this](size_t chip) { return choice && chips.hundredths(chip) == choice->value(); };
    const auto kept = std::ranges::find_if(offered, isChosen);
    choose(kept == offered.end() ? 0 : size_t(kept - offered.begin()));
}

/// Removes chips if there are too many. Chips that can be replaced by two or three smaller ones go first, because high
/// limits need high chips.
void ChipRack::makeRoom() {
    for (size_t i = 1; offered.size() > look.most && i < offered.size();)
        if (chips.hundredths(offered[i]) < 4 * chips.hundredths(offered[i - 1]))
            offered.erase(offered.begin() + ptrdiff_t(i));
        else
            ++i;
    if (offered.size() > look.most) offered.resize(look.most);
}

/// Adds the highest chip again. It replaces the chip whose neighbours are closest in value.
void ChipRack::bringBack(size_t greatest) {
    offered.push_back(greatest);
    const auto gapWithout = [this](size_t i) {
        return chips.hundredths(offered[i + 1]) / chips.hundredths(offered[i - 1]);
    };
    size_t goes = 1;
    for (size_t i = 2; i + 1 < offered.size(); ++i)
        if (gapWithout(i) <= gapWithout(goes)) goes = i;
    offered.erase(offered.begin() + ptrdiff_t(goes));
}

void ChipRack::choose(size_t chosenPlace) {
    constexpr double SECONDS = 0.4;
    for (size_t place = 0; place < places.size(); ++place) {
        const bool isChosen = place == chosenPlace;
        places[place]->setAlpha(isChosen ? 1 : look.othersAlpha);
        tween(*places[place], SECONDS)
            .scale(isChosen ? look.chosenScale : 1)
            .y(look.step.y * double(place) - (isChosen ? look.chosenRise : 0));
    }
    choice = ChipType(chips.hundredths(offered[chosenPlace]), currency);
    dispatch(CHIP_CHOSEN, *choice);
}

}  // namespace table
