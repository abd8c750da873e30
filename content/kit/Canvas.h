#pragma once

#include <functional>
#include <memory>

#include "content/kit/Color.h"
#include "content/kit/Shape.h"

namespace content {

class Canvas;

/// How something looks, described at its size in points.
struct Picture {
    Size size;
    std::function<void(Canvas&)> draw;

    Box box() const { return size; }
};

/// A surface that is drawn on in points, whatever its pixels. What comes later lies on top.
class Canvas {
public:
    Canvas(const Size& size, double scale);

    void fill(const Shape& shape, const Paint& paint);
    /// Along the shape's edge, half of it inside.
    void line(const Shape& shape, double width, const Paint& paint);
    /// Bars of the length `on` with gaps between them; dots where it is 0.
    void dashes(const Shape& shape, double width, const Paint& paint, double on, double off, double start = 0);
    /// The shape, grown by `width` on all sides with round corners: put it under the shape.
    void rim(const Shape& shape, double width, const Paint& paint);

    /// A soft copy of the shape, to lie under it. Without an offset it is a glow.
    void shadow(const Shape& shape, const Point& offset, double blur, const Color& color);
    /// Light or shade inside the shape, coming in from its edge: {0, 2} from above, {0, -2} from below.
    void inner(const Shape& shape, const Point& offset, double blur, const Color& color);
    /// A lit upper edge and a shaded lower one.
    void bevel(const Shape& shape, double depth, double strength = 1);
    /// The bright reflection in the upper part of something smooth.
    void gloss(const Shape& shape, double strength = 1);
    /// Fine irregularities, as in paper or cloth.
    void grain(const Shape& shape, double strength, double size = 1);

    void place(const Picture& picture, const Point& topLeft, double scale = 1, double alpha = 1);
    /// A picture that stands on its middle.
    void placeCentred(const Picture& picture, const Point& centre, double scale = 1, double degrees = 0);

    /// What `draw` draws appears only inside the shape.
    void within(const Shape& shape, const std::function<void()>& draw);
    /// What `draw` draws is laid on as one sheet.
    void sheet(double alpha, const std::function<void()>& draw, cairo_operator_t how = CAIRO_OPERATOR_OVER);
    /// What `draw` draws gets one common rim and a shadow, like a sticker: what overlaps in it stays one thing.
    void cutOut(double rim, const Color& color, const std::function<void()>& draw);
    /// Adds its light to what is there.
    void shine(double alpha, const std::function<void()>& draw) { sheet(alpha, draw, CAIRO_OPERATOR_SCREEN); }

    const Box& box() const { return area; }
    /// For what only Cairo can do. Its units are points.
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
