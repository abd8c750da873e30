#pragma once

#include "platform/display/Polygon.h"
#include "roulette/BetZone.h"
#include "widgets/Button.h"

namespace roulette {

/// The invisible hit area of a zone. Its origin is the zone's centre.
class PolyButton : public Button {
public:
    explicit PolyButton(const BetZone& zone);
    /// Doesn't change the appearance.
    void setEnabled(bool value) override { enabled = value; }

    std::shared_ptr<Polygon> button;

protected:
    /// Larger than the zone. Some zones are so narrow that a finger moves out of them during a tap.
    Rectangle touchArea() const override;
    /// The whole table: a quick bet on a neighbouring zone counts.
    DisplayObject& touchGroup() override { return *parent(); }
};

}  // namespace roulette
