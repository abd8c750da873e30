/*
 * Draws the lobby's picture buttons and, for games, decides whether a tap launches, downloads or
 * does nothing. The base class shows a spinner until updateImage finds the picture. A game button
 * derives its launch type first, because that decides whether it looks for a downloader;
 * refreshState then picks LOCKED, OLD or READY from the player's level and the package. Loyalty
 * updates, new game data and the end of a download lead back to refreshState, and onClick acts on
 * the stored state.
 */
#include "lobby/VozudiCasinoButton.h"

#include "core/ContentManager.h"
#include "core/Readers.h"
#include "platform/display/RoundedRectangle.h"
#include "platform/event/FindIn.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/DownloadErrors.h"
#include "shell/GameTypes.h"
#include "widgets/GlobalAssets.h"

namespace lobby {

namespace {

constexpr Color BLUE = 0x0099FF, GREEN = 0x00CC00, STRIP = 0x330000;

struct Badge {
    std::string_view modifier;
    const char* texture;
};

constexpr Badge BADGES[] = {
    {"last_played", "lobby_flag_last_played"},
    {"previously_unlocked", "lobby_flag_last_unlocked"},
    {"next_to_unlock", "lobby_flag_next_unlock"},
    {"most_popular", "lobby_flag_most_popular"},
};

/// The path without its first folder and without the file extension.
std::string textureNameOf(const std::string& path) {
    // Without a slash, find returns npos, and adding 1 wraps to 0, so the whole path is kept. The
    // name ends at the first dot: lobby/gold.v2.png gives gold.
    const std::string file = path.substr(path.find('/') + 1);
    return file.substr(0, file.find('.'));
}

struct LaunchType {
    std::string_view key, launchType;
};

constexpr LaunchType BY_ID[] = {
    {"1000000003", GameTypes::BLACKJACK}, {"77", GameTypes::SPBLACKJACK},
    {"333", GameTypes::JACKPOTSLOTS},     {"555", GameTypes::CRAPS},
    {"500", GameTypes::ROULETTE},         {"501", GameTypes::ROULETTE},
    {"502", GameTypes::ROULETTE},         {"111", GameTypes::VIDEOPOKER},
    {"112", GameTypes::VIDEOPOKER},       {"113", GameTypes::VIDEOPOKER},
};

constexpr LaunchType BY_VENDOR[] = {
    {"internal", GameTypes::SLOTS},        {"redivavizaz", GameTypes::SLOTS}, {"igt", GameTypes::IGT},
    {"netent", GameTypes::NETENT},         {"amaya", GameTypes::AMAYA},       {"ags", GameTypes::AGS},
    {"aristocrat", GameTypes::ARISTOCRAT}, {"nyx", GameTypes::NYX},           {"mtdynamics", GameTypes::MTDYNAMICS},
    {"spingames", GameTypes::SPINGAMES},
};

/// Other vendors' games are loaded from their own servers.
bool needsPackage(const GameVO& gameVO) {
    // The launch type must already be set, so setGameVOLaunchType has to run before this.
    const std::string type = gameVO.launchType();
    return type == GameTypes::NONE || type == GameTypes::SLOTS || findIn(BY_ID, gameVO.id(), &LaunchType::key);
}

}  // namespace

void setGameVOLaunchType(GameVO& gameVO) {
    gameVO.data["id"] = gameVO.text("gameTypeId");
    // The game type wins over the vendor: type 500 from vendor igt is roulette, while an unlisted
    // type from igt becomes IGT. If neither is known, the result is NONE, which needsPackage
    // treats like a packaged game.
    const LaunchType* row = findIn(BY_ID, gameVO.id(), &LaunchType::key);
    if (!row) row = findIn(BY_VENDOR, gameVO.text("vendor"), &LaunchType::key);
    gameVO.data["launchType"] = row ? row->launchType : GameTypes::NONE;
}

// ---------------------------------------------------------------- base class

VozudiCasinoButton::VozudiCasinoButton(std::string id, GameVOPtr gameVO)
    : buttonID(std::move(id)), gameVO(std::move(gameVO)) {}

void VozudiCasinoButton::build() {
    spinner = add<MovieClip>(GlobalAssets::getTextureVector("loading_spinner_"));
    spinner->centerPivot();
    spinner->setTouchable(false);
    spinner->play();
    addTouchListeners();
}

void VozudiCasinoButton::updateImage() {
    const auto& assets = GlobalAssets::assets();
    const std::string name = textureNameOf(gameVO->text("assetpath"));
    const TexturePtr texture = assets ? assets->findTexture(name) : nullptr;
    // The spinner keeps running, and a later call can try again.
    if (!texture) return;
    if (icon) return icon->setTexture(texture);
    icon = make<Image>(texture);
    icon->centerPivot();
    // A texture 190 high is scaled by 2 to fill the item's height of 380. Index 0 then puts the
    // picture below the badge and the status.
    icon->setScale(ITEM_HEIGHT / texture->height());
    addChildAt(icon, 0);
    spinner->removeFromParent(true);
    updateTypeModifier();
}

void VozudiCasinoButton::refreshGameVO(const GameVOPtr& newer) { gameVO = newer; }

void VozudiCasinoButton::updateTypeModifier() {
    const Badge* known = findIn(BADGES, gameVO->text("type_modifier"), &Badge::modifier);
    if (!known) return;
    badge = add<Image>(GlobalAssets::getTexture(known->texture));
    // Pictures are centred on the origin, so the item's upper left corner is at -180, -190.
    badge->moveTo(-ITEM_WIDTH / 2, -ITEM_HEIGHT / 2);
    badge->setTouchable(false);
}

void VozudiCasinoButton::removeBadge() {
    // Erasing the modifier as well keeps updateTypeModifier from adding the badge when the picture
    // arrives later.
    gameVO->data.erase("type_modifier");
    if (badge) badge->removeFromParent(true);
}

// ---------------------------------------------------------------- game buttons

void VozudiCasinoGameButton::build() {
    VozudiCasinoButton::build();
    setGameVOLaunchType(*gameVO);
    addStatus();
    // Needs the launch type from above, and must come before refreshState, which takes a button
    // without a downloader for ready.
    listenToDownloader();
    refreshState();
    UserInfo::getInstance().on(UserInfo::UPDATE_USER_LOYALTY, this, [this] {
        // A rising level matters only to a locked button; refreshing the others would overwrite
        // the text of a running download.
        if (state == State::LOCKED) refreshState();
    });
}

void VozudiCasinoGameButton::addStatus() {
    status = add<Sprite>();
    status->setTouchable(false);
    // 380 / 7 is cut to 54, so the strip reaches from y 106 to 160 and holds both lines, the
    // second of which ends at 155.
    const auto strip = status->add<RoundedRectangle>(ITEM_WIDTH - 40, std::trunc(ITEM_HEIGHT / 7), 10, STRIP);
    strip->setAlpha(0.7);
    strip->moveTo(-10 - (ITEM_WIDTH - 40) / 2, 106);
    const auto addLine = [&](double y, int size) {
        const auto line = status->add<TextField>(ITEM_WIDTH, 27, "", SSFonts(TTFonts::LATO, size, WHITE));
        line->setAlign(HorizontalAlign::LEFT);
        line->setBold(true);
        line->moveTo(-155, y);
        return line;
    };
    upperLine = addLine(106, 18);
    lowerLine = addLine(128, 22);
    statusIcon = status->add<Image>(GlobalAssets::getTexture("downloader_lock_btn"));
    statusIcon->moveTo(ITEM_WIDTH / 2 - statusIcon->width() - 5, ITEM_HEIGHT / 2 - statusIcon->height() - 5);
}

void VozudiCasinoGameButton::listenToDownloader() {
    if (!needsPackage(*gameVO)) return;
    downloader = ContentManager::getContentDownloader(package());
    if (!downloader) return;
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_PROGRESS, this, [this](const std::string& share) {
        // A locked button keeps showing its level even if its package is being downloaded.
        if (state == State::OLD) showProgress(share);
    });
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_COMPLETE, this, [this] {
        setTouchable(true);
        refreshState();
    });
    listenToDownloadErrors(*downloader, this, [this](const char* message) { onLoadFailed(message); });
}

