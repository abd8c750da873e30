#pragma once

#include <functional>
#include <string>
#include <vector>

#include "content/kit/Atlas.h"
#include "content/kit/Palette.h"
#include "content/kit/Things.h"

namespace content {

/// How large surfaces look in a game's world: planks, moss, icing.
using Material = std::function<void(Canvas& canvas, const Shape& shape)>;
/// Along the outline of frames and panels: gold, rope, icing.
using Edging = std::function<void(Canvas& canvas, const Shape& outline, double width)>;

/// What a game's player holds on to and reads is made from this.
struct GameStyle {
    const char* face;
    /// Words and figures in pictures; bars, panels and popups; what is pressed.
    Tint lettering, panel, button;
    /// Around what was won.
    Color light;
    Material material;
    Edging edging;

    /// The house's own, for tables without a world of theirs: dark wood and brass.
    static GameStyle house();
};

/// A body of the game's material in its edging.
void drawPanel(Canvas& canvas, const GameStyle& style, const Shape& shape, double edge = 6);
/// Words in the game's face, as large as the box lets them be.
void drawWords(Canvas& canvas, const GameStyle& style, const std::string& text, const Box& box, double rim = 3);

void metalEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint);
void ropeEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint);

// Controls, as the widgets in src/table want them.

/// Along the stage's upper edge. With wells, each 274 wide, it has a place for every amount around these middles.
Picture topBar(const GameStyle& style, const std::vector<double>& wells = {});
Picture quitButton();
Picture optionsButton(const GameStyle& style);
/// Sound on, and sound off.
std::vector<Picture> audioToggle(const GameStyle& style, const Size& size = {164, 66});
/// Raised, in the game's colours; bare where the code writes on it.
Picture plate(const GameStyle& style, const Size& size, const std::string& text = "", Look look = Look::NORMAL);
/// At rest and pressed.
std::vector<Picture> plates(const GameStyle& style, const Size& size, const std::string& text = "");
/// A dark one that figures stand in.
Picture well(const GameStyle& style, const Size& size);
/// Hangs from the upper edge of the stage: options, with room for so many entries.
Picture optionsPanel(const GameStyle& style, int entries, double width = 200);
/// Stands on the lower edge.
Picture drawer(const GameStyle& style, const Size& size);
Picture popup(const GameStyle& style, const Size& size);
/// The great round one that begins a game.
Picture spinButton(const GameStyle& style, double diameter = 180);

/// The drawer that a bet is chosen in, and what lies in it: `add` gets each by the name that such games share.
void addBetControls(const GameStyle& style, const std::function<void(const std::string&, const Picture&)>& add,
                    double panelHeight = 245);

/// What roulette and craps have in the stage's upper corners: the way out, and options that hang under their button.
void addTableButtons(Atlas& atlas, const GameStyle& style);

}  // namespace content
