#pragma once

#include "platform/display/Texture.h"

struct FT_FaceRec_;

namespace platform {

/// The letters that texts show, of all fonts and sizes, side by side on one texture: a text costs no texture of
/// its own, and many texts are drawn in one call. A full sheet is left to the texts that still use it.
class LetterSheet {
public:
    struct Letter {
        TexturePtr texture;
        /// From the pen's place on the base line, in pixels.
        Rectangle area;
    };

    /// Draws a font's letters as they come up.
    class Drawer {
    public:
        ~Drawer();
        /// The file must stay where it is.
        void open(const std::string& file);
        /// `phase` is the share of a pixel, in quarters, by which it stands further right.
        const Letter& letter(unsigned glyph, double size, double growth, int phase);

    private:
        Letter draw(unsigned glyph, double size, double growth, int phase) const;

        FT_FaceRec_* face = nullptr;
        std::unordered_map<uint64_t, Letter> letters;
        int sheet = 0;
    };

private:
    static TexturePtr add(const Picture& picture);

    inline static TexturePtr current;
    inline static int number = 0, x = 0, y = 0, rowHeight = 0;
};

}  // namespace platform
