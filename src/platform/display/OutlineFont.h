#pragma once

#include "platform/display/Font.h"
#include "platform/display/Texture.h"

namespace platform {

/// A font whose letters are outlines, drawn for the required size and screen resolution.
class OutlineFont : public Font {
public:
    static Result<std::shared_ptr<OutlineFont>> open(const std::filesystem::path& file);
    /// Sets the folder of fonts for letters that other fonts don't have, such as names in other scripts. They are
    /// loaded when the first such letter is needed.
    static void setFolderForOtherScripts(std::filesystem::path folder);

    double lineHeight(double size) const override;
    double baseline(double size) const override;
    double width(std::string_view text, double size, bool bold) const override;

    /// Calls `onLetter` for each visible letter, with its area in points from the top left of the line. The letters are
    /// textures from the shared `LetterSheet`, drawn for this number of pixels per point.
    using LetterCallback = std::function<void(const TexturePtr& letter, const Rectangle& area)>;
    void layOut(std::string_view text, double size, bool bold, double pixelsPerPoint,
                const LetterCallback& onLetter) const;

    /// Draws a line of text into a picture. `left` and `top` are the top left corner of the line, in pixels.
    void draw(Picture& onto, int left, int top, std::string_view text, double size, bool bold, Color color,
              double pixelsPerPoint) const;

private:
    struct Faces;
    /// A part of a text and the font that has its letters.
    struct Run {
        const OutlineFont* font;
        std::string_view text;
    };
    std::vector<Run> split(std::string_view text) const;
    static const std::vector<std::shared_ptr<OutlineFont>>& otherScripts();

    std::shared_ptr<Faces> faces;
};

}  // namespace platform
