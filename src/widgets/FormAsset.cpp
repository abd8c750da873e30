/*
 * Adds warning marks, stars and tooltips to form fields, and implements the check box. The marks
 * are placed in a container that the caller passes, not in the field, so the field has to remove
 * them when it is disposed. Their positions are computed from the field's position at the time of
 * the call, so they don't follow a field that moves later. `ToolTip` does the shared work for
 * widgets and texts: it creates its mark on the first request and the tooltip itself when it is
 * first opened.
 */
#include "widgets/FormAsset.h"

#include "platform/display/RoundedRectangle.h"

namespace widgets {

namespace {

constexpr Color TIP_INK = 0x4F4B47;
constexpr Color TIP_YELLOW = 0xFFF18F;
constexpr double TIP_WIDTH = 200, TIP_HEIGHT = 100, TIP_CORNER = 8;
constexpr double FADE_SECONDS = 0.3;
constexpr Point PICTURE_SLIDE{-15, 15};

double truncated(double value) { return std::trunc(value); }

}  // namespace

// ---------------------------------------------------------------- tooltip

void ToolTip::showMark(Sprite& place, const Point& at, const Look& wanted, Owner* owner, std::function<void()> onTap) {
    look = wanted;
    // Once a look has named a picture, the tooltip stays a picture tooltip, even if a later look
    // names none.
    isPicture |= supportsPictures && !look.pictureName.empty();
    container = &place;
    // A repeated call updates the look, tint and position. The texture of the mark, its parent and
    // its listeners remain those of the first call.
    if (!questionMark) {
        questionMark = container->add<TextureButton>(look.markTexture);
        if (!look.text.empty()) {
            questionMark->on(BaseAsset::CLICKED, owner, [this, onTap] {
                toggle();
                onTap();
            });
            questionMark->on(BaseAsset::MOUSE_OUT, owner, [this] { fadeOut(); });
        }
    }
    questionMark->setColor(look.tint);
    questionMark->moveTo(at.x, at.y);
    questionMark->setVisible(true);
}

void ToolTip::hideMark() {
    if (questionMark) questionMark->setVisible(false);
}

void ToolTip::createTip() {
    tip = container->add<Sprite>();
    tip->setTouchable(false);
    // Starts transparent, which `toggle` takes as closed.
    tip->setAlpha(0);
    background = tip->add<RoundedRectangle>(TIP_WIDTH, TIP_HEIGHT, TIP_CORNER, isPicture ? WHITE : TIP_YELLOW);
    header = tip->add<TextField>(50, 30, "TIP", SSFonts("Arial16", 16, TIP_INK));
    header->setBold(true);
    header->setAlign(HorizontalAlign::LEFT);
    header->moveTo(10, 3);
    header->setVisible(!isPicture);
    body = tip->add<TextField>(isPicture ? 400 : TIP_WIDTH - 10, TIP_HEIGHT - 5, "", SSFonts("Arial12", 12, TIP_INK));
    body->setAlign(HorizontalAlign::LEFT);
    // The width stays fixed and the height follows the text; `place` reads it to size the
    // background.
    body->setAutoSize(AutoSize::VERTICAL);
    body->moveTo(10, truncated(header->y() + header->height()) - (isPicture ? 20 : 0));
}

void ToolTip::show() {
    if (!container || !questionMark) return;
    if (!tip) createTip();
    // The text must be set before `place`, which measures it.
    body->setText(look.text);
    place();
}

void ToolTip::place() {
    const double markX = questionMark->x(), markY = questionMark->y();
    if (isPicture) {
        if (!picture) {
            picture =
                tip->add<Image>(GlobalAssets::assets() ? GlobalAssets::assets()->texture("deposit_check_bg") : nullptr);
            picture->moveTo(10, 10);
        }
        // The picture sits at 10, 10, so adding 20 leaves a margin of 10 on each side.
        background->setSize(truncated(picture->width()) + 20, truncated(picture->height()) + 20);
        restPosition = {truncated(markX - picture->width() - 10) + look.tipOffset.x,
                        truncated(markY - picture->height() - 20) + look.tipOffset.y};
    } else {
        background->setSize(body->width() + 20, header->height() + body->height() + 10);
        // The tooltip goes above the mark. With a mark at 200 and a background 80 high, this is
        // 110. With a mark at 60 it would be -30, so the tooltip is put at 5 instead, without the
        // offset.
        const double above = markY - background->height() - 10;
        // Where pictures are supported, the offset applies only to them, not to texts.
        const Point offset = supportsPictures ? Point{} : look.tipOffset;
        restPosition = {truncated(markX + 10) + offset.x, above < 0 ? 5 : truncated(above + offset.y)};
    }
    tip->moveTo(restPosition.x, restPosition.y);
}

void ToolTip::toggle() {
    // A tooltip that is still fading out counts as shown, so a tap at that moment doesn't reopen
    // it.
    const bool wasShown = tip && tip->alpha() > 0;
    show();
    if (picture) picture->setVisible(true);
    if (wasShown) {
        tween(*tip, FADE_SECONDS).alpha(0);
        return;
    }
    const Point offset = isPicture ? PICTURE_SLIDE : slide;
    // `show` has put the tooltip at its rest position, so each opening starts from there. The
    // vertical offset is subtracted: a slide of 10, 10 moves it right and up, and the one for
    // pictures moves it 15 left and up.
    tween(*tip, FADE_SECONDS).moveTo(restPosition.x + offset.x, restPosition.y - offset.y).alpha(1);
}

void ToolTip::fadeOut() {
    if (!tip) return;
    // The picture vanishes at once while the rest fades; `toggle` makes it visible again.
    if (picture) picture->setVisible(false);
    tween(*tip, FADE_SECONDS).alpha(0);
}

void ToolTip::dispose() {
    if (questionMark) questionMark->removeFromParent(true);
    if (tip) tip->removeFromParent(true);
    // Without a container, a later `show` does nothing.
    container = nullptr;
}

// ---------------------------------------------------------------- the base of form widgets

void FormAsset::dispose() {
    if (exclamationMark) exclamationMark->removeFromParent(true);
    toolTip.dispose();
    BaseAsset::dispose();
}

void FormAsset::showRequiredStar(Sprite& container, double offsetX, double offsetY) {
    if (!exclamationMark) {
        exclamationMark = container.add<TextureButton>("error_warning");
        // The event starts at the field, so it bubbles through the field's parents and not through
        // those of the mark.
        exclamationMark->on(CLICKED, this, [this] { dispatchBubbling(REQ_INFO_CLICK); });
    }
    exclamationMark->moveTo(x() + offsetX + 12, y() + offsetY + 8);
    exclamationMark->setVisible(true);
}

void FormAsset::hideRequiredStar() {
    if (exclamationMark) exclamationMark->setVisible(false);
}

void FormAsset::showQuestionMark(Sprite& container, double offsetX, double offsetY, const ToolTip::Look& look) {
    // This event doesn't bubble, so listeners must be added to the field itself.
    toolTip.showMark(container, {x() + offsetX, y() + offsetY}, look, this, [this] { dispatch(QUESTIONMARK_CLICK); });
}

// ---------------------------------------------------------------- check box

CheckBox::CheckBox(TexturesRef boxes, const SSFonts& font, const std::optional<Init>& init,
                   std::function<void()> callback)
    : checkBox(add<MovieClip>(std::move(boxes.textures))), callback(std::move(callback)) {
    // With the pivot at the middle of the left edge, the box is centred on the line on which
    // `setText` centres the label.
    checkBox->setPivot(0, truncated(checkBox->height() / 2));

    label = add<TextField>(10, font.size, "", font);
    label->setAlign(HorizontalAlign::LEFT);
    label->setAutoSize(AutoSize::BOTH);
    label->setX(truncated(checkBox->width()) + 3);
    setText(init ? init->text : "");
    if (init) moveTo(truncated(init->xPos), truncated(init->yPos));
}

void CheckBox::setChecked(bool value) {
    checked = value;
    // The textures must be in the order empty, ticked.
    checkBox->setCurrentFrame(checked ? 1 : 0);
}

void CheckBox::setText(std::string text) {
    label->setText(std::move(text));
    // The height depends on the text, so the label is centred again each time. A height of 15
    // gives -7.
    label->setY(truncated(-label->height() / 2));
}

void CheckBox::onClick() {
    // The state changes first, so the callback and the listeners read the new value. Calling
    // `setChecked` directly doesn't run the callback.
    setChecked(!checked);
    if (callback) callback();
    FormAsset::onClick();
}

// ---------------------------------------------------------------- the text

void FormText::dispose() {
    // The star is in the caller's container and wouldn't disappear with the text.
    if (requiredStar) requiredStar->removeFromParent(true);
    toolTip.dispose();
    TextField::dispose();
}

void FormText::showRequiredStar(Sprite& container, double offsetX, double offsetY) {
    // A plain image without listeners, unlike the warning mark of `FormAsset`. It is created once
    // and then only moved and shown again.
    if (!requiredStar) requiredStar = container.add<Image>(GlobalAssets::getTexture("required_star"));
    requiredStar->moveTo(x() + offsetX, y() + offsetY);
    requiredStar->setVisible(true);
}

void FormText::hideRequiredStar() {
    if (requiredStar) requiredStar->setVisible(false);
}

void FormText::showQuestionMark(Sprite& container, double offsetX, double offsetY, const ToolTip::Look& look) {
    toolTip.showMark(container, {x() + offsetX, y() + offsetY}, look, this, [this] { dispatch(QUESTIONMARK_CLICK); });
}

}  // namespace widgets
