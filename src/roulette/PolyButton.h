#pragma once

#include "platform/display/Polygon.h"
#include "roulette/BetZone.h"
#include "widgets/Button.h"

namespace roulette {

/// Takes the taps on one zone of the table, and can't be seen. It stands on the zone's middle.
class PolyButton : public Button {
public:
    explicit PolyButton(const BetZone& zone);
    /// It looks the same.
    void setEnabled(bool value) override { enabled = value; }

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Needs a label to show in.
    void setText(std::string text);

    std::shared_ptr<Polygon> button;
    std::shared_ptr<TextField> label;

private:
    std::string content;
};

}  // namespace roulette
