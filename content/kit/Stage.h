#pragma once

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

// The backgrounds of dialogs that celebrate something.

/// A lit stage in a frame of brass: rays behind, and a darker field where texts and rows stand.
void drawStage(Canvas& canvas, const Size& size, const Tint& tint, const Box& field = {});
/// A ribbon with the dialog's title.
void drawRibbon(Canvas& canvas, const Point& middle, double width, const Tint& tint, const std::string& title,
                double size);
/// A box with a bow, standing on its foot.
void drawGift(Canvas& canvas, const Point& foot, double size, const Tint& box, const Tint& ribbon);

}  // namespace content
