/*
 * Lays out the rules window from the layout and textures in `config`: a half-transparent black
 * sheet, a centred background picture, a close button, a header that stays in place and a page of
 * text that scrolls beneath it. Closing only hides the dialog, so its children remain for the next
 * time.
 */
#include "videopoker/VideoPokerRulesDialog.h"

#include "widgets/TextureButton.h"

namespace videopoker {

void VideoPokerRulesDialog::build() {
    constexpr double WIDTH = 1136, HEIGHT = 640, TEXT_HEIGHT = 410;
    const VideoPokerLayout& layout = config.layout;
    add<Quad>(WIDTH, HEIGHT, BLACK)->setAlpha(0.5);

    const auto background = add<Image>(config.textureManager.videoPokerDialogBG);
    // Rounding down keeps the picture on whole coordinates: a width of 701 would give 217.5, so
    // `left` becomes 217.
    const double width = background->width(), left = std::floor((WIDTH - width) / 2),
                 top = std::floor((HEIGHT - background->height()) / 2);
    background->moveTo(left, top);
    background->setTouchable(false);

    const auto btnClose = add<TextureButton>(config.textureManager.videoPokerCloseXButton);
    btnClose->moveTo(left + width - btnClose->width() / 2, top + btnClose->height() / 2);
    btnClose->on(BaseAsset::CLICKED, this, [this] { setVisible(false); });

    const auto addText = [](Sprite& parent, double textWidth, const char* text, Color color) {
        const auto field = parent.add<TextField>(textWidth, 30, text, SSFonts(SSFonts::ARIALBOLD18, 18, color));
        field->setAutoSize(AutoSize::VERTICAL);
        field->setAlign(VerticalAlign::TOP);
        field->setTouchable(false);
        return field;
    };
    const auto header = addText(*this, width - 30, layout.DIALOG_HEADER_TEXT, layout.DIALOG_HEADER_COLOR);
    header->setAlign(HorizontalAlign::LEFT);
    header->moveTo(left + 20, top + 20);

    const auto page = add<controls::ScrollContainer>();
    page->setSize(width - 50, TEXT_HEIGHT);
    page->moveTo(left + 20, top + 65);
    // The text is as wide as the container and grows only downwards, so long rules need vertical
    // scrolling alone.
    addText(page->page(), width - 50, layout.DIALOG_TEXT, layout.DIALOG_FONT_COLOR);
}

}  // namespace videopoker
