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

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Call `addLabel` first.
    void setText(std::string text);

    std::shared_ptr<Polygon> button;
    std::shared_ptr<TextField> label;

private:
    std::string content;
};

}  // namespace roulette
