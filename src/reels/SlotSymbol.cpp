/*
 * Holds one clip for each possible sign and shows at most one of them, so a new sign only switches
 * visibility.
 */
#include "reels/SlotSymbol.h"

namespace reels {

void SlotSymbol::build() {
    for (size_t i = 0; i < clips.size(); ++i) {
        auto& clip = clips[i] = add<MovieClip>(look.symbols[i], look.symbolFrameRate);
        clip->setLoop(false);
        clip->centerPivot();
        if (look.symbolSize.x > 0) clip->setSize(look.symbolSize.x, look.symbolSize.y);
        // A sign set before the clips exist is only stored and becomes visible here. With `shown`
        // at 0, every clip stays hidden.
        clip->setVisible(int(i) == shown - 1);
    }
}

void SlotSymbol::setSign(int sign) {
    if (sign < 1 || sign > ReelLook::SIGNS) return;
    if (clip()) clip()->setVisible(false);
    shown = sign;
    if (clip()) clip()->setVisible(true);
}

void SlotSymbol::playSymbolAnimation(bool loops) {
    if (!clip()) return;
    clip()->setLoop(loops);
    clip()->play();
}

void SlotSymbol::stopSymbolAnimation() {
    if (clip()) clip()->stop();
}

void SlotSymbol::setDimmed(bool dimmed) {
    // The shade is created once, after the clips, and takes its size from the last one.
    if (dimmed && !shade && clips.back()) {
        shade = add<Quad>(clips.back()->width(), clips.back()->height(), BLACK);
        shade->setAlpha(0.4);
        shade->centerPivot();
    }
    if (shade) shade->setVisible(dimmed);
}

}  // namespace reels
