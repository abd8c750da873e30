/*
 * Builds the lobby's two bars and turns taps into requests for dialogs. addSceneButton wires the
 * buttons that have a fixed scene, while invite, gift and the logo get their own handlers in
 * build. open sends LAUNCH_DIALOG_SCENE up the display tree and leaves showing the scene to a
 * listener. The header's inline methods use the bottom bar and the bonus button, so build must run
 * before them.
 */
#include "lobby/VozudiBanner.h"

#include "core/GlobalConfig.h"
#include "managers/NativeUniqueIDManager.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

/// A button with its position, and the scene that it opens, or null.
struct VozudiBanner::SceneButton {
    const char* texture;
    const char* scene;
    double x, y;
};

namespace {

constexpr int TAPS_FOR_ENGINEERS = 10;
constexpr double SECONDS_BETWEEN_TAPS = 5;

constexpr const char* INVITE_MISMATCH =
    "This Facebook account does not match the one associated with your Quorvane account.\n Please login to Facebook "
    "with the account you have linked to your Quorvane account..";

}  // namespace

void VozudiBanner::build() {
    const auto top = add<Sprite>();
    top->add<Image>(GlobalAssets::getTexture("top_hud"))->setTouchable(false);
    addSceneButton(*top, {"buy_chips_button", "BuyPlayChipsOfferDialog", 470, 40});
    btnSaleOffer = top->add<store::CurrentOfferButton>();
    btnSaleOffer->moveTo(634, 40);
    addSceneButton(*top, {"menu_hamburger_button", "VozudiMainMenu", 1092, 40});

    bottom = add<Sprite>();
    const auto bar = bottom->add<Image>(GlobalAssets::getTexture("bottom_hud"));
    bar->setTouchable(false);
    // Anchors the bar to the stage's lower edge: with a stage height of 768 and a bar 100 high, it
    // starts at 668.
    bar->setY(GlobalConfig::stageHeight - bar->height());
    btnMultiHourBonus = bottom->add<VozudiMultiHourBonus>();
    btnMultiHourBonus->setY(GlobalConfig::stageHeight - btnMultiHourBonus->height());
    btnMultiHourBonus->on(VozudiMultiHourBonus::COLLECT_MULTI_HOUR_BONUS, this, [this](const std::string& amount) {
        open("MultiHourBonusDialog", boost::json::value{{"amount", amount}});
    });

    const double y = GlobalConfig::stageHeight - 48;
    addSceneButton(*bottom, {"icon_invite", nullptr, 360, y})->on(BaseAsset::CLICKED, this, [this] {
        openWithNetwork("FacebookFriendsInviteInfoDialog", "showInvite", INVITE_MISMATCH);
    });
    addSceneButton(*bottom, {"icon_gift", nullptr, 490, y})->on(BaseAsset::CLICKED, this, [this] {
        openWithNetwork("FacebookFriendsGiftDialog", "showGift", LinkedNetwork::WRONG_ACCOUNT);
    });
    addSceneButton(*bottom, {"icon_trophy", "WeeklyLeaderboardDialog", 620, y});
    addSceneButton(*bottom, {"icon_puzzle", "CollectablesGamesDialog", 750, y});
    const auto logo = addSceneButton(*bottom, {"footer_hotel_logo", nullptr, 1010, y});
    logo->setScale(1, 1);
    logo->on(BaseAsset::CLICKED, this, &VozudiBanner::onLogoTapped);
}

std::shared_ptr<TextureButton> VozudiBanner::addSceneButton(Sprite& bar, const SceneButton& sceneButton) {
    const auto button = bar.add<TextureButton>(sceneButton.texture);
    button->moveTo(sceneButton.x, sceneButton.y);
    // The lambda outlives the SceneButton and keeps only the pointer, so the name must live as
    // long as the button, as the literals in build do. Without a scene, the caller attaches a
    // handler to the returned button.
    if (sceneButton.scene) button->on(BaseAsset::CLICKED, this, [this, scene = sceneButton.scene] { open(scene); });
    return button;
}

void VozudiBanner::open(const std::string& scene, std::optional<boost::json::value> templateData) {
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene, .templateData = std::move(templateData)});
}

void VozudiBanner::openWithNetwork(const char* scene, const char* purpose, const char* mismatch) {
    // The scene is opened only from this callback, so nothing appears until the network check
    // calls it.
    network.require({{purpose, true}}, mismatch, [this, scene] { open(scene); });
}

/// After ten quick taps, shows the device's ID, or on testers' devices the dialog for sending the log.
void VozudiBanner::onLogoTapped() {
    // Drops the pending reset, so that the pause is measured from the latest tap. Taps at 0, 4 and
    // 8 seconds count as three, and without another one the count returns to 0 at 13 seconds. Any
    // other delayed call registered for the banner would be cancelled too.
    cancelAll(this);
    if (++counterLogoClick < TAPS_FOR_ENGINEERS)
        return delayedCall(SECONDS_BETWEEN_TAPS, this, [this] { counterLogoClick = 0; });
    counterLogoClick = 0;
    const auto& device = NativeUniqueIDManager::getInstance();
    // A device without support for the ID gets the message below even in debug mode.
    if (device.enableDebugMode && device.isSupported()) return open("EmailLogDialog");
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = device.isSupported() ? "Unique ID:\n" + device.getUniqueID() : "Not supported..."});
}

}  // namespace lobby
