/*
 * Draws shapes, gradients, shadows and layers with Cairo. Callers work in points, and the matrix
 * of the context converts them to pixels. Blurred effects go through soften(), which draws a mask
 * in pixels, blurs it and paints a color through it. Layers go through record(), which redirects
 * the drawing for the duration of a callback so that the result can be measured before it is laid
 * on the canvas. Functions that change the matrix, the clip or the dashes save the state of the
 * context and restore it at the end.
 */
#include "content/kit/Canvas.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace content {
namespace {

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

Surface makeMask(int width, int height) {
    return {cairo_image_surface_create(CAIRO_FORMAT_A8, width, height), cairo_surface_destroy};
}

/// Applies a box blur to one row or column.
void average(uint8_t* first, int count, int step, int radius, std::vector<uint8_t>& copy) {
    // The row is overwritten while later sums still need its old values, so they are read from a
    // copy. The caller provides the buffer so that it can be reused.
    copy.resize(count);
    for (int i = 0; i < count; ++i) copy[i] = first[i * step];

    // Everything outside the mask counts as empty.
    const auto at = [&](int i) { return i < 0 || i >= count ? 0 : int(copy[i]); };
    const int width = 2 * radius + 1;
    int sum = 0;
    // The sum moves along with the window, so the time doesn't depend on the radius. It starts
    // without its right end, which the loop adds. With radius 1, the values 0, 90, 0 become 30,
    // 30, 30.
    for (int i = -radius; i < radius; ++i) sum += at(i);
    for (int i = 0; i < count; ++i) {
        sum += at(i + radius);
        // Adding `radius`, which is half the width rounded down, rounds to the nearest value.
        first[i * step] = uint8_t((sum + radius) / width);
        sum -= at(i - radius);
    }
}

/// Three box blurs approximate a Gaussian blur.
void blurMask(cairo_surface_t* mask, double deviation) {
    // A box of width w has the variance (w² − 1) / 12, and three of them add up to (w² − 1) / 4.
    // So w is the root of 4 · deviation² + 1, and the radius is half of w − 1, rounded. A
    // deviation of 4 gives w ≈ 8.06 and radius 4. Below about 0.56 the radius is 0 and the mask
    // stays sharp.
    const int radius = int(std::lround(std::sqrt(deviation * deviation * 4 + 1) - 1) + 1) / 2;
    if (radius < 1) return;

    cairo_surface_flush(mask);
    const int width = cairo_image_surface_get_width(mask), height = cairo_image_surface_get_height(mask);
    const int stride = cairo_image_surface_get_stride(mask);
    uint8_t* data = cairo_image_surface_get_data(mask);
    std::vector<uint8_t> copy;
    for (int pass = 0; pass < 3; ++pass) {
        // Blurring rows and then columns equals a blur with a square but is much faster. In a
        // column, neighbours are one stride apart.
        for (int y = 0; y < height; ++y) average(data + y * stride, width, 1, radius, copy);
        for (int x = 0; x < width; ++x) average(data + x, height, stride, radius, copy);
    }
    cairo_surface_mark_dirty(mask);
}

}  // namespace

