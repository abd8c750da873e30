#include "shell/SharingDialogScene.h"

#include "managers/NativeVozudiKitManager.h"
#include "shell/LinkedNetwork.h"

namespace shell {

using services::VozudiService;

void SharingDialogScene::share(const std::string& shareType) {
    const boost::json::value purpose{{"showShare", true}, {"shareContent", shareType}};
    withLinkedNetwork(*this, purpose, OTHER_NETWORK_PLAYER, [this, shareType] {
        const auto& network = NativeVozudiKitManager::getInstance();
        shareService->off(this);
        shareService->on(VozudiService::SUCCESSFUL, this, [this] { close(); });
        shareService->on(VozudiService::FAILED, this, [this] { close(); });
        shareService->callFacebookShare(network.loggedInFacebookID, network.accessToken, shareType);
    });
}

}  // namespace shell
