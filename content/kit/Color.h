#pragma once

#include <cstdint>
#include <initializer_list>
#include <vector>

namespace content {

struct Color {
    double red = 0, green = 0, blue = 0, alpha = 1;

    constexpr Color() = default;
    constexpr Color(uint32_t rgb, double alpha = 1)
        : red((rgb >> 16 & 255) / 255.0), green((rgb >> 8 & 255) / 255.0), blue((rgb & 255) / 255.0), alpha(alpha) {}
    constexpr Color(const Color& color, double alpha) : Color(color) { this->alpha = alpha; }

    constexpr Color faded(double share) const {
        Color color = *this;
        color.alpha *= share;
        return color;
    }
    constexpr Color mixed(const Color& other, double share) const {
        Color color;
        color.red = red + (other.red - red) * share;
        color.green = green + (other.green - green) * share;
        color.blue = blue + (other.blue - blue) * share;
        color.alpha = alpha + (other.alpha - alpha) * share;
        return color;
    }
    constexpr Color lighter(double share = 0.25) const { return mixed({0xFFFFFF, alpha}, share); }
    constexpr Color darker(double share = 0.25) const { return mixed({0x000000, alpha}, share); }
};

/// The fill of an area: a colour, or a gradient over the bounding box of the area.
struct Paint {
    enum Direction { FLAT, DOWN, ACROSS, SLANTED, OUTWARD };
    struct Stop {
        double at;
        Color color;
    };

    Direction direction = FLAT;
    std::vector<Stop> stops;

    Paint(const Color& color) : stops{{0, color}} {}
    Paint(uint32_t rgb) : Paint(Color{rgb}) {}
    /// Distributes the colours evenly.
    Paint(Direction direction, std::initializer_list<Color> colors) : direction(direction) {
        for (const Color& color : colors)
            stops.push_back({colors.size() > 1 ? stops.size() / (colors.size() - 1.0) : 0, color});
    }
};

/// Gradients from top to bottom, from left to right, along the diagonal, and from the centre to the edge.
inline Paint down(std::initializer_list<Color> colors) { return {Paint::DOWN, colors}; }
inline Paint across(std::initializer_list<Color> colors) { return {Paint::ACROSS, colors}; }
inline Paint slanted(std::initializer_list<Color> colors) { return {Paint::SLANTED, colors}; }
inline Paint outward(std::initializer_list<Color> colors) { return {Paint::OUTWARD, colors}; }

}  // namespace content
