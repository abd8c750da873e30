#pragma once

#include "content/kit/Color.h"

namespace content {

/// The shades of one material, from the highlight to the outline.
struct Tint {
    Color light, main, dark, edge;
};

// The app's basic colours: plum and teal for backgrounds, brass and gold for important elements
constexpr Color PLUM = 0x4A1440, DEEP_PLUM = 0x230A26, TEAL = 0x0F6B6E;
constexpr Color PARCHMENT = 0xFBEBC8, PARCHMENT_SHADE = 0xE9C88F, IVORY = 0xFFF9EA;
constexpr Color BROWN = 0x6D422D, LIGHT_BROWN = 0x915908, INK = 0x2B1420;
constexpr Color CANDLE = 0xFFD78A, WHITE = 0xFFFFFF, BLACK = 0x000000;

constexpr Tint GREEN{0x9BE84A, 0x3FAE2A, 0x1C7A24, 0x0C4218};   // confirm
constexpr Tint RED{0xFF8A62, 0xD9312B, 0x9A1526, 0x520A1C};     // leave
constexpr Tint GOLD{0xFFF0A0, 0xFDBB2D, 0xC87712, 0x6A3406};    // buy, and other important actions
constexpr Tint BLUE{0x7FD4FF, 0x2A86DB, 0x164F9E, 0x0B2A5C};    // information and navigation
constexpr Tint PURPLE{0xD79BFF, 0x8B3FC6, 0x571F8C, 0x2E0E52};  // gifts and extras
constexpr Tint TURQUOISE{0x8FF0DC, 0x1FA9A0, 0x0E6B70, 0x063A42};
constexpr Tint ORANGE{0xFFC56B, 0xF0801C, 0xB24A0C, 0x5E2206};
constexpr Tint SILVER{0xFFFFFF, 0xD3D6DE, 0x989EAD, 0x4C5262};
constexpr Tint COAL{0x6E6478, 0x362E40, 0x1D1725, 0x08060C};
constexpr Tint BRASS{0xFFE9A8, 0xD9A441, 0x8E5A17, 0x3E2208};
constexpr Tint PLUM_FELT{0x9A4A86, 0x76255F, 0x4A1440, 0x230A26};  // the felt of the standard tables
constexpr Tint WOOD{0x8A4A35, 0x5A2530, 0x3A1424, 0x1C0914};

}  // namespace content
