#pragma once

#include "shell/HouseGame.h"

namespace blackjack {

class PhoneSPBlackJack : public HouseGameWindow {
public:
    explicit PhoneSPBlackJack(core::GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), {.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;
};

/// Asks for a table with the limits that the lobby has promised.
class PhoneSPBlackJackScene : public HouseGameScene {
public:
    explicit PhoneSPBlackJackScene(const core::GameVOPtr& gameVO)
        : HouseGameScene("PhoneSPBlackJackScene", gameVO, make<PhoneSPBlackJack>(gameVO)) {}

protected:
    void requestGameData() override { launchRequest->launchSPBlackJackGamesRequest(*gameVO); }
    void addSettings(boost::json::object& launch) override { launch["betIncrement"] = 1; }
};

}  // namespace blackjack
