#pragma once

#include "platform/display/DisplayObject.h"

namespace platform {

class DrawList;

/// A container of display objects. The first child is drawn first, so the last one is on top.
class Sprite : public DisplayObject {
public:
    Sprite();
    ~Sprite() override;
    void dispose() override;

    /// Creates a child, adds it to this container and returns it.
    template <class T, class... Args>
    std::shared_ptr<T> add(Args&&... args) {
        auto child = make<T>(std::forward<Args>(args)...);
        addChild(child);
        return child;
    }
    void addChild(std::shared_ptr<DisplayObject> child);
    void addChildAt(std::shared_ptr<DisplayObject> child, size_t index);
    void removeChild(DisplayObject* child, bool disposing = false);
    void removeChildren(bool disposing = false);

    size_t childCount() const { return children.size(); }
    DisplayObject* childAt(size_t index) const;
    DisplayObject* childByName(std::string_view name) const;
    /// Returns −1 if the object is not a child.
    int childIndex(const DisplayObject* child) const;
    void setChildIndex(DisplayObject* child, size_t index);
    void swapChildren(DisplayObject* one, DisplayObject* other);
    /// Whether the object is this one or a descendant.
    bool contains(const DisplayObject* object) const;

    /// Clips the children to a rectangle in local coordinates. In a rotated container, its bounding box is used.
    void setClipRect(std::optional<Rectangle> rectangle);
    const std::optional<Rectangle>& clipRect() const { return clip; }
    /// Caches everything it shows until `unflatten` is called. Later changes of children are not visible.
    void flatten();
    void unflatten();

    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;
    Rectangle bounds(const DisplayObject* space) const override;

protected:
    void draw(Painter& painter) override;

private:
    using Children = std::vector<std::shared_ptr<DisplayObject>>;

    Children::iterator find(const DisplayObject* child);
    void enterStageWithChildren();
    void leaveStageWithChildren();
    void drawChildren(Painter& painter);

    Children children;
    std::optional<Rectangle> clip;
    std::unique_ptr<DrawList> flattened;
    Matrix flattenedMatrix;
    bool isFlat = false;
};

}  // namespace platform
