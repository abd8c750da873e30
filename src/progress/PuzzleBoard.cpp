#include "progress/PuzzleBoard.h"

namespace progress {

/// The top left corners of the pieces' pictures. The pictures overlap, because pieces have tabs.
constexpr Point CORNERS[PuzzleBoard::PIECES] = {{-69, 3}, {181, -31}, {434, 3}, {-34, 217}, {182, 181}, {399, 217}};

void PuzzleBoard::setGround(const TexturePtr& texture) {
    ground->setTexture(texture);
    ground->readjustSize();
}

void PuzzleBoard::lay(int place, const TexturePtr& piece) {
    const Point& corner = CORNERS[place];
    add<Image>(piece)->moveTo(corner.x, corner.y);
}

}  // namespace progress
