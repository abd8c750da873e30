/*
 * Builds and transforms vector outlines, from rectangles and stars to card suits and text. A shape
 * is a list of Cairo path steps with a cached bounding box. Makers draw on one shared scratch
 * context, from which `Shape::drawn` copies the path; transformations return a new shape with
 * changed points and measure it again; `trace` replays the steps on a real context. Because the
 * scratch context is shared, shapes must not be built in several threads at once, nor inside a
 * drawing callback.
 */
#include "content/kit/Shape.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace content {
namespace {

/// A context without bounds for creating paths. With bounds, Cairo would leave out letters beyond the surface.
cairo_t* scratch() {
    // Both objects are created on first use and kept. Each call clears the path and the matrix, so
    // nothing remains from an earlier drawing, even if that ended with an exception.
    static const auto surface = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
    static const auto context = cairo_create(surface);
    cairo_new_path(context);
    cairo_identity_matrix(context);
    return context;
}

Point between(const Point& from, const Point& to, double share) { return from + (to - from) * share; }

}  // namespace

// 0° is up and angles grow clockwise, because y points down: 90° gives the point to the right of
// the centre.
Point around(const Point& centre, double radius, double degrees) {
    return {centre.x + radius * std::sin(degrees * DEGREE), centre.y - radius * std::cos(degrees * DEGREE)};
}

Shape Shape::drawn(const std::function<void(cairo_t*)>& draw) {
    const auto context = scratch();
    draw(context);
    // The copy must be taken before `measure`, which clears the same scratch context.
    const std::unique_ptr<cairo_path_t, decltype(&cairo_path_destroy)> path(cairo_copy_path(context),
                                                                            cairo_path_destroy);
    Shape shape;
    // Cairo stores a path as a flat array in which each header is followed by its points, and
    // `length` counts the header too. A curve has length 4 and fills three points; a closing step
    // has length 1 and fills none.
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        Step step{path->data[i].header.type, {}};
        for (int point = 1; point < path->data[i].header.length; ++point)
            step.points[point - 1] = {path->data[i + point].point.x, path->data[i + point].point.y};
        shape.steps.push_back(step);
    }
    shape.measure();
    return shape;
}

// Adds to the context's current path without clearing it, so the caller decides when a new path
// begins and what is done with it.
void Shape::trace(cairo_t* context) const {
    for (const auto& [kind, points] : steps) {
        switch (kind) {
            case CAIRO_PATH_MOVE_TO:
                cairo_move_to(context, points[0].x, points[0].y);
                break;
            case CAIRO_PATH_LINE_TO:
                cairo_line_to(context, points[0].x, points[0].y);
                break;
            case CAIRO_PATH_CURVE_TO:
                cairo_curve_to(context, points[0].x, points[0].y, points[1].x, points[1].y, points[2].x, points[2].y);
                break;
            case CAIRO_PATH_CLOSE_PATH:
                cairo_close_path(context);
                break;
        }
    }
}

// Has to run after every change to `steps`, because `fitted` and `letters` rely on the stored
// extents.
void Shape::measure() {
    const auto context = scratch();
    trace(context);
    double left, top, right, bottom;
    cairo_path_extents(context, &left, &top, &right, &bottom);
    extents = {left, top, right - left, bottom - top};
}

Shape Shape::changed(const std::function<Point(Point)>& place) const {
    Shape shape = *this;
    // This also passes the unused points of a step to `place`, for example all three of a closing
    // step. `trace` ignores the results, but `place` must accept such points.
    for (Step& step : shape.steps)
        for (Point& point : step.points) point = place(point);
    shape.measure();
    return shape;
}

Shape Shape::moved(double x, double y) const {
    return changed([=](const Point& point) { return Point{point.x + x, point.y + y}; });
}

// Scales about the origin, not about the shape's centre. A negative factor on one axis mirrors the
// shape and reverses the direction of its path, which matters for overlaps and holes.
Shape Shape::scaled(double x, double y) const {
    return changed([=](const Point& point) { return Point{point.x * x, point.y * y}; });
}

