/*
 * Opens a table in three steps: the scene makes the window, the window turns the game type in its
 * settings into a skin, and the controller runs the game with that skin.
 */
#pragma once

#include "shell/HouseGame.h"
#include "videopoker/VideoPoker.h"

namespace videopoker {

/// The differences between the three video poker games.
struct VideoPokerSkin {
    int type;
    const char* name;
    /// The prefix of the game's own texture names.
    const char* prefix;
    // Held by value, so a derived layout is reduced to its base part. Nothing is lost as long as
    // derived layouts only set values and add no members.
    VideoPokerLayout layout;
    std::vector<Hand> maxBetHandsToHold;

    /// Returns Jacks or Better for an unknown type.
    static const VideoPokerSkin& of(int type);
};

class VideoPokerController : public HouseGameController {
public:
    explicit VideoPokerController(const VideoPokerSkin& skin)
        : HouseGameController({"VIDEOPOKER_RAND_", 1, 0, 1}), skin(skin) {}

protected:
    void queueAssets(AssetManager& queue) override;
    void loadSounds() override;
    bool loadSkin() override;
    void startGame() override;
    void connectToTable() override;

private:
    const VideoPokerSkin& skin;
    // The view and the message handler keep references to this object, so it must outlive both.
    VideoPokerConfig config;
    std::shared_ptr<VideoPoker> videoPoker;
};

class PhoneVideoPoker : public HouseGameWindow {
public:
    explicit PhoneVideoPoker(GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), GameLayout{.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override {
        return make<VideoPokerController>(VideoPokerSkin::of(settings.gameTypeID));
    }
};

class PhoneVideoPokerScene : public HouseGameScene {
public:
    explicit PhoneVideoPokerScene(GameVOPtr gameVO)
        : HouseGameScene("PhoneVideoPokerScene", gameVO, make<PhoneVideoPoker>(gameVO)) {}
};

}  // namespace videopoker
