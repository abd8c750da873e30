#pragma once

#include "poker/Poker.h"
#include "shell/HouseGame.h"

namespace poker {

/// A poker table in its window. Creates the shared state, the views and the message handler.
class PokerController : public HouseGameController {
public:
    PokerController() : HouseGameController({"POKER_RAND_", 0, 0, 0}) {}

    void initialize(const GameSettings& settings) override;
    void gameInBackground() override;
    void gameInForeground() override;

    PokerConfig config;
    std::shared_ptr<Poker> poker;

protected:
    void startGame() override;
    void connectToTable() override;
    int tableID() const override { return config.GID; }
};

/// The edition for phones.
class TovraVozudi_Poker_Client : public PokerController {
protected:
    std::string packagedPictures() const override { return "games/poker/textures"; }
    void queueAssets(AssetManager& queue) override;
    void loadSounds() override;
    bool loadSkin() override;
};

}  // namespace poker
