#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace progress {

/// A puzzle as far as it has come, at the size of its pictures and seen from the board's corner.
class PuzzleBoard : public Sprite {
public:
    static constexpr int PIECES = 6;

    /// The empty board below the pieces. It may come later than they do.
    void setGround(const TexturePtr& texture);
    void lay(int place, const TexturePtr& piece);

    const std::shared_ptr<Image> ground = add<Image>(nullptr);
};

}  // namespace progress
