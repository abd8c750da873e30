#include "poker/TableChat.h"

#include "connection/SessionMessages.h"
#include "core/Logger.h"

namespace poker {

using connection::GameChat;

bool TableChat::isWanted(int type, const PokerConfig& config) {
    if (type == GameChat::CHAT_DEALER || type == GameChat::CHAT_DEALERCOMMENTARY) return config.showDealerChat;
    if (type == GameChat::CHAT_PLAYER || type == GameChat::CHAT_OBSERVER) return config.showPlayerChat;
    return true;
}

std::string TableChat::textOf(const ChatLine& line) {
    return (line.source.empty() ? " " : line.source + ": ") + line.text;
}

ChatRequest TableChat::request(const std::string& text, const PokerConfig& config) {
    core::Logger::log("Sending Chat " + text);
    return {text, config.isPlayerSeated ? GameChat::CHAT_PLAYER : GameChat::CHAT_OBSERVER};
}

}  // namespace poker
