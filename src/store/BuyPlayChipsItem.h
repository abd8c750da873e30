#pragma once

#include "platform/controls/Toggles.h"
#include "platform/display/Texture.h"

namespace store {

/// A row of the chip store: a pack of chips, the bonus of the current offer, and the price.
class BuyPlayChipsItem : public Sprite {
public:
    static constexpr double WIDTH = 900, HEIGHT = 70;

    /// `flag` and `chips` may be null. If `height` is smaller than usual, the contents are scaled down.
    BuyPlayChipsItem(boost::json::value offerData, std::shared_ptr<controls::ToggleGroup> group, TexturePtr flag,
                     TexturePtr chips, double height = HEIGHT);

    /// Includes the offer's bonus. NaN if the pack or the offer contains no valid number.
    double totalChips() const;

    /// The pack as sent by the server, with the current offer as `bonusMultiplier`.
    const boost::json::value offerData;

protected:
    void build() override;

private:
    double multiplier() const;
    void addTexts();
    /// Centres an object at `x`, and scales it down if it is higher than the row.
    void place(DisplayObject& piece, double x) const;

    const std::shared_ptr<controls::ToggleGroup> group;
    const TexturePtr flag, chips;
    const double height;
};

}  // namespace store
