/*
 * Draws the common frame of the dialogs in which the host speaks, placed according to `setting`.
 * After build has requested the pictures, onLoadComplete draws the backdrop and calls the virtual
 * buildDialog. Subclasses extend that method by calling this version and adding their own text and
 * pictures. Later children lie on top of earlier ones, so the order of these calls decides what
 * covers what.
 */
#include "account/HostDialog.h"

#include "core/GlobalConfig.h"
#include "platform/display/NineSliceImage.h"
#include "platform/display/RoundedRectangle.h"
#include "shell/DialogParts.h"

namespace account {

namespace {

constexpr double CLOSE_INSET = 40;
/// The space in the bubble for its upper edge, and for the button at the lower end.
constexpr double EDGE_MARGIN = 12, BUTTON_MARGIN = 100;
/// The part of the bubble's picture that is stretched.
constexpr Rectangle BUBBLE_MIDDLE{50, 50, 60, 40};
/// The tip of the bubble, which points at the host's mouth and overlaps the bubble's edge.
constexpr double LIP_OVERLAP = 12, LIP_HEIGHT = 205, LIP_DROP = 30;

}  // namespace

void HostDialog::build() {
    std::vector<std::string> files = setting.things;
    files.insert(files.end(), {setting.room, setting.host, "speechbubble.png", "bubble_lip.png"});
    Locations pictures;
    for (const std::string& file : files)
        if (!file.empty()) pictures.emplace_back(file, packagePicture("ftu/" + file));
    loadDialogAssets(pictures);
}

void HostDialog::onLoadComplete() {
    addQuadBG();
    addPicture(assetManager->findTexture(setting.room), 0, 0)
        ->setSize(GlobalConfig::stageWidth, GlobalConfig::stageHeight);
    buildDialog();
}

void HostDialog::buildDialog() {
    addPicture(assetManager->texture(setting.host), setting.hostPosition.x, setting.hostPosition.y);

    const Rectangle& bubble = setting.bubble;
    const TexturePtr paper = assetManager->texture("speechbubble.png");
    // If the bubble's picture is missing, a plain rounded rectangle takes its place, so that the
    // text still has a background.
    const std::shared_ptr<DisplayObject> frame =
        paper ? std::shared_ptr<DisplayObject>(make<NineSliceImage>(paper, BUBBLE_MIDDLE))
              : make<RoundedRectangle>(bubble.width, bubble.height, 34);
    addChild(frame);
    frame->setSize(bubble.width, bubble.height);
    frame->moveTo(bubble.x, bubble.y);
    frame->setTouchable(false);
    // The tip never sits higher than 205: a bubble at y = 90 gives 205, one at y = 250 gives 280.
    const auto lip = addPicture(assetManager->texture("bubble_lip.png"), 0, std::max(LIP_HEIGHT, bubble.y + LIP_DROP));
    // Needs the picture's width, so x is set afterwards. The right edge of the tip ends 12 inside
    // the bubble.
    lip->setX(bubble.x + LIP_OVERLAP - lip->width());

    const auto okay = add<TextureButton>("okay_button");
    okay->moveTo(bubble.center().x, bubble.bottom() - 60);
    // close is virtual, so a subclass decides here what follows.
    okay->on(BaseAsset::CLICKED, this, [this] { close(); });
    addCloseButton()->moveTo(GlobalConfig::stageWidth - CLOSE_INSET, CLOSE_INSET);
}

std::shared_ptr<Image> HostDialog::addPicture(const TextureRef& picture, double x, double y, double scale) {
    const auto image = add<Image>(picture.texture);
    image->setScale(scale);
    image->moveTo(x, y);
    image->setTouchable(false);
    return image;
}

std::shared_ptr<TextField> HostDialog::addText(const std::string& text, double x, double y, double width) {
    // The qualifier is needed, because this method hides the function of the same name.
    return shell::addText(*this, {x, y, width}, text, plainFont(setting.textSize, BLACK));
}

std::shared_ptr<TextField> HostDialog::addSpeech(const std::string& text, double inset) {
    const Rectangle& bubble = setting.bubble;
    const auto field = addText(text, bubble.x + inset, bubble.y, bubble.width - 2 * inset);
    // The height is known only once the text exists, so the field is moved afterwards. In a bubble
    // 520 high, a text of 300 gets the offset (520 + 12 - 100 - 300) / 2 = 66. Truncating keeps
    // the offset whole.
    field->setY(bubble.y + std::trunc((bubble.height + EDGE_MARGIN - BUTTON_MARGIN - field->height()) / 2));
    return field;
}

}  // namespace account
