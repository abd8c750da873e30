#pragma once

#include "shell/HouseGame.h"

namespace poker {

/// The window of a poker table.
class PhonePoker : public HouseGameWindow {
public:
    explicit PhonePoker(GameVOPtr gameVO)
        : HouseGameWindow(std::move(gameVO), {1024, 600, 0.93, 84}, Type::POKER_GAME) {}

    /// Notifications must not cover the table, because the game continues without the player.
    bool canBeInterrupted() const override { return false; }

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;
};

/// Opens a table by its id.
class TovraPokerScene : public HouseGameScene {
public:
    explicit TovraPokerScene(GameVOPtr gameVO) : TovraPokerScene("TovraPokerScene", std::move(gameVO)) {}

protected:
    TovraPokerScene(std::string name, const GameVOPtr& gameVO)
        : HouseGameScene(std::move(name), gameVO, make<PhonePoker>(gameVO)) {}

    void requestGameData() override { launchRequest->launchPokerGamesRequest(*gameVO); }
    void addSettings(boost::json::object& launch) override;
    /// Gives the window the id of the table.
    void renameWindow(const std::string& tableID) const;
};

/// Opens the table that a tournament assigns to the player.
class PokerTourneyScene : public TovraPokerScene {
public:
    explicit PokerTourneyScene(GameVOPtr gameVO) : TovraPokerScene("PokerTourneyScene", std::move(gameVO)) {}

    void initGameDescriptor(const boost::json::value& gameDesc) override;

protected:
    /// Requests nothing yet: the table is known only in `initGameDescriptor`.
    void requestGameData() override {}
};

/// Buys into a fast-fold pool, and opens the first table with a free seat.
class PokerRushScene : public TovraPokerScene {
public:
    explicit PokerRushScene(GameVOPtr gameVO) : PokerRushScene("PokerRushScene", std::move(gameVO)) {}

    /// A negative amount selects the default buy-in of the pool.
    void setBuyin(double amount) override;

protected:
    PokerRushScene(std::string name, const GameVOPtr& gameVO) : TovraPokerScene(std::move(name), gameVO) {}

    /// Requests nothing yet: the player first chooses the buy-in.
    void requestGameData() override {}
    const boost::json::value& tableOf(const boost::json::value& reply) const override;
    void addSettings(boost::json::object&) override {}
    void onRefused(const boost::json::value& reply) override;
    void initGame() override;
};

/// The scene of a private fast-fold pool among friends.
class PokerHomeRushScene : public PokerRushScene {
public:
    explicit PokerHomeRushScene(GameVOPtr gameVO) : PokerRushScene("PokerHomeRushScene", std::move(gameVO)) {}

    /// Here, a negative amount doesn't select a default.
    void setBuyin(double amount) override;

protected:
    void onRefused(const boost::json::value&) override { close(); }
    void initGame() override { HouseGameScene::initGame(); }
};

}  // namespace poker
