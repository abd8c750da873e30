#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "platform/event/Report.h"

namespace pokerclassic {

/// A drawing that an edition of the app provides. Widgets access its parts by name, and its frames by number (from 1)
/// or by label:
///
///     const auto button = make<AssetClip>();
///     button->addFrame("normal")->add<Quad>(80, 30, 0x2B6F77);
///     button->addFrame("over")->add<Quad>(80, 30, 0x3C8F99);
///     button->addPart<TextField>("label_txt", 80, 30, "SEND");
class AssetClip : public Sprite {
public:
    template <class Part, class... Args>
    std::shared_ptr<Part> addPart(const std::string& name, Args&&... args) {
        const auto part = add<Part>(std::forward<Args>(args)...);
        part->setName(name);
        parts[name] = part;
        return part;
    }
    /// Returns a container that is visible only in the new frame. A frame without a label continues the animation of
    /// the previous label.
    std::shared_ptr<Sprite> addFrame(std::string label = "");

    /// Null if the drawing has no such part.
    template <class Part>
    std::shared_ptr<Part> findPart(const std::string& name) const {
        const auto found = parts.find(name);
        return found == parts.end() ? nullptr : std::dynamic_pointer_cast<Part>(found->second);
    }
    /// If the part is missing, logs an error and adds an empty part, so that the widget can still be used.
    template <class Part>
    std::shared_ptr<Part> part(const std::string& name) {
        if (const auto found = findPart<Part>(name)) return found;
        report("a drawing has no " + name);
        if constexpr (std::is_abstract_v<Part>)
            return addPart<Sprite>(name);
        else if constexpr (std::is_same_v<Part, TextField>)
            return addPart<TextField>(name, 0, 0, "");
        else
            return addPart<Part>(name);
    }

    int currentFrame() const { return current; }
    int totalFrames() const { return int(frames.size()); }
    /// The number is clamped to the existing frames.
    void gotoAndStop(int frame);
    /// Does nothing if the label doesn't exist.
    void gotoAndStop(std::string_view label);
    /// Plays from the label to the last frame before the next label.
    void gotoAndPlay(std::string_view label);

private:
    struct Frame {
        std::string label;
        std::shared_ptr<Sprite> look;
    };

    int frameOf(std::string_view label) const;
    void show(int frame);
    void showNext();

    std::map<std::string, std::shared_ptr<DisplayObject>> parts;
    std::vector<Frame> frames;
    int current = 0;
};

/// Creates a new copy of a drawing.
using ClipFactory = std::function<std::shared_ptr<AssetClip>()>;

/// Changes the font face, but not the size. Does nothing if `face` is empty.
void setFontFace(TextField& text, const std::string& face);

}  // namespace pokerclassic
