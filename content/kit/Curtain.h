#pragma once

#include "content/kit/Canvas.h"

namespace content {

/// The dimensions of a velvet curtain with a sash, in points from the picture's top and side.
struct Curtain {
    double floor;
    /// The height of the sash, and the curtain's width there.
    double tie, waist;
    /// The additional width at the top and on the floor.
    double top, foot;
};

void drawCurtain(Canvas& canvas, const Curtain& curtain, bool isRight);

}  // namespace content
