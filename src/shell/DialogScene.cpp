/*
 * Lays out full-screen dialogs: a half-transparent quad first, so that it lies behind, then a
 * frame or a picture in the middle of the stage. Both ways end in `centre`, which places
 * `spriteBG` and derives the edge positions that subclasses use for their own content. One of them
 * must therefore run before anything is positioned by those edges, the close button included.
 */
#include "shell/DialogScene.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/GlobalConfig.h"
#include "platform/event/FindIn.h"
#include "shell/DialogManager.h"

namespace shell {

namespace {

constexpr double BACKGROUND_ALPHA = 0.5;
/// The distance from the centre of the close button to the dialog's edges, and its minimum distance to the edges of the
/// stage.
constexpr double CLOSE_BUTTON_INSET = 20, STAGE_MARGIN = 45;

/// The logos that other editions of the app show on their frames.
struct EditionLogo {
    // Must be in lower case, because it is compared with the lower-case name of the client app.
    std::string_view edition;
    const char* texture;
    double x, y;
    bool isCentred = false;
};

constexpr EditionLogo LOGOS[] = {
    {"dunmere", "dunmere_logo_small", 0, 4, true},
    {"tovrapoker", "login_tovrapoker_logo", 10, 9},
    {"redivavizaz", "login_redivavizaz_logo", 10, 9},
    {"quellancasino", "quellan_dialog_logo", 8, 9},
    {"zqt", "zqt_dialog_logo", 8, 11},
};

}  // namespace

void DialogScene::addQuadBG() {
    bgQuad = add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK);
    bgQuad->setAlpha(BACKGROUND_ALPHA);
}

void DialogScene::addDialogBG(double width, double height, DialogFrameFactory makeFrame) {
    addQuadBG();
    const DialogFrameFactory makeEditionFrame = DialogManager::getInstance().dialogAssets;
    spriteBG = (makeEditionFrame ? makeEditionFrame : makeFrame)(width, height);
    addChild(spriteBG);
    addEditionLogo();
    centre(width, height);
    // `centre` puts the sprite's origin at the middle of the stage, and the pivot shifts the frame
    // back by half its size. A frame of 600 x 400 on a stage of 800 x 600 gets the pivot 300, 200
    // and the edges LEFT 100, RIGHT 700, TOP 100 and BOTTOM 500.
    spriteBG->setPivot(std::trunc(width / 2), std::trunc(height / 2));
}

void DialogScene::addEditionLogo() {
    const auto* logo = findIn(LOGOS, boost::to_lower_copy(GlobalConfig::clientApp), &EditionLogo::edition);
    if (!logo) return;
    // Measured before the banner is added, so that the banner can't influence the width within
    // which it is centred.
    const double frameWidth = spriteBG->width();
    const auto banner = spriteBG->add<Image>(GlobalAssets::getTexture(logo->texture));
    banner->moveTo(logo->isCentred ? std::trunc((frameWidth - banner->width()) / 2) : logo->x, logo->y);
}

void DialogScene::addDialogImageBG(const TextureRef& picture) {
    addQuadBG();
    spriteBG = add<Sprite>();
    imgBG = spriteBG->add<Image>(picture.texture);
    imgBG->centerPivot();
    centre(imgBG->width(), imgBG->height());
}

std::shared_ptr<TextureButton> DialogScene::addCloseButton(const TextureRef& picture) {
    const auto button = add<TextureButton>(picture.texture ? picture : "close_orange");
    // The button belongs to the scene, not to the frame, so it doesn't follow if the frame moves
    // later. With RIGHT 700 and TOP 100 on a stage 800 wide, it is placed at 680, 120. If the
    // frame fills that stage, the margin wins and it is placed at 755, 45.
    button->moveTo(std::min(RIGHT - CLOSE_BUTTON_INSET, GlobalConfig::stageWidth - STAGE_MARGIN),
                   std::max(TOP + CLOSE_BUTTON_INSET, STAGE_MARGIN));
    button->on(BaseAsset::CLICKED, this, [this] { close(); });
    return button;
}

void DialogScene::centre(double width, double height) {
    CENTER_X = int(GlobalConfig::stageWidth / 2);
    CENTER_Y = int(GlobalConfig::stageHeight / 2);
    spriteBG->moveTo(CENTER_X, CENTER_Y);
    setEdges({CENTER_X - width / 2, CENTER_Y - height / 2, width, height});
}

void DialogScene::setEdges(const Rectangle& frame) {
    TOP = int(frame.top());
    BOTTOM = int(frame.bottom());
    LEFT = int(frame.left());
    RIGHT = int(frame.right());
}

}  // namespace shell
