#pragma once

#include "connection/GameLoadingEvents.h"
#include "connection/MessageClientJSON.h"
#include "widgets/GameLoaderEvents.h"
#include "widgets/ShellRequests.h"

namespace connection {

/// Base class of the games' message handlers: the connection to a table's game server. Reconnects after an error or a
/// long silence. When the server closes the connection, it reconnects only if the game requests this:
///
///     void CrapsMessageHandler::onSocketClosed() {
///         isReconnecting = true;                          // always resume the seat
///         GameBaseMessageHandlerJSON::onSocketClosed();
///     }
///
/// Otherwise, the game has to call `connect` itself, and then joins the table as if for the first time.
class BaseMessageHandlerJSON : public EventDispatcher {
public:
    BaseMessageHandlerJSON();

    /// If there is a connection, closes it first and connects a few seconds later.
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
    /// Reconnects after a few seconds if `isReconnecting` is set, but not after `closeSocket`.
    virtual void onSocketClosed();
    virtual void onSocketSecurityError();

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

    /// Whether to reconnect when the connection closes, and then to resume the seat.
    bool isReconnecting = false;

private:
    void onSocketIOError();
    void onInternetDelay(const Duration& delay);
    void reconnect();

    bool isClosing = false;
    Duration messageEnds{0};

    const std::shared_ptr<MessageClientJSON> messageClient = make<MessageClientJSON>();
};

}  // namespace connection
