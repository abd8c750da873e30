#pragma once

#include <functional>
#include <memory>

#include "content/kit/Color.h"
#include "content/kit/Shape.h"

namespace content {

class Canvas;

/// A picture's size in points and the function that draws it.
struct Picture {
    Size size;
    std::function<void(Canvas&)> draw;

    Box box() const { return size; }
};

/// A drawing surface with coordinates in points, whatever its resolution. Later drawings cover earlier ones.
class Canvas {
public:
    Canvas(const Size& size, double scale);

    void fill(const Shape& shape, const Paint& paint);
    /// Strokes the shape's outline. Half of the width lies inside the shape.
    void line(const Shape& shape, double width, const Paint& paint);
    /// Strokes the outline with dashes of the length `on` and gaps of the length `off`. If `on` is 0, it draws dots.
    void dashes(const Shape& shape, double width, const Paint& paint, double on, double off, double start = 0);
    /// Fills the shape, enlarged by `width` on all sides, with round corners. Call it before drawing the shape itself.
    void rim(const Shape& shape, double width, const Paint& paint);

    /// Draws a blurred copy of the shape. Call it before drawing the shape itself. Without an offset, the result is a
    /// glow.
    void shadow(const Shape& shape, const Point& offset, double blur, const Color& color);
    /// Draws light or shade inside the shape, starting at its edge: at the upper one for {0, 2}, at the lower one for
    /// {0, −2}.
    void inner(const Shape& shape, const Point& offset, double blur, const Color& color);
    /// Draws a light upper edge and a dark lower edge.
    void bevel(const Shape& shape, double depth, double strength = 1);
    /// Draws the reflection of a smooth surface in the upper part.
    void gloss(const Shape& shape, double strength = 1);
    /// Adds a fine irregular texture, like paper or cloth.
    void grain(const Shape& shape, double strength, double size = 1);

    void place(const Picture& picture, const Point& topLeft, double scale = 1, double alpha = 1);
    /// Places a picture by its centre.
    void placeCentred(const Picture& picture, const Point& centre, double scale = 1, double degrees = 0);

    /// Clips the drawings of `draw` to the shape.
    void within(const Shape& shape, const std::function<void()>& draw);
    /// Blends the drawings of `draw` as one layer.
    void sheet(double alpha, const std::function<void()>& draw, cairo_operator_t how = CAIRO_OPERATOR_OVER);
    /// Adds a common rim and shadow around the drawings of `draw`, like a sticker.
    void cutOut(double rim, const Color& color, const std::function<void()>& draw);
    /// Blends the drawings of `draw` as one layer that only makes the background lighter.
    void shine(double alpha, const std::function<void()>& draw) { sheet(alpha, draw, CAIRO_OPERATOR_SCREEN); }

    const Box& box() const { return area; }
    /// For functions that only Cairo has. The unit is points.
    cairo_t* context() const { return drawing.get(); }
    cairo_surface_t* surface() const { return pixels.get(); }

private:
    void use(const Paint& paint, const Box& box);
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> record(const std::function<void()>& draw);
    void soften(const Shape& shape, const Point& offset, double blur, const Color& color, bool inside);

    Box area;
    double scale;
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> pixels;
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> drawing;
};

}  // namespace content
