#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace blackjack {

/// Selects the chip to bet with: a carousel of the chips that the table accepts, with an arrow at each end. The chip in
/// the middle is selected.
class ChipBettingUI : public Sprite {
public:
    explicit ChipBettingUI(const SPBlackJackConfig& config) : config(config) {}

    ChipType selectedChip() const;

protected:
    void build() override;

private:
    void addArrow(const TexturePtr& picture, const Point& middle, int step);
    void cycle(int step);
    void placeChips(double seconds);

    const SPBlackJackConfig& config;
    /// Indexes into `config.chips`, the smallest chip first.
    std::vector<size_t> offered;
    std::vector<std::shared_ptr<Image>> chips;
    size_t selected = 0;
};

}  // namespace blackjack
