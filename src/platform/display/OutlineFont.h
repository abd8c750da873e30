#pragma once

#include <functional>

#include "platform/display/Font.h"
#include "platform/display/Texture.h"

namespace platform {

/// Letters as outlines, drawn for the size and the screen on which they show.
class OutlineFont : public Font {
public:
    static Result<std::shared_ptr<OutlineFont>> open(const std::filesystem::path& file);
    /// Here lie the faces for letters that others lack: people write their names in many scripts. They are opened when
    /// the first such letter comes.
    static void setFolderForOtherScripts(std::filesystem::path folder);

    double lineHeight(double size) const override;
    double baseline(double size) const override;
    double width(std::string_view text, double size, bool bold) const override;

    /// Tells where each letter that can be seen stands, in points from the line's corner. Letters of all fonts
    /// and sizes lie on one sheet, drawn once for a screen of so many pixels a point.
    using Place = std::function<void(const TexturePtr& letter, const Rectangle& area)>;
    void layOut(std::string_view text, double size, bool bold, double pixelsPerPoint, const Place& place) const;

    /// Draws a line of letters into a picture of so many pixels a point. `left` and `top` are the line's
    /// corner, in pixels.
    void draw(Picture& onto, int left, int top, std::string_view text, double size, bool bold, Color color,
              double pixelsPerPoint) const;

private:
    struct Faces;
    /// A part of a text, in the font that has its letters.
    struct Run {
        const OutlineFont* font;
        std::string_view text;
    };
    std::vector<Run> split(std::string_view text) const;
    static const std::vector<std::shared_ptr<OutlineFont>>& otherScripts();

    std::shared_ptr<Faces> faces;
};

}  // namespace platform
