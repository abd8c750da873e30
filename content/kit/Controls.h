#pragma once

#include <functional>
#include <string>
#include <vector>

#include "content/kit/Atlas.h"
#include "content/kit/Elements.h"
#include "content/kit/Palette.h"

namespace content {

/// Fills large surfaces with a game's material, such as planks, moss or icing.
using Material = std::function<void(Canvas& canvas, const Shape& shape)>;
/// Draws the edge of frames and panels, for example gold or a rope.
using Edging = std::function<void(Canvas& canvas, const Shape& outline, double width)>;

/// The look of a game's controls and texts.
struct GameStyle {
    const char* face;
    /// Colours of text in pictures, of bars, panels and pop-ups, and of buttons.
    Tint lettering, panel, button;
    /// The light around wins.
    Color light;
    Material material;
    Edging edging;

    /// The default style, dark wood and brass, for games without a theme of their own.
    static GameStyle house();
};

/// A shape filled with the game's material and surrounded by its edging.
void drawPanel(Canvas& canvas, const GameStyle& style, const Shape& shape, double edge = 6);
/// Text in the game's typeface, as large as the box allows.
void drawWords(Canvas& canvas, const GameStyle& style, const std::string& text, const Box& box, double rim = 3);

void metalEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint);
void ropeEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint);

// Controls, in the form that the widgets in src/table expect

/// The bar along the upper edge of the stage. `wells` are the centres of the fields for amounts, each 274 points wide.
Picture topBar(const GameStyle& style, const std::vector<double>& wells = {});
Picture quitButton();
Picture optionsButton(const GameStyle& style);
/// The states "sound on" and "sound off".
std::vector<Picture> audioToggle(const GameStyle& style, const Size& size = {164, 66});
/// A raised button plate. Without a text, the app writes on it.
Picture plate(const GameStyle& style, const Size& size, const std::string& text = "", Look look = Look::NORMAL);
/// The normal and the pressed state.
std::vector<Picture> plates(const GameStyle& style, const Size& size, const std::string& text = "");
/// A dark field for numbers.
Picture well(const GameStyle& style, const Size& size);
/// The options panel at the upper edge of the stage, with space for the given number of entries.
Picture optionsPanel(const GameStyle& style, int entries, double width = 200);
/// A drawer at the lower edge of the stage.
Picture drawer(const GameStyle& style, const Size& size);
Picture popup(const GameStyle& style, const Size& size);
/// The large round button that starts a game.
Picture spinButton(const GameStyle& style, double diameter = 180);

/// The bet drawer and its controls. `add` receives each picture with the name that the slots use for it.
void addBetControls(const GameStyle& style, const std::function<void(const std::string&, const Picture&)>& add,
                    double panelHeight = 245);

/// The buttons in the upper corners of roulette and craps: exit, and the options that open below their button.
void addTableButtons(Atlas& atlas, const GameStyle& style);

}  // namespace content
