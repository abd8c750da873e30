#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "platform/event/Report.h"

namespace pokerclassic {

/// A prepared drawing, as an edition brings it along. Widgets know its parts by their names, and show its frames by
/// their numbers, from 1, or by their labels:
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
    /// What is seen only in that frame. A frame without a label goes on with the one before.
    std::shared_ptr<Sprite> addFrame(std::string label = "");

    /// Null when the drawing has no such part.
    template <class Part>
    std::shared_ptr<Part> partIfAny(const std::string& name) const {
        const auto found = parts.find(name);
        return found == parts.end() ? nullptr : std::dynamic_pointer_cast<Part>(found->second);
    }
    /// In place of one that the drawing lacks there is one that shows nothing, so that the rest can be used.
    template <class Part>
    std::shared_ptr<Part> part(const std::string& name) {
        if (const auto found = partIfAny<Part>(name)) return found;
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
    /// Beyond either end, that end.
    void gotoAndStop(int frame);
    /// A label that the drawing lacks changes nothing.
    void gotoAndStop(std::string_view label);
    /// And on to the last frame before the next label.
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

/// Makes a new copy of a drawing.
using ClipFactory = std::function<std::shared_ptr<AssetClip>()>;

/// Keeps the size. Without a name the text keeps its own face.
void setFace(TextField& text, const std::string& face);

}  // namespace pokerclassic
