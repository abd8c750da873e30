/*
 * Builds the level-up dialog from a record and fetches the picture of an unlocked game afterwards.
 * `build` loads the packaged pictures that `buildDialog` uses by name. `buildDialog` draws the
 * level and two reward rows, then looks the level up among the loyalty levels to decide whether
 * the points are shown and a game is added. That game's picture is loaded separately and joins the
 * dialog when it is ready.
 */
#include "progress/LevelUpNotification.h"

#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

void LevelUpNotification::build() {
    const std::string folder = "notifications/levelup/";
    Locations pictures{{"imgBG", packagePicture(folder + "bg_levelup_notification.png")}};
    for (const char* name : {"close_orange", "share_button", "coin_medium", "RP_icon", "plus_green", "unlock_icon"})
        pictures.emplace_back(name, packagePicture(folder + name + ".png"));
    loadDialogAssets(pictures);
}

void LevelUpNotification::init(const value& record) {
    TemplateDialogScene::init(record);
    Logger::log("LevelUpNotification.init(" + serialize(record) + ")");
}

void LevelUpNotification::buildDialog() {
    const double width = RIGHT - LEFT;
    addCloseButton(assetManager->texture("close_orange"));
    addText(*this, {double(LEFT), TOP + 41.0, width}, "Level Up!", titleFont(36, WHITE));
    addText(*this, {double(LEFT), TOP + 123.0, width}, textOf(at(initObj, "customField5")), titleFont(78, 0xFFE27A));
    const auto chips = addReward(CENTER_Y + 24, "coin_medium", "customField4");
    const auto points = addReward(CENTER_Y + 94, "RP_icon", "customField6");
    addButton(*this, assetManager->texture("share_button"), {double(CENTER_X), BOTTOM - 62.0}, this,
              [this] { share("level_up"); });

    const value* const tier = findTier();
    // Without a loyalty level, the row keeps its plus sign and icon but shows no amount.
    points->childByName("value")->setVisible(tier);
    if (!tier) return;
    if (const std::string imageName = textOf(at(*tier, "imageName")); !imageName.empty()) return addGame(imageName);
    // Without a game beside them, centre the rewards.
    for (const auto& row : {chips, points}) row->setX(CENTER_X + points->width() / 2 - 160);
}

const value* LevelUpNotification::findTier() const {
    const double level = toNumber(textOf(at(initObj, "customField5")));
    const auto& tiers = StartupInfoVozudi::getInstance().loyaltyLevelsList;
    const auto found = std::ranges::find_if(
        tiers, [&](const value& tier) { return toNumber(textOf(at(tier, "tierOrder"))) == level; });
    // The pointer leads into `loyaltyLevelsList`, so it must not be kept beyond a change of that
    // list.
    return found == tiers.end() ? nullptr : &*found;
}

/// Adds a row with a plus sign, an icon and the amount in `field`.
std::shared_ptr<Sprite> LevelUpNotification::addReward(double y, const char* icon, const char* field) {
    constexpr double MAX_WIDTH = 176;
    const auto row = add<Sprite>();
    row->moveTo(CENTER_X + 40, y);
    row->setTouchable(false);
    double x = 0;
    for (const char* name : {"plus_green", icon}) {
        const auto picture = row->add<Image>(assetManager->texture(name));
        picture->centerPivot();
        picture->setX(x);
        x += 62;
    }
    const auto amount = integerOf<int64_t>(at(initObj, field));
    // The pictures stand at 0 and 62, so the text starts at 124 - 20 = 104. Its box has to grow to
    // the text before it is measured: a width of 220 gives a scale of 176 / 220 = 0.8, while
    // shorter amounts keep their full size.
    const auto text = addText(*row, {x - 20, 0, 10}, std::to_string(amount), titleFont(42, WHITE));
    text->setAutoSize(AutoSize::BOTH);
    text->setScale(std::min(1.0, MAX_WIDTH / text->width()));
    text->setY(-text->height() / 2);
    // `buildDialog` finds the amount by this name in order to hide it.
    text->setName("value");
    return row;
}

// ---------------------------------------------------------------- unlocked game

void LevelUpNotification::addGame(const std::string& imageName) {
    game = add<Sprite>();
    game->moveTo(CENTER_X - 150, CENTER_Y + 60);
    game->setTouchable(false);
    const auto lock = game->add<Image>(assetManager->texture("unlock_icon"));
    lock->centerPivot();
    lock->setX(-76);

    // Cuts the texture name out of the path: "slots/lucky.png" becomes "lucky". Without a slash,
    // `npos + 1` wraps to 0 and nothing is cut from the front; without a dot, nothing is cut from
    // the end.
    gamePicture = imageName.substr(imageName.find('/') + 1);
    gamePicture = gamePicture.substr(0, gamePicture.find('.'));
    assetManager->enqueue(serverPicture("games_small/" + imageName), gamePicture);
    assetManager->loadQueue(this, &LevelUpNotification::onLoadImageProgress);
}

void LevelUpNotification::onLoadImageProgress(double ratio) {
    Logger::log("LevelUpNotification.onLoadImageProgress " + std::to_string(int(ratio * 100)) + "%");
    if (ratio < 1) return;
    const TexturePtr texture = assetManager->findTexture(gamePicture);
    // If the picture couldn't be loaded, the unlock icon stays without a game beside it.
    if (!texture) return Logger::log("LevelUpNotification addImage FAILURE");
    const auto picture = game->add<Image>(texture);
    picture->centerPivot();
    picture->setScale(0.5);
    picture->setX(28);
}

void LevelUpNotification::close() {
    UserInfo::getInstance().requestCustomerBalance();
    SharingDialogScene::close();
}

}  // namespace progress
