/*
 * Builds two dialogs that announce an award and let the player share it. In both, `init` queues
 * the pictures under short names, and `buildDialog` fetches them by these names and takes its
 * texts from the item's custom fields. The badge dialog loads its award picture along with the
 * others, while the puzzle dialog loads the piece separately and adds it when it arrives.
 */
#include "progress/AwardNotifications.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

// ---------------------------------------------------------------- badge

void BadgeEarnedNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("BadgeEarnedNotification.init(" + serialize(item) + ")");
    const std::string folder = "notifications/award/";
    // The names on the left are the keys that `buildDialog` uses, so both places must change
    // together. Only the badge comes from the server, because it differs with each award; the
    // other pictures are packaged.
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_achieve_notification.png")},
                      {"share_button", packagePicture(folder + "share_button.png")},
                      {"close_orange", packagePicture(folder + "close_orange.png")},
                      {"badge", serverPicture("achievements/" + textOf(at(item, "customField4")))}});
}

void BadgeEarnedNotification::buildDialog() {
    constexpr double WIDTH = 500;
    addCloseButton(assetManager->texture("close_orange"));
    const auto badge = add<Image>(assetManager->findTexture("badge"));
    badge->centerPivot();
    badge->moveTo(CENTER_X, CENTER_Y - 100);
    badge->setTouchable(false);

    // The texts get a sprite of their own so that they can be scaled as one block. Its origin is
    // at the dialog's centre line and each text starts at −WIDTH / 2, so the block stays centred
    // when it shrinks.
    const auto texts = add<Sprite>();
    texts->moveTo(CENTER_X, CENTER_Y + 28);
    // The running height is both the position of the next text and, at the end, the unscaled
    // height of the block. If the first two texts are 40 and 26 high, the second starts at 42 and
    // the third at 70.
    double height = 0;
    const auto write = [&](const std::string& text, const SSFonts& font) {
        height += addText(*texts, {-WIDTH / 2, height, WIDTH}, text, font)->height() + 2;
    };
    write(textOf(at(initObj, "customField2")), titleFont(38, 0xFFE27A));
    write(textOf(at(initObj, "customField6")), plainFont(22, WHITE));
    write("You Achieved:", plainFont(20, 0xFFD9B0));
    write(textOf(at(initObj, "customField3")), titleFont(26, WHITE));
    // Scale the texts down if they would reach the buttons.
    texts->setScale(std::min(1.0, (BOTTOM - 92 - texts->y()) / height));

    addButton(*this, assetManager->texture("share_button"), {CENTER_X - 100.0, BOTTOM - 58.0}, this,
              [this] { share("achievement_badge"); });
    addButton(*this, "okay_button", {CENTER_X + 100.0, BOTTOM - 58.0}, this, [this] { close(); });
}

// ---------------------------------------------------------------- puzzle piece

void PuzzlePieceEarnedNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("PuzzlePieceEarnedNotification.init(" + serialize(item) + ")");
    const std::string folder = "notifications/puzzle_piece_earned/";
    // The picture of the piece is not in this list, so the dialog can be built without it.
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_collect_notification.png")},
                      {"share_button", packagePicture(folder + "share_button.png")}});
}

void PuzzlePieceEarnedNotification::buildDialog() {
    constexpr double WIDTH = 560;
    const double left = CENTER_X - WIDTH / 2;
    addCloseButton();
    addText(*this, {left, TOP + 268.0, WIDTH}, "CONGRATS!", titleFont(42, 0xFFE27A));
    addText(*this, {left, TOP + 322.0, WIDTH}, "You've collected a new game piece for:", plainFont(22, WHITE));
    addText(*this, {left, TOP + 354.0, WIDTH}, textOf(at(initObj, "customField2")), titleFont(30, WHITE));
    addButton(*this, assetManager->texture("share_button"), {double(CENTER_X), BOTTOM - 58.0}, this,
              [this] { share("collectible_piece"); });

    // Started last, after the other parts are in place. `showPiece` adds the picture on top of
    // them when it has loaded.
    pieceLoader.verbose = true;
    pieceLoader.load(serverPicture(textOf(at(initObj, "customField4"))),
                     {this, &PuzzlePieceEarnedNotification::showPiece});
}

/// Centres the picture in an area of 170 by 170.
void PuzzlePieceEarnedNotification::showPiece(const TexturePtr& texture) {
    const auto piece = add<Image>(texture);
    piece->centerPivot();
    // The scale is fixed and not fitted to the picture. At 0.42, a picture of 400 by 400 becomes
    // 168 by 168 and just fits the area.
    piece->setScale(0.42);
    // The centre is at TOP + 175, so the area ends at TOP + 260, just above the heading at TOP +
    // 268.
    piece->moveTo(CENTER_X, TOP + 90 + 170 / 2);
    piece->setTouchable(false);
}

}  // namespace progress
