#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Sprite.h"

namespace app {

/// A bar that fills from the left.
class ProgressBar : public Sprite {
public:
    ProgressBar(int width, int height) : size{double(width), double(height)} {}

    /// From 0 to 1. Other values are clamped.
    double ratio() const { return share; }
    void setRatio(double value);

protected:
    void build() override;
    /// Draws the background, and returns the fill at its full length.
    virtual std::shared_ptr<Quad> drawBar(double width, double height);

private:
    Point size;
    double share = 0;
    std::shared_ptr<Quad> fill;
};

/// The variant for phones: white in a black frame.
class ProgressBarTovra : public ProgressBar {
public:
    using ProgressBar::ProgressBar;

protected:
    std::shared_ptr<Quad> drawBar(double width, double height) override;
};

}  // namespace app
