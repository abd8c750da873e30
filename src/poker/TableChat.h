#pragma once

#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"

namespace poker {

/// The rules of the chat at a table, however it looks.
struct TableChat {
    /// So many lines are kept.
    static constexpr size_t MAX_MESSAGES = 30;

    /// Players can turn off what the dealer says, and what players say. `type` is one of `connection::GameChat`.
    static bool isWanted(int type, const PokerConfig& config);
    static std::string textOf(const ChatLine& line);
    /// The player's own line, in the voice of who plays or only looks on.
    static ChatRequest request(const std::string& text, const PokerConfig& config);
};

}  // namespace poker
