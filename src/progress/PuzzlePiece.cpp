#include "progress/PuzzlePiece.h"

#include <algorithm>

#include "core/Readers.h"
#include "progress/PuzzleBoard.h"

namespace progress {

using core::at;
using core::textOf;

std::vector<PuzzlePiece> PuzzlePiece::read(const boost::json::value& list) {
    std::vector<PuzzlePiece> pieces;
    if (const auto* records = list.if_array())
        for (const auto& record : *records) {
            const double place = core::numberOf(at(record, "badgeOrder")) - 1;
            if (place < 0 || place >= PuzzleBoard::PIECES) continue;
            pieces.push_back({int(place), textOf(at(record, "filename")), textOf(at(record, "name")),
                              textOf(at(record, "description"))});
        }
    std::ranges::stable_sort(pieces, {}, &PuzzlePiece::place);
    return pieces;
}

}  // namespace progress
