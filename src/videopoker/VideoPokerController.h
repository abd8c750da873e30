#pragma once

#include "shell/HouseGame.h"
#include "videopoker/VideoPoker.h"

namespace videopoker {

/// What makes one of the three games.
struct VideoPokerSkin {
    int type;
    const char* name;
    /// Of its own pictures' names.
    const char* prefix;
    VideoPokerLayout layout;
    std::vector<Hand> maxBetHandsToHold;

    /// Jacks or better for a type that isn't known.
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
    VideoPokerConfig config;
    std::shared_ptr<VideoPoker> videoPoker;
};

class PhoneVideoPoker : public HouseGameWindow {
public:
    explicit PhoneVideoPoker(core::GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), GamePlace{.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override {
        return make<VideoPokerController>(VideoPokerSkin::of(settings.gameTypeID));
    }
};

/// Opens the table that was tapped in the lobby.
class PhoneVideoPokerScene : public HouseGameScene {
public:
    explicit PhoneVideoPokerScene(core::GameVOPtr gameVO)
        : HouseGameScene("PhoneVideoPokerScene", gameVO, make<PhoneVideoPoker>(gameVO)) {}
};

}  // namespace videopoker
