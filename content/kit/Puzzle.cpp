/*
 * Cuts a rectangular picture into six interlocking pieces, two rows of three, and draws the
 * pieces, their blank placeholders and the board beneath them. The pictures, the outlines for
 * callers and the lines on the board all take their geometry from `pieces`, so they agree.
 * Neighbours share the same cut points, which makes the tab of one exactly the notch of the other.
 * Outlines stay in board coordinates until `picture` shifts them into an image of their own.
 */
#include "content/kit/Puzzle.h"

#include <algorithm>
#include <cmath>

namespace content {

namespace {

/// The length of a tab, and half the widths of its neck and head.
constexpr double TAB = 35, NECK = 9, HEAD = 16;
/// The positions of the cuts. The board's edge lies above `TOP`.
constexpr double TOP = 3, FIRST = 216, SECOND = 434, MIDDLE = 217;

using Cut = std::vector<Point>;

/// A cut between two corners, with a tab in the direction `side`.
Cut cut(const Point& from, const Point& to, const Point& side) {
    // The ends must differ, because `length` is a divisor, and `side` must be a unit vector at
    // right angles to the cut.
    const double length = std::hypot(to.x - from.x, to.y - from.y);
    const Point along = (to - from) * (1 / length), middle = (from + to) * 0.5;
    const auto at = [&](double forward, double out) { return middle + along * forward + side * out; };
    Cut points{from, at(-NECK, 0)};
    // The head is an arc that starts and ends where it is as wide as the neck. With 9 / 16,
    // `opening` is about 34°, so the arc runs from −146° to 146°, and its first point is 9 back
    // and 5.8 out. At 0° it reaches 19 + 16 = 35, the length of the tab.
    const double opening = std::asin(NECK / HEAD), centre = TAB - HEAD;
    constexpr int STEPS = 28;
    for (int i = 0; i <= STEPS; ++i) {
        const double angle = -M_PI + opening + (2 * M_PI - 2 * opening) * i / STEPS;
        points.push_back(at(HEAD * std::sin(angle), centre + HEAD * std::cos(angle)));
    }
    points.push_back(at(NECK, 0));
    points.push_back(to);
    return points;
}

/// Joins cuts and corners to a closed outline. Reverses a cut if it runs in the wrong direction.
Shape closed(std::initializer_list<Cut> cuts) {
    Cut outline;
    for (Cut next : cuts) {
        const auto distance = [&](const Point& point) {
            return std::hypot(point.x - outline.back().x, point.y - outline.back().y);
        };
        // The first cut is never reversed, so it has to be listed in the direction that ends at
        // the second one. A later cut is turned if its far end is nearer to the outline's last
        // point. Single points are the corners of the board.
        if (!outline.empty() && next.size() > 1 && distance(next.back()) < distance(next.front()))
            std::ranges::reverse(next);
        outline.insert(outline.end(), next.begin(), next.end());
    }
    return polygon(outline);
}

struct Piece {
    Shape outline;
    /// The position of the piece's picture on the board, where the app places it.
    Point corner;
};

std::vector<Piece> pieces() {
    constexpr Point LEFT{-1, 0}, RIGHT{1, 0}, UP{0, -1}, DOWN{0, 1};
    const double width = PUZZLE.width, height = PUZZLE.height;
    // A tab belongs to the piece it points away from: `upperLeft` bulges to the left, so the upper
    // middle piece begins at 216 − 35 = 181.
    const Cut upperLeft = cut({FIRST, TOP}, {FIRST, MIDDLE}, LEFT),
              upperRight = cut({SECOND, TOP}, {SECOND, MIDDLE}, RIGHT);
    const Cut lowerLeft = cut({FIRST, MIDDLE}, {FIRST, height}, LEFT);
    const Cut lowerRight = cut({SECOND, MIDDLE}, {SECOND, height}, LEFT);
    const Cut left = cut({0, MIDDLE}, {FIRST, MIDDLE}, DOWN), middle = cut({FIRST, MIDDLE}, {SECOND, MIDDLE}, UP);
    const Cut right = cut({SECOND, MIDDLE}, {width, MIDDLE}, DOWN);
    // The order, row by row from the left, determines the numbers in the file names and the order
    // of `puzzleCuts`.
    return {
        {closed({{{0, TOP}}, upperLeft, left}), {-69, 3}},
        {closed({upperLeft, middle, upperRight}), {181, -31}},
        {closed({upperRight, right, {{width, TOP}}}), {434, 3}},
        {closed({left, lowerLeft, {{0, height}}}), {-34, 217}},
        {closed({middle, lowerRight, lowerLeft}), {182, 181}},
        {closed({right, {{width, height}}, lowerRight}), {399, 217}},
    };
}

/// A piece of the picture with a light and a dark edge.
Picture picture(const Piece& piece, const std::function<void(Canvas&)>& draw) {
    const Box& box = piece.outline.box();
    // The image begins at `corner` and ends at the outline's right and bottom edges. The first
    // piece ends at (216, 252) and has the corner (−69, 3), so its image is 285 × 249.
    return {{std::ceil(box.right() - piece.corner.x), std::ceil(box.bottom() - piece.corner.y)}, [=](Canvas& canvas) {
                // The shift has to come first, because the outline and `draw` both use board
                // coordinates.
                cairo_translate(canvas.context(), -piece.corner.x, -piece.corner.y);
                canvas.within(piece.outline, [&] { draw(canvas); });
                canvas.inner(piece.outline, {1.5, 2}, 2, {WHITE, 0.5});
                canvas.inner(piece.outline, {-1.5, -2}, 2.5, {BLACK, 0.5});
            }};
}

}  // namespace

void addPuzzle(Album& album, const std::string& folder, const std::string& word,
               const std::function<void(Canvas& canvas, double time)>& scenery, const std::vector<Actor>& actors) {
    const std::string path = "network/assets/vozudi/collectibles/";
    // The scenery fills the height of the puzzle. Any difference in width is split equally between
    // left and right.
    const double scale = PUZZLE.height / SLOT_STAGE.height;
    const auto scene = [&](Canvas& canvas) {
        canvas.place({SLOT_STAGE, [&](Canvas& stage) { scenery(stage, 0); }},
                     {(PUZZLE.width - SLOT_STAGE.width * scale) / 2, 0}, scale);
        for (const Actor& actor : actors)
            placeSymbol(canvas, actor.symbol, INK, actor.place, actor.size, actor.degrees);
        canvas.inner(rectangle(PUZZLE), {}, 30, {BLACK, 0.4});
    };
    int number = 0;
    for (const Piece& piece : pieces()) {
        // The word "mill" gives "mill_1" to "mill_6". The blanks of all puzzles share one folder,
        // so each puzzle needs its own word.
        const std::string name = word + "_" + std::to_string(++number);
        album.picture(path + folder + "/" + name + ".png", picture(piece, scene));
        album.picture(path + "blank_pieces/" + name + "_blank.png", picture(piece, [&](Canvas& canvas) {
                          canvas.fill(piece.outline, down({0xD9BE92, 0xB08E62}));
                          canvas.fill(letters("?", 110).moved(piece.outline.box().centre()), Color(0x6D422D, 0.35));
                      }));
    }
}

std::vector<Shape> puzzleCuts() {
    std::vector<Shape> cuts;
    for (const Piece& piece : pieces()) cuts.push_back(piece.outline);
    return cuts;
}

Picture puzzleBoard() {
    return {PUZZLE, [](Canvas& canvas) {
                const Shape board = rectangle(PUZZLE, 6);
                canvas.fill(board, outward({0x8A5A3C, 0x5E3424, 0x3A1C18}));
                canvas.inner(board, {0, 4}, 14, {BLACK, 0.7});
                // Inner cuts belong to two outlines and therefore get both strokes twice.
                for (const Piece& piece : pieces()) {
                    canvas.line(piece.outline.moved(0, 1.2), 2, Color(0xFFD9A0, 0.25));
                    canvas.line(piece.outline, 1.6, Color(BLACK, 0.55));
                }
            }};
}

}  // namespace content
