#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "content/kit/Album.h"
#include "content/kit/Controls.h"
#include "content/kit/Tones.h"

namespace content {

// The stage of a slot and its five reels, in points
constexpr Size SLOT_STAGE{1136, 640};
constexpr double CELL = 150;
inline const Box REELS{193, 105, 5 * CELL, 3 * CELL};

/// Draws a symbol around the origin, within 60 points to each side. `swing` moves parts of the symbol: it runs from −1
/// to 1 during a win and is 0 at rest. The rim, the shadow and the light of a win are added automatically. Don't draw a
/// glow, because it would get the rim, too.
using Symbol = std::function<void(Canvas& canvas, double swing)>;

/// The instruments and tunes of a slot title. A tune such as "0 2 4 - 7" consists of steps of the scale, from 0 up, and
/// rests.
struct SlotMusic {
    std::vector<const char*> scale;
    Samples (*lead)(double hertz, double seconds);
    Samples (*accompaniment)(double hertz, double seconds);
    /// Seconds per step.
    double beat;
    /// The background music, which is played as a loop.
    std::string melody, bass;
};

/// The theme of a slot title. All its pictures and sounds are generated from this.
struct SlotTitle {
    /// The prefix of its pictures' names, its folder, and the prefix of its sounds' names. Both prefixes must be the
    /// same as in `src/slots/SlotTitles.cpp`.
    std::string texturePrefix, folder, sounds;
    /// The title on the frame and the icon, in one or two lines, and the icon's file name.
    std::string title, icon;
    const char* face;

    /// Colours of text in pictures, of bars, panels and pop-ups, and of buttons; the light of a win.
    Tint lettering, panel, button;
    Color light;
    /// The reels' background, in the middle and at the sides of each reel.
    Color reel, reelSide;
    Material material;
    Edging edging;

    /// Draws the background on the whole stage. In animated backgrounds, `time` runs from 0 to 1 repeatedly.
    std::function<void(Canvas& canvas, double time)> scenery;
    /// The outline of the frame around the reels, and the decorations on it.
    Shape frame;
    std::function<void(Canvas& canvas)> ornaments;

    /// From the lowest to the highest payout.
    std::array<Symbol, 8> symbols;
    Symbol freeSpins, wild, scatter;
    SlotMusic music;

    // How the app looks up the pictures
    /// Whether the background is a picture of its own. Otherwise, it is part of the foreground.
    bool hasBackground = true;
    /// More than one frame make an animated background with six frames per second.
    int sceneryFrames = 1;
    /// Whether spinning reels cover the full height of the stage.
    bool hasTallReels = false;
    /// Whether the names of the game's pictures begin with the control panel's prefix.
    bool hasPhoneNames = false;
    /// Pictures with a different name than in other titles, such as {"SmallPopup", "PopupSmall"}, or without a picture,
    /// such as {"Paytable", ""}.
    std::map<std::string, std::string> names;

    bool lacks(const std::string& name) const { return names.contains(name) && names.at(name).empty(); }
    GameStyle style() const { return {face, lettering, panel, button, light, material, edging}; }
};

/// Adds the title's package and its icon for the lobby.
void makeSlotTitle(Album& album, const SlotTitle& title);
Picture slotIcon(const SlotTitle& title, const Size& size);

/// Draws a symbol with a rim outside the reels.
void placeSymbol(Canvas& canvas, const Symbol& symbol, const Color& rim, const Point& place, double size,
                 double degrees = 0);

}  // namespace content
