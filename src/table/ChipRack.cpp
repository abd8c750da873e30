#include "table/ChipRack.h"

namespace table {

void ChipRack::offer(const ChipType& min, const ChipType& max, std::string_view allowedChips) {
    removeChildren(true);
    buttons.clear();
    currency = min.currency();
    offered = chips.chipsBetween(min, max, allowedChips);
    const size_t maxChip = offered.back();
    removeSurplusChips();
    // The highest chip must stay available, unless the table has its own list of chips.
    if (allowedChips.empty() && offered.back() != maxChip) restoreMaxChip(maxChip);
    for (const size_t chip : offered) {
        const size_t index = buttons.size();
        // Scale the parent, because the button changes its own scale when it is pressed.
        buttons.push_back(add<Sprite>());
        buttons.back()->moveTo(look.step.x * double(index), look.step.y * double(index));
        buttons.back()->add<TextureButton>(chips.picture(chip))->on(BaseAsset::CLICKED, this, [this, index] {
            choose(index);
        });
    }
    const auto isChosen = [this](size_t chip) { return choice && chips.hundredths(chip) == choice->value(); };
    const auto kept = std::ranges::find_if(offered, isChosen);
    choose(kept == offered.end() ? 0 : size_t(kept - offered.begin()));
}

/// Removes chips if there are too many. Chips that can be replaced by two or three smaller ones go first, because high
/// limits need high chips.
void ChipRack::removeSurplusChips() {
    for (size_t i = 1; offered.size() > look.maxChips && i < offered.size();)
        if (chips.hundredths(offered[i]) < 4 * chips.hundredths(offered[i - 1]))
            offered.erase(offered.begin() + ptrdiff_t(i));
        else
            ++i;
    if (offered.size() > look.maxChips) offered.resize(look.maxChips);
}

/// Adds the highest chip again. It replaces the chip whose neighbours are closest in value.
void ChipRack::restoreMaxChip(size_t max) {
    offered.push_back(max);
    const auto gapIfRemoved = [this](size_t i) {
        return chips.hundredths(offered[i + 1]) / chips.hundredths(offered[i - 1]);
    };
    size_t removed = 1;
    for (size_t i = 2; i + 1 < offered.size(); ++i)
        if (gapIfRemoved(i) <= gapIfRemoved(removed)) removed = i;
    offered.erase(offered.begin() + ptrdiff_t(removed));
}

void ChipRack::choose(size_t chosenIndex) {
    constexpr double SECONDS = 0.4;
    for (size_t index = 0; index < buttons.size(); ++index) {
        const bool isChosen = index == chosenIndex;
        buttons[index]->setAlpha(isChosen ? 1 : look.othersAlpha);
        tween(*buttons[index], SECONDS)
            .scale(isChosen ? look.chosenScale : 1)
            .y(look.step.y * double(index) - (isChosen ? look.chosenOffset : 0));
    }
    choice = ChipType(chips.hundredths(offered[chosenIndex]), currency);
    dispatch(CHIP_CHOSEN, *choice);
}

}  // namespace table