// Turns about the origin, clockwise on the screen for positive angles: at 90°, (1, 0) becomes (0,
// 1), which is below.
Shape Shape::turned(double degrees) const {
    const double sine = std::sin(degrees * DEGREE), cosine = std::cos(degrees * DEGREE);
    return changed([=](const Point& point) {
        return Point{point.x * cosine - point.y * sine, point.x * sine + point.y * cosine};
    });
}

// Moving only the ends of a line would keep it straight, so lines are first divided into 12 parts:
// from x = 0 to 12, the parts end at 1, 2 and so on. Curves are not divided; only their control
// points move.
Shape Shape::bent(const std::function<Point(Point)>& place) const {
    constexpr int PIECES = 12;
    Shape cut;
    Point at, start;
    for (const Step& step : steps) {
        const bool closes = step.kind == CAIRO_PATH_CLOSE_PATH;
        if (closes || step.kind == CAIRO_PATH_LINE_TO) {
            // The closing edge is a line too, although it has no points of its own. It is divided
            // like the others, and the closing step is kept after it.
            const Point to = closes ? start : step.points[0];
            for (int piece = 1; piece <= PIECES; ++piece)
                cut.steps.push_back({CAIRO_PATH_LINE_TO, {between(at, to, piece / double(PIECES))}});
            at = to;
        }
        if (step.kind != CAIRO_PATH_LINE_TO) cut.steps.push_back(step);
        if (step.kind == CAIRO_PATH_MOVE_TO) start = at = step.points[0];
        if (step.kind == CAIRO_PATH_CURVE_TO) at = step.points[2];
    }
    return cut.changed(place);
}

Shape Shape::fitted(const Box& box) const {
    // The smaller factor keeps the proportions: a 20 × 10 shape in a 40 × 40 box is doubled to 40
    // × 20 and centred. The shape needs a width or a height, otherwise the factor is not finite.
    const double factor = std::min(box.width / extents.width, box.height / extents.height);
    // Scaling about the origin moves the centre as well, so the centre is multiplied by the same
    // factor.
    const Point middle = extents.centre() * factor;
    return scaled(factor).moved(box.centre() - middle);
}

// Joins both paths into one. Under Cairo's default winding rule, overlaps stay filled if the parts
// run in the same direction, while opposite directions cancel out and leave a hole.
Shape Shape::operator+(const Shape& other) const {
    Shape both = *this;
    both.steps.insert(both.steps.end(), other.steps.begin(), other.steps.end());
    both.measure();
    return both;
}

Shape rectangle(const Box& box, double radius) {
    return Shape::drawn([&](cairo_t* context) {
        if (radius <= 0) return cairo_rectangle(context, box.x, box.y, box.width, box.height);
        // The radius is limited to half of the shorter side: 30 becomes 10 for a box of 100 × 20.
        // Cairo connects consecutive arcs with lines, which form the straight sides.
        const double r = std::min({radius, box.width / 2, box.height / 2});
        cairo_arc(context, box.right() - r, box.y + r, r, -90 * DEGREE, 0);
        cairo_arc(context, box.right() - r, box.bottom() - r, r, 0, 90 * DEGREE);
        cairo_arc(context, box.x + r, box.bottom() - r, r, 90 * DEGREE, 180 * DEGREE);
        cairo_arc(context, box.x + r, box.y + r, r, 180 * DEGREE, 270 * DEGREE);
        cairo_close_path(context);
    });
}

Shape disc(const Point& centre, double radius) {
    return Shape::drawn([&](cairo_t* context) {
        cairo_arc(context, centre.x, centre.y, radius, 0, 360 * DEGREE);
        cairo_close_path(context);
    });
}

Shape ellipse(const Box& box) { return disc({}, 1).scaled(box.width / 2, box.height / 2).moved(box.centre()); }

Shape ring(const Point& centre, double outer, double inner) {
    // Mirroring reverses the inner circle, so that the windings cancel out and the middle stays
    // empty. It is mirrored at the origin and moved afterwards, because mirroring in place would
    // shift it.
    return disc(centre, outer) + disc({}, inner).scaled(-1, 1).moved(centre);
}

Shape polygon(const std::vector<Point>& corners) {
    return Shape::drawn([&](cairo_t* context) {
        // Without a current point, Cairo treats the first line as a move, so no separate start is
        // needed.
        for (const Point& corner : corners) cairo_line_to(context, corner.x, corner.y);
        cairo_close_path(context);
    });
}

