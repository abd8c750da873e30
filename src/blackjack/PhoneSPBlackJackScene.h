/*
 * Ties the blackjack table to the shell: the scene creates the window, the window creates the
 * game, and the scene sends the launch request for its `gameVO`.
 */
#pragma once

#include "shell/HouseGame.h"

namespace blackjack {

class PhoneSPBlackJack : public HouseGameWindow {
public:
    // The pointer is taken by value, so moving it leaves the scene's own pointer usable.
    explicit PhoneSPBlackJack(GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), {.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;
};

/// Requests a table with the limits that were shown in the lobby.
class PhoneSPBlackJackScene : public HouseGameScene {
public:
    explicit PhoneSPBlackJackScene(const GameVOPtr& gameVO)
        : HouseGameScene("PhoneSPBlackJackScene", gameVO, make<PhoneSPBlackJack>(gameVO)) {}

protected:
    void requestGameData() override { launchRequest->launchSPBlackJackGamesRequest(*gameVO); }
    void addSettings(boost::json::object& launch) override { launch["betIncrement"] = 1; }
};

}  // namespace blackjack
