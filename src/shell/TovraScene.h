#pragma once

#include "core/GameVO.h"
#include "platform/controls/Screen.h"

namespace shell {

/// A screen that the main class opens and closes. The scene of a game receives the record of the launched game.
class TovraScene : public controls::Screen {
public:
    explicit TovraScene(GameVOPtr gameVO = nullptr) : gameVO(std::move(gameVO)) {}

    /// Empty for scenes that don't belong to a game.
    std::string gameID() const { return gameVO ? gameVO->id() : ""; }

    /// Receives the data of a dialog, right after the dialog was added to the stage. Not called if there is no data.
    virtual void init(const boost::json::value& /*templateData*/) {}
    /// Receives the description of a tournament that starts.
    virtual void initGameDescriptor(const boost::json::value& /*gameDesc*/) {}
    /// Receives the buy-in for a table that needs it before the player joins.
    virtual void setBuyin(double /*amount*/) {}

    const GameVOPtr gameVO;
};

}  // namespace shell