// Draws a closed curve through all the points, of which there must be at least one. At each point
// the curve runs parallel to the line between its two neighbours, so the segments join without a
// kink.
Shape smooth(const std::vector<Point>& points) {
    return Shape::drawn([&](cairo_t* context) {
        const size_t count = points.size();
        const auto at = [&](size_t i) { return points[i % count]; };
        cairo_move_to(context, points[0].x, points[0].y);
        for (size_t i = 0; i < count; ++i) {
            // Adding `count` before subtracting 1 keeps the unsigned index from wrapping at 0. For
            // the square (0, 0), (6, 0), (6, 6), (0, 6), the first segment has the control points
            // (1, −1) and (5, −1), so it bulges outwards.
            const Point first = at(i + 1) - at(i + count - 1), second = at(i + 2) - at(i);
            const Point leave = at(i) + first * (1 / 6.0), arrive = at(i + 1) - second * (1 / 6.0), end = at(i + 1);
            cairo_curve_to(context, leave.x, leave.y, arrive.x, arrive.y, end.x, end.y);
        }
        cairo_close_path(context);
    });
}

// Tips and notches alternate, starting with a tip at the top. Five tips give ten corners, 36°
// apart. `inner` is a share of the radius, not a length.
Shape star(const Point& centre, double radius, int tips, double inner) {
    std::vector<Point> corners;
    for (int corner = 0; corner < tips * 2; ++corner)
        corners.push_back(around(centre, corner % 2 ? radius * inner : radius, corner * 180.0 / tips));
    return polygon(corners);
}

Shape slice(const Point& centre, double outer, double inner, double from, double to) {
    return Shape::drawn([&](cairo_t* context) {
        // Cairo measures angles from the right, hence the −90. The inner arc runs backwards so
        // that the outline does not cross itself. A slice from 350 to 10 spans 20° across the top,
        // because Cairo adds or subtracts full turns as needed.
        cairo_arc(context, centre.x, centre.y, outer, (from - 90) * DEGREE, (to - 90) * DEGREE);
        cairo_arc_negative(context, centre.x, centre.y, inner, (to - 90) * DEGREE, (from - 90) * DEGREE);
        cairo_close_path(context);
    });
}

// The suits are about one unit high around the origin, so callers scale them to the size they
// need.
Shape suit(Suit suit) {
    const Shape stem = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -0.03, 0.1);
        cairo_curve_to(context, -0.03, 0.35, -0.1, 0.46, -0.22, 0.5);
        cairo_line_to(context, 0.22, 0.5);
        cairo_curve_to(context, 0.1, 0.46, 0.03, 0.35, 0.03, 0.1);
        cairo_close_path(context);
    });
    const Shape heart = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, 0, 0.5);
        cairo_curve_to(context, -0.12, 0.3, -0.48, 0.1, -0.48, -0.2);
        cairo_curve_to(context, -0.48, -0.38, -0.36, -0.5, -0.23, -0.5);
        cairo_curve_to(context, -0.1, -0.5, -0.02, -0.4, 0, -0.29);
        cairo_curve_to(context, 0.02, -0.4, 0.1, -0.5, 0.23, -0.5);
        cairo_curve_to(context, 0.36, -0.5, 0.48, -0.38, 0.48, -0.2);
        cairo_curve_to(context, 0.48, 0.1, 0.12, 0.3, 0, 0.5);
        cairo_close_path(context);
    });
    switch (suit) {
        case Suit::HEARTS:
            return heart;
        case Suit::SPADES:
            // Flipping the heart puts its tip at −0.39 − 0.11 = −0.5. It also reverses its path to
            // the direction of the stem, so their overlap stays filled.
            return heart.scaled(0.96, -0.78).moved(0, -0.11) + stem;
        case Suit::CLUBS:
            // Discs run the other way round than the stem, so the stem is mirrored here. The small
            // disc closes the gap between the three leaves.
            return disc({0, -0.255}, 0.225) + disc({-0.245, 0.075}, 0.225) + disc({0.245, 0.075}, 0.225) +
                   disc({0, 0}, 0.16) + stem.scaled(-1, 1);
        case Suit::DIAMONDS:
            break;
    }
    return Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, 0, -0.52);
        cairo_curve_to(context, 0.1, -0.32, 0.24, -0.14, 0.4, 0);
        cairo_curve_to(context, 0.24, 0.14, 0.1, 0.32, 0, 0.52);
        cairo_curve_to(context, -0.1, 0.32, -0.24, 0.14, -0.4, 0);
        cairo_curve_to(context, -0.24, -0.14, -0.1, -0.32, 0, -0.52);
        cairo_close_path(context);
    });
}

