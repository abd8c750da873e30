#include "blackjack/ChipBettingUI.h"

#include "widgets/TextureButton.h"

namespace blackjack {

namespace {

struct ChipButtonPosition {
    Point middle;
    double alpha, scale;
};
/// The first and the last are invisible, for chips that leave or enter the carousel.
constexpr ChipButtonPosition POSITIONS[] = {
    {{70, -84}, 0, 1.33}, {{104, -74}, 1, 1.33}, {{157, -57}, 1, 1.66}, {{211, -41}, 1, 1.33}, {{245, -31}, 0, 1.33}};
constexpr size_t MIDDLE_PLACE = 2;
/// The order in which the positions are filled, for tables with few chips.
constexpr size_t ORDER[] = {2, 3, 1, 4, 0};

}  // namespace

void ChipBettingUI::build() {
    offered = config.chips.chipsBetween(config.minBet, config.maxBet);
    selected = std::min<size_t>(1, offered.size() - 1);

    const auto glow = add<Image>(config.gpuAssets.chipGlow);
    glow->centerPivot();
    glow->moveTo(POSITIONS[MIDDLE_PLACE].middle.x, POSITIONS[MIDDLE_PLACE].middle.y);
    glow->setTouchable(false);
    for (const size_t chip : offered) {
        const auto picture = add<Image>(config.chips.picture(chip));
        picture->centerPivot();
        picture->setTouchable(false);
        picture->setAlpha(0);
        chips.push_back(picture);
    }
    placeChips(0);
    addArrow(config.gpuAssets.nextChipsButton, {265, -25}, 1);
    addArrow(config.gpuAssets.prevChipsButton, {50, -90}, -1);
}

void ChipBettingUI::addArrow(const TexturePtr& picture, const Point& middle, int step) {
    const auto arrow = add<TextureButton>(picture);
    arrow->moveTo(middle.x, middle.y);
    arrow->on(BaseAsset::CLICKED, this, [=, this] { cycle(step); });
}

ChipType ChipBettingUI::selectedChip() const { return config.amount(config.chips.hundredths(offered[selected])); }

void ChipBettingUI::cycle(int step) {
    selected = (selected + offered.size() + size_t(step)) % offered.size();
    placeChips(0.3);
}

void ChipBettingUI::placeChips(double seconds) {
    const size_t count = chips.size();
    for (const auto& chip : chips) chip->setVisible(false);
    for (size_t i = 0; i < std::min(count, std::size(ORDER)); ++i) {
        const size_t place = ORDER[i], chip = (selected + 2 * count + place - MIDDLE_PLACE) % count;
        const auto& [middle, alpha, scale] = POSITIONS[place];
        chips[chip]->setVisible(true);
        // Move a hidden chip to its end immediately. Otherwise, the next tap could show it on its way there.
        if (alpha == 0 && chips[chip]->alpha() == 0) chips[chip]->moveTo(middle.x, middle.y);
        tween(*chips[chip], seconds).moveTo(middle.x, middle.y).scale(scale).alpha(alpha).ease(quadOut);
    }
}

}  // namespace blackjack
