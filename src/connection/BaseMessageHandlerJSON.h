#pragma once

#include "connection/GameLoadingEvents.h"
#include "connection/MessageClientJSON.h"
#include "widgets/GameLoaderEvents.h"
#include "widgets/ShellRequests.h"

namespace connection {

/// A game's end of the line to its table's server. It makes a new line after one that broke, or that stayed silent for
/// too long. What follows when the server hangs up is the game's to say:
///
///     void CrapsMessageHandler::onSocketClosed() {
///         isReconnecting = true;                          // always back to the seat
///         GameBaseMessageHandlerJSON::onSocketClosed();
///     }
///
/// Without that there is no new line, until the game calls `connect` itself: then it joins as if for the first time.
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
    /// A new line follows in some seconds when `isReconnecting` says so, but none after `closeSocket`.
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
    /// After the text that the player reads now the table closes. For so many seconds nothing may wipe it away: no new
    /// line, and no word of a slow one.
    void keepMessage(double seconds);
    /// Whether they still read it. Another text ends that, and play goes on.
    bool isMessageKept() const { return Loop::instance().sinceStart() < messageEnds; }

    /// The line is to be made anew, and takes up where the last one ended.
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
