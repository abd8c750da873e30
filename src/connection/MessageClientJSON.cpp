/*
 * Turns the byte stream of one connection into typed messages for listeners, and sends messages
 * back as text. Received bytes pass through `OnRecieve`, the pipeline, `receive` and `OnMessage`,
 * which unpacks batches, answers pings and dispatches the messages. Beside this, `checkSilence`
 * keeps rescheduling itself to watch for a silent server. Both paths share `lastContact` and
 * `pingTimeStamp`, so a new connection must reset them before the timer starts.
 */
#include "connection/MessageClientJSON.h"

#include "core/Logger.h"
#include "core/TimeUtil.h"

namespace connection {

namespace {

// Shorter texts are dropped without decoding or a log entry: 7 characters are ignored, 8 are
// decoded.
constexpr size_t MIN_TEXT_LENGTH = 8;

/// Pings are not logged, because they would fill the log.
bool shouldLog(const JSONMessageBase* message) {
    // A null message doesn't count as a ping, so a text that couldn't be decoded is still logged.
    const bool isPing = message && (message->as<JSONPing>() || message->as<JSONPingResponse>());
    return Logger::isLoggingEnabled() && !isPing;
}

Duration now() { return Loop::instance().sinceStart(); }

}  // namespace

void MessageClientJSON::SendMessage(JSONMessageBase& message) {
    // `dispose` releases the message, so its text must be built first.
    const std::string text = message.serverString();
    message.dispose();
    if (text.empty()) return Logger::log("A message is too long to be sent", Logger::ERROR_LOG);

    if (shouldLog(&message)) Logger::log("MSG: -->: " + text);
    send(text);
}

void MessageClientJSON::dispose() {
    messagePipeline = {};
    SocketClient::dispose();
}

void MessageClientJSON::onSocketConnected() {
    // Otherwise the start of an incomplete message from the old connection would be joined to the
    // new data.
    messagePipeline = {};
    pingTimeStamp.reset();
    lastContact = now();
    // Each `checkSilence` schedules the next one, so a call left from an earlier connection could
    // keep a second chain running.
    cancelCall(this, &MessageClientJSON::checkSilence);
    SocketClient::onSocketConnected();
    checkSilence();
}

void MessageClientJSON::OnRecieve(std::string_view bytes) {
    messagePipeline.Feed(bytes);
    while (const auto text = messagePipeline.next())
        if (text->size() >= MIN_TEXT_LENGTH) receive(*text);
}

void MessageClientJSON::receive(std::string_view text) {
    const Result<RawValue> value = JSONMsg::decode(text);
    const auto message = value ? JSONMessageFactory::getMessage(*value) : nullptr;
    if (shouldLog(message.get())) {
        std::string line = "MSG: <--: ";
        // The added text takes 20 characters, which leaves 20 for the digits of the size.
        line.reserve(text.size() + 40);
        line.append(text).append("\t(SIZE = ").append(std::to_string(text.size())).append(")");
        Logger::log(line, Logger::NETWORK_LOG);
    }
    if (message) return OnMessage(*message);

    if (value)
        Logger::log("MessageClientJSON::OnRecieve() Can't find definition for message: " + std::string(text),
                    Logger::NETWORK_LOG);
    else
        Logger::log("MessageClientJSON::OnRecieve() Crashed with message: " + value.error().text, Logger::NETWORK_LOG);
}

// An exception from a listener ends only this message. The following ones, also those in the same
// batch, are still handled.
void MessageClientJSON::OnMessage(const JSONMessageBase& message) try {
    // A previous message may have made the app close the connection. Ignore the remaining ones.
    if (socketStatus() == SOCKET_STATUS_CLOSING) return;
    lastContact = now();
    pingTimeStamp.reset();
    if (const auto* batch = message.as<JSONMulti>()) return OnIPMulti(*batch);
    if (const auto* ping = message.as<JSONPing>()) sendPingResponse(*ping);
    dispatch(EVENT_MESSAGE_RECEIVED, message);
} catch (const std::exception& error) {
    Logger::log(error.what(), Logger::NETWORK_LOG);
}

// Each entry passes through `OnMessage` like a single message. So a nested batch is unpacked too,
// and the remaining entries are ignored once a listener closes the connection.
void MessageClientJSON::OnIPMulti(const JSONMulti& batch) {
    for (const RawValue& value : batch.MultiMessages) {
        if (const auto message = JSONMessageFactory::getMessage(value))
            OnMessage(*message);
        else
            Logger::log("MessageClientJSON::OnIPMulti() Can't find definition for message", Logger::NETWORK_LOG);
    }
}

/// Pings the server after a silence. Messages only update `lastContact`, because restarting the timer for each would be
/// expensive.
void MessageClientJSON::checkSilence() {
    // This ends the chain of calls. `onSocketConnected` starts it again.
    if (socketStatus() != SOCKET_STATUS_CONNECTED) return;

    // The timer can fire slightly early. After the app was suspended, wait again, so that the server has time to
    // respond.
    if (now() - lastContact >= PING_TIMEOUT) {
        // Set although nothing was received, so that the next step is a full interval away. After
        // a last message at 10 s, the ping is sent at 15 s, and delays of 5 s and 10 s are
        // reported at 20 s and 25 s.
        lastContact = now();
        if (pingTimeStamp)
            dispatch(EVENT_INTERNET_DELAY, now() - *pingTimeStamp);
        else
            sendPing();
    }
    // If a message came at 12 s, a call at 15 s waits another 2 s.
    const Duration left = lastContact + PING_TIMEOUT - now();
    delayedCall(std::chrono::duration<double>(left).count(), this, &MessageClientJSON::checkSilence);
}

void MessageClientJSON::sendPing() {
    pingTimeStamp = now();
    JSONPing ping;
    ping.Time = std::to_string(int64_t(TimeUtil::currentTimeStamp()));
    SendMessage(ping);
}

void MessageClientJSON::sendPingResponse(const JSONPing& ping) {
    JSONPingResponse response;
    response.Data = ping.Time();
    SendMessage(response);
}

}  // namespace connection
