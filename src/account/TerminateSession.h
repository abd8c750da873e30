#pragma once

#include "shell/DialogScene.h"

namespace account {

/// The account has another session: the player either ends that one or cancels this login.
class TerminateSession : public DialogScene {
protected:
    void build() override;
    /// Returns to the login screen.
    void close() override;

private:
    void addButton(const char* label, double y, void (TerminateSession::*action)());
    void terminate();
};

}  // namespace account
