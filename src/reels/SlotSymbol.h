#pragma once

#include "platform/display/MovieClip.h"
#include "platform/display/Sprite.h"

namespace reels {

/// What stands on a machine's reels, and where.
struct ReelLook {
    static constexpr int SIGNS = 11;

    /// The first is that of sign 1. Each rests on its first picture, and runs once when it wins.
    std::array<Textures, SIGNS> symbols;
    double symbolRate = 30;
    /// The middle of the upper left cell, and the way from a cell to the next.
    Rectangle cells;
    /// A symbol's, or nothing for that of its picture.
    Point symbolSize;

    /// Takes the place of a reel that spins, from the box of the first.
    Textures blurredReels;
    Rectangle strip;
    /// How much the first leans, and how much less each further one, in degrees.
    double skewStart = 0, skewStep = 0;
};

/// One cell of a machine's window.
class SlotSymbol : public Sprite {
public:
    explicit SlotSymbol(const ReelLook& look) : look(look) {}

    /// 0 until it shows one. One that no machine has is ignored.
    int sign() const { return shown; }
    void setSign(int sign);
    /// Once, or until it is stopped.
    void playSymbolAnimation(bool loops = false);
    void stopSymbolAnimation();
    /// Steps back behind others.
    void setDimmed(bool dimmed);

protected:
    void build() override;

private:
    MovieClip* clip() const { return shown ? clips[size_t(shown - 1)].get() : nullptr; }

    const ReelLook& look;
    int shown = 0;
    std::array<std::shared_ptr<MovieClip>, ReelLook::SIGNS> clips;
    /// Made when it is first needed.
    std::shared_ptr<Quad> veil;
};

}  // namespace reels
