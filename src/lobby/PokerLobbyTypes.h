#pragma once

namespace lobby {

/// The lists that the lobby can show in place of its games.
struct PokerLobbyTypes {
    static constexpr const char* HOME = "HOME";
    static constexpr const char* RINGGAME = "RINGGAME";
    static constexpr const char* SNG = "SNG";
    static constexpr const char* TOURNAMENTS = "TOURNAMENTS";
    static constexpr const char* FAST = "FAST";
    static constexpr const char* EVENTS = "EVENTS";
    static constexpr const char* SLOT_TOURNAMENTS = "SLOT_TOURNAMENTS";
};

}  // namespace lobby
