#pragma once

#include "platform/display/Texture.h"

namespace platform {

/// Blends a colour into a pixel. The alphas are the shares of both in the result.
inline void mix(uint8_t* pixel, Color color, int colorAlpha, int pixelAlpha) {
    const int sum = colorAlpha + pixelAlpha;
    if (sum == 0) return;
    for (int channel = 0; channel < 3; ++channel) {
        const int ours = int(color >> (16 - 8 * channel) & 0xFF);
        pixel[channel] =
            uint8_t(pixelAlpha == 0 ? ours : (ours * colorAlpha + pixel[channel] * pixelAlpha + sum / 2) / sum);
    }
    pixel[3] = uint8_t(sum);
}

inline void blendOver(uint8_t* pixel, Color color, int alpha) {
    mix(pixel, color, alpha, pixel[3] * (255 - alpha) / 255);
}

inline void blendUnder(uint8_t* pixel, Color color, int alpha) {
    mix(pixel, color, alpha * (255 - pixel[3]) / 255, pixel[3]);
}

}  // namespace platform
