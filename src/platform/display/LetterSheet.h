#pragma once

#include "platform/display/Texture.h"

struct FT_FaceRec_;

namespace platform {

/// Stores the letters of all fonts and sizes in one shared texture, so that many texts are drawn in one call. A full
/// sheet is kept only as long as texts use it.
class LetterSheet {
public:
    struct Letter {
        TexturePtr texture;
        /// Relative to the pen position on the baseline, in pixels.
        Rectangle area;
    };

    /// Draws the letters of one font when they are first needed.
    class Drawer {
    public:
        ~Drawer();
        /// The string must stay valid and unchanged.
        void open(const std::string& file);
        /// `phase` is the subpixel offset to the right, in quarters of a pixel.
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
