#pragma once

#include "core/NumberToString.h"
#include "pokerlobby/PokerLobby.h"
#include "shell/HouseGame.h"

namespace pokerlobby {

/// Loads the lobby into its window. Doesn't connect to a game server, because the lobby uses only web services.
class PokerLobbyController : public HouseGameController {
public:
    explicit PokerLobbyController(GameVOPtr gameVO)
        : HouseGameController({"POKER_LOBBY_RAND_", 0, 0, 1}), gameVO(std::move(gameVO)), id(this->gameVO->id()) {}

    /// Switches the lobby of a sit-and-go to the tournament that has started, whose id is `running`.
    void startSnGTournament(const std::string& running);

protected:
    std::string packagedPictures() const override { return "games/poker/textures"; }
    void startGame() override;
    void connectToTable() override { removePreloader(); }
    int tableID() const override { return toInteger(toNumber(id)); }
    virtual std::shared_ptr<PokerLobby> makeLobby() { return make<PokerLobby>(gameVO, config); }

    const GameVOPtr gameVO;
    PokerLobbyConfig config;

private:
    /// The current id. `gameVO` keeps the id from before the start, because the list that owns the record still uses
    /// it.
    std::string id;
    std::shared_ptr<PokerLobby> pokerLobby;
};

/// The edition for phones.
class Tovra_PokerLobby_Client : public PokerLobbyController {
public:
    using PokerLobbyController::PokerLobbyController;

protected:
    std::shared_ptr<PokerLobby> makeLobby() override { return make<PokerLobbyVozudi>(gameVO, config); }
};

class PhonePokerLobby : public HouseGameWindow {
public:
    explicit PhonePokerLobby(GameVOPtr gameVO)
        : HouseGameWindow(std::move(gameVO), {1024, 600, 0.93, 84}, Type::POKER_LOBBY) {}

    void initGameDescriptor(const GameSettings& settings) override;
    void updateWindowID(const std::string& id, GameVOPtr gameVO) override;

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;

private:
    std::shared_ptr<Tovra_PokerLobby_Client> lobby;
};

/// The scene of a poker tournament's lobby.
class PokerTourneyLobbyScene : public HouseGameScene {
public:
    explicit PokerTourneyLobbyScene(const GameVOPtr& gameVO)
        : HouseGameScene("PokerTourneyLobbyScene", gameVO, make<PhonePokerLobby>(gameVO)) {}

protected:
    void requestGameData() override;
};

}  // namespace pokerlobby
