/*
 * Keeps the connection to the server and hands received messages to onMessage, which subclasses
 * extend. The events of messageClient drive it: a closed socket schedules reconnect, which calls
 * connect with the stored address, and a new connection clears the dialogs. isClosing separates a
 * deliberate closing from a loss, and a message that has to stay readable holds back the
 * reconnection.
 */
#include "connection/BaseMessageHandlerJSON.h"

#include "core/Logger.h"

namespace connection {

namespace {

constexpr int RECONNECT_DELAY_SECONDS = 3;

}  // namespace

BaseMessageHandlerJSON::BaseMessageHandlerJSON() {
    messageClient->on(MessageClientJSON::EVENT_MESSAGE_RECEIVED, this, [this](const JSONMessageBase& message) {
        // A message that no class in the hierarchy handles is logged and otherwise ignored.
        if (!onMessage(message)) Logger::log("Unknown Message: " + std::string(message.msgName()));
    });
    messageClient->on(MessageClientJSON::EVENT_SOCKET_STATUS_CONNECTED, this,
                      &BaseMessageHandlerJSON::onSocketConnected);
    messageClient->on(MessageClientJSON::EVENT_SOCKET_STATUS_CLOSED, this, &BaseMessageHandlerJSON::onSocketClosed);
    messageClient->on(MessageClientJSON::EVENT_SOCKET_IO_ERROR, this, &BaseMessageHandlerJSON::onSocketIOError);
    messageClient->on(MessageClientJSON::EVENT_SOCKET_SCURITY_ERROR, this,
                      &BaseMessageHandlerJSON::onSocketSecurityError);
    messageClient->on(MessageClientJSON::EVENT_INTERNET_DELAY, this, &BaseMessageHandlerJSON::onInternetDelay);
}

void BaseMessageHandlerJSON::connect(const std::string& host, int newPort) {
    hostIP = host;
    port = newPort;
    Logger::log("BaseMessageHandler.connect " + hostIP + " " + std::to_string(port), Logger::ERROR_LOG);
    isClosing = false;
    // A retry that is still waiting would connect a second time.
    cancelCall(this, &BaseMessageHandlerJSON::reconnect);

    // An open socket is only closed here. Since isClosing is false, onSocketClosed treats this as
    // a loss and schedules a reconnect to the address just stored, unless afterLoss() is END.
    if (isConnected())
        messageClient->closeSocket();
    else
        messageClient->connect(hostIP, port);
}

void BaseMessageHandlerJSON::reconnect() {
    // A new connection clears the dialogs, so while a message is kept, the attempt is put off by
    // another 3 seconds.
    if (isMessageKept()) return delayedCall(RECONNECT_DELAY_SECONDS, this, &BaseMessageHandlerJSON::reconnect);
    connect(hostIP, port);
}

void BaseMessageHandlerJSON::closeSocket() {
    // Set before the socket is closed, so that onSocketClosed sees a deliberate closing and
    // doesn't reconnect.
    isClosing = true;
    cancelCall(this, &BaseMessageHandlerJSON::reconnect);
    messageClient->closeSocket();
}

void BaseMessageHandlerJSON::dispose() {
    cancelCallbacks();
    messageClient->dispose();
}

bool BaseMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    return message.dispatchTo(
        this, [](const JSONClientLog& line) { Logger::log(line.Msg(), Logger::NETWORK_LOG); }, [](const JSONPing&) {},
        [](const JSONPingResponse&) {});
}

void BaseMessageHandlerJSON::onSocketConnected() {
    Logger::log("BaseMessageHandler.onSocketConnected");
    dispatch(GameLoadingStatus::EVENT_STATUS_UPDATE, GameLoadingStatus::STATUS_CONNECTED);
    clearDialogs();
}

void BaseMessageHandlerJSON::onSocketClosed() {
    Logger::log("BaseMessageHandler.onSocketClosed");
    wasLost = !isClosing;
    if (!wasLost || afterLoss() == AfterLoss::END) return;
    Logger::log("     attempting reconnect in " + std::to_string(RECONNECT_DELAY_SECONDS) + " seconds...");
    delayedCall(RECONNECT_DELAY_SECONDS, this, &BaseMessageHandlerJSON::reconnect);
}

void BaseMessageHandlerJSON::onInternetDelay(const Duration& delay) {
    // The delay counts microseconds, so 2500000 is logged as 2500.
    Logger::log("!!!!! onInternetDelay ms = " + std::to_string(delay.count() / 1000) + " !!!!!");
    // Tolerates up to twice the ping timeout; a timeout of 5 seconds would allow 10.
    if (delay <= 2 * MessageClientJSON::PING_TIMEOUT || isMessageKept()) return;
    Logger::log("INTERNET DELAY TOO LONG! ATTEMPTING TO RECONNECT!");
    showMessage("INTERNET_DELAY", 0);
    // isClosing stays false, so this closing counts as a loss and leads to a reconnect.
    messageClient->closeSocket();
}

void BaseMessageHandlerJSON::onSocketIOError() {
    dispatch(GameLoadingErrorEvent::ERROR,
             {GameLoadingError::FAILED_CONNECTION, "Failed to connect to the server. host = " + hostIP});
}

void BaseMessageHandlerJSON::onSocketSecurityError() {
    dispatch(GameLoadingErrorEvent::ERROR,
             {GameLoadingError::SCURITY_VIOLATION,
              "Security Error Violation while connecting to the server. host = " + hostIP});
}

void BaseMessageHandlerJSON::showMessage(std::string text, double timeout, Callback<int> onComplete,
                                         std::string title) {
    // The loading screen would cover the message.
    dispatch(PreloaderEvent::HIDE_PRELOADER);
    // A new message isn't kept by itself, so keepMessage has to be called after showMessage.
    messageEnds = {};
    ShellRequests::instance().dispatch(ShellRequests::SHOW_MESSAGE_DIALOG,
                                       {dialogID, std::move(text), std::move(title), timeout, std::move(onComplete)});
}

void BaseMessageHandlerJSON::keepMessage(double seconds) {
    constexpr double SECONDS_TO_CLOSE = 3;
    // Allows 3 seconds more than the given time: a message of 20 seconds is kept for 23.
    messageEnds = Loop::instance().sinceStart() + fromSeconds(seconds + SECONDS_TO_CLOSE);
}

void BaseMessageHandlerJSON::clearDialogs() {
    messageEnds = {};
    ShellRequests::instance().dispatch(ShellRequests::CLEAR_DIALOG_LAYER, dialogID);
}

}  // namespace connection
