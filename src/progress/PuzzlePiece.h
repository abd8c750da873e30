#pragma once

#include <boost/json.hpp>
#include <string>
#include <vector>

namespace progress {

/// A puzzle has six.
struct PuzzlePiece {
    /// On the board, from 0: the upper three, and then the lower three.
    int place = 0;
    /// Its picture, below the content network's.
    std::string file;
    std::string name, description;

    /// What lies in its place while it is missing; empty where its own picture isn't in a puzzle's folder.
    std::string blankFile() const;

    /// In the order of their places, without what belongs on none of them.
    static std::vector<PuzzlePiece> read(const boost::json::value& list);
};

}  // namespace progress
