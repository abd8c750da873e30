#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace blackjack {

/// The chips that the table takes, on a row that arrows turn. The one in the middle is what the player bets with.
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
    /// The smallest first, each as its place in the set.
    std::vector<size_t> offered;
    std::vector<std::shared_ptr<Image>> chips;
    size_t selected = 0;
};

}  // namespace blackjack
