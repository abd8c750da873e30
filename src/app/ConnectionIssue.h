#pragma once

#include "platform/net/Reachability.h"
#include "shell/DialogScene.h"
#include "widgets/TextureButton.h"

namespace app {

/// Lies over every screen for the whole run, and covers it while the servers can't be reached.
class ConnectionIssue : public shell::DialogScene {
protected:
    void build() override;

private:
    void addTexts();
    void addButton();
    void check() { monitor->start(); }
    void onStatus(bool isReachable);
    void onOk();

    std::shared_ptr<TextField> lblHeader, lblBody;
    std::shared_ptr<TextureButton> btnOk;
    std::shared_ptr<ReachabilityMonitor> monitor;
};

}  // namespace app
