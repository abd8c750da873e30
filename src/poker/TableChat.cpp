#include "poker/TableChat.h"

#include "connection/SessionMessages.h"
#include "core/Logger.h"

namespace poker {

namespace {

bool isByPlayer(int type) { return type == GameChat::CHAT_PLAYER || type == GameChat::CHAT_OBSERVER; }

/// Replaces line breaks, which would let a player fake a message of somebody else, and shortens very long texts, which
/// would slow down every app at the table.
std::string sanitized(std::string text) {
    constexpr size_t MAX_LENGTH = 1000;
    if (text.size() > MAX_LENGTH) {
        size_t end = MAX_LENGTH;
        while ((uint8_t(text[end]) & 0xC0) == 0x80) --end;  // inside a UTF-8 character
        text.resize(end);
    }
    for (const char lineBreak : {'\n', '\r'}) std::ranges::replace(text, lineBreak, ' ');
    return text;
}

}  // namespace

bool TableChat::isShown(int type, const PokerConfig& config) {
    if (type == GameChat::CHAT_DEALER || type == GameChat::CHAT_DEALERCOMMENTARY) return config.showDealerChat;
    if (isByPlayer(type)) return config.showPlayerChat;
    return true;
}

std::string TableChat::textOf(const ChatLine& line) {
    const std::string text = (line.source.empty() ? " " : line.source + ": ") + line.text;
    return isByPlayer(line.type) ? sanitized(text) : text;
}

ChatRequest TableChat::request(const std::string& text, const PokerConfig& config) {
    Logger::log("Sending Chat " + text);
    return {text, config.isPlayerSeated ? GameChat::CHAT_PLAYER : GameChat::CHAT_OBSERVER};
}

}  // namespace poker
