#pragma once

#include <string>
#include <vector>

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

// The backgrounds of dialogs that celebrate something.

/// A lit stage in a frame of brass: rays behind, and a darker field where texts and rows stand.
void drawStage(Canvas& canvas, const Size& size, const Tint& tint, const Box& field = {});
/// A whole one, under a ribbon with its title. What is drawn stands in the light.
Picture stage(const Size& size, const Tint& tint, const Tint& ribbon, const std::string& title,
              const std::function<void(Canvas&)>& draw);
/// A short text under the title, in one or two lines.
void drawLines(Canvas& canvas, const Point& first, double size, const std::vector<std::string>& lines);
/// With a code to type in somewhere.
void drawTicket(Canvas& canvas, const Point& middle, const std::string& code);
/// A ribbon with the dialog's title.
void drawRibbon(Canvas& canvas, const Point& middle, double width, const Tint& tint, const std::string& title,
                double size);
/// A box with a bow, standing on its foot.
void drawGift(Canvas& canvas, const Point& foot, double size, const Tint& box, const Tint& ribbon);

}  // namespace content
