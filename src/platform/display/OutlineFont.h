#pragma once

#include "platform/display/Font.h"
#include "platform/display/Texture.h"

namespace platform {

/// Letters as outlines, drawn for the size and the screen on which they show.
class OutlineFont : public Font {
public:
    static Result<std::shared_ptr<OutlineFont>> open(const std::filesystem::path& file);

    double lineHeight(double size) const override;
    double baseline(double size) const override;
    double width(std::string_view text, double size, bool bold) const override;

    /// Draws a line of letters into a picture of so many pixels a point. `left` and `top` are the line's
    /// corner, in pixels.
    void draw(Picture& onto, int left, int top, std::string_view text, double size, bool bold, Color color,
              double pixelsPerPoint) const;

private:
    struct Faces;
    std::shared_ptr<Faces> faces;
};

}  // namespace platform
