/*
 * Posts an event to Facebook once the player's linked account has been confirmed, and closes the
 * dialog on success and failure alike.
 */
#include "shell/SharingDialogScene.h"

#include "managers/NativeVozudiKitManager.h"

namespace shell {

void SharingDialogScene::share(const std::string& shareType) {
    const boost::json::value purpose{{"showShare", true}, {"shareContent", shareType}};
    network.require(purpose, LinkedNetwork::WRONG_ACCOUNT, [this, shareType] {
        // A second request would post the event twice.
        if (std::exchange(isSharing, true)) return;
        const auto& player = NativeVozudiKitManager::getInstance();
        // isSharing is never reset, because either result closes the dialog. Both listeners are
        // added before the request starts.
        shareService->on(VozudiService::SUCCESSFUL, this, [this] { close(); });
        shareService->on(VozudiService::FAILED, this, [this] { close(); });
        shareService->callFacebookShare(player.loggedInFacebookID, player.accessToken, shareType);
    });
}

}  // namespace shell
