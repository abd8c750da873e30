#pragma once

#include "services/VozudiService.h"
#include "shell/DialogScene.h"

namespace account {

/// The message for a logout, depending on its reason.
struct LogoutMessage {
    std::string title, text;
    double seconds;

    static LogoutMessage of(bool inactive, bool timeLimit);
};

/// Ends the player's session. It is invisible, and blocks touches to everything below until the logout is done.
class VozudiLogout : public DialogScene {
public:
    VozudiLogout(bool silent, bool inactive, bool timeLimit)
        : isSilent(silent), message(LogoutMessage::of(inactive, timeLimit)) {}

protected:
    void build() override;

private:
    void onLogoutSuccess(const std::string& text);
    void finish();

    const bool isSilent;
    const LogoutMessage message;
    const std::shared_ptr<VozudiService> logoutRequest = make<VozudiService>();
};

/// Tells a returning player that the session has ended.
class LoggedOut : public DialogScene {
public:
    void init(const boost::json::value& reasons) override;

protected:
    void build() override;
    void close() override;

private:
    std::shared_ptr<TextField> title, body;
};

}  // namespace account
