#pragma once

#include "platform/net/Reachability.h"
#include "shell/DialogScene.h"
#include "widgets/TextureButton.h"

namespace app {

/// Lies above all screens as long as the app runs. Checks at the start and after each change of the network whether the
/// servers can be reached. If not, shows a message and blocks touches.
class ConnectionIssue : public DialogScene {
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
