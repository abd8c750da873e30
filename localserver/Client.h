#pragma once

namespace localserver {

class GameTable;
struct Player;

/// An app's connection to a table.
class Client {
public:
    virtual ~Client() = default;

    virtual void send(boost::json::object message) = 0;
    virtual void disconnect() = 0;
    /// Closes the connection in the middle of the message.
    virtual void disconnectDuring(boost::json::object message) = 0;

    /// Both are null until the app has joined a table.
    Player* player = nullptr;
    GameTable* table = nullptr;
};

}  // namespace localserver
