#pragma once

#include <vector>

#include "content/kit/SlotTitle.h"

namespace content {

// The puzzles that players collect: one picture each, cut into six.

constexpr Size PUZZLE{650, 434};

/// Somebody or something of a title's world, in the foreground.
struct Actor {
    Symbol symbol;
    Point place;
    double size = 1, degrees = 0;
};
/// The pieces of a puzzle, and what lies in a list while one is missing. "puzzle2" and "mill" name its files.
void addPuzzle(Album& album, const std::string& folder, const std::string& word,
               const std::function<void(Canvas& canvas, double time)>& scenery, const std::vector<Actor>& actors);
/// One piece after the other, on their board.
std::vector<Shape> puzzleCuts();
/// On which the pieces are laid.
Picture puzzleBoard();

}  // namespace content
