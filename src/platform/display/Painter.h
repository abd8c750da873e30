#pragma once

#include <SDL.h>

#include <optional>
#include <span>
#include <vector>

#include "platform/display/Geometry.h"
#include "platform/display/TextureSource.h"

namespace platform {

/// Triangles in the order in which they are drawn: a frame, or what a flattened container holds.
class DrawList {
public:
    void clear();
    bool isEmpty() const { return batches.empty(); }
    void submitTo(SDL_Renderer* renderer) const;

private:
    friend class Painter;

    /// Neighbours that share a texture and a clipping rectangle go to the card in one call.
    struct Batch {
        std::shared_ptr<TextureSource> texture;
        std::optional<Rectangle> clip;
        size_t firstVertex, firstIndex, indexCount;
    };

    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::vector<Batch> batches;
};

/// Collects what display objects draw, under the place, turn and alpha of all that they stand in.
class Painter {
    struct State {
        Matrix matrix;
        double alpha;
        std::optional<Rectangle> clip;
    };

public:
    /// A corner in the object's own points; `texture` runs from 0 to 1 across the texture.
    struct Vertex {
        Point position;
        Point texture;
        Color color = WHITE;
        double alpha = 1;
    };

    Painter(DrawList& list, const Matrix& matrix) : list(list), state{matrix, 1, std::nullopt} {}

    /// Corners in the order top left, top right, bottom left, bottom right. Without a texture it is filled.
    void quad(const std::array<Vertex, 4>& corners, const Texture* texture = nullptr);
    void triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture = nullptr);
    /// A whole list again, made under the identity matrix.
    void drawList(const DrawList& drawn);

    const Matrix& matrix() const { return state.matrix; }

    /// Everything drawn within the life of this object stands under the given matrix and alpha, and is
    /// clipped when a rectangle is given.
    class Inside {
    public:
        Inside(Painter& painter, const Matrix& matrix, double alpha) : painter(painter), outer(painter.state) {
            painter.state.matrix = matrix.then(outer.matrix);
            painter.state.alpha *= alpha;
        }
        Inside(Painter& painter, const Rectangle& clip);
        ~Inside() { painter.state = outer; }
        Inside(const Inside&) = delete;
        Inside& operator=(const Inside&) = delete;

    private:
        Painter& painter;
        const State outer;
    };

private:
    DrawList::Batch& batchFor(const std::shared_ptr<TextureSource>& texture);
    SDL_Vertex place(const Vertex& vertex, const Point& texture) const;

    DrawList& list;
    State state;
};

}  // namespace platform
