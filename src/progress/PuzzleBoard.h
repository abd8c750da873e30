#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace progress {

/// The board of a puzzle with the pieces found so far. It has the size of its pictures; the origin is the board's top
/// left corner.
class PuzzleBoard : public Sprite {
public:
    static constexpr int PIECES = 6;

    /// Sets the picture of the empty board. Can be called after pieces were added.
    void setBackground(const TexturePtr& texture);
    void addPiece(int place, const TexturePtr& piece);

    const std::shared_ptr<Image> background = add<Image>(nullptr);
};

}  // namespace progress
