#pragma once

#include "platform/display/MovieClip.h"
#include "platform/display/Sprite.h"

namespace reels {

/// The pictures and positions of a machine's reels.
struct ReelLook {
    static constexpr int SIGNS = 11;

    /// The animation of each sign, starting with sign 1. The first frame is shown at rest; the animation plays when the
    /// sign wins.
    std::array<Textures, SIGNS> symbols;
    double symbolFrameRate = 30;
    /// The centre of the upper left cell, and the distance to the next cell in each direction.
    Rectangle cells;
    /// The size of a symbol. If 0, the texture's own size is used.
    Point symbolSize;

    /// The animation that replaces each spinning reel, and the area of the leftmost one.
    Textures blurredReels;
    Rectangle strip;
    /// The skew of the leftmost reel, and how much it decreases from reel to reel, in degrees.
    double skewStart = 0, skewStep = 0;
};

/// One cell of a machine's window.
class SlotSymbol : public Sprite {
public:
    explicit SlotSymbol(const ReelLook& look) : look(look) {}

    /// 0 until a sign was set. `setSign` ignores unknown signs.
    int sign() const { return shown; }
    void setSign(int sign);
    /// Plays the animation once, or in a loop until it is stopped.
    void playSymbolAnimation(bool loops = false);
    void stopSymbolAnimation();
    /// Darkens the symbol, so that others stand out.
    void setDimmed(bool dimmed);

protected:
    void build() override;

private:
    MovieClip* clip() const { return shown ? clips[size_t(shown - 1)].get() : nullptr; }

    const ReelLook& look;
    int shown = 0;
    std::array<std::shared_ptr<MovieClip>, ReelLook::SIGNS> clips;
    /// The dark overlay of `setDimmed`, created when first needed.
    std::shared_ptr<Quad> shade;
};

}  // namespace reels
