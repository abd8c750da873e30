#pragma once

#include "connection/GameLoadingEvents.h"
#include "connection/MessageClientJSON.h"
#include "widgets/GameLoaderEvents.h"
#include "widgets/ShellRequests.h"

namespace connection {

/// What a game does when the connection to its table was lost.
enum class AfterLoss {
    /// Doesn't reconnect.
    END,
    /// Reconnects, and joins the table as if for the first time.
    JOIN_AGAIN,
    /// Reconnects, and resumes the player's seat.
    RETURN_TO_SEAT,
};

/// Base class of the games' message handlers: the connection to a table's game server. A connection counts as lost
/// after an error or a long silence, and when the server closes it.
class BaseMessageHandlerJSON : public EventDispatcher {
public:
    BaseMessageHandlerJSON();

    /// If there is a connection, closes it first, and continues as after a loss.
    void connect(const std::string& host, int port);
    /// Closes the connection and doesn't reconnect.
    void closeSocket();
    virtual void dispose();

    std::string hostIP;
    int port = 443;
    /// The session of this game, from its launch data.
    std::optional<std::string> sessionID;
    /// The layer for this game's dialogs.
    std::string dialogID = "GPU";

protected:
    /// Returns false if the message isn't handled.
    virtual bool onMessage(const JSONMessageBase& message);
    virtual void onSocketConnected();
    /// Reconnects after a few seconds, unless `closeSocket` was called or the game ends.
    virtual void onSocketClosed();
    virtual void onSocketSecurityError();
    /// Called when the connection was lost, and again after reconnecting.
    virtual AfterLoss afterLoss() const { return AfterLoss::RETURN_TO_SEAT; }
    /// Whether the last connection was lost and the player returns to the seat.
    bool isReturning() const { return wasLost && afterLoss() == AfterLoss::RETURN_TO_SEAT; }
    bool isConnected() const { return messageClient->socketStatus() == MessageClientJSON::SOCKET_STATUS_CONNECTED; }

    void sendMessage(JSONMessageBase& message) { messageClient->SendMessage(message); }
    /// Creates a message, lets `fill` set its fields, and sends it:
    ///
    ///     send<JSONClaimSeatReq>([&](auto& request) { request.Seat = seat; });
    template <class Message, class Fill>
    void send(Fill fill) {
        Message message;
        fill(message);
        sendMessage(message);
    }
    template <class Message>
    void send() {
        send<Message>([](Message&) {});
    }

    /// `timeout` is in seconds. With 0, the dialog stays until the player closes it.
    void showMessage(std::string text, double timeout, Callback<int> onComplete = {}, std::string title = "ATTENTION");
    void clearDialogs();
    /// Called after `showMessage` if the table closes together with the message. For this time, the message is not
    /// replaced by a reconnect or a delay warning.
    void keepMessage(double seconds);
    /// Whether such a message is shown. Ends when another message is shown.
    bool isMessageKept() const { return Loop::instance().sinceStart() < messageEnds; }

private:
    void onSocketIOError();
    void onInternetDelay(const Duration& delay);
    void reconnect();

    /// `isClosing`: `closeSocket` was called. `wasLost`: the last connection closed in another way.
    bool isClosing = false, wasLost = false;
    Duration messageEnds{0};

    const std::shared_ptr<MessageClientJSON> messageClient = make<MessageClientJSON>();
};

}  // namespace connection
