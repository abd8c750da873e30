/*
 * Turns the server's list of puzzle pieces into records sorted by place, and derives the path of a
 * piece's blank picture from its own path.
 */
#include "progress/PuzzlePiece.h"

#include <boost/algorithm/string/split.hpp>

#include "core/Readers.h"
#include "progress/PuzzleBoard.h"

namespace progress {

/// Example: "collectibles/blank_pieces/mill_1_blank.png" for "collectibles/puzzle2/mill_1.png".
std::string PuzzlePiece::blankFile() const {
    std::vector<std::string> parts;
    boost::split(parts, file, [](char letter) { return letter == '/'; });
    // The middle part, the puzzle's folder, is replaced, so exactly three parts are needed.
    if (parts.size() != 3) return "";
    return parts[0] + "/blank_pieces/" + parts[2].substr(0, parts[2].find('.')) + "_blank.png";
}

std::vector<PuzzlePiece> PuzzlePiece::read(const boost::json::value& list) {
    std::vector<PuzzlePiece> pieces;
    if (const auto* records = list.if_array())
        for (const auto& record : *records) {
            // The server counts from 1: `badgeOrder` 1 to 6 becomes place 0 to 5.
            const double place = numberOf(at(record, "badgeOrder")) - 1;
            if (place < 0 || place >= PuzzleBoard::PIECES) continue;
            pieces.push_back({int(place), textOf(at(record, "filename")), textOf(at(record, "name")),
                              textOf(at(record, "description"))});
        }
    // Entries with the same place stay in the server's order.
    std::ranges::stable_sort(pieces, {}, &PuzzlePiece::place);
    return pieces;
}

}  // namespace progress
