/*
 * Turns a game type into a skin, copies that skin into the shared config, and joins the table's
 * view to its server connection. The view holds only a reference to config, so loadSkin fills it
 * before startGame creates the view. connectToTable uses that view and has to come last.
 */
#include "videopoker/VideoPokerController.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/trim.hpp>

#include "core/ContentManager.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "platform/event/FindIn.h"

namespace videopoker {

namespace {

constexpr const char* SOUNDS[] = {"videopoker_deposit",   "videopoker_button_click", "videopoker_bet",
                                  "videopoker_deal",      "videopoker_discard",      "videopoker_win",
                                  "videopoker_background"};

}  // namespace

// Index 0 is also the fallback, so Jacks or Better must stay first: type 112 finds the second
// skin, while type 7 finds none and gets the first. The array is static, so a controller can keep
// the returned reference.
const VideoPokerSkin& VideoPokerSkin::of(int type) {
    static const VideoPokerSkin SKINS[] = {
        {VideoPokerConstants::JACKS_OR_BETTER, "Tovra_VideoPoker_Retro", "VideoPoker_Retro_", RetroVideoPokerLayout()},
        {VideoPokerConstants::DEUCES_WILD, "Tovra_VideoPoker_DeucesWild", "VideoPoker_DeucesWild_",
         DeucesWildVideoPokerLayout()},
        // With the maximum bet, four deuces and the joker are held automatically.
        {VideoPokerConstants::DEUCES_AND_JOKER,
         "Tovra_VideoPoker_DeucesAndJokersWild",
         "VideoPoker_Jokers_",
         DeucesAndJokersWildVideoPokerLayout(),
         {{0, 13, 26, 39, 52}}},
    };
    const auto* skin = findIn(SKINS, type, &VideoPokerSkin::type);
    return skin ? *skin : SKINS[0];
}

void VideoPokerController::queueAssets(AssetManager& queue) {
    Logger::log(skin.name);
    queue.enqueue(Application::instance().packagedFolder() / "games/videopoker/sounds");
    // An unknown game has no pictures of its own, so load those of the default game.
    if (gameDescriptor.gameTypeID != skin.type) ContentManager::enqueueToGpuAssetManager(skin.type, queue);
}

void VideoPokerController::loadSounds() {
    for (const char* name : SOUNDS) sounds.add(name, assets->sound(name));
}

// Fails if the background texture is missing.
bool VideoPokerController::loadSkin() {
    config.layout = skin.layout;
    config.textureManager = VideoPokerTextureManager(*assets, skin.prefix);
    config.maxBetHandsToHold = skin.maxBetHandsToHold;
    return config.textureManager.videoPokerBackground != nullptr;
}

void VideoPokerController::startGame() {
    const std::string& name = gameDescriptor.gameName;
    config.dialogID = dialogID;
    // Keeps the text before the first hyphen: "Deuces Wild - Classic" becomes "DEUCES WILD".
    // Without a hyphen, the whole name is kept.
    config.gameName = boost::trim_copy(boost::to_upper_copy(name.substr(0, name.find('-'))));
    config.currency = gameDescriptor.chipType;
    config.fourColorsDeck = gameDescriptor.bFourColorsDeck;
    videoPoker = add<VideoPoker>(config);
    videoPoker->on(VideoPoker::CLOSE_CLICK, this, &VideoPokerController::closeGameRequest);
}

// Registers the listeners before connecting, so that they don't miss early messages. The preloader
// stays until onTableInfo has stored the coins and stakes, because SETUP_TABLE is dispatched after
// that.
void VideoPokerController::connectToTable() {
    const auto handler = make<VideoPokerMessageHandler>(config);
    handler->on(VideoPokerMessageHandler::SETUP_TABLE, this, &VideoPokerController::removePreloader);
    videoPoker->initMessageHandler(handler);
    connect(handler);
}

}  // namespace videopoker
