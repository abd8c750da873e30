#pragma once

#include <string>
#include <vector>

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

// Backgrounds for dialogs that celebrate something

/// A lit stage in a brass frame, with rays in the background and a darker field for texts and rows.
void drawStage(Canvas& canvas, const Size& size, const Tint& tint, const Box& field = {});
/// A complete stage with a ribbon that contains the title. `draw` adds the contents.
Picture stage(const Size& size, const Tint& tint, const Tint& ribbon, const std::string& title,
              const std::function<void(Canvas&)>& draw);
/// A short text below the title, in one or two lines.
void drawLines(Canvas& canvas, const Point& first, double size, const std::vector<std::string>& lines);
/// A ticket with a coupon code.
void drawTicket(Canvas& canvas, const Point& middle, const std::string& code);
/// A close button in the upper right corner, for a picture that closes at any tap.
void drawClose(Canvas& canvas, const Size& size);
/// A ribbon with the dialog's title.
void drawRibbon(Canvas& canvas, const Point& middle, double width, const Tint& tint, const std::string& title,
                double size);
/// A gift box with a bow. `foot` is the middle of its lower edge.
void drawGift(Canvas& canvas, const Point& foot, double size, const Tint& box, const Tint& ribbon);

}  // namespace content
