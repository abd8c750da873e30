#include <benchmark/benchmark.h>

#include "connection/SessionMessages.h"
#include "connection/SlotMessages.h"
#include "connection/TableMessages.h"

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

/// Reads of each message about what a game reads.
struct Game {
    void onEndHand(const JSONEndHand&) { benchmark::DoNotOptimize(this); }
    void onTurn(const JSONPlayerTurn& turn) { benchmark::DoNotOptimize(turn.Seat() + turn.Timeout()); }
    void onChat(const JSONChat& chat) { benchmark::DoNotOptimize(chat.Text()); }
    void onPlayer(const JSONGSPlayerStatus& player) { benchmark::DoNotOptimize(player.Name()); }
    void onWindow(const JSONSlotsWindow& window) {
        for (const double sign : window.SignIDs) benchmark::DoNotOptimize(sign);
    }
};

void parse(std::string_view payload) { benchmark::DoNotOptimize(json::parse(payload)); }

void receive(std::string_view payload) {
    static Game game;
    const auto message = JSONMessageFactory::getMessage(JSONMsg::decode(payload).value());
    message->handOver(&game, &Game::onChat, &Game::onEndHand, &Game::onPlayer, &Game::onTurn, &Game::onWindow);
}

double secondsFor(void (*work)(std::string_view)) {
    const auto start = std::chrono::steady_clock::now();
    for (const std::string_view payload : PAYLOADS) work(payload);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// The way of a payload to the game, as a multiple of what the parser alone takes. Both take turns, so
/// that a busy machine slows them alike.
void messageComparedWithParser(benchmark::State& state) {
    double parsing = 0, receiving = 0;
    for (auto _ : state) {
        parsing += secondsFor(parse);
        receiving += secondsFor(receive);
    }
    state.counters["timesTheParser"] = receiving / parsing;
}
BENCHMARK(messageComparedWithParser);

}  // namespace
