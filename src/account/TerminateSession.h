#pragma once

#include "shell/DialogScene.h"

namespace account {

/// The account is open elsewhere: the player ends that session, or gives up this one.
class TerminateSession : public DialogScene {
protected:
    void build() override;
    /// Back to the login screen.
    void close() override;

private:
    void addButton(const char* label, double y, void (TerminateSession::*action)());
    void terminate();
};

}  // namespace account
