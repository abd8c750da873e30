#include "platform/display/Painter.h"

namespace platform {

namespace {

/// The box around a rectangle that may stand turned.
Rectangle boxAround(const Rectangle& rectangle, const Matrix& matrix) {
    const std::array corners{matrix.apply({rectangle.x, rectangle.y}), matrix.apply({rectangle.right(), rectangle.y}),
                             matrix.apply({rectangle.x, rectangle.bottom()}),
                             matrix.apply({rectangle.right(), rectangle.bottom()})};
    const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
    return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

SDL_Color premultiplied(Color color, double alpha) {
    const auto channel = [&](int shift) { return Uint8((color >> shift & 0xFF) * alpha + 0.5); };
    return {channel(16), channel(8), channel(0), Uint8(255 * alpha + 0.5)};
}

}  // namespace

void DrawList::clear() {
    vertices.clear();
    indices.clear();
    batches.clear();
}

void DrawList::submitTo(SDL_Renderer* renderer) const {
    std::optional<Rectangle> clip;
    const auto clipTo = [&](const std::optional<Rectangle>& wanted) {
        if (wanted == clip) return;
        clip = wanted;
        if (!wanted) {
            SDL_RenderSetClipRect(renderer, nullptr);
            return;
        }
        const int left = int(std::lround(wanted->left())), top = int(std::lround(wanted->top()));
        const SDL_Rect area{left, top, int(std::lround(wanted->right())) - left,
                            int(std::lround(wanted->bottom())) - top};
        SDL_RenderSetClipRect(renderer, &area);
    };

    // Textures carry theirs; this is for what has none.
    SDL_SetRenderDrawBlendMode(renderer, premultipliedBlend());
    for (const Batch& batch : batches) {
        SDL_Texture* texture = batch.texture ? batch.texture->on(renderer) : nullptr;
        if (batch.texture && !texture) continue;
        clipTo(batch.clip);
        const SDL_Vertex* first = vertices.data() + batch.firstVertex;
        const size_t next = &batch == &batches.back() ? vertices.size() : (&batch)[1].firstVertex;
        SDL_RenderGeometry(renderer, texture, first, int(next - batch.firstVertex), indices.data() + batch.firstIndex,
                           int(batch.indexCount));
    }
    clipTo(std::nullopt);
}

Painter::Inside::Inside(Painter& painter, const Rectangle& clip) : painter(painter), outer(painter.state) {
    const Rectangle box = boxAround(clip, outer.matrix);
    painter.state.clip = outer.clip ? outer.clip->intersected(box) : box;
}

DrawList::Batch& Painter::batchFor(const std::shared_ptr<TextureSource>& texture) {
    if (list.batches.empty() || list.batches.back().texture != texture || list.batches.back().clip != state.clip)
        list.batches.push_back({texture, state.clip, list.vertices.size(), list.indices.size(), 0});
    return list.batches.back();
}

SDL_Vertex Painter::place(const Vertex& vertex, const Point& texture) const {
    const Point position = state.matrix.apply(vertex.position);
    return {{float(position.x), float(position.y)},
            premultiplied(vertex.color, vertex.alpha * state.alpha),
            {float(texture.x), float(texture.y)}};
}

void Painter::quad(const std::array<Vertex, 4>& corners, const Texture* texture) {
    static constexpr std::array TWO_TRIANGLES{0, 1, 2, 1, 3, 2};
    triangles(corners, TWO_TRIANGLES, texture);
}

void Painter::triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) {
    if (state.alpha <= 0 || (state.clip && state.clip->isEmpty())) return;
    static const std::shared_ptr<TextureSource> NONE;
    DrawList::Batch& batch = batchFor(texture ? texture->source : NONE);

    const int first = int(list.vertices.size() - batch.firstVertex);
    for (const Vertex& vertex : vertices) {
        Point from;
        if (texture) {
            const auto& [topLeft, topRight, bottomLeft, bottomRight] = texture->corners;
            from = topLeft + (topRight - topLeft) * vertex.texture.x + (bottomLeft - topLeft) * vertex.texture.y;
        }
        list.vertices.push_back(place(vertex, from));
    }
    for (const int index : indices) list.indices.push_back(first + index);
    batch.indexCount += indices.size();
}

void Painter::drawList(const DrawList& drawn) {
    if (state.alpha <= 0) return;
    const auto dim = [&](Uint8 channel) { return Uint8(channel * state.alpha + 0.5); };
    const State outer = state;
    for (size_t i = 0; i < drawn.batches.size(); ++i) {
        const DrawList::Batch& from = drawn.batches[i];
        const size_t next = i + 1 < drawn.batches.size() ? drawn.batches[i + 1].firstVertex : drawn.vertices.size();
        if (from.clip) {
            const Rectangle box = boxAround(*from.clip, outer.matrix);
            state.clip = outer.clip ? outer.clip->intersected(box) : box;
        }
        DrawList::Batch& to = batchFor(from.texture);
        const int shift = int(list.vertices.size() - to.firstVertex);
        for (size_t v = from.firstVertex; v < next; ++v) {
            SDL_Vertex vertex = drawn.vertices[v];
            const Point position = state.matrix.apply({vertex.position.x, vertex.position.y});
            vertex.position = {float(position.x), float(position.y)};
            vertex.color = {dim(vertex.color.r), dim(vertex.color.g), dim(vertex.color.b), dim(vertex.color.a)};
            list.vertices.push_back(vertex);
        }
        for (size_t n = 0; n < from.indexCount; ++n) list.indices.push_back(drawn.indices[from.firstIndex + n] + shift);
        to.indexCount += from.indexCount;
        state.clip = outer.clip;
    }
}

}  // namespace platform
