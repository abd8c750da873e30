#include "account/TerminateSession.h"

#include "platform/controls/Button.h"
#include "services/UserInfo.h"
#include "widgets/TextureButton.h"

namespace account {

namespace {

constexpr double WIDTH = 500, HEIGHT = 400;

}  // namespace

void TerminateSession::build() {
    addDialogBG(WIDTH, HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    const auto close = add<TextureButton>("close_orange");
    close->moveTo(RIGHT - 20, TOP + 20);
    close->on(BaseAsset::CLICKED, this, &TerminateSession::cancel);

    const auto text = spriteBG->add<TextField>(WIDTH - 80, 100, "You currently have an active logged in session",
                                               SSFonts(SSFonts::ARIAL24, 24, BLACK));
    text->moveTo(40, 60);
    text->setTouchable(false);
    addButton("TERMINATE SESSION & CONTINUE", 190, &TerminateSession::terminate);
    addButton("CANCEL CURRENT LOGIN", 265, &TerminateSession::cancel);
}

void TerminateSession::addButton(const char* label, double y, void (TerminateSession::*action)()) {
    const auto button = spriteBG->add<controls::Button>(label);
    button->setSize(400, 50);
    button->moveTo((WIDTH - 400) / 2, y);
    button->on(controls::Button::TRIGGERED, this, action);
}

void TerminateSession::terminate() {
    services::UserInfo::getInstance().forceTerminateSession = true;
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SILENT_SCENE);
    dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE);
}

void TerminateSession::cancel() {
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
    dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE);
}

}  // namespace account
