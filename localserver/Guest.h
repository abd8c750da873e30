#pragma once

namespace localserver {

class GameTable;
struct Player;

/// An app on its line to a table.
class Guest {
public:
    virtual ~Guest() = default;

    virtual void send(boost::json::object message) = 0;
    virtual void hangUp() = 0;
    /// Hangs up in the middle of the message.
    virtual void breakOff(boost::json::object message) = 0;

    /// Both are known once the app has told where it wants to play.
    Player* player = nullptr;
    GameTable* table = nullptr;
};

}  // namespace localserver
