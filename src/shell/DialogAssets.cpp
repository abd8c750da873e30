/*
 * Builds dialog backgrounds as sprites from textures that GlobalAssets holds. The standard version
 * lays out pieces in a Frame and then flattens them into one texture, while the phone version
 * stretches a single picture and returns the Frame's sprite directly, as one picture has no seams.
 * Both measure from the top left corner, on which callers rely when they set a pivot.
 */
#include "shell/DialogAssets.h"

#include "platform/display/Image.h"
#include "platform/display/RenderTexture.h"
#include "widgets/GlobalAssets.h"

namespace shell {

namespace {

/// Assembles a frame from several pictures. With a length of 0, a picture keeps its own size.
class Frame {
public:
    /// Combines all pictures into one texture. Otherwise, gaps between them would be visible on some screens.
    std::shared_ptr<Sprite> asSingleImage(double width, double height) const {
        RenderTexture picture(width, height);
        picture.draw(*sprite);
        const auto whole = make<Sprite>();
        whole->add<Image>(picture.texture());
        return whole;
    }

    void add(const char* texture, double x, double y, double width = 0, double height = 0) {
        const auto piece = sprite->add<Image>(GlobalAssets::getTexture(texture));
        // A size of 0 or less is ignored, so the piece keeps its own size in that direction
        // instead of collapsing.
        if (width > 0) piece->setWidth(width);
        if (height > 0) piece->setHeight(height);
        piece->moveTo(x, y);
        piece->setTouchable(false);
    }

    const std::shared_ptr<Sprite> sprite = make<Sprite>();
};

}  // namespace

std::shared_ptr<Sprite> DialogAssets::getGpuBG(double width, double height) {
    constexpr double CORNER = 17, UPPER = 52, LOWER = 32, MIDDLE = 100;
    const double half = height / 2;
    const auto widthOf = [](const char* name) {
        const TexturePtr texture = GlobalAssets::getTexture(name);
        // A missing texture counts as 0 wide, which places its piece at the right edge instead of
        // dereferencing null.
        return texture ? texture->width() : 0;
    };
    const auto heightOf = [](const char* name) {
        const TexturePtr texture = GlobalAssets::getTexture(name);
        return texture ? texture->height() : 0;
    };
    const auto rightAligned = [&](const char* name) { return width - widthOf(name); };
    const auto bottomAligned = [&](const char* name) { return height - heightOf(name); };

    Frame frame;
    frame.add("t_l_001", 0, 0);
    frame.add("t_r_001", rightAligned("t_r_001"), 0);
    frame.add("t_c_001", CORNER, 0, width - 2 * CORNER);
    frame.add("b_l_001", 0, bottomAligned("b_l_001"));
    frame.add("b_r_001", rightAligned("b_r_001"), bottomAligned("b_r_001"));
    frame.add("b_c_001", CORNER, bottomAligned("b_c_001"), width - 2 * CORNER);
    // The side edges meet at half the height. For a height of 400, the upper ones run from 52 to
    // 200, the lower ones from 200 to 368, and the middle pieces cover the joint from 150 to 250.
    // A height of 104 or less leaves nothing for the upper edges, which then keep their own
    // height.
    frame.add("t_l_002", 0, UPPER, 0, half - UPPER);
    frame.add("t_r_002", rightAligned("t_r_002"), UPPER, 0, half - UPPER);
    frame.add("b_l_002", 0, half, 0, half - LOWER);
    frame.add("b_r_002", rightAligned("b_r_002"), half, 0, half - LOWER);
    frame.add("m_l_001", 0, half - MIDDLE / 2, 0, MIDDLE);
    frame.add("m_r_001", rightAligned("m_r_001"), half - MIDDLE / 2, 0, MIDDLE);
    frame.add("bg", 15, 48, width - 30, height - 66);
    return frame.asSingleImage(width, height);
}

std::shared_ptr<Sprite> TovraVozudiDialogAssets::getGpuBG(double width, double height) {
    // The limits are inclusive: 400 still takes the first picture, 401 to 500 the second, and
    // anything higher the third.
    const char* picture = height <= 400   ? "redivavizaz_dialog_bg"
                          : height <= 500 ? "redivavizaz_dialog_bg_800x500"
                                          : "redivavizaz_dialog_bg_800x600";
    Frame frame;
    frame.add(picture, 0, 0, width, height);
    return frame.sprite;
}

}  // namespace shell
