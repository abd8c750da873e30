#include "progress/PuzzleBoard.h"

namespace progress {

/// The top left corners of the pieces' pictures. The pictures overlap, because pieces have tabs.
constexpr Point CORNERS[PuzzleBoard::PIECES] = {{-69, 3}, {181, -31}, {434, 3}, {-34, 217}, {182, 181}, {399, 217}};

void PuzzleBoard::setBackground(const TexturePtr& texture) {
    background->setTexture(texture);
    background->readjustSize();
}

void PuzzleBoard::addPiece(int place, const TexturePtr& piece) {
    const Point& corner = CORNERS[place];
    add<Image>(piece)->moveTo(corner.x, corner.y);
}

}  // namespace progress
