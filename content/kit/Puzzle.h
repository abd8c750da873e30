#pragma once

#include <vector>

#include "content/kit/SlotTitle.h"

namespace content {

// Puzzles that players collect: a picture that is cut into six pieces.

constexpr Size PUZZLE{650, 434};

/// A character or object in the foreground of a puzzle's picture.
struct Actor {
    Symbol symbol;
    Point place;
    double size = 1, degrees = 0;
};
/// Adds the pictures of a puzzle's pieces, and the placeholders for missing ones. `folder` and `word` form the file
/// names, for example "puzzle2" and "mill".
void addPuzzle(Album& album, const std::string& folder, const std::string& word,
               const std::function<void(Canvas& canvas, double time)>& scenery, const std::vector<Actor>& actors);
/// The outlines of the pieces on the board, in order.
std::vector<Shape> puzzleCuts();
/// The board on which the app places the pieces.
Picture puzzleBoard();

}  // namespace content
