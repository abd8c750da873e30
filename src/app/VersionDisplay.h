#pragma once

#include "platform/display/Sprite.h"
#include "widgets/SSFonts.h"

namespace app {

/// A text with the app's version, for the corner of a screen.
class VersionDisplay : public Sprite {
public:
    explicit VersionDisplay(SSFonts font = {SSFonts::ARIAL18, 18}) : font(std::move(font)) {}

protected:
    void build() override;

private:
    SSFonts font;
};

}  // namespace app
