#pragma once

#include "content/kit/Canvas.h"

namespace content {

/// Velvet at the edge of a room, held together by a sash. All in points from the picture's top and edge.
struct Curtain {
    double floor;
    /// How high the sash sits, and how far in the curtain reaches there.
    double tie, waist;
    /// How much further it reaches at the top and on the floor.
    double top, foot;
};

void drawCurtain(Canvas& canvas, const Curtain& curtain, bool isRight);

}  // namespace content
