#pragma once

namespace progress {

/// One of the six pieces of a puzzle.
struct PuzzlePiece {
    /// Position on the board: 0 to 2 in the upper row, 3 to 5 in the lower one.
    int place = 0;
    /// Path of the picture in the content network's picture folder.
    std::string file;
    std::string name, description;

    /// The picture that is shown while the piece is missing. Empty if `file` isn't in the folder of a puzzle.
    std::string blankFile() const;

    /// Reads the server's list, sorted by place. Entries without a valid place are skipped.
    static std::vector<PuzzlePiece> read(const boost::json::value& list);
};

}  // namespace progress
