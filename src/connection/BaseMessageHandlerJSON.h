#pragma once

#include "connection/GameLoadingEvents.h"
#include "connection/MessageClientJSON.h"
#include "widgets/GameLoaderEvents.h"
#include "widgets/ShellRequests.h"

namespace connection {

/// A game's end of the line to its table's server. It makes a new line after one that broke, or that stayed
/// silent for too long.
class BaseMessageHandlerJSON : public EventDispatcher {
public:
    BaseMessageHandlerJSON();

    /// While there is a connection, it is closed first, and the new one follows some seconds later.
    void connect(const std::string& host, int port);
    /// For good: no new line follows.
    void closeSocket();
    virtual void dispose();

    std::string hostIP;
    int port = 443;
    /// The game's own, from its launch.
    std::optional<std::string> sessionID;
    /// The layer that its dialogs stand on.
    std::string dialogID = "GPU";

protected:
    /// False for a message that nobody here knows.
    virtual bool onMessage(const JSONMessageBase& message);
    virtual void onSocketConnected();
    virtual void onSocketClosed();
    virtual void onSocketSecurityError();

    void sendMessage(JSONMessageBase& message) { messageClient->SendMessage(message); }
    /// Sends a new message that `fill` has written:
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

    /// Shows the player a text for so many seconds, or with 0 until they put it away.
    void showMessage(std::string text, double timeout, Callback<int> onComplete = {}, std::string title = "ATTENTION");
    void clearDialogs();

    /// The next connection takes up where the last one ended.
    bool isReconnecting = false;
    /// The end of this line is no loss: none follows.
    bool isClosing = false;

private:
    void onSocketIOError();
    void onInternetDelay(const Duration& delay);
    void reconnect();

    const std::shared_ptr<MessageClientJSON> messageClient = make<MessageClientJSON>();
};

}  // namespace connection
