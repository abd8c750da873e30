#pragma once

#include <optional>

#include "core/GameVO.h"
#include "platform/controls/Screen.h"

namespace shell {

/// A screen that the main class opens and closes. A game's scene is made for what the lobby launched.
class TovraScene : public controls::Screen {
public:
    explicit TovraScene(core::GameVOPtr gameVO = nullptr) : gameVO(std::move(gameVO)) {}

    /// Empty for scenes that belong to no game.
    std::string gameID() const { return gameVO ? gameVO->id() : ""; }

    /// What a dialog is about. Comes right after it was put on the display, if there is anything to tell.
    virtual void init(const boost::json::value& /*templateData*/) {}
    /// The tournament that starts, for a scene that waits for it.
    virtual void initGameDescriptor(const boost::json::value& /*gameDesc*/) {}
    /// What the player brings to a table that wants to know it first.
    virtual void setBuyin(double /*amount*/) {}

    const core::GameVOPtr gameVO;
};

}  // namespace shell
