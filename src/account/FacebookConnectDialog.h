#pragma once

#include "account/VozudiUserLogin.h"
#include "shell/SharingDialogScene.h"

namespace account {

/// Links the player's account in the social network, for a reward in chips, and then goes on with what the player
/// wanted there: `showGift`, `showInvite`, or `showShare` with what to tell as `shareContent`.
class FacebookConnectDialog : public SharingDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void addReward();
    std::shared_ptr<TextureButton> addButton(const char* texture, double x);
    void onConnected();
    void onRefused();
    void goOn();

    const std::shared_ptr<VozudiUserLogin> userLogin = make<VozudiUserLogin>();
};

}  // namespace account
