#pragma once

#include "connection/ClientMessages.h"
#include "connection/RowMessagePipelineJSON.h"
#include "connection/SocketClient.h"

namespace connection {

/// Sends and receives messages over one connection, and keeps it alive: it asks a server that has been
/// silent for a sign of life, and tells how long that is outstanding.
class MessageClientJSON : public SocketClient {
public:
    /// The message can't be used again. It is dropped unless connected.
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
    /// When the last message came in, or the last ping or word of its delay went out.
    Duration lastSign{0};
    /// When the ping went out that nothing has come in since.
    std::optional<Duration> pingTimeStamp;
};

}  // namespace connection
