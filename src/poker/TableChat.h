#pragma once

#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"

namespace poker {

/// Functions that the chat widgets of all editions use.
struct TableChat {
    /// The number of lines that are kept.
    static constexpr size_t MAX_MESSAGES = 30;

    /// Whether the message is shown: players can turn off dealer and player messages. `type` is one of
    /// `connection::GameChat`.
    static bool isShown(int type, const PokerConfig& config);
    static std::string textOf(const ChatLine& line);
    /// The request for the player's own message. Its type depends on whether the player has a seat.
    static ChatRequest request(const std::string& text, const PokerConfig& config);
};

}  // namespace poker
