/*
 * Lets an action continue only when the player is logged in to the Facebook account that is linked
 * to the game account. Without a linked account, it opens the dialog for connecting one. Without a
 * login, it starts one and then repeats the check.
 */
#include "shell/LinkedNetwork.h"

#include "managers/NativeVozudiKitManager.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace shell {

void LinkedNetwork::require(const boost::json::value& purpose, const char* mismatch,
                            const std::function<void()>& onReady) {
    auto& network = NativeVozudiKitManager::getInstance();
    // Drops the listeners of an earlier request, so that only the latest one can continue.
    network.off(this);
    const std::string linked = UserInfo::getInstance().facebookID;
    if (linked.empty()) {
        requester.dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                                   {.scene = "FacebookConnectDialog", .templateData = purpose});
        return;
    }
    if (network.loggedInFacebookID == linked) return onReady();
    if (!network.loggedInFacebookID.empty()) {
        DialogManager::getInstance().showGpuMessageDialog({.text = mismatch, .title = "Oops"});
        return;
    }
    network.on(NativeVozudiKitManager::FACEBOOK_LOGGED_IN, this, [&network] { network.getFacebookUserProfile(); });
    // Otherwise, a later login for another purpose would also continue this request.
    for (const auto& end : {NativeVozudiKitManager::FACEBOOK_CANCELLED, NativeVozudiKitManager::FACEBOOK_FAILED})
        network.on(end, this, [this, &network] { network.off(this); });
    // The check runs again from the start, because the player may have logged in to a different
    // account. Then `mismatch` is shown instead of calling `onReady`.
    network.on(NativeVozudiKitManager::FACEBOOK_RETRIEVED_PROFILE, this,
               [this, purpose, mismatch, onReady] { require(purpose, mismatch, onReady); });
    network.loginFacebook();
}

void LinkedNetwork::showAlreadyLinked() {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "Your Facebook account is already connected.", .title = "Facebook"});
}

}  // namespace shell
