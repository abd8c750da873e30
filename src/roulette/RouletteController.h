/*
 * Ties roulette into the shell for house games: the scene creates the window, and the window
 * creates the controller, which loads and runs the game.
 */
#pragma once

#include "roulette/Roulette.h"
#include "shell/HouseGame.h"

namespace roulette {

/// Loads a European or American roulette game and connects it to its table.
class RouletteController : public HouseGameController {
public:
    RouletteController() : HouseGameController({"ROULETTE_RAND_", 0.25, 0, 0}) {}

protected:
    void queueAssets(AssetManager& queue) override;
    void loadSounds() override;
    bool loadSkin() override;
    void startGame() override;
    void connectToTable() override;

private:
    // The message handler keeps a reference to this object and writes to it, so it must live at
    // least as long as the handler.
    RouletteConfig config;
    std::shared_ptr<Roulette> roulette;
};

class PhoneRoulette : public HouseGameWindow {
public:
    explicit PhoneRoulette(GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), GameLayout{.scale = 0.866}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings&) override { return make<RouletteController>(); }
};

class PhoneRouletteScene : public HouseGameScene {
public:
    // gameVO is needed twice here, so it is not moved.
    explicit PhoneRouletteScene(GameVOPtr gameVO)
        : HouseGameScene("PhoneRouletteScene", gameVO, make<PhoneRoulette>(gameVO)) {}
};

}  // namespace roulette
