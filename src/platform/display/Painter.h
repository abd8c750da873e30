#pragma once

#include <SDL.h>

#include "platform/display/Geometry.h"
#include "platform/display/TextureSource.h"

namespace platform {

/// Triangles in drawing order, for a frame or a flattened container.
class DrawList {
public:
    void clear();
    size_t batchCount() const { return batches.size(); }
    void submitTo(SDL_Renderer* renderer) const;

    /// Returns a copy distorted by `move`. Each triangle is divided into smaller ones, whose corners are moved.
    DrawList distorted(const std::function<Point(const Point&)>& move) const;

private:
    friend class Painter;

    /// Consecutive triangles with the same texture and clipping rectangle, drawn in one call.
    struct Batch {
        std::shared_ptr<TextureSource> texture;
        std::optional<Rectangle> clip;
        size_t firstVertex, firstIndex, indexCount;
    };

    size_t verticesEnd(size_t batch) const {
        return batch + 1 < batches.size() ? batches[batch + 1].firstVertex : vertices.size();
    }

    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::vector<Batch> batches;
};

/// Collects the triangles of display objects, transformed by the matrix and alpha of their parents.
class Painter {
    struct State {
        Matrix matrix;
        double alpha;
        std::optional<Rectangle> clip;
    };

public:
    /// A corner in local coordinates. `texture` is relative to the size of the texture, from 0 to 1.
    struct Vertex {
        Point position;
        Point texture;
        Color color = WHITE;
        double alpha = 1;
    };

    Painter(DrawList& list, const Matrix& matrix) : list(list), state{matrix, 1, std::nullopt} {}

    /// Corners: top left, top right, bottom left, bottom right. Without a texture, the quad is filled with its colour.
    void quad(const std::array<Vertex, 4>& corners, const Texture* texture = nullptr);
    /// Like `quad`, with smooth edges if it is rotated. Not for adjacent shapes: a seam would be visible.
    void softQuad(const std::array<Vertex, 4>& corners, const Texture* texture = nullptr);
    /// Shows the whole texture if there is one.
    void rectangle(const Rectangle& place, Color color, double alpha = 1, const Texture* texture = nullptr);
    void triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture = nullptr);
    /// Draws an existing list again, converted from the matrix `recordedMatrix` to the current one.
    void drawList(const DrawList& drawn, const Matrix& recordedMatrix = {});

    const Matrix& matrix() const { return state.matrix; }
    /// The number of pixels per point at the current scale.
    double pixelsPerPoint() const;

    /// Applies a matrix and alpha, or a clipping rectangle, to everything that is drawn while this object exists. The
    /// bounding box of a rotated clipping rectangle is used.
    class Scope {
    public:
        Scope(Painter& painter, const Matrix& matrix, double alpha) : painter(painter), outer(painter.state) {
            painter.state.matrix = matrix.then(outer.matrix);
            painter.state.alpha *= alpha;
        }
        Scope(Painter& painter, const Rectangle& clip);
        ~Scope() { painter.state = outer; }
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        Painter& painter;
        const State outer;
    };

private:
    DrawList::Batch& batchFor(const std::shared_ptr<TextureSource>& texture, size_t firstVertex);
    bool isOutsideClip(size_t firstVertex) const;

    DrawList& list;
    State state;
};

}  // namespace platform