// Sizes are rounded up so that a partial pixel at the edge isn't lost: 10.2 points at scale 2 need
// 21 pixels. `drawing` is created from `pixels`, which therefore has to be initialized first.
Canvas::Canvas(const Size& size, double scale)
    : area(size),
      scale(scale),
      pixels(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(std::ceil(size.width * scale)),
                                        int(std::ceil(size.height * scale))),
             cairo_surface_destroy),
      drawing(cairo_create(pixels.get()), cairo_destroy) {
    cairo_scale(context(), scale, scale);
    cairo_set_line_join(context(), CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(context(), CAIRO_LINE_CAP_ROUND);
}

// Sets the source for the next drawing operation. Gradients extend over `box`, so the same paint
// adapts to shapes of different sizes. A paint needs at least one stop.
void Canvas::use(const Paint& paint, const Box& box) {
    if (paint.direction == Paint::FLAT) {
        const Color& color = paint.stops.front().color;
        return cairo_set_source_rgba(context(), color.red, color.green, color.blue, color.alpha);
    }
    const Point middle = box.centre();
    const double reach = std::max(box.width, box.height) / 2;
    cairo_pattern_t* pattern = nullptr;
    switch (paint.direction) {
        case Paint::ACROSS:
            pattern = cairo_pattern_create_linear(box.x, 0, box.right(), 0);
            break;
        case Paint::SLANTED:
            pattern = cairo_pattern_create_linear(box.x, box.y, box.right(), box.bottom());
            break;
        case Paint::OUTWARD:
            pattern = cairo_pattern_create_radial(middle.x, middle.y, 0, middle.x, middle.y, reach);
            break;
        default:
            pattern = cairo_pattern_create_linear(0, box.y, 0, box.bottom());
            break;
    }
    if (paint.direction == Paint::OUTWARD) {
        // Scale the circular gradient to the box.
        cairo_matrix_t squeeze;
        cairo_matrix_init_translate(&squeeze, middle.x, middle.y);
        // A pattern matrix leads from the canvas to the pattern, so it has to enlarge where the
        // circle should shrink. In a box of 200 × 100, `reach` is 100 and the factors are 1 and 2:
        // the upper edge, 50 from the middle, lands on 100, the end of the gradient. The minimum
        // of 0.01 avoids a division by zero for a straight line.
        cairo_matrix_scale(&squeeze, reach * 2 / std::max(box.width, 0.01), reach * 2 / std::max(box.height, 0.01));
        cairo_matrix_translate(&squeeze, -middle.x, -middle.y);
        cairo_pattern_set_matrix(pattern, &squeeze);
    }
    for (const auto& [at, color] : paint.stops)
        cairo_pattern_add_color_stop_rgba(pattern, at, color.red, color.green, color.blue, color.alpha);
    cairo_set_source(context(), pattern);
    // The context holds its own reference to the pattern.
    cairo_pattern_destroy(pattern);
}

void Canvas::fill(const Shape& shape, const Paint& paint) {
    use(paint, shape.box());
    shape.trace(context());
    cairo_fill(context());
}

void Canvas::line(const Shape& shape, double width, const Paint& paint) {
    // Half of the stroke lies outside the shape, so the gradient covers a larger box.
    use(paint, shape.box().inset(-width / 2));
    cairo_set_line_width(context(), width);
    shape.trace(context());
    cairo_stroke(context());
}

void Canvas::dashes(const Shape& shape, double width, const Paint& paint, double on, double off, double start) {
    const double pattern[] = {on, off};
    cairo_save(context());
    // If `on` is 0, round caps turn the empty dashes into dots as wide as the line. Otherwise,
    // flat ends keep the dashes at their exact length.
    cairo_set_line_cap(context(), on > 0 ? CAIRO_LINE_CAP_BUTT : CAIRO_LINE_CAP_ROUND);
    cairo_set_dash(context(), pattern, 2, start);
    line(shape, width, paint);
    cairo_restore(context());
}

void Canvas::rim(const Shape& shape, double width, const Paint& paint) {
    use(paint, shape.box().inset(-width));
    // The stroke is centred on the outline, so twice the width reaches `width` beyond the shape.
    // The fill then covers the interior with the same paint.
    cairo_set_line_width(context(), width * 2);
    shape.trace(context());
    cairo_stroke_preserve(context());
    cairo_fill(context());
}

void Canvas::soften(const Shape& shape, const Point& offset, double blur, const Color& color, bool inside) {
    cairo_matrix_t matrix;
    cairo_get_matrix(context(), &matrix);
    // The root of the determinant is the number of pixels per point, even if the canvas is
    // rotated. At 2 pixels per point, a blur of 6 gives a deviation of 6 pixels.
    const double zoom = std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
    const double deviation = blur * zoom / 2;

    // Only the part of the surface that the blurred shape reaches.
    const double margin = deviation * 3 + 2 + (inside ? std::hypot(offset.x, offset.y) * zoom : 0);
    const Box box = inside ? shape.box() : shape.moved(offset).box();
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (Point corner :
         {Point{box.x, box.y}, {box.right(), box.y}, {box.x, box.bottom()}, {box.right(), box.bottom()}}) {
        // All four corners are needed, because a rotated box has its extremes at any of them.
        cairo_user_to_device(context(), &corner.x, &corner.y);
        left = std::min(left, corner.x), right = std::max(right, corner.x);
        top = std::min(top, corner.y), bottom = std::max(bottom, corner.y);
    }
    // Limits the mask to the canvas plus a margin. The margin stays because parts just outside the
    // canvas still blur into it.
    const int x = int(std::floor(std::max(left, 0.0) - margin)), y = int(std::floor(std::max(top, 0.0) - margin));
    const int width = int(std::ceil(std::min(right, area.width * scale) + margin)) - x;
    const int height = int(std::ceil(std::min(bottom, area.height * scale) + margin)) - y;
    if (width <= 0 || height <= 0) return;

    const Surface mask = makeMask(width, height);
    const auto sketch = cairo_create(mask.get());
    // For an inner shadow, the mask is filled first and the moved shape is then cut out of it.
    // What remains is the surroundings, whose blurred edge falls into the shape.
    if (inside) cairo_paint(sketch);
    // The last transformation applies to a point first: offset in points, then the canvas matrix,
    // then the shift to the corner of the mask.
    cairo_translate(sketch, -x, -y);
    cairo_transform(sketch, &matrix);
    cairo_translate(sketch, offset.x, offset.y);
    shape.trace(sketch);
    if (inside) cairo_set_operator(sketch, CAIRO_OPERATOR_CLEAR);
    cairo_fill(sketch);
    cairo_destroy(sketch);
    blurMask(mask.get(), deviation);

    cairo_save(context());
    // The clip has to be set before the matrix is reset, since the shape is in points and the mask
    // in pixels.
    if (inside) {
        shape.trace(context());
        cairo_clip(context());
    }
    cairo_identity_matrix(context());
    cairo_set_source_rgba(context(), color.red, color.green, color.blue, color.alpha);
    cairo_mask_surface(context(), mask.get(), x, y);
    cairo_restore(context());
}

// Lies on top of what is already there, so it has to be drawn before the shape itself.
void Canvas::shadow(const Shape& shape, const Point& offset, double blur, const Color& color) {
    soften(shape, offset, blur, color, false);
}

// Has to be drawn after the shape is filled, or the fill would cover it.
void Canvas::inner(const Shape& shape, const Point& offset, double blur, const Color& color) {
    soften(shape, offset, blur, color, true);
}

void Canvas::bevel(const Shape& shape, double depth, double strength) {
    // Moving the cut-out up leaves a dark edge at the bottom, and moving it down leaves a light
    // one at the top.
    inner(shape, {0, -depth}, depth, {0x000000, 0.35 * strength});
    inner(shape, {0, depth}, depth * 0.6, {0xFFFFFF, 0.6 * strength});
}

void Canvas::gloss(const Shape& shape, double strength) {
    const Box& box = shape.box();
    within(shape, [&] {
        // In a box with a height of 100, the ellipse reaches from −55 to 45, so the light ends in
        // a curve above the middle, where it is brightest.
        const Shape light = ellipse({box.x - box.width * 0.15, box.y - box.height * 0.55, box.width * 1.3, box.height});
        fill(light, down({{0xFFFFFF, 0.1 * strength}, {0xFFFFFF, 0.15 * strength}, {0xFFFFFF, 0.42 * strength}}));
    });
}

void Canvas::grain(const Shape& shape, double strength, double size) {
    constexpr int TILE = 256;
    // Created once and shared by all canvases. The fixed seed gives the same noise in every run.
    static const Surface noise = [] {
        Surface tile = makeMask(TILE, TILE);
        std::minstd_rand random(7);
        const int stride = cairo_image_surface_get_stride(tile.get());
        uint8_t* data = cairo_image_surface_get_data(tile.get());
        for (int y = 0; y < TILE; ++y)
            for (int x = 0; x < TILE; ++x) data[y * stride + x] = uint8_t(random() >> 8);
        cairo_surface_mark_dirty(tile.get());
        return tile;
    }();

    const auto pattern = cairo_pattern_create_for_surface(noise.get());
    cairo_pattern_set_extend(pattern, CAIRO_EXTEND_REPEAT);
    cairo_matrix_t matrix;
    // Without further zoom, one grain is `size` pixels wide. At scale 2 and size 4, a point covers
    // half a grain, so a grain takes 2 points or 4 pixels.
    cairo_matrix_init_scale(&matrix, scale / size, scale / size);
    cairo_pattern_set_matrix(pattern, &matrix);
    cairo_save(context());
    shape.trace(context());
    cairo_clip(context());
    cairo_set_source_rgba(context(), 0, 0, 0, strength);
    cairo_mask(context(), pattern);
    cairo_restore(context());
    cairo_pattern_destroy(pattern);
}

void Canvas::place(const Picture& picture, const Point& topLeft, double zoom, double alpha) {
    cairo_save(context());
    cairo_translate(context(), topLeft.x, topLeft.y);
    cairo_scale(context(), zoom, zoom);
    // A translucent picture is drawn as one layer. Otherwise, its overlapping parts would show
    // through each other.
    if (alpha < 1)
        sheet(alpha, [&] { picture.draw(*this); });
    else
        picture.draw(*this);
    cairo_restore(context());
}

void Canvas::placeCentred(const Picture& picture, const Point& centre, double zoom, double degrees) {
    cairo_save(context());
    cairo_translate(context(), centre.x, centre.y);
    cairo_rotate(context(), degrees * DEGREE);
    cairo_scale(context(), zoom, zoom);
    // Applies first: it moves the middle of the picture to the origin, so that zoom and rotation
    // leave the middle in place.
    cairo_translate(context(), -picture.size.width / 2, -picture.size.height / 2);
    picture.draw(*this);
    cairo_restore(context());
}

void Canvas::within(const Shape& shape, const std::function<void()>& draw) {
    cairo_save(context());
    shape.trace(context());
    cairo_clip(context());
    draw();
    cairo_restore(context());
}

// Swaps the context while `draw` runs, so its output lands in the recording instead of on the
// canvas. The matrix is copied, which makes the recorded positions pixels of the canvas. The clip
// isn't copied; it takes effect when the recording is painted.
Surface Canvas::record(const std::function<void()>& draw) {
    Surface record{cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr), cairo_surface_destroy};
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> sketch(cairo_create(record.get()), cairo_destroy);
    cairo_matrix_t matrix;
    cairo_get_matrix(context(), &matrix);
    cairo_set_matrix(sketch.get(), &matrix);
    cairo_set_line_join(sketch.get(), CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(sketch.get(), CAIRO_LINE_CAP_ROUND);
    drawing.swap(sketch);
    draw();
    drawing.swap(sketch);
    return record;
}

void Canvas::sheet(double alpha, const std::function<void()>& draw, cairo_operator_t how) {
    // Record the drawing first: most layers are small, and only the covered area needs pixels.
    const Surface recorded = record(draw);
    double x = 0, y = 0, width = 0, height = 0;
    cairo_recording_surface_ink_extents(recorded.get(), &x, &y, &width, &height);
    cairo_save(context());
    // The recording is already in pixels, so the matrix mustn't apply a second time.
    cairo_identity_matrix(context());
    // Leaves at least one pixel around the drawing for smoothed edges. The clip also confines
    // operators that would otherwise change the canvas outside the layer.
    cairo_rectangle(context(), std::floor(x) - 1, std::floor(y) - 1, std::ceil(width) + 3, std::ceil(height) + 3);
    cairo_clip(context());
    cairo_push_group(context());
    cairo_set_source_surface(context(), recorded.get(), 0, 0);
    cairo_paint(context());
    cairo_pop_group_to_source(context());
    // Set after the group is complete, so `how` applies to the layer as a whole and not to its
    // parts.
    cairo_set_operator(context(), how);
    cairo_paint_with_alpha(context(), alpha);
    cairo_restore(context());
}

void Canvas::cutOut(double rim, const Color& color, const std::function<void()>& draw) {
    const Surface recorded = record(draw);
    double x = 0, y = 0, width = 0, height = 0;
    cairo_recording_surface_ink_extents(recorded.get(), &x, &y, &width, &height);
    // The image begins one pixel before the drawing, and the 4 extra pixels make up for this and
    // for the rounding.
    const int left = int(std::floor(x)) - 1, top = int(std::floor(y)) - 1;
    const Surface cut{cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(width) + 4, int(height) + 4),
                      cairo_surface_destroy};
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> knife(cairo_create(cut.get()), cairo_destroy);
    cairo_set_source_surface(knife.get(), recorded.get(), -left, -top);
    cairo_paint(knife.get());

    cairo_matrix_t matrix;
    cairo_get_matrix(context(), &matrix);
    const double reach = rim * std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
    // Uses only the alpha of the drawing, and so paints its silhouette in the current color.
    const auto lay = [&](const Point& offset) {
        cairo_mask_surface(context(), cut.get(), left + offset.x, top + offset.y);
    };
    cairo_save(context());
    cairo_identity_matrix(context());
    constexpr int COPIES = 20;
    cairo_set_source_rgba(context(), 0, 0, 0, 0.06);
    // Faint silhouettes on a circle add up to a soft shadow, slightly below the drawing. Where all
    // 20 overlap, it is 1 − 0.94²⁰ ≈ 71 % dark.
    for (int copy = 0; copy < COPIES; ++copy) lay(around({0, reach}, reach * 1.6, copy * 360.0 / COPIES));
    cairo_set_source_rgba(context(), color.red, color.green, color.blue, color.alpha);
    // Copies at every 18 degrees, `reach` pixels from the middle, merge into an even rim. It
    // covers the shadow, and the drawing itself comes last to cover the inside of the rim.
    for (int copy = 0; copy < COPIES; ++copy) lay(around({}, reach, copy * 360.0 / COPIES));
    cairo_set_source_surface(context(), cut.get(), left, top);
    cairo_paint(context());
    cairo_restore(context());
}

}  // namespace content
