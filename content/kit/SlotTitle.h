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

// A slot's screen, and the five reels on it, in points.
constexpr Size SLOT_STAGE{1136, 640};
constexpr double CELL = 150;
inline const Box REELS{193, 105, 5 * CELL, 3 * CELL};

/// Draws a symbol around the origin, within 60 points on each side. What can move in it swings from -1 to 1 while it
/// wins, and hangs still at 0. The dark rim, the shadow and the light of a win come by themselves; glows around it
/// would get the rim, too.
using Symbol = std::function<void(Canvas& canvas, double swing)>;

/// What a title sounds like. Its tunes are written as steps of its scale, from 0 up: "0 2 4 - 7" with a rest.
struct SlotVoice {
    std::vector<const char*> scale;
    Samples (*lead)(double hertz, double seconds);
    Samples (*accompaniment)(double hertz, double seconds);
    /// Seconds a step.
    double beat;
    /// The music, again and again.
    std::string melody, bass;
};

/// A slot's world. Everything on its screen and all its sounds are made from this.
struct SlotTitle {
    /// "Hobbleford", as its pictures are called, "hobbleford", as its folder, and what its sounds begin with.
    std::string word, folder, soundWord;
    /// On its frame and its icon, one or two lines, and the icon's file.
    std::string title, icon;
    const char* face;

    /// Words and figures in pictures; bars, panels and popups; what is pressed; the light of a win.
    Tint lettering, panel, button;
    Color light;
    /// The reels behind the symbols, in the middle of each and at its sides.
    Color reel, reelSide;
    Material material;
    Edging edging;

    /// The place, all over the stage. Where it moves, `time` runs from 0 to 1 and begins again.
    std::function<void(Canvas& canvas, double time)> scenery;
    /// The outline of the frame around the reels, and what hangs, grows or sits on it.
    Shape frame;
    std::function<void(Canvas& canvas)> ornaments;

    /// From the plainest to the best.
    std::array<Symbol, 8> symbols;
    Symbol freeSpins, wild, scatter;
    SlotVoice voice;

    // How its pictures are looked up.
    /// The scenery is a picture of its own behind the reels; otherwise it is part of what lies before them.
    bool hasBackground = true;
    /// More than one make a moving background, six a second.
    int sceneryFrames = 1;
    /// Spinning reels run from the top of the stage to its bottom.
    bool hasTallReels = false;
    /// The game's pictures are named like the control panel's.
    bool hasPhoneNames = false;
    /// Pictures whose names differ from other titles', {"SmallPopup", "PopupSmall"}, or that this one does without,
    /// {"Paytable", ""}.
    std::map<std::string, std::string> names;

    bool lacks(const std::string& name) const { return names.contains(name) && names.at(name).empty(); }
    GameStyle style() const { return {face, lettering, panel, button, light, material, edging}; }
};

/// The whole package of a title, and its icon in the lobby.
void makeSlotTitle(Album& album, const SlotTitle& title);
Picture slotIcon(const SlotTitle& title, const Size& size);

/// A symbol somewhere else than on the reels, cut out with a rim.
void placeSymbol(Canvas& canvas, const Symbol& symbol, const Color& rim, const Point& place, double size,
                 double degrees = 0);

}  // namespace content
