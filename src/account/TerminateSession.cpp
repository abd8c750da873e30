#include "account/TerminateSession.h"

#include "platform/controls/Button.h"
#include "services/UserInfo.h"

namespace account {

namespace {

constexpr double WIDTH = 500, HEIGHT = 400;

}  // namespace

void TerminateSession::build() {
    // The login screen is already closed, and the lobby isn't open yet.
    add<Image>(GlobalAssets::getTexture("vozudi_lobby_bg"));
    addDialogBG(WIDTH, HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton();

    const auto text = spriteBG->add<TextField>(WIDTH - 80, 100, "You currently have an active logged in session",
                                               SSFonts(SSFonts::ARIAL24, 24, BLACK));
    text->moveTo(40, 60);
    text->setTouchable(false);
    addButton("TERMINATE SESSION & CONTINUE", 190, &TerminateSession::terminate);
    addButton("CANCEL CURRENT LOGIN", 265, &TerminateSession::close);
}

void TerminateSession::addButton(const char* label, double y, void (TerminateSession::*action)()) {
    const auto button = spriteBG->add<controls::Button>(label);
    button->setSize(400, 50);
    button->moveTo((WIDTH - 400) / 2, y);
    button->on(controls::Button::TRIGGERED, this, action);
}

void TerminateSession::terminate() {
    UserInfo::getInstance().forceTerminateSession = true;
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SILENT_SCENE);
    DialogScene::close();
}

void TerminateSession::close() {
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
    DialogScene::close();
}

}  // namespace account