void VozudiCasinoGameButton::refreshGameVO(const GameVOPtr& newer) {
    VozudiCasinoButton::refreshGameVO(newer);
    setGameVOLaunchType(*gameVO);
    // A button is untouchable from the tap until its download ends. The handlers for completion
    // and failure refresh it then, using the newer data.
    if (isTouchable()) refreshState();
}

void VozudiCasinoGameButton::refreshState() {
    const double level = gameVO->number("unlock_level");
    const auto& reached = at(UserInfo::getInstance().loyaltyVozudiXP, "current_loyalty_level");
    // With an unlock level of 12, a player at 11 is locked out and one at 12 is not; 0 means no
    // lock. The lock is tested before the package, so a locked game does not offer its download.
    if (level > 0 && numberOf(reached) < level) {
        state = State::LOCKED;
        return show("UNLOCK AT:", "LEVEL " + std::to_string(toInteger(level)), BLUE, "downloader_lock_btn");
    }
    // A line-up that is older than the player's level still says "COMING NEXT".
    if (gameVO->text("type_modifier") == "next_to_unlock") removeBadge();
    const bool isCurrent = !downloader || ContentManager::isContentDescriptorUpToDate(package());
    state = isCurrent ? State::READY : State::OLD;
    if (isCurrent)
        status->setVisible(false);
    else
        show("GAME AVAILABLE", "Download Now!", GREEN, "downloader_load_btn");
}

void VozudiCasinoGameButton::show(const std::string& upper, const std::string& lower, Color upperColor,
                                  const char* iconTexture) {
    status->setVisible(true);
    upperLine->setText(upper);
    upperLine->setColor(upperColor);
    lowerLine->setText(lower);
    statusIcon->setTexture(GlobalAssets::getTexture(iconTexture));
}

void VozudiCasinoGameButton::showProgress(const std::string& share) {
    const bool isDownloaded = share == "100%";
    show(isDownloaded ? "" : " ", isDownloaded ? "" : "Downloading " + share, GREEN, "downloader_load_btn");
}

void VozudiCasinoGameButton::onClick() {
    if (state == State::LOCKED) return;
    if (state == State::OLD) {
        setTouchable(false);
        // On a slow connection, the first progress event comes after seconds.
        showProgress("0%");
        // The state becomes OLD only if there is a downloader, so the pointer is not null here.
        return downloader->beginUpdate();
    }
    bool isComplete = true;
    if (downloader) {
        // The lambda writes to a local variable, so the answer has to come during beginLaunchGame,
        // and the handler must be removed before this method returns. Without an answer, the game
        // is launched.
        downloader->on(ContentDownloader::LAUNCH_GAME_COMPLETE, this, [&](bool found) { isComplete = found; });
        downloader->beginLaunchGame();
        downloader->off(ContentDownloader::LAUNCH_GAME_COMPLETE, this);
    }
    isComplete ? VozudiCasinoButton::onClick() : onLoadFailed("This game needs an update before playing.");
}

void VozudiCasinoGameButton::onLoadFailed(const char* text) {
    DialogManager::getInstance().showGpuMessageDialog({.text = text});
    setTouchable(true);
    // If the package is still outdated, this offers the download again.
    refreshState();
}

}  // namespace lobby
