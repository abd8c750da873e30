/*
 * Confirms a redemption with the reward's name and picture, and offers buttons to close the dialog
 * or open the rewards store dialog. `init` gathers the picture locations and starts loading them;
 * `onLoadComplete` then lays out the dialog from the loaded textures and the reward's data.
 */
#include "store/RewardsStorePurchaseSuccessDialog.h"

#include "core/Readers.h"
#include "shell/DialogParts.h"
#include "store/RewardParts.h"
#include "store/RewardPictures.h"

namespace store {

void RewardsStorePurchaseSuccessDialog::init(const boost::json::value& item) {
    TemplateDialogScene::init(item);
    const std::string folder = "rewardstore/store/";
    Locations pictures{{"btnLobby", packagePicture(folder + "lobby_button.png")},
                       {"btnMyRewards", packagePicture(folder + "myrewards_button.png")},
                       {"btnClose", packagePicture(folder + "close_orange.png")}};
    const std::string picture = textOf(at(item, "thumbnailImage"));
    // The address of the reward's picture comes from its data, unlike the button pictures, which
    // belong to the package. Without a thumbnail, no "imgReward" is requested.
    if (!picture.empty()) pictures.emplace_back("imgReward", RewardPictures::url(picture));
    loadDialogAssets(pictures);
}

void RewardsStorePurchaseSuccessDialog::onLoadComplete() {
    addDialogBG(800, 600, TovraVozudiDialogAssets::getGpuBG);
    // The text column keeps 60 free on either side of the dialog.
    const double width = RIGHT - LEFT - 120.0, x = LEFT + 60.0;
    addText(*this, {x, TOP + 48.0, width}, "LET'S CELEBRATE!", titleFont(48));
    // "name" takes precedence; "displayTitle" is used only if it is empty.
    const std::string name = textOf(at(initObj, "name"));
    addText(*this, {x, TOP + 112.0, width, HorizontalAlign::CENTER, 44},
            "You Redeemed: " + (name.empty() ? textOf(at(initObj, "displayTitle")) : name), plainFont(26));
    const auto frame = add<RewardFrame>(180, 168);
    // 90 is half the frame's width, which centres it.
    frame->moveTo(CENTER_X - 90, TOP + 160);
    frame->show(assetManager->findTexture("imgReward"));
    addText(*this, {x, TOP + 346.0, width},
            "A confirmation email has been sent to the email address provided.\n\nNow head to Tovra Casino Spa and "
            "Resort to redeem your awesome prize. You can view all of your rewards under\nthe 'My Rewards' section.",
            plainFont(20));

    addCloseButton(assetManager->findTexture("btnClose"));
    addButton(*this, assetManager->texture("btnLobby"), {CENTER_X - 120.0, BOTTOM - 78.0}, this, [this] { close(); });
    addButton(*this, assetManager->texture("btnMyRewards"), {CENTER_X + 120.0, BOTTOM - 78.0}, this,
              [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "RewardsStoreDialog"}); });
}

}  // namespace store
