#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "platform/display/DisplayObject.h"

namespace platform {

class DrawList;

/// A container: it holds its children, and shows them from the first to the last.
class Sprite : public DisplayObject {
public:
    Sprite();
    ~Sprite() override;
    void dispose() override;

    /// Makes a child, puts it on this container and hands it back.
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
    /// −1 when it is no child.
    int childIndex(const DisplayObject* child) const;
    void setChildIndex(DisplayObject* child, size_t index);
    void swapChildren(DisplayObject* one, DisplayObject* other);
    /// Whether the object is this one, or stands somewhere below it.
    bool contains(const DisplayObject* object) const;

    /// Shows only what lies inside, in its own points. On a turned container it is the box around that.
    void setClipRect(std::optional<Rectangle> rectangle);
    const std::optional<Rectangle>& clipRect() const { return clip; }
    /// Keeps all that it shows as one batch until `unflatten`: later changes of children don't show.
    void flatten();
    void unflatten();

    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;
    Rectangle bounds(const DisplayObject* space) const override;

protected:
    void draw(Painter& painter) override;

private:
    friend class DisplayObject;
    friend class Display;

    using Children = std::vector<std::shared_ptr<DisplayObject>>;

    Children::iterator find(const DisplayObject* child);
    void enterStageWithChildren();
    void leaveStageWithChildren();
    void drawChildren(Painter& painter);

    Children children;
    std::optional<Rectangle> clip;
    std::unique_ptr<DrawList> flattened;
    Matrix flattenedUnder;
    bool isFlat = false;
};

}  // namespace platform
