#pragma once

#include <SDL.h>

#include <functional>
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
    size_t batchCount() const { return batches.size(); }
    void submitTo(SDL_Renderer* renderer) const;

    /// The same triangles bent by a function: each is cut into small ones, and their corners are moved.
    DrawList bent(const std::function<Point(const Point&)>& move) const;

private:
    friend class Painter;

    /// Neighbours that share a texture and a clipping rectangle go to the card in one call.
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
    /// The same for a shape that stands alone: edges that run across the screen's pixels fade out over one.
    void softQuad(const std::array<Vertex, 4>& corners, const Texture* texture = nullptr);
    /// With the whole texture in it when there is one.
    void rectangle(const Rectangle& place, Color color, double alpha = 1, const Texture* texture = nullptr);
    void triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture = nullptr);
    /// A whole list again, as if the matrix under which it was made were the one here.
    void drawList(const DrawList& drawn, const Matrix& madeUnder = {});

    const Matrix& matrix() const { return state.matrix; }
    /// How many pixels a point is long here.
    double pixelsPerPoint() const;

    /// Everything drawn within the life of this object stands under the given matrix and alpha, and is
    /// clipped when a rectangle is given. A turned rectangle clips to the box around it.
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
    DrawList::Batch& batchFor(const std::shared_ptr<TextureSource>& texture, size_t firstVertex);
    bool isOutOfSight(size_t firstVertex) const;

    DrawList& list;
    State state;
};

}  // namespace platform
