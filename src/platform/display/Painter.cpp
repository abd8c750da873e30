/*
 * Turns shapes in local coordinates into batches of triangles in pixels and hands them to SDL.
 * `Painter` transforms, shades and culls each shape, then appends it to a `DrawList` that it only
 * refers to, starting a new batch when the texture or clipping rectangle changes. The list can be
 * sent to a renderer with `submitTo`, replayed through another painter with `drawList`, or copied
 * in a bent form with `distorted`. All of them rely on two rules: the vertices of a batch are
 * contiguous, and its indices count from its own first vertex.
 */
#include "platform/display/Painter.h"

namespace platform {

namespace {

// Scales the colour channels by alpha, as the premultiplied blend mode in `submitTo` expects.
// Adding 0.5 rounds to the nearest value: 0xFF8000 at alpha 0.5 gives red 128, green 64, blue 0
// and alpha 128. Alpha must be from 0 to 1, or the result doesn't fit into a `Uint8`.
SDL_Color premultiplied(Color color, double alpha) {
    const auto channel = [&](int shift) { return Uint8((color >> shift & 0xFF) * alpha + 0.5); };
    return {channel(16), channel(8), channel(0), Uint8(255 * alpha + 0.5)};
}

SDL_FPoint between(const SDL_FPoint& from, const SDL_FPoint& to, float share) {
    return {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
}

SDL_Vertex between(const SDL_Vertex& from, const SDL_Vertex& to, float share) {
    // The difference is computed as an `int`, so it may be negative: from 200 to 100 with a share
    // of 0.25 gives 175. With a share from 0 to 1, the result stays between both channels.
    const auto mix = [&](Uint8 one, Uint8 other) { return Uint8(float(one) + float(other - one) * share + 0.5F); };
    return {between(from.position, to.position, share),
            {mix(from.color.r, to.color.r), mix(from.color.g, to.color.g), mix(from.color.b, to.color.b),
             mix(from.color.a, to.color.a)},
            between(from.tex_coord, to.tex_coord, share)};
}

}  // namespace

// ---------------------------------------------------------------- draw lists

void DrawList::clear() {
    vertices.clear();
    indices.clear();
    batches.clear();
}

void DrawList::submitTo(SDL_Renderer* renderer) const {
    // Prepare all textures first: those that the graphics card draws itself change the render target.
    for (const Batch& batch : batches)
        if (batch.texture) batch.texture->onCard();

    // The rectangle that was last set on the renderer. It starts empty, so the renderer must have
    // no clipping rectangle when this method is called; the last call of `clipTo` leaves it that
    // way again.
    std::optional<Rectangle> clip;
    const auto clipTo = [&](const std::optional<Rectangle>& wanted) {
        if (wanted == clip) return;
        clip = wanted;
        if (!wanted) {
            SDL_RenderSetClipRect(renderer, nullptr);
            return;
        }
        // Rounds the edges, not the size, so that rectangles that touch still touch in whole
        // pixels. From 10.4 to 20.6 becomes 10 to 21, which is 11 pixels wide, though the width of
        // 10.2 alone would round to 10.
        const int left = int(std::lround(wanted->left())), top = int(std::lround(wanted->top()));
        const SDL_Rect area{left, top, int(std::lround(wanted->right())) - left,
                            int(std::lround(wanted->bottom())) - top};
        SDL_RenderSetClipRect(renderer, &area);
    };

    SDL_SetRenderDrawBlendMode(renderer, premultipliedBlend());
    for (size_t i = 0; i < batches.size(); ++i) {
        const Batch& batch = batches[i];
        SDL_Texture* texture = batch.texture ? batch.texture->onCard() : nullptr;
        // A batch whose texture isn't available is left out. Passing null on would fill its
        // triangles with plain colour.
        if (batch.texture && !texture) continue;
        clipTo(batch.clip);
        // The vertex pointer is moved to the start of the batch because the indices are relative
        // to it.
        SDL_RenderGeometry(renderer, texture, vertices.data() + batch.firstVertex,
                           int(verticesEnd(i) - batch.firstVertex), indices.data() + batch.firstIndex,
                           int(batch.indexCount));
    }
    clipTo(std::nullopt);
}

// `move` gets and returns positions in the coordinates of this list. Each triangle becomes 16
// smaller ones with 15 corners, so a curved `move` is followed in short straight pieces. Triangles
// with a common side divide it at the same points, so they still meet after the distortion.
DrawList DrawList::distorted(const std::function<Point(const Point&)>& move) const {
    constexpr int PIECES = 4;
    const auto moved = [&](SDL_Vertex vertex) {
        const Point place = move({vertex.position.x, vertex.position.y});
        vertex.position = {float(place.x), float(place.y)};
        return vertex;
    };

    DrawList result;
    for (const Batch& batch : batches) {
        std::optional<Rectangle> clip = batch.clip;
        // A clipping rectangle can't be bent, so the box around its moved shape is used.
        if (clip) clip = boundingBox(*clip, move);
        // The index count is only known after the loop over the triangles and is filled in there.
        // The reference `to` stays valid because no other batch is added meanwhile.
        result.batches.push_back({batch.texture, clip, result.vertices.size(), result.indices.size(), 0});
        Batch& to = result.batches.back();
        for (size_t triangle = 0; triangle < batch.indexCount; triangle += 3) {
            const auto corner = [&](size_t number) {
                return vertices[batch.firstVertex + size_t(indices[batch.firstIndex + triangle + number])];
            };
            // Rows of small triangles, from the first corner to the opposite side.
            const SDL_Vertex tip = corner(0), left = corner(1), right = corner(2);
            // The number of this triangle's first new vertex within the batch.
            const int first = int(result.vertices.size() - to.firstVertex);
            for (int row = 0; row <= PIECES; ++row) {
                // Row 0 is the tip alone and row 4 the whole opposite side. Each row has one
                // corner more than the one above: 1 + 2 + 3 + 4 + 5 = 15. Row 0 would divide by
                // zero below, so its share is set to 0.
                const float share = float(row) / PIECES;
                const SDL_Vertex start = between(tip, left, share), end = between(tip, right, share);
                for (int place = 0; place <= row; ++place)
                    result.vertices.push_back(moved(between(start, end, row == 0 ? 0 : float(place) / float(row))));
            }
            // `above` and `below` are the first corners of two neighbouring rows. `above` grows by
            // the length of the row just finished: 0, 1, 3, 6 from `first`. Each row yields one
            // triangle per upper corner, and another between each two of them, so 1 + 3 + 5 + 7 =
            // 16.
            for (int row = 0, above = first; row < PIECES; above += ++row) {
                const int below = above + row + 1;
                for (int place = 0; place <= row; ++place) {
                    result.indices.insert(result.indices.end(), {above + place, below + place, below + place + 1});
                    if (place < row)
                        result.indices.insert(result.indices.end(),
                                              {above + place, below + place + 1, above + place + 1});
                }
            }
        }
        to.indexCount = result.indices.size() - to.firstIndex;
    }
    return result;
}

// ---------------------------------------------------------------- painting

Painter::Scope::Scope(Painter& painter, const Rectangle& clip) : painter(painter), outer(painter.state) {
    // The new rectangle is converted to pixels, like the vertices in the list, and can only narrow
    // the outer one. The destructor puts back the whole saved state, so scopes must end in the
    // reverse order of their creation.
    const Rectangle box = boundingBox(clip, outer.matrix);
    painter.state.clip = outer.clip ? outer.clip->intersected(box) : box;
}

// The square root of the factor by which the matrix enlarges areas. Rotation and mirroring don't
// affect it; a scale of 2 by 8 gives 4.
double Painter::pixelsPerPoint() const {
    const Matrix& m = state.matrix;
    return std::sqrt(std::abs(m.a * m.d - m.b * m.c));
}

// Returns the batch for the current clipping rectangle, which is the last one if it matches.
// Earlier batches are never reused, as that would change the drawing order. `firstVertex` must be
// where the caller's vertices begin, and the caller's indices must not be in the list yet. The
// reference is valid until the next batch is added.
DrawList::Batch& Painter::batchFor(const std::shared_ptr<TextureSource>& texture, size_t firstVertex) {
    if (list.batches.empty() || list.batches.back().texture != texture || list.batches.back().clip != state.clip)
        list.batches.push_back({texture, state.clip, firstVertex, list.indices.size(), 0});
    return list.batches.back();
}

/// Whether all vertices from here on are outside the clipping rectangle, like most rows of a long list.
bool Painter::isOutsideClip(size_t firstVertex) const {
    if (!state.clip) return false;
    const auto corners = std::span(list.vertices).subspan(firstVertex);
    // All corners must lie beyond the same side. A shape that passes diagonally by a corner of the
    // rectangle is therefore kept, which costs time but never drops something visible.
    const auto areAll = [&](auto beside) {
        return std::ranges::all_of(corners, [&](const SDL_Vertex& corner) { return beside(corner.position); });
    };
    const Rectangle& seen = *state.clip;
    return areAll([&](const SDL_FPoint& p) { return p.x < seen.left(); }) ||
           areAll([&](const SDL_FPoint& p) { return p.x > seen.right(); }) ||
           areAll([&](const SDL_FPoint& p) { return p.y < seen.top(); }) ||
           areAll([&](const SDL_FPoint& p) { return p.y > seen.bottom(); });
}

void Painter::quad(const std::array<Vertex, 4>& corners, const Texture* texture) {
    static constexpr std::array TWO_TRIANGLES{0, 1, 2, 1, 3, 2};
    triangles(corners, TWO_TRIANGLES, texture);
}

// Shrinks the quad by half a pixel on each side and surrounds it with a rim, one pixel wide, that
// fades to transparent. The directions come from the first three corners, so the shape should be a
// parallelogram.
void Painter::softQuad(const std::array<Vertex, 4>& corners, const Texture* texture) {
    const Point right = corners[1].position - corners[0].position, down = corners[2].position - corners[0].position;
    const auto onScreen = [&](const Point& way) {
        return Point{state.matrix.a * way.x + state.matrix.c * way.y, state.matrix.b * way.x + state.matrix.d * way.y};
    };
    const auto isStraight = [](const Point& way) { return std::abs(way.x) < 0.01 || std::abs(way.y) < 0.01; };
    const Point top = onScreen(right), left = onScreen(down);
    // Sides along the pixel rows and columns need no smoothing.
    if (isStraight(top) && isStraight(left)) return quad(corners, texture);

    // Half a pixel, relative to the length of each side.
    const double x = std::min(0.5, 0.5 / top.length()), y = std::min(0.5, 0.5 / left.length());
    // For a side of 100 pixels, the share is 0.005. The limit of 0.5 lets the inner corners of a
    // tiny quad meet in the middle instead of crossing over. Corners 0 to 3 are the inner ones, 4
    // to 7 the outer ones.
    std::array<Vertex, 8> vertices;
    for (size_t i = 0; i < 4; ++i) {
        const Point out{i % 2 ? x : -x, i / 2 ? y : -y}, way = right * out.x + down * out.y;
        Vertex &inner = vertices[i], &outer = vertices[i + 4];
        inner = outer = corners[i];
        inner.position = inner.position - way;
        // The inner corner's texture position moves along with it, so the picture isn't squeezed.
        // The outer corner keeps the original one, so the rim doesn't read beyond the quad's part
        // of the texture.
        inner.texture = inner.texture - out;
        outer.position = outer.position + way;
        outer.alpha = 0;
    }
    // Two triangles for the inside, then two for each side of the rim: top, right, bottom, left.
    static constexpr std::array WITH_RIM{0, 1, 2, 1, 3, 2, 4, 5, 0, 5, 1, 0, 5, 7, 1,
                                         7, 3, 1, 7, 6, 3, 6, 2, 3, 6, 4, 2, 4, 0, 2};
    triangles(vertices, WITH_RIM, texture);
}

void Painter::rectangle(const Rectangle& place, Color color, double alpha, const Texture* texture) {
    quad({{{{place.left(), place.top()}, {0, 0}, color, alpha},
           {{place.right(), place.top()}, {1, 0}, color, alpha},
           {{place.left(), place.bottom()}, {0, 1}, color, alpha},
           {{place.right(), place.bottom()}, {1, 1}, color, alpha}}},
         texture);
}

// Every shape of this class ends up here, except replayed lists. The indices refer to `vertices`
// and are shifted to their place in the batch.
void Painter::triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) {
    if (state.alpha <= 0 || (state.clip && state.clip->isEmpty())) return;
    const size_t begin = list.vertices.size();
    SDL_Color shade{};
    const Vertex* shaded = nullptr;
    for (const Vertex& vertex : vertices) {
        // Most shapes have only one colour, so reuse the last one.
        if (!shaded || vertex.color != shaded->color || vertex.alpha != shaded->alpha)
            shade = premultiplied(vertex.color, vertex.alpha * state.alpha);
        shaded = &vertex;

        Point from;
        if (texture) {
            const auto& [topLeft, topRight, bottomLeft, bottomRight] = texture->corners;
            // Converts the position from 0 to 1 within the texture to one in its source, where the
            // texture may be just a part, even a rotated one.
            from = topLeft + (topRight - topLeft) * vertex.texture.x + (bottomLeft - topLeft) * vertex.texture.y;
        }
        const Point place = state.matrix.apply(vertex.position);
        list.vertices.push_back({{float(place.x), float(place.y)}, shade, {float(from.x), float(from.y)}});
    }
    // Takes the vertices back before `batchFor` is called, so an invisible shape leaves no trace
    // and doesn't split a batch.
    if (isOutsideClip(begin)) return list.vertices.resize(begin);

    static const std::shared_ptr<TextureSource> NONE;
    DrawList::Batch& batch = batchFor(texture ? texture->source : NONE, begin);
    // If the batch began at vertex 100 and this shape at 104, its indices 0, 1, 2 become 4, 5, 6.
    const int first = int(begin - batch.firstVertex);
    for (const int index : indices) list.indices.push_back(first + index);
    batch.indexCount += indices.size();
}

void Painter::drawList(const DrawList& drawn, const Matrix& recordedMatrix) {
    if (state.alpha <= 0) return;
    // Goes back from recorded pixels to local coordinates, then on to current pixels: recorded at
    // scale 2 and drawn at scale 3, 20 becomes 10 and then 30. Equal matrices need no conversion,
    // which also avoids rounding errors.
    const Matrix way = recordedMatrix == state.matrix ? Matrix{} : recordedMatrix.inverted().then(state.matrix);
    // The colours are premultiplied already, so all four channels are dimmed alike.
    const auto dim = [&](Uint8 channel) { return Uint8(channel * state.alpha + 0.5); };
    const std::optional<Rectangle> outer = state.clip;
    for (size_t i = 0; i < drawn.batches.size(); ++i) {
        const DrawList::Batch& from = drawn.batches[i];
        if (from.clip) {
            const Rectangle box = boundingBox(*from.clip, way);
            // `batchFor` reads the clipping rectangle from the state, so it is replaced for this
            // batch and restored at the end of the loop.
            state.clip = outer ? outer->intersected(box) : box;
        }
        // Unlike in `triangles`, the vertices aren't in the list yet, so the batch begins at its
        // current end.
        DrawList::Batch& to = batchFor(from.texture, list.vertices.size());
        const int shift = int(list.vertices.size() - to.firstVertex);
        for (size_t v = from.firstVertex; v < drawn.verticesEnd(i); ++v) {
            SDL_Vertex vertex = drawn.vertices[v];
            const Point place = way.apply({vertex.position.x, vertex.position.y});
            vertex.position = {float(place.x), float(place.y)};
            vertex.color = {dim(vertex.color.r), dim(vertex.color.g), dim(vertex.color.b), dim(vertex.color.a)};
            list.vertices.push_back(vertex);
        }
        for (size_t n = 0; n < from.indexCount; ++n) list.indices.push_back(drawn.indices[from.firstIndex + n] + shift);
        to.indexCount += from.indexCount;
        state.clip = outer;
    }
}

}  // namespace platform
