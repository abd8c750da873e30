#include <benchmark/benchmark.h>

#include "connection/GameBaseMessageHandlerJSON.h"
#include "connection/SlotMessages.h"
#include "core/Logger.h"

using namespace connection;

namespace {

constexpr std::string_view PAYLOADS[] = {
    R"({"ID":"IPEndHand"})",
    R"({"ID":"IPPlayerTurn","Seat":2,"SubHand":0,"Timeout":15})",
    R"({"ID":"IPChat","Source":"Dealer","Text":"RiverQueen wins 1,200 with two pairs, aces and tens","Type":1})",
    R"({"ID":"IPGSPlayerStatus","Seat":3,"Balance":{"amount":150000,"currency":"PLAY"},"Blind":0,"LastAction":2,)"
    R"("LastAmount":{"amount":200,"currency":"PLAY"},"LastBetCount":1,"Name":"RiverQueen","Origin":"Lisbon",)"
    R"("SittingOut":false,"Status":"","Winner":false,"AvatarID":17})",
    R"({"ID":"IPSlotsWindow","SignIDs":[{"SignID":1},{"SignID":4},{"SignID":7},{"SignID":2},{"SignID":9},{"SignID":1},)"
    R"({"SignID":3},{"SignID":11},{"SignID":5},{"SignID":6},{"SignID":1},{"SignID":4},{"SignID":7},{"SignID":2},)"
    R"({"SignID":9}],"AutoSpinsLeft":0,"Count":15,"FreeSpinsLeft":0})",
};

/// Reads about as much of each message as a real game.
class Game : public GameBaseMessageHandlerJSON {
public:
    Game() { client.on(MessageClientJSON::EVENT_MESSAGE_RECEIVED, this, &Game::onMessage); }
    void receive(std::string_view bytes) { client.OnRecieve(bytes); }

private:
    bool onMessage(const JSONMessageBase& message) override {
        return message.dispatchTo(
                   this, [](const JSONGSPlayerStatus& player) { benchmark::DoNotOptimize(player.Name()); },
                   [](const JSONPlayerTurn& turn) { benchmark::DoNotOptimize(turn.Seat() + turn.Timeout()); },
                   [](const JSONSlotsWindow& window) {
                       for (double sign : window.SignIDs) benchmark::DoNotOptimize(sign);
                   }) ||
               GameBaseMessageHandlerJSON::onMessage(message);
    }
    void onJSONChat(const JSONChat& chat) override { benchmark::DoNotOptimize(chat.Text()); }
    void onJSONEndHand(const JSONEndHand&) override { benchmark::DoNotOptimize(this); }

    struct Client : MessageClientJSON {
        using MessageClientJSON::OnRecieve;
    } client;
};

void parse(std::string_view payload) { benchmark::DoNotOptimize(json::parse(payload)); }

void receive(std::string_view frame) {
    static Game game;
    game.receive(frame);
}

std::vector<std::string> framed() {
    std::vector<std::string> frames;
    for (const std::string_view payload : PAYLOADS)
        frames.push_back("#" + std::to_string(10'000'000 + payload.size()).substr(1) + std::string(payload));
    return frames;
}

double secondsFor(const auto& texts, void (*work)(std::string_view)) {
    const auto start = std::chrono::steady_clock::now();
    for (const std::string_view text : texts) work(text);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// Measures the time from the received bytes to the game's handler, as a multiple of the JSON parser's time. Both are
/// measured in turn, so that other load on the machine affects them equally.
void messageComparedWithParser(benchmark::State& state) {
    const std::vector<std::string> frames = framed();
    double parsing = 0, receiving = 0;
    for (auto _ : state) {
        parsing += secondsFor(PAYLOADS, parse);
        receiving += secondsFor(frames, receive);
    }
    state.counters["timesTheParser"] = receiving / parsing;
}
BENCHMARK(messageComparedWithParser);

/// The same with logging, as on a developer's phone: log lines are kept in memory, and the console output is discarded.
/// Old lines are deleted, because otherwise the memory allocation would be measured. Players' phones don't log.
void loggedMessageComparedWithParser(benchmark::State& state) {
    if (!std::freopen("/dev/null", "w", stderr)) return state.SkipWithError("no way to close the console");
    core::Logger::enableLogging(true);
    core::Logger::setLogsLength(1000);
    messageComparedWithParser(state);
}
BENCHMARK(loggedMessageComparedWithParser);

}  // namespace
