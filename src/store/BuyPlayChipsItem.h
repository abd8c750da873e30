#pragma once

#include <boost/json.hpp>

#include "platform/controls/Toggles.h"
#include "platform/display/Texture.h"

namespace store {

/// A pack of chips in the store: what it holds, what the open offer makes of it, and its price.
class BuyPlayChipsItem : public Sprite {
public:
    static constexpr double WIDTH = 900, HEIGHT = 70;

    /// Of the pictures either may be missing. What doesn't fit a lower row becomes smaller.
    BuyPlayChipsItem(boost::json::value offerData, std::shared_ptr<controls::ToggleGroup> group, TexturePtr flag,
                     TexturePtr chips, double height = HEIGHT);

    /// With the offer's bonus; not-a-number when the offer says nothing sensible.
    double totalChips() const;

    /// The pack as the server sent it, and the offer as its `bonusMultiplier`.
    const boost::json::value offerData;

protected:
    void build() override;

private:
    double multiplier() const;
    void addTexts();
    /// In the middle of its column.
    void place(DisplayObject& piece, double x) const;

    const std::shared_ptr<controls::ToggleGroup> group;
    const TexturePtr flag, chips;
    const double height;
};

}  // namespace store
