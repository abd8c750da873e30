#include "account/VozudiLogout.h"

#include "account/AccountForm.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/NativeVozudiKitManager.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/WindowManager.h"

namespace account {

LogoutMessage LogoutMessage::of(bool inactive, bool timeLimit) {
    if (inactive)
        return {
            "SESSION TIMEOUT",
            "Your session has been inactive for too long and you have been logged out.\n\nPlease log back in to play "
            "again.",
            30};
    if (timeLimit) return {"TIME LIMIT REACHED", "You have exceeded your daily logged in time limit.", 30};
    return {"LOGGED OUT", "You have been logged out.\n\nPlease log back in to play again.", 5};
}

void VozudiLogout::build() {
    addQuadBG();
    bgQuad->setAlpha(0);
    WindowManager::closeAllWindows();
    const auto& user = UserInfo::getInstance();
    if (!user.isLoggedIn()) {
        Logger::log("     USER NOT LOGGED IN!");
        // Finish later, because the caller must have stored this scene before it can close it.
        return delayedCall(0, this, &VozudiLogout::finish);
    }
    Logger::log("     USER IS LOGGED IN! LOGGING OUT USER!");
    logoutRequest->on(VozudiService::SUCCESSFUL, this, &VozudiLogout::onLogoutSuccess);
    logoutRequest->on(VozudiService::FAILED, this, [this](const std::string& text) {
        Logger::log("VozudiLogout.onLogoutFail " + text);
        finish();
    });
    logoutRequest->callLogout(user.sessionID);
    NativeVozudiKitManager::getInstance().logoutFacebook();
}

void VozudiLogout::onLogoutSuccess(const std::string& text) {
    Logger::log("VozudiLogout.onLogoutSuccess " + text);
    if (!isSilent)
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = message.text, .title = message.title, .timeout = message.seconds});
    finish();
}

void VozudiLogout::finish() {
    UserInfo::getInstance().purge();
    dispatchBubbling(SceneEvents::LOGOUT_SUCCESSFUL);
}

// ---------------------------------------------------------------- message

void LoggedOut::build() {
    addDialogBG(800, 400, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton();
    title = spriteBG->add<TextField>(700, 50, "LOG OUT", SSFonts(TTFonts::LUCKIESTGUY, 36, ACCOUNT_BROWN));
    title->setAlign(HorizontalAlign::LEFT);
    title->moveTo(50, 40);
    body = spriteBG->add<TextField>(700, 200, "You are now logged out.", SSFonts(TTFonts::LATO, 24, ACCOUNT_BROWN));
    body->moveTo(50, 120);
}

void LoggedOut::init(const boost::json::value& reasons) {
    const bool isInactive = isFlagSet(at(reasons, "inactive"));
    Logger::log(std::string("LoggedOut User Inactive? ") + (isInactive ? "true" : "false"));
    const bool isTimeOver = isFlagSet(at(reasons, "timeLimit"));
    const LogoutMessage message = LogoutMessage::of(isInactive, isTimeOver);
    title->setText(message.title);
    body->setText(isInactive || isTimeOver ? message.text : "You have been logged out.");
    delayedCall(message.seconds, this, &LoggedOut::close);
}

void LoggedOut::close() {
    dispatchBubbling(SceneEvents::CLOSE_LOGOUT_SCENE);
    DialogScene::close();
}

}  // namespace account