Shape check() {
    return polygon({{-0.5, 0.02}, {-0.3, -0.18}, {-0.13, -0.01}, {0.32, -0.42}, {0.5, -0.22}, {-0.13, 0.4}});
}

Shape cross() {
    const Shape bar = rectangle({-0.5, -0.13, 1, 0.26}, 0.06);
    return bar.turned(45) + bar.turned(-45);
}

Shape arrow() { return polygon({{-0.32, -0.5}, {0.42, 0}, {-0.32, 0.5}}); }

Shape crown() {
    return polygon({{-0.44, 0.36}, {-0.54, -0.2}, {-0.25, 0.06}, {0, -0.4}, {0.25, 0.06}, {0.54, -0.2}, {0.44, 0.36}}) +
           disc({-0.54, -0.25}, 0.07) + disc({0, -0.45}, 0.08) + disc({0.54, -0.25}, 0.07);
}

Shape letters(const std::string& text, double size, const std::string& face, double spacing) {
    // Set inside the callback, which `drawn` runs before it returns, so the value is ready for the
    // centring below.
    double capitals = 0;
    const Shape shape = Shape::drawn([&](cairo_t* context) {
        const auto layout = pango_cairo_create_layout(context);
        const auto description = pango_font_description_from_string(face.c_str());
        pango_font_description_set_absolute_size(description, size * PANGO_SCALE);
        pango_layout_set_font_description(layout, description);
        pango_layout_set_alignment(layout, PANGO_ALIGN_CENTER);
        const auto attributes = pango_attr_list_new();
        pango_attr_list_insert(attributes, pango_attr_letter_spacing_new(int(spacing * PANGO_SCALE)));
        pango_layout_set_attributes(layout, attributes);

        // Pango silently substitutes another font if a face is missing. Comparing the family and
        // weight of the loaded font turns this into an error. A generic family name that resolves
        // to another font fails as well.
        const auto font = pango_context_load_font(pango_layout_get_context(layout), description);
        const auto found = pango_font_describe(font);
        const std::string wanted = pango_font_description_get_family(description);
        if (wanted != pango_font_description_get_family(found) ||
            pango_font_description_get_weight(description) != pango_font_description_get_weight(found))
            throw std::runtime_error("The face \"" + face + "\" is not installed.");

        // The height of an "H" gives the height of capitals in this face, whatever letters the
        // text contains.
        pango_layout_set_text(layout, "H", -1);
        PangoRectangle ink;
        pango_layout_get_extents(layout, &ink, nullptr);
        capitals = double(ink.height) / PANGO_SCALE;

        pango_layout_set_text(layout, text.c_str(), -1);
        // Pango places a layout by its top, so it is raised by the baseline's offset. This must
        // follow `pango_layout_set_text`, because the baseline depends on the text.
        cairo_move_to(context, 0, -double(pango_layout_get_baseline(layout)) / PANGO_SCALE);
        pango_cairo_layout_path(context, layout);

        pango_font_description_free(found);
        g_object_unref(font);
        pango_attr_list_unref(attributes);
        pango_font_description_free(description);
        g_object_unref(layout);
    });
    // The baseline of the first line is at 0.
    const auto lines = 1 + std::count(text.begin(), text.end(), '\n');
    // One line is centred by the height of capitals, so that texts with and without descenders
    // share a baseline: capitals 70 high reach from −35 to 35. Several lines are centred by their
    // visible box.
    const double middle = lines == 1 ? -capitals / 2 : shape.box().centre().y;
    return shape.moved(-shape.box().centre().x, -middle);
}

}  // namespace content
