#pragma once

#include "shell/HouseGame.h"

namespace poker {

/// A poker table's window.
class PhonePoker : public HouseGameWindow {
public:
    explicit PhonePoker(core::GameVOPtr gameVO)
        : HouseGameWindow(std::move(gameVO), {1024, 600, 0.93, 84}, Type::POKER_GAME) {}

    /// Nobody sees the cards under a notification.
    bool canWait() const override { return false; }

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;
};

/// Opens a table with its own number.
class TovraPokerScene : public HouseGameScene {
public:
    explicit TovraPokerScene(core::GameVOPtr gameVO) : TovraPokerScene("TovraPokerScene", std::move(gameVO)) {}

protected:
    TovraPokerScene(std::string name, const core::GameVOPtr& gameVO)
        : HouseGameScene(std::move(name), gameVO, make<PhonePoker>(gameVO)) {}

    void requestGameData() override { launchRequest->launchPokerGamesRequest(*gameVO); }
    void addSettings(boost::json::object& launch) override;
    /// From now on the window goes by the table's number.
    void renameWindow(const std::string& tableID) const;
};

/// Opens the table to which a tournament calls its player.
class PokerTourneyScene : public TovraPokerScene {
public:
    explicit PokerTourneyScene(core::GameVOPtr gameVO) : TovraPokerScene("PokerTourneyScene", std::move(gameVO)) {}

    void initGameDescriptor(const boost::json::value& gameDesc) override;

protected:
    /// Not before the table is known.
    void requestGameData() override {}
};

/// Brings chips into a fast-fold pool, and opens the first table that has a seat.
class PokerRushScene : public TovraPokerScene {
public:
    explicit PokerRushScene(core::GameVOPtr gameVO) : PokerRushScene("PokerRushScene", std::move(gameVO)) {}

    /// Below 0 it is the pool's usual one.
    void setBuyin(double amount) override;

protected:
    PokerRushScene(std::string name, const core::GameVOPtr& gameVO) : TovraPokerScene(std::move(name), gameVO) {}

    /// Not before the player has chosen.
    void requestGameData() override {}
    const boost::json::value& tableIn(const boost::json::value& reply) const override;
    void addSettings(boost::json::object&) override {}
    void onRefused(const boost::json::value& reply) override;
    void initGame() override;
};

/// The same for a pool among friends.
class PokerHomeRushScene : public PokerRushScene {
public:
    explicit PokerHomeRushScene(core::GameVOPtr gameVO) : PokerRushScene("PokerHomeRushScene", std::move(gameVO)) {}

    /// The amount goes out as it is.
    void setBuyin(double amount) override;

protected:
    void onRefused(const boost::json::value&) override { close(); }
    void initGame() override { HouseGameScene::initGame(); }
};

}  // namespace poker
