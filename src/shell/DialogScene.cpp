#include "shell/DialogScene.h"

#include "core/GlobalConfig.h"

namespace shell {

using core::GlobalConfig;

namespace {

constexpr double DIM = 0.5;

}  // namespace

void DialogScene::addQuadBG() {
    bgQuad = add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK);
    bgQuad->setAlpha(DIM);
}

void DialogScene::addDialogBG(double width, double height, DialogArt art) {
    addQuadBG();
    spriteBG = art(width, height);
    addChild(spriteBG);
    setMarks(width, height);
    spriteBG->setPivot(std::trunc(width / 2), std::trunc(height / 2));
}

void DialogScene::addDialogImageBG(const TexturePtr& picture) {
    addQuadBG();
    spriteBG = add<Sprite>();
    imgBG = spriteBG->add<Image>(picture);
    imgBG->centerPivot();
    setMarks(imgBG->width(), imgBG->height());
}

void DialogScene::setMarks(double width, double height) {
    CENTER_X = int(GlobalConfig::stageWidth / 2);
    CENTER_Y = int(GlobalConfig::stageHeight / 2);
    TOP = int(CENTER_Y - height / 2);
    BOTTOM = int(CENTER_Y + height / 2);
    LEFT = int(CENTER_X - width / 2);
    RIGHT = int(CENTER_X + width / 2);
    spriteBG->moveTo(CENTER_X, CENTER_Y);
}

}  // namespace shell
