#pragma once

#include "connection/ClientMessages.h"
#include "connection/RowMessagePipelineJSON.h"
#include "connection/SocketClient.h"

namespace connection {

/// Sends and receives messages over one connection. If the server is silent, sends a ping, and reports how long the
/// reply has been pending.
class MessageClientJSON : public SocketClient {
public:
    /// Releases the message, which can't be used afterwards. If there is no connection, the message is dropped.
    void SendMessage(JSONMessageBase& message);

    void dispose() override;

protected:
    void OnRecieve(std::string_view bytes) override;
    void onSocketConnected() override;

private:
    void receive(std::string_view text);
    void OnMessage(const JSONMessageBase& message);
    void OnIPMulti(const JSONMulti& batch);

    void checkSilence();
    void sendPing();
    void sendPingResponse(const JSONPing& ping);

    RowMessagePipelineJSON messagePipeline;
    /// When the last message was received, the last ping sent, or the last delay reported.
    Duration lastContact{0};
    /// When the pending ping was sent. Any received message counts as the reply.
    std::optional<Duration> pingTimeStamp;
};

}  // namespace connection
