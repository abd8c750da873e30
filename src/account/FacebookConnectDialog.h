#pragma once

#include "account/VozudiUserLogin.h"
#include "shell/SharingDialogScene.h"

namespace account {

/// Links the player's account to the social network, for a reward in chips. Then continues with the action that the
/// template data contains: `showGift`, `showInvite`, or `showShare` with `shareContent`.
class FacebookConnectDialog : public SharingDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void addReward();
    std::shared_ptr<TextureButton> addButton(const char* texture, double x);
    void onConnected();
    void onRefused();
    void continueAfterConnecting();

    const std::shared_ptr<VozudiUserLogin> userLogin = make<VozudiUserLogin>();
};

}  // namespace account
