#include "shell/LinkedNetwork.h"

#include "managers/NativeVozudiKitManager.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace shell {

void withLinkedNetwork(DisplayObject& asker, const boost::json::value& purpose, const char* mismatch,
                       std::function<void()> goOn) {
    auto& network = NativeVozudiKitManager::getInstance();
    const std::string linked = services::UserInfo::getInstance().facebookID;
    if (linked.empty()) {
        asker.dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                               {.scene = "FacebookConnectDialog", .templateData = purpose});
        return;
    }
    if (network.loggedInFacebookID == linked) return goOn();
    if (!network.loggedInFacebookID.empty()) {
        DialogManager::getInstance().showGpuMessageDialog({.text = mismatch, .title = "Oops"});
        return;
    }
    network.off(&asker);
    network.on(NativeVozudiKitManager::FACEBOOK_LOGGED_IN, &asker, [&network] { network.getFacebookUserProfile(); });
    network.on(NativeVozudiKitManager::FACEBOOK_CANCELLED, &asker, [&network, &asker] { network.off(&asker); });
    network.on(NativeVozudiKitManager::FACEBOOK_RETRIEVED_PROFILE, &asker,
               [&network, &asker, purpose, mismatch, goOn = std::move(goOn)] {
                   network.off(&asker);
                   withLinkedNetwork(asker, purpose, mismatch, goOn);
               });
    network.loginFacebook();
}

void tellLinkedNetwork() {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "Your Facebook account is already connected.", .title = "Facebook"});
}

}  // namespace shell
