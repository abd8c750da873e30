/*
 * Ties the craps game to the shell: the lobby scene holds a window, the window makes the
 * controller, and the controller holds the state and the display of the game.
 */
#pragma once

#include "craps/Craps.h"
#include "shell/HouseGame.h"

namespace craps {

class TovraCrapsController : public HouseGameController {
public:
    TovraCrapsController() : HouseGameController({"Craps_RAND_", 0.25, 0, 0}) {}

protected:
    void loadSounds() override;
    bool loadSkin() override;
    void startGame() override;
    void connectToTable() override;

private:
    // The display and the message handler keep references to this object, so it must outlive both.
    CrapsConfig config;
    std::shared_ptr<Craps> craps;
};

class PhoneCraps : public HouseGameWindow {
public:
    explicit PhoneCraps(GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), GameLayout{.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings&) override { return make<TovraCrapsController>(); }
};

/// Opens the table that the player tapped in the lobby.
class PhoneCrapsScene : public HouseGameScene {
public:
    explicit PhoneCrapsScene(GameVOPtr gameVO) : HouseGameScene("PhoneCrapsScene", gameVO, make<PhoneCraps>(gameVO)) {}
};

}  // namespace craps
